/** How large a statement tells what a plane figure shows: the first length that both have. */
import type { CompiledFigure } from "../../../figure/types";
import { distance } from "../../../figure/vector";
import { normalizePrimeMarks, POINT } from "../../text/labels";
import { LENGTH, parseLength } from "../../text/lengths";
import { all, named, phrase } from "../../text/phrase";

/**
 * What `unitOf` found, or its fallback when no told length fits the figure.
 */
interface Unit {
  readonly isMeasured: boolean;
  /**
   * Told length for each unit of the drawing: "AB = 6cm" with A and B drawn 2 apart gives 3.
   */
  readonly scale: number;
  /** "AB = 2a", "(O; R)": the letter is 1. */
  readonly isLetter: boolean;
}

/** "OI·OH = R²" tells no length. */
const PAIR_TOLD = phrase`(?<![·*+/-]~|[A-Z][.])(?<!\p{L})${POINT("from")}${POINT("to")}~=~${LENGTH}(?!~[²³^·*+/-])`;
/** "hình vuông ABCD cạnh 6cm" */
const SIDE_TOLD = phrase`${POINT("from")}${POINT("to")}[A-Z]{1,2},?(?: có| đều)? (?:độ dài )?cạnh (?:bằng )?${LENGTH}`;
/**
 * The bare letter needs its own branch, because `sayA` rewrites R only behind "=", a digit or a
 * root: "(O; 2R)" becomes "(O; 2a)", but "(O; R)" stays as it is.
 */
const RADIUS_TOLD = phrase`\(${POINT("centre")}~[;,]~(?:bán kính~)?(?:${named("letter", "R")}|${LENGTH})~\)`;

/** "2R" is told like "2a". */
const sayA = (statement: string): string => statement.replace(/(?<=[=\d√]\s?)R(?![\p{L}\d'])/gu, "a");

/**
 * Lengths between two points are tried before radii. The first match that has both a length and
 * its points in the figure decides; the others are passed over.
 */
export function unitOf(statement: string, { pts, circles, arcs }: CompiledFigure): Unit {
  const text = sayA(statement);
  for (const { from, to, ...told } of [...all(PAIR_TOLD, text), ...all(SIDE_TOLD, text)]) {
    const [p, q] = [from, to].map((name) => pts.get(normalizePrimeMarks(name)));
    const length = parseLength(told);
    if (p && q && length)
      return { isMeasured: true, scale: length.value / distance(p, q), isLetter: length.unit === "a" };
  }
  for (const { centre, letter, ...told } of all(RADIUS_TOLD, text)) {
    const place = pts.get(normalizePrimeMarks(centre));
    // Compares places and not names, so a circle also counts when its centre goes by another name
    // at the same spot.
    const isAt = (name: string) => place !== undefined && distance(pts.get(name)!, place) < 1e-6;
    // Whole circles come before arcs, and only the first radius is used. Of two circles about one
    // centre, the one listed first sets the scale.
    const radii = [
      ...circles.flatMap(({ c, r }) => (isAt(c) ? [r] : [])),
      ...arcs.flatMap(({ o, a }) => (isAt(o) ? [distance(pts.get(o)!, pts.get(a)!)] : [])),
    ];
    const length = letter ? { value: 1, unit: "a" } : parseLength(told);
    if (radii[0] && length)
      return { isMeasured: true, scale: length.value / radii[0], isLetter: length.unit === "a" };
  }
  // Nothing usable was told: lengths stay as they are drawn, and `isMeasured` lets a caller tell
  // this from a real scale of 1.
  return { isMeasured: false, scale: 1, isLetter: false };
}
