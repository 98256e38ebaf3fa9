/**
 * Gives a solid the measures that its statement tells. The solid is described by a few numbers (the form of its base, where
 * the apex or top stands, points on edges), and these are moved until all facts hold.
 *
 * One start may lead to a flat or folded solid, or nowhere: ten fixed ones are tried in turn, and the first that ends in a
 * solid worth drawing counts.
 */

import { minimizeSquares } from "../../calc/least-squares";
import { clamp } from "../../common/number";
import { cross, distance, length, sub, type Vec3, vec3 } from "../../common/vec3";
import { centroid3D, normalOf } from "../space_model/geometry";
import type { BaseModel, SolidSkeleton } from "../space_model/solid-types";
import { onCircle } from "./base-shape";
import { dimensionOf, type FreeEdgePoint, isSize, type SolidFacts } from "./metric-facts";
import { allResiduals, type SolidLayout, worstResidual } from "./residuals";

interface SolvedLayout {
  /** Centred, and of a size to be drawn. */
  readonly places: ReadonlyMap<string, Vec3>;
  readonly edgeParams: ReadonlyMap<string, number>;
}

// ---------------------------------------------------------------------------------------------------------------
// Bases

type Corner = readonly [x: number, y: number];

/** One side of length 1 lies on the x axis; what else is open depends on the parameters. */
interface BaseForm {
  /** From a size, an offset and a number for an angle. */
  readonly start: (size: number, offset: number, turn: number) => number[];
  readonly corners: (parameters: readonly number[]) => readonly Corner[];
}

const fixed = (...corners: Corner[]): BaseForm => ({ start: () => [], corners: () => corners });

/** Sizes go by their logarithm, so that they stay above 0. */
const sizeOf = (parameter = 0): number => Math.exp(clamp(parameter, -3, 3));
const sigmoid = (x: number): number => 1 / (1 + Math.exp(-clamp(x, -20, 20)));
/** The far side is as long as `width`, and begins at x and y. */
const trapezoid = (x: number, y: number, width = 1): readonly Corner[] => [
  [0, 0],
  [1, 0],
  [x + width, y],
  [x, y],
];
const rhombus = (angle: number) => trapezoid(Math.cos(angle), Math.sin(angle));
const R3 = Math.sqrt(3);

const FORMS: Record<Exclude<BaseModel["kind"], "regular" | "right-trap">, BaseForm> = {
  "equi-tri": fixed([0, 0], [1, 0], [0.5, R3 / 2]),
  "right-tri": {
    start: (size) => [Math.log(size)],
    corners: ([height]) => [
      [0, 0],
      [1, 0],
      [0, sizeOf(height)],
    ],
  },
  tri: {
    start: (size, offset) => [offset, Math.log(size)],
    corners: ([x = 0, height]) => [
      [0, 0],
      [1, 0],
      [x, sizeOf(height)],
    ],
  },
  square: fixed(...trapezoid(0, 1)),
  rectangle: {
    start: (size) => [Math.log(size)],
    corners: ([width]) => trapezoid(0, sizeOf(width)),
  },
  rhombus: {
    start: (_, __, turn) => [turn],
    corners: ([turn = 0]) => rhombus(0.25 + (Math.PI - 0.5) * sigmoid(turn)),
  },
  parallelogram: {
    start: (size, offset) => [offset, Math.log(size)],
    corners: ([x = 0, height]) => trapezoid(x, sizeOf(height)),
  },
  trap: {
    start: (size, offset) => [offset, Math.log(0.6), Math.log(size)],
    corners: ([x = 0, width, height]) => trapezoid(x, sizeOf(height), sizeOf(width)),
  },
  "half-hex": fixed(...trapezoid(0.25, R3 / 4, 0.5)),
  "general-quad": {
    start: (size, offset) => [1 + offset, Math.log(size), offset, Math.log(0.9 * size)],
    corners: ([x = 0, height, x2 = 0, height2]) => [
      [0, 0],
      [1, 0],
      [x, sizeOf(height)],
      [x2, sizeOf(height2)],
    ],
  },
};

/** `width` is where the side after the upright one starts from, against the side before it. */
const rightTrapezoid = (width: number): BaseForm => ({
  start: (size, offset) => [Math.log(size * Math.max(1, width) * 0.7), Math.log(width) + 0.4 * offset],
  corners: ([height, side]) => [
    [0, 0],
    [0, sizeOf(height)],
    [sizeOf(side), sizeOf(height)],
    [1, 0],
  ],
});

function regularPolygon(count: number): BaseForm {
  const radius = 0.5 / Math.sin(Math.PI / count);
  const corners = Array.from({ length: count }, (_, i) => onCircle(radius, -90 + ((i - 0.5) * 360) / count));
  return fixed(...corners.map(({ x, y }): Corner => [x - corners[0]!.x, y - corners[0]!.y]));
}

function formOf(model: BaseModel, count: number): BaseForm {
  if (model.kind === "regular") return regularPolygon(count);
  if (model.kind === "right-trap") return rightTrapezoid(model.long === (model.start + 1) % 4 ? 1.7 : 0.5);
  if (model.kind === "right-tri" && model.iso) return fixed([0, 0], [1, 0], [0, 1]);
  if (model.kind === "rhombus" && model.angle && model.angle > 5 && model.angle < 175)
    return fixed(...rhombus((model.angle * Math.PI) / 180));
  return FORMS[model.kind];
}

// ---------------------------------------------------------------------------------------------------------------
// The solid as a row of numbers

/** `apex` is where the apex stands, `top` how far a top is shifted. */
type Start = readonly [
  scale: number,
  size: number,
  offset: number,
  turn: number,
  apex: Corner,
  top: Corner,
  height: number,
];

const STARTS: readonly Start[] = [
  [1, 0.85, 0.25, 0, [0.5, 0.45], [0, 0], 1.2],
  [1, 1.8, 0, -0.8, [0, 0], [-0.35, 0.2], 0.9],
  [0.5, 0.45, -0.3, 0.8, [0.5, 0.5], [0.3, -0.2], 1.4],
  [2, 1.3, 0.4, -0.4, [1.2, 0.8], [0.4, 0.3], 0.7],
  [1, 0.65, 0.15, 0.4, [0, 0.8], [-0.4, -0.3], 1.6],
  [1.5, 2.4, 0, -1.2, [0.5, -0.3], [0, 0], 1],
  [0.7, 1, -0.2, 1.1, [0.8, 0.2], [0.2, 0.4], 1.8],
  [1, 0.5, 0.3, 0, [0.3, 0.3], [-0.2, 0.3], 0.5],
  [1, 1, 0, 0, [-0.5, -0.4], [-0.3, -0.2], 1.1],
  [1.2, 0.9, -0.2, 0.3, [-0.3, 0.6], [0.3, -0.4], 1],
];
/** A point somewhat before the middle of its edge. */
const EDGE_START = -0.3;

/** The top of a frustum changes its size slowly: only as far as the facts ask for it. */
const RATIO_PACE = 0.25;

class SolidModel {
  private readonly form: BaseForm;
  private readonly guess: number;

  constructor(
    readonly skeleton: SolidSkeleton,
    readonly facts: SolidFacts,
    private readonly frustumRatio: number,
  ) {
    this.form = formOf(facts.baseModel, skeleton.base.length);
    this.guess = lengthGuess(facts);
  }

  starts(): number[][] {
    const { apex } = this.skeleton;
    return STARTS.map(([scale, size, offset, turn, apexAt, topShift, height]) => [
      ...(this.facts.hasScale ? [Math.log(scale)] : []),
      ...this.form.start(size, offset, turn),
      ...(apex ? apexAt : topShift),
      Math.log(height),
      ...(this.frustumRatio < 1 ? [0] : []),
      ...this.facts.freeEdges.map(() => EDGE_START),
    ]);
  }

  layoutAt(parameters: readonly number[]): SolidLayout {
    const { base, apex, top = [] } = this.skeleton;
    const { baseModel, freeEdges, hasScale } = this.facts;
    const rest = [...parameters];
    const scale = hasScale ? this.guess * Math.exp(clamp(rest.shift() ?? 0, -6, 6)) : 1;
    const corners = this.form.corners(rest.splice(0, this.form.start(1, 0, 0).length));
    const [x = 0, y = 0, height] = rest.splice(0, 3);
    const z = sizeOf(height);
    const ratio = this.frustumRatio < 1 ? this.frustumRatio * sizeOf(RATIO_PACE * (rest.shift() ?? 0)) : 1;

    const ground = base.map((_, i) => {
      const [cornerX, cornerY] = corners[(i - baseModel.start + base.length) % base.length]!;
      return vec3(cornerX, cornerY, 0);
    });
    const middle = centroid3D(ground);
    const above = (corner: Vec3): Vec3 =>
      vec3(middle.x + ratio * (corner.x - middle.x) + x, middle.y + ratio * (corner.y - middle.y) + y, z);
    return {
      places: new Map([
        ...base.map((label, i) => [label, ground[i]!] as const),
        ...(apex ? [[apex, vec3(x, y, z)] as const] : []),
        ...top.map((label, i) => [label, above(ground[i]!)] as const),
      ]),
      base,
      edgeParams: new Map(freeEdges.map((edge, i) => [edge.name, edgeParam(edge, rest[i] ?? 0)])),
      scale,
      isPyramidal: apex !== undefined,
    };
  }
}

const edgeParam = ({ allowOutside }: FreeEdgePoint, parameter: number): number =>
  allowOutside ? -3 + 6 * sigmoid(parameter) : 0.02 + 0.96 * sigmoid(parameter);

function lengthGuess({ constraints }: SolidFacts): number {
  const lengths = constraints.filter(({ kind }) => kind === "length");
  const sizes = (lengths.length > 0 ? lengths : constraints)
    .filter(isSize)
    .map((size) => size.value ** (1 / dimensionOf(size)));
  return Math.max(1e-4, sizes.length > 0 ? sizes.reduce((sum, value) => sum + value, 0) / sizes.length : 1);
}

// ---------------------------------------------------------------------------------------------------------------
// Search

/** How many times the longest line of a solid may be as long as its shortest edge or its height. */
const SLIMMEST = 30;
const NUDGES = [0.05, -0.05, 0.15, -0.15];

/** Null when no start leads to a solid that meets the facts. `frustumRatio` is that of top to base where the facts leave it open. */
export function solveSolidLayout(
  skeleton: SolidSkeleton,
  facts: SolidFacts,
  frustumRatio = 1,
): SolvedLayout | null {
  if (facts.constraints.length === 0) return null;
  const model = new SolidModel(skeleton, facts, frustumRatio);
  const residualsAt = (x: readonly number[]) => allResiduals(facts, model.layoutAt(x));
  const search = (from: readonly number[], pull: number, steps: number): number[] =>
    minimizeSquares(residualsAt, minimizeSquares(residualsAt, from, { pull, steps }), { steps: 40 });

  let nearest: { miss: number; x: number[] } | null = null;
  for (const from of model.starts()) {
    const x = search(from, 0.001, 35);
    const found = judge(model, x);
    if ("places" in found) return found;
    if (!nearest || found.miss < nearest.miss) nearest = { miss: found.miss, x };
  }
  if (!nearest || nearest.miss >= 0.01) return null;
  for (const [i, by] of NUDGES.entries()) {
    const from = nearest.x.map((value, k) => ((k + i) % 2 === 0 ? value + by : value - by));
    const found = judge(model, search(from, 1e-4, 30));
    if ("places" in found) return found;
  }
  return null;
}

// ---------------------------------------------------------------------------------------------------------------
// Whether the result is worth drawing

const ENOUGH = 1e-5;

function judge(model: SolidModel, x: readonly number[]): SolvedLayout | { readonly miss: number } {
  const { skeleton, facts } = model;
  const layout = model.layoutAt(x);
  const miss = worstResidual(facts.constraints, layout);
  const isSolid =
    miss < ENOUGH &&
    facts.freeEdges.every((edge) => isInPlace(edge, layout)) &&
    isWellFormed(skeleton, layout);
  const places = isSolid ? toDrawing(skeleton, layout) : null;
  return places ? { places, edgeParams: layout.edgeParams } : { miss };
}

/** Clear of the ends of its edge, and not at the limit of what may be reached. */
function isInPlace({ name, allowOutside }: FreeEdgePoint, { edgeParams }: SolidLayout): boolean {
  const t = edgeParams.get(name) ?? 0;
  if (!allowOutside) return t > 0.02 && t < 0.98;
  return Math.abs(t) < 2.95 && Math.abs(t) > 0.02 && Math.abs(t - 1) > 0.02;
}

const heightOf = ({ apex, top = [] }: SolidSkeleton, { places }: SolidLayout): number =>
  Math.min(...(apex ? [apex] : top).map((label) => places.get(label)?.z ?? 0), Number.MAX_VALUE);

/** Neither flat nor folded, and no part too small to be seen. */
function isWellFormed(skeleton: SolidSkeleton, layout: SolidLayout): boolean {
  const { base, apex, top = [] } = skeleton;
  const points = [...layout.places.values()];
  const gaps = points.flatMap((p, i) => points.slice(i + 1).map((q) => distance(p, q)));
  const size = Math.max(...gaps);
  const height = heightOf(skeleton, layout);
  if (!(size > 1e-6) || !(Math.min(height, ...gaps) * SLIMMEST > size && height < 1e9)) return false;

  const corners = base.map((label) => layout.places.get(label)!);
  const at = (i: number) => corners[i % corners.length]!;
  const sides = corners.map((corner, i) => sub(at(i + 1), corner));
  const turns = sides.map((side, i) => cross(side, sides[(i + 1) % sides.length]!).z);
  const isConvex = turns.every((turn) => turn * turns[0]! > 0 && Math.abs(turn) > 1e-5 * size * size);
  const area = Math.abs(corners.reduce((sum, corner, i) => sum + cross(corner, at(i + 1)).z, 0)) / 2;
  const width = Math.max(...corners.flatMap((p) => corners.map((q) => distance(p, q))));
  if (!isConvex || area < 0.008 * width * width) return false;
  return corners.every((corner, i) => {
    const above = layout.places.get(apex ?? top[i] ?? "");
    return above !== undefined && length(normalOf(corner, at(i + 1), above)) > 1e-4 * size * size;
  });
}

/** Of the base, from its middle to the farthest corner. */
const RADIUS = 1.65;
const TALLEST = 3.6;

function toDrawing(skeleton: SolidSkeleton, layout: SolidLayout): ReadonlyMap<string, Vec3> | null {
  const corners = skeleton.base.map((label) => layout.places.get(label)!);
  const middle = centroid3D(corners);
  const points = [...layout.places.values()];
  const size = Math.max(...points.flatMap((p) => points.map((q) => distance(p, q))));
  const height = heightOf(skeleton, layout);
  let ratio = RADIUS / Math.max(1e-6, ...corners.map((corner) => distance(corner, middle)));
  if (height * ratio > TALLEST) ratio = TALLEST / height;
  if (height * ratio < 0.7 && size * ratio < TALLEST) ratio = Math.min(TALLEST / size, 0.9 / height);
  if (height * ratio <= 0.25) return null;
  const draw = ({ x, y, z }: Vec3) => vec3((x - middle.x) * ratio, (y - middle.y) * ratio, z * ratio);
  return new Map([...layout.places].map(([label, place]) => [label, draw(place)]));
}
