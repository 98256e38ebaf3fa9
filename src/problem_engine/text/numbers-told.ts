/** Numbers that a text tells, what could stand in their place, and the part of a sentence around them. */
import { NUMBER, parseDecimal } from "./lengths";
import { named, phrase, WORD_END } from "./phrase";

/** Not the 1 of "A1", of "Câu 1" and of "1)", nor a bound: "BD < BC/2". That a diameter is 2R tells nothing. */
const FIGURE = `(?<![\\p{L}_'′,.]|(?:Câu|Bài|Hình)~|kính [A-Z]'?[A-Z]'?~=~(?=2~R)|[<>≤≥][^.;,]{0,12})${NUMBER}(?:~[/:]~\\d+)?(?!\\d|,\\d|~\\)(?<!\\([^()]{1,20}\\)))`;
const COUNT = "một|hai|ba|bốn|năm|sáu";
export const SOME_NUMBER = phrase`${named("figure", FIGURE)}|(?<=(?:gấp|bằng|=) )(?:${named("word", "đôi|rưỡi|(?:một )?nửa")}|${named("part", `(?:${COUNT}) phần (?:${COUNT}|tư)`)}|${named("times", `(?:${COUNT})(?: lần|(?= (?:bán|đường) kính))`)})${WORD_END}`;
export const anotherNumber = ({
  figure,
  part,
  times,
}: Record<"figure" | "part" | "times", string>): string => {
  if (figure) return figure.replace(/^[\d.,]+/, (first) => String(parseDecimal(first) + 1).replace(".", ","));
  return part ? "hai phần năm" : times ? "năm lần" : "một phần ba";
};

/** Where a sentence may be cut: not between names, nor in a number or in "(O; 5 cm)". */
const CUT = /\.(?!\S)|(?:;|,(?=\s+\p{L}?\p{Ll})|(?<![A-Z]['\d]?),(?=\s+[A-Z]))(?![^(]*\))/u;

export function partAround(text: string, at: number, end: number): string {
  const before = text.slice(0, at).split(CUT).at(-1) ?? "";
  const after = text.slice(end).split(CUT, 1)[0] ?? "";
  return (before + text.slice(at, end) + after).trim();
}
