/** Lines and planes that a statement calls by a letter, looked for in the finished figure: each stands there with its name. */
import type { CompiledFigure } from "../figure/types";
import { normalizeStatement } from "./plane_figure/recognise";
import { LINE_LETTER } from "./plane_model/write-line-names";
import { collectLetterLineNames } from "./plane_phrases/line-names";
import { NAME_END } from "./text/labels";
import { all, named, phrase } from "./text/phrase";
import { withoutQuestions } from "./told-sizes";

/** "hình thoi ABCD có trục đối xứng d", "cắt nhau theo giao tuyến d" */
const LINE_BY_ROLE = phrase`(?:trục đối xứng|giao tuyến) ${named("line", "[a-z]")}${NAME_END}`;
/** "góc mOt = 40°" */
const SIZED_ANGLE = phrase`góc ${named("x", "[a-z]")}[A-Z]${named("y", "[a-z]")}~(?:=|bằng)`;
/** "mặt phẳng (P) không qua đỉnh cắt hình nón", but not the one that only holds the base of a solid */
const CUTTING_PLANE = phrase`\(${named("plane", "[PQRαβγ]['\\d]?")}\)[^.;,()]{0,60} cắt (?!nhau)`;

export function findUnseenLines(problem: string, { tags, pts, fills, is3d }: CompiledFigure): string[] {
  const written = new Set(tags.map(({ text }) => text));
  const statement = normalizeStatement(is3d ? withoutQuestions(problem) : problem);
  const byRole = all(LINE_BY_ROLE, statement).map(({ line }) => line);
  const lines = [...collectLetterLineNames(statement), ...byRole].filter(
    (name) => LINE_LETTER.test(name) && !written.has(name),
  );
  const rays = is3d ? [] : all(SIZED_ANGLE, statement).flatMap(({ x, y }) => [x, y]);
  // A section shows its plane without a name.
  const planes = fills.length > 0 ? [] : all(CUTTING_PLANE, statement).map(({ plane }) => `(${plane})`);
  return [...new Set([...lines, ...rays.filter((name) => !pts.has(name)), ...planes])];
}
