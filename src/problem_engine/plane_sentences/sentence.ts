/**
 * Reads a whole clause from its first word to its last, relation by relation: "C trên tia Ax, D trên tia By sao cho góc COD =
 * 90°". Rules know turns of phrase and pass over the rest; here every word must be understood, or the clause isn't.
 *
 * A point is built where the sentence builds it (where lines meet, a midpoint, a foot). One of which only relations are told
 * stands freely, and moves until they hold.
 */
import type { Intent2d } from "../plane_model/intents";
import type { Fact } from "../plane_model/relax";
import { nameToldLines } from "../plane_phrases/described-lines";
import { drawThroughLine, findThroughLines, nameThroughLine } from "../plane_phrases/directed-lines";
import { placeOf } from "../plane_phrases/named-before";
import type { Clause } from "../text/clause";
import { next, opt, phrase, rewrite, WORD_END } from "../text/phrase";
import { type Context, type Form, RELATIONS, type Sentence } from "./relations";

interface Reading extends Sentence {
  /** The clause with names for the lines that it describes: M of "đường thẳng qua M song song với BC" isn't introduced there. */
  readonly text: string;
  /** The text from the first word on that isn't understood. */
  readonly rest: string;
}

const VERBS = "cho|gọi|lấy|vẽ|kẻ|dựng|hạ|nối|đặt|xét";
/** What stands before a relation or between two, and tells nothing itself. */
const FILLER = phrase`~(?:[,;()]|(?:${VERBS}|có|qua|từ|biết|và|rồi|sao~cho|với|thỏa~mãn|mà|trong đó|đồng thời|các|hai|ba|bốn|một|điểm|bất~k[iìyỳ]|phân biệt)${WORD_END})`;
const END = phrase`~\.?~$`;
/** The capital of a sentence, and not that of "Ax" */
const OPENING = phrase`^~\p{Lu}(?=\p{Ll}{2}|[^A-Za-z\d\s',.])`;
/** Before a line that has got a name: "kẻ đường thẳng đi qua M song song với BC" */
const BEFORE_NAME = phrase`(?:${opt("đường(?:~thẳng)?")}${opt("đi|kẻ|vẽ|dựng")})$`;
const SEPARATOR = phrase`^~[,;]`;

/** A line told by its direction stands in the text by its name, like all others. */
function nameLines(clause: Clause, problem: string): { text: string; steps: Intent2d[] } {
  const told = nameToldLines(clause.text, problem, placeOf(clause, problem));
  const steps = [...told.drawn.values()].flat();
  const lines = findThroughLines(told.text);
  let text = told.text;
  for (const at of [...new Set(lines.map((line) => line.at))].sort((a, b) => b - a)) {
    const together = lines.filter((line) => line.at === at);
    steps.push(...together.map((line) => drawThroughLine(line, problem)));
    const names = together.map((line) => nameThroughLine(line, problem)).join(" và ");
    const before = rewrite(text.slice(0, at), BEFORE_NAME, () => "");
    const separator = SEPARATOR.test(text.slice(at)) ? ", " : "";
    text = before + separator + names + text.slice(together[0]!.end);
  }
  return { text: rewrite(text, OPENING, (opening) => opening.text.toLowerCase()), steps };
}

function readRelation(text: string, at: number, context: Context): ReturnType<Form["read"]> {
  for (const { read } of RELATIONS) {
    const told = read(text, at, context);
    if (told) return told;
  }
  return undefined;
}

export function readSentence(clause: Clause, problem: string): Reading {
  const { text, steps: lines } = nameLines(clause, problem);
  const before = problem.slice(0, placeOf(clause, problem));
  const context: Context = { problem, earlier: before, subjects: [] };
  const steps: Intent2d[] = [...lines];
  const facts: Fact[] = [];
  const guesses: Intent2d[] = [];
  let at = 0;
  while (!next(END, text, at)) {
    for (let filler = next(FILLER, text, at); filler; filler = next(FILLER, text, at)) at = filler.end;
    context.earlier = `${before} ${text.slice(0, at)}`;
    const told = readRelation(text, at, context);
    if (!told) break;
    steps.push(...told.steps);
    facts.push(...told.facts);
    guesses.push(...told.guesses);
    at = told.end;
  }
  return { text, steps, facts, guesses, rest: text.slice(next(END, text, at)?.end ?? at) };
}
