/**
 * The simple shapes, dragged over a box: their outlines, drawing and hits. Angles run
 * clockwise on the page from the right.
 */
import { distanceToSegment, type Vec2 } from "../../common/vec2";
import type { Box, DashStyle, ObjectBounds, SimpleShapeObject } from "./model";
import { lineWidthOf, resolveInkColor } from "./style";

const FULL_TURN = 2 * Math.PI;

/**
 * A drag may run in any direction: from (100, 80) to (40, 120) gives x 40, y 80, w 60, h 40.
 */
export const normalBox = ({ x1, y1, x2, y2 }: Box): ObjectBounds => ({
  x: Math.min(x1, x2),
  y: Math.min(y1, y2),
  w: Math.abs(x2 - x1),
  h: Math.abs(y2 - y1),
});

/** Corners at equal angles on the ellipse in the box; `radius` may vary from corner to corner. */
function ring(
  { x, y, w, h }: ObjectBounds,
  count: number,
  start: number,
  drop = 0,
  radius: (i: number) => number = () => 1,
): Vec2[] {
  // Page y grows downwards, so growing angles run clockwise. `drop` is a share of the height that
  // moves the whole ring down.
  return Array.from({ length: count }, (_, i) => {
    const angle = start + (FULL_TURN * i) / count;
    return {
      x: x + w / 2 + (w / 2) * radius(i) * Math.cos(angle),
      y: y + h / 2 + (h / 2) * radius(i) * Math.sin(angle) + drop * h,
    };
  });
}

const at = ({ x, y, w, h }: ObjectBounds, ...places: [u: number, v: number][]): Vec2[] =>
  places.map(([u, v]) => ({ x: x + u * w, y: y + v * h }));

const UP = -Math.PI / 2;

/**
 * A kind that is not listed here is drawn and hit as a rectangle. The drop centres figures that do
 * not reach the bottom of their ellipse: in a box 100 high the pentagon would span 0 to 90.5, and
 * 0.05 makes that 5 to 95.5. The star's odd corners are the inner ones.
 */
const POLYGONS: ReadonlyMap<string, (box: ObjectBounds) => Vec2[]> = new Map([
  ["triangle", (box: ObjectBounds) => at(box, [0.5, 0], [1, 1], [0, 1])],
  ["rtriangle", (box: ObjectBounds) => at(box, [0, 0], [1, 1], [0, 1])],
  ["diamond", (box: ObjectBounds) => at(box, [0.5, 0], [1, 0.5], [0.5, 1], [0, 0.5])],
  ["pentagon", (box: ObjectBounds) => ring(box, 5, UP, 0.05)],
  ["hexagon", (box: ObjectBounds) => ring(box, 6, 0)],
  ["star", (box: ObjectBounds) => ring(box, 10, UP, 0.04, (i) => (i % 2 ? 0.42 : 1))],
]);

const rectangle = (box: ObjectBounds): Vec2[] => at(box, [0, 0], [1, 0], [1, 1], [0, 1]);

/**
 * Drawing and hit test share this radius. At 0.18 of the shorter side, two corners leave 0.64 of
 * it straight, so they cannot meet.
 */
const cornerRadius = ({ w, h }: ObjectBounds): number => 0.18 * Math.min(w, h);

/** An ellipse of no width is still a line. */
const ellipseBox = ({ x, y, w, h }: ObjectBounds): ObjectBounds => {
  // The centre stays put while a radius grows: width 0 at x = 10 becomes width 1 from 9.5.
  const rx = Math.max(0.5, w / 2);
  const ry = Math.max(0.5, h / 2);
  return { x: x + w / 2 - rx, y: y + h / 2 - ry, w: 2 * rx, h: 2 * ry };
};

function sshapePath(shape: SimpleShapeObject): Path2D {
  const path = new Path2D();
  const box = normalBox(shape);
  if (shape.kind === "ellipse") {
    const { x, y, w, h } = ellipseBox(box);
    path.ellipse(x + w / 2, y + h / 2, w / 2, h / 2, 0, 0, FULL_TURN);
    path.closePath();
  } else if (shape.kind === "rrect" && "roundRect" in path) {
    path.roundRect(box.x, box.y, box.w, box.h, cornerRadius(box));
  } else {
    // Also takes the rounded rectangle where the browser has no `roundRect`; it then gets sharp
    // corners.
    (POLYGONS.get(shape.kind) ?? rectangle)(box).forEach(({ x, y }, i) => {
      if (i === 0) path.moveTo(x, y);
      else path.lineTo(x, y);
    });
    path.closePath();
  }
  return path;
}

/** The outline as a polygon; curves in steps too small to matter for a hit. */
function outline(shape: SimpleShapeObject): Vec2[] {
  const box = normalBox(shape);
  // Steps of 5 degrees: at radius 100 the chords stray less than 0.1 from the curve.
  if (shape.kind === "ellipse") return ring(ellipseBox(box), 72, 0);
  if (shape.kind !== "rrect") return (POLYGONS.get(shape.kind) ?? rectangle)(box);
  const r = cornerRadius(box);
  const { x, y, w, h } = box;
  const corner = (left: number, top: number, quarter: number): Vec2[] =>
    Array.from({ length: 7 }, (_, i) => {
      // Seven points from one end of the quarter to the other, 15 degrees apart. `left` and `top`
      // belong to the square of side 2r around the whole circle.
      const angle = (quarter + i / 6) * (FULL_TURN / 4);
      return { x: left + r + r * Math.cos(angle), y: top + r + r * Math.sin(angle) };
    });
  const right = x + w - 2 * r;
  const bottom = y + h - 2 * r;
  // The arcs follow each other clockwise from the bottom right, so joining the end of one to the
  // start of the next gives the straight sides. Another order would cross the outline.
  return [...corner(right, bottom, 0), ...corner(x, bottom, 1), ...corner(x, y, 2), ...corner(right, y, 3)];
}

/** Hit on its line, and inside when it is filled. */
export function hitTestSShape(shape: SimpleShapeObject, point: Vec2, tolerance: number): boolean {
  const corners = outline(shape);
  const reach = lineWidthOf(shape) / 2 + tolerance;
  let inside = false;
  // Starting from the last corner includes the side that closes the outline.
  let a = corners[corners.length - 1] as Vec2;
  for (const b of corners) {
    if (distanceToSegment(point, a, b) <= reach) return true;
    // A corner level with the point counts as not above it, so a ray through a corner is not
    // counted twice. Level sides never cross, which keeps the division below from dividing by
    // zero.
    const crosses = a.y > point.y !== b.y > point.y;
    if (crosses && point.x < a.x + ((b.x - a.x) * (point.y - a.y)) / (b.y - a.y)) inside = !inside;
    a = b;
  }
  return inside && shape.fill === true;
}

/** Dashes of fixed length, whatever the width of the line. */
const DASHES: ReadonlyMap<DashStyle | undefined, number[]> = new Map([
  ["dashed", [10, 7]],
  ["dotted", [2, 6]],
  ["dashdot", [12, 5, 2, 5]],
]);

export function renderSShape(ctx: CanvasRenderingContext2D, shape: SimpleShapeObject): void {
  const path = sshapePath(shape);
  const color = resolveInkColor(shape.color);
  ctx.save();
  if (shape.fill) {
    ctx.save();
    // Multiplies the opacity already set: 0.5 outside and the default 0.3 give 0.15. The inner
    // save and restore keep this from the line, which is drawn afterwards and so lies over the
    // fill.
    ctx.globalAlpha *= shape.alpha ?? 0.3;
    ctx.fillStyle = color;
    ctx.fill(path);
    ctx.restore();
  }
  ctx.strokeStyle = color;
  ctx.lineWidth = lineWidthOf(shape);
  ctx.lineJoin = "round";
  ctx.lineCap = shape.dashStyle === "dotted" ? "round" : "butt";
  // An empty list gives a solid line even if the caller had left a dash pattern set.
  ctx.setLineDash(DASHES.get(shape.dashStyle) ?? []);
  ctx.stroke(path);
  ctx.restore();
}
