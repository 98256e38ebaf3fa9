/** Two or more round solids together: "khối trụ … khối nón đặt chồng lên", balls in a tin. */
import { stripQuestionClauses } from "../front/questions";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { distinctPointLabels } from "../solids/patterns";
import { CUT_INTO_FRUSTUM } from "../solids/round-words";
import { INDEXED, NAME_END } from "../text/labels";
import { anyCase, first, gap, listOf, named, phrase } from "../text/phrase";
import { labelsIn } from "./answers";
import { TWO_CENTRES } from "./base-centres";
import { matchCone } from "./cone";
import { matchCylinder } from "./cylinder";
import { namesIn, Stack } from "./object-drawing";
import {
  CONE_OBJECT,
  CYLINDER_OBJECT,
  FRUSTUM_OBJECT,
  HALF_SPHERE,
  ICE_CREAM,
  SPHERE_OBJECT,
  withoutDescribedThings,
} from "./object-words";
import { isDroppedInCup, withBall, withBallInCup, withDomes, withRoof } from "./stacks";

const RADIUS = 1.3;
const CUT_APART = anyCase(phrase`(?:cắt|chia|thu được)${gap(120, ".;")}(?:thành|tạo thành)|thiết~diện`);
const HOLLOWED = anyCase(
  phrase`khoét|đục|rỗng|(?:lấy|bỏ) đi|(?:thả|đặt) vào|nằm trong|cùng (?:bán kính )?đáy`,
);
const AT_BOTH_ENDS = anyCase(phrase`(?:hai|2) (?:đầu|nửa~(?:hình~|khối~)?cầu|bán cầu)`);

const NUMBERS = ["hai", "ba", "bốn", "năm", "sáu", "bảy", "tám", "chín", "mười"];
const BALLS = anyCase(
  phrase`(?<!\p{L})${named("count", `${NUMBERS.join("|")}|\\d{1,2}`)} (?:quả|viên|trái|khối|hình) (?:bóng|bi|cầu)`,
);
/** From below: "Tâm ba quả cầu lần lượt là O1, O2, O3" */
const BALL_CENTRES = phrase`[Tt]âm (?:của )?(?:(?:các|hai|ba|bốn|năm) )?(?:quả|viên|trái|khối|hình) (?:bóng|bi|cầu)${gap(45, ".;,")} là (?:các điểm )?${named("names", listOf(INDEXED()))}${NAME_END}`;
const STACKED = anyCase(phrase`chồng|vừa (?:khít|đủ)`);
const INSIDE = anyCase(phrase`(?:thả|đặt|bỏ|xếp|chứa|đựng|trong)(?!\p{L})`);
/** That lie in a cylinder, when that can be told: several only where they fill it one above the other. */
function ballsIn(problem: string): number {
  const count = (first(BALLS, problem)?.count ?? "1").toLowerCase();
  const number = Number(count) || NUMBERS.indexOf(count) + 2;
  if (number > 1) return number < 6 && STACKED.test(problem) ? number : 0;
  return INSIDE.test(problem) ? 1 : 0;
}

const TWO_CYLINDERS = anyCase(phrase`hai (?:khối|hình)~trụ${gap(45, ".;")} (?:xếp )?chồng lên`);

const CARVED = anyCase(phrase`khoét|đục|rỗng|(?:lấy|bỏ) đi`);
interface Kinds {
  readonly isCone: boolean;
  readonly isFrustum: boolean;
  readonly isCylinder: boolean;
  readonly isSphere: boolean;
  readonly isHalf: boolean;
}

/** With named points a stack is laid out by the rule for its lower part; null for what that can't hold. */
function drawNamedStack(
  context: SpaceContext,
  { isCone, isFrustum, isCylinder, isSphere, isHalf }: Kinds,
): SpaceMatch[] | null {
  const { problem } = context;
  if (isFrustum) return null;
  const told = stripQuestionClauses(problem);
  if (distinctPointLabels(told).length === 0 || (isCone && isCylinder && isSphere)) return null;
  const isHollow = CARVED.test(told);
  const domes = () => withDomes(problem, { isOnBoth: AT_BOTH_ENDS.test(told), isHollow });
  if (isCylinder && isCone)
    return isHollow ? null : matchCylinder(context, withRoof(problem, namesIn(problem).apex));
  if (isCylinder && isSphere) {
    if (isHalf) return matchCylinder(context, domes());
    return ballsIn(problem) === 1 ? matchCylinder(context, withBall(problem)) : null;
  }
  if (isCone && isSphere && !isHalf && isDroppedInCup(problem))
    return matchCone(context, withBallInCup(problem));
  return isCone && isHalf ? matchCone(context, domes()) : null;
}

function kindsIn(problem: string): Kinds {
  const told = withoutDescribedThings(stripQuestionClauses(problem));
  return {
    isCone: CONE_OBJECT.test(told),
    isFrustum: FRUSTUM_OBJECT.test(told),
    isCylinder: CYLINDER_OBJECT.test(told),
    isSphere: SPHERE_OBJECT.test(told),
    isHalf: HALF_SPHERE.test(problem),
  };
}

/** Null when the statement names but one solid. */
export function drawStack(context: SpaceContext): SpaceMatch[] | null {
  const { problem } = context;
  const kinds = kindsIn(problem);
  const { isCone, isFrustum, isCylinder, isSphere, isHalf } = kinds;
  const areTwoCylinders = TWO_CYLINDERS.test(problem) && !isCone && !isFrustum && !isSphere;
  const named = areTwoCylinders ? null : drawNamedStack(context, kinds);
  if (named) return named;
  // Nobody can tell how the balls lie.
  if (isCylinder && isSphere && !isCone && !isHalf && ballsIn(problem) === 0) return [];
  const put = areTwoCylinders ? putTwoCylinders : findStack(kinds, problem);
  if (!put) return null;
  const stack = new Stack(context);
  put(stack, problem);
  return stack.match();
}

type PutStack = (stack: Stack, problem: string) => void;

function findStack(
  { isCone, isFrustum, isCylinder, isSphere, isHalf }: Kinds,
  problem: string,
): PutStack | null {
  if (isCylinder && isCone) return putCylinderAndCone;
  if (isCylinder && isSphere)
    return isHalf ? putCylinderAndDomes : ballsIn(problem) === 1 ? putCylinderAroundBall : putBallsInCylinder;
  if (isCylinder) return isFrustum ? putCylinderOnFrustum : null;
  const isOnFrustum = isCone && !CUT_APART.test(problem) && !CUT_INTO_FRUSTUM.test(problem);
  if (isFrustum && isSphere) return isHalf ? putFrustumAndDome : putFrustumAroundBall;
  if (isFrustum) return isOnFrustum ? putConeOnFrustum : null;
  if (isCone && isSphere) return isHalf ? putConeAndDome : putConeAroundBall;
  return null;
}

const putTwoCylinders: PutStack = (stack) => {
  const { bottom, top, another } = stack.names;
  stack.put(bottom, -1.5);
  stack.put(top, -0.4);
  stack.put(another, 1.5);
  stack.cylinder(bottom, top, RADIUS);
  stack.cylinder(top, another, RADIUS / 2);
};

const putConeOnFrustum: PutStack = (stack) => {
  const { bottom, top, apex } = stack.names;
  stack.put(bottom, -1.2);
  stack.put(top, 0.2);
  stack.put(apex, 1.5);
  stack.cylinder(bottom, top, 1.45, 0.85);
  stack.cone(top, apex, 0.85);
};

const putCylinderAndCone: PutStack = (stack, problem) => {
  const { bottom, top, apex } = stack.names;
  const isHollow = HOLLOWED.test(problem);
  stack.put(bottom, -1.1);
  // With the apex on it, the axis needs no other name.
  stack.put(top, 1, isHollow || TWO_CENTRES.test(problem));
  stack.cylinder(bottom, top, RADIUS);
  if (!isHollow) stack.put(apex, 2.5);
  stack.cone(top, isHollow ? bottom : apex, RADIUS);
};

const putBallsInCylinder: PutStack = (stack, problem) => {
  const { bottom, top } = stack.names;
  const [count, radius] = [ballsIn(problem), 0.75];
  stack.put(bottom, -count * radius);
  stack.put(top, count * radius);
  stack.cylinder(bottom, top, radius);
  const told = labelsIn(first(BALL_CENTRES, problem)?.names ?? "");
  for (let i = 0; i < count; i += 1) {
    const level = (2 * i + 1 - count) * radius;
    const centre = told.length === count ? told[i]! : `auxBall${i}`;
    stack.put(centre, level, told.length === count);
    stack.sphere(centre, level, radius);
  }
};

function putWideCylinder(stack: Stack): void {
  const { bottom, top } = stack.names;
  stack.put(bottom, -1.4);
  stack.put(top, 1.4);
  stack.cylinder(bottom, top, RADIUS);
}

const putCylinderAndDomes: PutStack = (stack, problem) => {
  const { bottom, top } = stack.names;
  const isHollow = HOLLOWED.test(problem);
  putWideCylinder(stack);
  stack.sphere(top, 1.4, RADIUS, isHollow ? "lower" : "upper");
  if (AT_BOTH_ENDS.test(problem)) stack.sphere(bottom, -1.4, RADIUS, isHollow ? "upper" : "lower");
};

const putCylinderAroundBall: PutStack = (stack) => {
  putWideCylinder(stack);
  stack.put(stack.names.another, -0.65);
  stack.sphere(stack.names.another, -0.65, 0.75);
};

const putCylinderOnFrustum: PutStack = (stack) => {
  const { bottom, top, another } = stack.names;
  stack.put(bottom, -1.3);
  stack.put(top, 0.1);
  stack.put(another, 1.5);
  stack.cylinder(bottom, top, 1.4, 0.85);
  stack.cylinder(top, another, 0.85);
};

function putOpenFrustum(stack: Stack): void {
  const { bottom, top } = stack.names;
  stack.put(bottom, -1.1);
  stack.put(top, 1.1);
  stack.cylinder(bottom, top, 0.85, RADIUS);
}

const putFrustumAndDome: PutStack = (stack) => {
  putOpenFrustum(stack);
  stack.sphere(stack.names.top, 1.1, RADIUS, "upper");
};

const putFrustumAroundBall: PutStack = (stack) => {
  putOpenFrustum(stack);
  stack.put(stack.names.another, -0.5);
  stack.sphere(stack.names.another, -0.5, 0.6);
};

const putConeAndDome: PutStack = (stack, problem) => {
  const { bottom, apex } = stack.names;
  const way = ICE_CREAM.test(problem) ? -1 : 1;
  stack.put(bottom, -0.8 * way);
  stack.put(apex, 1.6 * way);
  stack.cone(bottom, apex, RADIUS);
  stack.sphere(bottom, -0.8 * way, RADIUS, way > 0 ? "lower" : "upper");
};

const putConeAroundBall: PutStack = (stack) => {
  const { bottom, top, apex } = stack.names;
  const reach = (RADIUS * 2.4) / (RADIUS + Math.hypot(RADIUS, 2.4));
  stack.put(bottom, -0.8);
  stack.put(apex, 1.6);
  stack.cone(bottom, apex, RADIUS);
  stack.put(top, -0.8 + reach);
  stack.sphere(top, -0.8 + reach, reach);
};
