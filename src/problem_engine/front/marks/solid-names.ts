/**
 * Names of solids in one form: "S.ABCD", "ABC.A'B'C'". Statements write them with blanks, dashes or brackets, without
 * the dot, the top face first, or lose their primes on the way through a picture.
 */
import { INDEXED, NAME_END, POINT, splitPointLabels } from "../../text/labels";
import { type Found, listOf, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const POLYGON_WORD = "(?:tam|tứ|ngũ|lục) giác";
const SIDES = `(?: (?:đứng|đều|xiên|${POLYGON_WORD})){0,6}`;
const PRISM = `[Ll]ăng trụ${SIDES}`;
const BOX = "[Hh]ộp(?: (?:chữ nhật|đứng|xiên|thoi))?|[Ll]ập phương";
const FRUSTUM = `[Cc]hóp cụt(?: ${POLYGON_WORD})?(?: đều)?`;

/** The words for a solid with two bases, and for one with an apex. */
const prism = named("noun", `(?:${PRISM}|${BOX}|${FRUSTUM})`);
const pyramid = named("noun", `[Cc]hóp(?: (?:đều|${POLYGON_WORD})){0,2}`);
const NAME_OVER = "(?![\\p{L}'′\\d])";

const areDistinct = (labels: readonly string[]): boolean => new Set(labels).size === labels.length;
const isMarked = (labels: readonly string[]): boolean => labels.every((label) => label.length > 1);
const primed = (base: string): string => base.replace(/[A-Z]/g, "$&'");

/** The plain base first. Of corners in one row the first half is a base. */
function withTwoBases({ noun, a, b, text }: Found<"noun" | "a" | "b">): string {
  const labels = splitPointLabels(a);
  const half = b ? labels.length : labels.length / 2;
  const [one, other] = [labels.slice(0, half), b ? splitPointLabels(b) : labels.slice(half)];
  const isName =
    one.length === other.length &&
    areDistinct([...one, ...other]) &&
    (b || half === 3 || (half > 3 && isMarked(other)));
  const bases = isMarked(one) && !isMarked(other) ? [other, one] : [one, other];
  return isName ? `${noun} ${bases.map((base) => base.join("")).join(".")}` : text;
}

const NOT_A_PYRAMID =
  /^\s*(?:\.\s*[A-Za-z]['′\d]|\.[A-Za-z](?!\p{L})|là\s+hình\s+(?:vuông|chữ\s+nhật|thoi|thang|bình\s+hành)|cùng\s+nằm|không\s+đồng)/iu;
const COUNT_BY_WORD = new Map(Object.entries({ tam: 3, tứ: 4, ngũ: 5, lục: 6 }));

/** "chóp tứ giác" before a name asks for four labels in the base. */
function withApex({ noun, apex, base, end, text }: Found<"noun" | "apex" | "base">, whole: string): string {
  const labels = splitPointLabels(base);
  const word = /\p{L}+(?= giác)/u.exec(noun)?.[0] ?? "";
  const isName =
    areDistinct([apex, ...labels]) &&
    (COUNT_BY_WORD.get(word) ?? labels.length) === labels.length &&
    !NOT_A_PYRAMID.test(whole.slice(end, end + 40));
  return isName ? `${noun} ${apex}.${base}` : text;
}

export const SOLID_NAMES: readonly Repair[] = [
  repair(
    "của ABC. A'B'C' → của ABC.A'B'C'",
    phrase`${named("a", "[A-Z]{3,6}")}~\. ${named("b", `(?:${INDEXED()}){3,6}`)}(?!\p{Ll})`,
    ({ a, b, text }) => (/['′\d₀-₉]/.test(b) && a.length === splitPointLabels(b).length ? `${a}.${b}` : text),
  ),
  repair(
    "lăng trụ ABC.A'B'C, lập phương ABCD.A'B'C' → lăng trụ ABC.A'B'C', lập phương ABCD.A'B'C'D'",
    phrase`${prism} ${named("base", "[A-Z]{3,4}")}\.${named("top", "(?:[A-Z]'){2,3}[A-Z]?")}(?![A-Z'])`,
    ({ noun, base, top, text }) => (primed(base).startsWith(top) ? `${noun} ${base}.${primed(base)}` : text),
  ),
  repair(
    "lăng trụ A'B'C'.ABC, lăng trụ ABCDEF, hình hộp ABCD - A'B'C'D' → lăng trụ ABC.A'B'C', lăng trụ ABC.DEF, hình hộp ABCD.A'B'C'D'",
    phrase`${prism} ${named("a", `(?:${POINT()}){3,12}`)}(?:(?:~[-–—.·]~| )${named("b", `(?:${POINT()}){3,6}`)})?${NAME_OVER}(?!\.[A-Z'′\d])`,
    withTwoBases,
  ),
  repair(
    "Cho lăng trụ có đáy ABC và các cạnh bên AA', BB', CC' → Cho lăng trụ ABC.A'B'C'",
    phrase`${prism} có (?:đáy [A-Z]{3,6} và )?các cạnh bên (?:là )?${named("edges", listOf("[A-Z][A-Z]'", 3))}${NAME_OVER}`,
    ({ noun, edges }) => {
      const base = edges.match(/[A-Z](?=[A-Z]')/g)!.join("");
      return `${noun} ${base}.${primed(base)}`;
    },
  ),
  repair(
    "hình chóp SABCD, hình chóp S · ABC → hình chóp S.ABCD, hình chóp S.ABC",
    phrase`${pyramid} ${POINT("apex")}(?:~[-–—·]~| )?${named("base", `(?:${POINT()}){3,6}`)}${NAME_OVER}`,
    withApex,
  ),
];

/** A picture's reader loses all primes of a name at once; then those of its faces are lost too. */
export const LOST_TOP_PRIMES: Repair = repair(
  "hình hộp ABCD.ABCD → hình hộp ABCD.A'B'C'D'",
  phrase`(?<=(?:${PRISM}|${BOX}) ${named("base", "[A-Z]{3,4}")}\.)\k<base>(?![\p{L}'′])`,
  ({ base }) => primed(base),
);

// ---------------------------------------------------------------------------------------------------------------
// The base that dropped out of its brackets

const IN_PYRAMID =
  `chóp(?: ${POLYGON_WORD})?(?: đều)? ${named("apex", "[A-Z]")}\\.${named("base", "[A-Z]{3,4}")}${NAME_END}[^]{1,300}` as const;

export const LOST_BASES: readonly Repair[] = [
  repair(
    "chóp S.ABCD có SA ⊥ ( ). Tính → chóp S.ABCD có SA ⊥ (ABCD). Tính",
    phrase`(?<=${IN_PYRAMID}[A-Z]{2}~(?:⊥|vuông góc(?: với)?)~)\(~\)(?!~\()`,
    ({ base }) => `(${base})`,
  ),
  repair(
    "Tính ABCD thể tích → Tính thể tích",
    phrase`(?<=[Tt]ính|[Tt]ìm|[Xx]ác định) [A-Z]{3,4}(?= (?:bán kính|thể tích|diện tích|khoảng cách|góc))`,
  ),
  repair(
    "chóp S.ABCD có SA ABCD và SA = a → chóp S.ABCD có SA ⊥ (ABCD) và SA = a",
    phrase`(?= [A-Z]{3,4} và )(?<=${IN_PYRAMID}(?<![A-Z])[A-Z]{2}) \k<base>(?= và \k<apex>)`,
    ({ base }) => ` ⊥ (${base})`,
  ),
];
