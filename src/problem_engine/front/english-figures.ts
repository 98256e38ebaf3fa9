/** Plane figures and their kinds, in English and in Vietnamese. */

const FIGURES = new Map([
  ["square", "hình vuông"],
  ["rectangle", "hình chữ nhật"],
  ["rhombus", "hình thoi"],
  ["parallelogram", "hình bình hành"],
  ["trapezoid", "hình thang"],
  ["pentagon", "ngũ giác"],
  ["hexagon", "lục giác"],
  ["quadrilateral", "tứ giác"],
  ["triangle", "tam giác"],
]);
const KINDS = new Map([
  ["acute", "nhọn"],
  ["right isosceles", "vuông cân"],
  ["isosceles right", "vuông cân"],
  ["regular", "đều"],
  ["right", "vuông"],
  ["isosceles", "cân"],
  ["equilateral", "đều"],
  ["obtuse", "tù"],
]);

export const FIGURE_WORDS: readonly string[] = [...FIGURES.keys()];
/**
 * A Map keeps its order of insertion, so "right isosceles" stays ahead of "right" in this list.
 */
export const KIND_WORDS: readonly string[] = [...KINDS.keys()];

/**
 * Puts the kind after the figure, as Vietnamese does: "triangle", "right isosceles" and "ABC" give
 * "tam giác vuông cân ABC". An unknown or empty part is left out together with its space.
 */
export const nameFigure = (figure: string, kind: string, name = ""): string =>
  [FIGURES.get(figure.toLowerCase()), KINDS.get(kind.toLowerCase()), name].filter(Boolean).join(" ");
