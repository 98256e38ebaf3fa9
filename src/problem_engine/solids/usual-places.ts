/** Where points of a solid usually stand: a search that begins there ends in a figure like those in books. */
import { add, distance, lerp, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { centroid3D } from "../space_model/geometry";
import { USUAL } from "../story/bodies";
import { crossing } from "../story/formulas";
import { isKnown, lookupIn } from "../story/places";
import type { Story } from "../story/story";
import {
  isKind,
  isPoint,
  type Lookup,
  openParts,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";
import { guessCuts } from "./tube-cuts";
import { guessPlanes } from "./usual-balls";
import { usualCorners } from "./usual-solids";

const TRIANGLE = [vec3(0, 0, 0), vec3(1, 0.1, 0), vec3(0.3, 0.85, 0)];
/** In the plane the side told last lies below, and the one told first is shorter. */
const LEVEL = [vec3(0.2, 0.7, 0), vec3(0.7, 0.8, 0), vec3(1, 0, 0), vec3(0, 0, 0)];
const APEX = vec3(0.55, 0.35, 1);
/** How far along its edge a free point stands: no two on the same place of theirs. */
const SHARES = [0.4, 0.62, 0.35, 0.7, 0.55, 0.28];
/** "IJ cắt AB tại M, JK cắt BC tại N, KI cắt CA tại P": with these places the lines meet near the figure. */
const SPREAD = [0.3, 0.55, 0.78];
const MIDDLE = vec3(0.5, 0.4, 0.3);
const [NEAR, WIDE, FAR] = [0.9, 3, 5];

/** Of a plane figure, in sizes of it */
function placesOf({ corners }: Story["shapes"][number]): ReadonlyMap<Point, Vec3> {
  const count = corners.length;
  const ring = corners.map((_, i) => {
    const turn = (2 * Math.PI * i) / count;
    return vec3(0.5 + 0.5 * Math.cos(turn), 0.5 + 0.5 * Math.sin(turn), 0);
  });
  const places = count === 3 ? TRIANGLE : count === 4 ? LEVEL : ring;
  return new Map(corners.map((corner, i) => [corner, places[i]!]));
}

/** In radians: no two points of a cone's base lie one behind the other. */
const TURNS = [0.4, 2.2, -1, 3.7, 1.5, 4.6];
function guessTurns(story: Story): void {
  // Corners of a base go around in their order.
  for (const { corners, base = corners } of story.shapes) {
    const arcs = base
      .map((corner) => sourceOf(corner).formula)
      .map((way) => way?.how === "on rim" && way.parts[1]);
    for (const [i, arc] of arcs.entries())
      if (arc && arcs.every(Boolean))
        story.guess(arc, (0.4 + (2 * Math.PI * i) / arcs.length) * USUAL.radius);
  }
  let count = 0;
  for (const { formula } of story.things) {
    const [rim, arc] = formula?.how === "on rim" ? formula.parts : [];
    if (!rim || !arc || story.guesses.has(arc)) continue;
    story.guess(arc, TURNS[count % TURNS.length]! * USUAL.radius);
    count += 1;
  }
}

/** Beside a cone or cylinder a sphere is mostly in it. */
function guessBalls(story: Story): void {
  for (const sphere of story.bodies.length > 0 ? story.things : []) {
    const { parts = [] } = (isKind(sphere, "sphere") && sourceOf(sphere).formula) || {};
    for (const part of parts)
      if (!story.guesses.has(part)) story.guess(part, isKind(part, "point") ? MIDDLE : 0.4);
  }
}

/** Corners first, and then what lies on their edges and faces. */
export function guessPlaces(story: Story, size: number): void {
  guessTurns(story);
  guessBalls(story);
  guessCuts(story);
  guessPlanes(story, size);
  const first = story.shapes.find(({ isSolid }) => isSolid) ?? story.shapes[0];
  const places = first && (story.isFlat ? placesOf(first) : usualCorners(story, first, size));
  const corners: ReadonlyMap<Thing, Vec3> = places ?? new Map();
  for (const [corner, place] of corners) story.guess(corner, place);
  // "Cho điểm S không nằm trong mặt phẳng (ABC)": it stands over the triangle.
  const isLoose = (one: Thing): one is Point =>
    isPoint(one) &&
    one.isOpen &&
    one.name !== "" &&
    !story.guesses.has(one) &&
    story.holdersOf(one).length === 0;
  const tip = first && !first.isSolid && story.isSpace ? story.things.find(isLoose) : undefined;
  if (tip) story.guess(tip, APEX);
  // A roof stands on its house.
  for (const solid of story.shapes.filter(({ isSolid }) => isSolid)) {
    const face = solid.corners.flatMap((corner) => corners.get(corner) ?? []);
    const [top, more] = solid.corners.filter((corner) => !corners.has(corner));
    if (!top || face.length < 3) continue;
    const others = [...corners].flatMap(([corner, place]) =>
      solid.corners.includes(corner as Point) ? [] : [place],
    );
    // The tips of two pyramids on one base lie as far on both sides of it.
    const [middle, inside] = [
      centroid3D(face),
      others.length === 1 ? others[0]! : centroid3D([...corners.values()]),
    ];
    if (!more) story.guess(top, lerp(inside, middle, 2));
    // "Mái là hình chóp S.ABCD, thân là hình hộp ABCD.EFGH": the house goes down from there.
    const half = solid.corners.length / 2;
    const away = scale(sub(middle, inside), 3);
    for (const [i, corner] of (more && face.length === half ? solid.corners : []).entries()) {
      const across = corners.get(solid.corners[(i + half) % solid.corners.length]!);
      if (!corners.has(corner) && across) story.guess(corner, add(across, away));
    }
  }
  const before = new Map(story.guesses);
  const reach = guessOthers(story, first, corners, SHARES);
  if (reach < WIDE || !story.isSpace) return;
  const usual = new Map(story.guesses);
  const putBack = (guesses: Story["guesses"]) => {
    story.guesses.clear();
    for (const [thing, value] of guesses) story.guesses.set(thing, value);
  };
  putBack(before);
  if (!(guessOthers(story, first, corners, SPREAD) < WIDE)) putBack(usual);
}

/** Points on edges and faces, and where lines meet; how far away the last of those lies */
function guessOthers(
  story: Story,
  first: Story["shapes"][number] | undefined,
  corners: ReadonlyMap<Thing, Vec3>,
  shares: readonly number[],
): number {
  let [count, reach] = [0, 0];
  for (const point of story.things) {
    if (!isKind(point, "point") || !point.isOpen || story.guesses.has(point)) continue;
    const at = lookupIn(story.guesses);
    // "Vẽ các đoạn AA', BB', CC' song song": all to one side
    const hasFoot = story.isSpace && point.name.endsWith("'") && story.holdersOf(point).length === 0;
    const foot = hasFoot ? story.find(point.name.slice(0, -1), "point") : undefined;
    if (isPoint(foot) && story.guesses.has(foot)) {
      const { x, y, z } = at(foot);
      story.guess(point, vec3(x + 0.18, y + 0.07, z + 1));
      continue;
    }
    const holders = story.holdersOf(point);
    const [one, other] = holders.filter((holder) => isKnown(holder, at));
    // "Trên đường thẳng vuông góc với (ABC) tại B lấy M, trên đường thẳng vuông góc với (ABC) tại C lấy N": both above
    const isOver = story.isSpace && first && !first.isSolid && !one && isKind(holders[0], "line");
    if (isOver) story.guess(point, APEX);
    const place =
      one && (other ? isKind(one, "line") && at(crossing(one, other)) : within(one, at, shares, count));
    if (one && !other) count += 1;
    if (place && other) reach = Math.max(reach, distance(place, MIDDLE));
    // Lines through free points may as well meet on the other side.
    const isSure = [one, other].every((holder) => holder?.formula?.parts.every((part) => corners.has(part)));
    const beyond = place && !other && story.isSpace ? beyondEnds(story, point, one!, at) : undefined;
    if (beyond) story.guess(point, beyond);
    else if (place && distance(place, MIDDLE) < (isSure ? FAR : NEAR)) story.guess(point, place);
  }
  return reach;
}

/** "M thuộc đường thẳng AB, nằm ngoài đoạn AB sao cho MA = 2MB": on the side where most of what is told holds. */
function beyondEnds(story: Story, point: Point, line: Thing, at: Lookup): Vec3 | undefined {
  const [from, to, more] = pointsIn(line);
  if (!from || !to || more || !isKind(line, "line")) return undefined;
  const isNow = ({ things }: { readonly things: readonly Thing[] }) => {
    const open = [...openParts(things)];
    return open.includes(point) && open.every((one) => one === point || isKnown(one, at));
  };
  const [choices, conditions] = [story.choices.filter(isNow), story.conditions.filter(isNow)];
  const placed = (share: number) => {
    const place = lerp(at(from), at(to), share);
    return { place, at: lookupIn(new Map(story.guesses).set(point, place)) };
  };
  const fits = ({ at }: { readonly at: Lookup }) => choices.every(({ holds }) => holds(at));
  if ([0.45, 0.3].some((share) => fits(placed(share)))) return undefined;
  const missOf = ({ at }: { readonly at: Lookup }) =>
    Math.hypot(...conditions.flatMap(({ misses }) => misses(at)));
  const [best] = BEYOND.map(placed)
    .filter(fits)
    .toSorted((one, next) => missOf(one) - missOf(next));
  return best?.place;
}
const BEYOND = [1.5, -0.5, 2, -1];

/** Between the points that tell a line or plane. */
function within(
  { formula }: Thing<"line" | "plane">,
  at: Lookup,
  shares: readonly number[],
  count: number,
): Vec3 | undefined {
  const places = (formula?.parts ?? []).filter((part) => isKind(part, "point")).map(at);
  const share = shares[count % shares.length]!;
  const [from, to] = places;
  if (!from || !to || places.length < 3) return from && to && lerp(from, to, share);
  // Two middles of faces would lie on a line along an edge.
  return lerp(centroid3D(places), places[count % places.length]!, share / 2);
}
