/**
 * Puts a new polygon into a figure. Alone it takes the places of its template.
 * A shape that shares corners with an earlier figure keeps its form: it is
 * turned and scaled onto the corners that are there.
 */
import { add, distance, dot, scale, sub, type Vec2, vec2 } from "../../../common/vec2";
import { orientation2d, quarterTurn } from "../../plane_model/geometry";
import type { Coord, DrawShapeIntent } from "../../plane_model/intents";
import { Resolver2d } from "../../plane_model/resolver";
import { knownVariant, shapeTemplate } from "../../plane_model/templates";
import { IntentBuilderError, type SpecBuilder } from "../spec-builder";

/** A label with its place in the shape's own frame. */
interface Corner {
  label: string;
  place: Vec2;
}

export function placeDrawShape(builder: SpecBuilder, given: DrawShapeIntent): void {
  const intent = { ...given, variant: knownVariant(given.shape, given.variant) };
  const corners = templateCorners(intent);
  const known = corners.filter(({ label }) => builder.hasPoint(label));
  const open = corners.filter(({ label }) => !builder.hasPoint(label));
  // "any" states no form that could be lost.
  const hasForm = intent.variant !== "any" || intent.explicitCoords !== undefined;
  const places = hasForm ? givenPlaces(builder, intent, corners) : loosePlaces(builder, corners);
  if (places) for (const { label } of open) addFree(builder, label, places.get(label) ?? vec2(0, 0));
  else if (known.length < 2) placeByOne(builder, open, known[0]);
  else if (known.length === 2 || !placeByThree(builder, open, known)) placeByTwo(builder, open, known);
  if (intent.variant.startsWith("right")) freeLastCorner(builder, open);
  builder.addPolygon(intent.labels);
}

function templateCorners(intent: DrawShapeIntent): Corner[] {
  const { shape, labels, variant, explicitCoords } = intent;
  const template = shapeTemplate(shape, variant);
  if (!template) throw new IntentBuilderError(`Shape không hỗ trợ: ${shape}`, intent);
  if (template.length !== labels.length)
    throw new IntentBuilderError(
      `Shape ${shape} cần ${template.length} labels, nhận ${labels.length}`,
      intent,
    );
  return labels.map((label, i) => {
    const [x, y] = explicitCoords?.[label] ?? template[i] ?? [0, 0];
    return { label, place: vec2(x, y) };
  });
}

const coordOf = ({ x, y }: Vec2): Coord => [x, y];
const addFree = (builder: SpecBuilder, name: string, { x, y }: Vec2): void =>
  builder.addPoint({ name, kind: "free", x, y });

type Places = ReadonlyMap<string, Vec2>;

/** The stated places, when the known corners stand there already and the others find theirs open. */
function givenPlaces(
  builder: SpecBuilder,
  intent: DrawShapeIntent,
  corners: readonly Corner[],
): Places | null {
  if (!intent.explicitCoords) return null;
  const resolver = new Resolver2d(builder);
  const stands = corners.every(({ label, place }) => {
    if (!builder.hasPoint(label)) return !builder.isOccupied(coordOf(place));
    const now = resolver.point(label);
    return now !== null && distance(now, place) <= 1e-9;
  });
  return stands ? new Map(corners.map(({ label, place }) => [label, place])) : null;
}

/**
 * Each corner at its template place; where a point stands already, at another
 * one. Null when that folds the shape up.
 */
function loosePlaces(builder: SpecBuilder, corners: readonly Corner[]): Places | null {
  const resolver = new Resolver2d(builder);
  const known = corners.flatMap((corner) => {
    const now = resolver.point(corner.label);
    return now ? [{ ...corner, now }] : [];
  });
  const [p, q] = known;
  const others = builder.points.flatMap((point) =>
    point.kind === "free" && !known.some(({ label }) => label === point.name) ? [vec2(point.x, point.y)] : [],
  );
  const findPlace = ({ label, place }: Corner): Vec2 => {
    const now = known.find((corner) => corner.label === label)?.now;
    if (now || !p || !builder.isOccupied(coordOf(place))) return now ?? place;
    const next = q ? besideChord(p.now, q.now, others) : add(place, sub(p.now, p.place));
    return vec2(...builder.sidestep(coordOf(next)));
  };
  const places = corners.map(findPlace);
  const toMap = (proper: readonly Vec2[]): Places =>
    new Map(corners.map(({ label }, i) => [label, proper[i]!]));
  if (isProper(places)) return toMap(places);
  if (!p || !q || corners.length > 3 || known.length > 2) return null;
  // The apex of a triangle stays free to be what else is told of it.
  const apart = corners.map(({ label }) => {
    const now = known.find((corner) => corner.label === label)?.now;
    return now ?? besideChord(p.now, q.now, others);
  });
  return isProper(apart) ? toMap(apart) : null;
}

/** No corner is flat, and in a quadrilateral no side crosses the opposite one. */
function isProper(places: readonly Vec2[]): boolean {
  const at = (i: number): Vec2 => places[i % places.length]!;
  const isFlat = places.some((place, i) => {
    const [b, c] = [at(i + 1), at(i + 2)];
    return Math.abs(orientation2d(place, b, c)) <= 0.05 * distance(place, b) * distance(b, c);
  });
  const crosses = (i: number): boolean => {
    const [a, b, c, d] = [at(i), at(i + 1), at(i + 2), at(i + 3)];
    const splits = (p: Vec2, q: Vec2, r: Vec2, s: Vec2) =>
      orientation2d(p, q, r) * orientation2d(p, q, s) < 0;
    return splits(a, b, c, d) && splits(c, d, a, b);
  };
  return !isFlat && (places.length < 4 || (!crosses(0) && !crosses(1)));
}

/** A place over the middle of pq, on the side away from the other points. */
function besideChord(p: Vec2, q: Vec2, others: readonly Vec2[]): Vec2 {
  const middle = scale(add(p, q), 0.5);
  const normal = quarterTurn(sub(q, p));
  const centre = scale(others.reduce(add, vec2(0, 0)), 1 / (others.length || 1));
  const isTaken = others.length > 0 && dot(sub(centre, middle), normal) > 0;
  return add(middle, scale(normal, isTaken ? -0.8 : 0.8));
}

/** The shape moves to its one known corner, and turns about it until its places are open. */
function placeByOne(builder: SpecBuilder, open: readonly Corner[], known?: Corner): void {
  const pivot = known && new Resolver2d(builder).point(known.label);
  const half = (v: Vec2): Vec2 => scale(v, -1);
  const turns = pivot ? [(v: Vec2) => v, half, quarterTurn, (v: Vec2) => half(quarterTurn(v))] : [];
  const layouts = turns.map((turn) => open.map(({ place }) => add(pivot!, turn(sub(place, known!.place)))));
  const isOpen = (places: readonly Vec2[]): boolean => !places.map(coordOf).some(builder.isOccupied);
  const layout = layouts.find(isOpen) ?? layouts[0];
  for (const [i, { label, place }] of open.entries()) addFree(builder, label, layout?.[i] ?? place);
}

/** New corners hang on the two known ones, so the form holds wherever these lie. */
function placeByTwo(builder: SpecBuilder, open: readonly Corner[], known: readonly Corner[]): void {
  const [p, q] = known;
  if (!p || !q) return;
  const base = sub(q.place, p.place);
  const size = dot(base, base);
  // Corners on both sides of the base (a diagonal) must stay there.
  const sides = new Set(open.map(({ place }) => Math.sign(orientation2d(p.place, q.place, place))));
  const awayFrom = sides.size === 1 ? earlierVertex(builder, p.label, q.label) : undefined;
  for (const { label, place } of open) {
    const arm = sub(place, p.place);
    const along = dot(arm, base) / size;
    const across = dot(arm, quarterTurn(base)) / size;
    builder.addPoint({
      name: label,
      kind: "affine",
      points: [p.label, q.label],
      weights: [1 - along, along],
      rot: [-across, across],
      ...(awayFrom === undefined ? {} : { awayFrom }),
    });
  }
}

/** Which right triangle it is on a known side, other facts may tell. */
function freeLastCorner(builder: SpecBuilder, [corner, ...others]: readonly Corner[]): void {
  const at = corner && others.length === 0 && new Resolver2d(builder).point(corner.label);
  const i = builder.points.findIndex(
    (point) => point.name === corner?.label && point.kind === "affine" && point.awayFrom === undefined,
  );
  if (at && i >= 0) builder.points[i] = { name: corner.label, kind: "free", x: at.x, y: at.y };
}

/** A corner of the figure that has the side pq, or one of its ends, and doesn't lie on it. */
function earlierVertex(builder: SpecBuilder, p: string, q: string): string | undefined {
  const resolver = new Resolver2d(builder);
  const [a, b] = [resolver.point(p), resolver.point(q)];
  const shared = (vertices: readonly string[]): number =>
    vertices.filter((name) => name === p || name === q).length;
  return builder.shapes
    .flatMap((shape) => (shape.kind === "polygon" && shared(shape.vertices) > 0 ? [shape.vertices] : []))
    .sort((one, other) => shared(other) - shared(one))
    .flat()
    .find((name) => {
      const c = resolver.point(name);
      return a && b && c && Math.abs(orientation2d(a, b, c)) > 1e-6;
    });
}

/** Three corners not on one line fix the fourth: parallel sides stay parallel. */
function placeByThree(builder: SpecBuilder, open: readonly Corner[], known: readonly Corner[]): boolean {
  const [a, b, c] = known;
  const area = a && b && c ? orientation2d(a.place, b.place, c.place) : 0;
  if (!a || !b || !c || Math.abs(area) <= 1e-9) return false;
  for (const { label, place } of open) {
    const weightB = orientation2d(a.place, place, c.place) / area;
    const weightC = orientation2d(a.place, b.place, place) / area;
    builder.addPoint({
      name: label,
      kind: "affine",
      points: [a.label, b.label, c.label],
      weights: [1 - weightB - weightC, weightB, weightC],
    });
  }
  return true;
}
