/** Lines of a plane figure that no statement calls by name and every book draws. */
import type { CompiledFigure } from "../../figure/types";
import { cross, distance, dot, length, type Point3, sub } from "../../figure/vector";
import type { Ends } from "./lines";

type Round = CompiledFigure["circles"][number];

/** In parts of a radius or a side. */
const NEAR = 3e-4;
/** A tangent is square to its radius, but for this sine. */
const LEAN = 3e-3;
/** A circle that touches more named points of its lines lies in a polygon. */
const MOST_CONTACTS = 2;

/** How far a point is along the way from a to b, in parts of it; nothing beside that line. */
function shareOf(p: Point3, a: Point3, b: Point3): number | undefined {
  const [way, arm] = [sub(b, a), sub(p, a)];
  const isBeside = length(cross(way, arm)) > NEAR * length(way) ** 2;
  return isBeside || length(way) === 0 ? undefined : dot(arm, way) / dot(way, way);
}

/** `drawn` are the segments so far, `quadrilaterals` the corners of each. */
export const listUnsaid = (
  figure: CompiledFigure,
  drawn: readonly Ends[],
  quadrilaterals: readonly (readonly string[])[],
): Ends[] => new Unsaid(figure, drawn).list(quadrilaterals);

class Unsaid {
  private readonly seen: readonly string[];
  private readonly lines: readonly { readonly ends: Ends; readonly isWhole: boolean }[];

  constructor(
    private readonly figure: CompiledFigure,
    drawn: readonly Ends[],
  ) {
    this.seen = figure.order.filter((name) => !figure.hidden.has(name));
    this.lines = [
      ...drawn.map((ends) => ({ ends, isWhole: false })),
      ...[...figure.lines, ...figure.rays].map(({ a, b }) => ({ ends: [a, b] as const, isWhole: true })),
    ];
  }

  list(quadrilaterals: readonly (readonly string[])[]): Ends[] {
    const { circles, arcs } = this.figure;
    return [
      ...circles.flatMap((one, i) => circles.slice(i + 1).flatMap((other) => this.lineOfCentres(one, other))),
      ...this.seen.flatMap((name) => this.wayThrough(name)),
      ...circles.flatMap(({ c, r }) => this.radii(this.at(c), r)),
      ...arcs.flatMap(({ o, a }) => this.radii(this.at(o), distance(this.at(o), this.at(a)))),
      ...quadrilaterals.flatMap((corners) => this.diagonals(corners)),
    ];
  }

  private at = (name: string): Point3 => this.figure.pts.get(name)!;
  private seenAt = (place: Point3, size: number): string | undefined =>
    this.seen.find((name) => distance(this.at(name), place) < NEAR * size);

  /** The lines of which what is drawn reaches a place */
  private linesAt(place: Point3): readonly (readonly [Point3, Point3])[] {
    return this.lines.flatMap(({ ends, isWhole }) => {
      const [a, b] = [this.at(ends[0]), this.at(ends[1])];
      const share = shareOf(place, a, b);
      const isThere = share !== undefined && (isWhole || (share > -NEAR && share < 1 + NEAR));
      return isThere ? [[a, b] as const] : [];
    });
  }

  /** "Tiếp tuyến tại A của (O)": OA leads to where it touches. */
  private radii(centre: Point3, radius: number): Ends[] {
    const middle = this.seenAt(centre, radius);
    const isContact = (p: Point3): boolean =>
      Math.abs(distance(p, centre) - radius) < NEAR * radius &&
      this.linesAt(p).some(
        ([a, b]) => Math.abs(dot(sub(b, a), sub(centre, p))) < LEAN * distance(a, b) * radius,
      );
    const contacts = middle ? this.seen.filter((name) => isContact(this.at(name))) : [];
    return contacts.length > MOST_CONTACTS ? [] : contacts.map((contact) => [middle!, contact]);
  }

  /** "Hình thoi ABCD có tâm O": there its diagonals meet. */
  private diagonals([a = "", b = "", c = "", d = ""]: readonly string[]): Ends[] {
    const isMiddle = (name: string) => this.isBetween(name, a, c) && this.isBetween(name, b, d);
    return this.seen.some(isMiddle)
      ? [
          [a, c],
          [b, d],
        ]
      : [];
  }

  private isBetween(name: string, a: string, b: string): boolean {
    const share = shareOf(this.at(name), this.at(a), this.at(b)) ?? 0;
    return share > NEAR && share < 1 - NEAR;
  }

  /** Two circles that touch: there runs the line of their centres. */
  private lineOfCentres(one: Round, other: Round): Ends[] {
    const [p, q] = [one, other].map(({ c }) => this.at(c)) as [Point3, Point3];
    const isTouched = (name: string) =>
      [one, other].every(({ c, r }) => Math.abs(distance(this.at(name), this.at(c)) - r) < NEAR * r) &&
      shareOf(this.at(name), p, q) !== undefined;
    const [touch, from, to] = [this.seen.find(isTouched), this.seenAt(p, one.r), this.seenAt(q, other.r)];
    return touch && from && to
      ? [
          [from, touch],
          [to, touch],
        ]
      : [];
  }

  /** "G là trọng tâm, M là trung điểm của BC": a point through which nothing runs lies on the way from A to M. */
  private wayThrough(name: string): Ends[] {
    const place = this.at(name);
    const isCentre = this.figure.circles.some(({ c, r }) => distance(place, this.at(c)) < NEAR * r);
    const [line = [], more] = this.linesAt(place);
    // "Lục giác đều ABCDEF tâm O, vectơ OA": a line that ends there goes on to D.
    const ends = line.some((end) => distance(end, place) < NEAR * distance(line[0]!, line[1]!));
    if (isCentre || more || (line.length > 0 && !ends)) return [];
    const ways = this.seen.flatMap((a, i) =>
      this.seen.slice(i + 1).flatMap((b): Ends[] => (this.isBetween(name, a, b) ? [[a, b]] : [])),
    );
    const isAlong = ([a, b]: Ends) => line.every((end) => shareOf(end, this.at(a), this.at(b)) !== undefined);
    return ways.filter(isAlong).slice(0, 1);
  }
}
