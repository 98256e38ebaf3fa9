/**
 * What a plane figure sweeps as it turns about a line of its plane. Each side sweeps a surface of its own: a cone where it meets the
 * axis, a cylinder where it is parallel to it, a truncated cone otherwise. A circle about a point of the axis sweeps a ball.
 */
import { add, cross, distance, dot, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { ORIGIN } from "../space_model/geometry";
import { middleOfArc, wholeOf } from "../story/arcs";
import { bodyBetween, type Sort, sweptBy } from "../story/bodies";
import { crossing, footOf, lineThrough, sphereAbout } from "../story/formulas";
import type { Story } from "../story/story";
import { isKind, isPoint, type Lookup, type Point, Thing } from "../story/things";

type Round = Thing<"circle">;

/** In sizes of the figure: nearer places are one. */
const SAME = 1e-4;

/** A place by its distance from the axis, below 0 on the other side, and by how high it is. */
interface Place {
  readonly point: Point;
  readonly away: number;
  readonly rise: number;
}

export interface Turned {
  /** By their corners */
  readonly polygons: readonly (readonly Point[])[];
  readonly rounds: readonly Round[];
}

export class Sweep {
  private readonly least: number;
  private readonly centres: Place[];
  private readonly swept = new Set<string>();
  /** Up along the axis, and to the right of it. */
  private readonly ways: readonly [up: number, right: number] = [1, 1];

  /** `figure` is all that turns; `from` is the end of the axis that was told first. */
  constructor(
    private readonly story: Story,
    private readonly at: Lookup,
    private readonly axis: Thing<"line">,
    figure: Turned,
    from: Point | undefined,
  ) {
    const corners = [...figure.polygons.flat(), ...figure.rounds.flatMap((round) => this.rimOf(round))];
    const extent = corners.map(at);
    this.least = SAME * Math.max(...extent.map((place) => distance(place, extent[0]!)));
    this.ways = this.waysOf(corners.map(this.placeOf), from && this.placeOf(from).rise);
    const named = story.things.filter((thing): thing is Point => isPoint(thing) && thing.name !== "");
    this.centres = named.map(this.placeOf).filter((place) => this.isOnAxis(place));
    this.stand();
  }

  /** The ends of two diameters, of half a circle those of its own and its top */
  private rimOf = (round: Round): readonly Point[] =>
    round.arc?.ends.length === 2
      ? [...round.arc.ends, middleOfArc(round, round.arc)]
      : [vec3(1, 0, 0), vec3(0, 1, 0), vec3(-1, 0, 0), vec3(0, -1, 0)].map((way) =>
          Thing.from("point", [round], (at) => add(at(round).centre, scale(way, at(round).radius))),
        );

  private placeOf = (point: Point): Place => {
    const { at: start, along } = this.at(this.axis);
    const arm = sub(this.at(point), start);
    const [up, right] = this.ways;
    return { point, away: right * dot(arm, asideOf(along)), rise: up * dot(arm, along) };
  };

  private isOnAxis = ({ away }: Place): boolean => Math.abs(away) < this.least;

  /** The greater part of the figure stands to the right, and its wider end is below. */
  private waysOf(places: readonly Place[], first = Number.NEGATIVE_INFINITY): readonly [number, number] {
    const rises = places.map(({ rise }) => rise);
    const middle = (Math.min(...rises) + Math.max(...rises)) / 2;
    const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);
    const weight = sum(places.map(({ away, rise }) => Math.abs(away) * (rise - middle))) / this.least;
    const isTurned = Math.abs(weight) > this.least ? weight > 0 : first > middle;
    return [isTurned ? -1 : 1, sum(places.map(({ away }) => away)) < -this.least ? -1 : 1];
  }

  /** False where something turns that nobody can draw. */
  run({ polygons, rounds }: Turned): boolean {
    for (const corners of polygons)
      for (const [i, corner] of corners.entries())
        this.side(this.placeOf(corner), this.placeOf(corners[(i + 1) % corners.length]!));
    // Nobody has added the room in balls.
    if (rounds.length > 0) this.story.swept.splice(0);
    return rounds.every((round) => this.ball(round)) && this.swept.size > 0;
  }

  /** The axis stands upright, and the figure faces the viewer. */
  private stand(): void {
    const { story, axis } = this;
    const [up, right] = this.ways;
    const beside = (way: (along: Vec3, aside: Vec3) => Vec3): Point =>
      Thing.from("point", [axis], (at) => {
        const { at: start, along } = at(axis);
        return add(start, way(scale(along, up), scale(asideOf(along), right)));
      });
    story.floor = [
      beside(() => ORIGIN),
      beside((_, aside) => aside),
      beside((along, aside) => cross(along, aside)),
    ];
    story.crown(beside((along) => along));
  }

  /** Where a corner goes round; by the name of that place, if it has one */
  private centreOf(place: Place): Point {
    if (this.isOnAxis(place)) return place.point;
    const known = this.centres.find(({ rise }) => Math.abs(rise - place.rise) < this.least);
    const point = known?.point ?? footOf(place.point, this.axis);
    if (!known) this.centres.push({ ...place, point, away: 0 });
    return point;
  }

  private side(one: Place, other: Place): void {
    if (this.isOnAxis(one) && this.isOnAxis(other)) return;
    if (!this.isOnAxis(one) && !this.isOnAxis(other) && one.away * other.away < 0) {
      const meeting = this.placeOf(crossing(lineThrough(one.point, other.point), this.axis));
      this.side(one, meeting);
      this.side(meeting, other);
      return;
    }
    const [low, high] = one.rise < other.rise ? [one, other] : [other, one];
    // It sweeps a disc.
    if (high.rise - low.rise < this.least) return;
    const [below, above] = [low, high].map(({ away }) => Math.abs(away)) as [number, number];
    if (!this.isNew(below, low.rise, above, high.rise)) return;
    const sort: Sort =
      Math.min(below, above) < this.least
        ? "cone"
        : Math.abs(below - above) < this.least
          ? "cylinder"
          : "frustum";
    const [base, top] = sort === "cone" && below < above ? [high, low] : [low, high];
    const ends = [this.centreOf(base), this.centreOf(top)] as const;
    const radii = [sweptBy(base.point, ends[0]), sweptBy(top.point, ends[1])] as const;
    const body = this.story.add(bodyBetween(sort, ends, sort === "cone" ? [radii[0]] : radii));
    this.story.speakOf(body);
    this.story.swept.push([body, Math.sign((other.rise - one.rise) * (one.away + other.away))]);
  }

  /** Both halves of a symmetric figure sweep the same. */
  private isNew(...sizes: readonly number[]): boolean {
    const key = sizes.map((size) => Math.round(size / this.least / 10)).join();
    if (this.swept.has(key)) return false;
    this.swept.add(key);
    return true;
  }

  /** Half a circle about the line across its diameter */
  private dome(round: Round, [one, other]: readonly Place[]): boolean {
    if (!one || !other || !round.arc || Math.abs(one.rise - other.rise) > this.least) return false;
    const { story } = this;
    const ends = [this.centreOf(one), middleOfArc(round, round.arc)] as const;
    story.speakOf(story.add(bodyBetween("dome", ends, [sweptBy(one.point, ends[0])])));
    this.swept.add("dome");
    return true;
  }

  private ball(round: Round): boolean {
    const { story } = this;
    const centre = story.centre(round);
    const place = this.placeOf(centre);
    const ends = round.arc?.ends.map(this.placeOf) ?? [];
    if (!this.isOnAxis(place)) return false;
    if (!ends.every(this.isOnAxis)) return this.dome(round, ends);
    const { radius } = this.at(round);
    if (!this.isNew(radius, place.rise)) return true;
    const isOnIt = (thing: Thing): thing is Point =>
      isPoint(thing) &&
      thing.name !== "" &&
      Math.abs(distance(this.at(thing), this.at(centre)) - radius) < this.least;
    const known = story.things.find(isOnIt);
    story.mention(story.add(sphereAbout(centre, known ? sweptBy(known, centre) : story.radius(round))));
    return true;
  }
}
/** In the plane of the figure */
const asideOf = ({ x, y }: Vec3): Vec3 => vec3(y, -x, 0);

/** All circles of a plane figure, half ones as what they are */
export const roundsIn = ({ things }: Story): Round[] => {
  const rounds = things.filter((thing) => isKind(thing, "circle"));
  return rounds.filter((one) => !rounds.some((other) => other !== one && wholeOf(other) === one));
};

/** "quanh một đường kính của nó" */
export const diameterOf = (round: Round): Thing<"line"> => {
  const [a, b] = round.arc?.ends ?? [];
  return a && b
    ? lineThrough(a, b)
    : Thing.from("line", [round], (at) => ({ at: at(round).centre, along: vec3(0, 1, 0) }));
};
