/** What the words for triangles, quadrilaterals and solids promise of their corners. */
import { cross, dot, length, sub, type Vec3 } from "../../../common/vec3";
import { normalOf } from "../../space_model/geometry";
import type { Phrase } from "../../text/phrase";
import { say } from "../../text/say";

/**
 * Turns a shape word into numbers measured on its corners, near 0 when the figure has that shape.
 * The checks build on each other: a rectangle is a parallelogram plus a right angle, a cube is a
 * `brick` plus two equal edges. All rest on corner order. A quadrilateral's corners go round it,
 * and a solid lists its base first, then the top in the same order, so corner `i + half` stands
 * over corner `i`.
 */
type Corners = readonly Vec3[];
/** Numbers that are 0 when it holds. */
export type Promised = (corners: Corners) => readonly number[];

const parts = ({ x, y, z }: Vec3): number[] => [x, y, z];
const side = (p: Corners, i: number, k: number): Vec3 => sub(p[k]!, p[i]!);
const equal = (p: Corners, i: number, k: number, j: number, l: number): number =>
  length(side(p, i, k)) - length(side(p, j, l));
/**
 * Dividing by the summed lengths gives a number that grows like a length, comparable with those of
 * `equal`. Two sides of 2 at 60° give 2 / 4 = 0.5.
 */
const square = (p: Corners, i: number, k: number, l: number): number =>
  dot(side(p, i, k), side(p, i, l)) / (length(side(p, i, k)) + length(side(p, i, l)));

/**
 * Side 0→1 must equal 3→2, not 2→3, because the corners go round.
 */
const parallelogram: Promised = (p) => parts(sub(side(p, 0, 1), side(p, 3, 2)));
const rectangle: Promised = (p) => [...parallelogram(p), square(p, 0, 1, 3)];
const rhombus: Promised = (p) => [...parallelogram(p), equal(p, 0, 1, 0, 3)];
const both: Promised = (p) => [...rectangle(p), equal(p, 0, 1, 0, 3)];
const equilateral: Promised = (p) => [equal(p, 0, 1, 1, 2), equal(p, 1, 2, 2, 0)];

/** The top of a prism is its base moved. */
const prism: Promised = (p) => {
  // Six corners give half = 3: edges 1→4 and 2→5 are each compared with 0→3, which makes six
  // numbers.
  const half = p.length / 2;
  return Array.from({ length: half - 1 }, (_, i) =>
    parts(sub(side(p, i + 1, i + 1 + half), side(p, 0, half))),
  ).flat();
};
const upright: Promised = (p) => {
  // Square to the two base sides at corner 0, the rising edge is square to their whole plane.
  const rise = side(p, 0, p.length / 2);
  return [
    ...prism(p),
    dot(rise, side(p, 0, 1)) / length(rise),
    dot(rise, side(p, 0, p.length / 2 - 1)) / length(rise),
  ];
};
const base = (p: Corners): Corners => p.slice(0, p.length / 2);
const box: Promised = (p) => [...prism(p), ...parallelogram(base(p))];
const brick: Promised = (p) => [...upright(p), ...rectangle(base(p))];
const cube: Promised = (p) => [...brick(p), equal(p, 0, 1, 0, 3), equal(p, 0, 1, 0, 4)];

/**
 * Five differences tie all six edges to edge 0→1.
 */
const regularTetrahedron: Promised = (p) =>
  [
    [1, 2],
    [2, 3],
    [3, 1],
    [0, 2],
    [0, 3],
  ].map(([i, k]) => equal(p, 0, 1, i!, k!));

/** Right or equal at a corner: `at` is its place in the triangle. */
export const rightAt =
  (at: number): Promised =>
  (p) => [square(p, at, (at + 1) % 3, (at + 2) % 3)];
export const equalAt =
  (at: number): Promised =>
  (p) => [equal(p, at, (at + 1) % 3, at, (at + 2) % 3)];

/**
 * The first three corners fix the plane, so three or fewer give an empty list. The added 1 keeps
 * the divisor above 0 when those three lie on one line.
 */
export const inOnePlane: Promised = (p) =>
  p
    .slice(3)
    .map(
      (point) =>
        dot(normalOf(p[0]!, p[1]!, p[2]!), sub(point, p[0]!)) /
        (1 + length(cross(side(p, 0, 1), side(p, 0, 2)))),
    );

export interface ShapeWord {
  readonly word: Phrase;
  /**
   * `holds` reads corners by index without checking, so it needs this many.
   */
  readonly count: number;
  readonly holds: Promised;
}

/** The first that fits counts. */
export const SHAPE_WORDS: readonly ShapeWord[] = [
  { word: say`(?:hình )?bình hành`, count: 4, holds: parallelogram },
  { word: say`(?:hình )?chữ nhật`, count: 4, holds: rectangle },
  { word: say`(?:hình )?thoi`, count: 4, holds: rhombus },
  { word: say`(?:hình )?vuông`, count: 4, holds: both },
  { word: say`tam giác đều`, count: 3, holds: equilateral },
  { word: say`tứ diện đều`, count: 4, holds: regularTetrahedron },
  { word: say`(?:hình |khối )?lập phương`, count: 8, holds: cube },
  { word: say`(?:hình |khối )?hộp chữ nhật`, count: 8, holds: brick },
  { word: say`(?:hình |khối )?hộp đứng`, count: 8, holds: (p) => [...upright(p), ...parallelogram(base(p))] },
  { word: say`(?:hình |khối )?hộp`, count: 8, holds: box },
  { word: say`(?:hình |khối )?lăng trụ (?:tam giác )?đứng`, count: 6, holds: upright },
  {
    word: say`(?:hình |khối )?lăng trụ tam giác đều`,
    count: 6,
    // Must stay ahead of plain `lăng trụ`, which also matches the start of these words.
    holds: (p) => [...upright(p), ...equilateral(base(p))],
  },
  { word: say`(?:hình |khối )?lăng trụ`, count: 6, holds: prism },
];
