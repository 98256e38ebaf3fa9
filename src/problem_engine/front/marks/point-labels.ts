/**
 * Labels and ratios that a picture's reader has torn apart: lost primes and subscripts, and fractions on two lines,
 * of which it reads first the numerators, then the signs, then the denominators.
 *
 * Every repair fires only on the exact damage it names.
 */
import { normalizePrimeMarks, POINT, PRIMED } from "../../text/labels";
import { all, anyCase, first, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/** A segment by its two labels: "A'B". */
export const PRIMED_LABEL_PAIR_PATTERN = PRIMED() + PRIMED();

const PAIR = PRIMED_LABEL_PAIR_PATTERN;
const LABEL = phrase`${PRIMED()}`;

/** Each label of the text with its prime. */
const splitPrimedLabels = (text: string): string[] =>
  [...all(LABEL, text)].map((label) => normalizePrimeMarks(label.text));

function sharesLabel(a: string, b: string): boolean {
  const labels = splitPrimedLabels(b);
  return splitPrimedLabels(a).some((label) => labels.includes(label));
}

// ---------------------------------------------------------------------------------------------------------------
// Labels

/** "(AABB)" → "(AA'B'B)", "cạnh AA" → "cạnh AA'": only after a solid's name has lost its primes too. */
export const DOUBLED_LABELS: readonly Repair[] = [
  repair(
    "(AABB) → (AA'B'B)",
    phrase`(?<![A-Z'])${named("a", "[A-D]")}\k<a>${named("b", "[A-D]")}\k<b>(?![A-Z'])`,
    ({ a, b }) => `${a}${a}'${b}'${b}`,
  ),
  repair(
    "cạnh AA → cạnh AA'",
    phrase`(?<![A-Z'])${named("a", "[A-D]")}\k<a>(?![A-Z'])`,
    ({ a }) => `${a}${a}'`,
  ),
];

/** "… là H, H là trung điểm của AB" speaks of one point. */
const SAME_NAMES = phrase`(?<![A-Z'])${named("name", "[A-Z]")}${named("others", "(?:~,~\\k<name>(?!\\p{L})){1,3}")}(?= lần lượt là |(?<=[Gg]ọi [^.;]{1,12}) là )(?= (?:lần lượt )?là (?:trọng tâm|trung điểm|trực tâm))`;
const STANDS_ALONE = (name: string) => new RegExp(`(?<![A-Za-zÀ-ỹ\\d'])${name}(?![A-Za-zÀ-ỹ\\d'])`, "u");

/** "G, G, G lần lượt là trọng tâm …. 1 2 3" → "G1, G2, G3 lần lượt là trọng tâm …." */
function restoreSubscripts(text: string): string {
  const list = first(SAME_NAMES, text);
  if (!list || STANDS_ALONE(list.name).test(text.slice(list.end))) return text;
  const numbers = Array.from({ length: list.others.split(",").length }, (_, i) => i + 1);
  const names = numbers.map((n) => `${list.name}${n}`).join(", ");
  const pushedToEnd = new RegExp(`\\.\\s*${numbers.join("\\s+")}\\s*\\.?$`);
  return text.slice(0, list.at) + names + text.slice(list.end).replace(pushedToEnd, ".");
}

const SOLID_WITH_NAME = phrase`(?:chóp(?: cụt)?(?: (?:tam|tứ|ngũ|lục) giác)?(?: đều)?|tứ diện(?: đều)?|lăng trụ(?: (?:đứng|đều|xiên|tam giác|tứ giác)){0,5}|hình hộp(?: (?:chữ nhật|đứng))?|lập phương) ${named("name", "[A-Z\\d'.]{1,30}")}`;
const GLUED_POINT = anyCase`${named("lead", "(?:lấy|chọn) điểm ")}${named("run", "[A-Z]{3}")}(?![A-Z'])`;
const SMALL_LAST_LETTER = phrase`${named("before", "(?:tam giác |Δ~|mặt~phẳng~|\\()")}${named("run", "[A-Z]{2}[a-z]")}(?![\p{L}\d'])`;

/** The letters of the first solid of the statement, or none. */
const verticesOf = (text: string): string => first(SOLID_WITH_NAME, text)?.name.replace(/[^A-Z]/g, "") ?? "";

const WITH_VERTICES: readonly Repair[] = [
  repair(
    "chóp S.ABCD, lấy điểm MAB → chóp S.ABCD, lấy điểm M ∈ AB",
    GLUED_POINT,
    ({ lead, run, text }, whole) => {
      const vertices = verticesOf(whole);
      const [point = "", a = "", b = ""] = run;
      const isGlued = !vertices.includes(point) && a !== b && vertices.includes(a) && vertices.includes(b);
      return isGlued ? `${lead}${point} ∈ ${a}${b}` : text;
    },
  ),
  repair(
    "chóp S.ABCD, tam giác SBc → chóp S.ABCD, tam giác SBC",
    SMALL_LAST_LETTER,
    ({ before, run, text }, whole) => {
      const vertices = verticesOf(whole);
      const name = run.toUpperCase();
      return [...name].every((letter) => vertices.includes(letter)) ? before + name : text;
    },
  ),
];

export const LABEL_REPAIRS: readonly Repair[] = [
  {
    example: "G, G lần lượt là trọng tâm SAB, SBC. 1 2 → G1, G2 lần lượt là trọng tâm SAB, SBC.",
    apply: restoreSubscripts,
  },
  ...WITH_VERTICES,
];

// ---------------------------------------------------------------------------------------------------------------
// Ratios

/** `count` segments standing in a row, "SM SN SP", or one fewer and a number: "SM SN 1". */
function findLabelRun(text: string, count: number, withNumber: boolean, last: boolean) {
  const parts = Array.from({ length: count }, (_, i) => (withNumber && i === count - 1 ? "\\d+" : PAIR));
  const run = new RegExp(`(?<![\\p{L}'′])${parts.join("\\s+")}(?![A-Z'′\\d])`, "gu");
  const runs = [...text.matchAll(run)];
  const match = last ? runs.at(-1) : runs[0];
  return match
    ? { start: match.index, end: match.index + match[0].length, tokens: match[0].split(/\s+/) }
    : null;
}

/**
 * Puts the items of a list in the order of the reference list: each beside the one it shares a label with. Lists that
 * fit already, or that could be paired in two ways, stay; null when an item has no partner.
 */
function alignRespectiveLists(
  reference: readonly string[],
  items: readonly string[],
  keepLast: boolean,
): readonly string[] | null {
  const count = reference.length - (keepLast ? 1 : 0);
  const paired = reference.slice(0, count);
  if (paired.every((name, i) => sharesLabel(name, items[i] ?? ""))) return items;
  const left = items.slice(0, count);
  const taken: string[] = [];
  for (const name of paired) {
    const partners = left.filter((item) => sharesLabel(name, item));
    if (partners.length > 1) return items;
    const [partner] = partners;
    if (partner === undefined) return null;
    taken.push(partner);
    left.splice(left.indexOf(partner), 1);
  }
  return [...taken, ...items.slice(count)];
}

const SIGNS_ALONE = phrase`(?:sao cho|thỏa(?: mãn)?)~:?~${named("signs", "=(?:~=){1,5}")}`;

/** "SM SN 1 sao cho = = SA SB 3" → " sao cho SM/SA = SN/SB = 1/3 " */
function rebuildRatioChain(text: string): string {
  const chain = first(SIGNS_ALONE, text);
  if (!chain) return text;
  const count = chain.signs.replace(/\s/g, "").length + 1;
  const beforeAt = Math.max(0, chain.at - 110);
  const before = text.slice(beforeAt, chain.at);
  const after = text.slice(chain.end, chain.end + 180);
  const withNumber = findLabelRun(before, count, true, true) !== null;
  const above = findLabelRun(before, count, withNumber, true);
  const below = findLabelRun(after, count, withNumber, false);
  const denominators = above && below && alignRespectiveLists(above.tokens, below.tokens, withNumber);
  if (!denominators) return text;
  const ratios = above.tokens.map((token, i) => `${token}/${denominators[i]}`).join(" = ");
  return [
    text.slice(0, beforeAt + above.start),
    text.slice(beforeAt + above.end, chain.end - chain.signs.length),
    `${ratios}${after.slice(0, below.start)}`,
    text.slice(chain.end + below.end),
  ].join(" ");
}

const PAIRS = `${PAIR}(?:~,~${PAIR}){1,2}`;
const PAIRS_IN_A_ROW = `${PAIR}(?: ${PAIR}){1,2}`;
const POINTS = `${POINT()}(?:~,~${POINT()}){1,2}`;
const listOfNames = (text: string): string[] => text.split(/[\s,]+/).filter(Boolean);

const ASKED_RATIO = `tính tỉ số~\\.?~${named("below", PAIR)}(?:~\\.)?` as const;
const RATIO_IN_PLANE = repair(
  "mặt SM phẳng (ABC) cắt SA, tính tỉ số SA → mặt phẳng (ABC) cắt SA, tính tỉ số SM/SA.",
  phrase`mặt ${named("above", PAIR)} phẳng${named("between", "~(?:\\([A-Z'′]{3,4}\\)|[A-Z'′]{3,4})[^.;]{0,160}?")}(?<![A-Za-z])${ASKED_RATIO}`,
  ({ above, between, below }) => `mặt phẳng${between}tính tỉ số ${above}/${below}.`,
);

export const RATIO_REPAIRS: readonly Repair[] = [
  RATIO_IN_PLANE,
  repair(
    "giao điểm SM M của SA và (P), tính tỉ số SA → giao điểm M của SA và (P), tính tỉ số SM/SA.",
    phrase`giao điểm ${named("above", PAIR)} ${named("K", PRIMED())} của${named("between", "[^.;]{0,160}?")}${ASKED_RATIO}`,
    ({ above, K, between, below }) => `giao điểm ${K} của${between}tính tỉ số ${above}/${below}.`,
  ),
  ...Array.from({ length: 2 }, () => ({
    example: "Lấy M, N SM SN 1 sao cho = = SA SB 3 → Lấy M, N   sao cho  SM/SA = SN/SB = 1/3  ",
    apply: rebuildRatioChain,
  })),
  repair(
    "Trên các cạnh SA, SB lần lượt SM SN lấy M, N thỏa mãn = → Trên các cạnh SA, SB lần lượt lấy M, N thỏa mãn SM/SA = SN/SB",
    phrase`Trên các cạnh ${named("edges", PAIRS)} lần lượt ${named("above", PAIRS_IN_A_ROW)} lấy ${named("points", POINTS)} (?:thỏa(?: mãn)?|sao cho)~:?~${named("signs", "=(?:~=){0,3}")}`,
    ({ edges, above, points, signs, text }) => {
      const [sides, tops, names] = [edges, above, points].map(listOfNames);
      const fits =
        sides!.length === tops!.length &&
        sides!.length === names!.length &&
        signs.replace(/\s/g, "").length === sides!.length - 1 &&
        tops!.every((top, i) => endsIn(top, names![i]!, sides![i]!));
      if (!fits) return text;
      const ratios = tops!.map((top, i) => `${top}/${sides![i]}`).join(" = ");
      return `Trên các cạnh ${edges} lần lượt lấy ${points} thỏa mãn ${ratios}`;
    },
  ),
  RATIO_IN_PLANE,
];

/** Whether one end of a segment is the point and the other a label of the edge. */
function endsIn(segment: string, point: string, edge: string): boolean {
  const ends = splitPrimedLabels(segment);
  const others = ends.filter((end) => end !== point);
  return ends.length === 2 && others.length === 1 && splitPrimedLabels(edge).includes(others[0]!);
}
