/**
 * The settings of text recognition. A host page may give some of them; what is not valid leaves its field as it was.
 * Code is loaded from the given places, so only https and the page's own origin count.
 */
import type { RecognitionBlock } from "../problem_engine";
import type { DialogMode } from "./texts";

interface OcrRequest {
  /** The whole picture. */
  readonly imageDataUrl: string;
  /** The copy prepared for recognition. */
  readonly ocrImageDataUrl: string;
  readonly mode: DialogMode;
}

export interface OcrReading {
  readonly text?: string;
  /** 0 to 100 */
  readonly confidence?: number;
  readonly blocks?: readonly RecognitionBlock[] | null;
}

/** Recognition done by the host page. It ends with an "AbortError" when the signal fires. */
export type OcrHostProvider = (
  request: OcrRequest,
  signal?: AbortSignal,
) => OcrReading | null | undefined | Promise<OcrReading | null | undefined>;

export interface OcrConfig {
  /** Languages, joined by "+". */
  readonly lang: string;
  /** How a page is taken apart: 3 is fully automatic. */
  readonly psm: string;
  /** Places of the models, the worker and its core; unset means the app's own files. */
  readonly langPath?: string;
  readonly workerPath?: string;
  readonly corePath?: string;
  readonly gzip?: boolean;
  readonly workerBlobURL?: boolean;
  readonly cacheMethod?: string;
  readonly hostProvider: OcrHostProvider | null;
}

export const DEFAULT_OCR_CONFIG: OcrConfig = { lang: "vie+eng", psm: "3", hostProvider: null };

/** The settings with a record from outside laid over them. */
export function mergeOcrConfig(config: OcrConfig, given: unknown): OcrConfig {
  if (typeof given !== "object" || given === null || Array.isArray(given)) return config;
  const fields = new Map<string, unknown>(Object.entries(given));
  const text = (name: string, form: RegExp): string | undefined => {
    const value = fields.get(name);
    return typeof value === "string" && form.test(value.trim()) ? value.trim() : undefined;
  };
  const place = (name: "langPath" | "workerPath" | "corePath"): string | undefined => {
    const value = fields.get(name);
    return typeof value === "string" && isSafeOcrUrl(value) ? value.trim() || undefined : config[name];
  };
  /** Unlike the other fields, a switch that is missing goes back to its default. */
  const choice = (name: "gzip" | "workerBlobURL"): boolean | undefined => {
    const value = fields.get(name) ?? undefined;
    return typeof value === "boolean" || value === undefined ? value : config[name];
  };
  const psm = String(fields.get("psm") ?? "").trim();
  const provider = fields.get("hostProvider");
  return {
    lang: text("lang", /^[a-z\d_+]{2,32}$/i) ?? config.lang,
    psm: /^(?:\d|1[0-3])$/.test(psm) ? psm : config.psm,
    langPath: place("langPath"),
    workerPath: place("workerPath"),
    corePath: place("corePath"),
    gzip: choice("gzip"),
    workerBlobURL: choice("workerBlobURL"),
    cacheMethod: text("cacheMethod", /^(?:write|refresh|readOnly|none)$/i) ?? config.cacheMethod,
    hostProvider: isProvider(provider) || provider === null ? provider : config.hostProvider,
  };
}

export const isProvider = (value: unknown): value is OcrHostProvider => typeof value === "function";

/** Workers with the same key can take each other's place. */
export const buildWorkerKey = (config: OcrConfig): string =>
  [
    config.lang,
    config.langPath,
    config.workerPath,
    config.corePath,
    config.gzip,
    config.workerBlobURL,
    config.cacheMethod,
  ]
    .map((part) => part ?? "")
    .join("|");

const UNSAFE_CHARACTERS = /[\s\u0000-\u001f<>'"]/;
const PARENT_SEGMENT = /(?:^|[/\\])\.\.(?:[/\\]|$)/;
const RELATIVE_PATH = /^[A-Za-z\d@._~!$&()*+,;=/?#-]+$/;

/** An https address, one of the page's own origin, or a plain relative path. An empty text resets a place. */
export function isSafeOcrUrl(text: unknown, origin = globalThis.location?.origin): boolean {
  if (typeof text !== "string") return false;
  const address = text.trim();
  if (!address) return true;
  if (UNSAFE_CHARACTERS.test(address) || PARENT_SEGMENT.test(address) || address.startsWith("//"))
    return false;
  if (!/^https?:\/\//i.test(address)) return RELATIVE_PATH.test(address);
  if (!URL.canParse(address)) return false;
  const url = new URL(address);
  return url.protocol === "https:" || url.origin === origin;
}
