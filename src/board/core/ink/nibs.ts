/**
 * The nibs of the writing pens. A nib is a function that draws a whole stroke in world
 * coordinates; it may change the drawing state as it likes.
 */
import type { StrokeObject, StrokePoint } from "../model";
import { session } from "../state";
import { isDarkPaper } from "../style";
import {
  ballPenWidth,
  brushWidth,
  followCurve,
  getBrushPathBuckets,
  getFountainNibPath2D,
  getSmoothPressureBuckets,
  getStrokeAvgTilt,
  isSolid,
  type SegmentWidth,
  strokeSmooth,
  traceFountainNibQuads,
  type traceSmoothPath,
  type WidthPath,
} from "./stroke-paths";

export interface NibContext {
  /** The colour on the current paper. */
  color: string;
  lw: number;
  dash: number[];
  trace: typeof traceSmoothPath;
}

export type NibRenderer = (ctx: CanvasRenderingContext2D, stroke: StrokeObject, ink: NibContext) => void;

function setLine(ctx: CanvasRenderingContext2D, color: string, width: number, dash: number[]): void {
  ctx.strokeStyle = color;
  ctx.fillStyle = color;
  ctx.lineWidth = width;
  ctx.lineCap = "round";
  ctx.lineJoin = "round";
  ctx.setLineDash(dash);
}

function fillDot(ctx: CanvasRenderingContext2D, { x, y }: StrokePoint, radius: number): void {
  ctx.beginPath();
  ctx.arc(x, y, radius, 0, 2 * Math.PI);
  ctx.fill();
}

function strokeWidthPaths(ctx: CanvasRenderingContext2D, paths: readonly WidthPath[]): void {
  for (const { w, path } of paths) {
    ctx.lineWidth = w;
    ctx.stroke(path);
  }
}

/** Draws each segment by itself, with its exact width: the stroke being written. */
function strokeSegments(
  ctx: CanvasRenderingContext2D,
  points: readonly StrokePoint[],
  lw: number,
  width: SegmentWidth,
): void {
  const curve = followCurve(points);
  for (let i = 1; i < curve.length; i++) {
    const a = curve[i - 1] as StrokePoint;
    const b = curve[i] as StrokePoint;
    ctx.lineWidth = width(a, b, lw);
    ctx.beginPath();
    ctx.moveTo(a.x, a.y);
    ctx.lineTo(b.x, b.y);
    ctx.stroke();
  }
}

export const ballPen: NibRenderer = (ctx, stroke, { color, lw, dash }) => {
  const { points } = stroke;
  setLine(ctx, color, lw, dash);
  const [first] = points;
  if (first && points.length === 1) {
    fillDot(ctx, first, 0.55 * lw);
    return;
  }
  const plain = !stroke.nib || stroke.nib === "pen_smooth";
  const widths = plain ? getSmoothPressureBuckets(stroke, lw) : null;
  if (widths) strokeWidthPaths(ctx, widths);
  else if (plain && stroke === session.draft && stroke.penInput && isSolid(stroke)) {
    strokeSegments(ctx, points, lw, (a, b, w) => Math.max(0.35, ballPenWidth(a, b, w)));
  } else strokeSmooth(ctx, stroke, points);
};

/** A nib that needs two points; a single one is a dot of the ball pen. */
export const fromTwoPoints =
  (nib: NibRenderer): NibRenderer =>
  (ctx, stroke, ink) =>
    (stroke.points.length < 2 ? ballPen : nib)(ctx, stroke, ink);

export const highlighter: NibRenderer = (ctx, stroke, { color, lw, dash }) => {
  const unset = stroke.color === "#111827" || stroke.color === "#ffffff";
  setLine(ctx, unset ? "#facc15" : color, Math.max(15, 5 * lw), dash);
  ctx.globalAlpha = stroke.alpha ?? 0.32;
  // What is written under it stays as dark as it was.
  if (!isDarkPaper()) ctx.globalCompositeOperation = "multiply";
  ctx.lineCap = "butt";
  strokeSmooth(ctx, stroke, stroke.points);
};

export const brush: NibRenderer = (ctx, stroke, { color, lw, dash }) => {
  setLine(ctx, color, lw, dash);
  const widths = getBrushPathBuckets(stroke, lw);
  if (widths) strokeWidthPaths(ctx, widths);
  else strokeSegments(ctx, stroke.points, lw, brushWidth);
};

/**
 * Dry nibs: a body, and over it the same line again, thinner, shifted and broken by a
 * dash, which reads as grain. Shifts, widths and dashes are multiples of the line width.
 */
interface GrainLayer {
  dx: number;
  dy: number;
  alpha: number;
  width: number;
  dash: number[];
}

interface DryNib {
  width: number;
  minWidth: number;
  alpha: number;
  /** Width of a grain line, given its untilted width and how much the tilt widens. */
  grainWidth: (width: number, wider: number) => number;
  /** A tilted stylus draws wider and lighter. */
  tiltWidth: number;
  tiltAlpha: number;
  layers: GrainLayer[];
}

const layer = (dx: number, dy: number, alpha: number, width: number, dash: number[]): GrainLayer => ({
  dx,
  dy,
  alpha,
  width,
  dash,
});

export const CRAYON: DryNib = {
  width: 2,
  minWidth: 0,
  alpha: 0.55,
  grainWidth: (width, wider) => width * wider,
  tiltWidth: 1.25,
  tiltAlpha: 0.28,
  layers: [
    layer(-0.5, 0.4, 0.5, 0.9, [0.8, 0.5, 1.6, 0.4]),
    layer(0.5, -0.45, 0.45, 0.9, [1.3, 0.6, 0.7, 0.5]),
    layer(0, 0.7, 0.35, 0.9, [0.5, 0.9]),
  ],
};

export const PENCIL: DryNib = {
  width: 0.75,
  minWidth: 0.9,
  alpha: 0.62,
  grainWidth: (width, wider) => Math.max(0.6, width) * wider,
  tiltWidth: 1.25,
  tiltAlpha: 0.28,
  layers: [
    layer(-0.25, 0.2, 0.45, 0.4, [1.4, 0.5, 0.6, 0.4]),
    layer(0.25, -0.2, 0.4, 0.4, [0.7, 0.4, 1.8, 0.6]),
  ],
};

const CHALK_GRAIN = [2.2, 0.6, 4, 0.5];

export const CHALK: DryNib = {
  width: 1.15,
  minWidth: 0,
  alpha: 0.86,
  grainWidth: (width, wider) => Math.max(0.8, width * wider),
  tiltWidth: 1.1,
  tiltAlpha: 0.2,
  layers: [layer(-0.34, 0.22, 0.34, 0.54, CHALK_GRAIN), layer(0.32, -0.25, 0.3, 0.48, CHALK_GRAIN)],
};

/** Below this the stylus counts as upright. */
const DRY_TILT = 0.22;

export const dryNib =
  (nib: DryNib): NibRenderer =>
  (ctx, stroke, { color, lw, dash }) => {
    const tilt = getStrokeAvgTilt(stroke);
    const wider = tilt > DRY_TILT ? 1 + nib.tiltWidth * tilt : 1;
    const lighter = tilt > DRY_TILT ? 1 - nib.tiltAlpha * tilt : 1;
    setLine(ctx, color, Math.max(nib.minWidth, nib.width * lw) * wider, dash);
    ctx.globalAlpha = nib.alpha * lighter;
    strokeSmooth(ctx, stroke, stroke.points);
    for (const grain of nib.layers) {
      ctx.save();
      ctx.translate(grain.dx * lw * wider, grain.dy * lw * wider);
      ctx.globalAlpha = grain.alpha * lighter;
      ctx.lineWidth = nib.grainWidth(grain.width * lw, wider);
      if (isSolid(stroke)) ctx.setLineDash(grain.dash.map((length) => length * lw));
      strokeSmooth(ctx, stroke, stroke.points);
      ctx.restore();
    }
  };

/** An even line with a width and opacity of its own. */
export const feltPen =
  (width: (lw: number) => number, alpha: number): NibRenderer =>
  (ctx, stroke, { color, lw, dash }) => {
    const { points } = stroke;
    setLine(ctx, color, width(lw), dash);
    ctx.globalAlpha = alpha;
    const [first] = points;
    if (first && points.length === 1) fillDot(ctx, first, width(lw) / 2);
    else strokeSmooth(ctx, stroke, points);
  };

/** The outline of a broad nib, and a hairline that keeps its thinnest places visible. */
export const broadNib =
  (calli: boolean): NibRenderer =>
  (ctx, stroke, ink) => {
    if (!isSolid(stroke)) {
      ballPen(ctx, stroke, ink);
      return;
    }
    const { color, lw } = ink;
    setLine(ctx, color, calli ? 0.6 : Math.max(0.85, 0.28 * lw), []);
    const outline = getFountainNibPath2D(stroke, calli, lw);
    if (outline) {
      ctx.fill(outline, "nonzero");
    } else {
      ctx.beginPath();
      traceFountainNibQuads(ctx, followCurve(stroke.points), calli, lw, stroke.trot);
      ctx.fill("nonzero");
    }
    strokeSmooth(ctx, stroke, stroke.points);
  };
