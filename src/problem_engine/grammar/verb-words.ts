/** Words and relations that several tables of verbs share. */

import { cross, sub } from "../../common/vec3";
import * as lie from "../story/relations";
import { isKind, isRound, isStraight, type Lookup, type Point, pointsIn, type Thing } from "../story/things";
import { END, say } from "../text/say";

export const MEASURED = say`=|(?:bằng|dài)${END}`;

/** A ball that lies on a table touches it. */
export const lies = (one: Thing, other: Thing) =>
  isKind(one, "sphere") && isKind(other, "plane")
    ? lie.touching(other, one)
    : isKind(one, "plane") && isKind(other, "plane")
      ? lie.same(one, other)
      : isKind(other, "point") || (isKind(one, "plane") && isKind(other, "line"))
        ? null
        : lie.on(one, other);

/** "d và (O) không có điểm chung", "(P) không cắt mặt cầu (S)" */
export function missingRound(one: Thing, other: Thing): lie.Condition | null {
  const [round, flat] = isRound(one) ? [one, other] : [other, one];
  const areFit = isKind(round, "sphere") ? isStraight(flat) : isKind(flat, "line");
  return isRound(round) && isStraight(flat) && areFit ? lie.apart(flat, round) : null;
}

/** "dây CD không cắt AB": no more than their ends count. */
export function missing(one: Thing<"line">, other: Thing<"line">): lie.Condition | null {
  const [a, b] = pointsIn(one);
  if (!a || !b) return null;
  const sideOf = (at: Lookup, end: Point) => cross(at(other).along, sub(at(end), at(other).at)).z;
  return { things: [one, other], misses: () => [], holds: (at) => sideOf(at, a) * sideOf(at, b) > 0 };
}
