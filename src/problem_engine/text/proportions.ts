/** How many times one size goes into another, in words: "gấp đôi", "bằng một nửa", "ba phần tư", "bằng 1/3", "tỉ lệ với 2, 3, 4". */
import { NUMBER, parseDecimal } from "./lengths";
import { first, named, opt, phrase } from "./phrase";

const NUMBERS = new Map([
  ["một", 1],
  ["đôi", 2],
  ["rưỡi", 1.5],
  ["hai", 2],
  ["ba", 3],
  ["tư", 4],
  ["bốn", 4],
  ["năm", 5],
  ["sáu", 6],
  ["bảy", 7],
  ["tám", 8],
  ["chín", 9],
  ["mười", 10],
]);
const NUMBER_WORD = [...NUMBERS.keys()].join("|");

/** "ba", "4"; nothing for other words */
export const countOf = (word: string): number | undefined =>
  NUMBERS.get(word.trim().toLowerCase()) ?? (Number(word) || undefined);

/** "đôi", "ba lần", "√3 lần", "nửa", "hai phần ba", "2/3" */
export const TIMES = `(?:(?:một )?nửa|(?:${NUMBER_WORD})(?: phần (?:${NUMBER_WORD}))?|(?:√~)?${NUMBER}(?:~/~\\d+)?)(?: lần)?`;
const FRACTION = phrase`
  ${named("over", NUMBER_WORD)} phần ${named("under", NUMBER_WORD)}
  |${named("over", NUMBER)}~/~${named("under", "\\d+")}
`;

/** "ba phần tư" as "3/4", "đôi" as "2" */
export function sayTimes(written: string): string {
  if (written.includes("nửa")) return "1/2";
  const { over = "", under = "" } = first(FRACTION, written) ?? {};
  const numberOf = (word: string): string => String(NUMBERS.get(word) ?? word).replace(".", ",");
  return over ? `${numberOf(over)}/${numberOf(under)}` : numberOf(written.replace(/ lần$/, ""));
}

export function readTimes(written: string): number {
  const [over = "", under = "1"] = sayTimes(written).split("/");
  const value = parseDecimal(over.replace("√", ""));
  return (over.startsWith("√") ? Math.sqrt(value) : value) / parseDecimal(under);
}

export const sayDecimal = (value: number): string => String(Number(value.toFixed(4))).replace(".", ",");

/** "lần lượt tỉ lệ với 3, 4, 5" */
export const SHARES =
  `${opt("lần~lượt")}t[ỉỷ] lệ ${opt("thuận")}với ${opt("các số")}${named("shares", `${NUMBER}(?:(?:, |~[:;]~| và )${NUMBER}){1,3}`)}` as const;
