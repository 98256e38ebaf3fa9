/**
 * Builds the scene of a figure in space from the steps that were read from its statement.
 *
 * Steps speak of names, objects of ids. A name belongs to one object; planes have names of their own beside those of
 * points and lines. The prefix of an id tells what an object is for, and the drawing reads it: "poly" is a section,
 * "sec" a polygon step.
 */
import { length, lerp, type Vec3 } from "../../common/vec3";
import { computeConvexHull, edgesOf } from "../../figure/hull";
import { createEmptyScene, SCENE_OBJECT_DEFAULTS, type SceneState } from "../plane_model/scene";
import { valueAt } from "../plane_model/scene-kind";
import { heightOver, planeOriginNormal, scenePointWorld } from "../space_model/constraints";
import { orderIntents3d } from "../space_model/intent-names";
import { type Intent3d, type PointConstraint3d, parseIntent3d, type Steps3d } from "../space_model/intents3d";
import {
  findSpaceObject,
  HULL_FLAVOR,
  type SpaceAttrs,
  type SpaceKindName,
  type SpaceObject,
} from "../space_model/objects";
import { INK } from "./figure-colors";
import { REFERENCES } from "./kinds";
import { dropCollinearVertices, largestPolyhedron, orderByAngleInPlane } from "./section";
import { createSceneStore, nextFreeLabel, type SceneStore } from "./store";

/** What a step asks for is not there. */
class IntentBuilder3DError extends Error {
  override readonly name = "IntentBuilder3DError";

  constructor(
    message: string,
    readonly intent?: Intent3d,
  ) {
    super(message);
  }
}

interface Build3dContext {
  readonly store: SceneStore;
  /** Points, and lines and sections that the statement names. */
  readonly nameToId: Map<string, string>;
  readonly planeNameToId: Map<string, string>;
}

/** Throws when a step is malformed or refers to what no step defines. */
export function buildScene3d(intents: readonly Intent3d[]): SceneState<"3d"> {
  const empty = createEmptyScene("3d");
  const context: Build3dContext = {
    store: createSceneStore(empty),
    nameToId: new Map(),
    planeNameToId: new Map(),
  };
  for (const intent of orderIntents3d(intents.map(parseIntent3d))) buildIntent(context, intent.op, intent);
  const { objects, order, counter } = context.store.getState();
  return { objects, order, counter, meta: empty.meta };
}

type Op = keyof Steps3d;
type Handler<O extends Op> = (context: Build3dContext, intent: Steps3d[O]) => void;

const OP_HANDLERS_3D: { readonly [O in Op]: Handler<O> } = {
  connect(context, { from, to, isDashed }) {
    const ends = { p1: resolveName3d(context, from), p2: resolveName3d(context, to) };
    const look = isDashed ? { strokeStyle: "dashed" } : {};
    addSceneObject3d(context, "segment3d", "l", undefined, { ...ends, color: INK, ...look });
  },
  "add-point-3d": (context, { name, constraint, visible }) =>
    addPoint3d(context, name, placeByIds(context, constraint), visible),
  plane: buildPlane3d,
  line(context, { name, ...ends }) {
    const label = name ?? nextFreeLabel(context.store.getState(), "line3d");
    const [p1, p2] = [ends.p1, ends.p2].map((end) => resolveName3d(context, end));
    addSceneObject3d(context, "line3d", "l", label, { p1, p2, ...(name && { showLabel: true }) });
  },
  "cross-section": buildCrossSection,
  sphere(context, { name, half, ...points }) {
    const center = resolveName3d(context, points.center);
    const surfacePoint = resolveName3d(context, points.surfacePoint);
    addSceneObject3d(context, "sphere3d", "sp", name, { center, surfacePoint, ...(half && { half }) });
  },
  circle(context, { name, center, radius }) {
    addSceneObject3d(context, "circle3d", "ci", name, { center: resolveName3d(context, center), radius });
  },
  cone(context, { name, radius, ...round }) {
    const baseCenter = resolveName3d(context, round.baseCenter);
    const apex = resolveName3d(context, round.apex);
    addSceneObject3d(context, "cone3d", "co", name, { baseCenter, apex, radius });
  },
  cylinder(context, { name, radius, topRadius = radius, isHole, ...round }) {
    const baseCenter = resolveName3d(context, round.baseCenter);
    const topCenter = resolveName3d(context, round.topCenter);
    const ends = { baseCenter, topCenter, radius, topRadius };
    addSceneObject3d(context, "cylinder3d", "cy", name, { ...ends, ...(isHole && { isHole }) });
  },
  polygon(context, { name, vertices }) {
    const ids = vertices.map((vertex) => resolveName3d(context, vertex));
    addSceneObject3d(context, "polygon3d", "sec", name, { vertices: ids, color: "#60a5fa" });
  },
  hull(context, { name, vertices, base = 0 }) {
    const ids = vertices.map((vertex) => resolveName3d(context, vertex));
    const places = ids.map((id) => pointWorld3d(context, id));
    const hull = computeConvexHull(places.map(({ x, y, z }) => [x, y, z]));
    const isBase = (on: readonly number[]) => on.length === base && on.every((corner) => corner < base);
    const faces = (hull?.planes ?? [])
      .map(({ on }) => on)
      .toSorted((one, other) => Number(isBase(other)) - Number(isBase(one)));
    const flavor = flavorOf(vertices.length, base);
    addSceneObject3d(context, "polyhedron3d", "ph", name, { flavor, vertices: ids, faces });
  },
};

const flavorOf = (corners: number, base: number): string => {
  if (corners === base + 1) return base === 3 ? "tetrahedron" : "pyramid";
  return corners === 2 * base ? (base === 4 ? "box" : "prism") : HULL_FLAVOR;
};

const buildIntent = <O extends Op>(context: Build3dContext, op: O, intent: Steps3d[O]): void =>
  OP_HANDLERS_3D[op](context, intent);

// ---------------------------------------------------------------------------------------------------------------
// Objects and their names

export function addSceneObject3d<Kind extends SpaceKindName>(
  { store }: Pick<Build3dContext, "store">,
  kind: Kind,
  idPrefix: string,
  label: string | undefined,
  attrs: SpaceAttrs[Kind],
  visible = true,
): string {
  const id = `${idPrefix}${store.getState().counter + 1}`;
  const obj = { ...SCENE_OBJECT_DEFAULTS, id, kind, label: label ?? "", visible, attrs };
  store.dispatch({ type: "ADD", payload: { obj } });
  return id;
}

/** A new point takes its name even from an earlier one. */
function addPoint3d(
  context: Build3dContext,
  name: string,
  constraint: PointConstraint3d,
  visible = true,
): string {
  const id = addSceneObject3d(context, "point3d", "p", name, { constraint }, visible);
  context.nameToId.set(name, id);
  return id;
}

/** Gives a name to a line or section; points keep theirs. */
function registerName(context: Build3dContext, name: string, id: string): void {
  const holder = context.nameToId.get(name);
  if (!holder || !findSpaceObject(context.store.getState(), holder, "point3d"))
    context.nameToId.set(name, id);
}

/** Planes are looked up apart; where the name is free, others may refer to them by it too. */
function registerPlane(context: Build3dContext, name: string, id: string): void {
  context.planeNameToId.set(name, id);
  if (!context.nameToId.has(name)) context.nameToId.set(name, id);
}

function resolveName3d({ nameToId }: Build3dContext, name: string): string {
  const id = nameToId.get(name);
  if (!id) throw new IntentBuilder3DError(`tham chiếu không tồn tại: ${name}`);
  return id;
}

const resolvePlaneName = (context: Build3dContext, name: string): string =>
  context.planeNameToId.get(name) ?? resolveName3d(context, name);

function pointWorld3d({ store }: Build3dContext, id: string): Vec3 {
  const scene = store.getState();
  if (!scene.objects.has(id)) throw new IntentBuilder3DError(`điểm không tồn tại: ${id}`);
  return scenePointWorld(id, scene);
}

// ---------------------------------------------------------------------------------------------------------------
// Points

/** The constraint as the scene holds it: with ids for names. A segment on which a point lies becomes an object. */
function placeByIds(context: Build3dContext, constraint: PointConstraint3d): PointConstraint3d {
  if (constraint.kind !== "onSegmentEdge") return withIds(context, constraint);
  const [p1, p2] = [resolveName3d(context, constraint.a), resolveName3d(context, constraint.b)];
  const label = nextFreeLabel(context.store.getState(), "segment3d");
  const lineId = addSceneObject3d(context, "segment3d", "l", label, { p1, p2 }, false);
  return { kind: "onLine", lineId, t: constraint.t };
}

function withIds(context: Build3dContext, constraint: PointConstraint3d): PointConstraint3d {
  const resolve = (field: string, value: unknown): unknown => {
    if (Array.isArray(value)) return value.map((item) => resolve(field, item));
    const name = String(value);
    return /plane/i.test(field) ? resolvePlaneName(context, name) : resolveName3d(context, name);
  };
  const fields = REFERENCES.get(constraint.kind) ?? [];
  const ids = fields.map((field) => [field, resolve(field, valueAt(constraint, field))]);
  // Every field keeps its type: a name has become an id.
  return { ...constraint, ...Object.fromEntries(ids) } as PointConstraint3d;
}

// ---------------------------------------------------------------------------------------------------------------
// Planes and lines

function buildPlane3d(context: Build3dContext, { name, spec, visible, symbol }: Steps3d["plane"]): void {
  const [p1, p2, p3] = [spec.p1, spec.p2, spec.p3].map((point) => resolveName3d(context, point));
  const attrs = { p1, p2, p3, ...(symbol && { symbol }) };
  registerPlane(context, name, addSceneObject3d(context, "plane3d", "mp", name, attrs, visible));
}

// ---------------------------------------------------------------------------------------------------------------
// Sections

/** Vertices this near to the plane are corners of the section themselves. */
const ON_PLANE = 1e-6;

interface SectionCorner {
  readonly world: Vec3;
  /** Of a vertex of the solid */
  readonly id?: string;
  /** On an edge of it */
  readonly constraint?: PointConstraint3d;
}

/** None where the plane and the solid have no polygon in common. */
function cutSolid(
  { store }: Build3dContext,
  planeId: string,
  solid: SpaceObject<"polyhedron3d"> | undefined,
): readonly SectionCorner[] {
  const scene = store.getState();
  const plane = planeOriginNormal(planeId, scene, "cross-section");
  if (!solid || length(plane.normal) === 0) return [];

  const vertices = solid.attrs.vertices.map((id) => {
    const world = scenePointWorld(id, scene);
    return { id, world, away: heightOver(plane, world) };
  });
  const isOn = ({ away }: { away: number }) => Math.abs(away) < ON_PLANE;
  const crossings = edgesOf(solid.attrs.faces).flatMap(([v, w]) => {
    const [a, b] = [vertices[v], vertices[w]];
    if (!a || !b || isOn(a) || isOn(b) || a.away < 0 === b.away < 0) return [];
    const constraint = { kind: "intersectionLinePlane", a: a.id, b: b.id, plane: planeId } as const;
    return [{ constraint, world: lerp(a.world, b.world, a.away / (a.away - b.away)) }];
  });
  const corners = [
    ...new Map(vertices.filter(isOn).map((corner) => [corner.id, corner])).values(),
    ...crossings,
  ];
  return corners.length < 3 ? [] : dropCollinearVertices(orderByAngleInPlane(corners, plane));
}

function buildCrossSection(context: Build3dContext, intent: Steps3d["cross-section"]): void {
  const scene = context.store.getState();
  const around = cutSolid(context, resolvePlaneName(context, intent.plane), largestPolyhedron(scene));
  if (around.length === 0) return;
  const vertices = around.flatMap(({ id, constraint }) =>
    constraint ? addSceneObject3d(context, "point3d", "p", "", { constraint }) : (id ?? []),
  );
  const id = addSceneObject3d(context, "polygon3d", "poly", intent.name, { vertices, color: "#34d399" });
  if (intent.name) registerName(context, intent.name, id);
}
