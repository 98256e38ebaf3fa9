/** How a figure stands on paper: level on its base, or on what it lies on, with the rest above. */
import { add, cross, distance, dot, scale, sub, type Vec2 } from "../../common/vec2";
import { uprightIn } from "../everyday/levels";
import { pairsOf } from "../grammar/words";
import { unit } from "../plane_model/geometry";
import { middleOfArc, wholeOf } from "../story/arcs";
import type { Story } from "../story/story";
import {
  type Circle,
  isKind,
  isPoint,
  type Lookup,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";

type Side = readonly [Vec2, Vec2];

/** The greater side of a figure, as everywhere in the plane. */
const WIDTH = 5;

/** In sizes of the figure */
const NEAR = 1e-4;
const lengthOf = ([from, to]: Side): number => distance(from, to);
const areParallel = (sides: readonly Side[]): boolean => {
  const [u, v] = sides.map(([from, to]) => unit(sub(to, from)));
  return Math.abs(cross(u!, v!)) < NEAR;
};

/**
 * A quadrilateral stands on its first or third side, whichever is longer, all others on the side across from their first corner, which is on top.
 */
function baseOf(corners: readonly Vec2[]): Side {
  const across = corners.length >> 1;
  if (corners.length !== 4) return [corners[across]!, corners[across + 1]!];
  const [a, b, c, d] = corners;
  const lengthwise: readonly Side[] = [
    [a!, b!],
    [d!, c!],
  ];
  const crosswise: readonly Side[] = [
    [b!, c!],
    [a!, d!],
  ];
  // "Hình thang PQRS (QR // PS)" stands on QR or PS.
  const sides = !areParallel(lengthwise) && areParallel(crosswise) ? crosswise : lengthwise;
  return sides.reduce((one, other) => (lengthOf(other) > 1.01 * lengthOf(one) ? other : one));
}

/** A kite hangs by the corner between its shorter sides; the line across is level. */
export function hangKite(
  corners: readonly Vec2[],
): { readonly top: Vec2; readonly across: Side } | undefined {
  const [a, b, c, d, more] = corners;
  if (!a || !b || !c || !d || more) return undefined;
  const hangs = (top: Vec2, left: Vec2, foot: Vec2, right: Vec2): boolean => {
    const [near, far] = [lengthOf([top, left]), lengthOf([foot, left])];
    const areEqual = (one: number, end: Vec2) => Math.abs(one - lengthOf([end, right])) < NEAR * far;
    return near < 0.98 * far && areEqual(near, top) && areEqual(far, foot);
  };
  const ways = [corners, [b, c, d, a], [c, d, a, b], [d, a, b, c]] as readonly (readonly Vec2[])[];
  const found = ways.find(([top, left, foot, right]) => hangs(top!, left!, foot!, right!));
  return found && { top: found[0]!, across: [found[1]!, found[3]!] };
}

/** Turned so that it stands, its lowest corner as high as `floor`, as far to the left as before */
export function standOn(floor: number, corners: readonly Vec2[]): readonly Vec2[] {
  const [from, to] = baseOf(corners);
  const middle = scale(corners.reduce(add), 1 / corners.length);
  const along = unit(sub(to, from));
  const way = cross(along, sub(middle, from)) < 0 ? scale(along, -1) : along;
  const turned = corners.map((corner) => ({ x: dot(corner, way), y: cross(way, corner) }));
  const least = (places: readonly Vec2[], axis: "x" | "y") => Math.min(...places.map((place) => place[axis]));
  const shift = { x: least(corners, "x") - least(turned, "x"), y: floor - least(turned, "y") };
  return turned.map((corner) => add(corner, shift));
}

/** "Ox" */
export const RAY_NAME = /^[A-Z][a-z]'?$/u;
/** "d" lies level where nothing but lines and points is told. */
export const LINE_NAME = /^[a-zΔ]{1,2}\d?'?$/u;
export const linesOf = ({ things }: Story, name: RegExp): Thing<"line">[] =>
  things.filter((thing): thing is Thing<"line"> => isKind(thing, "line") && name.test(thing.name));
export const raysOf = (story: Story) => linesOf(story, RAY_NAME);

/** "Cho góc xOy. Lấy A trên Ox, B trên Oy. Tam giác OAB đều": the angle was there first. */
function isInAngle(story: Story): boolean {
  const [one, other] = raysOf(story);
  const corners = story.shapes[0]?.corners ?? [];
  const order = (thing: Thing) => story.things.indexOf(thing);
  const isOnArm = (corner: Point) =>
    story
      .holdersOf(corner)
      .some((line) => [one, other].some((ray) => ray && sourceOf(ray) === sourceOf(line)));
  return (
    !!one &&
    !!other &&
    one.name.charAt(0) === other.name.charAt(0) &&
    (corners.some(({ name }) => name === one.name.charAt(0)) || corners.filter(isOnArm).length > 1) &&
    corners.every((corner) => corner.name === one.name.charAt(0) || order(corner) > order(other))
  );
}

/** "Vẽ tam giác đều ABE trong hình vuông ABCD": by its letters the square was there before its triangle. */
function holdsFirst(corners: readonly Point[], others: readonly Point[]): boolean {
  const [tip, more] = others.filter((corner) => !corners.includes(corner));
  const own = corners.filter((corner) => !others.includes(corner));
  return (
    others.length === 3 && own.length === 2 && !!tip && !more && own.every(({ name }) => name < tip.name)
  );
}

/** What a story tells to be upright, from its foot: that is where others lie level with it, or where it hangs down to. */
function mastIn(story: Story, at: Lookup): Side | undefined {
  const { names, hangs } = uprightIn(story.said) ?? { names: [], hangs: false };
  const points = story.things.filter(isPoint).filter(({ name }) => name);
  const [one, other] = names.flatMap((name) => points.find((point) => point.name === name) ?? []).map(at);
  if (!one || !other || story.isUpright || story.ground) return undefined;
  const way = unit(sub(other, one));
  const countBeside = (end: Vec2) =>
    points.map(at).filter((place) => {
      const off = sub(place, end);
      return Math.abs(dot(off, way)) < NEAR * distance(one, other) && Math.abs(cross(off, way)) > NEAR;
    }).length;
  const more = countBeside(one) - countBeside(other);
  if (more === 0 && !hangs) return undefined;
  return more > 0 ? [one, other] : [other, one];
}

/** Where each place of a finished figure goes on paper */
export function standUsually(story: Story, places: readonly Vec2[], at: Lookup) {
  // "C nằm giữa A và B. Vẽ tam giác đều ACD": it stands on AB.
  const carrierOf = ({ corners }: { readonly corners: readonly Point[] }) =>
    corners
      .flatMap((corner) => story.holdersOf(corner))
      .find((line): line is Thing<"line"> => {
        const ends = isKind(line, "line") ? pointsIn(line) : [];
        // "Hình vuông ABCD, E trên CD. Đường vuông góc với AE …": what comes later carries nothing.
        const order = (point: Point) => story.things.indexOf(point);
        const isBefore = (end: Point) =>
          !corners.includes(end) && corners.some((corner) => order(corner) > order(end));
        return ends.some((end) => corners.includes(end)) && ends.some(isBefore);
      });
  // What has its corners on another figure stands as that does.
  const first = story.shapes.find(
    (shape) => shape.corners.every(({ isOpen }) => isOpen) && !carrierOf(shape),
  );
  const free = first && (story.shapes.find((shape) => holdsFirst(shape.corners, first.corners)) ?? first);
  const shape = free ?? story.shapes[0];
  const corners = shape?.corners.map(at) ?? [];
  const carrier = !free && shape ? carrierOf(shape) : undefined;
  const tips = raysOf(story).map((ray) => add(at(ray).at, at(ray).along));
  const tops = story.things.flatMap((thing) =>
    isKind(thing, "circle") && thing.arc && wholeOf(thing) === thing ? at(middleOfArc(thing, thing.arc)) : [],
  );
  // "Cho góc xOy": Ox leads to the right.
  const firstLine = story.things.find((thing) => isKind(thing, "line"));
  const isLed =
    (corners.length === 0 && (places.length < 2 || RAY_NAME.test(firstLine?.name ?? ""))) || isInAngle(story);
  const ray = isLed ? (raysOf(story).find(({ name }) => name.endsWith("x")) ?? raysOf(story)[0]) : undefined;
  const rounds = story.things.filter((thing) => isKind(thing, "circle"));
  const isOfLines = corners.length + rounds.length === 0 && places.length > 1;
  // "Vẽ đoạn thẳng AB, vẽ đường thẳng d vuông góc với AB": AB is there before.
  const isCrossing = (line: Thing) =>
    story.conditions.some(
      ({ isSquare, things }) =>
        isSquare &&
        things.includes(line) &&
        things.some((one) => {
          const ends = one === line ? [] : pointsIn(one);
          return (
            ends.length > 1 && ends.every((end) => story.things.indexOf(end) < story.things.indexOf(line))
          );
        }),
    );
  const level = isOfLines
    ? linesOf(story, LINE_NAME).find((line) => line.isOpen && !isCrossing(line))
    : undefined;
  // "Cho nửa đường tròn đường kính AB. Vẽ hình vuông ACDE": AB lies level, and the half circle over it.
  const order = (thing: Thing) => story.things.indexOf(thing);
  const half = story.things.find(
    (thing) =>
      isKind(thing, "circle") &&
      wholeOf(thing) === thing &&
      thing.arc?.ends.length === 2 &&
      (story.shapes[0]?.corners ?? story.things.filter(isPoint)).some(
        (corner) => order(corner) > order(thing),
      ),
  );
  // A diameter lies level.
  const isDiameter = ([p, q]: readonly [Vec2, Vec2]) =>
    rounds.map(at).some(({ centre, radius }) => distance(add(p, q), scale(centre, 2)) < NEAR * radius);
  // "Cho đường tròn (O) đường kính AB. Từ M vẽ tiếp tuyến MC. Gọi H là trực tâm tam giác MAC"
  const isEarlier = (point: Point) =>
    !!point.name &&
    !!shape &&
    shape.corners.filter((corner) => order(corner) < order(point)).length < 2 &&
    shape.corners.some((corner) => order(corner) > order(point));
  const span = half
    ? undefined
    : pairsOf(story.things.filter(isPoint).filter(isEarlier).map(at)).find(isDiameter);
  const base = story.ground ?? ray ?? (half || span ? undefined : carrier) ?? level;
  const diameter = base ? [] : isKind(half, "circle") ? half.arc!.ends.map(at) : (span ?? []);
  const [start, next] = level && base === level ? places : [];
  const [one, other, more] = rounds.filter(({ name }) => name !== "").map(at);
  // Two circles stand side by side, unless one lies in the other.
  const isPair =
    one && other && !more && distance(one.centre, other.centre) > 1.02 * Math.abs(one.radius - other.radius);
  const across = pairsOf(places).find(isDiameter) ?? [];
  const row = isPair ? [one.centre, other.centre, places[0]!] : [...across, ...places];
  const mast = mastIn(story, at);
  const kite = rounds.length === 0 && free && !base ? hangKite(corners) : undefined;
  const [from, to] = mast
    ? [mast[0], add(mast[0], { x: mast[1].y - mast[0].y, y: mast[0].x - mast[1].x })]
    : base
      ? // "Trên d lấy A, B, C theo thứ tự": A stands on the left.
        [at(base).at, add(at(base).at, scale(at(base).along, isBehind(at(base).along, start, next) ? -1 : 1))]
      : diameter.length > 0
        ? diameter
        : corners.length < 3
          ? row
          : (widestSide(corners, rounds.map(at)) ?? kite?.across ?? baseOf(corners));
  const way = story.isUpright || !to ? { x: 1, y: 0 } : unit(sub(to, from!));
  const others = mast
    ? [mast[1]]
    : story.top
      ? [at(story.top)]
      : diameter.length > 0
        ? half
          ? tops.slice(0, 1)
          : corners
        : kite
          ? [kite.top]
          : corners.length > 2 && !story.ground
            ? corners
            : [...row, ...tips, ...tops];
  const side = !story.isStanding && cross(way, sub(middleOf(others), from!)) < 0 ? -1 : 1;
  // What is turned by the clock can't be mirrored.
  const [along, up] = story.isTurned ? [side, side] : [1, side];
  const turned = (place: Vec2): Vec2 => {
    const arm = sub(place, from!);
    return { x: along * dot(way, arm), y: up * cross(way, arm) };
  };
  const all = [
    ...(places.length > 1 ? places : [...places, ...tips]).map(turned),
    ...rounds
      .map(at)
      .flatMap(({ centre, radius }) =>
        [-radius, radius].map((off) => add(turned(centre), { x: off, y: off })),
      ),
  ];
  const [xs, ys] = [all.map(({ x }) => x), all.map(({ y }) => y)];
  const [left, bottom] = [Math.min(...xs), Math.min(...ys)];
  const size = WIDTH / Math.max(Math.max(...xs) - left, Math.max(...ys) - bottom);
  return { size, place: (place: Vec2) => scale(sub(turned(place), { x: left, y: bottom }), size) };
}
/** "Tứ giác ABCD nội tiếp đường tròn đường kính AD" stands on AD. */
function widestSide(corners: readonly Vec2[], rounds: readonly Circle[]): readonly Vec2[] | undefined {
  const around = rounds.find(({ centre, radius }) =>
    corners.every((corner) => Math.abs(distance(corner, centre) - radius) < NEAR * radius),
  );
  const sides = corners.map((corner, i) => [corner, corners.at(i - 1)!] as const);
  return around && sides.find(([from, to]) => distance(from, to) > 2 * (1 - NEAR) * around.radius);
}

const isBehind = (along: Vec2, one?: Vec2, other?: Vec2): boolean =>
  !!one && !!other && dot(along, sub(other, one)) < 0;
const middleOf = (places: readonly Vec2[]): Vec2 =>
  scale(
    places.reduce((sum, place) => add(sum, place)),
    1 / places.length,
  );
