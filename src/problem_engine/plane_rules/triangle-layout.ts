/**
 * Places the corners of a triangle so that it has the stated sides, angles, altitude and medians.
 *
 * The facts are completed step by step (Pythagoras, Apollonius, the laws of sines and cosines) until all three sides
 * are known. Facts that contradict each other give no layout: the caller then falls back to a looser one.
 *
 * A variant names its corners by place, not by letter: "right-at-B" has its right angle at the second label.
 */

import {
  type Angles,
  parseSideInequalities,
  readSideChain,
  type SideLengths,
  type SideOrder,
  type TriangleLengthFacts,
} from "../plane_facts/triangle-facts";
import type { Coord, Coords } from "../plane_model/intents";
import { defaultTriangleCoords } from "../plane_model/templates";
import { sortedPairKey } from "../text/labels";
import { degToRad, radToDeg } from "../text/lengths";
import { first, named, phrase } from "../text/phrase";

export type Triple = readonly [string, string, string];

/** By the place of the right angle. */
export const RIGHT_VARIANTS = ["right-at-A", "right-at-B", "right-at-C"];
/** By the place of the apex; the name tells the base. */
export const ISOSCELES_VARIANT_BY_APEX = ["isoceles-BC", "isoceles-CA", "isoceles-AB"];

/** The longest side of a triangle that is laid out from its facts. */
const SIZE = 5;
/** Between two known sides when nothing fixes the third. */
const OPEN_ANGLE = 70;
/** Stated lengths are rounded; beyond this they contradict each other. */
const ROUNDING = 0.02;

const close = (a: number, b: number, tolerance: number): boolean => Math.abs(a - b) <= tolerance;
const hypotenuse = (a: number, b: number): number => Math.sqrt(a * a + b * b);
const sin = (degrees: number): number => Math.sin(degToRad(degrees));
const cos = (degrees: number): number => Math.cos(degToRad(degrees));

/** What is known so far of one triangle. Its steps return false when the facts contradict each other. */
class Draft {
  private readonly sides: Map<string, number>;
  private readonly angles: Map<string, number>;

  constructor(
    private readonly labels: Triple,
    sides: SideLengths,
    angles: Angles,
  ) {
    this.sides = new Map(sides);
    this.angles = new Map(angles);
  }

  side(a: string, b: string): number | undefined {
    return this.sides.get(sortedPairKey(a, b));
  }

  private setSide(a: string, b: string, length: number | undefined): void {
    if (length !== undefined) this.sides.set(sortedPairKey(a, b), length);
  }

  private others(vertex: string): [string, string] {
    const [a, b] = this.labels.filter((label) => label !== vertex);
    return [a!, b!];
  }

  completeIsosceles(apex: string, height: number | undefined): boolean {
    const [p, q] = this.others(apex);
    const base = this.side(p, q);
    let leg = this.side(apex, p) ?? this.side(apex, q);
    if (height && base) leg ??= hypotenuse(height, base / 2);
    else if (height && leg && leg > height) this.setSide(p, q, 2 * Math.sqrt(leg ** 2 - height ** 2));
    if (this.side(apex, p) === undefined) this.setSide(apex, p, leg);
    if (this.side(apex, q) === undefined) this.setSide(apex, q, leg);

    const [atP, atQ, atApex] = [this.angles.get(p), this.angles.get(q), this.angles.get(apex)];
    if (atP !== undefined && atQ !== undefined && !close(atP, atQ, 1e-9)) return false;
    const baseAngle = atP ?? atQ ?? (atApex === undefined ? undefined : (180 - atApex) / 2);
    if (baseAngle !== undefined) this.angles.set(p, baseAngle).set(q, baseAngle);
    return true;
  }

  completeRightAngle(vertex: string): boolean {
    if (!close(this.angles.get(vertex) ?? 90, 90, 1e-9)) return false;
    if (this.angles.size > 0) this.angles.set(vertex, 90);
    const [y, z] = this.others(vertex);
    const [toY, toZ, across] = [this.side(vertex, y), this.side(vertex, z), this.side(y, z)];
    if (toY && toZ && !across) this.setSide(y, z, hypotenuse(toY, toZ));
    if (across && toY && !toZ && across > toY) this.setSide(vertex, z, Math.sqrt(across ** 2 - toY ** 2));
    if (across && toZ && !toY && across > toZ) this.setSide(vertex, y, Math.sqrt(across ** 2 - toZ ** 2));
    return true;
  }

  /** 4m² = 2y² + 2z² − a², for the median m to the side a between the sides y and z. */
  useMedian(vertex: string, median: number): boolean {
    const [p, q] = this.others(vertex);
    const [a, y, z] = [this.side(p, q), this.side(vertex, p), this.side(vertex, q)];
    const m4 = 4 * median ** 2;
    const missing = (square: number, from: string, to: string): boolean => {
      if (square > 0) this.setSide(from, to, Math.sqrt(square));
      return square > 0;
    };
    if (a && y && z) return close(m4, 2 * y ** 2 + 2 * z ** 2 - a ** 2, ROUNDING * m4);
    if (a && y) return missing((m4 + a ** 2 - 2 * y ** 2) / 2, vertex, q);
    if (a && z) return missing((m4 + a ** 2 - 2 * z ** 2) / 2, vertex, p);
    if (y && z) return missing(2 * y ** 2 + 2 * z ** 2 - m4, p, q);
    return true;
  }

  completeAngles(): boolean {
    if (this.angles.size === 2) {
      const open = this.labels.find((label) => !this.angles.has(label))!;
      this.angles.set(open, 180 - [...this.angles.values()].reduce((sum, angle) => sum + angle, 0));
    }
    const sizes = [...this.angles.values()];
    const sum = sizes.reduce((total, angle) => total + angle, 0);
    return sizes.every((angle) => angle > 1e-9 && angle < 180) && (sizes.length < 3 || close(sum, 180, 1e-6));
  }

  completeSides(): boolean {
    if (this.angles.size === 3) return this.bySines();
    const [known] = this.angles;
    if (known) return this.byOneAngle(...known);
    if (this.sides.size < 2) return false;
    const apex = this.labels.find((label) => this.side(...this.others(label)) === undefined);
    if (apex) this.setSide(...this.others(apex), this.across(apex, OPEN_ANGLE));
    return true;
  }

  private bySines(): boolean {
    const opposite = (label: string) => this.side(...this.others(label));
    const measured = this.labels.find((label) => opposite(label) !== undefined);
    const scale = measured ? opposite(measured)! / sin(this.angles.get(measured)!) : 1;
    return this.labels.every((label) => {
      const length = scale * sin(this.angles.get(label)!);
      const stated = opposite(label) ?? length;
      this.setSide(...this.others(label), length);
      return close(stated, length, ROUNDING * Math.max(stated, length));
    });
  }

  private byOneAngle(vertex: string, angle: number): boolean {
    const [p, q] = this.others(vertex);
    const [toP, toQ, across] = [this.side(vertex, p), this.side(vertex, q), this.side(p, q)];
    if (toP && toQ && across) {
      const cosine = (toP ** 2 + toQ ** 2 - across ** 2) / (2 * toP * toQ);
      return close(radToDeg(Math.acos(Math.max(-1, Math.min(1, cosine)))), angle, 1);
    }
    const next = toP ?? toQ;
    if (next && across) {
      const sine = (next * sin(angle)) / across;
      const nextAngle = radToDeg(Math.asin(Math.min(1, sine)));
      if (sine > 1 + 1e-12 || angle + nextAngle >= 180) return false;
      this.setSide(vertex, toP ? q : p, (across * sin(180 - angle - nextAngle)) / sin(angle));
      return true;
    }
    this.setSide(vertex, p, toP ?? (toQ ? 1.3 * toQ : 1));
    this.setSide(vertex, q, toQ ?? 1.3 * (toP ?? 1));
    this.setSide(p, q, this.across(vertex, angle));
    return true;
  }

  /** The side opposite a vertex, from the two sides and the angle there. */
  private across(vertex: string, angle: number): number {
    const [p, q] = this.others(vertex);
    const [a, b] = [this.side(vertex, p)!, this.side(vertex, q)!];
    return Math.sqrt(a * a + b * b - 2 * a * b * cos(angle));
  }

  /** The second and third corner on the x axis, the first one above it. */
  place(): Coords | undefined {
    const [p, q, r] = this.labels;
    const [pq, pr, qr] = [this.side(p, q), this.side(p, r), this.side(q, r)];
    if (!pq || !pr || !qr) return undefined;
    const longest = Math.max(pq, pr, qr);
    if (pq + pr + qr - longest <= longest + 1e-9) return undefined;
    const along = (pq ** 2 + qr ** 2 - pr ** 2) / (2 * qr);
    const scale = SIZE / longest;
    const height = Math.sqrt(Math.max(pq ** 2 - along ** 2, 0));
    return { [q]: [0, 0], [r]: [qr * scale, 0], [p]: [along * scale, height * scale] };
  }
}

export function solveTriangleLayout(
  labels: Triple,
  variant: string,
  { sides, altitudes }: TriangleLengthFacts,
  angles: Angles = new Map(),
  medians: ReadonlyMap<string, number> = new Map(),
): Coords | undefined {
  const isOpen = sides.size === 0 && altitudes.size === 0 && angles.size === 0;
  if (isOpen || variant === "equilateral") return undefined;
  const fromAltitude = layoutFromAltitude(labels, altitudes);
  if (fromAltitude) return fromAltitude;

  const apex = labels[ISOSCELES_VARIANT_BY_APEX.indexOf(variant)];
  const right = labels[RIGHT_VARIANTS.indexOf(variant)];
  const draft = new Draft(labels, sides, angles);
  const fits =
    (!apex || draft.completeIsosceles(apex, altitudes.get(apex)?.height)) &&
    (!right || draft.completeRightAngle(right)) &&
    [...medians].every(([vertex, median]) => draft.useMedian(vertex, median)) &&
    draft.completeAngles() &&
    draft.completeSides();
  return fits ? draft.place() : undefined;
}

/** An altitude with both parts of its side fixes the triangle by itself. */
function layoutFromAltitude(labels: Triple, altitudes: TriangleLengthFacts["altitudes"]): Coords | undefined {
  for (const top of labels) {
    const { height, toFoot } = altitudes.get(top) ?? {};
    const [left = "", right = ""] = labels.filter((label) => label !== top);
    const [toLeft, toRight] = [toFoot?.get(left), toFoot?.get(right)];
    if (!height || !toLeft || !toRight) continue;
    const scale = SIZE / Math.max(toLeft + toRight, height);
    return {
      [left]: [0, 0],
      [right]: [(toLeft + toRight) * scale, 0],
      [top]: [toLeft * scale, height * scale],
    };
  }
  return undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Layouts that only keep the order of the sides

const ONE_ORDER = phrase`(?<![A-Z])${named("order", "[A-Z]{2}~[<>]~[A-Z]{2}")}(?![A-Z])`;
const GOES_ON = /^\s*[<>=]/u;

/** "AB < BC < CA", or a single "AB < AC" with clearly different sides. */
export function layoutTriangleFromInequalityChain(
  labels: Triple,
  text: string,
  variant = "any",
): Coords | undefined {
  const right = labels[RIGHT_VARIANTS.indexOf(variant)];
  if (variant !== "any" && !right) return undefined;
  const chain = readSideChain(text, labels);
  if (chain !== undefined) {
    if (!chain || right) return undefined;
    const sides = new Map(chain.map((side, i) => [side, 4 + i]));
    return solveTriangleLayout(labels, "any", { sides, altitudes: new Map() });
  }
  const orders = parseSideInequalities(text, labels);
  const written = first(ONE_ORDER, text);
  const [only] = orders;
  if (!only || orders.length > 1 || (written && GOES_ON.test(text.slice(written.end)))) return undefined;
  const [shorter, longer] = only;
  const shared = labels.find((label) => shorter.includes(label) && longer.includes(label))!;
  const [near, far] = [shorter, longer].map((side) => labels.find((l) => l !== shared && side.includes(l))!);
  if (right) return shared === right ? { [right]: [0, 0], [near!]: [0, 3], [far!]: [4.5, 0] } : undefined;
  return { [shared]: [1.8, 3.6], [near!]: [0, 0], [far!]: [5.5, 0] };
}

const ARRANGEMENTS = [
  [0, 1, 2],
  [0, 2, 1],
  [1, 0, 2],
  [1, 2, 0],
  [2, 0, 1],
  [2, 1, 0],
] as const;

const arrange = (labels: Triple, places: readonly Coord[], order: readonly number[]): Coords =>
  Object.fromEntries(labels.map((label, i) => [label, places[order[i]!]!]));

/** Whether each shorter side is in fact shorter. */
function satisfiesSideInequalities(coords: Coords, orders: readonly SideOrder[]): boolean {
  const lengthOf = ([a = "", b = ""]: string): number => {
    const [p, q] = [coords[a], coords[b]];
    return p && q ? Math.hypot(p[0] - q[0], p[1] - q[1]) : Number.NaN;
  };
  return orders.every(([shorter, longer]) => lengthOf(shorter) < lengthOf(longer) - 1e-9);
}

/** How tall an isosceles triangle over the base −2 to 2 stands: the usual one, a steep and a flat one. */
const ISOSCELES_HEIGHTS = [3, 5, 1.2];

/** The variant's own corners in another order, or nothing when they fit as they are. */
export function layoutTriangleByOrder(labels: Triple, variant: string, problem: string): Coords | undefined {
  const orders = parseSideInequalities(problem, labels);
  if (orders.length === 0) return undefined;
  const apex = labels[ISOSCELES_VARIANT_BY_APEX.indexOf(variant)];
  const right = RIGHT_VARIANTS.indexOf(variant);
  const places = defaultTriangleCoords(variant);
  const candidates = apex
    ? ISOSCELES_HEIGHTS.map((height): Coords => {
        const [p = "", q = ""] = labels.filter((label) => label !== apex);
        return { [apex]: [0, height], [p]: [-2, 0], [q]: [2, 0] };
      })
    : ARRANGEMENTS.filter((order) => right < 0 || order[right] === right).map((order) =>
        arrange(labels, places, order),
      );
  const fitting = candidates.findIndex((coords) => satisfiesSideInequalities(coords, orders));
  return fitting > 0 ? candidates[fitting] : undefined;
}
