/** The nine-point circle of a triangle, and circles on several diameters from one point that cut each other in pairs. */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawCircleIntent,
} from "../plane_model/intents";
import { bracketed } from "../plane_phrases/circle-text";
import { placeOf, polygonLettersBefore } from "../plane_phrases/named-before";
import { findOnlyNamedTriangle } from "../plane_phrases/which-figure";
import { IN_ORDER, LINE_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, NAME_END, PAIR, splitPairList, splitPointList } from "../text/labels";
import { first, listOf, named, opt, phrase, WORD_END } from "../text/phrase";

const NINE_POINTS = phrase`đường~tròn Euler|(?<!\p{L})chín~điểm${WORD_END}`;

/** "(E) là đường tròn chín điểm", "E là tâm đường tròn Euler", "đường tròn Euler (E)" */
const ITS_NAME = phrase`(?:${bracketed("O")} là|${CAPITAL("O")} là tâm) ${opt("của")}đường~tròn (?:Euler|chín)|(?:Euler|chín~điểm) ${opt("là")}${bracketed("O")}`;

/**
 * Draws the circle through the midpoints of the sides, and only where the problem names a single
 * triangle, since the clause itself may not say which one is meant.
 */
export const ninePoint: PlaneRule = {
  example: "Cho tam giác ABC. Vẽ đường tròn Euler của tam giác ABC",
  patterns: [NINE_POINTS],
  match: eachClause(function* ({ text }, { problem }) {
    const triangle = findOnlyNamedTriangle(problem);
    if (!triangle || !NINE_POINTS.test(text)) return;
    // The remainder closes the triangle: for ABC the last corner has i = 2, and (2 + 1) % 3 = 0
    // gives CA after AB and BC.
    const sides = triangle.map((corner, i) => corner + triangle[(i + 1) % 3]);
    const middles = sides.map((side) => makeAddPointIntent(`m${side}`, { kind: "midpoint", of: side }));
    const name = first(ITS_NAME, text)?.O ?? "n9";
    yield [
      ...middles,
      makeDrawCircleIntent(name, "through3", { points: middles.map((point) => point.name) }),
    ];
  }),
};

// ---------------------------------------------------------------------------------------------------------------

const DIAMETERS = `${LINE_WORD}~kính ${named("diameters", listOf(`${PAIR()}${NAME_END}`))}` as const;
/** "Các đường tròn đường kính AB, AC, AD cắt nhau đôi một tại E, F, G" */
const IN_PAIRS = phrase`${DIAMETERS} ${opt("đôi một")}cắt nhau ${opt("đôi một")}${opt(IN_ORDER)}tại ${opt("(?:các )?điểm(?: thứ (?:hai|2))?")}${opt("là")}${named("points", listOf(`[A-Z]${NAME_END}`, 1))}`;
const SOME_CIRCLE = phrase`${bracketed("O")}`;

/** On the circle that holds all ends. */
const PAIRWISE_APEX_THETA = 2;
/**
 * Angles for the other ends in the order told: with AB, AC, AD, B gets 5.5, C gets 4 and D gets
 * 0.6. They differ from each other and from the apex angle, so that these ends don't coincide.
 */
const PAIRWISE_OTHER_THETAS = [5.5, 4, 0.6, 3.3, 1.1, 5];

/**
 * The apex is the end that all diameters share, and others keeps the remaining ends in the order
 * told. The results follow the order of the pairs of others, so neither list may be sorted.
 */
interface PairwiseDiameterCircles {
  readonly apex: string;
  readonly others: readonly string[];
  readonly results: readonly string[];
}

/** As many points as there are pairs of circles, which all pass through one point. */
function parsePairwiseDiameterCircles(text: string): PairwiseDiameterCircles | undefined {
  const found = first(IN_PAIRS, text);
  if (!found) return undefined;
  const diameters = splitPairList(found.diameters);
  const results = splitPointList(found.points);
  // Keeps the letters of the first diameter that occur in every other one, wherever they stand: AB
  // and CA share A.
  const shared = [...(diameters[0] ?? "")].filter((end) => diameters.every((ends) => ends.includes(end)));
  const [apex, another] = shared;
  // No shared letter means no common point, and two mean that the same diameter was told again, as
  // in AB and BA.
  if (!apex || another) return undefined;
  const others = diameters.map((ends) => ends.replace(apex, ""));
  // Three other ends make 3 * 2 / 2 = 3 pairs and so need three results; two make a single pair
  // and need one.
  const isComplete = results.length === (others.length * (others.length - 1)) / 2;
  const names = [apex, ...others, ...results];
  // A letter used twice, such as a result that is also an end, would define one point in two ways,
  // so the whole reading is dropped.
  return isComplete && new Set(names).size === names.length ? { apex, others, results } : undefined;
}

/** The ends of all diameters, on the circle that the statement names. */
const placeEnds = ({ apex, others }: PairwiseDiameterCircles, circle: string): Intent2d[] => [
  makeAddPointIntent(apex, { kind: "onCircle", circle, theta: PAIRWISE_APEX_THETA }),
  ...others.map((end, i) =>
    makeAddPointIntent(end, {
      kind: "onCircle",
      circle,
      theta: PAIRWISE_OTHER_THETAS[i % PAIRWISE_OTHER_THETAS.length],
    }),
  ),
];

export const diameterCirclePairwise: PlaneRule = {
  example: "Cho (O) và điểm A. Các đường tròn đường kính AB, AC, AD cắt nhau đôi một tại E, F, G",
  patterns: [IN_PAIRS],
  match: eachClause(function* (clause, { problem }) {
    const circles = parsePairwiseDiameterCircles(clause.text);
    const centre = first(SOME_CIRCLE, problem)?.O;
    if (!circles) return;
    const { apex, others, results } = circles;
    // For B, C, D the pairs come as BC, BD, CD, which hands E, F, G to them in that order.
    const pairs = others.flatMap((one, i) => others.slice(i + 1).map((two) => [one, two] as const));
    const corners = polygonLettersBefore(problem, placeOf(clause, problem));
    // One end among the letters of an earlier polygon is enough to leave all ends unplaced here.
    // Otherwise they need a circle to stand on, and without one nothing is drawn.
    if (![apex, ...others].some((end) => corners.has(end))) {
      if (!centre) return;
      yield placeEnds(circles, centre);
    }
    // Both circles of a pair pass through the apex, so it is excluded to get their other meeting
    // point. The circles are referred to by name, so k, apex and end must be joined alike in both
    // places. A result exists for each pair because the parser has compared the counts.
    yield [
      ...others.map((end) => makeConnectIntent(apex, end)),
      ...others.map((end) => makeDrawCircleIntent(`k${apex}${end}`, "diameter", { endpoints: [apex, end] })),
      ...pairs.map(([one, two], i) =>
        makeAddPointIntent(results[i]!, {
          kind: "circleSecondIntersection",
          c1: `k${apex}${one}`,
          c2: `k${apex}${two}`,
          exclude: apex,
        }),
      ),
    ];
  }),
};
