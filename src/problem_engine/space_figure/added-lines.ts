/** Lines that join a finished scene in space. */
import type { SceneState } from "../plane_model/scene";
import { addSceneObject3d } from "./build";
import { INK } from "./figure-colors";
import { createSceneStore } from "./store";

/** The scene with more segments, each between two of its points. */
export function addLines(
  scene: SceneState<"3d">,
  segments: readonly (readonly string[])[],
): SceneState<"3d"> {
  const store = createSceneStore(scene);
  for (const [p1 = "", p2 = ""] of segments)
    addSceneObject3d({ store }, "segment3d", "l", undefined, { p1, p2, color: INK });
  return { ...store.getState(), meta: scene.meta };
}
