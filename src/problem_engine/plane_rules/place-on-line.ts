/** Where on a line a point is taken, when no more is told than what it stays away from. */
import {
  type Intent2d,
  makeAddPointIntent,
  makeDrawLineIntent,
  type PointConstraint,
} from "../plane_model/intents";
import { CAPITAL, CAPITALS_END } from "../text/labels";
import { first, phrase } from "../text/phrase";

/** "nằm ngoài (O)", "ngoài đường tròn", "nằm ngoài đoạn AB" */
const OUTSIDE = phrase`ngoài (?:(?:đường~tròn~)?\(~${CAPITAL("O")}~[;,)]|đường~tròn|(?:đoạn(?:~thẳng)?|dây) [A-Z]{2}${CAPITALS_END})`;
const SOME_CIRCLE = phrase`\(~${CAPITAL("O")}~(?:[;,]~[Rr]~)?\)`;

function circleToAvoid(text: string, problem: string): string | undefined {
  const outside = first(OUTSIDE, text);
  return outside && (outside.O || first(SOME_CIRCLE, problem)?.O);
}

export function placeOnLine(line: string, text: string, problem: string): PointConstraint {
  const outsideCircle = circleToAvoid(text, problem);
  return { kind: "onSegment", of: line, ...(outsideCircle ? { outsideCircle } : {}) };
}

/** Where no construction meets the facts, a point starts at `t` of the way between two others and slides until they hold. */
export function slideOnLine(name: string, points: readonly [string, string], t: number): Intent2d[] {
  const line = `${name}_l`;
  return [
    makeDrawLineIntent(line, "lineThrough", { points, visible: false }),
    makeAddPointIntent(name, { kind: "onSegment", of: line, t }),
  ];
}
