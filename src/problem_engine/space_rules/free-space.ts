/**
 * Planes, lines, circles and points that a statement names without a solid: "Cho hai mặt phẳng (P) và (Q) cắt nhau theo giao
 * tuyến c. Lấy điểm E thuộc (P)".
 *
 * All clauses are read together, and each thing gets a place that agrees with all of them. When there is none, the statement
 * contradicts itself or asks for more than is known here.
 */
import { scale, sub, type Vec2, vec2 } from "../../common/vec2";
import { stripQuestionClauses } from "../front/questions";
import { splitClauses3d } from "../front/space-clauses";
import { isTurnedInSpace } from "../round_rules/words";
import { perProblem } from "../rules/rule";
import { shapeByDescription } from "../solids/base-detection";
import { layoutBaseShape, meanPoint } from "../solids/base-shape";
import { defaultBasePolygon } from "../solids/coords";
import { edgeRatio, extractEdgeLengths } from "../solids/edge-lengths";
import { evalLengthExprInVar, unitLetterOf } from "../solids/length-formulas";
import { parseTrihedralRays } from "../solids/trihedral-rays";
import { parseCompoundPolygons } from "../solids/two-polygons";
import type { BaseShape } from "../solids/types";
import { all, anyCase, named, phrase, WORD_END } from "../text/phrase";
import { type FreeObjects, objectsOf } from "./free-objects";
import { CIRCLE_RADIUS, SLANTED } from "./free-places";
import { FreeSearch } from "./free-search";
import { type Measure, type Told, thingsOf } from "./free-state";
import {
  isSame,
  isSegment,
  on,
  pointOf,
  type Relation,
  type Saying,
  type Thing,
  type ToldPolygon,
} from "./relation-reader";
import { solid } from "./solid";
import { baseVariantFromText } from "./solid-shape";
import { readSaying } from "./space-relations";
import { normalizeLabel, PLANE_NOUN_PATTERN, PLANE_SYMBOL_PATTERN } from "./words";

const OTHER_FIGURES = anyCase(
  phrase`(?:hình|khối|mặt)~(?:chóp|lăng trụ|hộp|lập phương|bát diện|nón|trụ|cầu)|tứ diện${WORD_END}|Oxy`,
);
const RELATES = anyCase(phrase`thuộc|nằm|∈|∉|⊂|cắt|song~song|//|∥|vuông~góc|⊥|lấy|chọn`);
const NAMED_PLANE = phrase`${PLANE_NOUN_PATTERN}~\(${named("name", PLANE_SYMBOL_PATTERN)}\)`;

/** All clauses that are read, one after the other. */
function readAll(text: string): Saying & { readonly spans: readonly string[] } {
  const things: Thing[] = [];
  const relations: Relation[] = [];
  const polygons: ToldPolygon[] = [];
  const spans: string[] = [];
  const known = new Set<string>();
  /** Nothing is told twice. */
  const add = <Item>(list: Item[], items: readonly Item[], keyOf: (item: Item) => unknown) => {
    for (const item of items) {
      const key = JSON.stringify(keyOf(item));
      if (!known.has(key)) list.push(item);
      known.add(key);
    }
  };
  const addThings = (...found: readonly Thing[]) => add(things, found, ({ kind, name }) => [kind, name]);
  const take = (part: string): boolean => {
    const saying = readSaying(part, { things, relations, polygons });
    if (!saying) return false;
    spans.push(part);
    addThings(...saying.things);
    add(relations, saying.relations, (relation) => relation);
    for (const polygon of saying.polygons) {
      // Its centre may be told later.
      const place = polygons.findIndex(({ labels }) => labels.join() === polygon.labels.join());
      polygons.splice(place < 0 ? polygons.length : place, place < 0 ? 0 : 1, polygon);
    }
    return true;
  };
  for (const { text: clause } of splitClauses3d(text)) {
    if (take(clause)) continue;
    // "Lấy A thuộc (P), kẻ AH ⊥ d": a part of a clause may be another rule's.
    for (const part of clause.split(/[,;]/)) if (RELATES.test(part)) take(part.trim());
  }
  // Others may speak of a plane without a place: "H là hình chiếu của A lên mặt phẳng (P)".
  addThings(
    ...all(NAMED_PLANE, text).map(({ name }): Thing => ({ kind: "plane", name: normalizeLabel(name) })),
  );
  // A polygon lies in some plane, and its centre with it.
  for (const { labels, centre, words } of polygons) {
    if (words === null) continue;
    const told = relations.find(
      ({ kind, one, other }) => kind === "on" && one.name === labels[0] && other.kind === "plane",
    );
    const plane = told?.other ?? { kind: "plane", name: labels.join(""), points: labels };
    addThings(plane);
    const others = [...(told ? [] : labels), ...(centre ? [centre] : [])];
    relations.push(...others.map((label) => on(pointOf(label), plane)));
  }
  return { things, relations, polygons, spans };
}

/** Where the corners of a polygon and its centre stand, from its middle. */
function shapeOf({ labels, centre, words }: ToldPolygon, text: string): ReadonlyMap<string, Vec2>[] {
  if (words === null) return [];
  const count = labels.length;
  const told = words.includes("tứ giác") ? GENERAL : shapeByDescription(text, labels, words);
  const polygon = defaultBasePolygon(baseVariantFromText(words, count), count);
  const middle = meanPoint(polygon);
  const usual = labels.map((label, i) => [label, sub(polygon[i]!, middle)] as const);
  const shape = [...((told && layoutBaseShape(told, labels)) ?? usual)];
  const corners = shape.map(([label, corner]) => [label, scale(corner, POLYGON_SCALE)] as const);
  return [new Map([...corners, ...(centre ? [[centre, vec2(0, 0)] as const] : [])])];
}
/** In a plane there is less room than under a solid. */
const POLYGON_SCALE = 0.75;
const GENERAL: BaseShape = { kind: "general-quad" };

/** How high planes lie that are parallel: no two of them as far apart as others. */
const STOREYS = [0, 1.3, 3.5, 5.2];

function heightsOf({ things, relations }: Saying): (thing: Thing) => number {
  const stacked = relations
    .filter(({ kind, one, other }) => kind === "parallel" && one.kind === "plane" && other.kind === "plane")
    .flatMap(thingsOf);
  const storeys = things.filter((thing) => stacked.some((each) => isSame(each, thing)));
  const top = STOREYS[storeys.length - 1] ?? 0;
  return (thing) => (storeys.includes(thing) ? (STOREYS[storeys.indexOf(thing)] ?? 0) - top / 2 : 0);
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
  const radius = things.find((thing) => thing.radius)?.radius;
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
    solidPref: "refine",
    priorRoundOps: nothing,
    emittedPoints: nothing,
  } as const;
  return solid.patterns.some((pattern) => pattern.test(problem)) && solid.match(context).length > 0;
}

/** Of all starts the one with the fewest faults. */
function findBest(told: Told, orders: readonly (readonly Thing[])[]): FreeSearch | undefined {
  const heightOf = heightsOf(told);
  let best: FreeSearch | undefined;
  for (const turn of SLANTED.keys()) {
    for (const order of orders) {
      if (best?.faults === 0) return best;
      const search = new FreeSearch(told, turn);
      if (search.arrange(order, heightOf) && (!best || search.faults < best.faults)) best = search;
    }
  }
  return best;
}

export const freeObjects = perProblem((problem: string): FreeObjects | null => {
  if (OTHER_FIGURES.test(problem) || isTurnedInSpace(problem) || hasSolid(problem)) return null;
  const text = stripQuestionClauses(problem);
  const { spans, ...saying } = readAll(text);
  const { things, polygons } = saying;
  // Polygons and segments alone are others' business.
  const isFree = ({ kind, points }: Thing) =>
    kind !== "point" && (points === undefined || points.length === 1);
  if (!things.some(isFree) || spans.length === 0) return null;

  const labels = things.flatMap(({ kind, name }) => (kind === "point" ? [name] : []));
  const unit = unitLetterOf(text);
  const told: Told = {
    ...saying,
    text,
    shapes: polygons.flatMap((polygon) => shapeOf(polygon, text)),
    lengths: measuresOf(text, labels),
    distances: distancesOf(saying.relations, unit),
    sizes: sizesOf(things, unit),
  };
  // Planes lie level as far as they can, circles in them. Lines and points come as they are told, or else the lines first.
  const of = (...kinds: readonly Thing["kind"][]) =>
    things.filter((thing) => kinds.includes(thing.kind) && !isSegment(thing));
  const planes = of("plane").toSorted((a, b) => Number(!!a.points) - Number(!!b.points));
  const orders = [of("line", "point"), [...of("line"), ...of("point")]];
  const best = findBest(
    told,
    orders.map((others) => [...planes, ...of("circle"), ...others]),
  );
  if (!best) return null;
  const { space } = best;
  return { ...objectsOf(space.placed, told), spans, agreesWith: (placeOf) => space.agreesWith(placeOf) };
});
