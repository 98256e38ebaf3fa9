/**
 * Solids of which the rules know too little: each sentence of the statement is read word by word, and the figure counts only when
 * all of them were understood.
 */
import { splitClauses3d } from "../../front/clauses/space";
import type { SceneState } from "../../plane_model/scene";
import { buildScene3d } from "../../space_figure/free-points";
import { findUnsound } from "../../space_figure/pipeline";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeHullIntent,
} from "../../space_model/intents3d";
import { listPointLabels } from "../../text/labels";
import { END, say } from "../../text/say";
import { drawWhole } from "./from-nothing";
import { readWhole, type Whole } from "./whole-story";

/** "Biết diện tích xung quanh bằng 96π cm²" */
const SIZE = say`^(?:(?:cho|và) )?biết [^.;?]{0,30}(?:diện tích|thể tích|chu vi|bán kính|đường kính|chiều cao|đường sinh)${END}[^.;?]{0,40}(?:bằng|là|=) ?\d`;

/** Word by word; null unless all of it was understood. */
export const readAlone = (problem: string): Whole | null =>
  readWhole(
    splitClauses3d(problem)
      .filter(({ hasGeometry, text }) => hasGeometry || SIZE.test(text) || listPointLabels(text).length > 0)
      .map(({ text }) => text),
  );

export function drawAlone(problem: string): SceneState<"3d"> | undefined {
  const whole = readAlone(problem);
  const drawn = whole && drawWhole(whole);
  const scene =
    drawn &&
    tryToBuild([
      ...[...drawn.places].map(([name, at]) => makeAddPoint3dIntent(name, { kind: "free", ...at })),
      ...drawn.solids.map(makeHullIntent),
      ...drawn.steps,
      ...drawn.lines.map(([from, to]) => makeConnect3dIntent(from, to)),
    ]);
  return scene && !findUnsound(problem, scene) ? scene : undefined;
}

function tryToBuild(intents: readonly Intent3d[]): SceneState<"3d"> | undefined {
  try {
    return buildScene3d(intents);
  } catch {
    return undefined;
  }
}
