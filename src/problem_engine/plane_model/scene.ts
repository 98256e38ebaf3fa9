/**
 * A scene is a built figure as objects with ids, of the plane or of space.
 * What an object of a kind may hold is known to the kinds that register here.
 */

export interface SceneObject {
  id: string;
  kind: string;
  /** The name in the construction. */
  label: string;
  visible: boolean;
  locked: boolean;
  layer: string;
  schemaVersion: 1;
  attrs: Record<string, unknown>;
}

type SceneDomain = "2d" | "3d" | "graph2d";

const SCENE_VIEWS = {
  "2d": { bbox: [-10, 10, 10, -10], showAxis: false, showGrid: false },
  "3d": { bbox3D: [-3, -3, -3, 3, 3, 3], azimuth: 0.7, elevation: 0.4 },
  graph2d: { xMin: -10, xMax: 10, yMin: -10, yMax: 10, showAxis: true, showGrid: true },
} satisfies Record<SceneDomain, object>;

export interface SceneState<Domain extends SceneDomain = SceneDomain> {
  objects: Map<string, SceneObject>;
  /** The ids in the order in which the objects were added. */
  order: string[];
  counter: number;
  meta: { domain: Domain; version: 1; view: (typeof SCENE_VIEWS)[Domain] };
}

export const SCENE_OBJECT_DEFAULTS = {
  visible: true,
  locked: false,
  layer: "default",
  schemaVersion: 1,
} as const;

export const createEmptyScene = <Domain extends SceneDomain>(domain: Domain): SceneState<Domain> => ({
  objects: new Map(),
  order: [],
  counter: 0,
  meta: { domain, version: 1, view: structuredClone(SCENE_VIEWS[domain]) },
});

export interface SceneKind {
  type: string;
  /** Throws on attributes that an object of this kind can't have. */
  validate?(attrs: Record<string, unknown>): void;
  /** The ids of the objects that must exist for this one. */
  dependsOn(attrs: Record<string, unknown>): string[];
}

export const SCENE_KIND_REGISTRY = new Map<string, SceneKind>();

export function registerSceneKind(kind: SceneKind): void {
  if (SCENE_KIND_REGISTRY.has(kind.type))
    console.warn(`[scene] kind "${kind.type}" đã được đăng ký — ghi đè định nghĩa cũ`);
  SCENE_KIND_REGISTRY.set(kind.type, kind);
}

export function getSceneKind(type: string): SceneKind {
  const kind = SCENE_KIND_REGISTRY.get(type);
  if (!kind) throw new Error(`[scene] unknown kind: ${type}`);
  return kind;
}

const LINE_ENDS = new Map<string, readonly [string, string]>([
  ["segment3d", ["p1", "p2"]],
  ["line3d", ["p1", "p2"]],
  ["ray3d", ["origin", "through"]],
  ["vector3d", ["from", "to"]],
]);

const texts = (values: readonly unknown[]): string[] =>
  values.filter((value) => typeof value === "string" && value !== "") as string[];

/** The two point ids of a line in space; a constructed line has none. */
export function sceneLineEndpoints(scene: SceneState, id: string): [string, string] | null {
  const line = scene.objects.get(id);
  const ends = line && LINE_ENDS.get(line.kind);
  const [a, b] = ends ? texts(ends.map((field) => line.attrs[field])) : [];
  return a !== undefined && b !== undefined ? [a, b] : null;
}

/** Three point ids that fix a plane in space. */
export function scenePlanePoints(scene: SceneState, id: string): [string, string, string] | null {
  const plane = scene.objects.get(id);
  if (plane?.kind !== "plane3d") return null;
  const { p1, p2, p3, construction } = plane.attrs;
  const own = texts([p1, p2, p3]);
  const [a, b, c] = own.length === 3 ? own : polygonOf(scene, construction);
  return a !== undefined && b !== undefined && c !== undefined ? [a, b, c] : null;
}

function polygonOf(scene: SceneState, construction: unknown): string[] {
  if (!(construction instanceof Object) || !("kind" in construction) || !("polygonId" in construction))
    return [];
  if (construction.kind !== "planeFromPolygon" || typeof construction.polygonId !== "string") return [];
  const polygon = scene.objects.get(construction.polygonId);
  const vertices = polygon?.kind === "polygon3d" ? polygon.attrs.vertices : undefined;
  return Array.isArray(vertices) ? texts(vertices) : [];
}
