/**
 * The text-recognition worker. One is kept for the next picture, because loading it takes seconds; a running reading
 * can't be stopped other than by ending its worker.
 */
import type { Worker as Recogniser, WorkerOptions } from "tesseract.js";
import { endEngine } from "./engine-orders";
import { buildWorkerKey, DEFAULT_OCR_CONFIG, mergeOcrConfig, type OcrConfig } from "./ocr-config";
import { isOpen, type Operation } from "./view";

/** Served beside the page: nothing comes from another server unless a host page names one. */
const OWN_FILES = `${import.meta.env.BASE_URL}ocr`;
export const OFFLINE_OCR = {
  workerPath: `${OWN_FILES}/worker.min.js`,
  corePath: OWN_FILES,
  langPath: OWN_FILES,
  gzip: true,
  workerBlobURL: false,
} as const;
const NEURAL_ENGINE = 1;
/** How long a closed dialog keeps its worker. */
const IDLE_MS = 90_000;

export interface OcrProgress {
  readonly status: string;
  readonly progress: number;
}
type ProgressListener = (progress: OcrProgress) => void;

export let ocrConfig: OcrConfig = DEFAULT_OCR_CONFIG;

let reusable: { readonly worker: Recogniser; readonly key: string; busy: boolean } | undefined;
let idleTimer: ReturnType<typeof setTimeout> | undefined;
/** The listener of the reading that runs now. */
let onProgress: ProgressListener | undefined;
let hostRequest: AbortController | undefined;

export function configureOcr(config: unknown): void {
  const key = buildWorkerKey(ocrConfig);
  ocrConfig = mergeOcrConfig(ocrConfig, config);
  // A running reading ends with the settings it began with; the next one finds that the key has changed.
  if (buildWorkerKey(ocrConfig) !== key && !reusable?.busy) disposeReusableWorker();
}

/** Reads one picture. Gives nothing when the operation was overtaken while the worker started. */
export async function recognise(
  imageDataUrl: string,
  listener: ProgressListener,
  operation: Operation,
): Promise<{ text: string; confidence: number; blocks: Recognised["blocks"] } | undefined> {
  try {
    const worker = await acquireOcrWorker(listener, operation);
    if (!worker || !operation.current || !isOpen()) return undefined;
    if (reusable) reusable.busy = true;
    await worker.setParameters({ tessedit_pageseg_mode: ocrConfig.psm as Psm });
    const { data } = await worker.recognize(imageDataUrl, {}, { text: true, blocks: true });
    return data;
  } finally {
    // A model that could not be loaded goes on reporting. A newer reading has a listener of its own.
    if (onProgress === listener) {
      onProgress = undefined;
      if (reusable) reusable.busy = false;
    }
  }
}

type Recognised = Awaited<ReturnType<Recogniser["recognize"]>>["data"];
type Psm = NonNullable<Parameters<Recogniser["setParameters"]>[0]["tessedit_pageseg_mode"]>;

async function acquireOcrWorker(
  listener: ProgressListener,
  operation: Operation,
): Promise<Recogniser | undefined> {
  clearTimeout(idleTimer);
  const key = buildWorkerKey(ocrConfig);
  if (reusable && (reusable.busy || reusable.key !== key)) disposeReusableWorker();
  onProgress = listener;
  if (reusable) return reusable.worker;
  const worker = await createRecogniser(ocrConfig);
  if (!operation.current || !isOpen()) {
    void worker.terminate();
    return undefined;
  }
  reusable = { worker, key, busy: false };
  return worker;
}

async function createRecogniser(config: OcrConfig): Promise<Recogniser> {
  const { createWorker } = await import("tesseract.js").catch(() => {
    throw new Error("network: tesseract.js");
  });
  if (typeof createWorker !== "function") throw new Error("Không khởi tạo được bộ đọc chữ OCR.");
  // An option that is given as undefined would overwrite the library's default.
  const options: Partial<WorkerOptions> = {
    langPath: config.langPath ?? OFFLINE_OCR.langPath,
    workerPath: config.workerPath ?? OFFLINE_OCR.workerPath,
    corePath: config.corePath ?? OFFLINE_OCR.corePath,
    gzip: config.gzip ?? OFFLINE_OCR.gzip,
    // A worker from another origin only starts from a copy.
    workerBlobURL: config.workerBlobURL ?? config.workerPath !== undefined,
    ...(config.cacheMethod && { cacheMethod: config.cacheMethod }),
    logger: (progress) => onProgress?.(progress),
  };
  // The promise never settles when a model can't be loaded; only the error handler hears of it.
  return new Promise((resolve, reject) => {
    const fail = (failure: unknown): void => reject(asError(failure));
    createWorker(config.lang, NEURAL_ENGINE, { ...options, errorHandler: fail }).then(resolve, fail);
  });
}

/** The library fails with texts, and with nothing at all when the worker's file is missing. */
export function asError(failure: unknown): Error {
  return failure instanceof Error ? failure : new Error(failure ? String(failure) : "network: worker");
}

function disposeReusableWorker(): void {
  clearTimeout(idleTimer);
  const worker = reusable?.worker;
  reusable = undefined;
  onProgress = undefined;
  void worker?.terminate().catch(() => {});
}

/** The problem engine goes with it. */
export function scheduleIdleWorkerCleanup(): void {
  clearTimeout(idleTimer);
  idleTimer = setTimeout(() => {
    if (isOpen()) return;
    endEngine();
    if (!reusable?.busy) disposeReusableWorker();
  }, IDLE_MS);
}

/** Ends a running reading, here or on the host page. */
export function terminateActiveWorker(): void {
  hostRequest?.abort();
  hostRequest = undefined;
  if (reusable?.busy) disposeReusableWorker();
}

/** The handle by which a stop reaches the host page's recognition. */
export function beginHostRequest(): AbortSignal {
  hostRequest = new AbortController();
  return hostRequest.signal;
}
