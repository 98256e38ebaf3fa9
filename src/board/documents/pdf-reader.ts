/**
 * The reader of PDF files. It is large, so it is loaded with the first document; what it needs
 * for some of them (fonts, decoders) lies in the app's own `pdf/` folder. It reads in a worker
 * of its own and draws on this thread, a few milliseconds at a time.
 */
import type { PDFDocumentProxy, PDFPageProxy } from "pdfjs-dist";
import readerUrl from "pdfjs-dist/legacy/build/pdf.min.mjs?url";
import workerUrl from "pdfjs-dist/legacy/build/pdf.worker.min.mjs?url";
import { el } from "../../common/el";
import { isPhoneShell } from "../../platform/phone";
import { penRests } from "../core/ink-first";

type PdfDocument = PDFDocumentProxy;
type PdfJs = typeof import("pdfjs-dist");

let reader: Promise<PdfJs> | undefined;

/** The web view of the phone shell may refuse workers: there the reader works on this thread. */
async function loadOnThisThread(): Promise<void> {
  Object.assign(window, { pdfjsWorker: await import(/* @vite-ignore */ workerUrl) });
}

let attempts = 0;

async function load(): Promise<PdfJs> {
  if (isPhoneShell()) await loadOnThisThread().catch(() => undefined);
  // A browser remembers that a module couldn't be loaded, and asks again only at another address.
  const address = attempts++ ? `${readerUrl}?${attempts}` : readerUrl;
  const pdfJs: PdfJs = await import(/* @vite-ignore */ address);
  pdfJs.GlobalWorkerOptions.workerSrc = workerUrl;
  return pdfJs;
}

/** So it is when whoever serves the app has stopped while its window is open. */
const NOT_LOADED = "không nạp được bộ đọc PDF. Hãy đóng và mở lại Kelvo";

/** After a failure the next call tries again. */
export function loadPdfJs(): Promise<PdfJs> {
  reader ??= load().catch((cause) => {
    reader = undefined;
    throw new Error(NOT_LOADED, { cause });
  });
  return reader;
}

/** The reader's own words are English. */
const REASONS: ReadonlyMap<string, string> = new Map([
  ["PasswordException", "tệp có mật khẩu. Hãy bỏ mật khẩu rồi mở lại"],
  ["InvalidPDFException", "tệp bị hỏng hoặc không phải là PDF"],
]);

/** Each document is read by a worker of its own, which is loaded for it. */
const reasonFor = ({ name, message }: Error): string | undefined =>
  message.startsWith("Setting up fake worker failed") ? NOT_LOADED : REASONS.get(name);

/** Opens a file; `destroy` of the document gives its memory back. */
export async function openPdf(file: Blob): Promise<PdfDocument> {
  const { getDocument } = await loadPdfJs();
  const data = await file.arrayBuffer();
  const folder = new URL("pdf/", document.baseURI).href;
  const task = getDocument({
    data,
    cMapUrl: folder,
    standardFontDataUrl: folder,
    wasmUrl: folder,
    iccUrl: folder,
    // A file from outside must not bring code.
    isEvalSupported: false,
  });
  try {
    const pdf = await task.promise;
    if (!pdf.numPages) throw new Error("tệp không có trang nào");
    return pdf;
  } catch (error) {
    void task.destroy();
    const reason = reasonFor(error as Error);
    throw reason ? new Error(reason, { cause: error }) : error;
  }
}

/** In points. */
export function pdfPageSize(page: PDFPageProxy): { width: number; height: number } {
  const { width, height } = page.getViewport({ scale: 1 });
  return { width, height };
}

/** Browsers refuse larger surfaces, and encode them to nothing. */
const MAX_PIXELS = 16_000_000;

/** Draws a page on white, at a scale of pixels for each point. */
export async function drawPdfPage(
  page: PDFPageProxy,
  scale: number,
  canvas = el("canvas"),
): Promise<HTMLCanvasElement> {
  const { width, height } = pdfPageSize(page);
  const viewport = page.getViewport({ scale: Math.min(scale, Math.sqrt(MAX_PIXELS / (width * height))) });
  canvas.width = Math.max(1, Math.round(viewport.width));
  canvas.height = Math.max(1, Math.round(viewport.height));
  const task = page.render({ canvas, viewport });
  task.onContinue = (goOn: () => void) => void penRests().then(goOn);
  await task.promise;
  page.cleanup();
  return canvas;
}

declare global {
  interface Window {
    TavLoadPdfJs?: typeof loadPdfJs;
  }
}
