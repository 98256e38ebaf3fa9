/**
 * Says of points what they were told to be: so the sides are drawn on which they lie, right angles are marked, and the checks know which points
 * may fall together. How points go along when one is dragged is found in figures nearby (`dragging`).
 */
import { cross, distance, dot, lerp, sub, type Vec2 } from "../../common/vec2";
import { type Vec3, vec3 } from "../../common/vec3";
import {
  type CircleEntity,
  collectEntityRefs,
  type EntityOf,
  type LineEntity,
  type PointEntity,
  type ShapeEntity,
} from "../plane_model/entities";
import { polarAngle, unit } from "../plane_model/geometry";
import { Resolver2d } from "../plane_model/resolver";
import { vectorBetween } from "../story/formulas";
import { lookupIn } from "../story/places";
import type { Story } from "../story/story";
import { isKind, isPoint, type Point, pointsIn, sourceOf, type Thing } from "../story/things";

/**
 * Its coordinates are where the point was found; a tie is kept only if it leads back there.
 */
type Free = EntityOf<"free">;
type ConstructedLine = Extract<LineEntity, { readonly visible?: boolean | undefined }>;
/** All but its name. */
type Tie = { [K in PointEntity["kind"]]: Omit<EntityOf<K>, "name"> }[PointEntity["kind"]];

/** Told otherwise, a point would stand elsewhere than it was found. */
const SAME = 1e-3;
/** Where straight lines meet at a small angle, their last digits count for more. */
const SAME_CROSSING = 4 * SAME;
/**
 * For what should agree to the last digits: a point truly on a rim, or shares that show a sum of
 * vectors to be linear.
 */
const EXACT = 1e-6;
/** So near to the line of their centres two circles don't cross. */
const TOUCHING = 0.05;

/**
 * From how a point was told to the kind of entity that finds it from three corners. Other ways of
 * telling have no entry and are handled one by one in `tiesTold`.
 */
const CENTRES = new Map([
  ["centroid", "centroid"],
  ["orthocentre", "orthocenter"],
  ["incentre", "incenter"],
  ["circumcentre", "circumcenter"],
] as const);

/** Under this name a line is drawn, whether it has a letter or not. */
export const nameOfLine = ({ things }: Story, line: Thing): string =>
  /^[a-zΔ]/u.test(line.name)
    ? line.name
    : `line${things.findIndex((one) => sourceOf(one) === sourceOf(line))}`;

/** A corner, and the ways from there to two others */
const armsTo = ([corner, ...ends]: readonly Thing[]): readonly Thing[] => [
  corner!,
  ...ends.map((end) => vectorBetween(corner as Point, end as Point)),
];

/**
 * What a line was told to go through or to be drawn from. Any other line gives an empty list, so
 * it never counts as ending in a point.
 */
const endsOf = (line: Thing): readonly Thing[] => {
  const { how, parts } = sourceOf(line).formula ?? {};
  return parts && (how === "through" || how === "drawn") ? parts : [];
};

/**
 * Replaces bare coordinates by ties, point after point, all in the constructor; `build` only
 * gathers the result. A tie refers to points that are already in `points`, and to lines and
 * circles that rest on such points, so nothing can come to depend on itself.
 */
export class Ties {
  /** In the order in which they follow from one another. */
  private readonly points: PointEntity[] = [];
  /** Those that points refer to: sides, and lines with a letter. */
  private readonly lines = new Map<string, LineEntity>();
  /**
   * Names of lines that `lineTied` is working on. It calls `sideOf`, which calls it again, and two
   * lines told only by each other would go round without end.
   */
  private readonly asked = new Set<string>();
  /** Circles with a centre that is known, and all points on them. */
  private readonly rounds = new Map<string, CircleEntity>();

  /**
   * Unless some line is told to touch, `tiesOnCircle` offers no tangent points, however square the
   * radius stands.
   */
  private readonly hasTangents: boolean;

  constructor(
    private readonly story: Story,
    private readonly named: readonly Point[],
    private readonly free: readonly Free[],
    private readonly drawn: readonly ShapeEntity[],
  ) {
    this.hasTangents = story.conditions.some(
      ({ touched, things }) => touched && things.some((one) => isKind(one, "line")),
    );
    const isLoose = (entity: Free): boolean => this.rankOf(entity) < 2;
    // Sorting keeps the order of `free` among points of equal rank, and leaves `free` itself as it
    // was.
    let open = free.toSorted((one, other) => this.rankOf(one) - this.rankOf(other));
    while (open.length > 0) {
      const [first] = open;
      // A fixed tie wins over rank, then a loose point is taken, then one that moves on something.
      // With corners A, B, C and M the midpoint of AB, M is taken as soon as A and B are placed,
      // before C if C has no fixed tie.
      const next =
        open.find((entity) => this.tied(entity, true)) ??
        (isLoose(first!) ? first! : (open.find((entity) => this.tied(entity)) ?? first!));
      // Asked again without `isFixed`, so that even a loose point may be put on a line or circle.
      // What has no tie keeps its coordinates. One point leaves `open` at each pass, so the loop
      // ends.
      this.points.push(this.tied(next) ?? next);
      open = open.filter((entity) => entity !== next);
      // The new point may be the centre, the end of a diameter or the rim point that a circle was
      // waiting for, and the next point may need that circle.
      for (const shape of drawn) this.hold(shape);
    }
  }

  /** The shapes, with the sides and lines that points refer to, and all points that are left. */
  build(): { points: PointEntity[]; shapes: ShapeEntity[] } {
    const drawn = this.drawn.map((shape): ShapeEntity => {
      const line = this.lineTied(this.story.things.find((one) => nameOfLine(this.story, one) === shape.name));
      return line ? { ...line, visible: true } : (this.rounds.get(shape.name) ?? shape);
    });
    // Names that something refers to; it grows below as sides are kept.
    const used = new Set([...this.points, ...drawn].flatMap(collectEntityRefs));
    const isNew = ({ name }: LineEntity): boolean => drawn.every((shape) => shape.name !== name);
    // A line is entered after the lines it rests on. Going from the last to the first, what a kept
    // line refers to is in `used` before its own turn comes.
    const sides = [...this.lines.values()].toReversed().filter((line) => {
      if (!used.has(line.name) || !isNew(line)) return false;
      for (const ref of collectEntityRefs(line)) used.add(ref);
      return true;
    });
    // Turned back, so that a line again follows those it rests on.
    const shapes = [...drawn, ...sides.toReversed()];
    // A point that isn't among the named ones stays only if something refers to it.
    return { points: this.points.filter(({ name }) => this.find(name) || used.has(name)), shapes };
  }

  /** "đường trung trực d của AB", "đường thẳng qua A vuông góc với BC", "tia phân giác của góc A" */
  private lineTied(line: Thing | undefined): ConstructedLine | undefined {
    // Names with a capital first, such as "AB" or "Ox", are left to `sideOf`, which goes by two
    // points.
    if (!isKind(line, "line") || /^[A-Z]/.test(line.name)) return undefined;
    const own = sourceOf(line);
    const name = nameOfLine(this.story, line);
    if (this.asked.has(name) || own.formula?.how === "through") return undefined;
    const known = this.lines.get(name);
    if (known) return known as ConstructedLine;
    const visible = false;
    const { how, parts = [] } = own.formula ?? {};
    // Both ends must be placed. With only one of them the line may still be found from the
    // conditions below.
    const [p1, p2] = how === "halving" ? parts.filter(this.isKnown).map(this.nameOf) : [];
    if (p1 && p2) return { kind: "perpBisector", name, p1, p2, visible };
    if (how === "bisector") return this.bisector(name, parts);
    const end = how === "drawn" && parts[1] ? sourceOf(parts[1]).formula : null;
    if (end?.how === "bisector") return this.bisector(name, armsTo(end.parts));
    const isOwn = (thing?: Thing) => thing !== undefined && sourceOf(thing) === own;
    const { conditions } = this.story;
    const through = conditions.find(({ holder, things }) => isOwn(holder) && things.some(this.isKnown));
    // `isSquare` is true of lines at a right angle and false of parallel ones; conditions that
    // leave it undefined say nothing of direction.
    const told = conditions.find(({ isSquare, things }) => isSquare !== undefined && things.some(isOwn));
    // Of two lines that are parallel to each other one must be known.
    this.asked.add(name);
    const side = this.sideOf(told?.things.find((one) => !isOwn(one)));
    this.asked.delete(name);
    // For a line d through A and square to BC, this is A and `side` is "BC". If either is still
    // missing there is no line yet, and a later call tries again.
    const start = through?.things.find(this.isKnown);
    if (!start || !side) return undefined;
    const kind = told?.isSquare ? "perpendicular" : "parallel";
    return { kind, name, throughPoint: this.nameOf(start), toLine: side, visible };
  }

  /**
   * Each arm gives one point: the tip of the drawn ray that the arm was told by, or else the arm's
   * second point. The corner and both points must be placed, as the line is defined by their names
   * alone.
   */
  private bisector(name: string, [corner, ...arms]: readonly Thing[]): ConstructedLine | undefined {
    const ends = arms.flatMap((arm) => {
      const ray = this.drawn.find(({ kind, name }) => kind === "ray" && name === arm.formula?.parts[0]?.name);
      const end = pointsIn(arm)[1];
      return ray?.kind === "ray" ? ray.through : end ? this.nameOf(end) : [];
    });
    const [vertex, [p1, p2]] = [corner ? this.nameOf(corner) : "", ends];
    if (!p1 || !p2 || ![vertex, p1, p2].every(this.isPlaced)) return undefined;
    return { kind: "angleBisector", name, p1, vertex, p2, visible: false };
  }

  /** Corners and what lies on nothing come first. */
  private rankOf({ name }: Free): number {
    // Lower ranks are placed earlier: 0 for tips of rays and corners of the first shape, 1 for
    // open points that lie on nothing, 2 for the rest. A point counts as held if it stands on a
    // drawn circle, even when the story doesn't say so.
    const { story, drawn } = this;
    const isTip = drawn.some((shape) => shape.kind === "ray" && shape.through === name);
    if (isTip || story.shapes[0]?.corners.some((corner) => this.nameOf(corner) === name)) return 0;
    const point = this.find(name);
    const isHeld = drawn.some((shape) => shape.kind === "circleCR" && this.isOn(name, shape));
    return point && sourceOf(point).isOpen && !isHeld && story.holdersOf(point).length === 0 ? 1 : 2;
  }

  /** "D" of what D was told to be. */
  private nameOf = (thing: Thing): string =>
    this.named.find((point) => sourceOf(point) === sourceOf(thing))?.name ?? "";
  private find = (name: string): Point | undefined => this.named.find((point) => point.name === name);
  /**
   * The place that was found, not the one that ties lead to. The name must be in `free`, centres
   * of circles included.
   */
  private placeOf = (name: string): Vec2 => this.free.find((point) => point.name === name)!;
  private isPlaced = (name: string): boolean => this.points.some((point) => point.name === name);
  /**
   * These are arrow functions because they are handed to `filter`, `map` and `every` without their
   * object.
   */
  private isKnown = (thing: Thing): boolean => isPoint(thing) && this.isPlaced(this.nameOf(thing));
  private isOn = (name: string, { center, radius }: EntityOf<"circleCR">, most = SAME): boolean =>
    Math.abs(distance(this.placeOf(name), this.placeOf(center)) - radius) < most;

  /** A circle goes through the first of its points, unless its size was there before them. */
  private hold(shape: ShapeEntity): void {
    const { name, kind } = shape;
    // Once entered, a circle keeps its definition, though more points come to lie on it.
    if (this.rounds.has(name)) return;
    if (kind === "circleDiameter" && this.isPlaced(shape.p1) && this.isPlaced(shape.p2))
      this.rounds.set(name, shape);
    if (kind !== "circleCR" || !this.isPlaced(shape.center)) return;
    const { center } = shape;
    const held = this.points.filter((point) => this.isOn(point.name, shape));
    // Another point may stand almost on it.
    const rim = held.find((point) => this.isOn(point.name, shape, EXACT)) ?? held[0];
    // From here on the size follows from the rim point. Without one, the drawn radius is kept only
    // if the centre is free; a circle with a tied centre is left out and tried again after the
    // next point.
    if (rim) this.rounds.set(name, { kind: "circleCP", name, center, surfacePoint: rim.name });
    else if (this.points.some((point) => point.name === center && point.kind === "free"))
      this.rounds.set(name, shape);
  }

  /** Two points that are known of a line, "AB" or "Ox". */
  private sideOf = (thing: Thing | undefined): string | undefined => {
    // Tries a constructed line first, then a drawn ray, then any two placed points told of the
    // line. What it finds is entered in `lines`, as `resolve` and `build` look there for the name
    // it returns.
    if (!isKind(thing, "line")) return undefined;
    const own = this.lineTied(thing);
    if (own) this.lines.set(own.name, own);
    if (own) return own.name;
    const ray = this.drawn.find(({ kind, name }) => kind === "ray" && name === thing.name);
    const held = this.story.conditions.flatMap(({ holder, things }) => (holder === thing ? things : []));
    const told = [...(sourceOf(thing).formula?.parts ?? []), ...held].filter(isPoint).map(this.nameOf);
    // Without repeats, or a point that is told twice would make both ends. A line told by A and B
    // that also holds M is "AM" while B is not placed, and "AB" afterwards.
    const ends = ray?.kind === "ray" ? [ray.origin, ray.through] : [...new Set(told)];
    const [p1, p2] = ends.filter(this.isPlaced);
    if (!p1 || !p2) return undefined;
    const name = `${p1}${p2}`;
    this.lines.set(name, { kind: "segment", name, p1, p2 });
    return name;
  };

  /**
   * Made anew at each call, because points, lines and circles are added between calls.
   */
  private resolve = (...more: PointEntity[]): Resolver2d =>
    new Resolver2d({
      points: [...this.points, ...more],
      shapes: [...this.lines.values(), ...this.rounds.values()],
    });

  /** A point that is fixed, or moves on a line or circle. */
  private tied(entity: Free, isFixed = false): PointEntity | undefined {
    for (const tie of this.tiesOf(entity)) {
      // "onLine" and "onCircle" leave a point free to move. They come after the closer ties of
      // their line or circle, so the first one ends the search for a fixed tie.
      if (isFixed && /^on/.test(tie.kind)) return undefined;
      const own = { ...tie, name: entity.name } as PointEntity;
      // A tie is only a proposal: it is tried out, and dropped if it gives no place or one too far
      // from where the point was found. So `tiesOf` may offer ties that don't hold.
      const place = this.resolve(own).point(own.name);
      const room = tie.kind === "intersection" && tie.branch === undefined ? SAME_CROSSING : SAME;
      if (place && distance(place, entity) < room) return own;
    }
    return undefined;
  }

  /** What may hold of a point, the closest tie first. */
  private *tiesOf(entity: Free): Generator<Tie> {
    const { name } = entity;
    const point = this.find(name);
    // "tiếp điểm của đường tròn bàng tiếp với AB": the foot of a centre that nobody calls
    const { how, parts = [] } = (point && sourceOf(point).formula) ?? {};
    // A foot lies on the line it was dropped to, even if no condition says so.
    const holders = point ? [...this.story.holdersOf(point), ...(how === "foot" ? parts.slice(1) : [])] : [];
    const sides = holders.flatMap((holder) => this.sideOf(holder) ?? []);
    if (point) yield* this.tiesTold(point, sides);
    for (const { corners } of this.story.shapes) {
      const i = corners.findIndex((corner) => this.nameOf(corner) === name);
      // The other corners in turn, starting after this one, so the middle one is opposite. Weights
      // 1, -1, 1 give the fourth corner of a parallelogram: from (0, 0), (4, 0), (5, 3) comes (1,
      // 3). In other quadrilaterals `tied` finds the place wrong and drops it.
      const others = [1, 2, 3]
        .map((step) => corners[(i + step) % 4])
        .flatMap((corner) => (corner ? this.nameOf(corner) : []));
      if (i >= 0 && corners.length === 4 && others.every(this.isPlaced))
        yield { kind: "affine", points: others, weights: [1, -1, 1] };
    }
    for (const shape of this.drawn) {
      if (shape.kind !== "circleCR" || shape.center !== name) continue;
      // The centre isn't placed yet, so the drawn radius tells which points are on the circle;
      // three of them fix it.
      const own = this.points.flatMap((other) => (this.isOn(other.name, shape) ? other.name : []));
      if (own.length > 2) yield { kind: "circumcenter", vertices: own.slice(0, 3) };
    }
    const [line] = sides;
    for (const circle of this.rounds.values()) yield* this.tiesOnCircle(entity, circle, line);
    const [from, to] = (line && this.resolve().line(line)) || [];
    if (!line || !from || !to) return;
    const way = sub(to, from);
    // `t` is 0 at `from` and 1 at `to`: a point at (3, 0) between (0, 0) and (4, 0) has 12 / 16 =
    // 0.75.
    yield { kind: "onLine", lineId: line, t: dot(sub(entity, from), way) / dot(way, way) };
  }

  private *tiesTold(point: Point, [first, second]: readonly string[]): Generator<Tie> {
    const { story, sideOf } = this;
    const { how, parts = [] } = sourceOf(point).formula ?? {};
    if (how && parts.every(this.isKnown)) {
      const names = parts.map(this.nameOf);
      const [one = "", other = ""] = names;
      const centre = CENTRES.get(how as "centroid");
      if (how === "bisector") {
        // Where the bisector from the first part meets the side between the other two. The line is
        // entered only if that side is known as well, since the tie needs both.
        const halves = this.bisector(`half${point.name}`, armsTo(parts));
        const side = this.sideOf(this.story.line(parts[1] as Point, parts[2] as Point));
        if (halves && side) this.lines.set(halves.name, halves);
        if (halves && side) yield { kind: "intersection", ref1: halves.name, ref2: side };
      }
      if (how === "outer bisector") yield* this.onOuterBisector(point, parts as readonly Point[]);
      if (how === "midpoint") yield { kind: "midpoint", p1: one, p2: other };
      if (how === "mirror") yield { kind: "reflectPoint", of: one, through: other };
      if (centre && names.length === 3) yield { kind: centre, vertices: names };
    }
    const [one, other] = parts;
    const [from, to] = [sideOf(one), sideOf(other)];
    // Here the second part is a line, so the block above, which wants points only, has passed it
    // over.
    if (one && to && this.isKnown(one)) {
      if (how === "foot") yield { kind: "perpFoot", from: this.nameOf(one), onLine: to };
      if (how === "mirror") yield { kind: "reflectLine", of: this.nameOf(one), through: to };
    }
    if (how === "crossing" && from && to) yield { kind: "intersection", ref1: from, ref2: to };
    if (first && second) yield { kind: "intersection", ref1: first, ref2: second };
    // The centre of a parallelogram
    const [corner, , opposite] = parts.filter(this.isKnown).map(this.nameOf);
    // The midpoint of the first and third known parts. For a triangle this is offered too, but
    // fails the check of its place.
    if (how === "centroid" && corner && opposite) yield { kind: "midpoint", p1: corner, p2: opposite };
    for (const told of story.conditions) yield* this.tiesByVectors(point, told);
    const isEnd = (thing: Thing): boolean => endsOf(thing).includes(point);
    for (const { isSquare, things } of story.conditions) {
      // If AH is square to BC and H lies on BC, then `start` is AH, `top` is A, and H is the foot
      // from A.
      const start = isSquare ? things.find(isEnd) : undefined;
      const top = start && endsOf(start).find((end) => end !== point);
      if (first && top && this.isKnown(top) && things.some((thing) => sideOf(thing) === first))
        yield { kind: "perpFoot", from: this.nameOf(top), onLine: first };
    }
  }

  /** It is square to the inner one. */
  private *onOuterBisector(point: Point, parts: readonly Point[]): Generator<Tie> {
    const [corner, one, other] = parts;
    const halves = this.bisector(`half${point.name}`, armsTo(parts));
    const side = this.sideOf(this.story.line(one!, other!));
    if (!halves || !side) return;
    const name = `outer${point.name}`;
    const throughPoint = this.nameOf(corner!);
    // The inner bisector goes in before the outer one that refers to it, because `build` relies on
    // that order.
    this.lines.set(halves.name, halves);
    this.lines.set(name, { kind: "perpendicular", name, throughPoint, toLine: halves.name, visible: false });
    yield { kind: "intersection", ref1: name, ref2: side };
  }

  /** "vectơ IA + 2vectơ IB = vectơ 0" */
  private *tiesByVectors(point: Point, { things, misses }: Story["conditions"][number]): Generator<Tie> {
    const others = [...new Set(things.flatMap(pointsIn))].filter((one) => one !== point);
    const isSum = things.every((one) => isKind(one, "vector") && pointsIn(one).length === 2);
    if (!isSum || !things.flatMap(pointsIn).includes(point) || !others.every(this.isKnown)) return;
    // Puts one point at x = `way` and all others at 0, so that what the sum misses by, divided by
    // `way`, is the share of that point.
    const sharesBy = (way: number) =>
      [point, ...others].map((moved) => {
        const places = [point, ...others].map((one) => [one, vec3(one === moved ? way : 0, 0, 0)] as const);
        return (misses(lookupIn(new Map<Thing, Vec3>(places)))[0] ?? 0) / way;
      });
    // A linear sum gives the same shares at 1 and at 2, while a product of two vectors gives twice
    // as much at 2.
    const [[own = 0, ...shares], twice] = [sharesBy(1), sharesBy(2)];
    // Products of vectors place nothing.
    const isLinear = own !== 0 && shares.every((share, i) => Math.abs(share - twice[i + 1]!) < EXACT);
    if (isLinear)
      yield { kind: "affine", points: others.map(this.nameOf), weights: shares.map((share) => -share / own) };
  }

  /**
   * Ties that go by another known point come before those that number the crossings, and sliding
   * on the circle comes last, because `tied` takes the first that fits.
   */
  private *tiesOnCircle(entity: Free, { name }: CircleEntity, line?: string): Generator<Tie> {
    const at = this.resolve();
    const holds = (circle: string, place: Vec2): boolean => {
      const { center, radius } = at.circle(circle)!;
      return Math.abs(distance(center, place) - radius) < SAME;
    };
    if (!holds(name, entity)) return;
    const { center } = at.circle(name)!;
    const ends = line && at.line(line);
    const isAlong = (place: Vec2): boolean =>
      ends ? Math.abs(cross(unit(sub(ends[1], ends[0])), sub(place, ends[0]))) < SAME : false;
    // Where circles touch, rounded numbers let them miss each other.
    const touches = (other: string) =>
      Math.abs(cross(unit(sub(center, entity)), sub(at.circle(other)!.center, entity))) < TOUCHING;
    // Another known circle through this point that truly crosses the first.
    const second = [...this.rounds.keys()].find(
      (other) => other !== name && holds(other, entity) && !touches(other),
    );
    // The placed point at the centre, if there is one; without it no point can be told as the
    // other end of a diameter.
    const middle = this.points.find((point) => distance(this.placeOf(point.name), center) < SAME)?.name;
    for (const { name: other } of this.points) {
      const place = this.placeOf(other);
      if (middle && distance(lerp(place, entity, 0.5), center) < SAME)
        yield { kind: "reflectPoint", of: other, through: middle };
      if (!holds(name, place)) continue;
      // One crossing is already a known point, so this one is simply the other, and no number is
      // needed to choose it.
      if (line && isAlong(place)) yield { kind: "secondIntersection", line, circle: name, other };
      if (second && holds(second, place))
        yield { kind: "circleSecondIntersection", c1: name, c2: second, exclude: other };
    }
    // Both numbers are offered, and the check in `tied` keeps the one that leads to where the
    // point was found.
    for (const which of [0, 1] as const) {
      // Where circles touch, their centres stand square to other things by chance.
      for (const { name: from } of this.hasTangents ? this.points : [])
        if (Math.abs(dot(sub(center, entity), sub(this.placeOf(from), entity))) < SAME)
          yield { kind: "tangentPointExt", from, circle: name, which };
      if (line) yield { kind: "intersection", ref1: line, ref2: name, branch: which };
      if (second) yield { kind: "circleIntersection", c1: name, c2: second, which };
    }
    yield { kind: "onCircle", circleId: name, theta: polarAngle(sub(entity, center)) };
  }
}
