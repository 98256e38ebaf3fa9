/** How many things a word before a noun tells of at most: "hai điểm", "các cạnh". */
export const COUNTS: readonly (readonly [RegExp, number])[] = [
  [/^(?:cả )?(?:hai|2)\s/i, 2],
  [/^(?:cả )?(?:ba|3)\s/i, 3],
  [/^(?:cả )?(?:bốn|4)\s/i, 4],
  [/^(?:các|cả|những|mỗi|từng|năm|sáu|bảy|tám|[5-8])\s/i, 16],
];
