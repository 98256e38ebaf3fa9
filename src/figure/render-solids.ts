/**
 * Cones, cylinders and spheres: rims whose far part is dashed, and the outline where the
 * side turns away from the viewer. A radius counts by its size.
 */
import { findHiding, type Hides, isRoom } from "./hiding";
import { nameOfSide, ownColor, pointsOf, type Scene } from "./scene";
import { drawDisc, type Stroke, strokeLine } from "./surface";
import type { FigureCone, FigureCylinder, FigureSphere, FigureStyle, ScreenPoint } from "./types";
import { along, cross, distance, dot, lerp, midpoint, type Point3, scale, sub, unit } from "./vector";
import { getDeduplicatedSegments, makeOrthonormalBasis, sampleEllipsePoints, turnPoints } from "./view";

const RIM_PIECES = 120;
const EQUATOR_PIECES = 100;
const EDGE_PIECES = 40;
const OUTLINE = 1.8;
const BEHIND = [5, 4];

/** What is 0 wide is left out. */
interface PieceWidths {
  visible: number;
  hidden: number;
}

const RIM: PieceWidths = { visible: 1.75, hidden: 1.25 };
const EQUATOR: PieceWidths = { visible: 1.5, hidden: 1.2 };

/** With what solids hide of one another */
type SolidScene = Scene & { readonly hides: Hides };

export function drawSolids(all: Scene): void {
  const { cones, cylinders, spheres } = all.figure;
  const scene = { ...all, hides: findHiding(all) };
  for (const cone of cones) drawCone(scene, cone);
  for (const cylinder of cylinders) drawCylinder(scene, cylinder);
  for (const sphere of spheres) drawSphere(scene, sphere);
}

const colorOf = (scene: Scene, { st }: { st: FigureStyle }): string =>
  ownColor(scene, st) ?? scene.palette.ink;

function drawCone(scene: SolidScene, cone: FigureCone): void {
  const ends = pointsOf(scene, cone.s, cone.o);
  if (!ends) return;
  const [apex, base] = ends;
  const axis = unit(sub(apex, base));
  const color = colorOf(scene, cone);
  const radials = circleDirections(axis);
  const rim = radials.map((radial) => along(base, radial, Math.abs(cone.r)));
  const isFront = radials.map((radial, i) => {
    const normal = cross(cross(axis, radial), sub(rim[i]!, apex));
    const outward = dot(normal, radial) < 0 ? scale(normal, -1) : normal;
    return dot(outward, scene.toViewer) > 0;
  });
  const isOpen =
    dot(axis, scene.toViewer) < 0 && coverOf(scene, { at: base, r: Math.abs(cone.r), inward: axis }) === 0;
  const edges = findOutline(
    scene,
    isFront,
    rim,
    rim.map(() => apex),
  );
  drawRim(scene, rim, isFront, isOpen, color);
  for (const i of edges) drawEdge(scene, apex, rim[i]!, color);
}

function drawCylinder(scene: SolidScene, cylinder: FigureCylinder): void {
  const ends = pointsOf(scene, cylinder.o1, cylinder.o2);
  if (!ends) return;
  const [bottom, top] = ends;
  const axis = unit(sub(top, bottom));
  const color = colorOf(scene, cylinder);
  const r = Math.abs(cylinder.r);
  const r2 = Math.abs(cylinder.r2 ?? cylinder.r);
  const radials = circleDirections(axis);
  const rims = [
    radials.map((radial) => along(bottom, radial, r)),
    radials.map((radial) => along(top, radial, r2)),
  ] as const;
  // The side of a truncated cone leans towards its smaller end.
  const isFront = radials.map((radial) => {
    const normal = along(scale(radial, distance(top, bottom)), axis, r - r2);
    return dot(normal, scene.toViewer) > 0;
  });
  const edges = findOutline(scene, isFront, ...rims);
  const facesViewer = ({ inward }: End) => dot(inward, scene.toViewer) < 0;
  // Of a hole only its mouth can be seen.
  const isHole = isRoom(scene, cylinder);
  const isSeen = isFront.map((front) => front && !isHole);
  const bases: readonly End[] = [
    { at: bottom, r, inward: axis },
    { at: top, r: r2, inward: scale(axis, -1) },
  ];
  for (const [i, end] of bases.entries()) {
    const cover = facesViewer(end) ? coverOf(scene, end) : Number.NaN;
    // Under the cap of a mushroom nothing of it can be seen.
    const isUnder = cover > end.r * WIDER;
    drawRim(scene, rims[i]!, isUnder ? isSeen.map(() => false) : isSeen, cover === 0, color);
  }
  for (const i of edges) drawEdge(scene, rims[0][i]!, rims[1][i]!, color, isHole);
}

/** In px. A line on the side that runs so close to the outline would look like the same line drawn twice. */
const BESIDE_OUTLINE = 5;

/**
 * Where the side of a cone or cylinder turns away from the viewer. What is drawn there already is the outline: the seen part of the rim then
 * ends at its foot.
 */
function findOutline(
  scene: Scene,
  isFront: boolean[],
  low: readonly Point3[],
  high: readonly Point3[],
): number[] {
  const edges = turns(isFront);
  if (edges.length !== 2) return edges;
  const { scr } = scene.view;
  const step = distance(low[0]!, low[1]!);
  const sides = getDeduplicatedSegments(scene.figure).flatMap((side) => {
    const ends = side.st.dash ? null : pointsOf(scene, side.a, side.b);
    const foot = low.findIndex((place, i) =>
      ends?.some(
        (end, k) => distance(end, place) < 0.6 * step && distance(ends[1 - k]!, high[i]!) < 0.6 * step,
      ),
    );
    return foot < 0 ? [] : [{ side, foot }];
  });
  return edges.filter((i, k) => {
    const [from, to] = [scr(low[i]!), scr(high[i]!)];
    const gap = ({ foot }: { foot: number }) =>
      Math.max(...[low, high].map((rim) => distanceToLine(scr(rim[foot]!), from, to)));
    const isOnThisSide = ({ foot }: { foot: number }) => apart(foot, i) < apart(foot, edges[1 - k]!);
    const nearest = sides.filter(isOnThisSide).sort((one, other) => gap(one) - gap(other))[0];
    if (!nearest || gap(nearest) > BESIDE_OUTLINE) return true;
    scene.outlines.add(nameOfSide(nearest.side));
    moveTurn(isFront, i, nearest.foot);
    return false;
  });
}

const distanceToLine = ([x, y]: ScreenPoint, [ax, ay]: ScreenPoint, [bx, by]: ScreenPoint): number =>
  Math.abs((bx - ax) * (y - ay) - (by - ay) * (x - ax)) / (Math.hypot(bx - ax, by - ay) || 1);
/** How many pieces of the rim lie between two of its places. */
const apart = (i: number, k: number): number => {
  const way = Math.abs(i - k);
  return Math.min(way, RIM_PIECES - way);
};

/** The answer changes at `to` instead of `from`. */
function moveTurn(flags: boolean[], from: number, to: number): void {
  const isAhead = (to - from + RIM_PIECES) % RIM_PIECES < RIM_PIECES / 2;
  const value = flags[isAhead ? (from + RIM_PIECES - 1) % RIM_PIECES : from]!;
  const start = isAhead ? from : to;
  for (let step = 0; step < apart(from, to); step += 1) flags[(start + step) % RIM_PIECES] = value;
}

/** A flat end of a cone or cylinder. `inward` points into the solid. */
interface End {
  readonly at: Point3;
  readonly r: number;
  readonly inward: Point3;
}

/** No body is put together from more solids, and comparing each with all others takes its time. */
const MOST_JOINED = 50;
/** So many times as wide as what it stands on, it hangs over. */
const WIDER = 1.05;

/** How wide what stands on this end is, so that the far part of the rim can't be seen: 0 where nothing does */
function coverOf(scene: Scene, { at, r, inward }: End): number {
  const { cones, cylinders, spheres, arcs, pts } = scene.figure;
  if (cones.length + cylinders.length + spheres.length > MOST_JOINED) return 0;
  const ends = [
    ...cones.map(({ s, o, r: radius }) => [o, s, radius] as const),
    ...cylinders.flatMap(({ o1, o2, r: r1, r2 = r1 }) => [[o1, o2, r1] as const, [o2, o1, r2] as const]),
  ];
  const liesOpposite = (from: string, to: string): boolean => {
    const line = pointsOf(scene, from, to);
    return line !== null && dot(sub(line[1], line[0]), inward) < 0;
  };
  const covers = [
    ...ends.filter(([from, to]) => liesOpposite(from, to)).map(([from, , radius]) => [from, radius] as const),
    ...spheres.map((sphere) => [sphere.o, sphere.r] as const),
    // Of half a ball that lies or hangs only the outline is drawn.
    ...arcs.flatMap(({ o, a, b }) => {
      const [from, to] = pointsOf(scene, a, b) ?? [];
      const isBeyond = from && to && dot(sub(midpoint(from, to), at), inward) < -1e-3;
      return isBeyond ? [[o, distance(from, at)] as const] : [];
    }),
  ];
  const isHere = ([name, radius]: readonly [string, number]): boolean => {
    const place = pts.get(name);
    return place !== undefined && distance(place, at) < 1e-3 && Math.abs(radius) > r - 1e-3;
  };
  return Math.max(0, ...covers.filter(isHere).map(([, radius]) => Math.abs(radius)));
}

function drawSphere(scene: Scene, sphere: FigureSphere): void {
  const center = scene.figure.pts.get(sphere.o);
  if (!center) return;
  const { pen, view, toViewer } = scene;
  const color = colorOf(scene, sphere);
  const r = Math.abs(sphere.r);
  const outline: Stroke = { color, width: OUTLINE };
  if (sphere.half) drawUpperOutline(scene, center, r, outline);
  else drawDisc(pen, view.scr(center), r * view.scale, { stroke: outline });

  const equator = sampleEllipsePoints(center, r, r, EQUATOR_PIECES).slice(0, -1);
  const isFront = equator.map((p) => dot(sub(p, center), toViewer) >= 0);
  drawRing(scene, equator, isFront, color, EQUATOR);
}

/** Of the circle that the whole sphere would show, the part above the base. */
function drawUpperOutline(scene: Scene, center: Point3, r: number, outline: Stroke): void {
  const { u, v } = makeOrthonormalBasis(scene.toViewer);
  const circle = turnPoints(center, scale(u, r), scale(v, r), 0, 2 * Math.PI, 240).slice(0, -1);
  const isAbove = (i: number) => circle[i % circle.length]![2] >= center[2] - 1e-9;
  const runs = runsOf(
    circle,
    circle.map((_, i) => isAbove(i) && isAbove(i + 1)),
  );
  for (const { points, isVisible } of runs) {
    if (isVisible) strokeLine(scene.pen, points.map(scene.view.scr), outline);
  }
}

// Rings of pieces, each of them visible or hidden

function circleDirections(axis: Point3): Point3[] {
  const { u, v } = makeOrthonormalBasis(axis);
  return turnPoints([0, 0, 0], u, v, 0, 2 * Math.PI, RIM_PIECES).slice(0, -1);
}

function drawRim(
  scene: SolidScene,
  rim: readonly Point3[],
  isFront: readonly boolean[],
  facesViewer: boolean,
  color: string,
): void {
  const isVisible = isFront.map((front, i) => (front || facesViewer) && !scene.hides(rim[i]!));
  // Where two solids meet, dashes over other dashes would look like a solid line.
  const [from, to] = [rim[0]!, rim[RIM_PIECES / 2]!];
  const place = [...midpoint(from, to), distance(from, to)].map((value) => value.toFixed(3)).join(" ");
  drawRing(scene, rim, isVisible, color, scene.rims.has(place) ? { ...RIM, hidden: 0 } : RIM);
  scene.rims.add(place);
}

function drawRing(
  { pen, view, palette }: Scene,
  ring: readonly Point3[],
  isVisible: readonly boolean[],
  color: string,
  widths: PieceWidths,
): void {
  for (const run of runsOf(ring, isVisible)) {
    if (!run.isVisible && widths.hidden === 0) continue;
    const stroke: Stroke = run.isVisible
      ? { color, width: widths.visible }
      : { color: palette.mut, width: widths.hidden, dash: BEHIND };
    strokeLine(pen, run.points.map(view.scr), stroke);
  }
}

interface Run {
  points: Point3[];
  isVisible: boolean;
}

/** Joins the neighbouring pieces that look alike: a dash pattern must run on over many pieces. */
function runsOf(ring: readonly Point3[], isVisible: readonly boolean[]): Run[] {
  const n = ring.length;
  const start = turns(isVisible).at(-1) ?? 0;
  const runs: Run[] = [];
  for (let step = 0; step < n; step++) {
    const i = (start + step) % n;
    const end = ring[(i + 1) % n]!;
    const last = runs.at(-1);
    if (last && last.isVisible === isVisible[i]) last.points.push(end);
    else runs.push({ points: [ring[i]!, end], isVisible: isVisible[i]! });
  }
  return runs;
}

/** Where on a ring the answer changes: there one piece ends and the next begins. */
const turns = (flags: readonly boolean[]): number[] =>
  [...flags.keys()].filter((i) => flags[i] !== flags.at(i - 1));

/** Where the side turns away from the viewer. */
function drawEdge(scene: SolidScene, from: Point3, to: Point3, color: string, isHole = false): void {
  const { pen, view, palette, hides } = scene;
  const isHidden = Array.from(
    { length: EDGE_PIECES },
    (_, i) => isHole || hides(lerp(from, to, (i + 0.5) / EDGE_PIECES)),
  );
  let start = 0;
  for (let i = 1; i <= EDGE_PIECES; i += 1) {
    if (isHidden[i] === isHidden[start]) continue;
    const ends = [start, i].map((piece) => view.scr(lerp(from, to, piece / EDGE_PIECES)));
    const behind = { color: palette.mut, width: RIM.hidden, dash: BEHIND };
    strokeLine(pen, ends, isHidden[start] ? behind : { color, width: OUTLINE });
    start = i;
  }
}
