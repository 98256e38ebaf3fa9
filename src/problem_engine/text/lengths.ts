/** Numbers, lengths and angles as statements write them: "3,5 cm", "2√3", "a√3/2", "60°". */

/** Digits with an optional decimal part. The guard keeps a long run of digits linear. */
export const NUMBER = "(?<!\\d)\\d+(?:[.,]\\d+)?";
export const LENGTH_UNIT = "(?:cm|dm|mm|km|m)";
export const MILLIMETRES = new Map(Object.entries({ mm: 1, cm: 10, dm: 100, m: 1000, km: 1_000_000 }));
export const DEGREE_MARK = "(?:[°º˚]|độ(?!\\p{L}))";

/** "3,5" is 3.5. A text that is no number gives NaN. */
export const parseDecimal = (text: string): number => Number(text.trim().replace(",", ".") || Number.NaN);

export const degToRad = (degrees: number): number => (degrees * Math.PI) / 180;

const SINGLE_A = "a(?![\\p{L}\\d])";
const TIMES = `(?:(?<times>${NUMBER})~)?(?:(?<a>${SINGLE_A})~)?` as const;
const ROOT = `(?:(?<pi>π)~)?(?:√~(?<root>${NUMBER})~)?(?:(?<aAfter>${SINGLE_A})~)?` as const;
const OVER = "(?:/~(?<over>\\d+)~)?";

/**
 * A length as the value of an equation. All its parts may be missing, so it also matches nothing: `parseLength`
 * tells. A unit of measure is read over: the normal form of a statement has only one.
 */
export const LENGTH = `${TIMES}${ROOT}${OVER}${LENGTH_UNIT}?(?![\\p{L}\\d°º˚%])` as const;

/** A length in plain numbers, or as a multiple of the letter a. */
export interface Length {
  readonly value: number;
  readonly unit: "" | "a";
}

/** The value of a match of `LENGTH`, when there is one: "a√3/2" is √3/2 in the unit a. */
export function parseLength(
  parts: Record<"times" | "a" | "root" | "aAfter" | "over", string> & { pi?: string },
): Length | undefined {
  const { times, a, pi, root, aAfter, over } = parts;
  if (!times && !a && !aAfter && !root && !pi) return undefined;
  if (a && aAfter) return undefined;
  const part = (text: string) => (text ? parseDecimal(text) : 1);
  const value = (part(times) * (pi ? Math.PI : 1) * Math.sqrt(part(root))) / part(over);
  return Number.isFinite(value) && value > 0 ? { value, unit: a || aAfter ? "a" : "" } : undefined;
}
