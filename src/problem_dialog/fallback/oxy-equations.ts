/**
 * The equations of a statement about the coordinate plane: lines, and the circles and conics that they cut.
 *
 * A line is the plane n · p + d = 0 with a level normal, so the helpers for planes serve it too. A curve keeps the
 * five numbers of its equation, which is enough to cut it with any line.
 */
import { along, dot, length, type Point3, scale, sub, unit } from "../../figure/vector";
import { overlapsAnySpan, parseCoordinateNumber } from "../../problem_engine/plane_model/figure-text";
import { parseLinearTerms } from "../../problem_engine/space_scene/oxyz-reader";
import { all, before, first, named, phrase } from "../../problem_engine/text/phrase";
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

// ---------------------------------------------------------------------------------------------------------------
// Lines

/** A line from its normal; without a point of its own it starts at the foot of the origin. */
export function lineWith({ n, d }: Plane, label = "", through?: Point3): Line {
  return { n, d, label, base: through ?? projPlane3D([0, 0, 0], { n, d }), dir: quarterTurn(unit(n)) };
}

export const lineAlong = (through: Point3, dir: Point3, label = ""): Line =>
  lineWith(planeThrough(through, scale(quarterTurn(dir), -1)), label, through);

const NUMBER = "\\d+(?:[.,]\\d+)?";
const TERM = `(?:(?:${NUMBER}~(?:/~\\d+~)?)?[xy](?:~/~\\d+)?|${NUMBER}(?:~/~\\d+)?)`;
const SUM = `[+-]?~${TERM}(?:~[+-]~${TERM}){0,6}`;
/** An equation begins here, not in the middle of a longer one. */
const OPENING = "(?<=^|[:;,({]\\s?|\\p{L}[^\\P{L}xy]\\s)";
const CLOSING = "(?!\\s?[+*/^√=-]|[.,]?\\d|[\\p{L}(])";

// "d: 2x - y + 3 = 0", "y = -x/2 + 1"
const LINEAR = phrase`${OPENING}${named("left", SUM)}~=~${named("right", SUM)}${CLOSING}`;

const PARAMETER = "(?:[+-]?~(?:\\d+(?:[.,/]\\d+)?)?~t?(?!\\p{L})~){1,3}" as const;
// "x = 1 + 2t; y = 3 - t"
const PARAMETRIC = phrase`(?<![\p{L}\d])x~=~${named("x", PARAMETER)}[;,]?~y~=~${named("y", PARAMETER)}`;

// "(x - 1)/2 = (y + 3)/-1"
const SIDE = <Letter extends "x" | "y">(letter: Letter) =>
  `(?:\\(~${letter}~(?<${letter}>[+-]~${NUMBER})?~\\)|${letter})~/~\\(?~(?<${letter}Step>-?\\d+)~\\)?` as const;
const CANONICAL = phrase`(?<![\p{L}\d^])${SIDE("x")}~=~${SIDE("y")}`;

const LABEL = phrase`(?:^|[^\p{L}\d])\(?${named("label", "[dΔ∆δ]\\d?'?|[a-ce-wz]\\d?'?|[A-Z]{2}")}\)?~(?::|có phương trình(?: tham số| tổng quát)?(?: là)?~:?)?~[{(]?~$`;
const AFTER_LINE_WORD = phrase`đường thẳng~$`;

/** The lines that are given by equations, in the order of the text. */
export function readLines(text: string): Line[] {
  const claimed: [number, number][] = [];
  const lines: { at: number; line: Line }[] = [];
  const claim = (found: { at: number; end: number }, read: (label: string) => Line | undefined) => {
    if (overlapsAnySpan(found.at, found.end, claimed)) return;
    const line = read(first(LABEL, before(text, found.at))?.label.replace("∆", "Δ") ?? "");
    if (!line || !(length(line.n) > 1e-8)) return;
    claimed.push([found.at, found.end]);
    lines.push({ at: found.at, line });
  };
  for (const found of all(PARAMETRIC, text)) claim(found, (label) => parametricLine(found, label));
  for (const found of all(CANONICAL, text)) {
    const number = (part: string) => parseCoordinateNumber(part || "0");
    const through = at(0 - number(found.x), 0 - number(found.y));
    claim(found, (label) => lineAlong(through, at(number(found.xStep), number(found.yStep)), label));
  }
  for (const found of all(LINEAR, text)) {
    claim(found, (label) => {
      // "x = 3" alone may be a coordinate.
      const named = label !== "" || AFTER_LINE_WORD.test(before(text, found.at));
      const isLine = /x/.test(found.text) && /y/.test(found.text);
      const equation = isLine || named ? linearEquation(found.left, found.right) : undefined;
      return equation && lineWith(equation, label);
    });
  }
  return lines.sort((a, b) => a.at - b.at).map(({ line }) => line);
}

/** "2x - y + 3" and "0"; nothing when the equation has no x and no y. */
function linearEquation(left: string, right: string): Plane | undefined {
  const [l, r] = [parseLinearTerms(left), parseLinearTerms(right)];
  return l && r ? { n: at(l.x - r.x, l.y - r.y), d: l.c - r.c } : undefined;
}

function parametricLine({ x, y }: { x: string; y: string }, label: string): Line | undefined {
  const [a, b] = [x, y].map((side) => parseLinearTerms(side.replaceAll("t", "x")));
  return a && b && (a.x || b.x) ? lineAlong(at(a.c, b.c), at(a.x, b.x), label) : undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Circles

const SQUARE = <Letter extends "x" | "y">(letter: Letter) =>
  `(?:\\(~${letter}~(?<${letter}>[+-]~${NUMBER}(?:/\\d+)?)?~\\)|(?<![\\p{L}\\d.,/*])${letter})~\\^~2` as const;
// "(x - 1)^2 + y^2 = 9", "… = 3^2"
const CENTER_FORM = phrase`${SQUARE("x")}~\+~${SQUARE("y")}~=~${named("value", `${NUMBER}(?:/\\d+)?`)}${named("squared", "~\\^~2")}?(?![.,]?\d|[\p{L}√])`;
// "x^2 + y^2 - 2x + 4y - 4 = 0"
const EXPANDED_FORM = phrase`(?<![\p{L}\d.,/*])x~\^~2~\+~y~\^~2~${named("linear", `[+-]~${SUM}`)}~=~${named("value", `-?~${NUMBER}`)}(?![.,]?\d|[\p{L}√])`;

/** No circle is drawn smaller than this. */
const SMALLEST_SQUARE = 0.25;

export function circleAt(center: Point3, r: number): Circle {
  const [a, b] = center;
  return { center, r, x2: 1, y2: 1, x: -2 * a, y: -2 * b, c: a * a + b * b - r * r };
}

/** The circles that are given by equations: first those that show their centre. */
export function readCircles(text: string): Circle[] {
  const shifted = all(CENTER_FORM, text).map(({ x, y, value, squared }) => {
    const number = parseCoordinateNumber(value);
    const center = at(0 - parseCoordinateNumber(x || "0"), 0 - parseCoordinateNumber(y || "0"));
    return circleAt(center, Math.sqrt(Math.max(SMALLEST_SQUARE, squared ? number * number : number)));
  });
  const expanded = all(EXPANDED_FORM, text).flatMap(({ linear, value }) => {
    const equation = linearEquation(linear, value);
    if (!equation) return [];
    const center = scale(equation.n, -0.5);
    return [circleAt(center, Math.sqrt(Math.max(SMALLEST_SQUARE, dot(center, center) - equation.d)))];
  });
  return [...shifted, ...expanded];
}

// ---------------------------------------------------------------------------------------------------------------
// Meetings

/** Where a line cuts a curve, in the order of the line's direction; a tangent gives its point twice. */
export function cut({ base, dir }: Line, curve: Curve): Point3[] {
  const { x2, y2, x, y, c } = curve;
  const [p, q] = base;
  const [u, v] = dir;
  const a = x2 * u * u + y2 * v * v;
  const b = 2 * (x2 * p * u + y2 * q * v) + x * u + y * v;
  const rest = x2 * p * p + y2 * q * q + x * p + y * q + c;
  const along_ = (t: number) => along(base, dir, t);
  if (Math.abs(a) < 1e-9) return Math.abs(b) < 1e-9 ? [] : [along_(-rest / b)];
  const square = b * b - 4 * a * rest;
  if (square < -1e-9) return [];
  const root = Math.sqrt(Math.max(0, square));
  return [(-b - root) / (2 * a), (-b + root) / (2 * a)].sort((s, t) => s - t).map(along_);
}

/** Where two lines cross. */
export function crossing(first: Line, second: Line): Point3 | undefined {
  const slope = dot(second.n, first.dir);
  if (Math.abs(slope) < 1e-8 * length(second.n)) return undefined;
  return along(first.base, first.dir, -(dot(second.n, first.base) + second.d) / slope);
}

export const distanceTo = (p: Point3, line: Line): number => length(sub(p, projPlane3D(p, line)));
