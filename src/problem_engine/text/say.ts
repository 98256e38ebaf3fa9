/**
 * Phrases that don't mind capitals and blanks, for statements in which numbers and equations stand between the words.
 *
 * A small letter matches in either case, a capital only as it is, since it names a point; a blank stands for blanks that
 * may be missing; everything between `${}` is taken as it is.
 *
 *     // "gọi M là trung điểm của cạnh BC"
 *     const MIDPOINT = say`gọi ${pt("M")} (?:là )?trung điểm (?:của )?(?:cạnh )?${pair("X", "Y")}`;
 */
import { type Found, first, onOneLine, type Phrase, phrase } from "./phrase";

// ---------------------------------------------------------------------------------------------------------------
// Writing phrases

/** Character classes, escapes and the heads of groups stay as they are; letters and blanks are loosened. */
const WORDS = /\[[^\]]*\]|\\p\{Ll?\}\+(?=[ )])|\\[pP]\{\w+\}|\\.|\(\?<?[:=!]|\p{L}| /gu;

const loosen = (text: string): string =>
  onOneLine(text.normalize("NFC")).replace(WORDS, (token) => {
    if (token === " ") return "~";
    // Any word goes to its end: since blanks may be missing, some words in a row could else be cut in countless ways.
    if (token.endsWith("}+")) return `${token}(?!${token.slice(0, -1)})`;
    const capital = token.toUpperCase();
    return token.length === 1 && token !== capital ? `[${token}${capital}]` : token;
  });

export function say<Parts extends readonly string[]>(strings: TemplateStringsArray, ...parts: Parts) {
  const loose = strings.raw.map(loosen);
  return phrase(Object.assign(loose, { raw: loose }), ...parts);
}

/** Words for use inside `${}`. */
export const words = (text: string): string => `(?:${loosen(text)})`;
/** Words that the match gives back under a name. */
export const said = <Name extends string>(name: Name, text: string) => `(?<${name}>${loosen(text)})` as const;

/** Nothing continues the name or word. */
export const END = "(?![\\p{L}\\d'])";

/** The name of a point wherever it stands. */
export const LABEL = "[A-Z](?:'|\\d)?";

/** A point: A, A' or A1. */
export const pt = <X extends string>(x: X) => `(?<${x}>${LABEL})${END}` as const;
/** Two points written together: a segment, or the line through them. */
export const pair = <X extends string, Y extends string>(x: X, y: Y) =>
  `(?<${x}>${LABEL})(?<${y}>${LABEL})${END}` as const;
/** A run of names under one name: "ABCD" of "tứ giác ABCD". */
export const run = <Name extends string>(name: Name, least: number, most = least) =>
  `(?<${name}>(?:${LABEL}){${least},${most}})${END}` as const;

/** Up to nine of `item`, joined by "," or "và"; `least` 1 also takes a single one. */
export const listOf = (item: string, least = 2) => `${item}(?:~(?:,~và|,|và)~${item}){${least - 1},8}`;

/** "3", "4,5" */
export const number = <Name extends string>(name: Name) =>
  `(?<${name}>\\d+(?:[.,]\\d+)?)(?![.,]?\\d)` as const;

const TERM = "[\\d√](?:[\\d/√]|[.,](?=\\d)){0,16}";
/** A coordinate or a radius as `readNumber` takes it: "-3/2", "2√2", "1 + √3". */
export const VALUE = `(?:[-+]\\s?)?${TERM}(?:\\s?[-+]\\s?${TERM})?` as const;

// ---------------------------------------------------------------------------------------------------------------
// Reading them

/** The last phrase, standing after the earlier ones in one sentence; "." and ";" end a sentence. */
export function inSentence<Names extends string>(
  text: string,
  earlier: readonly Phrase<string>[],
  last: Phrase<Names>,
): Found<Names> | undefined {
  for (const sentence of text.split(/[.;]/)) {
    let at: number | undefined = 0;
    for (const pattern of earlier) at = at === undefined ? at : first(pattern, sentence, at)?.end;
    const found = at === undefined ? at : first(last, sentence, at);
    if (found) return found;
  }
  return undefined;
}

/** The names of a run or a list: "A'B'C", "M, N và P", "Ox"; the "V" of "Vẽ" is none. */
export const namesIn = (list: string): string[] =>
  list.match(/[A-Z](?:'|\d)?(?!(?![a-z](?!\p{Ll}))\p{Ll})/gu) ?? [];
/** The segments of a list: "AB, CD". */
export function pairsIn(list: string): [string, string][] {
  const points = namesIn(list);
  return points.flatMap((point, i): [string, string][] =>
    i % 2 === 0 ? [[point, points[i + 1] ?? ""]] : [],
  );
}
