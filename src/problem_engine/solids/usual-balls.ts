/** Where balls usually lie, and the planes that cut, touch or miss them. */
import { add, scale, type Vec3, vec3 } from "../../common/vec3";
import { along, centroid3D, ORIGIN } from "../space_model/geometry";
import { lookupIn } from "../story/places";
import type { Story } from "../story/story";
import { isKind, isPoint, openParts, sourceOf, type Thing, type Values } from "../story/things";

/** Of a ball, in its radii over its middle: a plane cuts it, touches it or stays away. */
const OVER_BALL = [-0.55, 0.55, -1, 1, -1.4, 1.4];
/** Of a cone or cylinder, as shares of its height */
const OVER_BASE = [0.45, 0.7];
const BALL = 0.8;
/** In its radii: how far a point from which it is touched lies from the middle, and how far from that way the touching ones do */
const AWAY = 2;
const BESIDE = Math.sqrt(1 - 1 / AWAY ** 2);
const TURNS = [1.2, -1.6, 3, 0, 2.1];
const [UP, ASLANT] = [vec3(0, 0, 1), vec3(0.96, 0, 0.28)];
/** "Mặt cầu tâm O đi qua ba đỉnh của tam giác ABC": not in its plane */
const OVER_FACE = vec3(0.4, 0.3, 0.5);
/** Four balls touch each other here, the last one on top. */
const BALLS = [vec3(0, 0, 0), vec3(2, 0, 0), vec3(1, 1.73, 0), vec3(1, 0.58, 1.63)];

const APART = 1.25;

/** "Mặt cầu có bán kính 3": what a condition on that ball alone makes of its radius; 0 where there is none */
function toldRadius([centre, own]: readonly Thing[], { conditions }: Story): number {
  if (!isPoint(centre) || !isKind(own, "number")) return 0;
  const told = conditions.find(({ things }) => {
    const open = [...openParts(things)];
    return open.includes(own) && open.every((part) => part === own || part === centre);
  });
  const placed = (radius: number): (readonly [Thing, Values["point" | "number"]])[] => [
    [centre, ORIGIN],
    [own, radius],
  ];
  const [none, one] = [0, 1].map((radius) => told?.misses(lookupIn(new Map(placed(radius))))[0] ?? 0);
  return none !== one ? none! / (none! - one!) : 0;
}

/** A plane that cuts a ball or a round solid is level, and one that may lie anywhere cuts it. */
export function guessPlanes(story: Story, size: number): void {
  const { things, bodies, shapes, guesses, conditions } = story;
  const balls = new Set(things.filter((one) => isKind(one, "sphere")).map(sourceOf));
  if (shapes.some(({ isSolid }) => isSolid) || !(balls.size > 0 || bodies[0])) return;
  const radius = balls.size > 1 ? BALL / 2 : BALL;
  // The middle between two centres is no point of both.
  const wider = balls.size === 2 ? 1.3 : 1;
  const ends = [...balls].map((ball) => (bodies[0] ? [] : (ball.formula?.parts ?? []).map(sourceOf)));
  const told = ends.map((parts) => toldRadius(parts, story) / size);
  const known = told.filter(Boolean);
  // "Quả bóng thứ tư cùng bán kính"
  const usual = known.length > 0 ? known.reduce((sum, own) => sum + own) / known.length : radius;
  const radii = told.map((own, i) => own || usual * (known.length > 0 ? 1 : i === 0 ? wider : 2 - wider));
  const isTied = conditions.some(({ things: held }) =>
    ends.every((parts) => parts.some((part) => openParts(held).has(part))),
  );
  // Half the distance of two that touch, or of which nothing tells how they lie
  const isWithin = balls.size === 2 && conditions.some((told) => told.isWithin);
  const [less, more] = [Math.abs(radii[0]! - radii[1]!) / 2, (radii[0]! + radii[1]!) / 2];
  const reaches = isWithin
    ? [less]
    : [usual * (known.length === balls.size && !isTied ? APART : 1), 0.25 * less + 0.75 * more, APART * more];
  const isOnGround = things.some((one) => isKind(one, "plane") && one.data);
  const placesAt = (reach: number) =>
    ends.map((_, i) => {
      const over = isOnGround ? scale(UP, radii[i]!) : ORIGIN;
      return add(scale(BALLS[i % BALLS.length]!, reach), shapes.length > 0 ? OVER_FACE : over);
    });
  // "cắt nhau", "nằm ngoài nhau"
  const among = story.choices.filter(
    ({ things: told }) => told.length === 2 && told.every((one) => balls.has(sourceOf(one) as never)),
  );
  const areMet = (reach: number) => {
    const places = placesAt(reach);
    const told = ends.flatMap(([centre, own], i) => [
      ...(centre ? [[centre, places[i]!] as const] : []),
      ...(own ? [[own, radii[i]!] as const] : []),
    ]);
    const at = lookupIn(new Map<Thing, Values["point" | "number"]>(told));
    return among.every(({ holds }) => holds(at));
  };
  const places = placesAt(balls.size === 2 ? (reaches.find(areMet) ?? reaches[0]!) : reaches[0]!);
  for (const [i, [centre, own]] of ends.entries()) {
    const place = places[i]!;
    if (isPoint(centre) && !guesses.has(centre)) story.guess(centre, place);
    if (isKind(own, "number") && !guesses.has(own)) story.guess(own, radii[i]!);
  }
  // "tiếp xúc ngoài tại K": between the two
  for (const point of things) {
    const holders = conditions.flatMap(({ things }) => (things.includes(point) ? things.map(sourceOf) : []));
    const centres = [...balls]
      .filter((ball) => holders.includes(ball))
      .flatMap(({ formula }) => guesses.get(sourceOf(formula!.parts[0]!)) ?? []);
    if (isPoint(point) && point.isOpen && centres.length > 1 && !guesses.has(point))
      story.guess(point, centroid3D(centres as Vec3[]));
  }
  const offsets = bodies[0] ? OVER_BASE : OVER_BALL.map((share) => share * (radii[0] ?? radius));
  for (const plane of things) {
    if (!isKind(plane, "plane") || !plane.isOpen || guesses.has(plane)) continue;
    // "cắt nhau theo giao tuyến d"
    const isEdged = things.some(({ kind, formula }) => {
      const planes = kind === "line" ? (formula?.parts ?? []).map(sourceOf) : [];
      return planes.includes(plane) && planes.some((one) => isKind(one, "plane") && guesses.has(one));
    });
    const normal = isEdged ? ASLANT : UP;
    const places = offsets.map((offset) => ({ normal, offset }));
    guessBest(story, plane, places);
  }
  // "Từ điểm A nằm ngoài mặt cầu kẻ các tiếp tuyến": well away from it
  for (const { things: told, holds } of story.choices) {
    const [point, ball] = [told.find(isPoint), told.find((one) => isKind(one, "sphere"))];
    const [centre, own] = ball ? (sourceOf(ball).formula?.parts ?? []).map(sourceOf) : [];
    const [middle, size] = [centre, own].map((one) => one && guesses.get(one));
    if (!point?.isOpen || guesses.has(point) || story.holdersOf(point).length > 0 || !middle || !size)
      continue;
    const away = add(middle as Vec3, vec3(AWAY * (size as number), 0, 0));
    if (!holds(lookupIn(new Map([...guesses, [point, away]])))) continue;
    story.guess(point, away);
    const touching = things.filter((one) => isPoint(one) && !guesses.has(one) && story.isOn(one, ball!));
    for (const [i, one] of touching.entries()) {
      const turn = TURNS[i % TURNS.length]!;
      const side = vec3(1 / AWAY, Math.cos(turn) * BESIDE, Math.sin(turn) * BESIDE);
      story.guess(one as Thing<"point">, add(middle as Vec3, scale(side, size as number)));
    }
  }
  // "Gọi D là điểm thấp nhất của bể"
  for (const { things: told } of conditions) {
    const [point, ball] = [told.find(isPoint), told.find((one) => isKind(one, "sphere"))];
    const [centre, own] = (ball ? (sourceOf(ball).formula?.parts ?? []) : []).map((one) =>
      guesses.get(sourceOf(one)),
    );
    const isPole = told.some((one) => isKind(one, "plane")) && point?.isOpen && !guesses.has(point);
    if (isPole && centre && own)
      guessBest(
        story,
        point,
        [1, -1].map((side) => along(centre as Vec3, UP, side * (own as number))),
      );
  }
}

/** The place that fits best to all that is told of it and of those before. */
export function guessBest<K extends "plane" | "point">(
  story: Story,
  thing: Thing<K>,
  usual: readonly Values[K][],
): void {
  const { guesses, conditions, choices } = story;
  const isNow = (told: { readonly things: readonly Thing[] }) => {
    const open = openParts(told.things);
    return open.has(thing) && [...open].every((one) => one === thing || guesses.has(one));
  };
  const missAt = (place: Values[K]) => {
    const at = lookupIn(new Map([...guesses, [thing, place]]));
    const far = conditions.filter(isNow).map(({ misses }) => Math.min(1, Math.hypot(...misses(at))));
    return far.reduce(
      (sum, miss) => sum + miss,
      choices.filter(isNow).filter(({ holds }) => !holds(at)).length,
    );
  };
  guesses.set(thing, usual.toSorted((one, other) => missAt(one) - missAt(other))[0]!);
}
