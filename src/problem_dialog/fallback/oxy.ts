/** Statements in coordinates: the engine reads them, here as there. */
import { oxyToFigureCode, oxyzToFigureCode } from "../../problem_engine/coordinates/generate";
import { readTyped } from "../../problem_engine/front/typed";
import type { FallbackResult } from "./result";

const NOTHING_READ: FallbackResult = {
  ok: false,
  message: "Úi, Kelvo chưa tìm thấy dữ kiện đồ thị hay tọa độ Oxy nào trong đề này 📈",
};

/**
 * Text passes through readTyped first, and every failure collapses into the one fixed message,
 * whatever the engine's own reason was.
 */
export function solveOxy2D(text: string): FallbackResult {
  const figure = oxyToFigureCode(readTyped(text));
  return figure.ok ? { ...figure, mode: "2d", mode3: false, provider: "universal-oxy2d" } : NOTHING_READ;
}

export function solveOxyz(text: string): FallbackResult {
  const figure = oxyzToFigureCode(text);
  // Unlike the plane case, a failed figure goes back unchanged, so the engine's own result reaches
  // the caller.
  return figure.ok ? { ...figure, mode: "oxyz", provider: "universal-oxyz" } : figure;
}
