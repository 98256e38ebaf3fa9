/**
 * Rebuilds a statement from the places of its lines on the photo. Text recognition gives the labels of the figure and
 * the two levels of a fraction as short lines of their own; here the labels go and the fractions come together.
 *
 * All distances are multiples of the usual height of a line. Lengths are in pixels, y grows downwards.
 */
import { first, phrase } from "../text/phrase";
import { type Bounds, union } from "./figure-mask";

interface RecognitionWord {
  readonly text?: string;
  readonly confidence?: number;
  readonly bbox?: Bounds;
}

interface RecognitionLine extends RecognitionWord {
  readonly words?: readonly RecognitionWord[] | null;
}

interface RecognitionParagraph {
  readonly lines?: readonly RecognitionLine[] | null;
  readonly bbox?: Bounds;
}

export interface RecognitionBlock extends RecognitionParagraph {
  /** A block without paragraphs holds its lines itself. */
  readonly paragraphs?: readonly RecognitionParagraph[] | null;
}

interface LayoutLine {
  text: string;
  readonly confidence: number;
  readonly bbox: Bounds;
  readonly words: readonly RecognitionWord[];
}

const centreX = ({ bbox: { x0, x1 } }: LayoutLine): number => (x0 + x1) / 2;
const centreY = ({ bbox: { y0, y1 } }: LayoutLine): number => (y0 + y1) / 2;

/** The rows, one a line, and what was left out, in words for the user. */
export function readRecognitionLayout(blocks: readonly RecognitionBlock[] | null | undefined): {
  text: string;
  reasons: string[];
} {
  const all = flattenRecognitionLines(blocks ?? []);
  const height = usualHeight(all);
  const column = textColumn(all);
  const lines = mergeFractions(all, height);
  const kinds = lines.map((line) => classify(line, column, height));
  const rows = joinRows(
    lines.filter((_, i) => kinds[i] === "text"),
    height,
  );
  const reasons = [kinds.includes("label") && "nhãn hình vẽ rời", kinds.includes("noise") && "nhiễu OCR"];
  return { text: rows.join("\n"), reasons: reasons.filter((reason) => reason !== false) };
}

// ---------------------------------------------------------------------------------------------------------------
// Lines

function flattenRecognitionLines(blocks: readonly RecognitionBlock[]): LayoutLine[] {
  const taken: LayoutLine[] = [];
  for (const block of blocks) {
    const paragraphs: readonly RecognitionParagraph[] = block.paragraphs?.length
      ? block.paragraphs
      : [{ lines: block.lines }];
    for (const paragraph of paragraphs) {
      for (const line of paragraph.lines ?? []) {
        const text = lineTextWithoutEdgeNoise(line);
        if (!text) continue;
        // Lines without a place stand one below the other.
        const y0 = 30 * taken.length;
        const bbox = line.bbox ?? paragraph.bbox ?? block.bbox ?? { x0: 0, y0, x1: 400, y1: y0 + 24 };
        taken.push({ text, confidence: line.confidence ?? 80, bbox, words: line.words ?? [] });
      }
    }
  }
  return taken;
}

const EDGE_NOISE = /^[\\/_~—–=;:^-]*$/;

/** A dash or slash at either end that was hardly read is the rim of the paper. */
function lineTextWithoutEdgeNoise({ text, words }: RecognitionLine): string {
  const last = (words?.length ?? 0) - 1;
  const isNoise = ({ text, confidence }: RecognitionWord): boolean =>
    (confidence ?? 90) < 22 && EDGE_NOISE.test((text ?? "").trim());
  const kept = words?.filter((word, i) => last === 0 || (i > 0 && i < last) || !isNoise(word)) ?? [];
  if (kept.length === last + 1) return (text ?? "").trim();
  return kept
    .map((word) => (word.text ?? "").trim())
    .filter(Boolean)
    .join(" ");
}

function usualHeight(lines: readonly LayoutLine[]): number {
  const heights = lines.map(({ bbox }) => Math.max(8, bbox.y1 - bbox.y0)).sort((a, b) => a - b);
  return heights[Math.floor(heights.length / 2)] || 24;
}

const looksLikeProse = (text: string): boolean =>
  (text.match(/\p{L}/gu)?.length ?? 0) >= 10 || text.split(/\s+/).filter(Boolean).length >= 3;

/** The box around all lines of prose. */
function textColumn(lines: readonly LayoutLine[]): Bounds | undefined {
  const boxes = lines.filter(({ text }) => looksLikeProse(text)).map(({ bbox }) => bbox);
  return boxes.length ? boxes.reduce(union) : undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Fractions: "AB =" with a 3 above its end and a 4 below it

/** What may follow the last "=" is the bar of the fraction, misread. */
const OPEN_EQUATION = phrase`=~[>~—-]*$`;
const FRACTION_PART = phrase`^[A-Za-z\d√\\/.+*'′()-]{1,12}$`;

function mergeFractions(lines: readonly LayoutLine[], height: number): LayoutLine[] {
  const used = new Set<LayoutLine>();
  for (const line of lines) {
    const open = used.has(line) ? undefined : first(OPEN_EQUATION, line.text);
    if (!open) continue;
    const after = line.words.findLast(({ text }) => text?.includes("="))?.bbox?.x1 ?? line.bbox.x1;
    const parts = lines.filter(
      (other) =>
        other !== line &&
        !used.has(other) &&
        FRACTION_PART.test(other.text) &&
        !looksLikeProse(other.text) &&
        centreX(other) + 2 * height >= after,
    );
    const partAt = (from: number, to: number): LayoutLine | undefined =>
      parts.find((part) => {
        const below = centreY(part) - centreY(line);
        return from * height < below && below < to * height;
      });
    const [above, below] = [partAt(-2.4, -0.35), partAt(0.35, 2.4)];
    const hasBar = open.text.trim() !== "=";
    const value =
      above && below
        ? areStacked(above, below, height) && `${above.text}/${below.text}`
        : hasBar && above?.text;
    if (!value) continue;
    line.text = `${line.text.slice(0, open.at)}= ${value}`;
    for (const part of [above, below]) if (part) used.add(part);
  }
  return lines.filter((line) => !used.has(line));
}

function areStacked(above: LayoutLine, below: LayoutLine, height: number): boolean {
  const [a, b] = [above.bbox, below.bbox];
  const overlap = Math.min(a.x1, b.x1) - Math.max(a.x0, b.x0);
  const narrower = Math.max(1, Math.min(a.x1 - a.x0, b.x1 - b.x0));
  return overlap / narrower >= 0.15 || Math.abs(centreX(above) - centreX(below)) < 2 * height;
}

// ---------------------------------------------------------------------------------------------------------------
// What belongs to the statement

const OPENS_A_PART = /^(?:câu|bài|giải|đáp\s*án|lời\s*giải|[a-d][.)]|hết)/iu;

/** "A", "A B'", "xy", "2a", "a√3", "60°" */
const FIGURE_LABEL = phrase`
  ^(?:[A-Za-z][\d'′]?(?: [A-Za-z][\d'′]?){0,2}|[a-z]{1,2}|\d*[a-z](?:[V√v]~\d*)?|\d+(?:[.,]\d+)?[°º]?)$
`;

function classify(
  { text, confidence, bbox }: LayoutLine,
  column: Bounds | undefined,
  height: number,
): "text" | "noise" | "label" {
  if (OPENS_A_PART.test(text) || looksLikeProse(text)) return "text";
  if (confidence < 30 && text.length <= 4 && !/[\p{L}\d]/u.test(text)) return "noise";
  if (!column || text.length > 8 || !FIGURE_LABEL.test(text)) return "text";
  const isOutside =
    bbox.y0 > column.y1 + 0.6 * height ||
    bbox.y1 < column.y0 - 0.6 * height ||
    bbox.x0 > column.x1 + 0.4 * height ||
    bbox.x1 < column.x0 - 0.8 * height;
  return isOutside || (confidence < 58 && text.length <= 3) ? "label" : "text";
}

// ---------------------------------------------------------------------------------------------------------------
// Reading order

function joinRows(lines: readonly LayoutLine[], height: number): string[] {
  const rows: LayoutLine[][] = [];
  for (const line of [...lines].sort((a, b) => centreY(a) - centreY(b))) {
    const row = rows.at(-1);
    const start = row?.[0];
    if (row && start && centreY(line) - centreY(start) <= 0.45 * height) row.push(line);
    else rows.push([line]);
  }
  return rows.map((row) => {
    let text = "";
    let end = Number.POSITIVE_INFINITY;
    for (const { text: part, bbox } of row.sort((a, b) => a.bbox.x0 - b.bbox.x0)) {
      text += (bbox.x0 - end >= 1.8 * height ? "   " : " ") + part;
      end = bbox.x1;
    }
    return text.trim();
  });
}
