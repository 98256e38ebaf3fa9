/**
 * What the dialog has the problem engine do. All of it only computes, for up to seconds, so it is ordered from a worker
 * (`engine-orders.ts`).
 */
import { compileFigureCode } from "../figure/compile";
import { TavProblemFigureEngine as engine } from "../problem_engine";
import { inOwnWords } from "../problem_engine/text/own-words";
import { drawProblem, type GenerationResult } from "./attempts";
import { UniversalFigureEnhancer } from "./fallback";
import { tryObliquePrism } from "./oblique-prism";
import { type DialogMode, type FigureMode, NOT_DRAWN, wrongModeHint } from "./texts";

/** How much of a problem's beginning tells which one it is. */
const BEGINNING = 60;

/** `taken` is how the one problem begins that was drawn of many. */
export type Drawn = GenerationResult & { readonly taken?: string };

/** `locked`: the one mode that the studio offers. */
function draw(typed: string, mode: DialogMode, locked: FigureMode | null): Drawn {
  const { text, isOneOfMany } = engine.takeProblem(typed);
  const result = drawOne(text, mode, locked);
  const own = inUsersWords(result, typed);
  return isOneOfMany ? { ...own, taken: text.slice(0, BEGINNING).replace(/\s+\S*$/, "") } : own;
}

/** The engine knows a text that was mended before. */
function inUsersWords(result: GenerationResult, typed: string): GenerationResult {
  if (!result.ok) return { ...result, message: inOwnWords(result.message ?? "", typed) };
  const message = result.partial?.message;
  return message ? { ...result, partial: { message: inOwnWords(message, typed) } } : result;
}

function drawOne(typed: string, mode: DialogMode, locked: FigureMode | null): GenerationResult {
  const problem = engine.repairOcrSymbols(typed);
  // The studio asks for "2d" from its group with axes too.
  const isOpenToAxes = mode === "auto" || locked === "2d";
  const frame = isOpenToAxes ? UniversalFigureEnhancer.detectModeSmart(problem) : mode;
  const generators = {
    engine,
    obliquePrism: (text: string) => tryObliquePrism(engine, text),
    fallback: (text: string) =>
      UniversalFigureEnhancer.generate(engine, { compileFigureCode }, text, { mode, fallbackOnly: true }),
  };
  const result = drawProblem(generators, problem, mode, frame === "oxy" || frame === "oxyz");
  if (result.ok) return result;
  const likely = locked && engine.detectMode(problem);
  const hint = likely && likely !== locked ? wrongModeHint(locked, likely) : "";
  return { ...result, message: (result.message || NOT_DRAWN) + hint };
}

function detectMode(typed: string): FigureMode {
  const kind = UniversalFigureEnhancer.detectModeSmart(engine.repairOcrSymbols(typed));
  return kind === "oxy" ? "2d" : kind;
}

const TASKS = {
  /** Answered as soon as the engine is loaded. */
  isThere: () => true,
  draw,
  detectMode,
  readText: engine.postProcessOcrText,
  prepareFile: engine.preprocessImageFileForOcr,
  prepareDataUrl: engine.preprocessDataUrlForOcr,
  cropDataUrl: engine.cropDataUrl,
};

export type Tasks = typeof TASKS;

/** The name of a task, and what it is given. */
export type EngineOrder = readonly [name: keyof Tasks, ...given: unknown[]];

export async function doTask([name, ...given]: EngineOrder): Promise<unknown> {
  const task = TASKS[name] as (...given: unknown[]) => unknown;
  return task(...given);
}
