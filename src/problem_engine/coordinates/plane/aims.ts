/** What is to be least or greatest: "MA + MB nhỏ nhất", "diện tích tam giác OAB đạt giá trị nhỏ nhất". */
import { findVectorEquations, normalizeVectorWord } from "../../plane_phrases/vector-equations";
import { all, named, type Phrase, phrase, rewrite } from "../../text/phrase";
import { END, run, said, say, words } from "../../text/say";
import { LENGTHS, type Measure, plain, readMeasure, SUM, sumOf } from "./lengths";
import type { Told } from "./told";

const LEAST =
  `${words("(?: (?:có |đạt |là )?(?:độ dài |giá trị )?| )")}${said("kind", "nhỏ|ngắn|bé|lớn|dài")}${words(" nhất")}` as const;
/**
 * One to four terms, each a two-letter vector with at most eight signs, brackets, digits or spaces
 * before it, so "vectơ MA + 2 vectơ MB" is two terms.
 */
const VECTORS = "(?:[-+ (\\d]{0,8}vectơ~[A-Z]{2}~\\)?){1,4}";
const VALUE_OF =
  "(?:(?:tổng|hiệu|biểu thức|(?:độ|chiều) dài|đoạn(?: thẳng)?|khoảng cách|quãng đường|đường (?:đi|ống|dây|cáp)|dây cáp|cáp)~){0,4}(?:[PTSQ]~=~)?";
/**
 * Tried from top to bottom, each on the text the earlier ones left. A perimeter closes its loop by
 * doubling the name: "OAB" gives OA+AB+BO, the last O coming from "OABOAB". A broken line stays
 * open: "MNPQ" gives MN+NP+PQ.
 */
const AIMS: readonly [Phrase<"of" | "kind">, (of: string) => Measure | undefined][] = [
  [
    say`diện tích (?:của )?(?:tam giác )?${run("of", 3)}${LEAST}`,
    (of) => (figure) => Math.abs(figure.area([...of])),
  ],
  [
    say`chu vi (?:của )?(?:tam giác )?${run("of", 3)}${LEAST}`,
    (of) => readMeasure([...of].map((corner, i) => corner + (of + of).charAt(i + 1)).join("+")),
  ],
  [
    say`(?:độ dài )?đường gấp khúc ${run("of", 3, 6)}${LEAST}`,
    (of) => readMeasure([...of.slice(1)].map((corner, i) => of.charAt(i) + corner).join("+")),
  ],
  [
    say`khoảng cách (?:từ )?(?:điểm )?${named("of", `[A-Z]~${words("(?:đến|tới) (?:đường thẳng )?")}[a-z]${END}`)}${LEAST}`,
    (of) => (figure) => Math.abs(figure.off(of.charAt(0), of.slice(-1))),
  ],
  [say`${VALUE_OF}\|?${named("of", VECTORS)}\|?${LEAST}`, readVectorLength],
  [say`${VALUE_OF}${named("of", `\\|${SUM}\\|`)}${LEAST}`, readDifference],
  [say`${VALUE_OF}${named("of", `${LENGTHS}${SUM}`)}${LEAST}`, (of) => readMeasure(plain(of))],
];

/** "vectơ MA + 2 vectơ MB" */
function readVectorLength(text: string): Measure | undefined {
  // Set equal to the zero vector, a bare sum becomes an equation that the finder can read; only
  // the first one found counts.
  const [weights] = findVectorEquations(`${normalizeVectorWord(text)} = vectơ 0`);
  return weights && ((figure) => Math.hypot(...sumOf(weights, figure)));
}

/** "|MA - MB|" */
function readDifference(text: string): Measure | undefined {
  const measure = readMeasure(plain(text.slice(1, -1)));
  // Without the absolute value, the least would be the most negative difference, not the one
  // nearest zero.
  return measure && ((figure) => Math.abs(measure(figure)));
}

const NAME = phrase`(?<!\p{L})(?:[a-z]|[A-Z]{1,6})(?!\p{L})`;

/** Where all that it speaks of is given, it is a number that is asked for, and no place. */
function isOpen(of: string, { givens: { points, lines } }: Told): boolean {
  return all(NAME, of).some(({ text }) =>
    /[a-z]/.test(text) ? !lines.has(text) : [...text].some((name) => !points.has(name)),
  );
}

/**
 * Returns the prose without the aims it could read, and adds those to `told.aims` as it goes.
 */
export const readAims = (prose: string, told: Told): string =>
  AIMS.reduce(
    (left, [form, read]) =>
      rewrite(left, form, ({ of, kind, text }) => {
        // With A and B given, "AB" is passed over, while "MA" is read as long as M is not given.
        const measure = isOpen(of, told) ? read(of) : undefined;
        // Unread text stays in place, so a later form or the caller still sees it.
        if (!measure) return text;
        // Every aim is stored as something to make least: a greatest area of 6 counts as -6.
        const sign = /nhỏ|ngắn|bé/i.test(kind) ? 1 : -1;
        told.aims.push({ text, sizeOf: (figure) => sign * measure(figure) });
        return "";
      }),
    normalizeVectorWord(prose),
  );
