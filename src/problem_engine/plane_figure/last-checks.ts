/**
 * Holds a finished figure against everything that its statement tells, whoever read it: rules turn phrases into steps, and what
 * one of them has passed over shows here. Each check names the points it blames. A whole figure may have no fault; from a part of
 * one the blamed points are taken out.
 */

import { findBrokenFacts } from "../plane_facts/stated-facts";
import type { ConstructionSpec } from "../plane_model/entities";
import type { Intent2d } from "../plane_model/intents";
import { findEccentric, findOverlaps, unresolvedVisiblePoints, verifyGeometry } from "./figure-checks";
import { findMisshapen } from "./figure-forms";
import { checkDroppedIntents2d, checkNamedPoints2d } from "./named-points";
import type { Told } from "./told";

export interface Fault {
  readonly reason: "verify-fail" | "named-missing" | "intent-dropped";
  /** For the log; of missing points, their names. */
  readonly detail: string;
  /** The points or shapes that have to go for the rest to be true; none where something is missing. */
  readonly blamed: readonly string[];
}

interface Checked {
  /** The steps as they were read, before known triangles became mere marks. */
  readonly read: readonly Intent2d[];
  /** The steps as they were built. */
  readonly intents: readonly Intent2d[];
  readonly dsl: ConstructionSpec;
  readonly told: Told;
  /** What the statement gives to draw, and all that it tells besides. */
  readonly givens: string;
  readonly known: string;
}

type Found = Pick<Fault, "detail" | "blamed">;

/** Of the points that a fact speaks of, the one that was placed by the others. */
function lastPointOf(fact: string, { points }: ConstructionSpec): string[] {
  const last = points.findLast(({ name }) => fact.includes(name));
  return last ? [last.name] : [];
}

/** In the order in which they are made. */
const CHECKS: Record<Fault["reason"], readonly ((figure: Checked) => readonly Found[])[]> = {
  "verify-fail": [
    ({ read, dsl }) =>
      findMisshapen(read, dsl).map(({ labels, variant }) => ({
        detail: `misshapen: ${labels.join("")} ${variant}`,
        blamed: lastPointOf(labels.join(""), dsl),
      })),
    ({ dsl }) => verifyGeometry(dsl).map(({ name, text }) => ({ detail: text, blamed: [name] })),
    ({ dsl }) =>
      unresolvedVisiblePoints(dsl).map((name) => ({ detail: `unresolved-points: ${name}`, blamed: [name] })),
    ({ dsl }) =>
      findEccentric(dsl).map((name) => ({ detail: `not about its centre: ${name}`, blamed: [name] })),
    ({ dsl, told }) =>
      findBrokenFacts([...told.places, ...told.facts], dsl).map(({ text }) => ({
        detail: `not as stated: ${text}`,
        blamed: lastPointOf(text, dsl),
      })),
    ({ dsl }) =>
      findOverlaps(dsl).map(({ one, two, isSameStep }) => ({
        detail: `on each other: ${one}=${two}`,
        blamed: isSameStep ? [one, two] : [two],
      })),
  ],
  "named-missing": [
    ({ givens, known, dsl }) =>
      checkNamedPoints2d(`${givens}. ${known}`, dsl).map((name) => ({ detail: name, blamed: [] })),
  ],
  "intent-dropped": [
    ({ intents, dsl }) =>
      checkDroppedIntents2d(intents, dsl).map((name) => ({ detail: name, blamed: [name] })),
  ],
};

/** The faults of the first check that finds any. */
export function findFaults(figure: Checked): Fault[] {
  for (const reason of ["verify-fail", "named-missing", "intent-dropped"] as const) {
    for (const find of CHECKS[reason]) {
      const found = find(figure);
      if (found.length > 0) return found.map((fault) => ({ reason, ...fault }));
    }
  }
  return [];
}
