import type { SceneState } from "../plane_model/scene";
import { findMissingPoints } from "./audit";
import type { FailureReason } from "./messages";
import { findCoinciding, findSceneFaults } from "./verify";

interface Failure {
  readonly reason: FailureReason;
  /** For the log. */
  readonly detail: string;
}

/** What no figure may be, whoever has drawn it: flat where it has a size, without a told point, with two points in one place. */
export function findUnsound(problem: string, scene: SceneState<"3d">): Failure | null {
  const faults = findSceneFaults(scene);
  if (faults.length > 0) return { reason: "verify-fail", detail: faults.join("; ") };
  const missing = findMissingPoints(problem, scene);
  if (missing.length > 0) return { reason: "named-missing", detail: missing.join() };
  const pair = findCoinciding(scene);
  return pair ? { reason: "verify-fail", detail: `${pair} trùng nhau` } : null;
}
