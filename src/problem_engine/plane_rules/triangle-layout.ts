/**
 * Places the corners of a triangle so that it has the stated sides and angles.
 *
 * A variant names its corners by place, not by letter: "right-at-B" has its right angle at the second label.
 */

import type { Angles, SideLengths } from "../plane_facts/triangle-facts";
import type { Coords } from "../plane_model/intents";
import { angleSize, lengthRatio, level, relax } from "../plane_model/relax";
import { fitIntoFive } from "../plane_model/templates";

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
