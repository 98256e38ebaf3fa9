/** A figure while it is solved: where its points, lines and curves are, by the names that the prose has for them. */
import { cross, distance, sub, type Vec2, vec2 } from "../../../common/vec2";
import { unit } from "../../plane_model/geometry";
import type { Coord } from "../../plane_model/intents";
import type { CircleValue, Resolver2d } from "../../plane_model/resolver";
import { type Conic, type Line, lineAlong, offCurve } from "./curves";

const NOWHERE = vec2(Number.NaN, Number.NaN);

/** What is known of a curve may depend on the rest of the figure. */
type Conics = ReadonlyMap<string, (figure: Figure) => Conic>;
const NO_CONIC: Conic = { kind: "ellipse", center: NOWHERE, a: Number.NaN, b: Number.NaN };

export class Figure {
  constructor(
    private readonly resolver: Resolver2d,
    private readonly conics: Conics,
  ) {}

  /** NaN where a point has no place: its conditions then don't hold. */
  point = (name: string): Vec2 => this.resolver.point(name) ?? NOWHERE;

  /** For relations that don't know of coordinates: these ask for rims of circles and ends of lines, too. */
  readonly coord = (name: string): Coord => this.resolver.coord(name);

  distance = (a: string, b: string): number => distance(this.point(a), this.point(b));

  /** The direction from a to b, of length 1. */
  way = (a: string, b: string): Vec2 => unit(sub(this.point(b), this.point(a)));

  /** "d", or "BC" for the line through two points. */
  line(name: string): Line {
    const [a = "", b = ""] = name;
    const ends = /^[A-Z]{2}$/.test(name) ? [this.point(a), this.point(b)] : this.resolver.line(name);
    const [p, q] = ends ?? [NOWHERE, NOWHERE];
    return lineAlong(p!, sub(q!, p!));
  }

  circle = (center: string): CircleValue =>
    this.resolver.circle(center) ?? { center: NOWHERE, radius: Number.NaN };

  /** Without its size where any part is unknown. */
  conic = (name: string): Conic => {
    const conic = this.conics.get(name)?.(this) ?? NO_CONIC;
    const parts = conic.kind === "parabola" ? [conic.vertex.x, conic.vertex.y] : [conic.b, conic.center.x];
    return parts.every(Number.isFinite) ? conic : { ...conic, a: Number.NaN };
  };

  /** How far a point is from "d", "BC", "(I)" or "ε"; 0 on it. */
  off(point: string, locus: string): number {
    const place = this.point(point);
    if (this.conics.has(locus)) return offCurve(this.conic(locus), place);
    if (!locus.startsWith("(")) return offCurve(this.line(locus), place);
    const { center, radius } = this.circle(locus.slice(1, -1));
    return offCurve({ kind: "circle", center, r: radius }, place);
  }

  /** Twice the area of a polygon; its sign tells the way round. */
  area(names: readonly string[]): number {
    const places = names.map(this.point);
    return places.reduce((sum, place, i) => sum + cross(place, places[(i + 1) % places.length]!), 0);
  }
}

/** Told by the statement: 0, all of them, in the right figure. */
export interface Condition {
  readonly text: string;
  readonly off: (figure: Figure) => readonly number[];
}

/** What tells one solution from another. */
export interface Demand {
  readonly text: string;
  readonly holds: (figure: Figure) => boolean;
}

/** What is least in the right figure. */
export interface Aim {
  readonly text: string;
  readonly sizeOf: (figure: Figure) => number;
}
