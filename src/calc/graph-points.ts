/** Points of a graph as a line of text: "M(1, 2); N(3; -1); P(0,5; 2)". */
import type { GraphPoint } from "./graph-types";

const number = (mark: string): string => String.raw`\s*([+-]?\d+(?:${mark}\d+)?)\s*`;
/** Between semicolons a comma is a decimal one. */
const PAIR = [`${number("[.,]")};${number("[.,]")}`, `${number("[.]")},${number("[.]")}`].join("|");
const POINT = new RegExp(String.raw`(?<![a-z0-9'])([a-z0-9']*)\s*\((?:${PAIR})\)`, "gi");

/** Whatever is not a point is passed over. */
export const parseCustomPointsInput = (raw: string): GraphPoint[] =>
  Array.from(raw.matchAll(POINT), ([, label = "", ...numbers]) => {
    const [x = 0, y = 0] = numbers.filter(Boolean).map((text) => Number(text.replace(",", ".")));
    return { label, x, y };
  });

/** All digits, never the exponent form, which could not be read back. */
const digits = (x: number): string =>
  x.toLocaleString("en-US", { useGrouping: false, maximumFractionDigits: 20 });

export const writePoints = (points: readonly GraphPoint[]): string =>
  points.map(({ label, x, y }) => `${label || ""}(${digits(x)}, ${digits(y)})`).join("; ");
