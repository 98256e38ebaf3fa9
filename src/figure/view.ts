/**
 * From world points to canvas pixels. The projection is parallel: a plane view looks at
 * the figure from straight above, a space view from a camera given by two angles.
 * Drawing and picking both go through here, so what is picked is what is drawn.
 */
import { clamp } from "../common/number";
import type {
  Box,
  CompiledFigure,
  FigureFit,
  FigureHyperbola,
  FigureParabola,
  FigureSegment,
  FigureViewState,
  HullFace,
  Projector,
  Rect,
  ScreenPoint,
} from "./types";
import {
  add,
  along,
  cross,
  distance,
  dot,
  isFinitePoint,
  length,
  midpoint,
  type Point3,
  scale,
  sub,
  unit,
} from "./vector";

const DEFAULT_YAW = -0.45;
const DEFAULT_PITCH = 0.32;
const EMPTY_FIT: FigureFit = { center: [0, 0, 0], baseScale: 55 };

// Camera

/** Right-handed unit vectors; `view` points from the figure to the viewer. */
export function getCameraBasis(th: number, ph: number): { right: Point3; up: Point3; view: Point3 } {
  const [ct, st, cp, sp] = [Math.cos(th), Math.sin(th), Math.cos(ph), Math.sin(ph)];
  return { right: [ct, -st, 0], up: [st * sp, ct * sp, cp], view: [-cp * st, -cp * ct, sp] };
}

export const getViewDirection = (th: number, ph: number): Point3 => getCameraBasis(th, ph).view;

/** How far p lies across, upward and towards the viewer, from the centre. */
export function rotateViewPoint(p: Point3, center: Point3, th: number, ph: number): Point3 {
  const { right, up, view } = getCameraBasis(th, ph);
  const q = sub(p, center);
  return [dot(q, right), dot(q, up), dot(q, view)];
}

export function makeProjector(figure: CompiledFigure, view: FigureViewState, box: Box): Projector {
  const mode3 = view.mode3 !== false;
  const th = view.th ?? DEFAULT_YAW;
  const ph = view.ph ?? DEFAULT_PITCH;
  const figPan = view.pan ?? [0, 0];
  const fit = computeAutoFitBounds(figure, mode3, box.w, box.h);
  const size = (view.baseScale || fit.baseScale) * (view.zoom || 1);
  const { right, up } = mode3 ? getCameraBasis(th, ph) : FROM_ABOVE;
  const center = view.center ?? frameSeen(figure, view, fit.center)?.middle ?? fit.center;
  const originX = box.x + box.w / 2 + figPan[0];
  const originY = box.y + box.h / 2 + figPan[1];
  const scr = (p: Point3): ScreenPoint => {
    const q = sub(p, center);
    return [originX + dot(q, right) * size, originY - dot(q, up) * size];
  };
  return { scr, center, scale: size, mode3, th, ph, figPan };
}

const FROM_ABOVE: Readonly<Record<"right" | "up", Point3>> = { right: [1, 0, 0], up: [0, 1, 0] };
/** What is seen at a point, and how far it reaches from there across and upward. */
type Seen = readonly [at: Point3, across: number, upward: number];

/** All that fills the frame. Points that are hidden don't, unless something drawn ends there. */
function listSeen(figure: CompiledFigure, { right, up }: typeof FROM_ABOVE, mode3: boolean): Seen[] {
  const { pts, order, hidden, segs, vecs, fills, tags, cones, cylinders } = figure;
  const at = (name: string): Point3 | undefined => pts.get(name);
  /** A disc that is seen aslant reaches less far than a ball. */
  const around = (p: Point3 | undefined, r = 0, normal?: Point3): Seen[] => {
    const reach = (way: Point3): number => Math.abs(r) * (normal ? length(cross(normal, way)) : 1);
    return p ? [[p, reach(right), reach(up)]] : [];
  };
  const level: Point3 = [0, 0, 1];
  const names = [
    ...order.filter((name) => !hidden.has(name)),
    ...[...segs, ...vecs].flatMap(({ a, b }) => [a, b]),
    ...fills.flatMap((fill) => fill.names),
    ...tags.map(({ n }) => n),
  ];
  const upright = [...cylinders, ...cones.map(({ s, o, r }) => ({ o1: o, o2: s, r, r2: 0 }))];
  return [
    ...names.flatMap((name) => around(at(name))),
    ...figure.circles.flatMap(({ c, r }) => around(at(c), r, level)),
    ...figure.ellipses.flatMap(({ c, a, b }) => around(at(c), Math.max(a, b), level)),
    ...figure.hyperbolas.flatMap((curve) => around(at(curve.c), Math.max(...hyperbolaReach(curve)), level)),
    ...figure.spheres.flatMap(({ o, r }) => around(at(o), r)),
    ...upright.flatMap(({ o1, o2, r, r2 = r }) => {
      const [from, to] = [at(o1), at(o2)];
      const axis = from && to && unit(sub(to, from));
      return axis ? [...around(from, r, axis), ...around(to, r2, axis)] : [];
    }),
    ...figure.arcs.flatMap(({ o, a, b, sector }) => {
      const [centre, from, to] = [at(o), at(a), at(b)];
      if (!centre || !from || !to) return [];
      const rim = arcPoints(centre, from, to, mode3);
      return (sector ? [centre, ...rim] : rim).flatMap((p) => around(p));
    }),
    ...(figure.axes ? axisEnds(figure.axes.len).flatMap((end) => around(end)) : []),
  ].filter(([p, ...reach]) => [...p, ...reach].every(Number.isFinite));
}

/**
 * The middle of what is seen from somewhere, and how far that reaches across and upward, in units of the figure. A coordinate plane has no
 * end that could be measured.
 */
export function frameSeen(
  figure: CompiledFigure,
  { mode3 = true, th, ph }: FigureViewState,
  from: Point3 = [0, 0, 0],
): { middle: Point3; reach: readonly number[] } | undefined {
  const screen = mode3 ? getCameraBasis(th ?? DEFAULT_YAW, ph ?? DEFAULT_PITCH) : FROM_ABOVE;
  const seen = isCoordinatePlane(figure, mode3) ? [] : listSeen(figure, screen, mode3);
  if (seen.length === 0) return undefined;
  const ends = [screen.right, screen.up].map((way, i) =>
    [-1, 1].map((side) =>
      Math.max(...seen.map(([p, ...reach]) => side * dot(sub(p, from), way) + reach[i]!)),
    ),
  );
  const [x, y] = ends.map(([low, high]) => (high! - low!) / 2);
  return {
    middle: along(along(from, screen.right, x!), screen.up, y!),
    reach: ends.map(([low, high]) => (low! + high!) / 2),
  };
}

/** Plane axes seen in the plane: a coordinate plane, not a space with axes. */
export const isCoordinatePlane = ({ axes }: CompiledFigure, mode3: boolean): boolean =>
  axes?.dim === 2 && !mode3;

/** Where the axes of a space end; they begin in its origin. */
const axisEnds = (length: number): Point3[] => [
  [length, 0, 0],
  [0, length, 0],
  [0, 0, length],
];

/** The centre and scale that show the whole figure, whichever way it is turned. */
export function computeAutoFitBounds(
  figure: CompiledFigure,
  mode3: boolean,
  boxW: number,
  boxH: number,
): FigureFit {
  const extent = extentPoints(figure).filter(isFinitePoint);
  if (extent.length === 0) return EMPTY_FIT;
  const bound = (pick: (a: number, b: number) => number): Point3 =>
    extent.reduce((a, b) => [pick(a[0], b[0]), pick(a[1], b[1]), pick(a[2], b[2])]);
  const low = bound(Math.min);
  const span = sub(bound(Math.max), low);
  const middle = along(low, span, 0.5);
  const center: Point3 = mode3 ? middle : [middle[0], middle[1], 0];
  if (isCoordinatePlane(figure, mode3)) {
    const baseScale = 0.82 * Math.min(boxW / Math.max(span[0], 1), boxH / Math.max(span[1], 1));
    return { center, baseScale };
  }
  const size = Math.max(Math.hypot(...span), 1);
  return { center, baseScale: ((0.74 * Math.min(boxW, boxH)) / size) * (mode3 ? 1.05 : 1.22) };
}

function extentPoints({
  pts,
  axes,
  circles,
  ellipses,
  hyperbolas,
  cones,
  cylinders,
  spheres,
}: CompiledFigure): Point3[] {
  const points = [...pts.values()];
  const around = (name: string, reach: Point3) => {
    const center = pts.get(name);
    if (center) points.push(sub(center, reach), add(center, reach));
  };
  if (axes) {
    const L = axes.len;
    points.push([0, 0, 0]);
    if (axes.dim === 2) points.push([-L, -L, 0], [L, L, 0]);
    else points.push(...axisEnds(L));
  }
  for (const { c, r } of circles) around(c, [r, r, 0]);
  for (const { c, a, b } of ellipses) around(c, [a, b, 0]);
  for (const hyperbola of hyperbolas) around(hyperbola.c, [...hyperbolaReach(hyperbola), 0]);
  for (const { o, r } of cones) around(o, [r, r, 0]);
  for (const { o1, o2, r } of cylinders) for (const o of [o1, o2]) around(o, [r, r, 0]);
  for (const { o, r } of spheres) around(o, [r, r, r]);
  return points;
}

// Segments

/**
 * Whether a segment is drawn as visible. A segment in the surface of a solid takes the
 * visibility of its faces, one through the body is hidden; what lies outside stays visible.
 */
export function isSegmentVisible(
  { solids }: Pick<CompiledFigure, "solids">,
  mode3: boolean,
  th: number,
  ph: number,
  a: Point3,
  b: Point3,
): boolean {
  if (!mode3) return true;
  const toViewer = getViewDirection(th, ph);
  const middle = midpoint(a, b);
  const height = (face: HullFace, p: Point3) => dot(face.n, p) - face.d;
  const isBeside = ({ planes, eps }: (typeof solids)[number]) =>
    planes.some((face) => height(face, middle) > 12 * eps);
  // Of bodies that stand together, one whose surface holds the segment tells of it before one that only has a face in the same plane.
  const own = solids.filter((solid) => !isBeside(solid));
  for (const { planes, eps } of [...own, ...solids.filter(isBeside)]) {
    const near = 12 * eps;
    const faces = planes.filter((f) => Math.abs(height(f, a)) < near && Math.abs(height(f, b)) < near);
    if (faces.length > 0) return faces.some((face) => dot(face.n, toViewer) > 1e-8);
    if (planes.length > 0 && planes.every((face) => height(face, middle) < -near)) return false;
  }
  return true;
}

/** One segment for each pair of ends: of several statements the later explicit style wins. */
export function getDeduplicatedSegments({ segs }: CompiledFigure): FigureSegment[] {
  const merged = new Map<string, FigureSegment>();
  for (const next of segs) {
    const key = next.a < next.b ? `${next.a} ${next.b}` : `${next.b} ${next.a}`;
    const kept = merged.get(key);
    merged.set(key, kept ? mergeSegments(kept, next) : next);
  }
  return [...merged.values()];
}

function mergeSegments(kept: FigureSegment, next: FigureSegment): FigureSegment {
  const { a, b, st } = kept;
  return {
    a,
    b,
    st: {
      color: next.st.color ?? st.color,
      dash: next.st.dash ?? st.dash,
      thick: next.st.thick || st.thick,
    },
    line: next.fromSolid ? kept.line : next.line,
    ...(kept.fromSolid && next.fromSolid && { fromSolid: true }),
  };
}

// Curves, as world points

/** Two unit vectors that are perpendicular to the unit vector `axis` and to each other. */
export function makeOrthonormalBasis(axis: Point3): { u: Point3; v: Point3 } {
  const u = unit(cross(Math.abs(axis[2]) < 0.9 ? [0, 0, 1] : [1, 0, 0], axis));
  return { u, v: unit(cross(axis, u)) };
}

/** n + 1 values from `from` to `to`. */
const steps = (from: number, to: number, n: number): number[] =>
  Array.from({ length: n + 1 }, (_, i) => from + ((to - from) * i) / n);

/** An ellipse in the horizontal plane through its centre, closed; a circle when rx = ry. */
export function sampleEllipsePoints(center: Point3, rx: number, ry: number, n = 96): Point3[] {
  return turnPoints(center, [rx, 0, 0], [0, ry, 0], 0, 2 * Math.PI, n);
}

/**
 * The arc around o from a towards b: in the plane counter-clockwise, in space the shorter way.
 * Empty when there is none.
 */
export function arcPoints(o: Point3, a: Point3, b: Point3, mode3: boolean, n = 48): Point3[] {
  const r = distance(o, a);
  if (r < 1e-9) return [];
  if (!mode3) {
    const from = Math.atan2(a[1] - o[1], a[0] - o[0]);
    let to = Math.atan2(b[1] - o[1], b[0] - o[0]);
    while (to <= from + 1e-9) to += 2 * Math.PI;
    return turnPoints(o, [r, 0, 0], [0, r, 0], from, to, n);
  }
  const u = unit(sub(a, o));
  const toB = sub(b, o);
  const aside = along(toB, u, -dot(toB, u));
  if (length(aside) < 1e-9) return [];
  const sweep = Math.atan2(length(aside), dot(toB, u));
  return turnPoints(o, scale(u, r), scale(unit(aside), r), 0, sweep, n);
}

/** The points o + u cos t + v sin t, for n equal steps of t. */
export function turnPoints(o: Point3, u: Point3, v: Point3, from = 0, to = 2 * Math.PI, n = 96): Point3[] {
  return steps(from, to, n).map((t) => along(along(o, u, Math.cos(t)), v, Math.sin(t)));
}

/** The part of a parabola that can be seen in a screen rectangle of the plane view. */
export function sampleParabolaPoints(
  { a, orient }: Pick<FigureParabola, "a" | "orient">,
  vertex: Point3,
  rect: Rect,
  box: Box,
  view: Pick<Projector, "center" | "scale" | "figPan">,
  n = 160,
): Point3[] {
  const { xMin, xMax, yMin, yMax } = screenRectToWorldBounds(rect, box, view);
  const isUpright = orient === "doc";
  // The curve is main = a · side², from the vertex; it leaves the rectangle at `reach`.
  const [vSide, vMain] = isUpright ? [vertex[0], vertex[1]] : [vertex[1], vertex[0]];
  const [sideMin, sideMax, mainMin, mainMax] = isUpright
    ? [xMin, xMax, yMin, yMax]
    : [yMin, yMax, xMin, xMax];
  const reach = Math.max(0, a > 0 ? mainMax - vMain : vMain - mainMin);
  const half = Math.sqrt(reach / Math.abs(a)) + 0.5;
  const from = Math.max(sideMin - 0.5, vSide - half);
  const to = Math.min(sideMax + 0.5, vSide + half);
  if (!(to > from)) return [];
  return steps(from, to, n).map((side) => {
    const main = vMain + a * (side - vSide) ** 2;
    return isUpright ? [side, main, vertex[2]] : [main, side, vertex[2]];
  });
}

/** As much of a hyperbola, from its centre along x and y, as shows how it bends. */
export function hyperbolaReach({
  a,
  b,
  orient,
}: Pick<FigureHyperbola, "a" | "b" | "orient">): [number, number] {
  return orient === "doc" ? [1.6 * b, 1.6 * a] : [1.6 * a, 1.6 * b];
}

/** What can be seen of the two branches of a hyperbola in a screen rectangle of the plane view. */
export function sampleHyperbolaPoints(
  { a, b, orient }: Pick<FigureHyperbola, "a" | "b" | "orient">,
  [x, y, z]: Point3,
  rect: Rect,
  box: Box,
  view: Pick<Projector, "center" | "scale" | "figPan">,
  n = 120,
): Point3[][] {
  const { xMin, xMax, yMin, yMax } = screenRectToWorldBounds(rect, box, view);
  const isUpright = orient === "doc";
  // Along the branches the other coordinate is b · sinh t.
  const far = isUpright ? Math.max(xMax - x, x - xMin) : Math.max(yMax - y, y - yMin);
  const end = Math.asinh(Math.max(far, b) / b);
  return [-1, 1].map((side) =>
    steps(-end, end, n).map((t) => {
      const [main, other] = [side * a * Math.cosh(t), b * Math.sinh(t)];
      return isUpright ? [x + other, y + main, z] : [x + main, y + other, z];
    }),
  );
}

// The screen

/** The box and a little around it, so that cut lines end out of sight. */
export const getClipRect = ({ x, y, w, h }: Box): Rect => ({
  xmin: x - 20,
  xmax: x + w + 20,
  ymin: y - 20,
  ymax: y + h + 20,
});

/** The part of the plane that a screen rectangle shows in the plane view. */
export function screenRectToWorldBounds(
  rect: Rect,
  box: Box,
  { center, scale, figPan }: Pick<Projector, "center" | "scale" | "figPan">,
): { xMin: number; xMax: number; yMin: number; yMax: number } {
  const x = (px: number) => center[0] + (px - box.x - box.w / 2 - figPan[0]) / scale;
  const y = (py: number) => center[1] - (py - box.y - box.h / 2 - figPan[1]) / scale;
  return { xMin: x(rect.xmin), xMax: x(rect.xmax), yMin: y(rect.ymax), yMax: y(rect.ymin) };
}

/** The part of a + t (b - a), t from tMin to tMax, inside a rectangle. */
export function clipLineToRect(
  a: ScreenPoint,
  b: ScreenPoint,
  rect: Rect,
  tMin: number,
  tMax: number,
): [ScreenPoint, ScreenPoint] | null {
  const dx = b[0] - a[0];
  const dy = b[1] - a[1];
  if (Math.hypot(dx, dy) < 1e-9) return null;
  let [from, to] = [tMin, tMax];
  const edges = [
    [-dx, a[0] - rect.xmin],
    [dx, rect.xmax - a[0]],
    [-dy, a[1] - rect.ymin],
    [dy, rect.ymax - a[1]],
  ] as const;
  for (const [outward, room] of edges) {
    if (Math.abs(outward) < 1e-12) {
      if (room < 0) return null;
    } else if (outward < 0) from = Math.max(from, room / outward);
    else to = Math.min(to, room / outward);
    if (from > to) return null;
  }
  if (!Number.isFinite(from) || !Number.isFinite(to)) return null;
  return [
    [a[0] + from * dx, a[1] + from * dy],
    [a[0] + to * dx, a[1] + to * dy],
  ];
}

/** In px²; infinite for a segment too short to be seen. */
export function distToSegmentSq2D(a: ScreenPoint, b: ScreenPoint, x: number, y: number): number {
  const [dx, dy] = [b[0] - a[0], b[1] - a[1]];
  const size = dx * dx + dy * dy;
  if (size < 1) return Number.POSITIVE_INFINITY;
  const t = clamp(((x - a[0]) * dx + (y - a[1]) * dy) / size, 0, 1);
  return (a[0] + t * dx - x) ** 2 + (a[1] + t * dy - y) ** 2;
}
