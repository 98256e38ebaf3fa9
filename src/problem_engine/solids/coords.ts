/**
 * Where the vertices of a solid are drawn. The base lies in the plane z = 0 and is about three units wide; the apex or
 * the top face stands above it, as high as the figure needs to show what the statement says.
 *
 * This is a drawing, not a solution: only where the metric facts of the statement were solved, the solved places are
 * taken as they are.
 */
import { add, lerp, type Vec2, vec2 } from "../../common/vec2";
import { type Vec3, vec3 } from "../../common/vec3";
import {
  type BaseLayout,
  type BaseVariant,
  DEFAULT_BASE_RADIUS,
  DEFAULT_SOLID_HEIGHT,
  type SolidGeometry,
  type SolidLayoutHints,
  type SolidSpec,
} from "../space_model/solid-types";
import { normalizePrimeMarks, splitPointLabels } from "../text/labels";
import { edgeStart, evalPointExpr2D, layoutBaseShape, meanPoint, onCircle, TRAPEZOID } from "./base-shape";

type Polygon = readonly Vec2[];
const polygon = (...places: [number, number][]): Polygon => places.map(([x, y]) => vec2(x, y));

// ---------------------------------------------------------------------------------------------------------------
// Base polygons

const regular = (count: number): Polygon =>
  Array.from({ length: count }, (_, i) => onCircle(DEFAULT_BASE_RADIUS, 90 + (i * 360) / count));

/** The special vertex or edge of a variant comes first. */
const BASE_POLYGONS: Record<BaseVariant, Polygon> = {
  square: polygon([-1, -1], [1, -1], [1, 1], [-1, 1]),
  rectangle: polygon([-1.5, -1], [1.5, -1], [1.5, 1], [-1.5, 1]),
  parallelogram: polygon([-1.4, -1], [1, -1], [1.4, 1], [-1, 1]),
  rhombus: polygon([0, -1.3], [1.3, 0], [0, 1.3], [-1.3, 0]),
  trapezoid: TRAPEZOID,
  "equilateral-triangle": regular(3),
  triangle: polygon([-1.3, -0.9], [1.4, -0.9], [-0.2, 1.2]),
  "right-triangle": polygon([-1.1, -0.9], [1.5, -0.9], [-1.1, 1.1]),
  "right-isosceles-triangle": polygon([-1.1, -1.1], [1.2, -1.1], [-1.1, 1.2]),
  "isosceles-triangle": polygon([0, 1], [-1.4, -0.6], [1.4, -0.6]),
  "right-trapezoid": polygon([-1.1, -1.1], [1.1, -1.1], [1.1, 0.2], [-1.1, 1.5]),
};

export const defaultBasePolygon = (variant: BaseVariant, count: number): Polygon =>
  count >= 5 ? regular(count) : BASE_POLYGONS[variant];

const ANCHORED_BY_EDGE: ReadonlySet<BaseVariant> = new Set(["right-trapezoid", "trapezoid"]);
/** Variants whose polygon is turned so that its first corner falls on the anchor. */
const ANCHORED_BASE_VARIANTS: ReadonlySet<BaseVariant> = new Set([
  ...ANCHORED_BY_EDGE,
  "right-triangle",
  "right-isosceles-triangle",
  "isosceles-triangle",
]);

/** The polygon with its corners moved on, so that the right angle or the long side falls where the text puts it. */
function rotateBaseToAnchor(
  { baseVariant, baseAnchor, baseLabels }: Pick<SolidSpec, "baseVariant" | "baseAnchor" | "baseLabels">,
  corners: Polygon,
): Polygon {
  const count = baseLabels.length;
  if (!baseAnchor || !ANCHORED_BASE_VARIANTS.has(baseVariant) || corners.length !== count) return corners;
  const start = ANCHORED_BY_EDGE.has(baseVariant)
    ? edgeStart(baseLabels, ...endsOf(baseAnchor))
    : baseLabels.indexOf(baseAnchor);
  return start < 0 ? corners : baseLabels.map((_, i) => corners[(i - start + count) % count]!);
}

const endsOf = (edge: string | undefined): [string, string] => {
  const [a = "", b = ""] = splitPointLabels(edge ?? "");
  return [a, b];
};

// ---------------------------------------------------------------------------------------------------------------
// Putting a solid together

const isPyramidal = ({ flavor }: SolidSpec): boolean => flavor === "pyramid" || flavor === "tetrahedron";
const apexOf = ({ apex }: SolidSpec): string => apex ?? "S";
const topLabelsOf = ({ topLabels, baseLabels }: SolidSpec): readonly string[] =>
  topLabels ?? baseLabels.map((label) => `${label}1`);

function facesOf(spec: SolidSpec): number[][] {
  const base = spec.baseLabels.map((_, i) => i);
  const count = base.length;
  const next = (i: number) => (i + 1) % count;
  if (isPyramidal(spec)) return [base, ...base.map((i) => [i, next(i), count])];
  const top = topLabelsOf(spec).map((_, i) => count + i);
  return [base, top, ...base.map((i) => [i, next(i), count + next(i), count + i])];
}

const geometryOf = (spec: SolidSpec, places: readonly (readonly [string, Vec3])[]): SolidGeometry => ({
  coords: new Map(places),
  vertexOrder: places.map(([label]) => label),
  faces: facesOf(spec),
});

const heightOf = ({ refine }: SolidSpec): number => refine?.height ?? DEFAULT_SOLID_HEIGHT;
const lift = ({ x, y }: Vec2, z: number): Vec3 => vec3(x, y, z);

function buildPyramid(spec: SolidSpec, base: BaseLayout, foot: Vec2): SolidGeometry {
  const corners = spec.baseLabels.map((label) => [label, lift(base.get(label)!, 0)] as const);
  return geometryOf(spec, [...corners, [apexOf(spec), lift(foot, heightOf(spec))]]);
}

/** The top face is the base, shrunk for a frustum, and shifted. */
function buildPrism(spec: SolidSpec, base: BaseLayout): SolidGeometry {
  const corners = spec.baseLabels.map((label) => base.get(label)!);
  const { frustumRatio = 1, slantOffset: [x, y] = [0, 0] } = spec;
  const ratio = frustumRatio > 0 && frustumRatio < 1 ? frustumRatio : 1;
  const middle = meanPoint(corners);
  const above = (i: number) => add(lerp(middle, corners[i % corners.length]!, ratio), vec2(x, y));
  return geometryOf(spec, [
    ...spec.baseLabels.map((label, i) => [label, lift(corners[i]!, 0)] as const),
    ...topLabelsOf(spec).map((label, i) => [label, lift(above(i), heightOf(spec))] as const),
  ]);
}

const layoutOf = (labels: readonly string[], corners: Polygon): BaseLayout =>
  new Map(labels.map((label, i) => [label, corners[i % corners.length]!]));

// ---------------------------------------------------------------------------------------------------------------

/** What the statement says beyond the header holds over the usual layout; solved places hold over everything. */
export function buildSolidCoords(spec: SolidSpec): SolidGeometry {
  const { baseLabels, baseVariant, refine: hints = {} } = spec;
  const solved = readSolvedPlaces(spec, hints.solvedCoords);
  if (solved) return solved;
  const shaped = hints.baseShape && layoutBaseShape(hints.baseShape, baseLabels);
  const usual = rotateBaseToAnchor(spec, defaultBasePolygon(baseVariant, baseLabels.length));
  const base = shaped ?? layoutOf(baseLabels, usual);
  if (!isPyramidal(spec)) return buildPrism(spec, base);
  const told = hints.apexFoot === undefined ? null : evalPointExpr2D(hints.apexFoot, base);
  return buildPyramid(spec, base, told ?? anchoredFoot(spec, base));
}

function readSolvedPlaces(spec: SolidSpec, solved: SolidLayoutHints["solvedCoords"]): SolidGeometry | null {
  if (!solved) return null;
  const labels = [...spec.baseLabels, ...(isPyramidal(spec) ? [apexOf(spec)] : topLabelsOf(spec))];
  const places = labels.map((label) => [label, solved[label] ?? solved[normalizePrimeMarks(label)]] as const);
  const isPlaced = (place: readonly [string, Vec3 | undefined]): place is readonly [string, Vec3] =>
    place[1] !== undefined && [place[1].x, place[1].y, place[1].z].every(Number.isFinite);
  return places.every(isPlaced) ? geometryOf(spec, places) : null;
}

function anchoredFoot({ apexVariant, apexAnchor = "", baseLabels }: SolidSpec, base: BaseLayout): Vec2 {
  const [a, b] = endsOf(apexAnchor).map((label) => base.get(label));
  if (apexVariant === "over-vertex" && a) return a;
  if (apexVariant === "over-edge-mid" && a && b) return lerp(a, b, 0.5);
  return meanPoint(baseLabels.map((label) => base.get(label)!));
}
