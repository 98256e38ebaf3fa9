/** Sizes that are told by another one of the same body: "chiều cao gấp đôi bán kính đáy", "bán kính bằng nửa chiều cao" */
import { all, anyCase, named } from "../../text/phrase";
import { countOf } from "../../text/proportions";
import type { Body, Size } from "./read";
import { LIQUID, type Measure } from "./words";

const NAMES: readonly (readonly [Measure, string])[] = [
  ["radius", "bán kính"],
  ["diameter", "đường kính"],
  ["slant", "đường sinh|cạnh bên"],
  ["height", "chiều cao|cao"],
  ["length", "chiều dài|dài"],
  ["width", "chiều rộng|rộng"],
  ["edge", "cạnh đáy|cạnh"],
];
const MEASURE = NAMES.map(([, words]) => words).join("|");
const measureOf = (said: string): Measure =>
  NAMES.find(([, words]) => words.split("|").includes(said.toLowerCase()))![0];
const WHOSE = "(?: (?:của )?(?:đáy|nó|mặt đáy))?";
const COUNT = "hai|ba|bốn|năm|sáu|\\d+(?:,\\d+)?";

export const COMPARED = anyCase`
  (?<!\p{L})${named("own", MEASURE)}${WHOSE} (?:(?:dài|là) )?
    (?:(?:gấp |bằng )${named("times", `đôi|rưỡi|${COUNT}`)}(?: lần)?|bằng (?:một )?${named("part", "nửa|\\d+/\\d+")}|${named("same", "bằng")})
    (?: (?:độ dài|số đo))? ${named("other", MEASURE)}${WHOSE}(?! (?:của )?(?:đáy )?(?:của )?(?:hình|khối|phần|nửa)|\p{L})
`;

const PARTS = "\\d/\\d|(?:một )?nửa|(?:một|hai|ba|bốn) phần (?:ba|tư|năm)";
/** "đổ nước vào bể đến 3/4 chiều cao", "mực nước bằng nửa chiều cao của bể" */
export const FILLED_TO = anyCase`
  (?<=(?<!\p{L})(?:${LIQUID}|gạo|thóc|muối|bột)(?: \p{Ll}+){0,9}) (?:đến|tới|bằng|chiếm|cao)(?: (?:khoảng|bằng|mức|được))* ${named("part", PARTS)}
    (?: của)? (?:chiều cao|độ sâu|chiều sâu)(?: (?:của )?(?:bể|thùng|cốc|bình|hồ|ly|hộp|nó))?(?!\p{L})
`;

export interface Share {
  readonly at: number;
  readonly own: Measure;
  readonly share: number;
  readonly other: Measure;
}

const partOf = (part: string): number => {
  const [above = 1, below = 2] = /\/| phần /u.test(part)
    ? part.split(/\/| phần /u).map((word) => (word === "tư" ? 4 : countOf(word)))
    : [];
  return above / below;
};
export const sharesIn = (text: string): readonly Share[] => [
  ...all(FILLED_TO, text).map(
    ({ at, part }): Share => ({ at, own: "level", share: partOf(part), other: "height" }),
  ),
  ...all(COMPARED, text).map(({ at, own, times, part, other }) => {
    const more =
      times === "đôi" ? 2 : times === "rưỡi" ? 1.5 : (countOf(times) ?? Number(times.replace(",", ".")));
    return {
      at,
      own: measureOf(own),
      share: part ? partOf(part) : times ? more : 1,
      other: measureOf(other),
    };
  }),
];

/** Where no length is told at all, any does, unless it has to hold so much. */
const usualSize = ({ content = 1e6 }: Body): number => 0.8 * Math.cbrt(content);

/** Whether each share is one of a size that is known */
export function fillShares(body: Body, all: readonly Body[]): boolean {
  const { sizes, shares } = body;
  const sizeNow = (measure: Measure): number | undefined => {
    const own = sizes.get(measure)?.[0]?.value;
    if (measure === "radius") return own ?? half(sizes.get("diameter")?.[0]?.value);
    return measure === "diameter" ? (own ?? double(sizes.get("radius")?.[0]?.value)) : own;
  };
  const put = (measure: Measure, value: number) => sizes.set(measure, [{ value, place: "" } satisfies Size]);
  return shares.every(({ own, share, other }) => {
    // "một nửa hình cầu có bán kính bằng bán kính đáy": that of another one
    if (own === other) {
      const its = all.find((one) => one !== body && one.sizes.has(other))?.sizes.get(other)?.[0]?.value;
      if (its && !sizes.has(own)) put(own, share * its);
      return true;
    }
    const [mine, its] = [sizeNow(own), sizeNow(other)];
    if (its !== undefined && mine === undefined) put(own, share * its);
    else if (mine !== undefined && its === undefined) put(other, mine / share);
    else if (mine === undefined) {
      put(other, usualSize(body));
      put(own, share * usualSize(body));
    }
    return mine === undefined || its === undefined || Math.abs(mine - share * its) < 0.01 * mine;
  });
}
export const half = (size?: number) => (size === undefined ? undefined : size / 2);
const double = (size?: number) => (size === undefined ? undefined : 2 * size);
