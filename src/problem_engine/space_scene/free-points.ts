/**
 * Points that the statement leaves free on their edges may stand so that a plane misses an edge it is told to cut. Then they move,
 * one at a time, until it cuts all of them.
 */
import { dot, sub } from "../../common/vec3";
import type { SceneState } from "../plane_model/scene";
import { buildScene3d } from "./build";
import { planeOriginNormal, scenePointWorld } from "./constraints";
import type { Intent3d } from "./intents3d";
import { spaceObjectsOf } from "./objects";

/** Where else a free point may go, the clearest places first. */
const SHARES = [0.5, 0.58, 0.35, 0.65, 0.28, 0.72, 0.8, 0.2];
/** A cut nearer to an end than this part of the edge is hard to see. */
const MARGIN = 0.06;

/** In how many named points a plane misses the edge of the solid that it should cut there. */
function missedCuts(scene: SceneState<"3d">): number {
  const corners = new Set(spaceObjectsOf(scene, "polyhedron3d").flatMap(({ attrs }) => attrs.vertices));
  return spaceObjectsOf(scene, "point3d").filter(({ label, attrs: { constraint } }) => {
    const isCut = constraint.kind === "intersectionLinePlane" && label !== "";
    if (!isCut || !corners.has(constraint.a) || !corners.has(constraint.b)) return false;
    const { origin, normal } = planeOriginNormal(constraint.plane, scene, "missedCuts");
    const [from, to] = [constraint.a, constraint.b].map((id) =>
      dot(sub(scenePointWorld(id, scene), origin), normal),
    );
    const share = from! / (from! - to!);
    return !(share > MARGIN && share < 1 - MARGIN);
  }).length;
}

/** The scene of the steps, with free points where every plane cuts what it should if there is such a place. */
export function buildSettledScene(intents: readonly Intent3d[]): SceneState<"3d"> {
  const first = buildScene3d(intents);
  let best = { scene: first, missed: missedCuts(first) };
  for (const [i, step] of intents.entries()) {
    if (step.op !== "add-point-3d" || step.constraint.kind !== "onSegmentEdge" || !step.constraint.isFree)
      continue;
    for (const t of SHARES) {
      if (best.missed === 0) return best.scene;
      const scene = buildScene3d(intents.with(i, { ...step, constraint: { ...step.constraint, t } }));
      const missed = missedCuts(scene);
      if (missed < best.missed) best = { scene, missed };
    }
  }
  return best.scene;
}
