/**
 * Lengths that a statement compares without an equation between them: "SM/SA = SN/SB = 1/3", "AM : MB = 2 : 3",
 * "SE gấp đôi EB", "AM bằng một nửa MB".
 */
import { NAME_END, NAME_START, normalizePrimeMarks, POINT, splitPointLabels } from "../text/labels";
import { NUMBER, parseDecimal } from "../text/lengths";
import { all, either, type Found, named, phrase } from "../text/phrase";

type Segment = readonly [string, string];

interface RatioChain {
  /** The segments above and below the line of each ratio; all of them are equal. */
  readonly ratios: readonly (readonly [above: Segment, below: Segment])[];
  /** Null when no number tells it: "SM/SA = SN/SB = k". */
  readonly value: number | null;
  readonly text: string;
}

const SEGMENT = `${POINT()}${POINT()}`;
const QUOTIENT = `${SEGMENT}~[/:]~${SEGMENT}`;
const VALUE =
  `\\(?~${named("over", NUMBER)}(?:~[/:]~${named("under", NUMBER)})?~\\)?(?![\\p{L}\\d√])` as const;
const QUOTIENTS = phrase`${NAME_START}${named("quotients", `${QUOTIENT}(?:~=~${QUOTIENT}){0,7}`)}${NAME_END}(?:~(?:=|bằng)~(?:${VALUE}|[a-z](?![\p{L}\d])))?`;

const WORDS = new Map([
  ["hai", 2],
  ["đôi", 2],
  ["ba", 3],
  ["tư", 4],
  ["bốn", 4],
  ["năm", 5],
  ["sáu", 6],
]);
const COUNT = `(?:hai|ba|tư|bốn|năm|sáu|${NUMBER})`;
/** "gấp đôi", "một nửa", "ba lần", "2/3" before what a length is compared with. */
export const FACTOR = either(
  named("half", "(?:một )?nửa"),
  `một phần ${named("part", COUNT)}`,
  `gấp ${named("times", `(?:đôi|${COUNT})`)}(?: lần)?`,
  `${named("times", COUNT)} lần`,
  `${named("times", NUMBER)}~/~${named("part", NUMBER)}(?: lần)?`,
);
export const factorOf = ({ half, part, times }: Found<"half" | "part" | "times">): number =>
  half ? 0.5 : numberOf(times || "1") / numberOf(part || "1");

const COMPARED = phrase`${NAME_START}${named("above", SEGMENT)}${NAME_END} (?:bằng )?${FACTOR} (?:(?:cạnh|đoạn(?: thẳng)?) )?${named("below", SEGMENT)}${NAME_END}`;

const segmentOf = (text: string): Segment => {
  const [a = "", b = ""] = splitPointLabels(text).map(normalizePrimeMarks);
  return [a, b];
};
const numberOf = (word: string): number => WORDS.get(word) ?? parseDecimal(word);

function pairsUp(text: string): RatioChain["ratios"] {
  const labels = splitPointLabels(text).map(normalizePrimeMarks);
  return Array.from({ length: labels.length / 4 }, (_, i) => {
    const [a = "", b = "", c = "", d = ""] = labels.slice(4 * i);
    return [
      [a, b],
      [c, d],
    ];
  });
}

export function ratioChains(text: string): RatioChain[] {
  const quotients = all(QUOTIENTS, text).flatMap(({ quotients: told, over, under, text: whole }) => {
    const value = over ? numberOf(over) / (under ? numberOf(under) : 1) : null;
    // "Tính tỉ số SM/SA" tells nothing.
    const tells = value === null ? /=|bằng/u.test(whole) : value > 0 && Number.isFinite(value);
    return tells ? [{ ratios: pairsUp(told), value, text: whole }] : [];
  });
  const compared = all(COMPARED, text).map((found) => ({
    ratios: [[segmentOf(found.above), segmentOf(found.below)] as const],
    value: factorOf(found),
    text: found.text,
  }));
  return [...quotients, ...compared];
}
