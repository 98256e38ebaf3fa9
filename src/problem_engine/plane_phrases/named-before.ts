/**
 * What a statement has named before some place in it. A rule asks this to tell a new point from a known one.
 *
 * Places are offsets in the problem; `placeOf` gives that of a clause.
 */
import type { Clause } from "../text/clause";
import { CAPITALS_END, CAPITALS_START, isMentioned, normalizePrimeMarks, POINT } from "../text/labels";
import { about, all, cap, named, opt, phrase } from "../text/phrase";
import { namedPolygon, QUAD, QUADRILATERAL } from "./words";

export const placeOf = (clause: Clause, problem: string): number => Math.max(0, problem.indexOf(clause.text));

/** `text` is the problem up to some place. */
export const isNamedBefore = isMentioned;

const FIGURE = about((name: string) => phrase`${CAPITALS_START}${name}${CAPITALS_END}`);

/** Whether a text names the figure: ABC, and not as a part of ABCD. */
export const namesFigure = (text: string, name: string): boolean => FIGURE(name).test(text);

const POLYGON = phrase`${namedPolygon("name")}`;

/** The corners of all triangles and quadrilaterals. */
export const polygonLettersBefore = (problem: string, position: number): Set<string> =>
  new Set(all(POLYGON, problem).flatMap(({ name, at }) => (at < position ? [...name] : [])));

const LARGER_POLYGON = phrase`(?:${QUADRILATERAL} ${opt("lồi")}|${QUAD} |${cap("lục")} giác ${opt("đều")})${named("name", "[A-Z]{4,6}")}${CAPITALS_END}`;

/** Whether all labels are corners of one polygon that is there already. */
export const isInsideEarlierPolygon = (
  problem: string,
  labels: readonly string[],
  position: number,
): boolean =>
  all(LARGER_POLYGON, problem).some(
    ({ name, at }) => at < position && labels.every((label) => name.includes(label)),
  );

/** A name alone or in a row: M of "điểm M", A and B of "AB'", nothing of "Ax" and "Gọi". */
const LABEL = phrase`(?<!\p{Ll})${POINT("name")}(?!\p{Ll})`;

/** Every point that the problem has spoken of. */
export const collectPointsKnownBefore = (problem: string, position: number): Set<string> =>
  new Set(all(LABEL, problem).flatMap(({ name, at }) => (at < position ? normalizePrimeMarks(name) : [])));
