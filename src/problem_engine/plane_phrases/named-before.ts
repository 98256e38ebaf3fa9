/**
 * What a statement has named before some place in it. A rule asks this to tell a new point from a known one.
 *
 * Places are offsets in the problem; `placeOf` gives that of a clause.
 */
import { type Clause, perProblem } from "../text/clause";
import { CAPITALS_END, CAPITALS_START, isMentioned, POINT } from "../text/labels";
import { about, all, cap, named, opt, phrase } from "../text/phrase";
import { namedPolygon, QUAD, QUADRILATERAL } from "./words";

/** Rules ask for it again at every phrase of a clause. */
const knownPlaces = new WeakMap<Clause, { problem: string; place: number }>();

export function placeOf(clause: Clause, problem: string): number {
  const known = knownPlaces.get(clause);
  if (known?.problem === problem) return known.place;
  const place = Math.max(0, problem.indexOf(clause.text));
  knownPlaces.set(clause, { problem, place });
  return place;
}

/** `text` is the problem up to some place. */
export const isNamedBefore = isMentioned;

const FIGURE = about`${CAPITALS_START}$1${CAPITALS_END}`;

/** Whether a text names the figure: ABC, and not as a part of ABCD. */
export const namesFigure = (text: string, name: string): boolean => FIGURE(name).test(text);

const POLYGON = phrase`${namedPolygon("name")}`;

/** Where each label stands first: rules ask for every mention of a figure anew. */
type Places = ReadonlyMap<string, number>;
const placesOf = (found: readonly { labels: Iterable<string>; at: number }[]): Places =>
  new Map(found.toReversed().flatMap(({ labels, at }) => [...labels].map((label) => [label, at] as const)));
const labelsBefore = (places: Places, position: number): Set<string> =>
  new Set([...places].flatMap(([label, at]) => (at < position ? label : [])));

const placesOfCorners = perProblem((problem) =>
  placesOf(all(POLYGON, problem).map(({ name, at }) => ({ labels: name, at }))),
);

/** The corners of all triangles and quadrilaterals. */
export const polygonLettersBefore = (problem: string, position: number): Set<string> =>
  labelsBefore(placesOfCorners(problem), position);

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

const placesOfPoints = perProblem((problem) =>
  placesOf(all(LABEL, problem).map(({ name, at }) => ({ labels: [name], at }))),
);

/** Every point that the problem has spoken of. */
export const collectPointsKnownBefore = (problem: string, position: number): Set<string> =>
  labelsBefore(placesOfPoints(problem), position);
