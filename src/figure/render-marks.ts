/**
 * Marks in angles, measures, and what the studio shows while somebody draws: the draft
 * line, the fill preview, alignment guides, rings on draggable points and the snap badge.
 */
import { clamp, toDegrees } from "../common/number";
import { listDraggable } from "./drag";
import { beside, type Label, nudged, outward } from "./labels";
import { fmtVN } from "./numbers";
import { ownColor, pointsOf, type Scene } from "./scene";
import {
  drawDisc,
  fillPolygon,
  fillRoundedBox,
  letterFont,
  type Stroke,
  sansFont,
  strokeLine,
  strokePolygon,
  textWidth,
  writeText,
} from "./surface";
import type { CompiledFigure, FigureAngle, ScreenPoint } from "./types";
import {
  add,
  along,
  cross,
  distance,
  dot,
  isFinitePoint,
  length,
  mean,
  type Point3,
  scale,
  sub,
  unit,
} from "./vector";
import { turnPoints } from "./view";

/**
 * There are ten letters for any number of angles: the eleventh angle starts again at α.
 */
const ANGLE_LETTERS = "αβγδφψωθελ";
const WEDGE = "rgba(2, 132, 199, 0.14)";
/**
 * Must stay even, since `drawWedge` takes point 12 of the 25 as the middle of the arc.
 */
const WEDGE_PIECES = 24;
const MARK_WIDTH = 1.4;
/** Of right-angle marks, in px a side. */
const LARGEST_RIGHT_ANGLE = 11;
/**
 * This floor only works against the share of the arm. In a figure that is small on the screen, 5%
 * of its span can still make the mark smaller.
 */
const SMALLEST_RIGHT_ANGLE = 6;
/** Beside a short arm the mark is smaller. */
const SHARE_OF_ARM = 0.35;
const MEASURE_COLOR = "#0f766e";

// Marks

/** The largest distance between two points of the figure; marks are drawn in its measure. */
const spans = new WeakMap<CompiledFigure, number>();

/**
 * The span is kept for each figure object, so points changed in the same object after the first
 * call would not be noticed. A figure with fewer than two distinct finite points counts as 4 wide,
 * which keeps mark sizes above zero.
 */
function spanOf(figure: CompiledFigure): number {
  const known = spans.get(figure);
  if (known !== undefined) return known;
  // Among many points the box around them tells it well enough.
  const points = [...figure.pts.values()].filter(isFinitePoint);
  const ends = points.length > MOST_COMPARED ? extremesOf(points) : points;
  // The leading 0 matters for an empty list, where `Math.max` would otherwise give -Infinity, and
  // that would pass the `|| 4` below.
  const span = Math.max(0, ...ends.flatMap((p, i) => ends.slice(i + 1).map((q) => distance(p, q))));
  spans.set(figure, span || 4);
  return span || 4;
}

/**
 * Up to 40 points every pair is measured, at most 780 distances. From 41 on only the extremes are
 * compared, six at most, so the span may come out a little short.
 */
const MOST_COMPARED = 40;

/** The points that lie farthest along each axis, to both sides. */
const extremesOf = (points: readonly Point3[]): Point3[] =>
  ([0, 1, 2] as const).flatMap((axis) => [
    points.reduce((a, b) => (b[axis] < a[axis] ? b : a)),
    points.reduce((a, b) => (b[axis] > a[axis] ? b : a)),
  ]);

export function drawRightAngles(scene: Scene): void {
  const { pen, view, figure, palette } = scene;
  /** In space two marks on one arm look like a little house: the first is enough. */
  const arms = new Set<string>();
  for (const { names, st } of figure.rights) {
    const corners = pointsOf(scene, ...names);
    // The vertex `names[1]` stands first in both keys, so the same segment seen from its other end
    // counts as another arm.
    const own = [`${names[1]} ${names[0]}`, `${names[1]} ${names[2]}`];
    if (!corners || (view.mode3 && own.some((arm) => arms.has(arm)))) continue;
    // Only a mark that is drawn claims its arms. If H has marks for A and B, for B and C, and for
    // C and D, the second is left out in space, but the third is drawn because C was never
    // claimed.
    for (const arm of own) arms.add(arm);
    const [a, h, b] = corners;
    const arm = Math.min(distance(a, h), distance(b, h));
    // Pixels are divided by the view's scale to get figure units. At 50 px a unit, with arms of 3
    // and 0.2 and a span of 3, the share of the arm is 0.07, the floor lifts it to 0.12, and that
    // stays below 0.15 and 0.22: a mark of 6 px.
    const most = Math.max(SHARE_OF_ARM * arm, SMALLEST_RIGHT_ANGLE / view.scale);
    const size = Math.min(0.05 * spanOf(figure), LARGEST_RIGHT_ANGLE / view.scale, most);
    const u = scale(unit(sub(a, h)), size);
    const v = scale(unit(sub(b, h)), size);
    // The corner is built in the figure and projected afterwards, so in space the mark slants with
    // its plane.
    const square = [add(h, u), add(add(h, u), v), add(h, v)];
    strokeLine(pen, square.map(view.scr), {
      color: ownColor(scene, st) ?? palette.ink,
      width: MARK_WIDTH,
    });
  }
}

export function drawAngles(scene: Scene): void {
  scene.figure.angles.forEach((angle, i) => {
    // The letter goes by the place in the list. An angle that shows degrees, or can't be drawn,
    // still uses up its letter, so the others keep theirs.
    const letter = ANGLE_LETTERS[i % ANGLE_LETTERS.length]!;
    if (scene.view.mode3) drawSpaceAngle(scene, angle, letter);
    else drawPlaneAngle(scene, angle, letter);
  });
}

/** A wedge in the angle's own plane, seen obliquely. */
function drawSpaceAngle(scene: Scene, { names, st }: FigureAngle, letter: string): void {
  const corners = pointsOf(scene, ...names);
  if (!corners) return;
  const [a, b, c] = corners;
  const u = unit(sub(a, b));
  const toC = unit(sub(c, b));
  // What remains of `toC` without its share along `u` is at right angles to `u` in the plane of
  // the angle. Turning from `u` towards `w` by `size` therefore ends exactly on the second arm.
  const w = unit(along(toC, u, -dot(toC, u)));
  // The 40% keeps the wedge within its arms: with a span of 4 and arms of 3 and 0.5 the radius is
  // 0.2, not 0.3.
  const radius = Math.min(0.075 * spanOf(scene.figure), 0.4 * distance(a, b), 0.4 * distance(c, b));
  // Rounding can push the product of two unit vectors just past 1, where `acos` gives NaN.
  const size = Math.acos(clamp(dot(u, toC), -1, 1));
  const arc = turnPoints(b, scale(u, radius), scale(w, radius), 0, size, WEDGE_PIECES).map(scene.view.scr);
  const vertex = scene.view.scr(b);
  // In space the letter is written even where `st.measure` is set; degrees appear only in the
  // plane.
  drawWedge(scene, { names, vertex, arc, text: letter, st });
}

/** A wedge of one size on the screen. */
function drawPlaneAngle(scene: Scene, { names, st }: FigureAngle, letter: string): void {
  const corners = pointsOf(scene, ...names);
  if (!corners) return;
  const [a, b, c] = corners;
  const [toA, vertex, toC] = [scene.view.scr(a), scene.view.scr(b), scene.view.scr(c)];
  const from = Math.atan2(toA[1] - vertex[1], toA[0] - vertex[0]);
  // Without this the wedge could go round the outside: from 170° to -170° the difference is -340°,
  // which becomes a turn of 20°.
  const turn = shorterTurn(Math.atan2(toC[1] - vertex[1], toC[0] - vertex[0]) - from);
  const at = (angle: number, reach: number): ScreenPoint => [
    vertex[0] + reach * Math.cos(angle),
    vertex[1] + reach * Math.sin(angle),
  ];
  // The reach is 20 px whatever the zoom or the length of the arms.
  const arc = Array.from({ length: WEDGE_PIECES + 1 }, (_, i) => at(from + (turn * i) / WEDGE_PIECES, 20));
  // The degrees come from the figure's own points, not from the rounded or zoomed picture on the
  // screen.
  const cosine = dot(unit(sub(a, b)), unit(sub(c, b)));
  const degrees = Math.round(toDegrees(Math.acos(clamp(cosine, -1, 1))));
  drawWedge(scene, { names, vertex, arc, text: st.measure ? `${degrees}°` : letter, st });
}

/** The same direction between -π (not included) and π. */
function shorterTurn(angle: number): number {
  if (angle <= -Math.PI) return angle + 2 * Math.PI;
  return angle > Math.PI ? angle - 2 * Math.PI : angle;
}

/**
 * `arc` must hold `WEDGE_PIECES + 1` screen points in order from one arm to the other, since its
 * middle is found by index.
 */
interface Wedge extends Pick<FigureAngle, "names" | "st"> {
  vertex: ScreenPoint;
  arc: readonly ScreenPoint[];
  text: string;
}

/** The letter stands between the arms, beyond the arc. */
function drawWedge(scene: Scene, { names, vertex, arc, text, st }: Wedge): void {
  const { pen, palette, labels } = scene;
  const color = ownColor(scene, st) ?? palette.acc;
  fillPolygon(pen, [vertex, ...arc], WEDGE);
  strokeLine(pen, arc, { color, width: MARK_WIDTH });
  const [x, y] = arc[WEDGE_PIECES / 2]!;
  // Where the middle of the arc falls on the vertex, dividing by 1 gives a zero direction instead
  // of NaN.
  const reach = Math.hypot(x - vertex[0], y - vertex[1]) || 1;
  const towards: ScreenPoint = [(x - vertex[0]) / reach, (y - vertex[1]) / reach];
  const style = { font: letterFont(17), color, halo: { color: palette.halo, width: 3.5 } };
  labels.set(`angle ${names.join(" ")}`, {
    text,
    style,
    at: [x, y],
    spots: outward(vertex, towards, reach + 10),
  });
}

// Measures

export function drawMeasures(scene: Scene): void {
  // Every `kind` other than "len" is treated as an area. The kind is also part of the label's key,
  // so a length and an area can't clash.
  for (const { kind, names, st } of scene.figure.measures) {
    const points = pointsOf(scene, ...names);
    if (!points) continue;
    const style = {
      font: sansFont(13),
      color: ownColor(scene, st) ?? MEASURE_COLOR,
      halo: { color: scene.palette.halo, width: 3.5 },
    };
    const label = kind === "len" ? lengthLabel(scene, names, points) : areaLabel(scene, points);
    scene.labels.set(`${kind} ${names.join(" ")}`, { ...label, style });
  }
}

type Measure = Pick<Label, "text" | "at" | "spots">;

/** Beside the segment, on the side that looks away from the figure. */
function lengthLabel({ view }: Scene, names: readonly string[], points: readonly Point3[]): Measure {
  const [a, b] = [points[0]!, points[1]!];
  const [from, to] = [view.scr(a), view.scr(b)];
  const at: ScreenPoint = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2];
  // The line from the projected centre of the view to the middle of the segment tells `beside`
  // which side looks outward.
  const [x, y] = view.scr(view.center);
  const text = `${names.join("")} = ${fmtVN(distance(a, b))}`;
  return { text, at, spots: beside(from, to, [at[0] - x, at[1] - y]) };
}

/** In the middle of the polygon, whose area is measured in its own plane. */
function areaLabel({ view }: Scene, points: readonly Point3[]): Measure {
  const start = points[0]!;
  // Triangles fan out from the first corner, and adding their cross products as vectors lets
  // notches subtract. For (0, 0), (3, 4), (3, 0) the sum has length 12, so S = 6. After
  // `slice(2)`, `points[i + 1]` is the corner before `p`. At least three points are needed, or
  // `reduce` throws.
  const doubled = points
    .slice(2)
    .map((p, i) => cross(sub(points[i + 1]!, start), sub(p, start)))
    .reduce(add);
  const at = view.scr(mean(points));
  return { text: `S = ${fmtVN(length(doubled) / 2)}`, at, spots: nudged(at) };
}

// The studio at work

export function drawDraftLine({ pen, overlays, palette }: Scene): void {
  const draft = overlays.draftLine;
  if (!draft) return;
  const ends: ScreenPoint[] = [
    [draft.x1, draft.y1],
    [draft.x2, draft.y2],
  ];
  strokeLine(pen, ends, { color: draft.color ?? palette.acc, width: 2.2, dash: [5, 4] });
}

export function drawFillPreview({ pen, overlays, figure, view }: Scene): void {
  const { fillPreviewNames: names = [], fillPreviewColor: color = "#ea580c", hoverSnap } = overlays;
  if (names.length < 2) return;
  const corners = names.flatMap((name) => {
    const point = figure.pts.get(name);
    return point ? [view.scr(point)] : [];
  });
  // The snapped place closes the outline as its last corner, so two chosen points already show a
  // triangle. It is in pixels, like the projected corners.
  if (hoverSnap) corners.push([hoverSnap.scrX, hoverSnap.scrY]);
  fillPolygon(pen, corners, color, 0.22);
  strokePolygon(pen, corners, { color, width: 1.8, dash: [5, 4], opacity: 0.85 });
}

export function drawAlignmentGuides({ pen, overlays, figure, view, palette }: Scene): void {
  const dragged = overlays.draggingPoint ? figure.pts.get(overlays.draggingPoint) : undefined;
  if (!dragged) return;
  for (const name of overlays.guides ?? []) {
    const partner = figure.pts.get(name);
    // Guides may name points the figure doesn't have; those are passed over.
    if (!partner) continue;
    const stroke: Stroke = { color: palette.acc, width: MARK_WIDTH, dash: [3, 4] };
    strokeLine(pen, [view.scr(dragged), view.scr(partner)], stroke);
  }
}

export function drawDraggableRings({ pen, overlays, figure, view, palette }: Scene): void {
  if (!overlays.showDraggableRings) return;
  const stroke: Stroke = { color: palette.acc, width: 1.6 };
  for (const name of listDraggable(figure)) {
    const point = figure.pts.get(name);
    // Hidden points get no ring, even where they could be dragged.
    if (!point || figure.hidden.has(name)) continue;
    const isDragged = name === overlays.draggingPoint;
    const fill = isDragged ? "rgba(2, 132, 199, 0.2)" : "rgba(2, 132, 199, 0.08)";
    drawDisc(pen, view.scr(point), isDragged ? 9 : 6.8, { fill, stroke });
  }
}

export function drawSnap({ pen, overlays, box }: Scene): void {
  const snap = overlays.hoverSnap;
  if (!snap) return;
  const { scrX, scrY, badge } = snap;
  const [color, fill] =
    snap.kind === "intersection"
      ? ["#dc2626", "rgba(220, 38, 38, 0.18)"]
      : ["#ea580c", "rgba(234, 88, 12, 0.2)"];
  drawDisc(pen, [scrX, scrY], 8, { fill, stroke: { color, width: 2 } });
  if (!badge) return;
  const font = sansFont(12);
  const width = textWidth(pen, badge, font);
  // The box is 14 px wider than its text, so this keeps its right end 6 px inside the frame. With
  // a frame ending at 400, a text of 60 and a snap at 390, `left` is 320 and the badge ends at
  // 394. Likewise `top` stays at least 8 px below the upper edge.
  const left = Math.min(scrX + 12, box.x + box.w - width - 20);
  const top = Math.max(scrY - 28, box.y + 8);
  fillRoundedBox(pen, left, top, width + 14, 22, "rgba(15, 23, 42, 0.9)");
  writeText(pen, badge, [left + 7, top + 11], { font, color: "#fde047", align: "left" });
}
