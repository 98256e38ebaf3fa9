/**
 * The whole way of a plane statement: read, build, solve, check. A figure comes
 * out only when all of the statement is in it and measures as stated; otherwise
 * there is a reason, and words for it.
 */

import { findMisplaced } from "../plane_facts/same-side";
import { findBrokenFacts } from "../plane_facts/stated-facts";
import type { ConstructionSpec } from "../plane_model/entities";
import { repairCircleNameClashes } from "../plane_model/intent-cleanup";
import { reorderIntentsByDependency } from "../plane_model/intent-order";
import type { Intent2d } from "../plane_model/intents";
import type { SceneState } from "../plane_model/scene";
import { transpileSpec } from "../plane_model/spec-checks";
import type { Coverage } from "../rules/rule";
import { compileIntentsToSpec } from "./builder";
import { findOverlaps, unresolvedVisiblePoints, verifyGeometry } from "./figure-checks";
import { findMisshapen } from "./figure-forms";
import { checkDroppedIntents2d, checkNamedPoints2d } from "./named-points";
import { findOutside, readTold, settle, type Told } from "./placing/settle";
import { matchIntents2d, normalizeStatement } from "./recognise";
import { refineShapeVariants } from "./shape-variants";

interface Build {
  intents: readonly Intent2d[];
  dsl: ConstructionSpec;
  scene: SceneState<"2d">;
}
export interface Figure2d extends Build {
  coverage: Coverage;
}

type BuildFailure = "build-throw" | "transpile-throw" | "transpile-fail";
export type FailureReason =
  "no-match" | "incomplete-coverage" | BuildFailure | "verify-fail" | "named-missing" | "intent-dropped";

export interface Failure2d {
  ok: false;
  reason: FailureReason;
  /** For the log; of missing points, their names. */
  detail?: string;
  coverage: Coverage;
}
type Fault = Required<Pick<Failure2d, "reason" | "detail">>;
export type Pipeline2dResult = { ok: true; figure: Figure2d } | Failure2d;

export function generateFigure2d(problem: string): Pipeline2dResult {
  const match = matchIntents2d(normalizeStatement(problem));
  if (!match.ok) return match;
  const { coverage, givens, known, supposed } = match;
  const build = buildAndTranspileWithRetry(
    repairCircleNameClashes(refineShapeVariants(match.intents, givens)),
  );
  if (!build.ok) return { ok: false, reason: build.reason, detail: build.detail, coverage };
  const fitTo = (facts: string): Pipeline2dResult => {
    const told = readTold(facts);
    const dsl = settle(build.intents, build.dsl, match.intents, told);
    const moved = dsl === build.dsl ? undefined : transpileSpec(dsl);
    const figure = moved?.ok ? { ...build, dsl, scene: moved.state } : build;
    const fault = findFault(match.intents, figure, givens, told);
    return fault ? { ok: false, ...fault, coverage } : { ok: true, figure: { ...figure, coverage } };
  };
  // The numbers of one question shape the figure where they can; they may be those of another case.
  const special = supposed ? fitTo(`${givens}. ${known}. Biết ${supposed}`) : undefined;
  return special?.ok ? special : fitTo(`${givens}. ${known}`);
}

/** The first check that the figure fails; `read` are the steps before known triangles became mere marks. */
function findFault(
  read: readonly Intent2d[],
  { intents, dsl }: Build,
  givens: string,
  { between, sides, places, facts }: Told,
): Fault | null {
  const misshapen = findMisshapen(read, dsl).map(({ labels, variant }) => `${labels.join("")} ${variant}`);
  if (misshapen.length > 0) return { reason: "verify-fail", detail: `misshapen: ${misshapen.join("; ")}` };
  const degenerate = verifyGeometry(dsl);
  if (degenerate.length > 0) return { reason: "verify-fail", detail: degenerate.join("; ") };
  const unresolved = unresolvedVisiblePoints(dsl);
  if (unresolved.length > 0)
    return { reason: "verify-fail", detail: `unresolved-points: ${unresolved.join(",")}` };
  const outside = findOutside(between, dsl);
  if (outside.length > 0)
    return { reason: "verify-fail", detail: `beyond their sides: ${outside.join(",")}` };
  const misplaced = findMisplaced(sides, dsl).map(({ one, other, border }) => `${one}, ${other} / ${border}`);
  if (misplaced.length > 0) return { reason: "verify-fail", detail: `wrong side: ${misplaced.join("; ")}` };
  const broken = findBrokenFacts([...places, ...facts], dsl).map(({ text }) => text);
  if (broken.length > 0) return { reason: "verify-fail", detail: `not as stated: ${broken.join("; ")}` };
  const overlaps = findOverlaps(dsl);
  if (overlaps.length > 0) return { reason: "verify-fail", detail: `on each other: ${overlaps.join(",")}` };
  const missing = checkNamedPoints2d(givens, dsl);
  if (missing.length > 0) return { reason: "named-missing", detail: missing.join(",") };
  const dropped = checkDroppedIntents2d(intents, dsl);
  return dropped.length > 0 ? { reason: "intent-dropped", detail: dropped.join(",") } : null;
}

export type BuildResult =
  | ({ ok: true } & Build)
  | {
      ok: false;
      reason: BuildFailure;
      detail: string;
      /** Another order of the steps may help. */
      orderSensitive: boolean;
    };

const errorText = (fault: unknown): string => (fault instanceof Error ? fault.message : String(fault));

export function buildAndTranspile(intents: readonly Intent2d[]): BuildResult {
  let dsl: ConstructionSpec;
  try {
    dsl = compileIntentsToSpec(intents);
  } catch (fault) {
    return { ok: false, reason: "build-throw", detail: errorText(fault), orderSensitive: true };
  }
  try {
    const result = transpileSpec(dsl);
    if (result.ok) return { ok: true, intents, dsl, scene: result.state };
    return {
      ok: false,
      reason: "transpile-fail",
      detail: result.errors.map(({ code, message }) => `${code}:${message}`).join("; "),
      orderSensitive: result.errors.some(({ code }) => code === "UNKNOWN_REF"),
    };
  } catch (fault) {
    return { ok: false, reason: "transpile-throw", detail: errorText(fault), orderSensitive: false };
  }
}

/** Rules write their steps without regard to one another, so a step may stand before what it needs. */
export function buildAndTranspileWithRetry(intents: readonly Intent2d[]): BuildResult {
  const first = buildAndTranspile(intents);
  if (first.ok || !first.orderSensitive) return first;
  const reordered = reorderIntentsByDependency(intents);
  if (reordered.every((intent, i) => intent === intents[i])) return first;
  const second = buildAndTranspile(reordered);
  const gotFurther = first.reason === "build-throw" && !second.ok && second.reason !== "build-throw";
  return second.ok || gotFurther ? second : first;
}
