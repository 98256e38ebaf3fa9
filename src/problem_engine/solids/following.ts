/**
 * What others fix needs no search: the line through M beside BC, the plane through three known points, the place where a line meets a
 * plane. While a figure is sought they are made of those others; a search for fewer numbers finds its way where one for all gets lost.
 */
import { cross, dot, length, sub, type Vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { crossing, lineThrough } from "../story/formulas";
import { lookupIn } from "../story/places";
import { directionOf, isDirected, placeOf } from "../story/relations";
import type { Story } from "../story/story";
import { isKind, isPoint, type Lookup, openParts, type Point, Thing } from "../story/things";

type Told = Pick<Story, "conditions" | "things">;

/** What the conditions of one thing tell of it, each without any need of the thing itself. */
function toldOf({ conditions, things }: Told, one: Thing) {
  const isFree = (other: Thing) => other !== one && !openParts([other]).has(one);
  const own = conditions.flatMap((told) => {
    const other = told.things.length === 2 && told.things.includes(one) && told.things.find((p) => p !== one);
    return other && isFree(other) ? [{ ...told, other }] : [];
  });
  // A point that came later is where it cuts something.
  const isEarlier = (point: Thing) => !point.isOpen || things.indexOf(point) < things.indexOf(one);
  const points = own.flatMap(({ holder, other }) =>
    holder === one && isPoint(other) && isEarlier(other) ? other : [],
  );
  const turned = (isSquare: boolean) =>
    own.flatMap((told) => (told.isSquare === isSquare && isDirected(told.other) ? told.other : []));
  return {
    points,
    beside: turned(false),
    across: turned(true),
    laid: own.flatMap(({ isLaid, other }) => (isLaid && isKind(other, "line") ? other : [])),
    holders: own.flatMap(({ holder, other }) => (holder === other && holder !== one ? holder : [])),
  };
}

function lineFrom(story: Told, line: Thing<"line">): Thing<"line"> | null {
  const { points, beside, across } = toldOf(story, line);
  const [from, to] = points;
  const way = beside.find((one) => !isKind(one, "plane")) ?? across.find((one) => isKind(one, "plane"));
  if (from && way)
    return Thing.from("line", [from, way], (at) => ({ at: at(from), along: directionOf(way, at) }));
  return from && to ? lineThrough(from, to) : null;
}

function planeFrom(story: Told, plane: Thing<"plane">): Thing<"plane"> | null {
  const { points, beside, across, laid } = toldOf(story, plane);
  const start: Thing<"point" | "line"> | undefined = points[0] ?? laid[0];
  const isPlane = (one: Thing) => isKind(one, "plane");
  const normal = beside.find(isPlane) ?? across.find((one) => !isPlane(one));
  const ways: ((at: Lookup) => Vec3)[] = [
    ...[...laid, ...beside.filter((one) => !isPlane(one)), ...across.filter(isPlane)].map(
      (way) => (at: Lookup) => directionOf(way, at),
    ),
    // To all that lies in it
    ...[...points, ...laid]
      .filter((held) => held !== start)
      .map((held) => (at: Lookup) => sub(placeOf(held, at), placeOf(start!, at))),
  ];
  if (!start || !(normal || ways.length > 1)) return null;
  return Thing.from("plane", [...points, ...beside, ...across, ...laid], (at) => {
    const across = normal ? directionOf(normal, at) : acrossAll(ways.map((way) => way(at)));
    return { normal: across, offset: dot(across, placeOf(start, at)) };
  });
}

/** "Mặt phẳng chứa AB cắt SC, SD tại M và N": where MN is parallel to AB, the way to B tells more. */
function acrossAll([one, ...others]: readonly Vec3[]): Vec3 {
  const found = others.map((other) => cross(one!, other));
  return unit(found.find((way) => length(way) > FLAT) ?? found[0]!);
}
const FLAT = 1e-7;

/** It may still turn, as far as is known. */
export const isLoose = (story: Told, plane: Thing<"plane">): boolean =>
  plane.isOpen && planeFrom(story, plane) === null;

function pointFrom(story: Told, point: Point): Point | null {
  const { holders } = toldOf(story, point);
  const [line, next] = holders.filter((one) => isKind(one, "line"));
  const other = holders.find((one) => isKind(one, "plane")) ?? next;
  return line && other ? crossing(line, other) : null;
}

export const madeFrom = (story: Told, one: Thing): Thing | null =>
  isKind(one, "line")
    ? lineFrom(story, one)
    : isKind(one, "plane")
      ? planeFrom(story, one)
      : isPoint(one)
        ? pointFrom(story, one)
        : null;

/** All that is open stays so behind the search, and has the value that was found for it. */
export function seekFollowing(story: Told, seek: () => Lookup | null): Lookup | null {
  const open = story.things.filter((thing) => thing.isOpen);
  const made: Thing[] = [];
  // Lines and planes first: points lie where they meet.
  for (const one of [...open.filter((thing) => !isPoint(thing)), ...open.filter(isPoint)]) {
    const { formula } = madeFrom(story, one) ?? {};
    if (!formula || openParts(formula.parts).has(one)) continue;
    one.formula = formula;
    made.push(one);
  }
  const at = made.length > 0 ? seek() : null;
  const found = at && lookupIn(new Map(open.map((thing) => [thing, at(thing)])));
  for (const one of made) one.formula = null;
  return found;
}
