/**
 * What polyhedra hide of each other's edges: a roof stands before the far edges of its house. The language of figures knows only what a solid
 * hides of itself, so this holds for the view that the figure opens with.
 */
import { lerp } from "../../common/vec3";
import { computeConvexHull } from "../../figure/hull";
import { isSegmentVisible } from "../../figure/view";
import { segmentKey } from "../plane_model/figure-names";
import { shown } from "../space_model/drawing-model";
import { towardsViewer } from "../space_model/view";
import { hiddenParts, isBehind } from "./behind-solids";
import type { FigureSheet } from "./figure-sheet";

/** Dashes what would else be drawn as seen. */
export function hideEdges(
  sheet: FigureSheet,
  { th, ph }: { readonly th: number; readonly ph: number },
): void {
  const polyhedra = shown(sheet.model.polyhedra);
  if (polyhedra.length < 2) return;
  const solids = polyhedra.flatMap(
    ({ vertices }) => computeConvexHull(vertices.map(({ x, y, z }) => [x, y, z])) ?? [],
  );
  const isHidden = isBehind(polyhedra, towardsViewer(sheet.view), sheet.figureSize);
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
      const hidden = hiddenParts((share) => isHidden(lerp(from, to, share)));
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
