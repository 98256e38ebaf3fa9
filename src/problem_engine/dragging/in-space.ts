/** How the figure language tells the place of a point in space by others that stand already. */
import { distance, dot, length, type Point3, sub } from "../../figure/vector";
import { formatFigureNumber } from "../plane_model/figure-names";
import { byLength, callsOf, choose, shareIn, shareOfWay, WORDS } from "./calls";
import { areSame, call, type Expression, goAlong, isLevel, placeOf } from "./expressions";
import type { Language, Standing } from "./following";
import { IN_PLANE } from "./in-plane";

const WORDS_IN_SPACE = [...WORDS, ["chieump", 1, 3]] as const;

/**
 * The third argument only lends its count of values, so that the result can be compared with it on
 * each way the figure can go.
 */
const pointWith = (text: string, placeAt: (i: number) => Point3, { values }: Expression): Expression => ({
  text,
  values: values.map((_, i) => placeAt(i)),
});

/** Where lines, planes and balls meet on which a point was told to lie */
function* meetings(
  wanted: Expression,
  { lines, planes, rounds }: Standing,
): Generator<Expression | undefined> {
  for (const [line, other] of choose(lines, 0, 2)) yield call("giaodiem", [...line!, ...other!], wanted);
  for (const line of lines) {
    for (const plane of planes) yield call("giaomp", [...line, ...plane], wanted);
    for (const { centre } of rounds) {
      // The foot from the centre halves what the ball cuts off the line. If one end lies on the
      // ball, 3 before the foot, its mirror image 3 past it is the second crossing.
      const middle = call("hinhchieu", [centre, ...line]);
      // "MC cắt mặt cầu tại điểm thứ hai D"
      for (const end of line) yield middle && call("doixung", [end, middle], wanted);
    }
  }
}

/** "(A + B + C + D) / 4" */
function centroid(wanted: Expression, points: readonly Expression[]): Expression | undefined {
  for (const corners of choose(points, 0, 4)) {
    const meanAt = (i: number): Point3 => {
      const places = corners.map((corner) => placeOf(corner, i));
      const mean = (axis: 0 | 1 | 2) => places.reduce((sum, place) => sum + place[axis] / 4, 0);
      return [mean(0), mean(1), mean(2)];
    };
    const place = pointWith(`(${corners.map(({ text }) => text).join(" + ")}) / 4`, meanAt, wanted);
    if (areSame(place, wanted)) return place;
  }
  return undefined;
}

const below = ([x, y]: Point3, z = 0): Point3 => [x, y, z];

/** Straight above another point, or above a place that others tell: "A + (0, 0, 3)" */
function upright(wanted: Expression, standing: Standing, isSliding: boolean): Expression | undefined {
  const { points, named } = standing;
  const foot = pointWith("", (i) => below(placeOf(wanted, i)), wanted);
  // `named` hands back the same object if no point stands there, so comparing with `foot` by
  // identity tells whether one does.
  const under = named(foot);
  const told = under === foot ? onGround(foot, standing, "call") : under;
  const base = told ?? (isSliding ? onGround(foot, standing, "slide") : undefined);
  const heightAt = (i: number) => placeOf(wanted, i)[2];
  const height = heightAt(0);
  if (!base || Math.abs(height) < LEVEL) return undefined;
  const stays = (valueAt: (i: number) => number, value: number) =>
    goAlong(valueAt, () => value, wanted.values.length);
  const above = (text: string) => ({ text: `${base.text} + (0, 0, ${text})`, values: wanted.values });
  // Over a standing point the height can be dragged: `isRaised` makes `Following` hold only the
  // first two numbers and leave the third free.
  const isFree = isSliding && base === under;
  if (isFree || (!isSliding && stays(heightAt, height)))
    return { ...above(formatFigureNumber(height)), isRaised: isFree };
  for (const [one, other] of choose(points, 0, 2)) {
    const gapAt = (i: number) => distance(placeOf(one!, i), placeOf(other!, i));
    const share = height / gapAt(0);
    // A height of 3 beside a gap of 6 is written as 0.5 times that gap, and an equal height as the
    // gap alone.
    const gap = `khoangcach(${one!.text}, ${other!.text})`;
    // What has a height of its own grows with that of the whole figure.
    if (isSliding ? isUpright(one!, other!) : stays((i) => heightAt(i) / gapAt(i), share))
      return above(Math.abs(share - 1) < LEVEL ? gap : `${formatFigureNumber(share)} * ${gap}`);
  }
  // With no upright pair to measure by, the height is a plain number, and without `isRaised` it is
  // held too.
  return isSliding ? above(formatFigureNumber(height)) : undefined;
}
const isUpright = (one: Expression, other: Expression): boolean => {
  const [x, y, z] = sub(placeOf(one), placeOf(other));
  return Math.hypot(x, y) < LEVEL && Math.abs(z) > LEVEL;
};
/** Where a point lies on the ground, it does so as in a plane figure. */
function onGround(
  wanted: Expression,
  standing: Standing,
  how: "call" | "cross" | "slide",
): Expression | undefined {
  // Only the points are narrowed to the ground; rounds, lines and planes go on as they are.
  return isLevel(wanted)
    ? IN_PLANE[how](wanted, { ...standing, points: standing.points.filter(isLevel) })
    : undefined;
}
const LEVEL = 1e-4;

/** Somewhere in the plane of three others: "A + 0.3 * (B - A) + 0.2 * (C - A)" */
function inPlane(wanted: Expression, plane: readonly Expression[]): Expression | undefined {
  const [a, b, c] = plane.map((one) => placeOf(one)) as [Point3, Point3, Point3];
  const [u, v, w] = [sub(b, a), sub(c, a), sub(placeOf(wanted), a)];
  const [uu, uv, vv] = [dot(u, u), dot(u, v), dot(v, v)];
  // The squared area that the two sides span: 0 if the three points lie in a row and tell no
  // plane.
  const size = uu * vv - uv * uv;
  if (size < LEVEL) return undefined;
  // Solves w = s * u + t * v. With corners (0, 0, 0), (2, 0, 0), (0, 4, 0) and the point (1, 1,
  // 0), size is 64, s = 32 / 64 = 0.5 and t = 16 / 64 = 0.25. Whatever leads out of the plane
  // drops out, so `wanted` must lie in it.
  const [s, t] = [(dot(w, u) * vv - dot(w, v) * uv) / size, (dot(w, v) * uu - dot(w, u) * uv) / size].map(
    formatFigureNumber,
  );
  const [A, B, C] = plane.map(({ text }) => text);
  return { text: `${A} + ${s} * (${B} - ${A}) + ${t} * (${C} - ${A})`, values: wanted.values };
}

export const IN_SPACE: Language = {
  dimensions: 3,
  call(wanted, standing) {
    const { points } = standing;
    for (const meeting of meetings(wanted, standing)) if (meeting) return meeting;
    // Without any call `others` is empty too, so `told!` is never read while undefined.
    const [told, ...others] = byLength(callsOf(WORDS_IN_SPACE, wanted, points), ({ text }) => text);
    // B' belongs to B.
    const own = others.find(
      ({ text }) => text.length === told!.text.length && text.includes(wanted.text.charAt(0)),
    );
    return (
      own ??
      told ??
      onGround(wanted, standing, "call") ??
      shareIn(wanted, points) ??
      upright(wanted, standing, false) ??
      centroid(wanted, points)
    );
  },
  // Off the ground this gives nothing: lines, planes and balls that meet in space are tried in
  // `call`.
  cross: (wanted, standing) => onGround(wanted, standing, "cross"),
  slide(wanted, standing) {
    const { lines, planes, points } = standing;
    const [line] = lines;
    const row = [...choose(points, 0, 2)].find((ends) => isOnLine(wanted, ends));
    // A told line wins over a row of two points merely found to fit, and the told plane, which
    // takes two shares, comes last.
    return (
      (line && shareOfWay(wanted, line)) ??
      onGround(wanted, standing, "slide") ??
      upright(wanted, standing, true) ??
      (row && shareOfWay(wanted, row)) ??
      (planes[0] && inPlane(wanted, planes[0]))
    );
  },
  reach: IN_PLANE.reach,
};

function isOnLine(point: Expression, ends: readonly Expression[]): boolean {
  const [from, to] = ends as [Expression, Expression];
  const offAt = (i: number) => {
    const [a, b, p] = [placeOf(from, i), placeOf(to, i), placeOf(point, i)];
    // This is 1 only between the ends: with ends 4 apart, a point 1 along gives (1 + 3) / 4 = 1,
    // but a point 1 beyond gives (5 + 1) / 4 = 1.5.
    return (distance(a, p) + distance(p, b)) / length(sub(b, a));
  };
  return goAlong(offAt, () => 1, point.values.length);
}
