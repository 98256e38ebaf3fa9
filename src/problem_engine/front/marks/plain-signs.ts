/** A statement as one line of plain signs. */

import { sayUsually } from "../typed";
import { repairOcrSymbols } from "./misread";

const MARKS_AS_TYPED: readonly (readonly [RegExp, string])[] = [
  [/[−–—]/g, "-"],
  [/²/g, "^2"],
  [/³/g, "^3"],
  [/(?<=[A-Za-z\d])['’′`´"″”]/g, "'"],
  [/(?<![\p{L}\d])0\s*xyz(?![\p{L}\d])/giu, "Oxyz"],
  [/(?<![\p{L}\d])S\.ABCO(?![\p{L}\d'])/gu, "S.ABCD"],
  [/\s+/g, " "],
];

/** The statement on one line, with plain signs. A second time changes nothing. */
export function repairGeoTextPlus(text: string | null | undefined): string {
  // First of all: many repairs look for blanks, and would do so at each one of a long run.
  const line = (text ?? "").normalize("NFC").replace(/\s+/g, " ");
  return withPlainSigns(sayUsually(repairOcrSymbols(line)));
}

/** Enough for a sentence of a statement that has been repaired. */
export const withPlainSigns = (text: string): string =>
  MARKS_AS_TYPED.reduce((done, [found, put]) => done.replace(found, put), text).trim();
