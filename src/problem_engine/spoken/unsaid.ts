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

const isInside = (share: number | undefined): boolean => !!share && share > NEAR && share < 1 - NEAR;

/** `drawn` are the segments so far, `quadrilaterals` the corners of each. */
export function listUnsaid(
  figure: CompiledFigure,
  drawn: readonly Ends[],
  quadrilaterals: readonly (readonly string[])[],
): Ends[] {
  const { pts, hidden } = figure;
  const seen = figure.order.filter((name) => !hidden.has(name));
  const at = (name: string): Point3 => pts.get(name)!;
  /** Whether a line, or what is drawn of it, reaches a point. */
  const lines = [
    ...drawn.map((ends) => ({ ends, reaches: (share: number) => share > -NEAR && share < 1 + NEAR })),
    ...[...figure.lines, ...figure.rays].map(({ a, b }) => ({ ends: [a, b] as const, reaches: () => true })),
  ];

  /** "Tiếp tuyến tại A của (O)": OA leads to where it touches. */
  const radiiOf = (centre: Point3, radius: number): Ends[] => {
    const middle = seen.find((name) => distance(at(name), centre) < NEAR * radius);
    const isContact = (p: Point3): boolean =>
      Math.abs(distance(p, centre) - radius) < NEAR * radius &&
      lines.some(({ ends, reaches }) => {
        const [a, b] = ends.map(at) as [Point3, Point3];
        const share = shareOf(p, a, b);
        const lean = dot(sub(b, a), sub(centre, p)) / (distance(a, b) * radius);
        return share !== undefined && reaches(share) && Math.abs(lean) < LEAN;
      });
    const contacts = middle ? seen.filter((name) => isContact(at(name))) : [];
    return contacts.length > MOST_CONTACTS ? [] : contacts.map((contact) => [middle!, contact]);
  };

  /** "Hình thoi ABCD có tâm O": there its diagonals meet. */
  const diagonalsOf = ([a = "", b = "", c = "", d = ""]: readonly string[]): Ends[] => {
    const isMiddle = (name: string) =>
      isInside(shareOf(at(name), at(a), at(c))) && isInside(shareOf(at(name), at(b), at(d)));
    return seen.some(isMiddle)
      ? [
          [a, c],
          [b, d],
        ]
      : [];
  };

  /** Two circles that touch: there runs the line of their centres. */
  const lineOfCentres = (one: Round, other: Round): Ends[] => {
    const isOn =
      (p: Point3) =>
      ({ c, r }: Round) =>
        Math.abs(distance(p, at(c)) - r) < NEAR * r;
    const touch = seen.find(
      (name) => [one, other].every(isOn(at(name))) && shareOf(at(name), at(one.c), at(other.c)) !== undefined,
    );
    const middles = [one, other].flatMap(
      ({ c }) => seen.find((name) => distance(at(name), at(c)) < NEAR) ?? [],
    );
    return touch && middles.length === 2 ? middles.map((middle) => [middle, touch]) : [];
  };

  /** "G là trọng tâm, M là trung điểm của BC": a point through which nothing runs lies on the way from A to M. */
  const wayThrough = (name: string): Ends[] => {
    const isHeld = lines.some(({ ends, reaches }) => {
      const share = shareOf(at(name), at(ends[0]), at(ends[1]));
      return share !== undefined && reaches(share);
    });
    if (isHeld || figure.circles.some(({ c }) => distance(at(name), at(c)) < NEAR)) return [];
    const ways = seen.flatMap((a, i) =>
      seen.slice(i + 1).flatMap((b): Ends[] => (isInside(shareOf(at(name), at(a), at(b))) ? [[a, b]] : [])),
    );
    return ways.slice(0, 1);
  };

  return [
    ...figure.circles.flatMap((one, i) =>
      figure.circles.slice(i + 1).flatMap((other) => lineOfCentres(one, other)),
    ),
    ...seen.flatMap(wayThrough),
    ...figure.circles.flatMap(({ c, r }) => radiiOf(at(c), r)),
    ...figure.arcs.flatMap(({ o, a }) => radiiOf(at(o), distance(at(o), at(a)))),
    ...quadrilaterals.flatMap(diagonalsOf),
  ];
}
