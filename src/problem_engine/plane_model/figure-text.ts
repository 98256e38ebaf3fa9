/** Numbers and places in statements. */

const DECIMAL = /^[+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?$/i;
const readDecimal = (text: string): number => (DECIMAL.test(text) ? Number(text) : Number.NaN);

/** "1,5" → 1.5, "-1/2" → -0.5; anything else is NaN. */
export function parseCoordinateNumber(text: string): number {
  const compact = text.replaceAll(",", ".").replace(/\s+/g, "");
  const slash = compact.indexOf("/");
  if (slash <= 0) return readDecimal(compact);
  const denominator = readDecimal(compact.slice(slash + 1));
  const quotient = readDecimal(compact.slice(0, slash)) / denominator;
  return Math.abs(denominator) > 1e-12 && Number.isFinite(quotient) ? quotient : Number.NaN;
}

/** Ends are excluded, so neighbours don't overlap. */
export const overlapsAnySpan = (
  start: number,
  end: number,
  spans: readonly (readonly [number, number])[],
): boolean => spans.some(([s, e]) => start < e && end > s);
