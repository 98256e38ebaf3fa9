/**
 * The layout of a figure with a cone, a cylinder or a sphere, which always stands on the z axis.
 *
 * Its points are given by numbers that are open at first, a radius, a height, the angle of a point on a circle, each with a usual
 * value. `settle` then moves them until the figure has all measures that the statement tells: a triangle that is right at
 * the apex, a chord as long as the radius. What nobody tells keeps its usual value.
 */
import { distance, type Vec3, vec3 } from "../../common/vec3";
import { stripQuestionClauses } from "../front/questions";
import { LayoutWork } from "../solids/layout-work";
import { minimizeSquares } from "../solids/least-squares";
import type { MetricConstraint } from "../solids/metric-facts";
import { resolvePointExpr } from "../solids/point-definitions";
import {
  estimateScale,
  evalPointExpr3D,
  residualsOf,
  type SolidLayout,
  UNRESOLVED,
} from "../solids/residuals";
import { extractFigureFacts } from "../solids/solid-facts";
import type { PointExpr } from "../solids/types";
import { normalizeLabel } from "../space_scene/intent-names";
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_scene/intents3d";

/** The open numbers. */
export type Numbers = readonly number[];
export type Size = (x: Numbers) => number;
export type Place = (x: Numbers) => Vec3;

/** 0 when it holds. `unit` is the length of the statement's unit in the figure. */
export type Condition = (x: Numbers, unit: number) => number;

const NEAR = 1e-7;

export class RoundFigure {
  private readonly start: number[] = [];
  private readonly opened: Size[] = [];
  private readonly points = new Map<string, { readonly place: Place; readonly isShown: boolean }>();
  private readonly conditions: Condition[] = [];
  private readonly shapes: ((x: Numbers) => Intent3d)[] = [];
  private readonly joined = new Set<string>();
  private solved: Numbers | undefined;
  /** Whether all that is told can be true at once, once the figure is settled. */
  isTrue = true;

  constructor(readonly problem: string) {}

  /** An angle or a level, which may have any value. */
  open(usual: number): Size {
    const i = this.start.push(usual) - 1;
    const size: Size = (x) => x[i]!;
    this.opened.push(size);
    return size;
  }

  /** Begins the search for an open number where another value lies; both may still move. */
  beginAt(open: Size, value: Size): void {
    const i = this.opened.indexOf(open);
    if (i >= 0) this.start[i] = value(this.start);
  }

  /** A length: always above 0. */
  openLength(usual: number): Size {
    const logarithm = this.open(Math.log(usual));
    return (x) => Math.exp(logarithm(x));
  }

  /** The first place of a point counts. */
  put(name: string, place: Place, isShown = true): void {
    const key = normalizeLabel(name);
    if (!this.points.has(key)) this.points.set(key, { place, isShown });
  }

  has = (name: string): boolean => this.points.has(normalizeLabel(name));

  /** Where a point will stand. */
  placeOf = (name: string): Place | undefined => this.points.get(normalizeLabel(name))?.place;

  get shownNames(): string[] {
    return [...this.points].filter(([, { isShown }]) => isShown).map(([name]) => name);
  }

  require(condition: Condition): void {
    this.conditions.push(condition);
  }

  /** A solid or a polygon, which may need what the numbers have become. */
  add(shape: Intent3d | ((x: Numbers) => Intent3d)): void {
    this.shapes.push(typeof shape === "function" ? shape : () => shape);
  }

  join(from: string, to: string): void {
    const key = [from, to].map(normalizeLabel).sort().join();
    if (normalizeLabel(from) === normalizeLabel(to) || this.joined.has(key)) return;
    this.joined.add(key);
    this.add(makeConnect3dIntent(from, to));
  }

  isJoined = (from: string, to: string): boolean =>
    this.joined.has([from, to].map(normalizeLabel).sort().join());

  // -------------------------------------------------------------------------------------------------------------

  /** The open numbers for which everything told is true; the usual ones when there are none. */
  settle(): Numbers {
    this.solved ??= this.solve();
    return this.solved;
  }

  private layoutAt(x: Numbers, scale: number): SolidLayout {
    const shown = [...this.points].filter(([, { isShown }]) => isShown);
    const places = new Map(shown.map(([name, { place }]) => [name, place(x)]));
    return { places, base: [], edgeParams: new Map(), scale, isPyramidal: false };
  }

  /** What the statement makes of points that have a place here: "H là trung điểm của OA". */
  private definitions(): (readonly [string, PointExpr])[] {
    const text = stripQuestionClauses(this.problem);
    const names = this.shownNames;
    return names.flatMap((name) => {
      const labels = names.filter((other) => other !== name);
      const told = resolvePointExpr(name, { text, base: [], labels }, true);
      return told ? [[name, told] as const] : [];
    });
  }

  private solve(): Numbers {
    const { start, conditions } = this;
    const told = extractFigureFacts(
      new LayoutWork(this.problem, { flavor: "pyramid", base: [] }),
      this.shownNames,
    );
    const usual = this.layoutAt(start, 1);
    const defined = this.definitions();
    const isPlaced = (fact: MetricConstraint) =>
      residualsOf(fact, usual).every((miss) => Number.isFinite(miss) && miss !== UNRESOLVED);
    const constraints = told.constraints.filter(isPlaced);
    if (constraints.length + conditions.length + defined.length === 0) return start;
    const misses = (x: Numbers): number[] => {
      const unit = Math.exp(-x.at(-1)!);
      const layout = this.layoutAt(x, 1 / unit);
      return [
        ...constraints.flatMap((fact) => residualsOf(fact, layout)),
        ...conditions.map((condition) => condition(x, unit)),
        ...defined.map(([name, told]) => {
          const wanted = evalPointExpr3D(told, layout);
          return wanted ? distance(wanted, layout.places.get(name)!) : 0;
        }),
      ];
    };
    const scale = estimateScale({ ...told, constraints }, usual);
    const first = [...start, Math.log(scale)];
    // First near the usual figure, then exactly.
    const near = minimizeSquares(misses, first, { steps: 40, pull: 0.002 });
    const exact = minimizeSquares(misses, near, { steps: 80 });
    this.isTrue = misses(exact).every((miss) => Math.abs(miss) < NEAR);
    return this.isTrue ? exact : start;
  }

  /** The points first, then the solids, then what is drawn on them. */
  steps(): Intent3d[] {
    const x = this.settle();
    const points = [...this.points].map(([name, { place, isShown }]) => {
      const { x: px, y, z } = place(x);
      return makeAddPoint3dIntent(
        name,
        { kind: "free", x: px, y, z },
        ...(isShown ? [] : ([false] as const)),
      );
    });
    return [...points, ...this.shapes.map((shape) => shape(x))];
  }
}

export const fixed =
  (x: number, y: number, z: number): Place =>
  () =>
    vec3(x, y, z);

/** On the circle about the axis at a level. */
export const onCircle =
  (radius: Size, angle: Size, level: Size): Place =>
  (x) =>
    vec3(radius(x) * Math.cos(angle(x)), radius(x) * Math.sin(angle(x)), level(x));
export const onAxis =
  (level: Size): Place =>
  (x) =>
    vec3(0, 0, level(x));
