/** What a plane figure must show, as its places are sought: what is placed together, the conditions, and how clear the result is to a reader. */
import { distanceToSegment } from "../../common/vec2";
import { add, cross, distance, dot, length, scale, sub, type Vec3 } from "../../common/vec3";
import { type Choice, type Condition, footOnLine } from "../story/relations";
import type { Story } from "../story/story";
import {
  isKind,
  isPoint,
  type Lookup,
  openForm,
  openParts,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";
import { crampedNames } from "./name-room";
import { wishesFor } from "./usual";

/** In sizes of the figure: so far from a line a point is clearly off it. */
export const BESIDE = 0.06;
/** Nearer than that it lies on it. */
export const NEXT_TO = 1e-4;
/** So clearly a point is drawn to its side. */
const LED = 0.15;
/** As a sine, or in parts of a length; the sides of a triangle are compared more strictly. */
const LOOKS = { along: 0.02, equal: 0.01, isosceles: 0.05 };

/** What is placed at once: the corners of a triangle, a circle with its centre. */
export interface Unit {
  readonly open: readonly Thing[];
  readonly size: number;
  readonly kind: "shape" | "circle" | "line" | "point" | "number";
}

function unitsOf(story: Story, open: ReadonlySet<Thing>): Unit[] {
  const left = new Set(open);
  const take = (kind: Unit["kind"], things: readonly Thing[]): Unit[] => {
    const own = [...new Set(things)].filter((thing) => left.delete(thing));
    const size = own.reduce((sum, thing) => sum + openForm(thing).size, 0);
    return own.length > 0 ? [{ kind, open: own, size }] : [];
  };
  const isFree = (corners: readonly Thing[]) => corners.every((corner) => left.has(corner));
  const shapes = story.shapes.flatMap(({ corners }) => {
    // "Cho tam giác ABC. Vẽ đường tròn tâm A, đường tròn tâm C": their centres have its corners for names.
    const own = corners.map(sourceOf);
    return isFree(own) ? take("shape", own) : [];
  });
  // "Vẽ ra ngoài tam giác ABC hình vuông ABDE": D and E get their places together.
  const added = story.shapes.flatMap(({ corners }) => {
    const own = corners.filter((corner) => left.has(corner) && story.holdersOf(corner).length === 0);
    const isTold = story.conditions.some(
      ({ isShape, things }) => isShape && own.every((corner) => things.includes(corner)),
    );
    return isTold && own.length > 1 && own.length < corners.length ? take("point", own) : [];
  });
  const isAlone = (one: Thing) => isPoint(one) && left.has(one) && story.holdersOf(one).length === 0;
  for (const ring of ringsIn(story)) if (ring.every(isAlone)) shapes.push(...take("shape", ring));
  const circles = story.things.flatMap((thing) =>
    isKind(thing, "circle")
      ? take(
          "circle",
          (sourceOf(thing).formula?.parts ?? []).map(sourceOf).filter((part) => part.isOpen),
        )
      : [],
  );
  // "Chọn điểm K, lấy trung điểm của KP và KQ": three points that nothing else holds are a triangle, the last on top.
  const lone = story.things.filter(
    (thing) => isPoint(thing) && left.has(thing) && thing.name && story.holdersOf(thing).length === 0,
  );
  const isTriangle =
    story.shapes.length + circles.length === 0 &&
    lone.length === 3 &&
    [...left].every((one) => isKind(one, "point", "number")) &&
    !story.conditions.some(
      ({ isRow, holder, things }) => (isRow || holder) && things.some((one) => lone.includes(one)),
    );
  if (isTriangle) shapes.push(...take("shape", [lone[2]!, lone[0]!, lone[1]!]));
  const others = story.things.flatMap((thing) => {
    // "Ox" is told by its direction.
    const isLine = isKind(thing, "line", "vector");
    return left.has(thing)
      ? take(isLine ? "line" : isKind(thing, "point") ? "point" : "number", [thing])
      : [];
  });
  return [...shapes, ...added, ...circles, ...others, ...take("number", [...left])];
}

/** "A, B, C, D thuộc một đường tròn": they go round it in this order. */
function ringsIn(story: Story): readonly (readonly Thing[])[] {
  const rings = story.things.flatMap((round) => {
    if (!isKind(round, "circle")) return [];
    const { how, parts = [] } = round.formula ?? {};
    const corners = how === undefined ? parts.slice(2) : [];
    return [[...corners, ...story.things.filter((one) => !corners.includes(one) && story.isOn(one, round))]];
  });
  return rings.filter((ring) => ring.length > 3 && !meetBySides(story, ring));
}

/** "Các dây AB và CD cắt nhau tại P": whichever way the ends go round, these are no sides that follow one another. */
function meetBySides(story: Story, corners: readonly Thing[]): boolean {
  const isNext = (line: Thing) => {
    const [a, b] = pointsIn(sourceOf(line)).map((end) => corners.indexOf(end));
    return a! >= 0 && b! >= 0 && [1, corners.length - 1].includes(Math.abs(a! - b!));
  };
  return story.things.some((point) => {
    const { how, parts = [] } = sourceOf(point).formula ?? {};
    const lines = how === "crossing" ? parts : story.holdersOf(point);
    return isPoint(point) && !corners.includes(point) && lines.filter(isNext).length > 1;
  });
}

/** "Hai đường thẳng AB và CD cắt nhau tại O, góc AOC = 30°": O gets its place first, then the ends theirs on both sides. */
function isHub(story: Story, point: Thing): boolean {
  const holders = isPoint(point) && point.isOpen && story.shapes.length === 0 ? story.holdersOf(point) : [];
  const ends = holders.map((line) => (isKind(line, "line") ? pointsIn(sourceOf(line)) : []));
  const isFree = (end: Point) => end.isOpen && end !== point && story.holdersOf(end).length === 0;
  const isAngle = ({ dimension, things }: Condition) => dimension === 0 && openParts(things).has(point);
  // "góc AOC = 2x": then the figure tells how large x is; and parallel lines have a direction of their own.
  const isKnown = !story.conditions.some(
    ({ things, isSquare }) => isSquare === false || things.some((one) => isKind(one, "number")),
  );
  const isOnly = story.things.every(
    (one) => one === point || !isPoint(one) || story.holdersOf(one).length === 0,
  );
  return (
    isKnown &&
    isOnly &&
    ends.length === 2 &&
    ends.every((pair) => pair.length === 2 && pair.every(isFree)) &&
    !story.things.some((one) => isKind(one, "circle")) &&
    story.conditions.some(isAngle)
  );
}

export interface Touching {
  readonly touched: ReadonlySet<Thing>;
}

const endsOf = (thing: Thing): readonly Point[] => (isKind(thing, "circle") && thing.arc?.ends) || [];

/** A straight line from one point to another */
export type Side = readonly [Point, Point];
const sidesOf = (corners: readonly Point[]): Side[] =>
  corners.map((corner, i) => [corners.at(i - 1)!, corner] as const);

export class Plan {
  readonly units: readonly Unit[];
  readonly conditions;
  readonly choices;
  readonly wishes;
  readonly points;
  readonly circles;
  readonly lines;
  readonly sides;
  /** The sides and all others of which the statement speaks, each once */
  readonly drawn: readonly Side[];

  constructor(
    readonly story: Story,
    named: readonly Point[],
    readonly size: number,
    drawn: readonly Side[],
  ) {
    const { conditions, choices, things: all } = story;
    const isLater = (one: Thing, other: Thing) => all.indexOf(one) > all.indexOf(sourceOf(other));
    const rows = conditions.map(rowOf);
    // Told twice, a row would count as two conditions, and so would one of points on the ground.
    const once = conditions.filter((told, i) => (!rows[i] || rows.indexOf(rows[i]) === i) && !isLevel(told));
    const hubs: readonly Thing[] = all.filter((point) => isHub(story, point));
    const turned = once.map((told) => {
      const [point, line] = told.things;
      const isTurned = hubs.includes(point!) && told.holder === line;
      const ends: readonly Thing[] | undefined = isTurned ? pointsIn(sourceOf(line!)) : undefined;
      return { ...told, ends };
    });
    this.conditions = turned.map(({ things, misses, dimension = 1, ends }) => ({
      touched: openParts(things),
      // Two points that are one need two numbers for it.
      weight: things.length === 2 && things.every((thing) => isKind(thing, "point")) ? 2 : 1,
      held: (ends ?? things).map(sourceOf),
      // "Gọi M là điểm trên AB" (or on the arc AB) waits for A and B, but "dây AB đi qua M" for M.
      holder: (ends ? things.slice(0, 1) : things).flatMap((thing) =>
        (isKind(thing, "line")
          ? [...openParts([thing])]
          : [thing, ...(sourceOf(thing).formula?.parts ?? []), ...endsOf(thing)]
        )
          .filter((part) => !isLater(isKind(part, "point") && part.name ? part : thing, things[0]!))
          .map(sourceOf)
          .filter((part) => part.isOpen),
      ),
      misses: (at: Lookup) => misses(at).map((miss) => miss / size ** dimension),
    }));
    const heed = ({ things, holds, clearly }: Choice) => {
      const touched = openParts(things);
      const misses = (at: Lookup) => [Math.max(0, LED - clearly!(at, size))];
      const isClear = (at: Lookup) => (clearly ? clearly(at, size) > LED / 3 : holds(at));
      return {
        touched,
        holds,
        isClear,
        lead: clearly && { touched, weight: 0, held: [], holder: [], misses },
      };
    };
    this.choices = choices.map(heed);
    this.wishes = wishesFor(story).map(heed);
    this.points = named.map((point) => ({ point, touched: openParts([point]) }));
    this.lines = all.flatMap((line) => (isKind(line, "line") ? [{ line, touched: openParts([line]) }] : []));
    const isLine = (ends: Side) =>
      this.lines.some(({ line }) => ends.every((end) => pointsIn(sourceOf(line)).includes(end)));
    const sides = [...drawn, ...story.shapes.flatMap(({ corners }) => sidesOf(corners))];
    const isSame = ([a, b]: Side, other: Side) => other.includes(a) && other.includes(b);
    this.drawn = sides.filter((side, i) => sides.findIndex((other) => isSame(side, other)) === i);
    this.sides = sides.filter((ends) => !isLine(ends)).map((ends) => ({ ends, touched: openParts(ends) }));
    this.circles = all.flatMap((circle) =>
      isKind(circle, "circle") ? [{ circle, touched: openParts([circle]) }] : [],
    );
    const told = [...conditions, ...choices].flatMap(({ things }) => things);
    const lines = all.filter((thing) => isKind(thing, "line") && thing.name !== "");
    this.units = unitsOf(story, openParts([...named, ...told, ...lines]));
  }

  /** Several stand on one line, whatever was told. */
  get hasOneShape(): boolean {
    return this.units.filter(({ kind }) => kind === "shape").length === 1;
  }

  /** Points that lie beside a line, but so near that a reader takes them for one of it. */
  countMisses(at: Lookup): number {
    const places = this.points.map(({ point }) => at(point));
    const reach = Math.max(...places.map((place) => distance(place, places[0]!)));
    const middles = this.circles.map(({ circle }) => at(circle).centre);
    // A chord that runs close by the centre looks like a diameter.
    const leastFor = (place: Vec3) =>
      middles.some((middle) => distance(middle, place) < NEXT_TO * reach) ? BESIDE : 0.65 * BESIDE;
    const isMissed = (gapFrom: (place: Vec3) => number) =>
      places.some((place) => {
        const gap = gapFrom(place) / reach;
        return gap > NEXT_TO && gap < leastFor(place);
      });
    return [
      ...this.lines.filter(({ line }) => isMissed((place) => distance(place, footOnLine(place, at(line))))),
      ...this.sides.filter(({ ends: [a, b] }) => isMissed((place) => distanceToSegment(place, at(a), at(b)))),
    ].length;
  }

  /** Where nothing but angles is drawn: the corner from which most arms lead, and their ends */
  findFan(at: Lookup): readonly [corner: Point, ends: readonly Point[]] | undefined {
    const points = this.points.map(({ point }) => point);
    const rows = this.lines.map(({ line }) =>
      points.filter((point) => distance(at(point), footOnLine(at(point), at(line))) < NEXT_TO * this.size),
    );
    const sides = [...rows, ...this.sides.map(({ ends }) => ends)];
    const fans = points.map((corner) => {
      const ends = sides.flatMap((side) =>
        side.includes(corner) ? side.filter((one) => one !== corner) : [],
      );
      return [corner, [...new Set(ends)]] as const;
    });
    const isAlone = this.story.shapes.length + this.circles.length === 0;
    return isAlone
      ? fans.find(([, ends]) => ends.length > 1 && ends.length === points.length - 1)
      : undefined;
  }

  /** What a reader would take for told: points on lines, sides that are parallel, square or equally long. */
  listSpecial(at: Lookup): string[] {
    const ways = this.drawn.map(([a, b]) => sub(at(b), at(a)));
    const reach = Math.max(...ways.map(length));
    const lies = this.drawn.flatMap(([a, b], i) =>
      this.points.flatMap(({ point }, k) =>
        length(cross(sub(at(point), at(a)), ways[i]!)) < LOOKS.along * reach * length(ways[i]!) &&
        point !== a &&
        point !== b
          ? `${k} on ${i}`
          : [],
      ),
    );
    const isSide = (ends: Side, corners: readonly Point[]) => ends.every((end) => corners.includes(end));
    const equalFor = (...pair: readonly number[]) =>
      this.story.shapes.some(
        ({ corners }) => corners.length === 3 && pair.every((i) => isSide(this.drawn[i]!, corners)),
      )
        ? LOOKS.isosceles
        : LOOKS.equal;
    const alike = ways.flatMap((one, i) =>
      ways.slice(0, i).flatMap((other, k) => {
        const [size, turn, side] = [length(one) * length(other), cross(one, other).z, dot(one, other)];
        return [
          ...(Math.abs(turn) < LOOKS.along * size ? [`${i} along ${k}`] : []),
          ...(Math.abs(side) < LOOKS.along * size ? [`${i} across ${k}`] : []),
          ...(Math.abs(length(one) - length(other)) < equalFor(i, k) * length(one) ? [`${i} as ${k}`] : []),
        ];
      }),
    );
    const halves = this.drawn.flatMap(([a, b], i) =>
      this.points.flatMap(({ point }, k) =>
        distance(at(point), scale(add(at(a), at(b)), 0.5)) < (LOOKS.equal / 2) * length(ways[i]!)
          ? `${k} halves ${i}`
          : [],
      ),
    );
    return [...lies, ...alike, ...halves];
  }

  /** Names that would lie on a line */
  crampedNames(at: Lookup): number {
    const places = this.points.map(({ point }) => at(point));
    const reach = Math.max(...places.map((place) => distance(place, places[0]!)));
    const segments = this.sides.map(({ ends: [a, b] }) => [at(a), at(b)] as const);
    for (const { line } of this.lines) {
      const { at: from, along } = at(line);
      const shareOf = (place: Vec3) => dot(sub(place, from), along);
      const held = places
        .filter((place) => distance(place, footOnLine(place, at(line))) < NEXT_TO * reach)
        .toSorted((one, other) => shareOf(one) - shareOf(other));
      if (held.length > 1) segments.push([held[0]!, held.at(-1)!]);
    }
    return crampedNames(places, { segments, circles: this.circles.map(({ circle }) => at(circle)) });
  }
}

/** "C, D nằm trên mặt đất, thẳng hàng với B": they can be nowhere else. */
function isLevel({ isRow, holder, things }: Story["conditions"][number]): boolean {
  const linesOf = (one: Thing) => {
    const { how, parts = [] } = sourceOf(one).formula ?? {};
    return how ? [] : parts.filter((part) => isKind(part, "line"));
  };
  const points = isRow || holder?.data ? things.filter(isPoint) : [];
  const first = points[0] ?? things[0];
  return (
    !!first &&
    linesOf(first).some(
      (line) => (isRow || line === holder) && points.every((point) => linesOf(point).includes(line)),
    )
  );
}

/** "C nằm giữa E và A", "E, C, A thẳng hàng" */
function rowOf({ things, holder, isRow }: Story["conditions"][number]): string | undefined {
  const isThrough = holder && sourceOf(holder).formula?.how === "through";
  const all = isRow ? things : isThrough ? [...pointsIn(sourceOf(holder)), ...things.filter(isPoint)] : [];
  const names = all.map(({ name }) => name);
  return names.length === 3 && !names.includes("") ? names.sort().join(" ") : undefined;
}
