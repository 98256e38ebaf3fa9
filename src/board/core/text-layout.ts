/**
 * The lines of a typed text as they are drawn and measured. A line breaks before the edge of the
 * paper, and none lies in the gap between two pages: the rest of the text goes on below it.
 */

import { objectCache } from "./changes";
import { fontLoadGen, normVN, TEXT_LINE_HEIGHT, textFontCss } from "./fonts";
import type { TextObject } from "./model";
import { getPageTopY, pageIdxAtY } from "./pages";
import { PAGE_GAP, PAGE_H, PAGE_W } from "./paper/page-size";

interface TextLine {
  readonly text: string;
  /** From the top of the text down to the line. */
  readonly top: number;
  readonly width: number;
}

export const textSize = ({ fontSize }: Pick<TextObject, "fontSize">): number => fontSize || 20;

/** Between a line and the edge of its paper. */
const EDGE = 14;
/** However near to the edge a text begins, its lines are this wide. */
const NARROWEST = 90;
/** From the top of a page down to a text that goes on there. */
const NEXT_PAGE_TOP = 30;

type Place = Pick<TextObject, "x" | "y" | "trot">;

/** From a text's corner to the edge of the paper in the direction in which it is read. */
export function roomForText({ x, y, trot = 0 }: Place): number {
  const top = getPageTopY(Math.max(0, pageIdxAtY(y)));
  const room = { 0: PAGE_W - x, 90: top + PAGE_H - y, 180: x, 270: y - top }[((trot % 360) + 360) % 360];
  return Math.max(NARROWEST, (room ?? PAGE_W - x) - EDGE);
}

let measuring: CanvasRenderingContext2D | null | undefined;

/** Without a page there are no fonts. */
function measure(css: string, line: string, baseline: CanvasTextBaseline = "alphabetic"): TextMetrics | null {
  if (measuring === undefined) {
    measuring = typeof document === "undefined" ? null : document.createElement("canvas").getContext("2d");
  }
  if (!measuring) return null;
  measuring.font = css;
  measuring.textBaseline = baseline;
  return measuring.measureText(line);
}

/** Advance width of a line, or half an em a letter. */
const lineWidth = (css: string, size: number, line: string): number =>
  measure(css, line)?.width ?? line.length * size * 0.5;

/** How much lower letters stand in a text field, in the middle of their line, than on the page, where they hang from its top. */
export function dropInField(css: string, lineHeight: number): number {
  const [free, hung] = [measure(css, ""), measure(css, "", "top")];
  if (!free || !hung) return 0;
  const height = free.fontBoundingBoxAscent + free.fontBoundingBoxDescent;
  return (lineHeight - height) / 2 + hung.fontBoundingBoxAscent;
}

/** The longest beginning of a line that has room, up to a blank if there is one. */
function breakLine(line: string, room: number, widthOf: (text: string) => number): number {
  let [fits, over] = [1, line.length];
  while (over - fits > 1) {
    const middle = (fits + over) >> 1;
    if (widthOf(line.slice(0, middle)) <= room) fits = middle;
    else over = middle;
  }
  const blank = line.lastIndexOf(" ", fits);
  return blank > 0 ? blank : fits;
}

/** The lines of a text in so much room: they break at blanks, and within a word only where it is longer. */
export function breakLines(text: string, room: number, widthOf: (text: string) => number): string[] {
  return normVN(text)
    .split(/\r?\n/)
    .flatMap((line) => {
      const lines: string[] = [];
      let rest = line;
      while (widthOf(rest) > room && rest.length > 1) {
        const end = breakLine(rest, room, widthOf);
        lines.push(rest.slice(0, end));
        rest = rest.slice(end).replace(/^ /, "");
      }
      return [...lines, rest];
    });
}

interface Layout {
  readonly made: string;
  readonly lines: readonly TextLine[];
}

const layouts: WeakMap<object, Layout> = objectCache();

export function layoutText(text: TextObject): readonly TextLine[] {
  const { x, y, fontSize, font, bold, italic, trot } = text;
  const made = [x, y, fontSize, font, bold, italic, trot, fontLoadGen, text.text].join("|");
  const kept = layouts.get(text);
  if (kept?.made === made) return kept.lines;
  const size = textSize(text);
  const css = textFontCss(text, size);
  const widthOf = (line: string): number => lineWidth(css, size, line);
  const height = size * TEXT_LINE_HEIGHT;
  let top = 0;
  const lines = breakLines(text.text, roomForText(text), widthOf).map((line): TextLine => {
    // The gap below a page counts with it: a line that begins there goes on to the next one too.
    const page = Math.max(0, pageIdxAtY(y + top - PAGE_GAP / 2));
    if (!trot && y + top + size > getPageTopY(page) + PAGE_H) top = getPageTopY(page + 1) + NEXT_PAGE_TOP - y;
    const placed = { text: line, top, width: widthOf(line) };
    top += height;
    return placed;
  });
  layouts.set(text, { made, lines });
  return lines;
}
