/** Where a line that may turn freely meets a circle, so that it cuts off a real chord and keeps clear of others. */

import type { ConstraintOf } from "../plane_model/intents";
import { perProblem } from "../text/clause";
import { CAPITAL, CAPITALS_END, CAPITALS_START } from "../text/labels";
import { about, first, opt, phrase } from "../text/phrase";
import { MEETING_CIRCLES } from "./circle-pairs";
import { pointsOnCircle } from "./described-circles";

/** Radians from the direction of the point that the lines go through, for one line after another. */
const TURNS = [0.5, 0.25, 0.75];
/** The same from a point of the circle itself. Through a common point of two circles the first ones run from one to the other. */
const ACROSS = [2.2, 1.6, 2.7];
/** Both ends of a line that goes through no known point. */
const ENDS = [0.35, 2.85];

/** "Vẽ hai tiếp tuyến MA, MB": A lies where angles grow, B on the other side of MO. */
const TANGENTS = phrase`tiếp~tuyến [A-Z]${CAPITAL("T")}~(?:,|và)~[A-Z]${CAPITAL("U")}${CAPITALS_END}`;
const RAYS = `nằm giữa ${opt("hai")}${opt("tia")}`;
const pairWith = (T: string): string => `(?:${T} và [A-Z]|[A-Z] và ${T})${CAPITALS_END} (?:nằm )?(?:ở )?`;
/** "B thuộc cung nhỏ CD", "tia MC nằm giữa hai tia MB và MO" */
const SAME_SIDE = about`${CAPITALS_START}(?:$1 (?:thuộc|nằm trên) cung nhỏ |${pairWith("$1")}cùng phía)|${RAYS}(?:[A-Z]$1~(?:,|và)~[A-Z]O|[A-Z]O~(?:,|và)~[A-Z]$1)${CAPITALS_END}`;
/** "tia MO nằm giữa hai tia MB và MC", "B và C nằm khác phía đối với MO" */
const OTHER_SIDE = about`${CAPITALS_START}(?:${pairWith("$1")}(?:khác|hai) phía|[A-Z]O ${RAYS}(?:[A-Z]$1~(?:,|và)~[A-Z]{2}|[A-Z]{2}~(?:,|và)~[A-Z]$1)${CAPITALS_END})`;

/** "vẽ hai cát tuyến MAB và MCD, tâm O nằm trong góc BMD" */
const CENTRE_BETWEEN = phrase`(?:tâm|tâm O|${CAPITALS_START}O) (?:(?:nằm|ở) )*(?:bên )?trong góc [A-Z]{3}`;

/** The side on which the statement wants its secants, 1 for that of the first tangent. */
const readSide = perProblem((problem): 1 | -1 => {
  const tangents = first(TANGENTS, problem);
  for (const [T, side] of tangents
    ? ([
        [tangents.T, 1],
        [tangents.U, -1],
      ] as const)
    : []) {
    if (SAME_SIDE(T).test(problem)) return side;
    if (OTHER_SIDE(T).test(problem)) return side === 1 ? -1 : 1;
  }
  return -1;
});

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
    : (turn % 2 === 1 && CENTRE_BETWEEN.test(problem) ? -1 : 1) *
      readSide(problem) *
      (TURNS[turn % TURNS.length] ?? 0);
  return { kind: "onCircle", circle, theta, from: P };
}
