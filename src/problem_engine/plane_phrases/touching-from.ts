/**
 * Where a tangent from a point touches the circle. When the point lies on a tangent by its own definition, the new one is
 * that tangent's image in the line to the centre.
 */

import { type AddPointIntent, makeAddPointIntent } from "../plane_model/intents";
import { perProblem } from "../text/clause";
import { CAPITAL, CAPITALS_START, NAME_END } from "../text/labels";
import { about, cap, first, opt, phrase, WORD_END } from "../text/phrase";
import { centreOf } from "./circle-text";
import { readTakenPoints } from "./taken-points";
import { SEGMENT_WORD } from "./words";

const OTHER_THAN = phrase`(?:khác|≠)~${opt("điểm")}${CAPITAL("K")}${NAME_END}|(?:và|với) ${CAPITAL("K")} không trùng`;
const IS_TANGENT_RAY = about`tiếp~tuyến (?:[A-Z][xyzt]~(?:,|và)~)*$1${WORD_END}|$1(?:~(?:,|và)~[A-Z][xyzt])* là ${opt("các|hai")}tiếp~tuyến`;
const AT_K = `tiếp~tuyến [^.;]{0,30}?tại ${opt("điểm")}${CAPITAL("K")}${NAME_END}` as const;
/** "Tiếp tuyến tại K cắt BC tại A", "Trên tiếp tuyến tại K lấy điểm A", "A thuộc tiếp tuyến tại K" */
const ON_TANGENT = about`${AT_K}[^.;]{0,40}?(?:(?:tại|ở|lấy) ${opt("một")}${opt("điểm")})$1${NAME_END}|${CAPITALS_START}$1 (?:thuộc|nằm trên|trên) ${AT_K}`;
/** "Từ A trên (O) vẽ tiếp tuyến d", "tiếp tuyến d của (O) tại A", "d là tiếp tuyến tại A" */
const NAMED_AT = about`(?:${cap("từ")}|${cap("qua")}|${cap("tại")}) ${opt("một")}${opt("điểm")}${CAPITAL("K")}${NAME_END}[^.;]{0,40}?tiếp~tuyến $1${WORD_END}|(?:tiếp~tuyến $1|$1 là tiếp~tuyến)${WORD_END}[^.;]{0,30}? tại ${opt("điểm")}${CAPITAL("K")}${NAME_END}`;
/** "đường tròn tâm M tiếp xúc với AB tại H", for a tangent from A to that circle */
const TOUCHES_LINE = about`(?:tâm $2|\(~$2~(?:[;,][^()]*)?\)) ${opt("có")}tiếp~xúc ${opt("với")}${SEGMENT_WORD}(?:$1[A-Z]|[A-Z]$1) tại ${CAPITAL("K")}${NAME_END}`;
const findTaken = perProblem(readTakenPoints);

/** Where the tangent touches that the point is known to lie on; `remark` may say which point the new one is not. */
function findTouchBefore(from: string, circle: string, remark: string, problem: string): string | undefined {
  const excluded = first(OTHER_THAN, remark)?.K;
  const host = findTaken(problem).find(({ name }) => name === from)?.host ?? "";
  const onRay = /^[A-Z][xyzt]$/.test(host) && IS_TANGENT_RAY(host).test(problem) ? host.charAt(0) : undefined;
  const onLine = /^[a-z]/.test(host) ? first(NAMED_AT(host), problem)?.K : undefined;
  const onSide = first(TOUCHES_LINE(from, centreOf(circle)), problem)?.K;
  return excluded ?? onRay ?? onLine ?? onSide ?? first(ON_TANGENT(from), problem)?.K;
}

interface TouchPoint {
  readonly touch: string;
  readonly from: string;
  readonly circle: string;
  readonly remark?: string;
  readonly which?: 0 | 1;
}

export function placeTouchPoint(point: TouchPoint, problem: string): AddPointIntent {
  const { touch, from, circle, remark = "", which = 0 } = point;
  const K = findTouchBefore(from, circle, remark, problem);
  const centre = centreOf(circle);
  return makeAddPointIntent(
    touch,
    K && /^[A-Z]/.test(centre) && K !== from && K !== touch
      ? { kind: "reflectLine", of: K, through: from + centre }
      : { kind: "tangentPoint", from, circle, which },
  );
}
