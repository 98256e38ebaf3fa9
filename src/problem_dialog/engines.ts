/**
 * The problem engine and the generators that step in for it. They come as files of their own when the dialog is first
 * opened.
 */
import type { TavProblemFigureEngine } from "../problem_engine";

export type ProblemEngine = typeof TavProblemFigureEngine;

const NOT_STARTED = "Không khởi tạo được bộ dựng hình từ đề bài.";

/** Draws prisms that lean. There once the engine is loaded. */
export let tryObliquePrism: typeof import("./oblique-prism").tryObliquePrism | undefined;

let loading: Promise<ProblemEngine> | undefined;

export const loadedEngine = (): ProblemEngine | undefined => window.TavProblemFigureEngine;

/** One load for all callers. After a failure the next call tries again. */
export function ensureEngineLoaded(): Promise<ProblemEngine> {
  const engine = loadedEngine();
  if (engine) return Promise.resolve(engine);
  loading ??= load().catch((failure: unknown) => {
    loading = undefined;
    throw failure;
  });
  return loading;
}

async function load(): Promise<ProblemEngine> {
  try {
    // First, so that they are there as soon as the engine is.
    const [prisms] = await Promise.all([import("./oblique-prism"), import("./fallback")]);
    tryObliquePrism = prisms.tryObliquePrism;
    await import("../problem_engine");
  } catch {
    throw new Error("Không nạp được tệp problem_engine");
  }
  const engine = loadedEngine();
  if (!engine) throw new Error(NOT_STARTED);
  return engine;
}
