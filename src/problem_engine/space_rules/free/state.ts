/**
 * Things in free space as far as they are placed, and all that the statement tells of them. A segment is nowhere by itself: it
 * goes from one of its points to the other.
 */
import { distance as distance2D, type Vec2 } from "../../../common/vec2";
import { distance, sub, type Vec3 } from "../../../common/vec3";
import { unit } from "../../space_model/geometry";
import { sortedPairKey } from "../../text/labels";
import {
  bySize,
  CLEAR,
  CLOSE,
  gapBetween,
  gapBetweenLines,
  holds,
  meetingsOf,
  ORIGIN,
  type Placed,
} from "./places";
import { isSame, isSegment, pointOf, type Relation, type Saying, type Thing } from "./things";

export interface Told extends Saying {
  readonly text: string;
  /** Of the corners of each polygon, from its middle. */
  readonly shapes: readonly ReadonlyMap<string, Vec2>[];
  /** By both ends. */
  readonly lengths: ReadonlyMap<string, Measure>;
  readonly distances: readonly { readonly one: Thing; readonly other: Thing; readonly measure: Measure }[];
  /** How long the unit of each group is drawn, where a circle tells. */
  readonly sizes: Sizes;
}
/** Lengths of one group stand in a known ratio to each other. */
export interface Measure {
  readonly group: string;
  readonly value: number;
}
interface Drawn {
  readonly measure: Measure;
  readonly drawn: number;
}
type Sizes = ReadonlyMap<string, number>;

export const thingsOf = ({ one, other, of }: Relation): Thing[] => (of ? [one, other, of] : [one, other]);
/** "(α) cắt Ax, By, Cz": it lies across them, over where they start. */
export const cutsManyLines = (plane: Thing, relations: readonly Relation[]): boolean =>
  relations.filter(({ kind, one, other }) => {
    const line = isSame(one, plane) ? other : isSame(other, plane) ? one : undefined;
    return kind === "meeting" && line?.kind === "line";
  }).length > 2;
/** What is told of a segment is told of its ends. */
export const isAbout = (told: Thing, { kind, name }: Thing): boolean =>
  (told.kind === kind && told.name === name) ||
  (kind === "point" && isSegment(told) && (told.points ?? []).includes(name));

/** A line and a plane whose meeting would be far out of the figure. */
const FAR = 4.5;
const doMeetNearby = (a: Placed, b: Placed): boolean => {
  const [line, plane] = a.thing.kind === "line" ? [a, b] : [b, a];
  if (line.thing.kind !== "line" || plane.thing.kind !== "plane") return true;
  return meetingsOf(line.place, plane).every((hit) => distance(hit, plane.place.at) < FAR);
};

export class FreeSpace {
  readonly placed: Placed[] = [];
  sizes: Sizes;

  constructor(readonly told: Told) {
    this.sizes = told.sizes;
  }

  of = (...kinds: readonly Thing["kind"][]): Placed[] =>
    this.placed.filter(({ thing }) => kinds.includes(thing.kind));
  toldOf = (thing: Thing): Relation[] =>
    this.told.relations.filter((relation) => thingsOf(relation).some((each) => isAbout(each, thing)));

  /** What is placed, or `candidate` in its place. */
  at(thing: Thing, candidate?: Placed): Placed | undefined {
    if (candidate && isSame(thing, candidate.thing)) return candidate;
    if (!isSegment(thing)) return this.placed.find((known) => isSame(known.thing, thing));
    const [a, b] = (thing.points ?? []).map((label) => this.at(pointOf(label), candidate)?.place.at);
    return a && b && distance(a, b) > CLOSE
      ? { thing, place: { at: a, axis: unit(sub(b, a)), reach: distance(a, b) } }
      : undefined;
  }

  /** What is told of the candidate's lengths, and how long they would be drawn. */
  private measuresWith(candidate: Placed): Drawn[] {
    const { thing, place } = candidate;
    const lengths = thing.kind === "point" ? this.placed : [];
    const measured = lengths.flatMap((other) => {
      const measure = this.told.lengths.get(sortedPairKey(thing.name, other.thing.name));
      const isPoint = other.thing.kind === "point" && !isSame(other.thing, thing);
      return measure && isPoint ? [{ measure, drawn: distance(place.at, other.place.at) }] : [];
    });
    for (const { one, other, measure } of this.told.distances) {
      const [a, b] = [this.at(one, candidate), this.at(other, candidate)];
      const areLines = one.kind === "line" && other.kind === "line";
      if (a && b && (isAbout(one, thing) || isAbout(other, thing)))
        measured.push({ measure, drawn: areLines ? gapBetweenLines(a.place, b.place) : gapBetween(a, b) });
    }
    return measured;
  }

  /** Of all that is placed. */
  measures = (): Drawn[] => this.placed.flatMap((placed) => this.measuresWith(placed));

  /** How long all units are drawn when the candidate stands, or null when told lengths contradict each other. */
  sizesWith(candidate: Placed): Sizes | null {
    const sizes = new Map(this.sizes);
    for (const { measure, drawn } of this.measuresWith(candidate)) {
      const size = sizes.get(measure.group) ?? drawn / measure.value;
      // Whatever is told to be apart is not in one place.
      if (drawn < CLEAR || Math.abs(drawn - measure.value * size) > CLOSE) return null;
      sizes.set(measure.group, size);
    }
    return sizes;
  }

  /** As far as told, when other lengths tell how long that is. */
  drawn(measure: Measure | undefined): number | undefined {
    const size = measure && this.sizes.get(measure.group);
    return measure && size && measure.value * size;
  }

  /** How far two points are told to be from each other. */
  lengthOf = (a: string, b: string): number | undefined =>
    this.drawn(this.told.lengths.get(sortedPairKey(a, b)));

  /** What a thing is told to lie in, the smallest first. */
  holdersOf(thing: Thing): Placed[] {
    return this.toldOf(thing)
      .filter(({ kind, one }) => kind === "on" && isAbout(one, thing))
      .flatMap(({ other }) => this.at(other) ?? [])
      .toSorted((a, b) => bySize(a.thing, b.thing));
  }

  /** Whether all that is told of the thing and those before it holds. */
  fits(candidate: Placed, told: readonly Relation[]): boolean {
    const { kind } = candidate.thing;
    const isTaken = ({ thing, place }: Placed) =>
      thing.kind === kind && gapBetween({ thing, place }, candidate) < 2 * CLEAR;
    if (this.placed.some(isTaken)) return false;
    return (
      this.doAllHold(told, candidate) && this.keepsShape(candidate) && this.sizesWith(candidate) !== null
    );
  }

  /** A corner that something else places, as a ray that starts in it, must leave its polygon as it is told. */
  private keepsShape(candidate: Placed): boolean {
    const polygon = this.told.shapes.find((corners) => corners.has(candidate.thing.name));
    const scales = polygon && candidate.thing.kind === "point" ? this.scalesOf(polygon, candidate) : [];
    return scales.every((scale) => Math.abs(scale - scales[0]!) < CLOSE);
  }

  /** How much larger its sides and diagonals are drawn than those of its shape. */
  private scalesOf(polygon: ReadonlyMap<string, Vec2>, candidate?: Placed): number[] {
    const known = [...polygon].flatMap(([label, corner]) => {
      const at = this.at(pointOf(label), candidate)?.place.at;
      return at ? [{ at, corner }] : [];
    });
    return known.flatMap(({ at, corner }, i) =>
      known.slice(i + 1).map((next) => distance(at, next.at) / distance2D(corner, next.corner)),
    );
  }

  /** How far the polygons are from their shapes. */
  shapeMisses = (): number[] =>
    this.told.shapes.flatMap((polygon) => {
      const [first = 1, ...others] = this.scalesOf(polygon);
      return others.map((scale) => scale - first);
    });

  /** Whether things could have been placed so one after the other. */
  isAsTold(): boolean {
    const again = new FreeSpace(this.told);
    return this.placed.every((placed) => {
      const fits = again.fits(placed, again.toldOf(placed.thing));
      again.sizes = again.sizesWith(placed) ?? again.sizes;
      again.placed.push(placed);
      return fits;
    });
  }

  private doAllHold(told: readonly Relation[], candidate: Placed): boolean {
    return told.every((relation) => {
      const [one, other, third] = thingsOf(relation).map((thing) => this.at(thing, candidate));
      if (!one || !other || (relation.of && !third)) return true;
      return holds(relation, one, other, third) && (relation.kind !== "meeting" || doMeetNearby(one, other));
    });
  }

  /** Whether all is as told where the points stand in the end. */
  agreesWith(placeOf: (label: string) => Vec3 | undefined): boolean {
    const moved = new FreeSpace(this.told);
    for (const known of this.placed) {
      const at = known.thing.kind === "point" && placeOf(known.thing.name);
      moved.placed.push(at ? { ...known, place: { at, axis: ORIGIN } } : known);
    }
    return this.told.relations.every((relation) => {
      const [one, other, third] = thingsOf(relation).map((thing) => moved.at(thing));
      return one !== undefined && other !== undefined && holds(relation, one, other, third);
    });
  }
}
