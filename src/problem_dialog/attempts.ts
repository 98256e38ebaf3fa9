/**
 * The order in which the generators try to draw a problem. A figure counts only when its code compiles without errors.
 */
import { compileFigureCode } from "../figure/compile";
import type { TavProblemFigureEngine } from "../problem_engine";
import type { DialogMode, FigureMode } from "./texts";

/** A figure or a refusal, from whichever generator. */
export type GenerationResult =
  | {
      readonly ok: true;
      readonly mode: FigureMode;
      readonly code: string;
      /** A figure in space. */
      readonly mode3: boolean;
      /** Its yaw and pitch in radians. */
      readonly th?: number;
      readonly ph?: number;
      /** Present when only a part of the problem was drawn. */
      readonly partial?: { readonly message?: string } | null;
    }
  | { readonly ok: false; readonly message?: string; readonly isFinal?: boolean };

export interface Generators {
  readonly engine: Pick<typeof TavProblemFigureEngine, "generateFromProblem">;
  readonly fallback?: (problem: string, mode: DialogMode) => GenerationResult;
}

/** `hasCoordinates`: the problem tells points by coordinates, or lines and planes by equations. */
export function drawProblem(
  { engine, fallback }: Generators,
  problem: string,
  mode: DialogMode,
  hasCoordinates: boolean,
): GenerationResult {
  const first = engine.generateFromProblem(problem, { mode });
  if (first.ok && first.code && compileFigureCode(first.code).errs.length === 0) return first;

  // Nobody but the engine reads them.
  if (hasCoordinates) return first;
  // Whatever another generator drew would not be as told.
  if (!first.ok && first.isFinal) return first;
  try {
    const other = fallback?.(problem, mode);
    return other?.ok ? other : first;
  } catch {
    return first;
  }
}
