/**
 * Points of a circle that the statement ties to others: "sao cho AM // BC", "MB = MC".
 */

import {
  type AddPointIntent,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDirectedLineIntent,
} from "../plane_model/intents";
import { readDirections } from "../plane_phrases/angle-facts";
import { type ArcChoice, readArcChoice } from "../plane_phrases/arcs";
import { centreOf } from "../plane_phrases/circle-text";
import { isPart, readLengthConditions } from "../plane_phrases/length-equations";
import { isNamedBefore } from "../plane_phrases/named-before";

/** What is known of a circle where a new point is taken. */
export interface CircleSoFar {
  readonly circle: string;
  readonly problem: string;
  /** Where the phrase stands in the problem. */
  readonly position: number;
  /** The points that are on the circle by then. */
  readonly points: ReadonlySet<string>;
}

// ---------------------------------------------------------------------------------------------------------------
// By the direction of a chord

/** The end of a line through two points that is not `point`. */
const otherEnd = (line: string, point: string): string | undefined =>
  line.includes(point) ? line.replace(point, "") : undefined;

/** "sao cho AM // BC": the line through A in that direction meets the circle in M. */
function chordByDirectionIntents(
  point: string,
  text: string,
  { circle, problem, position, points }: CircleSoFar,
): Intent2d[] | undefined {
  for (const { line, to, isParallel } of readDirections(text)) {
    const from = otherEnd(line, point);
    const isKnown = (name: string): boolean =>
      points.has(name) || isNamedBefore(problem.slice(0, position), name);
    if (!from || from === point || !isKnown(from)) continue;
    if (isParallel && (to.includes(from) || !(to.match(/[A-Z]/g) ?? []).every(isKnown))) continue;
    const name = `${isParallel ? "par" : "prp"}${from}_${to}`;
    const direction = makeDirectedLineIntent(name, isParallel, {
      through: from,
      to,
      visible: false,
    });
    const meet = points.has(from)
      ? makeAddPointIntent(point, { kind: "secondIntersection", line: name, circle, other: from })
      : makeAddPointIntent(point, {
          kind: "intersection",
          of: [name, circle],
          branch: branchOnArc(to, readArcChoice(text, point, problem)),
        });
    return [direction, meet, makeConnectIntent(from, point)];
  }
  return undefined;
}

/** Which of the two meeting points lies on the arc: they are counted in the direction of the other line. */
function branchOnArc([first = "", second = ""]: string, arc: ArcChoice | undefined): 0 | 1 {
  const isEnd = (end: string): boolean => arc?.a === end || arc?.b === end;
  const onMinor = arc && isEnd(second) && !isEnd(first) ? 0 : 1;
  return arc?.mode === "major" ? (onMinor === 0 ? 1 : 0) : onMinor;
}

/** "MB = MC": M halves an arc BC. */
function placeByEqualChords(
  point: string,
  text: string,
  { circle, problem, points }: CircleSoFar,
): AddPointIntent | undefined {
  for (const { left, right } of readLengthConditions(text).equations) {
    const [a, b] = [left.segment, isPart(right) ? right.segment : ""].map((chord) => otherEnd(chord, point));
    const isHalf = isPart(right) && right.times === left.times && a !== b;
    if (!a || !b || !isHalf || !points.has(a) || !points.has(b)) continue;
    const arc = readArcChoice(text, point, problem);
    const centre = centreOf(circle);
    const side = { minor: { notContaining: centre }, major: { containing: centre } } as const;
    const ref = arc?.ref;
    const told =
      arc?.mode === "minor" || arc?.mode === "major" ? side[arc.mode] : ref ? { [arc.mode]: ref } : {};
    return makeAddPointIntent(point, { kind: "arcMidpoint", circle, a, b, ...told });
  }
  return undefined;
}

/** The steps that meet what the text demands of the point, when it ties the point to others. */
export function tieToOthers(point: string, text: string, so: CircleSoFar): Intent2d[] | undefined {
  const directed = chordByDirectionIntents(point, text, so);
  if (directed) return directed;
  const placed = placeByEqualChords(point, text, so);
  return placed && [placed];
}
