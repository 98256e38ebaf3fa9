/**
 * How stored colours appear. Ink follows the paper: the dark and white main inks swap on a
 * blackboard, while the stored colour never changes.
 */
import { readHex } from "../../common/color";
import { paperTheme } from "./paper/papers";
import { state } from "./state";

const LIGHT_INK = "#f8fafc";
const DARK_INK = "#111827";

const MAIN_INKS = new Set([DARK_INK, "#0f172a", "#ffffff", LIGHT_INK]);

/** Inks that can sink into dark paper. The two greys are the defaults of new shapes. */
const ON_DARK_PAPER = new Map([
  ["#1d4ed8", "#60a5fa"],
  ["#7e22ce", "#c084fc"],
  ["#15803d", "#4ade80"],
  ["#dc2626", "#f87171"],
  ["#1f2937", LIGHT_INK],
  ["#1e293b", LIGHT_INK],
]);

/** An ink that is so much brighter than its paper is seen well: red and green are on the black board. */
const SEEN_WELL = 55;

export const isDarkPaper = (): boolean => paperTheme(state.paperTemplate).dark;

/** The colour to draw a stored colour with on the current paper. */
export function resolveInkColor(color: string | null | undefined): string {
  const { dark, paper } = paperTheme(state.paperTemplate);
  const stored = color?.toLowerCase();
  if (!color || !stored || MAIN_INKS.has(stored)) return dark ? LIGHT_INK : DARK_INK;
  const lighter = dark && ON_DARK_PAPER.get(stored);
  return lighter && brightness(color) - brightness(paper) < SEEN_WELL ? lighter : color;
}

const LASER_RED = [255, 38, 84] as const;

/** "r, g, b" of a six-digit colour, for translucent ones; the laser's red for any other text. */
export const hexToRgb = (color: string): string => (readHex(color) ?? LASER_RED).join(", ");

/** From 0 for black to 255 for white, as the eye sees it. */
export function brightness(color: string): number {
  const [r, g, b] = readHex(color) ?? LASER_RED;
  return 0.3 * r + 0.59 * g + 0.11 * b;
}

/** Whether black shows better on the colour than white. */
export const isLight = (color: string): boolean => brightness(color) > 150;

const DEFAULT_LINE_WIDTH = 2.5;

/** How wide the line of an object is that may not say so. */
export const lineWidthOf = ({ lineWidth }: { lineWidth?: number }): number => lineWidth || DEFAULT_LINE_WIDTH;
