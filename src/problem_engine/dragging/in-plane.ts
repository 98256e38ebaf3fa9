/** How the figure language tells the place of a point in the plane by others that stand already. */
import { distance, type Point3, sub } from "../../figure/vector";
import { byLength, callsOf, choose, shareIn, shareOfWay, WORDS } from "./calls";
import { areSame, call, type Expression, goAlong, numberOf, offBy, placeOf } from "./expressions";
import type { Language, Standing } from "./following";
import { type Locus, lociOf } from "./loci";

const WORDS_IN_PLANE = [
  ...WORDS,
  ["tambangtiep", 1, 2],
  ["chan_phangiac", 1, 2],
  ["vuonggoc", 3, 0],
] as const;

/** In units of the figure: what is farther off lies on no circle. */
const NEAR = 1e-2;

function* callsFor(wanted: Expression, { points, rounds }: Standing): Generator<Expression | undefined> {
  for (const { centre, radius, rim } of rounds) {
    const isNear = (point: Expression) =>
      Math.abs(distance(placeOf(point), placeOf(centre)) - numberOf(radius)) < NEAR;
    if (!isNear(wanted)) continue;
    for (const from of points)
      for (const which of [0, 1]) yield call("tieptuyen", [from, centre, rim, which], wanted);
    // Only the ends of the arc have to lie on the circle; `beside`, dropped here, may stand
    // anywhere.
    const isBetween = ([, ...ends]: readonly Expression[]) => ends.every(isNear);
    for (const [beside, from, to] of [...choose(points, 1, 2)].filter(isBetween))
      for (const isSame of [0, 1])
        yield call("trungdiem_cung", [centre, from!, to!, beside!, isSame], wanted);
  }
  yield* callsOf(WORDS_IN_PLANE, wanted, points);
  for (const [one, other] of choose(points, 2, 0)) {
    yield call("vuonggoc", [one!, one!, other!], wanted);
    yield call("vuonggoc", [one!, other!, one!], wanted);
  }
}

/**
 * The order counts: `slide` takes only the first locus, and `cross` goes through the pairs from
 * the front.
 */
const lociFor = (wanted: Expression, standing: Standing): Locus[] =>
  byLength(lociOf(wanted, standing), ({ parts }) => parts.map(({ text }) => text).join());

/** Where two loci cross: away from another point that both have, if there is one, or else by its number */
function crossing(
  wanted: Expression,
  one: Locus,
  other: Locus,
  { points }: Standing,
): Expression | undefined {
  // A straight locus goes first and a round one last, so `b` alone tells whether both are lines,
  // and a line with a circle needs only one word.
  const [a, b] = one.isRound ? [other, one] : [one, other];
  const args = [...a.parts, ...b.parts];
  if (!b.isRound) return call("giaodiem", args, wanted);
  const word = a.isRound ? "giao_2_tron" : "giao_dt_tron";
  for (const which of [0, 1]) {
    const found = call(word, [...args, which], wanted);
    // The other crossing is worked out without `wanted`, as it is meant to lie elsewhere. If a
    // point stands there, that point replaces the number; if this call gives nothing, the number
    // stays.
    const second = found && call(word, [...args, 1 - which]);
    const known = second && points.find((point) => areSame(point, second));
    if (found) return (known && call(`${word}2`, [...args, known], wanted)) ?? found;
  }
  return undefined;
}

/** In units of the figure */
const EXACT = 1e-4;
/** The sine of an angle: where lines and circles meet at a smaller one, rounded numbers lead far aside. */
const STEEP = 0.05;

/** Which way a line or circle goes on from one of its points */
function wayOn({ isRound, parts }: Locus, point: Expression): Point3 {
  // A line goes from its first part to its second. On a circle the way from centre to point is
  // turned by a quarter: centre (0, 0) and point (3, 4) give size 5 and (-0.8, 0.6).
  const [x, y] = sub(placeOf(isRound ? point : parts[1]), placeOf(parts[0]));
  const size = Math.hypot(x, y);
  return isRound ? [-y / size, x / size, 0] : [x / size, y / size, 0];
}

function isSteep(point: Expression, one: Locus, other: Locus): boolean {
  const [[a, b], [c, d]] = [wayOn(one, point), wayOn(other, point)];
  // Both ways have length 1, so this is the sine of the angle between them, whichever comes first.
  return Math.abs(a * d - b * c) > STEEP;
}

export const IN_PLANE: Language = {
  dimensions: 2,
  call(wanted, standing) {
    const [line, other] = standing.lines;
    const crossing = line && other && call("giaodiem", [...line, ...other], wanted);
    if (crossing) return crossing;
    const [told] = byLength(callsFor(wanted, standing), ({ text }) => text);
    return told ?? shareIn(wanted, standing.points);
  },
  cross(wanted, standing) {
    const loci = lociFor(wanted, standing);
    // Keeps the first crossing found, in case no pair is both exact and steep enough. A single
    // locus makes no pair, so the result is undefined.
    let rough: Expression | undefined;
    for (const [i, other] of loci.entries())
      for (const one of loci.slice(0, i)) {
        const found = crossing(wanted, one, other, standing);
        if (found && offBy(found, wanted) < EXACT && isSteep(wanted, one, other)) return found;
        rough ??= found;
      }
    return rough;
  },
  slide(wanted, standing) {
    const [locus] = lociFor(wanted, standing);
    if (!locus) return undefined;
    if (!locus.isRound) return shareOfWay(wanted, locus.parts);
    // The angle is in radians, counted from the x axis round the centre: 1 to the right and 1 up
    // gives about 0.785.
    const [x, y] = sub(placeOf(wanted), placeOf(locus.parts[0]));
    return call("tren_tron", [...locus.parts, Math.atan2(y, x)]);
  },
  reach(centre, radius, { points, rounds, hide }) {
    const isWanted = (point?: Expression): point is Expression =>
      !!point &&
      goAlong(
        (i) => distance(placeOf(point, i), placeOf(centre, i)),
        (i) => numberOf(radius, i),
        radius.values.length,
      );
    const alike = rounds.find((one) => areSame(one.radius, radius));
    // A rim that is a number fits round any centre; one that is a point fits only its own.
    if (alike && (alike.centre === centre || typeof alike.rim.values[0] === "number")) return alike.rim;
    const pairs = [...choose(points, 0, 2)];
    // In order of preference. The share for `chia` comes from where the points are now: a radius
    // of 2 and an end 5 away give 0.4. Whether that holds as the figure moves is for `isWanted` to
    // find out.
    const rims = [
      ...(alike ? [call("songsong", [centre, alike.centre, alike.rim])] : []),
      ...pairs.map((side) => call("hinhchieu", [centre, ...side])),
      ...points.map((end) =>
        call("chia", [centre, end, numberOf(radius) / distance(placeOf(centre), placeOf(end))]),
      ),
      ...pairs.map((side) => call("songsong", [centre, ...side])),
    ];
    const rim = rims.find(isWanted);
    // The underscore puts the point among the unseen ones in `FigureCode.with`.
    return rim && hide(`_r${centre.text}`, rim);
  },
};
