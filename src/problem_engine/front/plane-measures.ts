/** Sizes and kinds of figures that are told in words, as the signs and words that every rule reads. */
import { CAPITALS_END, NAME_END } from "../text/labels";
import { LENGTH_UNIT, NUMBER } from "../text/lengths";
import { named, opt, phrase, WORD_END } from "../text/phrase";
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

export const MEASURE_REPAIRS: readonly Repair[] = [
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
