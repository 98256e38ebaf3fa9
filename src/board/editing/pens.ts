/** The board's pens: their names, and whose width each of them remembers. */
import { NATIVE } from "../core/setting";
import type { WidthBucket } from "../core/state";

export type PenRow = readonly [tool: string, label: string];

/** The pens on offer. In the apps the extra pens join at load (`addPens`). */
export const PEN_LIST: PenRow[] = [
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

/** How many pens there are everywhere; those after them exist in the apps only. */
export const BASIC_PENS = PEN_LIST.length;

export function addPens(rows: readonly PenRow[]): void {
  if (NATIVE) PEN_LIST.push(...rows);
}

/** The pens with a button of their own, and their short names. */
const MAIN_PENS: ReadonlyMap<string, string> = new Map([
  ["pen_smooth", "Bút bi"],
  ["pen_fountain", "Bút máy"],
  ["pen_chalk", "Phấn / Lông"],
  ["pen_highlighter", "Dạ quang"],
]);

export const isPen = (tool: string): boolean => tool.startsWith("pen_");
export const isMainPen = (tool: string): boolean => MAIN_PENS.has(tool);
export const penLabel = (tool: string): string | undefined => PEN_LIST.find(([id]) => id === tool)?.[1];

export interface PenTag {
  label: string;
  /** A press on it opens the pen grid. */
  clickable: boolean;
}

export function getPenTagInfo(nib: string): PenTag {
  const short = MAIN_PENS.get(nib);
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
