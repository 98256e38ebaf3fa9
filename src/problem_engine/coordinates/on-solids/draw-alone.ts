/**
 * Solids of which the rules know too little: each sentence of the statement is read word by word, and the figure counts only when
 * all of them were understood.
 */
import { tellsSize } from "../../front/clauses/measures";
import { splitClauses3d } from "../../front/clauses/space";
import { normalizeProblemText3d } from "../../front/space";
import type { SceneState } from "../../plane_model/scene";
import { findMissingSolid } from "../../space_figure/audit";
import { buildScene3d } from "../../space_figure/free-points";
import { findUnsound } from "../../space_figure/pipeline";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeHullIntent,
} from "../../space_model/intents3d";
import { listPointLabels } from "../../text/labels";
import { drawWhole } from "./from-nothing";
import { readWhole, type Told } from "./whole-story";

/** Word by word. */
export const readAlone = (problem: string): Told =>
  readWhole(
    splitClauses3d(normalizeProblemText3d(problem))
      .filter(({ hasGeometry, text }) => hasGeometry || tellsSize(text) || listPointLabels(text).length > 0)
      .map(({ text }) => text),
  );

/**
 * A scene comes out only when the whole story was understood, places were found for it, the scene
 * could be built, and both checks against the statement found nothing. A failure at one of these
 * steps gives undefined, never a partial figure.
 */
export function drawAlone(problem: string): SceneState<"3d"> | undefined {
  const { whole } = readAlone(problem);
  const drawn = whole && drawWhole(whole);
  // Points are added first, as free points at the places already worked out, since the lines at
  // the end refer to them by name. A story without a drawing skips the build altogether.
  const scene =
    drawn &&
    tryToBuild([
      ...[...drawn.places].map(([name, at]) => makeAddPoint3dIntent(name, { kind: "free", ...at })),
      ...drawn.solids.map(makeHullIntent),
      ...drawn.steps,
      ...drawn.lines.map(([from, to]) => makeConnect3dIntent(from, to)),
    ]);
  // Both checks get the original statement and not the sentences that were read, so they can
  // notice something the reading passed over.
  return scene && !findUnsound(problem, scene) && !findMissingSolid(problem, scene) ? scene : undefined;
}

function tryToBuild(intents: readonly Intent3d[]): SceneState<"3d"> | undefined {
  // An error while building counts as no figure, so it doesn't reach whoever called drawAlone.
  try {
    return buildScene3d(intents);
  } catch {
    return undefined;
  }
}
