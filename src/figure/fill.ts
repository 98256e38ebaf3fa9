/** How far a figure can be zoomed so that what is seen of it fills its frame. */
import { clamp } from "../common/number";
import type { Box, CompiledFigure, FigureViewState, ScreenPoint } from "./types";
import { cross, length, type Point3, sub, unit } from "./vector";
import {
  arcPoints,
  axisEnds,
  getCameraBasis,
  hyperbolaReach,
  isCoordinatePlane,
  listSeen,
  makeProjector,
} from "./view";

/** Shares of the frame: of a figure on a page, and in the studio, which needs room to draw. */
export const PAGE_SHARE = 0.85;
export const STUDIO_SHARE = 0.75;

const LEAST = 0.3;
const MOST = 3;

type Reach = readonly [x: number, y: number];

/**
 * The zoom at which the figure takes its share of the frame's width or height, wherever it is seen now. A coordinate
 * plane has no end that could be measured: its fit is what fills the frame.
 */
export function zoomToFill(
  figure: CompiledFigure,
  { mode3, th, ph }: FigureViewState,
  box: Box,
  share: number,
): number {
  const projector = makeProjector(figure, { mode3, th, ph }, box);
  if (isCoordinatePlane(figure, projector.mode3)) return 1;
  const [cx, cy] = [box.x + box.w / 2, box.y + box.h / 2];
  let [across, down] = [0, 0];
  const include = (p: Point3 | undefined, [rx, ry]: Reach = [0, 0]): void => {
    if (!p) return;
    const [x, y]: ScreenPoint = projector.scr(p);
    if (!Number.isFinite(x + y)) return;
    across = Math.max(across, Math.abs(x - cx) + rx * projector.scale);
    down = Math.max(down, Math.abs(y - cy) + ry * projector.scale);
  };
  const { right, up } = projector.mode3
    ? getCameraBasis(projector.th, projector.ph)
    : { right: [1, 0, 0] as const, up: [0, 1, 0] as const };
  /** A disc seen aslant reaches less far. */
  const discReach = (r: number, normal: Point3): Reach => {
    const along = (d: Point3): number => Math.abs(r) * length(cross(normal, d));
    return [along(right), along(up)];
  };
  const at = (name: string): Point3 | undefined => figure.pts.get(name);
  const level: Point3 = [0, 0, 1];

  for (const name of listSeen(figure)) include(at(name));
  for (const { c, r } of figure.circles) include(at(c), discReach(r, level));
  for (const { c, a, b } of figure.ellipses) include(at(c), discReach(Math.max(a, b), level));
  for (const hyperbola of figure.hyperbolas)
    include(at(hyperbola.c), discReach(Math.max(...hyperbolaReach(hyperbola)), level));
  for (const { o, r } of figure.spheres) include(at(o), [Math.abs(r), Math.abs(r)]);
  for (const { s, o, r } of figure.cones) {
    const [apex, base] = [at(s), at(o)];
    if (apex && base) include(base, discReach(r, unit(sub(apex, base))));
    include(apex);
  }
  for (const { o1, o2, r, r2 = r } of figure.cylinders) {
    const [bottom, top] = [at(o1), at(o2)];
    if (!bottom || !top) continue;
    const axis = unit(sub(top, bottom));
    include(bottom, discReach(r, axis));
    include(top, discReach(r2, axis));
  }
  for (const { o, a, b } of figure.arcs) {
    const [centre, from, to] = [at(o), at(a), at(b)];
    if (centre && from && to) for (const p of arcPoints(centre, from, to, projector.mode3)) include(p);
  }
  if (figure.axes) for (const end of axisEnds(figure.axes.len)) include(end);
  const most = Math.max(across / box.w, down / box.h);
  return most > 0 ? clamp(share / (2 * most), LEAST, MOST) : 1;
}
