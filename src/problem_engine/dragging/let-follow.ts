/** Figure code that stays what it is when a hand drags a corner: its points are told by one another, as the story holds them together. */
import { distance, scale, type Vec3 } from "../../common/vec3";
import { compileFigureCode } from "../../figure/compile";
import { distance as far, type Point3 } from "../../figure/vector";
import { rimsOf } from "../story/bodies";
import type { Condition } from "../story/relations";
import type { Story } from "../story/story";
import { isKind, isPoint, isRound, type Lookup, type Point, sourceOf, type Thing } from "../story/things";
import { isSpent } from "../text/budget";
import { companyOf } from "./company";
import { FigureCode } from "./figure-code";
import { Following, type Language, type Moving } from "./following";
import { findNearby } from "./nearby";

/** A drawn figure, and where the points of its code stand in any other figure of its story */
export interface Drawn {
  readonly at: Lookup;
  readonly story: Story;
  /** About how long its lines are */
  readonly size: number;
  readonly points: ReadonlyMap<string, Point>;
  /** How far lines and rays are drawn */
  readonly reaches?: readonly Thing[];
  /** In the code */
  placeOf(at: Vec3): Vec3;
  /** Of a length, in the code */
  readonly scale: number;
}

/** Nearer places are one. */
const SAME = 1e-4;
/** So much the numbers of code are rounded. */
const ROUNDED = 0.02;
/** More corners than these are never led one after the other. */
const MOST_LED = 6;

/** Corners first, then the rest in the order of the statement; but a circle comes before its chords, whichever is told first. */
function rankIn({ shapes, things, conditions, centre }: Story, point: Point): number {
  const own = sourceOf(point);
  const { base = [], corners = [] } = shapes[0] ?? {};
  const corner = [...base, ...corners].findIndex((one) => sourceOf(one) === own);
  if (corner >= 0) return corner - base.length - corners.length;
  const isOwn = (one: Thing) => isRound(one) && sourceOf(centre(one)) === own;
  const rim = conditions.flatMap((told) =>
    told.things.length === 2 && told.things.some(isOwn) ? told.things.filter(isPoint).map(sourceOf) : [],
  );
  const isChorded = new Set(rim).size > 2;
  const told = things.findIndex(
    (one) => sourceOf(one) === own || isOwn(one) || (isChorded && rim.includes(sourceOf(one) as Point)),
  );
  return told < 0 ? things.length : told - Number(isChorded) / 2;
}

/** By three corners that lie level a hand takes the whole figure. */
function handOn({ at, story, placeOf }: Drawn): readonly Point[] {
  const corners = [...new Set(story.shapes[0]?.corners.map(sourceOf).filter(isPoint))];
  const isLow = (corner: Point) => Math.abs(placeOf(at(corner)).z) < SAME;
  return corners.toSorted((one, other) => Number(isLow(other)) - Number(isLow(one))).slice(0, 3);
}

/** The points and circles of the code, in their order */
function movingIn(drawn: Drawn): Omit<Moving, "near"> {
  const { at, story, points, placeOf, scale } = drawn;
  // What lies on the ground comes before what stands on it.
  const isHigh = (point: Point) => Number(placeOf(at(point)).z > SAME);
  const ranks = new Map([...points.values()].map((point) => [point, rankIn(story, point)]));
  const ranked = [...points].toSorted(
    ([, one], [, other]) => isHigh(one) - isHigh(other) || ranks.get(one)! - ranks.get(other)!,
  );
  const company = companyOf([...points.values()], story);
  const hand: readonly Thing[] = handOn(drawn);
  const namesOf = (told: Iterable<Thing>): Set<string> =>
    new Set(
      [...told].flatMap((one) => ranked.flatMap(([name, point]) => (sourceOf(point) === one ? name : []))),
    );
  return {
    at,
    points: ranked.map(([name, point]) => {
      const { parts, rows, all } = company.get(sourceOf(point))!;
      return {
        name,
        // "Lấy D sao cho C là trung điểm của BD": the corners of a triangle were there before.
        parts: hand.includes(sourceOf(point)) ? new Set() : namesOf(parts),
        rows: rows.map(([kind, held]) => [kind, namesOf(held)]),
        company: namesOf(all),
        placeIn(look): Point3 {
          const { x, y, z } = placeOf(look(point));
          return [x, y, z];
        },
      };
    }),
    rounds: [...story.things, ...story.bodies.flatMap(rimsOf)].flatMap((thing) => {
      if (!isRound(thing)) return [];
      const middle = placeOf(at(thing).centre);
      const [centre] = ranked.find(([, point]) => distance(placeOf(at(point)), middle) < SAME) ?? [];
      const radiusIn = (look: Lookup) => look(thing).radius * scale;
      return centre ? [{ centre, radiusIn, isBall: isKind(thing, "sphere") }] : [];
    }),
  };
}

export function letFollow(code: string, drawn: Drawn, language: Language): string {
  const { at, story, size, points, reaches } = drawn;
  const told = new FigureCode(code, language.dimensions);
  const moving = movingIn(drawn);
  const ground = language.dimensions > 2 ? groundUnder(drawn) : [];
  const placed = { story, points: [...points.values()], size, hand: handOn(drawn), loose: reaches, ground };
  const led = new Set<Thing>();
  for (;;) {
    const near = findNearby({ ...placed, led }, at);
    const following = new Following(told, { ...moving, near }, language);
    const followed = following.write();
    const [stuck] = following.stuck
      .map((name) => sourceOf(points.get(name)!))
      .filter((one) => one.isOpen && !led.has(one));
    if (stuck && led.size < MOST_LED && !isSpent()) led.add(stuck);
    else return standsAs(code, followed) ? followed : code;
  }
}

/** Corners that lie on the ground stay there, level planes stay level, and round solids go on standing upright. */
function groundUnder(drawn: Drawn): Condition[] {
  const { at, story, placeOf } = drawn;
  const heightOf = (point: Point) => (look: Lookup) => [placeOf(look(point)).z];
  const slantOf = (one: Thing<"body"> | Thing<"plane">) => (look: Lookup) => {
    const [from, to] = axisOf(one, look).map(placeOf) as [Vec3, Vec3];
    return [to.x - from.x, to.y - from.y];
  };
  const corners = [...handOn(drawn), ...story.bodies.map((body) => story.centre(rimsOf(body)[0]))];
  const planes = story.things.filter((one): one is Thing<"plane"> => isKind(one, "plane") && one.isOpen);
  const told = [
    ...corners.map((corner): Condition => ({ things: [corner], misses: heightOf(corner) })),
    ...[...story.bodies, ...planes].map((one): Condition => ({ things: [one], misses: slantOf(one) })),
  ];
  return told.filter(({ misses }) => misses(at).every((off) => Math.abs(off) < SAME));
}

function axisOf(one: Thing<"body"> | Thing<"plane">, look: Lookup): readonly Vec3[] {
  if (isKind(one, "body")) return [look(one).low, look(one).high];
  const { normal, offset } = look(one);
  return [scale(normal, offset), scale(normal, offset + 1)];
}

/** Whether nothing has moved */
function standsAs(code: string, followed: string): boolean {
  const [before, after] = [compileFigureCode(code), compileFigureCode(followed)];
  const isSame = [...after.pts].every(([name, place]) => {
    const known = before.pts.get(name);
    return !known || far(place, known) < ROUNDED;
  });
  return isSame && after.errs.length === 0;
}
