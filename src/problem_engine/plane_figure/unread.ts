/**
 * What a statement tells and nobody has read. No list of wordings is needed for that: where another number or name gives the same steps
 * and the same facts, or a word can go without a trace, the figure knows nothing of it.
 */
import { LruMap } from "../../common/lru-map";
import type { Coord, Intent2d } from "../plane_model/intents";
import { LENGTH_UNIT, NUMBER, parseDecimal } from "../text/lengths";
import { all, either, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { recognizeIntents2d } from "./recognise";
import { readTold, type Told } from "./told";

// ---------------------------------------------------------------------------------------------------------------
// What tells something, and what could stand in its place

/** Not the 1 of "A1", of "Câu 1" and of "1)", nor a bound: "BD < BC/2". That a diameter is 2R tells nothing. */
const FIGURE = `(?<![\\p{L}_'′,.]|(?:Câu|Bài|Hình)~|kính [A-Z]'?[A-Z]'?~=~(?=2~R)|[<>≤≥][^.;,]{0,12})${NUMBER}(?:~[/:]~\\d+)?(?!\\d|,\\d|~\\)(?<!\\([^()]{1,20}\\)))`;
/** "20 cm", "24 cm²" */
const SIZE = phrase`(?<=\d)~${LENGTH_UNIT}(?!\p{L})`;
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

/** "hình chiếu vuông góc", "không vuông góc", "lục giác đều": there the word belongs to the one before it. */
const JOINED =
  "(?<!(?:[Hh]ình(?: chiếu| thang)?|không|hệ thức|các đường|(?:ngũ|lục|bát) giác) |lục giác [A-Z]{6} )";
/** Words that tell something alone, without which the sentence still is one: "hai dây bằng nhau" */
const SOME_WORD = phrase`${JOINED}${WORD_START}${either(
  named("how", "(?:vuông~góc|song~song) với nhau"),
  "(?:vuông~góc|song~song)(?= với (?:đường|cạnh|dây|đoạn))",
  "bằng(?= (?:cạnh|đáy|đường|dây|chiều|bán))",
  "(?:bằng|khác|phụ|bù) nhau",
  "phân~giác(?= của các góc)",
  "cách đều|đối xứng|thẳng hàng|trùng|gần|hơn|nhất|diện tích|chu vi|tỉ lệ|gấp(?= (?:đôi|rưỡi|\\p{Ll}+ lần|\\d))",
  // "Vuông tại A" is read wherever it stands.
  "(?:(?<!(?<!một )góc )vuông(?! góc)|cân)(?! tại)",
  // "đều nằm trên" only joins.
  "đều(?! (?:là|nằm|thuộc|tiếp|đi|cắt))",
  "đi qua (?:tâm|trung điểm|đỉnh)|cùng phía(?= với cung)|(?:cùng|một|khác|hai) phía(?= (?:đối với|so với|của) )",
)}${WORD_END}`;

/** "tiếp xúc với CD", "đối xứng với B qua O", "nằm giữa O và A", but not "trên cung đó (M khác A)"; half circles stand on one side anyway */
const OBJECT = phrase`(?<!không[^.;,]{0,20}) (?:với|qua|trên|thuộc|giữa|cách|bằng) (?:\p{Ll}+ ){0,4}?\(?${named("object", "(?:[A-Z]['′\\d]?){1,4}")}(?![\p{L}\d]|~[<>]|(?<=\([^()]*)\s\p{L}|(?<=cùng phía đối với [A-Z]{2}) \p{Ll}+ nửa đường tròn)`;
const LABELS = /[A-Z]['′\d]?/g;
const RUNS = /(?:[A-Z]['′\d]?)+/g;
const labelsOf = (part: string): readonly string[] => part.match(LABELS) ?? [];

// ---------------------------------------------------------------------------------------------------------------
// Whether anybody would notice

/** Lengths in every unit beside which a lone one tells something. */
const YARDSTICKS = ". UV = 7 cm. WX = 3a. YZ = 5R";

/** Any places do, as long as no three points of a statement lie in a row. */
const scatter = (label: string): Coord => {
  const turn = [...label].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 7);
  return [Math.cos(turn) * (turn % 17), Math.sin(turn * turn) * (turn % 13)];
};

const readings = new LruMap<string, string>(24);

/** All facts that a text tells, as one text. */
const factsOf = (text: string): string =>
  readings.getOr(`facts ${text}`, () => {
    const { facts, places, usual, ...sides } = readTold(text + YARDSTICKS);
    const told = [...facts, ...places, ...usual].map(({ text, off }) => `${text} ${off(scatter).toFixed(6)}`);
    return [...told, JSON.stringify(sides)].join("\n");
  });
const stepsOf = (text: string): string =>
  readings.getOr(`steps ${text}`, () => JSON.stringify(recognizeIntents2d(text).intents));
const readingOf = (text: string): string => {
  const { givens, known } = recognizeIntents2d(text);
  return stepsOf(text) + factsOf(`${givens}. ${known}`);
};

/** Cheapest first: most changes are heard in the facts of their own sentence. */
function isHeard(text: string, at: number, end: number, put: string): boolean {
  const from = Math.max(0, text.lastIndexOf(". ", at));
  const to = text.indexOf(". ", end);
  const after = text.slice(end, to < 0 ? undefined : to);
  const [sentence, changed] = [text.slice(at, end), put].map((word) => text.slice(from, at) + word + after);
  return (
    factsOf(sentence!) !== factsOf(changed!) ||
    stepsOf(sentence!) !== stepsOf(changed!) ||
    readingOf(text) !== readingOf(text.slice(0, at) + put + text.slice(end))
  );
}

/** Whether some step or fact ties a name to one that stands before it in its sentence. Corners of one figure aren't tied by that. */
function linksNames(steps: readonly Intent2d[], told: Told): (before: string, name: string) => boolean {
  const ties = [...steps.filter(({ op }) => !op.endsWith("-shape")), ...told.sides];
  const known = [
    ...ties.map((tie) => JSON.stringify(tie)),
    ...[...told.facts, ...told.places, ...told.usual].map(({ text }) => text),
  ].flatMap((item) => ((item.match(RUNS) ?? []).length > 1 ? new Set(labelsOf(item)) : []));
  return (before, name) => {
    const objects = labelsOf(name);
    const subjects = labelsOf(before).filter((label) => !objects.includes(label));
    return known.some(
      (tied) => objects.every((label) => tied.has(label)) && subjects.some((label) => tied.has(label)),
    );
  };
}

/** The parts of `text`, a statement without its questions, that `steps` and `told` know nothing of. */
export function findUnread(text: string, steps: readonly Intent2d[], told: Told): string[] {
  const strangers = [..."UVWXYZJLQTPNKFEMID"].filter((letter) => !text.includes(letter));
  const areLinked = linksNames(steps, told);
  // A single one tells only how large the figure is.
  const [size, ...others] = all(SIZE, text);
  const onlySize = others.length === 0 ? size?.at : undefined;
  const unread = [
    ...all(SOME_NUMBER, text).filter(
      (found) => found.end !== onlySize && !isHeard(text, found.at, found.end, anotherNumber(found)),
    ),
    ...all(SOME_WORD, text).filter(({ at, end, how }) => !isHeard(text, at, end, how && "cắt nhau")),
    ...all(OBJECT, text).filter(({ text: found, object, at: from, end }) => {
      const at = end - object.length;
      const strange = labelsOf(object)
        .map((_, i) => strangers[i] ?? "Q")
        .join("");
      const before = text.slice(0, at).split(/[.;]/).at(-1) ?? "";
      // That points lie on the same lines doesn't make "QS bằng PS", nor "QS vuông góc với PS".
      const isOwn = /^ bằng/u.test(found) || text.slice(0, from).endsWith("vuông góc");
      return ((isOwn && object.length > 1) || !areLinked(before, object)) && !isHeard(text, at, end, strange);
    }),
  ];
  return [
    ...new Set(unread.sort((one, two) => one.at - two.at).map(({ at, end }) => partAround(text, at, end))),
  ];
}

/** Where a sentence may be cut: not between names, nor in a number or in "(O; 5 cm)". */
const CUT = /\.(?!\S)|(?:;|,(?=\s+\p{L}?\p{Ll})|(?<![A-Z]['\d]?),(?=\s+[A-Z]))(?![^(]*\))/u;

export function partAround(text: string, at: number, end: number): string {
  const before = text.slice(0, at).split(CUT).at(-1) ?? "";
  const after = text.slice(end).split(CUT, 1)[0] ?? "";
  return (before + text.slice(at, end) + after).trim();
}
