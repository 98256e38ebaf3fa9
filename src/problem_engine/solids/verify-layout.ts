/*
 * Makes sure that a solid is drawn so that it meets the metric facts of its statement. The stage
 * gathers the facts, measures the figure that the hints alone would give, and turns to the numeric
 * solver only where that figure misses them. Solved corners go back through `work.tell`; where
 * nothing is found, the hints stay as they were.
 */
import { FRUSTUM_RATIO, SLANT_OFFSETS, type SolidSpec } from "../space_model/solid-types";
import { buildSolidCoords } from "./coords";
import { solveSolidLayout } from "./layout-solver";
import type { LayoutStage, LayoutWork } from "./layout-work";
import { isBulk, isSize, type SolidFacts } from "./metric-facts";
import { estimateScale, type SolidLayout, worstResidual } from "./residuals";
import { extractSolidFacts } from "./solid-facts";

/** A solved solid that is lower is no help to the eye. */
const LOWEST = 0.25;

export const verifyOrSolveLayout: LayoutStage = (work) => {
  const facts = extractSolidFacts(work);
  const constraints = facts.constraints.filter((fact) => !isBulk(fact));
  // Without bulk facts the first condition fails, so the same constraints aren't tried twice.
  if (constraints.length < facts.constraints.length && meetFacts(work, facts)) return;
  // `hasScale` is counted anew, since only the sizes that remain can tell it. The result is
  // dropped: a second failure tells no hints.
  meetFacts(work, { ...facts, constraints, hasScale: constraints.some(isSize) });
};

/** Whether a layout was found; the hints then have it. */
function meetFacts(work: LayoutWork, facts: SolidFacts): boolean {
  const { base, apex, top, isFrustum } = work;
  if (facts.constraints.length === 0) return true;
  const ratio = isFrustum ? FRUSTUM_RATIO : 1;
  const layout = facts.freeEdges.length === 0 ? analyticLayout(work, facts, ratio) : null;
  if (layout && isMet(facts, layout)) return true;
  const solved = solveSolidLayout({ flavor: work.skeleton.flavor, base, apex, top }, facts, ratio);
  // Without a solution, or without corners outside the base, the list is empty and its minimum
  // Infinity, so `!solved` has to be asked separately. A lowest height of exactly 0.25 is refused.
  const heights = [...(solved?.places ?? [])].flatMap(([label, { z }]) => (base.includes(label) ? [] : [z]));
  if (!solved || Math.min(...heights) <= LOWEST) return false;
  const solvedEdgeParams = solved.edgeParams.size > 0 ? Object.fromEntries(solved.edgeParams) : undefined;
  work.tell({ solvedCoords: Object.fromEntries(solved.places), solvedEdgeParams });
  return true;
}

/** The solid as it will be drawn by the hints alone. */
function analyticLayout(work: LayoutWork, facts: SolidFacts, frustumRatio: number): SolidLayout {
  const { skeleton, base, apex, top, hints, isPyramidal, isUpright } = work;
  const { flavor } = skeleton;
  const isPlaced = hints.topFoot || hints.slantAngleDeg !== undefined;
  const isLeaning = (flavor === "prism" || flavor === "box") && !isUpright && !isPlaced && frustumRatio === 1;
  const spec: SolidSpec = {
    flavor,
    baseLabels: base,
    apex,
    ...(top.length > 0 ? { topLabels: top } : {}),
    ...(frustumRatio < 1 ? { frustumRatio } : {}),
    ...(isLeaning ? { slantOffset: SLANT_OFFSETS[flavor] } : {}),
    refine: hints,
  };
  const { coords: places } = buildSolidCoords(spec);
  const layout = { places, base, edgeParams: new Map(), scale: 1, isPyramidal };
  // The estimate needs a layout, so it gets one of scale 1 first.
  return { ...layout, scale: estimateScale(facts, layout) };
}

const EXACT = 1e-4;

/** A single size is always met: it only tells the scale. */
function isMet({ constraints }: SolidFacts, layout: SolidLayout): boolean {
  const sizes = constraints.filter(isSize);
  // Two sizes such as 3 and 4 also fix a ratio, which no scale can mend, so both stay in.
  const bound = sizes.length === 1 ? constraints.filter((fact) => !isSize(fact)) : constraints;
  return worstResidual(bound, layout) <= EXACT;
}
