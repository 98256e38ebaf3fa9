/**
 * What the equations of a statement are in the plane Oxy: lines, circles and other curves of the second degree.
 *
 * A line is the plane n · p + d = 0 with a level normal, so the helpers for planes serve it too. A curve keeps the
 * factors of its equation, which is enough to cut it with any line.
 */
import { along, dot, length, type Point3, scale, sub, unit } from "../../figure/vector";
import { differenceOf, type Equation, parametersFrom } from "../../problem_engine/coordinates/equations";
import type { Polynomial } from "../../problem_engine/coordinates/polynomial";
import { at, type Plane, planeThrough, projPlane3D, quarterTurn } from "./figure";

export interface Line extends Plane {
  /** "d1", "Δ", "AB", or nothing. */
  readonly label: string;
  readonly base: Point3;
  /** Of length 1. */
  readonly dir: Point3;
}

/** x2·x² + y2·y² + x·x + y·y + c = 0 */
export interface Curve {
  readonly label: string;
  readonly x2: number;
  readonly y2: number;
  readonly x: number;
  readonly y: number;
  readonly c: number;
}

export interface Circle extends Curve {
  readonly center: Point3;
  readonly r: number;
}

/** A line from its normal; without a point of its own it starts at the foot of the origin. */
export function lineWith({ n, d }: Plane, label = "", through?: Point3): Line {
  return { n, d, label, base: through ?? projPlane3D([0, 0, 0], { n, d }), dir: quarterTurn(unit(n)) };
}

export const lineAlong = (through: Point3, dir: Point3, label = ""): Line =>
  lineWith(planeThrough(through, scale(quarterTurn(dir), -1)), label, through);

export function circleAt(center: Point3, r: number, label = ""): Circle {
  const [a, b] = center;
  return { label, center, r, x2: 1, y2: 1, x: -2 * a, y: -2 * b, c: a * a + b * b - r * r };
}

// ---------------------------------------------------------------------------------------------------------------

export interface PlaneFormulas {
  readonly lines: readonly Line[];
  readonly circles: readonly Circle[];
  /** Ellipses and parabolas. */
  readonly conics: readonly Curve[];
  /** A curve that the figure language has no word for, such as y = x³ or a hyperbola. */
  readonly hasOther: boolean;
}

/** No figure shows more; each is compared with all others. */
const MOST_LINES = 20;

export function readFormulas(equations: readonly Equation[]): PlaneFormulas {
  const lines: Line[] = [];
  const curves: Curve[] = [];
  let hasOther = false;
  for (let i = 0; i < equations.length; i++) {
    const equation = equations[i]!;
    const parametric = parametricLine(equations, i);
    if (parametric) {
      lines.push(parametric);
      i += 1;
      continue;
    }
    const sum = differenceOf(equation);
    if (!sum || !isInXY(sum)) continue;
    const curve = curveOf(sum, equation.label);
    hasOther ||= !curve && [...sum.keys()].some((letters) => letters.includes("y"));
    if (!curve) continue;
    const { label, x2, y2, x, y, c } = curve;
    // "x = 3" alone may be a coordinate.
    const isLine = (x !== 0 && y !== 0) || label !== "" || equation.isLine;
    if (x2 || y2) curves.push(curve);
    else if (isLine && (x || y)) lines.push(lineWith({ n: at(x, y), d: c }, label));
  }
  const isCircle = ({ x2, y2 }: Curve) => x2 === y2;
  return {
    lines: lines.slice(0, MOST_LINES),
    circles: curves.filter(isCircle).flatMap(circleOf),
    conics: curves.filter((curve) => !isCircle(curve) && (curve.x2 || curve.x) && (curve.y2 || curve.y)),
    hasOther,
  };
}

/** An unknown factor such as m leaves nothing to draw. */
const isInXY = (sum: Polynomial): boolean =>
  [...sum].every(([letters, factor]) => factor === 0 || /^[xy]*$/.test(letters));

/** Nothing for a curve of another kind. */
function curveOf(sum: Polynomial, label: string): Curve | undefined {
  const of = (letters: string) => sum.get(letters) ?? 0;
  const isKnown = [...sum].every(([letters, factor]) => factor === 0 || /^(?:xx|yy|x|y|)$/.test(letters));
  const curve = { label, x2: of("xx"), y2: of("yy"), x: of("x"), y: of("y"), c: of("") };
  const areFinite = Object.values(curve).every((factor) => factor === label || Number.isFinite(factor));
  return isKnown && areFinite && curve.x2 * curve.y2 >= 0 ? curve : undefined;
}

/** None for an equation that no points fulfil. */
function circleOf({ label, x2, x, y, c }: Curve): Circle[] {
  const center = at(-x / (2 * x2), -y / (2 * x2));
  const square = dot(center, center) - c / x2;
  return square > 0 ? [circleAt(center, Math.sqrt(square), label)] : [];
}

/** "x = 1 + 2t; y = 3 - t" */
function parametricLine(equations: readonly Equation[], from: number): Line | undefined {
  const [x, y] = parametersFrom(equations, from, "xy") ?? [];
  const line = x && y && lineAlong(at(x.start, y.start), at(x.step, y.step), equations[from]?.label);
  return line && length(line.n) > 1e-8 ? line : undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Meetings

/** Where a line cuts a curve, in the order of the line's direction; a tangent gives its point twice. */
export function cut({ base, dir }: Line, curve: Curve): Point3[] {
  const { x2, y2, x, y } = curve;
  const [p, q] = base;
  const [u, v] = dir;
  const a = x2 * u * u + y2 * v * v;
  const b = 2 * (x2 * p * u + y2 * q * v) + x * u + y * v;
  const rest = valueAt(base, curve);
  const at = (t: number) => along(base, dir, t);
  if (Math.abs(a) < 1e-9) return Math.abs(b) < 1e-9 ? [] : [at(-rest / b)];
  const square = b * b - 4 * a * rest;
  if (square < -1e-9) return [];
  const root = Math.sqrt(Math.max(0, square));
  return [(-b - root) / (2 * a), (-b + root) / (2 * a)].sort((s, t) => s - t).map(at);
}

/** Where two lines cross. */
export function crossing(first: Line, second: Line): Point3 | undefined {
  const slope = dot(second.n, first.dir);
  if (Math.abs(slope) < 1e-8 * length(second.n)) return undefined;
  return along(first.base, first.dir, -(dot(second.n, first.base) + second.d) / slope);
}

/** The left side of the curve's equation: 0 on the curve. */
export const valueAt = ([p, q]: Point3, { x2, y2, x, y, c }: Curve): number =>
  x2 * p * p + y2 * q * q + x * p + y * q + c;

export const distanceTo = (p: Point3, line: Line): number => length(sub(p, projPlane3D(p, line)));
