/**
 * The whole way of a plane statement: read, build, solve, check. A figure comes
 * out only when all of the statement is in it and measures as stated; otherwise
 * there is a reason, and words for it.
 */

import { withoutItem } from "../front/plane-clauses";
import { tellLand } from "../front/stories/land";
import { tellRoundPlaces } from "../front/stories/round-places";
import { retellVietnamese } from "../front/stories/vietnamese";
import { readGoalFacts } from "../plane_facts/goal-facts";
import { readOnLines, readUsuallyBetween } from "../plane_facts/side-order";
import { retellThings } from "../plane_facts/standing-things";
import { findBrokenFacts } from "../plane_facts/stated-facts";
import { readFeet } from "../plane_facts/straight-rows";
import type { ConstructionSpec } from "../plane_model/entities";
import { repairCircleNameClashes } from "../plane_model/intent-cleanup";
import { buildShapesOnCorners, reorderIntentsByDependency } from "../plane_model/intent-order";
import type { Intent2d } from "../plane_model/intents";
import type { SceneState } from "../plane_model/scene";
import { transpileSpec } from "../plane_model/spec-checks";
import type { Coverage } from "../rules/rule";
import { phrase } from "../text/phrase";
import { compileIntentsToSpec } from "./builder";
import { type Fault, findFaults } from "./last-checks";
import { findOutside, readTold, settle, type Told } from "./placing/settle";
import { matchIntents2d, normalizeStatement, recognizeIntents2d, tellAsTyped } from "./recognise";
import { refineShapeVariants } from "./shape-variants";
import { solveToldFigure } from "./told-figure";

interface Build {
  intents: readonly Intent2d[];
  dsl: ConstructionSpec;
  scene: SceneState<"2d">;
}
export interface Figure2d extends Build {
  coverage: Coverage;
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
export type Pipeline2dResult = { ok: true; figure: Figure2d } | Failure2d;

const STORY = phrase`[Nn]gười ta|[Đđ]ể đo|muốn đo`;

export function generateFigure2d(problem: string): Pipeline2dResult {
  const built = buildByRules(problem);
  // What contradicts its steps contradicts its facts, but for stories, whose steps are told in passing.
  const isFinal = built.ok || (built.reason === "verify-fail" && !STORY.test(problem));
  return isFinal ? built : (buildByFacts(problem) ?? buildByStory(problem) ?? built);
}

/** What stands, leans, is seen and travels, told in points and segments. */
function buildByStory(problem: string): Pipeline2dResult | undefined {
  const statement = normalizeStatement(problem);
  const [land, story] = [tellLand(statement), retellVietnamese(statement)];
  for (const told of [land, tellRoundPlaces(statement)]) {
    const drawn = told ? buildByRules(told) : undefined;
    if (drawn?.ok) return drawn;
  }
  return story ? buildByFacts(story) : undefined;
}

/** Where no rule has found the steps, the facts may still hold every point. */
function buildByFacts(problem: string): Pipeline2dResult | undefined {
  const statement = normalizeStatement(problem);
  const { givens, known, coverage } = recognizeIntents2d(statement);
  // What speaks of no point can't be told by facts.
  if (coverage.uncovered.some((clause) => !/[A-Z]/.test(withoutItem(clause.text).slice(1)))) return undefined;
  const { text, upright, freedom } = retellThings(`${givens}. ${known}`);
  const read = readTold(text, retellThings(tellAsTyped(problem)).text);
  const told = { ...read, facts: [...read.facts, ...readFeet(text)] };
  const usual = { ...told, between: [...told.between, ...readOnLines(text)] };
  const solve = (wanted: Told) => solveToldFigure({ text, statement, upright, freedom, told: wanted });
  const dsl = solve(usual) ?? solve(told);
  const solved = dsl && transpileSpec(dsl);
  if (!dsl || !solved?.ok) return undefined;
  const build = { intents: [], dsl, scene: solved.state };
  const faults = findFaults({ read: [], ...build, told, givens, known });
  return faults.length > 0 ? undefined : { ok: true, figure: { ...build, coverage } };
}

function buildByRules(problem: string): Pipeline2dResult {
  const match = matchIntents2d(normalizeStatement(problem));
  if (!match.ok) return match;
  const { coverage, givens, known, supposed } = match;
  const build = buildAndTranspileWithRetry(
    buildShapesOnCorners(repairCircleNameClashes(refineShapeVariants(match.intents, givens))),
  );
  if (!build.ok) return { ok: false, reason: build.reason, detail: build.detail, coverage };
  const goals = readGoalFacts(match.asked);
  const fitTo = (facts: string): Pipeline2dResult => {
    const told = readTold(facts, tellAsTyped(problem), match.facts);
    const draw = (wanted: Told, maySearch = true) => {
      const dsl = settle(build.intents, build.dsl, match.intents, wanted, maySearch);
      const moved = dsl === build.dsl ? undefined : transpileSpec(dsl);
      const figure = moved?.ok ? { ...build, dsl, scene: moved.state } : build;
      return { figure, faults: findFaults({ read: match.intents, ...figure, told: wanted, givens, known }) };
    };
    const drawn = draw(told);
    const usual = drawn.faults.length > 0 ? [] : readUsuallyBetween(facts);
    const isUsual = findOutside(usual, drawn.figure.dsl).length === 0;
    const inside = isUsual ? drawn : draw({ ...told, between: [...told.between, ...usual] }, false);
    const chosen = inside.faults.length === 0 ? inside : drawn;
    const isProved = chosen.faults.length > 0 || findBrokenFacts(goals, chosen.figure.dsl).length === 0;
    const { figure, faults } = isProved ? chosen : draw({ ...told, facts: [...told.facts, ...goals] });
    const [first] = faults;
    return first
      ? { ok: false, reason: first.reason, detail: faults.map(({ detail }) => detail).join(","), coverage }
      : { ok: true, figure: { ...figure, coverage } };
  };
  // The numbers of one question shape the figure where they can; they may be those of another case.
  const special = supposed ? fitTo(`${givens}. ${known}. Biết ${supposed}`) : undefined;
  return special?.ok ? special : fitTo(`${givens}. ${known}`);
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
