/**
 * From the raw text that recognition gives for a photo to the one statement that is drawn, on one line. It also tells
 * what was left out and which signs may have been misread.
 */

import { repairOcrSymbols } from "../front/marks/misread";
import { all, named, phrase } from "../text/phrase";
import type { OcrImageMeta } from "./ocr-pixels";
import { filterPageFurniture, nonEmptyLines } from "./page-furniture";
import { type RecognitionBlock, readRecognitionLayout } from "./recognition-layout";
import { repairRecognition } from "./recognition-repairs";

const LONGEST_STATEMENT = 2000;
/** A shorter statement, or one that recognition was less sure of (0 to 100), should be looked over. */
const SHORTEST_SURE = 10;
const LEAST_SURE = 70;
/** What recognition is less sure of is scraps: a page that is blurred, or lies on its side. */
const LEAST_READ = 65;

const NOTHING_READ =
  "Hic, Kelvo nheo mắt nhìn mãi mà chưa đọc được chữ nào từ ảnh này 👀 " +
  "Bạn thử cắt gọn vùng đề rõ nét hơn hoặc gõ đề trực tiếp nhé!";

interface OcrPostOptions {
  /** Where the lines stand on the photo; better than the plain text when it is there. */
  readonly blocks?: readonly RecognitionBlock[] | null;
  readonly imageSize?: { readonly width: number; readonly height: number };
  /** What preparing the photo changed. */
  readonly imageMeta?: Partial<OcrImageMeta> | null;
}

interface OcrPostCommon {
  readonly text: string;
  readonly confidence: "low" | "high";
  readonly warnings: readonly string[];
  /** What was left out, in words for the user. */
  readonly filteredReasons: readonly string[];
}

type OcrPostResult =
  | (OcrPostCommon & {
      readonly ok: true;
      /** Much of the text is lost: a figure of it would be one of half a statement. */
      readonly isScraps: boolean;
    })
  | (OcrPostCommon & { readonly ok: false; readonly reason: "empty"; readonly message: string });

export function postProcessOcrText(
  text: string | null | undefined,
  confidence = 100,
  { blocks, imageMeta }: OcrPostOptions = {},
): OcrPostResult {
  const reasons = new Set<string>();
  if ((imageMeta?.maskedFigureRegions ?? 0) > 0) reasons.add("hình vẽ minh họa");
  const layout = readRecognitionLayout(blocks);
  for (const reason of layout.reasons) reasons.add(reason);

  const page = filterPageFurniture(stripMarkdown(layout.text.trim() ? layout.text : (text ?? "")));
  for (const reason of page.filteredReasons) reasons.add(reason);
  const filteredReasons = [...reasons];

  const line = page.text.replace(/\s+/g, " ").trim();
  const statement = repairOcrSymbols(repairRecognition(line)).slice(0, LONGEST_STATEMENT);
  if (!statement) {
    const nothing = { text: "", confidence: "low", warnings: [], filteredReasons } as const;
    return { ok: false, ...nothing, reason: "empty", message: NOTHING_READ };
  }
  const isUnsure = statement.length < SHORTEST_SURE || confidence < LEAST_SURE;
  return {
    ok: true,
    isScraps: confidence < LEAST_READ,
    text: statement,
    confidence: isUnsure ? "low" : "high",
    warnings: suspiciousSymbolWarnings(statement),
    filteredReasons,
  };
}

/** Language models among the recognisers answer in Markdown. */
function stripMarkdown(text: string): string {
  const plain = text
    .replace(/```[\s\S]*?```/g, "")
    .replace(/\*\*([^\n*]+?)\*\*/g, "$1")
    .replace(/\*([^\n*]+?)\*/g, "$1")
    .replace(/`([^\n`]+?)`/g, "$1");
  return nonEmptyLines(plain)
    .map((line) => line.replace(/\s+/g, " "))
    .join("\n")
    .normalize("NFC");
}

const LONE_COMPARISON = phrase`[<>](?:(?<![A-Za-z\d]~[<>])|(?!~[A-Za-z\d]))`;
const LOST_EXPONENT = phrase`[A-Z\d]\?~[-=+)(]`;
const ANGLE_VALUE = phrase`(?<!\p{L})${named("name", "\\p{L}{1,6}")}~=~\d+(?:[.,]\d+)?~°`;

function suspiciousSymbolWarnings(text: string): string[] {
  const hasOddAngle = all(ANGLE_VALUE, text).some(({ name }) => /[A-Z]/.test(name) && /[^A-Za-z]/.test(name));
  return [
    LONE_COMPARISON.test(text) && 'phân số/biểu thức nghi bị nuốt (ký hiệu "<"/">")',
    LOST_EXPONENT.test(text) && 'số mũ hoặc độ nghi bị mất (dấu "?")',
    hasOddAngle && "tên góc nghi bị nhận dạng sai (ký tự có dấu)",
  ].filter((warning) => warning !== false);
}
