/**
 * What a statement says about a solid beyond its name: that an edge stands on the base, that a side face is equilateral,
 * that the side edges make 60° with the base. It becomes hints for the layout, so that the drawing agrees with it.
 *
 * The stages read the statement one after the other; each sets the hints that no earlier one has set. Results are kept,
 * since several rules ask for the same solid, and shared: they are frozen.
 */
import { LruMap } from "../../common/lru-map";
import type { SolidIntent } from "../space_model/intents3d";
import type { SolidRefineResult, SolidSkeleton } from "../space_model/solid-types";
import { readApexFoot } from "./apex-hints";
import { readBaseShape, readRegularSolid } from "./base-hints";
import { type LayoutStage, LayoutWork } from "./layout-work";
import { readPrismTop } from "./prism-hints";
import { readRegularFaces, readRightAngles, readStandingFace } from "./tetrahedron-hints";
import { verifyOrSolveLayout } from "./verify-layout";

/** Their order decides between readings: most set only what no earlier one has set. */
const STAGES: readonly LayoutStage[] = [
  readRegularFaces,
  readRightAngles,
  readStandingFace,
  readBaseShape,
  readRegularSolid,
  readApexFoot,
  readPrismTop,
  verifyOrSolveLayout,
];

const REFINE_CACHE = new LruMap<string, SolidRefineResult>(32);

const keyOf = (problem: string, { flavor, base, apex = "", top = [] }: SolidSkeleton): string =>
  [problem, flavor, base.join(), apex, top.join()].join("\0");

export function refineSolidLayout(problem: string, skeleton: SolidSkeleton): SolidRefineResult {
  const key = keyOf(problem, skeleton);
  const known = REFINE_CACHE.get(key);
  if (known) return known;
  const result = Object.freeze(computeLayoutHints(problem, skeleton));
  REFINE_CACHE.set(key, result);
  return result;
}

function computeLayoutHints(problem: string, skeleton: SolidSkeleton): SolidRefineResult {
  const work = new LayoutWork(problem, skeleton);
  for (const read of STAGES) read(work);
  const { hints, consumed } = work;
  return Object.keys(hints).length > 0 ? { refine: hints, consumed } : { consumed };
}

/** The solid with its layout hints; a tetrahedron may then stand on another face. */
export function applySolidRefine(problem: string, intent: SolidIntent): SolidIntent {
  const { flavor, baseLabels: base, apex, topLabels: top } = intent;
  const { refine } = refineSolidLayout(problem, { flavor, base, apex, top });
  if (!refine) return intent;
  const { reorder } = refine;
  return { ...intent, refine, ...(reorder ? { apex: reorder.apex, baseLabels: reorder.base } : {}) };
}
