/** Lines that a statement names by small letters ("d", "xy", "Ax"), and feet that are told by the lines to them. */
import { NAME_END, normalizePrimeMarks, oppositeSideOf } from "../text/labels";
import { all, cap, named, phrase, WORD_END } from "../text/phrase";

const LINE = "đường~thẳng|tiếp~tuyến|cát~tuyến";
const TWO_LINES = `${named("name", "[a-z]\\d?")}~(?:,|và)~${named("other", "[a-z]\\d?")}${NAME_END}` as const;

/** "đường thẳng xy", "tia Ax", "hai đường thẳng song song a và b" */
const NAMED_LINE = phrase`(?:${LINE}|tia) ${named("name", "[A-Z]?[a-z]{1,2}\\d?")}${WORD_END}`;
const TWO_NAMED_LINES = phrase`(?:hai|2) đường~thẳng (?:(?:song~song|phân~biệt) )?${TWO_LINES}`;

export const collectNamedLines = (problem: string): Set<string> =>
  new Set([
    ...all(NAMED_LINE, problem).map(({ name }) => name),
    ...all(TWO_NAMED_LINES, problem).flatMap(({ name, other }) => [name, other]),
  ]);

const LETTER_LINES = [
  phrase`(?:${LINE}) ${named("name", "[a-z]{1,2}\\d?")}(?![\p{L}\d])`,
  phrase`(?:${cap("gọi")}|${cap("vẽ")}|${cap("kẻ")}|${cap("dựng")}|${cap("cho")}) ${named("name", "[a-z]{1,2}\\d?")} là (?:${LINE})`,
];
const TWO_LETTER_LINES = phrase`(?:${cap("các")}|${cap("hai")}) đường~thẳng ${TWO_LINES}`;

/** As `collectNamedLines`, without rays and names that begin with a point. */
export const collectLetterLineNames = (problem: string): Set<string> =>
  new Set([
    ...LETTER_LINES.flatMap((form) => all(form, problem).map(({ name }) => name)),
    ...all(TWO_LETTER_LINES, problem).flatMap(({ name, other }) => [name, other]),
  ]);

/** One or two points always name a line; small letters only when the problem has introduced them. */
export const isLineReference = (name: string, lines: ReadonlySet<string>): boolean =>
  /^[A-Z]{1,2}$/.test(name) || lines.has(name);

/** The foot of a perpendicular or another line that runs from a corner to the side across. */
export interface FootSpec {
  readonly name: string;
  readonly from: string;
  readonly onLine: string;
  /** The segment to the foot is drawn too. */
  readonly withSegment?: boolean;
}

/** The feet of "AD, BE" in a triangle; nothing when one of the names doesn't fit it. */
export function feetFromCevianNames(
  names: readonly string[],
  triangle: string | readonly string[],
): FootSpec[] | undefined {
  const feet = names.map((written) => {
    const [from = "", ...foot] = normalizePrimeMarks(written);
    return { name: foot.join(""), from, onLine: oppositeSideOf(from, triangle) };
  });
  const fitting = feet.flatMap(({ name, from, onLine }) =>
    onLine && name && !triangle.includes(name) ? [{ name, from, onLine, withSegment: true }] : [],
  );
  return fitting.length === feet.length ? fitting : undefined;
}
