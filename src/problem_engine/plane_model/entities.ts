/** A plane figure as data: named points and shapes that refer to one another by name. */
interface PointKinds {
  free: { x: number; y: number };
  midpoint: { p1: string; p2: string };
  /** `t` runs from 0 at the first of the line's two names to 1 at the second. */
  onLine: { lineId: string; t: number };
  onCircle: { circleId: string; theta: number };
  perpFoot: { from: string; onLine: string };
  circumcenter: { vertices: string[] };
  incenter: { vertices: string[] };
  centroid: { vertices: string[] };
  orthocenter: { vertices: string[] };
  /** Two lines or circles; `branch` picks one of two meeting points. */
  intersection: { ref1: string; ref2: string; branch?: 0 | 1 };
  /** The meeting point that is not `other`. */
  secondIntersection: { line: string; circle: string; other: string };
  /** `which` 0 lies on the left of the way from the first centre to the second. */
  circleIntersection: { c1: string; c2: string; which: 0 | 1 };
  circleSecondIntersection: { c1: string; c2: string; exclude: string };
  /** Touch point of a tangent from the outside point `from`. */
  tangentPointExt: { from: string; circle: string; which: 0 | 1 };
  reflectPoint: { of: string; through: string };
  reflectLine: { of: string; through: string };
  /** Σ weight·point */
  affine: { points: string[]; weights: number[] };
}

interface Hideable {
  visible?: boolean;
}
interface LineKinds {
  segment: { p1: string; p2: string };
  line: { p1: string; p2: string };
  ray: { origin: string; through: string };
  perpendicular: { throughPoint: string; toLine: string } & Hideable;
  parallel: { throughPoint: string; toLine: string } & Hideable;
  perpBisector: { p1: string; p2: string } & Hideable;
  angleBisector: { p1: string; vertex: string; p2: string } & Hideable;
}
interface CircleKinds {
  circleCP: { center: string; surfacePoint: string } & Hideable;
  circleCR: { center: string; radius: number };
  circleDiameter: { p1: string; p2: string } & Hideable;
}
interface Kinds extends PointKinds, LineKinds, CircleKinds {
  polygon: { vertices: string[] };
}

export type EntityOf<K extends keyof Kinds> = { name: string; kind: K } & Kinds[K];
type AnyOf<K extends keyof Kinds> = { [Each in K]: EntityOf<Each> }[K];
export type PointEntity = AnyOf<keyof PointKinds>;
export type LineEntity = AnyOf<keyof LineKinds>;
export type CircleEntity = AnyOf<keyof CircleKinds>;
export type ShapeEntity = LineEntity | CircleEntity | EntityOf<"polygon">;
type SpecEntity = PointEntity | ShapeEntity;

/** The order of both lists counts: for ties between equals, and for the layout. */
export interface ConstructionSpec {
  points: PointEntity[];
  shapes: ShapeEntity[];
}

export const isCircle = (shape: SpecEntity): shape is CircleEntity =>
  ["circleCP", "circleCR", "circleDiameter"].includes(shape.kind);
export const isLineLike = (shape: ShapeEntity): shape is LineEntity =>
  shape.kind !== "polygon" && !isCircle(shape);

/** All names that an entity refers to. */
export const collectEntityRefs = ({ name: _, kind: __, ...fields }: SpecEntity): string[] =>
  Object.values(fields).flatMap((value: unknown) =>
    [value].flat().filter((part): part is string => typeof part === "string"),
  );
