/**
 * Solids that a plane figure sweeps as it turns. The plane engine draws the figure with all its points; here it stands upright and its
 * parts sweep their surfaces.
 */
import type { SceneState } from "../plane_model/scene";
import { buildScene3d } from "../space_figure/build";
import { writeFigureCode3d } from "../space_figure/write-3d";
import type { TurnedStatement } from "./turning";
import { putUpright } from "./upright";

/** `drawPlane` gives the code of a plane figure that has all of its statement, or nothing. */
export function drawTurned(
  turning: TurnedStatement,
  drawPlane: (statement: string) => string | undefined,
): { readonly state: SceneState<"3d">; readonly figure: ReturnType<typeof writeFigureCode3d> } | undefined {
  const plane = turning.tellsMore ? undefined : drawPlane(turning.plane);
  const upright = plane && putUpright(plane, turning);
  if (!upright) return undefined;
  const state = buildScene3d(upright.steps);
  const figure = writeFigureCode3d(state);
  return { state, figure: { ...figure, code: [figure.code, ...upright.extras].join("\n") } };
}
