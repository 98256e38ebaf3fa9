/** Lines that a statement calls by a letter, looked for in the finished plane figure: each stands there with its name. */
import type { CompiledFigure } from "../figure/types";
import { normalizeStatement } from "./plane_figure/recognise";
import { collectLetterLineNames } from "./plane_phrases/line-names";

const LETTER = /^[a-z](?:\d|')?$/;

export function findUnseenLines(problem: string, { tags }: CompiledFigure): string[] {
  const written = new Set(tags.map(({ text }) => text));
  return [...collectLetterLineNames(normalizeStatement(problem))].filter(
    (name) => LETTER.test(name) && !written.has(name),
  );
}
