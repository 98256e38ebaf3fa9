/** Lines and circles on which a point goes along, whatever moves: where two of them cross, it has its place. */
import { call, type Expression, goAlong, numberOf, placeOf } from "./expressions";
import type { Round, Standing } from "./following";

export interface Locus {
  readonly isRound: boolean;
  /** Two points of a line, or the centre of a circle and a point or radius */
  readonly parts: readonly [Expression, Expression];
}

type Way = readonly [x: number, y: number];
const size = ([x, y]: Way): number => Math.sqrt(x * x + y * y);
const dot = (u: Way, v: Way): number => u[0] * v[0] + u[1] * v[1];
const sine = (u: Way, v: Way): number => (u[0] * v[1] - u[1] * v[0]) / (size(u) * size(v));
const cosine = (u: Way, v: Way): number => dot(u, v) / (size(u) * size(v));
const wayAt = (from: Expression, to: Expression, i: number): Way => {
  const [[a, b], [c, d]] = [placeOf(from, i), placeOf(to, i)];
  return [c - a, d - b];
};
/** Between two directions; none where they are opposite */
function halfway(u: Way, v: Way): Way {
  const sum: Way = [u[0] / size(u) + v[0] / size(v), u[1] / size(u) + v[1] / size(v)];
  return size(sum) > 0.05 ? sum : [Number.NaN, Number.NaN];
}

/** On the other side of an axis */
function mirrored(u: Way, axis: Way): Way {
  const share = (2 * dot(u, axis)) / dot(axis, axis);
  return [share * axis[0] - u[0], share * axis[1] - u[1]];
}

const line = (from?: Expression, to?: Expression): Locus[] =>
  from && to ? [{ isRound: false, parts: [from, to] }] : [];
const circle = (centre?: Expression, rim?: Expression): Locus[] =>
  centre && rim ? [{ isRound: true, parts: [centre, rim] }] : [];

/** Points that are nearer to each other give no direction. */
const APART = 0.01;
/** Angles that are told by the share of a right angle's base */
const [FLAT, STEEP] = [0.02, 50];

export function lociOf(point: Expression, standing: Standing): Locus[] {
  const { points, rounds, named } = standing;
  const stays = (valueAt: (i: number) => number, value = 0) =>
    goAlong(valueAt, () => value, point.values.length);
  const isOn = ({ centre, radius }: Round) =>
    stays((i) => size(wayAt(centre, point, i)) - numberOf(radius, i));
  const found = rounds
    .filter(isOn)
    .flatMap((one) => [
      ...circle(one.centre, one.rim),
      ...rounds.flatMap((other) => (other === one ? [] : touchingBoth(point, one, other, standing))),
    ]);
  const pairs = points.flatMap((one, i) => points.slice(i + 1).map((other) => [one, other] as const));
  for (const [one, other] of pairs) {
    const sideAt = (i: number) => wayAt(one, other, i);
    if (size(sideAt(0)) < APART) continue;
    if (stays((i) => sine(wayAt(one, point, i), sideAt(i)))) found.push(...line(one, other));
    const between = call("trungdiem", [one, other]);
    const middle = between && named(between);
    if (stays((i) => size(wayAt(one, point, i)) / size(wayAt(other, point, i)), 1))
      found.push(...line(middle, middle && call("vuonggoc", [middle, one, other])));
    if (stays((i) => cosine(wayAt(point, one, i), wayAt(point, other, i))))
      found.push(...circle(middle, one));
    for (const start of points) found.push(...fromPoint(point, start, [one, other], stays));
  }
  return found;
}

type Stays = (valueAt: (i: number) => number, value?: number) => boolean;

/** How the way from a standing point lies to that between two others: beside it, across it, as long … */
function fromPoint(
  point: Expression,
  start: Expression,
  ends: readonly [Expression, Expression],
  stays: Stays,
): Locus[] {
  const [one, other] = ends;
  const armAt = (i: number) => wayAt(start, point, i);
  const sideAt = (i: number) => wayAt(one, other, i);
  const ratioAt = (i: number) => size(armAt(i)) / size(sideAt(i));
  const across = stays((i) => cosine(armAt(i), sideAt(i)))
    ? line(start, call("vuonggoc", [start, ...ends]))
    : [];
  if (start !== one && start !== other) {
    const halfAt = (i: number) => halfway(wayAt(start, one, i), wayAt(start, other, i));
    // "góc xOz = góc zOy"
    const mirrors = [ends, [other, one] as const].flatMap(([axis, end]) => {
      const mirrorAt = (i: number) => mirrored(wayAt(start, end, i), wayAt(start, axis, i));
      const isOn = stays((i) => sine(armAt(i), mirrorAt(i)));
      return isOn ? line(start, call("doixung_duong", [end, start, axis])) : [];
    });
    return [
      ...across,
      ...mirrors,
      ...(stays((i) => sine(armAt(i), sideAt(i))) ? line(start, call("songsong", [start, ...ends])) : []),
      ...(stays((i) => sine(armAt(i), halfAt(i)))
        ? line(start, call("chan_phangiac", [start, ...ends]))
        : []),
      ...(stays(ratioAt, 1) ? circle(start, call("khoangcach", ends)) : []),
    ];
  }
  const end = start === one ? other : one;
  const share = ratioAt(0);
  if (stays(ratioAt, 1)) return [...across, ...circle(start, end)];
  const tangentAt = (i: number) =>
    sine(wayAt(start, end, i), armAt(i)) / cosine(wayAt(start, end, i), armAt(i));
  const tangent = tangentAt(0);
  const isTold = Math.abs(tangent) > FLAT && Math.abs(tangent) < STEEP && Math.abs(tangent + 1) > FLAT;
  const up = call("vuonggoc", [start, start, end]);
  return [
    ...across,
    ...(stays(ratioAt, share) ? circle(start, call("chia", [start, end, share])) : []),
    ...(isTold && up && stays(tangentAt, tangent)
      ? line(start, call("chia", [end, up, tangent / (1 + tangent)]))
      : []),
  ];
}

/**
 * Where a common tangent touches the first of two circles: straight across from a point on the line of centres, which goes on to be there when
 * both get the same size.
 */
function touchingBoth(point: Expression, one: Round, other: Round, { hide }: Standing): Locus[] {
  const count = point.values.length;
  const lengthOf = ({ centre, rim }: Round) =>
    typeof rim.values[0] === "number" ? rim : call("khoangcach", [centre, rim]);
  const [r, q, gap] = [lengthOf(one), lengthOf(other), call("khoangcach", [one.centre, other.centre])];
  if (!r || !q || !gap) return [];
  return [1, -1].flatMap((side) => {
    // From the other centre to the tangent
    const offAt = (i: number) =>
      dot(wayAt(one.centre, point, i), wayAt(one.centre, other.centre, i)) / numberOf(r, i) - numberOf(r, i);
    if (!goAlong(offAt, (i) => -side * numberOf(q, i), count)) return [];
    const share: Expression = {
      text: `${r.text} * (${r.text} ${side > 0 ? "-" : "+"} ${q.text}) / ${gap.text} / ${gap.text}`,
      values: r.values.map(
        (_, i) => (numberOf(r, i) * (numberOf(r, i) - side * numberOf(q, i))) / numberOf(gap, i) ** 2,
      ),
    };
    const foot = call("chia", [one.centre, other.centre, share]);
    const name = `_${side > 0 ? "t" : "u"}${one.centre.text}${other.centre.text}`;
    const start = foot && hide(name, foot);
    return line(start, start && call("vuonggoc", [start, one.centre, other.centre]));
  });
}
