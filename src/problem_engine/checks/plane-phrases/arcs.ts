import { CAPITAL, CAPITALS_END } from "../../text/labels";
import { all, named, phrase, WORD_END } from "../../text/phrase";

const SIZE = `(?:nhỏ|lớn)${WORD_END}`;
const CONTAINS =
  `~\\(?~${named("not", "(?:không )?")}chứa (?:điểm |đỉnh )?${CAPITAL("ref")}${CAPITALS_END}` as const;
/** In a list only the first one needs the word "cung". */
const ARC =
  `(?:cung )?(?:${named("size", SIZE)} )?${named("ends", "[A-Z]{2,3}")}${CAPITALS_END}(?: ${named("size", SIZE)}(?! hơn))?(?:${CONTAINS}(?:(?<=\\([^()]{6,20})\\))?)?` as const;
const SOME_ARC = phrase`${ARC}`;
/** The same without names, so that it can stand in a list. */
export const ARC_WORDS = ARC.replace(/\?<\w+>/gu, "?:");

export interface Arc {
  readonly a: string;
  readonly b: string;
  /** "nhỏ", "lớn" or "" */
  readonly size: string;
  readonly ref: string;
  readonly isRefOff: boolean;
}

export function readArcs(text: string): Arc[] {
  return all(SOME_ARC, text).map(({ size, ends, ref, not }) => ({
    a: ends.charAt(0),
    b: ends.charAt(ends.length - 1),
    size,
    ref: ends.length === 3 ? ends.charAt(1) : ref,
    isRefOff: not !== "",
  }));
}

// ---------------------------------------------------------------------------------------------------------------
// On which arc a point lies
