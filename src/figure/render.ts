/**
 * Draws a compiled figure into a box of a canvas, layer over layer: fills and axes lie
 * under curves, hidden edges under visible ones, points with their names on top.
 * Lengths in px are units of the surface, so on a page the figure grows with the page.
 */
import { isPlaced, writeLabels } from "./labels";
import { drawBackground, drawPlaneAxes, drawSpaceAxes } from "./render-axes";
import { drawGuides } from "./render-guides";
import {
  drawAlignmentGuides,
  drawAngles,
  drawDraftLine,
  drawDraggableRings,
  drawFillPreview,
  drawMeasures,
  drawRightAngles,
  drawSnap,
} from "./render-marks";
import { drawPoints, drawTags } from "./render-names";
import { drawSolids } from "./render-solids";
import { endsOf, nameOfSide, ownColor, pointsOf, type Scene } from "./scene";
import {
  type ArrowShape,
  drawArrowHead,
  fillPolygon,
  type Stroke,
  type Surface,
  strokeLine,
  strokePolygon,
} from "./surface";
import type {
  Box,
  CompiledFigure,
  FigureLine,
  FigureOverlayOptions,
  FigurePalette,
  FigureStyle,
  FigureViewState,
  Rect,
  ScreenPoint,
} from "./types";
import { distance, type Point3 } from "./vector";
import {
  arcPoints,
  clipLineToRect,
  getClipRect,
  getDeduplicatedSegments,
  getViewDirection,
  isCoordinatePlane,
  isSegmentVisible,
  makeProjector,
  sampleEllipsePoints,
  sampleHyperbolaPoints,
  sampleParabolaPoints,
} from "./view";

/**
 * Defaults for whatever the caller's palette leaves out; renderCompiledFigure spreads the caller's
 * entries over these.
 */
const PALETTE: FigurePalette = { ink: "#1d2731", mut: "#64748b", halo: "#fcfcfa", acc: "#0284c7" };
const SMALLEST_BOX = 10;

const DASH = [6, 5];
/** In px: a piece of a curve rather than an edge */
const SHORT = 25;
const FILL_OPACITY = 0.22;
/**
 * The outline here is a stroke width, not a flag. The colour serves only the fill of a sector
 * without a colour of its own; its edge then takes the ink.
 */
const SECTOR = { color: "#0284c7", opacity: 0.16, outline: 1.6 };
const VECTOR_HEAD: ArrowShape = { tip: 0, back: 13, spread: 0.38 };

/**
 * Both ends in figure coordinates, before projection, so isPartOf compares places in space and not
 * what merely overlaps on the screen.
 */
type Ends = readonly [Point3, Point3];

/** Stroke widths, normal and thick. */
const CURVE = [1.8, 2.6] as const;
const LINE = [1.45, 2.4] as const;
const VISIBLE_SEGMENT = [1.85, 2.8] as const;
/**
 * A thick hidden edge is as wide as a thick visible one; only dashes and the default colour tell
 * them apart.
 */
const HIDDEN_SEGMENT = [1.3, 2.8] as const;
const VECTOR = [1.9, 2.6] as const;

/**
 * Builds one Scene that the layers share, cuts the drawing to the box and runs the layers. The
 * clip, joins and caps set here last until the closing restore, so the caller gets its surface
 * state back.
 */
export function renderCompiledFigure(
  surface: Surface,
  figure: CompiledFigure | null | undefined,
  view: FigureViewState,
  box: Box,
  palette: Partial<FigurePalette> = {},
  overlays: FigureOverlayOptions = {},
): void {
  // The size test is written as a negated "large enough" because comparisons with NaN are false: a
  // box with a NaN side is turned away along with a small one.
  if (!figure || !(box.w >= SMALLEST_BOX && box.h >= SMALLEST_BOX)) return;
  const projector = makeProjector(figure, view, box);
  const scene: Scene = {
    pen: { surface, notes: null },
    labels: new Map(),
    figure,
    box,
    palette: { ...PALETTE, ...palette },
    overlays,
    view: projector,
    toViewer: projector.mode3 ? getViewDirection(projector.th, projector.ph) : [0, 0, 1],
    isCoordinatePlane: isCoordinatePlane(figure, projector.mode3),
    outlines: new Set(),
    rims: new Set(),
  };
  surface.save();
  surface.beginPath();
  surface.rect(box.x, box.y, box.w, box.h);
  surface.clip();
  surface.lineJoin = "round";
  surface.lineCap = "butt";
  // Has to come before drawLayers: drawWork sets aside whatever stands in notes and puts the same
  // object back.
  if (!isPlaced(scene)) scene.pen.notes = { pieces: [], dashes: [], dots: [] };
  drawLayers(scene);
  surface.restore();
}

/**
 * The order of calls is the stacking order, and later steps also need earlier results. The axes
 * yield the limits for open curves, lines and rays, and drawSegments reads scene.outlines, which
 * starts empty and so must be filled by a layer before it.
 */
function drawLayers(scene: Scene): void {
  if (scene.overlays.drawStudioGrid) drawBackground(scene);
  drawFills(scene);
  const limits = drawAxes(scene) ?? getClipRect(scene.box);
  drawGuides(scene);
  drawCurves(scene, limits);
  drawSolids(scene);

  scene.pen.surface.lineCap = "round";
  const { lines, rays } = scene.figure;
  // Each line is compared only with those before it, so the first of two coinciding lines is
  // drawn. Compared with the full list, a line would match itself and vanish.
  for (const [i, line] of lines.entries())
    if (!isPartOfAny(scene, line, lines.slice(0, i)))
      drawEndless(scene, line, Number.NEGATIVE_INFINITY, limits);
  for (const ray of rays) if (!isPartOfAny(scene, ray, lines)) drawEndless(scene, ray, 0, limits);
  drawSegments(scene);
  drawVectors(scene);
  drawArcs(scene);
  drawRightAngles(scene);
  drawAngles(scene);
  drawWork(scene);
  drawMeasures(scene);
  drawPoints(scene);
  drawTags(scene);
  writeLabels(scene);
  drawSnap(scene);
}

/** What the studio shows while somebody draws. Names don't give way to it, or they would hop when a drag begins. */
function drawWork(scene: Scene): void {
  const { pen } = scene;
  const { notes } = pen;
  pen.notes = null;
  drawDraftLine(scene);
  drawFillPreview(scene);
  drawAlignmentGuides(scene);
  drawDraggableRings(scene);
  // The same object returns, so what the earlier layers noted is still there for the measures,
  // points and labels that follow.
  pen.notes = notes;
}

/** The rectangle that lines are cut to, when the axes have an end. */
function drawAxes(scene: Scene): Rect | null {
  const { axes } = scene.figure;
  // Only this branch returns a rectangle. Space axes and figures without axes give null, and
  // drawLayers then falls back to the clip rectangle of the box.
  if (axes?.dim === 2 && scene.isCoordinatePlane) return drawPlaneAxes(scene, axes.len, axes.grid);
  if (axes) drawSpaceAxes(scene, axes.len);
  return null;
}

/** The stroke of an item: its own colour, dashed only when it says so. */
function strokeOf(scene: Scene, st: FigureStyle, [normal, thick]: readonly [number, number]): Stroke {
  const color = ownColor(scene, st) ?? scene.palette.ink;
  // A dash that is not set means a solid stroke here, whereas drawSegments takes it as leave to
  // decide by visibility.
  return { color, width: st.thick ? thick : normal, dash: st.dash ? DASH : false };
}

// Areas and curves

function drawFills(scene: Scene): void {
  const { pen, figure, view } = scene;
  for (const fill of figure.fills) {
    const { names, circle } = fill;
    // A fill is either a disc, found by the name of its circle's centre, or a polygon through
    // named points. When a point is missing the outline is null and the fill is skipped.
    const outline = circle ? discPoints(figure, circle) : pointsOf(scene, ...names);
    if (outline) fillPolygon(pen, outline.map(view.scr), ownColor(scene, fill), FILL_OPACITY);
  }
}

function discPoints({ circles, pts }: CompiledFigure, name: string): Point3[] | null {
  const circle = circles.find(({ c }) => c === name);
  const center = pts.get(name);
  return circle && center ? sampleEllipsePoints(center, circle.r, circle.r) : null;
}

function drawCurves(scene: Scene, limits: Rect): void {
  const { pen, figure, view, box } = scene;
  // Circles come through here too, as ellipses with both half-axes equal to r. Points are sampled
  // in the figure and projected afterwards, so the curve follows the view.
  const drawClosed = (name: string, a: number, b: number, st: FigureStyle) => {
    const center = figure.pts.get(name);
    if (!center) return;
    const points = sampleEllipsePoints(center, a, b).map(view.scr);
    strokePolygon(pen, points, strokeOf(scene, st, CURVE));
  };
  for (const { c, r, st } of figure.circles) drawClosed(c, r, r, st);
  for (const { c, a, b, st } of figure.ellipses) drawClosed(c, a, b, st);
  // Leaves before the save below, so save and restore stay paired.
  if (figure.parabolas.length + figure.hyperbolas.length === 0) return;
  // Parabolas and hyperbolas have no end of their own, so they get a narrower clip that stops them
  // where the axes stop. It is undone before the next layer.
  pen.surface.save();
  pen.surface.beginPath();
  pen.surface.rect(limits.xmin, limits.ymin, limits.xmax - limits.xmin, limits.ymax - limits.ymin);
  pen.surface.clip();
  for (const parabola of figure.parabolas) {
    const vertex = figure.pts.get(parabola.v);
    const points = vertex ? sampleParabolaPoints(parabola, vertex, limits, box, view) : [];
    if (points.length > 1) strokeLine(pen, points.map(view.scr), strokeOf(scene, parabola.st, CURVE));
  }
  for (const hyperbola of figure.hyperbolas) {
    const center = figure.pts.get(hyperbola.c);
    // Each branch is a stroke of its own; joined in one, a false line would run between them.
    for (const branch of center ? sampleHyperbolaPoints(hyperbola, center, limits, box, view) : [])
      strokeLine(pen, branch.map(view.scr), strokeOf(scene, hyperbola.st, CURVE));
  }
  pen.surface.restore();
}

function drawArcs(scene: Scene): void {
  const { pen, figure, view } = scene;
  for (const { o, a, b, sector, st } of figure.arcs) {
    const ends = pointsOf(scene, o, a, b);
    const points = ends ? arcPoints(...ends, view.mode3).map(view.scr) : [];
    if (!ends || points.length === 0) continue;
    if (!sector) {
      strokeLine(pen, points, strokeOf(scene, st, CURVE));
      continue;
    }
    // With the centre first, closing the polygon adds both radii to the arc.
    const outline = [view.scr(ends[0]), ...points];
    const color = ownColor(scene, st);
    fillPolygon(pen, outline, color ?? SECTOR.color, SECTOR.opacity);
    strokePolygon(pen, outline, { color: color ?? scene.palette.ink, width: SECTOR.outline });
  }
}

// Straight lines

/** A line (from minus infinity) or a ray (from 0), cut to the limits. */
function drawEndless(scene: Scene, line: FigureLine, from: number, limits: Rect): void {
  const ends = endsOf(scene, line);
  const piece = ends && clipLineToRect(...ends, limits, from, Number.POSITIVE_INFINITY);
  if (piece) strokeLine(scene.pen, piece, strokeOf(scene, line.st, LINE));
}

/** Drawn twice, that part of the line would look bolder. */
function isPartOfAny(scene: Scene, ray: FigureLine, lines: readonly FigureLine[]): boolean {
  const [from, to] = endsOf(scene, ray) ?? [];
  return lines.some((line) => {
    const [a, b] = endsOf(scene, line) ?? [];
    // A different dash or colour would show, so such a pair is drawn in full. A missing point also
    // gives false, and drawEndless then draws nothing.
    if (!from || !to || !a || !b || ray.st.dash !== line.st.dash || ray.st.color !== line.st.color)
      return false;
    const way = [b[0] - a[0], b[1] - a[1]] as const;
    // The cross product is the distance from the line times the length of way, so the test below
    // means "less than half a px" without a division. With a = (0, 0) and b = (100, 0), the point
    // (40, 0.3) gives 30 < 50 and lies on the line; (40, 0.6) gives 60 and does not. If a and b
    // coincide, 0 < 0 is false and nothing matches.
    const off = ([x, y]: ScreenPoint) => Math.abs(way[0] * (y - a[1]) - way[1] * (x - a[0]));
    return Math.max(off(from), off(to)) < 0.5 * Math.hypot(...way);
  });
}

function drawSegments(scene: Scene): void {
  const { pen, figure, view, palette } = scene;
  const { mode3, th, ph } = view;
  const segments = getDeduplicatedSegments(figure).flatMap(({ a, b, st }) => {
    const ends = pointsOf(scene, a, b);
    if (!ends) return [];
    const isOutline = scene.outlines.has(nameOfSide({ a, b }));
    // An explicit dash, true or false, wins. Otherwise outlines of solids count as visible without
    // a test, and other segments are hidden when isSegmentVisible says no.
    const isHidden = st.dash ?? !(isOutline || isSegmentVisible(figure, mode3, th, ph, ...ends));
    return [{ ends, st, isHidden }];
  });
  const hidden = segments.filter(({ isHidden }) => isHidden).map(({ ends }) => ends);
  /** On a curve of many short pieces the dashes run on from one to the next. */
  const goesOn = (one: (typeof segments)[number], next?: (typeof segments)[number]) =>
    one.isHidden &&
    next?.isHidden &&
    next.st.color === one.st.color &&
    distance(...one.ends) * view.scale < SHORT &&
    distance(one.ends[1], next.ends[0]) < 1e-9;
  // Visible edges lie over hidden ones.
  for (const hiddenOnes of [true, false]) {
    for (const [i, { ends, st, isHidden }] of segments.entries()) {
      if (isHidden !== hiddenOnes || (isHidden && hidden.some((whole) => isPartOf(ends, whole)))) continue;
      const [normal, thick] = isHidden ? HIDDEN_SEGMENT : VISIBLE_SEGMENT;
      // This piece was already drawn as part of the chain that began before it.
      if (i > 0 && goesOn(segments[i - 1]!, segments[i])) continue;
      let last = i;
      // Collects a chain into one stroke, since the dash pattern starts anew with each stroke. If
      // pieces 4, 5 and 6 go on from one another, i = 4 moves last to 6 and places holds four
      // points; 5 and 6 are then skipped above. Past the end of the list, next is undefined and
      // the loop stops.
      while (goesOn(segments[last]!, segments[last + 1])) last += 1;
      const places = [ends[0], ...segments.slice(i, last + 1).map((one) => one.ends[1])];
      strokeLine(pen, places.map(view.scr), {
        color: ownColor(scene, st) ?? (isHidden ? palette.mut : palette.ink),
        width: st.thick ? thick : normal,
        dash: isHidden && DASH,
      });
    }
  }
}

/** Dashes over the dashes of a longer line would look like a solid one. */
function isPartOf([from, to]: Ends, [a, b]: Ends): boolean {
  const whole = distance(a, b);
  const isBetween = (p: Point3) => distance(a, p) + distance(p, b) < whole * (1 + 1e-6);
  // A point lies between a and b when the way through it is no longer than the whole, up to
  // rounding. From 0 to 10, the piece from 2 to 6 passes: 4 < 10, and 2 + 8 and 6 + 4 both make
  // 10. The first test demands a shorter piece, which keeps a segment in the hidden list from
  // matching itself and disappearing.
  return distance(from, to) < whole * (1 - 1e-6) && isBetween(from) && isBetween(to);
}

function drawVectors(scene: Scene): void {
  for (const vector of scene.figure.vecs) {
    const ends = endsOf(scene, vector);
    if (!ends) continue;
    const [from, to] = ends;
    const stroke = strokeOf(scene, vector.st, VECTOR);
    // Taken from projected ends, so the head points along the shaft as it is seen.
    const angle = Math.atan2(to[1] - from[1], to[0] - from[0]);
    // The shaft stops 8 px before the tip; at full length its blunt end would stick out around the
    // point of the head. A vector from (0, 0) to (100, 0) gets a shaft up to (92, 0).
    const neck: ScreenPoint = [to[0] - 8 * Math.cos(angle), to[1] - 8 * Math.sin(angle)];
    strokeLine(scene.pen, [from, neck], stroke);
    drawArrowHead(scene.pen, to, angle, VECTOR_HEAD, stroke.color);
  }
}
