/**
 * Where the vertices of a solid are drawn. The base lies in the plane z = 0 and is about three units wide; the apex or
 * the top face stands above it, as high as the figure needs to show what the statement says.
 *
 * This is a drawing, not a solution: only where the metric facts of the statement were solved, the solved places are
 * taken as they are.
 */
import { add, distance, lerp, sub, type Vec2, vec2 } from "../../common/vec2";
import { type Vec3, vec3 } from "../../common/vec3";
import {
  type BaseLayout,
  DEFAULT_BASE_RADIUS,
  DEFAULT_SOLID_HEIGHT,
  type HeightHint,
  type PointExpr,
  type SolidGeometry,
  type SolidLayoutHints,
  type SolidSpec,
} from "../space_model/solid-types";
import { layoutBaseShape, meanPoint, onCircle } from "./base-shape";
import { evalPointExpr3D } from "./residuals";

/** The base where nothing tells its shape. */
function usualBase({ flavor, baseLabels }: SolidSpec): BaseLayout {
  const count = baseLabels.length;
  if (count === 4)
    return layoutBaseShape({ kind: flavor === "box" ? "parallelogram" : "square" }, baseLabels)!;
  const triangle = [vec2(-1.3, -0.9), vec2(1.4, -0.9), vec2(-0.2, 1.2)];
  const corner = (i: number) => onCircle(DEFAULT_BASE_RADIUS, 90 + (i * 360) / count);
  return new Map(baseLabels.map((label, i) => [label, count === 3 ? triangle[i]! : corner(i)]));
}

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

const lift = ({ x, y }: Vec2, z: number): Vec3 => vec3(x, y, z);
const pointOn = (base: BaseLayout, told: PointExpr): Vec2 | null =>
  evalPointExpr3D(told, {
    places: new Map([...base].map(([label, corner]) => [label, lift(corner, 0)])),
    edgeParams: new Map(),
  });

function buildPyramid(spec: SolidSpec, base: BaseLayout, foot: Vec2, height: number): SolidGeometry {
  const corners = spec.baseLabels.map((label) => [label, lift(base.get(label)!, 0)] as const);
  return geometryOf(spec, [...corners, [apexOf(spec), lift(foot, height)]]);
}

/** The top face is the base, shrunk for a frustum, and shifted. */
function buildPrism(spec: SolidSpec, base: BaseLayout, shift: Vec2, height: number): SolidGeometry {
  const corners = spec.baseLabels.map((label) => base.get(label)!);
  const { frustumRatio = 1 } = spec;
  const ratio = frustumRatio > 0 && frustumRatio < 1 ? frustumRatio : 1;
  const middle = meanPoint(corners);
  const above = (i: number) => add(lerp(middle, corners[i % corners.length]!, ratio), shift);
  return geometryOf(spec, [
    ...spec.baseLabels.map((label, i) => [label, lift(corners[i]!, 0)] as const),
    ...topLabelsOf(spec).map((label, i) => [label, lift(above(i), height)] as const),
  ]);
}

const slantOf = ({ slantOffset: [x, y] = [0, 0] }: SolidSpec): Vec2 => vec2(x, y);

// ---------------------------------------------------------------------------------------------------------------
// With what the rest of the statement says

export function buildSolidCoords(spec: SolidSpec): SolidGeometry {
  const { refine: hints = {} } = spec;
  const solved = readSolvedPlaces(spec, hints.solvedCoords);
  if (solved) return solved;
  const base = (hints.baseShape && layoutBaseShape(hints.baseShape, spec.baseLabels)) ?? usualBase(spec);
  if (!isPyramidal(spec))
    return (
      buildRefinedPrism(spec, hints, base) ?? buildPrism(spec, base, slantOf(spec), DEFAULT_SOLID_HEIGHT)
    );
  const told = hints.apexFoot === undefined ? null : pointOn(base, hints.apexFoot);
  const foot = told ?? meanPoint([...base.values()]);
  const height = heightOf(hints.height, base) ?? DEFAULT_SOLID_HEIGHT;
  return buildPyramid(spec, base, foot, height);
}

function readSolvedPlaces(spec: SolidSpec, solved: SolidLayoutHints["solvedCoords"]): SolidGeometry | null {
  if (!solved) return null;
  const labels = [...spec.baseLabels, ...(isPyramidal(spec) ? [apexOf(spec)] : topLabelsOf(spec))];
  const places = labels.map((label) => [label, solved[label]] as const);
  const isPlaced = (place: readonly [string, Vec3 | undefined]): place is readonly [string, Vec3] =>
    place[1] !== undefined && [place[1].x, place[1].y, place[1].z].every(Number.isFinite);
  return places.every(isPlaced) ? geometryOf(spec, places) : null;
}

function buildRefinedPrism(spec: SolidSpec, hints: SolidLayoutHints, base: BaseLayout): SolidGeometry | null {
  const placed = placeTop(spec, hints, base);
  if (!placed) return null;
  const { shift, foot } = placed;
  const height = heightOf(hints.height, base) ?? DEFAULT_SOLID_HEIGHT;
  const { slantAngleDeg: angle = 0 } = hints;
  if (!(angle > 0 && angle < 90)) return buildPrism(spec, base, shift, height);

  const slope = Math.tan((angle * Math.PI) / 180);
  if (foot) {
    const reach = Math.hypot(shift.x, shift.y);
    const slanted = reach > 1e-4 ? Math.min(8, Math.max(0.4, reach * slope)) : height;
    return buildPrism(spec, base, shift, slanted);
  }
  const reach = Math.min(2.8, height / slope);
  return buildPrism(spec, base, vec2(reach, 0), reach * slope);
}

/** How far the top is shifted, and the foot of the top vertex when the statement tells it. */
function placeTop(
  spec: SolidSpec,
  { topFoot }: SolidLayoutHints,
  base: BaseLayout,
): { shift: Vec2; foot?: Vec2 } | null {
  if (!topFoot) return { shift: slantOf(spec) };
  const below = base.get(spec.baseLabels[topLabelsOf(spec).indexOf(topFoot.vertex)] ?? "");
  const foot = pointOn(base, topFoot.foot);
  return below && foot ? { shift: sub(foot, below), foot } : null;
}

/** Null where nothing tells it. */
function heightOf(hint: HeightHint | undefined, base: BaseLayout): number | null {
  const [a, b] = [...base.values()];
  if (hint === "cube") return 2;
  return hint && a && b ? distance(a, b) * Math.sqrt(2 / 3) : null;
}
