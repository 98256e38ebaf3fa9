/**
 * Where a point stands on its edge when the statement tells it by lengths along that edge or by vectors: 0 is the first end,
 * 1 the second.
 *
 * Lengths don't tell on which side of an end a point lies. So the orders in which the points may follow each other are
 * tried, the likeliest first.
 */

import { permutations, shareInOrder } from "../plane_facts/side-shares";
import type { LengthEquation } from "../plane_phrases/length-equations";
import { solveForPoint, vectorEquations } from "../plane_phrases/vector-equations";
import { NAME_END, NAME_START, POINT, sortedPairKey, splitPointLabels } from "../text/labels";
import { all, listOf, named, phrase } from "../text/phrase";
import { extractEdgeLengths, LENGTH_VALUE, lengthChains } from "./edge-lengths";
import { type EdgePoint, edgePointPhrases, type Whereabouts } from "./edge-points";
import { evalLengthExpr } from "./length-formulas";
import { ratioChains } from "./length-ratios";

type Segment = readonly string[];

/** The place of a point by what is told of it alone, else together with the others on its edge. */
export function placeOfEdgePoint(text: string, point: EdgePoint): number | undefined {
  const { name, ends } = point;
  const key = sortedPairKey(...ends);
  const onEdge = edgePointPhrases(text)
    .flatMap(({ points }) => points)
    .filter((other) => sortedPairKey(...other.ends) === key);
  const told = onEdge.find((other) => other.name === name && other.share !== undefined);
  if (told) return told.ends[0] === ends[0] ? told.share : 1 - told.share!;
  const others = onEdge.map((other) => other.name).filter((other) => other !== name);
  return (
    byVectors(text, point) ??
    byLengths(text, point, [name]) ??
    (others.length > 0 ? byLengths(text, point, [...new Set([name, ...others])]) : undefined)
  );
}

/** "vectơ SM = 2vectơ MA" */
function byVectors(text: string, { name, ends }: EdgePoint): number | undefined {
  for (const { weights } of vectorEquations(text)) {
    const others = solveForPoint(weights, name);
    if (others && [...others.keys()].every((label) => ends.includes(label))) return others.get(ends[1]) ?? 0;
  }
  return undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Lengths

/** No statement ties more points of one edge together. */
const MOST = 3;

/** The place of the first of the names. */
function byLengths(text: string, { ends, on }: EdgePoint, names: readonly string[]): number | undefined {
  if (names.length > MOST) return undefined;
  const labels = [...ends, ...names];
  // The reader of places knows points by single letters, the ends as A and B.
  const letterOf = (label: string) => String.fromCharCode(65 + labels.indexOf(label));
  const isOnLine = (segment: Segment) => segment.every((label) => labels.includes(label));
  const length =
    extractEdgeLengths(text, ends).lens.get(sortedPairKey(...ends)) ?? lengthInSquare(text, ends);
  const middles = middlesIn(text).filter((middle) => isOnLine(middle.labels));

  const part = (segment: Segment, times: number) => ({ times, segment: segment.map(letterOf).join("") });
  const equations: LengthEquation[] = [
    ...comparisonsIn(text)
      .filter(({ left, right }) => isOnLine([...left, ...right]))
      .map(({ left, right, ratio }) => ({ left: part(left, 1), right: part(right, ratio) })),
    ...(length ? measuresIn(text) : [])
      .filter(
        ({ segment }) =>
          isOnLine(segment) && sortedPairKey(segment[0]!, segment[1]!) !== sortedPairKey(...ends),
      )
      .map(({ segment, value }) => ({ left: part(segment, 1), right: { value, unit: "" as const } })),
    ...middles
      .filter(({ isHalf }) => isHalf)
      .map(({ labels: [a = "", middle = "", b = ""] }) => ({
        left: part([a, middle], 1),
        right: part([middle, b], 1),
      })),
  ];
  const keepsMiddles = (order: readonly string[]) =>
    middles.every(({ labels: three }) => {
      const [a = 0, middle = 0, b = 0] = three.map((label) => order.indexOf(label));
      return (a - middle) * (b - middle) < 0;
    });
  const orders = ordersOf(ends, names, on).filter(keepsMiddles);
  // "Trên AB lấy M sao cho B là trung điểm của AM" means the line.
  const tried = orders.length > 0 ? orders : ordersOf(ends, names, "outside").filter(keepsMiddles);
  // One equation places one point; that the others hold too is checked in the figure.
  const systems = names.length === 1 ? equations.map((equation) => [equation]) : [equations];
  const side = { host: "AB", ...(length ? { length: { value: length, unit: "" as const } } : {}) };
  const letters = names.map(letterOf);
  for (const order of tried) {
    for (const system of systems) {
      const place = shareInOrder(side, letters, system, order.map(letterOf), false)?.get(letters[0]!);
      if (place !== undefined) return place;
    }
  }
  return undefined;
}

const SQUARES = phrase`hình vuông ${named("names", listOf(`(?:${POINT()}){4}`, 1))}${NAME_END}(?: (?:có |cùng |các ){0,2}| )cạnh (?:đều )?(?:bằng )?${named("side", LENGTH_VALUE)}`;

/** Of a side or diagonal: "hai hình vuông ABCD và ABEF có cạnh bằng a" */
function lengthInSquare(text: string, ends: EdgePoint["ends"]): number | undefined {
  for (const { names, side } of all(SQUARES, text)) {
    const squares = names.split(/,|và/u).map(splitPointLabels);
    const square = squares.find((corners) => ends.every((end) => corners.includes(end)));
    const value = square && evalLengthExpr(side);
    const isSide = square && (square.indexOf(ends[0]) - square.indexOf(ends[1])) % 2 !== 0;
    if (value) return isSide ? value : value * Math.SQRT2;
  }
  return undefined;
}

/** What equal ratios are drawn with when no number tells them: "SM/SA = SN/SB = k" */
const FREE_RATIO = 0.37;

interface Comparison {
  readonly left: Segment;
  readonly right: Segment;
  /** Left is so many times as long as right. */
  readonly ratio: number;
}

const comparisonsIn = (text: string): Comparison[] => [
  ...lengthChains(text).flatMap(({ terms }) =>
    terms.slice(1).map((next, i) => {
      const last = terms[i]!;
      return { left: last.labels, right: next.labels, ratio: next.factor / last.factor };
    }),
  ),
  ...ratioChains(text).flatMap(({ ratios, value }) =>
    value === null ? ratios.map(([left, right]) => ({ left, right, ratio: FREE_RATIO })) : [],
  ),
];

/** "AM = a" */
const measuresIn = (text: string): { readonly segment: Segment; readonly value: number }[] =>
  lengthChains(text).flatMap(({ terms, value }) =>
    value ? terms.map(({ labels, factor }) => ({ segment: labels, value: value / factor })) : [],
  );

const OF_SEGMENT = `(?:của )?(?:(?:đoạn(?: thẳng)?|cạnh) )?${POINT("a")}${POINT("b")}${NAME_END}` as const;
/** "B là trung điểm của AM", "B nằm giữa A và M" */
const IN_THE_MIDDLE = phrase`${NAME_START}${POINT("middle")} (?:là ${named("half", "trung điểm")} ${OF_SEGMENT}|(?:nằm )?giữa ${POINT("a")}${NAME_END} và ${POINT("b")}${NAME_END})`;

const middlesIn = (text: string): { labels: Segment; isHalf: boolean }[] =>
  all(IN_THE_MIDDLE, text).map(({ a, middle, b, half }) => ({
    labels: [a, middle, b],
    isHalf: half !== "",
  }));

/** The orders in which the points may follow each other along the line. */
function ordersOf([a, b]: EdgePoint["ends"], names: readonly string[], on: Whereabouts): string[][] {
  const within = permutations(names);
  const inside = within.map((some) => [a, ...some, b]);
  const onward = within.map((some) => [a, b, ...some]);
  const beyond = within.map((some) => [...some, a, b]);
  const orders: Record<Whereabouts, string[][]> = {
    edge: inside,
    ray: [...inside, ...permutations([...names, b]).map((some) => [a, ...some])],
    line: [...inside, ...onward, ...beyond],
    onward,
    beyond,
    outside: [...onward, ...beyond],
  };
  return orders[on];
}
