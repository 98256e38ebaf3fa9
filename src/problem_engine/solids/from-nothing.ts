/**
 * Places what a statement tells of figures in space: a pyramid with its heights, two poles on a field, a roof on three columns. The
 * figure is shown only when every sentence was understood.
 */

import { add, cross, distance, dot, length, lerp, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import type { Drawn as FollowedFigure } from "../dragging/let-follow";
import type { Level } from "../everyday/levels";
import { centroid3D, newellNormal, unit } from "../space_model/geometry";
import { type Intent3d, makeAddPoint3dIntent, makePolygonIntent } from "../space_model/intents3d";
import { DEFAULT_VIEW_3D } from "../space_model/view";
import { betweenEnds, isSide, within } from "../story/between-ends";
import { acrossRim, hasTip, isOn, rimsOf, sortOf } from "../story/bodies";
import { centreOf, imageOf, somePointsOn } from "../story/formulas";
import { type Choice, type Condition, gapBetween, heightOver, withRoom } from "../story/relations";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import {
  type Body,
  isKind,
  isPoint,
  type Lookup,
  openParts,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";
import { note } from "../text/trace";
import { answersTo } from "./answers";
import { isLoose, seekFollowing } from "./following";
import { freeThings, isFree, layOut } from "./free-places";
import { groundOf } from "./granted";
import { HelpingLines } from "./helping-lines";
import { hooksOver } from "./hooks";
import { NamedThings, type Stand } from "./named-things";
import { labelsOf } from "./questions";
import { hidesSolid, Ties } from "./ties";
import { standAsLaid, standAsTold, turnUpright } from "./upright";
import { usualNames } from "./usual-names";
import { placeWhole, searchFor } from "./whole-figure";
import type { Whole } from "./whole-story";

/** So long are the usual lines of a figure without a solid. */
const FREE_SIZE = 2;

interface Drawn {
  /** Before it was turned upright */
  readonly at: Lookup;
  readonly places: ReadonlyMap<string, Vec3>;
  readonly lines: readonly (readonly [string, string])[];
  readonly dashed: readonly (readonly [string, string])[];
  /** By their corners, those of the base first. */
  readonly solids: readonly (readonly string[])[];
  /** How many corners their bases have */
  readonly bases: readonly number[];
  /** For its points, round solids, planes and lines. */
  readonly steps: readonly Intent3d[];
  readonly followed: FollowedFigure;
}

export function drawWhole(
  { story, points: told, size, isRound, clauses }: Whole,
  level?: Level,
): Drawn | null {
  const bodies = story.things.filter((thing) => isKind(thing, "body"));
  const balls = story.things.filter((thing) => isKind(thing, "sphere"));
  const areFree = isFree(story);
  const fewest = areFree || showsMore(story) ? 0 : isRound ? 3 : 4;
  if (told.length < fewest || !hangsTogether(story, told)) return null;
  const unit = areFree ? size / FREE_SIZE : size;
  if (areFree) layOut(story, unit);
  const at = findPlaces(story, told, unit, areFree);
  if (!at) note(() => "no figure: no places for which all that was told holds");
  if (!at) return null;
  const taken = clauses.flatMap(labelsOf);
  // A plane figure that has turned has its own letters.
  const letters = story.floor && taken.length > 0 ? [] : usualNames(story, told, at, taken);
  const foot = new HelpingLines(story, told, at).untoldFoot(clauses.join(". "), taken);
  const points = [...told, ...letters, ...(foot ? [foot] : [])];
  const named3d = namedSolids(story);
  const untold = named3d.length + bodies.length + balls.length === 0 ? solidOver(story, points, at) : null;
  const solids = untold ? [untold] : named3d;
  const answers = answersTo(clauses, story, points, at, solids[0]?.corners);
  const seen = { told, points, solids, untold, bodies, balls };
  const usual = areFree ? standAsLaid(story, points.map(at), at, unit) : standUpright(story, seen, at);
  const isEdged = bodies.length + balls.length === 0;
  const stand = (level && isEdged && standAsTold(level, points, at, usual)) || usual;
  return drawStanding({ story, size, isRound, areFree }, seen, answers, stand, at);
}

/** Its steps and lines, when everything has its place */
function drawStanding(
  {
    story,
    size,
    isRound,
    areFree,
  }: Pick<Whole, "story" | "size" | "isRound"> & { readonly areFree: boolean },
  { points, solids, untold, bodies, balls }: Seen,
  answers: ReturnType<typeof answersTo>,
  stand: Stand,
  at: Lookup,
): Drawn | null {
  const names = (corners: readonly Point[]) => corners.map(({ name }) => name);
  const seen = [...points, ...answers.points];
  const places = new Map(seen.map((point) => [point.name, stand.place(at(point))]));
  // What lies level may be a plane of which nothing was told.
  if ([...places.values()].some(({ x, y, z }) => !Number.isFinite(x + y + z))) return null;
  const hulls = solids.map(({ corners, base = [] }) => names([...new Set([...base, ...corners])]));
  const named = new NamedThings(places, stand, hulls, untold !== null);
  const steps = named.draw(story, points, at, isRound || balls.length > 0 || story.levels.length > 0);
  for (const plane of answers.cuts) named.cut(plane, at);
  const footOf = (point: Point) =>
    named.footOf(point, story, at) || ({ kind: "free", ...places.get(point.name)! } as const);
  const standing = areFree
    ? seen.map((point) => makeAddPoint3dIntent(point.name, footOf(point)))
    : new Ties(story, seen, places).build(seen, hulls);
  // "Nối M với trung điểm của CD": such an end is no point that anybody sees.
  const nameless = isRound || bodies.length > 0 ? [] : story.segments.flat().filter(({ name }) => !name);
  const ends = [...new Set(nameless)];
  const hidden = ends.map((end, i) =>
    makeAddPoint3dIntent(`auxEnd${i}`, { kind: "free", ...stand.place(at(end)) }, false),
  );
  const nameOf = (end: Point) => end.name || `auxEnd${ends.indexOf(end)}`;
  const help = new HelpingLines(story, points, at);
  const lids = untold ? [untold.corners.filter((corner) => !untold.base!.includes(corner))] : [];
  const faces = [...help.faces(), ...lids.filter(({ length }) => length > 1)].map((corners) =>
    makePolygonIntent({ vertices: names(corners) }),
  );
  return (
    steps && {
      at,
      places,
      followed: {
        at,
        story,
        size,
        points: new Map(points.map((point) => [point.name, point])),
        placeOf: stand.place,
        scale: stand.size,
      },
      steps: [...standing.map(hideHelpers), ...hidden, ...steps, ...faces],
      lines: [
        ...story.segments,
        ...linesLed(story, at),
        ...linesTo(/mirror/, story),
        ...crossedAt(story, points, at),
        ...linesTo(/foot|projected/, story),
        ...(areFree ? shadowsIn(story) : help.lines()),
        ...answers.lines,
      ]
        .filter((line) => line.every((end) => end.name || ends.includes(end)))
        .map(([a, b]) => [nameOf(a), nameOf(b)] as const),
      dashed: answers.ledOn.map(([a, b]) => [a.name, b.name] as const),
      solids: hulls,
      bases: solids.map(({ base = [] }) => base.length),
    }
  );
}

/** Whether there is something to see, however few points have names */
function showsMore({ things, floor }: Story): boolean {
  // "Ba mặt phẳng đi qua O": without names nobody would see them.
  const isUnseen = (plane: Thing) =>
    isKind(plane, "plane") &&
    plane.isOpen &&
    !plane.name &&
    !things.some((one) => isKind(one, "circle") && one.formula?.parts.includes(plane));
  const hasBall = things.some((thing) => isKind(thing, "sphere"));
  return (
    floor !== undefined ||
    things.some((thing) => isKind(thing, "body")) ||
    (hasBall && !things.some(isUnseen))
  );
}

/** Places for which all that was told holds */
function findPlaces(story: Story, told: readonly Point[], unit: number, areFree: boolean): Lookup | null {
  const cuts = cutting(story, unit);
  // "Cắt hình chóp bằng mặt phẳng (P)": that is all that is told of it.
  for (const cut of cuts) if (!story.isTold(cut.things[0]!)) story.choose(cut);
  const wishes = [...story.wishes, ...betweenEnds(story), ...cuts, ...edgesCut(story, told)];
  // "O là tâm của đáy, M' là hình chiếu của M": both have their places, wherever those are.
  const seek = () => placeWhole(story, told, unit, wishes, (point) => !point.isOpen);
  return (areFree ? null : seekFollowing(story, seek)) ?? seek() ?? (shorten(story, unit) ? seek() : null);
}

type Shape = Story["shapes"][number];
const namedShapes = ({ shapes }: Story): Shape[] =>
  shapes.filter(({ corners }) => corners.every(({ name }) => name !== ""));

/** "Hình chóp S.ABCD … mặt cầu ngoại tiếp hình chóp S.ABCD": once */
function namedSolids(story: Story): Shape[] {
  const solids = namedShapes(story).filter(({ isSolid }) => isSolid);
  const isAlike = (one: Shape) => (other: Shape) =>
    one.corners.length === other.corners.length &&
    one.corners.every((corner) => other.corners.includes(corner));
  return solids.filter((solid, i) => solids.findIndex(isAlike(solid)) === i);
}

interface Seen {
  readonly told: readonly Point[];
  /** Those told, and the usual ones that nobody has told */
  readonly points: readonly Point[];
  readonly solids: Shape[];
  /** The one that nobody calls a solid */
  readonly untold: Shape | null;
  readonly bodies: readonly Thing<"body">[];
  readonly balls: readonly Thing<"sphere">[];
}

/** What is the ground lies level, and what stands on it is above. */
function standUpright(story: Story, seen: Seen, at: Lookup): Stand {
  const { told, points, solids, bodies, balls } = seen;
  const [body] = bodies;
  const [ball] = balls;
  const [first] = [...solids, ...namedShapes(story)];
  const lying = faceOnGround(story, told, at);
  const known = lying ?? levelOf(story) ?? first?.base ?? first?.corners;
  const isOfBalls = !body && solids.length === 0 && balls.length > 1;
  const ground =
    !known && points.length === 0 && isOfBalls
      ? LEVEL.map((way) => add(at(ball!).centre, way))
      : (known ?? [...points, ...(ball ? somePointsOn(ball) : [])].slice(0, 3)).map(at);
  const onRims = points.filter((point) => bodies.some((one) => isOn(point, rimsOf(one)[0])));
  const [from, to] = (body && solids[0]?.base?.map(at)) ?? [];
  const aside = from && to && add(at(body!).low, sub(to, from));
  return turnUpright({
    points: points.map(at),
    places: [
      ...(points.length > 0 ? points : balls.map(centreOf)),
      ...bodies.flatMap((one) => rimsOf(one).flatMap((rim) => somePointsOn(rim))),
    ].map(at),
    base: ground,
    rounds: story.things.flatMap((thing) => (isKind(thing, "sphere", "circle") ? [at(thing)] : [])),
    above: lying ? [] : placesAbove(story, seen, at, ground[0]),
    ...(body && { axis: at(body).low, ahead: aside ?? onRims.map(at)[0] }),
    ...(!body && ball && solids.length === 0 && { axis: at(ball).centre }),
    ...(isOfBalls && {
      ahead: besideEachOther(
        balls.map((one) => at(one).centre),
        ground,
      ),
    }),
  });
}

/** Balls without names lie as they were placed. */
const LEVEL = [vec3(0, 0, 0), vec3(1, 0, 0), vec3(0, 1, 0)];

/** Where x leads, so that two balls stand side by side for whoever looks at them */
function besideEachOther([first, next]: readonly Vec3[], [a, b, c]: readonly Vec3[]): Vec3 | undefined {
  const up = unit(cross(sub(b!, a!), sub(c!, a!)));
  const way = sub(next!, first!);
  const along = sub(way, scale(up, dot(up, way)));
  // One may lie in the other, about the same centre.
  if (length(along) <= 0.5 * length(way)) return undefined;
  const turn = -Math.PI / 2 - DEFAULT_VIEW_3D.azimuth;
  return add(first!, add(scale(along, Math.cos(turn)), scale(cross(up, along), Math.sin(turn))));
}

function placesAbove(
  story: Story,
  { solids, bodies, balls }: Seen,
  at: Lookup,
  ground: Vec3 | undefined,
): readonly Vec3[] {
  const hook = hooksOver(story).find(({ isBeyond }) => isBeyond.holds(at));
  const told =
    seatedAbove(story, at, ground) ??
    (hook && [at(hook.point)]) ??
    roofOn(solids)?.map(at) ??
    tipsOf(solids[0])?.map(at) ??
    (story.peaks.length > 0 ? story.peaks.slice(-1).map(at) : undefined);
  if (told) return told;
  // A funnel hangs below its circle.
  const cups = story.upper.filter((rim) => bodies.some((body) => hasTip(body) && rimsOf(body)[0] === rim));
  if (cups.length > 0) return cups.map((rim) => at(imageOf(acrossRim(rim), story.centre(rim))));
  // A plane lies under the balls.
  return bodies.length > 0 ? [] : balls.map((ball) => at(ball).centre);
}

/** "E là giao điểm của (P) với SC": a plane that may still turn meets that edge, not only its line. */
const edgesCut = (story: Story, points: readonly Point[]): Choice[] =>
  points.flatMap((point) => {
    const { how, parts = [] } = sourceOf(point).formula ?? {};
    const [line, plane] = parts.map(sourceOf);
    if (how !== "crossing" || !line || !isKind(plane, "plane") || !isLoose(story, plane)) return [];
    const ends = line.formula?.parts.filter(isPoint) ?? [];
    const [a, b] = isSide(ends, story.shapes) ? ends : [];
    return a && b ? within(point, a, b) : [];
  });

/** A wire of 1 mm by 20 m, a needle, a coin: no figure shows both sizes to scale, and books print it shorter. */
function shorten(story: Story, size: number): boolean {
  const [body, more] = story.bodies;
  const isOfBody = ({ things }: Condition) => things.every((one) => isKind(one, "body", "number"));
  const sizes = story.conditions.filter(isOfBody);
  if (!body || more || sizes.length !== 2 || story.conditions.length !== 2 || sortOf(body) === "frustum")
    return false;
  const { find, lookup } = searchFor(story, [], size);
  const at = lookup(find(0));
  const isNear = sizes.every(({ misses }) => misses(at).every((miss) => Math.abs(miss) < NEAR * size));
  const heightIn = ({ low, high }: Body) => distance(low, high);
  const slope = heightIn(at(body)) / (2 * at(body).radius);
  if (!isNear || Math.max(slope, 1 / slope) < SLENDER) return false;
  const radius = slope > 1 ? size / (2 * SHOWN) : size / 2;
  const height = slope > 1 ? size : size / SHOWN;
  story.conditions.splice(0, 2, {
    things: [body],
    misses: (at) => [at(body).radius - radius, heightIn(at(body)) - height],
  });
  return true;
}
const [SLENDER, SHOWN, NEAR] = [20, 6, 1e-3];

/**
 * "Cho tam giác ABC và điểm S ngoài mặt phẳng (ABC)", "Qua A, B, C, D vẽ các tia song song, mặt phẳng (P) cắt chúng tại A', B', C', D'": nobody
 * calls that a solid, and everybody draws one.
 */
function solidOver(story: Story, points: readonly Point[], at: Lookup): Story["shapes"][number] | null {
  const flat = story.shapes.filter(({ corners }) => corners.every(({ name }) => name !== ""));
  const base = flat[0]?.corners ?? [];
  if (!story.isSpace || base.length < 3) return null;
  const places = base.map(at);
  const normal = newellNormal(places);
  const least = OFF * distance(places[0]!, places[1]!);
  const isOff = (point: Point) => Math.abs(dot(normal, sub(at(point), places[0]!))) > least;
  const above = points.filter(isOff);
  // "Trên SA lấy G" is no other tip.
  const isOnEdge = (point: Point) => story.holdersOf(point).some(({ formula }) => formula?.how === "through");
  const tips = above.filter((point) => point.isOpen && !isOnEdge(point));
  const ways = base.map((corner, i) => above[i] && unit(sub(at(above[i]!), at(corner))));
  // The image of a triangle on (P) is no base.
  const isImage = (point: Point) => /foot|projected/.test(sourceOf(point).formula?.how ?? "");
  const areParallel = !points.some(isImage) && ways.every((way) => way && distance(way, ways[0]!) < OFF);
  const tops = areParallel ? above.slice(0, base.length) : tips;
  if (tops.length !== (areParallel ? base.length : 1)) return null;
  // "Trên đường thẳng d vuông góc với (ABC) tại A lấy S": d is there for S, and (P) for what lies in it.
  const isOn = (thing: Thing) => (point: Point) => gapBetween(thing, point, at) < least;
  // Upright posts under a roof make no solid with the ground.
  const isGround = (plane: Thing<"plane">) =>
    areParallel && Math.abs(dot(unit(at(plane).normal), ways[0]!)) > 1 - SPECK;
  const isBeside = (thing: Thing) =>
    isKind(thing, "plane")
      ? isGround(thing) || ![base, areParallel ? tops : base].some((face) => face.every(isOn(thing)))
      : !tops.some(isOn(thing)) || !base.some(isOn(thing));
  const free = freeThings(story);
  // "(P) cắt ba đường thẳng a, b, c đi qua O lần lượt tại A, B, C" is seen as it cuts them.
  const areCut = !areParallel && free.filter((thing) => isKind(thing, "line")).length > 1;
  if (areCut || free.some(isBeside)) return null;
  const corners = areParallel ? [...base, ...tops] : [...tops, ...base];
  const isOwn = flat.every((face) => face.corners.every((corner) => corners.includes(corner)));
  return isOwn ? { corners, base, isSolid: true } : null;
}
const OFF = 1e-3;

/** What stands above its base; of an octahedron the first tip does. */
function tipsOf(solid?: Story["shapes"][number]): readonly Point[] | undefined {
  const tips = solid?.base ? solid.corners.filter((corner) => !solid.base!.includes(corner)) : [];
  return tips.length > 0 ? tips.slice(0, 1) : solid?.corners;
}

/** "(P) đi qua MN và cắt (SBC)": a plane that may still turn goes through the solid, clearly beside its faces. */
function cutting(story: Story, size: number): Choice[] {
  const { corners = [] } = story.shapes.find(({ isSolid }) => isSolid) ?? {};
  // The plane of a circle cuts nothing.
  const rims = story.things
    .filter((thing) => isKind(thing, "circle"))
    .flatMap((rim) => [...openParts([rim])]);
  const planes = story.things.filter(
    (one): one is Thing<"plane"> => isKind(one, "plane") && isLoose(story, one) && !rims.includes(one),
  );
  return (corners.length > 0 ? planes : []).map((plane) =>
    withRoom(
      [plane, ...corners],
      (at) => {
        const heights = corners.map((corner) => heightOver(at(plane), at(corner)));
        return Math.min(Math.max(...heights), -Math.min(...heights));
      },
      INSIDE * size,
    ),
  );
}
const INSIDE = 0.12;

/**
 * A ball that floats anywhere beside a cylinder: nobody has read how it lies there. Round solids and spheres must share points or
 * conditions with all the rest; a common radius ties nothing.
 */
function hangsTogether({ things, conditions, choices, shapes }: Story, points: readonly Point[]): boolean {
  const solids = things.filter((thing) => isKind(thing, "body", "sphere"));
  const groups = [
    ...[...conditions, ...choices].map((told) => told.things),
    ...shapes.map(({ corners }) => corners),
    ...things.map((thing) => [thing]),
  ].map((tied) => [...openParts(tied)].filter(({ kind }) => kind !== "number"));
  const reached = new Set(openParts(solids.slice(0, 1)));
  for (let count = -1; count < reached.size; ) {
    count = reached.size;
    for (const group of groups)
      if (group.some((part) => reached.has(part))) for (const part of group) reached.add(part);
  }
  // Nor does "thành gàu PQ dài 21 cm" tell where P and Q are.
  return [...solids, ...(solids.length > 0 ? points : [])].every((solid) => {
    const parts = [...openParts([solid])].filter(({ kind }) => kind !== "number");
    return parts.length === 0 || parts.some((part) => reached.has(part));
  });
}

/** "Tứ diện MNPQ có MQ vuông góc với (MNP)": that face lies level. */
const faceBelow = (told: readonly Condition[], corners: readonly Point[]): readonly Point[] | undefined =>
  told
    .flatMap(({ isSquare, things }) => {
      const [face, edge] = [
        things.find((one) => isKind(one, "plane")),
        things.find((one) => isKind(one, "line")),
      ];
      return isSquare && face && edge
        ? { face: pointsIn(sourceOf(face)), ends: pointsIn(sourceOf(edge)) }
        : [];
    })
    .find(
      ({ face, ends }) =>
        corners.length === 4 &&
        new Set([...face, ...ends]).size === 4 &&
        face.length === 3 &&
        [...face, ...ends].every((one) => corners.includes(one)),
    )?.face;

/** "Mặt BCC'B' nằm trên mặt đất": a tent lies on one of its sides, a door stands on its lower edge. */
function faceOnGround(story: Story, told: readonly Point[], at: Lookup): readonly Point[] | undefined {
  const ground = groundOf(story);
  const first = story.shapes.find(({ isSolid }) => isSolid) ?? story.shapes[0];
  const isLow = (one: Point) => ground !== undefined && Math.abs(heightOver(at(ground), at(one))) < SPECK;
  if (!ground || !first || (first.base ?? first.corners).every(isLow)) return undefined;
  const [a, b, c, d] = told.filter(isLow);
  // Of a prism the corners across come last, in the same order.
  return a && b && c ? [a, b, ...(d ? [d, c] : [c])] : undefined;
}

/** What lies level: the base of the first solid, or else a plane or a circle. */
function levelOf({ shapes, things, upper, conditions, floor: own }: Story): readonly Point[] | undefined {
  if (own) return own;
  const body = things.find((thing) => isKind(thing, "body"));
  // From the middle of its base, so that the first point that was put on it stands in front.
  const [low, high] = body ? rimsOf(body) : [];
  const floor = low && upper.includes(low) && !hasTip(body!) ? high : low;
  if (floor) return [centreOf(floor), ...somePointsOn(floor).slice(0, 2)];
  const solid = shapes.find(({ isSolid }) => isSolid);
  // Of a prism the lower corners come first, of a pyramid its tip does.
  if (solid)
    return (
      solid.base ??
      faceBelow(conditions, solid.corners) ??
      (solid.corners.length > 5 ? solid.corners : solid.corners.slice(-3))
    );
  const flat =
    things.find((thing): thing is Thing<"plane"> => isKind(thing, "plane") && thing.name.length === 1) ??
    things.find((thing): thing is Thing<"circle"> => isKind(thing, "circle"));
  return flat && somePointsOn(flat).slice(0, 3);
}

/** "Hình chóp S.ABCD đặt trên hình hộp ABCD.A'B'C'D'": its tip, whichever base of the box it stands on */
function roofOn(solids: Story["shapes"]): readonly Point[] | undefined {
  const isOn = (face: readonly Point[], corners: readonly Point[]) =>
    corners.length === 2 * face.length && face.every((corner) => corners.includes(corner));
  const roof = solids.find(
    ({ base = [], corners }) =>
      corners.length === base.length + 1 && solids.some((other) => isOn(base, other.corners)),
  );
  return roof?.corners.filter((corner) => !roof.base!.includes(corner));
}

/** "Phần dưới là hình nón, phần trên là nửa hình cầu": as far from the ground as the upper ones are above the lower ones */
function seatedAbove({ seats, bodies }: Story, at: Lookup, ground?: Vec3): readonly Vec3[] | undefined {
  const middleOf = (body: Thing<"body">) => lerp(at(body).low, at(body).high, 0.5);
  const middle = centroid3D(bodies.map(middleOf));
  const up = seats
    .map(({ body, isAbove }) => scale(sub(middleOf(body), middle), isAbove ? 1 : -1))
    .reduce(add, vec3(0, 0, 0));
  return ground && bodies.length > 1 && length(up) > 1e-6 ? [add(ground, up)] : undefined;
}

/** "Gọi H là hình chiếu của A trên (P)", "Gọi M là điểm đối xứng với A qua I": from A to what it becomes. */
const linesTo = (kind: RegExp, { things }: Story) =>
  things.flatMap((image) => {
    const { how = "", parts: [from] = [] } = sourceOf(image).formula ?? {};
    return kind.test(how) && isPoint(image) && isPoint(from) ? [[from, image] as const] : [];
  });

/** Where a triangle is projected, its shadow is a triangle, too. */
function shadowsIn(story: Story) {
  const drops = linesTo(/foot|projected/, story);
  return story.shapes.flatMap(({ corners }) => {
    const shadow = corners.flatMap((corner) => drops.find(([from]) => from === corner)?.[1] ?? []);
    const isWhole = shadow.length > 2 && shadow.length === corners.length;
    return isWhole ? shadow.map((from, i) => [from, shadow.at(i - 1)!] as const) : [];
  });
}

/** "Hình vuông ABCD tâm O": where its diagonals meet. */
const crossedAt = ({ shapes }: Story, points: readonly Point[], at: Lookup) =>
  shapes.flatMap(({ corners: [a, b, c, d, more] }) => {
    if (!a || !b || !c || !d || more || hidesSolid(points)) return [];
    const diagonals = [[a, c] as const, [b, d] as const];
    const isMiddle = (point: Point) =>
      diagonals.every((ends) => distance(at(point), centroid3D(ends.map(at))) < 1e-6);
    return points.some(isMiddle) ? diagonals : [];
  });

/** "Qua A kẻ đường thẳng vuông góc với SC cắt SB tại M": nobody names the line, and it is seen. */
const linesLed = ({ things, conditions }: Story, at: Lookup) =>
  things.flatMap((line) => {
    const held = conditions.flatMap(({ things: [point], holder }) =>
      holder === line && isPoint(point) && point.name ? point : [],
    );
    const [from, ...others] = held.toSorted(
      (one, other) => at(one).z - at(other).z || at(one).x - at(other).x,
    );
    return isKind(line, "line") && !line.name && from && others.length > 0
      ? [[from, others.at(-1)!] as const]
      : [];
  });

const hideHelpers = (step: Intent3d): Intent3d =>
  step.op === "add-point-3d" && step.name.startsWith("aux") ? { ...step, visible: false } : step;
