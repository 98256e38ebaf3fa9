/** Sizes and kinds of figures that are told in words, as the signs and words that every rule reads. */
import { CAPITAL, NAME_END, PAIR } from "../text/labels";
import { LENGTH_UNIT, MILLIMETRES, NUMBER, parseDecimal } from "../text/lengths";
import { all, named, opt, phrase, rewrite, WORD_END } from "../text/phrase";
import { sayTimes, TIMES } from "../text/proportions";
import { type Repair, repair } from "../text/repair";

const SIDE_WORD = opt(
  "cạnh(?: (?:bên|đáy|huyền))?|đáy(?: (?:lớn|nhỏ|bé))?|chiều (?:dài|rộng)|đường (?:chéo|cao)|(?:đường )?(?:trung tuyến|phân giác)",
);
/** A side that opens a fact of its own: in "khoảng cách từ O đến AB bằng 3 cm" the length is not that of AB. */
const SIDE = named(
  "side",
  `(?:[,;(]|có|sao cho|[Bb]iết|(?:[Cc]ho|[Vv]ẽ) đoạn(?: thẳng)?|\\dc?m và|\\d cm và)~${opt("độ dài")}${SIDE_WORD}[A-Z]{2}`,
);

const HOST = `${opt("cạnh|đoạn(?: thẳng)?|tia")}${PAIR("host")}` as const;

const TAKE = `[Tt]rên ${HOST} lấy ${opt("một")}${opt("điểm")}${CAPITAL("M")}` as const;
const LIES = `${CAPITAL("M")} (?:nằm trên|trên|thuộc) ${HOST}` as const;
/** A point of a side, up to the words that tell where on it. */
const TAKEN = `(?<taken>${TAKE}|${LIES})~,?~${opt("và")}` as const;

/** "1,2 m", "√3/2 dm", but no area. */
const MEASURED = phrase`(?<![\d,√/])(?=[\d√])${named("times", `(?:${NUMBER})?`)}${named("rest", `(?:√${NUMBER})?(?:/\\d+)?`)}~${named("unit", LENGTH_UNIT)}(?![\p{L}\d²^])`;

/** Lengths are compared by their numbers alone, so all of them are told in the smallest unit that occurs. */
export function inOneUnit(text: string): string {
  const sizeOf = (unit: string): number => MILLIMETRES.get(unit) ?? 1;
  const units = new Set(all(MEASURED, text).map(({ unit }) => unit));
  const [smallest = ""] = [...units].sort((a, b) => sizeOf(a) - sizeOf(b));
  return rewrite(text, MEASURED, ({ times, rest, unit, text: told }) => {
    if (unit === smallest) return told;
    const value = Number(((parseDecimal(times || "1") * sizeOf(unit)) / sizeOf(smallest)).toFixed(6));
    return `${String(value).replace(".", ",")}${rest} ${smallest}`;
  });
}

/** Once more when the sides have their names: "cạnh huyền gấp đôi cạnh AB". */
export const COMPARED: Repair = repair(
  "có AB dài gấp đôi cạnh AD, đáy nhỏ CD bằng cạnh bên BC → có AB = 2AD, đáy nhỏ CD = BC",
  phrase`${SIDE} ${opt("dài")}(?:gấp|bằng|chiếm) (?:${named("times", TIMES)} )?${opt("độ dài")}${SIDE_WORD}(?=[A-Z]{2}${NAME_END})`,
  ({ side, times }) => `${side} = ${times && sayTimes(times)}`,
);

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
    "góc ngoài tại đỉnh C bằng 120°, góc ngoài ở A là 80° → góc C = 60°, góc A = 100°",
    phrase`góc ngoài (?:(?:tại|ở|của) )?${opt("đỉnh|góc")}${CAPITAL("C")}~(?:=|bằng|là)~${named("size", "\\d{1,3}")}~°`,
    ({ C, size }) => `góc ${C} = ${180 - Number(size)}°`,
  ),
  COMPARED,
  repair(
    "có tỉ số giữa hai cạnh AB và AC là 3 : 4 → có AB/AC = 3 : 4",
    phrase`t[ỉỷ] số (?:(?:giữa|của) )?${opt("hai|độ dài")}${SIDE_WORD}${PAIR("one")}~(?:,|và|với)~${SIDE_WORD}${PAIR("two")}~(?:bằng|là|=)~(?=\d)`,
    ({ one, two }) => `${one}/${two} = `,
  ),
  repair(
    "M thuộc BC và cách đều hai điểm A và B → M thuộc BC sao cho MA = MB",
    phrase`${TAKEN}cách đều ${opt("hai (?:điểm|đỉnh)")}${CAPITAL("A")}~(?:,|và)~${CAPITAL("B")}${NAME_END}(?!~,~[A-Z])`,
    ({ taken, M, A, B }) => `${taken} sao cho ${M}${A} = ${M}${B}`,
  ),
  repair(
    "cắt nhau tạo thành tứ giác EFGH → cắt nhau tại E, F, G, H",
    phrase`cắt nhau~,?~${opt("và")}tạo thành ${opt("một")}(?:tam|tứ) giác ${named("corners", "[A-Z]{3,4}")}${NAME_END}`,
    ({ corners }) => `cắt nhau tại ${[...corners].join(", ")}`,
  ),
  repair(
    "tỉ lệ với 2; 3; 4 → tỉ lệ với 2, 3, 4",
    phrase`t[ỉỷ] lệ ${opt("thuận")}với ${opt("các số")}\d{1,3}(?:~;~\d{1,3}){1,3}`,
    ({ text }) => text.replace(/\s*;\s*/g, ", "),
  ),
  repair(
    "Tính các góc của tam giác ABC, biết AB = 3. → Cho tam giác ABC có AB = 3. Tính các góc của tam giác ABC.",
    phrase`^${named("task", `Tính [^.A-Z]{0,40}${named("figure", "(?:tam giác|tứ giác|hình) [^.A-Z]{0,16}[A-Z]{3,4}")}`)},? biết(?: rằng)?:? ${named("facts", "[^.]{1,200}")}`,
    ({ task, figure, facts }) => `Cho ${figure} có ${facts}. ${task}`,
  ),
];
