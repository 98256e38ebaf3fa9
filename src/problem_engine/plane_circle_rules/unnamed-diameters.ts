/**
 * Circles that have no name but a diameter: "Cho nửa đường tròn đường kính AB", "Vẽ đường tròn đường kính BC", "Vẽ hai đường
 * tròn đường kính AB và AC". The circle on AB is "kAB".
 */
import { type Coord, type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { DEFAULT_CIRCLE_RADIUS } from "../plane_phrases/circle-text";
import { readDescribedCircles } from "../plane_phrases/described-circles";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { LINE_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import { phrase } from "../text/phrase";

/** The diameter that a statement starts from lies level, its first end on the left. */
const LEVEL: readonly Coord[] = [
  [-DEFAULT_CIRCLE_RADIUS, 0],
  [DEFAULT_CIRCLE_RADIUS, 0],
];

interface DiameterCircle {
  readonly ends: readonly string[];
  readonly isGiven: boolean;
  /** The ends that nothing has named before. */
  readonly fresh: readonly string[];
  readonly steps: readonly Intent2d[];
}

function readUnnamed(clause: Clause, problem: string): DiameterCircle[] {
  const place = placeOf(clause, problem);
  return readDescribedCircles(clause.text, problem).flatMap(({ name, steps }) => {
    const ends = [...name.slice(1)];
    const told = clause.text.search(new RegExp(`(?<![A-Z])${ends.join("")}(?![A-Z])`));
    const earlier = problem.slice(0, place + Math.max(0, told));
    const fresh = ends.filter((end) => !isNamedBefore(earlier, end));
    return name.startsWith("k") ? { ends, isGiven: fresh.length === 2, fresh, steps } : [];
  });
}

const drawUnnamed = (isOwn: (circle: DiameterCircle, count: number) => boolean): PlaneRule["match"] =>
  eachClause(function* (clause, { problem }) {
    const circles = readUnnamed(clause, problem);
    for (const circle of circles) {
      const { ends, isGiven, fresh, steps } = circle;
      if (!isOwn(circle, circles.length)) continue;
      const points = ends.map((end, i) => makeAddPointIntent(end, { kind: "free", at: LEVEL[i] }));
      const others = fresh.map((end) => makeAddPointIntent(end, { kind: "free" }));
      yield [...(isGiven ? [...points, makeConnectIntent(ends[0]!, ends[1]!)] : others), ...steps];
    }
  });

const DIAMETER = phrase`${LINE_WORD}~kính (?:\p{L}+ ){0,4}[A-Z]{2}`;

export const givenDiameterCircle: PlaneRule = {
  id: "givenDiameterCircle",
  example: "Cho nửa đường tròn đường kính AB. Lấy điểm C trên nửa đường tròn",
  patterns: [DIAMETER],
  match: drawUnnamed(({ isGiven }, count) => isGiven && count === 1),
};

export const diameterCircleSecant: PlaneRule = {
  id: "diameterCircleSecant",
  example: "Cho tam giác ABC. Đường tròn đường kính BC cắt AB tại D",
  patterns: [DIAMETER],
  match: drawUnnamed(({ isGiven }, count) => !isGiven && count === 1),
};

export const multiDiameterCircles: PlaneRule = {
  id: "multiDiameterCircles",
  example: "Cho tam giác ABC. Vẽ hai đường tròn đường kính AB và AC",
  patterns: [DIAMETER],
  match: drawUnnamed((_circle, count) => count > 1),
};
