/**
 * What polyhedra hide of each other's edges: a roof stands before the far edges of its house. The language of figures knows only what a solid
 * hides of itself, so this holds for the view that the figure opens with.
 */
import { dot, lerp, sub, type Vec3 } from "../../common/vec3";
import { computeConvexHull } from "../../figure/hull";
import { isSegmentVisible } from "../../figure/view";
import { segmentKey } from "../plane_model/figure-names";
import { type DrawPolyhedron, shown } from "../space_model/drawing-model";
import { towardsViewer } from "../space_model/view";
import type { FigureSheet } from "./figure-sheet";

const PIECES = 40;
/** In sizes of the figure: so thick a solid must be where it hides something. */
const THICK = 0.01;
/** A shorter part of an edge is no more than a speck. */
const SHORTEST = 0.08;

/** How far a way leads through a solid */
function wayThrough({ faces }: DrawPolyhedron, from: Vec3, way: Vec3): number {
  let [enters, leaves] = [0, Number.POSITIVE_INFINITY];
  for (const { center, normal } of faces) {
    const [height, slope] = [dot(sub(from, center), normal), dot(way, normal)];
    if (Math.abs(slope) < 1e-9) {
      if (height > -1e-6) return 0;
    } else if (slope > 0) leaves = Math.min(leaves, -height / slope);
    else enters = Math.max(enters, -height / slope);
  }
  return leaves - enters;
}

/** From where to where an edge is hidden, as shares of its length */
function hiddenParts(isHidden: (share: number) => boolean): readonly (readonly [from: number, to: number])[] {
  const parts: [number, number][] = [];
  for (let i = 0; i < PIECES; i += 1) {
    if (!isHidden((i + 0.5) / PIECES)) continue;
    const last = parts.at(-1);
    if (last && last[1] > (i - 0.5) / PIECES) last[1] = (i + 1) / PIECES;
    else parts.push([i / PIECES, (i + 1) / PIECES]);
  }
  return parts
    .map(([from, to]) => [from < SHORTEST ? 0 : from, to > 1 - SHORTEST ? 1 : to] as const)
    .filter(([from, to]) => to - from > SHORTEST);
}

/** Dashes what would else be drawn as seen. */
export function hideEdges(
  sheet: FigureSheet,
  { th, ph }: { readonly th: number; readonly ph: number },
): void {
  const polyhedra = shown(sheet.model.polyhedra);
  if (polyhedra.length < 2) return;
  const toViewer = towardsViewer(sheet.view);
  const solids = polyhedra.flatMap(
    ({ vertices }) => computeConvexHull(vertices.map(({ x, y, z }) => [x, y, z])) ?? [],
  );
  const isBefore = (place: Vec3) =>
    polyhedra.some((solid) => wayThrough(solid, place, toViewer) > THICK * sheet.figureSize);
  const done = new Set<string>();
  for (const { vertexIds, edges } of polyhedra) {
    const names = sheet.namesOf(vertexIds);
    for (const { v1, v2, a: from, b: to } of names.length === vertexIds.length ? edges : []) {
      const [a, b] = [names[v1]!, names[v2]!];
      const key = segmentKey(a, b);
      if (done.has(key) || sheet.drawn.has(key)) continue;
      done.add(key);
      const [start, end] = [from, to].map(({ x, y, z }) => [x, y, z] as const);
      if (!isSegmentVisible({ solids }, true, th, ph, [...start!], [...end!])) continue;
      const hidden = hiddenParts((share) => isBefore(lerp(from, to, share)));
      if (hidden.length === 0) continue;
      sheet.drawSegment(a, b, "dut");
      // What is seen of it lies over the dashes.
      const stops = [0, ...hidden.flat(), 1];
      for (let i = 0; i < stops.length; i += 2) {
        const [low, high] = [stops[i]!, stops[i + 1]!];
        const nameAt = (share: number) =>
          share === 0 ? a : share === 1 ? b : sheet.mintBetween(a, b, share);
        if (high > low) sheet.drawSegment(nameAt(low), nameAt(high), "lien");
      }
    }
  }
}
