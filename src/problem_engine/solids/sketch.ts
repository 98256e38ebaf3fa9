/** What is drawn into a figure that stands already: each end of a line is the point that is there, or else a new one. */
import { distance } from "../../common/vec3";
import { computeConvexHull } from "../../figure/hull";
import { pairsOf } from "../grammar/words";
import { UNNAMED_POINT } from "../space_model/intent-names";
import { footOf, planeThrough } from "../story/formulas";
import { isKnown } from "../story/places";
import type { Story } from "../story/story";
import { type Lookup, type Point, pointsIn, sourceOf, type Thing } from "../story/things";
import { type Ends, InFigure } from "./in-figure";

export type Flat = Thing<"line" | "plane">;

/** How names begin that nobody sees. */
export const HIDDEN = "auxAsked";

export abstract class Sketch extends InFigure {
  readonly added: Point[] = [];
  readonly lines: Ends[] = [];
  /** They show how far a face is led on, and look like no edge. */
  readonly ledOn: Ends[] = [];

  constructor(
    story: Story,
    points: readonly Point[],
    at: Lookup,
    /** Of the solid */
    protected readonly corners: readonly Point[],
  ) {
    super(story, points, at);
  }

  protected isKnown = (thing: Thing): boolean => isKnown(thing, this.at);
  protected areThere = (one: Point, other: Point): boolean => this.areOne(this.at(one), this.at(other));
  protected isIn = (point: Point, holder: Flat): boolean => this.areThere(point, footOf(point, holder));
  protected gapOf = (one: Point, other: Point): number => distance(this.at(one), this.at(other));

  protected get all(): readonly Point[] {
    return [...this.points, ...this.added];
  }

  /** Those by which it is told, or else all that lie in it. */
  protected heldBy(thing: Flat): readonly Point[] {
    const own = pointsIn(sourceOf(thing)).flatMap((end) => this.points.find((one) => one === end) ?? []);
    return own.length > 1 ? own : this.points.filter((point) => this.isIn(point, thing));
  }

  /** The point that is there already, or else this one by its new name. */
  protected call(point: Point, name = HIDDEN): Point {
    const { all } = this;
    const known = all.find((one) => this.areThere(one, point));
    if (known) return known;
    const isFree = name !== HIDDEN && all.every((one) => one.name !== name);
    point.name = isFree ? name : `${HIDDEN}${this.added.length}`;
    this.added.push(point);
    return point;
  }

  protected join(from: Point, to: Point): void {
    if (from !== to) this.lines.push([from, to]);
  }

  /** A dot where there is no point with a name */
  protected mark(point: Point): Point {
    return this.call(point, `${UNNAMED_POINT}${this.added.length}`);
  }

  /** A line is led on to what lies beyond its ends. */
  protected reach(end: Point, line: Thing<"line">): void {
    const ends = this.heldBy(line);
    if (pairsOf(ends).some((pair) => this.isBetween(end, pair))) return;
    const [near] = ends.toSorted((one, other) => this.gapOf(one, end) - this.gapOf(other, end));
    if (near) this.join(near, end);
  }

  protected get faces(): readonly Thing<"plane">[] {
    const { corners } = this;
    const places = corners.map(this.at);
    const { planes = [] } = computeConvexHull(places.map(({ x, y, z }) => [x, y, z])) ?? {};
    return planes.map(({ on: [a, b, c] }) => planeThrough(corners[a!]!, corners[b!]!, corners[c!]!));
  }
}
