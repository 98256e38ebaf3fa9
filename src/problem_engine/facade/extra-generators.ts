/** The generators beside those of whole plane figures and of solids: coordinate space, and the last resort. */
import { formatPartialTodo } from "../plane_model/messages";
import { generatePartialFigure2d } from "../plane_model/partial";
import { writeFigureCode2d } from "../plane_model/writer";
import { type GenerationResult, PLANE_VIEW } from "./result";

const NO_COORDINATES =
  "Úi, Kelvo chưa tìm thấy điểm, đường thẳng, mặt phẳng hay mặt cầu Oxyz nào trong đề 🧭 " +
  "Bạn thử kiểm tra lại tọa độ/phương trình rồi vẽ lại nha!";

/** Coordinate space. Its reader is still to come; until then every statement is refused. */
export const generateOxyz = (_problem: string): GenerationResult => ({
  ok: false,
  mode: "oxyz",
  reason: "oxyz-no-match",
  message: NO_COORDINATES,
});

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
