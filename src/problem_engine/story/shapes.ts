/** What the words for triangles, quadrilaterals and solids promise of their corners. */
import { cross, dot, length, scale, sub, type Vec3 } from "../../common/vec3";
import { normalOf, unit } from "../space_model/geometry";
import { cornersIn } from "../text/counts";
import type { Phrase } from "../text/phrase";
import { say } from "../text/say";
import { type Choice, parts } from "./relations";
import type { Lookup, Point } from "./things";

type Corners = readonly Vec3[];
/** Numbers that are 0 when it holds. */
export type Promised = (corners: Corners) => readonly number[];

const side = (p: Corners, i: number, k: number): Vec3 => sub(p[k]!, p[i]!);
const equal = (p: Corners, i: number, k: number, j: number, l: number): number =>
  length(side(p, i, k)) - length(side(p, j, l));
const square = (p: Corners, i: number, k: number, l: number): number =>
  dot(side(p, i, k), side(p, i, l)) / (length(side(p, i, k)) + length(side(p, i, l)));

const parallelogram: Promised = (p) => parts(sub(side(p, 0, 1), side(p, 3, 2)));
const rectangle: Promised = (p) => [...parallelogram(p), square(p, 0, 1, 3)];
const rhombus: Promised = (p) => [...parallelogram(p), equal(p, 0, 1, 0, 3)];
const both: Promised = (p) => [...rectangle(p), equal(p, 0, 1, 0, 3)];
const equilateral: Promised = (p) => [equal(p, 0, 1, 1, 2), equal(p, 1, 2, 2, 0)];

/** The top of a prism is its base moved. */
const prism: Promised = (p) => {
  const half = p.length / 2;
  return Array.from({ length: half - 1 }, (_, i) =>
    parts(sub(side(p, i + 1, i + 1 + half), side(p, 0, half))),
  ).flat();
};
const upright: Promised = (p) => {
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

const regularTetrahedron: Promised = (p) => [
  equal(p, 0, 1, 1, 2),
  equal(p, 0, 1, 2, 3),
  equal(p, 0, 1, 3, 1),
  equal(p, 0, 1, 0, 2),
  equal(p, 0, 1, 0, 3),
];

/** Right or equal at a corner: `at` is its place in the triangle. */
export const rightAt =
  (at: number): Promised =>
  (p) => [square(p, at, (at + 1) % p.length, (at + p.length - 1) % p.length)];
/** All edges from a corner of a tetrahedron stand square to each other. */
export const squareAt =
  (at: number): Promised =>
  (p) => {
    const [i = 0, k = 0, l = 0] = [0, 1, 2, 3].filter((other) => other !== at);
    return [square(p, at, i, k), square(p, at, k, l), square(p, at, l, i)];
  };
/** Equal sides and equal ways past a corner; it is flat, since each diagonal past two corners runs along the side between them. */
const polygon: Promised = (p) => {
  const turn = Math.cos((2 * Math.PI) / p.length);
  return [
    equal(p, 0, 1, 1, 2),
    length(side(p, 0, 2)) - 2 * Math.cos(Math.PI / p.length) * length(side(p, 0, 1)),
    ...p
      .slice(3)
      .flatMap((_, i) => parts(sub(side(p, i, i + 3), scale(side(p, i + 1, i + 2), 1 + 2 * turn)))),
  ];
};
/** Half a regular hexagon on its diameter from the first corner to the last. */
const halfHexagonOn: Promised = (p) => [
  ...parts(sub(side(p, 0, 3), scale(side(p, 1, 2), 2))),
  equal(p, 0, 1, 1, 2),
  equal(p, 2, 3, 1, 2),
];
/** "nửa lục giác đều ABCD": its longest side is the one that comes nearest to it, AD or AB. */
const halfHexagon: Promised = (p) => {
  const [one, other] = [halfHexagonOn(p), halfHexagonOn([...p.slice(1), p[0]!])];
  const far = (misses: readonly number[]) => Math.hypot(...misses);
  return far(other) < far(one) ? other : one;
};
/** "bát diện đều SABCDS'", between two tips a square */
const octahedron: Promised = (p) => {
  const waist = p.slice(1, 5);
  return [
    ...both(waist),
    equal(p, 0, 1, 1, 2),
    equal(p, 0, 2, 1, 2),
    equal(p, 0, 3, 1, 2),
    ...parallelogram([p[0]!, p[1]!, p[5]!, p[3]!]),
  ];
};
/** "tam giác ABC vuông" and "hình thang vuông ABCD" don't say where. */
const rightSomewhere: Promised = (p) => [
  p.reduce((product, _, i) => {
    const [u, v] = [side(p, i, (i + 1) % p.length), side(p, i, (i + p.length - 1) % p.length)];
    return (product * dot(u, v)) / (length(u) * length(v));
  }, 1),
];
/** How far two edges are from a right angle. */
const crossing = (p: Corners, a: number, b: number, c: number, d: number): number =>
  dot(side(p, a, b), side(p, c, d)) / (length(side(p, a, b)) * length(side(p, c, d)));
const isoscelesSomewhere: Promised = (p) => [
  Math.min(...[0, 1, 2].map((i) => Math.abs(equal(p, i, (i + 1) % 3, i, (i + 2) % 3)))),
];
export const equalAt =
  (at: number): Promised =>
  (p) => [equal(p, at, (at + 1) % p.length, at, (at + p.length - 1) % p.length)];

/** The corners of a trapezoid lie in one plane, like those of every base; which sides are parallel is told beside. */
export const isFlat: Promised = (p) => {
  const normal = normalOf(p[0]!, p[1]!, p[2]!);
  return p.slice(3).map((_, i) => dot(normal, side(p, 0, i + 3)) / (1 + length(normal)));
};

/** A quadrilateral turns one way at all its corners. */
export const isConvex = (p: Corners): boolean => {
  const turns = p.map((_, i) => cross(side(p, i, (i + 1) % 4), side(p, (i + 1) % 4, (i + 2) % 4)));
  return turns.every((turn) => dot(turn, turns[0]!) > 0);
};

/** Its corners don't lie on one line. */
export const isTriangle = (p: Corners): boolean =>
  length(cross(side(p, 0, 1), side(p, 0, 2))) > 1e-3 * length(side(p, 0, 1)) * length(side(p, 0, 2));

/** So clearly that nobody takes an angle of it for a right one. */
export function acute(corners: readonly Point[]): Choice {
  const clearly = (at: Lookup): number => {
    const p = corners.map(at);
    const cosines = p.map((_, i) => dot(unit(side(p, i, (i + 1) % 3)), unit(side(p, i, (i + 2) % 3))));
    return Math.min(...cosines);
  };
  return { things: corners, holds: (at) => clearly(at) > 0.02, clearly };
}

/** All side edges have one length. */
const regularPyramid: Promised = (p) => p.slice(2).map((_, i) => equal(p, 0, 1, 0, i + 2));

/** The top of a truncated pyramid is its base made smaller. */
const smaller: Promised = (p) => {
  const half = p.length / 2;
  const share = length(side(p, half, half + 1)) / length(side(p, 0, 1));
  return p
    .slice(1, half)
    .flatMap((_, i) => parts(sub(side(p, half, half + i + 1), scale(side(p, 0, i + 1), share))));
};
/** All side edges have one length. */
const truncated =
  (isBase: Promised): Promised =>
  (p) => {
    const half = p.length / 2;
    return [
      ...isBase(base(p)),
      ...smaller(p),
      ...p.slice(1, half).map((_, i) => equal(p, 0, half, i + 1, half + i + 1)),
    ];
  };

interface ShapeWord {
  readonly word: Phrase;
  readonly counts: readonly number[];
  readonly holds: Promised;
  /** Of the corners of its base, which may be known before the others. */
  readonly base?: Promised;
}
const shape = (word: Phrase, holds: Promised, ...counts: readonly number[]): ShapeWord => ({
  word,
  counts,
  holds,
});

/** The first that fits counts. */
export const SHAPE_WORDS: readonly ShapeWord[] = [
  shape(say`bình hành`, parallelogram, 4),
  shape(say`chữ nhật`, rectangle, 4),
  shape(say`hình thoi`, rhombus, 4),
  shape(say`hình vuông`, both, 4),
  shape(say`hình thang cân`, (p) => [...isFlat(p), equal(p, 0, 2, 1, 3)], 4),
  shape(say`hình thang vuông`, (p) => [...isFlat(p), ...rightSomewhere(p)], 4),
  shape(say`hình thang`, isFlat, 4),
  shape(say`tam giác vuông cân`, (p) => [...rightSomewhere(p), ...isoscelesSomewhere(p)], 3),
  shape(say`tam giác vuông`, rightSomewhere, 3),
  shape(say`tam giác đều`, equilateral, 3),
  shape(say`nửa lục giác đều`, halfHexagon, 4),
  shape(say`^(?!.*(?:chóp|trụ)).*(?:ngũ|lục|thất|bát|đa) giác đều`, polygon, 5, 6, 7, 8, 9, 10, 11, 12),
  shape(say`tam giác cân`, isoscelesSomewhere, 3),
  shape(say`tứ diện đều`, regularTetrahedron, 4),
  shape(say`tứ diện gần đều`, (p) => [equal(p, 0, 1, 2, 3), equal(p, 0, 2, 1, 3), equal(p, 0, 3, 1, 2)], 4),
  shape(say`tứ diện trực tâm`, (p) => [crossing(p, 0, 1, 2, 3), crossing(p, 0, 2, 1, 3)], 4),
  shape(say`bát diện đều`, octahedron, 6),
  { ...shape(say`chóp (?:tam giác )?đều`, regularPyramid, 4), base: equilateral },
  { ...shape(say`chóp (?:tứ giác )?đều`, regularPyramid, 5), base: both },
  { ...shape(say`chóp (?:(?:ngũ|lục) giác )?đều`, regularPyramid, 6, 7), base: polygon },
  shape(say`chóp cụt (?:tam giác )?đều`, truncated(equilateral), 6),
  shape(say`chóp cụt (?:tứ giác )?đều`, truncated(both), 8),
  shape(say`chóp cụt (?:(?:ngũ|lục) giác )?đều`, truncated(polygon), 10, 12),
  shape(say`chóp cụt`, smaller, 6, 8, 10, 12),
  shape(say`lập phương`, cube, 8),
  shape(say`hộp chữ nhật`, brick, 8),
  shape(say`hộp thoi`, (p) => [...prism(p), ...rhombus(base(p))], 8),
  shape(say`hộp đứng`, (p) => [...upright(p), ...parallelogram(base(p))], 8),
  shape(say`hộp`, box, 8),
  shape(say`lăng trụ (?:đứng )?(?:tam giác )?đều`, (p) => [...upright(p), ...equilateral(base(p))], 6),
  shape(say`lăng trụ (?:đứng )?(?:tứ giác )?đều`, (p) => [...upright(p), ...both(base(p))], 8),
  shape(
    say`lăng trụ (?:đứng )?(?:(?:ngũ|lục) giác )?đều`,
    (p) => [...upright(p), ...polygon(base(p))],
    10,
    12,
  ),
  shape(say`lăng trụ (?:(?:tam|tứ|ngũ|lục) giác )?đứng`, upright, 6, 8, 10, 12),
  shape(say`lăng trụ`, prism, 6, 8, 10, 12),
];

const WORDS_OF_KINDS = new Set(
  (
    "hình khối tam tứ ngũ lục thất bát đa giác diện chóp cụt lăng trụ hộp lập phương đứng vuông cân đều nhọn chữ nhật bình hành thoi thang " +
    "lồi xiên thường nửa gần trực tâm gỗ"
  ).split(" "),
);
/** Those of "hình lăng trụ gụng ABC.A'B'C'" that tell no kind of figure. */
export const strangersIn = (kind: string): string[] =>
  kind
    .replace(/không đều/iu, "")
    .split(/\s+/u)
    .filter((word) => word && !WORDS_OF_KINDS.has(word.toLowerCase()));

/** "Lăng trụ ABC và DEF" is no solid that anybody knows: two bases have more corners. */
export const lacksBase = (kind: string, count: number): boolean =>
  count < 6 && /lăng trụ|hộp|lập phương|chóp cụt/i.test(kind) && !/đáy|mặt|có/i.test(kind);

/** Whether so many corners can make what it is called: of a solid the words tell of its base. */
export function fitsCount(kind: string, count: number): boolean {
  const told = cornersIn(kind);
  const isPrism = /lăng trụ|hộp|chóp cụt/iu.test(kind);
  const own = isPrism ? count / 2 : /chóp/iu.test(kind) ? count - 1 : count;
  return told === undefined || told === own || (isPrism && told === count);
}
