/** Dots with the names beside them, and free texts. A name stands outward from the middle of the figure. */
import { around, nudged } from "./labels";
import { fmtCoord, subscript } from "./numbers";
import { originNameOffset } from "./render-axes";
import type { Scene } from "./scene";
import { drawDisc, letterFont, type TextStyle } from "./surface";
import type { ScreenPoint } from "./types";
import type { Point3 } from "./vector";

const DOT_RADIUS = 3.2;
/** In the studio a ring lies around the points that can be dragged. */
const RING_ROOM = 3.5;

interface ShownPoint {
  name: string;
  point: Point3;
  at: ScreenPoint;
}

const nameStyle = ({ palette }: Scene): TextStyle => ({
  font: letterFont(18.5),
  color: palette.ink,
  halo: { color: palette.halo, width: 4 },
});

export function drawPoints(scene: Scene): void {
  const { pen, figure, view, palette, labels, overlays } = scene;
  const shown = figure.order.flatMap((name): ShownPoint[] => {
    const point = figure.pts.get(name);
    const at = point && view.scr(point);
    return at && !figure.hidden.has(name) && at.every(Number.isFinite) ? [{ name, point, at }] : [];
  });
  const mean = (axis: 0 | 1) => shown.reduce((sum, { at }) => sum + at[axis], 0) / shown.length;
  const middle: ScreenPoint = [mean(0), mean(1)];
  const above = aboveRow(shown);
  const ringRoom = overlays.showDraggableRings === undefined ? 0 : RING_ROOM;
  for (const dot of shown) {
    const isBare = figure.nolabel.has(dot.name);
    // The x of Ox is no point.
    const isRayEnd =
      !isBare && /^[a-z]/.test(dot.name) && [...figure.rays, ...figure.segs].some(({ b }) => b === dot.name);
    if (!isRayEnd) drawDisc(pen, dot.at, DOT_RADIUS, { fill: palette.ink });
    // A point that the code calls otherwise than the figure does
    const called = isBare ? figure.tags.find(({ n }) => n === dot.name)?.text : textOf(scene, dot);
    if (!called) continue;
    const wish = isOrigin(scene, dot) ? originNameOffset(scene) : (above ?? outwardDirection(dot.at, middle));
    labels.set(`point ${dot.name}`, {
      text: called,
      // In space long names lie over each other soon.
      ...(view.mode3 && figure.coordLabels.has(dot.name) && { short: subscript(dot.name) }),
      style: nameStyle(scene),
      at: dot.at,
      spots: around(dot.at, wish, ringRoom),
    });
  }
}

/** Texts that the code puts at a point. */
export function drawTags(scene: Scene): void {
  const { nolabel, hidden } = scene.figure;
  for (const { n, text } of scene.figure.tags) {
    if (nolabel.has(n) && !hidden.has(n)) continue;
    const point = scene.figure.pts.get(n);
    const at = point && scene.view.scr(point);
    if (at) scene.labels.set(`text ${n} ${text}`, { text, style: nameStyle(scene), at, spots: nudged(at) });
  }
}

const isOrigin = ({ figure }: Scene, { name, point }: ShownPoint): boolean =>
  figure.axes !== null && name === "O" && Math.hypot(...point) < 1e-6;

function textOf({ figure, view }: Scene, { name, point }: ShownPoint): string {
  if (!figure.coordLabels.has(name)) return subscript(name);
  return `${subscript(name)}(${(view.mode3 ? point : point.slice(0, 2)).map(fmtCoord).join("; ")})`;
}

/** Where all points lie in one row, their names stand on one side of it. */
function aboveRow(shown: readonly ShownPoint[]): ScreenPoint | undefined {
  const [[x = 0, y = 0] = [], ...others] = shown.map(({ at }) => at);
  const ways = others.map(([toX, toY]): ScreenPoint => [toX - x, toY - y]);
  const [[dx, dy] = [0, 0]] = ways.toSorted((one, other) => Math.hypot(...other) - Math.hypot(...one));
  const size = Math.hypot(dx, dy);
  const isRow = ways.length > 1 && ways.every(([u, v]) => Math.abs(u * dy - v * dx) < size);
  if (!isRow || size === 0) return undefined;
  return dx < 0 ? [-dy / size, dx / size] : [dy / size, -dx / size];
}

/** A point in the middle itself gets its name to the upper right. */
function outwardDirection(at: ScreenPoint, middle: ScreenPoint): ScreenPoint {
  const [dx, dy] = [at[0] - middle[0], at[1] - middle[1]];
  const size = Math.hypot(dx, dy);
  return size < 18 ? [0.7, -0.7] : [dx / size, dy / size];
}
