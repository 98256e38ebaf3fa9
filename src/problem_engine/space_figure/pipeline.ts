/**
 * The whole way of a space statement: read, build, check. The solid may be read in two ways; when the first gives no
 * figure that holds, the second is tried, and when both fail the user hears of the first.
 */
import { distance, type Vec3 } from "../../common/vec3";
import { normalizeProblemText3d } from "../front/space";
import type { SceneState } from "../plane_model/scene";
import type { SpaceContext } from "../rules/space-rule";
import { scenePointWorld } from "../space_model/constraints";
import type { AddPoint3dIntent, Intent3d } from "../space_model/intents3d";
import { spaceObjectsOf } from "../space_model/objects";
import { listPointLabels } from "../text/labels";
import { findContradiction, findMissingPoints, findMissingSolid } from "./audit";
import { IntentBuilder3DError, placeInScene } from "./build";
import { buildScene3d } from "./free-points";
import { isFirm } from "./merge";
import { FAILURE_MESSAGES_3D, type FailureReason } from "./messages";
import { matchIntents3d } from "./recognise";
import { findCoinciding, findSceneFaults } from "./verify";

interface Failure {
  readonly reason: FailureReason;
  /** For the log. */
  readonly detail?: string;
  /** Words of the statement that the figure contradicts. */
  readonly broken?: string;
}
interface Figure {
  readonly state: SceneState<"3d">;
  /** As the rules gave them, before they were put in order. */
  readonly intents: readonly Intent3d[];
  /** Sentences that the figure may not honour. */
  readonly unheeded: readonly string[];
}
type Pipeline3dResult = ({ readonly ok: true } & Figure) | ({ readonly ok: false } & Failure);

/** Holds a finished figure against its statement; the first that finds a fault ends the attempt. */
type Check = (problem: string, scene: SceneState<"3d">) => Failure | null;
const CHECKS: readonly Check[] = [
  findUnsound,
  (problem, scene) => {
    const missing = findMissingSolid(problem, scene);
    return missing ? { reason: "incomplete-coverage", detail: `thiếu ${missing}` } : null;
  },
  (problem, scene) => {
    const found = findContradiction(problem, scene);
    return found
      ? { reason: "verify-fail", detail: `vi phạm đề: ${found.detail}`, broken: found.words }
      : null;
  },
];

/** What no figure may be, whoever has drawn it: flat where it has a size, without a told point, with two points in one place. */
export function findUnsound(problem: string, scene: SceneState<"3d">): Failure | null {
  const faults = findSceneFaults(scene);
  if (faults.length > 0) return { reason: "verify-fail", detail: faults.join("; ") };
  const missing = findMissingPoints(problem, scene);
  if (missing.length > 0) return { reason: "named-missing", detail: missing.join() };
  const pair = findCoinciding(scene);
  return pair ? { reason: "verify-fail", detail: `${pair} trùng nhau` } : null;
}

export function buildScene3dFromProblem({
  problem,
  drawPlane,
}: {
  readonly problem: string;
  /** The code of a whole plane figure, for what turns about a line. */
  readonly drawPlane?: SpaceContext["drawPlane"];
}):
  | { ok: true; state: SceneState<"3d">; intents: readonly Intent3d[]; unheeded: readonly string[] }
  | { ok: false; reason: FailureReason; message: string; broken?: string } {
  const result = runPipeline3d(problem, drawPlane);
  return result.ok ? result : { ...result, message: FAILURE_MESSAGES_3D[result.reason] };
}

/** A point of a layout that another rule has put elsewhere: the layout would no longer be true. */
function findMovedPoint(places: ReadonlyMap<string, Vec3>, scene: SceneState<"3d">): string | undefined {
  return spaceObjectsOf(scene, "point3d").find(({ id, label }) => {
    const place = places.get(label);
    return place && distance(place, scenePointWorld(id, scene)) > 1e-3;
  })?.label;
}

/** The first of the definitions that doesn't hold in the scene. Of a point on an edge the statement tells no more than the edge. */
export const findDisputed = (
  definitions: readonly AddPoint3dIntent[],
  scene: SceneState<"3d">,
): AddPoint3dIntent | undefined =>
  definitions.find((step) => {
    const { name, constraint } = step;
    const point = findPoint(name, scene);
    const at = point && scenePointWorld(point.id, scene);
    if (at && constraint.kind === "onSegmentEdge" && constraint.isFree) {
      const ends = [constraint.a, constraint.b].map((end) => findPoint(end, scene));
      const [a, b] = ends.map((end) => end && scenePointWorld(end.id, scene));
      return a && b && distance(a, at) + distance(at, b) > distance(a, b) + APART;
    }
    const place = at && isFirm(step) && tryToPlace(constraint, scene);
    return place && distance(at, place) > APART;
  });

const APART = 1e-3;
const findPoint = (name: string, scene: SceneState<"3d">) =>
  spaceObjectsOf(scene, "point3d").find(({ label }) => label === name);

/** Nothing where the definition speaks of a point that the scene lacks. */
function tryToPlace(constraint: AddPoint3dIntent["constraint"], scene: SceneState<"3d">): Vec3 | undefined {
  try {
    return placeInScene(constraint, scene);
  } catch (fault) {
    if (fault instanceof IntentBuilder3DError) return undefined;
    throw fault;
  }
}

/** "M thuộc cạnh SA": where a point was told to lie on an edge. */
function sentenceOf({ name, constraint }: AddPoint3dIntent, text: string): string[] {
  const { a = "", b = "" } = constraint.kind === "onSegmentEdge" ? constraint : {};
  return text.split(/[.;]\s/u).filter((sentence) => {
    const labels = listPointLabels(sentence);
    return [name, a, b].every((label) => labels.includes(label));
  });
}

export function runPipeline3d(problem: string, drawPlane?: SpaceContext["drawPlane"]): Pipeline3dResult {
  const text = normalizeProblemText3d(problem);
  const match = matchIntents3d(text, problem, drawPlane);
  if (!match) return { ok: false, reason: "no-match" };
  const { intents } = match;
  let state: SceneState<"3d">;
  try {
    state = buildScene3d(intents);
  } catch (fault) {
    const detail = fault instanceof Error ? fault.message : String(fault);
    return { ok: false, reason: "build-throw", detail };
  }
  const moved = findMovedPoint(match.places, state);
  if (moved) return { ok: false, reason: "verify-fail", detail: `${moved} bị dời chỗ` };
  const disputed = findDisputed(match.rivals.filter(isFirm), state);
  if (disputed) return { ok: false, reason: "verify-fail", detail: `${disputed.name} có hai định nghĩa` };
  for (const check of CHECKS) {
    const failure = check(text, state);
    if (failure) return { ok: false, ...failure };
  }
  const astray = match.rivals.filter((rival) => !isFirm(rival) && findDisputed([rival], state));
  return { ok: true, state, intents, unheeded: astray.flatMap((step) => sentenceOf(step, text)) };
}
