/*
 * Whole problems run through generation and compilation, and the tests then look at both the
 * figure code and the compiled coordinates. The draw helper joins the two steps and gives back the
 * code together with a lookup of points by name. Lengths are compared as ratios, whereas dashed
 * lines and solids are found by matching lines of the code.
 */
import { expect, it } from "vitest";
import { distance, vec3 } from "../../common/vec3";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "..";

/**
 * A failed or partial result counts as no code at all, so a test that finds text in the code also
 * knows that the problem was understood completely.
 */
const draw = (problem: string) => {
  const result = generateFromProblem(problem);
  const code = result.ok && !result.partial ? result.code : "";
  const { pts } = compileFigureCode(code);
  return { code, at: (name: string) => vec3(...(pts.get(name) as [number, number, number])) };
};

/** Solids that are put together, edges that a list leaves out, and what a question supposes in passing. */
it.each([
  [
    "Hai hình chóp đều S.ABCD và T.ABCD có chung đáy, S và T nằm về hai phía của đáy, AB = 2, ST = 6.",
    "STAB",
    3,
  ],
  [
    "Tháp chuông có phần mái hình chóp tứ giác đều S.ABCD đặt trên thân hình hộp chữ nhật ABCD.EFGH, AB = 4 m, AE = 10 m, SA = 5 m.",
    "SEAB",
    Math.sqrt(8 + (10 + Math.sqrt(17)) ** 2) / 4,
  ],
  ["Dán hai khối tứ diện đều ABCD và ABCE cạnh a theo mặt ABC. Tính DE.", "DEAB", 2 * Math.sqrt(2 / 3)],
  ["Trong tứ diện MNPQ mọi cạnh đều dài 2 trừ cạnh MN = 3. Tính thể tích tứ diện.", "MNPQ", 1.5],
  ["Cho hình chóp S.ABCD có SA = x, tất cả các cạnh còn lại của hình chóp đều bằng 1.", "SBAB", 1],
  [
    "Cho lăng trụ ABC.DEF có đáy là tam giác đều cạnh 3 với trọng tâm G, đỉnh D cách đều ba điểm A, B, C, cạnh bên dài 2 thì góc giữa cạnh bên và mặt đáy bằng bao nhiêu?",
    "DGAG",
    1 / Math.sqrt(3),
  ],
  [
    "Hình hộp chữ nhật ABCD.EFGH có đáy là hình vuông cạnh 3, đường chéo của hình hộp bằng 5. Tính chiều cao.",
    "AEAB",
    Math.sqrt(7) / 3,
  ],
  [
    "Một cần cẩu nâng tấm thép hình chữ nhật MNPQ bằng bốn sợi cáp KM, KN, KP, KQ cùng dài 5 m, biết MN = 6,4 m và NP = 4,8 m.",
    "KMMN",
    5 / 6.4,
  ],
])("draws %s", (problem, ends, ratio) => {
  // Four one-letter names are spread from the string: "STAB" compares ST with AB, 6 / 2 = 3. Names
  // with a prime can't be written this way.
  const [a, b, c, d] = [...ends].map(draw(problem).at);
  expect(distance(a!, b!) / distance(c!, d!)).toBeCloseTo(ratio, 2);
});

it.each([
  "Cho hình bình hành ABCD và điểm S nằm ngoài mặt phẳng (ABCD). Gọi M là trung điểm của SA.",
  "Cho hình vuông ABCD, SA vuông góc với mặt phẳng (ABCD).",
])("sees a pyramid in %s", (problem) => {
  // Neither statement says "hình chóp"; the solid must come from the base and the point S alone,
  // with S listed last.
  expect(draw(problem).code).toMatch(/^khoi A B C D S$/m);
});

it("dashes what a roof hides of its house, and marks no corner of bricks without names", () => {
  const { code } = draw(
    "Cho hình lập phương ABCD.A'B'C'D'. Ghép thêm khối chóp tứ giác đều S.A'B'C'D' lên mặt A'B'C'D'.",
  );
  // Exactly two sides of the face shared by cube and roof are dashed.
  expect(code.match(/^doan [A-D]' [A-D]' dut$/gm)).toHaveLength(2);
  const stack = draw(
    "Ba khối gỗ hình lập phương có cạnh 3 cm, 2 cm và 1 cm được xếp chồng lên nhau, khối lớn ở dưới.",
  ).code;
  expect(stack).toMatch(/^doan .* dut$/m);
  expect(stack).not.toContain("vuong");
});

it("stands balls of which nothing else is told side by side", () => {
  const { spheres, pts } = compileFigureCode(
    draw("Hai mặt cầu có bán kính lần lượt là 2 và 3. Tính tỉ số diện tích.").code,
  );
  const [one, other] = spheres.map(({ o }) => vec3(...(pts.get(o) as [number, number, number])));
  // The centres must be further apart than the radii together, with a tenth to spare, so the balls
  // neither touch nor overlap.
  expect(distance(one!, other!)).toBeGreaterThan(1.1 * (spheres[0]!.r + spheres[1]!.r));
  expect(one!.z).toBeCloseTo(other!.z);
});

it("asks for no lengths where the distance of two lines is asked", () => {
  const { code } = draw(
    "Cho hình chóp S.ABC có SA ⊥ (ABC), ABC là tam giác đều cạnh a. Tính khoảng cách giữa SA và BC.",
  );
  // An empty string would mean a failed or partial result, as draw returns it for both.
  expect(code).not.toBe("");
});
