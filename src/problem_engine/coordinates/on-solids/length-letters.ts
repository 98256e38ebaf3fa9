/**
 * Lengths by a letter: "bán kính đáy R = 2a, SO = h, AB = 2R". What the statement itself tells of a letter is put in its place, a
 * letter that stands only once names nothing, and one that is left is the unit of the figure, called a.
 */
import { LENGTH, parseLength } from "../../text/lengths";
import { all, named, phrase, rewrite } from "../../text/phrase";

const ANY = named("letter", "[Rrhl]");
const LETTER = phrase`(?<![\p{L}'])${named("times", "\\d*")}${ANY}(?![\p{L}\d'])`;
const DEFINED = phrase`(?<![\p{L}'])${ANY}~=~(?=[\da√])${LENGTH}`;
/** "Biết R = 2a" tells nothing more, "bán kính R = 2a" does. */
const DEFINES = phrase`${named("before", "(?:(?:=|kính|đáy|cao|sinh|bằng|là)~)?")}${ANY}~=~(?=[\da√])${named("size", "[\\da√.,/]{1,12}(?<![.,])")}`;
/** "SO = h", "bán kính R" */
const NAME = phrase`(?:(?:(?:có|và)~)?(?:bán kính|chiều cao|đường cao|đường sinh)(?:~đáy)?(?:~(?:bằng|là))?~|=~)${ANY}(?![\p{L}\d'√]|~[=√])`;
/** "bán kính R = h√3" */
const NAMED = phrase`(?<=(?:kính|đáy|cao|sinh|bằng|là|=)~)${ANY}~=~`;
/** "đường tròn (O; r)" */
const OF_CIRCLE = phrase`~;~${ANY}~\)`;
const UNIT = phrase`(?<![\p{L}'])\d*a(?![\p{L}\d'])`;

/** "PQRS", "Q, R và S" */
const POINT_R = phrase`(?<![\p{L}\d'])(?:(?:[A-Z]['\d]?)+R|R['\d]?[A-Z])|,~R~(?:,|và)`;

/** Null when two letters stand for two lengths. */
export function sayLetters(whole: string): string | null {
  const countOf = (letter: string) => all(LETTER, whole).filter((found) => found.letter === letter).length;
  const named = rewrite(whole, NAMED, ({ letter, text }) => (countOf(letter) === 1 ? "" : text));
  const told = rewrite(named, OF_CIRCLE, ({ letter, text }) => (countOf(letter) === 1 ? ")" : text));
  const isPoint = POINT_R.test(told);
  const isLetter = (letter: string) => letter !== "R" || !isPoint;
  const sizes = new Map(
    all(DEFINED, told).flatMap((found) => {
      const size = isLetter(found.letter) ? parseLength(found) : undefined;
      return size ? [[found.letter, size] as const] : [];
    }),
  );
  const defined = rewrite(told, DEFINES, ({ before, letter, size, text }) => {
    if (!sizes.has(letter)) return text;
    return before ? `${before}${size}` : "";
  });
  const known = rewrite(defined, LETTER, ({ letter, times, text }) => {
    const size = sizes.get(letter);
    return size ? `${Number((Number(times || 1) * size.value).toFixed(6))}${size.unit}` : text;
  });
  const lettersIn = (text: string) =>
    all(LETTER, text).flatMap(({ letter }) => (isLetter(letter) ? [letter] : []));
  const left = lettersIn(known);
  const isOnce = (letter: string) => left.filter((other) => other === letter).length === 1;
  const isFree = left.length > 1 || UNIT.test(known);
  const text = rewrite(known, NAME, (found) =>
    isFree && isLetter(found.letter) && isOnce(found.letter) ? "" : found.text,
  );
  const units = new Set(lettersIn(text));
  if (units.size > 1 || (units.size > 0 && UNIT.test(text))) return null;
  return rewrite(text, LETTER, (found) => (units.has(found.letter) ? `${found.times}a` : found.text));
}
