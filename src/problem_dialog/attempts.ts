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
  /** Prisms that lean: the engine knows only upright ones. */
  readonly obliquePrism?: (problem: string) => GenerationResult | null | undefined;
}

/** `hasCoordinates`: the problem tells points by coordinates, or lines and planes by equations. */
export function drawProblem(
  { engine, fallback, obliquePrism }: Generators,
  problem: string,
  mode: DialogMode,
  hasCoordinates: boolean,
): GenerationResult {
  const first = engine.generateFromProblem(problem, { mode });
  if (first.ok && first.code && compileFigureCode(first.code).errs.length === 0) return first;

  // Nobody but the engine reads them.
  if (hasCoordinates) return first;
  if (mode === "auto" || mode === "3d") {
    const prism = quietly(() => obliquePrism?.(problem));
    if (prism?.ok) return prism;
  }
  // Whatever another generator drew would not be as told.
  if (!first.ok && first.isFinal) return first;
  const other = quietly(() => fallback?.(problem, mode));
  return other?.ok ? other : first;
}

/** A generator that breaks has drawn nothing; the next one gets its turn. */
function quietly<Result>(generate: () => Result): Result | undefined {
  try {
    return generate();
  } catch {
    return undefined;
  }
}
