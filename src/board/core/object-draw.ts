/**
 * Draws the objects of a board, each onto a surface that is already set to world
 * coordinates. Screen, thumbnails, exports and the audience window all draw with it.
 */
import { renderGraph } from "../../calc/graph-render";
import { toRadians } from "../../common/number";
import type { Vec2 } from "../../common/vec2";
import { compileFigureCode } from "../../figure/compile";
import { renderCompiledFigure } from "../../figure/render";
import { normVN, textFontCss } from "./fonts";
import { renderStrokeObject } from "./ink/stroke-draw";
import type {
  AngleMarkObject,
  BoardObject,
  DynSegmentObject,
  FigureObject,
  ImageObject,
  PointObject,
  StrokeObject,
  TextObject,
} from "./model";
import { resolveAngleMarkPoints } from "./object-geometry";
import { PAGE_H, PAGE_W } from "./paper/page-size";
import { paperTheme } from "./paper/papers";
import { getPicture } from "./pictures";
import { getDashPattern } from "./shapes/catalogue";
import {
  drawAngleArcAndDeg,
  drawRightAngleSymbol,
  LABEL_FACE,
  renderDynamicShape,
  writeUpright,
} from "./shapes/draw";
import { normalBox, renderSShape } from "./simple-shapes";
import { state } from "./state";
import { isDarkPaper, lineWidthOf, resolveInkColor } from "./style";
import { renderTableObject } from "./tables";
import { layoutText, textSize } from "./text-layout";
import { drawUpright } from "./upright";

/**
 * Each object passes through one entry that saves the surface, has the object drawn by its type
 * and restores the surface, so that a drawing that throws can't spoil the objects after it.
 * Points, segments, angle marks, texts, pictures and arrow heads are painted here; the other kinds
 * go to imported renderers, and those with a turn in degrees are wrapped by drawUpright. Ink
 * colours are resolved at the time of drawing, so the same object can look different on dark
 * paper.
 */
type Surface = CanvasRenderingContext2D;

/** Objects that failed to draw; each is reported once and skipped at every frame. */
const faulty = new WeakSet<BoardObject>();

/** Draws one object and leaves the surface as it was, whatever happens. */
export function renderSingleObject(ctx: Surface, object: BoardObject | null | undefined): void {
  if (!object) return;
  // A drawing that stops half-way leaves its own saved states behind. They all inherit
  // this limit, so the state before them is the first with the old one.
  const { miterLimit } = ctx;
  // The state must be saved before the limit is raised. With a limit of 10, the saved state holds
  // 10 and everything drawn after it sees 11.
  ctx.save();
  ctx.miterLimit = miterLimit + 1;
  try {
    drawObject(ctx, object);
  } catch (error) {
    // The check comes before the object is added, so the first failure is logged and later ones
    // are silent. Membership goes by identity: a copy of the object is reported anew.
    if (!faulty.has(object)) console.error(`an object of type ${object.type} can't be drawn`, error);
    faulty.add(object);
    // Pops states until the old limit is back. If the drawing left two states open, three restores
    // are needed, the third for the save above. The cap of 32 ends the loop should the limit never
    // match.
    for (let depth = 0; depth < 32 && ctx.miterLimit !== miterLimit; depth++) ctx.restore();
    // The loop has already undone this method's own save; falling through to the last restore
    // would pop a state of the caller.
    return;
  }
  ctx.restore();
}

function drawObject(ctx: Surface, object: BoardObject): void {
  switch (object.type) {
    case "stroke":
      renderStrokeObject(ctx, object);
      // Heads are painted after the line, so they cover its ends.
      if (object.arrow) renderArrowHeads(ctx, object);
      break;
    case "sshape":
      drawUpright(ctx, object, renderSShape);
      break;
    case "shape":
      renderDynamicShape(ctx, object, resolveInkColor(object.color));
      break;
    case "figure":
      drawUpright(ctx, object, renderFigureOnNotebook);
      break;
    case "graph":
      drawUpright(ctx, object, (_, graph) => renderGraph(ctx, graph, isDarkPaper(), resolveInkColor));
      break;
    case "dyn_segment":
      renderDynSegment(ctx, object);
      break;
    case "angle_mark":
      renderAngleMark(ctx, object);
      break;
    case "point":
      renderPointObject(ctx, object);
      break;
    case "text":
      renderTextObject(ctx, object);
      break;
    case "image":
      renderImageObject(ctx, object);
      break;
    case "table":
      drawUpright(ctx, object, renderTableObject);
      break;
    default:
      // Makes the compiler complain when a new type has no case. At run time an unknown type from
      // saved data simply draws nothing.
      object satisfies never;
  }
}

function renderPointObject(ctx: Surface, point: PointObject): void {
  // Without stored offsets the label is centred to the upper right: a point at (100, 100) has it
  // at (108, 90).
  const { x, y, label, ldx = 8, ldy = -10 } = point;
  ctx.save();
  ctx.fillStyle = resolveInkColor(point.color);
  ctx.beginPath();
  ctx.arc(x, y, 3.6, 0, 2 * Math.PI);
  ctx.fill();
  if (label) {
    ctx.font = `italic 700 ${point.fontSize || 19}px ${LABEL_FACE}`;
    writeUpright(ctx, normVN(label), x + ldx, y + ldy);
  }
  ctx.restore();
}

function renderDynSegment(ctx: Surface, segment: DynSegmentObject): void {
  // A width of 0 counts as missing and becomes 2.3. The dash pattern is derived from the same
  // width.
  const width = segment.lineWidth || 2.3;
  ctx.save();
  ctx.strokeStyle = resolveInkColor(segment.color);
  ctx.lineWidth = width;
  ctx.lineCap = "round";
  ctx.setLineDash(getDashPattern(segment.dashStyle, width));
  ctx.beginPath();
  // The stored ends are used as they are and the anchors aren't looked up, unlike in angle marks;
  // an end must already be up to date here.
  ctx.moveTo(segment.x1, segment.y1);
  ctx.lineTo(segment.x2, segment.y2);
  ctx.stroke();
  ctx.restore();
}

function renderAngleMark(ctx: Surface, mark: AngleMarkObject): void {
  const { P1, V, P2 } = resolveAngleMarkPoints(mark);
  const color = resolveInkColor(mark.color);
  ctx.save();
  ctx.strokeStyle = color;
  ctx.lineWidth = 1.6;
  // A mark without a mode gets the arc with its degrees; only "arc_only" leaves the number out.
  if (mark.mode === "right_square") drawRightAngleSymbol(ctx, V, P1, P2, 14);
  else drawAngleArcAndDeg(ctx, V, P1, P2, color, mark.mode !== "arc_only");
  ctx.restore();
}

function renderTextObject(ctx: Surface, text: TextObject): void {
  const { x, y, trot } = text;
  ctx.save();
  ctx.font = textFontCss(text, textSize(text));
  ctx.fillStyle = resolveInkColor(text.color);
  ctx.textAlign = "left";
  ctx.textBaseline = "top";
  // Turns the surface about the text's top left corner, so the lines below can be placed as if the
  // text were level. With the corner at (100, 100) and a turn of 90, what is written at (140, 100)
  // appears at (100, 140).
  if (trot) {
    ctx.translate(x, y);
    ctx.rotate(toRadians(trot));
    ctx.translate(-x, -y);
  }
  for (const line of layoutText(text)) if (line.text) ctx.fillText(line.text, x, y + line.top);
  ctx.restore();
}

/** A document page this close to the size of the paper needs no frame. */
const FULL_PAGE_SLACK = 8;

function renderImageObject(ctx: Surface, image: ImageObject): void {
  const picture = getPicture(image.src);
  // Without a picture nothing is drawn, not even the frame.
  if (!picture) return;
  const { x, y, w, h } = normalBox(image);
  ctx.save();
  ctx.imageSmoothingQuality = "high";
  if (image.optics && isDarkPaper()) {
    // It is drawn in dark ink, on nothing.
    ctx.fillStyle = "#f8fafc";
    ctx.beginPath();
    ctx.roundRect(x, y, w, h, 8);
    ctx.fill();
  }
  ctx.drawImage(picture, x, y, w, h);
  // One short side is enough for a frame: on a page 900 wide, a picture 890 wide gets one, while
  // at 895 the height decides.
  if (image.doc && (w < PAGE_W - FULL_PAGE_SLACK || h < PAGE_H - FULL_PAGE_SLACK)) {
    ctx.strokeStyle = isDarkPaper() ? "rgba(226, 232, 240, 0.25)" : "rgba(15, 23, 42, 0.16)";
    ctx.lineWidth = 1;
    // A line is centred on its path, so half a unit inwards keeps it within the picture. The
    // maximum stops a picture smaller than one unit from giving a negative size.
    ctx.strokeRect(x + 0.5, y + 0.5, Math.max(0, w - 1), Math.max(0, h - 1));
  }
  ctx.restore();
}

function renderFigureOnNotebook(ctx: Surface, figure: FigureObject): void {
  const { paper, dark } = paperTheme(state.paperTemplate);
  // Only an explicit false selects the plane view. An angle of 0 is kept, whereas a zoom of 0
  // falls back to 1.
  const view = {
    mode3: figure.mode3 !== false,
    th: figure.th ?? -0.45,
    ph: figure.ph ?? 0.32,
    zoom: figure.figZoom || 1,
    pan: [0, 0] as const,
  };
  const palette = {
    ink: dark ? "#f8fafc" : "#1d2731",
    mut: dark ? "#94a3b8" : "#64748b",
    halo: paper,
    acc: "#0284c7",
    tone: resolveInkColor,
  };
  ctx.save();
  renderCompiledFigure(ctx, compileFigureCode(figure.code), view, normalBox(figure), palette);
  ctx.restore();
}

/** Half the angle of an arrow head, and where its notch lies on the way back from the tip. */
const HEAD_ANGLE = 0.42;
/**
 * A fraction of the head's size. The rear corners lie about 0.91 of the size back along the axis,
 * so a notch at 0.72 cuts into the back of the head.
 */
const HEAD_NOTCH = 0.72;

/** The heads of a line drawn with arrows, along the way from its first point to its last. */
function renderArrowHeads(ctx: Surface, stroke: StrokeObject): void {
  const first = stroke.points?.[0];
  const last = stroke.points?.at(-1);
  if (!first || !last || stroke.points.length < 2) return;
  const length = Math.hypot(last.x - first.x, last.y - first.y);
  if (length < 4) return;
  // A line of width 2 has heads of 14.2, but at length 20 the limit is 9. Two heads thus take at
  // most nine tenths of the line and never overlap.
  const size = Math.min(0.45 * length, 9 + 2.6 * lineWidthOf(stroke));
  ctx.save();
  ctx.fillStyle = resolveInkColor(stroke.color);
  fillArrowHead(ctx, last, first, size);
  if (stroke.arrow === "both") fillArrowHead(ctx, first, last, size);
  ctx.restore();
}

function fillArrowHead(ctx: Surface, tip: Vec2, from: Vec2, size: number): void {
  // Points from the other end to the tip. For a tip at (100, 0), a start at (0, 0) and size 10,
  // the rear corners are near (90.9, 4.1) and (90.9, -4.1), the notch at (92.8, 0).
  const angle = Math.atan2(tip.y - from.y, tip.x - from.x);
  const back = (turn: number, by: number): void =>
    ctx.lineTo(tip.x - by * Math.cos(angle + turn), tip.y - by * Math.sin(angle + turn));
  ctx.beginPath();
  ctx.moveTo(tip.x, tip.y);
  // The notch has to come between the two rear corners, or the outline loses its barbed shape.
  back(-HEAD_ANGLE, size);
  back(0, HEAD_NOTCH * size);
  back(HEAD_ANGLE, size);
  ctx.closePath();
  ctx.fill();
}
