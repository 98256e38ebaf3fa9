/*
 * Runs three rules one at a time, each on a bare sentence: joining named points, placing midpoints
 * and crossing perpendicular bisectors. The expected steps are compared in order, so a change in
 * the sequence fails as well as a wrong step.
 */
import { describe, expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { connect } from "./connect";
import { intersection } from "./intersections";
import { midpoint } from "./midpoint";

describe("connect", () => {
  // An empty list means the pair of letters only describes another line, such as an opposite ray.
  // A segment on a line already drawn through the same points adds no step.
  it.each([
    ["Nối A với B", ["segment A-B"]],
    ["Nối MB, MC và MD", ["segment M-B", "segment M-C", "segment M-D"]],
    ["Kẻ đường thẳng AB và đoạn AB", ["line A-B"]],
    ["Vẽ tia đối của tia AB", []],
    ["Vẽ tia AB và đoạn thẳng A'B", ["ray A-B", "segment A'-B"]],
    ["Draw the line perpendicular to line AB", []],
  ])("%s", (statement, steps) => {
    expect(stepsOf(connect, statement)).toEqual(steps);
  });
});

describe("midpoint", () => {
  // Midpoints read from lists come before single ones, hence "N=AB P=AC M=BC" although M is
  // written first. A name that is an end of its own segment gives nothing.
  it.each([
    ["Gọi M, N, P lần lượt là trung điểm của AB, BC, CA", "M=AB N=BC P=CA"],
    ["Gọi M và N là trung điểm của cạnh AB và cạnh CD", "M=AB N=CD"],
    ["Gọi M là trung điểm của BC, N và P theo thứ tự là trung điểm của AB, AC", "N=AB P=AC M=BC"],
    ["Gọi M', N lần lượt là trung điểm của AB, A'C'", "M'=AB N=A'C'"],
    ["Gọi A1, B1 lần lượt là trung điểm của BC, CA và M1 là trung điểm của A1B1", "A1=BC B1=CA M1=A1B1"],
    ["Đường thẳng d đi qua A và M là trung điểm của BC", "M=BC"],
    ["Gọi trung điểm M của đoạn AB và K là trung điểm CM", "K=CM M=AB"],
    ["Lấy điểm D sao cho C là trung điểm của BD", ""],
    ["Gọi B là trung điểm của AB", ""],
  ])("%s", (statement, midpoints) => {
    const steps = stepsOf(midpoint, statement).map((step) => step.replace(" midpoint of", ""));
    expect(steps.join(" ")).toBe(midpoints);
  });
});

// Both bisectors must precede the point, because its step refers to them by name.
it.each([
  [
    "Các đường trung trực của AB và AC cắt nhau tại O",
    ["perpBisector A-B", "perpBisector A-C", "O intersection of=pb_AB,pb_AC"],
  ],
  [
    "Trung trực của AB và CD cắt nhau tại I",
    ["perpBisector A-B", "perpBisector C-D", "I intersection of=pb_AB,pb_CD"],
  ],
  [
    "Đường trung trực của AB cắt đường trung trực của CD tại I",
    ["perpBisector A-B", "perpBisector C-D", "I intersection of=pb_AB,pb_CD"],
  ],
])("%s", (statement, steps) => {
  expect(stepsOf(intersection, statement)).toEqual(steps);
});
