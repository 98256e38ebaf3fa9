/** From a space statement to the steps of its construction. */
import type { Vec3 } from "../../common/vec3";
import { runRules3d } from "../catalogue/run-space";
import { splitClauses3d } from "../front/clauses/space";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import type { AddPoint3dIntent, Intent3d } from "../space_model/intents3d";
import { findRivals, mergeIntents3d } from "./merge";

interface Match3d {
  readonly intents: readonly Intent3d[];
  /** Where points must stand that belong to a layout. */
  readonly places: ReadonlyMap<string, Vec3>;
  /** Second definitions of points, which must agree with the first. */
  readonly rivals: readonly AddPoint3dIntent[];
}

/** Nothing where no rule finds a step. `typed` is the statement before `problem` was made of it for the space rules. */
export function matchIntents3d(
  problem: string,
  typed: string,
  drawPlane?: SpaceContext["drawPlane"],
): Match3d | undefined {
  const clauses = splitClauses3d(problem).filter(({ hasGeometry }) => hasGeometry);
  const matches = runRules3d({ problem, typed, clauses, drawPlane });
  if (matches.every(({ intents }) => intents.length === 0)) return undefined;
  const intents = mergeIntents3d(matches);
  return { intents, places: placesIn(matches), rivals: findRivals(matches, intents) };
}

const placesIn = (matches: readonly SpaceMatch[]): ReadonlyMap<string, Vec3> =>
  new Map(
    matches
      .filter(({ isLaidOut }) => isLaidOut)
      .flatMap(({ intents }) => intents)
      .flatMap((intent) =>
        intent.op === "add-point-3d" && intent.constraint.kind === "free"
          ? [[intent.name, intent.constraint] as const]
          : [],
      ),
  );
