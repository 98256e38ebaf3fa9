/** How a statement names arcs, "cung nhỏ BC", "cung BC không chứa A", "cung BAC", and on which of them a point lies. */

import type { ArcMode } from "../plane_model/geometry";
import { CAPITAL, CAPITALS_END, PAIR } from "../text/labels";
import { all, first, named, phrase, WORD_END } from "../text/phrase";
import { scanTriangleCircles } from "./triangle-circles";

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

interface ArcChoice {
  readonly a: string;
  readonly b: string;
  readonly mode: ArcMode;
  readonly ref?: string;
}

const TOLD_ARC = phrase`(?=cung )${ARC_WORDS}`;
/** Not "các cung AC, CD bằng nhau", "cung AC = cung CD" */
const BARE_ARC = phrase`(?<!(?:các|hai|ba|bốn) )cung ${PAIR("ends")}(?![A-Z]|~(?:=|bằng))`;

function findArc(text: string, problem: string): ArcChoice | undefined {
  const told = all(TOLD_ARC, text).flatMap((found) => readArcs(found.text).slice(0, 1));
  const arc = told.find(({ ref }) => ref) ?? told.find(({ size }) => size);
  if (arc) {
    const { a, b, size, ref, isRefOff } = arc;
    return ref
      ? { a, b, mode: isRefOff ? "notContaining" : "containing", ref }
      : { a, b, mode: size === "nhỏ" ? "minor" : "major" };
  }
  const [a, b] = first(BARE_ARC, text)?.ends ?? "";
  if (!a || !b) return undefined;
  // Of a side of an inscribed triangle it is the arc beyond the side, else the small one.
  const corners = scanTriangleCircles(problem).find(
    ({ spec, triangle }) => spec === "through3" && triangle.includes(a) && triangle.includes(b),
  )?.triangle;
  const ref = [...(corners ?? "")].find((corner) => corner !== a && corner !== b);
  return ref ? { a, b, mode: "notContaining", ref } : { a, b, mode: "minor" };
}

/** The arc on which the text puts the point P. */
export function readArcChoice(text: string, P: string, problem: string): ArcChoice | undefined {
  const arc = findArc(text, problem);
  const names = arc && [arc.a, arc.b, ...(arc.ref ? [arc.ref] : [])];
  return names && new Set([...names, P]).size === names.length + 1 ? arc : undefined;
}
