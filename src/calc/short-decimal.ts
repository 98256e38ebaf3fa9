/** Numbers as a school book writes them: rounded, and without trailing zeros. */

/** Rounds on the exact value, an exact half away from zero. Never gives a minus zero. */
export const roundTo = (x: number, decimals: number): number =>
  Math.abs(x) < 1e21 ? Number(x.toFixed(Math.min(100, decimals))) + 0 : x;

/** x at the given number of decimals in its shortest form: 2, 0.3, -1.25; with a comma on request. */
export function shortDecimal(x: number, decimals: number, mark: "." | "," = "."): string {
  return String(roundTo(x, decimals)).replace(".", mark);
}
