/*
 * Runs whole problems through `generateFromProblem`, compiles the resulting code and measures the
 * points of the figure. Lengths are divided by a unit taken from a known edge or height, so the
 * expected numbers are those of the statement. Two further tests cover a statement that must be
 * refused and a circle whose diameter must pass through its centre.
 */
import { expect, it } from "vitest";
import { distance, dot, sub, type Vec3 } from "../../../common/vec3";
import { compileFigureCode } from "../../../figure/compile";
import { generateFromProblem } from "../..";

/**
 * Edge 4 is also the divisor with which the test below finds its unit; change both together. The
 * cone's height serves in the same way.
 */
const PYRAMID = "Cho hình chóp S.ABCD có đáy ABCD là hình vuông cạnh 4, SA vuông góc với đáy, SA = 6.";
const CONE = "Cho hình nón đỉnh S, đáy là đường tròn tâm O bán kính 3, chiều cao 4.";

type At = (name: string) => Vec3;
const measure = (at: At, a: string, b: string): number => distance(at(a), at(b));

it.each<[string, string, (at: At) => number, number]>([
  [
    "a cut of described things",
    `${PYRAMID} Đường thẳng qua B song song với SA cắt mặt phẳng trung trực của đoạn SA tại I.`,
    (at) => measure(at, "I", "B"),
    3,
  ],
  [
    "a plane called by its word",
    `${PYRAMID} Gọi M là trung điểm của SB. DM cắt mặt phẳng (SAC) tại K, BD cắt mặt phẳng đó tại E.`,
    (at) => measure(at, "E", "B"),
    2 * Math.SQRT2,
  ],
  [
    "a second meeting point",
    `${CONE} Gọi A là một điểm trên đường tròn đáy. Gọi C là giao điểm thứ hai của đường thẳng AO với đường tròn đáy.`,
    (at) => measure(at, "A", "C"),
    6,
  ],
  [
    "a foot",
    `${PYRAMID} Vẽ thêm AH vuông góc với đường thẳng SD và tính AH.`,
    (at) => dot(sub(at("H"), at("A")), sub(at("D"), at("S"))),
    0,
  ],
  [
    "a meeting point with the sphere about a segment",
    `${PYRAMID} Gọi M, N lần lượt là giao điểm của SB, SD với mặt cầu đường kính SA.`,
    (at) => dot(sub(at("M"), at("A")), sub(at("B"), at("S"))),
    0,
  ],
  [
    "what is as far from all corners",
    `${PYRAMID} Điểm I thuộc SC và cách đều năm đỉnh của hình chóp.`,
    (at) => measure(at, "I", "A"),
    Math.sqrt(17),
  ],
])("places %s", (_, problem, size, told) => {
  const result = generateFromProblem(problem, { mode: "3d" });
  const figure = compileFigureCode(result.ok ? result.code : "");
  const place: At = (name) => {
    // A missing point gets NaN, not the origin, so its row can't pass by chance.
    const [x = Number.NaN, y = 0, z = 0] = figure.pts.get(name) ?? [];
    return { x, y, z };
  };
  // As long as the statement says, whatever the size of the drawing.
  const unit = problem.startsWith(PYRAMID) ? measure(place, "A", "B") / 4 : measure(place, "S", "O") / 4;
  expect(size(place) / unit).toBeCloseTo(told, 2);
});

it("refuses what it can't read whole", () => {
  const problem = `${PYRAMID} Gọi X là điểm kì lạ của SA và BC.`;
  expect(generateFromProblem(problem, { mode: "3d" }).ok).toBe(false);
});

it("places anew what the rules have misread", () => {
  const problem =
    "Cho mặt cầu (S) tâm O bán kính 5 cm. Một mặt phẳng cắt mặt cầu theo đường tròn tâm H có bán kính 3 cm. Lấy hai điểm A, B trên đường tròn giao tuyến sao cho AB là đường kính.";
  const result = generateFromProblem(problem, { mode: "3d" });
  const { pts } = compileFigureCode(result.ok ? result.code : "");
  const [a, b, h] = ["A", "B", "H"].map((name) => pts.get(name)!);
  // AB is a diameter, so H must be the midpoint of A and B in each coordinate.
  expect(h).toEqual(a!.map((value, i) => expect.closeTo((value + b![i]!) / 2, 3)));
});
