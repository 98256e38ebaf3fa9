/**
 * Holds the rules' figure against what was read word by word: each named point takes its place from the figure, and all that the
 * statement tells must hold there. What has no place in it, such as a radius or the plane (P), is sought.
 */
import { distance, scale, sub, type Vec3 } from "../../../common/vec3";
import type { SceneState } from "../../plane_model/scene";
import { scenePointWorld } from "../../space_model/constraints";
import { spaceObjectsOf } from "../../space_model/objects";
import { rimsOf, type Sort, sortOf } from "../things/bodies";
import { type Choice, type Condition, on, parts } from "../things/relations";
import type { Story } from "../things/story";
import {
  isKind,
  isPoint,
  type Line,
  type Lookup,
  openParts,
  type Point,
  sourceOf,
  type Thing,
} from "../things/things";
import { nameAt } from "../words/round-solids";
import { labelsOf } from "./questions";
import { type Sought, searchFor } from "./whole-figure";
import type { Whole } from "./whole-story";

/** More than rounding takes away. */
const MISSED = 3e-3;
/** Of what has no value. */
const FAR = 1e6;
const STARTS = 8;
const MOST_NAMED = 3;
/** So many times as large or as small as it looks may a figure be told. */
const MOST_SCALED = 8;

const placesIn = (scene: SceneState<"3d">): ReadonlyMap<string, Vec3> =>
  new Map(spaceObjectsOf(scene, "point3d").map(({ id, label }) => [label, scenePointWorld(id, scene)]));

export const lacksPoints = ({ points, story, isRound }: Whole, scene: SceneState<"3d">): boolean => {
  const places = placesIn(scene);
  const bodies = story.things.filter((thing) => isKind(thing, "body") && sortOf(thing) !== "dome");
  // "Trên đường tròn đáy của hình trụ lấy C … tứ diện ABCD": the tetrahedron alone is no figure.
  // "Rót nước vào ly sao cho mặt nước đi qua I": the surface is seen.
  const isCut = story.levels.length > 0 && spaceObjectsOf(scene, "circle3d").length === 0;
  const isLed =
    !isRound && bodies.length === 0 && story.segments.some((ends) => ends.some(({ name }) => !name));
  return (
    isCut ||
    isLed ||
    points.some(({ name }) => !places.has(name)) ||
    bodies.length > roundSolidsOf(scene).length
  );
};

/** The sentences that the figure breaks. */
export const findBroken = (whole: Whole, scene: SceneState<"3d">): readonly string[] =>
  findBrokenAt(whole, placesIn(scene), roundSolidsOf(scene));

/** Rays that are called by a letter, and whole lines */
interface Drawn {
  readonly ways: ReadonlyMap<string, Vec3>;
  readonly lines: ReadonlyMap<string, Line>;
}

/** The points of the story are put where they stand in the figure. */
function findBrokenAt(
  { clauses, story, points, size, sentences }: Whole,
  places: ReadonlyMap<string, Vec3>,
  solids: readonly RoundSolid[] = [],
  drawn: Drawn = { ways: new Map(), lines: new Map() },
): readonly string[] {
  const stretch = story.new("number");
  story.guess(stretch, 0);
  const scaleAt = (at: Lookup) => size * MOST_SCALED ** Math.sin(at(stretch) / size);
  const bodies = story.things.filter((thing) => isKind(thing, "body"));
  for (const body of bodies) {
    const isAlike = (sort: Sort) => sort === sortOf(body) || (solids.length === 1 && bodies.length === 1);
    const [own, fitting] = [
      bodies.filter((one) => isAlike(sortOf(one))),
      solids.filter((one) => isAlike(sortIn(one))),
    ];
    if (own.length === fitting.length)
      pinBody(story, body, fitting[own.indexOf(body)]!, scaleAt, stretch, bodies.length === 1);
  }
  for (const point of points) {
    const place = places.get(point.name);
    // "đáy là hình tròn tâm O": with O the centre has its place.
    const source = sourceOf(point);
    const own = isPoint(source) && source.isOpen ? source : point;
    const told = own.formula;
    if (!place) continue;
    own.formula = { parts: [stretch], build: (at) => scale(place, scaleAt(at)) };
    if (!told) continue;
    const [rim] = told.parts;
    // Where on its circle a point stands need not be sought.
    const isThere: Condition =
      told.how === "on rim" && isKind(rim, "circle")
        ? on(point, rim)!
        : { things: [point, ...told.parts], misses: (at) => parts(sub(at(point), told.build(at))) };
    story.conditions.push(isThere);
    sentences.set(isThere, clauses.find((clause) => labelsOf(clause).includes(point.name)) ?? "");
  }
  for (const thing of story.things) {
    const line = isKind(thing, "line") && thing.isOpen && drawn.lines.get(thing.name);
    if (line)
      (thing as Thing<"line">).formula = {
        parts: [stretch],
        build: (at) => ({ at: scale(line.at, scaleAt(at)), along: line.along }),
      };
    const along = isKind(thing, "line") && drawn.ways.get(thing.name);
    const way = along ? sourceOf(thing).formula?.parts.find((part) => isKind(part, "vector")) : undefined;
    if (along && way?.isOpen) way.formula = { parts: [stretch], build: () => along };
  }
  const { choices, guesses } = story;
  const broken: (Condition | Choice)[] = [];
  let { conditions } = story;
  // One that is broken pulls at the scale, so that others look broken too: it is left out, and the rest tried again.
  while (broken.length < MOST_NAMED) {
    const { at, worst } = findWorst({ conditions, choices, guesses }, size);
    const isPlaced = ({ things }: Condition | Choice) =>
      [...openParts(things)].every((thing) => thing === stretch);
    const isBroken = (told: Condition | Choice) => isPlaced(told) && told.holds?.(at) === false;
    broken.push(...(worst ? [worst] : [...choices, ...conditions].filter(isBroken)));
    if (!worst) break;
    conditions = conditions.filter((told) => told !== worst);
  }
  return [...new Set(broken.map((told) => sentences.get(told) ?? ""))];
}

/** A cone, cylinder or truncated cone of a figure, from its base to its top. */
type RoundSolid = readonly { readonly name: string; readonly place: Vec3; readonly radius: number }[];

function roundSolidsOf(scene: SceneState<"3d">): RoundSolid[] {
  const end = (id: string, radius: number) => ({
    name: scene.objects.get(id)?.label ?? "",
    place: scenePointWorld(id, scene),
    radius,
  });
  return [
    ...spaceObjectsOf(scene, "cone3d").map(({ attrs }) => [
      end(attrs.baseCenter, attrs.radius),
      end(attrs.apex, 0),
    ]),
    ...spaceObjectsOf(scene, "cylinder3d").map(({ attrs }) => [
      end(attrs.baseCenter, attrs.radius),
      end(attrs.topCenter, attrs.topRadius ?? attrs.radius),
    ]),
  ];
}

const sortIn = ([low, high]: RoundSolid): Sort =>
  high!.radius === 0 ? "cone" : high!.radius === low!.radius ? "cylinder" : "frustum";

/** The only round solid of its sort is that of the figure, with its size: its parts need not have names. */
function pinBody(
  story: Story,
  body: Thing<"body">,
  solid: RoundSolid,
  scaleAt: (at: Lookup) => number,
  stretch: Thing<"number">,
  isAlone: boolean,
): void {
  if (sortOf(body) === "dome") return;
  const rims = rimsOf(body);
  const names = rims.map((rim) => nameAt(story, story.centre(rim)));
  const isTurned = solid.some(({ name }, end) => name === names[1 - end]);
  for (const [i, rim] of rims.entries()) {
    const { place, radius: size } = solid[isTurned ? 1 - i : i]!;
    const [centre, radius] = rim.formula!.parts as [Point, Thing<"number">];
    if (isAlone && centre.isOpen)
      centre.formula = { parts: [stretch], build: (at) => scale(place, scaleAt(at)) };
    if (radius.isOpen) radius.formula = { parts: [stretch], build: (at) => size * scaleAt(at) };
  }
  // Which end of a cylinder holds the cone is told by what they share.
  const [low, high] = solid.map(({ place }) => place);
  const ends = rims.map(story.centre);
  // "Một hình nón có đỉnh O'", which stands on its tip in the figure
  const isOver = isTurned && sortOf(body) === "cone";
  if (!isAlone || isOver)
    story.conditions.push({
      things: [...ends, stretch],
      misses: (at) => [
        distance(at(ends[0]!), at(ends[1]!)) - (isOver ? -1 : 1) * distance(low!, high!) * scaleAt(at),
      ],
    });
}

/** The condition that is missed most where not all hold, at the places where the least is missed. */
function findWorst(told: Sought, size: number): { readonly at: Lookup; readonly worst?: Condition } {
  const { count, lookup, find } = searchFor(told, [], size);
  const missOf = ({ misses, dimension = 1 }: Condition, at: Lookup) =>
    Math.max(0, ...misses(at).map((miss) => Math.abs(miss) / size ** dimension || (miss === 0 ? 0 : FAR)));
  const attempt = (seed: number) => {
    const at = lookup(find(seed));
    const missed = told.conditions
      .map((worst) => ({ worst, miss: missOf(worst, at) }))
      .filter(({ miss }) => miss > MISSED)
      .toSorted((one, other) => other.miss - one.miss);
    return { at, count: missed.length, ...(missed[0] && { worst: missed[0].worst }) };
  };
  let best = attempt(0);
  // Where only the scale is open, one start finds it.
  for (let seed = 1; seed < STARTS && count > 1 && best.worst; seed += 1) {
    const next = attempt(seed);
    if (next.count < best.count) best = next;
  }
  return best;
}
