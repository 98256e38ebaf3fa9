/** What a host page may set up: names, file names, and who reads the pictures of problems. */

import { isRecord, type JsonRecord } from "../../common/json";
import { applyBrandConfig, brand } from "../core/brand";
import { above } from "../input/upper-commands";
import { embedPost } from "./parent-frame";

/** Only the fields that are there change anything. */
export function applyHostConfig({ brandName, calcModel, pdfPrefix, pdfTitle, ocr }: JsonRecord): void {
  applyBrandConfig({ brandName, calcModel });
  const prefix = text(pdfPrefix)
    ?.replace(/[\\/:*?"<>|]/g, "-")
    .slice(0, 60);
  if (prefix) Object.assign(brand, { embedPdfPrefix: prefix, customPdfPrefixSet: true });
  const title = text(pdfTitle)?.slice(0, 80);
  if (title) Object.assign(brand, { embedPdfTitle: title, customPdfTitleSet: true });
  applyEmbedOcrConfig(ocr);
}

/** A text that says something, without blanks around it. */
const text = (value: unknown): string | undefined =>
  typeof value === "string" && value.trim() ? value.trim() : undefined;

const choice = (value: unknown): boolean | undefined => (typeof value === "boolean" ? value : undefined);

/** The dialog checks the values, and what is undefined counts there as missing. */
function applyEmbedOcrConfig(ocr: unknown): void {
  if (!isRecord(ocr)) return;
  const readsItself = choice(ocr.useHostProvider);
  above.problems?.configureOcr({
    lang: text(ocr.lang)?.slice(0, 32),
    langPath: text(ocr.langPath),
    workerPath: text(ocr.workerPath),
    corePath: text(ocr.corePath),
    gzip: choice(ocr.gzip),
    workerBlobURL: choice(ocr.workerBlobURL),
    cacheMethod: text(ocr.cacheMethod),
    psm: ocr.psm,
    hostProvider: readsItself ? createEmbedOcrHostProvider() : readsItself === false ? null : undefined,
  });
}

// Pictures that the host page reads

const PATIENCE_MS = 25_000;

interface OcrRequest {
  imageDataUrl: string;
  mode?: string;
}

type Answer = (message: JsonRecord) => void;

/** The requests without an answer, by their ids. */
const waiting = new Map<unknown, Answer>();
let requests = 0;

/** Hands a picture to the host page and waits for its text. */
const createEmbedOcrHostProvider =
  () =>
  ({ imageDataUrl, mode = "auto" }: OcrRequest, signal?: AbortSignal): Promise<JsonRecord> =>
    new Promise((resolve, reject) => {
      const cancelled = new DOMException("Đã huỷ đọc ảnh.", "AbortError");
      if (signal?.aborted) {
        reject(cancelled);
        return;
      }
      const requestId = `bv-ocr-${Date.now()}-${++requests}`;
      const settle = (): void => {
        clearTimeout(timer);
        waiting.delete(requestId);
        signal?.removeEventListener("abort", cancel);
      };
      const fail = (error: Error): void => {
        settle();
        reject(error);
      };
      const cancel = (): void => fail(cancelled);
      const timer = setTimeout(
        () => fail(new Error("Hết thời gian chờ bộ đọc OCR từ trang chủ.")),
        PATIENCE_MS,
      );
      signal?.addEventListener("abort", cancel);
      waiting.set(requestId, ({ ok, error, result, text, confidence }) => {
        if (ok === false) {
          fail(new Error(String(error || "Host OCR failed")));
          return;
        }
        settle();
        resolve(isRecord(result) ? result : { text: text ?? "", confidence: confidence ?? 85 });
      });
      embedPost({ type: "BV_OCR_REQUEST", requestId, imageDataUrl, mode });
    });

/** The host page has read a picture, or could not. An answer that comes too late is for nobody. */
export const takeOcrResult = (message: JsonRecord): void => waiting.get(message.requestId)?.(message);
