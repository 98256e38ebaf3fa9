/*
 * Checks the lines that tangentAt draws at points of a circle, and that the intersection rule
 * calls those lines by the same names. The first table runs both rules on one statement, since a
 * meeting point such as M=tB,tC is only right if tB and tC are what tangentAt drew. The later
 * cases compare the full output of tangentAt, including the points it places itself and the
 * tangents that the statement names.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { intersection } from "../plane_rules/intersections";
import { tangentAt } from "./tangents";

/**
 * The expected line is called t and its point, as in tB; where a second circle has a tangent at
 * the same point, the table spells out the longer name tA_I.
 */
const at = (X: string, circle = "O") => `line t${X} tangentAt through=${X} circle=${circle}`;

// Columns are the statement, the tangent steps and the meeting points. A circle told in words is
// expected again before each of its tangents, so "circle O through3" stands twice for B and C.
it.each([
  ["Cho đường tròn (O). Tiếp tuyến tại B và C của (O) cắt nhau tại M", [at("B"), at("C")], ["M=tB,tC"]],
  ["Cho đường tròn (O) đường kính AB. Vẽ tiếp tuyến tại A của đường tròn", [at("A", "O_c")], []],
  [
    "Cho (O). Tiếp tuyến tại M cắt tiếp tuyến tại A và B lần lượt tại C và D",
    [at("M"), at("A"), at("B")],
    ["C=tM,tA", "D=tM,tB"],
  ],
  // Each of two circles has its own tangent at their common point.
  [
    "Cho hai đường tròn (O) và (I) cắt nhau tại A và B. Tiếp tuyến tại A của (O) cắt OI tại C, tiếp tuyến tại A của (I) cắt OI tại D",
    [at("A"), "line tA_I tangentAt through=A circle=I"],
    ["C=tA,OI", "D=tA_I,OI"],
  ],
  [
    "Cho hai đường tròn (O) và (I). Lấy điểm G trên đường tròn (I). Tiếp tuyến tại G cắt OI tại K",
    [at("G", "I")],
    ["K=tG,OI"],
  ],
  [
    "Cho tam giác ABC. Tiếp tuyến tại B và C của đường tròn ngoại tiếp tam giác ABC cắt nhau tại T",
    ["circle O through3 points=A,B,C", at("B"), "circle O through3 points=A,B,C", at("C")],
    ["T=tB,tC"],
  ],
  [
    "Cho tam giác ABC nội tiếp (O), D thuộc BC. Tiếp tuyến tại D của đường tròn (ABD) cắt AC tại E",
    ["circle wABD through3 points=A,B,D", at("D", "wABD")],
    ["E=tD,AC"],
  ],
  [
    "Cho (O) và dây AB. Hai đường thẳng tiếp xúc với (O) tại A và B cắt nhau tại M",
    [at("A"), at("B")],
    ["M=tA,tB"],
  ],
  // From points outside there are two tangents each.
  ["Cho (O). Qua A và B vẽ hai tiếp tuyến với (O)", [], []],
  ["Cho (O). Cho đường thẳng d là tiếp tuyến của (O) tại A", ["line d tangentAt through=A circle=O"], []],
])("%s", (statement, tangents, meets) => {
  // Points that the rule places on the circle are dropped here, which keeps the table to lines and
  // circles; their angles are checked further down.
  expect(stepsOf(tangentAt, statement).filter((step) => !step.includes("onCircle"))).toEqual(tangents);
  const points = stepsOf(intersection, statement).filter((step) => step.includes("intersection"));
  // Shortens "M intersection of=tB,tC" to "M=tB,tC".
  expect(points.map((step) => step.replace(" intersection of=", "="))).toEqual(meets);
});

// Two points known only from their tangents get 0.65 and 2.45, each placed before the line through
// it. A corner of an inscribed triangle and the point where two circles touch are there already,
// so only the line is expected.
it("places the points that only a tangent names", () => {
  expect(stepsOf(tangentAt, "Cho đường tròn (O) và các tiếp tuyến tại A và B của (O)")).toEqual([
    "A onCircle circle=O theta=0.65",
    at("A"),
    "B onCircle circle=O theta=2.45",
    at("B"),
  ]);
  expect(stepsOf(tangentAt, "Cho tam giác ABC nội tiếp (O), tiếp tuyến tại A của (O)")).toEqual([at("A")]);
  const touching = "Cho hai đường tròn (O) và (I) tiếp xúc ngoài tại A, tiếp tuyến tại A của (O)";
  expect(stepsOf(tangentAt, touching)).toEqual([at("A")]);
});

/**
 * For tangents that the statement itself names, such as d or xy, where the name replaces the one
 * made from the point.
 */
const named = (name: string, through: string, circle = "O") =>
  `line ${name} tangentAt through=${through} circle=${circle}`;

// With "lần lượt" names and points pair up in order, d1 with A and d2 with B; the same point given
// twice yields nothing, and so does a tangent without a circle.
it.each([
  ["Cho (O) đường kính BC, A thuộc (O). Vẽ tiếp tuyến xy của (O) tại A", [named("xy", "A", "O_c")]],
  ["Cho hai đường tròn (O) và (O') cắt nhau tại A, B. Tiếp tuyến d tại A của (O')", [named("d", "A", "O'")]],
  // The statement only names M with its tangent.
  ["Cho (O). Đường thẳng d là tiếp tuyến tại M của (O)", ["M onCircle circle=O theta=1.1", named("d", "M")]],
  [
    "Cho (O) và dây AB. Gọi d1, d2 lần lượt là tiếp tuyến của (O) tại A, B",
    [named("d1", "A"), named("d2", "B")],
  ],
  ["Cho (O) và dây AB. Gọi d1, d2 lần lượt là tiếp tuyến của (O) tại A, A", []],
  ["Cho (O) và điểm A thuộc (O). Đường thẳng d tiếp xúc với (O) tại A", [named("d", "A")]],
  [
    "Cho (O) đường kính AB. Qua A và B vẽ hai tiếp tuyến d và d'",
    [named("d", "A", "O_c"), named("d'", "B", "O_c")],
  ],
  ["Cho (O) và dây AB. Tiếp tuyến thứ ba tiếp xúc với (O) tại B", [at("B")]],
  ["Cho tam giác ABC. Qua A vẽ tiếp tuyến d", []],
  ["Cho (O). Tiếp tuyến tại A của (O) cắt BC tại D", ["A onCircle circle=O theta=1.1", at("A")]],
])("%s", (statement, steps) => {
  // Nothing is filtered out here, so a point that the rule places must be listed too, ahead of its
  // tangent.
  expect(stepsOf(tangentAt, statement)).toEqual(steps);
});
