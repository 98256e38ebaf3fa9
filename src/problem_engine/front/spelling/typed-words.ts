/** A text as words beside one another, each as the vocabulary knows it. */
import { onOneLine } from "../../text/phrase";
import { isShortForm, meaningsOf } from "./short-forms";
import { typedInTelex } from "./telex";
import { goTogether, isKnown, isWord, rankOf, wordsOfKey } from "./vocabulary";

export interface TypedWord {
  readonly text: string;
  readonly at: number;
  readonly end: number;
  /** The word in small letters, or the sample of a name: "ABC" for DEF, "d" for a line, "5" for a number. */
  readonly kind: string;
  /** Kinds of the words beside it; "" where another sign stands between. */
  readonly before: string;
  after: string;
}

/** "t/điểm" is one word, and so is the product "mb.mc"; "bd.tính" are two. */
const WORD = new RegExp(
  onOneLine(String.raw`
      (?<==\s?\d?)[a-z]{2}\.[a-z]{2}(?!\p{L})
      |(?<!\p{L})[a-z]{2}\.[a-z]{2}(?=\s?=)
      |(?<![\p{L}\d])(?![aeiouy])\p{L}[ghrt]?[./]
        (?!(?:t[íi]nh|t[ìi]m|g[ọo]i|k[ẻe]|v[ẽe]|l[ấa]y|cmr?|ch[ứu]ng|bi[ếe]t|cho|t[ừu]|tr[êe]n|qua|so|h[ỏo]i|n[ốo]i)(?!\p{L}))
        \p{Ll}+(?!\p{L})
      |[\p{L}\d'’′₀-₉]+
    `),
  "gu",
);

const SAMPLES = ["A", "AB", "ABC", "ABCD"];

export function kindOf(text: string): string {
  if (/^[Δ∆]?(?:[A-Z]['’′\d₀-₉]*)+$/u.test(text))
    return SAMPLES[Math.min(4, text.replace(/[^A-Z]/g, "").length) - 1] ?? "";
  // "Ax" is a ray, "Kẻ" and "Ke" are words.
  if (/^[A-Z][b-df-hj-np-tv-z]['’′]?$/u.test(text)) return "AB";
  if (/^(?:[a-z][A-Z]['’′]?[A-Za-z]|O[xyz]{2,3})['’′]?$|^[A-Z]{2,}[a-z]$|Δ/u.test(text)) return "ABC";
  if (/^(?:[a-np-zα-ω]['’′\d₀-₉]*|(?!t[tx]|dx)(?:[tv-z]{2}|[a-z]x|o[yz])['’′]?)$/u.test(text)) return "d";
  if (/^(?:\d+(?:a|[cdk]?m)?|i{1,3}|iv)$/.test(text)) return "5";
  return /^[A-Za-zÀ-ưẠ-ỹ./]+$/.test(text) ? text.toLowerCase() : "";
}

/** "qua mp (P)" goes together like "qua mặt". */
const spelled = (kind: string, end: 0 | -1): string => {
  const [full, more] = meaningsOf(kind);
  return full && !more ? full.split(" ").at(end)! : kind;
};

/** "2 đường", "1 phía", but "2 cm" */
const COUNTS = /^[1-4] (?!c?m(?!\p{L})|[kdm]m|kg|ml|ha(?!\p{L})|l[ầa]n|đ[ộv]|do(?!\p{L}))\p{Ll}{2}/u;
const COUNT_WORDS: Readonly<Record<string, string>> = { 1: "một", 2: "hai", 3: "ba", 4: "bốn" };

const JOINED = /^\p{Ll}{2,}-\p{Ll}{2}/u;

export function takeApart(text: string): TypedWord[] {
  const words: TypedWord[] = [];
  for (const { 0: word, index: at } of text.matchAll(WORD)) {
    // "‹wobbles›": nobody knows such a word, nor half of "cua-roa".
    if (text[at - 1] === "‹" || JOINED.test(text.slice(at))) continue;
    const last = words.at(-1);
    const gap = last ? text.slice(last.end, at) : ".";
    // A line may end between two words, and a sentence with it.
    const isBeside =
      last !== undefined && /^\s+$/.test(gap) && !(gap.includes("\n") && /^\p{Lu}\p{Ll}/u.test(word));
    // "\\cdot"
    const kind =
      text[at - 1] === "\\"
        ? ""
        : text[at - 1] !== "√" && COUNTS.test(text.slice(at, at + 8))
          ? COUNT_WORDS[word]!
          : kindOf(word);
    if (isBeside) last.after = spelled(kind, 0);
    words.push({
      text: word,
      at,
      end: at + word.length,
      kind,
      before: isBeside ? spelled(last.kind, -1) : "",
      after: "",
    });
  }
  return words;
}

const ENGLISH = /^(?:and|are|is|has|of|with|let|be|to|on|in|at|from|that|such|draw|find|given|can)$/;

/** "ab", "abcd" */
const isName = (word: string): boolean =>
  /^[a-z]{2,4}$/.test(word) && wordsOfKey(word).length === 0 && !ENGLISH.test(word);

/** Few words have marks, and most are Vietnamese ones without theirs. */
export function lackMarks(typed: readonly TypedWord[]): boolean {
  const isMeant = (word: string): boolean =>
    (wordsOfKey(word).length > 0 || typedInTelex(word).length > 0) && !ENGLISH.test(word);
  const words = typed.flatMap(({ kind }) => (isWord(kind) && !isName(kind) ? kind : []));
  const plain = words.filter((word) => /^[a-z]+$/.test(word));
  const meant = plain.filter(isMeant);
  // Short ones may be names and short forms: "tg abc".
  const others = plain.filter((word) => !isMeant(word) && (word.length > 4 || ENGLISH.test(word)));
  return (
    plain.length > 0.7 * words.length && meant.length > Math.max(1.5 * others.length, 0.35 * words.length)
  );
}

const USUAL = 150;
/** No Vietnamese word is written so: "goc", "tiep", "duong", "diem". But "lan", "mai" and "thang" are words. */
const NO_SYLLABLE = /(?:[cpt]|ch)$|uo|[iy]e/;
/** "goc" and "duong" among words that have their marks: then any word may lack them. */
export function lackSomeMarks(typed: readonly TypedWord[]): boolean {
  const bare = typed.filter(
    ({ text, kind, before, after }) =>
      /^[a-z]{2,}$/.test(kind) &&
      text === kind &&
      !isShortForm(kind) &&
      !ENGLISH.test(kind) &&
      !goTogether(before, kind) &&
      !goTogether(kind, after) &&
      wordsOfKey(kind).some((word) => word !== kind && rankOf(word) < USUAL),
  );
  const sure = bare.filter(({ kind }) => !isKnown(kind) && NO_SYLLABLE.test(kind));
  return sure.length > 1 || (sure.length > 0 && bare.length > 2);
}

/** Not English with a "Câu 5" before it. */
export function haveMarks(typed: readonly TypedWord[]): boolean {
  const words = typed.filter(
    ({ kind }) => isWord(kind) && !isName(kind) && !/^[a-z]+$/.test(isShortForm(kind) ? kind : ""),
  );
  // "tg ABCD nt (O)"
  if (words.length === 0) return typed.some(({ kind }) => isShortForm(kind));
  return words.filter(({ kind }) => /[^a-z]/.test(kind)).length > 0.15 * words.length;
}

export const isUnmarked = (text: string): boolean => lackMarks(takeApart(text));
/** All its words or some of them */
export const lacksMarks = (text: string): boolean => isUnmarked(text) || lackSomeMarks(takeApart(text));
