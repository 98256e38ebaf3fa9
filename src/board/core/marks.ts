/**
 * The small marks that the interface draws over the pages: discs, buttons and signs. Each
 * is drawn with screen pixels as its units, so it looks the same at every zoom.
 */
import type { Vec2 } from "../../common/vec2";
import { state } from "./state";
import { isDarkPaper } from "./style";

type Surface = CanvasRenderingContext2D;

/** The blue of frames, handles and snapping. */
export const MARK_BLUE = "#0284c7";

/** The same blue for thin lines, as red, green and blue: on dark paper it needs more light. */
export const lineBlue = (): string => (isDarkPaper() ? "56, 189, 248" : "2, 132, 199");

/** Runs a drawing whose origin is the point and whose unit is a screen pixel. */
export function inPixelsAt(ctx: Surface, { x, y }: Vec2, draw: () => void): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(1 / state.zoom, 1 / state.zoom);
  draw();
  ctx.restore();
}

/** Device pixels per unit: shadows are measured in them, whatever the transform. */
export function deviceScale(ctx: Surface): number {
  const { a, b } = ctx.getTransform();
  return Math.hypot(a, b);
}

/** Turns a surface back about its origin: what is drawn there stands upright, also on a turned page. */
export function standUp(ctx: Surface): void {
  const { a, b } = ctx.getTransform();
  ctx.rotate(-Math.atan2(b, a));
}

interface DiscLook {
  fill: string;
  stroke?: string;
  width?: number;
}

export function drawDisc(ctx: Surface, x: number, y: number, radius: number, look: DiscLook): void {
  ctx.beginPath();
  ctx.arc(x, y, radius, 0, 2 * Math.PI);
  ctx.fillStyle = look.fill;
  ctx.fill();
  if (!look.stroke) return;
  ctx.strokeStyle = look.stroke;
  ctx.lineWidth = look.width ?? 1.6;
  ctx.stroke();
}

/** Radius of the round buttons beside a selection. */
const BUTTON = 12;
const WHITE_RIM = { stroke: "#ffffff", width: 2 };

/** The red button that removes what is selected. */
export function drawDeleteButton(ctx: Surface, at: Vec2): void {
  inPixelsAt(ctx, at, () => {
    drawDisc(ctx, 0, 0, BUTTON, { fill: "#dc2626", ...WHITE_RIM });
    const arm = 0.42 * BUTTON;
    ctx.lineWidth = 2.4;
    ctx.lineCap = "round";
    ctx.beginPath();
    ctx.moveTo(-arm, -arm);
    ctx.lineTo(arm, arm);
    ctx.moveTo(arm, -arm);
    ctx.lineTo(-arm, arm);
    ctx.stroke();
  });
}

/** The blue button that makes a copy of the selection. */
export function drawDuplicateButton(ctx: Surface, at: Vec2): void {
  inPixelsAt(ctx, at, () => {
    const fill = MARK_BLUE;
    drawDisc(ctx, 0, 0, BUTTON, { fill, ...WHITE_RIM });
    ctx.lineWidth = 1.6;
    ctx.lineJoin = "round";
    ctx.fillStyle = fill;
    for (const [x, y] of [
      [-2, -5],
      [-5, -2],
    ] as const) {
      ctx.fillRect(x, y, 7, 7);
      ctx.strokeRect(x, y, 7, 7);
    }
  });
}

/** A clockwise arrow, open at the top right: what it stands on can be turned. */
export function drawTurnSign(ctx: Surface, x: number, y: number, radius: number, color: string): void {
  const end = 1.62 * Math.PI;
  const [outX, outY] = [Math.cos(end), Math.sin(end)];
  const head = 0.72 * radius;
  /** A place at the arrow's end: how far outwards, and how far on along the circle. */
  const corner = (out: number, on: number): void =>
    ctx.lineTo(x + outX * (radius + out) - outY * on, y + outY * (radius + out) + outX * on);
  ctx.save();
  ctx.strokeStyle = color;
  ctx.fillStyle = color;
  ctx.lineWidth = 0.34 * radius;
  ctx.lineCap = "round";
  ctx.beginPath();
  ctx.arc(x, y, radius, 0.08 * Math.PI, end);
  ctx.stroke();
  ctx.beginPath();
  corner(head, 0);
  corner(-head, 0);
  corner(0, 1.25 * head);
  ctx.closePath();
  ctx.fill();
  ctx.restore();
}

interface BadgeLook {
  fill: string;
  stroke?: string;
  width?: number;
  radius: number;
  color: string;
  font: string;
}

/** A rounded label with its text in the middle. */
export function drawBadge(
  ctx: Surface,
  [x, y, w, h]: readonly [number, number, number, number],
  text: string,
  { fill, stroke, width = 1.4, radius, color, font }: BadgeLook,
): void {
  ctx.beginPath();
  ctx.roundRect(x, y, w, h, radius);
  ctx.fillStyle = fill;
  ctx.fill();
  if (stroke) {
    ctx.strokeStyle = stroke;
    ctx.lineWidth = width;
    ctx.stroke();
  }
  ctx.fillStyle = color;
  ctx.font = font;
  ctx.textAlign = "center";
  ctx.textBaseline = "middle";
  ctx.fillText(text, x + w / 2, y + h / 2 + 0.5);
}

export const MARK_FACE = "Inter, system-ui, sans-serif";
