/**
 * Words that nobody knows and nobody could mend, where they tell something of the figure: "hình xoxoi ABCD", "tam giác ABC vxuxông tại A".
 * Elsewhere a statement may use any word: stories and names of places have thousands, "phố" and "mương" among them.
 */

import { isSyllable } from "../front/spelling/readings";
import { takeApart } from "../front/spelling/typed-words";
import { isKnown, isWord } from "../front/spelling/vocabulary";
import { listTold } from "./as-typed/telling";

const NAME = /^AB?C?D?$/;
const NOUN = /^(?:hình|giác|chóp|trụ|diện|thang|tròn|thẳng|cạnh|đáy|tuyến|điểm)$/;

/** Takes the statement with its marks and signs, in its own words. */
export const findStrangeWords = (marked: string): string[] =>
  takeApart(listTold(marked).join(". ")).flatMap(({ text, kind, before, after }) => {
    // "bạn Nam", "đường thẳng mn"
    const isCalled =
      (/^\p{Lu}/u.test(text) && before !== "") || (/^[a-z]{2}$/.test(text) && before === "thẳng");
    const isStrange = isWord(kind) && !isKnown(kind) && !isCalled && !isSyllable(kind);
    return isStrange && (NAME.test(before) || NAME.test(after) || NOUN.test(before)) ? text : [];
  });
