/** Lines that join a finished scene in space. */
import type { SceneState } from "../plane_model/scene";
import { addSceneObject3d } from "./build";
import { INK } from "./figure-colors";
import { createSceneStore } from "./store";

/** The scene with more segments, each between two of its points, or through the second one on to the line between two others. */
export function addLines(
  scene: SceneState<"3d">,
  segments: readonly (readonly string[])[],
): SceneState<"3d"> {
  const store = createSceneStore(scene);
  for (const [p1 = "", through = "", a2, b2] of segments) {
    const constraint = a2 && b2 && ({ kind: "intersectionLines", a1: p1, b1: through, a2, b2 } as const);
    const p2 = constraint
      ? addSceneObject3d({ store }, "point3d", "p", undefined, { constraint }, false)
      : through;
    addSceneObject3d({ store }, "segment3d", "l", undefined, { p1, p2, color: INK });
  }
  return { ...store.getState(), meta: scene.meta };
}
