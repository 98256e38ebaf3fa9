/**
 * The metric facts of a solid statement as conditions on a layout: lengths, angles, what is perpendicular, where points
 * project to, areas and heights. A layout that meets them all is a true drawing; the solver searches for one.
 *
 * Lengths are in the statement's unit letter, which counts as 1; angles are kept as cosines and sines.
 */

import type { BaseModel, PointExpr } from "../space_model/solid-types";
import { listPointLabels } from "../text/labels";
import { first, named, phrase } from "../text/phrase";
import { solverBaseModel } from "./base-detection";
import { isFacePlane, namesBase } from "./fact-words";
import type { LayoutWork } from "./layout-work";
import { evalLengthExprInVar, hasUnitLetter, unitLetterOf } from "./length-formulas";
import { type PointContext, parseDefinitionPhrase, resolvePointExpr } from "./point-definitions";
import { linesOnPlanes } from "./relations";

/** Three points. */
export type FactPlane = readonly [PointExpr, PointExpr, PointExpr];
export type Line = readonly [PointExpr, PointExpr];

export const sidesOf = (corners: readonly PointExpr[]): Line[] =>
  corners.map((corner, i) => [corner, corners[(i + 1) % corners.length]!]);

/** A length, an area or a volume in the figure. */
export type Measure =
  /** "square" is the area of the square on a line. */
  | { readonly kind: "length" | "square"; readonly line: Line }
  /** From a point or a line to a line or a plane, each by its points. */
  | { readonly kind: "distance"; readonly from: readonly PointExpr[]; readonly to: readonly PointExpr[] }
  | { readonly kind: "faceArea"; readonly face: FactPlane }
  /** Of the apex or the top face over the base. */
  | { readonly kind: "prismHeight" }
  /** Of the whole solid. */
  | { readonly kind: "volume" }
  /** Of a tetrahedron. */
  | { readonly kind: "cornerVolume"; readonly apex: PointExpr; readonly face: FactPlane }
  | { readonly kind: "total"; readonly parts: readonly Measure[] };

const DIMENSIONS = {
  length: 1,
  distance: 1,
  prismHeight: 1,
  square: 2,
  faceArea: 2,
  volume: 3,
  cornerVolume: 3,
};

/** 1 for lengths, 2 for areas, 3 for volumes. */
export const dimensionOf = (measure: Measure): number =>
  measure.kind === "total" ? dimensionOf(measure.parts[0]!) : DIMENSIONS[measure.kind];

/** Facts that fix the size of the figure, not only its shape. */
type MeasuredSize = Measure & { readonly value: number };

export type MetricCondition =
  /** The line is `ratio` times as long as the other. */
  | { readonly kind: "lengthEq"; readonly line: Line; readonly other: Line; readonly ratio: number }
  /** The same of any two measures. */
  | { readonly kind: "sizeEq"; readonly one: Measure; readonly other: Measure; readonly ratio: number }
  /** All conditions of one of the cases hold: a triangle is right, wherever. */
  | { readonly kind: "anyOf"; readonly cases: readonly (readonly MetricCondition[])[] }
  /** Each line is the same part of the one beside it. */
  | { readonly kind: "ratioEq"; readonly ratios: readonly (readonly [Line, Line])[] }
  | { readonly kind: "perpLines" | "parallelLines"; readonly line: Line; readonly other: Line }
  /** The points times their weights add up to nothing; so do the weights. */
  /** Supplements are not told apart. */
  | { readonly kind: "lineLineAngle"; readonly line: Line; readonly other: Line; readonly cosine: number }
  /** The vertex stands in the middle. */
  | { readonly kind: "vertexAngle"; readonly points: FactPlane; readonly cosine: number }
  /** Of two angles, each with its vertex in the middle. */
  | { readonly kind: "sameAngle"; readonly points: FactPlane; readonly other: FactPlane }
  | { readonly kind: "linePerpPlane"; readonly line: Line; readonly plane: FactPlane }
  | { readonly kind: "linePlaneAngle"; readonly line: Line; readonly plane: FactPlane; readonly sine: number }
  | { readonly kind: "planePerpPlane"; readonly plane: FactPlane; readonly other: FactPlane }
  | {
      readonly kind: "planePlaneAngle";
      readonly plane: FactPlane;
      readonly other: FactPlane;
      readonly cosine: number;
    }
  /** Between the half-planes of two points along an edge; the sign counts. */
  | {
      readonly kind: "dihedral";
      readonly edge: Line;
      readonly sides: Line;
      readonly cosine: number;
    }
  /** All side faces lean the same way against the base. */
  | { readonly kind: "equalBaseDihedrals"; readonly apex: string; readonly base: readonly string[] }
  /** A sphere touches all faces of a prism: it is as high as the circle in its base is wide. */
  | { readonly kind: "holdsSphere" }
  | MeasuredSize
  | {
      readonly kind: "projFoot";
      readonly point: PointExpr;
      readonly foot: PointExpr;
      readonly plane: FactPlane;
    };

/** A condition with the words that it was read from; "" when it follows from the solid's name or from the hints. */
export type MetricConstraint = MetricCondition & { readonly span: string };

/** A point on an edge that the statement fixes by a condition: the solver finds its place. */
export interface FreeEdgePoint {
  readonly name: string;
  readonly a: string;
  readonly b: string;
  readonly span: string;
  /** It may lie on the line beyond the edge. */
  readonly allowOutside: boolean;
}

export interface SolidFacts {
  readonly baseModel: BaseModel;
  readonly constraints: readonly MetricConstraint[];
  readonly freeEdges: readonly FreeEdgePoint[];
  /** Whether some fact tells a size. */
  readonly hasScale: boolean;
}

// ---------------------------------------------------------------------------------------------------------------

/** What the readers of facts share: the points of the statement, its unit, and the facts found so far. */
export class FactWork {
  readonly text: string;
  readonly base: readonly string[];
  readonly apex: string | undefined;
  readonly top: readonly string[];
  /** The points from which all others are built: base, apex, top. */
  readonly labels: readonly string[];
  readonly constraints: MetricConstraint[] = [];
  readonly freeEdges: FreeEdgePoint[] = [];
  baseModel: BaseModel;
  private readonly unit: string;
  private readonly isPlaced: boolean;
  /** What the statement makes of each label; many facts speak of the same ones. */
  private readonly defined = new Map<string, PointExpr | null>();

  /** `placed` are more points that have a place of their own, whatever defines them. */
  constructor(
    readonly layout: LayoutWork,
    placed: readonly string[] = [],
  ) {
    const { text, base, apex, top, toldShape } = layout;
    this.isPlaced = placed.length > 0;
    this.text = text;
    this.base = base;
    this.apex = apex;
    this.top = top;
    this.labels = [...new Set([...layout.vertices, ...top, ...placed])];
    this.unit = unitLetterOf(text);
    this.baseModel = solverBaseModel(base, toldShape);
  }

  /** The vertices of the solid. */
  get solid(): readonly string[] {
    return [...this.layout.vertices, ...this.top];
  }

  /** A prism or box whose top has as many corners as its base. */
  get hasTop(): boolean {
    return this.top.length > 0 && this.top.length === this.base.length;
  }

  get basePlane(): FactPlane {
    const [a = "", b = "", c = ""] = this.base;
    return [a, b, c];
  }

  add(span: string, ...conditions: readonly MetricCondition[]): void {
    this.constraints.push(...conditions.map((condition) => ({ ...condition, span })));
  }

  /** All lines are as long as the first. */
  addEqual(span: string, [first, ...others]: readonly Line[]): void {
    if (!first) return;
    this.add(span, ...others.map((line) => ({ kind: "lengthEq", line, other: first, ratio: 1 }) as const));
  }

  private contextOf(labels: readonly string[]): PointContext {
    const sought = new Map(
      this.freeEdges.map(({ name, a, b }): [string, PointExpr] => [name, { freeEdge: [name, a, b] }]),
    );
    return { text: this.text, base: this.base, labels, sought };
  }

  /** A vertex, a point that the statement defines, or one on a free edge. */
  point(name: string): PointExpr | null {
    if (this.labels.includes(name)) return name;
    const free = this.freeEdges.find((one) => one.name === name);
    if (free) return { freeEdge: [free.name, free.a, free.b] };
    const known = this.defined.get(name);
    if (known !== undefined) return known;
    const point =
      resolvePointExpr(name, this.contextOf(this.base), true) ??
      resolvePointExpr(name, this.contextOf(this.labels), true) ??
      this.footCalled(name);
    this.defined.set(name, point);
    return point;
  }

  /** "SO ⊥ (ABCD)" names the point that the solid is known to stand over. */
  private footCalled(name: string): PointExpr | null {
    const { hints } = this.layout;
    const { vertex, foot } = this.apex ? { vertex: this.apex, foot: hints.apexFoot } : (hints.topFoot ?? {});
    const isTold = linesOnPlanes(this.text).some(
      ({ line, plane }) => line.includes(name) && line.includes(vertex ?? "") && this.isBasePlane(plane),
    );
    return (isTold && foot) || null;
  }

  /** The points of labels that all differ, or null when one is unknown. */
  points(labels: readonly string[]): PointExpr[] | null {
    if (new Set(labels).size < labels.length) return null;
    const points = labels.map((label) => this.point(label));
    return points.every((point) => point !== null) ? points : null;
  }

  line([a, b]: readonly [string, string]): Line | null {
    const [p, q] = this.points([a, b]) ?? [];
    return p && q ? [p, q] : null;
  }

  /** "đáy", "(SAB)", "mặt bên SBC" */
  plane(text: string): FactPlane | null {
    if (namesBase(text, this.base) && !listPointLabels(text).some((label) => this.top.includes(label)))
      return this.base.length > 2 ? this.basePlane : null;
    const points = [...new Set(listPointLabels(text))].flatMap((label) => this.point(label) ?? []);
    const [a, b, c] = points;
    return a && b && c ? [a, b, c] : null;
  }

  isBasePlane(text: string): boolean {
    return isFacePlane(text, this.base);
  }

  /** The point that a phrase names or defines: "trung điểm H của AB", "điểm H". */
  pointFrom(phrases: readonly string[]): PointExpr | null {
    for (const told of phrases) {
      const label = (first(PUT_ON_EDGE, told) ?? first(LAST_LABEL, told))?.label;
      const free = this.freeEdges.find(({ name }) => label === name);
      // What has a place is taken from there, not built anew from the base.
      const point =
        (free && this.point(free.name)) ??
        (this.isPlaced ? null : parseDefinitionPhrase(told, this.contextOf(this.base))) ??
        parseDefinitionPhrase(told, this.contextOf(this.labels));
      if (point) return point;
    }
    return null;
  }

  length(text: string): number | null {
    return evalLengthExprInVar(text, this.unit);
  }

  /** An area or volume counts only when it is told like the lengths: "3a²" beside "2a", "12" beside "2". */
  size(text: string, dimension: number): number | null {
    const plain = text.replace(/\^?([23])(?<=[m^][23])/g, (_, power) => (power === "2" ? "²" : "³"));
    if (dimension === 1) return /[²³]/.test(plain) ? null : this.length(plain);
    const power = dimension === 2 ? "²" : "³";
    const isAlike = plain.includes(this.unit + power) || !hasUnitLetter(this.text, this.unit);
    return isAlike ? evalLengthExprInVar(plain, this.unit) : null;
  }
}

/** "điểm H thuộc cạnh AB" */
const PUT_ON_EDGE = phrase`^~(?:(?:một )?điểm )?${named("label", "[A-Z]'?")} (?:thuộc|(?:nằm )?trên)(?!\p{L})`;
const LAST_LABEL = phrase`(?<![A-Z'])${named("label", "[A-Z]'?")}~$`;

export type FactReader = (work: FactWork) => void;

export const isSize = <Fact extends MetricCondition>(fact: Fact): fact is Fact & MeasuredSize =>
  "value" in fact;

/** An area or a volume. */
export const isBulk = (fact: MetricCondition): boolean => isSize(fact) && dimensionOf(fact) > 1;
