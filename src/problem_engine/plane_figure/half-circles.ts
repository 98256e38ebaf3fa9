/** "Cho nửa đường tròn (O) đường kính AB": only the half of the circle is drawn on which the points lie. */

import { cross, sub } from "../../common/vec2";
import type { ConstructionSpec } from "../plane_model/entities";
import type { DrawCircleIntent, Intent2d } from "../plane_model/intents";
import { Resolver2d } from "../plane_model/resolver";
import { IN_ORDER } from "../plane_phrases/words";
import { CAPITALS_END, PAIR, sortedLetters } from "../text/labels";
import { all, listOf, named, opt, phrase } from "../text/phrase";

const DIAMETERS = named("diameters", listOf(`[A-Z]{2}${CAPITALS_END}`, 1));
/** Not "trên cùng một nửa đường tròn đường kính AB" of a whole one */
const HALF_CIRCLES = [
  phrase`(?<!cùng (?:một )?)nửa đường~tròn(?:(?!đường~tròn)[^.]){0,60}?đường~kính ${opt(IN_ORDER)}${opt("là")}${DIAMETERS}`,
  phrase`nửa đường~tròn[^.;]{0,20}?(?:[,;]|có)~${named("diameters", PAIR())} là đường~kính`,
];

/** The steps with a mark on the circles of which the statement speaks as halves. */
export function markHalfCircles(intents: readonly Intent2d[], statement: string): Intent2d[] {
  const diameters = HALF_CIRCLES.flatMap((form) => all<"diameters">(form, statement)).flatMap((found) =>
    (found.diameters.match(/[A-Z]{2}/g) ?? []).map(sortedLetters),
  );
  return intents.map((intent) =>
    intent.op === "draw-circle" && diameters.includes(sortedLetters((intent.endpoints ?? []).join("")))
      ? { ...intent, isHalf: true }
      : intent,
  );
}

/** Points that are told to be on a circle; an image in the diameter may well lie on the other half. */
const ON_CIRCLE: ReadonlySet<string> = new Set([
  "onCircle",
  "onArc",
  "arcMidpoint",
  "intersection",
  "secondIntersection",
  "circleIntersection",
  "tangentPointExt",
]);

export const listHalfCircles = (intents: readonly Intent2d[]): DrawCircleIntent[] =>
  intents.flatMap((intent) => (intent.op === "draw-circle" && intent.isHalf ? intent : []));

/** How many points lie on the half that is not drawn. Where no polygon says otherwise, that is the lower one. */
export function countOnOtherHalves(intents: readonly Intent2d[], spec: ConstructionSpec): number {
  const resolver = new Resolver2d(spec);
  const isUpright = !intents.some(({ op }) => op === "draw-shape");
  let count = 0;
  for (const { name, endpoints = [] } of listHalfCircles(intents)) {
    const [circle, a, b] = [resolver.circle(name), ...endpoints.map((end) => resolver.point(end))] as const;
    if (!circle || !a || !b) continue;
    const way = a.x < b.x ? sub(b, a) : sub(a, b);
    const heights = spec.points.flatMap((point) => {
      const place = ON_CIRCLE.has(point.kind) && resolver.point(point.name);
      return place && resolver.isOnCircle(place, circle) ? cross(way, sub(place, a)) : [];
    });
    const [above = 0, below = 0] = [1, -1].map(
      (side) => heights.filter((height) => side * height > 1e-6).length,
    );
    count += isUpright ? below : Math.min(above, below);
  }
  return count;
}
