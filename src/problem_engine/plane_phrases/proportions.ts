/** How many times one size goes into another, in words: "gấp đôi", "bằng một nửa", "bằng 1/3", "tỉ lệ với 2, 3, 4". */
import { NUMBER, parseDecimal } from "../text/lengths";
import { first, named, opt, phrase } from "../text/phrase";

const NUMBERS = new Map([
  ["đôi", 2],
  ["rưỡi", 1.5],
  ["hai", 2],
  ["ba", 3],
  ["bốn", 4],
  ["năm", 5],
  ["sáu", 6],
]);
const NUMBER_WORD = [...NUMBERS.keys()].join("|");

/** "đôi", "ba lần", "nửa", "một phần ba", "2/3", "½" */
export const TIMES = `(?:(?:một )?nửa|½|một phần (?:${NUMBER_WORD})|${NUMBER_WORD}|${NUMBER}(?:~/~\\d+)?)(?: lần)?`;
const FRACTION = phrase`(?:một phần ${named("part", NUMBER_WORD)}|${named("over", NUMBER)}~/~${named("under", "\\d+")})`;

export function readTimes(written: string): number {
  if (/nửa|½/.test(written)) return 0.5;
  const { part = "", over = "", under = "" } = first(FRACTION, written) ?? {};
  if (part) return 1 / (NUMBERS.get(part) ?? Number.NaN);
  if (under) return parseDecimal(over) / Number(under);
  const word = written.replace(/ lần$/, "");
  return NUMBERS.get(word) ?? parseDecimal(word);
}

export const sayDecimal = (value: number): string => String(Number(value.toFixed(4))).replace(".", ",");

/** "lần lượt tỉ lệ với 3, 4, 5" */
export const SHARES =
  `${opt("lần~lượt")}t[ỉỷ] lệ ${opt("thuận")}với ${opt("các số")}${named("shares", `${NUMBER}(?:(?:, |~[:;]~| và )${NUMBER}){1,3}`)}` as const;
