/**
 * Lines through a point that are parallel or perpendicular to another line: "qua A kẻ đường thẳng song song với BC".
 *
 * The first such line through A is called "parA" or "prpA" in the whole problem, a later one with another direction
 * "parA_DE". Rules that speak of the same line thereby give it the same name.
 */
import { type Intent2d, makeDrawLineIntent } from "../plane_model/intents";
import { perProblem } from "../rules/rule";
import { NAME_END, normalizePrimeMarks, PAIR, PRIMED, sortedLetters } from "../text/labels";
import { all, cap, named, opt, phrase } from "../text/phrase";
import { SEGMENT_WORD } from "./words";

export interface ThroughLine {
  readonly through: string;
  readonly isParallel: boolean;
  /** The two points of the line that gives the direction. */
  readonly to: string;
  readonly at: number;
  readonly end: number;
}

const THROUGH = phrase`(?:${cap("qua")}|${cap("từ")}) ${opt("điểm")}${PRIMED("P")}(?![\p{L}\d])${named("way", "[^.;]{0,24}?")}${named("relation", "song~song|//|vuông~góc|⊥")}~${named("to", opt("với"))}${opt("đường~thẳng")}${SEGMENT_WORD}${PAIR("target")}${NAME_END}`;
/** "kẻ đường thẳng d", "kẻ tia Ax": lines with names of their own. A tangent doesn't go through its point freely. */
const NAMED_OR_OTHER = phrase`(?:đường~thẳng|tia|cát~tuyến) (?:[a-z]{1,2}\d?['′]?|[A-Z][a-z]\d?) |tiếp~tuyến| [A-Z][a-z] `;
const NAMED_BEFORE = phrase`đường~thẳng [a-z]{1,2}\d?['′]? ${opt("đi")}$`;
/** "kẻ AH", "kẻ AH, AK": perpendicular segments end in their feet. */
const SEGMENTS = phrase`[A-Z]{2}`;

export function findThroughLines(text: string): ThroughLine[] {
  return all(THROUGH, text).flatMap(({ P, way, relation, to, target, at, end }) => {
    const through = normalizePrimeMarks(P);
    const isParallel = /song|\//.test(relation);
    const holdsPoint = target.includes(through);
    // Without "với" the pair is the perpendicular itself: "từ A kẻ đường vuông góc AH".
    if (holdsPoint && (isParallel || !to)) return [];
    if (!isParallel && SEGMENTS.test(way)) return [];
    if (NAMED_OR_OTHER.test(way) || NAMED_BEFORE.test(text.slice(Math.max(0, at - 30), at))) return [];
    return [{ through, isParallel, to: target, at, end }];
  });
}

const baseName = ({ isParallel, through }: ThroughLine): string => (isParallel ? "par" : "prp") + through;

const findFirstDirections = perProblem((problem) => {
  const directions = new Map<string, string>();
  for (const line of findThroughLines(problem)) {
    const base = baseName(line);
    if (!directions.has(base)) directions.set(base, sortedLetters(line.to));
  }
  return directions;
});

export function nameThroughLine(line: ThroughLine, problem: string): string {
  const base = baseName(line);
  const first = findFirstDirections(problem).get(base);
  return !first || first === sortedLetters(line.to) ? base : `${base}_${line.to}`;
}

export const drawThroughLine = (line: ThroughLine, problem: string): Intent2d =>
  makeDrawLineIntent(nameThroughLine(line, problem), line.isParallel ? "parallelThrough" : "perpThrough", {
    through: line.through,
    to: line.to,
  });
