/**
 * Points that the statement leaves free on their edges may stand so that a plane misses an edge it is told to cut, or that lines
 * meet far away or in a heap of other points. Then they move, one at a time, to where the figure is clearer.
 */
import { distance } from "../../common/vec3";
import type { SceneState } from "../plane_model/scene";
import { heightOver, planeOriginNormal, scenePointWorld } from "../space_model/constraints";
import { centroid3D } from "../space_model/geometry";
import type { Intent3d } from "../space_model/intents3d";
import { spaceObjectsOf } from "../space_model/objects";
import { buildObjects3d } from "./build";
import { findSceneFaults } from "./verify";

/** Where else a free point may go, the clearest places first; never where it would pass for a midpoint. */
const SHARES = [0.42, 0.58, 0.35, 0.65, 0.28, 0.72, 0.8, 0.2];
/** A cut nearer to an end than this part of the edge is hard to see. */
const MARGIN = 0.06;

/** In how many named points a plane misses the edge of the solid that it should cut there. */
function missedCuts(scene: SceneState<"3d">): number {
  const corners = new Set(spaceObjectsOf(scene, "polyhedron3d").flatMap(({ attrs }) => attrs.vertices));
  return spaceObjectsOf(scene, "point3d").filter(({ label, attrs: { constraint } }) => {
    const isCut = constraint.kind === "intersectionLinePlane" && label !== "";
    if (!isCut || !corners.has(constraint.a) || !corners.has(constraint.b)) return false;
    const plane = planeOriginNormal(constraint.plane, scene, "missedCuts");
    const [from, to] = [constraint.a, constraint.b].map((id) =>
      heightOver(plane, scenePointWorld(id, scene)),
    );
    const share = from! / (from! - to!);
    return !(share > MARGIN && share < 1 - MARGIN);
  }).length;
}

/** In radii of the solid: how near to another point a meeting point may lie, and how far from the middle. */
const NEAREST = 0.3;
const FARTHEST = 2;

/** By how much meeting points are nearer to others or farther away than that. */
function clutter(scene: SceneState<"3d">): number {
  const points = spaceObjectsOf(scene, "point3d")
    .filter(({ visible, label }) => visible && label !== "")
    .map(({ id, attrs }) => ({ kind: attrs.constraint.kind, at: scenePointWorld(id, scene) }));
  const corners = points.filter(({ kind }) => kind === "free").map(({ at }) => at);
  const middle = centroid3D(corners);
  const radius = Math.max(...corners.map((at) => distance(at, middle)));
  const excesses = points
    .filter(({ kind }) => kind.startsWith("intersection"))
    .flatMap((point) => [
      Math.min(1, distance(point.at, middle) / radius / FARTHEST - 1),
      ...points.map((other) => (other === point ? 0 : 1 - distance(point.at, other.at) / radius / NEAREST)),
    ]);
  return excesses.reduce((sum, excess) => (excess > 0 ? sum + excess : sum), 0);
}

/** A fault outweighs a missed edge, and that any clutter. */
const badness = (scene: SceneState<"3d">): number =>
  100 * findSceneFaults(scene).length + 10 * missedCuts(scene) + clutter(scene);

function isAlike(step: Intent3d, share: number): boolean {
  const place =
    step.op === "add-point-3d" && step.constraint.kind === "onSegmentEdge" ? step.constraint.t : undefined;
  return place !== undefined && [place, 1 - place].some((other) => Math.abs(other - share) < 0.03);
}

/** Less is not worth a move. */
const SLIGHT = 0.1;
/** No statement leaves more points free. */
const MOST_FREE = 6;

/**
 * The scene of the steps, with free points where every plane cuts what it should if there is such a place. Throws when a step is
 * malformed or refers to what no step defines.
 */
export function buildScene3d(intents: readonly Intent3d[]): SceneState<"3d"> {
  const first = buildObjects3d(intents);
  const free = intents.flatMap((step, i) =>
    step.op === "add-point-3d" && step.constraint.kind === "onSegmentEdge" && step.constraint.isFree
      ? [{ i, at: (t: number) => ({ ...step, constraint: { ...step.constraint, t } }) }]
      : [],
  );
  let best = { intents, scene: first, badness: free.length > 0 ? badness(first) : 0 };
  for (const { i, at } of free.slice(0, MOST_FREE)) {
    for (const t of SHARES) {
      if (best.badness < SLIGHT) break;
      // Edges that are divided alike would give a parallel that the statement doesn't tell.
      if (best.intents.some((other, k) => k !== i && isAlike(other, t))) continue;
      const moved = best.intents.with(i, at(t));
      const scene = buildObjects3d(moved);
      const tried = { intents: moved, scene, badness: badness(scene) };
      if (tried.badness < best.badness - SLIGHT) best = tried;
    }
  }
  return best.scene;
}
