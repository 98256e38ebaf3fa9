/** What the five factors of a conic draw, with the points and lines that belong to it. All of them have axes along Ox and Oy. */
import { type Vec3, vec3 } from "../../common/vec3";
import type { Conic, Line } from "./things";

/** Its half axes lie along x (a) and y (b). */
interface Ellipse {
  readonly kind: "ellipse";
  readonly centre: Vec3;
  readonly a: number;
  readonly b: number;
}
/** y = a(x - x₀)² + y₀, or with x and y exchanged when it lies. */
interface Parabola {
  readonly kind: "parabola";
  readonly vertex: Vec3;
  readonly a: number;
  readonly lies: boolean;
}
/** Open to both sides along x, or along y when it stands. */
interface Hyperbola {
  readonly kind: "hyperbola";
  readonly centre: Vec3;
  /** Half the way between the vertices, and the other axis. */
  readonly a: number;
  readonly b: number;
  readonly stands: boolean;
}
export type Shape = Ellipse | Parabola | Hyperbola;

const NOTHING = 1e-9;

/** Undefined where no place fulfils the equation, and for a pair of lines. */
export function shapeOf({ xx, yy, x, y, one }: Conic): Shape | undefined {
  if (xx === 0 || yy === 0) {
    const lies = xx === 0;
    const [square, own, other] = lies ? [yy, y, x] : [xx, x, y];
    if (square === 0 || other === 0) return undefined;
    const u = -own / (2 * square);
    const v = (square * u * u - one) / other;
    return { kind: "parabola", vertex: lies ? vec3(v, u, 0) : vec3(u, v, 0), a: -square / other, lies };
  }
  const centre = vec3(-x / (2 * xx), -y / (2 * yy), 0);
  const size = xx * centre.x ** 2 + yy * centre.y ** 2 - one;
  const [aa, bb] = [size / xx, size / yy];
  const [across, up] = [Math.sqrt(Math.abs(aa)), Math.sqrt(Math.abs(bb))];
  if (aa * bb < -NOTHING)
    return bb > 0
      ? { kind: "hyperbola", centre, a: up, b: across, stands: true }
      : { kind: "hyperbola", centre, a: across, b: up, stands: false };
  return aa > NOTHING && bb > NOTHING ? { kind: "ellipse", centre, a: across, b: up } : undefined;
}

/** So far to the right and up; where a curve is turned, the other way round. */
const away = ({ x, y }: Vec3, right: number, up: number, isTurned = false): Vec3 =>
  isTurned ? vec3(x + up, y + right, 0) : vec3(x + right, y + up, 0);

/** The foci, left before right and lower before upper; a parabola has one. */
export function fociOf(shape: Shape): Vec3[] {
  if (shape.kind === "parabola") {
    return [away(shape.vertex, 0, 1 / (4 * shape.a), shape.lies)];
  }
  const { centre, a, b } = shape;
  const isLevel = shape.kind === "ellipse" ? a > b : !shape.stands;
  const c = halfFocal(shape);
  return [-c, c].map((far) => away(centre, far, 0, !isLevel));
}

export const CONIC_SIZE = "(?:(?:nửa|bán) )?trục (?:lớn|thực|nhỏ|bé|ảo)|tiêu cự|tâm sai";
/** Of an ellipse or hyperbola, by what it is called */
export function sizeCalled(word: string, shape: Shape | undefined): number {
  if (!shape || shape.kind === "parabola") return Number.NaN;
  const focal = 2 * halfFocal(shape);
  if (/tiêu cự/i.test(word)) return focal;
  if (/tâm sai/i.test(word)) return focal / (2 * shape.a);
  return (/nửa|bán/i.test(word) ? 1 : 2) * (/nhỏ|bé|ảo|cao/i.test(word) ? shape.b : shape.a);
}

/** Half the way between the foci. */
const halfFocal = ({ kind, a, b }: Ellipse | Hyperbola): number =>
  Math.sqrt(kind === "ellipse" ? Math.abs(a * a - b * b) : a * a + b * b);

/** Left before right and lower before upper; of an ellipse those on the longer axis come first. */
export function verticesOf(shape: Shape): Vec3[] {
  if (shape.kind === "parabola") return [shape.vertex];
  const { centre, a, b } = shape;
  const on = (half: number, isUp: boolean): Vec3[] => [-half, half].map((far) => away(centre, far, 0, isUp));
  if (shape.kind === "hyperbola") return on(a, shape.stands);
  return a > b ? [...on(a, false), ...on(b, true)] : [...on(b, true), ...on(a, false)];
}

/** Some places on it, by the turns at which they are seen from its middle */
export function placesOn(conic: Conic, turns: readonly number[]): Vec3[] {
  const shape = shapeOf(conic);
  return turns.flatMap((turn) => {
    const [right, up] = [Math.cos(turn), Math.sin(turn)];
    if (shape?.kind === "ellipse") return [away(shape.centre, shape.a * right, shape.b * up)];
    if (shape?.kind === "hyperbola") {
      const out = Math.sign(right) * Math.hypot(1, up);
      return [away(shape.centre, shape.a * out, shape.b * up, shape.stands)];
    }
    if (!shape) return [];
    // As far from its axis as it is bent
    const side = ((shape.lies ? up : right) / Math.sqrt(Math.abs(shape.a))) * 1.7;
    return [away(shape.vertex, side, shape.a * side * side, shape.lies)];
  });
}

const lineAt = (at: Vec3, x: number, y: number): Line => {
  const size = Math.hypot(x, y);
  return { at, along: vec3(x / size, y / size, 0) };
};

export function asymptotesOf(shape: Shape): Line[] {
  if (shape.kind !== "hyperbola") return [];
  const { centre, a, b, stands } = shape;
  const [x, y] = stands ? [b, a] : [a, b];
  return [y, -y].map((rise) => lineAt(centre, x, rise));
}

export const axisOf = (shape: Shape): Line[] =>
  shape.kind === "parabola"
    ? [lineAt(shape.vertex, Number(shape.lies), Number(!shape.lies))]
    : [lineAt(shape.centre, 1, 0), lineAt(shape.centre, 0, 1)];

/** The line of its foci. */
export function longAxisOf(shape: Shape): Line[] {
  const [one, other] = fociOf(shape);
  return one && other ? [lineAt(one, other.x - one.x, other.y - one.y)] : [];
}

/** Beyond the vertex of a parabola, as far as its focus is inside. */
export function directrixOf(shape: Shape): Line[] {
  if (shape.kind !== "parabola") return [];
  const { vertex, a, lies } = shape;
  return [lineAt(away(vertex, 0, -1 / (4 * a), lies), Number(!lies), Number(lies))];
}
