/** Coordinates, sums and point names as they stand in statements with equations. */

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

/** "1; 2; 3" or "1,2,3"; a decimal comma needs ";" between the numbers. */
export function parseCoordinateTriple(text: string): [number, number, number] | null {
  const [x, y, z, ...rest] = text.split(text.includes(";") ? ";" : ",").map(parseCoordinateNumber);
  if (x === undefined || y === undefined || z === undefined || rest.length > 0) return null;
  return [x, y, z].every(Number.isFinite) ? [x, y, z] : null;
}

/** "(x+1)^2 + (y-2)^2 + z^2" → "(x+1)^2", "(y-2)^2", "z^2"; a minus stays in its term. */
export function splitTopLevelSum(expression: string): string[] {
  const terms: string[] = [];
  let term = "";
  let depth = 0;
  for (const char of expression.replace(/\s+/g, "")) {
    if (char === "(") depth++;
    if (char === ")") depth = Math.max(0, depth - 1);
    if (char === "+" && depth === 0 && term !== "") {
      terms.push(term);
      term = "";
    } else term += char;
  }
  return term === "" ? terms : [...terms, term];
}

/** "(x-1)^2" → centre 1, "z^2" → centre 0. */
export function parseSquaredTerm(term: string): { center: number; valid: boolean } {
  const match = /^(?:[xyz]|\([xyz](?<shift>[+-][\d./]+)?\))\^2$/i.exec(term.replace(/\s+/g, ""));
  if (!match) return { center: 0, valid: false };
  const center = 0 - parseCoordinateNumber(match.groups?.shift ?? "0");
  return Number.isFinite(center) ? { center, valid: true } : { center: 0, valid: false };
}

/** "ABC'" → A, B, C'; empty when anything but names is in the text. */
export function splitPointNames(text: string): string[] {
  const plain = text.replace(/[′’´‘]/g, "'").trim();
  const names = plain.match(/[A-Z](?:'|\d)?/g) ?? [];
  return names.join("") === plain ? names : [];
}

/** Ends are excluded, so neighbours don't overlap. */
export const overlapsAnySpan = (
  start: number,
  end: number,
  spans: readonly (readonly [number, number])[],
): boolean => spans.some(([s, e]) => start < e && end > s);
