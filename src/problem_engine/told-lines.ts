/** Lines that a statement calls by a letter, looked for in the finished plane figure: each stands there with its name. */
import type { CompiledFigure } from "../figure/types";
import { normalizeStatement } from "./plane_figure/recognise";
import { LINE_LETTER } from "./plane_model/write-line-names";
import { collectLetterLineNames } from "./plane_phrases/line-names";
import { NAME_END } from "./text/labels";
import { all, named, phrase } from "./text/phrase";

/** "hình thoi ABCD có trục đối xứng d" */
const AXIS = phrase`trục đối xứng ${named("axis", "[a-z]")}${NAME_END}`;
/** "góc mOt = 40°" */
const SIZED_ANGLE = phrase`góc ${named("x", "[a-z]")}[A-Z]${named("y", "[a-z]")}~(?:=|bằng)`;

export function findUnseenLines(problem: string, { tags, pts }: CompiledFigure): string[] {
  const written = new Set(tags.map(({ text }) => text));
  const statement = normalizeStatement(problem);
  const axes = all(AXIS, statement).map(({ axis }) => axis);
  const lines = [...collectLetterLineNames(statement), ...axes].filter(
    (name) => LINE_LETTER.test(name) && !written.has(name),
  );
  const rays = all(SIZED_ANGLE, statement).flatMap(({ x, y }) => [x, y]);
  return [...new Set([...lines, ...rays.filter((name) => !pts.has(name))])];
}
