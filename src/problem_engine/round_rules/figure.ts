/**
 * The layout of a figure with a cone, a cylinder or a sphere, which always stands on the z axis.
 *
 * Its points are given by numbers that are open at first, a radius, a height, the angle of a point on a circle, each with a usual
 * value. `settle` then moves them until the figure has all measures that the statement tells: a triangle that is right at
 * the apex, a chord as long as the radius. What nobody tells keeps its usual value.
 */

import { minimizeSquares } from "../../calc/least-squares";
import { add, distance, lerp, type Vec3, vec3 } from "../../common/vec3";
import { stripQuestionClauses } from "../front/clauses/questions";
import { edgePointPhrases } from "../solids/edge-points";
import { LayoutWork } from "../solids/layout-work";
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
import { ORIGIN, shareAlong } from "../space_model/geometry";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeSphereIntent,
} from "../space_model/intents3d";
import type { PointExpr } from "../space_model/solid-types";
import { listPointLabels } from "../text/labels";
import { anyCase, phrase } from "../text/phrase";

/** The open numbers. */
export type Numbers = readonly number[];
export type Size = (x: Numbers) => number;
export type Place = (x: Numbers) => Vec3;

/** Nothing but 0 when it holds. */
type Condition = (x: Numbers) => number | readonly number[];

/** What a size is told to be. */
interface Measure {
  readonly size: Size;
  /** In the unit of the statement. */
  readonly value: number;
  /** 0 for a ratio, 2 for an area, 3 for a volume; a length has none. */
  readonly dimension?: number;
  /** It decides what the figure shows, as the distance of a section does: without it there is no figure. */
  readonly isFirm?: true;
}

/** A ball, or a level circle. */
interface Round {
  readonly centre: Place;
  readonly radius: Size;
  readonly isBall?: true;
}

const [UPPER, LOWER] = [phrase`đáy trên`, phrase`đáy dưới`];
const OTHER = phrase`đáy (?:kia|còn lại|thứ hai)`;
const NAMES_BALL = anyCase`cầu|viên bi`;
const CLOSE = 1e-3;
const NEAR = 1e-7;
/** Between the sizes of a solid; one that is told to be slimmer is sketched. */
const isInProportion = (ratio: number): boolean => ratio > 0.3 && ratio < 10;
/** How often the search begins anew when it has found nothing, or points that fall together. */
const TRIES = 5;
const APART = 0.15;

export class RoundFigure {
  private readonly start: number[] = [];
  private readonly opened: Size[] = [];
  private readonly points = new Map<string, { readonly place: Place; readonly isShown: boolean }>();
  private readonly conditions: Condition[] = [];
  private readonly measures: Measure[] = [];
  private readonly proportions: Size[] = [];
  private readonly shapes: ((x: Numbers) => Intent3d)[] = [];
  private readonly joined = new Set<string>();
  private readonly rounds: Round[] = [];
  private solved: Numbers | null | undefined;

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

  /** A part of a whole: always between 0 and 1. */
  openShare(usual: number): Size {
    const odds = this.openLength(usual / (1 - usual));
    return (x) => odds(x) / (1 + odds(x));
  }

  /** The first place of a point counts. */
  put(name: string, place: Place, isShown = true): void {
    if (!this.has(name)) this.points.set(name, { place, isShown });
  }

  putOnAxis(name: string, level: Size, isShown?: boolean): void {
    this.put(name, onAxis(level), isShown);
  }

  /** Around a point that has its place. */
  addBall(center: string, radius: Size, half?: "upper" | "lower"): void {
    const [place, surfacePoint] = [this.placeOf(center)!, `auxBallRim${this.points.size}`];
    this.put(surfacePoint, (x) => add(place(x), vec3(radius(x), 0, 0)), false);
    this.add(makeSphereIntent({ center, surfacePoint, ...(half && { half }) }));
  }

  has = (name: string): boolean => this.points.has(name);

  /** Where a point will stand. */
  placeOf = (name: string): Place | undefined => this.points.get(name)?.place;

  /** The same for a point that others define: "trung điểm I của OA". */
  findPlace(name: string): Place | undefined {
    const own = this.placeOf(name);
    const told = own ? null : this.definitionOf(name, this.shownNames);
    if (!told || !evalPointExpr3D(told, this.layoutAt(this.start, 1))) return own;
    // Later points may follow this one.
    const known = this.shownNames;
    return (x) => evalPointExpr3D(told, this.layoutAt(x, 1, known)) ?? ORIGIN;
  }

  /** Puts a point somewhere on the line that it is told to lie on: "Lấy M thuộc đường sinh SB". One on the axis is left to others. */
  putOnLine(name: string): Place | undefined {
    const points = edgePointPhrases(stripQuestionClauses(this.problem)).flatMap((told) => told.points);
    const [from, to] = this.placesOf(points.find((point) => point.name === name)?.ends ?? []) ?? [];
    if (!from || !to || (this.isOnAxis(from) && this.isOnAxis(to))) return undefined;
    const share = this.openShare(0.4);
    this.put(name, (x) => lerp(from(x), to(x), share(x)));
    return this.placeOf(name);
  }

  /** Null when one of them has none. */
  placesOf(names: readonly string[]): Place[] | null {
    const places = names.flatMap((name) => this.placeOf(name) ?? []);
    return places.length === names.length ? places : null;
  }

  private get shownNames(): string[] {
    return [...this.points].filter(([, { isShown }]) => isShown).map(([name]) => name);
  }

  /** The numbers as long as nothing is told. */
  get usual(): Numbers {
    return this.start;
  }

  isOnAxis(place: Place): boolean {
    const { x, y } = place(this.start);
    return Math.hypot(x, y) < CLOSE;
  }

  addRound(round: Round): void {
    this.rounds.push(round);
  }

  /** Of the base, or of the sphere. */
  get radius(): Size {
    return this.rounds[0]!.radius;
  }

  /**
   * Which circle or ball some words mean: "đường tròn (O')", "cung AB", "mặt cầu"; without a name, the one that has one of the
   * `near` points in its plane, or for "đáy kia" the one that has none.
   */
  findRound(words: string, near: readonly string[] = []): Round | undefined {
    const names = listPointLabels(words);
    const placed = (labels: readonly string[]) =>
      labels.flatMap((label) => this.findPlace(label)?.(this.start) ?? []);
    const reaches = ({ centre, radius }: Round, p: Vec3, away: number) =>
      Math.abs(distance(p, centre(this.start)) - away * radius(this.start)) < CLOSE;
    const ofKind = this.rounds.filter(({ isBall }) => (isBall ?? false) === NAMES_BALL.test(words));
    const rounds = ofKind.length > 0 ? ofKind : this.rounds;
    const own = placed(names);
    const isArc = names.length > 1 && own.length > 1;
    const named = rounds.find((round) =>
      isArc ? own.slice(0, 2).every((p) => reaches(round, p, 1)) : own.some((p) => reaches(round, p, 0)),
    );
    const isLevelWith = ({ centre }: Round) =>
      placed(near).some(({ z }) => Math.abs(z - centre(this.start).z) < CLOSE);
    const holding = rounds.find((round) => own.some((p) => reaches(round, p, 1)));
    const isUnknown = own.length > 0 && ofKind.length > 0;
    const way = own.length > 0 ? 0 : UPPER.test(words) ? 1 : LOWER.test(words) ? -1 : 0;
    if (way !== 0)
      return rounds.toSorted((a, b) => way * (b.centre(this.start).z - a.centre(this.start).z))[0];
    const isMeant = (round: Round) => isLevelWith(round) !== OTHER.test(words);
    return named ?? holding ?? (isUnknown ? undefined : (rounds.find(isMeant) ?? rounds[0]));
  }

  require(condition: Condition): void {
    this.conditions.push(condition);
  }

  measure(measure: Measure): void {
    this.measures.push(measure);
  }

  /** A picture in which one of the two is a small part of the other would show little: it becomes a sketch. */
  keepInProportion(one: Size, other: Size): void {
    this.proportions.push((x) => one(x) / other(x));
  }

  /** A solid or a polygon, which may need what the numbers have become. */
  add(shape: Intent3d | ((x: Numbers) => Intent3d)): void {
    this.shapes.push(typeof shape === "function" ? shape : () => shape);
  }

  join(from: string, to: string): void {
    const key = [from, to].sort().join();
    if (from === to || this.joined.has(key)) return;
    this.joined.add(key);
    this.add(makeConnect3dIntent(from, to));
  }

  /** From the centre to a point, when the centre is shown. */
  joinRadius({ centre }: Round, label: string): void {
    const [name] = [...this.points].find(([, { place, isShown }]) => isShown && place === centre) ?? [];
    if (name) this.join(name, label);
  }

  // -------------------------------------------------------------------------------------------------------------

  /** The open numbers for which everything told is true; null when there are none. */
  private settle(): Numbers | null {
    if (this.solved === undefined) this.solved = this.solve();
    return this.solved;
  }

  /** Whether all that is told can be true at once. */
  get isTrue(): boolean {
    return this.settle() !== null;
  }

  private layoutAt(x: Numbers, scale: number, names = this.shownNames): SolidLayout {
    const places = new Map(names.map((name) => [name, this.points.get(name)!.place(x)]));
    return { places, base: [], edgeParams: new Map(), scale, isPyramidal: false };
  }

  private definitionOf(name: string, labels: readonly string[]): PointExpr | null {
    return resolvePointExpr(name, { text: stripQuestionClauses(this.problem), base: [], labels }, true);
  }

  /** What the statement makes of points that have a place here: "H là trung điểm của OA". */
  private definitions(): (readonly [string, PointExpr])[] {
    const names = this.shownNames;
    return names.flatMap((name) => {
      const told = this.definitionOf(
        name,
        names.filter((other) => other !== name),
      );
      return told ? [[name, told] as const] : [];
    });
  }

  /** Points that others will draw, each made of those before it: "Gọi I là trung điểm của AB, vẽ OH ⊥ SI". */
  private laterPoints(): (readonly [string, PointExpr])[] {
    const known = this.shownNames;
    const named = new Set(listPointLabels(stripQuestionClauses(this.problem)));
    const open = new Set([...named].filter((name) => !this.has(name)));
    const later: (readonly [string, PointExpr])[] = [];
    for (let count = -1; count < later.length; ) {
      count = later.length;
      for (const name of open) {
        const told = this.definitionOf(name, known);
        if (!told) continue;
        later.push([name, told]);
        known.push(name);
        open.delete(name);
      }
    }
    return later;
  }

  private solve(): Numbers | null {
    const { start, conditions, measures } = this;
    const later = this.laterPoints();
    const told = extractFigureFacts(new LayoutWork(this.problem, { flavor: "pyramid", base: [] }), [
      ...this.shownNames,
      ...later.map(([name]) => name),
    ]);
    const layoutAt = (x: Numbers, scale: number): SolidLayout => {
      const layout = this.layoutAt(x, scale);
      const places = new Map(layout.places);
      for (const [name, expression] of later) {
        const place = evalPointExpr3D(expression, { ...layout, places });
        if (place) places.set(name, place);
      }
      return { ...layout, places };
    };
    const usual = layoutAt(start, 1);
    const defined = this.definitions();
    const ordered = edgePointPhrases(stripQuestionClauses(this.problem))
      .flatMap(({ points }) => points)
      .filter(
        ({ on, name, ends }) => on === "edge" && [name, ...ends].every((label) => usual.places.has(label)),
      );
    const isPlaced = (fact: MetricConstraint) =>
      residualsOf(fact, usual).every((miss) => Number.isFinite(miss) && miss !== UNRESOLVED);
    const constraints = told.constraints.filter(isPlaced);
    // The last number is the logarithm of how many units of the statement make one of the figure.
    const missesWith = (kept: readonly Measure[]) => (x: Numbers) => {
      const layout = layoutAt(x, Math.exp(x.at(-1)!));
      return [
        ...constraints.flatMap((fact) => residualsOf(fact, layout)),
        ...conditions.flatMap((condition) => condition(x)),
        ...kept.map(({ size, value, dimension = 1 }) => Math.log(size(x) / value) + dimension * x.at(-1)!),
        ...defined.map(([name, told]) => {
          const wanted = evalPointExpr3D(told, layout);
          return wanted ? distance(wanted, layout.places.get(name)!) : 0;
        }),
        ...ordered.map(({ name, ends: [a, b] }) => {
          const [point, from, to] = [name, a, b].map((label) => layout.places.get(label)!);
          return missedEdge(point!, from!, to!);
        }),
      ];
    };
    const length = measures.find(({ dimension = 1 }) => dimension === 1);
    const scale = length ? length.value / length.size(start) : estimateScale({ ...told, constraints }, usual);
    const from = [...start, Math.log(scale)];
    const found = this.search(missesWith(measures), from);
    // Of a bare solid the sizes are no more than its look.
    const isFirm = constraints.length + conditions.length > 0 || measures.some((measure) => measure.isFirm);
    const isClear = found && this.proportions.every((ratio) => isInProportion(ratio(found)));
    return isClear || isFirm || measures.length === 0 ? found : this.search(missesWith([]), from);
  }

  private search(misses: (x: Numbers) => number[], from: Numbers): Numbers | null {
    const holds = (x: Numbers) => misses(x).every((miss) => Math.abs(miss) < NEAR);
    if (holds(from)) return from;
    let crowded: Numbers | null = null;
    for (let i = 0; i < TRIES; i += 1) {
      const shaken = from.map((value, k) => value + 0.35 * i * Math.sin(7 * i + 3 * k * k + k));
      // First near the usual figure, then exactly.
      const near = minimizeSquares(misses, shaken, { steps: 30, pull: 0.002 });
      const exact = minimizeSquares(misses, near, { steps: 50 });
      if (!holds(exact)) continue;
      if (this.isSpreadOut(exact)) return exact;
      crowded ??= exact;
    }
    return crowded;
  }

  private isSpreadOut(x: Numbers): boolean {
    const places = [...this.layoutAt(x, 1).places.values()];
    return places.every((p, i) => places.slice(i + 1).every((q) => distance(p, q) > APART));
  }

  /** The points first, then the solids, then what is drawn on them. */
  steps(): Intent3d[] {
    const x = this.settle() ?? this.start;
    const points = [...this.points].map(([name, { place, isShown }]) => {
      const { x: px, y, z } = place(x);
      return makeAddPoint3dIntent(name, { kind: "free", x: px, y, z }, isShown ? undefined : false);
    });
    return [...points, ...this.shapes.map((shape) => shape(x))];
  }
}

/** How far beyond the ends of an edge a point of its line is, in parts of the edge. */
function missedEdge(point: Vec3, from: Vec3, to: Vec3): number {
  const share = shareAlong(point, from, to);
  return Math.max(0, -share, share - 1);
}

export const fixed =
  (x: number, y: number, z: number): Place =>
  () =>
    vec3(x, y, z);

export const between =
  (from: Place, to: Place): Size =>
  (x) =>
    distance(from(x), to(x));

/** On the circle about the axis at a level. */
export const onCircle =
  (radius: Size, angle: Size, level: Size): Place =>
  (x) =>
    vec3(radius(x) * Math.cos(angle(x)), radius(x) * Math.sin(angle(x)), level(x));
export const onAxis =
  (level: Size): Place =>
  (x) =>
    vec3(0, 0, level(x));
