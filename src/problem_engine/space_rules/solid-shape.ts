/** A solid by its header, with what the statement says of its shape. */
import { applySolidRefine } from "../solids/refine";
import { makeSolidIntent, type SolidIntent } from "../space_model/intents3d";
import type { SolidSpec } from "../space_model/solid-types";

/** The solid with all that the statement says of its shape. */
export const refinedSolid = (problem: string, spec: SolidSpec): SolidIntent =>
  applySolidRefine(problem, makeSolidIntent(spec));

// ---------------------------------------------------------------------------------------------------------------
// The labels

/** The labels of a top face, one for each of the base. "ABCD.A'B'C'" has lost its D'. */
export function completeTopLabels(
  base: readonly string[],
  top: readonly string[],
): readonly string[] | undefined {
  if (top.length === base.length) return top;
  const [, , , fourth] = base;
  const isCut =
    base.length === 4 && top.length === 3 && top.every((label, i) => label.startsWith(base[i] ?? " "));
  return isCut ? [...top, `${fourth}'`] : undefined;
}
