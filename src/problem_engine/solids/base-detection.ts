/**
 * Which figure the base of a solid is and where its special vertex or side lies, from all that the statement says of it:
 * the right angle of a triangle, the long side of a trapezoid, the diameter of half a hexagon.
 */

import type { BaseModel, BaseShape } from "../space_model/solid-types";
import { NAME_END, POINT, sortedPairKey, splitPointLabels } from "../text/labels";
import { all, either, first, gap, named, opt, phrase } from "../text/phrase";
import { CALLS_REGULAR, findBaseDescription, findRhombusAngle } from "./base-description";
import { edgeStart } from "./base-shape";
import { edgeRatio, extractEdgeLengths } from "./edge-lengths";
import { AT_VERTEX, rightAnglesOf } from "./fact-words";

/** All that is known while a base is read. Sides go by the place of their first label. */
interface Base {
  readonly text: string;
  readonly labels: readonly string[];
  /** The words that describe it; "" without any. */
  readonly described: string;
  /** How many times one edge is as long as another. */
  readonly ratio: (edge: Edge, other: Edge) => number | undefined;
}
type Edge = readonly [string, string];

const isNear = (value: number | undefined, wanted: number): boolean =>
  value !== undefined && Math.abs(value - wanted) <= 1e-4;

function readBase(text: string, labels: readonly string[], described: string): Base {
  const lengths = extractEdgeLengths(text, labels);
  const keyOf = ([a, b]: Edge) => sortedPairKey(a, b);
  return {
    text,
    labels,
    described,
    ratio: (edge, other) => edgeRatio(lengths, keyOf(edge), keyOf(other)),
  };
}

/** `isRegular` tells that the solid is called regular as a whole. */
export function detectBaseShape(
  text: string,
  labels: readonly string[],
  isRegular = false,
): BaseShape | undefined {
  if (isRegular && [3, 4].includes(labels.length))
    return { kind: labels.length === 3 ? "equi-tri" : "square" };
  const base = readBase(text, labels, findBaseDescription(text, labels)?.inner ?? "");
  if (labels.length === 3) return detectTriangle(base);
  return labels.length === 4 ? detectQuadrilateral(base) : undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Triangles

const TRIANGLE_NAME = "(?: [A-Z'\\d]{3,6})?";
const KIND_AT = phrase`${named("kind", "vuông cân|vuông|cân")}${TRIANGLE_NAME}(?:~,)?(?: (?:vuông(?: cân)?|cân))? ${AT_VERTEX} ${POINT("vertex")}${NAME_END}`;
const HYPOTENUSE = phrase`cạnh huyền ${POINT("p")}${POINT("q")}${NAME_END}`;

function detectTriangle({ text, labels, described, ratio }: Base): BaseShape | undefined {
  const isCorner = (label: string | undefined): label is string => labels.includes(label ?? "");
  const [rightAngle] = rightAnglesOf(text, labels);
  if (!described) return rightAngle ? { kind: "right-tri", at: rightAngle } : undefined;

  const { kind, vertex } = first(KIND_AT, described) ?? {};
  if (isCorner(vertex)) {
    if (kind === "cân") return { kind: "iso-tri", at: vertex };
    return { kind: "right-tri", at: vertex, ...(kind === "vuông" ? {} : { iso: true }) };
  }
  if (CALLS_REGULAR.test(described)) return { kind: "equi-tri" };

  const equalSides = labels.find((at) => {
    const [p = "", q = ""] = labels.filter((label) => label !== at);
    return isNear(ratio([at, p], [at, q]), 1);
  });
  const isIsosceles = described.includes("cân");
  if (described.includes("vuông")) {
    const { p = "", q = "" } = first(HYPOTENUSE, text) ?? {};
    const across =
      isCorner(p) && isCorner(q) ? labels.find((label) => label !== p && label !== q) : undefined;
    // Where only words measure its sides, the labels are free.
    const some = /cạnh (?:huyền|góc vuông)/u.test(text) ? labels[0] : undefined;
    const at = rightAngle ?? across ?? equalSides ?? some;
    const iso = isIsosceles || at === equalSides;
    return at ? { kind: "right-tri", at, ...(iso ? { iso: true } : {}) } : undefined;
  }
  if (isIsosceles && rightAngle) return { kind: "right-tri", at: rightAngle, iso: true };
  return isIsosceles && equalSides ? { kind: "iso-tri", at: equalSides } : undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Quadrilaterals

const PAIR = POINT() + POINT();
const NO_TRAPEZOID = phrase`không (?:phải )?là hình thang`;
/** "hình thang vuông tại A và B" */
const RIGHT_AT = phrase`hình thang(?: vuông)?${TRIANGLE_NAME}(?:~\([^()]{1,35}\))?(?:~[,(])?~(?:vuông )?${AT_VERTEX} ${POINT("p")}~(?:,|và)~(?:${AT_VERTEX} )?${POINT("q")}${NAME_END}`;
/** "hình thang vuông với đường cao AB" */
const HEIGHT_SIDE = phrase`hình thang${gap(35, ".;")}(?:(?:đường|chiều) cao|cạnh bên vuông góc) (?:là )?${named("side", PAIR)}${NAME_END}`;
/** "AB vuông góc với hai đáy" */
export const UPRIGHT_SIDE = phrase`${named("side", PAIR)}~(?:⊥|vuông góc(?: với)?) (?:cả )?hai (?:cạnh )?đáy`;
const VERTEX = phrase`${AT_VERTEX} ${POINT("vertex")}${NAME_END}`;

const sideAt = ({ labels }: Base, i: number): Edge => [labels[(i + 4) % 4]!, labels[(i + 5) % 4]!];
const sideOf = ({ labels }: Base, run: string | undefined): number => {
  const [a = "", b = "", ...more] = splitPointLabels(run ?? "");
  return more.length > 0 ? -1 : edgeStart(labels, a, b);
};

function detectQuadrilateral(base: Base): BaseShape | undefined {
  const { text, described, labels } = base;
  if (NO_TRAPEZOID.test(described)) return { kind: "general-quad" };
  if (/nửa lục giác/.test(described)) return halfHexagon(base);
  if (/hình thang/.test(described)) return detectTrapezoid(base);
  const angle = /hình thoi/.test(described) && findRhombusAngle(text, labels)?.angle;
  return angle ? { kind: "rhombus", angleAt0: angle } : undefined;
}

function detectTrapezoid(base: Base): BaseShape | undefined {
  const { text, described, labels } = base;
  const both = first(RIGHT_AT, described);
  if (both) return rightTrapezoid(base, edgeStart(labels, both.p, both.q));
  const height = sideOf(base, (first(HEIGHT_SIDE, described) ?? first(UPRIGHT_SIDE, text))?.side);
  if (height >= 0) return rightTrapezoid(base, height);

  const right = rightAnglesOf(text, labels);
  const [p = "", q = "", ...more] = right;
  const leg = more.length === 0 ? edgeStart(labels, p, q) : -1;
  if (leg >= 0) return rightTrapezoid(base, leg);

  const isRight = described.includes("vuông");
  const told = first(VERTEX, described)?.vertex ?? (right.length === 1 ? p : "");
  const vertex = isRight || right.length === 1 ? labels.indexOf(told) : -1;
  const parallel = parallelSide(base, isRight);
  if (vertex >= 0) {
    // The side through the vertex that is not parallel to another one; the one before it when nothing tells.
    const isAfter = parallel !== undefined && (parallel - vertex) % 2 !== 0;
    return rightTrapezoid(base, isAfter ? vertex : (vertex + 3) % 4);
  }
  if (isRight) {
    // Of the two legs the upright one is the shorter.
    const leg = (parallel ?? 0) % 2 === 0 ? 3 : 0;
    return rightTrapezoid(base, longerOf(base, leg, leg + 2) === leg ? (leg + 2) % 4 : leg);
  }
  if (parallel === undefined) return undefined;
  const long = longerOf(base, parallel, parallel + 2) ?? parallel;
  const isHalfHexagon =
    described.includes("hình thang cân") &&
    [1, 2, 3].every((i) => isNear(base.ratio(sideAt(base, long), sideAt(base, long + i)), 2));
  return { kind: isHalfHexagon ? "half-hex" : "trap", long: sideAt(base, long) };
}

/** The side has both right angles. */
function rightTrapezoid(base: Base, side: number): BaseShape | undefined {
  if (side < 0) return undefined;
  const long = longerOf(base, side + 1, side + 3);
  return {
    kind: "right-trap",
    at: sideAt(base, side),
    ...(long === undefined ? {} : { long: sideAt(base, long) }),
  };
}

const SIZED = `${named("side", PAIR)}${NAME_END}` as const;
/** "đáy lớn AD", "AD là đáy lớn", "AB < CD" */
const LONG_OR_SHORT = phrase`đáy ${named("size", "lớn|nhỏ")} (?:là )?${SIZED}|${SIZED}(?: là đáy ${named("size", "lớn|nhỏ")}|~${named("size", "[<>]")}~${PAIR})`;

function longerOf(base: Base, i: number, j: number): number | undefined {
  const ratio = base.ratio(sideAt(base, i), sideAt(base, j));
  if (ratio !== undefined && !isNear(ratio, 1)) return ratio > 1 ? i : j;
  for (const { size, side } of all(LONG_OR_SHORT, base.text)) {
    const named = sideOf(base, side);
    if (named < 0 || (named - i) % 2 !== 0) continue;
    const isFirst = (named - i) % 4 === 0;
    return isFirst === (size === "lớn" || size === ">") ? i : j;
  }
  return undefined;
}

/** Two sides of which each form says that they are parallel, or that they are not. */
const PARALLEL = [
  phrase`${named("one", PAIR)}~(?://|∥|song song(?: với)?)~${named("other", PAIR)}${NAME_END}`,
  phrase`(?:đáy (?:lớn|nhỏ)|nội tiếp [^.;]{3,40}đường kính|(?:hai|2|các) (?:cạnh )?đáy|đáy(?= ${PAIR}~(?:,|và)~${PAIR}${NAME_END})) (?:(?:lần lượt )?là )?${named("one", PAIR)}${NAME_END}`,
  phrase`${named("one", PAIR)}(?:~(?:,|và)~${PAIR} là (?:hai|2) (?:cạnh )?đáy| là đáy (?:lớn|nhỏ))`,
];
const NOT_PARALLEL = phrase`${either(
  `${named("one", PAIR)}~(?:∩|cắt(?: (?:đường thẳng|cạnh))?)~${named("other", PAIR)}${NAME_END}`,
  `giao điểm (?:[A-Z] )?(?:của )?${opt("(?:hai )?(?:đường thẳng|cạnh)")}${named("one", PAIR)} và ${named("other", PAIR)}${NAME_END}`,
  `${named("one", PAIR)}~(?:,|và)~${named("other", PAIR)} (?:cắt nhau|không song song)`,
)}`;

/** A side that is parallel to the opposite one, as statements about parallels, bases, meeting lines and lengths tell. */
function parallelSide(base: Base, isRight: boolean): number | undefined {
  const { text } = base;
  for (const form of PARALLEL) {
    for (const found of all(form, text)) {
      const side = sideOf(base, found.one);
      if (side >= 0) return side;
    }
  }
  for (const { one, other } of all(NOT_PARALLEL, text)) {
    const [i, j] = [sideOf(base, one), sideOf(base, other)];
    if (i >= 0 && (i + 2) % 4 === j) return i + 1;
  }
  return unequalSide(base, isRight);
}

/** Only parallel sides of a trapezoid differ surely; of two such pairs a right one needs the Pythagorean theorem. */
function unequalSide(base: Base, isRight: boolean): number | undefined {
  const differing = [0, 1].filter((i) => {
    const ratio = base.ratio(sideAt(base, i), sideAt(base, i + 2));
    return ratio !== undefined && !isNear(ratio, 1);
  });
  if (differing.length < 2) return differing[0];
  const lengths = [0, 1, 2, 3].map((i) => base.ratio(sideAt(base, i), sideAt(base, 0)) ?? 0);
  const misses = (i: number): number => {
    const [long = 0, leg = 0, short = 0, other = 0] = [0, 1, 2, 3].map((k) => lengths[(i + k) % 4]);
    return Math.abs((long - short) ** 2 - Math.abs(leg ** 2 - other ** 2));
  };
  if (isRight) return misses(0) <= misses(1) ? 0 : 1;
  return [0, 1, 2, 3].find((i) => isNear(base.ratio(sideAt(base, i), sideAt(base, i + 2)), 2));
}

const DIAMETER = phrase`(?:đường kính|đáy lớn) (?:là )?${named("side", PAIR)}${NAME_END}`;

function halfHexagon(base: Base): BaseShape {
  const told = sideOf(base, first(DIAMETER, base.text)?.side);
  const sides = [0, 1, 2, 3];
  const double = sides.find((i) =>
    sides.some((j) => isNear(base.ratio(sideAt(base, i), sideAt(base, j)), 2)),
  );
  const odd = sides.find((i) =>
    [2, 3].every((k) => isNear(base.ratio(sideAt(base, i + 1), sideAt(base, i + k)), 1)),
  );
  return { kind: "half-hex", long: sideAt(base, told >= 0 ? told : (double ?? odd ?? 3)) };
}

// ---------------------------------------------------------------------------------------------------------------
// For the solver

/** The base as far as it is fixed; what is not, the solver may change. */
export function solverBaseModel(labels: readonly string[], shape: BaseShape | undefined): BaseModel {
  const start = 0;
  if (labels.length > 4) return { kind: "regular", start };
  if (!shape || shape.kind === "iso-tri")
    return { kind: labels.length === 3 ? "tri" : "parallelogram", start };
  const { kind } = shape;
  switch (kind) {
    case "right-tri":
      return { kind, start: labels.indexOf(shape.at), iso: shape.iso };
    case "rhombus":
      return { kind, start, angle: shape.angleAt0 };
    case "right-trap": {
      const start = edgeStart(labels, ...shape.at);
      const usual = start === 3 ? 0 : (start + 3) % 4;
      return { kind, start, long: shape.long ? edgeStart(labels, ...shape.long) : usual };
    }
    case "trap":
    case "half-hex": {
      const long = edgeStart(labels, ...shape.long);
      return { kind, start: long, long };
    }
    default:
      return { kind, start };
  }
}
