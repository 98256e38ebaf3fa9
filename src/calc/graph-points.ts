/** Points of a graph as a line of text: "M(1, 2); N(3; -1)". */
import type { GraphPoint } from "./graph-types";

const NUMBER = String.raw`\s*([+-]?\d+(?:\.\d+)?)\s*`;
const POINT = new RegExp(String.raw`(?<![a-z0-9'])([a-z0-9']*)\s*\(${NUMBER}[,;]${NUMBER}\)`, "gi");

/** Whatever is not a point is passed over. */
export const parseCustomPointsInput = (raw: string): GraphPoint[] =>
  Array.from(raw.matchAll(POINT), ([, label = "", x, y]) => ({ label, x: Number(x), y: Number(y) }));

/** All digits, never the exponent form, which could not be read back. */
const digits = (x: number): string =>
  x.toLocaleString("en-US", { useGrouping: false, maximumFractionDigits: 20 });

export const writePoints = (points: readonly GraphPoint[]): string =>
  points.map(({ label, x, y }) => `${label || ""}(${digits(x)}, ${digits(y)})`).join("; ");
