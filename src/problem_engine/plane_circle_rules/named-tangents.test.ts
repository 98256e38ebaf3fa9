/*
 * Checks four rules, each run alone on a statement through stepsOf: tangents from a point, lines
 * across angle bisectors, circles that touch a line, and the centres of a triangle. Small helpers
 * write out groups of steps that recur, so a row shows just the names that differ. Since most rows
 * are compared as one string joined by "; ", a helper that stands for several steps has to use
 * that same separator.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { centersDistrib } from "../plane_rules/centres";
import { intersection } from "../plane_rules/intersections";
import type { PlaneRule } from "../rules/rule";
import { tangentCircleAtPoint } from "./tangent-circles";
import { tangentsFromPoints } from "./tangent-points";

/**
 * Binds the rule first and returns the callback that it.each calls with a row. The comparison is
 * exact, so order counts.
 */
const table =
  (rule: PlaneRule) =>
  (statement: string, steps: string): void =>
    expect(stepsOf(rule, statement).join("; ")).toBe(steps);

/**
 * A touch point and the segment to it. From one point there are two tangents, told apart by which:
 * B takes 0 and C takes 1, even when separate sentences draw them.
 */
const touch = (X: string, from: string, which = 0, circle = "O") =>
  `${X} tangentPoint from=${from} circle=${circle} which=${which}; segment ${from}-${X}`;
const OUTSIDE = "Cho (O) và điểm A nằm ngoài (O)";

// In the last row A lies on the circle itself, so no touch point is sought: the tangent line tA is
// drawn and M is put on it.
it.each([
  [`${OUTSIDE}. Từ A vẽ hai tiếp tuyến AB, AC với (O)`, `${touch("B", "A")}; ${touch("C", "A", 1)}`],
  [`${OUTSIDE}. Vẽ tiếp tuyến AB. Vẽ tiếp tuyến AC`, `${touch("B", "A")}; ${touch("C", "A", 1)}`],
  [
    `${OUTSIDE}. Từ A vẽ hai tiếp tuyến đến (O), với B, C là các tiếp điểm`,
    `${touch("B", "A")}; ${touch("C", "A", 1)}`,
  ],
  [
    "Cho (O) đường kính CD, vẽ tiếp tuyến Cx. Trên tia Cx lấy điểm P, vẽ tiếp tuyến PE với đường tròn",
    `P externalToCircle circle=O_c; ${touch("E", "P", 0, "O_c")}`,
  ],
  [
    "Cho tam giác ABC, đường cao AH. Vẽ tiếp tuyến BD với đường tròn (A; AH), D khác H",
    touch("D", "B", 0, "A"),
  ],
  [
    "Cho (O) và điểm A thuộc (O). Vẽ tiếp tuyến AM",
    "line tA tangentAt through=A circle=O; M onSegment of=tA; segment A-M",
  ],
])("tangentsFromPoints: %s", table(tangentsFromPoints));

/**
 * The outer bisector is the perpendicular to the inner one at the vertex, the middle letter, so a
 * hidden inner bisector has to come first: "BAC" gives inBAC, then exBAC through A.
 */
const outer = (angle: string) =>
  `line in${angle} angleBisector p1=${angle[0]} vertex=${angle[1]} p2=${angle[2]} visible=false; line ex${angle} perpThrough through=${angle[1]} to=in${angle}`;

it.each([
  [
    "Cho tam giác ABC. Đường phân giác ngoài góc A cắt BC tại D",
    `${outer("BAC")}; D intersection of=exBAC,BC`,
  ],
  [
    "Cho tam giác ABC. Phân giác trong và ngoài của góc B cắt AC lần lượt tại D và E",
    `line bisABC angleBisector p1=A vertex=B p2=C; D intersection of=bisABC,AC; ${outer("ABC")}; E intersection of=exABC,AC`,
  ],
])("lines across outer bisectors: %s", table(intersection));

// ---------------------------------------------------------------------------------------------------------------

const above = (name: string, X: string, side: string) =>
  `line ${name} perpThrough through=${X} to=${side} visible=false`;
const about = (I: string, X: string) => `circle ${I} centerThrough center=${I} through=${X}`;

// A circle touching BC at B has its centre on the perpendicular to BC at B, and on the
// perpendicular bisector of AB as it also passes through A. Where the centre is known already, the
// touch points are the feet of its perpendiculars.
it.each([
  [
    "Cho tam giác ABC. Vẽ đường tròn (I) đi qua A và tiếp xúc với BC tại B",
    `${above("I_up", "B", "BC")}; line I_pb perpBisector p1=A p2=B visible=false; I intersection of=I_up,I_pb; ${about("I", "B")}`,
  ],
  [
    "Cho tam giác ABC, gọi O là trung điểm của BC. Đường tròn (O) tiếp xúc với AB, AC lần lượt tại H, K",
    `H perpFoot from=O onLine=AB; K perpFoot from=O onLine=AC; ${about("O", "H")}`,
  ],
])("tangentCircleAtPoint: %s", table(tangentCircleAtPoint));

// The names and the kinds of centre are two lists matched by position, so J, the third, becomes
// the excenter opposite A.
it("gives each name its own centre of a triangle", () => {
  expect(
    stepsOf(
      centersDistrib,
      "Cho tam giác ABC có (O), (I), (J) theo thứ tự là tâm đường tròn ngoại tiếp, đường tròn nội tiếp và đường tròn bàng tiếp góc A",
    ),
  ).toEqual([
    "circle O through3 points=A,B,C",
    "circle I inscribedIn triangle=A,B,C",
    "J excenter of=A,B,C opposite=A",
  ]);
});
