/** The shapes of polygons in free space: as their words tell, and with the sides that are told. */
import { cross as cross2D, dot, length, scale, sub as sub2D, type Vec2, vec2 } from "../../../common/vec2";
import { cross, sub, type Vec3 } from "../../../common/vec3";
import { shapeByDescription } from "../../solids/base-detection";
import { layoutBaseShape, meanPoint } from "../../solids/base-shape";
import { buildSolidCoords, defaultBasePolygon } from "../../solids/coords";
import { along, unit } from "../../space_model/geometry";
import type { BaseShape } from "../../space_model/solid-types";
import { sortedPairKey } from "../../text/labels";
import { baseVariantFromText, refinedSolid } from "../solid-shape";
import { baseVariantForPolygon } from "../special-solids";
import { CIRCLE_RADIUS, inPlane, type Place } from "./places";
import { isInscribed } from "./reading";
import type { Told } from "./state";
import type { Saying, ToldPolygon } from "./things";

/** Where the corners of a polygon and its centre stand, from its middle. */
export function shapeOf(
  polygon: ToldPolygon,
  { relations }: Saying,
  text: string,
  lengths: Told["lengths"],
): ReadonlyMap<string, Vec2>[] {
  const { labels, centre, words } = polygon;
  if (words === null) return [];
  const isRound = isInscribed(labels, relations);
  const shape = measuredCorners(labels, words, lengths) ?? cornersOf(labels, words, text);
  const size = isRound ? CIRCLE_RADIUS / length(shape[0]![1]) : POLYGON_SCALE;
  const corners = shape.map(([label, corner]) => [label, scale(corner, size)] as const);
  return [new Map([...corners, ...(centre ? [[centre, vec2(0, 0)] as const] : [])])];
}

type Corner = readonly [label: string, at: Vec2];

function cornersOf(labels: readonly string[], words: string, text: string): Corner[] {
  const count = labels.length;
  const told = words.includes("tứ giác") ? GENERAL : shapeByDescription(text, labels, words);
  const polygon = defaultBasePolygon(baseVariantFromText(words, count), count);
  const middle = meanPoint(polygon);
  const usual = labels.map((label, i) => [label, sub2D(polygon[i]!, middle)] as const);
  return [...((told && layoutBaseShape(told, labels)) ?? usual)];
}

/** "tam giác ABC vuông tại C có CA = 3, CB = 4" */
function measuredCorners(
  labels: readonly string[],
  words: string,
  lengths: Told["lengths"],
): Corner[] | undefined {
  const sides = labels.flatMap((a, i) =>
    labels.slice(i + 1).flatMap((b) => {
      const measure = lengths.get(sortedPairKey(a, b));
      return measure ? [{ ends: a + b, measure }] : [];
    }),
  );
  const isOneGroup = sides.every(({ measure }) => measure.group === sides[0]?.measure.group);
  if (sides.length < 2 || !isOneGroup) return undefined;
  const told = sides.map(({ ends, measure }) => `${ends} = ${measure.value}`).join(", ");
  const statement = `Cho ${words} ${labels.join("")}, ${told}`;
  const prism = refinedSolid(statement, {
    flavor: "prism",
    baseLabels: labels,
    topLabels: labels.map((_, i) => `auxTop${i}`),
    apexVariant: "free",
    ...baseVariantForPolygon(statement, words, labels),
  });
  const { coords } = buildSolidCoords(prism);
  const places = labels.flatMap((label) => coords.get(label) ?? []);
  if (places.length !== labels.length) return undefined;
  const middle = meanPoint(places);
  const widest = Math.max(...places.map((place) => length(sub2D(place, middle))));
  return labels.map((label, i) => [label, scale(sub2D(places[i]!, middle), USUAL_REACH / widest)] as const);
}
/** From the middle of a polygon to its farthest corner. */
const USUAL_REACH = 1.7;

/** In a plane there is less room than under a solid. */
const POLYGON_SCALE = 0.75;
const GENERAL: BaseShape = { kind: "general-quad" };

// ---------------------------------------------------------------------------------------------------------------
// Where a corner of a polygon stands in free space when others of its corners have their places already.

interface PlacedCorner {
  readonly at: Vec3;
  /** From the middle of the polygon. */
  readonly corner: Vec2;
}

/** `edge` is a line that holds the corner and, it seems, the one that stands already. */
export function besideCorners(
  own: Vec2,
  [first, second]: readonly [PlacedCorner, ...PlacedCorner[]],
  plane: Place,
  edge: Place | null,
): Vec3[] {
  const { at, corner } = first;
  const from = sub2D(own, corner);
  if (second) {
    const [way, turn] = [unit(sub(second.at, at)), sub2D(second.corner, corner)];
    const ahead = along(at, way, dot(from, turn) / length(turn));
    const aside = cross2D(turn, from) / length(turn);
    return [aside, -aside].map((reach) => along(ahead, cross(plane.axis, way), reach));
  }
  return edge
    ? [1, -1].map((side) => along(at, edge.axis, side * length(from)))
    : [inPlane({ ...plane, at }, from.x, from.y)];
}
