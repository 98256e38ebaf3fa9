/**
 * What a statement about solids speaks of: all its lines, and those in which two planes meet, told or to be proved. They join the
 * scene, so that its view and its right angles heed them.
 */
import type { SceneState } from "./plane_model/scene";
import { addLines } from "./space_figure/added-lines";
import { normalizeLabel } from "./space_model/intent-names";
import { spaceObjectsOf } from "./space_model/objects";
import { listMeetings } from "./space_rules/intersection-lines";
import { listSpokenLines } from "./spoken-lines";

export function joinSpoken(scene: SceneState<"3d">, problem: string): SceneState<"3d"> {
  const points = spaceObjectsOf(scene, "point3d").filter(({ visible }) => visible);
  const ids = new Map(points.map(({ id, label }) => [normalizeLabel(label), id]));
  const idsOf = (names: readonly string[]) => names.flatMap((name) => ids.get(name) ?? []);
  const lines = listSpokenLines(problem, (name) => ids.has(name)).map(idsOf);
  const meetings = listMeetings(problem).map(([one, other]) => [idsOf(one), idsOf(other)] as const);
  return addLines(
    scene,
    lines,
    meetings.filter((planes) => planes.every((plane) => plane.length > 2)),
  );
}
