/**
 * The whole way of a space statement: read, build, check. The solid may be read in two ways; when the first gives no
 * figure that holds, the second is tried, and when both fail the user hears of the first.
 */
import { distance, type Vec3 } from "../../common/vec3";
import { tellLaterDataFirst, tellLaterPointsFirst } from "../front/later-data";
import { nameCircles } from "../front/lettered-circles";
import { openBase, openWithItsSolid, withoutAskedSolids } from "../front/solid-openings";
import { normalizeProblemText3d } from "../front/space-normalize";
import type { SceneState } from "../plane_model/scene";
import { findFalseRoundFact } from "../round_rules/round-facts";
import type { Coverage } from "../rules/rule";
import type { SolidPreference } from "../rules/space-rule";
import { scenePointWorld } from "../space_model/constraints";
import { normalizeLabel } from "../space_model/intent-names";
import type { AddPoint3dIntent, Intent3d } from "../space_model/intents3d";
import { spaceObjectsOf } from "../space_model/objects";
import { type Fulfilled, findContradiction, findMissingPoints, findMissingSolid } from "./audit";
import { IntentBuilder3DError, placeInScene } from "./build";
import { buildSettledScene } from "./free-points";
import {
  countFalseClaims,
  drawWithout,
  findFalse,
  findUnplacedNames,
  holdsIn,
  type WordReader,
} from "./left-over";
import { FAILURE_MESSAGES_3D, type FailureReason } from "./messages";
import { matchIntents3d } from "./recognise";
import { findCoinciding, findSceneFaults } from "./verify";

interface Failure {
  readonly reason: FailureReason;
  /** For the log. */
  readonly detail?: string;
}
interface Figure {
  readonly state: SceneState<"3d">;
  /** As the rules gave them, before they were put in order. */
  readonly intents: readonly Intent3d[];
}
type Drawn3d = { readonly ok: true; readonly coverage: Coverage } & Figure;
type Pipeline3dResult = Drawn3d | ({ readonly ok: false; readonly coverage: Coverage } & Failure);

/** Holds a finished figure against its statement; the first that finds a fault ends the attempt. */
type Check = (problem: string, scene: SceneState<"3d">, fulfilled: Fulfilled) => Failure | null;
const SOUND: readonly Check[] = [
  (_, scene) => {
    const faults = findSceneFaults(scene);
    return faults.length > 0 ? { reason: "verify-fail", detail: faults.join("; ") } : null;
  },
  (problem, scene) => {
    const missing = findMissingPoints(problem, scene);
    return missing.length > 0 ? { reason: "named-missing", detail: missing.join() } : null;
  },
  (_, scene) => {
    const pair = findCoinciding(scene);
    return pair ? { reason: "verify-fail", detail: `${pair} trùng nhau` } : null;
  },
];
/** What the rules themselves know to be told. */
const AS_TOLD: readonly Check[] = [
  (problem, scene) => {
    const missing = findMissingSolid(problem, scene);
    return missing ? { reason: "incomplete-coverage", detail: `thiếu ${missing}` } : null;
  },
  (problem, scene, fulfilled) => {
    const fact = findContradiction(problem, scene, fulfilled);
    return fact ? { reason: "verify-fail", detail: `vi phạm đề: ${fact}` } : null;
  },
  (problem, scene) => {
    const fact = findFalseRoundFact(problem, scene);
    return fact ? { reason: "verify-fail", detail: `vi phạm đề: ${fact}` } : null;
  },
];

export function buildScene3dFromProblem({
  problem,
  reader,
}: {
  readonly problem: string;
  readonly reader?: WordReader;
}): { ok: true; state: SceneState<"3d"> } | { ok: false; reason: FailureReason; message: string } {
  const result = summarizePipeline3dResult(problem, reader);
  return result.ok
    ? { ok: true, state: result.state }
    : { ok: false, reason: result.reason, message: FAILURE_MESSAGES_3D[result.reason] };
}

export function summarizePipeline3dResult(
  problem: string,
  reader?: WordReader,
): ({ ok: true } & Figure) | ({ ok: false } & Failure) {
  const { coverage: _, ...result } = runPipeline3dWithFallback(problem, reader);
  return result;
}

export function runPipeline3dWithFallback(problem: string, reader?: WordReader): Pipeline3dResult {
  const told = nameCircles(openWithItsSolid(normalizeProblemText3d(problem)));
  let failure: Pipeline3dResult | undefined;
  let unfinished: Drawn3d | undefined;
  /** Something that is told of it may have been passed over: another figure is better, if there is one. */
  let doubted: Drawn3d | undefined;
  for (const { text, preference, isCompleted } of readingsOf(told, reader !== undefined)) {
    const result = runPipeline3d(text, preference, reader, isCompleted);
    const isTrue = result.ok && reader ? holdsIn(reader, problem, result.state) : undefined;
    const wrong = result.ok && reader && isTrue !== true && findFalse(reader, text, result.state);
    if (!result.ok) failure ??= result;
    else if (wrong) failure ??= refute(result, `vi phạm đề: ${wrong}`);
    else if (isTrue === false) failure ??= refute(result, "cả đề không thể cùng đúng");
    else if (typeof isTrue === "string") doubted ??= result;
    // Where something isn't understood, what is to be proved tells whether it was passed over.
    else if (isTrue === undefined && reader && countFalseClaims(reader, problem, result.state) > 0)
      failure ??= refute(result, "điều cần chứng minh không đúng");
    else if (findUnplacedNames(told, result.state).length === 0) return result;
    else unfinished ??= result;
  }
  // The repairs for the rules take words away that tell more to those who read word by word.
  for (const text of reader ? new Set([problem, told, withoutAskedSolids(told)]) : []) {
    const figure = drawAlone(text, reader!);
    if (figure) return { ok: true, ...figure, coverage: (failure ?? doubted ?? unfinished)!.coverage };
  }
  return unfinished ?? doubted ?? failure!;
}

const refute = ({ coverage }: Drawn3d, detail: string): Pipeline3dResult => ({
  ok: false,
  reason: "verify-fail",
  detail,
  coverage,
});

interface Reading {
  readonly text: string;
  readonly preference: SolidPreference;
  readonly isCompleted: boolean;
}

/** In the order in which they are tried. The first nearly always gives the figure, so the others are made only when asked for. */
function* readingsOf(told: string, hasReader: boolean): Generator<Reading> {
  const rounds = hasReader ? [false, true] : [false];
  for (const isCompleted of rounds)
    for (const text of textsOf(told))
      for (const preference of SOLID_PREFERENCES) yield { text, preference, isCompleted };
  for (const isCompleted of rounds)
    yield { text: normalizeProblemText3d(told), preference: "axis", isCompleted };
}

/** What a later question supposes may not fit the others: then the figure does without it. */
const FORMS = [
  tellLaterDataFirst,
  tellLaterPointsFirst,
  (told: string) => told,
  openBase,
  withoutAskedSolids,
];
function* textsOf(told: string): Generator<string> {
  const known = new Set<string>();
  for (const form of FORMS) {
    const text = normalizeProblemText3d(form(told));
    if (!known.has(text)) yield text;
    known.add(text);
  }
}

/** The figure that the reader makes of the whole statement. */
export function drawAlone(text: string, reader: WordReader): Figure | null {
  const intents = drawWithout(reader, text);
  const state = intents && tryToBuild(intents);
  // It has met each sentence; the rules often misread those that it is needed for.
  if (!intents || !state || SOUND.some((check) => check(text, state, "all"))) return null;
  return countFalseClaims(reader, text, state) > 0 ? null : { state, intents };
}
function tryToBuild(intents: readonly Intent3d[]): SceneState<"3d"> | null {
  try {
    return buildSettledScene(intents);
  } catch {
    return null;
  }
}

function findFailure(text: string, scene: SceneState<"3d">, fulfilled: Fulfilled): Failure | null {
  for (const check of [...SOUND, ...AS_TOLD]) {
    const failure = check(text, scene, fulfilled);
    if (failure) return failure;
  }
  return null;
}
const SOLID_PREFERENCES: readonly SolidPreference[] = ["refine", "khoi"];

/** A point of a layout that another rule has put elsewhere: the layout would no longer be true. */
function findMovedPoint(places: ReadonlyMap<string, Vec3>, scene: SceneState<"3d">): string | undefined {
  return spaceObjectsOf(scene, "point3d").find(({ id, label }) => {
    const place = places.get(normalizeLabel(label));
    return place && distance(place, scenePointWorld(id, scene)) > 1e-3;
  })?.label;
}

/** A point of which two firm definitions lead to different places: one of them was misread. */
const findDisputedPoint = (
  rivals: readonly AddPoint3dIntent[],
  scene: SceneState<"3d">,
): string | undefined =>
  rivals.find(({ name, constraint }) => {
    const point = spaceObjectsOf(scene, "point3d").find(
      ({ label }) => normalizeLabel(label) === normalizeLabel(name),
    );
    const place = point && tryToPlace(constraint, scene);
    return place && distance(scenePointWorld(point.id, scene), place) > 1e-3;
  })?.name;

/** Nothing where the definition speaks of a point that the scene lacks. */
function tryToPlace(constraint: AddPoint3dIntent["constraint"], scene: SceneState<"3d">): Vec3 | undefined {
  try {
    return placeInScene(constraint, scene);
  } catch (fault) {
    if (fault instanceof IntentBuilder3DError) return undefined;
    throw fault;
  }
}

/** Takes the statement in its normal form. */
function runPipeline3d(
  text: string,
  solidPref: SolidPreference,
  reader: WordReader | undefined,
  isCompleted: boolean,
): Pipeline3dResult {
  const match = matchIntents3d(text, solidPref, isCompleted ? reader : undefined);
  if (!match.ok) return match;
  const { intents, fulfilled, coverage } = match;
  let state: SceneState<"3d">;
  try {
    state = buildSettledScene(intents);
  } catch (fault) {
    const detail = fault instanceof Error ? fault.message : String(fault);
    return { ok: false, reason: "build-throw", detail, coverage };
  }
  const moved = findMovedPoint(match.places, state);
  if (moved) return { ok: false, reason: "verify-fail", detail: `${moved} bị dời chỗ`, coverage };
  const disputed = findDisputedPoint(match.rivals, state);
  if (disputed)
    return { ok: false, reason: "verify-fail", detail: `${disputed} có hai định nghĩa`, coverage };
  const failure = findFailure(text, state, fulfilled);
  return failure ? { ok: false, ...failure, coverage } : { ok: true, state, intents, coverage };
}
