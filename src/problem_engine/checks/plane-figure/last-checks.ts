/** Holds a finished figure against everything that its statement tells: what a reader has passed over shows here. */

import type { ConstructionSpec } from "../../plane_model/entities";
import { findBrokenFacts } from "../plane-facts/stated-facts";
import { findEccentric, findOverlaps, unresolvedVisiblePoints, verifyGeometry } from "./figure-checks";
import { checkNamedPoints2d } from "./named-points";
import type { Told } from "./told";

export interface Fault {
  readonly reason: "verify-fail" | "named-missing";
  /** For the log; of missing points, their names. */
  readonly detail: string;
}

interface Checked {
  readonly dsl: ConstructionSpec;
  readonly told: Told;
  /** What the statement gives to draw, and all that it tells besides. */
  readonly givens: string;
  readonly known: string;
}

/** In the order in which they are made, each with what it finds. */
const CHECKS: readonly (readonly [Fault["reason"], (figure: Checked) => readonly string[]])[] = [
  ["verify-fail", ({ dsl }) => verifyGeometry(dsl)],
  ["verify-fail", ({ dsl }) => unresolvedVisiblePoints(dsl).map((name) => `unresolved-points: ${name}`)],
  ["verify-fail", ({ dsl }) => findEccentric(dsl).map((name) => `not about its centre: ${name}`)],
  [
    "verify-fail",
    ({ dsl, told }) =>
      findBrokenFacts([...told.places, ...told.facts], dsl).map(({ text }) => `not as stated: ${text}`),
  ],
  ["verify-fail", ({ dsl }) => findOverlaps(dsl).map(({ one, two }) => `on each other: ${one}=${two}`)],
  ["named-missing", ({ givens, known, dsl }) => checkNamedPoints2d(`${givens}. ${known}`, dsl)],
];

/** What the first check finds that finds anything. */
export function findFault(figure: Checked): Fault | undefined {
  for (const [reason, find] of CHECKS) {
    const found = find(figure);
    if (found.length > 0) return { reason, detail: found.join(",") };
  }
  return undefined;
}
