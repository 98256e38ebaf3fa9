/** Relations of places, in the order of the letters in their forms. */
import { cross, distance, dot, length, lerp, mean, type Point3, sub } from "../../../figure/vector";
import type { Holds } from "./round";
import { awayFrom, listRims, radiiAt } from "./sizes";

/** As far off as rounded sizes make it. */
export const NEAR = 0.006;

export const among =
  (holds: (...places: Point3[]) => boolean): Holds =>
  (places) =>
    holds(...places);

export const cosine = (u: Point3, v: Point3) => dot(u, v) / (length(u) * length(v));
export const alike = (one: number, other: number) => Math.abs(one - other) < NEAR * Math.max(one, other);
export const normal = (p: Point3, q: Point3, r: Point3) => cross(sub(q, p), sub(r, p));

/** To a line, or to a plane of three points or more */
export const upright = among((a, b, c, d, e) =>
  e
    ? Math.abs(cosine(sub(b, a), normal(c, d, e))) > 1 - NEAR ** 2
    : Math.abs(cosine(sub(b, a), sub(d, c))) < NEAR,
);
export const parallel = among((a, b, c, d, e) =>
  e
    ? Math.abs(cosine(sub(b, a), normal(c, d, e))) < NEAR
    : Math.abs(cosine(sub(b, a), sub(d, c))) > 1 - NEAR ** 2,
);
export const on = among((a, b, c, d) =>
  d
    ? distance(a, b) === 0 || Math.abs(cosine(sub(a, b), normal(b, c, d))) < NEAR
    : awayFrom(a, b, c) < NEAR * Math.max(distance(b, c), distance(a, b)),
);
export const within = among((a, b, c) => distance(a, b) + distance(a, c) < (1 + NEAR * 0.1) * distance(b, c));
/** So do its ends, from which no angle is seen. */
export const onArc = (side: number) => among((a, b, c) => !(side * cosine(sub(b, a), sub(c, a)) >= NEAR));
export const middle = among((a, b, c) => distance(a, lerp(b, c, 0.5)) < NEAR * distance(b, c));
export const equal = among((...ends) =>
  ends.every((end, i) => i % 2 === 0 || alike(distance(end, ends[i - 1]!), distance(ends[0]!, ends[1]!))),
);
export const straight = among((a, b, ...more) =>
  more.every((one) => awayFrom(one, a, b) < NEAR * Math.min(distance(a, b), distance(a, one))),
);
export const bisector = among(
  (a, b, c, d) => Math.abs(cosine(sub(a, c), sub(b, c)) - cosine(sub(a, c), sub(d, c))) < NEAR,
);
/** A line from the corner of an angle */
export const halving: Holds = ([a, b, c, corner, d], ...how) => {
  const ends = [a!, b!].filter((end) => distance(end, corner!) > 0);
  return ends.length !== 1 || bisector([ends[0]!, c!, corner!, d!], ...how);
};
export const foot: Holds = ([a, b, ...line], ...how) =>
  upright([a!, b!, ...line], ...how) && on([a!, ...line], ...how);
export const crossing: Holds = ([a, b, c, d, e], ...how) =>
  on([a!, b!, c!], ...how) && on([a!, d!, e!], ...how);
/** The triangle at the corner that is named again */
export const atCorner =
  (holds: Holds): Holds =>
  ([a, b, c, corner], ...how) => {
    const [one, two] = [a, b, c].filter((place) => place !== corner);
    return holds([corner!, one!, corner!, two!], ...how);
  };
/** "Hai tam giác vuông cân ABC (vuông tại A) và ABD" */
export const someCorner =
  (holds: Holds): Holds =>
  ([a, b, c, ...more], ...how) =>
    [a, b, c].some((corner) => atCorner(holds)([a!, b!, c!, corner!], ...how)) &&
    (more.length < 3 || someCorner(holds)(more, ...how));
export const sides =
  (holds: Holds): Holds =>
  ([a, b, , d], ...how) =>
    !d || holds([a!, b!, a!, d], ...how);
export const parallelogram: Holds = ([a, b, c, d], ...how) =>
  !d || (parallel([a!, b!, c!, d], ...how) && parallel([a!, d, b!, c!], ...how));

/** Corners of the first figure that the second one lacks stand on the other side of their common line than those of the second. */
export const opposite =
  (side: 1 | -1): Holds =>
  ([a, b, c, d]) =>
    side * dot(normal(c!, d!, a!), normal(c!, d!, b!)) > 0;
export const apart: Holds = (places, ...how) => {
  const [figure, other] = [places.slice(0, 3), places.slice(3)];
  const [a, b] = figure.filter((place) => other.includes(place));
  const [c, d] = [figure, other].map((corners) => corners.find((corner) => corner !== a && corner !== b));
  return !a || !b || !c || !d || opposite(-1)([c, d, a, b], ...how);
};

/** All of them on the circle about the last place */
export const around: Holds = (places, figure) => {
  // "Hình trụ có hai tâm đáy O, O' và điểm A thuộc (O)"
  const isCentre = (place: Point3) => figure.is3d && radiiAt(place, figure).length > 0;
  const ends = places.slice(0, -1).filter((place) => !isCentre(place));
  const distances = ends.map((place) => distance(place, places.at(-1)!));
  const radii = radiiAt(places.at(-1), figure);
  return distances.every((one) =>
    [...radii, ...(radii.length > 0 ? [] : distances.slice(0, 1))].some((r) => alike(r, one)),
  );
};
export const circumcentre = among(
  (a, b, c, d) => alike(distance(a, b), distance(a, c)) && alike(distance(a, b), distance(a, d)),
);
export const incentre = among((a, ...corners) => {
  const heights = corners.map((corner, i) => awayFrom(a, corner, corners.at(i - 1)!));
  return heights.every((height) => alike(height, heights[0]!));
});
export const allOf =
  (...relations: readonly Holds[]): Holds =>
  (...told) =>
    relations.every((holds) => holds(...told));
/** Of four points of a circle, in any order, one product is the sum of both others. */
export const concyclic: Holds = ([a, b, c, d]) => {
  if (!d) return true;
  const products = [
    [a, b, c, d],
    [a, c, b, d],
    [a, d, b, c],
  ].map(([p, q, r, s]) => distance(p!, q!) * distance(r!, s!));
  return 2 * Math.max(...products) > 0.999 * products.reduce((sum, product) => sum + product);
};
export const centroid = among(
  (a, ...corners) => distance(a, mean(corners)) < NEAR * distance(corners[0]!, corners[1]!),
);
export const regularPyramid = among((a, ...base) =>
  base.every(
    (b, i) =>
      alike(distance(a, b), distance(a, base[0]!)) &&
      alike(distance(b, base.at(i - 1)!), distance(base[0]!, base[1]!)),
  ),
);
/** The corners of the base, then those of the top in the same order */
const halves = (places: readonly Point3[]) =>
  [places.slice(0, places.length / 2), places.slice(places.length / 2)] as const;
export const prism = among((...corners) => {
  const [base, top] = halves(corners);
  return base.every(
    (place, i) => distance(sub(top[i]!, place), sub(top[0]!, base[0]!)) < NEAR * distance(top[0]!, base[0]!),
  );
});
export const uprightPrism = among((...corners) => {
  const [[a, b, c], [d]] = halves(corners);
  return Math.abs(cosine(sub(d!, a!), normal(a!, b!, c!))) > 1 - NEAR ** 2;
});
export const cube = among((...corners) => {
  const [[a, b], [d]] = halves(corners);
  return alike(distance(a!, b!), distance(a!, d!));
});
export const leaning: Holds = ([a, b, c, d, e], _, size) =>
  Math.abs(Math.asin(Math.abs(cosine(sub(b!, a!), normal(c!, d!, e!)))) - (size * Math.PI) / 180) < NEAR;
/** Between two planes, never more than a right angle */
export const hinged: Holds = (places, _, size) => {
  const [u, v] = [places.slice(0, 3), places.slice(-3)].map(([p, q, r]) => normal(p!, q!, r!));
  return Math.abs(Math.acos(Math.abs(cosine(u!, v!))) - (Math.min(size, 180 - size) * Math.PI) / 180) < NEAR;
};
export const allUpright = among((...ends) =>
  ends.every(
    (_, i) =>
      i % 2 > 0 ||
      i < 2 ||
      Math.abs(cosine(sub(ends[i + 1]!, ends[i]!), sub(ends[i - 1]!, ends[i - 2]!))) < NEAR,
  ),
);
/** Some circle is told so: "tiếp tuyến MA", "đường kính AB" */
const someRim =
  (fits: (o: Point3, r: number, places: readonly Point3[]) => boolean): Holds =>
  (places, figure) => {
    const rims = listRims(figure);
    return rims.length === 0 || rims.some(({ place, r }) => fits(place, r, places));
  };
export const touching = someRim((o, r, [a, b]) => alike(awayFrom(o, a!, b!), r));
/** … in its first place */
export const touched = someRim(
  (o, r, [a, b, c]) => alike(distance(o, a!), r) && Math.abs(cosine(sub(o, a!), sub(b!, c!))) < NEAR,
);
export const chord = someRim((o, r, ends) => ends.every((end) => alike(distance(end, o), r)));
export const radius = someRim((_, r, [a, b]) => alike(distance(a!, b!), r));
/** Some say so of "OA". */
export const diameter = someRim(
  (o, r, [a, b]) =>
    // "đường kính OA" tells which one it is.
    distance(a!, o) < NEAR * r ||
    (alike(distance(a!, b!), 2 * r) && distance(lerp(a!, b!, 0.5), o) < NEAR * r),
);
