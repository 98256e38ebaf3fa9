/** How many things a word before a noun tells of at most: "hai điểm", "các cạnh". */
export const COUNTS: readonly (readonly [RegExp, number])[] = [
  [/^(?:cả )?(?:hai|2)\s/i, 2],
  [/^(?:cả )?(?:ba|3)\s/i, 3],
  [/^(?:cả )?(?:bốn|4)\s/i, 4],
  [/^(?:các|cả|những|mỗi|từng|năm|sáu|bảy|tám|[5-8])\s/i, 16],
];

/** How many corners a polygon has, by the first word of its name: "ngũ giác". */
export const POLYGONS: ReadonlyMap<string, number> = new Map([
  ["tam", 3],
  ["tứ", 4],
  ["ngũ", 5],
  ["lục", 6],
  ["thất", 7],
  ["bát", 8],
  ["cửu", 9],
  ["thập", 10],
]);
const POLYGON = new RegExp(
  `(?<!nửa )(${[...POLYGONS.keys()].join("|")}) giác|hình (?:vuông|thoi|thang|bình hành|chữ nhật)`,
  "iu",
);
/** Of the first polygon that is named; of a solid that is its base: "chóp ngũ giác". */
export function cornersIn(words: string): number | undefined {
  const found = POLYGON.exec(words);
  return found ? POLYGONS.get(found[1]?.toLowerCase() ?? "tứ") : undefined;
}
