/** Lines that join a finished scene in space. */
import { cross, dot, length, sub, type Vec3 } from "../../common/vec3";
import type { SceneState } from "../plane_model/scene";
import { heightOver, planeOriginNormal } from "../space_model/constraints";
import { buildDrawingModel } from "../space_model/drawing";
import { spaceObjectsOf } from "../space_model/objects";
import { addSceneObject3d } from "./build";
import { INK } from "./figure-colors";
import { createSceneStore } from "./store";

/** Points of one line or plane are no farther apart from it. */
const EXACT = 1e-6;

type Ids = readonly string[];

/** The scene with more lines: segments between two of its points, and lines in which two planes meet, each given by three of them. */
export function addLines(
  scene: SceneState<"3d">,
  segments: readonly Ids[],
  meetings: readonly (readonly [Ids, Ids])[],
): SceneState<"3d"> {
  const store = createSceneStore(scene);
  for (const [p1 = "", p2 = ""] of segments)
    addSceneObject3d({ store }, "segment3d", "l", undefined, { p1, p2, color: INK });
  for (const planes of meetings) {
    const [plane1 = "", plane2 = ""] = planes.map(([p1, p2, p3]) =>
      addSceneObject3d({ store }, "plane3d", "pl", undefined, { p1, p2, p3 }, false),
    );
    const construction = { kind: "planePlaneIntersection", plane1, plane2 } as const;
    addSceneObject3d({ store }, "line3d", "l", undefined, { construction });
  }
  const whole = () => ({ ...store.getState(), meta: scene.meta });
  for (const { id, ends } of findNeedless(whole())) {
    store.dispatch({ type: "DELETE", payload: { id } });
    const [p1, p2] = ends;
    if (p1 && p2) addSceneObject3d({ store }, "segment3d", "l", undefined, { p1, p2 });
  }
  return whole();
}

/**
 * Lines without a name in which two planes meet, where those are parallel or something else shows the line; and where two points of the
 * figure lie on it, which become its ends.
 */
function findNeedless(scene: SceneState<"3d">): { id: string; ends: Ids }[] {
  const meetings = spaceObjectsOf(scene, "line3d").flatMap(({ id, attrs: { construction, showLabel } }) =>
    construction?.kind === "planePlaneIntersection" && !showLabel ? [{ id, ...construction }] : [],
  );
  if (meetings.length === 0) return [];
  const { points, lines, polyhedra, polygons } = buildDrawingModel(scene);
  const sides = polygons.flatMap(({ points }) =>
    points.map((a, i) => ({ id: "", a, b: points[(i + 1) % points.length]! })),
  );
  const seen = [
    ...lines,
    ...sides,
    ...polyhedra.flatMap(({ edges }) => edges.map(({ a, b }) => ({ id: "", a, b }))),
  ];
  return meetings.flatMap(({ id, plane1, plane2 }, i) => {
    const planes = [plane1, plane2].map((plane) => planeOriginNormal(plane, scene, "line3d"));
    const isIn = (p: Vec3) => planes.every((plane) => Math.abs(heightOver(plane, p)) < EXACT);
    const way = cross(planes[0]!.normal, planes[1]!.normal);
    const later = new Set(meetings.slice(i).map((meeting) => meeting.id));
    if (length(way) < EXACT || seen.some((line) => !later.has(line.id) && isIn(line.a) && isIn(line.b)))
      return [{ id, ends: [] }];
    const own = points.filter(({ visible, world }) => visible && isIn(world));
    const [first, ...others] = own.sort((p, q) => dot(sub(p.world, q.world), way));
    const last = others.at(-1);
    return first && last ? [{ id, ends: [first.id, last.id] }] : [];
  });
}
