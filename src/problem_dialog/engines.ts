/**
 * The problem engine and the generator that steps in for it. Both come as files of their own when the dialog is first
 * opened.
 */

import type { TavProblemFigureEngine } from "../problem_engine";
import type { FallbackGenerator } from "./attempts";

export type ProblemEngine = typeof TavProblemFigureEngine;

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
  await import("../problem_engine").catch(() => {
    throw new Error("Không nạp được tệp problem_engine");
  });
  const engine = loadedEngine();
  if (!engine) throw new Error(NOT_STARTED);
  return engine;
}

export const fallbackGenerator = (): FallbackGenerator | undefined => {
  const page: Window & { UniversalFigureEnhancer?: FallbackGenerator } = window;
  return page.UniversalFigureEnhancer;
};
