/** From a picture of a problem to its text in the prompt, and on to the figure. */
import { closeCropOverlay } from "./crop";
import type { Tasks } from "./engine";
import { askEngine } from "./engine-orders";
import { runGenerate, takeOver } from "./generation";
import { isProvider, type OcrHostProvider, type OcrReading } from "./ocr-config";
import { asError, beginHostRequest, type OcrProgress, ocrConfig, recognise } from "./ocr-worker";
import { NOTHING_READ, OFFLINE } from "./texts";
import {
  clearFeedback,
  dropResult,
  effectiveMode,
  type Operation,
  setBusy,
  showError,
  showNote,
  state,
  ui,
  updateDetectedBadge,
  updateThumbnailUI,
} from "./view";

declare global {
  interface Window {
    /** A host page of the same origin may do the recognition. */
    __bvOcrProvider?: OcrHostProvider;
  }
}

type ImagePair = Awaited<ReturnType<Tasks["prepareFile"]>>;

/** Only a host that names no confidence is taken to be this sure. */
const HOST_CONFIDENCE = 90;

const SCRAPS_READ =
  "⚠ Kelvo chỉ đọc được một phần của ảnh này nên chưa vẽ. " +
  'Bạn sửa đề bên trên cho đủ rồi bấm "Tự vẽ", hoặc chụp lại cho thẳng và rõ hơn nhé!';

const NO_NETWORK = /\b(?:fetch|network(?:error)?|offline|traineddata)\b|ERR_INTERNET/i;

/** `source` is a data URL or a file. */
export async function runOcrFromSource(source: string | File): Promise<void> {
  const operation = takeOver();
  closeCropOverlay();
  clearFeedback();
  dropResult();
  setBusy("ocr", "Đang nạp bộ đọc & tối ưu ảnh OCR…");
  try {
    const pair = await (typeof source === "string"
      ? askEngine("prepareDataUrl", source)
      : askEngine("prepareFile", source));
    if (!operation.current) return;
    state.imageDataUrl = pair.original.dataUrl;
    updateThumbnailUI();
    const reading = (await askHost(pair, operation)) ?? (await readHere(pair, operation));
    if (!reading || !operation.current) return;
    await useReading(pair, reading, operation);
  } catch (failure) {
    if (!operation.current) return;
    setBusy("idle");
    // Who gives up by itself has nothing to explain.
    if (isAbort(failure)) return;
    const { message } = asError(failure);
    showError(NO_NETWORK.test(message) ? OFFLINE : message || NOTHING_READ, false);
  }
}

/** By name: the failures of a host page are made in another window. */
const isAbort = (failure: unknown): boolean =>
  typeof failure === "object" && failure !== null && "name" in failure && failure.name === "AbortError";

/** Nothing when there is no host, or it fails, or finds no text: then the dialog reads by itself. */
async function askHost(pair: ImagePair, operation: Operation): Promise<OcrReading | undefined> {
  const provider = ocrConfig.hostProvider ?? window.__bvOcrProvider;
  if (!isProvider(provider)) return undefined;
  setBusy("ocr", "Đang nhận diện đề bài từ ảnh…");
  const signal = beginHostRequest();
  const request = {
    imageDataUrl: pair.original.dataUrl,
    ocrImageDataUrl: pair.ocr.dataUrl,
    mode: effectiveMode(),
  };
  try {
    const answer = await provider(request, signal);
    if (typeof answer?.text !== "string" || !answer.text.trim()) return undefined;
    const { text, confidence, blocks } = answer;
    return {
      text,
      confidence: typeof confidence === "number" ? confidence : HOST_CONFIDENCE,
      blocks: Array.isArray(blocks) ? blocks : null,
    };
  } catch (failure) {
    if (isAbort(failure) || signal.aborted || !operation.current) throw failure;
    return undefined;
  }
}

async function readHere(pair: ImagePair, operation: Operation): Promise<OcrReading | undefined> {
  if (!operation.current) return undefined;
  setBusy("ocr", "Đang tải mô hình nhận diện chữ Việt…");
  const show = ({ status, progress }: OcrProgress): void => {
    if (operation.current && status && Number.isFinite(progress)) {
      setBusy("ocr", `${progressText(status)} ${Math.round(progress * 100)}%`);
    }
  };
  return recognise(pair.ocr.dataUrl, show, operation);
}

function progressText(status: string): string {
  if (status === "recognizing text") return "Đang đọc đề từ ảnh…";
  return status.includes("loading") ? "Đang tải dữ liệu chữ Việt (lần đầu)…" : "Đang xử lý ảnh…";
}

async function useReading(pair: ImagePair, reading: OcrReading, operation: Operation): Promise<void> {
  const { width, height } = pair.ocr;
  const post = await askEngine("readText", reading.text, reading.confidence ?? 0, {
    blocks: reading.blocks,
    imageSize: { width, height },
    imageMeta: pair.meta,
  });
  if (!operation.current) return;
  // First, so that the button that draws it is offered.
  if (post.ok) ui.prompt.value = post.text;
  setBusy("idle");
  if (!post.ok) {
    showError(post.message, false);
    return;
  }
  void updateDetectedBadge();
  if (post.isScraps) {
    showNote(ui.ocrWarning, SCRAPS_READ);
    return;
  }
  const { filteredReasons, warnings, confidence } = post;
  if (filteredReasons.length) showNote(ui.filterInfo, `✓ Đã tự bỏ qua: ${filteredReasons.join(", ")}.`);
  if (warnings.length) {
    const signs = warnings.join("; ");
    showNote(
      ui.ocrWarning,
      `⚠ Có thể có ký hiệu toán bị đọc nhầm (${signs}). Kiểm tra nhanh đề bên trên rồi bấm "Vẽ lại" nếu cần.`,
    );
  } else if (confidence === "low") {
    showNote(ui.ocrWarning, "⚠ Độ rõ chữ OCR chưa cao — hãy rà nhanh đề bài bên trên nếu hình chưa đúng ý.");
  }
  await runGenerate(true);
}
