/** How triangles and quadrilaterals usually stand, and which of them look odd. */
import { distance, dot, sub, type Vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";

const EXACT = 1e-6;

/** Across and up, in sizes of the figure, with the first corner on top; where something speaks against the first, the next may do. */
const CORNERS: readonly (readonly number[])[] = [
  [0.25, 0.8, 0, 0, 1, 0],
  [0.75, 0.8, 0, 0, 1, 0],
  [0.7, 0.6, 0, 0, 1, 0],
  [0.3, 0.6, 0, 0, 1, 0],
  [0.25, 0.6, 0.85, 0.68, 1.1, 0, 0, 0],
  [0, 0.6, 1, 0.6, 1.3, 0, 0.3, 0],
  [0, 0.6, 0.6, 0.6, 1, 0, 0, 0],
  // Opposite sides meet beyond C.
  [0, 1, 0.85, 0.85, 0.65, 0.3, 0.15, 0.15],
  [-0.15, 0.5, 0, 0, 1, 0],
  // "Trung trực của PQ và PR cắt cạnh QR"
  [0.42, 0.34, 0, 0, 1, 0],
];
export const cornersOf = (count: number, attempt: number): readonly number[] => {
  const fitting = CORNERS.filter(({ length }) => length === 2 * count);
  const round = Array.from({ length: count }, (_, i) => {
    const turn = 2 - (2 * Math.PI * i) / count;
    return [0.5 + 0.5 * Math.cos(turn), 0.5 + 0.5 * Math.sin(turn)];
  });
  return fitting[attempt % fitting.length] ?? round.flat();
};

/** Almost a rectangle, which nobody has told */
export const isAlmostRight = (corners: readonly Vec3[] = []): boolean =>
  corners.length === 4 &&
  corners.some((corner, i) => {
    const [u, v] = [corners.at(i - 1)!, corners[(i + 1) % 4]!].map((end) => unit(sub(end, corner)));
    const cosine = Math.abs(dot(u!, v!));
    return cosine > EXACT && cosine < SLANTED;
  });
const SLANTED = 0.13;
/** Drawn to its side, a quadrilateral may shrink to nearly nothing. */
export const isCrushed = (corners: readonly Vec3[]): boolean => {
  const gaps = corners.flatMap((one, i) => corners.slice(i + 1).map((other) => distance(one, other)));
  return corners.length === 4 && Math.min(...gaps) < 0.1 * Math.max(...gaps);
};
export const isParallelogram = ([a, b, c, d, more]: readonly Vec3[]): boolean =>
  d !== undefined && !more && distance(sub(a!, b!), sub(d, c!)) < SKEW * distance(a!, c!);
const SKEW = 0.02;

/** A second triangle stands on the same ground as the first one, where nothing turns it. */
export function levelled(x: readonly number[], slope: number): readonly number[] {
  const [from, to] = x.length === 6 ? [2, 4] : [0, 2];
  const [left = 0, low = 0] = x.slice(from);
  const turn = slope - Math.atan2(x[to + 1]! - low, x[to]! - left);
  return x.map((_, i) => {
    const k = i - (i % 2);
    const [across, up] = [x[k]! - left, x[k + 1]! - low];
    return i % 2 > 0
      ? low + Math.sin(turn) * across + Math.cos(turn) * up
      : left + Math.cos(turn) * across - Math.sin(turn) * up;
  });
}

/** Told sizes may have made a shape grow towards the one beside which it stands. */
export const movedBeside = (x: readonly number[], beside: number): readonly number[] => {
  const left = Math.min(...x.filter((_, i) => i % 2 === 0));
  return beside > left ? x.map((value, i) => (i % 2 > 0 ? value : value + beside - left)) : x;
};

/** A triangle that is neither obtuse nor thin makes up for one point that stands too near to a line. */
export const WORTH_ACUTE = 1.1;
export function isLopsided(corners: readonly Vec3[] = []): boolean {
  const cosines = corners.map((corner, i) => {
    const [u, v] = [corners.at(i - 1)!, corners[(i + 1) % corners.length]!].map((end) =>
      unit(sub(end, corner)),
    );
    return dot(u!, v!);
  });
  const least = Math.min(...cosines);
  // An angle is right where that is told.
  return corners.length === 3 && ((least < 0.1 && Math.abs(least) > EXACT) || Math.max(...cosines) > 0.9);
}

/** Of a quadrilateral how much one side has shrunk, from 0 to 1 */
export const stuntOf = (corners: readonly Vec3[] = []): number => {
  const sides = corners.map((corner, i) => distance(corner, corners.at(i - 1)!));
  const share = Math.min(...sides) / Math.max(...sides);
  return corners.length === 4 ? Math.max(0, 1 - share / LEAST_SIDE) : 0;
};
const LEAST_SIDE = 0.3;
