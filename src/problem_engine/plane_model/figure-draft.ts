/**
 * Figure code while it is written: the names that stand in it so far with their
 * coordinates, the two names that fix each line, and centre and radius of each
 * circle. A statement may only use what an earlier one defined.
 */
import { cross, dot, length, sub, type Vec2 } from "../../common/vec2";
import type { ConstructionSpec, ShapeEntity } from "./entities";
import { formatFigureNumber, SafeNameRegistry, segmentKey } from "./figure-names";
import type { Pair } from "./geometry";
import { Resolver2d } from "./resolver";

/** How a circle is named in expressions. */
export interface WrittenCircle {
  center: string;
  radiusExpr: string;
}
export type Ends = readonly [string, string];

export const call = (fn: string, ...args: (string | number)[]): string =>
  `${fn}(${args.map((arg) => (typeof arg === "number" ? formatFigureNumber(arg) : arg)).join(", ")})`;
const literal = ({ x, y }: Vec2): string => call("", x, y);

/** The sine of an angle that nobody sees. */
const ON_LINE = 1e-5;

export class FigureDraft {
  readonly registry = new SafeNameRegistry();
  readonly resolver: Resolver2d;
  readonly pointStatements: string[] = [];
  readonly shapeStatements: string[] = [];
  /** By the names of the construction. */
  readonly ends = new Map<string, Ends>();
  readonly segments = new Map<string, Ends>();
  readonly circles = new Map<string, WrittenCircle>();
  /** By written name; a helper whose place no one asks for has none. */
  private readonly places = new Map<string, Vec2 | null>();
  private readonly drawnSegments = new Set<string>();

  constructor(
    private readonly spec: ConstructionSpec,
    /** Names of circles of which only a half is told. */
    /** With the points from and to which they are drawn, where these are known. */
    readonly halfCircles: ReadonlyMap<string, readonly string[]> = new Map(),
  ) {
    this.resolver = new Resolver2d(spec);
  }

  get shapes(): readonly ShapeEntity[] {
    return this.spec.shapes;
  }

  /** The written name of a point of the construction, once it is defined. */
  nameOf(point: string | undefined): string | null {
    const name = point === undefined ? undefined : this.registry.get(point);
    return name !== undefined && this.places.has(name) ? name : null;
  }

  /** The written names of all the points, or null when one isn't defined. */
  namesOf(points: readonly string[]): string[] | null {
    const names = points.flatMap((point) => this.nameOf(point) ?? []);
    return names.length === points.length ? names : null;
  }

  isDefined = (name: string): boolean => this.places.has(name);
  placeOf = (name: string): Vec2 | null => this.places.get(name) ?? null;
  /** Only of points that are seen: marks and extensions belong to these. */
  visiblePlaceOf = (name: string): Vec2 | null => (this.registry.isHidden(name) ? null : this.placeOf(name));

  /** The points that are seen on a line, with their parts of the way from its first name to the second. */
  pointsAlong(ends: Ends): { name: string; share: number }[] {
    const places = this.endPlaces(ends);
    if (!places) return [];
    const [from, to] = places;
    const way = sub(to, from);
    return this.listSeen().flatMap(({ name, place }) => {
      const off = sub(place, from);
      const isOn = Math.abs(cross(off, way)) <= ON_LINE * length(off) * length(way);
      return isOn ? { name, share: dot(off, way) / dot(way, way) } : [];
    });
  }

  /** All points that are seen, also those that are still to be written. */
  listSeen(): { name: string; place: Vec2 }[] {
    return this.spec.points.flatMap((point) => {
      const name = this.registry.get(point.name);
      const place = this.resolver.point(point.name);
      return name !== undefined && place && !this.registry.isHidden(name) ? { name, place } : [];
    });
  }

  /** The places of a line's two names. */
  endPlaces(ends: Ends): Pair | null {
    const [a, b] = [this.placeOf(ends[0]), this.placeOf(ends[1])];
    return a && b ? [a, b] : null;
  }

  definePoint(name: string, place: Vec2 | null, expression?: string | null): string {
    if (!expression && !place) throw new Error(`no place for ${name}`);
    this.pointStatements.push(`${name} = ${expression || literal(place!)}`);
    this.places.set(name, place);
    return name;
  }

  /** A hidden point that a drawing needs. */
  defineHelper = (prefix: string, place: Vec2 | null, expression?: string): string =>
    this.definePoint(this.registry.mintHelper(prefix), place, expression);

  draw = (...words: string[]): void => {
    this.shapeStatements.push(words.join(" "));
  };

  /** Whether the segment is new; from now on it counts as drawn. */
  claimSegment(a: string, b: string): boolean {
    const key = segmentKey(a, b);
    const isNew = !this.drawnSegments.has(key);
    this.drawnSegments.add(key);
    return isNew;
  }
}
