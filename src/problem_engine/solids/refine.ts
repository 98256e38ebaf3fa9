/**
 * What a statement says about a solid beyond its name: that an edge stands on the base, that a side face is equilateral,
 * that the side edges make 60° with the base. It becomes hints for the layout, so that the drawing agrees with it.
 *
 * The stages read the statement one after the other; each sets the hints that no earlier one has set. Results are kept,
 * since several rules ask for the same solid, and shared: they are frozen.
 */
import { LruMap } from "../../common/lru-map";
import { makeSolidIntent, type SolidIntent } from "../space_model/intents3d";
import type { SolidLayoutHints, SolidSkeleton, SolidSpec } from "../space_model/solid-types";
import { readFoot } from "./apex-hints";
import { readBaseShape, readRegularSolid } from "./base-hints";
import { type LayoutStage, LayoutWork } from "./layout-work";
import { readRightAngles, readStandingFace } from "./tetrahedron-hints";
import { verifyOrSolveLayout } from "./verify-layout";

/** Their order decides between readings: most set only what no earlier one has set. */
const STAGES: readonly LayoutStage[] = [
  readRightAngles,
  readStandingFace,
  readBaseShape,
  readRegularSolid,
  readFoot,
  verifyOrSolveLayout,
];

const REFINE_CACHE = new LruMap<string, SolidLayoutHints>(32);

const keyOf = (problem: string, { flavor, base, apex = "", top = [] }: SolidSkeleton): string =>
  [problem, flavor, base.join(), apex, top.join()].join("\0");

export const refineSolidLayout = (problem: string, skeleton: SolidSkeleton): SolidLayoutHints =>
  REFINE_CACHE.getOr(keyOf(problem, skeleton), () => {
    const work = new LayoutWork(problem, skeleton);
    for (const read of STAGES) read(work);
    return Object.freeze(work.hints);
  });

/** The solid with its layout hints; a tetrahedron may then stand on another face. */
export function applySolidRefine(problem: string, intent: SolidIntent): SolidIntent {
  const { flavor, baseLabels: base, apex, topLabels: top } = intent;
  const refine = refineSolidLayout(problem, { flavor, base, apex, top });
  if (Object.keys(refine).length === 0) return intent;
  const { reorder } = refine;
  return { ...intent, refine, ...(reorder ? { apex: reorder.apex, baseLabels: reorder.base } : {}) };
}

/** The solid with all that the statement says of its shape. */
export const refinedSolid = (problem: string, spec: SolidSpec): SolidIntent =>
  applySolidRefine(problem, makeSolidIntent(spec));

/** On three corners it is a tetrahedron. */
export const refinedPyramid = (problem: string, apex: string, baseLabels: readonly string[]): SolidIntent =>
  refinedSolid(problem, { flavor: baseLabels.length === 3 ? "tetrahedron" : "pyramid", baseLabels, apex });
