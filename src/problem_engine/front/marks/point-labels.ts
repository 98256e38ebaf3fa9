/**
 * Labels and ratios that a picture's reader has torn apart: lost primes and subscripts, and fractions on two lines,
 * of which it reads first the numerators, then the signs, then the denominators.
 *
 * Every repair fires only on the exact damage it names.
 */
import { POLYGONS } from "../../text/counts";
import { POINT, PRIMED, splitPointLabels } from "../../text/labels";
import { anyCase, first, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { times } from "./latex/pieces";

/** A segment by its two labels: "A'B". */
export const PRIMED_LABEL_PAIR_PATTERN = PRIMED() + PRIMED();

const PAIR = PRIMED_LABEL_PAIR_PATTERN;

/**
 * Two segments belong together when they have a label in common, as SM and SA have S; belowEach
 * pairs numerators with denominators by this.
 */
const sharesLabel = (a: string, b: string): boolean =>
  splitPointLabels(a).some((label) => splitPointLabels(b).includes(label));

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
const SAME_NAMES = phrase`
  (?<![A-Z'])${named("name", "[A-Z]")}${named("others", "(?:~,~\\k<name>(?!\\p{L})){1,3}")}
    (?= lần lượt là |(?<=[Gg]ọi [^.;]{1,12}) là )(?= (?:lần lượt )?là (?:trọng tâm|trung điểm|trực tâm))
`;
/**
 * The name goes into the expression unescaped, so it must hold no special sign; SAME_NAMES
 * captures a single capital. "G" is found in "điểm G," but not in "SG", "G1" or "G'".
 */
const STANDS_ALONE = (name: string) => new RegExp(`(?<![A-Za-zÀ-ỹ\\d'])${name}(?![A-Za-zÀ-ỹ\\d'])`, "u");

/** "G, G, G lần lượt là trọng tâm …. 1 2 3" → "G1, G2, G3 lần lượt là trọng tâm …." */
function restoreSubscripts(text: string): string {
  const list = first(SAME_NAMES, text);
  // A bare G further on could mean any one of the points, so the text then stays as it is, without
  // numbers.
  if (!list || STANDS_ALONE(list.name).test(text.slice(list.end))) return text;
  // Each further name brings one comma: ", G, G" splits into three parts, which gives 1, 2, 3 for
  // three points.
  const numbers = Array.from({ length: list.others.split(",").length }, (_, i) => i + 1);
  const names = numbers.map((n) => `${list.name}${n}`).join(", ");
  // The torn-off figures must stand at the very end of the text, in order and behind a full stop.
  // The match takes that stop along, so the replacement puts it back. If the figures are not
  // there, the names still get their numbers.
  const pushedToEnd = new RegExp(`\\.\\s*${numbers.join("\\s+")}\\s*\\.?$`);
  return text.slice(0, list.at) + names + text.slice(list.end).replace(pushedToEnd, ".");
}

/**
 * The name may run to 30 signs, primes and dots included. verticesOf keeps its capitals alone:
 * "S.ABCD" gives "SABCD", "ABC.A'B'C'" gives "ABCABC". The repeats do no harm, as its callers ask
 * only whether a letter occurs.
 */
const SOLID_WITH_NAME = phrase`
  (?:
      chóp(?: cụt)?(?: (?:tam|tứ|ngũ|lục) giác)?(?: đều)?
      |tứ diện(?: đều)?
      |lăng trụ(?: (?:đứng|đều|xiên|tam giác|tứ giác)){0,5}
      |hình hộp(?: (?:chữ nhật|đứng))?
      |lập phương
    ) ${named("name", "[A-Z\\d'.]{1,30}")}
`;
const GLUED_POINT = anyCase`${named("lead", "(?:lấy|chọn) điểm ")}${named("run", "[A-Z]{3}")}(?![A-Z'])`;
/**
 * Two capitals and a small letter that ends the word. The shape alone proves nothing, so the
 * repair that uses it asks verticesOf before it raises the letter.
 */
const SMALL_LAST_LETTER = phrase`
  ${named("before", "(?:tam giác |Δ~|mặt~phẳng~|\\()")}${named("run", "[A-Z]{2}[a-z]")}(?![\p{L}\d'])
`;

/** The letters of the first solid of the statement, or none. */
const verticesOf = (text: string): string => first(SOLID_WITH_NAME, text)?.name.replace(/[^A-Z]/g, "") ?? "";

/** "Lấy điểm S", "tam giác SAB", "hình chóp SABC": S is a point here, and no area. */
const HOLDS_POINT_S = phrase`
  (?:điểm|giác|vuông|thang|thoi|hành|nhật|tại|và|là|,) (?:[A-Z]['′\d]?){0,3}S(?![\p{L}_(]| [A-Z])
  |(?:giác|vuông|thang|thoi|hành|nhật) S[A-Z]
  |chóp|tứ diện|lăng trụ|hình hộp|lập phương|mặt (?:phẳng|cầu)
`;

/**
 * The entry that joins apex and base stands before the two that call verticesOf: from "chóp S
 * ABCD" verticesOf reads only "S", from "chóp S.ABCD" all five letters.
 */
export const LABEL_REPAIRS: readonly Repair[] = [
  repair(
    "Chứng minh S(ABC) = 2SABM, tính S ABCD, biết S tam giác AOB=4, SCOD=9 → Chứng minh S_ABC = 2S_ABM, tính S_ABCD, biết S_AOB=4, S_COD=9",
    phrase`
      (?<=(?:[Tt]ính|[Cc]ho|minh|rằng|số|sánh|và|với|biết|có|[-+=/:.,*]|\d)~)
        S(?:~\(~|~[Δ∆△]~| (?:(?:của )?(?:tam|tứ) giác )?|)${named("corners", "(?:[A-Z]['′\\d]?){3,4}")}(?![\p{L}\d'′])~\)?
        (?=~(?:[-+=/:.;,?)]|$|và|với|theo|bằng|biết|khi))
    `,
    ({ corners, text }, whole) => (HOLDS_POINT_S.test(whole) ? text : `S_${corners}`),
  ),
  repair(
    "M,N trên AB,AC,r=5cm,h=2, cho (O),2 dây → M, N trên AB, AC, r=5cm, h=2, cho (O), 2 dây",
    phrase`(?<=[\p{L}\d'′)°²]),(?=\p{L}|\d \p{Ll}{2})(?!(?<=\d,)\d)`,
    ", ",
  ),
  repair(
    "hình chóp SABCD, chóp tứ giác S ABCD, chóp S - ABC → hình chóp S.ABCD, chóp tứ giác S.ABCD, chóp S.ABC",
    phrase`
      (?<=[Cc]hóp (?:đều )?(?:${named("sides", [...POLYGONS.keys()].join("|"))} giác (?:đều )?)?)
        ${POINT("apex")}~[-–—]?~${named("base", `(?:${POINT()}){3,6}`)}(?![\p{L}\d'′])
        (?!~\.~[A-Z]['′\d]| là hình (?:vuông|chữ|thoi|thang|bình)| cùng nằm| không đồng)
    `,
    ({ sides, apex, base, text }) => {
      const corners = splitPointLabels(base);
      // Without a word for the number of sides the lookup gives undefined, which the list accepts,
      // so a base of three to six corners passes. With such a word, the corners must be as many as
      // it says.
      const fits = [undefined, corners.length].includes(POLYGONS.get(sides));
      // The set outgrows the corners only if apex and corners all differ: S with ABCD gives 5 > 4,
      // while A with ABC gives 3 > 3 and stays untouched.
      return fits && new Set([apex, ...corners]).size > corners.length ? `${apex}.${base}` : text;
    },
  ),
  repair(
    "lăng trụ ABC · A'B'C' → lăng trụ ABC.A'B'C'",
    phrase`(?<=(?<![\p{L}'])(?:${POINT()}){3,6})~·~(?=(?:${POINT()}){3,6}(?![\p{L}'+=]))`,
    ".",
  ),
  repair(
    "theo hướng S20°W → theo hướng 200°",
    phrase`(?<=hướng )${named("pole", "[NS]")}~?${named("turn", "\\d+(?:[.,]\\d+)?")}~°~?${named("side", "[EW]")}(?!\p{L})`,
    ({ pole, turn, side }) =>
      `${(pole === "N" ? 360 : 180) + parseFloat(turn.replace(",", ".")) * ((pole === "N") === (side === "E") ? 1 : -1)}°`,
  ),
  repair(
    "lực có độ lớn 100 N → lực có độ lớn 100",
    phrase`(?<=(?<!\p{L})lực(?!\p{L})[^]{0,200}\d) ?N(?=~(?:[.,;?)]|$| \p{Ll}))`,
  ),
  {
    example: "G, G lần lượt là trọng tâm SAB, SBC. 1 2 → G1, G2 lần lượt là trọng tâm SAB, SBC.",
    apply: restoreSubscripts,
  },
  repair(
    "chóp S.ABCD, lấy điểm MAB → chóp S.ABCD, lấy điểm M ∈ AB",
    GLUED_POINT,
    ({ lead, run, text }, whole) => {
      const vertices = verticesOf(whole);
      const [point = "", a = "", b = ""] = run;
      // In S.ABCD, "MAB" is split because M is no vertex while A and B are; "SAB" stays, since S
      // is one. Where no solid is named, vertices is empty and nothing is split.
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
      // "SBc" becomes "SBC" in S.ABCD, but "SBm" keeps its small letter, as no vertex is called M.
      return [...name].every((letter) => vertices.includes(letter)) ? before + name : text;
    },
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Ratios

/** "SM SN", "SM SN 1" */
const IN_A_ROW = `(?<![\\p{L}'′])${PAIR}(?: (?:${PAIR}|\\d+(?!\\d))){1,5}(?![A-Z'′\\d])`;
/**
 * Two or more equal signs in a row mark the damage, with one row of segments or figures before
 * them and another behind. Both gaps are lazy and bounded, at 110 and 180 characters, so that rows
 * far apart are not joined.
 */
const CHAIN = phrase`
  ${named("above", IN_A_ROW)}${named("lead", "[^]{0,110}?(?:sao cho|thỏa(?: mãn)?)~:?~")}
    ${named("signs", "=(?:~=){1,5}")}${named("between", "[^]{0,180}?")}${named("below", IN_A_ROW)}
`;

/** What stands below each, in whatever order it was read: segments share a label, a number has no other partner. */
function belowEach(above: readonly string[], below: readonly string[]): readonly string[] {
  // The empty default stands for a missing denominator, with which a number never pairs.
  const belong = (one: string, other = "") => (/\d/.test(one) ? /\d/.test(other) : sharesLabel(one, other));
  const partners = above.map((one) => below.filter((other) => belong(one, other)));
  // The order as read is kept if it fits already, or if some numerator has several possible
  // partners: SM shares S with both SA and SB, so labels cannot decide. AM, BN above BC, AD has
  // one partner each and is turned into AD, BC.
  const isInOrder =
    above.every((one, i) => belong(one, below[i])) || partners.some(({ length }) => length > 1);
  // A numerator without a partner makes the flattened list shorter than the upper row, which the
  // chain repair then refuses by its count.
  return isInOrder ? below : partners.flat();
}

const LISTED_PAIRS = `${PAIR}(?:~,~${PAIR}){1,2}`;
const LISTED_POINTS = `${POINT()}(?:~,~${POINT()}){1,2}`;

/**
 * It takes an optional full stop along, so that the replacements, which end in a stop of their
 * own, never leave two.
 */
const ASKED_RATIO = `tính tỉ số~\\.?~${named("below", PAIR)}(?:~\\.)?` as const;
/**
 * Here the numerator has slipped between "mặt" and "phẳng". The list below holds this repair
 * twice; a second pass leaves a mended phrase alone, since no pair stands between the two words
 * any more.
 */
const RATIO_IN_PLANE = repair(
  "mặt SM phẳng (ABC) cắt SA, tính tỉ số SA → mặt phẳng (ABC) cắt SA, tính tỉ số SM/SA.",
  phrase`
    mặt ${named("above", PAIR)} phẳng${named("between", "~(?:\\([A-Z'′]{3,4}\\)|[A-Z'′]{3,4})[^.;]{0,160}?")}
      (?<![A-Za-z])${ASKED_RATIO}
  `,
  ({ above, between, below }) => `mặt phẳng${between}tính tỉ số ${above}/${below}.`,
);

export const RATIO_REPAIRS: readonly Repair[] = [
  repair(
    "góc B : góc C = 2 : 3 → góc B = 2/3 góc C",
    phrase`
      ${named("one", `(?:góc|∠)~(?:${PRIMED()}){1,3}`)}~[:/]~${named("other", `(?:góc|∠)~(?:${PRIMED()}){1,3}`)}~=~${named("up", "\\d{1,2}")}~[:/]~${named("down", "\\d{1,2}")}(?!\d|~[:/])
    `,
    ({ one, other, up, down }) => `${one} = ${up}/${down} ${other}`,
  ),
  RATIO_IN_PLANE,
  repair(
    "giao điểm SM M của SA và (P), tính tỉ số SA → giao điểm M của SA và (P), tính tỉ số SM/SA.",
    phrase`giao điểm ${named("above", PAIR)} ${named("K", PRIMED())} của${named("between", "[^.;]{0,160}?")}${ASKED_RATIO}`,
    ({ above, K, between, below }) => `giao điểm ${K} của${between}tính tỉ số ${above}/${below}.`,
  ),
  ...times(2, [
    repair(
      "Lấy M, N SM SN 1 sao cho = = SA SB 3 → Lấy M, N  sao cho SM/SA = SN/SB = 1/3 ",
      CHAIN,
      ({ above, lead, signs, between, below, text }) => {
        const [tops, bottoms] = [above, below].map((row) => row.split(/\s+/));
        const under = belowEach(tops!, bottoms!);
        // Three fractions need two signs and three denominators: "= =" gives 2 + 1 = 3, the length
        // of "SM SN 1". With any other count the passage stays as it was read.
        const areAll = [signs.replace(/\s/g, "").length + 1, under.length].every((n) => n === tops!.length);
        return areAll ? `${lead}${tops!.map((top, i) => `${top}/${under[i]}`).join(" = ")}${between}` : text;
      },
    ),
  ]),
  repair(
    "Trên các cạnh SA, SB lần lượt SM SN lấy M, N thỏa mãn = → Trên các cạnh SA, SB lần lượt lấy M, N thỏa mãn SM/SA = SN/SB",
    phrase`
      (?<=Trên các cạnh ${named("edges", LISTED_PAIRS)} lần lượt )${named("above", IN_A_ROW)} ${named("taken", `lấy ${LISTED_POINTS} (?:thỏa(?: mãn)?|sao cho)`)}~:?~
        ${named("signs", "=(?:~=){0,3}")}
    `,
    ({ edges, above, taken, signs, text }) => {
      const [sides, tops] = [edges, above].map((list) => list.split(/[\s,]+/));
      // The edges come from a lookbehind, so they stay in the text and also serve as denominators.
      // Two edges need one sign and two numerators: SA, SB with "SM SN" and "=" give SM/SA =
      // SN/SB.
      const fits = signs.replace(/\s/g, "").length === sides!.length - 1 && sides!.length === tops!.length;
      return fits ? `${taken} ${tops!.map((top, i) => `${top}/${sides![i]}`).join(" = ")}` : text;
    },
  ),
  RATIO_IN_PLANE,
];
