/** Planes and lines that touch a sphere, and the tangents from a point outside it. */

import { dot, sub } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { makeConeIntent, makePolygonIntent } from "../space_model/intents3d";
import { splitPointLabels } from "../text/labels";
import { about, anyCase, either, first } from "../text/phrase";

import { BaseCircle } from "./base-circle";
import { onAxis } from "./figure";
import type { SphereFigure } from "./sphere-figure";
import {
  pointsOn,
  pointsOnSphere,
  pointsOutside,
  pointsWithin,
  SECTION_CENTRE,
  TANGENT_PLANE,
  TANGENTS_FROM,
} from "./sphere-words";

const PAIRWISE = anyCase`đôi một vuông góc(?: với nhau)?|vuông góc (?:từng )?đôi một`;
const COPLANAR = anyCase`đồng phẳng|cùng (?:(?:nằm )?(?:trong|trên) |thuộc )?(?:cùng )?(?:một )?mặt phẳng`;
/** "H là giao điểm của OA và BC": the chord between two points of contact goes through the axis. */
const AXIS_MEETS = about`${either(
  "(?:$1$2|$2$1) (?:và|cắt|với) (?:$3$4|$4$3)",
  "(?:$3$4|$4$3) (?:và|cắt|với) (?:$1$2|$2$1)",
)}(?![\p{L}'′])`;

/**
 * The plane lies level at the sphere's lowest point, so the radius to the point of contact is
 * vertical and therefore perpendicular to it.
 */
export function drawTangentPlane(sphere: SphereFigure): void {
  const found = first(TANGENT_PLANE, sphere.told);
  if (!found) return;
  // Falls back to the hidden "auxTouch" when no point of contact is named or its label is already
  // placed.
  const touch = sphere.putNamed(found.touch, "auxTouch", onAxis(sphere.bottom));
  sphere.figure.join(sphere.centre, touch);
  const through = splitPointLabels(found.through);
  // Places the told points of the plane that have no place yet, so it runs before the joins below.
  sphere.drawPlane(found.plane, sphere.bottom, [through]);
  for (const labels of [through, ...pointsOn(sphere.told, found.plane)])
    for (const label of labels) sphere.figure.join(touch, label);
}

export function drawTangentsFromPoint(sphere: SphereFigure): void {
  const { figure, told, centre } = sphere;
  const found = first(TANGENTS_FROM, told);
  if (!found) return;
  const labels = splitPointLabels(found.pairs);
  // The label that comes back later is the common end of the tangents: "AB, AC" gives A, B, A, C,
  // so A.
  const shared = labels.find((label, i) => labels.lastIndexOf(label) > i);
  const from = found.through || shared || pointsOutside(told)[0]?.[0] || labels[0];
  const notOutside = [...pointsOnSphere(told), ...pointsWithin(told)].flat();
  // A point that is already placed, or told to lie on or within the sphere, cannot be put on the
  // axis as the outside point.
  if (!from || figure.has(from) || notOutside.includes(from)) return;
  // Everything follows from the circle of contact: at level h the tangents meet on the axis at
  // R²/h. With R = 2 and share 0.55, h is 1.1, the circle's radius about 1.67 and the point's
  // height about 3.64.
  const { radius, level } = sphere.ring(figure.openShare(0.55), 1);
  figure.putOnAxis(from, (x) => sphere.radius(x) ** 2 / level(x));
  figure.join(centre, from);
  const circle = new BaseCircle(figure, radius, level, [from, centre]);
  const ends = [...new Set(labels)].filter((label) => label !== from);
  // A plane through the centre and the outside point contains the axis, so two points of contact
  // in it are opposite ends of a diameter.
  const isFlat =
    ends.length === 2 && (COPLANAR.test(told) || AXIS_MEETS(centre, from, ends[0]!, ends[1]!).test(told));
  const touches = circle.place({ bond: isFlat ? "diameter" : "apart", labels: ends });
  for (const label of touches) for (const end of [from, centre]) figure.join(end, label);
  if (touches.length > 2) figure.add(makePolygonIntent({ vertices: touches }));
  // With points of contact placed, the single tangents are the drawing; the cone below is for
  // statements that name none.
  if (touches.length > 0) {
    requireRightAngles(sphere, from, touches);
    return;
  }
  // All tangents together: a cone with the circle in which it touches the sphere.
  const baseCenter = sphere.putNamed(first(SECTION_CENTRE, told)?.name ?? "", "auxTouch", onAxis(level));
  figure.add((x) => makeConeIntent({ baseCenter, apex: from, radius: radius(x) }));
}

/** "đôi một vuông góc" */
export function requireRightAngles(sphere: SphereFigure, from: string, touches: readonly string[]): void {
  // The outside point comes first, then the points of contact; if placesOf gives nothing, place is
  // undefined and no condition is added.
  const [place, ...rays] = sphere.figure.placesOf([from, ...touches]) ?? [];
  if (!place || !PAIRWISE.test(sphere.told)) return;
  // Takes each pair once, so three tangents give three conditions. Unit vectors make the value the
  // cosine of the angle, whatever the lengths: 0 at 90°, 0.5 at 60°.
  for (const [i, ray] of rays.entries())
    for (const other of rays.slice(i + 1))
      sphere.figure.require((x) => dot(unit(sub(ray(x), place(x))), unit(sub(other(x), place(x)))));
}
