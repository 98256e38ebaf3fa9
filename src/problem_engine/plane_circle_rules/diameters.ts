/**
 * Circles with their diameters: "Cho đường tròn (O; R) đường kính AB", "Vẽ đường tròn (I) đường kính BC", and those that have no
 * other name: "Cho nửa đường tròn đường kính AB".
 */
import {
  type Coord,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawCircleIntent,
} from "../plane_model/intents";
import { readRadius } from "../plane_phrases/circle-sizes";
import { DEFAULT_CIRCLE_RADIUS, theCircle } from "../plane_phrases/circle-text";
import { readDescribedCircles } from "../plane_phrases/described-circles";
import { CROSSING_DIAMETERS, type DiameterCircle, readDiameters } from "../plane_phrases/diameter-circles";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { drawDiameterAt } from "../plane_phrases/point-on-circle";
import { DIAMETER_WORD, SEGMENT_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, CAPITALS_END, PAIR } from "../text/labels";
import { first, gap, named, opt, phrase, rewrite } from "../text/phrase";

/** The first diameter of a figure lies level, its first end on the left. Its size is the told one, as other lengths are. */
const levelEnd = (i: number, radius = DEFAULT_CIRCLE_RADIUS): Coord => [i === 0 ? -radius : radius, 0];

/** "(O) đường kính AB và (O') đường kính AC tiếp xúc ngoài tại A" */
const TOUCH = phrase`tiếp~xúc ${named("way", "ngoài|trong")} ${opt("(?:với )?nhau")}tại ${opt("điểm")}${CAPITAL("T")}${CAPITALS_END}`;
const BEYOND = [1.65, -0.65];
const INSIDE = [0.35, 0.65];

/** "dây CD ⊥ AB, với AB là đường kính": the direction doesn't place A and B. */
const AS_DIRECTION = phrase`(?:⊥|//|vuông~góc(?: với)?|song~song(?: với)?)~${SEGMENT_WORD}${PAIR()}${CAPITALS_END}`;

/** The ends that nothing else places. */
function placeNewEnds({ centre, ends, at }: DiameterCircle, problem: string): Intent2d[] {
  const earlier = rewrite(problem.slice(0, at), AS_DIRECTION, () => "");
  const fresh = ends.filter((end) => !isNamedBefore(earlier, end));
  const [one] = readDiameters(problem);
  const touch = first(TOUCH, problem);
  const far = one?.ends.find((end) => end !== touch?.T);
  const [end] = fresh;
  if (
    touch &&
    end &&
    far &&
    one?.at !== at &&
    fresh.length === 1 &&
    [one?.ends, ends].every((pair) => pair?.includes(touch.T))
  )
    return [
      makeAddPointIntent(end, {
        kind: "affine",
        points: [touch.T, far],
        weights: touch.way === "ngoài" ? BEYOND : INSIDE,
      }),
    ];
  const isLevel = one?.at === at && fresh.length === 2;
  const radius = readRadius(centre, problem);
  return fresh.map((name, i) =>
    makeAddPointIntent(name, { kind: "free", ...(isLevel ? { at: levelEnd(i, radius) } : {}) }),
  );
}

function drawDiameter(diameter: DiameterCircle, problem: string): Intent2d[] {
  const { centre, ends, known } = diameter;
  const [a, b] = ends;
  const segment = makeConnectIntent(a, b);
  const [of, another] = known;
  if (another) return [segment];
  if (of) {
    const opposite = of === a ? b : a;
    return [makeAddPointIntent(opposite, { kind: "reflectPoint", of, through: centre }), segment];
  }
  return [
    ...placeNewEnds(diameter, problem),
    makeAddPointIntent(centre, { kind: "midpoint", of: a + b }),
    segment,
    makeDrawCircleIntent(`${centre}_c`, "diameter", { endpoints: ends }),
  ];
}

/** "(O) có hai đường kính AB và CD" */
const TWO = phrase`${theCircle("O")}${gap(40, ".;")}hai ${DIAMETER_WORD} ${opt("là")}${PAIR("one")}~(?:,|và)~${PAIR("two")}${CAPITALS_END}`;
const SECOND_THETA = 1.15;

export const circleDiameter: PlaneRule = {
  example: "Cho đường tròn (O; R) đường kính AB",
  patterns: [phrase`${DIAMETER_WORD}`],
  match: eachClause(function* (clause, { problem }) {
    // Those are laid out by a rule of their own.
    if (CROSSING_DIAMETERS.test(problem)) return;
    const two = first(TWO, clause.text);
    if (two) {
      const { O } = two;
      const ends = [...two.one, ...two.two];
      if (new Set([O, ...ends]).size < 5) return;
      yield [...drawDiameterAt(two.one, O, Math.PI), ...drawDiameterAt(two.two, O, SECOND_THETA)];
      return;
    }
    const start = placeOf(clause, problem);
    const isHere = ({ at }: DiameterCircle) => at >= start && at < start + clause.text.length;
    for (const diameter of readDiameters(problem).filter(isHere)) yield drawDiameter(diameter, problem);
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// Circles without a name, "Vẽ hai đường tròn đường kính AB và AC": the one on AB is "kAB".

interface UnnamedCircle {
  readonly ends: readonly string[];
  readonly isGiven: boolean;
  /** The ends that nothing has named before. */
  readonly fresh: readonly string[];
  readonly steps: readonly Intent2d[];
}

function readUnnamed(clause: Clause, problem: string): UnnamedCircle[] {
  const place = placeOf(clause, problem);
  return readDescribedCircles(clause.text, problem).flatMap(({ name, steps }) => {
    const ends = [...name.slice(1)];
    const told = clause.text.search(new RegExp(`(?<![A-Z])${ends.join("")}(?![A-Z])`));
    const earlier = problem.slice(0, place + Math.max(0, told));
    const fresh = ends.filter((end) => !isNamedBefore(earlier, end));
    return name.startsWith("k") ? { ends, isGiven: fresh.length === 2, fresh, steps } : [];
  });
}

const DIAMETER = phrase`${DIAMETER_WORD} (?:\p{L}+ ){0,4}[A-Z]{2}`;

export const unnamedCirclesOnDiameters: PlaneRule = {
  example: "Cho tam giác ABC. Vẽ hai đường tròn đường kính AB và AC",
  patterns: [DIAMETER],
  match: eachClause(function* (clause, { problem }) {
    for (const { ends, isGiven, fresh, steps } of readUnnamed(clause, problem)) {
      const points = ends.map((end, i) => makeAddPointIntent(end, { kind: "free", at: levelEnd(i) }));
      const others = fresh.map((end) => makeAddPointIntent(end, { kind: "free" }));
      yield [...(isGiven ? [...points, makeConnectIntent(ends[0]!, ends[1]!)] : others), ...steps];
    }
  }),
};
