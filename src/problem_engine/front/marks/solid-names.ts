/**
 * Names of solids in one form: "S.ABCD", "ABC.A'B'C'". Statements write them with blanks, dashes or brackets, without
 * the dot, the top face first, or lose their primes on the way through a picture.
 */
import { INDEXED, POINT, PRIMED, splitPointLabels } from "../../text/labels";
import { all, first, listOf, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const POLYGON_WORD = "(?:tam|tứ|ngũ|lục) giác";
const SIDES = `(?: (?:đứng|đều|xiên|${POLYGON_WORD})){0,6}`;
const PRISM = `[Ll]ăng trụ${SIDES}`;
const BOX = "[Hh]ộp(?: (?:chữ nhật|đứng|xiên|thoi))?|[Ll]ập phương";
const FRUSTUM = `[Cc]hóp cụt(?: ${POLYGON_WORD})?(?: đều)?`;

/** The words for a solid with two bases, and for one with an apex. */
const PRISM_NOUN_PATTERN = `(?:${PRISM}|${BOX}|${FRUSTUM})`;
const PYRAMID_NOUN_PATTERN = `[Cc]hóp(?: (?:đều|${POLYGON_WORD})){0,2}`;

const prism = named("noun", PRISM_NOUN_PATTERN);
const pyramid = named("noun", PYRAMID_NOUN_PATTERN);
const MARKED = "[A-Z]['′\\d]";
const NAME_OVER = "(?![\\p{L}'′\\d])";
const DASH = "~[-–—]~";

const countLabels = (run: string): number => splitPointLabels(run).length;
const areDistinct = (labels: readonly string[]): boolean => new Set(labels).size === labels.length;
const shareNoLabel = (a: string, b: string): boolean =>
  areDistinct([...new Set(splitPointLabels(a)), ...new Set(splitPointLabels(b))]);

const HAS_PRISM = /lăng\s+trụ|hộp|lập\s+phương|chóp\s+cụt/iu;
const around = (text: string, at: number, count: number): string => text.slice(Math.max(0, at - count), at);

/** "ABC. A'B'C'", "S . ABCD" */
export const BROKEN_AT_DOT: readonly Repair[] = [
  repair(
    "hình chóp S · ABC → hình chóp S.ABC",
    phrase`${named("lead", `(?:${PRISM_NOUN_PATTERN}|${PYRAMID_NOUN_PATTERN}) [A-Z]{1,6}`)}~·~(?=[A-Z])`,
    ({ lead }) => `${lead}.`,
  ),
  repair(
    "lăng trụ ABC. A'B'C' → lăng trụ ABC.A'B'C'",
    phrase`${named("a", "[A-Z]{3,6}")}~\. ${named("b", `(?:${INDEXED()}){3,6}`)}(?!\p{Ll})`,
    ({ a, b, at, text }, whole) => {
      const isName = /['′\d₀-₉]/.test(b) || HAS_PRISM.test(around(whole, at, 45));
      return isName && countLabels(a) === countLabels(b) ? `${a}.${b}` : text;
    },
  ),
];

const NOT_A_PYRAMID =
  /^\s*(?:\.\s*[A-Za-z]['′\d]|\.[A-Za-z](?!\p{L})|là\s+hình\s+(?:vuông|chữ\s+nhật|thoi|thang|bình\s+hành)|cùng\s+nằm|không\s+đồng)/iu;
const COUNT_BY_WORD = new Map(Object.entries({ tam: 3, tứ: 4, ngũ: 5, lục: 6 }));
const POLYGON_BEFORE = phrase`${named("count", "tam|tứ|ngũ|lục")} giác(?: đều)?~$`;

/** "chóp tứ giác" before a name asks for four labels in the base. */
function baseCountFitsPolygonWord(text: string, position: number, count: number): boolean {
  const word = first(POLYGON_BEFORE, around(text, position, 32).toLowerCase());
  return !word || COUNT_BY_WORD.get(word.count) === count;
}

function withDot(
  {
    noun,
    apex,
    base,
    at,
    end,
    text,
  }: { noun: string; apex: string; base: string; at: number; end: number; text: string },
  whole: string,
): string {
  const labels = splitPointLabels(base);
  const isName =
    areDistinct([apex, ...labels]) &&
    baseCountFitsPolygonWord(whole, at + noun.length + 1, labels.length) &&
    !NOT_A_PYRAMID.test(whole.slice(end, end + 40));
  return isName ? `${noun} ${apex}.${base}` : text;
}

const pairUp = ({ noun, a, b, text }: { noun: string; a: string; b: string; text: string }): string =>
  countLabels(a) === countLabels(b) && shareNoLabel(a, b) ? `${noun} ${a}.${b}` : text;

function splitInHalf({ noun, run, text }: { noun: string; run: string; text: string }): string {
  const labels = splitPointLabels(run);
  const half = labels.length / 2;
  const [a, b] = [labels.slice(0, half).join(""), labels.slice(half).join("")];
  return Number.isInteger(half) ? pairUp({ noun, a, b, text }) : text;
}

export const SOLID_NAMES: readonly Repair[] = [
  repair(
    "lăng trụ ABC.A'B'C → lăng trụ ABC.A'B'C'",
    phrase`${PRISM} ${named("A", "[A-Z]")}${named("B", "[A-Z]")}${named("C", "[A-Z]")}\.\k<A>'\k<B>'\k<C>(?![A-Z'])`,
    ({ text }) => `${text}'`,
  ),
  repair(
    "lập phương ABCD.A'B'C' → lập phương ABCD.A'B'C'D'",
    phrase`(?:${BOX}|[Ll]ăng trụ(?: tứ giác)?) ${named("A", "[A-Z]")}${named("B", "[A-Z]")}${named("C", "[A-Z]")}${named("D", "[A-Z]")}\.\k<A>'\k<B>'\k<C>'(?![A-Z'])`,
    ({ text, D }) => `${text}${D}'`,
  ),
  repair(
    "lăng trụ A'B'C'.ABC → lăng trụ ABC.A'B'C'",
    phrase`${prism} ${named("b", `(?:${MARKED}){3,6}`)}~\.?~${named("a", "[A-Z]{3,6}")}${NAME_OVER}`,
    pairUp,
  ),
  repair(
    "lăng trụ ABCA'B'C' → lăng trụ ABC.A'B'C'",
    phrase`${prism} ${named("a", "[A-Z]{3,6}")}${named("b", `(?:${MARKED}){3,6}`)}${NAME_OVER}`,
    pairUp,
  ),
  repair(
    "hình hộp ABCD - A'B'C'D' → hình hộp ABCD.A'B'C'D'",
    phrase`${prism} ${named("a", `(?:${POINT()}){3,6}`)}(?:${DASH}| )${named("b", `(?:${MARKED}){3,6}`)}${NAME_OVER}`,
    pairUp,
  ),
  repair(
    "lăng trụ A1B1C1A2B2C2 → lăng trụ A1B1C1.A2B2C2",
    phrase`${prism} ${named("run", `(?:${MARKED}){6,12}`)}${NAME_OVER}`,
    splitInHalf,
  ),
  repair(
    "hình hộp ABCD EFGH → hình hộp ABCD.EFGH",
    phrase`${prism} ${named("a", "[A-Z]{3,6}")}(?:${DASH}| )${named("b", "[A-Z]{3,6}")}${NAME_OVER}(?!\.[A-Z'′\d])`,
    pairUp,
  ),
  repair(
    "lăng trụ ABCDEF → lăng trụ ABC.DEF",
    phrase`${prism} ${named("run", "[A-Z]{6}")}${NAME_OVER}(?!\.[A-Z'′\d])`,
    splitInHalf,
  ),
  repair(
    "Cho lăng trụ có đáy ABC và các cạnh bên AA', BB', CC' → Cho lăng trụ ABC.A'B'C'",
    phrase`${prism} có (?:đáy [A-Z]{3,6} và )?các cạnh bên (?:là )?${named("edges", listOf("[A-Z][A-Z]'", 3))}${NAME_OVER}`,
    ({ noun, edges }) => {
      const base = edges.match(/[A-Z](?=[A-Z]')/g)!.join("");
      return `${noun} ${base}.${base.replace(/[A-Z]/g, "$&'")}`;
    },
  ),
  repair(
    "hình chóp S - ABCD → hình chóp S.ABCD",
    phrase`${pyramid} ${PRIMED("apex")}${DASH}${named("base", "[A-Z]{3,6}")}(?![\p{L}'′])`,
    ({ noun, apex, base }) => `${noun} ${apex}.${base}`,
  ),
  repair(
    "hình chóp SABCD → hình chóp S.ABCD",
    phrase`${pyramid} ${POINT("apex")}${named("base", `(?:${POINT()}){3,6}`)}${NAME_OVER}`,
    withDot,
  ),
  repair(
    "hình chóp S ABCD → hình chóp S.ABCD",
    phrase`${pyramid} ${POINT("apex")} ${named("base", `(?:${POINT()}){3,6}`)}${NAME_OVER}`,
    withDot,
  ),
];

/** A picture's reader loses all primes of a name at once; then those of its faces are lost too. */
export const LOST_TOP_PRIMES: Repair = repair(
  "hình hộp ABCD.ABCD → hình hộp ABCD.A'B'C'D'",
  phrase`${named("noun", `${PRISM}|${BOX}`)} ${named("base", "[A-Z]{3,4}")}\.\k<base>(?![\p{L}'′])`,
  ({ noun, base }) => `${noun} ${base}.${[...base].map((label) => `${label}'`).join("")}`,
);

// ---------------------------------------------------------------------------------------------------------------
// The base that dropped out of its brackets

const PYRAMID_NAME = phrase`chóp(?: ${POLYGON_WORD})?(?: đều)? ${named("apex", "[A-Z]")}\.${named("base", "[A-Z]{3,4}")}(?![A-Z])`;
const EMPTY_BRACKETS = phrase`${named("a", "[A-Z]")}${named("b", "[A-Z]")}${named("relation", "~(?:⊥|vuông góc(?: với)?)~")}\(~\)(?!~\()`;
const ASKED_MEASURE = "(?:bán kính|thể tích|diện tích|khoảng cách|góc)";

/** "Cho hình chóp S.ABCD có SA ⊥ ( )" → "SA ⊥ (ABCD)" */
function fillEmptyBrackets(text: string): string {
  const solid = first(PYRAMID_NAME, text);
  if (!solid) return text;
  const labels = solid.apex + solid.base;
  const gap = [...all(EMPTY_BRACKETS, text)].find(({ a, b }) => labels.includes(a) && labels.includes(b));
  if (!gap) return text;
  const filled = `${text.slice(0, gap.at)}${gap.a}${gap.b}${gap.relation}(${solid.base})${text.slice(gap.end)}`;
  // What dropped out of the brackets landed in the question.
  const stray = new RegExp(
    `(tính|tìm|xác\\s+định)\\s+${solid.base}\\s+(?=${ASKED_MEASURE.replaceAll(" ", "\\s+")})`,
    "giu",
  );
  return filled.replace(stray, (_, asks: string) => `${asks} `);
}

/** "SA ABCD và SA = a" → "SA ⊥ (ABCD) và SA = a" */
function restoreLostPerpendicular(text: string): string {
  const solid = first(PYRAMID_NAME, text);
  if (!solid) return text;
  const edge = `${solid.apex}[${solid.base}]`;
  const lost = new RegExp(`(?<=[,\\s])(${edge})\\s+${solid.base}(?=\\s+và\\s+${edge})`, "u");
  return text.replace(lost, (_, side: string) => `${side} ⊥ (${solid.base})`);
}

export const LOST_BASES: readonly Repair[] = [
  {
    example: "chóp S.ABCD có SA ⊥ ( ). Tính ABCD thể tích → chóp S.ABCD có SA ⊥ (ABCD). Tính thể tích",
    apply: fillEmptyBrackets,
  },
  {
    example: "chóp S.ABCD có SA ABCD và SA = a → chóp S.ABCD có SA ⊥ (ABCD) và SA = a",
    apply: restoreLostPerpendicular,
  },
];
