/**
 * Sides of quadrilaterals that only a question speaks of: "Các đường cao BE, CF. Chứng minh tứ giác BFEC nội tiếp" shows FE, which no
 * clause draws.
 */
import { type ConstructionSpec, isLineLike, type ShapeEntity } from "../plane_model/entities";
import { isCollinear2d, type Pair } from "../plane_model/geometry";
import { Resolver2d } from "../plane_model/resolver";
import { QUADRILATERAL } from "../plane_phrases/words";
import { CAPITALS_END, sortedPairKey } from "../text/labels";
import { all, listOf, named, phrase } from "../text/phrase";

const QUADS = phrase`${QUADRILATERAL} ${named("names", listOf(`[A-Z]{4}${CAPITALS_END}`, 1))}`;

/** The lines of a shape that are seen. */
function linesOf(shape: ShapeEntity, resolver: Resolver2d): Pair[] {
  if ("visible" in shape && shape.visible === false) return [];
  const line = isLineLike(shape) && resolver.line(shape.name);
  if (line) return [line];
  const vertices = shape.kind === "polygon" ? shape.vertices : [];
  const corners = vertices.flatMap((vertex) => resolver.point(vertex) ?? []);
  return corners.map((corner, i) => [corner, corners[(i + 1) % corners.length]!]);
}

/** The construction with those sides that lie on no line of it. */
export function drawAskedSides(spec: ConstructionSpec, asked: readonly string[]): ConstructionSpec {
  const names = asked
    .flatMap((text) => all(QUADS, text))
    .flatMap((quads) => quads.names.match(/[A-Z]{4}/g) ?? []);
  const resolver = new Resolver2d(spec);
  const lines = names.length > 0 ? spec.shapes.flatMap((shape) => linesOf(shape, resolver)) : [];
  const isOpen = (p1: string, p2: string): boolean => {
    const [a, b] = [resolver.point(p1), resolver.point(p2)];
    return !!a && !!b && !lines.some(([u, v]) => isCollinear2d(u, v, a) && isCollinear2d(u, v, b));
  };
  const sides = names
    .filter((name) => [...name].every((corner) => resolver.point(corner)))
    .flatMap((name) => [...name].map((p1, i) => [p1, name.charAt((i + 1) % 4)] as const))
    .filter(([p1, p2]) => isOpen(p1, p2));
  const added = new Map(sides.map(([p1, p2]) => [sortedPairKey(p1, p2), { p1, p2 }]));
  const segments = [...added].map(
    ([key, ends]): ShapeEntity => ({ name: `${key}_q`, kind: "segment", ...ends }),
  );
  return segments.length > 0 ? { ...spec, shapes: [...spec.shapes, ...segments] } : spec;
}
