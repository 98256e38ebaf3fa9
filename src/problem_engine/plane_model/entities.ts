/**
 * A plane figure as data: named points and shapes that refer to one another by
 * name. `ENTITY_KINDS` is the one table of what each kind holds, what its
 * fields refer to and how it stands in a scene; types, checks, dependencies and
 * scene objects are all read from it.
 */
import * as z from "zod";
import { listRefFields, mapRefFields, type Ref, type RefTable } from "./refs";
import { SCENE_OBJECT_DEFAULTS, type SceneObject } from "./scene";

type EntityRole = "point" | "segment" | "line" | "ray" | "lineConstruction" | "polygon" | "circle";

/** What a reference must name, with the word for it in messages. */
export const REF_ROLE_TEXTS = {
  point: "point",
  "line-like": "line-like",
  circle: "circle",
  segment: "segment",
  "line-or-circle": "line-like hoặc circle",
} as const;
type EntityRefRole = keyof typeof REF_ROLE_TEXTS;
type Refs = RefTable<EntityRefRole>;
type Attrs = Record<string, unknown>;

/** A letter, then up to 11 letters, digits, "_", primes or subscript digits. */
export const entityName = z.string().regex(/^[A-Za-z][A-Za-z0-9_'₀-₉]{0,11}$/);
const name = entityName;
const names = z.array(name);
const three = names.length(3);
const finite = z.number();
const positive = z.number().positive();
const which = z.union([z.literal(0), z.literal(1)]);
const visible = z.boolean().optional();

const scaled = { scale: positive.optional(), offset: finite.optional() };
const distance = z.discriminatedUnion("kind", [
  z.object({ kind: z.literal("circleRadius"), circle: name, ...scaled }),
  z.object({ kind: z.literal("segmentLength"), p1: name, p2: name, ...scaled }),
  z.object({ kind: z.literal("literal"), value: positive, ...scaled }),
]);

interface Row<Role extends EntityRole, Fields extends z.ZodRawShape> {
  role: Role;
  /** Of the ids in a scene. */
  prefix: string;
  fields: Fields;
  refs: Refs;
  /** The attributes of the scene object, from the fields with ids for names. */
  attrs: ToAttrs;
}
type ToAttrs = (fields: Attrs, kind: string) => Attrs;

/** A record that holds how the object is constructed, under the kind's own or another name. */
const constructed = (as?: string) => (fields: Attrs, kind: string) => ({
  construction: { kind: as ?? kind, ...fields },
});

const point = <F extends z.ZodRawShape>(
  fields: F,
  refs: Refs = {},
  constraint: ToAttrs = (own, kind) => ({ kind, ...own }),
): Row<"point", F> => ({
  role: "point",
  prefix: "p",
  fields,
  refs,
  attrs: (own, kind) => ({ constraint: constraint(own, kind) }),
});

const line = <F extends z.ZodRawShape>(fields: F, refs: Refs): Row<"lineConstruction", F> => ({
  role: "lineConstruction",
  prefix: "l",
  fields,
  refs,
  attrs: constructed(),
});

const circle = <F extends z.ZodRawShape>(fields: F, refs: Refs, attrs: ToAttrs): Row<"circle", F> => ({
  role: "circle",
  prefix: "c",
  fields,
  refs,
  attrs,
});

const own = (fields: Attrs): Attrs => fields;
const mirrored =
  (mirror: "center" | "line"): ToAttrs =>
  ({ of, through }, kind) => ({ kind: "transformed", source: of, transform: { kind, [mirror]: through } });
const directed = line(
  { throughPoint: name, toLine: name, visible },
  { throughPoint: "point", toLine: "line-like" },
);
const ENDS = { p1: "point", p2: "point" } as const;
const TRIANGLE = { vertices: "point" } as const;

export const ENTITY_KINDS = {
  free: point({ x: finite, y: finite }),
  midpoint: point({ p1: name, p2: name, visible }, ENDS),
  onPerpBisector: point({ p1: name, p2: name, t: finite.optional() }, ENDS, ({ p1, p2, t }, kind) => ({
    kind,
    p1,
    p2,
    t: t ?? 3,
  })),
  onSegment: point({ segmentId: name, t: finite.min(0).max(1) }, { segmentId: "segment" }),
  onLine: point(
    { lineId: name, t: finite, outsideCircle: name.optional() },
    { lineId: "line-like", outsideCircle: "circle" },
  ),
  onCircle: point(
    { circleId: name, theta: finite, from: name.optional() },
    { circleId: "circle", from: "point" },
  ),
  perpFoot: point({ from: name, onLine: name }, { from: "point", onLine: "line-like" }),
  circumcenter: point({ vertices: three }, TRIANGLE),
  incenter: point({ vertices: three }, TRIANGLE),
  centroid: point({ vertices: three }, TRIANGLE),
  orthocenter: point({ vertices: three }, TRIANGLE),
  intersection: {
    role: "point",
    prefix: "i",
    fields: { ref1: name, ref2: name, branch: which.optional() },
    refs: { ref1: "line-or-circle", ref2: "line-or-circle" },
    attrs: own,
  },
  secondIntersection: point(
    { line: name, circle: name, other: name },
    { line: "line-like", circle: "circle", other: "point" },
  ),
  circleIntersection: point({ c1: name, c2: name, which }, { c1: "circle", c2: "circle" }),
  circleSecondIntersection: point(
    { c1: name, c2: name, exclude: name },
    { c1: "circle", c2: "circle", exclude: "point" },
  ),
  tangencyPoint: point({ circle: name, onLine: name }, { circle: "circle", onLine: "line-like" }),
  tangentPointExt: point({ from: name, circle: name, which }, { from: "point", circle: "circle" }),
  arcMidpoint: point(
    { circle: name, a: name, b: name, containing: name.optional(), notContaining: name.optional() },
    { circle: "circle", a: "point", b: "point", containing: "point", notContaining: "point" },
  ),
  onArc: point(
    {
      circle: name,
      a: name,
      b: name,
      mode: z.enum(["minor", "major", "notContaining", "containing"]),
      t: finite.gt(0).lt(1),
      ref: name.optional(),
    },
    { circle: "circle", a: "point", b: "point", ref: "point" },
  ),
  excenter: point({ vertices: three, opposite: name }, { vertices: "point", opposite: "point" }),
  mixtilinearPoint: point(
    { vertices: three, which: z.enum(["center", "touch"]), center: name.optional() },
    { vertices: "point", center: "point" },
  ),
  reflectPoint: point({ of: name, through: name }, { of: "point", through: "point" }, mirrored("center")),
  reflectLine: point({ of: name, through: name }, { of: "point", through: "line-like" }, mirrored("line")),
  pointAtDistance: point(
    { from: name, through: name, distance, origin: z.literal("from").optional() },
    { from: "point", through: "point", distance: { circle: "circle", ...ENDS } },
  ),
  commonTangentPoint: point(
    { circles: names.length(2), on: which, variant: z.enum(["external", "internal"]), side: which },
    { circles: "circle" },
  ),
  affine: point(
    {
      points: names.min(2).max(8),
      weights: z.array(finite).min(2).max(8),
      rot: z.array(finite).min(2).max(8).optional(),
      awayFrom: name.optional(),
    },
    { points: "point", awayFrom: "point" },
  ),

  segment: { role: "segment", prefix: "s", fields: { p1: name, p2: name }, refs: ENDS, attrs: own },
  line: { role: "line", prefix: "l", fields: { p1: name, p2: name }, refs: ENDS, attrs: own },
  ray: {
    role: "ray",
    prefix: "r",
    fields: { origin: name, through: name },
    refs: { origin: "point", through: "point" },
    attrs: own,
  },
  perpendicular: directed,
  parallel: directed,
  perpBisector: line({ p1: name, p2: name, visible }, ENDS),
  angleBisector: line({ p1: name, vertex: name, p2: name, visible }, { ...ENDS, vertex: "point" }),
  lineThrough: line({ points: names.min(2), visible }, { points: "point" }),
  radicalAxis: line({ circle1: name, circle2: name }, { circle1: "circle", circle2: "circle" }),
  tangent: line(
    { throughPoint: name, toCircle: name, branch: z.union([which, z.literal("on")]).optional() },
    { throughPoint: "point", toCircle: "circle" },
  ),
  polygon: {
    role: "polygon",
    prefix: "poly",
    fields: { vertices: names.min(3) },
    refs: TRIANGLE,
    attrs: own,
  },
  circleCP: circle(
    { center: name, surfacePoint: name, visible },
    { center: "point", surfacePoint: "point" },
    own,
  ),
  circle3: circle({ p1: name, p2: name, p3: name }, { ...ENDS, p3: "point" }, constructed("circumscribed")),
  circleDiameter: circle({ p1: name, p2: name, visible }, ENDS, constructed("diameter")),
  circleCR: circle({ center: name, radius: positive }, { center: "point" }, own),
  incircle: circle({ vertices: three }, TRIANGLE, ({ vertices }, kind) => ({ kind, vertices })),
  excircle: circle(
    { vertices: three, opposite: name },
    { vertices: "point", opposite: "point" },
    ({ vertices, opposite }, kind) => {
      const [p1, p2, p3] = Array.isArray(vertices) ? vertices : [];
      return { construction: { kind, p1, p2, p3, opposite } };
    },
  ),
} satisfies Record<string, Row<EntityRole, z.ZodRawShape>>;

type Table = typeof ENTITY_KINDS;
export type EntityKind = keyof Table;
export type EntityOf<K extends EntityKind> = { name: string; kind: K } & z.infer<
  z.ZodObject<Table[K]["fields"]>
>;
export type SpecEntity = { [K in EntityKind]: EntityOf<K> }[EntityKind];
type KindsOf<Role extends EntityRole> = {
  [K in EntityKind]: Table[K]["role"] extends Role ? K : never;
}[EntityKind];
type PointKind = KindsOf<"point">;
type CircleKind = KindsOf<"circle">;
type LineKind = KindsOf<"segment" | "line" | "ray" | "lineConstruction">;
export type PointEntity = { [K in PointKind]: EntityOf<K> }[PointKind];
export type ShapeEntity = Exclude<SpecEntity, PointEntity>;
export type CircleEntity = Extract<SpecEntity, { kind: CircleKind }>;
export type LineEntity = Extract<SpecEntity, { kind: LineKind }>;

/** The order of both lists counts: for ids, for ties between equals, for the layout. */
export interface ConstructionSpec {
  version: 1;
  points: PointEntity[];
  shapes: ShapeEntity[];
  /** Where further definitions of points would put them, under other names. */
  retold?: readonly PointEntity[];
}

const roleOf = (entity: SpecEntity): EntityRole => ENTITY_KINDS[entity.kind].role;
const LINE_ROLES: ReadonlySet<EntityRole> = new Set(["segment", "line", "ray", "lineConstruction"]);

export const isPoint = (entity: SpecEntity): entity is PointEntity => roleOf(entity) === "point";
export const isCircle = (entity: SpecEntity): entity is CircleEntity => roleOf(entity) === "circle";
export const isLineLike = (entity: SpecEntity): entity is LineEntity => LINE_ROLES.has(roleOf(entity));

/** Whether an entity is what a reference asks for. */
export const REF_ROLES: Record<EntityRefRole, (entity: SpecEntity) => boolean> = {
  point: isPoint,
  "line-like": isLineLike,
  circle: isCircle,
  segment: (entity) => entity.kind === "segment",
  "line-or-circle": (entity) => isLineLike(entity) || isCircle(entity),
};

/** Every name the entity refers to, with what it must be and the field it stands in. */
export const entityRefs = (entity: SpecEntity): Ref<EntityRefRole>[] =>
  listRefFields(entity, ENTITY_KINDS[entity.kind].refs);

/** The names an entity depends on: `opposite` only repeats one of the vertices. */
export const collectEntityRefs = (entity: SpecEntity): string[] =>
  entityRefs(entity).flatMap((ref) => (ref.path === "opposite" ? [] : [ref.name]));

/** The scene object of an entity; `idOf` gives the scene id of a name. */
export function emitEntity(
  entity: SpecEntity,
  idOf: (name: string) => string,
  isCircleName: (name: string) => boolean,
): SceneObject {
  const { role, refs, attrs } = ENTITY_KINDS[entity.kind];
  const { name, kind, visible, ...fields } = mapRefFields(entity, refs, idOf);
  const common = { ...SCENE_OBJECT_DEFAULTS, id: idOf(entity.name), label: entity.name };
  if (entity.kind === "intersection")
    return { ...common, kind: "intersection", attrs: intersectionAttrs(entity, fields, isCircleName) };
  return {
    ...common,
    kind: role === "lineConstruction" ? "line" : role,
    visible: visible !== false,
    attrs: attrs(fields, entity.kind),
  };
}

function intersectionAttrs(
  { ref1, ref2, branch = 0 }: EntityOf<"intersection">,
  fields: Attrs,
  isCircleName: (name: string) => boolean,
): Attrs {
  const circles = [ref1, ref2].filter(isCircleName).length;
  const refs = { ref1: fields.ref1, ref2: fields.ref2 };
  if (circles === 0) return { kind: "lineLine", ...refs };
  return { kind: circles === 2 ? "circleCircle" : "lineCircle", ...refs, branch };
}
