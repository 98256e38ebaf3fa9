/**
 * Places the corners of a triangle so that it has the stated sides and angles, or keeps the order of its sides.
 *
 * A variant names its corners by place, not by letter: "right-at-B" has its right angle at the second label.
 */

import {
  type Angles,
  parseSideInequalities,
  readSideChain,
  type SideLengths,
  type SideOrder,
} from "../plane_facts/triangle-facts";
import type { Coord, Coords } from "../plane_model/intents";
import { angleSize, lengthRatio, level, relax } from "../plane_model/relax";
import { defaultTriangleCoords, fitIntoFive } from "../plane_model/templates";
import { first, named, phrase } from "../text/phrase";

export type Triple = readonly [string, string, string];

/** By the place of the right angle. */
export const RIGHT_VARIANTS = ["right-at-A", "right-at-B", "right-at-C"];
/** By the place of the apex; the name tells the base. */
export const ISOSCELES_VARIANT_BY_APEX = ["isoceles-BC", "isoceles-CA", "isoceles-AB"];

/** Moves the corners until the stated sides and angles hold. Contradictory ones give no layout. */
export function solveTriangleLayout(
  labels: Triple,
  variant: string,
  sides: SideLengths,
  stated: Angles = new Map(),
): Coords | undefined {
  if ((sides.size === 0 && stated.size === 0) || variant === "equilateral") return undefined;
  const [top, from, to] = labels;
  const corner = (vertex: string) => labels.filter((label) => label !== vertex).join(vertex);
  const apex = labels[ISOSCELES_VARIANT_BY_APEX.indexOf(variant)];
  const right = labels[RIGHT_VARIANTS.indexOf(variant)];
  const [[unit, size] = ["", 1], ...rest] = sides;
  const coords = relax({ [top]: [2, 3], [from]: [0, 0], [to]: [5, 0] }, [
    level(from + to),
    ...rest.map(([side, length]) => lengthRatio(side, unit, length / size)),
    ...[...stated].map(([vertex, degrees]) => angleSize(corner(vertex), degrees)),
    ...(right ? [angleSize(corner(right), 90)] : []),
    ...(apex ? [lengthRatio(corner(apex).slice(0, 2), corner(apex).slice(1), 1)] : []),
  ]);
  return coords && fitIntoFive(coords);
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
    return solveTriangleLayout(labels, "any", sides);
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
