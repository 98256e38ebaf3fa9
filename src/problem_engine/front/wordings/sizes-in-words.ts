/** Sizes that are told in words, as all readers know them: "mười ba, mười bốn và mười lăm xăng-ti-mét", "6 xăng-ti-mét". */
import { NAME_END, POINT, SEGMENT } from "../../text/labels";
import { all, listOf, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/**
 * The place in the list is the value, which sizeOf reads with indexOf, so the order must stay.
 */
const ONES = ["không", "một", "hai", "ba", "bốn", "năm", "sáu", "bảy", "tám", "chín"];
/**
 * Forms that digits take after a ten, as in "hai mươi mốt". They need values of their own because
 * ONES does not hold them.
 */
const OTHERS = new Map([
  ["mốt", 1],
  ["tư", 4],
  ["lăm", 5],
]);
/**
 * Without the lookahead "ba" would match the start of "bao".
 */
const WORD = `(?:${[...ONES, ...OTHERS.keys()].join("|")}|mười|mươi|trăm|linh|lẻ)(?!\\p{L})`;
/**
 * Up to six words, enough for "chín trăm chín mươi chín", which has five.
 */
const SOME_NUMBER = `${WORD}(?: ${WORD}){0,5}`;
/**
 * Short form first, then the spoken ones as a pattern. The lookaheads leave out words that go on
 * to mean something else: "mét vuông" is an area, though "mét vuông góc" is still a length, and
 * "độ dài" is no angle.
 */
const UNITS = [
  ["mm", "mi-?li-?mét"],
  ["cm", "x[ăe]ng?-?ti-?mét|centimét|cm"],
  ["dm", "đề-?xi-?mét|dm"],
  ["km", "ki-?lô-?mét|km"],
  ["m", "mét(?! (?:khối|vuông(?! góc)))"],
  ["°", "độ(?! (?:dài|cao))"],
  ["đơn vị", "đơn vị"],
] as const;
/**
 * Built from the same table that the replacer searches afterwards, so a new unit needs just a new
 * row.
 */
const UNIT = named("unit", `(?:${UNITS.map(([, words]) => words).join("|")})(?!\\p{L})`);

/** "hai mươi mốt" */
function sizeOf(words: string): number {
  // `last` is a digit still waiting to learn its weight. "hai mươi mốt": 2 waits, "mươi" makes the
  // total 20 and clears it, 1 waits, and the end adds it for 21.
  let [total, last] = [0, 0];
  for (const word of words.split(" ")) {
    // Undefined for digits and for "linh" or "lẻ", which then take the other branch below.
    const times = { mười: 10, mươi: 10, trăm: 100 }[word];
    // "mười" is ten by itself, while "mươi" and "trăm" multiply the digit before them. So "mười
    // ba" is 10 + 3.
    if (times) total += times * (word === "mười" ? 1 : last);
    // Cleared after a multiplier, or its digit would be counted twice. "linh" is in neither list:
    // indexOf gives -1, the map falls back to 0, and "một trăm linh năm" comes to 105.
    last = times ? 0 : Math.max(ONES.indexOf(word), OTHERS.get(word) ?? 0);
  }
  return total + last;
}

/**
 * Either a list of number words before the unit, or a digit, "bao nhiêu" or "mấy", after which the
 * unit alone is rewritten. Units that are already short, as in "6 cm", are passed over in that
 * second case.
 */
export const SIZES_IN_WORDS: Repair = repair(
  "dài mười ba, mười bốn và hai mươi mốt xăng-ti-mét, góc A bằng 40 độ → dài 13, 14 và 21 cm, góc A bằng 40°",
  phrase`(?:(?<!\p{L})${named("sizes", listOf(SOME_NUMBER, 1))} |(?<=\d|bao nhiêu|mấy)~(?![cdk]m))${UNIT}`,
  ({ sizes, unit }) => {
    // The anchors make the whole unit fit one row. A row is found for each match, since UNIT is
    // the union of these same patterns.
    const short = UNITS.find(([, words]) =>
      new RegExp(`^(?:${words.replace("~", "")})$`, "u").test(unit),
    )![0];
    // Commas and "và" between the numbers stay as they are: "mười ba, mười bốn" becomes "13, 14".
    const told = sizes.replace(new RegExp(SOME_NUMBER, "gu"), (words) => String(sizeOf(words)));
    // The degree sign sits against its number, the other units after a blank: "40°", but "21 cm".
    return `${told}${short === "°" ? "" : " "}${short}`;
  },
);

/** "Gọi x (cm) là bán kính" */
export const UNITS_OF_LETTERS: Repair = repair(
  "Gọi x (cm) là bán kính đáy → Gọi x là bán kính đáy",
  phrase`(?<=(?:[Gg]ọi|[Đđ]ặt) (?:[^.;()]{1,40} )?[a-z])~\((?:[cdkm]?m[²³]?|độ|°)(?:[;,][^()]{1,12})?\)`,
);

/** "vuông" would be a right angle. */
export const SQUARE_UNITS: Repair = repair(
  "cần bao nhiêu mét vuông vải, 3 cm khối → cần bao nhiêu m² vải, 3 cm³",
  phrase`
    (?<=(?:\d|nhiêu|mấy|mỗi|một|từng)~)(?:${named("unit", "[cdk]?m|mm")}|mét) ${named("what", "vuông|khối")}
      (?!\p{L}| (?:góc|cân|tại|ở)(?!\p{L}))
  `,
  ({ unit, what }) => `${unit || "m"}${what === "vuông" ? "²" : "³"}`,
);

/** What stands before a line from which something is so far, or along which somebody goes: "cách AB 3 cm", "dài hơn AB 3 cm". */
const NOT_ITS_OWN =
  "(?<!(?<!\\p{L})(?:(?:cách|giữa)(?!\\p{L})[^.;,=\\d]{0,30}|(?:hơn|kém|khỏi|xa|gần|dọc|theo|trên|qua|tới|đến|thêm|bớt|đi|chạy|kéo dài|từ|bằng|=)(?: (?!có|và|biết|với|là)\\p{Ll}+){0,3} ))" +
  "(?<![\\p{L}\\d'′.·+−/-])";
/**
 * A bare number counts as a length when a unit follows or the clause ends there, so "NP 10."
 * passes and "AB 5 lần" does not. "5 cm²" and "5 cm/s" are refused by the lookahead after the
 * unit. A comma or dot before a digit is a decimal mark, not an end.
 */
const LENGTH = `(?=\\d{1,4}(?:[.,]\\d{1,3})?(?:~[cdkm]?m(?![\\p{L}²³/])|(?:~(?:[;)]|,(?!\\d)|\\.(?!\\d))|~$| và ${POINT()}| ${SEGMENT} \\d)))`;
/**
 * Several sides share one size where the sentence says so, by "hai", "ba" or "các" before them or
 * "đều", "cùng" or "cũng" after them. The names are then picked out again and chained: "TU, TV đều
 * 13 cm" gives "TU = TV = 13 cm".
 */
const SIDES = listOf(`${SEGMENT}${NAME_END}`);

/**
 * Counts a letter that stands as its own word. A letter is dropped from "chiều cao h = 3 cm" when
 * this finds it once in the whole text; a second use means that it is still needed. The match
 * itself supplies the first hit, so the result there is not null.
 */
const ALONE = (letter: string): RegExp => new RegExp(`(?<!\\p{L})${letter}(?!\\p{L})`, "gu");

/** Sizes that are told without a word between: "MN 6cm, MP 9 cm". */
export const BARE_SIZES: readonly Repair[] = [
  repair(
    "hai cạnh AB và AC 5 cm, TU, TV đều 13 cm → hai cạnh AB = AC = 5 cm, TU = TV = 13 cm",
    phrase`
      ${NOT_ITS_OWN}(?:
          (?<=(?:hai|ba|các)(?: \p{Ll}+){1,3} )${named("sides", SIDES)}
          |${named("sides", SIDES)} (?:đều|cùng|cũng)
        ) ${LENGTH}
    `,
    ({ sides }) => `${(sides.match(/[A-Z]['′\d]?[A-Z]['′\d]?/gu) ?? []).join(" = ")} = `,
  ),
  repair(
    "tam giác ABC có AB và AC = 5 cm → tam giác ABC có AB = AC = 5 cm",
    phrase`(?<=(?<!\p{L})(?:có|biết|hai cạnh) )${named("one", SEGMENT)} và ${named("other", SEGMENT)}~=~(?=\d)`,
    ({ one, other }) => `${one} = ${other} = `,
  ),
  repair(
    "tam giác MNP có MN 6cm, MP 9 cm và NP 10 → tam giác MNP có MN = 6cm, MP = 9 cm và NP = 10",
    phrase`${NOT_ITS_OWN}${named("side", SEGMENT)}(?: (?:thì|cũng|đúng|những|chỉ|tận|ngắn))? ${LENGTH}`,
    ({ side }) => `${side} = `,
  ),
  repair(
    "AD 5, góc A 60. → AD 5, góc A = 60°.",
    phrase`
      (?<=(?<!\p{L})[Gg]óc (?:[A-Z]['′]?){1,3}) ${named("size", "\\d{1,3}")}
        (?=~(?:[;)]|,(?!\d)|\.(?!\d)|$)| (?:và|rồi|tính|kẻ|vẽ)(?!\p{L}))
    `,
    ({ size }) => ` = ${size}°`,
  ),
  repair(
    "chiều dài a = 5 cm, chiều cao h = 3 cm → chiều dài 5 cm, chiều cao 3 cm",
    phrase`
      (?<=(?:chiều (?:dài|rộng|cao)|(?:cạnh )?đáy(?: (?:lớn|nhỏ|bé))?|cạnh bên|đường (?:cao|sinh|chéo)|trung đoạn)(?: (?:là|bằng))? )
        ${named("letter", "[a-dhl]")}~=~(?=\d)
    `,
    ({ letter, text }, whole) => (whole.match(ALONE(letter))!.length > 1 ? text : ""),
  ),
  repair(
    "chiều dài 40m chiều rộng 20m → chiều dài 40m, chiều rộng 20m",
    phrase`
      (?<=(?:dài|rộng|cao|đáy|bên|huyền) (?:là |bằng )?\d[\d.,]*~[cdkm]?m) (?=(?:chiều|đường|cạnh|đáy) (?:\p{Ll}+ ){1,2}(?:là |bằng |dài )?\d)
    `,
    ", ",
  ),
  repair(
    "đáy AB = 4cm đáy CD dài 9cm → đáy AB = 4cm, đáy CD dài 9cm",
    phrase`
      (?<=[A-Z]['′]?~(?:=|dài|cao|bằng|là)~\d[\d.,]*~[cdkm]?m) (?=
          ${SEGMENT}~(?:=|dài|cao|bằng|là|\d)
          |(?:đáy|cạnh|góc|đường (?:cao|chéo)|chiều (?:dài|rộng|cao))(?: \p{Ll}+)? [A-Z]
        )
    `,
    ", ",
  ),
];

/** "2x", "x", "10°" */
const ANGLE_TERM = "(?:\\d{0,3}(?:/\\d)?~[a-z](?!\\p{L})|\\d{1,3}~°?)";
/**
 * One to three terms, such as "2x", "2x + 10" or "x - 5°". Both the hyphen and the true minus sign
 * are taken.
 */
const ANGLE_SUM = `${ANGLE_TERM}(?:~[-−+]~${ANGLE_TERM}){0,2}`;
/** "2x + 10" → "2x + 10°" */
const inDegrees = (sum: string): string =>
  sum
    .trim()
    .replace(/\s*°/g, "")
    .replace(/(?<![\d/])\d+(?![\d/]|\s*[a-z])/g, "$&°");

/**
 * A number alone or a letter with its factor. Both sides name their sign alike, so besideIt reads
 * one field whichever side matched.
 */
const EACH_TERM = phrase`${named("sign", "[-−+]?")}~${named("value", "\\d+(?:/\\d+)?(?!~[a-z])")}~°?|${named("sign", "[-−+]?")}~${named("times", "\\d{0,3}(?:/\\d)?")}~${named("letter", "[a-z]")}`;
/** "3x - 12°" → "192° - 3x" */
function besideIt(sum: string): string {
  const terms = all(EACH_TERM, sum).filter(({ value, letter }) => value || letter);
  // Starts from 180 and takes off each number with its sign: for "3x - 12°" that is 180 + 12 =
  // 192. Letter terms have no value and count as 0.
  const rest = terms.reduce(
    (left, { sign, value }) => left - (/[-−]/.test(sign) ? -1 : 1) * Number(value || 0),
    180,
  );
  const letters = terms.filter(({ letter }) => letter);
  // Letters change sign as they move to the other side of 180°: "x + 10" gives "170° - x", "80 -
  // y" gives "100° + y".
  return `${rest}°${letters.map(({ sign, times, letter }) => ` ${/[-−]/.test(sign) ? "+" : "-"} ${times}${letter}`).join("")}`;
}

/**
 * From three corners to eight, the same span that the rule below allows for the name.
 */
const POLYGON = "(?:[Tt]am|[Tt]ứ|[Nn]gũ|[Ll]ục|[Tt]hất|[Bb]át) giác";
/** Of a triangle with numbers alone who knows where its apex is tells more. */
export const LISTED_ANGLES: Repair = repair(
  "tứ giác ABCD có các góc 85°, 97° và 110° → tứ giác ABCD có góc A = 85°, góc B = 97°, góc C = 110°",
  phrase`
    (?<=${POLYGON} ${named("corners", "[A-Z]{3,8}")} (?:có|với) )(?:(?:các|ba|bốn|năm|sáu|số đo các) )?góc (?:trong |${named("outer", "ngoài ")})?
      (?:của nó )?(?:lần lượt )?(?:(?:là|bằng) )?${named("sizes", listOf(ANGLE_SUM, 3))}(?![\p{L}\d])
  `,
  ({ corners, outer, sizes, text }) => {
    const each = sizes.split(/,(?!\d)| và /u).map((size) => size.trim());
    // More sizes than corners would run past the end of the name. Fewer are fine: in the example D
    // simply gets none.
    if (each.length > corners.length || (corners.length === 3 && !/\d?[a-z]/.test(sizes))) return text;
    // Sizes go to the corners in the order of the name. An outer angle is first turned into the
    // inner one beside it, so an outer 85° at A is told as "góc A = 95°".
    return each.map((size, i) => `góc ${corners[i]} = ${outer ? besideIt(size) : size}`).join(", ");
  },
);

/** Sizes of angles with an unknown letter: only the number alone has degrees. */
export const ANGLES_BY_LETTER: readonly Repair[] = [
  repair(
    "góc B = (2x + 10)°, góc C = 3x°, góc D = (80 - y)° → góc B = 2x + 10°, góc C = 3x, góc D = 80° - y",
    phrase`(?:(?<!(?:sin|cos|tan|cot)~)\(~${named("sum", ANGLE_SUM)}~\)|(?<![\p{L}\d])${named("sum", "\\d{0,3}~[a-z]")})~°`,
    ({ sum }) => inDegrees(sum),
  ),
  repair(
    "góc ABC = 3x + 5, góc C = (x - 5) → góc ABC = 3x + 5°, góc C = x - 5°",
    phrase`
      (?<=[Gg]óc (?:[A-Z]['′]?){1,3}~(?:=|bằng|là)~)(?=\S)\(?~${named("sum", `(?=[^.;,°]{0,9}[a-z](?!\\p{L}))${ANGLE_SUM}`)}~\)?
        (?=~(?:[.;,?]|$)| (?:và|với|tính|tìm|hỏi)(?!\p{L}))
    `,
    ({ sum }) => inDegrees(sum),
  ),
];
