export type Rgb = readonly [r: number, g: number, b: number];

/** The channels of a six-digit colour, 0 to 255; null for any other text. */
export function readHex(color: string): Rgb | null {
  const digits = /^#?([0-9a-f]{6})$/i.exec(color)?.[1];
  if (!digits) return null;
  const rgb = Number.parseInt(digits, 16);
  return [rgb >> 16, (rgb >> 8) & 255, rgb & 255];
}
