/** Sizes and kinds of figures that are told in words, as the signs and words that every rule reads. */
import { CAPITALS_END, NAME_END } from "../text/labels";
import { LENGTH_UNIT, MILLIMETRES, NUMBER, parseDecimal } from "../text/lengths";
import { all, named, opt, phrase, rewrite, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const SIDE_WORD = opt("cạnh(?: (?:bên|đáy|huyền))?|đáy(?: (?:lớn|nhỏ|bé))?|chiều (?:dài|rộng)|đường chéo");
/** A side that opens a fact of its own: in "khoảng cách từ O đến AB bằng 3 cm" the length is not that of AB. */
const SIDE = named(
  "side",
  `(?:[,;(]|có|[Bb]iết|(?:[Cc]ho|[Vv]ẽ) đoạn(?: thẳng)?|\\dc?m và|\\d cm và)~${opt("độ dài")}${SIDE_WORD}[A-Z]{2}`,
);

const TIMES = new Map([
  ["đôi", "2"],
  ["hai", "2"],
  ["ba", "3"],
  ["bốn", "4"],
  ["nửa", "1/2"],
]);

/** "1,2 m", "√3/2 dm", but no area. */
const MEASURED = phrase`(?<![\d,√/])(?=[\d√])${named("times", `(?:${NUMBER})?`)}${named("rest", `(?:√${NUMBER})?(?:/\\d+)?`)}~${named("unit", LENGTH_UNIT)}(?![\p{L}\d²^])`;

/** Lengths are compared by their numbers alone, so all of them are told in the smallest unit that occurs. */
function inOneUnit(text: string): string {
  const sizeOf = (unit: string): number => MILLIMETRES.get(unit) ?? 1;
  const units = new Set(all(MEASURED, text).map(({ unit }) => unit));
  const [smallest = ""] = [...units].sort((a, b) => sizeOf(a) - sizeOf(b));
  return rewrite(text, MEASURED, ({ times, rest, unit, text: told }) => {
    if (unit === smallest) return told;
    const value = Number(((parseDecimal(times || "1") * sizeOf(unit)) / sizeOf(smallest)).toFixed(6));
    return `${String(value).replace(".", ",")}${rest} ${smallest}`;
  });
}

export const MEASURE_REPAIRS: readonly Repair[] = [
  {
    example:
      "AB = 1,15 m, AC = √3 dm, BC = 90 cm, S = 2 m² → AB = 115 cm, AC = 10√3 cm, BC = 90 cm, S = 2 m²",
    apply: inOneUnit,
  },
  repair(
    "góc A = 60⁰, góc B = 45^o → góc A = 60°, góc B = 45°",
    phrase`(?<=\d)(?:[⁰ᵒ]|\^[0o](?![\p{L}\d]))`,
    "°",
  ),
  repair(
    "có cạnh AB dài 6 cm, AC bằng 8 → có cạnh AB = 6 cm, AC = 8",
    phrase`${SIDE} (?:bằng|(?:có độ )?dài(?: bằng| là)?)(?= ${NUMBER}~(?:${LENGTH_UNIT}${WORD_END}|[√,;.)]|và|$))`,
    ({ side }) => `${side} =`,
  ),
  repair(
    "có AB gấp đôi cạnh AD, đáy nhỏ CD bằng cạnh bên BC → có AB = 2AD, đáy nhỏ CD = BC",
    phrase`${SIDE} ${opt("dài")}(?:gấp|bằng) (?:${opt("một")}${named("times", [...TIMES.keys(), "\\d(?= lần)"].join("|"))} ${opt("lần")})?${SIDE_WORD}(?=[A-Z]{2}${NAME_END})`,
    ({ side, times }) => `${side} = ${TIMES.get(times) ?? times}`,
  ),
  repair(
    "tam giác ABC vuông góc tại A → tam giác ABC vuông tại A",
    phrase`(?<=giác\s[A-Z]{3}\svuông) góc(?= (?:tại|ở) )`,
    "",
  ),
  repair(
    "góc ngoài tại đỉnh A bằng 80° → góc A = 100°",
    phrase`góc ngoài (?:tại|ở) ${opt("đỉnh")}${named("A", "[A-Z]")}~(?:=|bằng|là)~${named("size", "\\d{1,3}")}°(?!\d)`,
    ({ A, size }) => `góc ${A} = ${180 - Number(size)}°`,
  ),
  repair("vuông và cân tại A → vuông cân tại A", phrase`vuông và cân(?= (?:tại|ở) )`, "vuông cân"),
  repair(
    "Cho tứ giác ABCD là hình bình hành → Cho hình bình hành ABCD",
    phrase`Cho ${opt("tứ giác")}${named("name", "[A-Z]{4}")}${CAPITALS_END} là ${opt("một")}${named("kind", "hình (?:vuông|chữ nhật|bình hành|thoi|thang(?: cân| vuông)?)")}`,
    ({ name, kind }) => `Cho ${kind} ${name}`,
  ),
];
