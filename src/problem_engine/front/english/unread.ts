/**
 * What somebody does in a word that nobody knows. "A goat is tethered", "the belt slips": a story that is drawn without that would show
 * something else, while of an unknown noun or kind only the name is missing: "a sunny terrace".
 */
import { IS, KINDS_THERE, NOUN_THERE } from "./parts";

const STRANGE = /‹([^›]+)›/gu;
/** Verbs end so, whoever does it. */
const DOES = /(?:ed|es|[^s]s|ing)$/u;
const AFTER_IS = new RegExp(`(?<!\\p{L})(?:${IS}|not|and|it|he|she|they|which|that|who)$`, "u");
const AFTER_DOER = new RegExp(`(?:(?<!\\p{L})${NOUN_THERE}|[A-Z]['′’\\d]?|›|[cmk]?m)$`, "u");
const BEFORE_NOUN = new RegExp(`^(?:${KINDS_THERE} )*${NOUN_THERE}`, "u");
const TELLS = /[A-Z](?!\p{Ll})|\d|(?<!\p{L})(?:three|four|five|six) (?!times|sides|parts)/u;
/** What is asked or claimed from here on */
const ASKED =
  /(?<!\p{L})(?:find|calculate|compute|determine|work out|measure|prove|show|shew|consider|compare|explain|state|verify|is ‹what)(?!\p{L}).*/u;

/** Where something stands or goes, seen from the next thing */
const WHITHER = /^(?:against|over|under|beneath|behind|beyond|past|along|up|down|off|into|onto)$/u;
const COUNT = /^(?:two|three|four|five|six|seven|eight|nine|ten|twelve)$/u;

/** `told` is plain English, with its unknown words in ‹ ›. */
export const hasUnreadDeed = (told: string): boolean =>
  told.split(/(?<=[.?!;])\s+/u).some((whole) => {
    const sentence = whole.replace(ASKED, "");
    if (!TELLS.test(sentence)) return false;
    return [...sentence.matchAll(STRANGE)].some(({ 0: found, 1: word = "", index }) => {
      const [before, behind] = [sentence.slice(0, index), sentence.slice(index + found.length)].map((part) =>
        part.trim(),
      ) as [string, string];
      if (COUNT.test(word) && /^[‹\p{L}]/u.test(behind)) return true;
      if (WHITHER.test(word) && /^[^,]*\d/u.test(behind)) return true;
      if (BEFORE_NOUN.test(behind)) return false;
      return AFTER_IS.test(before) || (AFTER_DOER.test(before) && DOES.test(word));
    });
  });
