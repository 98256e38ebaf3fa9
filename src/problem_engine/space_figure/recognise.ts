/** From a space statement to the steps of its construction, when the rules understand all of its geometry. */
import type { Vec3 } from "../../common/vec3";
import { collectCoveredClauseIds, runRules3d } from "../catalogue/run-space";
import { splitClauses3d } from "../front/clauses/space";
import { readTyped } from "../front/typed";
import { generateFigure2d } from "../plane_figure/pipeline";
import { writeFigureCode2d } from "../plane_model/writer";
import { type Coverage, computeCoverage } from "../rules/rule";
import type { SpaceMatch } from "../rules/space-rule";
import { normalizeLabel } from "../space_model/intent-names";
import type { AddPoint3dIntent, Intent3d } from "../space_model/intents3d";
import { findRivals, mergeIntents3d } from "./merge";

type Match3dResult =
  | {
      readonly ok: true;
      readonly intents: Intent3d[];
      /** Where points must stand that belong to a layout. */
      readonly places: ReadonlyMap<string, Vec3>;
      /** Second definitions of points, which must agree with the first. */
      readonly rivals: readonly AddPoint3dIntent[];
      readonly coverage: Coverage;
    }
  | {
      readonly ok: false;
      readonly reason: "no-match" | "incomplete-coverage";
      readonly coverage: Coverage;
    };

export function drawPlane(statement: string): string | undefined {
  const result = generateFigure2d(readTyped(statement));
  return result.ok ? writeFigureCode2d(result.figure.dsl, { intents: result.figure.intents }) : undefined;
}

/** `typed` is the statement before `problem` was made of it for the space rules. */
export function matchIntents3d(problem: string, typed: string): Match3dResult {
  const clauses = splitClauses3d(problem);
  const geometry = clauses.filter(({ hasGeometry }) => hasGeometry);
  const matches = runRules3d({ problem, typed, clauses: geometry, drawPlane });
  const isRead = matches.some(({ intents }) => intents.length > 0);
  const coverage = computeCoverage(clauses, isRead ? collectCoveredClauseIds(geometry, matches) : []);
  if (!isRead) return { ok: false, reason: "no-match", coverage };
  if (!coverage.complete) return { ok: false, reason: "incomplete-coverage", coverage };
  const intents = mergeIntents3d(matches);
  const rivals = findRivals(matches, intents);
  return { ok: true, intents, places: placesIn(matches), rivals, coverage };
}

const placesIn = (matches: readonly SpaceMatch[]): ReadonlyMap<string, Vec3> =>
  new Map(
    matches
      .filter(({ isLaidOut }) => isLaidOut)
      .flatMap(({ intents }) => intents)
      .flatMap((intent) =>
        intent.op === "add-point-3d" && intent.constraint.kind === "free"
          ? [[normalizeLabel(intent.name), intent.constraint] as const]
          : [],
      ),
  );
