/**
 * Puts a new polygon into a figure. Alone it takes the places of its template.
 * A shape that shares corners with an earlier figure keeps its form: it is
 * turned and scaled onto the corners that are there.
 */
import { add, distance, dot, scale, sub, type Vec2, vec2 } from "../../common/vec2";
import { orientation2d, quarterTurn } from "./geometry";
import type { Coord, DrawShapeIntent } from "./intents";
import { Resolver2d } from "./resolver";
import { IntentBuilderError, type SpecBuilder } from "./spec-builder";
import { knownVariant, shapeTemplate } from "./templates";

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
  if (!hasForm) placeLoosely(builder, open, known);
  else if (intent.explicitCoords && standsAsGiven(builder, open, known)) placeAsGiven(builder, open);
  else if (known.length < 2) placeByOne(builder, open, known[0]);
  else if (known.length === 2 || !placeByThree(builder, open, known)) placeByTwo(builder, open, known);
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
const addFree = (builder: SpecBuilder, name: string, [x, y]: Coord): void =>
  builder.addPoint({ name, kind: "free", x, y });

/** Whether the known corners stand where the shape's own frame has them, and the others' places are open. */
function standsAsGiven(builder: SpecBuilder, open: readonly Corner[], known: readonly Corner[]): boolean {
  const resolver = new Resolver2d(builder);
  const stands = known.every(({ label, place }) => {
    const now = resolver.point(label);
    return now !== null && distance(now, place) <= 1e-9;
  });
  return stands && !open.some(({ place }) => builder.isOccupied(coordOf(place)));
}

function placeAsGiven(builder: SpecBuilder, open: readonly Corner[]): void {
  for (const { label, place } of open) addFree(builder, label, coordOf(place));
}

/** Each corner takes its template place; where a point stands already, it looks for another. */
function placeLoosely(builder: SpecBuilder, open: readonly Corner[], known: readonly Corner[]): void {
  const resolver = new Resolver2d(builder);
  const fixed = known.flatMap((corner) => {
    const now = resolver.point(corner.label);
    return now ? [{ ...corner, now }] : [];
  });
  const [p, q] = fixed;
  const others = builder.points.flatMap((point) =>
    point.kind === "free" && !known.some(({ label }) => label === point.name) ? [vec2(point.x, point.y)] : [],
  );
  for (const { label, place } of open) {
    if (!p || !builder.isOccupied(coordOf(place))) {
      addFree(builder, label, coordOf(place));
      continue;
    }
    const next = q ? besideChord(p.now, q.now, others) : add(place, sub(p.now, p.place));
    addFree(builder, label, builder.sidestep(coordOf(next)));
  }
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
  const layouts = turns.map((turn) =>
    open.map(({ place }) => coordOf(add(pivot!, turn(sub(place, known!.place))))),
  );
  const layout = layouts.find((places) => !places.some(builder.isOccupied)) ?? layouts[0];
  for (const [i, { label, place }] of open.entries()) addFree(builder, label, layout?.[i] ?? coordOf(place));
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
