/** The generators beside those of whole plane figures and of solids: coordinates, and the last resort. */
import { compileFigureCode } from "../figure/compile";
import { completeInPlane } from "./coordinates/in-plane/complete";
import { drawInPlane } from "./coordinates/in-plane/from-nothing";
import { isFalse, judgeInPlane } from "./coordinates/in-plane/judge";
import { lookOver } from "./coordinates/in-plane/look-over";
import { generatePlane } from "./coordinates/plane/generate";
import { oxyzToFigureCode } from "./coordinates/space/generate";
import { splitClauses2d } from "./front/plane-clauses";
import { formatPartialTodo } from "./plane_figure/messages";
import { generatePartialFigure2d } from "./plane_figure/partial";
import { normalizeStatement } from "./plane_figure/recognise";
import { writeFigureCode2d } from "./plane_model/writer";
import { type GenerationResult, PLANE_VIEW } from "./result";
import { isMentioned } from "./text/labels";
import { phrase, rewrite } from "./text/phrase";
import { findUnseenSizes } from "./told-sizes";

const REFUSED = {
  "no-data":
    "Úi, Kelvo chưa tìm thấy điểm, đường thẳng hay đường cong nào trong hệ trục Oxy của đề này 📈 Bạn kiểm tra lại toạ độ và phương trình nhé!",
  "unknown-curve":
    "Đề này có một đường cong mà Kelvo chưa biết vẽ 🙈 Bạn thử bỏ bớt phần đó hoặc mở Studio vẽ tay nhé!",
  "no-solution":
    "Ớ, Kelvo thử mãi mà không có hình nào khớp với mọi toạ độ và phương trình trong đề 🧐 Bạn kiểm tra lại số liệu đề bài nhé!",
};

/** The coordinate plane. */
export function generateOxy(problem: string): GenerationResult {
  const figure = generatePlane(problem);
  if (!figure.ok) return { ok: false, mode: "2d", reason: figure.reason, message: REFUSED[figure.reason] };
  return { ...figure, mode: "2d", ...PLANE_VIEW, provider: "coordinate-plane" };
}

/** Coordinate space. */
export function generateOxyz(problem: string): GenerationResult {
  const figure = oxyzToFigureCode(problem);
  if (!figure.ok) return { ...figure, mode: "oxyz", reason: `oxyz-${figure.reason}` };
  const { missing, ...code } = figure;
  const partial = { message: formatPartialTodo({ uncovered: [], missingNamed: missing, pruned: [] }) };
  return { ...code, mode: "oxyz", provider: "oxyz-parser", ...(missing.length > 0 && { partial }) };
}

/** "(HSG 9) Cho hình thang …": a heading tells of no points. */
const HEADING = phrase`^~\([^()]{2,40}\)~`;

/** "Đề thi HSG" stands before all that tells of points. */
function tellsOf(name: string, statement: string): boolean {
  const clauses = splitClauses2d(statement);
  const first = clauses.findIndex(({ hasGeometry }) => hasGeometry);
  return clauses.slice(first).some(({ text }) =>
    isMentioned(
      rewrite(text, HEADING, () => ""),
      name,
    ),
  );
}

/**
 * What the rules of plane figures don't draw whole: with the points that a second reader finds, from that reader alone, or else the
 * part that was understood, when that can be drawn at all.
 */
export function generatePartial2d(problem: string): GenerationResult | undefined {
  const made = generatePartialFigure2d(problem);
  const code = made ? writeFigureCode2d(made.figure.dsl, { intents: made.figure.intents }) : "";
  const figure = { ok: true, mode: "2d", ...PLANE_VIEW } as const;
  const statement = normalizeStatement(problem);
  // What neither has read stays open: "Hãy để ý đến K", a length that nothing has.
  const hasAll = (drawn: string) => {
    const seen = compileFigureCode(drawn);
    const lacks = (name: string) => !seen.pts.has(name) && tellsOf(name, statement);
    return !made?.todo.missingNamed.some(lacks) && findUnseenSizes(problem, seen).length === 0;
  };
  // Where the rules have read every sentence, only points may be missing.
  const isRead = made?.todo.uncovered.length === 0 && made.todo.pruned.length === 0;
  const complete = () =>
    completeInPlane(statement, code) ?? (isRead && completeInPlane(statement, code, true));
  const found = (code && complete()) || drawInPlane(statement);
  const whole = found && lookOver(statement, found);
  if (whole && hasAll(whole)) return { ...figure, code: whole, provider: "deterministic-2d" };
  if (!made || !code.trim() || isFalse(judgeInPlane(statement, compileFigureCode(code)))) return undefined;
  const partial = { message: formatPartialTodo(made.todo) };
  return { ...figure, code, provider: "deterministic-2d-partial", partial };
}
