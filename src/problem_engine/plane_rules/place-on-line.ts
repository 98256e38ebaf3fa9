/** Where on a line a point is taken, when no more is told than what it stays away from. */
import {
  type Intent2d,
  makeAddPointIntent,
  makeDrawLineIntent,
  type PointConstraint,
} from "../plane_model/intents";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { CAPITAL, CAPITALS_END, splitPointList } from "../text/labels";
import { first, listOf, named, opt, phrase } from "../text/phrase";

/** "nằm ngoài (O)", "ngoài đường tròn", "nằm ngoài đoạn AB" */
const OUTSIDE = phrase`ngoài (?:(?:đường~tròn~)?\(~${CAPITAL("O")}~[;,)]|đường~tròn|(?:đoạn(?:~thẳng)?|dây(?:~cung)?) [A-Z]{2}${CAPITALS_END})`;
const SOME_CIRCLE = phrase`\(~${CAPITAL("O")}~(?:[;,]~[Rr]~)?\)`;

function circleToAvoid(text: string, problem: string): string | undefined {
  const outside = first(OUTSIDE, text);
  return outside && (outside.O || first(SOME_CIRCLE, problem)?.O);
}

/** "sao cho B nằm giữa A và M" */
const BETWEEN = phrase`(?:sao~cho |,~)${CAPITAL("M")} nằm giữa ${opt("hai điểm")}${CAPITAL("A")} và ${CAPITAL("B")}${CAPITALS_END}`;
/** How far beyond the middle one, as a part of the way to it. */
const BEYOND = 0.65;

/** "A, B, C thuộc d theo thứ tự đó" */
const IN_ORDER = phrase`${named("names", listOf(`[A-Z]${CAPITALS_END}`, 3))}[^.;]{0,30} theo thứ tự`;
/** Parts of the line, for one point after another. */
const ROW = [-0.35, 0.2, 0.72, 1.15];

export function placeOnLine(name: string, line: string, text: string, problem: string): PointConstraint {
  const between = first(BETWEEN, text);
  if (between && (between.A === name || between.B === name)) {
    const end = between.A === name ? between.B : between.A;
    // "Trên d lấy ba điểm M, N, P sao cho N nằm giữa M và P": none of them is there already.
    const taken = readTakenPoints(text).flatMap((point) => (point.name === name ? [] : point.name));
    if (end !== name && ![between.M, end].some((label) => taken.includes(label)))
      return { kind: "affine", points: [between.M, end], weights: [1 + BEYOND, -BEYOND] };
  }
  const turn = splitPointList(first(IN_ORDER, text)?.names ?? "").indexOf(name);
  if (turn >= 0 && turn < ROW.length && /^[a-z]/.test(line))
    return { kind: "onSegment", of: line, t: ROW[turn] };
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
