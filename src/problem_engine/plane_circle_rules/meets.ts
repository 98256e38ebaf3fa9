/** The rules for points where circles meet lines and one another. Each takes the meetings of its own kind of circle. */
import { isCircle } from "../plane_phrases/read-cuts";
import { eachClause, type PlaneRule } from "../rules/rule";
import { phrase } from "../text/phrase";
import { type PlacedMeeting, readMeetings } from "./circle-meets";

type Kind =
  | "circles"
  | "diameter circle with a circle"
  | "line with a circumcircle"
  | "line with a diameter circle"
  | "line with a circle by its radius"
  | "several lines with a circle"
  | "line with a circle";

function kindOf({ figures, steps, isListed }: PlacedMeeting): Kind {
  const isOnDiameter = figures.some((figure) => figure.startsWith("(k"));
  if (figures.every(isCircle)) return isOnDiameter ? "diameter circle with a circle" : "circles";
  if (figures.some((figure) => figure.startsWith("(w"))) return "line with a circumcircle";
  if (isOnDiameter) return "line with a diameter circle";
  // "(A; AH)": the radius is a segment.
  if (steps.some((step) => step.op === "draw-circle" && step.spec === "centerThrough"))
    return "line with a circle by its radius";
  return isListed ? "several lines with a circle" : "line with a circle";
}

const meetsOf = (kind: Kind): Pick<PlaneRule, "patterns" | "match"> => ({
  patterns: [phrase`cắt|[Gg]iao`],
  match: eachClause(function* ({ text }, { problem }) {
    for (const meeting of readMeetings(text, problem)) if (kindOf(meeting) === kind) yield meeting.steps;
  }),
});

export const circumcirclePairMeet: PlaneRule = {
  id: "circumcirclePairMeet",
  example:
    "Cho tam giác ABC nội tiếp (O), các đường cao BE, CF. Đường tròn ngoại tiếp tam giác AEF cắt (O) tại điểm thứ hai K",
  ...meetsOf("circles"),
};

export const diameterCircleMeetsCircle: PlaneRule = {
  id: "diameterCircleMeetsCircle",
  example: "Cho tam giác ABC nội tiếp (O), đường cao AH. Đường tròn đường kính AH cắt (O) tại điểm thứ hai E",
  ...meetsOf("diameter circle with a circle"),
};

export const circumcircleCutsLine: PlaneRule = {
  id: "circumcircleCutsLine",
  example: "Cho tam giác ABC nội tiếp (O). Lấy M trên AB. Đường tròn ngoại tiếp tam giác ACM cắt BC tại D",
  ...meetsOf("line with a circumcircle"),
};

export const diameterCircleCutsSides: PlaneRule = {
  id: "diameter-circle-cuts-sides",
  example: "Cho tam giác ABC. Đường tròn đường kính BC cắt AB, AC lần lượt tại E, F",
  ...meetsOf("line with a diameter circle"),
};

export const circleCenterRadiusCutsSides: PlaneRule = {
  id: "circle-center-radius-cuts-sides",
  example: "Cho tam giác ABC, đường cao AH. Đường tròn tâm A bán kính AH cắt AB, AC lần lượt tại D, E",
  ...meetsOf("line with a circle by its radius"),
};

export const pairSecondIntersection: PlaneRule = {
  id: "pairSecondIntersection",
  example: "Cho tam giác ABC nội tiếp (O), trực tâm H. BH, CH lần lượt cắt (O) tại D, E",
  ...meetsOf("several lines with a circle"),
};

export const lineCircleIntersection: PlaneRule = {
  id: "line-circle-intersection",
  example: "Cho tam giác ABC nội tiếp (O), đường cao AH. Tia AH cắt (O) tại điểm thứ hai D",
  ...meetsOf("line with a circle"),
};
