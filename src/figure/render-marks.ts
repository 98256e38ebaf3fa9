/**
 * Marks in angles, measures, and what the studio shows while somebody draws: the draft
 * line, the fill preview, alignment guides, rings on draggable points and the snap badge.
 */
import { clamp, toDegrees } from "../common/number";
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
import type { CompiledFigure, FigureAngle, FigureMeasure, FigureStyle, ScreenPoint } from "./types";
import {
  add,
  along,
  cross,
  distance,
  dot,
  length,
  mean,
  midpoint,
  type Point3,
  scale,
  sub,
  unit,
} from "./vector";
import { turnPoints } from "./view";

const ANGLE_LETTERS = "αβγδφψωθελ";
const WEDGE = "rgba(2, 132, 199, 0.14)";
const WEDGE_PIECES = 24;
const MARK_WIDTH = 1.4;

// Marks

/** The largest distance between two points of the figure; marks are drawn in its measure. */
const spans = new WeakMap<CompiledFigure, number>();

function spanOf(figure: CompiledFigure): number {
  const known = spans.get(figure);
  if (known !== undefined) return known;
  let span = 0;
  const points = [...figure.pts.values()];
  points.forEach((p, i) => {
    for (let j = i + 1; j < points.length; j++) {
      const d = distance(p, points[j]!);
      if (d > span && d < Number.POSITIVE_INFINITY) span = d;
    }
  });
  spans.set(figure, span || 4);
  return span || 4;
}

export function drawRightAngles(scene: Scene): void {
  const { surface, view, figure, palette } = scene;
  for (const { names, st } of figure.rights) {
    const corners = pointsOf(scene, ...names);
    if (!corners) continue;
    const [a, h, b] = corners;
    const size = 0.05 * spanOf(figure);
    const u = scale(unit(sub(a, h)), size);
    const v = scale(unit(sub(b, h)), size);
    const square = [add(h, u), add(add(h, u), v), add(h, v)];
    strokeLine(surface, square.map(view.scr), {
      color: ownColor(scene, st) ?? palette.ink,
      width: MARK_WIDTH,
    });
  }
}

export function drawAngles(scene: Scene): void {
  scene.figure.angles.forEach((angle, i) => {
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
  const w = unit(along(toC, u, -dot(toC, u)));
  const radius = Math.min(0.075 * spanOf(scene.figure), 0.4 * distance(a, b), 0.4 * distance(c, b));
  const size = Math.acos(clamp(dot(u, toC), -1, 1));
  const arc = turnPoints(b, scale(u, radius), scale(w, radius), 0, size, WEDGE_PIECES).map(scene.view.scr);
  const vertex = scene.view.scr(b);
  drawWedge(scene, vertex, arc, letter, outward(vertex, arc[WEDGE_PIECES / 2]!, 11), st);
}

/** A wedge of one size on the screen. */
function drawPlaneAngle(scene: Scene, { names, st }: FigureAngle, letter: string): void {
  const corners = pointsOf(scene, ...names);
  if (!corners) return;
  const [a, b, c] = corners;
  const [toA, vertex, toC] = [scene.view.scr(a), scene.view.scr(b), scene.view.scr(c)];
  const from = Math.atan2(toA[1] - vertex[1], toA[0] - vertex[0]);
  const turn = shorterTurn(Math.atan2(toC[1] - vertex[1], toC[0] - vertex[0]) - from);
  const at = (angle: number, reach: number): ScreenPoint => [
    vertex[0] + reach * Math.cos(angle),
    vertex[1] + reach * Math.sin(angle),
  ];
  const arc = Array.from({ length: WEDGE_PIECES + 1 }, (_, i) => at(from + (turn * i) / WEDGE_PIECES, 20));
  const cosine = dot(unit(sub(a, b)), unit(sub(c, b)));
  const degrees = Math.round(toDegrees(Math.acos(clamp(cosine, -1, 1))));
  const label = st.measure ? `${degrees}°` : letter;
  drawWedge(scene, vertex, arc, label, at(from + turn / 2, st.measure ? 34 : 31), st);
}

/** The same direction between -π (not included) and π. */
function shorterTurn(angle: number): number {
  if (angle <= -Math.PI) return angle + 2 * Math.PI;
  return angle > Math.PI ? angle - 2 * Math.PI : angle;
}

function outward(from: ScreenPoint, through: ScreenPoint, more: number): ScreenPoint {
  const [dx, dy] = [through[0] - from[0], through[1] - from[1]];
  const size = Math.hypot(dx, dy) || 1;
  return [through[0] + (more * dx) / size, through[1] + (more * dy) / size];
}

function drawWedge(
  scene: Scene,
  vertex: ScreenPoint,
  arc: readonly ScreenPoint[],
  label: string,
  labelPlace: ScreenPoint,
  st: FigureStyle,
): void {
  const { surface, palette } = scene;
  const color = ownColor(scene, st) ?? palette.acc;
  fillPolygon(surface, [vertex, ...arc], WEDGE);
  strokeLine(surface, arc, { color, width: MARK_WIDTH });
  writeText(surface, label, labelPlace, {
    font: letterFont(17),
    color,
    halo: { color: palette.halo, width: 3.5 },
  });
}

// Measures

export function drawMeasures(scene: Scene): void {
  const { surface } = scene;
  for (const measure of scene.figure.measures) {
    const points = pointsOf(scene, ...measure.names);
    if (!points) continue;
    const [text, place] =
      measure.kind === "len" ? lengthLabel(scene, measure, points) : areaLabel(scene, points);
    const font = sansFont(13);
    const width = textWidth(surface, text, font);
    const [x, y] = place;
    fillRoundedBox(surface, x - width / 2 - 6, y - 10, width + 12, 20, "rgba(255,255,255,0.88)");
    writeText(surface, text, place, { font, color: measure.st.color ?? "#0f766e" });
  }
}

type Label = [text: string, place: ScreenPoint];

/** Beside the middle of the segment. */
function lengthLabel({ view }: Scene, { names }: FigureMeasure, points: readonly Point3[]): Label {
  const [a, b] = [points[0]!, points[1]!];
  const [from, to] = [view.scr(a), view.scr(b)];
  const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
  const size = Math.hypot(dx, dy) || 1;
  const [x, y] = view.scr(midpoint(a, b));
  return [`${names.join("")} = ${fmtVN(distance(a, b))}`, [x - (15 * dy) / size, y + (15 * dx) / size]];
}

/** In the middle of the polygon, whose area is measured in its own plane. */
function areaLabel({ view }: Scene, points: readonly Point3[]): Label {
  const start = points[0]!;
  const doubled = points
    .slice(2)
    .map((p, i) => cross(sub(points[i + 1]!, start), sub(p, start)))
    .reduce(add);
  return [`S = ${fmtVN(length(doubled) / 2)}`, view.scr(mean(points))];
}

// The studio at work

export function drawDraftLine({ surface, overlays, palette }: Scene): void {
  const draft = overlays.draftLine;
  if (!draft) return;
  const ends: ScreenPoint[] = [
    [draft.x1, draft.y1],
    [draft.x2, draft.y2],
  ];
  strokeLine(surface, ends, { color: draft.color ?? palette.acc, width: 2.2, dash: [5, 4] });
}

export function drawFillPreview({ surface, overlays, figure, view }: Scene): void {
  const { fillPreviewNames: names = [], fillPreviewColor: color = "#ea580c", hoverSnap } = overlays;
  if (names.length < 2) return;
  const corners = names.flatMap((name) => {
    const point = figure.pts.get(name);
    return point ? [view.scr(point)] : [];
  });
  if (hoverSnap) corners.push([hoverSnap.scrX, hoverSnap.scrY]);
  fillPolygon(surface, corners, color, 0.22);
  strokePolygon(surface, corners, { color, width: 1.8, dash: [5, 4], opacity: 0.85 });
}

export function drawAlignmentGuides({ surface, overlays, figure, view, palette }: Scene): void {
  const dragged = overlays.draggingPoint ? figure.pts.get(overlays.draggingPoint) : undefined;
  if (!dragged) return;
  for (const name of overlays.guides ?? []) {
    const partner = figure.pts.get(name);
    if (!partner) continue;
    const stroke: Stroke = { color: palette.acc, width: MARK_WIDTH, dash: [3, 4] };
    strokeLine(surface, [view.scr(dragged), view.scr(partner)], stroke);
  }
}

export function drawDraggableRings({ surface, overlays, figure, view, palette }: Scene): void {
  if (!overlays.showDraggableRings) return;
  const stroke: Stroke = { color: palette.acc, width: 1.6 };
  for (const name of figure.free.keys()) {
    const point = figure.pts.get(name);
    if (!point || figure.hidden.has(name)) continue;
    const isDragged = name === overlays.draggingPoint;
    const fill = isDragged ? "rgba(2, 132, 199, 0.2)" : "rgba(2, 132, 199, 0.08)";
    drawDisc(surface, view.scr(point), isDragged ? 9 : 6.8, { fill, stroke });
  }
}

export function drawSnap({ surface, overlays, box }: Scene): void {
  const snap = overlays.hoverSnap;
  if (!snap) return;
  const { scrX, scrY, badge } = snap;
  const [color, fill] =
    snap.kind === "intersection"
      ? ["#dc2626", "rgba(220, 38, 38, 0.18)"]
      : ["#ea580c", "rgba(234, 88, 12, 0.2)"];
  drawDisc(surface, [scrX, scrY], 8, { fill, stroke: { color, width: 2 } });
  if (!badge) return;
  const font = sansFont(12);
  const width = textWidth(surface, badge, font);
  const left = Math.min(scrX + 12, box.x + box.w - width - 20);
  const top = Math.max(scrY - 28, box.y + 8);
  fillRoundedBox(surface, left, top, width + 14, 22, "rgba(15, 23, 42, 0.9)");
  writeText(surface, badge, [left + 7, top + 11], { font, color: "#fde047", align: "left" });
}
