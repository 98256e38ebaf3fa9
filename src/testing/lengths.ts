/** For tests: the lengths of segments in the figure of a statement. */
import { distance } from "../common/vec3";
import { runPipeline3d } from "../problem_engine/space_figure/pipeline";
import { scenePointWorld } from "../problem_engine/space_model/constraints";
import { spaceObjectsOf } from "../problem_engine/space_model/objects";
import { splitPointLabels } from "../problem_engine/text/labels";

/** "AB" and "A'C", in the same order. Throws when there is no figure or no such point. */
export function lengthsIn(statement: string, segments: readonly string[]): number[] {
  const result = runPipeline3d(statement);
  if (!result.ok) throw new Error(`${result.detail ?? result.reason}: ${statement}`);
  const { state } = result;
  const ids = new Map(spaceObjectsOf(state, "point3d").map(({ id, label }) => [label, id]));
  return segments.map((segment) => {
    const [from, to] = splitPointLabels(segment).map((label) =>
      scenePointWorld(ids.get(label) ?? label, state),
    );
    return distance(from!, to!);
  });
}
