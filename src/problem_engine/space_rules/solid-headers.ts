/** Draws the solid that a statement names by its labels: "hình chóp S.ABCD", "lăng trụ ABC.A'B'C'". */

import { labelledSolid } from "../solids/header";
import { LayoutWork } from "../solids/layout-work";
import { refinedSolid } from "../solids/refine";
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import { FRUSTUM_RATIO, SLANT_OFFSETS } from "../space_model/solid-types";
import { DOUBLE_PRIMED, NAME_END } from "../text/labels";
import { first, phrase } from "../text/phrase";
import { matchDoublePyramid, prismDecorations } from "./solid-additions";

type Labels = readonly string[];

/** Null without a header. */
export function matchLabelledHeader(problem: string): Intent3d[] | null {
  const skeleton = labelledSolid(problem);
  if (!skeleton) return null;
  const { flavor, base: baseLabels, apex, top: topLabels, isFrustum } = skeleton;
  // A header without a top face is tried as two pyramids first, since "S.ABCD và S'.ABCD" holds a
  // header that would also fit one pyramid alone. The single solid is the fallback.
  if (!topLabels) return matchDoublePyramid(problem) ?? [refinedSolid(problem, { flavor, baseLabels, apex })];
  const spec = { flavor, baseLabels, topLabels, ...(isFrustum && { frustumRatio: FRUSTUM_RATIO }) };
  const solid = refinedSolid(problem, spec);
  // A frustum leaves here with its ratio and its axis, so neither the lean nor the prism additions
  // below reach it.
  if (isFrustum) return [solid, ...frustumAxis(problem, baseLabels, topLabels)];
  // One that is not upright leans, unless the statement says how.
  const { topFoot, slantAngleDeg } = solid.refine ?? {};
  // The angle is compared with undefined, so an angle of 0 would still count as told.
  const isPlaced = topFoot || slantAngleDeg !== undefined;
  // The layout is worked out only when the refinement gave neither a foot nor an angle.
  const stands = isPlaced || new LayoutWork(problem, skeleton).isUpright;
  return [
    stands ? solid : { ...solid, slantOffset: SLANT_OFFSETS[flavor === "box" ? "box" : "prism"] },
    ...prismDecorations(problem, baseLabels, topLabels),
  ];
}

const HEIGHT = phrase`(?:đường cao|chiều cao) ${DOUBLE_PRIMED("one")}${DOUBLE_PRIMED("other")}${NAME_END}`;

/** "đường cao OO'" names the centres of both faces. */
function frustumAxis(problem: string, base: Labels, top: Labels): Intent3d[] {
  const { one, other } = first(HEIGHT, problem) ?? {};
  // Names that are corners already are refused, as "AA'" would be on ABCD.A'B'C'D', and so is a
  // height whose two ends share one name. A statement without a height comes here too, with both
  // undefined.
  if (!one || !other || one === other || [...base, ...top].some((label) => label === one || label === other))
    return [];
  return [
    makeAddPoint3dIntent(one, { kind: "centroid", vertices: base }),
    makeAddPoint3dIntent(other, { kind: "centroid", vertices: top }),
    makeConnect3dIntent(one, other),
  ];
}
