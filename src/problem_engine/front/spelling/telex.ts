/** Words as the keys of Telex leave them where no keyboard has put their marks: "tam giasc", "dduwowngf cao". */
import { wordsOfKey } from "./vocabulary";

const TONE_KEYS = new Map([..."sfrxj"].map((key, i) => [key, "\u0301\u0300\u0309\u0303\u0323"[i]]));

/** Two letters behind some others. */
const EXCHANGED = [0, 1, 2, 3, 4].map((before) => new RegExp(`^(.{${before}})(.)(.)`));

/** Only words with just the marks that are typed. */
export function typedInTelex(word: string): readonly string[] {
  const marks = new Set<string>();
  const put = (mark = ""): string => {
    marks.add(mark);
    return "";
  };
  const key = word
    .replace(/dd/, () => `d${put("đ")}`)
    .replace(/([aeo])\1/, (_, vowel: string) => vowel + put("\u0302"))
    .replace(/(?<=[aou][a-z]*)w/g, (_, at: number, typed: string) =>
      put(/[ou]$/.test(typed.slice(0, at)) ? "\u031b" : "\u0306"),
    )
    .replace(/(?<=[aeiouy][a-z]*)[sfrxj]$|(?<=[aeiouy])[sfrxj](?=[a-z]*$)/, (tone) =>
      put(TONE_KEYS.get(tone)),
    );
  const marksOf = (known: string): string =>
    [...new Set(known.normalize("NFD").match(/đ|[\u0300-\u036f]/g))].sort().join("");
  const typed = [...marks].sort().join("");
  if (!typed) return [];
  const withMarks = (letters: string) => wordsOfKey(letters).filter((known) => marksOf(known) === typed);
  const words = withMarks(key);
  // "gaics"
  const isSlip = words.length === 0 && key.length > 3;
  return isSlip ? [...key].flatMap((_, i) => withMarks(key.replace(EXCHANGED[i] ?? "", "$1$3$2"))) : words;
}
