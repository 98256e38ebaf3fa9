/**
 * What lies under the pointer. Every answer is something that can be written into the
 * code or removed from it. Distances are px between places on the screen; the pointer is
 * given from the top left corner of the box.
 */
import { clamp, toRadians } from "../common/number";
import { listDraggable } from "./drag";
import { codeNumber, fmtCoord, roundWithin } from "./numbers";
import { pointsOf } from "./scene";
import type {
  Box,
  CompiledFigure,
  DeletableHit,
  EdgeSnap,
  FigureSegment,
  FigureViewState,
  FillRegion,
  Projector,
  ScreenPoint,
  StudioSnap,
} from "./types";
import { add, along, lerp, lineMeeting, mean, type Point3 } from "./vector";
import {
  arcPoints,
  clipLineToRect,
  distToSegmentSq2D,
  getCameraBasis,
  getClipRect,
  getDeduplicatedSegments,
  isCoordinatePlane,
  makeProjector,
  sampleEllipsePoints,
  sampleHyperbolaPoints,
  sampleParabolaPoints,
} from "./view";

/**
 * All reaches from here to `PICK_REACH` are exclusive, because `Nearest` accepts only what is
 * strictly closer: a point exactly 16 px away does not snap.
 */
const POINT_REACH = 16;
const EDGE_REACH = 15;
const CIRCLE_REACH = 15;
const PERPENDICULAR_REACH = 26;
const PICK_REACH = 18;
/** The eye hardly tells, and a place that no point is near to never gets the coordinates of one. */
const ROUNDING_REACH = 8;
/** Each pair of the lines near the pointer is tried, at every move. */
const MOST_CROSSING = 200;

/** Angles that a teacher means when pointing near them. */
const USUAL_ANGLES = [0, 30, 45, 60, 90, 120, 135, 150, 180, 210, 225, 240, 270, 300, 315, 330];

/**
 * What a search needs at hand. `pointer` is in the same px system as the results of `view.scr`, so
 * the two can be compared directly.
 */
interface Look {
  figure: CompiledFigure;
  box: Box;
  view: Projector;
  pointer: ScreenPoint;
}

function lookAt(
  figure: CompiledFigure,
  view: FigureViewState,
  box: Box,
  localX: number,
  localY: number,
): Look {
  // Callers count from the corner of the box, the projector does not; adding the box's own offset
  // here keeps the searches free of it.
  return { figure, box, view: makeProjector(figure, view, box), pointer: [box.x + localX, box.y + localY] };
}

// Snapping

export function findVisualStudioSnap(
  figure: CompiledFigure,
  view: FigureViewState,
  box: Box,
  localX: number,
  localY: number,
  options: { edgeOnly: true },
): EdgeSnap | null;
export function findVisualStudioSnap(
  figure: CompiledFigure,
  view: FigureViewState,
  box: Box,
  localX: number,
  localY: number,
  options?: { edgeOnly?: false },
): StudioSnap;
export function findVisualStudioSnap(
  figure: CompiledFigure,
  view: FigureViewState,
  box: Box,
  localX: number,
  localY: number,
  options: { edgeOnly?: boolean } = {},
): StudioSnap | null {
  if (options.edgeOnly) return findEdgeOnly(figure, view, box, localX, localY);
  const look = lookAt(figure, view, box, localX, localY);
  const segments = drawnSegments(look);
  // The order is the priority, not the distance: a point 15 px away beats an edge right under the
  // pointer. The last search has an answer for any place, which is why the overload without
  // `edgeOnly` promises a result.
  return (
    snapToPoint(look) ??
    snapToIntersection(look, segments) ??
    snapToEdge(look, segments) ??
    snapToCircle(look) ??
    snapToFreeSpace(look)
  );
}

function snapToPoint(look: Look): StudioSnap | null {
  // Hidden points are passed over in `nearestPoint`, so a snap cannot name a point the reader does
  // not see.
  const name = nearestPoint(look, look.figure.order, POINT_REACH);
  const world = name && look.figure.pts.get(name);
  return world ? { kind: "existing_point", name, ...place(look, world, `● Điểm ${name}`) } : null;
}

function snapToIntersection(look: Look, segments: readonly DrawnSegment[]): StudioSnap | null {
  const { view, pointer } = look;
  // Lines that meet near the pointer both pass near it; one more px for rounding.
  const near = segments
    .filter(({ ends }) => distanceToLine(pointer, ...ends) < POINT_REACH + 1)
    .slice(0, MOST_CROSSING);
  // Segments are treated as endless lines here, so a crossing may lie beyond their ends. The
  // filter above keeps the pairs few, since their number grows with the square of the count: 200
  // lines still make 19,900 pairs.
  const best = new Nearest<StudioSnap>(POINT_REACH);
  near.forEach((first, i) => {
    for (const second of near.slice(i + 1)) {
      // Segments with a common end meet in that end, which already has a name and needs no new
      // crossing.
      if ([first.a, first.b].some((name) => name === second.a || name === second.b)) continue;
      const world = lineMeeting(...first.world, ...second.world);
      // A string instead of a point means that the lines have no meeting to offer, as when they
      // only seem to cross on the screen but pass each other in space.
      if (typeof world === "string") continue;
      best.offer(distance(pointer, view.scr(world)), () => ({
        kind: "intersection",
        seg1: [first.a, first.b],
        seg2: [second.a, second.b],
        ...place(look, world, `✕ Giao điểm (${first.a}${first.b} ∩ ${second.a}${second.b})`),
      }));
    }
  });
  return best.value;
}

function snapToEdge(look: Look, segments: readonly DrawnSegment[]): StudioSnap | null {
  const { pointer } = look;
  const best = new Nearest<StudioSnap>(EDGE_REACH);
  for (const { a, b, ends, world } of segments) {
    const t = footOnScreen(pointer, ...ends);
    // Edges shorter than about 12 px are too small to aim at. The outer 8% at both ends is left
    // out as well: on an edge of 300 px that is 24 px beside each corner.
    if (squaredLength(...ends) < 140 || t < 0.08 || t > 0.92) continue;
    // The distance is taken to the true foot under the pointer, before the ratio is rounded. The
    // offered point may therefore lie farther off: at t = 0.42 on an edge of 600 px it jumps 48 px
    // to the middle.
    best.offer(distance(pointer, between(...ends, t)), () => {
      const ratio = usualRatio(t);
      return {
        kind: "edge_point",
        a,
        b,
        t: ratio.t,
        ratioExpr: ratio.text,
        ...place(look, lerp(...world, ratio.t), `● ${ratio.title} ${a}${b}`),
      };
    });
  }
  return best.value;
}

/** The middle, a third, or the nearest twentieth. */
function usualRatio(t: number): { t: number; text: string; title: string } {
  // The middle takes 0.41 to 0.59 and the thirds about 0.278 to 0.388 and 0.612 to 0.722. The
  // ranges do not overlap, so the order of these tests does not matter.
  if (Math.abs(t - 0.5) <= 0.09) return { t: 0.5, text: "mid", title: "Trung điểm" };
  if (Math.abs(t - 1 / 3) <= 0.055) return { t: 1 / 3, text: "1/3", title: "Điểm 1/3" };
  if (Math.abs(t - 2 / 3) <= 0.055) return { t: 2 / 3, text: "2/3", title: "Điểm 2/3" };
  // The number is read back from the text, so the place shown and the ratio written into the code
  // agree. With t between 0.08 and 0.92 the result stays between 0.1 and 0.9 and cannot fall on a
  // corner.
  const text = nearestTwentieth(t);
  return { t: Number(text), text, title: "Thuộc cạnh" };
}

/**
 * 0.26 * 20 = 5.2 rounds to 5 and gives "0.25". For a clamped foot at the end of an edge the text
 * is "0" or "1".
 */
const nearestTwentieth = (t: number): string => codeNumber(Math.round(t * 20) / 20, 2);

function snapToCircle(look: Look): StudioSnap | null {
  const { figure, view, pointer } = look;
  const best = new Nearest<StudioSnap>(CIRCLE_REACH);
  for (const { c, r, rp } of figure.circles) {
    const center = figure.pts.get(c);
    if (!center) continue;
    // The circle lies flat at the height of its center, whatever the view.
    const at = (degrees: number): Point3 => {
      const angle = toRadians(degrees);
      return add(center, [r * Math.cos(angle), r * Math.sin(angle), 0]);
    };
    // Trying 180 places through the projector works for a turned figure too, where the circle is
    // seen as an ellipse. The nearest even degree wins and is rounded to a usual angle afterwards.
    for (let degrees = 0; degrees < 360; degrees += 2) {
      best.offer(distance(pointer, view.scr(at(degrees))), () => {
        const deg = usualAngle(degrees);
        const badge = `● Thuộc đường tròn (${c}) · ${deg}°`;
        return { kind: "circle_point", o: c, rp, r, deg, ...place(look, at(deg), badge) };
      });
    }
  }
  return best.value;
}

/**
 * The usual angles are at least 15 apart, so no more than one can be within 4. 26 becomes 30, 24
 * becomes 25, and 358 rounds to 360, which the remainder turns into 0.
 */
const usualAngle = (degrees: number): number =>
  (USUAL_ANGLES.find((usual) => Math.abs(usual - degrees) <= 4) ?? Math.round(degrees / 5) * 5) % 360;

function snapToFreeSpace(look: Look): StudioSnap {
  const { figure, view, box, pointer } = look;
  // This undoes the projection: shift of the box, its middle and the pan are taken off, then px
  // become units. In a box of 800 px without pan, at 100 px a unit, the pointer at (527, 449)
  // gives 1.27 across and -0.49 upward; the sign flips because px grow downward.
  const across = (pointer[0] - box.x - box.w / 2 - view.figPan[0]) / view.scale;
  const upward = -(pointer[1] - box.y - box.h / 2 - view.figPan[1]) / view.scale;
  const { right, up } = getCameraBasis(view.th, view.ph);
  // One place on the screen fits many points in space. The one chosen lies in the plane through
  // the view's center spanned by the camera's right and up; in the plane view the height is simply
  // 0.
  const [x, y, z] = view.mode3
    ? along(along(view.center, right, across), up, upward)
    : ([view.center[0] + across, view.center[1] + upward, 0] as const);
  // The reach in units shrinks as the view is enlarged. At 100 px a unit it is 0.08 and 1.27
  // becomes 1.25; at 1000 px it is 0.008 and 1.27 stays.
  const round = (value: number): number => roundWithin(value, ROUNDING_REACH / view.scale);
  const world: Point3 = [round(x), round(y), round(z)];
  const badge = isCoordinatePlane(figure, view.mode3)
    ? `＋ Điểm (${fmtCoord(world[0])}; ${fmtCoord(world[1])})`
    : "＋ Chấm điểm mới";
  return { kind: "free_space", ...place(look, world, badge) };
}

/** The edge on which a perpendicular is dropped. */
function findEdgeOnly(
  figure: CompiledFigure,
  view: FigureViewState,
  box: Box,
  localX: number,
  localY: number,
): EdgeSnap | null {
  const look = lookAt(figure, view, box, localX, localY);
  const best = new Nearest<EdgeSnap>(PERPENDICULAR_REACH);
  for (const { a, b, ends } of drawnSegments(look)) {
    // Under 2 px an edge has no direction worth dropping a perpendicular on.
    if (squaredLength(...ends) < 4) continue;
    // Clamping measures to the edge itself and not to its extension: past a corner, the corner is
    // the foot. `t` and the screen place stay exact, while `ratioExpr` is rounded to a twentieth.
    const t = clamp(footOnScreen(look.pointer, ...ends), 0, 1);
    const [scrX, scrY] = between(...ends, t);
    best.offer(distance(look.pointer, [scrX, scrY]), () => ({
      kind: "edge_point",
      a,
      b,
      t,
      ratioExpr: nearestTwentieth(t),
      scrX,
      scrY,
      world: null,
      badge: `⊥ Hạ xuống cạnh ${a}${b}`,
    }));
  }
  return best.value;
}

export function pickPointOnScreen(
  figure: CompiledFigure,
  view: FigureViewState,
  box: Box,
  localX: number,
  localY: number,
  onlyFreePoints: boolean,
): string | null {
  // Grabbing needs a point whose own statement can be rewritten, so the names come from the drag
  // module; otherwise any point with a visible mark will do.
  const names = onlyFreePoints ? listDraggable(figure) : figure.order;
  return nearestPoint(lookAt(figure, view, box, localX, localY), names, PICK_REACH);
}

function nearestPoint(
  { figure, view, pointer }: Look,
  names: Iterable<string>,
  reach: number,
): string | null {
  const best = new Nearest<string>(reach);
  for (const name of names) {
    const point = figure.pts.get(name);
    // Names without a computed point are skipped. When two points are seen at the same place, the
    // one earlier in `names` is returned.
    if (point && !figure.hidden.has(name)) best.offer(distance(pointer, view.scr(point)), () => name);
  }
  return best.value;
}

// The fill tool

/** Cycles have at most this many corners. */
const LONGEST_CYCLE = 6;
/** A dense net has more cycles than anybody can wait for. */
const MOST_STEPS = 1_000_000;

/** The smallest polygon of segments, or circle, around the pointer. */
export function findFillRegion(
  figure: CompiledFigure,
  view: FigureViewState,
  box: Box,
  localX: number,
  localY: number,
): FillRegion | null {
  const look = lookAt(figure, view, box, localX, localY);
  let best: FillRegion | null = null;
  for (const names of cyclesOf(drawnSegments(look))) {
    // The corners are ends of drawn segments, and those are kept only if both points exist, so the
    // lookup cannot fail.
    const corners = names.map((name) => look.view.scr(figure.pts.get(name)!));
    const area = areaOf(corners);
    // Outlines of 4 square px or less are flat on the screen. Comparing areas before the tests for
    // inside and crossing spares those for polygons that could not win.
    if (area <= 4 || (best && area >= best.area)) continue;
    if (isInside(look.pointer, corners) && isSimple(corners)) best = { names, area };
  }
  for (const { c, r } of figure.circles) {
    const disc = screenDisc(look, c, r);
    // Circles compete with the best polygon by area. A radius of 50 px gives about 7854 square px
    // and beats a triangle of 80,000 around the same pointer.
    if (!disc || distance(look.pointer, disc.center) >= disc.radius) continue;
    const area = Math.PI * disc.radius ** 2;
    if (!best || area < best.area) best = { circle: c, area };
  }
  return best;
}

/** Each set of corners that a closed path visits, once, in the order of the first such path. */
function cyclesOf(segments: readonly DrawnSegment[]): string[][] {
  // Each segment is entered from both ends, so a path can walk it either way.
  const neighbours = new Map<string, string[]>();
  const join = (from: string, to: string) => {
    const known = neighbours.get(from);
    if (known) known.push(to);
    else neighbours.set(from, [to]);
  };
  for (const { a, b } of segments) {
    join(a, b);
    join(b, a);
  }
  const cycles = new Map<string, string[]>();
  // One budget serves all starts. When it runs out the search ends quietly, and the cycles found
  // so far are still returned.
  let stepsLeft = MOST_STEPS;
  const extend = (path: string[]): void => {
    const start = path[0]!;
    // The path grows depth first. It may close only at its start and goes on only to names that
    // sort after the start, so a cycle is found from its smallest name and not again from its
    // other corners.
    for (const next of neighbours.get(path.at(-1)!) ?? []) {
      if (stepsLeft-- <= 0) return;
      if (next === start) {
        const key = [...path].sort().join(" ");
        // Two names would mean going back along the same segment. The sorted key makes A B C and A
        // C B one cycle; the path stored is the one that closed first.
        if (path.length >= 3 && !cycles.has(key)) cycles.set(key, path);
      } else if (path.length < LONGEST_CYCLE && next > start && !path.includes(next)) {
        extend([...path, next]);
      }
    }
  };
  for (const start of [...neighbours.keys()].sort()) extend([start]);
  return [...cycles.values()];
}

/**
 * The signed sum depends on whether the corners run clockwise or not; the absolute value makes
 * both directions equal.
 */
const areaOf = (corners: readonly ScreenPoint[]): number =>
  Math.abs(sidesOf(corners).reduce((sum, [a, b]) => sum + a[0] * b[1] - b[0] * a[1], 0)) / 2;

/** Whether a ray from the point crosses the outline an odd number of times. */
const isInside = ([x, y]: ScreenPoint, corners: readonly ScreenPoint[]): boolean =>
  sidesOf(corners).filter(
    ([a, b]) => a[1] > y !== b[1] > y && x < ((b[0] - a[0]) * (y - a[1])) / (b[1] - a[1] + 1e-9) + a[0],
  ).length %
    2 ===
  1;

/** Whether no two sides cross. */
function isSimple(corners: readonly ScreenPoint[]): boolean {
  // A side is compared with those from the second after it, since neighbours share a corner. The
  // first and last sides share one too, but there a product is 0, and the strict comparison does
  // not count that as crossing.
  const sides = sidesOf(corners);
  return !sides.some(([a, b], i) =>
    sides
      .slice(i + 2)
      .some(([c, d]) => side(a, b, c) * side(a, b, d) < 0 && side(c, d, a) * side(c, d, b) < 0),
  );
}

/**
 * The remainder joins the last corner back to the first, so callers pass an outline without
 * repeating its start.
 */
const sidesOf = (corners: readonly ScreenPoint[]): [ScreenPoint, ScreenPoint][] =>
  corners.map((corner, i) => [corner, corners[(i + 1) % corners.length]!]);

/**
 * Twice the signed area of the triangle a, b, p: the sign tells on which side of ab the point
 * lies, and 0 means on the line.
 */
const side = (a: ScreenPoint, b: ScreenPoint, p: ScreenPoint): number =>
  (b[0] - a[0]) * (p[1] - a[1]) - (b[1] - a[1]) * (p[0] - a[0]);

// The erase tool

/** The statement that drew what lies under the pointer, looked for in this order. */
export function hitTestDeletableLine(
  figure: CompiledFigure,
  view: FigureViewState,
  box: Box,
  localX: number,
  localY: number,
): DeletableHit | null {
  const look = lookAt(figure, view, box, localX, localY);
  const scr = (name: string): ScreenPoint | null => {
    const point = figure.pts.get(name);
    return point ? look.view.scr(point) : null;
  };
  const isNear = (place: ScreenPoint | null, reach: number) =>
    place !== null && distance(look.pointer, place) <= reach;
  // `i` counts from the second place, so `line[i]` is the start of the piece that ends in `end`. A
  // line of fewer than two places is not hit, which covers arcs with a missing point.
  const isOnLine = (line: readonly ScreenPoint[], reach = 10) =>
    line.slice(1).some((end, i) => distToSegmentSq2D(line[i]!, end, ...look.pointer) <= reach * reach);
  // `from` is where the line begins, in lengths of ab: 0 starts a ray at a, minus infinity leaves
  // the line open both ways. Cutting it to the box gives two real ends to measure against.
  const isOnEndless = ({ a, b }: { a: string; b: string }, from: number) => {
    const [start, end] = [scr(a), scr(b)];
    const piece =
      start && end && clipLineToRect(start, end, getClipRect(box), from, Number.POSITIVE_INFINITY);
    return piece ? isOnLine(piece) : false;
  };
  const isOnSegment = ({ a, b }: { a: string; b: string }) => {
    const [start, end] = [scr(a), scr(b)];
    return start !== null && end !== null && isOnLine([start, end]);
  };

  // Angle marks sit at a vertex that is usually a point as well. With their wider reach they are
  // tested first; after the points, a click right on the vertex would not get to them.
  const mark =
    figure.rights.find(({ names }) => isNear(scr(names[1]), 20)) ??
    figure.angles.find(({ names }) => isNear(scr(names[1]), 24));
  if (mark) return { line: mark.line };

  // The name goes along with the line, which tells the caller that a point was hit and not a drawn
  // line.
  const pointName = figure.order.findLast((name) => !figure.hidden.has(name) && isNear(scr(name), 14));
  if (pointName !== undefined) return { line: figure.ptLine.get(pointName)!, pointName };

  // The first kind that answers ends the search. Edges drawn by a solid are skipped, as they have
  // no line of their own. Fills come last because they cover whole areas and would otherwise hide
  // the lines drawn over them.
  const item =
    getDeduplicatedSegments(figure).findLast((segment) => !segment.fromSolid && isOnSegment(segment)) ??
    figure.rays.findLast((ray) => isOnEndless(ray, 0)) ??
    figure.lines.findLast((line) => isOnEndless(line, Number.NEGATIVE_INFINITY)) ??
    figure.vecs.find(isOnSegment) ??
    figure.arcs.find(({ o, a, b }) => isOnLine(arcOnScreen(look, o, a, b))) ??
    figure.measures.find(({ names }) => isNear(middleOnScreen(look, names), 26)) ??
    figure.circles.find(({ c, r }) => {
      const disc = screenDisc(look, c, r);
      // Only the outline counts, 8 px to either side; a click well inside the circle goes on to
      // the kinds below.
      return disc && Math.abs(distance(look.pointer, disc.center) - disc.radius) <= 8;
    }) ??
    figure.ellipses.find(({ c, a, b }) => {
      const center = figure.pts.get(c);
      return center && isOnLine(sampleEllipsePoints(center, a, b, 72).map(look.view.scr), 8);
    }) ??
    figure.parabolas.find((parabola) => {
      const vertex = figure.pts.get(parabola.v);
      if (!vertex) return false;
      const points = sampleParabolaPoints(parabola, vertex, getClipRect(box), box, look.view, 80);
      return isOnLine(points.map(look.view.scr));
    }) ??
    figure.hyperbolas.find((hyperbola) => {
      const center = figure.pts.get(hyperbola.c);
      if (!center) return false;
      const branches = sampleHyperbolaPoints(hyperbola, center, getClipRect(box), box, look.view, 80);
      // The branches are tested one by one; joined into a single line they would get a piece
      // across the gap between them.
      return branches.some((branch) => isOnLine(branch.map(look.view.scr)));
    }) ??
    figure.fills.findLast(({ names, circle }) => isInFill(look, names, circle));
  return item ? { line: item.line } : null;
}

function arcOnScreen(look: Look, o: string, a: string, b: string): ScreenPoint[] {
  const points = pointsOf(look, o, a, b);
  return points ? arcPoints(...points, look.view.mode3, 32).map(look.view.scr) : [];
}

function middleOnScreen(look: Look, names: readonly string[]): ScreenPoint | null {
  // The middle is taken in the world and then projected. If one of the points is missing there is
  // no place, and `isNear` answers false.
  const points: readonly Point3[] | null = pointsOf(look, ...names);
  return points && look.view.scr(mean(points));
}

function isInFill(look: Look, names: readonly string[], circle: string | undefined): boolean {
  const { figure, view, pointer } = look;
  if (circle === undefined)
    return isInside(
      pointer,
      names.map((name) => view.scr(figure.pts.get(name)!)),
    );
  // A fill stores just the name of the center, so the radius comes from the first circle around
  // it.
  const outline = figure.circles.find(({ c }) => c === circle);
  const disc = outline && screenDisc(look, circle, outline.r);
  return disc ? distance(pointer, disc.center) < disc.radius : false;
}

// The screen

type DrawnSegment = Pick<FigureSegment, "a" | "b"> & {
  /**
   * Both pairs keep the order a, b, so a ratio found between `ends` can be applied to `world`.
   */
  world: [Point3, Point3];
  ends: [ScreenPoint, ScreenPoint];
};

function drawnSegments({ figure, view }: Look): DrawnSegment[] {
  return getDeduplicatedSegments(figure).flatMap(({ a, b }) => {
    // Segments with an end that has no point are dropped here, which lets the searches go without
    // checks of their own.
    const world = pointsOf({ figure }, a, b);
    return world ? [{ a, b, world, ends: [view.scr(world[0]), view.scr(world[1])] }] : [];
  });
}

/** Keeps the nearest of the offered answers; on a tie the earlier one stays. */
class Nearest<T> {
  value: T | null = null;

  /**
   * `reach` starts as the limit and then becomes the distance of the best answer so far. With a
   * limit of 16, offers at 14, 9 and 12 leave the one at 9.
   */
  constructor(private reach: number) {}

  offer(distance: number, make: () => T): void {
    // Written as a negation so that a distance that is not a number is refused too. `make` runs
    // only for an offer that wins, so callers may build costly answers inside it.
    if (!(distance < this.reach)) return;
    this.reach = distance;
    this.value = make();
  }
}

function place({ view }: Look, world: Point3, badge: string) {
  // The screen place is computed from the rounded point, not copied from the pointer, so the mark
  // appears where the point will really be.
  const [scrX, scrY] = view.scr(world);
  return { scrX, scrY, world, badge };
}

/** A circle as the pointer sees it: round, whichever way the figure is turned. */
function screenDisc({ figure, view }: Look, name: string, r: number) {
  const world = figure.pts.get(name);
  if (!world) return null;
  const center = view.scr(world);
  return { center, radius: distance(center, view.scr(add(world, [r, 0, 0]))) };
}

const distance = (a: ScreenPoint, b: ScreenPoint): number => Math.hypot(a[0] - b[0], a[1] - b[1]);

const squaredLength = (a: ScreenPoint, b: ScreenPoint): number => (a[0] - b[0]) ** 2 + (a[1] - b[1]) ** 2;

/**
 * `t` is not limited: 0 is a, 1 is b, and values outside go on along the line.
 */
const between = (a: ScreenPoint, b: ScreenPoint, t: number): ScreenPoint => [
  a[0] + (b[0] - a[0]) * t,
  a[1] + (b[1] - a[1]) * t,
];

/** The parameter of the foot of p on the line ab. */
const footOnScreen = (p: ScreenPoint, a: ScreenPoint, b: ScreenPoint): number =>
  ((p[0] - a[0]) * (b[0] - a[0]) + (p[1] - a[1]) * (b[1] - a[1])) / (squaredLength(a, b) || 1);

/**
 * The foot is not clamped, so this measures to the endless line, as the search for crossings
 * beyond the segments needs.
 */
const distanceToLine = (p: ScreenPoint, a: ScreenPoint, b: ScreenPoint): number =>
  distance(p, between(a, b, footOnScreen(p, a, b)));
