/** Forces that pull at one point are vectors, and what they are together is their sum. */
import { all, first, named, rewrite } from "../text/phrase";
import type { Repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, pairsIn, said, say } from "../text/say";
import { QUARTERS } from "./tales/words";

const VECTORS = named("ways", listOf(`(?:vectơ )?${LABEL}${LABEL}${END}`));
const FORCES = say`vectơ ${VECTORS}`;
/** "F1 và F2 … tác dụng vào một vật tại điểm O" */
const BY_LETTER = say`lực ${named("names", listOf(`F\\d${END}`))}`;
const PULLED_AT = say`(?:tại|ở|vào) (?:(?:điểm|vật|vị trí) )*${named("hub", `${LABEL}${END}`)}`;
/** "có độ lớn lần lượt là 300 N và 400 N": their unit may have been left out before. */
const STRONG = say`(?:độ lớn|cường độ|lực)(?: \p{Ll}+){0,4} ${named("sizes", "[\\d ., Nvà]*\\d")}(?!\d| ?(?:°|độ|[cdk]?m|kg))`;
const EACH_SIZE = say`${named("size", "\\d{1,3}(?:[ .]\\d{3})+|\\d+(?:,\\d+)?")}`;
const ALIKE = /bằng nhau|(?:cùng|như) (?:nhau|độ lớn|cường độ)/u;
const SQUARE = /vuông góc/u;
const TURNED = say`góc (?:(?:là|bằng|=|giữa|một|hai|lực|${LABEL}${LABEL}${LABEL}) )*${named("turn", "\\d+(?:,\\d+)?")} ?(?:°|độ)`;
const EACH_NAME = say`(?<![\p{L}\d'])${named("names", `(?:${LABEL}){1,4}`)}${END}`;
const ASKS = /^(?:[a-e]\)\s*)?(?:Tính|Hỏi|Tìm|Xác|Chứng|Hãy|Dựng|Vẽ)|\?/u;

/**
 * "Hai người cùng kéo một chiếc xe đặt tại O. Hai lực kéo là các vectơ OA và OB, có cùng độ lớn 30 N và hợp với nhau góc 60°": how strong they
 * are and how they lie may be told in any order, up to the first question.
 */
function tellForces(text: string): string {
  const sentences = text.split(/(?<=[.;])\s+(?=\p{Lu}|[a-e]\))/u);
  const asked = sentences.findIndex((sentence) => ASKS.test(sentence));
  const told = sentences.slice(0, asked < 0 ? undefined : asked).join(" ");
  if (!/(?<!\p{L})lực(?!\p{L})/u.test(told)) return text;
  const letters = first(BY_LETTER, told)?.names ?? "";
  const hub = letters && first(PULLED_AT, told)?.hub;
  const ways = hub
    ? namesIn(letters).map((name) => hub + name)
    : pairsIn(first(FORCES, told)?.ways ?? "").map((ends) => ends.join(""));
  const sizes = all(STRONG, told)
    .flatMap((found) => all(EACH_SIZE, found.sizes))
    .map(({ size }) => size.replace(/[ .]/g, ""));
  const [one, other, more] = ways;
  if (!one || !other || !(sizes.length < 2 || sizes.length === ways.length)) return text;
  const turn = first(TURNED, told)?.turn;
  const facts = [
    `Cho vectơ ${ways.join(" và ")}`,
    ...(sizes.length > 0 ? ways.map((way, i) => `${way} = ${sizes[i] ?? sizes[0]}`) : []),
    ...(sizes.length === 0 && ALIKE.test(told) ? [ways.join(" = ")] : []),
    ...(SQUARE.test(told) && !more ? [`${one} vuông góc với ${other}`] : []),
    ...(turn && !more ? [`góc ${one.slice(one[0]!.length)}${one[0]}${other.slice(1)} = ${turn}°`] : []),
  ];
  // "Hợp lực là vectơ OC với OACB là hình bình hành": who else has a name is told of there.
  const known = new Set(ways.flatMap(namesIn));
  const rest = sentences.filter(
    (sentence, i) =>
      (asked >= 0 && i >= asked) ||
      all(EACH_NAME, sentence).some(({ names }) => namesIn(names).some((name) => !known.has(name))),
  );
  return [`${facts.join(". ")}.`, ...rest].join(" ");
}

const BY_VECTOR = "(?:(?:được )?(?:biểu diễn|biểu thị) (?:bởi|bằng) |là |bằng )*";
const RESULTANT = say`
  (?:tổng )?hợp lực(?: của [^.;,]{2,30}?)?,? ${BY_VECTOR}vectơ ${said("sum", `${LABEL}${LABEL}${END}`)}
  |vectơ ${said("sum", `${LABEL}${LABEL}${END}`)} (?:biểu diễn|biểu thị|là) hợp lực(?: của (?:hai|ba|các) lực(?: đó| này| trên)?)?
`;
const sumOf = (sum: string, ways: string): string =>
  `vectơ ${sum} = ${pairsIn(ways)
    .map((ends) => `vectơ ${ends.join("")}`)
    .join(" + ")}`;

export const FORCES_TOLD: readonly Repair[] = [
  {
    example:
      "Hai người kéo xe bằng hai lực là các vectơ OA và OB, mỗi lực có độ lớn 100 N → Cho vectơ OA và OB. OA = 100. OB = 100.",
    apply: tellForces,
  },
  {
    example:
      "Cho hai lực là vectơ OA và OB. Hợp lực là vectơ OC → Cho hai lực là vectơ OA và OB. vectơ OC = vectơ OA + vectơ OB",
    apply: (text) =>
      rewrite(text, RESULTANT, ({ sum, at, text: told }) => {
        const forces = all(FORCES, text.slice(0, at)).at(-1);
        return forces ? sumOf(sum, forces.ways) : told;
      }),
  },
];

/** "40 N", "12 km/h" */
export const STRENGTH = "N|km/h|m/s|km/giờ|hải lí/giờ";
const EACH_PULL = say`${named("size", "\\d+(?:,\\d+)?")} ?(?:${STRENGTH})${END}`;
const CARRIES = /(?<!\p{L})(?:gió|dòng (?:nước|chảy)|nước chảy)(?!\p{L})/u;
const ACROSS =
  /(?<!\p{L})(?:vuông góc|(?:chạy|bơi|chèo|đi|bay|sang|hướng) (?:thẳng )?ngang|ngang qua)(?!\p{L})/u;
const BETWEEN = say`góc (?:\p{Ll}+ ){0,6}${named("turn", "\\d+(?:,\\d+)?")} ?(?:°|độ)`;
/** "về phía đông", "từ nam lên bắc" */
const HEADS = say`(?:(?:hướng|phía) |(?:từ) \p{Ll}+ (?:lên|đến|sang|xuống|về) )${named("quarter", "đông bắc|đông nam|tây bắc|tây nam|đông|tây|nam|bắc")}${END}`;

/** Two forces without names, or how fast somebody goes and the wind or the water carries him: both sides of a parallelogram */
export function tellPull(typed: string): string | undefined {
  const told = typed
    .split(/(?<=[.?!;])\s+(?!\d)/u)
    .filter((sentence) => !ASKS.test(sentence.charAt(0).toUpperCase() + sentence.slice(1)))
    .join(" ");
  if (!/(?<!\p{L})lực(?!\p{L})/u.test(told) && !CARRIES.test(told)) return undefined;
  const [one, other, more] = all(EACH_PULL, told).map(({ size }) => size);
  const headings = all(HEADS, told).map(({ quarter }) => 45 * QUARTERS.indexOf(quarter));
  const turn = first(BETWEEN, told)?.turn ?? (ACROSS.test(told) ? "90" : undefined);
  if (!one || !other || more || (headings.length !== 2 && !turn)) return undefined;
  const lies =
    headings.length === 2
      ? `A nằm theo hướng ${headings[0]}° từ O. B nằm theo hướng ${headings[1]}° từ O`
      : `OA nằm ngang. ${turn === "90" ? "OA vuông góc với OB" : `góc AOB = ${turn}°`}`;
  return `Cho hình bình hành OACB. OA = ${one} m. OB = ${other} m. ${lies}. Vẽ vectơ OA, OB, OC.`;
}
