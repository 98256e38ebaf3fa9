/** Where planes cut cylinders: a rectangle along the axis, an ellipse aslant, which may end at a base. That cuts cones, too. */
import { cross, distance, dot, length, lerp, sub, type Vec3, vec3 } from "../../common/vec3";
import { along, perpendicularBasis, unit } from "../space_model/geometry";
import { isOn, rimsOf, sortOf, USUAL } from "../story/bodies";
import { midpoint } from "../story/formulas";
import { heightOver, on, onRim, withRoom } from "../story/relations";
import type { Story } from "../story/story";
import {
  areOne,
  type Body,
  isKind,
  isPoint,
  type Lookup,
  type Plane,
  type Point,
  pointsIn,
  sourceOf,
  Thing,
} from "../story/things";
import { END, say } from "../text/say";
import { guessBest } from "./usual-balls";

/** In radii: no farther apart, two places are one. */
const NEAR = 1e-4;
/** Of an ellipse */
const POINTS = 40;

const tubesIn = ({ bodies }: Story) => bodies.filter((body) => sortOf(body) === "cylinder");
const hasOvals = (body: Thing<"body">) => /^(?:cylinder|cone)$/.test(sortOf(body));
/** "Mặt phẳng (P) song song với trục", and not the plane of three points of which only an angle is told */
const cutsIn = ({ things }: Story) =>
  things.filter(
    (one): one is Thing<"plane"> =>
      isKind(one, "plane") && one.isOpen && /^(?:\p{L}['\d]?)?$/u.test(one.name),
  );

/** As steep as in books */
const USUAL_SLOPE = Math.cos(Math.PI / 5);
/**
 * "Cắt hình trụ bởi mặt phẳng tạo với đáy góc 30°": through the middle of the axis, where nothing else places it. "Thiết diện là một hình elip"
 * leaves its angle open, too.
 */
export function layAslant(story: Story, given: readonly string[]): void {
  const [tube, more] = story.bodies.filter(hasOvals);
  const isOval = given.some((clause) => OVAL.test(clause));
  if (!tube || more || story.bodies.length > 1) return;
  const [low, high] = rimsOf(tube).map(story.centre) as [Point, Point];
  const planes = cutsIn(story);
  const cuts = planes.length === 0 && isOval ? [story.new("plane")] : planes;
  for (const plane of cuts) {
    const told = story.conditions.filter(({ things }) => things.includes(plane));
    if (told.some(({ dimension, holder }) => holder || dimension !== 0) || (told.length === 0 && !isOval))
      continue;
    if (told.length === 0)
      story.require({
        things: [plane, low, high],
        dimension: 0,
        misses: (at) => [Math.abs(dot(at(plane).normal, unit(sub(at(high), at(low))))) - USUAL_SLOPE],
      });
    story.require(on(midpoint(low, high), plane));
    // All of the ellipse is seen where the cylinder is high enough.
    const roomFor = (at: Lookup) => {
      const axis = sub(at(high), at(low));
      const slope = Math.abs(dot(at(plane).normal, unit(axis)));
      return length(axis) - (2 * at(tube).radius * Math.sqrt(1 - slope ** 2)) / slope;
    };
    if (isOval) story.wish(withRoom([tube, plane], roomFor));
  }
}
const OVAL = say`elip${END}|cắt (?:mọi|tất cả(?: các)?) đường sinh${END}`;

/** "Cắt hình trụ bởi mặt phẳng song song với trục, cách trục một khoảng d": within the cylinder, however long d is */
export function cutAlong(story: Story): void {
  for (const tube of tubesIn(story)) {
    const [low, high] = rimsOf(tube).map(story.centre) as [Point, Point];
    const isAxis = (line: Thing) =>
      [low, high].every((end) => pointsIn(line).some((one) => areOne(one, end)));
    for (const plane of cutsIn(story)) {
      const isAlong = story.conditions.some(
        ({ things, isSquare }) => isSquare === false && things.includes(plane) && things.some(isAxis),
      );
      const room = (at: Lookup) => at(tube).radius - Math.abs(heightOver(at(plane), at(low)));
      if (isAlong) story.choose(withRoom([tube, plane, low], room));
    }
  }
}

const [STEEP, ALONG] = [vec3(0.94, 0, -0.34), vec3(1, 0, 0)];
/** Planes across a cylinder of usual size, each so far beside a place of its axis: the first goes through nothing that has a name. */
const CUTS = [
  { normal: STEEP, share: 0, aside: 0.12 },
  ...[0, 1, 0.5].map((share) => ({ normal: STEEP, share, aside: 0 })),
  ...[0.3, 0].map((aside) => ({ normal: ALONG, share: 0, aside })),
];
/** "(P) qua O cắt hai đáy theo hai dây AB và CD": it stands so steep that it meets both, and there the ends of the chords are. */
export function guessCuts(story: Story): void {
  for (const tube of tubesIn(story))
    for (const plane of story.things) {
      if (!isKind(plane, "plane") || !plane.isOpen || story.guesses.has(plane)) continue;
      const chords = rimsOf(tube).map((rim) => {
        const arcs = story.things.flatMap((one) => {
          const isHeld =
            isPoint(one) && isOn(one, rim) && story.holdersOf(one).some((held) => sourceOf(held) === plane);
          const { how, parts: [, arc] = [] } = sourceOf(one).formula ?? {};
          return isHeld && how === "on rim" && isKind(arc, "number") && arc.isOpen ? [arc] : [];
        });
        return { arcs, centre: story.guesses.get(sourceOf(story.centre(rim))) as Vec3 | undefined };
      });
      const centres = chords.flatMap(({ arcs, centre }) => (arcs.length > 1 && centre ? [centre] : []));
      const [low, high] = centres;
      if (!low || !high) continue;
      for (const arc of chords.flatMap(({ arcs }) => arcs)) story.guesses.delete(arc);
      const places = CUTS.map(({ normal, share, aside }) => ({
        normal,
        offset: dot(normal, lerp(low, high, share)) + aside,
      }));
      guessBest(story, plane, places);
      const { normal, offset } = story.guesses.get(plane) as Plane;
      const { basis1, basis2 } = perpendicularBasis(unit(sub(high, low)));
      const [x, y] = [dot(normal, basis1), dot(normal, basis2)];
      for (const [i, { arcs }] of chords.entries()) {
        const gap = (offset - dot(normal, centres[i]!)) / (USUAL.radius * Math.hypot(x, y));
        const half = Math.acos(Math.max(-1, Math.min(1, gap)));
        for (const [j, arc] of arcs.entries())
          story.guess(arc, (Math.atan2(y, x) + (i === j % 2 ? half : -half)) * USUAL.radius);
      }
    }
}

/** A rectangle by its corners, those of one side one after the other, where the plane runs along the axis */
function wallIn({ low, high, radius }: Body, plane: Plane): Vec3[] {
  const [axis, gap] = [unit(sub(high, low)), heightOver(plane, low)];
  if (Math.abs(dot(plane.normal, axis)) > NEAR || Math.abs(gap) > radius * (1 - NEAR)) return [];
  const [foot, way] = [along(low, plane.normal, -gap), cross(axis, plane.normal)];
  const half = Math.sqrt(radius ** 2 - gap ** 2);
  const [a, b] = [along(foot, way, half), along(foot, way, -half)];
  return [a, b, along(b, axis, distance(low, high)), along(a, axis, distance(low, high))];
}

/** "Thiết diện qua trục là hình vuông": any one will do, and is shown where there is nothing else to see. */
const told = (story: Story, tube: Thing<"body">): (readonly Point[])[] =>
  story.shapes.flatMap(({ corners, isSolid }) => {
    const counts = rimsOf(tube).map((rim) => corners.filter((corner) => isOn(corner, rim)).length);
    return !isSolid && corners.length === 4 && counts.every((count) => count === 2) ? [corners] : [];
  });

/** The places at which corners of such sections may need a letter, each with the other end of its generator */
export function wallCorners(
  story: Story,
  points: readonly Point[],
  at: Lookup,
): (readonly [corner: Point, beside: Point])[] {
  const here = (place: Vec3) => Thing.at("point", place);
  return tubesIn(story).flatMap((tube) => {
    const cut = cutsIn(story).map((plane) => wallIn(at(tube), at(plane)).map(here));
    const isBare =
      cut.flat().length === 0 && !points.some((one) => rimsOf(tube).some((rim) => isOn(one, rim)));
    return [...cut, ...(isBare ? told(story, tube).slice(0, 1) : [])].flatMap((corners) =>
      corners.map((corner, i) => [corner, corners[corners.length - 1 - i]!] as const),
    );
  });
}

/** The rectangles of which all corners have a name */
export function wallsIn(story: Story, points: readonly Point[], at: Lookup): (readonly Point[])[] {
  if (story.shapes.some(({ isSolid }) => isSolid)) return [];
  return tubesIn(story).flatMap((tube) => {
    const own = at(tube);
    const nearest = (place: Vec3) => points.find((one) => distance(at(one), place) < own.radius * NEAR);
    return [
      ...told(story, tube).map((corners) => corners.map(at)),
      ...cutsIn(story).map((plane) => wallIn(own, at(plane))),
    ]
      .map((places) => places.flatMap((place) => nearest(place) ?? []))
      .filter(({ length }, i, all) => length === 4 && all.findIndex((one) => isSame(one, all[i]!)) === i);
  });
}
const isSame = (one: readonly Point[], other: readonly Point[]) =>
  one.length === other.length && one.every((corner) => other.includes(corner));

/** The rims of slanted sections of cylinders and cones */
export const ovalsIn = (story: Story, plane: Thing<"plane">, at: Lookup): Vec3[][] =>
  cutsIn(story).includes(plane)
    ? story.bodies.filter(hasOvals).flatMap((body) => ovalIn(at(body), at(plane)))
    : [];

function ovalIn({ low, high, radius, top }: Body, plane: Plane): Vec3[][] {
  const axis = unit(sub(high, low));
  const slope = Math.abs(dot(plane.normal, axis));
  // Through the tip of a cone it cuts a triangle.
  const isThroughTip = top === 0 && Math.abs(heightOver(plane, high)) < radius * NEAR;
  if (slope < NEAR || slope > 1 - NEAR ** 2 || isThroughTip) return [];
  const rims = [
    { centre: low, radius, normal: axis },
    { centre: high, radius: top, normal: axis },
  ] as const;
  // Over the plane a rim rises and falls like a wave.
  const ends = rims.flatMap((rim) => {
    const middle = heightOver(plane, rim.centre);
    const [x, y] = [0, Math.PI / 2].map((turn) => heightOver(plane, onRim(rim, turn)) - middle) as [
      number,
      number,
    ];
    const [share, peak] = [-middle / Math.hypot(x, y), Math.atan2(y, x)];
    return Math.abs(share) < 1 ? [peak + Math.acos(share), peak - Math.acos(share)] : [];
  });
  const full = 2 * Math.PI;
  const turns = [...Array.from({ length: POINTS }, (_, i) => (full * i) / POINTS), ...ends]
    .map((turn) => ((turn % full) + full) % full)
    .sort((one, other) => one - other);
  // On each generator
  const within = turns.flatMap((turn) => {
    const [from, to] = rims.map((rim) => onRim(rim, turn)) as [Vec3, Vec3];
    const share = heightOver(plane, from) / (heightOver(plane, from) - heightOver(plane, to));
    return share > -NEAR && share < 1 + NEAR ? [lerp(from, to, share)] : [];
  });
  return within.length > 2 ? [within] : [];
}
