/**
 * Numbers and number words of a plane statement that nobody has read: "ba phần tư", "gấp đôi", "3 : 4". No list of wordings is needed for
 * that: where another number gives the same steps and the same facts, the figure knows nothing of it.
 */

import { withPlainNames } from "./front/marks/marked-names";
import { readTold } from "./plane_figure/placing/settle";
import { beforeQuestions, normalizeStatement, recognizeIntents2d } from "./plane_figure/recognise";
import type { Coord } from "./plane_model/intents";
import { NUMBER, parseDecimal } from "./text/lengths";
import { all, named, phrase, WORD_END } from "./text/phrase";

/** Not the 1 of "A1", of "Câu 1" and of "1)", nor a bound: "BD < BC/2". That a diameter is 2R tells nothing. */
const FIGURE = `(?<![\\p{L}_'′,.]|(?:Câu|Bài|Hình)~|kính [A-Z]{2}~=~(?=2~R)|[<>≤≥][^.;,]{0,12})${NUMBER}(?:~[/:]~\\d+)?(?!\\d|,\\d|~\\)(?<!\\([^()]{1,20}\\)))`;
const COUNT = "một|hai|ba|bốn|năm|sáu";
const TOLD_NUMBER = phrase`${named("figure", FIGURE)}|(?<=(?:gấp|bằng|=) )(?:${named("word", "đôi|rưỡi|(?:một )?nửa")}|${named("part", `(?:${COUNT}) phần (?:${COUNT}|tư)`)}|${named("times", `(?:${COUNT}) lần`)})${WORD_END}`;

/** Lengths in every unit beside which a lone one tells something. */
const YARDSTICKS = ". UV = 7 cm. WX = 3a. YZ = 5R";

/** Any places do, as long as no three points of a statement lie in a row. */
const scatter = (label: string): Coord => {
  const turn = [...label].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 7);
  return [Math.cos(turn) * (turn % 17), Math.sin(turn * turn) * (turn % 13)];
};

/** All that is made of a statement, as one text. */
function readingOf(statement: string): string {
  const { intents, givens, known } = recognizeIntents2d(statement);
  const { facts, places } = readTold(`${givens}. ${known}${YARDSTICKS}`);
  const measured = [...facts, ...places].map(({ text, off }) => `${text} ${off(scatter).toFixed(6)}`);
  return [...measured, JSON.stringify(intents)].join("\n");
}

const another = ({ figure, part, times }: { figure: string; part: string; times: string }): string => {
  if (figure) return figure.replace(/^[\d.,]+/, (first) => String(parseDecimal(first) + 1).replace(".", ","));
  return part ? "hai phần năm" : times ? "năm lần" : "một phần ba";
};

/** As the statement writes them. */
export function findUnreadNumbers(problem: string): string[] {
  const normal = normalizeStatement(problem);
  const told = beforeQuestions(withPlainNames(normal)?.text ?? normal);
  const numbers = all(TOLD_NUMBER, told);
  if (numbers.length === 0) return [];
  const reading = readingOf(told);
  return numbers
    .filter(
      (found) => readingOf(told.slice(0, found.at) + another(found) + told.slice(found.end)) === reading,
    )
    .map(({ text }) => text);
}
