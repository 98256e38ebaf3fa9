/**
 * The generator that steps in where the problem engine gives up: `window.UniversalFigureEnhancer`.
 *
 * It reads a statement with a few dozen phrases and draws it on layouts of its own. A figure counts only when the
 * figure language compiles it without errors.
 */
import type { CompiledFigure } from "../../figure/types";
import type { GenerationResult as EngineResult } from "../../problem_engine";
import { detectModeSmart, type FrameKind } from "../../problem_engine/detect-frame";
import { repairGeoTextPlus } from "../../problem_engine/front/marks/plain-signs";
import { hasGeoSignal } from "./kinds";
import { solveOxy2D } from "./oxy";
import { solveOxyz } from "./oxyz";
import { solveEuclidean2D } from "./plane";
import type { FallbackResult } from "./result";
import { solve3D } from "./solids";
import { isAsStatedInPlane } from "./stated-in-plane";
import { isAsStatedInSpace } from "./stated-in-space";

interface Engine {
  generateFromProblem(problem: string, options: { mode: FrameKind }): EngineResult;
}
interface FigureLanguage {
  compileFigureCode(code: string): Pick<CompiledFigure, "errs">;
}
interface FallbackOptions {
  readonly mode?: FrameKind | "auto";
  /** The engine has had its turn. */
  readonly fallbackOnly?: boolean;
}

const SOLVERS: Readonly<Record<FrameKind, (text: string) => FallbackResult>> = {
  oxyz: solveOxyz,
  oxy: solveOxy2D,
  "3d": (text) => solve3D(text, isAsStatedInSpace),
  "2d": (text) => solveEuclidean2D(text, isAsStatedInPlane),
};

const NOT_DRAWN: FallbackResult = {
  ok: false,
  message:
    "Úi, câu này hơi khó nhằn nên Kelvo chưa vẽ tự động được 🙈 Bạn thử diễn đạt gọn lại hoặc mở Studio vẽ nhé!",
};

function generate(
  engine: Engine | null | undefined,
  figures: FigureLanguage,
  problem: string,
  { mode = "auto", fallbackOnly = false }: FallbackOptions = {},
): EngineResult | FallbackResult {
  const text = repairGeoTextPlus(problem);
  const kind = mode === "auto" ? detectModeSmart(text) : mode;
  const isDrawn = (result: EngineResult | FallbackResult | undefined) =>
    result?.ok === true && result.code !== "" && figures.compileFigureCode(result.code).errs.length === 0;

  const first = fallbackOnly || kind === "oxy" ? undefined : ask(engine, text, kind);
  const isFinal = first?.ok === false && first.isFinal;
  if (first && (isFinal || isDrawn(first))) return first;
  const own = hasGeoSignal(text) ? SOLVERS[kind](text) : undefined;
  return own && isDrawn(own) ? own : (first ?? NOT_DRAWN);
}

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
  detectModeSmart: (text: string) => detectModeSmart(repairGeoTextPlus(text)),
};

declare global {
  interface Window {
    UniversalFigureEnhancer?: typeof UniversalFigureEnhancer;
  }
}

if (typeof window !== "undefined") window.UniversalFigureEnhancer = UniversalFigureEnhancer;
