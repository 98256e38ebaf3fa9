/**
 * What an equation in x and y is: a line, a circle or a conic, in the numbers that draw it.
 */
import { distance, dot, type Vec2, vec2 } from "../../../common/vec2";
import type { Polynomial } from "../polynomial";

/** n · p + d = 0, with n of length 1: the left side is the distance from p, with a sign. */
export interface Line {
  readonly kind: "line";
  readonly n: Vec2;
  readonly d: number;
}

export interface Circle {
  readonly kind: "circle";
  readonly center: Vec2;
  readonly r: number;
}

/** Its axes lie along x (a) and y (b). */
interface Ellipse {
  readonly kind: "ellipse";
  readonly center: Vec2;
  readonly a: number;
  readonly b: number;
}

/** y = a(x - x₀)² + y₀, or with x and y exchanged when it lies. */
export interface Parabola {
  readonly kind: "parabola";
  readonly vertex: Vec2;
  readonly a: number;
  readonly lies: boolean;
}

/** Open to both sides along x, or along y when it stands. */
interface Hyperbola {
  readonly kind: "hyperbola";
  readonly center: Vec2;
  /** Half the way between the vertices, and the other axis. */
  readonly a: number;
  readonly b: number;
  readonly stands: boolean;
}

/** All lines of an equation with a letter, "mx - y + 1 = 0": the sums of multiples of two lines, by their factors of x, y and 1. */
export interface Pencil {
  readonly kind: "pencil";
  readonly one: Factors;
  readonly other: Factors;
}
/** y = ax² + bx + c of which some factors are letters: these are undefined. */
export interface OpenParabola {
  readonly kind: "open-parabola";
  readonly factors: readonly [a?: number, b?: number, c?: number];
}
type Factors = readonly [x: number, y: number, c: number];

export type Conic = Ellipse | Parabola | Hyperbola;
export type Curve = Line | Circle | Conic;

/** What statements call them. */
export const CONIC_WORDS = { ellipse: "elip", parabola: "parabol", hyperbola: "hypebol" } as const;
const KINDS = ["ellipse", "parabola", "hyperbola"] as const;

export const conicCalled = (word: string): Conic["kind"] | undefined =>
  KINDS.find((kind) => CONIC_WORDS[kind] === word.toLowerCase());

const NOTHING = 1e-9;

export function lineFrom(x: number, y: number, c: number): Line {
  const size = Math.hypot(x, y);
  return { kind: "line", n: vec2(x / size, y / size), d: c / size };
}

/** The line through p along `way`. */
export const lineAlong = (p: Vec2, way: Vec2): Line => lineFrom(way.y, -way.x, way.x * p.y - way.y * p.x);

/** The place of the line nearest to p. */
export const footOn = ({ n, d }: Line, p: Vec2): Vec2 => {
  const off = dot(n, p) + d;
  return vec2(p.x - off * n.x, p.y - off * n.y);
};

/** Of the sum that is 0 on the curve. Nothing for other curves, and for an equation that no place fulfils. */
export function curveOf(sum: Polynomial): Curve | undefined {
  const of = (letters: string): number => sum.get(letters) ?? 0;
  const isKnown = [...sum].every(([letters, factor]) =>
    /^(?:xx|yy|x|y|)$/.test(letters) ? Number.isFinite(factor) : factor === 0,
  );
  if (!isKnown) return undefined;
  const [x2, y2, x, y, c] = [of("xx"), of("yy"), of("x"), of("y"), of("")];
  if (x2 === 0 && y2 === 0) return x === 0 && y === 0 ? undefined : lineFrom(x, y, c);
  if (y2 === 0) return y === 0 ? undefined : parabola(x2, x, y, c, false);
  if (x2 === 0) return x === 0 ? undefined : parabola(y2, y, x, c, true);
  const center = vec2(-x / (2 * x2), -y / (2 * y2));
  const size = x2 * center.x ** 2 + y2 * center.y ** 2 - c;
  const [aa, bb] = [size / x2, size / y2];
  if (aa * bb < -NOTHING) {
    const [across, along] = [Math.sqrt(Math.abs(aa)), Math.sqrt(Math.abs(bb))];
    const stands = bb > 0;
    return { kind: "hyperbola", center, a: stands ? along : across, b: stands ? across : along, stands };
  }
  if (!(aa > NOTHING && bb > NOTHING)) return undefined;
  const [a, b] = [Math.sqrt(aa), Math.sqrt(bb)];
  return Math.abs(a - b) < NOTHING * a ? { kind: "circle", center, r: a } : { kind: "ellipse", center, a, b };
}

/** Of a sum with one letter besides x and y, which stands in no product with itself. */
export function pencilOf(sum: Polynomial): Pencil | undefined {
  const letters = new Set([...sum.keys()].join("").replace(/[xy]/g, ""));
  const [letter] = letters;
  const isLinear = [...sum.keys()].every((key) => /^[a-z]?[xy]?$/.test(key) && !/^[xy]{2}$/.test(key));
  if (!letter || letters.size > 1 || !isLinear) return undefined;
  const of = (key: string): number => sum.get([...key].sort().join("")) ?? 0;
  return {
    kind: "pencil",
    one: [of("x"), of("y"), of("")],
    other: [of(`${letter}x`), of(`${letter}y`), of(letter)],
  };
}

/** 0 for a line of the pencil. */
export function offPencil({ one: [a, b, c], other: [p, q, r] }: Pencil, { n, d }: Line): number {
  const [x, y, z] = [b * r - c * q, c * p - a * r, a * q - b * p];
  return (x * n.x + y * n.y + z * d) / Math.hypot(x, y, z);
}

/** s·u² + u₁·u + v₁·v + c = 0, where u is x, or y when it lies. */
function parabola(s: number, u1: number, v1: number, c: number, lies: boolean): Parabola {
  const u = -u1 / (2 * s);
  const v = (s * u * u - c) / v1;
  return { kind: "parabola", vertex: lies ? vec2(v, u) : vec2(u, v), a: -s / v1, lies };
}

/** 0 for a place on the curve, and growing with the distance from it. */
export function offCurve(curve: Curve, p: Vec2): number {
  switch (curve.kind) {
    case "line":
      return dot(curve.n, p) + curve.d;
    case "circle":
      return Math.hypot(p.x - curve.center.x, p.y - curve.center.y) - curve.r;
    case "ellipse": {
      const { center, a, b } = curve;
      return Math.hypot((p.x - center.x) / a, (p.y - center.y) / b) - 1;
    }
    case "parabola": {
      const { vertex, a, lies } = curve;
      const [u, v] = [p.x - vertex.x, p.y - vertex.y];
      return lies ? u - a * v * v : v - a * u * u;
    }
    case "hyperbola": {
      const { center, a, b, stands } = curve;
      const [x, y] = [p.x - center.x, p.y - center.y];
      return stands ? (y / a) ** 2 - (x / b) ** 2 - 1 : (x / a) ** 2 - (y / b) ** 2 - 1;
    }
  }
}

/** The foci, left before right and lower before upper; a parabola has one. */
export function fociOf(conic: Conic): Vec2[] {
  if (conic.kind === "parabola") {
    const { vertex, a, lies } = conic;
    const away = 1 / (4 * a);
    return [lies ? vec2(vertex.x + away, vertex.y) : vec2(vertex.x, vertex.y + away)];
  }
  const { center, a, b } = conic;
  const isLevel = conic.kind === "ellipse" ? a > b : !conic.stands;
  const c = Math.sqrt(conic.kind === "ellipse" ? Math.abs(a * a - b * b) : a * a + b * b);
  const way = isLevel ? vec2(c, 0) : vec2(0, c);
  return [-1, 1].map((side) => vec2(center.x + side * way.x, center.y + side * way.y));
}

/** Left before right and lower before upper; of an ellipse those on the longer axis come first. */
export function verticesOf(conic: Conic): Vec2[] {
  if (conic.kind === "parabola") return [conic.vertex];
  const { center, a, b } = conic;
  const across = (half: number): Vec2[] => [-half, half].map((x) => vec2(center.x + x, center.y));
  const up = (half: number): Vec2[] => [-half, half].map((y) => vec2(center.x, center.y + y));
  if (conic.kind === "hyperbola") return conic.stands ? up(a) : across(a);
  return a > b ? [...across(a), ...up(b)] : [...up(b), ...across(a)];
}

export function asymptotesOf({ center, a, b, stands }: Hyperbola): Line[] {
  const [x, y] = stands ? [b, a] : [a, b];
  return [y, -y].map((rise) => lineAlong(center, vec2(x, rise)));
}

export const axisOf = ({ vertex, lies }: Parabola): Line => lineAlong(vertex, lies ? vec2(1, 0) : vec2(0, 1));

/** Beyond the vertex of a parabola, as far as its focus is inside. */
export function directrixOf({ vertex, a, lies }: Parabola): Line {
  const behind = 1 / (4 * a);
  return lies ? lineFrom(1, 0, behind - vertex.x) : lineFrom(0, 1, behind - vertex.y);
}

export const isNear = (a: Vec2, b: Vec2): boolean => distance(a, b) < 1e-6;
