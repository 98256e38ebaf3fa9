/** Planes and lines that touch a sphere, and the tangents from a point outside it. */
import { add, cross, dot, scale, sub, vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { normalizeLabel } from "../space_model/intent-names";
import { makeConeIntent, makeLineIntent, makePolygonIntent } from "../space_model/intents3d";
import { about, anyCase, either, first } from "../text/phrase";
import { labelsIn } from "./answers";
import { BaseCircle } from "./base-circle";
import { onAxis, type Place, type Size } from "./figure";
import type { SphereFigure } from "./sphere-figure";
import {
  pointsOn,
  pointsOnSphere,
  pointsOutside,
  pointsWithin,
  SECTION_CENTRE,
  TANGENT_LINE,
  TANGENT_PLANE,
  TANGENT_RAYS,
  TANGENTS_FROM,
  UPRIGHT_RAYS,
} from "./sphere-words";

const PAIRWISE = anyCase`đôi một vuông góc(?: với nhau)?|vuông góc (?:từng )?đôi một`;
const COPLANAR = anyCase`đồng phẳng|cùng (?:(?:nằm )?(?:trong|trên) |thuộc )?(?:cùng )?(?:một )?mặt phẳng`;
/** "H là giao điểm của OA và BC": the chord between two points of contact goes through the axis. */
const AXIS_MEETS = about`${either(
  "(?:$1$2|$2$1) (?:và|cắt|với) (?:$3$4|$4$3)",
  "(?:$3$4|$4$3) (?:và|cắt|với) (?:$1$2|$2$1)",
)}(?![\p{L}'′])`;

export function drawTangentPlane(sphere: SphereFigure): void {
  const found = first(TANGENT_PLANE, sphere.told);
  if (!found) return;
  const touch = sphere.putNamed(found.touch, "auxTouch", onAxis(sphere.bottom));
  sphere.figure.join(sphere.centre, touch);
  const through = labelsIn(found.through);
  sphere.drawPlane(found.plane, sphere.bottom, [through]);
  for (const labels of [through, ...pointsOn(sphere.told, found.plane)])
    for (const label of labels) sphere.figure.join(touch, label);
}

export function drawTangentLine(sphere: SphereFigure): void {
  const { figure, told, bottom } = sphere;
  const found = first(TANGENT_LINE, told);
  if (!found || figure.has(found.touch)) return;
  const touch = sphere.putNamed(found.touch, "", onAxis(bottom));
  const aways: Size[] = [];
  for (const points of [labelsIn(found.through), ...pointsOn(told, found.line)])
    sphere.read(points, (label) => {
      const away = figure.open((aways.length % 2 ? -1 : 1) * (1.7 + 0.3 * aways.length));
      aways.push(away);
      figure.put(label, (x) => vec3(away(x), 0, bottom(x)));
      figure.join(touch, label);
    });
  const end =
    (side: number): Place =>
    (x) =>
      vec3(side * Math.max(2.2, ...aways.map((away) => 1.4 * Math.abs(away(x)))), 0, bottom(x));
  sphere.drawLine(found.line, end(-1), end(1));
}

/** Rays that touch the sphere at the points where they begin. */
export function drawTangentRays(sphere: SphereFigure): void {
  const { figure, told } = sphere;
  const found = first(TANGENT_RAYS, told);
  if (!found) return;
  const names = found.rays.split(LIST_SIGNS);
  // "M, N lần lượt trên Ax, By"
  const inTurn = [", ", " và "].flatMap((sign) => (names[1] ? pointsOn(told, names.join(sign)) : []));
  const ways = names.map((name, i): Place => {
    const from = normalizeLabel(name.slice(0, -1));
    if (!figure.has(from)) sphere.putAround(from, () => 1);
    const [start, turn] = [figure.placeOf(from)!, figure.open(Math.PI / 4)];
    const way: Place = (x) => {
      const aside = unit(cross(vec3(0, 0, 1), start(x)));
      const up = unit(cross(start(x), aside));
      return add(scale(aside, Math.cos(turn(x))), scale(up, Math.sin(turn(x))));
    };
    const aways: Size[] = [sphere.radius];
    const own = inTurn.map((labels) => labels.slice(i, i + 1));
    for (const points of own.length > 0 ? own : pointsOn(told, name))
      sphere.read(points, (label) => {
        const away = figure.openLength(1.3 + 0.6 * aways.length);
        aways.push(away);
        figure.put(label, (x) => add(start(x), scale(way(x), away(x))));
      });
    const end = `auxRay${i}`;
    figure.put(
      end,
      (x) => add(start(x), scale(way(x), 1.3 * Math.max(...aways.map((away) => away(x))))),
      false,
    );
    figure.add(makeLineIntent({ name, kind: "ray", p1: from, p2: end }));
    return way;
  });
  const [one, other] = ways;
  if (one && other && UPRIGHT_RAYS.test(told)) figure.require((x) => dot(one(x), other(x)));
}
const LIST_SIGNS = /\s*(?:,|và)\s*/u;

export function drawTangentsFromPoint(sphere: SphereFigure): void {
  const { figure, told, centre } = sphere;
  const found = first(TANGENTS_FROM, told);
  if (!found) return;
  const labels = labelsIn(found.pairs);
  const shared = labels.find((label, i) => labels.lastIndexOf(label) > i);
  const from = normalizeLabel(found.through) || shared || pointsOutside(told)[0]?.[0] || labels[0];
  const notOutside = [...pointsOnSphere(told), ...pointsWithin(told)].flat();
  if (!from || figure.has(from) || notOutside.includes(from)) return;
  const { radius, level } = sphere.ring(figure.openShare(0.55), 1);
  figure.putOnAxis(from, (x) => sphere.radius(x) ** 2 / level(x));
  figure.join(centre, from);
  const circle = new BaseCircle(figure, radius, level, [from, centre]);
  const ends = [...new Set(labels)].filter((label) => label !== from);
  const isFlat =
    ends.length === 2 && (COPLANAR.test(told) || AXIS_MEETS(centre, from, ends[0]!, ends[1]!).test(told));
  const touches = circle.place({ bond: isFlat ? "diameter" : "apart", labels: ends });
  for (const label of touches) for (const end of [from, centre]) figure.join(end, label);
  if (touches.length > 2) figure.add(makePolygonIntent({ vertices: touches }));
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
  const [place, ...rays] = sphere.figure.placesOf([from, ...touches]) ?? [];
  if (!place || !PAIRWISE.test(sphere.told)) return;
  for (const [i, ray] of rays.entries())
    for (const other of rays.slice(i + 1))
      sphere.figure.require((x) => dot(unit(sub(ray(x), place(x))), unit(sub(other(x), place(x)))));
}
