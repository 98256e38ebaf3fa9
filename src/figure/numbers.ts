/**
 * Numbers as text: with a decimal comma and exact fractions for readers,
 * with a point and in the shortest form for figure code.
 */

/** Rounded halves upward; never a negative zero. */
const round = (value: number, decimals: number): number =>
  Math.round(value * 10 ** decimals) / 10 ** decimals + 0;

/** For figure code: 1.5, 2, -0.25. */
export const codeNumber = (value: number, decimals: number): string => String(round(value, decimals));

const nearestMultiple = (value: number, step: number): number => Math.round(value / step) * step + 0;

/** Dragged points stand on quarters of a unit. */
export const nearestQuarter = (value: number): number => nearestMultiple(value, 0.25);

/** The roundest number within reach: a quarter, a tenth, a twentieth, else the two decimals of code. */
export const roundWithin = (value: number, reach: number): number =>
  [0.25, 0.1, 0.05]
    .map((step) => nearestMultiple(value, step))
    .find((round) => Math.abs(round - value) <= reach) ?? nearestMultiple(value, 0.01);

const withComma = (value: number): string => String(value).replace(".", ",");

/** "F1" is F₁. */
export const subscript = (name: string): string =>
  name.replace(/\d/g, (digit) => String.fromCodePoint(0x2080 + Number(digit)));

/** Lengths and areas: 3,61. */
export const fmtVN = (value: number): string => withComma(round(value, 2));

/** Coordinates and axis numbers: 2, -3/2, 0,333. */
export function fmtCoord(value: number): string {
  const rounded = round(value, 3);
  if (Number.isInteger(rounded)) return String(rounded);
  for (let d = 2; d <= 12; d++) {
    const k = Math.round(rounded * d);
    if (Math.abs(k / d - rounded) < 1e-9) return `${k}/${d}`;
  }
  return withComma(rounded);
}

/** No axis has room for more ticks; a range that holds more comes from a senseless number. */
const MOST_MULTIPLES = 2000;

/** The multiples of a step from `low` to `high`; none for a range without end. */
export function multiplesWithin(step: number, low: number, high: number): number[] {
  const first = Math.ceil(low / step);
  const count = Math.floor(high / step) - first + 1;
  if (!(count > 0 && count <= MOST_MULTIPLES)) return [];
  return Array.from({ length: count }, (_, i) => (first + i) * step);
}
