/**
 * The problem engine and its stand-in as others know them: `window.TavProblemFigureEngine` and
 * `window.UniversalFigureEnhancer`. The dialog has them in a worker. So this window loads them for whoever looks for
 * them, and they are there when he looks again.
 */
const ON_DEMAND = {
  TavProblemFigureEngine: () => import("../problem_engine"),
  UniversalFigureEnhancer: () => import("./fallback"),
};

export function publishEngine(): void {
  for (const [name, load] of Object.entries(ON_DEMAND))
    Object.defineProperty(window, name, {
      configurable: true,
      get: () => void load().catch(() => {}),
      // The module puts itself there.
      set: (value) => Object.defineProperty(window, name, { value, writable: true }),
    });
}
