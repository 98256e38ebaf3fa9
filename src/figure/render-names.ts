/**
 * Dots, the names beside them, and free texts. A name stands outward from the middle of
 * the figure; where a line or another name is in the way, it turns around its dot as
 * little as it must.
 */
import { fmtCoord } from "./numbers";
import { AXES, originNameOffset } from "./render-axes";
import { endsOf, type Scene } from "./scene";
import { drawDisc, letterFont, type TextStyle, textWidth, writeText } from "./surface";
import type { FigureLine, ScreenPoint } from "./types";
import type { Point3 } from "./vector";
import { clipLineToRect, distToSegmentSq2D, getClipRect, sampleEllipsePoints } from "./view";

const DOT_RADIUS = 3.2;
/** From a dot to the middle of its name. */
const NAME_DISTANCE = 16.5;
/** Around the middle of a letter, in px: the letter itself, and the air that it wants. */
const LETTER = 6;
const ROOM = 10;
/** In steps of 15°, to either side by turns. */
const TURNS = Array.from({ length: 24 }, (_, i) => (Math.ceil(i / 2) * (i % 2 ? 1 : -1) * Math.PI) / 12);
/** Among more points or pieces of lines nobody reads names, and looking for room would take long. */
const MOST_POINTS = 60;
const MOST_PIECES = 1000;

type Piece = readonly [ScreenPoint, ScreenPoint];

/** What a name keeps away from. */
interface Obstacles {
  pieces: Piece[];
  spots: { at: ScreenPoint; radius: number }[];
}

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
  const { surface, figure, view, palette } = scene;
  const shown = figure.order.flatMap((name): ShownPoint[] => {
    const point = figure.pts.get(name);
    const at = point && view.scr(point);
    return at && !figure.hidden.has(name) && at.every(Number.isFinite) ? [{ name, point, at }] : [];
  });
  const mean = (axis: 0 | 1) => shown.reduce((sum, { at }) => sum + at[axis], 0) / shown.length;
  const middle: ScreenPoint = [mean(0), mean(1)];
  const pieces = piecesOf(scene);
  const spots = [
    ...shown.map(({ at }) => ({ at, radius: DOT_RADIUS })),
    ...tagsOf(scene).map(({ at }) => ({ at, radius: 2 * LETTER })),
  ];
  const obstacles = spots.length > MOST_POINTS || pieces.length > MOST_PIECES ? null : { pieces, spots };
  for (const dot of shown) {
    drawDisc(surface, dot.at, DOT_RADIUS, { fill: palette.ink });
    if (!figure.nolabel.has(dot.name)) writeName(scene, dot, outwardDirection(dot.at, middle), obstacles);
  }
}

export function drawTags(scene: Scene): void {
  for (const { text, at } of tagsOf(scene)) writeText(scene.surface, text, at, nameStyle(scene));
}

const tagsOf = ({ figure, view }: Scene): { text: string; at: ScreenPoint }[] =>
  figure.tags.flatMap(({ n, text }) => {
    const point = figure.pts.get(n);
    return point ? [{ text, at: view.scr(point) }] : [];
  });

/** A point in the middle itself gets its name to the upper right. */
function outwardDirection(at: ScreenPoint, middle: ScreenPoint): ScreenPoint {
  const [dx, dy] = [at[0] - middle[0], at[1] - middle[1]];
  const size = Math.hypot(dx, dy);
  return size < 18 ? [0.7, -0.7] : [dx / size, dy / size];
}

function writeName(
  scene: Scene,
  { name, point, at }: ShownPoint,
  outward: ScreenPoint,
  obstacles: Obstacles | null,
): void {
  const { surface, figure, view, box } = scene;
  const style = nameStyle(scene);
  const hasCoordinates = figure.coordLabels.has(name);
  if (figure.axes && name === "O" && Math.hypot(...point) < 1e-6 && !hasCoordinates) {
    const [dx, dy] = originNameOffset(scene);
    writeText(surface, name, [at[0] + dx, at[1] + dy], style);
    return;
  }
  const coordinates = (view.mode3 ? point : point.slice(0, 2)).map(fmtCoord).join("; ");
  const text = hasCoordinates ? `${name}(${coordinates})` : name;
  const half = textWidth(surface, text, style.font) / 2;
  const placeTowards = ([dx, dy]: ScreenPoint): ScreenPoint => {
    let x = at[0] + NAME_DISTANCE * dx;
    if (text.length > 2) {
      x = Math.max(Math.min(x + dx * text.length * 3.2, box.x + box.w - half - 4), box.x + half + 4);
    }
    return [x, Math.min(Math.max(at[1] + NAME_DISTANCE * dy, box.y + 11), box.y + box.h - 11)];
  };
  const place = obstacles
    ? takeRoom(directionsFrom(outward).map(placeTowards), half, obstacles)
    : placeTowards(outward);
  writeText(surface, text, place, style);
}

/** First to the upper right, since the numbers of axes stand below and to the left. */
function directionsFrom([dx, dy]: ScreenPoint): ScreenPoint[] {
  const side = dx + dy > 0 ? -1 : 1;
  return TURNS.map((turn) => {
    const [cos, sin] = [Math.cos(turn), side * Math.sin(turn)];
    return [dx * cos - dy * sin, dx * sin + dy * cos];
  });
}

/** The first place with room for a text of this half width, else the one with the most; it is taken then. */
function takeRoom(places: readonly ScreenPoint[], half: number, { pieces, spots }: Obstacles): ScreenPoint {
  const reach = Math.max(0, half - LETTER);
  const lettersAt = ([x, y]: ScreenPoint) =>
    [-1, -2 / 3, -1 / 3, 0, 1 / 3, 2 / 3, 1].map((part): ScreenPoint => [x + part * reach, y]);
  let best = { place: places[0]!, room: Number.NEGATIVE_INFINITY };
  const near = pieces.filter(
    ([a, b]) => distToSegmentSq2D(a, b, ...best.place) < (2 * NAME_DISTANCE + 3 * half + ROOM) ** 2,
  );
  for (const place of places) {
    let room = ROOM;
    for (const [x, y] of lettersAt(place)) {
      for (const [a, b] of near) room = Math.min(room, Math.sqrt(distToSegmentSq2D(a, b, x, y)));
      for (const { at, radius } of spots) room = Math.min(room, Math.hypot(at[0] - x, at[1] - y) - radius);
    }
    if (room > best.room + 0.5) best = { place, room };
    if (room === ROOM) break;
  }
  for (const at of lettersAt(best.place)) spots.push({ at, radius: LETTER });
  return best.place;
}

/** The straight lines, the axes and the circles of the figure, as pieces on the screen. */
function piecesOf(scene: Scene): Piece[] {
  const { figure, view, box, isCoordinatePlane } = scene;
  const endless = (ends: Piece | null, from: number) =>
    ends && clipLineToRect(...ends, getClipRect(box), from, Number.POSITIVE_INFINITY);
  const ends = (line: FigureLine) => endsOf(scene, line);
  const axes = figure.axes ? AXES : [];
  const axesStart = isCoordinatePlane ? Number.NEGATIVE_INFINITY : 0;
  const rounds = figure.circles.flatMap(({ c, r }) => {
    const points = sampleEllipsePoints(figure.pts.get(c)!, r, r, 36).map(view.scr);
    return points.slice(1).map((end, i): Piece => [points[i]!, end]);
  });
  return [
    ...[...figure.segs, ...figure.vecs].map(ends),
    ...figure.lines.map((line) => endless(ends(line), Number.NEGATIVE_INFINITY)),
    ...figure.rays.map((ray) => endless(ends(ray), 0)),
    ...axes.map(({ unit }) => endless([view.scr([0, 0, 0]), view.scr(unit)], axesStart)),
    ...rounds,
  ].filter((piece) => piece !== null);
}
