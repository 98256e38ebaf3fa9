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
interface Check {
  readonly reason: Fault["reason"];
  find(figure: Checked): readonly Found[];
}

const itself = (name: string): Found => ({ detail: name, blamed: [name] });

/** Of the points that a fact speaks of, the one that was placed by the others. */
function lastPointOf(fact: string, { points }: ConstructionSpec): string[] {
  const last = points.findLast(({ name }) => fact.includes(name));
  return last ? [last.name] : [];
}

const CHECKS: readonly Check[] = [
  {
    reason: "verify-fail",
    find: ({ read, dsl }) =>
      findMisshapen(read, dsl).map(({ labels, variant }) => ({
        detail: `misshapen: ${labels.join("")} ${variant}`,
        blamed: lastPointOf(labels.join(""), dsl),
      })),
  },
  {
    reason: "verify-fail",
    find: ({ dsl }) => verifyGeometry(dsl).map(({ name, text }) => ({ detail: text, blamed: [name] })),
  },
  {
    reason: "verify-fail",
    find: ({ dsl }) =>
      unresolvedVisiblePoints(dsl).map((name) => ({ detail: `unresolved-points: ${name}`, blamed: [name] })),
  },
  {
    reason: "verify-fail",
    find: ({ dsl }) =>
      findEccentric(dsl).map((name) => ({ detail: `not about its centre: ${name}`, blamed: [name] })),
  },
  {
    reason: "verify-fail",
    find: ({ dsl, told }) =>
      findBrokenFacts([...told.places, ...told.facts], dsl).map(({ text }) => ({
        detail: `not as stated: ${text}`,
        blamed: lastPointOf(text, dsl),
      })),
  },
  {
    reason: "verify-fail",
    find: ({ dsl }) =>
      findOverlaps(dsl).map(({ one, two, isSameStep }) => ({
        detail: `on each other: ${one}=${two}`,
        blamed: isSameStep ? [one, two] : [two],
      })),
  },
  {
    reason: "named-missing",
    find: ({ givens, known, dsl }) =>
      checkNamedPoints2d(`${givens}. ${known}`, dsl).map((name) => ({ detail: name, blamed: [] })),
  },
  { reason: "intent-dropped", find: ({ intents, dsl }) => checkDroppedIntents2d(intents, dsl).map(itself) },
];

/** The faults of the first check that finds any. */
export function findFaults(figure: Checked): Fault[] {
  for (const { reason, find } of CHECKS) {
    const found = find(figure);
    if (found.length > 0) return found.map((fault) => ({ reason, ...fault }));
  }
  return [];
}
