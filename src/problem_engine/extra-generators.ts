/** The generators beside those of whole plane figures and of solids: coordinate space, and the last resort. */
import { formatPartialTodo } from "./plane_figure/messages";
import { generatePartialFigure2d } from "./plane_figure/partial";
import { writeFigureCode2d } from "./plane_model/writer";
import { type GenerationResult, PLANE_VIEW } from "./result";
import { oxyzToFigureCode } from "./space_figure/oxyz-writer";

/** Coordinate space. */
export function generateOxyz(problem: string): GenerationResult {
  const figure = oxyzToFigureCode(problem);
  if (!figure.ok) return { ok: false, mode: "oxyz", reason: "oxyz-no-match", message: figure.message };
  return { ...figure, mode: "oxyz", provider: "oxyz-parser" };
}

/** The figure of what was understood of a plane statement, when that can be drawn at all. */
export function generatePartial2d(problem: string): GenerationResult | undefined {
  const made = generatePartialFigure2d(problem);
  if (!made) return undefined;
  const { dsl, intents } = made.figure;
  const code = writeFigureCode2d(dsl, { intents });
  if (!code.trim()) return undefined;
  const partial = { message: formatPartialTodo(made.todo) };
  return { ok: true, mode: "2d", code, ...PLANE_VIEW, provider: "deterministic-2d-partial", partial };
}
