/**
 * The generator that steps in where the problem engine gives up: `window.UniversalFigureEnhancer`.
 *
 * It knows forces and their sums. Of all other statements it draws what the engine does understand, and names the rest. A
 * figure counts only when the figure language compiles it without errors.
 */
import type { CompiledFigure } from "../../figure/types";
import type { GenerationResult as EngineResult } from "../../problem_engine";
import { detectModeSmart, type FrameKind } from "../../problem_engine/detect-frame";
import { isEnglish } from "../../problem_engine/front/english/language";
import { repairGeoTextPlus } from "../../problem_engine/front/marks/plain-signs";
import { drawSpoken } from "../../problem_engine/spoken/figure";
import { withinBudget } from "../../problem_engine/text/budget";
import { hasGeoSignal } from "./kinds";
import { solveOxy2D, solveOxyz } from "./oxy";
import { pointNamesIn } from "./phrases";
import { type FallbackResult, partialNote } from "./result";
import { drawScene } from "./scenes";
import { drawUnderstood } from "./understood";

/**
 * Only the one method that is called here, so that a test can pass a stub.
 */
interface Engine {
  generateFromProblem(problem: string, options: { mode: FrameKind }): EngineResult;
}
interface FigureLanguage {
  compileFigureCode(code: string): CompiledFigure;
}
interface FallbackOptions {
  /**
   * A given frame is taken as it is; "auto", the default, has it detected from the repaired text.
   */
  readonly mode?: FrameKind | "auto";
  /** The engine has had its turn. */
  readonly fallbackOnly?: boolean;
}

const NOT_DRAWN: FallbackResult = {
  ok: false,
  message:
    "Úi, câu này hơi khó nhằn nên Kelvo chưa vẽ tự động được 🙈 Bạn thử diễn đạt gọn lại hoặc mở Studio vẽ nhé!",
};

/**
 * Asks the engine first, then the solvers here, and falls back on the engine's own answer before
 * giving up with `NOT_DRAWN`.
 */
function generate(
  engine: Engine | null | undefined,
  figures: FigureLanguage,
  problem: string,
  { mode = "auto", fallbackOnly = false }: FallbackOptions = {},
): EngineResult | FallbackResult {
  const text = repairGeoTextPlus(problem);
  const kind = mode === "auto" ? detectModeSmart(text) : mode;
  const isDrawn = (result: EngineResult | FallbackResult) =>
    result.ok && result.code !== "" && figures.compileFigureCode(result.code).errs.length === 0;

  // The engine is not asked about "oxy" at all, so for that frame a miss below ends in
  // `NOT_DRAWN`.
  const first = fallbackOnly || kind === "oxy" ? undefined : ask(engine, text, kind);
  // A final refusal stops here even if a solver below could draw something.
  if (first && (isDrawn(first) || (!first.ok && first.isFinal))) return first;
  // The language is judged by the raw problem, the geometry by the repaired text.
  const isRead = hasGeoSignal(text) && !isEnglish(problem);
  const own = isRead ? withinBudget(() => draw(figures, text, kind)) : undefined;
  // `first` may be a refusal or a figure with errors; it still goes before `NOT_DRAWN`, which is
  // left for an engine that was skipped, absent or threw.
  return own?.ok && isDrawn(own) ? drawSpoken(own, problem) : (first ?? NOT_DRAWN);
}

function draw(figures: FigureLanguage, text: string, kind: FrameKind): FallbackResult | undefined {
  // The two coordinate frames end with their solver: a miss there does not go on to the scenes or
  // to `drawUnderstood`.
  if (kind === "oxyz") return solveOxyz(text);
  if (kind === "oxy") return solveOxy2D(text);
  const code = kind === "2d" && drawScene(text);
  if (code) {
    // "hợp lực F" is no point.
    const points = text.replace(/(?<!\p{L})F(?![\p{L}\d'])/gu, " ");
    const note = partialNote(figures.compileFigureCode(code).pts, points);
    return { ok: true, mode: "2d", mode3: false, code, provider: "universal-2d", ...note };
  }
  // Reached for "3d", and for "2d" when no scene fits.
  const { figure, left = [] } = drawUnderstood(text, kind) ?? {};
  if (!figure) return undefined;
  const { pts } = figures.compileFigureCode(figure.code);
  const names = pointNamesIn(text);
  // Of five names, two missing keep the figure (2 > 3 fails) and three drop it (3 > 2). An even
  // split is kept, and so is a text without names.
  const missing = names.filter((name) => !pts.has(name)).length;
  // What lacks most of its points is no help.
  if (missing > names.length - missing) return undefined;
  return { ...figure, provider: `universal-${kind}`, ...partialNote(pts, text, left) };
}

/**
 * An engine that is absent and one that throws look the same to the caller: undefined.
 */
function ask(engine: Engine | null | undefined, text: string, mode: FrameKind): EngineResult | undefined {
  try {
    return engine?.generateFromProblem(text, { mode });
  } catch {
    return undefined;
  }
}

export const UniversalFigureEnhancer = {
  generate,
  repairGeoTextPlus,
  // Repairs first, as `generate` does, so both pick the frame from the same text. The inner call
  // is the imported function, not this one.
  detectModeSmart: (text: string) => detectModeSmart(repairGeoTextPlus(text)),
};

declare global {
  interface Window {
    UniversalFigureEnhancer?: typeof UniversalFigureEnhancer;
  }
}

// The guard lets the module load where there is no `window`, as in Node.
if (typeof window !== "undefined") window.UniversalFigureEnhancer = UniversalFigureEnhancer;
