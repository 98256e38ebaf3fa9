/** Statements about coordinate space: the engine reads them, here as there. */
import { oxyzToFigureCode } from "../../problem_engine/coordinates/generate";
import type { FallbackResult } from "./result";

export function solveOxyz(text: string): FallbackResult {
  const figure = oxyzToFigureCode(text);
  return figure.ok ? { ...figure, mode: "oxyz", provider: "universal-oxyz" } : figure;
}
