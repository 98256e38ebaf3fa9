/** A statement as its sentences: "a) ", "Tính AB", ". ". Written one behind another they are the statement again, sign by sign. */
import { all, named, phrase } from "../../text/phrase";

export interface Sentence {
  /** "a) ", "(II) " */
  readonly item: string;
  readonly told: string;
  /** Its last sign, with the blanks behind it. */
  readonly stop: string;
}

const ITEM = "(?:(?:[a-h]|\\d|i{1,3}|iv|v)\\)|\\((?:I{1,3}|IV|V)\\)) ";
/** "a) AB // CD; b) AC = BD" */
const STOP = `(?:[.?!]+(?:\\s+|$)|(?:[;:]\\s|\\n)\\s*(?=${ITEM}))`;
/** No sentence ends within brackets, nor in "S.ABC" and "1.5". */
const SENTENCE = phrase`
  ${named("item", `(?:${ITEM})?`)}${named("told", `(?:(?!${STOP})(?:\\([^()]*\\)|[^]))+`)}
    ${named("stop", `(?:${STOP})?`)}
`;

export const sentencesOf = (text: string): readonly Sentence[] =>
  all(SENTENCE, text).map(({ item, told, stop }) => ({ item, told, stop }));

export const saying = (told: string): Sentence => ({ item: "", told, stop: ". " });

export const written = (sentences: readonly Sentence[]): string =>
  sentences.map(({ item, told, stop }) => item + told + stop).join("");
