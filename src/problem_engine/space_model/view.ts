/**
 * From where to look at a figure in space: the direction in which points, edges and faces come apart best.
 *
 * A grid of directions is tried, and each gets a score. Distances on the screen count in sizes of the figure.
 */

import {
  distance,
  distanceToSegment,
  length,
  scale as scale2D,
  sub as sub2D,
  type Vec2,
  vec2,
} from "../../common/vec2";
import { distance as distance3D, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import type { SceneState } from "../plane_model/scene";
import { boxAround, extremes } from "./drawing";
import { type DrawingModel, shown } from "./drawing-model";
import { ORIGIN } from "./geometry";
import { FORKED, isNarrow, type Sight, sightOf } from "./sight";

export type View3d = SceneState<"3d">["meta"]["view"];

/** Of figures in which no point is seen */
export const DEFAULT_VIEW_3D = { azimuth: 0.88, elevation: 0.44 };
/** The usual view of a solid on the board; others must earn their difference. */
const PREFERRED = { azimuth: 0.98, elevation: 0.36 };
const AZIMUTHS = Array.from({ length: 24 }, (_, i) => 0.45 + 0.08 * i);
/** Round solids look the same from all sides. */
const ALL_AROUND = Array.from({ length: 72 }, (_, i) => (i * Math.PI) / 36);
const ELEVATIONS = Array.from({ length: 7 }, (_, i) => 0.26 + 0.04 * i);
/** The one of the grid that is nearest to it. */
const USUAL = { azimuth: AZIMUTHS[7]!, elevation: ELEVATIONS[2]! };

/** What the view is framed on: the middle of the figure, and a box on half units that holds it. */
function drawingBounds(model: DrawingModel): { center: Vec3; bbox3D: number[] } {
  const box = boxAround(extremes(model, vec3(1, 1, 0)));
  if (!box) return { center: ORIGIN, bbox3D: [-3, -3, -3, 3, 3, 3] };
  const [min, max] = box;
  const low = (bound: number) => Math.min(-3, Math.floor((bound - 0.6) * 2) / 2);
  const high = (bound: number) => Math.max(3, Math.ceil((bound + 0.6) * 2) / 2);
  return {
    center: scale(vec3(min.x + max.x, min.y + max.y, min.z + max.z), 0.5),
    bbox3D: [low(min.x), low(min.y), low(min.z), high(max.x), high(max.y), high(max.z)],
  };
}

/** From the figure to whoever looks at it */
export function towardsViewer({ azimuth, elevation }: Direction): Vec3 {
  const level = Math.cos(elevation);
  return vec3(level * Math.cos(azimuth), level * Math.sin(azimuth), Math.sin(elevation));
}

/** Tells where points are seen from a direction, z up, without perspective. */
export function projectView(center: Vec3, azimuth: number, elevation: number): (p: Vec3) => Vec2 {
  const [sinAz, cosAz] = [Math.sin(azimuth), Math.cos(azimuth)];
  const [sinEl, cosEl] = [Math.sin(elevation), Math.cos(elevation)];
  return (p) => {
    const d = sub(p, center);
    const away = cosAz * d.x + sinAz * d.y;
    return vec2(cosAz * d.y - sinAz * d.x, cosEl * d.z - sinEl * away);
  };
}

const polygonArea2D = (points: readonly Vec2[]): number =>
  Math.abs(
    points.reduce((sum, p, i) => {
      const q = points[(i + 1) % points.length] ?? p;
      return sum + p.x * q.y - q.x * p.y;
    }, 0),
  ) / 2;

export function chooseView3d(model: DrawingModel): View3d {
  const { center, bbox3D } = drawingBounds(model);
  const sight = sightOf(model);
  const highest = highestFor(model);
  if (sight.points.length < 3 && sight.outside.length === 0)
    return { bbox3D, ...DEFAULT_VIEW_3D, elevation: Math.min(DEFAULT_VIEW_3D.elevation, highest) };
  const solids = shown(model.polyhedra);
  const corners = new Set(solids.flatMap(({ vertexIds }) => vertexIds));
  const hasMore = solids.length > 0 && shown(model.points).some(({ id }) => !corners.has(id));
  const points = model.points.filter(({ id }) => corners.has(id));
  // What is added to a solid hardly turns it: "AH ⊥ SB" leaves A at the back.
  const bare = hasMore
    ? findClearest(sightOf({ ...model, points, lines: [], polygons: [], planes: [] }), center)
    : undefined;
  const best = findClearest(sight, center, bare?.azimuth);
  const onOutline = sight.isRound ? best.azimuth + turnToOutline(model, best) : best.azimuth;
  const isAsClear = scoreView(sight, center, { ...best, azimuth: onOutline }) > best.score - CLEAR_ENOUGH;
  const rounded = (angle: number) => Math.round(angle * 1000) / 1000;
  const azimuth = rounded(isAsClear ? onOutline : best.azimuth);
  return { bbox3D, azimuth, elevation: rounded(Math.min(best.elevation, highest)) };
}

/** From higher up, what stands under something much wider would be hidden by it: the trunk of a fir tree, the stalk of a mushroom. */
function highestFor({ cylinders, cones, spheres }: DrawingModel): number {
  const above = [
    ...shown(cones).map(({ baseCenter, radius }) => ({ foot: baseCenter, radius })),
    ...shown(cylinders).map(({ baseCenter, radius }) => ({ foot: baseCenter, radius })),
    ...shown(spheres).flatMap(({ center, radius, half }) =>
      half === "upper" ? { foot: center, radius } : [],
    ),
  ];
  const heights = shown(cylinders).flatMap(({ baseCenter, topCenter, topRadius }) =>
    above
      .filter(({ foot, radius }) => radius > 1.05 * topRadius && distance3D(foot, topCenter) < 1e-6)
      .map(({ radius }) => Math.atan((SEEN_BELOW * (topCenter.z - baseCenter.z)) / radius)),
  );
  return Math.max(LEAST_ELEVATION, Math.min(Number.POSITIVE_INFINITY, ...heights));
}
const [SEEN_BELOW, LEAST_ELEVATION] = [0.6, 0.12];

/** Of all directions, the more so the nearer it is to one from which the figure was seen before. */
function findClearest(sight: Sight, center: Vec3, before?: number): Direction & { readonly score: number } {
  let best = { ...PREFERRED, score: HOPELESS };
  const turned = (azimuth: number) =>
    before === undefined ? 0 : TURNS * Math.abs(Math.sin((azimuth - before) / 2));
  // Near the usual view few are better: what can't reach it is left half measured.
  const usual = sight.isRound ? HOPELESS : scoreView(sight, center, USUAL) - turned(USUAL.azimuth);
  const behind =
    sight.tetrahedra.length + sight.wedges.length > 0 ? AZIMUTHS.map((azimuth) => azimuth + Math.PI) : [];
  const isAnywhere =
    sight.isRound || sight.isOnGround || sight.gables.length > 0 || sight.fans.some(isNarrow);
  const seek = (azimuths: readonly number[], cost = 0): void => {
    for (const azimuth of azimuths) {
      const off = turned(azimuth) + cost;
      for (const elevation of ELEVATIONS) {
        const score =
          scoreView(sight, center, { azimuth, elevation }, Math.max(usual, best.score) + off) - off;
        if (score > best.score) best = { azimuth, elevation, score };
      }
    }
  };
  seek(isAnywhere ? ALL_AROUND : [...AZIMUTHS, ...behind]);
  // Where few points crowd from the usual side, another one may do. Of many some always do.
  const isCrowded = best.score < CROWDED && sight.points.length <= FEW;
  if (isCrowded && !isAnywhere && !sight.isLaidOut) seek(ALL_AROUND, ELSEWHERE);
  return best;
}
const [CROWDED, FEW, ELSEWHERE] = [-40, 7, 12];
/** What a turn by half a circle costs */
const TURNS = 5;
const CLEAR_ENOUGH = 2.5;

/** Farther from it several lines on the side of a solid are told apart from the outline; a single one is always turned there. */
const BESIDE_OUTLINE = 0.45;
/** Just before the outline: a line right on it may count as hidden. */
const BEFORE_OUTLINE = 0.012;

/**
 * How far to turn a cone or cylinder until the line that is drawn on its side is its outline, as books have it. Of two lines that can't both
 * be, each comes equally near.
 */
function turnToOutline({ lines, cones, cylinders }: DrawingModel, { azimuth, elevation }: Direction): number {
  const sides = [
    ...shown(cones).map(({ baseCenter, apex, radius }) => ({
      foot: baseCenter,
      head: apex,
      shrinks: radius,
    })),
    ...shown(cylinders).map(({ baseCenter, topCenter, radius, topRadius }) => ({
      foot: baseCenter,
      head: topCenter,
      shrinks: radius - topRadius,
    })),
  ];
  const turns = shown(lines).flatMap(({ a, b }) =>
    sides.flatMap(({ foot, head, shrinks }) => {
      const [low, high] = Math.abs(a.z - foot.z) < 1e-6 ? [a, b] : [b, a];
      const reach = Math.hypot(low.x - foot.x, low.y - foot.y);
      const narrows = reach - Math.hypot(high.x - head.x, high.y - head.y);
      const isOnSide =
        Math.hypot(low.z - foot.z, high.z - head.z, narrows - shrinks) < 1e-3 &&
        reach > 1e-3 &&
        low.z !== high.z;
      if (!isOnSide) return [];
      const tilt = (shrinks / (head.z - foot.z)) * Math.tan(elevation);
      const outline = Math.acos(Math.max(-1, Math.min(1, -tilt))) - BEFORE_OUTLINE;
      const at = Math.atan2(low.y - foot.y, low.x - foot.x) - azimuth;
      const away = Math.atan2(Math.sin(at), Math.cos(at));
      return away - Math.sign(away) * outline;
    }),
  );
  // A line may be told twice.
  const each = turns.filter((turn, i) => turns.findIndex((one) => Math.abs(turn - one) < 1e-6) === i);
  if (each.length > 1 && each.some((turn) => Math.abs(turn) > BESIDE_OUTLINE)) return 0;
  return each.reduce((sum, turn) => sum + turn, 0) / (each.length || 1);
}

/** How much a value falls short of what is wanted. */
const lack = (value: number, wanted: number): number => Math.max(0, wanted - value);

/** Farther apart than this, things are told apart well enough and need no exact measure. */
const WIDE = 0.18;
const isNear = (p: Vec2, a: Vec2, b: Vec2): boolean =>
  p.x > Math.min(a.x, b.x) - WIDE &&
  p.x < Math.max(a.x, b.x) + WIDE &&
  p.y > Math.min(a.y, b.y) - WIDE &&
  p.y < Math.max(a.y, b.y) + WIDE;

type Direction = Pick<View3d, "azimuth" | "elevation">;

const HOPELESS = Number.NEGATIVE_INFINITY;

/** In radians */
const ACROSS = 0.28;
/** What can't be better than `toBeat` is given up as soon as that shows. */
function scoreView(sight: Sight, center: Vec3, { azimuth, elevation }: Direction, toBeat = HOPELESS): number {
  const { points, edges, faces } = sight;
  const turn = azimuth % Math.PI;
  // Looking straight along the y axis flattens most bases.
  const frontal = sight.sides.map(({ way, cost }) => cost * lack(Math.abs(Math.sin(azimuth - way)), ACROSS));
  const flattens = sight.isRound
    ? 0
    : 28 * lack(Math.abs(turn - Math.PI / 2), ACROSS) + Math.max(0, ...frontal);
  const unusual = sight.isRound
    ? 2.9 * Math.abs(elevation - PREFERRED.elevation)
    : 1.8 * length(vec2(turn - PREFERRED.azimuth, 1.6 * (elevation - PREFERRED.elevation)));
  const most = 28 * WIDE + MOST_OF_FACE * faces.length - flattens - unusual;
  if (!sight.isRound && most < toBeat - ROUNDING) return HOPELESS;
  const project = projectView(center, azimuth, elevation);
  const depthOf = ({ x, y }: Vec3) => x * Math.cos(azimuth) + y * Math.sin(azimuth);
  const share = 1 / sight.size;
  const onScreen = (p: Vec3): Vec2 => scale2D(project(p), share);
  const screen = sight.places.map(onScreen);
  const areas = faces.map((face) =>
    Math.min(MOST_OF_FACE, 10 * polygonArea2D(face.map((place) => screen[place]!))),
  );
  const order = sight.isRound ? scoreOrder(sight, azimuth) : 0;
  // Whatever else counts is taken off.
  const more = areas.reduce((sum, area) => sum + area, Math.max(0, order)) - flattens - unusual;
  const enough = toBeat - more - ROUNDING;

  const pairs = [WIDE];
  for (let i = 1; i < points.length; i += 1) {
    const at = screen[points[i]!]!;
    for (let k = 0; k < i; k += 1) {
      const other = screen[points[k]!]!;
      if (isNear(at, other, other)) pairs.push(distance(at, other));
    }
  }
  // Seen from its end, a long figure is a small one.
  const reach =
    sight.isRound || sight.isLaidOut ? LONG : Math.max(...FOUR_WAYS.map((way) => widthAlong(way, screen)));
  let score = 28 * Math.min(...pairs) - SHRUNK * lack(reach, LONG);
  for (const apart of pairs) score -= 140 * lack(apart, 0.14);
  for (const { at, lines } of sight.beside) {
    if (score < enough) return HOPELESS;
    const place = screen[at]!;
    for (const { a, b, room } of lines) {
      const [from, to] = [screen[a]!, screen[b]!];
      if (isNear(place, from, to)) score -= 140 * lack(distanceToSegment(place, from, to), room);
    }
  }
  // A section that is seen from its edge looks like a line.
  for (const [i, area] of areas.entries())
    score += area - 16 * lack(area, Math.min(LEAST_OF_FACE, SEEN_OF_FACE * sight.areas[i]!));
  for (const { a, b } of edges) score -= 35 * lack(distance(screen[a]!, screen[b]!), 0.12);
  for (const { a, b } of sight.gaps)
    score -= SHORTENED * lack(distance(onScreen(a), onScreen(b)) / (share * distance3D(a, b)), 0.7);
  // No corner stands behind a face, where all its edges are hidden.
  for (const corners of sight.tetrahedra) {
    const sides = corners.map((_, i) => polygonArea2D(corners.toSpliced(i, 1).map(onScreen)));
    if (2 * Math.max(...sides) > sides.reduce((sum, side) => sum + side) - ROUNDING) score -= BURIED;
    // "SA vuông góc với đáy": SA stands at the side.
    const isUpright = (one: Vec3) =>
      corners.some((other) => other !== one && Math.hypot(other.x - one.x, other.y - one.y) < SAME_PLACE);
    const [edge, left, right] = [
      ...corners.filter(isUpright).slice(1),
      ...corners.filter((one) => !isUpright(one)),
    ];
    if (edge && right && isAmid(onScreen(edge).x, onScreen(left!).x, onScreen(right).x)) score -= BURIED;
  }
  // Nor does an upright edge.
  for (const corners of sight.wedges) {
    const far = corners.reduce((one, other) => (depthOf(one) < depthOf(other) ? one : other));
    const [at, left, right] = [far, ...corners.filter((corner) => corner !== far)].map((p) => onScreen(p).x);
    if (isAmid(at!, left!, right!)) score -= BURIED;
  }
  // The tip of a flat pyramid stands above its base, not beside its far corner.
  for (const { tip, low } of sight.tips) {
    const top = onScreen(tip);
    const corners = low.map(onScreen);
    score -= FLAT * lack(top.y - Math.max(...corners.map(({ y }) => y)), RISES);
    // The far corner of a base with four is seen through the pyramid.
    const far = low.indexOf(low.reduce((one, other) => (depthOf(one) < depthOf(other) ? one : other)));
    const isBehind = ({ x, y }: Vec2, next: Vec2) =>
      (x - top.x) * (next.x - top.x) > 0 && y < top.y + ((next.y - top.y) * (x - top.x)) / (next.x - top.x);
    const beside = [corners.at(far - 1)!, corners[(far + 1) % 4]!];
    if (low.length === 4 && !beside.some((next) => isBehind(corners[far]!, next))) score -= BURIED;
  }
  for (const { from, a, b, room, isBent } of sight.forks) {
    const [one, other] = [sub2D(screen[a]!, screen[from]!), sub2D(screen[b]!, screen[from]!)];
    const along = one.x * other.x + one.y * other.y;
    const isNarrow = Math.abs(one.x * other.y - one.y * other.x) < room * along * 1.03;
    // "Đường chéo AC" of a ramp and the post CE under it
    const isStraight = sight.isOnGround && isBent && along < 0;
    if (isStraight) score -= BUNDLED * lack(Math.PI - angleBetween(one, other), FORKED);
    if (isNarrow) score -= BUNDLED * lack(angleBetween(one, other), room);
  }
  // A tent is entered from the front; its length leads to the back.
  for (const way of sight.gables) {
    const aside = angleBetween(turnedTo(azimuth), turnedTo(way));
    score -=
      ASIDE * (lack(aside, MOST_FRONTAL) + lack(-aside, -LEAST_FRONTAL) + (elevation - ELEVATIONS[0]!));
  }
  for (const { from, ends } of sight.fans) {
    const ways = ends.map((end) => sub2D(onScreen(end), onScreen(from)));
    const turns = ways.flatMap((one, i) => ways.slice(i + 1).map((other) => angleBetween(one, other)));
    for (const turn of turns) score -= CLOSED * lack(turn, SPREAD);
  }
  // "Hình nón có đỉnh là tâm O' của mặt trên": no diagonal of that face runs along its outline.
  for (const { apex, height, radius, ends } of sight.hats) {
    const [rise, depth] = [height * Math.cos(elevation), radius * Math.sin(elevation)];
    const sine = depth / rise;
    if (ends.length === 0 || !(sine < 1 && sine > 0)) continue;
    const outline = Math.atan2(radius * Math.sqrt(1 - sine * sine), rise - depth * sine);
    for (const end of ends) {
      const way = sub2D(onScreen(end), onScreen(apex));
      score -= ALONG * lack(Math.abs(Math.atan2(Math.abs(way.x), -way.y) - outline), APART);
    }
  }
  // The apex of a flat cone must stand out of its base.
  for (const slope of sight.slopes) score -= 20 * lack(slope, 1.9 * Math.tan(elevation));
  // What lies outside a ball is seen outside it.
  for (const { at, centre, radius } of sight.outside)
    score -= 140 * lack(distance(onScreen(at), onScreen(centre)) - radius * share, 0.06);
  if (sight.isRound) {
    // Nothing should hide behind the axis.
    const axis = onScreen(ORIGIN).x;
    for (const at of points) {
      const { x, y } = sight.places[at]!;
      if (Math.hypot(x, y) > 1e-3) score -= 40 * lack(Math.abs(screen[at]!.x - axis), 0.12);
    }
    score += order;
  }
  return score - flattens - unusual;
}
const SHORTENED = 20;
const [FLAT, RISES] = [80, 0.2];
const [SHRUNK, LONG] = [45, 0.8];
const FOUR_WAYS = Array.from({ length: 4 }, (_, i) =>
  vec2(Math.cos((i * Math.PI) / 4), Math.sin((i * Math.PI) / 4)),
);
function widthAlong(way: Vec2, places: readonly Vec2[]): number {
  let [low, high] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY];
  for (const { x, y } of places) {
    const share = way.x * x + way.y * y;
    if (share < low) low = share;
    if (share > high) high = share;
  }
  return high - low;
}
const BUNDLED = 50;
/** In radians */
const [ASIDE, MOST_FRONTAL, LEAST_FRONTAL] = [60, 0.45, 0.75];
const turnedTo = (azimuth: number): Vec2 => vec2(Math.cos(azimuth), Math.sin(azimuth));
/** In radians */
const [CLOSED, SPREAD] = [60, 1.2];
const [ALONG, APART] = [25, 0.3];
const angleBetween = (a: Vec2, b: Vec2): number =>
  Math.abs(Math.atan2(a.x * b.y - a.y * b.x, a.x * b.x + a.y * b.y));
const isAmid = (x: number, a: number, b: number): boolean => (x - a) * (x - b) < 0;
const ROUNDING = 1e-9;
const SAME_PLACE = 1e-6;
const BURIED = 6;
/** A face that fills a good part of the figure is seen well enough. */
const MOST_OF_FACE = 4.5;
const LEAST_OF_FACE = 0.7;
/** Of a thin one no more can be seen than it has. */
const SEEN_OF_FACE = 0.3;

/** On round solids chords and diameters should lie across, and most points before the axis. */
const LEVEL = 0.3;
function scoreOrder({ lines, points, places, size }: Sight, azimuth: number): number {
  const level = lines.filter(({ a, b }) => Math.abs(a.z - b.z) <= LEVEL * Math.hypot(a.x - b.x, a.y - b.y));
  const [sinAz, cosAz] = [Math.sin(azimuth), Math.cos(azimuth)];
  const across = level.map(({ a, b }) => 4 * Math.abs(cosAz * (b.y - a.y) - sinAz * (b.x - a.x)));
  const near = points.map((at) => cosAz * places[at]!.x + sinAz * places[at]!.y);
  // A way over its side, in many pieces, leads along the front.
  const way = lines.length < PIECES ? [] : lines.map(({ a, b }) => cosAz * (a.x + b.x) + sinAz * (a.y + b.y));
  const ahead = way.map((depth) => (WAY_AHEAD * depth) / way.length);
  return [...across, ...near, ...ahead].reduce((sum, value) => sum + value, 0) / size;
}
const [PIECES, WAY_AHEAD] = [12, 60];
