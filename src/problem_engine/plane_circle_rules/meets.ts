/** The rules for points where circles meet lines and one another. Each takes the meetings of its own kind of circle. */
import { isCircle } from "../plane_rules/cuts";
import { eachClause, type PlaneRule } from "../rules/rule";
import { phrase } from "../text/phrase";
import { type Meeting, readMeetings } from "./circle-meets";

const meets = (isOwn: (meeting: Meeting) => boolean): PlaneRule["match"] =>
  eachClause(function* ({ text }, { problem }) {
    for (const meeting of readMeetings(text, problem)) if (isOwn(meeting)) yield meeting.steps;
  });

const isPair = ({ figures }: Meeting): boolean => figures.every(isCircle);
/** "(wABC)": a circle through three points */
const isCircumcircle = ({ figures }: Meeting): boolean => figures.some((figure) => figure.startsWith("(w"));
/** "(kAB)": a circle on a diameter */
const isOnDiameter = ({ figures }: Meeting): boolean => figures.some((figure) => figure.startsWith("(k"));

const MEETS = [phrase`cắt|giao`, phrase`meets?|intersect|cuts?`];

export const circumcirclePairMeet: PlaneRule = {
  id: "circumcirclePairMeet",
  example:
    "Cho tam giác ABC nội tiếp (O), M, N là trung điểm của AB, AC. Đường tròn ngoại tiếp tam giác AMN cắt (O) tại điểm thứ hai K",
  patterns: MEETS,
  match: meets((meeting) => isPair(meeting) && !isOnDiameter(meeting)),
};

export const circumcircleCutsLine: PlaneRule = {
  id: "circumcircleCutsLine",
  example: "Cho tam giác ABC nội tiếp (O). Lấy M trên AB. Đường tròn ngoại tiếp tam giác ACM cắt BC tại D",
  patterns: MEETS,
  match: meets((meeting) => !isPair(meeting) && isCircumcircle(meeting)),
};

export const lineCircleIntersection: PlaneRule = {
  id: "line-circle-intersection",
  example: "Cho tam giác ABC nội tiếp (O), đường cao AH. Tia AH cắt (O) tại điểm thứ hai D",
  patterns: MEETS,
  match: meets((meeting) => !isPair(meeting) && !isCircumcircle(meeting) && !isOnDiameter(meeting)),
};

export const diameterCircleMeetsCircle: PlaneRule = {
  id: "diameterCircleMeetsCircle",
  example: "Cho tam giác ABC nội tiếp (O), đường cao AH. Đường tròn đường kính AH cắt (O) tại điểm thứ hai E",
  patterns: MEETS,
  match: meets((meeting) => isPair(meeting) && isOnDiameter(meeting)),
};

export const diameterCircleCutsSides: PlaneRule = {
  id: "diameter-circle-cuts-sides",
  example: "Cho tam giác ABC. Đường tròn đường kính BC cắt AB, AC lần lượt tại E, F",
  patterns: MEETS,
  match: meets((meeting) => !isPair(meeting) && isOnDiameter(meeting)),
};
