/** The coordinate frame: the studio's background, plane axes with grid and numbers, and space axes. */
import { around, eitherOf, nudged, type Spots } from "./labels";
import { fmtCoord, multiplesWithin } from "./numbers";
import type { Scene } from "./scene";
import {
  type ArrowShape,
  drawArrowHead,
  fillPolygon,
  letterFont,
  type Stroke,
  sansFont,
  strokeLine,
  strokeLines,
  type TextStyle,
} from "./surface";
import type { Rect, ScreenPoint } from "./types";
import { distance, dot, isFinitePoint, type Point3, scale } from "./vector";
import { hyperbolaReach, isSegmentVisible, screenRectToWorldBounds } from "./view";

const AXIS_WIDTH = 1.65;
const SPACE_AXIS_WIDTH = 1.6;
const SPACE_ARROW: ArrowShape = { tip: 4, back: 12, spread: 0.42 };
const BACKGROUND_GRID: Stroke = { color: "#94a3b8", width: 1, opacity: 0.22 };

export const haloOf = ({ palette }: Scene) => ({ color: palette.halo, width: 3.5 });
const letterStyle = (scene: Scene): TextStyle => ({
  font: letterFont(18.5),
  color: scene.palette.ink,
  halo: haloOf(scene),
});

// The studio's background

export function drawBackground(scene: Scene): void {
  // The fill comes first because it covers the whole box. A coordinate plane stops after it, since
  // `drawPlaneAxes` draws a grid of its own.
  const { pen, box, palette, view, isCoordinatePlane } = scene;
  pen.surface.fillStyle = palette.halo;
  pen.surface.fillRect(box.x, box.y, box.w, box.h);
  if (isCoordinatePlane) return;
  // In a plane view the grid hangs on the world origin and moves with it; in space it hangs on the
  // corner of the box and stays put.
  const [originX, originY] = view.mode3 ? [box.x, box.y] : view.scr([0, 0, 0]);
  // At 80 px for each unit the lines stand 40 px apart, at half units. At 10 px the minimum of 14
  // wins, and the lines no longer mark units.
  const unit = view.scale > 65 ? view.scale / 2 : view.scale;
  const gap = view.mode3 ? 24 : Math.max(14, unit);
  // Multiples are taken relative to the origin and then moved back, so that one line would pass
  // through the origin. With a gap of 40, a box from 0 and an origin at 100, the lines start at
  // 20, 60, 100.
  const across = multiplesWithin(gap, box.x - originX, box.x + box.w - originX).map((d) => d + originX);
  const down = multiplesWithin(gap, box.y - originY, box.y + box.h - originY).map((d) => d + originY);
  strokeLines(pen, gridLines(across, down, box.x, box.x + box.w, box.y, box.y + box.h), BACKGROUND_GRID);
}

const gridLines = (
  xs: readonly number[],
  ys: readonly number[],
  left: number,
  right: number,
  top: number,
  bottom: number,
): ScreenPoint[][] => [
  ...xs.map((x): ScreenPoint[] => [
    [x, top],
    [x, bottom],
  ]),
  ...ys.map((y): ScreenPoint[] => [
    [left, y],
    [right, y],
  ]),
];

// Plane axes

/** The world range that the axes of a coordinate plane cover. */
interface Range {
  xMin: number;
  xMax: number;
  yMin: number;
  yMax: number;
}

/**
 * Returns the screen rectangle that lines are cut to, or null in the studio, where the
 * plane has no end.
 */
export function drawPlaneAxes(scene: Scene, length: number, hasGrid: boolean): Rect | null {
  const { box, view, overlays } = scene;
  // In screen px, where y grows downwards: `ymin` is the top edge and `ymax` the bottom one.
  const edges: Rect = { xmin: box.x, xmax: box.x + box.w, ymin: box.y, ymax: box.y + box.h };
  const isEndless = overlays.drawStudioGrid === true;
  // The endless plane takes its range from what the box shows; otherwise the figure decides, and
  // the result is cut to the box below.
  const range = isEndless ? screenRectToWorldBounds(edges, box, view) : rangeOfFigure(scene, length);
  // The smallest world y lands lowest on the screen, hence `bottom` comes with `yMin`.
  const [left, bottom] = view.scr([range.xMin, range.yMin, 0]);
  const [right, top] = view.scr([range.xMax, range.yMax, 0]);
  const shown: Rect = isEndless
    ? edges
    : {
        xmin: Math.max(left, edges.xmin),
        xmax: Math.min(right, edges.xmax),
        ymin: Math.max(top, edges.ymin),
        ymax: Math.min(bottom, edges.ymax),
      };
  const tick = tickStep(view.scale);
  // The grid may be finer than the numbers: at 15 px for each unit it has a line at each unit
  // while the numbers go in steps of 2. Below 12 px both use the same step. It is drawn before the
  // axes so that they lie on top.
  if (hasGrid) drawGrid(scene, range, shown, view.scale >= 12 ? 1 : tick);
  drawXAxis(scene, range, shown, tick);
  drawYAxis(scene, range, shown, tick);
  drawOriginLetter(scene);
  return isEndless ? null : shown;
}

/** At least the written length, and whole units around all that is shown. */
function rangeOfFigure({ figure }: Scene, length: number): Range {
  const range: Range = { xMin: -length, xMax: length, yMin: -length, yMax: length };
  // The extra half unit keeps a margin beyond the shape before rounding outwards: with a length of
  // 5, a point at x = 6.7 moves `xMax` to ceil(7.2) = 8. The range can grow but not shrink below
  // the written length.
  const include = (center: Point3 | undefined, reachX: number, reachY: number) => {
    // One NaN or infinite value would spoil the whole range through `Math.min` and `Math.max`, so
    // such a shape is passed over.
    if (!center || !isFinitePoint(center) || !Number.isFinite(reachX + reachY)) return;
    range.xMin = Math.min(range.xMin, Math.floor(center[0] - reachX - 0.5));
    range.xMax = Math.max(range.xMax, Math.ceil(center[0] + reachX + 0.5));
    range.yMin = Math.min(range.yMin, Math.floor(center[1] - reachY - 0.5));
    range.yMax = Math.max(range.yMax, Math.ceil(center[1] + reachY + 0.5));
  };
  // Hidden points do not widen the range by themselves, yet a circle, ellipse or hyperbola around
  // a hidden centre still does.
  for (const name of figure.order) if (!figure.hidden.has(name)) include(figure.pts.get(name), 0, 0);
  for (const { c, r } of figure.circles) include(figure.pts.get(c), Math.abs(r), Math.abs(r));
  for (const { c, a, b } of figure.ellipses) include(figure.pts.get(c), a, b);
  for (const hyperbola of figure.hyperbolas)
    include(figure.pts.get(hyperbola.c), ...hyperbolaReach(hyperbola));
  return range;
}

/** The smallest step whose numbers have room; `scale` in px for each unit. */
function tickStep(scale: number): number {
  // At this scale half units are at least 47.5 px apart. Below it the first step of 24 px or more
  // wins: 30 px for each unit gives 1, and 10 px gives 5, because 2 would take just 20 px.
  if (scale >= 95) return 0.5;
  return [1, 2, 5, 10, 20, 50].find((step) => step * scale >= 24) ?? 100;
}

/**
 * Leaves out the place where the axes cross, with a tolerance for multiples that rounding has
 * moved off zero. The axis covers the grid line there and the origin has its letter.
 */
const isNotZero = (value: number): boolean => Math.abs(value) >= 1e-7;

function drawGrid({ pen, view, palette }: Scene, range: Range, shown: Rect, step: number): void {
  // World values become screen places before the second filter, which allows 1 px so that a line
  // right on the border is not lost to rounding.
  const xs = multiplesWithin(step, range.xMin, range.xMax)
    .filter(isNotZero)
    .map((x) => view.scr([x, 0, 0])[0])
    .filter((x) => x >= shown.xmin - 1 && x <= shown.xmax + 1);
  const ys = multiplesWithin(step, range.yMin, range.yMax)
    .filter(isNotZero)
    .map((y) => view.scr([0, y, 0])[1])
    .filter((y) => y >= shown.ymin - 1 && y <= shown.ymax + 1);
  strokeLines(pen, gridLines(xs, ys, shown.xmin, shown.xmax, shown.ymin, shown.ymax), {
    color: palette.mut,
    width: 0.9,
    opacity: 0.22,
  });
}

function drawXAxis(scene: Scene, range: Range, shown: Rect, tick: number): void {
  const { pen, box, view, palette } = scene;
  const y = view.scr([0, 0, 0])[1];
  // The ends keep off the box by 6 and 8 px; the larger gap leaves room for the arrow tip, which
  // reaches 4 px past `to`.
  const from = Math.max(box.x + 6, shown.xmin);
  const to = Math.min(box.x + box.w - 8, shown.xmax);
  // No axis, ticks or letter when the line would lie at or beyond the box's edge, or be too short.
  // The negated comparison also stops when the length is NaN.
  if (y < box.y + 4 || y > box.y + box.h - 4 || !(to - from > 24)) return;
  // With less than 24 px under the axis, its numbers and its letter go above it.
  const isAtBottom = box.y + box.h - y < 24;
  const axis: Stroke = { color: palette.ink, width: AXIS_WIDTH };
  // Ticks keep 8 px from the start and 18 px from the end, clear of the arrowhead and the letter.
  const ticks = multiplesWithin(tick, range.xMin, range.xMax)
    .filter(isNotZero)
    .map((value) => ({ value, x: view.scr([value, 0, 0])[0] }))
    .filter(({ x }) => x >= from + 8 && x <= to - 18);

  strokeLine(
    pen,
    [
      [from, y],
      [to, y],
    ],
    axis,
  );
  fillPolygon(
    pen,
    [
      [to + 4, y],
      [to - 7, y - 4.2],
      [to - 7, y + 4.2],
    ],
    palette.ink,
  );
  strokeLines(
    pen,
    ticks.map(({ x }) => [
      [x, y - 3.5],
      [x, y + 3.5],
    ]),
    axis,
  );
  const [below, above]: ScreenPoint[] = [
    [to - 6, y + 15],
    [to - 6, y - 14],
  ];
  // Normally the letter may go to either side of the axis; near the bottom edge just the upper
  // place is offered, with its neighbourhood.
  const spots = isAtBottom ? nudged(above!) : eitherOf(below!, above!);
  scene.labels.set("axis x", { text: "x", style: letterStyle(scene), at: below!, spots });
  // The tick mark stays even where a guide is near; just its number is left to the guide.
  for (const { value, x } of ticks)
    if (!hasGuideAt(scene, 0, value)) addNumber(scene, `x ${value}`, value, [x, y], [0, isAtBottom ? -1 : 1]);
}

function drawYAxis(scene: Scene, range: Range, shown: Rect, tick: number): void {
  const { pen, box, view, palette } = scene;
  const x = view.scr([0, 0, 0])[0];
  // The axis runs upwards on the screen, so `from` is the bottom end and has the larger y. That is
  // why the length below is `from - to`.
  const from = Math.min(box.y + box.h - 6, shown.ymax);
  const to = Math.max(box.y + 8, shown.ymin);
  if (x < box.x + 4 || x > box.x + box.w - 4 || !(from - to > 24)) return;
  // The letter prefers the right side and the numbers the left, so each tests the edge that could
  // cut it off.
  const isAtRight = box.x + box.w - x < 22;
  const isAtLeft = x - box.x < 24;
  const axis: Stroke = { color: palette.ink, width: AXIS_WIDTH };
  const ticks = multiplesWithin(tick, range.yMin, range.yMax)
    .filter(isNotZero)
    .map((value) => ({ value, y: view.scr([0, value, 0])[1] }))
    .filter(({ y }) => y >= to + 18 && y <= from - 8);

  strokeLine(
    pen,
    [
      [x, from],
      [x, to],
    ],
    axis,
  );
  fillPolygon(
    pen,
    [
      [x, to - 4],
      [x - 4.2, to + 7],
      [x + 4.2, to + 7],
    ],
    palette.ink,
  );
  strokeLines(
    pen,
    ticks.map(({ y }) => [
      [x - 3.5, y],
      [x + 3.5, y],
    ]),
    axis,
  );
  const [right, left]: ScreenPoint[] = [
    [x + 13, to + 10],
    [x - 13, to + 10],
  ];
  const spots = isAtRight ? nudged(left!) : eitherOf(right!, left!);
  scene.labels.set("axis y", { text: "y", style: letterStyle(scene), at: right!, spots });
  for (const { value, y } of ticks)
    if (!hasGuideAt(scene, 1, value)) addNumber(scene, `y ${value}`, value, [x, y], [isAtLeft ? 1 : -1, 0]);
}

/** In px: a guide that ends so near to a tick writes its number in place of the tick's. */
const GUIDE_REACH = 15;

/**
 * `axis` is the index of the coordinate to compare, 0 for x and 1 for y. The difference is turned
 * into px: at 40 px for each unit, a guide at 1.9 is 4 px from the tick at 2 and takes its place,
 * while one at 1.5 is 20 px away and does not.
 */
const hasGuideAt = ({ figure, view }: Scene, axis: 0 | 1, value: number): boolean =>
  figure.guides.some(({ n }) => {
    const point = figure.pts.get(n);
    return point !== undefined && Math.abs(point[axis] - value) * view.scale < GUIDE_REACH;
  });

const addText = (scene: Scene, key: string, text: string, at: ScreenPoint, style: TextStyle): void =>
  void scene.labels.set(key, { text, style, at, spots: nudged(at) });

/** From an axis to the number of a tick. */
const TICK_GAP = 7;

/** A number gives way to all other texts. */
function addNumber(scene: Scene, key: string, value: number, at: ScreenPoint, [dx, dy]: ScreenPoint): void {
  const style: TextStyle = { font: sansFont(12, 500), color: scene.palette.ink, halo: haloOf(scene) };
  // The place depends on the size of the text, so it is worked out from w and h when they are
  // known. For w = 10 and direction -1 the number moves 17 px to the left. There is a single
  // candidate, so a number is not pushed to another side.
  const spots: Spots = ([w, h]) => [
    [{ at: [at[0] + dx * (w + TICK_GAP), at[1] + dy * (h + TICK_GAP)], cost: 0 }],
  ];
  scene.labels.set(`tick ${key}`, { text: fmtCoord(value), style, at, spots, optional: true });
}

/** Unless a point named O writes its own name there. */
function drawOriginLetter(scene: Scene): void {
  const { box, view, figure } = scene;
  const [x, y] = view.scr([0, 0, 0]);
  // The letter needs its origin at least 8 px inside the box, or it would be cut off or name a
  // place out of sight.
  const isInside = x >= box.x + 8 && x <= box.x + box.w - 8 && y >= box.y + 8 && y <= box.y + box.h - 8;
  if (isInside && !figure.pts.has("O")) {
    addOrigin(scene, [x, y]);
  }
}

// Space axes

const AXES: readonly { name: string; unit: Point3 }[] = [
  { name: "x", unit: [1, 0, 0] },
  { name: "y", unit: [0, 1, 0] },
  { name: "z", unit: [0, 0, 1] },
];

export function drawSpaceAxes(scene: Scene, length: number): void {
  const { pen, view, palette, figure } = scene;
  const axis: Stroke = { color: palette.ink, width: SPACE_AXIS_WIDTH };
  const letter: TextStyle = { font: letterFont(19), color: palette.ink };
  const [ox, oy] = view.scr([0, 0, 0]);
  for (const { name, unit } of AXES) {
    // Maps a distance along this axis, in units from the origin, to the screen. The runs, the
    // ticks and the end all go through it.
    const at = (t: number) => view.scr(scale(unit, t));
    const [ex, ey] = at(length);
    // Seen from straight above, the z axis is a point.
    if (Math.hypot(ex - ox, ey - oy) < 1) continue;
    // The scale is the foreshortened one, so each axis gets its own step. An axis of 20 units
    // drawn 60 px long has 3 px for each unit, which gives step 5 and ticks at 5, 10 and 15.
    const tick = spaceTickStep(Math.hypot(ex - ox, ey - oy) / length);
    // The end itself gets no tick, because the arrowhead stands there.
    const ticks = multiplesWithin(tick, tick, length).filter((t) => t < length);
    const angle = Math.atan2(ey - oy, ex - ox);
    const [dx, dy] = [Math.cos(angle), Math.sin(angle)];
    for (const { from, to, isHidden } of axisRuns(scene, unit, length))
      strokeLine(pen, [at(from), at(to)], isHidden ? { color: palette.mut, width: 1.3, dash: HIDDEN } : axis);
    drawArrowHead(pen, [ex, ey], angle, SPACE_ARROW, palette.ink);
    // The letter sits 18 px past the end in the direction of the axis; z moves another 12 px to
    // the right.
    addText(scene, `axis ${name}`, name, [ex + 18 * dx + (name === "z" ? 12 : 0), ey + 18 * dy], letter);
    strokeLines(
      pen,
      ticks.map((t) => {
        const [tx, ty] = at(t);
        // (dy, -dx) is the axis direction turned a quarter turn, so the tick crosses the axis as
        // drawn, 3.5 px to each side.
        return [
          [tx - 3.5 * dy, ty + 3.5 * dx],
          [tx + 3.5 * dy, ty - 3.5 * dx],
        ];
      }),
      axis,
    );
  }
  if (!figure.pts.has("O")) addOrigin(scene, [ox, oy]);
}

/** Units, until their ticks would run together; `scale` in px for each unit. */
const spaceTickStep = (scale: number): number =>
  scale >= 5 ? 1 : ([2, 5, 10, 20, 50, 100, 200, 500].find((step) => step * scale >= 8) ?? 1000);

const HIDDEN = [6, 5];
const AXIS_PIECES = 60;

interface AxisRun {
  /**
   * Both ends are in units along the axis from the origin, with `from` below `to`.
   */
  from: number;
  to: number;
  isHidden: boolean;
}

/** An axis is dashed within a solid. Where an edge of the figure runs along it, the edge is enough. */
function axisRuns({ figure, view }: Scene, unit: Point3, length: number): AxisRun[] {
  // Without solids nothing can hide the axis, so it stays in one piece, and edges that run along
  // it are not looked up.
  if (figure.solids.length === 0) return [{ from: 0, to: length, isHidden: false }];
  // The place of a point on the axis, or null when it lies off it: on x, (2, 0, 0) gives 2 and (2,
  // 1, 0) gives null. The ends of all segments must be present in `pts`.
  const placeOn = (name: string): number | null => {
    const p = figure.pts.get(name)!;
    const t = dot(p, unit);
    return distance(p, scale(unit, t)) < 1e-6 ? t : null;
  };
  // An edge counts when both its ends lie on the axis; they are put in ascending order so that the
  // test of the middle below works whichever way the segment was written.
  const edges = figure.segs.flatMap(({ a, b }) => {
    const [from, to] = [placeOn(a), placeOn(b)];
    return from === null || to === null ? [] : [[Math.min(from, to), Math.max(from, to)] as const];
  });
  // Pieces end where edges do.
  const ends = edges.flat().filter((t) => t > 0 && t < length);
  const steps = Array.from({ length: AXIS_PIECES + 1 }, (_, i) => (length * i) / AXIS_PIECES);
  // The set drops an edge end that falls exactly on a regular step, which would make an empty
  // piece. The comparison function is needed because the default sort compares numbers as text.
  const places = [...new Set([...steps, ...ends])].sort((a, b) => a - b);
  const runs: AxisRun[] = [];
  places.slice(1).forEach((to, i) => {
    // `slice(1)` shifts the index by one, so `places[i]` is the start of the piece that ends at
    // `to`.
    const from = places[i]!;
    const middle = (from + to) / 2;
    // No edge ends inside a piece, so its middle speaks for the whole piece. A skipped piece
    // leaves a gap between runs: an edge from 0 to 3 on an axis of length 5 leaves just the part
    // from 3 to 5.
    if (edges.some(([start, end]) => start < middle && middle < end)) return;
    const ends = [scale(unit, from), scale(unit, to)] as const;
    // An axis that runs along a hidden face goes on in plain sight beyond it.
    const isAtSolid = figure.solids.some(({ planes, eps }) =>
      planes.every(({ n, d }) => dot(n, scale(unit, middle)) - d < 12 * eps),
    );
    // The view is asked just for pieces within or close to a solid; a piece farther out is drawn
    // as visible.
    const isHidden = isAtSolid && !isSegmentVisible(figure, view.mode3, view.th, view.ph, ...ends);
    const last = runs.at(-1);
    // Equal neighbours grow into one run, because a dash pattern starts anew with each stroke and
    // would break up over the short pieces. The exact comparison of ends keeps runs apart across a
    // gap left by an edge; both values come from `places`.
    if (last && last.to === from && last.isHidden === isHidden) last.to = to;
    else runs.push({ from, to, isHidden });
  });
  return runs;
}

const addOrigin = (scene: Scene, at: ScreenPoint): void =>
  void scene.labels.set("axis O", {
    text: "O",
    style: letterStyle(scene),
    at,
    spots: around(at, originNameOffset(scene)),
  });

/** From the origin to its letter, be it written by the axes or by a point named O. */
export const originNameOffset = (scene: Scene): ScreenPoint =>
  scene.isCoordinatePlane ? [-11, 13] : besideAxes(scene, [-13, 12]);

/** The screen direction of each axis; zero when it points at the viewer. */
const axisDirections = ({ view }: Scene): ScreenPoint[] => {
  const [ox, oy] = view.scr([0, 0, 0]);
  return AXES.map(({ unit }) => {
    const [x, y] = view.scr(unit);
    // The 1 replaces a zero length, so an axis that points at the viewer gives (0, 0) and not NaN.
    // Such an axis then fails the test in `besideAxes` and moves no text.
    const size = Math.hypot(x - ox, y - oy) || 1;
    return [(x - ox) / size, (y - oy) / size];
  });
};

/**
 * A text left of and below a point of an axis. Where an axis runs that way, as x does in
 * the usual view of a coordinate space, the text moves above it.
 */
export function besideAxes(scene: Scene, [dx, dy]: ScreenPoint): ScreenPoint {
  // The first product is positive when the axis runs towards the text, and the second is the
  // distance in px from the text to the axis line. For the offset (-13, 12) and an axis along
  // (-0.8, 0.6) they are 17.6 and 1.8, so the text moves to (-13, -8).
  const isCrossed = axisDirections(scene).some(
    ([ax, ay]) => ax * dx + ay * dy > 0 && Math.abs(ax * dy - ay * dx) < 9,
  );
  return isCrossed ? [dx, -8] : [dx, dy];
}
