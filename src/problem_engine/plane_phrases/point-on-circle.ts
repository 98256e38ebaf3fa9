/** A point that is taken on a circle, and the names of what is drawn there: the circle on a diameter, the tangent. */

import {
  type AddPointIntent,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
} from "../plane_model/intents";
import { PAIR } from "../text/labels";
import { about, first, phrase, rewrite } from "../text/phrase";
import { readArcChoice } from "./arcs";
import { centreOf } from "./circle-text";
import { readDiameters } from "./diameter-circles";

/** The tangent at T is the line "tT". */
export const tangentLineName = (point: string): string => `t${point}`;

/** A diameter with its first end at the angle `theta`; it stays one when that end is moved. */
export const drawDiameterAt = ([a = "", b = ""]: string, circle: string, theta: number): Intent2d[] => [
  makeAddPointIntent(a, { kind: "onCircle", circle, theta }),
  makeAddPointIntent(b, { kind: "reflectPoint", of: a, through: centreOf(circle) }),
  makeConnectIntent(a, b),
];

/** "thuộc nửa đường tròn đường kính AB" */
const ON_DIAMETER_CIRCLE = phrase`(?:của|trên|thuộc) (?:nửa )?đường~tròn (?:có )?đường~kính ${PAIR("ends")}(?![A-Z'′])`;

/** The circle on the diameter that the clause puts a point on. */
export function diameterCircleName(clauseText: string, problem: string): string | undefined {
  const ends = first(ON_DIAMETER_CIRCLE, clauseText)?.ends;
  if (!ends) return undefined;
  const named = readDiameters(problem).find((diameter) => diameter.ends.every((end) => ends.includes(end)));
  return named ? `${named.centre}_c` : `k${ends}`;
}

/** "cung AB có số đo 80°" tells of the chord AB, too. */
const ARC_NAME = phrase`cung (?:(?:nhỏ|lớn) )?[A-Z]{2}(?![A-Z]|~=~\d| (?:có số đo|bằng) )`;
const IN_A_NAME = about`(?<!\p{L})[A-Z]*$1[A-Z]*(?!\p{L})`;

/** Whether the problem speaks of the point otherwise than as the end of an arc. */
const isNamedOutsideArcs = (problem: string, point: string): boolean =>
  IN_A_NAME(point.charAt(0)).test(rewrite(problem, ARC_NAME, () => " "));

/** The point on the arc that the clause tells, or at the angle `theta` of the circle when it tells none. */
export function onArcOrCirclePoint(
  point: string,
  circle: string,
  clauseText: string,
  theta: number,
  problem: string,
  t?: number,
): AddPointIntent {
  const arc = readArcChoice(clauseText, point, problem);
  const names = arc ? [arc.a, arc.b, ...(arc.ref ? [arc.ref] : [])] : [];
  if (!arc || !names.every((name) => isNamedOutsideArcs(problem, name)))
    return makeAddPointIntent(point, { kind: "onCircle", circle, theta });
  // A little off the middle of the large arc the triangle over its chord has sharp angles only.
  const usual = arc.mode === "major" ? 0.42 : undefined;
  const place = t ?? usual;
  return makeAddPointIntent(point, {
    kind: "onArc",
    circle,
    ...arc,
    ...(place === undefined ? {} : { t: place }),
  });
}
