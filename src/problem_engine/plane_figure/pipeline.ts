/**
 * The whole way of a plane statement: read, build, solve, check. A figure comes
 * out only when all of the statement is in it and measures as stated; otherwise
 * there is a reason, and words for it.
 */

import { readGoalFacts } from "../plane_facts/goal-facts";
import { findBrokenFacts } from "../plane_facts/stated-facts";
import type { ConstructionSpec } from "../plane_model/entities";
import { repairCircleNameClashes } from "../plane_model/intent-cleanup";
import { buildShapesOnCorners, reorderIntentsByDependency } from "../plane_model/intent-order";
import type { Intent2d } from "../plane_model/intents";
import type { SceneState } from "../plane_model/scene";
import { transpileSpec } from "../plane_model/spec-checks";
import type { Coverage } from "../rules/rule";
import { compileIntentsToSpec } from "./builder";
import { type Fault, findFaults } from "./last-checks";
import type { PartialTodo } from "./messages";
import { checkNamedPoints2d } from "./named-points";
import { settle } from "./placing/settle";
import { matchIntents2d, normalizeStatement, tellAsTyped } from "./recognise";
import { refineShapeVariants } from "./shape-variants";
import { listRights, readTold } from "./told";
import { findUnread } from "./unread";

interface Build {
  intents: readonly Intent2d[];
  dsl: ConstructionSpec;
  scene: SceneState<"2d">;
}
export interface Figure2d extends Build {
  coverage: Coverage;
  /** Angles that the statement tells to be right, each with its corner in the middle. */
  rights: readonly (readonly string[])[];
}

type BuildFailure = "build-throw" | "transpile-throw" | "transpile-fail";
type FailureReason = "no-match" | "incomplete-coverage" | BuildFailure | Fault["reason"];

export interface Failure2d {
  ok: false;
  reason: FailureReason;
  /** For the log; of missing points, their names. */
  detail?: string;
  coverage: Coverage;
}
/** `todo` is what a figure lacks that is whole but for it. */
export type Pipeline2dResult =
  { ok: true; figure: Figure2d; todo?: PartialTodo; isDisputed?: boolean } | Failure2d;

/** Whether a figure shows all that its statement tells; undefined where that is not known. */
type Judge = (figure: ConstructionSpec) => boolean | undefined;

export function generateFigure2d(problem: string, judge: Judge = () => undefined): Pipeline2dResult {
  const match = matchIntents2d(normalizeStatement(problem));
  if (!match.ok) return match;
  const { coverage, givens, known } = match;
  const build = buildAndTranspileWithRetry(
    buildShapesOnCorners(repairCircleNameClashes(refineShapeVariants(match.intents, givens))),
  );
  if (!build.ok) return { ok: false, reason: build.reason, detail: build.detail, coverage };
  const told = readTold(`${givens}. ${known}`, tellAsTyped(problem), build.dsl);
  const dsl = settle(build.intents, build.dsl, match.intents, told);
  const moved = dsl === build.dsl ? undefined : transpileSpec(dsl);
  const figure = moved?.ok ? { ...build, dsl, scene: moved.state } : build;
  const faults = findFaults({ read: match.intents, ...figure, told, givens, known });
  const [first] = faults;
  if (first)
    return {
      ok: false,
      reason: first.reason,
      detail: faults.map(({ detail }) => detail).join(","),
      coverage,
    };
  const missingNamed = checkNamedPoints2d(match.asked.join(". "), dsl);
  const isRight = judge(dsl);
  const unread = [
    ...(isRight ? [] : findUnread(match.told, match.intents, told)),
    ...match.asked.filter((goal) => findBrokenFacts(readGoalFacts([goal]), dsl).length > 0),
  ];
  const todo = { missingNamed, unread };
  return {
    ok: true,
    figure: { ...figure, coverage, rights: listRights(told.facts) },
    isDisputed: isRight === false,
    ...(missingNamed.length + unread.length > 0 && { todo }),
  };
}

type BuildResult =
  | ({ ok: true } & Build)
  | {
      ok: false;
      reason: BuildFailure;
      detail: string;
      /** Another order of the steps may help. */
      orderSensitive: boolean;
    };

const errorText = (fault: unknown): string => (fault instanceof Error ? fault.message : String(fault));

function buildAndTranspile(intents: readonly Intent2d[]): BuildResult {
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
