/**
 * Is each drawn shape what the statement calls it? Corners may come from other
 * steps than the shape's own, and then nothing but this check holds them to it.
 */
import { add, distance, dot, length, sub, type Vec2 } from "../../common/vec2";
import type { ConstructionSpec } from "./entities";
import type { DrawShapeIntent, Intent2d, Shape } from "./intents";
import { Resolver2d } from "./resolver";

const TOLERANCE = 2e-3;

const isClose = (a: number, b: number): boolean => Math.abs(a - b) <= TOLERANCE * Math.max(a, b);
const isRight = (p: Vec2, at: Vec2, q: Vec2): boolean =>
  Math.abs(dot(sub(p, at), sub(q, at))) <= TOLERANCE * distance(p, at) * distance(q, at);
const isParallel = (a: Vec2, b: Vec2, c: Vec2, d: Vec2): boolean => {
  const [u, v] = [sub(b, a), sub(d, c)];
  return Math.abs(u.x * v.y - u.y * v.x) <= TOLERANCE * length(u) * length(v);
};

type Form = (a: Vec2, b: Vec2, c: Vec2, d: Vec2) => boolean;
const isParallelogram: Form = (a, b, c, d) =>
  length(sub(add(a, c), add(b, d))) <= TOLERANCE * 2 * distance(a, c);
const isRectangle: Form = (a, b, c, d) => isParallelogram(a, b, c, d) && isRight(d, a, b);
const isRhombus: Form = (a, b, c, d) =>
  isParallelogram(a, b, c, d) && isClose(distance(a, b), distance(b, c));
/** The statement may name the corners so that either pair of sides is parallel. */
const isTrapezoid: Form = (a, b, c, d) => isParallel(a, b, c, d) || isParallel(b, c, d, a);

const QUADRILATERALS: { [S in Shape]?: Form } = {
  square: (a, b, c, d) => isRectangle(a, b, c, d) && isRhombus(a, b, c, d),
  rectangle: isRectangle,
  rhombus: isRhombus,
  parallelogram: isParallelogram,
  trapezoid: isTrapezoid,
};

type TriangleForm = (a: Vec2, b: Vec2, c: Vec2) => boolean;
const TRIANGLES = new Map<string, TriangleForm>([
  [
    "equilateral",
    (a, b, c) => isClose(distance(a, b), distance(b, c)) && isClose(distance(a, b), distance(a, c)),
  ],
  ["isoceles-BC", (a, b, c) => isClose(distance(a, b), distance(a, c))],
  ["isoceles-CA", (a, b, c) => isClose(distance(b, a), distance(b, c))],
  ["isoceles-AB", (a, b, c) => isClose(distance(c, a), distance(c, b))],
  ["right-at-A", (a, b, c) => isRight(b, a, c)],
  ["right-at-B", (a, b, c) => isRight(a, b, c)],
  ["right-at-C", (a, b, c) => isRight(a, c, b)],
]);

/** The shapes that don't have the form the rules read. */
export function findMisshapen(intents: readonly Intent2d[], spec: ConstructionSpec): DrawShapeIntent[] {
  const resolver = new Resolver2d(spec);
  const hasForm = ({ shape, variant, labels }: DrawShapeIntent): boolean => {
    const [a, b, c, d] = labels.map((label) => resolver.point(label));
    if (!a || !b || !c) return true;
    if (shape === "triangle") return TRIANGLES.get(variant)?.(a, b, c) ?? true;
    return !d || (QUADRILATERALS[shape]?.(a, b, c, d) ?? true);
  };
  return intents.filter((intent) => intent.op === "draw-shape").filter((shape) => !hasForm(shape));
}
