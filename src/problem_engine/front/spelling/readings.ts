/** In which ways a word may be read, and what speaks for each. */
import { stripAccents, withoutTones } from "../../text/accents";
import { perProblem } from "../../text/clause";
import { onOneLine } from "../../text/phrase";
import { isShortForm, meaningsOf, SURROUNDINGS } from "./short-forms";
import { typedInTelex } from "./telex";
import type { TypedWord } from "./typed-words";
import {
  goTogether,
  hasFewFollowers,
  hasFewLeaders,
  isFree,
  isKnown,
  isOfStory,
  isWord,
  leadersOf,
  rankOf,
  slipsBetween,
  wordsNear,
  wordsOfKey,
} from "./vocabulary";

export interface Reading {
  readonly words: readonly string[];
  /** What is written, if not the words: of a name they hold the sample. */
  readonly put?: string;
  /** Each pair of words that go together counts 1. */
  readonly worth: number;
}

// What each step away from the typed word costs.
const SLIP = 0.6;
const MARK = 0.2;
const SHORT = 0.3;
const BARE_MARK = 0.25;
const JOINED = 0.5;
/** A word that can't be right, and one that only lacks its marks. */
const NO_WORD = -1.2;
const BARE = -1;
/** "cọc A" is no "góc A", but "điểm cửa AB" lacks no more than a mark. */
const PLACE = 0.78;
/** What stands further away tells the meaning of a short form. */
const SURROUNDED = 1.5;

const read = (words: readonly string[], worth: number): Reading => ({
  words,
  // Of two that are as good the more usual one.
  worth: worth - rankOf(words[0] ?? "") / 2000,
});

/** `whole` is the text in which the word stands; `isPlain` tells that all of it lacks its marks. */
export function readingsOf(typed: TypedWord, whole: string, isPlain: boolean): readonly Reading[] {
  const { kind, before, after, text } = typed;
  const own = { words: [kind], put: text, worth: 0 };
  const fits = (!before || goTogether(before, kind)) && (!after || goTogether(kind, after));
  const isBare = isPlain && /^[a-z]+$/.test(kind);
  if (!isBare && (isFree(kind) || (isKnown(kind) && fits))) return [own];

  const telex = typedInTelex(kind).map((word) => read([word], 0));
  // "song soong" is no river.
  const isTyped = telex.some(({ words: [word = ""] }) => fitsAnywhere(typed, word)) || kind.length < 5;
  if (telex.length > 0 && isTyped) return isKnown(kind) ? [own, ...telex] : telex;

  const short = spelledOut(typed, whole);
  const letters = kind.replace(/[./]/g, "");
  // "k đi qua O", but "đường thẳng k đi qua O"
  if (text === "o" && !isBare) return [own, read(["ở"], 0)];
  if (letters.length === 1 && !isBare)
    return text === "k" &&
      isWord(after) &&
      !/^(?:thẳng|tuyến|số|tỉ|đt|tia|là|[Tt]ìm|[Tt]ính|trị|theo)?$/.test(before)
      ? short
      : [own, ...short];
  const cut = isKnown(kind) ? [] : firstWordCut(letters);
  if (letters !== text && /[./]/.test(text))
    return short.length + cut.length > 0 ? [...short, ...cut] : [own];
  const joined = isKnown(kind) ? [] : runTogether(kind).map((words) => read(words, -JOINED));
  return [...short, ...cut, ...joined, ...misspelt(typed, whole, isBare, cut)];
}

/** Where some words lack their marks, this one may, too: "di qua tam O", "hình trụ do". */
export function withMarks({ kind, text, at, end }: TypedWord, whole: string): readonly Reading[] | undefined {
  const meant = /^[a-z]{2,}$/.test(kind) && !isShortForm(kind) ? wordsOfKey(kind) : [];
  const marked = meant.flatMap((word) =>
    word === kind ? [] : read([word], surrounded(word, at, end, whole) / 3 - BARE_MARK),
  );
  return marked.length > 0
    ? [{ words: [kind], put: text, worth: isOfStory(kind) ? -JOINED : isKnown(kind) ? 0 : BARE }, ...marked]
    : undefined;
}

/** "tg", "đg" or "dg" */
function spelledOut({ kind, text, at, end }: TypedWord, whole: string): Reading[] {
  // "k" looks like a line.
  const meanings = meaningsOf(kind === "d" ? text : kind);
  return meanings.map((full, i) => ({
    words: full.split(" "),
    worth: (meanings.length > 1 ? surrounded(full, at, end, whole) : 0) - SHORT - i / 100,
  }));
}

const withoutMarks = perProblem((text) => withoutTones(text).replaceAll("đ", "d"));

function surrounded(words: string, at: number, end: number, whole: string): number {
  const needed = SURROUNDINGS.get(words);
  if (!needed) return 0;
  const bare = withoutMarks(whole);
  const around = `${bare.slice(Math.max(0, at - 400), at)}¦${bare.slice(end, end + 400)}`;
  return needed.test(around) ? SURROUNDED : -SHORT;
}

/** "đcao", "h/thang", "trđiểm": of the first word only its first letters are there. */
function firstWordCut(word: string): Reading[] {
  const [start = ""] = /^[bcdđghklmnpqrstvx]{1,3}/u.exec(word) ?? [];
  // "kkẻ" is a slip.
  if (word[0] === word[1]) return [];
  return [...start].flatMap((_, i) => {
    const [cut, rest] = [stripAccents(start.slice(0, i + 1)), stripAccents(word.slice(i + 1))];
    if (rest.length < 2) return [];
    const exact = wordsOfKey(rest);
    // "đ.trnò"
    const near =
      exact.length > 0 || rest.length < 4 || isNearWord(stripAccents(word)) ? [] : [...wordsNear(rest)];
    return [...exact, ...near.filter((one) => slipsBetween(rest, stripAccents(one)) < 2)].flatMap((second) =>
      leadersOf(second)
        .filter((first) => first.length > cut.length && stripAccents(first).startsWith(cut))
        .map((first) => read([first, second], -JOINED - (exact.length > 0 ? 0 : SLIP))),
    );
  });
}

/** "đưường" */
const isNearWord = (key: string): boolean =>
  [...wordsNear(key)].some((word) => slipsBetween(key, stripAccents(word)) < 2);

/** "đườngtròntâm" */
function runTogether(word: string): string[][] {
  return [...word].flatMap((_, i) => {
    const [first, rest] = [word.slice(0, i), word.slice(i)];
    if (i < 2 || !isKnown(first)) return [];
    const others = isKnown(rest) ? [[rest]] : rest.length > 3 ? runTogether(rest) : [];
    return others.flatMap((words) => (goTogether(first, words[0] ?? "") ? [[first, ...words]] : []));
  });
}

/** Letters and marks that are missing, doubled, exchanged or others. */
function misspelt(typed: TypedWord, whole: string, isBare: boolean, cut: readonly Reading[]): Reading[] {
  const { kind, before, after, text, at, end } = typed;
  const key = stripAccents(kind);
  const meant = isBare ? wordsOfKey(key) : [];
  // Two letters without a vowel may be a side: "tính mn".
  const couldBe = isKnown(kind) || isSyllable(kind) || /^[^aeiouyà-ỹ]{2}$/.test(kind);
  // "nt (O)", but not "5 kg"
  const isShort = isShortForm(kind) && before !== "5";
  const isPlace = !isBare && isOfStory(kind) && /^[A-Z]/.test(after);
  const usual = isBare && isKnown(kind) ? -rankOf(kind) / 4000 : 0;
  const own = {
    words: [kind],
    put: text,
    worth:
      (meant.length > 0 || isShort) && !isKnown(kind) ? BARE : isPlace ? PLACE : couldBe ? usual : NO_WORD,
  };
  const marked = meant.flatMap((word) =>
    word === kind ? [] : read([word], surrounded(word, at, end, whole) / 3),
  );

  // "hcn", "cm ha=hb"
  // "dg cao", typed for "đg cao"
  const isCut =
    isShortForm(kind) || meaningsOf(kind).some((full) => goTogether(full.split(" ").at(-1) ?? "", after));
  if (isCut || /^\s?[=⊥∥]/.test(whole.slice(end, end + 2))) return [own, ...marked];

  const neighbours = Number(before !== "") + Number(after !== "");
  const isSure = isBare ? meant.length > 0 : isKnown(kind);
  const unmarked = isBare || fitsAnywhere(typed, kind) ? [] : onlyUnmarked(typed, key, whole);
  if (unmarked.length > 0) return [own, ...unmarked];
  if (neighbours < (isSure ? 2 : couldBe ? 1 : 0)) return [own, ...marked];
  // "Bình hàng", "lân lượt": a right word is only another one where its neighbour hardly leaves a choice.
  // Two letters are rather a side: "cạnh bên sa"
  const isBroken = hasFewFollowers(before) && !goTogether(before, kind) && kind.length > 2;
  const isOdd = isBroken || (hasFewLeaders(after) && !goTogether(kind, after));
  // "với mặt sân tại A", "từ bản E": a story tells of things that nobody has listed.
  const isMeant =
    HAS_MARKS.test(kind) &&
    isSyllable(kind) &&
    !LACKS_TONE.test(kind) &&
    storyWordsIn(whole).some((word) => word !== kind);
  const others = [...wordsNear(key)].flatMap((word) => {
    const slips = slipsBetween(key, stripAccents(word));
    const isOther = word !== kind && !meant.includes(word) && !cut.some(({ words }) => words[1] === word);
    if (isMeant && lettersOf(word) !== lettersOf(kind)) return [];
    // "ba góc đều vuông và": such words are seldom a slip of the finger.
    if (!isOther || slips > 1 || (isSure && !isBare && slips > 0 && isUsual(kind))) return [];
    const far = slips * SLIP + (slipsBetween(kind, word) < 2 ? MARK : 2 * MARK);
    if (!couldBe && !isSure) return read([word], -far);
    // "Thiêt diên", "biêt"
    if (!isSure && slips === 0) return read([word], -SHORT);
    // "đường cao và trung tuyến làm với nhau": nobody needs to know a word that has its marks.
    const isWhole = HAS_MARKS.test(kind) && word.length <= kind.length;
    if (slips > 0 && isWhole && (isOfStory(kind) || (!isSure && !isOdd))) return [];
    // "cạnh bên băng 2a": a word of stories may only lack its mark.
    const isCertain = isSure && (slips > 0 || !isOfStory(kind));
    // "đường kinh AB"
    const isNeeded =
      slips === 0 &&
      !HAS_MARKS.test(kind) &&
      goTogether(before, word) &&
      goTogether(word, after) &&
      !goTogether(before, kind) &&
      !goTogether(kind, after);
    if (isNeeded) return read([word], 0.5 - neighbours);
    if (!isOdd && (isCertain || (neighbours < 2 && !isUsual(word)))) return [];
    return read(
      [word],
      0.5 -
        neighbours -
        far / 4 +
        (isBroken && !isWhole && !isKnown(kind) ? 1 : isOdd ? 0.6 : 0) -
        (isSure ? 0.2 : 0),
    );
  });
  return [own, ...marked, ...others];
}

const fitsAnywhere = ({ before, after }: TypedWord, word: string): boolean =>
  (before !== "" && goTogether(before, word)) || (after !== "" && goTogether(word, after));
/** "thang hang": the word beside it may lack its marks, too. But "chiếc thang EF" is a ladder: both neighbours must fit. */
function mayFit({ before, after }: TypedWord, word: string): boolean {
  const fitsBefore = [before, ...unmarkedFor(before)].some((one) => goTogether(one, word));
  const fitsAfter = [after, ...unmarkedFor(after)].some((one) => goTogether(word, one));
  return (fitsBefore || before === "") && (fitsAfter || after === "") && (fitsBefore || fitsAfter);
}
const unmarkedFor = (word: string): readonly string[] => (/^[a-z]{2,}$/.test(word) ? wordsOfKey(word) : []);

/** What may stand at the start of a clause */
const OPENERS = /^(?:tính|tìm|kẻ|vẽ|gọi|lấy|từ|trên|cạnh|góc|đường|điểm)$/;
const OF_SCHOOL = /^(?:hỏi|giúp|học|bạn|thầy|trường|đồ|trần)$/;
/** "Thang MN tựa vào tường", "một sà lan": in a story such words are things and people. */
const storyWordsIn = perProblem((text) => {
  const words = new Set(text.toLowerCase().match(/\p{L}+/gu));
  return [...words].filter((word) => /[à-ỹ]/u.test(word) && isOfStory(word) && !OF_SCHOOL.test(word));
});

/** "Thẳng hang theo thứ tự", "tinh AC", "canh 5cm" in geometry with its marks: a word in strange company, where another that has marks fits. */
function onlyUnmarked(typed: TypedWord, key: string, whole: string): readonly Reading[] {
  const isOpen = typed.before === "";
  if (typed.kind !== key || (typed.text !== key && !isOpen) || storyWordsIn(whole).length > 0) return [];
  return wordsOfKey(key).flatMap((word) =>
    word !== key && mayFit(typed, word) && (!isOpen || OPENERS.test(word)) ? read([word], 0) : [],
  );
}

const HAS_MARKS = /[à-ỹ]/u;
/** The same for "toà" and "tòa" */
const lettersOf = (word: string): string => [...word.normalize("NFD")].toSorted().join("");
/** "thiêt", "lươt" */
const LACKS_TONE = /[aăâeêioôơuưy](?:[cpt]|ch)$/;
const isUsual = (word: string): boolean => rankOf(word) < 150;

/** Whether a word could be Vietnamese at all, its tone aside: not "vuôg". */
const SYLLABLE = new RegExp(
  onOneLine(`
      ^(?:ngh?|nh|gh?|gi|kh|ph|th|tr|ch|qu|[bcdđhklmnrstvx])?(?:
          (?:[aăâeêioôơuưy]|o[aăeo]|u[aăâeêôơ]|uyê|[iy]ê|ươ)(?:c|ch|m|ng?|nh|p|t)?
          |uy(?:ch|nh|p|t)
          |[ou]?[aăeê][oiuy]
          |[âuô]y
          |[âêi]u
          |[iy]êu
          |[oôơuư]i
          |ưu
          |uôi
          |uy[au]?
          |[iư]a
          |ươ[iu]
        )$
    `),
  "u",
);
export const isSyllable = (word: string): boolean =>
  SYLLABLE.test(
    word
      .normalize("NFD")
      .replace(/[\u0300\u0301\u0303\u0309\u0323]/g, "")
      .normalize("NFC"),
  );

/** Everyday things and what people do with them: no problem of geometry has such words. */
export const isEveryday = (word: string): boolean =>
  isOfStory(word) ||
  (/^\p{L}{3,}$/u.test(word) && !isKnown(word.toLowerCase()) && isSyllable(word.toLowerCase()));
