/** How a figure that has been found stands in the drawing: level, in the size of all figures, and with coordinates as round as they can be. */
import { add, cross, distance, dot, length, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import type { Level } from "../everyday/levels";
import { centroid3D, newellNormal, ORIGIN, unit } from "../space_model/geometry";
import type { Story } from "../story/story";
import { isKind, type Lookup, type Point, type Sphere } from "../story/things";
import { freeThings } from "./free-places";
import type { Stand } from "./named-things";

/** Half of the figure's greatest width, and by how much it may differ where that makes coordinates round. */
const DRAWN = 2.2;
const [LEAST, MOST] = [0.78, 1.22];

interface Standing {
  /** All that must be seen */
  readonly places: readonly Vec3[];
  readonly points: readonly Vec3[];
  /** It lies level; the first side of it runs from left to right. */
  readonly base: readonly Vec3[];
  readonly rounds: readonly Sphere[];
  /** These stand on the base, wherever all the others are. */
  readonly above: readonly Vec3[];
  /** Of what is round; corners have their base in the middle. */
  readonly axis?: Vec3;
  /** It lies in the direction of x. */
  readonly ahead?: Vec3;
}

/** From where triangles are looked at: their second corner stands there. */
const FRONT = vec3(-0.56, -0.83, 0);

export function turnUpright(standing: Standing): Stand {
  const { places, points, base, rounds, above, axis, ahead } = standing;
  const normal = newellNormal(base);
  const height = dot(normal, sub(centroid3D(above.length > 0 ? above : places), base[0]!));
  const up = height < 0 ? scale(normal, -1) : normal;
  const width = Math.max(
    ...places.map((one) => Math.max(...places.map((other) => distance(one, other)))),
    ...rounds.map(({ radius }) => 2 * radius),
  );
  const isStanding = axis !== undefined && rounds.every(({ centre }) => distance(centre, axis) > 0);
  const ground = isStanding ? Math.min(...places.map((place) => dot(up, place))) : dot(up, axis ?? base[0]!);
  const [a, b, c, more] = base;
  const sides = axis && ahead ? [sub(ahead, axis)] : [sub(b!, a!)];
  if (!axis && c && !more) sides.unshift(sub(c, a!), sub(c, b!));
  const tries = sides.map((side) => {
    const right = unit(sub(side, scale(up, dot(up, side))));
    // The corners of a base go round against the clock. A mirrored figure keeps all that is told.
    const back = axis || height >= 0 ? cross(up, right) : cross(right, up);
    const turn = (way: Vec3) => vec3(dot(right, way), dot(back, way), dot(up, way));
    const middles = axis ? [axis] : [centroid3D(base), boxMiddle(base, [right, back, up])];
    const best = roundest(
      middles.map((middle) => add(middle, scale(up, ground - dot(up, middle)))),
      points.map(turn),
      turn,
      axis && !ahead && rounds[0] ? rounds[0].radius : length(side),
      (2 * DRAWN) / width,
    );
    const isTurned = sides.length > 1 && dot(unit(turn(sub(b!, centroid3D(base)))), FRONT) < 0.5;
    return { ...best, turn, score: best.score - (isTurned ? 100 : 0) };
  });
  const { size, middle, turn } = tries.reduce((best, one) => (one.score > best.score + 1e-9 ? one : best));
  return { size, turn, place: (at) => scale(turn(sub(at, middle)), size) };
}

/** "Miệng thùng ABCD", "A, B, C trên trần nhà": nothing where these have no plane with all the rest on one side, or lie so already. */
export function standAsTold(
  { corners, isOnTop }: Level,
  points: readonly Point[],
  at: Lookup,
  usual: Stand,
): Stand | undefined {
  const face = corners.flatMap((name) => points.find((point) => point.name === name) ?? []).map(at);
  const [a, b, c, d, more] = face;
  if (!a || !b || !c || face.length < corners.length) return undefined;
  // On one line they tell of no level.
  const [side, next] = [sub(b, a), sub(c, a)];
  if (length(cross(side, next)) < LEVEL * length(side) * length(next)) return undefined;
  // Two sheets ABCD and ABEF end in CD and EF.
  const isCrossed = d && !more && dot(sub(b, a), sub(c, d)) < 0;
  const base = isCrossed ? [a, b, d, c] : face;
  const normal = newellNormal(base);
  const places = points.map(at);
  const speck = LEVEL * Math.max(...places.map((place) => distance(place, a)));
  const heightOf = (place: Vec3) => dot(normal, sub(place, a));
  const heights = places.map(heightOf).filter((height) => Math.abs(height) > speck);
  const isFlat = face.every((place) => Math.abs(heightOf(place)) < speck);
  const [first] = heights;
  if (!isFlat || !first || heights.some((height) => height * first < 0)) return undefined;
  const up = scale(normal, first > 0 === isOnTop ? -1 : 1);
  if (usual.turn(up).z > 1 - LEVEL) return undefined;
  return turnUpright({ points: places, places, base, rounds: [], above: [add(a, up)] });
}
const LEVEL = 1e-4;

function boxMiddle(places: readonly Vec3[], ways: readonly Vec3[]): Vec3 {
  return ways.reduce((sum, way) => {
    const shares = places.map((place) => dot(way, place));
    return add(sum, scale(way, (Math.min(...shares) + Math.max(...shares)) / 2));
  }, ORIGIN);
}

const isWhole = (value: number): boolean => Math.abs(value - Math.round(value)) < 1e-5;
/** Tenths are easy to read, halves a little more so. */
const roundness = (value: number): number => (isWhole(2 * value) ? 1 : isWhole(10 * value) ? 0.8 : 0);

/** Among sizes near the usual one, in which a side is so many tenths long, and among the places for the middle */
function roundest(
  middles: readonly Vec3[],
  turned: readonly Vec3[],
  turn: (way: Vec3) => Vec3,
  side: number,
  usual: number,
): { readonly size: number; readonly middle: Vec3; readonly score: number } {
  const tenths = 10 * side * usual;
  const from = Math.ceil(LEAST * tenths);
  const sizes = Array.from(
    { length: Math.max(0, Math.floor(MOST * tenths) - from + 1) },
    (_, i) => (from + i) / 10 / side,
  );
  const tries = middles.flatMap((middle, i) =>
    [usual, ...sizes].map((size) => {
      const origin = turn(middle);
      const values = turned.flatMap((place) => {
        const { x, y, z } = sub(place, origin);
        return [x, y, z].map((value) => roundness(value * size));
      });
      const sum = values.reduce((total, value) => total + value, 0);
      return { size, middle, score: sum - 0.5 * i - Math.abs(Math.log(size / usual)) };
    }),
  );
  return tries.reduce((best, one) => (one.score > best.score + 1e-9 ? one : best));
}

/** So far from the middle of a plane may the points of its figure lie. A point in its middle needs no room, but several do. */
const [MIDDLE, FEW, LEAST_REACH, FREE_REACH] = [0.3, 2, 1.2, 3.2];
/** What stands on a single plane fills it so far to all sides, and is no higher than that. */
const [SPREAD, HIGHEST] = [1.65, 3];

/** A figure of free planes, lines and points, which were laid out as books draw them */
export function standAsLaid(story: Story, places: readonly Vec3[], at: Lookup, unit: number): Stand {
  const standing = (size: number, middle = ORIGIN, turn: Stand["turn"] = (way) => way): Stand => ({
    size,
    turn,
    place: (one) => scale(turn(sub(one, middle)), size),
  });
  if (isGround(freeThings(story), at) && places.length > 2) {
    // The ground is drawn along the axes, and so is what lies on it.
    const { x: right, y: back } = levelSide(story, at) ?? vec3(1, 0, 0);
    const turn = (way: Vec3) => vec3(right * way.x + back * way.y, right * way.y - back * way.x, way.z);
    const own = [vec3(right, back, 0), vec3(-back, right, 0), vec3(0, 0, 1)];
    const { x, y } = boxMiddle(places, own);
    const [width, depth, height] = own.map((axis) => {
      const shares = places.map((place) => dot(axis, place));
      return Math.max(...shares) - Math.min(...shares);
    });
    const size = Math.min((2 * SPREAD) / Math.max(width!, depth!), HIGHEST / height!);
    return standing(size, vec3(x, y, 0), turn);
  }
  const reach = Math.max(...places.map((place) => length(place)), 0) / unit;
  const isWide = reach > MIDDLE || places.length > FEW;
  return standing((isWide ? Math.min(Math.max(1, LEAST_REACH / reach), FREE_REACH / reach) : 1) / unit);
}
/** Of a sheet that leans or lies: which way its level side leads */
function levelSide({ shapes }: Story, at: Lookup): Vec3 | undefined {
  const sides = shapes.flatMap(({ corners }) =>
    corners.length === 4 ? corners.map((corner, i) => sub(at(corner), at(corners.at(i - 1)!))) : [],
  );
  const side = sides.find((way) => Math.abs(way.z) < LEVEL * length(way));
  return side && unit(vec3(side.x, side.y, 0));
}

/** A single level plane */
const isGround = ([ground, more]: ReturnType<typeof freeThings>, at: Lookup): boolean =>
  !more && isKind(ground, "plane") && Math.abs(at(ground).normal.z) > 1 - LEVEL;
