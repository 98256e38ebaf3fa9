/**
 * The integral of a function of the calculators. The function may throw an error code,
 * which ends the method.
 */
import type { RealFunction } from "./function";
import { fail, valueOrNaN } from "./number";

/** Positive nodes and weights of the 10-point Gauss–Legendre rule on [−1, 1]. */
const GL_X = [
  0.1488743389816312, 0.4333953941292472, 0.6794095682990244, 0.8650633666889845, 0.9739065285171717,
];
const GL_W = [
  0.2955242247147529, 0.2692667193099963, 0.219086362515982, 0.1494513491505806, 0.0666713443086881,
];

/** All ten nodes, with their weights. */
const NODES = GL_X.flatMap((x, i) => [-x, x].map((at) => ({ at, weight: GL_W[i]! })));

/** Weights that continue the polynomial through the ten values to an end of [−1, 1]. */
const weightsAt = (end: number): number[] =>
  NODES.map(({ at }) =>
    NODES.reduce((w, other) => (other.at === at ? w : (w * (end - other.at)) / (at - other.at)), 1),
  );
const END_WEIGHTS = [weightsAt(-1), weightsAt(1)];
/** Between the outermost node and the end. */
const END_GAP = 1 - GL_X[4]!;

/**
 * The rule's value over [a, b]. No node sees the two ends, where the corner of an
 * |x| or a steep rise can hide: `hidden` is the area by which f surprises there.
 */
function gl(f: RealFunction, a: number, b: number): { value: number; hidden: number } {
  const [middle, half] = [(a + b) / 2, (b - a) / 2];
  const ys = NODES.map(({ at }) => f(middle + half * at));
  const surprises = [a, b].map((end, side) =>
    Math.abs(ys.reduce((rest, y, i) => rest - END_WEIGHTS[side]![i]! * y, valueOrNaN(f, end))),
  );
  return {
    value: half * ys.reduce((sum, y, i) => sum + NODES[i]!.weight * y, 0),
    hidden: Math.abs(half) * END_GAP * sumOf(surprises.filter(Number.isFinite), (y) => y),
  };
}

interface Piece {
  a: number;
  b: number;
  left: number;
  right: number;
  /** How much halving changed the value, and what may hide from it: an estimate of its error. */
  change: number;
  depth: number;
}

const MAX_PIECES = 3000;
const MAX_HALVINGS = 60;

/**
 * Adaptive integral: always halves the piece whose value changed most. It fails
 * unless it reaches eight digits, or an error that the caller calls `negligible`.
 */
export function integrate(f: RealFunction, from: number, to: number, negligible = 0): number {
  if (from === to) return 0;
  const halve = (a: number, b: number, value: number, depth: number): Piece => {
    const middle = (a + b) / 2;
    const [first, second] = [gl(f, a, middle), gl(f, middle, b)];
    const [left, right] = [first.value, second.value];
    if (!Number.isFinite(left + right)) fail("Math");
    // The two sides of a pole cancel each other: each has to stand on its own.
    const change = Number.isFinite(valueOrNaN(f, middle))
      ? Math.abs(left + right - value) + first.hidden + second.hidden
      : Math.abs(left) + Math.abs(right);
    return { a, b, left, right, change, depth };
  };
  const quarter = (to - from) / 4;
  const pieces = [0, 1, 2, 3].map((i) => {
    const [a, b] = [from + i * quarter, i === 3 ? to : from + (i + 1) * quarter];
    return halve(a, b, gl(f, a, b).value, 0);
  });
  for (;;) {
    const error = sumOf(pieces, (p) => p.change);
    const size = sumOf(pieces, (p) => Math.abs(p.left) + Math.abs(p.right));
    const worst = pieces.reduce((max, p) => (p.change > max.change ? p : max));
    if (error <= 1e-12 * size || pieces.length >= MAX_PIECES || worst.depth >= MAX_HALVINGS) {
      // What still moves this much after so many halvings has no finite value.
      if (error > Math.max(1e-8 * size, negligible)) return fail("Math");
      const sum = sumOf(pieces, (p) => p.left + p.right);
      return Math.abs(sum) < 1e-14 * size ? 0 : sum;
    }
    const middle = (worst.a + worst.b) / 2;
    pieces.push(halve(middle, worst.b, worst.right, worst.depth + 1));
    Object.assign(worst, halve(worst.a, middle, worst.left, worst.depth + 1));
  }
}

const sumOf = <T>(items: readonly T[], value: (item: T) => number): number =>
  items.reduce((sum, item) => sum + value(item), 0);
