/** Dashed guides from a point to the axes, with the point's numbers where they end. */
import { around } from "./labels";
import { fmtCoord } from "./numbers";
import { besideAxes, haloOf } from "./render-axes";
import { ownColor, type Scene } from "./scene";
import { drawDisc, numeralFont, strokeLine, type TextStyle } from "./surface";
import type { FigureGuide, ScreenPoint } from "./types";
import type { Point3 } from "./vector";

/**
 * A coordinate this near to zero puts its foot at the origin, where it gets no dot and no number.
 */
const isValue = (value: number): boolean => Math.abs(value) >= 1e-9;

export function drawGuides(scene: Scene): void {
  const { guides, pts, coordLabels } = scene.figure;
  for (const guide of guides) {
    const point = pts.get(guide.n);
    // A guide may name a point that has no place; it is passed over and the others are still
    // drawn.
    if (!point) continue;
    // The name of the point may tell its numbers already.
    const isTold = coordLabels.has(guide.n);
    // `isTold` affects the numbers alone, by making them optional; dashes and dots are drawn
    // either way.
    if (scene.view.mode3) drawSpaceGuide(scene, guide, point, isTold);
    else drawPlaneGuide(scene, guide, point, isTold);
  }
}

function drawPlaneGuide(scene: Scene, { st }: FigureGuide, [x, y]: Point3, isTold: boolean): void {
  const color = ownColor(scene, st) ?? scene.palette.mut;
  const number: TextStyle = { font: numeralFont(13.5), color, halo: haloOf(scene) };
  const [point, footX, footY] = [
    [x, y, 0],
    [x, 0, 0],
    [0, y, 0],
  ] as const;
  // The way down to the x axis is as long as y, so y decides about this line, while x decides
  // about the number at its end. For (3, 0) there is no line to the x axis, but 3 is still
  // written.
  if (isValue(y)) drawDashes(scene, point, footX, color);
  if (isValue(x)) drawDashes(scene, point, footY, color);
  // The number goes to the far side of the axis, away from the dashes: below it for a point above,
  // and the reverse.
  if (isValue(x)) drawFoot(scene, footX, x, [0, y >= 0 ? 13 : -12], number, isTold);
  if (isValue(y)) drawFoot(scene, footY, y, [x >= 0 ? -12 : 12, 0], number, isTold);
}

function drawSpaceGuide(scene: Scene, { st }: FigureGuide, point: Point3, isTold: boolean): void {
  const [x, y, z] = point;
  const color = ownColor(scene, st) ?? scene.palette.mut;
  const number: TextStyle = { font: numeralFont(14), color };
  const [below, footX, footY, footZ] = [
    [x, y, 0],
    [x, 0, 0],
    [0, y, 0],
    [0, 0, z],
  ] as const;
  // With z = 0 the point is its own foot in the xy plane, so both lines would have no length or
  // merely repeat the ones below.
  if (isValue(z)) {
    drawDashes(scene, point, below, color);
    drawDashes(scene, point, footZ, color);
  }
  if (isValue(y)) drawDashes(scene, below, footX, color);
  if (isValue(x)) drawDashes(scene, below, footY, color);
  if (isValue(x)) drawFoot(scene, footX, x, besideAxes(scene, [-12, 10]), number, isTold);
  if (isValue(y)) drawFoot(scene, footY, y, [0, 14], number, isTold);
  if (isValue(z)) drawFoot(scene, footZ, z, [-14, 0], number, isTold);
  // Without z this dot would cover the point itself, and without x and y it would sit on the
  // origin.
  if (isValue(z) && (isValue(x) || isValue(y))) drawDot(scene, below, color);
}

function drawDashes({ pen, view }: Scene, from: Point3, to: Point3, color: string): void {
  strokeLine(pen, [view.scr(from), view.scr(to)], { color, width: 1.2, dash: [5, 4] });
}

const drawDot = ({ pen, view }: Scene, at: Point3, color: string): void =>
  drawDisc(pen, view.scr(at), 2.2, { fill: color });

/** Several guides may end there: one dot and one number are enough. */
function drawFoot(
  scene: Scene,
  foot: Point3,
  value: number,
  wish: ScreenPoint,
  style: TextStyle,
  optional: boolean,
): void {
  // The key holds all three coordinates as printed, so guides at x = 2 share one foot while the
  // foot at y = 2 stays separate. The first guide to arrive sets the colour and whether the number
  // is optional.
  const key = `foot ${foot.map(fmtCoord).join(" ")}`;
  // The label map doubles as the record of feet already drawn, so this test must come before the
  // dot.
  if (scene.labels.has(key)) return;
  drawDot(scene, foot, style.color);
  const at = scene.view.scr(foot);
  scene.labels.set(key, { text: fmtCoord(value), style, at, spots: around(at, wish), optional });
}
