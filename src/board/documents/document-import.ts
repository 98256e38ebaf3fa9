/**
 * Documents become pages of the notebook: every page of a PDF file and every picture gets a
 * page of its own, on which one writes. The pages are prepared apart from the board, which
 * stays in use, and laid down in one step on those that are free by then.
 */

import fileInput from "lucide-static/icons/file-input.svg?raw";
import { byId, el } from "../../common/el";
import { messageOf } from "../../common/errors";
import { DOCUMENTS, filePicker, isDocument, isPdf, readDataUrl } from "../../common/files";
import { iconButton } from "../../common/icon";
import { createQueue } from "../../common/queue";
import { isPen } from "../core/ink/pens";
import { penRests } from "../core/ink-first";
import type { BoardObject, DocLayout } from "../core/model";
import { goPage } from "../core/page-flip";
import { MAX_PAGES, pageLimit } from "../core/pages";
import { decodePicture } from "../core/pictures";
import { AUDIENCE } from "../core/setting";
import { boardReplaced, mayEdit, pagesChanged, session, settleText, state } from "../core/state";
import { showProgress, showToast } from "../core/toast";
import { editBoard } from "../input/edit";
import { leaveReadingMode } from "../input/modes";
import { closeAllPopovers } from "../input/popovers";
import { setActiveTool } from "../input/tools";
import { above } from "../input/upper-commands";
import { firstFreePageIndex, placeDocPage } from "./doc-pages";
import { askPdfImportOptions, type PdfImportOptions, type PdfLayout } from "./import-options";
import { changePaper } from "./paper-picker";
import { drawPdfPage, loadPdfJs, openPdf, pdfPageSize } from "./pdf-reader";

export interface ImportOptions extends Partial<PdfImportOptions> {
  /** The notebook was made for this document, and gets no page beyond it. */
  fresh?: boolean;
  /** Asks for the layout for pictures too. */
  askLayout?: boolean;
}

interface ImportDocsResult {
  imported: boolean;
  mode?: PdfLayout;
  /** Pages of documents that were laid down. */
  count?: number;
  cancelled?: boolean;
}

/** A page that is ready: its picture and the picture's size in pixels. */
interface Sheet {
  src: string;
  width: number;
  height: number;
}

// Reading

const MAX_PDF_PAGES = 80;
/** Of a page's picture, in pixels; pages that are small on paper stay smaller. */
const SHEET_WIDTH = 1500;
const MAX_SCALE = 3;
const QUALITY = 0.82;

/** What an import under way has got, and how it talks to the user. */
interface Run {
  sheets: Sheet[];
  signal: AbortSignal;
  tell: (progress: string) => void;
  /** What the user must know at the end. */
  notice: string;
}

async function readPicture(file: File, { sheets }: Run): Promise<void> {
  const src = await readDataUrl(file);
  const picture = await decodePicture(src);
  if (!picture) throw new Error(`không đọc được ảnh ${file.name}`);
  sheets.push({ src, width: picture.naturalWidth, height: picture.naturalHeight });
}

async function readPdf(file: File, run: Run): Promise<void> {
  run.tell("Đang mở file PDF...");
  const pdf = await openPdf(file);
  const close = (): void => void pdf.destroy();
  // A page may take long: it is broken off too.
  run.signal.addEventListener("abort", close);
  try {
    const count = Math.min(pdf.numPages, MAX_PDF_PAGES);
    const canvas = el("canvas");
    for (let k = 1; k <= count; k++) {
      run.signal.throwIfAborted();
      run.tell(`Đang nhập trang ${k} / ${count}...`);
      const page = await pdf.getPage(k);
      await drawPdfPage(page, Math.min(MAX_SCALE, SHEET_WIDTH / pdfPageSize(page).width), canvas);
      run.sheets.push(encode(canvas));
    }
    if (pdf.numPages > count) run.notice = `File có ${pdf.numPages} trang, đã nhập ${count} trang đầu`;
  } finally {
    close();
  }
}

function encode(canvas: HTMLCanvasElement): Sheet {
  const src = canvas.toDataURL("image/jpeg", QUALITY);
  if (!src.startsWith("data:image/jpeg")) throw new Error("không đủ bộ nhớ");
  return { src, width: canvas.width, height: canvas.height };
}

/** Reads the files in their order, up to the first that can't be read. */
async function readFiles(files: readonly File[], run: Run): Promise<void> {
  try {
    for (const file of files) {
      run.signal.throwIfAborted();
      await (isPdf(file) ? readPdf(file, run) : readPicture(file, run));
    }
  } catch (error) {
    if (run.signal.aborted) return;
    console.error(error);
    run.notice = `Không mở được tài liệu: ${messageOf(error).slice(0, 120)}`;
    if (run.sheets.length) run.notice += ` (đã nhập ${run.sheets.length} trang trước đó)`;
  }
}

// Laying down

/** The new number of pages, for a document that ends before page `end`. */
function pageCountAfter(end: number, { layout, fresh }: ImportOptions, isAlone: boolean): number {
  if (fresh && isAlone) return Math.max(1, end);
  // One more to go on writing; between the pages there are enough.
  return Math.max(state.pageCount, layout === "interleave" ? end : end + 1);
}

/** The part of the layout that each page follows by itself. */
const pageLayout = (layout?: PdfLayout): DocLayout =>
  layout === "margin_right" || layout === "margin_bottom" ? layout : "full";

/** Lays the sheets down as one undo step, as many as the notebook takes. Says where and how many. */
function layDown(sheets: readonly Sheet[], options: ImportOptions): { first: number; count: number } {
  const { layout, paper, ratio, lockDoc } = options;
  settleText.send();
  const first = firstFreePageIndex();
  const step = layout === "interleave" ? 2 : 1;
  const fitting = sheets.slice(0, Math.ceil((pageLimit() - first) / step));
  if (!fitting.length) return { first, count: 0 };
  // Reading mode may have come since the files were chosen, or belong to the notebook that was open then.
  leaveReadingMode();
  editBoard(() => {
    const pages: BoardObject[] = [];
    fitting.forEach(({ src, width, height }, i) => {
      const page = first + i * step;
      placeDocPage(src, width, height, page, pages, { layout: pageLayout(layout), ratio, lockDoc });
      // A blank page may have been turned before.
      delete state.pageRot[page];
    });
    const isAlone = !state.objects.length;
    state.objects.unshift(...pages);
    state.pageCount = Math.min(pageLimit(), pageCountAfter(first + pages.length * step, options, isAlone));
    if (paper) changePaper(paper);
    goPage(first);
    if (!isPen(state.tool)) setActiveTool("pen_smooth");
    pagesChanged.send();
  });
  return { first, count: fitting.length };
}

function doneText(count: number, first: number, layout?: PdfLayout): string {
  if (layout === "margin_right") return `Đã nhập ${count} trang PDF (chừa lề phải viết bài)!`;
  if (layout === "margin_bottom") return `Đã nhập ${count} trang PDF (chừa nửa dưới viết bài)!`;
  if (layout === "interleave") return `Đã nhập ${count} trang PDF kèm trang trống xen kẽ!`;
  return `Đã nhập ${count} trang tài liệu (từ trang ${first + 1}), viết đè lên luôn nhé!`;
}

// The import

async function importPages(
  files: readonly File[],
  options: ImportOptions,
  stopped: AbortController,
): Promise<ImportDocsResult> {
  const { signal } = stopped;
  const run: Run = { sheets: [], signal, tell: showProgress(() => stopped.abort()), notice: "" };
  await readFiles(files, run);
  // Seen at once when the board goes there.
  await Promise.all(run.sheets.slice(0, 2).map(({ src }) => decodePicture(src)));
  await penRests();
  if (signal.aborted) {
    showToast("Đã dừng nhập tài liệu");
    return { imported: false, cancelled: true };
  }
  const { sheets } = run;
  if (!sheets.length) {
    showToast(run.notice);
    return { imported: false };
  }
  const { first, count } = layDown(sheets, options);
  if (count < sheets.length)
    run.notice = `Mỗi vở có nhiều nhất ${MAX_PAGES} trang, đã nhập ${count} trang đầu`;
  showToast(run.notice || doneText(count, first, options.layout));
  return count ? { imported: true, mode: options.layout ?? "full", count } : { imported: false };
}

/** A second document waits for the first: both want the pages behind the last one. */
const inTurn = createQueue();

export async function importDocuments(
  files: Iterable<File>,
  options: ImportOptions = {},
): Promise<ImportDocsResult> {
  const documents = [...files].filter(isDocument);
  if (!documents.length || session.embedReadOnly) return { imported: false };
  settleText.send();
  // What is meant for one notebook must not land in another.
  const stopped = new AbortController();
  const disconnect = boardReplaced.connect(() => stopped.abort());
  try {
    const mustAsk = !options.layout && (options.askLayout || documents.some(isPdf));
    const answer = mustAsk ? await askPdfImportOptions(documents, options) : {};
    if (!answer) return { imported: false, cancelled: true };
    const chosen = { ...options, ...answer };
    if (chosen.layout === "split" && above.openBeside) {
      if (chosen.paper) changePaper(chosen.paper);
      above.openBeside(documents);
      return { imported: true, mode: "split" };
    }
    return await inTurn(() => importPages(documents, chosen, stopped));
  } finally {
    disconnect();
  }
}

export function startDocumentImport(): void {
  if (AUDIENCE) return;
  Object.assign(window, {
    TavImportDocs: importDocuments,
    TavPickPdfImportOptions: askPdfImportOptions,
    TavLoadPdfJs: loadPdfJs,
  });
  const picker = filePicker(
    { id: "fileDocInput", accept: DOCUMENTS, multiple: true },
    (files) => void importDocuments(files),
  );
  const title = "Nhập tài liệu: mỗi trang PDF hoặc ảnh thành một trang vở";
  const button = iconButton(title, fileInput, () => {
    closeAllPopovers();
    if (mayEdit()) picker.click();
  });
  button.id = "btnImportDoc";
  byId("btnImportImg").after(button, picker);
}

declare global {
  interface Window {
    TavImportDocs?: typeof importDocuments;
  }
}
