/** Where a line that may turn freely meets a circle, so that it cuts off a real chord and keeps clear of others. */

import type { ConstraintOf } from "../plane_model/intents";
import { CAPITALS_START } from "../text/labels";
import { first, phrase } from "../text/phrase";
import { MEETING_CIRCLES } from "./circle-pairs";
import { pointsOnCircle } from "./described-circles";

/** Radians from the direction of the point that the lines go through, for one line after another. */
const TURNS = [0.5, 0.25, 0.75];
/** The same from a point of the circle itself. Through a common point of two circles the first ones run from one to the other. */
const ACROSS = [2.2, 1.6, 2.7];
/** Both ends of a line that goes through no known point. */
const ENDS = [0.35, 2.85];

/** "vẽ hai cát tuyến MAB và MCD, tâm O nằm trong góc BMD" */
const CENTRE_BETWEEN = phrase`(?:tâm|tâm O|${CAPITALS_START}O) (?:(?:nằm|ở) )*(?:bên )?trong góc [A-Z]{3}`;

/** A point of the circle for the line number `turn` through P, or for either end of a line through nothing known. */
export function placeOnSecant(
  P: string | undefined,
  circle: string,
  problem: string,
  turn = 0,
): ConstraintOf<"onCircle"> {
  if (!P) return { kind: "onCircle", circle, theta: ENDS[turn % 2] };
  // The first of two circles stands on the left, their first common point on top.
  const pair = first(MEETING_CIRCLES, problem);
  const isMirrored = !!pair && (P === pair.B) !== (circle === pair.I);
  const theta = pointsOnCircle(circle, problem).has(P)
    ? (isMirrored ? -1 : 1) * (ACROSS[turn % ACROSS.length] ?? 0)
    : (turn % 2 === 1 && CENTRE_BETWEEN.test(problem) ? 1 : -1) * (TURNS[turn % TURNS.length] ?? 0);
  return { kind: "onCircle", circle, theta, from: P };
}
