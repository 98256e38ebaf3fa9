/** The board's pens: their names, and whose width each of them remembers. */
import { TavExtraPenList } from "../core/ink/extra-pens";
import { NATIVE } from "../core/setting";
import type { WidthBucket } from "../core/state";

export type PenRow = readonly [tool: string, label: string];

const BASIC_PENS: readonly PenRow[] = [
  ["pen_smooth", "Bút bi mượt"],
  ["pen_fineliner", "Bút kim (nét đều)"],
  ["pen_fountain", "Bút máy thanh đậm"],
  ["pen_calligraphy", "Bút thư pháp"],
  ["pen_brush", "Bút lông mềm"],
  ["pen_pencil", "Bút chì"],
  ["pen_crayon", "Bút sáp màu"],
  ["pen_marker", "Bút dạ (marker)"],
  ["pen_chalk", "Phấn bảng"],
  ["pen_highlighter", "Bút dạ quang"],
];

/** The pens on offer. Strokes of the others are drawn everywhere all the same. */
export const PEN_LIST: readonly PenRow[] = NATIVE ? [...BASIC_PENS, ...TavExtraPenList] : BASIC_PENS;

/** The pens as the pen grid groups them. */
export const PEN_SECTIONS: readonly (readonly [title: string, pens: readonly PenRow[]])[] = [
  ["Bút viết", BASIC_PENS],
  ["Cọ và bút nghệ thuật", PEN_LIST.slice(BASIC_PENS.length)],
];

/** The pens with a button of their own, and their short names. */
const PEN_TAG_SHORT: ReadonlyMap<string, string> = new Map([
  ["pen_smooth", "Bút bi"],
  ["pen_fountain", "Bút máy"],
  ["pen_chalk", "Phấn / Lông"],
  ["pen_highlighter", "Dạ quang"],
]);

export const isPen = (tool: string): boolean => tool.startsWith("pen_");
export const isMainPen = (tool: string): boolean => PEN_TAG_SHORT.has(tool);
export const penLabel = (tool: string): string | undefined => PEN_LIST.find(([id]) => id === tool)?.[1];

interface PenTag {
  label: string;
  /** A press on it opens the pen grid. */
  clickable: boolean;
}

export function getPenTagInfo(nib: string): PenTag {
  const short = PEN_TAG_SHORT.get(nib);
  return short
    ? { label: short, clickable: false }
    : { label: `${penLabel(nib) ?? "Bút vẽ"} ▾`, clickable: true };
}

const BUCKETS: ReadonlyMap<string, WidthBucket> = new Map([
  ["pen_highlighter", "pen_highlighter"],
  ["pen_fountain", "pen_fountain"],
  ["pen_calligraphy", "pen_fountain"],
  ["pen_chalk", "pen_chalk"],
  ["line_tool", "line_tool"],
]);

export const widthBucket = (tool: string): WidthBucket => BUCKETS.get(tool) ?? "pen_smooth";
