/**
 * Where something may stand of which no more is told than on what it lies: "điểm M thuộc (E)", "đường thẳng d đi qua A". At these
 * places nothing special happens by chance.
 */
import { distance, dot, length, sub, type Vec3, vec3 } from "../../common/vec3";
import { along, unit } from "../space_model/geometry";
import { placesOn } from "../story/curves";
import { isKnown } from "../story/places";
import { type Condition, gapBetween, onRim, parts, placeOf } from "../story/relations";
import type { Story } from "../story/story";
import { isKind, isStraight, type Lookup, type Point, Thing, type Values } from "../story/things";

type Free = Point | Thing<"line">;
/** In radians, first to the upper right */
const TURNS = [0.87, 2.2, 0.35, 2.75, 3.9, 5.5];
const WAYS: readonly Vec3[] = [
  vec3(0.48, 0.6, 0.64),
  vec3(-0.6, 0.48, 0.64),
  vec3(0.64, -0.48, 0.6),
  vec3(0.36, 0.8, -0.48),
];
/** In sizes of the figure */
const STEPS = [0.45, -0.5, 0.25, -0.3, 0.8, -0.9];
/** In sizes of the figure: no other point is nearer. */
const ROOM = 0.25;

const NEAR = 1e-6;
const SOME_SIZE = 3;
/** Between directions */
const APART = 0.3;

/** On level ground they are counted from the x axis. */
const around = (circle: Values["circle"]): Vec3[] =>
  TURNS.map((turn) => onRim(circle, circle.normal.z === 1 ? turn - Math.PI / 2 : turn));

/** The best first; what else is told must hold there as well. */
export function freePlaces(
  thing: Free,
  { conditions, choices, things }: Story,
  at: Lookup,
): Values["point" | "line"][] {
  const lies = conditions.filter((told) => told.things.length === 2 && told.things.includes(thing));
  const holder = [...lies.flatMap((told) => told.things), ...(thing.formula?.parts ?? [])].find(
    (other) => other !== thing && other.kind !== "number" && isKnown(other, at),
  );
  if (isKind(thing, "line"))
    return isKind(holder, "point") && thing.isFlat
      ? TURNS.map((turn) => ({ at: at(holder), along: vec3(Math.cos(turn), Math.sin(turn), 0) }))
      : [];
  const known = things.flatMap((other) =>
    other.name && isKind(other, "point") && isKnown(other, at) ? [at(other)] : [],
  );
  const size = Math.max(3, ...known.map(length));
  const places = placesIn(holder, size, at);
  // "Điểm M nằm ngoài (C)"
  if (!holder && choices.some((choice) => choice.things.includes(thing)))
    places.push(
      ...[size, 2 * size].flatMap((radius) =>
        around({ centre: vec3(0, 0, 0), normal: vec3(0, 0, 1), radius }),
      ),
    );
  // "x = 5 cắt (C) tại M": told to lie on both, it is no free point of either.
  const own = thing.formula?.parts.find((part) => isStraight(part));
  const isOff = (place: Vec3) =>
    own && own !== holder && !(gapBetween(Thing.at("point", place), own, at) < NEAR);
  const isNarrow = (place: Vec3) => known.some((other) => distance(place, other) < ROOM * size);
  return places
    .filter((place) => !isOff(place))
    .toSorted((one, other) => Number(isNarrow(one)) - Number(isNarrow(other)));
}

/** "Tiếp tuyến AT của (S)": T may turn about the line from A to the centre, and lies once on each arc that begins there. */
export function freeArcs(thing: Free, { conditions, things }: Story, at: Lookup): Condition[] {
  const ball = conditions
    .flatMap((told) => (told.things.includes(thing) ? told.things : []))
    .find((other) => isKind(other, "sphere") && isKnown(other, at));
  if (!isKind(ball, "sphere")) return [];
  const { centre, radius } = at(ball);
  const known = things.flatMap((other) =>
    other.name && isKind(other, "point") && isKnown(other, at) ? [at(other)] : [],
  );
  const outside = known.filter((place) => distance(place, centre) > radius + NEAR);
  return outside.toReversed().flatMap((from) => {
    const axis = unit(sub(from, centre));
    const wayOf = (place: Vec3) => {
      const way = sub(place, centre);
      return unit(along(way, axis, -dot(way, axis)));
    };
    const ways = around({ centre: vec3(0, 0, 0), normal: axis, radius: 1 });
    const way = ways.find((one) => known.every((place) => distance(wayOf(place), one) > APART));
    return way ? [{ things: [thing], misses: (at) => parts(sub(wayOf(at(thing as Point)), way)) }] : [];
  });
}

export const somewhereIn = (holder: Thing): Point =>
  Thing.from("point", [holder], (at) => placesIn(holder, SOME_SIZE, at)[0]!);

function placesIn(holder: Thing | undefined, size: number, at: Lookup): Vec3[] {
  if (isKind(holder, "sphere")) return WAYS.map((way) => along(at(holder).centre, way, at(holder).radius));
  if (isKind(holder, "circle")) return around(at(holder));
  if (isKind(holder, "line")) return STEPS.map((step) => along(at(holder).at, at(holder).along, step * size));
  if (isKind(holder, "plane"))
    return around({ centre: placeOf(holder, at), normal: at(holder).normal, radius: 0.5 * size });
  return isKind(holder, "conic") ? placesOn(at(holder), TURNS) : [];
}
