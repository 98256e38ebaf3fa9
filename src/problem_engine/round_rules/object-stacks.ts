/** Two or more round solids together: "khối trụ … khối nón đặt chồng lên", balls in a tin. The larger one is read by its own rule. */

import { stripQuestionClauses } from "../front/clauses/questions";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { CONE, CONE_RE, CUT_INTO_FRUSTUM } from "../solids/round-words";
import { makeConeIntent } from "../space_model/intents3d";
import { anyCase, first, gap, named, phrase } from "../text/phrase";
import {
  type Companion,
  HOLDS_SOLID,
  isDroppedInCup,
  objectWith,
  underDome,
  withBallInCup,
  withBalls,
  withDomes,
  withPipe,
  withRoof,
  withSpheres,
} from "./companions";
import { matchCone } from "./cone";
import { matchCylinder, matchFrustum } from "./cylinder";
import { HALF_SPHERE, OBJECTS, withoutDescribedThings } from "./object-words";
import { turnedSizes } from "./sizes";
import { matchTwoCones } from "./two-cones";

const NAMED_CONE = anyCase`${CONE}`;
const CUT_APART = anyCase`(?:cắt|chia|thu được)${gap(120, ".;")}(?:thành|tạo thành)|thiết~diện`;
const CARVED = anyCase`khoét|đục|rỗng|(?:lấy|bỏ) đi`;
const WITHIN = anyCase`(?:thả|đặt)(?: [^.;,]{1,20})? vào|nằm trong|cùng (?:bán kính )?đáy`;
const ON_TOP = anyCase`chồng|(?:phía|phần|bên) trên|mái|(?:đặt|gắn)[^.;]{0,20}? (?:trên|lên)`;
const JOINED = anyCase`gồm|ghép|chồng|gắn|đặt|úp|nắp|mái|chụp|chung|(?:phía|phần|bên) trên|và (?:một |1 )?(?:hình|khối|phần|chóp)`;
const AT_BOTH_ENDS = anyCase`(?:hai|2) (?:đầu|nửa~(?:hình~|khối~)?cầu|bán cầu)`;
const TWO_CYLINDERS = anyCase`hai (?:khối|hình)~trụ${gap(45, ".;")} (?:xếp )?chồng lên`;

/** "Cốc nước hình nón cụt … trong cốc": the cup is no second solid. */
const PIPE = anyCase`trụ|ống|lon|chai|thùng|bồn|bình`;

/** The axis that is named is not that of the truncated cone. */
const PIPE_AXIS = phrase`(?:[Tt]rục|[Cc]hiều cao|[Đđ]ường cao) [A-Z]['\d]?[A-Z]['\d]? (?:của )?(?:hình|khối)~trụ|trụ (?:có |là )?(?:trục|chiều cao|đường cao) [A-Z]['\d]?[A-Z]`;

const NUMBERS = ["hai", "ba", "bốn", "năm", "sáu", "bảy", "tám", "chín", "mười"];
const BALLS = anyCase`(?<!\p{L})${named("count", `${NUMBERS.join("|")}|\\d{1,2}`)} (?:quả|viên|trái|khối|hình) (?:bóng|bi|cầu)`;
const STACKED = anyCase`chồng|khít|vừa đủ|tiếp xúc (?:với )?nhau|bằng (?:${NUMBERS.join("|")}|\d) lần đường kính (?:của )?(?:mỗi )?(?:quả|viên|trái)`;
const INSIDE = anyCase`^(?![^]*các (?:quả|viên|trái))[^]*(?:thả|đặt|bỏ|xếp|chứa|đựng|trong)(?!\p{L})`;
const DROPPED = anyCase`^(?![^]*tiếp xúc)[^]*(?<!\p{L})(?:thả|bỏ)(?!\p{L})`;
/** Balls in a cylinder, where it can be told how they lie: they fill it one above the other, or were dropped into it. */
function ballsIn(problem: string): Companion | undefined {
  const told = (first(BALLS, problem)?.count ?? "1").toLowerCase();
  const count = Number(told) || NUMBERS.indexOf(told) + 2;
  if (count === 1) return INSIDE.test(problem) ? withBalls(problem, 1) : undefined;
  if (STACKED.test(problem)) return count < 6 ? withBalls(problem, count) : undefined;
  return count < 8 && DROPPED.test(problem) ? withBalls(problem, count, true) : undefined;
}

/** Of a cone that is cut out of a cylinder or set into it. */
const coneFromAbove: Companion["add"] = (figure, { low, height }, { bottom, top }) => {
  figure.add((x) => makeConeIntent({ baseCenter: top, apex: bottom, radius: low(x) }));
  return [{ noun: CONE_RE, sizes: turnedSizes(low, () => 0, height) }];
};

/** Null when the statement names but one solid. */
export function drawStack(context: SpaceContext): SpaceMatch[] | null {
  const { problem } = context;
  const told = withoutDescribedThings(stripQuestionClauses(problem));
  const [isCone, isFrustum, isCylinder, isSphere] = OBJECTS.map((form) => form.test(told));
  const isHollow = CARVED.test(told);
  const domes = () => withDomes(problem, { isOnBoth: AT_BOTH_ENDS.test(told), isHollow });
  const isHalf = HALF_SPHERE.test(told);
  if (isFrustum) {
    const isCut = CUT_APART.test(problem) || CUT_INTO_FRUSTUM.test(problem);
    if (isCylinder && PIPE.test(told))
      return PIPE_AXIS.test(problem) ? [] : matchFrustum(context, withPipe(problem));
    if (!NAMED_CONE.test(told) || isCut) return null;
    // "Hình nón cụt thuộc hình nón đỉnh S": the cone holds it, and doesn't stand on it.
    return JOINED.test(told) ? matchFrustum(context, withRoof(problem)) : [];
  }
  if (isCylinder && isCone) {
    if (isSphere) return [];
    const cones = matchTwoCones(context);
    if (cones) return cones;
    const isInside = isHollow || (WITHIN.test(told) && !ON_TOP.test(told));
    return matchCylinder(context, isInside ? objectWith(coneFromAbove) : withRoof(problem));
  }
  if (isCylinder && isSphere) {
    if (isHalf) return matchCylinder(context, HOLDS_SOLID.test(problem) ? underDome(problem) : domes());
    const balls = ballsIn(problem);
    return balls ? matchCylinder(context, balls) : [];
  }
  if (isCylinder) return TWO_CYLINDERS.test(problem) ? matchCylinder(context, withPipe(problem)) : null;
  if (!isCone || !isSphere) return null;
  if (isHalf) return matchCone(context, domes());
  if (isDroppedInCup(problem)) return matchCone(context, withBallInCup(problem));
  return matchCone(
    context,
    objectWith(withSpheres([{ name: "auxBall", isNamed: false, isInside: true }]).add),
  );
}
