/**
 * The problem engine and the generator that steps in for it. Both come as files of their own when the dialog is first
 * opened, and are published on the page.
 */

import type { TavProblemFigureEngine } from "../problem_engine";
import type { UniversalFigureEnhancer } from "./fallback";

export type ProblemEngine = typeof TavProblemFigureEngine;
export type FallbackGenerator = typeof UniversalFigureEnhancer;

declare global {
  interface Window {
    UniversalFigureEnhancer?: FallbackGenerator;
  }
}

const NOT_STARTED = "Không khởi tạo được bộ dựng hình từ đề bài.";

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
    // First, so that it is there as soon as the engine is.
    const { UniversalFigureEnhancer } = await import("./fallback");
    window.UniversalFigureEnhancer = UniversalFigureEnhancer;
    await import("../problem_engine");
  } catch {
    throw new Error("Không nạp được tệp problem_engine");
  }
  const engine = loadedEngine();
  if (!engine) throw new Error(NOT_STARTED);
  return engine;
}
