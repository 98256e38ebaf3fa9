/** What a line meets and where, read on from the words that named the line: "… cắt AB tại D và cắt AC tại E". */
import { normalizePrimeMarks } from "../text/labels";
import { all, listOf, named, next, opt, phrase, WORD_END } from "../text/phrase";
import { IN_ORDER, LINE_NOUN } from "./words";

export interface Cut {
  /** Two points of the line that is met. */
  readonly line: string;
  readonly point: string;
}

const LINE = "[A-Z]{2}(?![\\p{L}'′’])";
const POINT = "[A-Z]['′’]?(?![\\p{L}'′’])";
/** "cắt AB tại D", "cắt các cạnh AB, AC lần lượt tại D và E", ", AC tại E" */
const CUTS = phrase`(?:~(?:,|và)~${opt(IN_ORDER)}${opt("cắt")}| ${opt(IN_ORDER)}cắt )${opt("lại")}${opt("các|hai")}${named("lines", listOf(LINE_NOUN + LINE, 1))} ${opt("kéo dài")}${opt(IN_ORDER)}(?:tại|ở) ${opt("(?:các |hai )?điểm")}${named("points", listOf(POINT, 1))}${WORD_END}`;
const SOME_LINE = phrase`${LINE}`;
const SOME_POINT = phrase`${POINT}`;

/** The cuts that are told one after another from `from` on. */
export function readCuts(text: string, from: number): Cut[] {
  const cuts: Cut[] = [];
  for (let found = next(CUTS, text, from); found; found = next(CUTS, text, found.end)) {
    const lines = all(SOME_LINE, found.lines);
    const points = all(SOME_POINT, found.points);
    if (points.length < lines.length) break;
    cuts.push(...lines.map(({ text }, i) => ({ line: text, point: normalizePrimeMarks(points[i]!.text) })));
    // "cắt AC tại D, E là …": E belongs to what follows.
    if (points.length > lines.length) break;
  }
  return cuts;
}
