/**
 * Planes, lines and points that stand in space without a solid: "Cho hai đường thẳng chéo nhau a và b …".
 *
 * All sentences are read into things and relations between them (`reading.ts`). A search places one thing after the other
 * where the relations allow it (`search.ts`); where the told lengths then don't fit, the whole is bent until they do
 * (`settling.ts`). What stands in the end becomes steps of the figure (`objects.ts`).
 */

import { stripQuestionClauses } from "../../front/clauses/questions";
import { splitClauses3d } from "../../front/clauses/space";
import type { SpaceRule } from "../../rules/space-rule";
import { edgeRatio, extractEdgeLengths } from "../../solids/edge-lengths";
import { evalLengthExprInVar, unitLetterOf } from "../../solids/length-formulas";
import { isTurnedInSpace } from "../../solids/round-words";
import { parseTrihedralRays } from "../../solids/trihedral-rays";
import { parseCompoundPolygons } from "../../solids/two-polygons";
import { perProblem } from "../../text/clause";
import { sortedPairKey } from "../../text/labels";
import { anyCase, phrase, WORD_END } from "../../text/phrase";
import { solid } from "../solid";
import { STEEP } from "./candidates";
import { type FreeObjects, objectsOf } from "./objects";
import { CIRCLE_RADIUS, SLANTED } from "./places";
import { holdersOf, readAll } from "./reading";
import { FreeSearch, ordersOf } from "./search";
import { settle } from "./settling";
import { shapeOf } from "./shapes";
import { type FreeSpace, type Measure, type Told, thingsOf } from "./state";
import { isSame, type Relation, type Saying, type Thing } from "./things";

const OTHER_FIGURES = anyCase`(?:hình|khối|mặt)~(?:chóp|lăng trụ|hộp|lập phương|bát diện|nón|trụ|cầu)|tứ diện${WORD_END}|Oxy`;

// ---------------------------------------------------------------------------------------------------------------
// Heights

/** How high planes lie that are parallel: no two of them as far apart as others. */
const STOREYS = [0, 1.3, 3.5, 5.2];

/** The lowest first. */
function storeysOf({ things, relations }: Saying): Thing[] {
  const stacked = relations
    .filter(({ kind, one, other }) => kind === "parallel" && one.kind === "plane" && other.kind === "plane")
    .flatMap(thingsOf);
  return things.filter((thing) => stacked.some((each) => isSame(each, thing)));
}

/** A told length between the points in which one line meets two parallel planes. */
interface Piece {
  readonly line: Thing;
  readonly low: number;
  readonly high: number;
  readonly measure: Measure;
}

function piecesOf(
  { things, relations }: Saying,
  storeys: readonly Thing[],
  lengths: Told["lengths"],
): Piece[] {
  const hits = things.flatMap(({ kind, name }) => {
    const holders = kind === "point" ? holdersOf(name, relations) : [];
    const storey = storeys.findIndex((plane) => holders.some((holder) => isSame(holder, plane)));
    const line = holders.find((holder) => holder.kind === "line");
    return line && storey >= 0 ? [{ name, line, storey }] : [];
  });
  return hits.flatMap(({ name, line, storey: low }) =>
    hits.flatMap((other) => {
      const measure = lengths.get(sortedPairKey(name, other.name));
      const isAbove = isSame(other.line, line) && other.storey > low;
      return measure && isAbove ? [{ line, low, high: other.storey, measure }] : [];
    }),
  );
}

/** From the middle of the stack. Three planes cut every line in one ratio: where it is told, the second one follows it. */
function heightsOf(count: number, pieces: readonly Piece[]): number[] {
  const shares = pieces.flatMap(({ line, measure: { group } }) => {
    const own = pieces.filter((piece) => isSame(piece.line, line) && piece.measure.group === group);
    const between = (low: number, high: number) =>
      own.find((piece) => piece.low === low && piece.high === high)?.measure.value ?? Number.NaN;
    const [below, above, whole] = [between(0, 1), between(1, 2), between(0, 2)];
    return [below / (below + above), below / whole, 1 - above / whole].filter((share) => share > 0);
  });
  const top = STOREYS[count - 1] ?? 0;
  return STOREYS.map(
    (height, i) => (count === 3 && i === 1 && shares[0] ? shares[0] * top : height) - top / 2,
  );
}

/** Units so long that the shortest way through the planes is still a little slanted. */
function sizesBetween(heights: readonly number[], pieces: readonly Piece[]): Told["sizes"] {
  const sizes = new Map<string, number>();
  for (const { low, high, measure } of pieces) {
    const reach = ((heights[high] ?? 0) - (heights[low] ?? 0)) / Math.sin((STEEP * Math.PI) / 180);
    sizes.set(measure.group, Math.max(sizes.get(measure.group) ?? 0, reach / measure.value));
  }
  return sizes;
}

// ---------------------------------------------------------------------------------------------------------------
// Lengths

const UNIT = "unit";

/** Each length in units of its group: numbers stand in one group, "AM = BN" makes another. */
function measuresOf(text: string, labels: readonly string[]): ReadonlyMap<string, Measure> {
  const table = extractEdgeLengths(text, labels);
  const edges = [...table.lens.keys(), ...table.ratios.flatMap(({ e1, e2 }) => [e1, e2])];
  const measures = new Map<string, Measure>();
  for (const edge of edges) {
    const partner = edges.find((other) => measures.has(other) && edgeRatio(table, edge, other) !== undefined);
    const known = partner === undefined ? undefined : measures.get(partner);
    const ratio = partner === undefined ? 1 : (edgeRatio(table, edge, partner) ?? 1);
    const length = table.lens.get(edge);
    const usual = length ? { group: UNIT, value: length } : { group: edge, value: 1 };
    measures.set(edge, known ? { group: known.group, value: known.value * ratio } : usual);
  }
  return measures;
}

function distancesOf(relations: readonly Relation[], unit: string): Told["distances"] {
  return relations.flatMap(({ size, one, other }) => {
    const value = size && evalLengthExprInVar(size, unit);
    return value ? [{ one, other, measure: { group: UNIT, value } }] : [];
  });
}

function sizesOf(things: readonly Thing[], unit: string): Told["sizes"] {
  // "SO = 2R" speaks of the only circle.
  const isUntold = unit === "R" && things.filter(({ kind }) => kind === "circle").length === 1;
  const radius = things.find((thing) => thing.radius)?.radius ?? (isUntold ? unit : undefined);
  const told = radius && evalLengthExprInVar(radius, unit);
  return new Map(told ? [[UNIT, CIRCLE_RADIUS / told]] : []);
}

// ---------------------------------------------------------------------------------------------------------------

function hasSolid(problem: string): boolean {
  if (parseTrihedralRays(problem) || parseCompoundPolygons(problem)) return true;
  const clauses = splitClauses3d(problem).filter(({ hasGeometry }) => hasGeometry);
  const nothing: ReadonlySet<string> = new Set();
  const context = {
    problem,
    clauses,
    priorRoundOps: nothing,
    emittedPoints: nothing,
  } as const;
  return solid.patterns.some((pattern) => pattern.test(problem)) && solid.match(context).length > 0;
}

/** Every way to place all things that is found. */
function* searches(
  told: Told,
  orders: readonly (readonly Thing[])[],
  heightOf: (thing: Thing) => number,
): Generator<FreeSearch> {
  for (const turn of SLANTED.keys())
    for (const order of orders) {
      const search = new FreeSearch(told, turn);
      if (search.arrange(order, heightOf)) yield search;
    }
}

/** The one with the fewest faults. */
function findBest(found: Iterable<FreeSearch>): FreeSpace | undefined {
  let best: FreeSearch | undefined;
  for (const search of found) {
    if (!best || search.faults < best.faults) best = search;
    if (best.faults === 0) break;
  }
  return best?.space;
}

/** Where everything may lie, whatever its size. */
const withoutMeasures = (told: Told): Told => ({
  ...told,
  relations: told.relations.filter(({ kind }) => !["corner", "distance"].includes(kind)),
  lengths: new Map(),
  distances: [],
});

const MOST_STARTS = 3;
function settleAny(found: Iterable<FreeSearch>, told: Told): FreeSpace | undefined {
  let left = MOST_STARTS;
  for (const { space } of found) {
    const settled = settle(space, told);
    left -= 1;
    if (settled || left === 0) return settled;
  }
  return undefined;
}

/** A page of many problems tells of far more, and they have no common figure. */
const MOST_THINGS = 20;

export const freeObjects = perProblem((problem: string): FreeObjects | null => {
  if (OTHER_FIGURES.test(problem) || isTurnedInSpace(problem) || hasSolid(problem)) return null;
  const text = stripQuestionClauses(problem);
  const read = readAll(text);
  if (!read) return null;
  const { spans, ...saying } = read;
  const { things, polygons } = saying;
  // Polygons and segments alone are others' business, unless sides of a plane are told.
  const isFree = ({ kind, points }: Thing) =>
    kind !== "point" && (points === undefined || points.length === 1);
  const isInSpace = things.some(isFree) || saying.relations.some(({ kind }) => kind === "sameSide");
  if (!isInSpace || spans.length === 0 || things.length > MOST_THINGS) return null;

  const labels = things.flatMap(({ kind, name }) => (kind === "point" ? [name] : []));
  const unit = unitLetterOf(text);
  const lengths = measuresOf(text, labels);
  const storeys = storeysOf(saying);
  const pieces = piecesOf(saying, storeys, lengths);
  const heights = heightsOf(storeys.length, pieces);
  const told: Told = {
    ...saying,
    text,
    shapes: polygons.flatMap((polygon) => shapeOf(polygon, saying, text, lengths)),
    lengths,
    distances: distancesOf(saying.relations, unit),
    sizes: new Map([...sizesBetween(heights, pieces), ...sizesOf(things, unit)]),
  };
  const orders = ordersOf(saying);
  const search = (wanted: Told, way = 1) =>
    searches(wanted, orders, (thing) => way * (heights[storeys.indexOf(thing)] ?? 0));
  const relaxed = withoutMeasures(told);
  const space =
    findBest(search(told)) ??
    settleAny(search(relaxed), told) ??
    // "OA = 3, OC = 5": the plane with A lies nearer to O.
    (storeys.length > 0 ? settleAny(search(relaxed, -1), told) : undefined);
  if (!space) return null;
  return { ...objectsOf(space.placed, told), spans, agreesWith: (placeOf) => space.agreesWith(placeOf) };
});

// ---------------------------------------------------------------------------------------------------------------
// Planes, lines and points in free space: "Cho mặt phẳng (P) và đường thẳng d cắt (P) tại O".

export const basicSpace3d: SpaceRule = {
  example: "Cho mặt phẳng (P) và đường thẳng d cắt (P) tại O",
  patterns: [
    anyCase`mặt~phẳng|đường~(?:thẳng|tròn)|chéo nhau|nhị diện|tia|chiếu|không gian`,
    phrase`\(~[A-Zαβγδφπ]`,
  ],
  match({ problem }) {
    const found = freeObjects(problem);
    if (!found) return [];
    // Other rules may define a point anew; whether all still holds is asked of the finished figure.
    return [{ clauseIds: [], intents: found.steps, isLaidOut: true }];
  },
};
