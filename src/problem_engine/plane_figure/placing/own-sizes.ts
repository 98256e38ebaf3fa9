/**
 * Gives each triangle the sizes that are told of it alone, before the figure around it moves for the others. As in every book its
 * first corner is then on top, its last two on the base.
 */
import { LruMap } from "../../../common/lru-map";
import type { ConstructionSpec } from "../../plane_model/entities";
import { relationsOfShape } from "../../plane_model/forms";
import type { Coord, Coords, DrawShapeIntent } from "../../plane_model/intents";
import { type Fact, level } from "../../plane_model/relax";
import { Resolver2d } from "../../plane_model/resolver";
import { fitIntoFive, shapeTemplate } from "../../plane_model/templates";
import { fitPlaces } from "./fit-places";
import { layoutDisconnectedParts } from "./layout-passes";

const START = shapeTemplate("triangle", "any")!;

export function giveOwnSizes(
  shapes: readonly DrawShapeIntent[],
  spec: ConstructionSpec,
  facts: readonly Fact[],
): ConstructionSpec {
  const apart = shapes.filter(
    ({ labels }, i) => !shapes.slice(0, i).some((other) => other.labels.some((one) => labels.includes(one))),
  );
  const coords: Coords = Object.assign({}, ...apart.map((shape) => layOut(shape, spec, facts)));
  const points = spec.points.map((point) => {
    const [x, y] = coords[point.name] ?? [];
    return x !== undefined && y !== undefined && point.kind === "free" ? { ...point, x, y } : { ...point };
  });
  // Each has been laid out as if it were alone.
  layoutDisconnectedParts(points, spec.shapes);
  return { ...spec, points };
}

function layOut(shape: DrawShapeIntent, spec: ConstructionSpec, facts: readonly Fact[]): Coords | undefined {
  const { labels, variant } = shape;
  const isFree = (label: string) => spec.points.some(({ name, kind }) => name === label && kind === "free");
  if (shape.shape !== "triangle" || !labels.every(isFree)) return undefined;
  const placeIn = (corners: readonly Coord[]) => (label: string) => corners[labels.indexOf(label)] ?? NOWHERE;
  const own = facts.filter(({ off }) => Number.isFinite(off(placeIn(START))));
  const some = own.length > 0 ? SOME_OF_FORM.getOr(variant, () => fitTriangle(shape, []) ?? START) : START;
  const isSized = own.some(({ off, tolerance }) => Math.abs(off(placeIn(some))) > tolerance);
  const corners = isSized ? fitTriangle(shape, own) : undefined;
  return corners && fitIntoFive(Object.fromEntries(labels.map((label, i) => [label, corners[i]!])));
}

const NOWHERE: Coord = [Number.NaN, Number.NaN];
/** What any triangle of a form has is no size: here is one of each that isn't its template. */
const SOME_OF_FORM = new LruMap<string, readonly Coord[]>(8);

function fitTriangle(shape: DrawShapeIntent, facts: readonly Fact[]): Coord[] | undefined {
  const { labels } = shape;
  const points = labels.map((name, i) => ({ kind: "free" as const, name, x: START[i]![0], y: START[i]![1] }));
  const relations = [level(labels.slice(1)), ...relationsOfShape(shape), ...facts.map(({ off }) => off)];
  const fitted = fitPlaces({ version: 1, points, shapes: [] }, relations, new Set(), [], false);
  return fitted && labels.map(new Resolver2d(fitted).coord);
}
