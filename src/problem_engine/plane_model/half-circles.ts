/** "Cho nửa đường tròn (O) đường kính AB": only the half of the circle is drawn on which the points lie. */
import { IN_ORDER } from "../plane_rules/words";
import { CAPITALS_END, PAIR, sortedLetters } from "../text/labels";
import { all, listOf, named, opt, phrase } from "../text/phrase";
import type { Intent2d } from "./intents";

const DIAMETERS = named("diameters", listOf(`[A-Z]{2}${CAPITALS_END}`, 1));
const HALF_CIRCLES = [
  phrase`nửa đường~tròn(?:(?!đường~tròn)[^.]){0,60}?đường~kính ${opt(IN_ORDER)}${opt("là")}${DIAMETERS}`,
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
