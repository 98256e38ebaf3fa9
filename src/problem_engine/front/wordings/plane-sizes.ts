/** Sizes in the plane: letters, sums and comparisons. */

import { CAPITAL, isMentioned, NAME_END, PAIR } from "../../text/labels";
import { LENGTH_UNIT, MILLIMETRES, NUMBER, parseDecimal } from "../../text/lengths";
import { about, all, cap, named, opt, phrase, rewrite, WORD_END } from "../../text/phrase";
import { sayDecimal, sayTimes, TIMES } from "../../text/proportions";
import { type Repair, repair } from "../../text/repair";

/**
 * The noun before the name of a side, which may be missing. Where two sides are compared it is
 * kept with the left one, being part of the captured side, and dropped with the right one: "đáy
 * nhỏ CD bằng cạnh bên BC" becomes "đáy nhỏ CD = BC".
 */
const SIDE_WORD = opt(
  "cạnh(?: (?:bên|đáy|huyền))?|đáy(?: (?:lớn|nhỏ|bé))?|chiều (?:dài|rộng)|đường (?:chéo|cao)|(?:đường )?(?:trung tuyến|phân giác)",
);
/** A side that opens a fact of its own: in "khoảng cách từ O đến AB bằng 3 cm" the length is not that of AB. */
const TOLD_SIDE = named(
  "side",
  `(?:[,;(]|có|sao cho|[Bb]iết|(?:[Cc]ho|[Vv]ẽ) đoạn(?: thẳng)?|\\dc?m và|\\d cm và)~${opt("độ dài")}${SIDE_WORD}[A-Z]{2}(?:~[-+−]~[A-Z]{2})?`,
);

/** "1,2 m", "√3/2 dm", "30 dm³" */
const MEASURED = phrase`
  (?<![\d,√/])(?=[\d√])${named("times", `(?:${NUMBER})?`)}${named("rest", `(?:√${NUMBER})?(?:/\\d+)?`)}~
    ${named("unit", LENGTH_UNIT)}${named("power", "(?:[²³]|\\^[23])?")}(?![\p{L}\d²³^])
`;

/** Sizes are compared by their numbers alone, so all of them are told in the smallest unit that occurs. */
export function inOneUnit(text: string): string {
  // The length of a unit in millimetres; a unit that the table lacks counts as 1.
  const sizeOf = (unit: string): number => MILLIMETRES.get(unit) ?? 1;
  const units = new Set(all(MEASURED, text).map(({ unit }) => unit));
  // Sorted by size, the first is the smallest. A text without sizes gives an empty string, which
  // does no harm since there is nothing to rewrite then.
  const [smallest = ""] = [...units].sort((a, b) => sizeOf(a) - sizeOf(b));
  return rewrite(text, MEASURED, ({ times, rest, unit, power, text: told }) => {
    // Sizes already in that unit keep their exact writing, so a text with a single unit comes back
    // unchanged.
    if (unit === smallest) return told;
    // Areas have dimension 2 and volumes 3, whether written with a raised digit or with "^";
    // without a power it is a length.
    const dimension = power ? (/[²2]/.test(power) ? 2 : 3) : 1;
    // The ratio of the units is raised to the dimension: from m to cm it is 100 for lengths but
    // 100² = 10000 for areas, so 2 m² becomes 20000 cm².
    const factor = (sizeOf(unit) / sizeOf(smallest)) ** dimension;
    // A bare root has no factor and counts as 1: "√3 dm" gives 1 · 10, and the root is put back
    // behind it as 10√3. Rounding to six places removes the residue of binary fractions, since
    // 1.15 · 100 is slightly below 115 in floating point.
    const value = Number((parseDecimal(times || "1") * factor).toFixed(6));
    // The number goes back to a decimal comma, and the power moves to the new unit.
    return `${String(value).replace(".", ",")}${rest} ${smallest}${power}`;
  });
}

/** "AM = x", "BC = a, biết a = 8"; "AM = x + 3" gives x no length */
const LETTERED = phrase`(?<![A-Z]['′]?)${PAIR("side")}~=~${named("x", "[a-cxyz]")}${NAME_END}(?!~[-−+])(?:(?<=[xyz])|(?=[^.;]{0,60}[ ,]\k<x>~=~\d))`;
/**
 * Three places where a letter x may occur: a condition such as "(0 < x < a)", the right side of an
 * equation with or without a factor, and the letter before its own value, "a = 8". The last two
 * match the bare letter, the first more than that, and the caller tells them apart by this.
 */
const IN_TERMS_OF = about`
  (?:\(| (?:với|và|trong đó) )\d~<~$1(?:~<~[^(),;. ]{1,9})?\)?
  |(?<=[=+−-]~[\d/]*~)$1${NAME_END}
  |(?<![\p{L}\d])$1(?=~=~\d)
`;

/** A letter stands for the length that was given its name, which may be any. */
function tellLetters(text: string): string {
  // Only the first side set equal to a letter explains it; later ones are then expressed by that
  // side. With "AM = x, BN = x" the x stands for AM.
  const lettered = all(LETTERED, text).filter(
    ({ x }, i, others) => others.findIndex((one) => one.x === x) === i,
  );
  // The letters are replaced one after another, each in the result of the one before. A match that
  // is just the letter becomes the side, so 2x turns into 2AM, while a condition on the letter is
  // removed. With "BC = a, biết a = 8" the outcome is "BC = BC, biết BC = 8", which keeps the
  // length.
  return lettered.reduce(
    (told, { side, x }) => rewrite(told, IN_TERMS_OF(x), ({ text }) => (text === x ? side : "")),
    text,
  );
}

/** Once more when the sides have their names: "cạnh huyền gấp đôi cạnh AB". Of a median more is told than its name. */
export const COMPARED: Repair = repair(
  "có AB dài gấp đôi cạnh AD, đáy nhỏ CD bằng cạnh bên BC, có AH bằng trung tuyến BM → có AB = 2AD, đáy nhỏ CD = BC, có AH = BM, trung tuyến BM",
  phrase`
    ${TOLD_SIDE} ${opt("dài")}(?:gấp|bằng|chiếm) (?:${named("times", TIMES)} )?${opt("độ dài")}
      (?:
        ${named("line", "(?:đường )?(?:cao|trung tuyến|phân giác) ")}
        |${SIDE_WORD}
      )${named("other", "[A-Z]{2}")}${NAME_END}
  `,
  ({ side, times, line, other }) =>
    `${side} = ${times && sayTimes(times)}${other}${line && `, ${line}${other}`}`,
);

/** "1", "√3", "2√3" */
const TERM = "(?:\\d{1,3}(?:√\\d{1,3})?|√\\d{1,3})";
/**
 * One term of a sum with its sign, factor and root, each of which may be missing. The lookahead
 * wants another sign or the end behind it, so that a term isn't cut in two.
 */
const SIGNED_TERM = phrase`${named("sign", "[-−+]?")}~${named("times", "\\d*")}${named("root", "(?:√\\d+)?")}(?=~[-−+]|~$)`;
/**
 * Adds the terms up as plain numbers: "2√3 - 2" is 3.4641 - 2 = 1.4641.
 */
const sumOf = (terms: string): number =>
  all(SIGNED_TERM, terms).reduce((sum, { sign, times, root }) => {
    // A missing factor means 1 before a root, but 0 without one, so a match of nothing at all adds
    // nothing. A missing root counts as the root of 1, which leaves the factor as it is.
    const size = Number(times || (root ? 1 : 0)) * Math.sqrt(Number(root.slice(1) || 1));
    return sum + (/[-−]/.test(sign) ? -size : size);
  }, 0);

/**
 * A vector that gets a small letter for its name, in either order: "vectơ a = AB" or "vectơ AB =
 * a". The group `opens` holds the verb that introduces such names, and is what marks the statement
 * as a naming.
 */
const VECTOR_NAMED = phrase`
  (?:~[,;]~|${WORD_END} )?(?:và )?
    ${named("opens", `(?:${opt("ta")}(?:${["đặt", "gọi", "kí hiệu", "ký hiệu"].map(cap).join("|")}) )?`)}
    (?:
      vectơ ${named("letter", "[a-z]")}~(?:=|là|bằng)~(?:vectơ )?${PAIR("line")}
      |vectơ ${PAIR("line")}~(?:=|là|bằng)~(?:vectơ )?${named("letter", "[a-z]")}(?!\p{L})
    )
`;
/**
 * The right side of a vector equation up to the next punctuation mark. Letters are replaced in
 * this stretch only, so small letters elsewhere, such as the name of a line, are not touched.
 */
const VECTOR_SUM = phrase`(?<=vectơ [A-Z]{2}~=)[^.;,]{1,60}`;
/**
 * A leading "vectơ" is taken along, or it would stand twice after the replacement. A digit may
 * come directly before the letter: 2a becomes "2 vectơ AB".
 */
const VECTOR_LETTER = phrase`(?:vectơ )?(?<!\p{L})${named("letter", "[a-z]")}(?!\p{L})`;
/** Behind "đặt" one may follow another. */
function tellVectors(text: string): string {
  const lines = new Map<string, string>();
  const rest = rewrite(text, VECTOR_NAMED, ({ opens, letter, line, text: told }) => {
    // Without an introducing verb, "vectơ AB = a" may be a statement rather than a name, so it
    // counts only once a naming has been accepted. This depends on the matches being visited from
    // left to right.
    if (!opens && lines.size === 0) return told;
    lines.set(letter, line);
    return "";
  });
  // Cutting out the namings may remove the sole mention of a point. Both ends of every named line
  // must still occur in the rest; otherwise the original text is returned with its namings.
  const isKnown = [...lines.values()].every((line) => [...line].every((end) => isMentioned(rest, end)));
  return lines.size > 0 && isKnown
    ? rewrite(rest, VECTOR_SUM, (sum) =>
        rewrite(sum.text, VECTOR_LETTER, ({ letter, text: told }) =>
          lines.has(letter) ? ` vectơ ${lines.get(letter)}` : told,
        ),
      )
    : text;
}

/**
 * An entry is either made by `repair` from a pattern or is an object whose `apply` takes the whole
 * text. The second form serves the changes that one match can't decide: letters have to be
 * collected before they are replaced, and the smallest unit is known after all sizes have been
 * seen.
 */
export const MEASURE_REPAIRS: readonly Repair[] = [
  {
    example:
      "Cho tam giác ABC, đặt vectơ a = AB. Lấy M sao cho vectơ AM = 2a → Cho tam giác ABC. Lấy M sao cho vectơ AM = 2 vectơ AB",
    apply: tellVectors,
  },
  repair(
    "AC = 1 + √3, AB = 2√3 - 2 cm → AC = 2,7321, AB = 1,4641 cm",
    phrase`(?<=[A-Z]{2}~=~)${named("sum", `${TERM}(?:~[-−+]~${TERM}){1,2}`)}(?=~(?:${LENGTH_UNIT}${WORD_END}|[,.;)]|$|và ))`,
    ({ sum }) => sayDecimal(sumOf(sum)),
  ),
  { example: "AM = x, BN = 2x (0 < x < a) → AM = AM, BN = 2AM ", apply: tellLetters },
  {
    example:
      "AB = 1,15 m, AC = √3 dm, BC = 90 cm, S = 2 m² → AB = 115 cm, AC = 10√3 cm, BC = 90 cm, S = 20000 cm²",
    apply: inOneUnit,
  },
  repair(
    "góc ngoài tại đỉnh C bằng 110°, tia phân giác của góc ngoài này → góc ngoài tại đỉnh C bằng 110°, tia phân giác ngoài của góc C",
    phrase`
      (?<=[Gg]óc ngoài (?:(?:tại|ở|của) )?(?:đỉnh |góc )?${CAPITAL("C")}(?!\p{L})[^]{0,200})phân giác (?:của )?góc ngoài (?:này|đó|ấy)
    `,
    ({ C }) => `phân giác ngoài của góc ${C}`,
  ),
  repair(
    "hình bình hành EFGH có đường cao ứng với cạnh EF bằng 8 cm → hình bình hành EFGH có khoảng cách từ H đến EF bằng 8 cm",
    phrase`
      (?<=[Hh]ình (?:bình hành|thoi) ${named("corners", "[A-Z]{4}")}[^]{0,200})(?:đường|chiều) cao (?:ứng với|thuộc|xuống) ${opt("cạnh|đáy")}
        ${named("side", "[A-Z]{2}")}(?=~(?:bằng|là|=)~\d)
    `,
    ({ corners, side, text }) => {
      // The height on a side is the distance from either corner off that side, because the
      // opposite side is parallel to it. For EF in EFGH the last such corner is H.
      const other = [...corners].findLast((corner) => !side.includes(corner));
      // A side with an end that is no corner of the figure doesn't belong to it, and the wording
      // stays.
      return other && [...side].every((end) => corners.includes(end))
        ? `khoảng cách từ ${other} đến ${side}`
        : text;
    },
  ),
  repair(
    "Các góc ngoài của tam giác PQR tỉ lệ với 3: 4: 5 → Góc P: góc Q: góc R = 6: 4: 2",
    phrase`
      ${opt("[Cc]ác|[Bb]a")}[Gg]óc ngoài(?: tại [A-Z], [A-Z] và [A-Z])? của tam giác ${named("corners", "[A-Z]{3}")} tỉ lệ với~
        ${named("a", "\\d+")}~[:;,]~${named("b", "\\d+")}~(?:[:;,]|và)~${named("c", "\\d+")}
    `,
    ({ corners, a, b, c }) => {
      // Exterior angles add up to 360°, so 180° is half the sum of the shares, and an interior
      // angle has sum/2 - one of them. Doubling all three keeps whole numbers without changing the
      // ratio: 3, 4, 5 have the sum 12 and give 12 - 6 = 6, 12 - 8 = 4 and 12 - 10 = 2.
      const shares = [a, b, c].map(Number);
      const sum = shares.reduce((all, one) => all + one, 0);
      const [P, Q, R] = corners;
      return `Góc ${P}: góc ${Q}: góc ${R} = ${shares.map((one) => sum - 2 * one).join(": ")}`;
    },
  ),
  repair(
    "góc ngoài tại đỉnh C bằng 120°, góc ngoài ở A là 80° → góc C = 60°, góc A = 100°",
    phrase`
      [Gg]óc ngoài (?:(?:tại|ở|của) )?${opt("đỉnh|góc")}${CAPITAL("C")}${named("of", "(?: của tam giác [A-Z]{3})?")}~
        ${opt("có số đo")}(?:=|bằng|là|(?<=số đo ))~${named("size", "\\d{1,3}")}~°
    `,
    ({ C, of, size }) => `góc ${C}${of} = ${180 - Number(size)}°`,
  ),
  COMPARED,
  repair(
    "có tỉ số giữa hai cạnh AB và AC là 3 : 4, tổng độ dài AC và BC bằng 9 → có AB/AC = 3 : 4, AC + BC = 9",
    phrase`
      (?:t[ỉỷ] số|${named("sum", "tổng")}|${named("less", "hiệu")}) (?:(?:giữa|của) )?${opt("độ dài")}${opt("hai")}
        ${SIDE_WORD}${PAIR("one")}~(?:,|và|với)~${SIDE_WORD}${PAIR("two")}~(?:bằng|là|=)~(?=\d)
    `,
    ({ one, two, sum, less }) => `${one}${sum ? " + " : less ? " - " : "/"}${two} = `,
  ),
  repair(
    "BC = 5 và r = 1 (r là bán kính đường tròn nội tiếp) → BC = 5 và bán kính đường tròn nội tiếp bằng 1",
    phrase`
      (?<!\p{L})${named("letter", "[rRh]")}~=~${named("size", "[\\d√][^;()]{0,9}?")}~(?:,~với~|\(~(?:với )?)\k<letter> là ${named("what", "(?:độ dài )?(?:bán kính|đường cao)[^.;,()]{0,40}")}~\)?
    `,
    ({ size, what }) => `${what.trim()} bằng ${size}`,
  ),
  repair(
    "Chứng minh S = pr → Chứng minh diện tích bằng pr",
    phrase`(?<=(?:[Cc]hứng minh(?: rằng)?|[A-Z]{2} và) )S~=~(?=[^.;]{0,20}(?:[A-Z]{2}|p|R))`,
    "diện tích bằng ",
  ),
  repair(
    "Đường cao vẽ từ A chia cạnh huyền BC thành hai đoạn BH = 4, HC = 9 → AH vuông góc với BC tại H, BH = 4, HC = 9",
    phrase`
      ${cap("đường")} (?:cao|vuông góc) ${opt("vẽ|ứng")}từ ${opt("đỉnh")}${named("A", "[A-Z]")}
        (?: (?:xuống|đến|tới) [^.;,]{2,20}?)? chia [^.;,]{2,25} thành hai đoạn(?: thẳng)? ${opt("là|dài")}
        (?=${named("B", "[A-Z]")}${named("H", "[A-Z]")}[^A-Z]{1,20}(?:\k<H>${named("C", "[A-Z]")}|${named("C", "[A-Z]")}\k<H>)(?!\p{L}))
    `,
    ({ A, B, C, H }) => `${A}${H} vuông góc với ${B}${C} tại ${H}, `,
  ),
  repair(
    "cắt nhau tạo thành tứ giác EFGH → cắt nhau tại E, F, G, H",
    phrase`cắt nhau~,?~${opt("và")}tạo thành ${opt("một")}(?:tam|tứ) giác ${named("corners", "[A-Z]{3,4}")}${NAME_END}`,
    ({ corners }) => `cắt nhau tại ${[...corners].join(", ")}`,
  ),
];
