/**
 * Regular solids that are drawn from a pattern, as the statement measures them: frustums, and prisms and pyramids on more than four
 * corners. One side of the base and one height or side edge tell the whole shape.
 */
import { type Vec3, vec3 } from "../../common/vec3";
import { sortedPairKey } from "../text/labels";
import { anyCase, first, named, opt, phrase } from "../text/phrase";
import { onCircle } from "./base-shape";
import { extractEdgeLengths, LENGTH_VALUE } from "./edge-lengths";
import { evalLengthExprInVar, unitFactor, unitLetterOf } from "./length-formulas";
import { DEFAULT_BASE_RADIUS } from "./types";

export interface RegularSolid {
  readonly base: readonly string[];
  readonly apex?: string;
  readonly top?: readonly string[];
}

const REGULAR = anyCase(phrase`(?:chóp(?: cụt)?|lăng~trụ)[^.;]{0,25}? đều`);
const IS = opt("(?:có độ dài )?(?:đều )?(?:bằng|là|dài)");
const VALUE = `(?:=~)?${named("value", LENGTH_VALUE)}` as const;
const SIDE = anyCase(phrase`cạnh (?:của )?(?:mặt )?đáy ${opt("lớn|dưới")}${IS}${VALUE}`);
const TOP_SIDE = anyCase(phrase`cạnh (?:của )?(?:mặt )?đáy (?:nhỏ|bé|trên) ${IS}${VALUE}`);
/** "các cạnh đáy lần lượt là a và 2a" */
const BOTH_SIDES = anyCase(
  phrase`(?:các|hai) cạnh đáy ${opt("lần~lượt")}${IS}${named("one", LENGTH_VALUE)}~(?:,|và)~${named("two", LENGTH_VALUE)}`,
);
const SIDE_EDGE = anyCase(phrase`cạnh bên ${IS}${VALUE}`);
const HEIGHT = anyCase(phrase`(?:chiều|đường) cao ${opt("[A-Z]['′]?[A-Z]['′]?")}${IS}${VALUE}`);
/** A solid that is higher leaves no room for its base. */
const HIGHEST = 3.6;

/** The places of the vertices; nothing when the statement doesn't measure the solid, or no such solid exists. */
export function placeRegularSolid(
  statement: string,
  { base, apex, top = [] }: RegularSolid,
): Record<string, Vec3> | undefined {
  const unit = unitLetterOf(statement);
  const sizeOf = (text: string | undefined): number | undefined =>
    (text && (evalLengthExprInVar(text, unit) ?? 0) * unitFactor(text, statement)) || undefined;
  const told = (form: typeof SIDE): number | undefined => sizeOf(first(form, statement)?.value);
  const { lens } = extractEdgeLengths(statement, [...base, ...top, ...(apex ? [apex] : [])]);
  const edge = (p = "", q = ""): number | undefined => lens.get(sortedPairKey(p, q));
  if (!REGULAR.test(statement)) return undefined;

  const both = first(BOTH_SIDES, statement);
  const [one, two] = [sizeOf(both?.one), sizeOf(both?.two)];
  const side = (one && two && Math.max(one, two)) || (edge(base[0], base[1]) ?? told(SIDE));
  const topSide = apex
    ? 0
    : (one && two && Math.min(one, two)) || (edge(top[0], top[1]) ?? told(TOP_SIDE) ?? side);
  if (!side || topSide === undefined) return undefined;

  const [radius, topRadius] = [side, topSide].map((length) => length / (2 * Math.sin(Math.PI / base.length)));
  const sideEdge = edge(apex ?? top[0], base[0]) ?? told(SIDE_EDGE);
  const height =
    told(HEIGHT) ?? (sideEdge && Math.sqrt(sideEdge ** 2 - ((radius ?? 0) - (topRadius ?? 0)) ** 2));
  if (!radius || topRadius === undefined || !height || !Number.isFinite(height)) return undefined;

  const size = Math.min(DEFAULT_BASE_RADIUS / Math.max(radius, topRadius), HIGHEST / height);
  // A square stands on a side.
  const start = base.length === 4 ? 225 : 90;
  const ring = (labels: readonly string[], width: number, z: number): [string, Vec3][] =>
    labels.map((label, i) => {
      const { x, y } = onCircle(width * size, start + (i * 360) / labels.length);
      return [label, vec3(x, y, z)];
    });
  return Object.fromEntries([
    ...ring(base, radius, 0),
    ...ring(apex ? [apex] : top, topRadius, height * size),
  ]);
}
