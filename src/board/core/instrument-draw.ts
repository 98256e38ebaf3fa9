/**
 * How the ruler and the protractor look: translucent, so that the page can be read under
 * them, in colours for light and for dark paper. Each is drawn in its own frame, in page
 * units: they grow with the page.
 */
import { toDegrees, toRadians } from "../../common/number";
import { setOverlayPainter } from "./frame";
import {
  createProtractorState,
  createRulerState,
  degreesOf,
  detectRulerEdgeSnap,
  hitTestProtractor,
  hitTestRuler,
  localToWorld,
  PROTRACTOR_KNOB,
  type ProtractorState,
  PX_PER_CM,
  projectPointAlongRuler,
  RAY_TIP,
  RULER_KNOB,
  type RulerMeasure,
  type RulerState,
  snapAngleRad,
  worldToLocal,
} from "./instruments";
import { deviceScale, drawBadge, drawDisc, drawTurnSign, MARK_FACE } from "./marks";
import { state } from "./state";
import { isDarkPaper } from "./style";

type Surface = CanvasRenderingContext2D;

/**
 * Colours that depend on the paper. The ray, the length of a snapped stroke and the rim of the
 * protractor's knob have fixed colours in their own draw functions, so a change here does not
 * reach them.
 */
interface Look {
  ruler: readonly [top: string, middle: string, bottom: string];
  rulerEdge: string;
  protractor: string;
  protractorEdge: string;
  scale: string;
  protractorScale: string;
  knob: string;
  knobEdge: string;
  sign: string;
  badge: string;
  badgeText: string;
}

const ON_LIGHT: Look = {
  ruler: ["rgba(254, 249, 195, 0.82)", "rgba(254, 240, 138, 0.72)", "rgba(253, 224, 71, 0.8)"],
  rulerEdge: "rgba(161, 98, 7, 0.55)",
  protractor: "rgba(224, 242, 254, 0.76)",
  protractorEdge: "rgba(2, 132, 199, 0.6)",
  scale: "#1e293b",
  protractorScale: "#0f172a",
  knob: "rgba(2, 132, 199, 0.18)",
  knobEdge: "#0284c7",
  sign: "#0369a1",
  badge: "rgba(255, 255, 255, 0.92)",
  badgeText: "#0369a1",
};

const ON_DARK: Look = {
  ruler: ["rgba(226, 232, 240, 0.24)", "rgba(248, 250, 252, 0.17)", "rgba(203, 213, 225, 0.24)"],
  rulerEdge: "rgba(148, 163, 184, 0.7)",
  protractor: "rgba(226, 232, 240, 0.18)",
  protractorEdge: "rgba(148, 163, 184, 0.75)",
  scale: "rgba(248, 250, 252, 0.92)",
  protractorScale: "rgba(248, 250, 252, 0.92)",
  knob: "rgba(56, 189, 248, 0.28)",
  knobEdge: "#38bdf8",
  sign: "#e0f2fe",
  badge: "rgba(15, 23, 42, 0.85)",
  badgeText: "#38bdf8",
};

const lookOn = (isDarkBoard: boolean): Look => (isDarkBoard ? ON_DARK : ON_LIGHT);

/** Runs a drawing in the instrument's own frame. */
function inFrame(
  ctx: Surface,
  { x, y, angle }: { x: number; y: number; angle: number },
  draw: () => void,
): void {
  ctx.save();
  // Moving before turning makes the instrument rotate about its own origin, which is the middle of
  // the ruler and the centre of the protractor's base line. The other way round it would swing
  // about the page's origin.
  ctx.translate(x, y);
  ctx.rotate(angle);
  draw();
  ctx.restore();
}

/** Fills the current path with a soft shadow under it. */
function fillRaised(ctx: Surface, fill: string | CanvasGradient, shadow: [string, number, number]): void {
  const [color, blur, drop] = shadow;
  // A canvas ignores its transform for shadows, so blur and drop are scaled here by hand. For the
  // same reason the shadow falls down the surface even when the instrument is turned.
  const pixels = deviceScale(ctx);
  ctx.save();
  ctx.shadowColor = color;
  ctx.shadowBlur = blur * pixels;
  ctx.shadowOffsetY = drop * pixels;
  ctx.fillStyle = fill;
  ctx.fill();
  // Takes the shadow off again but leaves the current path alone, so callers can stroke their
  // outline on that same path without building it twice.
  ctx.restore();
}

/** "45°", or "-30.5°" when it is no whole number. */
function angleText(radians: number): string {
  // Rounded to tenths before the test for a whole number: 44.96 becomes 45 and reads "45°", while
  // -30.46 becomes -30.5 and keeps its decimal.
  const degrees = Math.round(degreesOf(radians) * 10) / 10;
  return `${Number.isInteger(degrees) ? degrees : degrees.toFixed(1)}°`;
}

function renderRuler(ctx: Surface, ruler: RulerState, isDarkBoard: boolean): void {
  if (!ruler.visible) return;
  const look = lookOn(isDarkBoard);
  const half = ruler.length / 2;
  inFrame(ctx, ruler, () => {
    drawRulerBody(ctx, ruler, look);
    drawRulerScale(ctx, ruler, look);
    // The same knob near either end, `RULER_KNOB` in from it and 8 units below the middle line.
    // Body and scale are painted first, so the knobs lie over them.
    for (const x of [RULER_KNOB - half, half - RULER_KNOB]) {
      drawDisc(ctx, x, 8, 12, { fill: look.knob, stroke: look.knobEdge, width: 1.4 });
      drawTurnSign(ctx, x, 8, 5, look.sign);
    }
    drawBadge(ctx, [-38, -10, 76, 26], angleText(ruler.angle), {
      fill: look.badge,
      stroke: look.knobEdge,
      radius: 13,
      ...{ color: look.badgeText, font: `700 12px ${MARK_FACE}` },
    });
    if (ruler.activeSnapMeasure) drawMeasure(ctx, ruler, ruler.activeSnapMeasure);
  });
}

function drawRulerBody(ctx: Surface, { length, height }: RulerState, look: Look): void {
  const fill = ctx.createLinearGradient(0, -height / 2, 0, height / 2);
  look.ruler.forEach((color, i) => {
    // Three colours land at 0, 0.5 and 1. A fourth would ask for 1.5, and `addColorStop` throws
    // for an offset above 1.
    fill.addColorStop(i / 2, color);
  });
  ctx.beginPath();
  ctx.roundRect(-length / 2, -height / 2, length, height, 8);
  fillRaised(ctx, fill, ["rgba(0, 0, 0, 0.28)", 16, 5]);
  ctx.strokeStyle = look.rulerEdge;
  ctx.lineWidth = 1.5;
  ctx.stroke();
}

/** Marks of a scale, the longest first: every so many steps, how long and how wide. */
const RULER_MARKS = [
  { every: 10, length: 13, width: 1.4 },
  { every: 5, length: 9, width: 1.1 },
  { every: 1, length: 5, width: 0.75 },
];
/**
 * A step here is one degree, on the ruler a tenth of a centimetre. Keep the longest kind first,
 * since `drawMarks` takes the rows before a kind for the longer ones.
 */
const PROTRACTOR_MARKS = [
  { every: 10, length: 15, width: 1.3 },
  { every: 5, length: 10, width: 0.95 },
  { every: 1, length: 5, width: 0.55 },
];

/** Draws all marks of one kind in one path; `trace` adds a single mark. */
function drawMarks(
  ctx: Surface,
  marks: typeof RULER_MARKS,
  last: number,
  trace: (step: number, length: number) => void,
): void {
  marks.forEach(({ every, length, width }, kind) => {
    // A step that a longer kind has already marked is left out. Step 10 is drawn by the first kind
    // only, step 15 by the second, and step 16 by the third; otherwise translucent marks would
    // overlap and look denser.
    const longer = marks.slice(0, kind);
    ctx.lineWidth = width;
    // One path for each kind, because `stroke` applies a single line width to the whole path.
    ctx.beginPath();
    for (let step = 0; step <= last; step += every) {
      if (longer.every((mark) => step % mark.every !== 0)) trace(step, length);
    }
    ctx.stroke();
  });
}

function drawRulerScale(ctx: Surface, { length, height }: RulerState, look: Look): void {
  const half = height / 2;
  const start = 20 - length / 2;
  // The scale keeps 20 units free at the left end and at least as much at the right, and stops at
  // the last whole centimetre: room for 12.7 cm gives 12, thus steps 0 to 120.
  const centimetres = Math.floor((length - 40) / PX_PER_CM);
  const at = (step: number): number => start + (step * PX_PER_CM) / 10;
  ctx.strokeStyle = look.scale;
  ctx.fillStyle = look.scale;
  drawMarks(ctx, RULER_MARKS, 10 * centimetres, (step, long) => {
    ctx.moveTo(at(step), -half);
    ctx.lineTo(at(step), long - half);
    // Marks on the lower edge point up and are a quarter shorter, so the longest is 9.75 there
    // against 13 above. Only the upper scale gets numbers.
    ctx.moveTo(at(step), half);
    ctx.lineTo(at(step), half - 0.75 * long);
  });
  ctx.font = `600 10px ${MARK_FACE}`;
  ctx.textAlign = "center";
  ctx.textBaseline = "alphabetic";
  // The baseline lies 22 units below the upper edge, which leaves the digits room under the
  // longest marks of 13.
  for (let cm = 0; cm <= centimetres; cm++) ctx.fillText(String(cm), at(10 * cm), 22 - half);
}

/** The length of the stroke that runs along an edge. */
function drawMeasure(ctx: Surface, { height }: RulerState, { startX, endX, side }: RulerMeasure): void {
  // Canvas y grows downwards, so outwards is negative at the top edge. For a ruler 60 high the
  // edge is at -30 and the label spans -63 to -41, its middle 22 units outside the ruler.
  const outwards = side === "top" ? -1 : 1;
  const edge = (outwards * height) / 2;
  ctx.strokeStyle = "#38bdf8";
  ctx.lineWidth = 3;
  ctx.beginPath();
  ctx.moveTo(startX, edge);
  ctx.lineTo(endX, edge);
  ctx.stroke();
  // `startX` may be the greater one when the stroke runs from right to left, hence the absolute
  // value.
  const text = `${(Math.abs(endX - startX) / PX_PER_CM).toFixed(1)} cm`;
  drawBadge(ctx, [(startX + endX) / 2 - 36, edge + 22 * outwards - 11, 72, 22], text, {
    fill: "#0f172a",
    stroke: "#38bdf8",
    width: 1.2,
    radius: 11,
    ...{ color: "#f8fafc", font: `700 11px ${MARK_FACE}` },
  });
}

function renderProtractor(ctx: Surface, protractor: ProtractorState, isDarkBoard: boolean): void {
  if (!protractor.visible) return;
  const look = lookOn(isDarkBoard);
  const { radius } = protractor;
  inFrame(ctx, protractor, () => {
    drawProtractorBody(ctx, radius, look);
    drawDegrees(ctx, radius);
    const { inset, y } = PROTRACTOR_KNOB;
    drawDisc(ctx, radius - inset, y, 11, { fill: look.knob, stroke: "#38bdf8", width: 1.4 });
    drawTurnSign(ctx, radius - inset, y, 4.6, look.sign);
    drawRay(ctx, protractor);
  });
}

function drawProtractorBody(ctx: Surface, radius: number, look: Look): void {
  ctx.beginPath();
  // From π to 0 the arc runs clockwise on the canvas, over the top. The two lines then add a strip
  // 16 units deep below the base line.
  ctx.arc(0, 0, radius, Math.PI, 0);
  ctx.lineTo(radius, 16);
  ctx.lineTo(-radius, 16);
  ctx.closePath();
  fillRaised(ctx, look.protractor, ["rgba(0, 0, 0, 0.26)", 14, 0]);
  ctx.strokeStyle = look.protractorEdge;
  ctx.lineWidth = 1.6;
  ctx.stroke();
  ctx.beginPath();
  ctx.arc(0, 0, 0.42 * radius, Math.PI, 0);
  ctx.closePath();
  ctx.stroke();
  ctx.strokeStyle = look.protractorScale;
  ctx.fillStyle = look.protractorScale;
  ctx.lineWidth = 1.2;
  ctx.beginPath();
  ctx.moveTo(8 - radius, 0);
  ctx.lineTo(radius - 8, 0);
  ctx.moveTo(0, -14);
  ctx.lineTo(0, 12);
  ctx.stroke();
}

function drawDegrees(ctx: Surface, radius: number): void {
  drawMarks(ctx, PROTRACTOR_MARKS, 180, (step, length) => {
    // The sine is negated because canvas y grows downwards. So 0 lies at the right, 90 at the top
    // and 180 at the left.
    const [cos, sin] = [Math.cos(toRadians(step)), -Math.sin(toRadians(step))];
    ctx.moveTo((radius - length) * cos, (radius - length) * sin);
    ctx.lineTo(radius * cos, radius * sin);
  });
  ctx.font = `600 9.5px ${MARK_FACE}`;
  ctx.textAlign = "center";
  ctx.textBaseline = "middle";
  for (let degrees = 0; degrees <= 180; degrees += 10) {
    ctx.save();
    // Turns the frame until "up" points at the mark, so each number needs only a distance from the
    // centre: 90 needs no turn, 0 a quarter turn clockwise. With a radius of 200, the 90 sits at y
    // = -175 and the 0 at -158. The save and restore around it keep the turns from adding up.
    ctx.rotate(toRadians(90 - degrees));
    // The turn knob lies where the 0 would be.
    ctx.fillText(String(degrees), 0, (degrees ? 25 : 42) - radius);
    ctx.restore();
  }
}

function drawRay(ctx: Surface, { radius, measureRayAngle }: ProtractorState): void {
  const reach = radius + RAY_TIP;
  // The angle is in radians, counter-clockwise from the right half of the base line. At 60° and a
  // reach of 200 the tip is near (100, -173).
  const tip = { x: reach * Math.cos(measureRayAngle), y: -reach * Math.sin(measureRayAngle) };
  ctx.fillStyle = "rgba(249, 115, 22, 0.18)";
  ctx.beginPath();
  ctx.moveTo(0, 0);
  // The negated angle and the counter-clockwise flag belong together: they sweep the wedge upwards
  // from the base line to the ray. Without the flag the arc would fill the rest of the circle.
  ctx.arc(0, 0, 48, 0, -measureRayAngle, true);
  ctx.closePath();
  ctx.fill();
  ctx.strokeStyle = "#f97316";
  ctx.lineWidth = 2.2;
  ctx.beginPath();
  ctx.moveTo(0, 0);
  ctx.lineTo(tip.x, tip.y);
  ctx.stroke();
  drawDisc(ctx, 0, 0, 4, { fill: "#ef4444" });
  drawDisc(ctx, tip.x, tip.y, 8, { fill: "#f97316" });
  const text = `∠ ${(toDegrees(measureRayAngle)).toFixed(1)}°`;
  drawBadge(ctx, [-34, -36, 68, 22], text, {
    fill: "rgba(15, 23, 42, 0.88)",
    stroke: "#f97316",
    radius: 11,
    ...{ color: "#fdba74", font: `700 11.5px ${MARK_FACE}` },
  });
}

// Registered as soon as the module loads. The state is read at each painting, and the protractor
// comes second, so it covers the ruler where they overlap.
setOverlayPainter("instruments", (ctx) => {
  const dark = isDarkPaper();
  renderRuler(ctx, state.ruler, dark);
  renderProtractor(ctx, state.protractor, dark);
});

/** The instruments as other scripts of the page find them. */
export const TavToolsOverlay = {
  PX_PER_CM,
  snapAngleRad,
  worldToLocal,
  localToWorld,
  createRulerState,
  hitTestRuler,
  detectRulerEdgeSnap,
  projectPointAlongRuler,
  renderRuler,
  createProtractorState,
  hitTestProtractor,
  renderProtractor,
};

/**
 * Tells the type checker about the property and assigns nothing; being optional, it has to be
 * checked before use.
 */
declare global {
  interface Window {
    TavToolsOverlay?: typeof TavToolsOverlay;
  }
}
