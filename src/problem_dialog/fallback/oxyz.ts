/** Statements about coordinate space: the engine reads them, here as there. */
import { oxyzToFigureCode } from "../../problem_engine/coordinates/space/generate";
import { formatPartialTodo } from "../../problem_engine/plane_figure/messages";
import type { FallbackResult } from "./result";

export function solveOxyz(text: string): FallbackResult {
  const figure = oxyzToFigureCode(text);
  if (!figure.ok) return figure;
  const { missing, ...code } = figure;
  const partial = { message: formatPartialTodo({ uncovered: [], missingNamed: missing, pruned: [] }) };
  return { ...code, mode: "oxyz", provider: "universal-oxyz", ...(missing.length > 0 && { partial }) };
}
