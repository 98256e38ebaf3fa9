/** Numbers and places in statements. */

/** Ends are excluded, so neighbours don't overlap. */
export const overlapsAnySpan = (
  start: number,
  end: number,
  spans: readonly (readonly [number, number])[],
): boolean => spans.some(([s, e]) => start < e && end > s);
