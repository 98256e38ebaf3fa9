/**
 * The parts of an English sentence, as patterns: words, noun phrases and names. Whoever writes a pattern of whole sentences puts capitals for
 * them (`SLOTS`), as `rows/row.ts` tells.
 */
import { DETERMINERS, type Entry, GEOMETRY, KINDS, SHAPES } from "./dictionary";
import { ORDER } from "./order";
import { THINGS } from "./things";
import { WORDS } from "./verbs";

/** What words and names are made of. Browsers make long code of \p{L}, and it would stand at the end of each word and name that is looked for. */
const SIGN = "[A-Za-zÀ-ÖØ-öø-ỹ\\d'′’]";
/** No word goes on here: "A" is no part of "AB", and "on" none of "long". */
const EDGE = `(?<!${SIGN}(?=${SIGN}))`;
export const whole = (pattern: string): RegExp => new RegExp(`${EDGE}(?:${pattern})${EDGE}`, "gu");

/** Of all that fit, the longest is taken. */
export const anyOf = (words: Iterable<string>): string =>
  `(?:${[...words].sort((one, other) => other.length - one.length).join("|")})${EDGE}`;

const byWord = <Meaning>(entries: readonly (readonly [string, Meaning])[]): ReadonlyMap<string, Meaning> =>
  new Map(entries.flatMap(([english, meaning]) => english.split("|").map((word) => [word, meaning])));

export const [KIND, WORD] = [byWord(KINDS), byWord(WORDS)];
export const DETERMINER = byWord(DETERMINERS.map(([english, ...around]) => [english, around]));

interface Noun {
  readonly vietnamese: string;
  readonly isMany: boolean;
}

/** "foot", "feet" */
const formsOf = (noun: string): readonly [string, string] => {
  const [one = "", many = `${one}s`] = noun.split("/");
  return [one, many];
};
const withPlurals = (nouns: readonly Entry[]): ReadonlyMap<string, Noun> =>
  new Map(
    [...byWord(nouns)].flatMap(([noun, vietnamese]): [string, Noun][] => {
      const [one, many] = formsOf(noun);
      return [
        [one, { vietnamese, isMany: false }],
        [many, { vietnamese, isMany: true }],
      ];
    }),
  );

/** Rows speak of some things by their own names. All others are called by the first name of their entry, or the patterns would be huge. */
const SPOKEN_OF = new Set(ORDER.flatMap(([, english]) => english.match(/[a-z]+/g) ?? []));
const hasRow = (noun: string): boolean =>
  /\p{Ll}/u.test(noun) &&
  noun.split(/[^\p{Ll}]+/u).every((word) => SPOKEN_OF.has(word) || SPOKEN_OF.has(`${word}s`));
const isUsual = (noun: string, at: number): boolean => at === 0 || hasRow(noun.replace(/\/.*/, ""));
/** "belfries": "towers" */
export const USUAL_NAME: ReadonlyMap<string, string> = new Map(
  THINGS.flatMap(([nouns]) => {
    const [first = "", ...others] = nouns.split("|");
    const names = formsOf(first);
    return others
      .filter((noun) => !isUsual(noun, 1))
      .flatMap((noun) => formsOf(noun).map((form, at): [string, string] => [form, names[at]!]));
  }),
);
const USUAL_THINGS = THINGS.map(
  ([nouns, vietnamese]): Entry => [nouns.split("|").filter(isUsual).join("|"), vietnamese],
);
export const NOUN = withPlurals([...GEOMETRY, ...USUAL_THINGS]);
export const OBJECT = withPlurals(USUAL_THINGS);

export const LABEL = "[A-Z](?:['′’]{1,2}|_?\\d|[₀-₉])?";
/** No name goes on here. */
export const END = "(?![\\p{L}\\d'′’])";
/** Between the names of a list */
export const AND = "(?:,? and |, )";
/** No point ends "9.6". */
export const SENTENCE = /(?:[^.?!;]|\.(?=\d))+/gu;

export const pointsOf = (name: string): readonly string[] => name.match(new RegExp(LABEL, "g")) ?? [];
/** "AB", "BC" and "CA" */
export const sidesOf = (corners: readonly string[]): readonly string[] =>
  corners.map((corner, at) => `${corner}${corners[(at + 1) % corners.length]}`);
/** "A, B and C" */
export const listed = (names: readonly string[]): string =>
  names.length > 1 ? `${names.slice(0, -1).join(", ")} and ${names.at(-1)}` : names.join("");
/** Those that no name in the text has */
export const freeLetters = (letters: string, text: string): string[] =>
  [...letters].filter((letter) => !new RegExp(`(?<!\\p{Ll})${letter}(?!\\p{Ll})`, "u").test(text));

/** "A ladder", but "the reflection of A over the line" */
export const AN = "(?:an?|An|(?<![^.:;?!)\\s]\\s*)A)";
/** "circle (O; 3 cm)" */
const IN_BRACKETS = `\\(${LABEL}(?:[;,][^()]*)?\\)`;
const listOf = (one: string): string => `${one}${EDGE}(?:(?:, and |, | and )${one}${EDGE}){0,7}`;
const [POINTS, LINES, FIGURES] = ["", "{2}", "{3,12}"].map((times) => listOf(`(?:${LABEL})${times}`));
export const NAMES = `(?:${FIGURES}|${LINES}|${POINTS}|${IN_BRACKETS})`;

export const IS = "(?:is|are|be|being)";
export const [DETERMINERS_THERE, KINDS_THERE, NOUN_THERE] = [DETERMINER, KIND, NOUN].map((words) =>
  anyOf(words.keys()),
);
export const PHRASE = `(?:${DETERMINERS_THERE} )?(?:${KINDS_THERE} )*?${NOUN_THERE}`;
export const NAMED = `(?:${PHRASE}(?: ${NAMES})?|${NAMES})`;
/** "the line joining A and the midpoint of BC": elsewhere "and" begins something else. */
const JOINED = "(?<= joining (?:(?! (?:and|to|with) )[^.,;])*)(?:and|with)";

/** What capitals stand for in the rows */
const SLOTS: Readonly<Record<string, string>> = {
  THING: `(?:(?:the )?(?:straight |line )?(?:line|segment) joining )?${NAMED}
    (?: (?:of|in|from|to|at|through|parallel to|perpendicular to|${JOINED}) ${NAMED}){0,3}
    (?: (?:with )?cent(?:re|er) ${LABEL}${EDGE})?`.replace(/\n\s*/g, ""),
  NOUN: `(?:${KINDS_THERE} )*?${NOUN_THERE}`,
  SHAPE: `(?:${KINDS_THERE} )*?${anyOf(withPlurals(SHAPES).keys())}`,
  POINTS: POINTS!,
  POINT: LABEL,
  LINE: `(?:${LABEL}){2}`,
  ANGLE: `(?:${LABEL}){3}|${LABEL}`,
  FIGURE: `(?:${LABEL}){3,12}`,
  SIZES: listOf("\\d+(?:[.,]\\d+)?(?:√\\d+)?(?: ?(?:cm|mm|km|m|°))?"),
};
export const SLOT = new RegExp(Object.keys(SLOTS).join("|"), "g");
/** "POINTPOINT" are the ends of one line. */
export const compile = (english: string): RegExp =>
  whole(
    english.replace(
      SLOT,
      (slot, at) => `(${SLOTS[slot]})${/^[A-Z\\]/.test(english.slice(at + slot.length)) ? "" : EDGE}`,
    ),
  );
