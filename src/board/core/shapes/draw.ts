/**
 * The drawing of the school shapes, with their vertex names, angle arcs and right-angle
 * marks. The two angle marks also serve the marks that a user sets by hand.
 */
import { clamp, toDegrees } from "../../../common/number";
import type { Vec2 } from "../../../common/vec2";
import { standUp } from "../marks";
import type { PlaneShapeObject, ShapeObject, SolidShapeObject } from "../model";
import { lineWidthOf } from "../style";
import { findMagneticSnap, getShapeBounds, resolveAnchor, syncLinkedGeometry } from "./anchors";
import {
  CATALOG,
  createDynamicShape,
  getDashPattern,
  isRound,
  isSegment,
  rotatePointAround,
} from "./catalogue";
import {
  get2DRawCenter,
  getComputedEdges,
  getProjectedVertices,
  type ProjectedVertex,
  type ShapeEdge,
  vertexOffset,
} from "./projection";
import { isCurvedSolid } from "./solids";

type Surface = CanvasRenderingContext2D;

/** What all parts of one shape are drawn with. */
interface Pen {
  ctx: Surface;
  color: string;
  /**
   * Line width; dashes, hidden edges and the arrow head are scaled from it.
   */
  w: number;
  /** The shape's own dash. */
  dash: number[];
}

export const LABEL_FACE = '"Times New Roman", Georgia, serif';

/** Draws a shape in the colour that suits the paper. */
export function renderDynamicShape(ctx: Surface, shape: ShapeObject, color?: string): void {
  const w = lineWidthOf(shape);
  const pen: Pen = {
    ctx,
    color: color || shape.color || "#1e293b",
    w,
    dash: getDashPattern(shape.dashStyle, w),
  };
  // Helpers may leave the surface changed up to the restore below; drawRound moves the origin and
  // relies on that.
  ctx.save();
  ctx.strokeStyle = pen.color;
  ctx.fillStyle = pen.color;
  ctx.lineWidth = w;
  ctx.lineCap = "round";
  ctx.lineJoin = "round";
  if (shape.category === "3d" && isCurvedSolid(shape.subtype)) renderCurved3DSolid(pen, shape);
  else if (shape.category === "2d" && isRound(shape.subtype)) drawRound(pen, shape);
  else drawEdged(pen, shape);
  ctx.restore();
}

function drawRound({ ctx, dash }: Pen, shape: PlaneShapeObject): void {
  const [o, r] = getProjectedVertices(shape);
  // Without both centre and rim point there is nothing to measure, so nothing is drawn.
  if (!o || !r) return;
  const circle = shape.subtype === "circle";
  const radius = Math.hypot(r.x - o.x, r.y - o.y);
  // A circle measures its radius anew at each drawing, so moving O or R alone resizes it. An
  // ellipse uses its stored radii, or 50 and 35. Neither gets thinner than 4, so a collapsed shape
  // still shows.
  const rx = Math.max(4, circle ? radius : (shape.rx ?? 50));
  const ry = Math.max(4, circle ? radius : (shape.ry ?? 35));
  ctx.setLineDash(dash);
  ctx.beginPath();
  ctx.ellipse(o.x, o.y, rx, ry, shape.rotation || 0, 0, 2 * Math.PI);
  ctx.stroke();
  if (shape.showLabels === false) return;
  // On the same side as it is seen, also on a turned page.
  ctx.translate(o.x, o.y);
  standUp(ctx);
  // The origin now lies on the centre, hence 0, 0; a fixed name and offset replace the stored
  // ones.
  drawVertexDotAndLabel(ctx, { ...o, x: 0, y: 0, label: "O", ldx: -11, ldy: 13 }, true);
}

function drawEdged(pen: Pen, shape: ShapeObject): void {
  const { ctx } = pen;
  const vertices = getProjectedVertices(shape);
  const edges = getComputedEdges(shape);
  for (const edge of edges) drawEdge(pen, edge);
  // The last edge may have been a thin dashed one. drawRightAngleSymbol scales from the current
  // width, so dash and width are set back before the marks.
  ctx.setLineDash([]);
  ctx.lineWidth = pen.w;
  const [first] = edges;
  if (shape.subtype === "arrow" && first) drawVectorHead(pen, first.p1, first.p2);
  if (shape.category === "3d") {
    // Each mark holds three indices into vertices, the corner first; one that names a missing
    // vertex is skipped.
    for (const [corner, a, b] of shape.rightMarks) {
      const marked = [vertices[corner], vertices[a], vertices[b]];
      const [v, p1, p2] = marked;
      if (v && p1 && p2) drawRightAngleSymbol(ctx, v, p1, p2, 12);
    }
  } else if (shape.showAngles) {
    drawAngles(pen, shape, vertices);
  }
  const segment = isSegment(shape.subtype);
  // A segment needs an explicit true, and otherwise gets neither names nor end dots. For other
  // shapes a missing value means yes, and false hides the names but keeps the dots.
  if (segment && shape.showLabels !== true) return;
  for (const vertex of vertices) drawVertexDotAndLabel(ctx, vertex, shape.showLabels !== false);
}

function drawEdge({ ctx, w, dash }: Pen, { p1, p2, dashed, isAux }: ShapeEdge): void {
  // A dashed edge overrides the shape's own dash and is a little thinner. With w 2.5 it is 2.25
  // wide, or 2.05 with isAux; the width never falls below 1.4.
  ctx.setLineDash(dashed ? getDashPattern("dashed", (isAux ? 0.84 : 0.92) * w) : dash);
  ctx.lineWidth = dashed ? Math.max(1.4, (isAux ? 0.82 : 0.9) * w) : w;
  ctx.beginPath();
  ctx.moveTo(p1.x, p1.y);
  ctx.lineTo(p2.x, p2.y);
  ctx.stroke();
}

function drawVectorHead({ ctx, w }: Pen, from: Vec2, tip: Vec2): void {
  // The head stays 12 long up to a width of about 2.85, then grows with the line.
  const length = Math.max(12, 4.2 * w);
  const angle = Math.atan2(tip.y - from.y, tip.x - from.x);
  // About 27.7° to each side of the shaft.
  const spread = Math.PI / 6.5;
  ctx.beginPath();
  ctx.moveTo(tip.x, tip.y);
  ctx.lineTo(tip.x - length * Math.cos(angle - spread), tip.y - length * Math.sin(angle - spread));
  ctx.lineTo(tip.x - length * Math.cos(angle + spread), tip.y - length * Math.sin(angle + spread));
  ctx.closePath();
  ctx.fill();
}

function drawAngles(
  { ctx, color }: Pen,
  shape: PlaneShapeObject,
  vertices: readonly ProjectedVertex[],
): void {
  const count = vertices.length;
  // Two vertices enclose no angle.
  if (count < 3) return;
  // A right triangle says which angle is right; the other two need no number.
  const numbers = shape.subtype !== "right_triangle" || shape.showAllDegrees === true;
  vertices.forEach((vertex, i) => {
    // Neighbours wrap around the outline: of 3 vertices, the first has (0 + 3 - 1) % 3 = 2 before
    // it and 1 after it. Adding count keeps the index from going negative. The vertices must
    // therefore come in outline order.
    const before = vertices[(i + count - 1) % count] ?? vertex;
    const after = vertices[(i + 1) % count] ?? vertex;
    drawAngleArcAndDeg(ctx, vertex, before, after, color, numbers);
  });
}

/** How round the circles of a solid look when it is tilted by its pitch. */
const flatness = (pitch: number | undefined): number =>
  clamp(Math.abs(Math.sin(pitch || 0.3)) * 0.72, 0.14, 0.65);

/** Draws a path in the shape's own style, or as a hidden line. */
type DrawLine = (hidden: boolean, trace: (ctx: Surface) => void) => void;

function renderCurved3DSolid({ ctx, w, dash }: Pen, shape: SolidShapeObject): void {
  const hiddenDash = getDashPattern("dashed", 0.9 * w);
  // Each call strokes a path of its own, because one stroke can have only one dash; visible and
  // hidden parts need separate calls.
  const line: DrawLine = (hidden, trace) => {
    ctx.setLineDash(hidden ? hiddenDash : dash);
    ctx.beginPath();
    trace(ctx);
    ctx.stroke();
  };
  // A missing or zero pitch counts as 0.3, which gives 0.296 * 0.72, or about 0.21: circles are
  // drawn about a fifth as high as wide.
  const tilt = flatness(shape.pitch);
  ctx.save();
  ctx.translate(shape.cx, shape.cy);
  ctx.rotate(shape.rotation || 0);
  if (shape.subtype === "cylinder") drawCylinder(line, shape, tilt);
  else if (shape.subtype === "cone") drawCone(ctx, line, shape, tilt);
  else drawSphere(line, shape, tilt);
  // Undoes the shift and turn before the dots and names, which are placed without them.
  ctx.restore();
  ctx.setLineDash([]);
  // Here false hides the dots too, unlike in drawEdged.
  if (shape.showLabels === false) return;
  for (const vertex of getProjectedVertices(shape)) drawVertexDotAndLabel(ctx, vertex, true);
}

/** A circle seen from the side: its front half drawn, its back half hidden. */
function drawBase(line: DrawLine, y: number, rx: number, ry: number): void {
  // Canvas angles run clockwise from the right, so 0 to π is the lower half, the one towards the
  // viewer.
  line(false, (ctx) => ctx.ellipse(0, y, rx, ry, 0, 0, Math.PI));
  line(true, (ctx) => ctx.ellipse(0, y, rx, ry, 0, Math.PI, 2 * Math.PI));
}

function drawCylinder(line: DrawLine, shape: SolidShapeObject, tilt: number): void {
  const rx = 0.86 * shape.scaleX;
  const ry = tilt * rx;
  // Half the height: the origin is the middle of the solid, with the top circle at -h and the base
  // at h.
  const h = 0.82 * shape.scaleY;
  line(false, (ctx) => ctx.ellipse(0, -h, rx, ry, 0, 0, 2 * Math.PI));
  drawBase(line, h, rx, ry);
  // The axis and one radius of the base, both inside the body.
  line(true, (ctx) => {
    ctx.moveTo(0, -h);
    ctx.lineTo(0, h);
    ctx.lineTo(rx, h);
  });
  line(false, (ctx) => {
    ctx.moveTo(-rx, -h);
    ctx.lineTo(-rx, h);
    ctx.moveTo(rx, -h);
    ctx.lineTo(rx, h);
  });
}

function drawCone(ctx: Surface, line: DrawLine, shape: SolidShapeObject, tilt: number): void {
  const rx = 0.88 * shape.scaleX;
  const base = 0.8 * shape.scaleY;
  const offset = vertexOffset(shape, "S");
  // The stored offset of S moves the tip alone, in the cone's own turned axes; the base stays
  // where it is.
  const apex = { x: offset.dx, y: offset.dy - 0.92 * shape.scaleY };
  drawBase(line, base, rx, tilt * rx);
  line(true, (path) => {
    path.moveTo(apex.x, apex.y);
    path.lineTo(0, base);
    path.lineTo(rx, base);
  });
  line(false, (path) => {
    path.moveTo(-rx, base);
    path.lineTo(apex.x, apex.y);
    path.lineTo(rx, base);
  });
  drawRightAngleSymbol(ctx, { x: 0, y: base }, apex, { x: rx, y: base }, 11);
}

function drawSphere(line: DrawLine, shape: SolidShapeObject, tilt: number): void {
  // The smaller scale counts, so the outline stays a circle when the two differ.
  const r = 0.92 * Math.min(shape.scaleX, shape.scaleY);
  line(false, (ctx) => ctx.arc(0, 0, r, 0, 2 * Math.PI));
  drawBase(line, 0, r, tilt * r);
  line(true, (ctx) => {
    ctx.moveTo(0, 0);
    ctx.lineTo(r, 0);
  });
}

function drawVertexDotAndLabel(ctx: Surface, vertex: ProjectedVertex, showLabel: boolean): void {
  ctx.beginPath();
  ctx.arc(vertex.x, vertex.y, 3.3, 0, 2 * Math.PI);
  ctx.fill();
  if (!showLabel || !vertex.label) return;
  ctx.font = `italic bold 18px ${LABEL_FACE}`;
  writeUpright(ctx, vertex.label, vertex.x + vertex.ldx, vertex.y + vertex.ldy);
}

/** Writes a name or number around a place, so that it is read upright also on a turned page. */
export function writeUpright(ctx: Surface, text: string, x: number, y: number): void {
  ctx.save();
  ctx.textAlign = "center";
  ctx.textBaseline = "middle";
  // With the text centred on the origin, standUp turns it about its own middle and does not carry
  // it away from its place.
  ctx.translate(x, y);
  standUp(ctx);
  ctx.fillText(text, 0, 0);
  ctx.restore();
}

/** A small square between the two arms; on a solid it leans with them. */
export function drawRightAngleSymbol(ctx: Surface, v: Vec2, p1: Vec2, p2: Vec2, size = 13): void {
  const length1 = Math.hypot(p1.x - v.x, p1.y - v.y);
  const length2 = Math.hypot(p2.x - v.x, p2.y - v.y);
  // At most a quarter of the shorter arm, so the square fits into small corners: arms of 40 and
  // 100 with size 13 give 10.
  const side = Math.min(size, length1 / 4, length2 / 4);
  // For an arm of no length the 1 avoids a division by zero; side is 0 then, and the mark shrinks
  // to a point.
  const ux = ((p1.x - v.x) / (length1 || 1)) * side;
  const uy = ((p1.y - v.y) / (length1 || 1)) * side;
  const vx = ((p2.x - v.x) / (length2 || 1)) * side;
  const vy = ((p2.y - v.y) / (length2 || 1)) * side;
  ctx.save();
  ctx.setLineDash([]);
  // Taken from the width the caller has set: 2.5 becomes 1.8.
  ctx.lineWidth = Math.max(1.3, 0.72 * ctx.lineWidth);
  ctx.beginPath();
  ctx.moveTo(v.x + ux, v.y + uy);
  ctx.lineTo(v.x + ux + vx, v.y + uy + vy);
  ctx.lineTo(v.x + vx, v.y + vy);
  ctx.stroke();
  ctx.restore();
}

/** Marks the smaller angle between two arms, with its size in whole degrees if asked. */
export function drawAngleArcAndDeg(
  ctx: Surface,
  v: Vec2,
  p1: Vec2,
  p2: Vec2,
  color: string,
  showNumber = true,
): void {
  const start = Math.atan2(p1.y - v.y, p1.x - v.x);
  let turn = Math.atan2(p2.y - v.y, p2.x - v.x) - start;
  // Brings the turn into the range above -π up to π, so the smaller angle is the one marked. Arms
  // at 170° and -170° differ by -340°, which becomes 20°.
  if (turn <= -Math.PI) turn += 2 * Math.PI;
  else if (turn > Math.PI) turn -= 2 * Math.PI;
  const degrees = toDegrees(Math.abs(turn));
  if (degrees < 3 || degrees > 177) return;
  // From 88.4° to 91.6° the angle counts as right and gets the square, without a number even if
  // one is asked for.
  if (Math.abs(degrees - 90) <= 1.6) {
    drawRightAngleSymbol(ctx, v, p1, p2, 14);
    return;
  }
  const shorter = Math.min(Math.hypot(p1.x - v.x, p1.y - v.y), Math.hypot(p2.x - v.x, p2.y - v.y));
  // A shorter arm of 80 gives a radius of 19.2; up to 50 it stays 12, from 100 on 24.
  const r = clamp(0.24 * shorter, 12, 24);
  ctx.save();
  ctx.setLineDash([]);
  ctx.beginPath();
  ctx.moveTo(v.x, v.y);
  // A negative turn has to run anticlockwise, or the arc would go the long way round.
  ctx.arc(v.x, v.y, r, start, start + turn, turn < 0);
  ctx.closePath();
  ctx.fillStyle = "rgba(56, 189, 248, 0.14)";
  ctx.fill();
  // A new path with the arc alone, so the straight sides of the filled wedge get no line.
  ctx.beginPath();
  ctx.arc(v.x, v.y, r, start, start + turn, turn < 0);
  ctx.strokeStyle = color;
  ctx.lineWidth = 1.4;
  ctx.stroke();
  if (showNumber) {
    // The number stands on the bisector, 13 beyond the arc.
    const middle = start + turn / 2;
    ctx.fillStyle = color;
    ctx.font = "600 11.5px Inter, sans-serif";
    const at = { x: v.x + (r + 13) * Math.cos(middle), y: v.y + (r + 13) * Math.sin(middle) };
    writeUpright(ctx, `${Math.round(degrees)}°`, at.x, at.y);
  }
  ctx.restore();
}

/** The shapes as other scripts of the page find them. */
export const TavShapes = {
  CATALOG,
  getDashPattern,
  rotatePointAround,
  createDynamicShape,
  getProjectedVertices,
  get2DRawCenter,
  getComputedEdges,
  drawRightAngleSymbol,
  drawAngleArcAndDeg,
  renderDynamicShape,
  getShapeBounds,
  resolveAnchor,
  syncLinkedGeometry,
  findMagneticSnap,
};

declare global {
  interface Window {
    /**
     * Declares the type and assigns nothing, so a reader has to allow for undefined.
     */
    TavShapes?: typeof TavShapes;
  }
}
