/**
 * Planes, lines and points that no solid holds: "Cho mặt phẳng (P) và đường thẳng d cắt (P) tại O". Each gets the place among its usual
 * ones that fits best to what is told of it and of those before. A search that begins there ends in a figure like those in books.
 */
import { cross, dot, length, lerp, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { pairsOf } from "../grammar/words";
import { along, unit } from "../space_model/geometry";
import { crossing, edgeOf } from "../story/formulas";
import { isKnown, lookupIn, type Value } from "../story/places";
import {
  angleBetween,
  directionOf,
  footOnPlane,
  gapBetween,
  isDirected,
  onRim,
  withRoom,
} from "../story/relations";
import type { Story } from "../story/story";
import {
  isKind,
  isPoint,
  isStraight,
  type Line,
  type Lookup,
  openParts,
  type Plane,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";

/** "(P)", "d", "Ax": what the statement calls so is drawn as such. */
const FREE_PLANE = /^[A-Zα-φ]['\d]?$/u;
export const FREE_LINE = /^(?:[a-zΔ]|[A-Z][a-z])['\d]?$/u;

const RAY = /^[A-Z][a-z]['\d]?$/u;
const LETTER = /^[a-zΔ]['\d]?$/u;

const isFreeThing = (thing: Thing): boolean =>
  (isKind(thing, "plane") && FREE_PLANE.test(thing.name)) ||
  (isKind(thing, "line") && FREE_LINE.test(thing.name));

export const freeThings = ({ things }: Story): readonly Thing[] => things.filter(isFreeThing);

export const isFree = (story: Story): boolean =>
  story.bodies.length === 0 &&
  !story.shapes.some(({ isSolid }) => isSolid) &&
  !story.things.some((thing) => isKind(thing, "sphere")) &&
  freeThings(story).length > 0;

const [X, Y, Z] = [vec3(1, 0, 0), vec3(0, 1, 0), vec3(0, 0, 1)];
const LEVEL: Plane = { normal: Z, offset: 0 };
/** Level, and across the usual view. */
const ACROSS = unit(vec3(-0.83, 0.56, 0));
const planeAt = (at: Vec3, way: Vec3): Plane => {
  const normal = unit(way);
  return { normal, offset: dot(normal, at) };
};
/** It rises, and its point is the one nearest to the origin. */
const lineAt = (at: Vec3, way: Vec3): Line => {
  const direction = unit(way.z < 0 ? scale(way, -1) : way);
  return { at: along(at, direction, -dot(at, direction)), along: direction };
};

/** How far from the middle of a plane another one cuts it. */
const TO_EDGE = 1.5;
/** Over each other, not as far apart as others; rising from the far edge of the ground; leaning over it; across it. */
const PLANES: readonly Plane[] = [
  ...[60, 90, 45, 30, 120].map((degrees) => {
    const angle = (degrees * Math.PI) / 180;
    return planeAt(vec3(0, -TO_EDGE, 0), vec3(0, -Math.sin(angle), Math.cos(angle)));
  }),
  ...[1.8, 3.7, -1.6].map((height) => planeAt(vec3(0, 0, height), Z)),
  planeAt(vec3(0, 0, 0), vec3(1, 0.25, 0.35)),
  planeAt(vec3(0, 0, 0), X),
  // From the near edge: with the first it makes a tent.
  planeAt(vec3(0, TO_EDGE, 0), vec3(0, 0.87, 0.5)),
];
const OVER = planeAt(vec3(0, 0, 1.6), vec3(0.2, 0.3, 1));

const SLANTED = [vec3(-0.5, 0.3, 1), vec3(0.5, 0.3, 1), vec3(0.35, -0.25, 1), vec3(-0.8, 0.5, 1)];
const DOWN = vec3(0, 0, -1);
/** Of three rays from one point: square to one another only where that is told. */
const CORNER_WAYS = [[X], [vec3(0.25, 1, 0), Y], [vec3(0.2, 0.15, 1), Z]];
const SPOTS = [
  [0, 0, 0],
  [0.9, -0.5, 0],
  [-0.9, 0.5, 0],
  [0.45, 0.75, 0],
  [-0.45, -0.75, 0],
  [0, 0, 1.4],
  [0, 1.2, 1.4],
  [0.4, -1, 1.4],
].map(([x, y, z]) => vec3(x!, y!, z!));
/** Through planes over each other: one at each side. */
const STEEP = [-0.9, 0.9].map((side) =>
  lineAt(scale(ACROSS, side), vec3(0.15 * Math.sign(side), -0.1 * Math.sign(side), 1)),
);
/** In no plane: one over the other, and both nearly level. */
const SKEW = [lineAt(vec3(0, 0, 0), vec3(0.95, 0.35, 0.1)), lineAt(vec3(0, 0, 1.5), vec3(0.7, -0.7, 0.1))];
/** Of a line between two points */
const USUAL = 1.7;
const ON_LINE = [0.95, -1, 1.5, -1.5, 0.4, -0.4, 2, 2.2];
/** "Trên AD, BD lấy M, N": MN and AB aren't parallel. */
const BETWEEN = [0.35, 0.65, 0.5];
const ON_CIRCLE = [180, 0, 62, -116, 131, -50, 30];
const ON_PLANE = [
  [-0.9, 0.6],
  [0.9, -0.6],
  [0.6, 1.1],
  [-0.6, -1],
  [1.4, 0.3],
  [0, 0],
] as const;
const OVER_PLANE = [
  [0, 0, 1.7],
  [0.7, 0.2, 1.9],
  [-0.8, 0.3, 1.3],
  [1.1, -0.8, 1.3],
  [-1.1, 0.8, 1.6],
  [0.3, 0.2, 0.7],
].map(([x, y, z]) => vec3(x!, y!, z!));
const POINTS = [...OVER_PLANE, ...OVER_PLANE.map(({ x, y, z }) => vec3(x, y, -z))];
const CORNERS = {
  3: [vec3(-1.1, 0.3, 0), vec3(0.9, 0.9, 0), vec3(0.5, -0.9, 0)],
  4: [vec3(-1.3, -0.7, 0), vec3(0.7, -0.7, 0), vec3(1.3, 0.7, 0), vec3(-0.7, 0.7, 0)],
} as const;
/** Of a polygon, around the middle */
function usualCorner(count: number, i: number): Vec3 | undefined {
  const turn = (2 * Math.PI * i) / count - 2.6;
  return count > 4 ? vec3(1.3 * Math.cos(turn), Math.sin(turn), 0) : CORNERS[count === 3 ? 3 : 4][i];
}
/** Of circles, and of what else has a length */
const SIZES = [0, 1.4, 1];

const NO_GAP = 1e-6;
/** What is told to lie elsewhere stands well off, where it can. */
const ROOM = 0.4;
/** Nearer things look as if they touched. */
const NEAR = 0.9;
/** In radians: less looks parallel. */
const SLANT = 0.2;
/** Against what isn't told, which counts 1 or more: how bad it is to stand in each other's way, or below the ground. */
const [CROWD, BELOW] = [0.4, 0.4];

class Layout {
  private readonly found = new Map<Thing, Value>();
  private at: Lookup = lookupIn(this.found);
  private told: readonly { readonly open: ReadonlySet<Thing>; missAt(at: Lookup): number }[] = [];
  /** What is seen of the figure. */
  private shown: readonly { readonly open: ReadonlySet<Thing>; readonly thing: Thing }[] = [];

  constructor(
    private readonly story: Story,
    private readonly size: number,
  ) {}

  private gather(): Layout["told"] {
    const { size, story } = this;
    const { conditions, choices } = story;
    return [
      ...conditions.map(({ things, misses, dimension = 1 }) => ({
        open: openParts(things),
        missAt(at: Lookup) {
          const miss = Math.hypot(...misses(at).map((one) => one / size ** dimension));
          // A search mends lengths more easily than directions.
          return Number.isFinite(miss) ? Math.min(2, miss) / Math.max(1, 2 * dimension - 1) : 2;
        },
      })),
      ...choices.map(({ things, holds, clearly }) => ({
        open: openParts(things),
        missAt: (at: Lookup) => (holds(at) ? Math.max(0, ROOM - (clearly?.(at, size) ?? ROOM)) : 1),
      })),
    ];
  }

  run(): void {
    const { story } = this;
    const corners = this.lay();
    this.keepApart();
    this.told = this.gather();
    this.shown = story.things
      .filter((thing) => (isPoint(thing) && thing.name) || isFreeThing(thing))
      .map((thing) => ({ thing, open: openParts([thing]) }));
    const others = [...openParts(story.things)].toSorted(
      (one, other) => this.rankOf(one) - this.rankOf(other),
    );
    for (const thing of new Set([...corners, ...others])) {
      const usual = this.usual(thing);
      let [best, least] = [usual[0], Number.POSITIVE_INFINITY];
      for (const [i, place] of usual.entries()) {
        const miss = this.missOf(thing, place) + (0.1 * i) / usual.length;
        if (miss < least) [best, least] = [place, miss];
      }
      if (best === undefined) continue;
      story.guesses.set(thing, best);
      this.put(thing, best);
    }
  }

  /** Parallel lines and planes are two, and none lies in the other; lines that meet are two as well. */
  private keepApart(): void {
    for (const { things, dimension, isSquare } of [...this.story.conditions]) {
      const [one, other] = things;
      if (dimension === 0 && isSquare === false && isStraight(one) && isStraight(other))
        this.story.choose(withRoom(things, (at) => gapBetween(one, other, at), NO_GAP));
    }
    const lines = this.story.things.filter(
      (one): one is Thing<"line"> => isKind(one, "line") && LETTER.test(one.name),
    );
    for (const pair of pairsOf(lines))
      if (this.doMeet(...pair)) {
        const angleAt = (at: Lookup) => angleBetween(...pair, at);
        this.story.choose({ things: pair, holds: (at) => angleAt(at) > SLANT, clearly: angleAt });
      }
  }

  /** "a và b cắt nhau tại O" */
  private readonly doMeet = (...lines: readonly [Thing, Thing]): boolean =>
    this.story.things.some((point) => {
      const holders = isPoint(point) ? this.story.holdersOf(point).map(sourceOf) : [];
      return lines.every((line) => holders.includes(sourceOf(line) as never));
    });

  /** What holds others comes first, but rays and lines without a name follow the first point on them. */
  private rankOf(thing: Thing): number {
    if (isKind(thing, "line") && isFreeThing(thing)) return this.isOfBundle(thing) ? 4 : 1;
    if (this.ofCorner(thing).length > 0) return 0;
    if (!isPoint(thing)) return ["plane", "", "number", "", "line", "vector"].indexOf(thing.kind);
    const lines = this.story.conditions.filter(
      ({ things, holder }) => things.includes(thing) && isKind(holder, "line"),
    );
    // "Từ M vẽ hai đường thẳng": they begin there.
    const isLate = lines.some(({ holder }) => {
      const first = this.story.conditions.find((told) => told.holder === holder)?.things;
      const isUnnamed = holder!.isOpen && !isFreeThing(holder!) && !first?.includes(thing);
      return (isUnnamed && !lines[1]) || [...openParts([holder!])].some(({ kind }) => kind === "vector");
    });
    return isLate ? 6 : 3;
  }

  /** "a, b, c đồng quy tại O": it has its place first. */
  private isOfBundle(line: Thing<"line">): boolean {
    const { conditions } = this.story;
    const linesAt = (point: Thing) =>
      conditions.filter(({ things, holder }) => holder?.kind === "line" && things.includes(point));
    return linesAt(line).some(({ things }) => things.some((one) => isPoint(one) && linesAt(one).length > 2));
  }

  /** The first plane is level, or else the first polygon. */
  private lay(): readonly Point[] {
    const { things, shapes } = this.story;
    const planes = things.filter(
      (thing): thing is Thing<"plane"> => isKind(thing, "plane") && thing.isOpen && isFreeThing(thing),
    );
    // Of points on three rays none need lie level.
    const corners =
      this.cornerRays.length > 0 ? [] : (shapes[0]?.corners.filter(({ isOpen }) => isOpen) ?? []);
    // A wall isn't the ground on which it stands, nor is an awning on three poles.
    if (things.some((thing) => isKind(thing, "plane") && isFreeThing(thing) && sourceOf(thing).data))
      return corners;
    const ground = planes.find((plane) => !this.cutsLines(plane)) ?? (corners.length > 2 ? null : planes[0]);
    if (ground) ground.data = LEVEL;
    else for (const corner of corners) corner.isFlat = true;
    return corners;
  }

  /** "(α) cắt Ax, By, Cz lần lượt tại A', B', C'" */
  private cutsLines(plane: Thing<"plane">): boolean {
    const { conditions } = this.story;
    const isOnLine = (point: Thing) =>
      conditions.some(({ things, holder }) => holder?.kind === "line" && things.includes(point));
    return conditions.filter(({ things, holder }) => holder === plane && things.some(isOnLine)).length > 2;
  }

  private put(thing: Thing, place: Value): void {
    this.found.set(thing, scaled(place, this.size));
    this.at = lookupIn(this.found);
  }

  private missOf(thing: Thing, place: Value): number {
    const at = lookupIn(new Map(this.found).set(thing, scaled(place, this.size)));
    const isPlaced = (one: Thing) => one === thing || this.found.has(one);
    const isNow = ({ open }: { readonly open: ReadonlySet<Thing> }) => [...open].every(isPlaced);
    const missed = this.told
      .filter((told) => told.open.has(thing) && isNow(told))
      .reduce((sum, { missAt }) => sum + missAt(at), 0);
    const shown = this.shown.filter(isNow);
    const own = shown.filter(({ open }) => open.has(thing));
    const others = shown.filter(({ open }) => !open.has(thing));
    const crowd = own.flatMap((one, i) =>
      isKnown(one.thing, at)
        ? [...own.slice(i + 1), ...others].map((other) => this.crowdAt(one.thing, other.thing, at))
        : 1,
    );
    // Most things stand on the ground.
    const isBelow = isPoint(thing) && at(thing).z < -SLANT * this.size;
    return crowd.reduce((sum, each) => sum + each, missed + (isBelow ? BELOW : 0));
  }

  /** How much two things look as if they were told to touch, or to be parallel. */
  private crowdAt(one: Thing, other: Thing, at: Lookup): number {
    const isPart = (part: Thing, whole: Thing) => sourceOf(whole).formula?.parts.includes(part) ?? false;
    // "Trong (P) vẽ đoạn AC": C lies there, too.
    const isMeant = (each: Thing, told: Thing) =>
      sourceOf(told) === sourceOf(each) || (isPoint(each) && isPart(each, told));
    const areTold = (isMeeting: boolean) =>
      this.story.conditions.some(
        ({ things, dimension }) =>
          (dimension !== 0) === isMeeting &&
          [one, other].every((each) => things.some((told) => isMeant(each, told))),
      );
    const arePoints = isPoint(one) && isPoint(other);
    const areLines = isKind(one, "line") && isKind(other, "line");
    if (!arePoints && (isPart(one, other) || isPart(other, one) || areTold(true))) return 0;
    if (areLines && this.doMeet(one, other)) return 0;
    const areDirected = isDirected(one) && isDirected(other);
    const areParallel = areDirected && angleBetween(one, other, at) < SLANT;
    const doMeet = areDirected && !areParallel && !areLines;
    const gap = doMeet ? NEAR : gapBetween(one, other, at) / this.size;
    if (arePoints && gap < SLANT) return 2;
    return CROWD * Math.max(0, 1 - gap / NEAR) + (areParallel && !areTold(false) ? CROWD / 2 : 0);
  }

  private usual(thing: Thing): readonly Value[] {
    if (isKind(thing, "plane")) return this.planes(thing);
    if (isKind(thing, "line")) return this.lines(thing);
    if (isKind(thing, "vector")) return [...this.ofCorner(thing), ...SLANTED, X, Y, Z, ...this.knownWays];
    if (!isPoint(thing)) return SIZES;
    const between = this.between(thing);
    return between ? [between] : [...this.ofCorner(thing), ...this.ends(thing), ...this.points(thing)];
  }

  /** "Trên AD lấy M", of which nothing more is told */
  private between(point: Point): Vec3 | undefined {
    const [line, more] = this.story.conditions.flatMap(({ things, holder }) =>
      things.includes(point) ? (holder ?? point) : [],
    );
    const [from, to] = more || !isKind(line, "line") ? [] : pointsIn(line);
    if (!from || !to || !isKnown(line!, this.at)) return undefined;
    const share = BETWEEN[this.story.things.filter(isPoint).indexOf(point) % BETWEEN.length]!;
    return lerp(this.unitAt(from), this.unitAt(to), share);
  }

  private planes(plane: Thing<"plane">): readonly Plane[] {
    return [...(this.cutsLines(plane) ? [OVER] : []), LEVEL, ...PLANES];
  }

  /** Of lines and planes, and across two of them. */
  private get knownWays(): readonly Vec3[] {
    const ways = this.story.things.flatMap((thing) =>
      isStraight(thing) && isKnown(thing, this.at) ? directionOf(thing, this.at) : [],
    );
    const across = [...ways.slice(0, 3), Z].flatMap((one, i, all) =>
      all.slice(i + 1).map((other) => cross(one, other)),
    );
    return [...ways, ...across.filter((way) => length(way) > SLANT)];
  }

  private lines(line: Thing<"line">): readonly Line[] {
    const through = this.story.conditions.flatMap(({ things, holder }) =>
      holder && sourceOf(holder) === line
        ? things.filter(isPoint).filter((point) => isKnown(point, this.at))
        : [],
    );
    const planes = this.story.things.filter((thing): thing is Thing<"plane"> => isKind(thing, "plane"));
    const known = planes.filter((plane) => isKnown(plane, this.at));
    const edges = known.flatMap((one, i) => known.slice(i + 1).map((other) => this.at(edgeOf(one, other))));
    const ways = [...SLANTED, ACROSS, vec3(0.9, 0.35, 0), X, Y, ...this.knownWays];
    const [from, to] = through;
    if (from && to) return [lineAt(this.unitAt(from), sub(this.at(to), this.at(from)))];
    const spots = through.length > 0 ? through.map((point) => this.unitAt(point)) : SPOTS;
    // "(Q) chứa d": also across all that (Q) cuts
    const inPlanes = known
      .filter((plane) =>
        this.story.conditions.some(
          ({ things: [one, other], dimension }) => one === line && other === plane && dimension !== 0,
        ),
      )
      .flatMap((plane) => {
        const { normal } = this.at(plane);
        return SLANTED.map((way) =>
          lineAt(
            footOnPlane(SPOTS[0]!, scaled(this.at(plane), 1 / this.size)),
            along(way, normal, -dot(way, normal)),
          ),
        );
      });
    const stacked = known.filter((plane) => Math.abs(this.at(plane).normal.z) > 0.99);
    return [
      ...(through.length > 0 ? [] : stacked.length > 1 ? STEEP : planes.length > 0 ? [] : SKEW),
      ...edges
        .filter(({ along }) => Number.isFinite(along.x))
        .map(({ at, along }) => lineAt(scaled(at, 1 / this.size), along)),
      ...(through.length > 0 ? [] : inPlanes),
      ...spots.flatMap((spot) => ways.map((way) => lineAt(spot, way))),
    ];
  }

  /** "Ba tia Ox, Oy, Oz không đồng phẳng" stand as axes do. */
  private get cornerRays(): readonly Thing[] {
    const { things } = this.story;
    const rays = things.filter((one) => isKind(one, "line") && RAY.test(one.name));
    const isAlone = rays.length === 3 && new Set(rays.map(({ name }) => name[0])).size === 1;
    return isAlone && !things.some((one) => isKind(one, "plane") && isFreeThing(one)) ? rays : [];
  }

  private ofCorner(thing: Thing): readonly Vec3[] {
    const rays = this.cornerRays.map((ray) => openParts([ray]));
    const i = rays.findIndex((open) => open.has(thing));
    if (i < 0 || isKind(thing, "line")) return [];
    return isPoint(thing) ? SPOTS.slice(0, 1) : CORNER_WAYS[i]!;
  }

  /** "AB là đoạn vuông góc chung của a và b": where that ends. "AA', BB' song song": along the ways that are known. */
  private ends(point: Point): readonly Vec3[] {
    const told = this.story.conditions.flatMap(({ things, dimension }) =>
      dimension === 0 ? things.map(sourceOf) : things,
    );
    const others = this.story.conditions.flatMap(({ things }) => (things.includes(point) ? things : []));
    const starts = told.flatMap((line) => {
      const ends = isKind(line, "line") && line.formula?.how === "through" ? line.formula.parts : [];
      return ends.includes(point)
        ? ends.filter(isPoint).filter((end) => end !== point && isKnown(end, this.at))
        : [];
    });
    return [
      ...others.flatMap((other) =>
        isPoint(other) && !other.name && isKnown(other, this.at) ? this.unitAt(other) : [],
      ),
      ...[...new Set(starts)].flatMap((start) =>
        [...SLANTED, ...this.knownWays, DOWN].map((way) => along(this.unitAt(start), unit(way), USUAL)),
      ),
    ];
  }

  private unitAt = (point: Point): Vec3 => scaled(this.at(point), 1 / this.size);

  private points(point: Point): readonly Vec3[] {
    const [one, other] = this.story.holdersOf(point).filter((holder) => isKnown(holder, this.at));
    const shape = this.story.shapes.find(({ corners }) => corners.includes(point))?.corners ?? [];
    const corner = shape.includes(point) ? usualCorner(shape.length, shape.indexOf(point)) : undefined;
    const circle = this.story.conditions
      .flatMap(({ things }) => (things.includes(point) ? things : []))
      .find((thing): thing is Thing<"circle"> => isKind(thing, "circle") && isKnown(thing, this.at));
    if (circle && !one)
      return ON_CIRCLE.map((degrees) =>
        scale(onRim(this.at(circle), ((degrees + 30) * Math.PI) / 180), 1 / this.size),
      );
    if (one && other && isKind(one, "line")) return [this.unitAt(crossing(one, other))];
    if (isKind(one, "line")) {
      const { at, along: way } = scaled(this.at(one), 1 / this.size);
      const middle = along(at, way, -dot(at, way));
      return ON_LINE.map((share) => along(middle, way, share));
    }
    if (isKind(one, "plane")) {
      const plane = scaled(this.at(one), 1 / this.size);
      // In a steep plane what lies level would all stand on its edge with the ground.
      const spots = [0, 1.4].flatMap((height) => ON_PLANE.map(([x, y]) => vec3(x, y, height)));
      return [...(corner ? [corner] : []), ...spots].map((place) => footOnPlane(place, plane));
    }
    return corner ? [corner, ...[1.8, -1.8].map((up) => along(corner, vec3(0.1, 0.2, up), 1))] : POINTS;
  }
}

/** Where a search for such a figure begins, in its sizes. */
export const layOut = (story: Story, size: number): void => new Layout(story, size).run();

const scaled = <V extends Value>(value: V, by: number): V => {
  const told: Value = value;
  if (typeof told === "number") return (told * by) as V;
  if ("along" in told) return { ...told, at: scale(told.at, by) } as V;
  if ("offset" in told) return { ...told, offset: told.offset * by } as V;
  return scale(told as Vec3, by) as V;
};
