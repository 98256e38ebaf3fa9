/** Where lines, planes and round things meet: "giao điểm của d và (P)". */

import * as make from "../story/formulas";
import { nearestOf, on } from "../story/relations";
import { isKind, isStraight, type Point, pointsIn, type Thing } from "../story/things";
import { END, LABEL, say } from "../text/say";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import { AND, NOTHING_MORE, pairsOf, pairUp } from "./words";

const canMeet = (thing: Thing) => isKind(thing, "line", "plane", "sphere", "circle", "conic");

const IS_ONE = say`là (?:điểm )?${LABEL}${END}(?!(?:,| và) ${LABEL}${END})`;
/** "A, B là giao điểm của d và (S)", of which either may be the first */
function chordEnds(line: Thing, sphere: Thing, nouns: NounReader, wanted: number): readonly Point[] {
  const isOne = wanted === 1 || (wanted === 0 && nouns.cursor.see(IS_ONE) !== undefined);
  const ends = Array.from({ length: isOne ? 1 : 2 }, () => nouns.story.new("point"));
  for (const end of ends) for (const holder of [line, sphere]) nouns.story.require(on(end, holder));
  const [a, b] = ends;
  if (a && b) nouns.story.tellApart(a, b);
  return ends;
}

/** "giao điểm (khác gốc tọa độ O) của …" */
const NOT_AT_ORIGIN = say`
  \(?(?:khác|không trùng)(?: với)?(?: điểm)? (?:gốc(?: tọa độ)?(?: O)?|O)${END}\)?(?: (?:của|giữa)${END})?
`;

const ALSO_OF = say`(?:,|và|, và) của${END}`;
const WITH = say`(?:(?:lần lượt|theo thứ tự) )?với${END}`;
const SEVERAL = /^(?:hai|ba|các)\s/iu;

/** "E, F lần lượt là giao điểm của BC và CD với MN", "M, N là giao điểm của EA, EB với (I), (K)" */
function eachWith(nouns: NounReader): Things | null {
  const { cursor, wanted } = nouns;
  const from = cursor.at;
  const all = [...nouns.group(canMeet)];
  // A list goes on behind "với", unless things of another kind stand there.
  if (nouns.take(WITH)) all.push(...nouns.group(canMeet));
  const [before = "", behind] = cursor.text.slice(from, cursor.at).split(/\svới\s/u);
  // "hai đồ thị với trục tung"
  const count = SEVERAL.test(before) ? all.length - 1 : before.split(/,|\svà\s/u).length;
  // "các giao điểm của BE, CD và (O)"
  const isRoundLast = nouns.story.isPlane && all.length === wanted + 1 && isKind(all.at(-1), "circle");
  const areLines = all.slice(0, wanted).every((one) => isKind(one, "line"));
  if (!(isRoundLast && areLines) && (behind === undefined || count !== wanted)) return null;
  const meet = (one: Thing, other: Thing) => meetingPoint(one, other, nouns);
  const points = pairUp(all.slice(0, wanted), all.slice(wanted), meet);
  return points?.length === wanted && points.every((point) => point !== null) ? points : null;
}

const THE_LINES = say`các (?:cặp )?(?:đường thẳng|cạnh|đoạn thẳng)${END}`;
/** "I, J lần lượt là giao điểm của (các cặp đường thẳng) MN và AB, AB và CD", "của AB với CD và của AD với BC" */
function inPairs(nouns: NounReader): Things | null {
  const { wanted } = nouns;
  const points: Point[] = [];
  nouns.take(THE_LINES);
  while (points.length === 0 || (points.length < wanted && (nouns.take(ALSO_OF) || nouns.take(AND)))) {
    const [one, other] = nouns.group(canMeet, 2);
    const point = one && other ? meetingPoint(one, other, nouns) : null;
    if (!point) return null;
    points.push(point);
  }
  return points.length === wanted ? points : null;
}

/** The one point, or one of those, that a line has in common with something else. */
function meetingPoint(one: Thing, other: Thing, nouns: NounReader): Point | null {
  const [line, target] = isKind(one, "line") ? [one, other] : [other, one];
  if (!isKind(line, "line")) return null;
  if (isKind(target, "sphere", "circle", "conic")) return chordEnds(line, target, nouns, 1)[0]!;
  if (!isStraight(target)) return null;
  const point = make.crossing(line, target);
  // "giao điểm của (Q) với tia Oz" lies on the side of the ray, that of d with the side AB between A and B; two sides may meet beyond.
  const ends = [line, target].flatMap((one) => (one.reach === "segment" ? pointsIn(one) : []));
  const areSides = nouns.story.shapes.some(
    ({ corners }) => ends.length > 3 && ends.every((end) => corners.includes(end)),
  );
  for (const ray of [line, target])
    if (ray.reach && !areSides) nouns.story.choose({ things: [point, ray], holds: on(point, ray)!.holds! });
  return point;
}

/** "các giao điểm A, B, C của (P) với các trục tọa độ": which of them lies on which axis is told elsewhere, if at all. */
function onAnyOf(lines: Things, curve: Thing, { story, wanted }: NounReader): Things {
  const points = Array.from({ length: wanted }, () => story.new("point"));
  for (const point of points) {
    story.require(on(point, curve));
    story.require({ things: [point, ...lines], misses: nearestOf(lines.map((line) => [on(point, line)!])) });
  }
  for (const [one, other] of pairsOf(points)) story.tellApart(one, other);
  return points;
}

const OF_POINT = /điểm(?: chung)?(?: của)?\s*$/iu;
/** "d và (P)", "(P) với các trục Ox, Oy, Oz", "hai đường chéo" */
export function crossings(nouns: NounReader): Things | null {
  const { crossedAgain } = nouns;
  const next = crossedAgain && nouns.one();
  if (crossedAgain) {
    const point = next && meetingPoint(crossedAgain, next, nouns);
    return point ? [point] : null;
  }
  const isOfPoint = OF_POINT.test(nouns.cursor.text.slice(0, nouns.cursor.at));
  const several =
    nouns.wanted > 1 ? (nouns.attempt(() => eachWith(nouns)) ?? nouns.attempt(() => inPairs(nouns))) : null;
  if (several) return several;
  const isOther = nouns.take(NOT_AT_ORIGIN);
  // "giao điểm của ⟨0⟩ với Ox" tells which.
  const isBare = nouns.cursor.see(NOTHING_MORE) && !nouns.cursor.text.startsWith("⟨", nouns.cursor.at);
  const [last, ...before] = isBare ? (nouns.lastTwo(canMeet) ?? []) : [];
  const [one, others = []] = last ? [last, before] : (nouns.pair(canMeet) ?? []);
  nouns.crossed = one ?? null;
  const [second, third] = others;
  // "(C) là giao của (P) và (S)"
  const common = third ? null : make.commonOf(one, second);
  // "M là một giao điểm của mặt phẳng với mặt cầu"
  if (isKind(common, "circle") && isOfPoint) return chordEnds(common, common, nouns, nouns.wanted);
  if (common) return [common];
  const areCurves = isKind(one, "circle", "conic") && isKind(second, "circle", "conic") && !third;
  if (nouns.story.isFlat && areCurves) return chordEnds(one, second, nouns, nouns.wanted);
  const [line, sphere] = isKind(one, "sphere", "circle", "conic") ? [second, one] : [one, second];
  if (
    isKind(sphere, "sphere", "circle", "conic") &&
    [line, ...others.slice(1)].every((thing) => isKind(thing, "line"))
  ) {
    const lines = third ? others : [line];
    if (third && nouns.wanted > others.length) return onAnyOf(others, sphere, nouns);
    const ends = lines.flatMap((each) => chordEnds(each!, sphere, nouns, third ? 1 : nouns.wanted));
    if (isOther || nouns.take(NOT_AT_ORIGIN))
      for (const end of ends) nouns.story.tellApart(end, nouns.story.get("point", "O"));
    return ends;
  }
  if (!isStraight(one)) return null;
  // "giao điểm của ba mặt phẳng"
  if (isKind(one, "plane") && isKind(second, "plane") && isKind(third, "plane"))
    return [make.crossing(make.edgeOf(one, second), third)];
  // "G là giao của AM, BN, CP"
  if (nouns.wanted === 1 && third && [one, ...others].every((thing) => isKind(thing, "line")))
    return [make.crossing(one as Thing<"line">, second as Thing<"line">)];
  const points = others.filter(isStraight).map((other) => meetingPoint(one, other, nouns));
  return points.every((point) => point !== null) ? points : null;
}

/** "giao điểm thứ hai của AB và (S)" */
export function otherCrossing(nouns: NounReader): Things | null {
  const { story } = nouns;
  nouns.wanted = Math.max(1, nouns.wanted);
  const points = crossings(nouns);
  const isNamed = (thing: Thing) =>
    isKind(thing, "point") && thing.name !== "" && !nouns.defined.includes(thing);
  const known = story.things.filter((thing) => thing.data !== null || (story.hasAxes && isNamed(thing)));
  for (const point of points ?? []) for (const other of known) story.tellApart(point, other);
  return points;
}
