/**
 * What a statement has named before some place in it. A rule asks this to tell a new point from a known one.
 *
 * Places are offsets in the problem; `placeOf` gives that of a clause.
 */
import type { Clause } from "../text/clause";
import { CAPITALS_END, CAPITALS_START, normalizePrimeMarks, PAIR } from "../text/labels";
import { about, all, cap, listOf, named, opt, phrase } from "../text/phrase";
import { namedPolygon, QUAD, QUADRILATERAL, RESPECTIVELY } from "./words";

export const placeOf = (clause: Clause, problem: string): number => Math.max(0, problem.indexOf(clause.text));

const MENTION = about((name: string) => phrase`(?<!\p{Ll})${name}(?!\p{Ll})`);

/** Whether the name occurs as a name: A counts in "ABC", not in "Am". */
export const isNamedBefore = (text: string, name: string): boolean => MENTION(name).test(text);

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

const NAME = `[A-Z]\\d?['′]?(?![A-Z\\d])`;
const CENTRE = "(?:trực~tâm|trọng~tâm|tâm(?: đường~tròn)?(?: (?:ngoại|nội)~tiếp)?)";
/** "Lấy điểm M", "tại D", "trực tâm H", "M là điểm", "đường kính AB" */
const INTRODUCED = [
  phrase`(?:${cap("lấy")}|${cap("gọi")}|${cap("điểm")}|tại|ở) ${opt("điểm")}${named("names", NAME)}`,
  phrase`${CENTRE} (?:là (?:điểm )?)?${named("names", NAME)}`,
  phrase`${CAPITALS_START}${named("names", NAME)} là điểm`,
  phrase`đường~kính ${PAIR("names")}${CAPITALS_END}`,
  phrase`${CAPITALS_START}${named("names", listOf(NAME))} ${RESPECTIVELY} là`,
];

/** Every point that the problem has placed. */
export function collectPointsKnownBefore(problem: string, position: number): Set<string> {
  const known = polygonLettersBefore(problem, position);
  for (const form of INTRODUCED) {
    for (const { names, at } of all(form, problem)) {
      if (at >= position) break;
      for (const name of names.match(/[A-Z]\d?['′]?/gu) ?? []) known.add(normalizePrimeMarks(name));
    }
  }
  return known;
}
