/**
 * Where things in free space may go: their usual places, and those that what is told of them leaves. Which of them hold all that
 * is told is another question.
 */
import { add, cross, distance, dot, length, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import { resolvePointExpr } from "../../solids/point-definitions";
import { evalPointExpr3D } from "../../solids/residuals";
import { along, nearestParameters, unit } from "../../space_model/geometry";
import {
  ACROSS,
  CLEAR,
  CLOSE,
  edgeOf,
  FREE_POINTS,
  footOn,
  gapBetween,
  HALF,
  hinged,
  inPlane,
  isAlong,
  meetingsOf,
  mirrored,
  NO_LINE,
  ORIGIN,
  type Place,
  type Placed,
  pointsOnCircle,
  pointsOnLine,
  pointsOnPlane,
  SLANTED,
  SPOTS,
  shadowOf,
  turned,
  waysIn,
  X,
  Y,
  Z,
} from "./places";
import { besideCorners } from "./shapes";
import { cutsManyLines, type FreeSpace, isAbout, thingsOf } from "./state";
import { isSame, isSegment, pointOf, type Relation, type RelationKind, type Thing } from "./things";

/** Between planes of which no angle is told. */
const USUAL_ANGLE = 60;
/** A plane across level ones, not upright. */
const SIDEWAYS = unit(vec3(1, 0.25, 0.35));
/** Over other planes, and leaning a little. */
const RAISED: Place = { at: vec3(0, 0, 1.5), axis: unit(vec3(0.2, 0.3, 1)) };
/** Of a line through parallel planes, in degrees. */
export const STEEP = 79;
/**
 * Lifts a line off the middle when it is told to be parallel to a plane and nothing holds it.
 */
const OVER = vec3(0, 0, 1.9);
/**
 * Relations that tell the direction of a segment. With one of them a point is first sought from
 * the other end of that segment, and at the usual places last.
 */
const TELLS_WAY: readonly RelationKind[] = ["parallel", "perpendicular", "angle", "corner"];

/** From something that is placed, as far as told. */
interface Apart {
  readonly from: Placed;
  readonly reach: number;
}

/** On a line, as far from a point as told. */
function pointsAway({ at, axis }: Place, { from, reach }: Apart): Vec3[] {
  // `middle` is how far along the line the foot of the other point is, and `half` the way from
  // that foot to either hit. With the point 3 off the line and a reach of 5, `half` is 4. Out of
  // reach the root is NaN, the comparison fails and no place comes back. The axis must have length
  // 1.
  if (from.thing.kind !== "point") return [];
  const way = sub(from.place.at, at);
  const middle = dot(way, axis);
  const half = Math.sqrt(reach ** 2 - (dot(way, way) - middle ** 2));
  return half > CLEAR ? [along(at, axis, middle + half), along(at, axis, middle - half)] : [];
}

/** "Gọi M là trung điểm của AB" */
export function definedPlace({ placed, told }: FreeSpace, name: string): Vec3 | null {
  // Only points that have places already can serve in the definition; there is no solid, so the
  // base and the edge parameters stay empty.
  const places = new Map(
    placed.flatMap(({ thing, place }) => (thing.kind === "point" ? [[thing.name, place.at]] : [])),
  );
  const expression = resolvePointExpr(name, { text: told.text, base: [], labels: [...places.keys()] }, true);
  const layout = { places, base: [], edgeParams: new Map(), scale: 1, isPyramidal: false };
  return expression ? evalPointExpr3D(expression, layout) : null;
}

/**
 * Holds no results of its own: the search adds to and takes from `space.placed` between calls, and
 * the answers depend on what is placed at that moment.
 */
export class Candidates {
  /** Of usual ways and places those from `turn` on are tried first. */
  constructor(
    private readonly space: FreeSpace,
    private readonly turn: number,
  ) {}
  /**
   * Changes the order but drops nothing: with a turn of 1, a, b, c become b, c, a. A turn beyond
   * the end of the list leaves it as it was.
   */
  private readonly inTurn = (places: readonly Vec3[]): Vec3[] => [
    ...places.slice(this.turn),
    ...places.slice(0, this.turn),
  ];

  /**
   * The order of the result matters: the search takes the first place without faults at once, and
   * sorting by faults keeps the order among equals. `height` counts only for a thing that nothing
   * placed holds. A point has no direction, so its axis is zero.
   */
  of(thing: Thing, told: readonly Relation[], height: number): Place[] {
    if (thing.kind === "point") return this.pointPlaces(thing, told).map((at) => ({ at, axis: ORIGIN }));
    const holders = this.space.holdersOf(thing);
    const middle = holders[0]?.place.at ?? vec3(0, 0, height);
    const axes = this.axes(told);
    if (thing.kind === "circle") return [{ at: middle, axis: holders[0]?.place.axis ?? Z }];

    // Points with places that lie on the thing or are its origin. The thing has to go through
    // them.
    const inner = told.flatMap(({ kind, one, other }) =>
      ["on", "origin", "axis"].includes(kind) && isSame(other, thing)
        ? (this.space.at(one)?.place.at ?? [])
        : [],
    );
    const [first, second] = inner;
    const lines = this.space.of("line");
    const meetings = lines.flatMap(({ place }, i) =>
      lines.slice(i + 1).flatMap((other) => meetingsOf(place, other)),
    );
    // Both sides are offered, along the normal of a plane or else straight up and down. For a
    // level plane and a drawn distance of 2 that is 2 above it and 2 below.
    const apart = this.distancesOf(thing).flatMap(({ from, reach }) => {
      const way = from.thing.kind === "plane" ? from.place.axis : Z;
      return [along(from.place.at, way, reach), along(from.place.at, way, -reach)];
    });
    // Seen before a plane, a line that is parallel to it would seem to lie in it.
    const isOver = told.some(({ kind, one, other }) => kind === "parallel" && one.kind !== other.kind);
    const over = isOver && holders.length === 0 && thing.kind === "line" ? [add(middle, OVER)] : [];
    // Once a point of the thing is known, any other spot would miss it, so the guesses are
    // dropped.
    const spots = first
      ? [first]
      : [...apart, ...meetings, ...over, ...SPOTS.map((spot) => add(middle, spot))];
    const through = (axis: Vec3): Place[] => spots.map((at) => ({ at, axis }));
    if (thing.kind === "line") {
      const edge = holders[0] && holders[1] && edgeOf(holders[0], holders[1]);
      const joining = first && second ? [{ at: first, axis: unit(sub(second, first)) }] : [];
      const circles = this.space.of("circle").map(({ place }) => place);
      const shadows = told.map(({ kind, one, other, of }) => {
        const [line, plane] = [this.space.at(other), of && this.space.at(of)];
        return kind === "shadow" && isSame(one, thing) && line && plane
          ? shadowOf(line.place, plane.place)
          : null;
      });
      // Places that what is told fixes come first: the edge of two planes that hold the line, a
      // shadow, the join of two points. Then come lines through parallel planes and the axes of
      // circles, and last each direction at each spot.
      return [
        ...[edge, ...shadows].filter((place) => !!place),
        ...joining,
        ...this.throughStoreys(thing, told),
        ...circles,
        ...[X, Y, Z, ...this.inTurn(SLANTED), ...axes, ...waysIn(holders[0]?.place.axis ?? Z)].flatMap(
          through,
        ),
      ];
    }
    const [, , third] = inner;
    const across = first && second && third ? cross(sub(second, first), sub(third, first)) : ORIGIN;
    // Three points settle the plane, so nothing else is offered. When they lie on one line the
    // product is almost zero and has no direction to give; then the general places below are
    // tried.
    if (first && length(across) > CLEAR) return [{ at: first, axis: unit(across) }];
    const planes = this.space.of("plane").map(({ place }) => place);
    // An angle between planes can be read on either side, so 120 gives both 120 and 60.
    const degrees = told.flatMap(({ degrees: angle }) => (angle ? [angle, 180 - angle] : []));
    // A plane with a named point in another plane has to reach down to that plane, so it is not
    // tried in the raised place first.
    const isTouching = (thing.points ?? []).some((label) => this.isInPlane(pointOf(label)));
    const isRaised = !isTouching && (thing.points || cutsManyLines(thing, told));
    return [
      ...(isRaised && planes.length > 0 ? [RAISED] : []),
      { at: middle, axis: Z },
      ...planes.flatMap((plane) => hinged(plane, [...degrees, USUAL_ANGLE, 90])),
      ...[Z, ...axes, SIDEWAYS, X, Y].flatMap(through),
    ];
  }

  private readonly isInPlane = (thing: Thing): boolean =>
    this.space.holdersOf(thing).some((holder) => holder.thing.kind === "plane");

  /** Lines through parallel planes: one at each side, and steep. */
  private throughStoreys(thing: Thing, told: readonly Relation[]): Place[] {
    const met = told.flatMap(({ kind, one, other }) =>
      kind === "meeting" ? (this.space.at(isSame(one, thing) ? other : one) ?? []) : [],
    );
    // Needs two level planes that the line meets and that have places already; otherwise the usual
    // directions do.
    if (met.filter((each) => each.thing.kind === "plane" && isAlong(each.place.axis, Z)).length < 2)
      return [];
    // `side` mirrors both the place and the lean, so a second line finds a different way when the
    // first has taken one.
    return [-1, 1].map((side) => ({
      at: along(scale(ACROSS, 0.85 * side), cross(Z, ACROSS), 0.35 * side),
      axis: turned(scale(ACROSS, -side), Z, STEEP),
    }));
  }

  /** Those of all that is placed, across two of them, and at a told angle to one. */
  private axes(told: readonly Relation[]): Vec3[] {
    // Segments are not put in order with the other things and so never stand in `placed`; their
    // directions come from `at`. Points are left out below because their axis is zero.
    const segments = this.space.told.things.filter(isSegment).flatMap((thing) => this.space.at(thing) ?? []);
    const known = [...this.space.placed.filter(({ thing }) => thing.kind !== "point"), ...segments].map(
      ({ place }) => place.axis,
    );
    const crossed = known.flatMap((u, i) => known.slice(i + 1).map((v) => cross(u, v)));
    const degrees = told.flatMap((relation) => relation.degrees ?? []);
    const leaning = known.flatMap((axis) => {
      // What is left of `ACROSS` without its part along the axis, so it is square to the axis. If
      // nearly nothing is left, there is no direction to turn in.
      const level = along(ACROSS, axis, -dot(ACROSS, axis));
      if (length(level) < CLOSE) return [];
      // An angle may be told from the axis itself or from the plane that has it as its normal.
      // With 30 and an upright axis, the first and third lean 30° from upright, and the second
      // rises 30° from level.
      return degrees.flatMap((angle) => [
        turned(axis, unit(level), -angle),
        turned(unit(level), axis, angle),
        turned(axis, unit(level), angle),
      ]);
    });
    // Parallel axes have no cross product to speak of; they are dropped before `unit` would divide
    // by a length near zero.
    return [...known, ...crossed.filter((axis) => length(axis) > CLEAR).map(unit), ...leaning];
  }

  private pointPlaces(thing: Thing, told: readonly Relation[]): Vec3[] {
    const defined = definedPlace(this.space, thing.name);
    if (defined) return [defined];
    // What it is defined by has no place yet. Offering free places here would let the point stand
    // where its definition does not put it, so this order has to fail instead.
    if (told.some(({ kind, one }) => kind === "defined" && isSame(one, thing))) return [];
    const origin = told.find(({ kind, one }) => kind === "origin" && isSame(one, thing));
    const from = origin && this.space.at(origin.other);
    if (from) return [from.place.at];
    // Works both ways: of a point and its image, the one placed first gives the other.
    for (const { kind, one, other, of } of told) {
      const [source, mirror] = [this.space.at(isSame(one, thing) ? other : one), of && this.space.at(of)];
      if (kind === "mirror" && source && mirror) return [mirrored(source.place.at, mirror)];
    }

    const holders = this.space.holdersOf(thing);
    const corner = this.cornerPlace(thing, holders);
    if (corner) return corner;
    const usual = this.usualPlaces(holders);
    const segments = told.flatMap((relation) =>
      thingsOf(relation).flatMap((each) =>
        isSegment(each) && isAbout(each, thing) ? [{ each, relation }] : [],
      ),
    );
    // The far ends of the told segments that end in this point.
    const ends = segments.flatMap(({ each }) => each.points ?? []).filter((label) => label !== thing.name);
    const apart = this.distancesOf(thing);
    const ways = [...new Set(ends)].flatMap((label) => {
      const end = this.space.at(pointOf(label))?.place.at;
      const reach = this.space.lengthOf(thing.name, label) ?? HALF;
      // The reach from this end is used already, so only distances from other things can cut the
      // ways.
      const others = apart.filter(({ from }) => from.thing.name !== label);
      return end ? this.placesFrom({ at: end, reach }, holders, this.axes(told), others) : [];
    });
    const measured = apart.flatMap((each) => this.placesApart(each, holders[0]));
    const isDirected = segments.some(({ relation }) => TELLS_WAY.includes(relation.kind));
    const nearest = this.nearestPlaces(thing, holders[0], segments);
    // `nearest` is missing from the second list because it needs a perpendicular segment, and with
    // one `isDirected` is true. Usual places know nothing of a told direction and so come last
    // when there is one.
    return isDirected ? [...nearest, ...ways, ...measured, ...usual] : [...usual, ...measured, ...ways];
  }

  /** Where segments end that stand upright on what holds the point: from another point, or from another line. */
  private nearestPlaces(
    { name }: Thing,
    holder: Placed | undefined,
    segments: readonly { readonly each: Thing; readonly relation: Relation }[],
  ): Vec3[] {
    const upright = segments.filter(({ relation }) => relation.kind === "perpendicular");
    // Without a segment that is perpendicular to the holder itself there is no foot to find on it.
    if (!holder || !upright.some(({ relation }) => isSame(relation.other, holder.thing))) return [];
    const { at, axis } = holder.place;
    return upright.flatMap(({ each, relation }) => {
      const from = this.space.at(pointOf(each.points?.find((label) => label !== name) ?? ""));
      if (from) return isSame(relation.other, holder.thing) ? [footOn(holder, from.place.at)] : [];
      // The other end has no place yet, but its line has: the segment is then the common
      // perpendicular of the two lines. For a holder along x through the origin and a line along y
      // through (2, 0, 1), `s` is 2 and the point is (2, 0, 0).
      const ground = holder.thing.kind === "line" && this.space.at(relation.other)?.place;
      const nearest = ground && nearestParameters(at, add(at, axis), ground.at, add(ground.at, ground.axis));
      return nearest ? [along(at, axis, nearest.s)] : [];
    });
  }

  private usualPlaces([first, second]: readonly Placed[]): Vec3[] {
    if (!first) return this.inTurn(FREE_POINTS);
    const { thing, place } = first;
    // A line that lies in the second holder tells no more about the point than the line alone, so
    // the point stays free on it; otherwise it must be where the two meet.
    const isInSecond = second && gapBetween(first, second) < CLOSE;
    switch (thing.kind) {
      case "line": {
        if (second && !isInSecond) return meetingsOf(place, second);
        const lines = this.space.of("line");
        // Later lines get a smaller share, 1 and then 0.88, so that points on different lines do
        // not all stand equally far out.
        return pointsOnLine(first, 1 - 0.12 * Math.max(0, lines.indexOf(first)));
      }
      case "plane": {
        const edge = second && edgeOf(first, second);
        return edge ? pointsOnLine({ thing: NO_LINE, place: edge }) : this.inTurn(pointsOnPlane(place));
      }
      case "circle":
        return pointsOnCircle(place);
      case "point":
        return [];
    }
  }

  /** Straight ways from another point, as far as told or as far as what holds the new one. */
  private placesFrom(
    { at: end, reach }: { readonly at: Vec3; readonly reach: number },
    [holder]: readonly Placed[],
    told: readonly Vec3[],
    others: readonly Apart[],
  ): Vec3[] {
    return [...this.inTurn(SLANTED), ...told, X, Y, Z].flatMap((axis) => {
      // A hit at the end itself would give a segment without length.
      const hits = holder
        ? meetingsOf({ at: end, axis }, holder).filter((hit) => distance(hit, end) > CLEAR)
        : [];
      const measured = others.flatMap((apart) => pointsAway({ at: end, axis }, apart));
      return [...hits, ...measured, along(end, axis, reach), along(end, axis, -reach)];
    });
  }

  /** What is placed and how far from there the thing is told to be. */
  private distancesOf(thing: Thing): Apart[] {
    const lengths = this.space.placed.flatMap((from) => {
      const reach = this.space.lengthOf(thing.name, from.thing.name);
      return reach && from.thing.kind === "point" ? [{ from, reach }] : [];
    });
    // A distance may be told from either side. It is of use only when the other thing has a place
    // and the measure gives a drawn length other than zero.
    const distances = this.space.told.distances.flatMap(({ one, other, measure }) => {
      const from = isSame(one, thing)
        ? this.space.at(other)
        : isSame(other, thing)
          ? this.space.at(one)
          : undefined;
      const reach = this.space.drawn(measure);
      return from && reach ? [{ from, reach }] : [];
    });
    // Lengths are looked up by name alone, and a plane can have the same letter as a point, so
    // they count for points only.
    return [...(thing.kind === "point" ? lengths : []), ...distances];
  }

  /** Points so far away, all around. */
  private placesApart({ from, reach }: Apart, holder: Placed | undefined): Vec3[] {
    const { at } = from.place;
    if (holder?.thing.kind !== "plane" && holder?.thing.kind !== "line")
      return [X, Y, Z].flatMap((axis) => [along(at, axis, reach), along(at, axis, -reach)]);
    const foot = footOn(holder, at);
    // The rest of the way along the holder: with a reach of 5 and a foot 4 away, 3 from the foot.
    // When the holder is farther off than the reach this is NaN, and no place is given.
    const aside = Math.sqrt(reach ** 2 - distance(at, foot) ** 2);
    const { axis } = holder.place;
    const ways = holder.thing.kind === "line" ? [axis, scale(axis, -1)] : waysIn(axis);
    return Number.isNaN(aside) ? [] : ways.map((way) => along(foot, way, aside));
  }

  /** Of a polygon: the first corner is free. */
  private cornerPlace(thing: Thing, holders: readonly Placed[]): Vec3[] | null {
    const shape = this.space.told.shapes.find((corners) => corners.has(thing.name));
    const [ground, wall] = holders.filter((holder) => holder.thing.kind === "plane");
    const own = shape?.get(thing.name);
    // Null sends the caller on to the other places: the point is no corner, or no plane that holds
    // it is placed yet. A list is final.
    if (!shape || !ground || !own) return null;
    const known = [...shape].flatMap(([label, corner]) => {
      const at = this.space.at(pointOf(label))?.place.at;
      return at ? [{ at, corner }] : [];
    });
    const [partner, ...others] = known;
    // "cạnh BC nằm trong (P)"
    const edge = wall ? edgeOf(ground, wall) : null;
    if (partner) return besideCorners(own, [partner, ...others], ground.place, edge);
    // The corner keeps its position from the middle of the polygon, so those after it can be set
    // beside it. With more than one holder that spot may miss the second, so the places common to
    // both follow.
    return [inPlane(ground.place, own.x, own.y), ...(holders.length > 1 ? this.usualPlaces(holders) : [])];
  }
}
