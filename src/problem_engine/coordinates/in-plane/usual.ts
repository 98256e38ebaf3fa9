/** What everybody expects of a plane figure where nothing speaks against it: points "on AB" stand between A and B. */
import { cross, dot, length, sub } from "../../../common/vec3";
import { roomOnArc } from "../things/arcs";
import { crossing, segmentBetween } from "../things/formulas";
import { type Choice, footOnLine, inOrder, on } from "../things/relations";
import type { Story } from "../things/story";
import {
  areOne,
  isKind,
  isPoint,
  type Lookup,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../things/things";
import { pairsOf } from "../words/words";

export const wishesFor = (story: Story): readonly Choice[] => [
  ...story.wishes,
  ...betweenEnds(story),
  ...aroundCircles(story),
  ...overGround(story),
  ...sideBySide(story),
  ...alongRays(story),
  ...alongRadii(story),
  ...beyondSides(story),
  ...withinSides(story),
  // "A, C, E thẳng hàng"
  ...story.conditions.filter(({ isRow }) => isRow).map(({ things }) => inOrder(things as readonly Point[])),
];

/** "Bán kính OC song song với dây AD" leads the same way. */
const alongRadii = ({ conditions, things, centre }: Story): Choice[] =>
  conditions.flatMap(({ isSquare, things: lines }) => {
    const ways = isSquare === false ? lines.map(pointsIn).filter(({ length }) => length === 2) : [];
    const isRadius = ([from]: readonly Point[]) =>
      things.some((round) => isKind(round, "circle") && areOne(centre(round), from!));
    const [one, other] = ways;
    if (!one || !other || !(isRadius(one) || isRadius(other))) return [];
    const wayOf = ([from, to]: readonly Point[], at: Lookup) => sub(at(to!), at(from!));
    return [{ things: [...one, ...other], holds: (at) => dot(wayOf(one, at), wayOf(other, at)) > 0 }];
  });

/** "Tam giác ABC nội tiếp (O), M thuộc cung nhỏ BC": A isn't on that arc. */
const beyondSides = ({ things, shapes }: Story): Choice[] =>
  things.flatMap((thing) => {
    const { arc = null } = isKind(thing, "circle") ? thing : {};
    const corners = shapes.find(
      (one) => one.corners.length === 3 && arc?.ends.every((end) => one.corners.includes(end)),
    );
    const apex = corners?.corners.find((corner) => !arc!.ends.includes(corner));
    return arc && apex && arc.ends.length === 2
      ? [{ things: [thing, ...arc.ends, apex], holds: (at: Lookup) => roomOnArc(arc, at(apex), at) < 0 }]
      : [];
  });

/** "Tia Mx cắt (O) tại C và D": C comes first. */
const alongRays = (story: Story): Choice[] =>
  story.things.flatMap((ray) => {
    const [start] = ray.reach === "ray" ? pointsIn(sourceOf(ray)) : [];
    const held = story.things.filter(isPoint).filter((one) => story.holdersOf(one).includes(ray as never));
    return pairsOf(start ? held : []).flatMap(([a, b]): Choice[] => {
      const areOnRim = story.things.some(
        (rim) => isKind(rim, "circle") && [a, b].every((one) => story.isOn(one, rim)),
      );
      const wayTo = (end: Point, at: Lookup) => length(sub(at(end), at(start!)));
      return areOnRim ? [{ things: [start!, a, b], holds: (at) => wayTo(a, at) < wayTo(b, at) }] : [];
    });
  });

/** A height of a triangle ends on its side, and what lies on it stands between its ends. */
const withinSides = (story: Story): Choice[] =>
  story.things.flatMap((line): Choice[] => {
    const [top, foot] = line.formula?.how === "drawn" ? pointsIn(line) : [];
    const { how, parts: [, side] = [] } = (foot && sourceOf(foot).formula) ?? {};
    const ends = how === "foot" ? pointsIn(side) : [];
    if (!top || !foot || ends.length !== 2 || !isSide(ends, story.shapes)) return [];
    const held = story.things
      .filter(isPoint)
      .filter((one) => one.isOpen && story.holdersOf(one).includes(line as never));
    return [[foot, ends] as const, ...held.map((one) => [one, [top, foot]] as const)].flatMap(
      ([point, [a, b]]) => {
        const { things, holds, clearly } = on(point, segmentBetween(a!, b!)) ?? {};
        return things && holds && clearly ? [{ things, holds, clearly }] : [];
      },
    );
  });

/** "Ba đường thẳng song song a, b, c": b runs between the others. */
function sideBySide({ things, conditions }: Story): Choice[] {
  const lines = things.filter((thing) => isKind(thing, "line")).filter(({ name }) => /^[a-z]/.test(name));
  const areParallel = (one: Thing, other: Thing) =>
    conditions.some(
      (told) => told.isSquare === false && [one, other].every((each) => told.things.includes(each)),
    );
  return lines.slice(2).flatMap((last, i): Choice[] => {
    const [one, middle] = [lines[i]!, lines[i + 1]!];
    if (!areParallel(one, middle) || !areParallel(middle, last)) return [];
    const wayTo = (line: Thing<"line">, at: Lookup) =>
      sub(footOnLine(at(middle).at, at(line)), at(middle).at);
    return [{ things: [one, middle, last], holds: (at) => dot(wayTo(one, at), wayTo(last, at)) < 0 }];
  });
}

/** Nothing that a story speaks of lies under its ground. */
const overGround = ({ things }: Story): Choice[] =>
  things.some(({ name, kind, data }) => kind === "line" && name === "" && data)
    ? things
        .filter((thing) => isPoint(thing) && thing.name !== "")
        .map((thing) => ({ things: [thing], holds: (at) => at(thing as Point).y > -1e-6 }))
    : [];

function within(point: Point, a: Point, b: Point): Choice[] {
  const { things, holds, clearly } = on(point, segmentBetween(a, b)) ?? {};
  return things && holds && clearly ? [{ things, holds, clearly }] : [];
}

const isSide = (ends: readonly (Thing | undefined)[], shapes: Story["shapes"]): boolean =>
  shapes.some(({ corners }) =>
    corners.some((corner, i) => [corner, corners.at(i - 1)].every((end) => ends.includes(end))),
  );

/** Chords meet inside their circle, and circles that cross lie on both sides of the chord that they share. */
function aroundCircles({ conditions, shapes, things, centre }: Story): Choice[] {
  const points = things.filter(isPoint);
  const holdersOf = (point: Thing): Thing[] => {
    const { how, parts = [] } = sourceOf(point).formula ?? {};
    const told = conditions.flatMap(({ things: [one, other, more] }) =>
      one === point && other && !more ? [sourceOf(other)] : [],
    );
    return how === "crossing" ? [...parts.map(sourceOf), ...told] : told;
  };
  const holders = new Map(points.map((point) => [point, holdersOf(point)]));
  const rimsOf = (point: Point) =>
    (holders.get(point) ?? []).filter((holder): holder is Thing<"circle"> => isKind(holder, "circle"));
  const isChord = ([a, b]: readonly Point[]) => rimsOf(a!).some((rim) => rimsOf(b!).includes(rim));
  const crossings = points.flatMap((point) => {
    const lines = (holders.get(point) ?? []).filter(
      (line): line is Thing<"line"> => isKind(line, "line") && line.formula?.how === "through",
    );
    const ends = lines.map(({ formula }) => formula!.parts as readonly Point[]);
    const [one, other] = lines;
    // Opposite sides meet beyond their ends.
    if (ends.length > 1 && ends.every((each) => isSide(each, shapes))) return [];
    // Where two lines meet is known before the point has its place.
    const place = one && other ? crossing(one, other) : point;
    return ends.flatMap(([a, b]): Choice[] => {
      if (!a || !b || a === point || b === point) return [];
      // "OB cắt (O) tại C": on the same side of O as B, unless that lies on the circle
      const [rim] = rimsOf(point);
      const [O, end] = rim && areOne(b, centre(rim)) ? [b, a] : [a, b];
      if (rim && areOne(O, centre(rim)) && !rimsOf(end).includes(rim))
        return [
          { things: [point, O, end], holds: (at) => dot(sub(at(end), at(O)), sub(at(point), at(O))) > 0 },
        ];
      return isChord([a, b]) ? within(place, a, b) : [];
    });
  });
  const shared = pairsOf(points).flatMap(([a, b]): Choice[] => {
    const [one, other] = rimsOf(a).filter((rim) => rimsOf(b).includes(rim));
    if (!one || !other) return [];
    const sideOf = (at: Lookup, round: Thing<"circle">) =>
      cross(sub(at(b), at(a)), sub(at(round).centre, at(a))).z;
    return [{ things: [a, b, one, other], holds: (at) => sideOf(at, one) * sideOf(at, other) < 0 }];
  });
  return [...crossings, ...shared];
}

function betweenEnds(story: Story): readonly Choice[] {
  const corners = story.shapes.flatMap((shape) => shape.corners);
  /** "Hai đường thẳng AC và BD cắt nhau tại O": nothing else tells where these stand. */
  const isHeld = (end: Thing, at: Thing): boolean =>
    corners.includes(end as Point) ||
    story.conditions.some(
      ({ things, holder }) =>
        holder && holder !== end && things.includes(end) && !sourceOf(holder).formula?.parts.includes(at),
    );
  /** Where the line runs along a side of a figure; "tia AB" and "đoạn AB" tell where the point is. */
  const sideOf = (line: Thing, at: Thing): readonly [Point, Point] | undefined => {
    const { formula } = sourceOf(line);
    const [a, b] = formula?.how === "through" && !line.reach ? formula.parts : [];
    const isWay = isSide([a, b], story.shapes) || [a, b].every((end) => end?.isOpen && !isHeld(end, at));
    return isWay && isPoint(a) && isPoint(b) ? [a, b] : undefined;
  };
  const places = new Map<Point, (readonly [Point, Point] | undefined)[]>();
  for (const { things, holder } of story.conditions) {
    const point = holder && things.find((thing) => thing !== holder);
    if (isPoint(point)) places.set(point, [...(places.get(point) ?? []), sideOf(holder!, point)]);
  }
  return [...places].flatMap(([point, sides]) => {
    const ways = sides.filter((ends) => ends !== undefined);
    // "AD cắt BC tại E": two sides meet beyond their ends.
    const areSides = ways.length > 1 && ways.flat().some((end) => corners.includes(end));
    return (areSides ? [] : ways).flatMap((way) => within(point, ...way));
  });
}
