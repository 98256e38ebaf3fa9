/*
 * Puts statements through `generateFromProblem` and checks what a caller gets: a refusal with its
 * mode and reason, a whole plane figure, or a part of one with a message about what was left out.
 * For whole figures the returned code is also compiled, and distances between its points are
 * compared with what the statement tells.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "./generate";

const RIGHT_TRIANGLE = "Cho tam giác ABC vuông tại A, AB = 6 cm, AC = 8 cm.";

// Each row holds the statement, the mode asked for, the mode reported and the reason. The last two
// can differ from what was asked: a blank statement asked as "3d" is refused as "2d".
it.each([
  [undefined, "2d", "2d", "empty"],
  ["  ", "3d", "2d", "empty"],
  // What is asked for by name has no second try
  [RIGHT_TRIANGLE, "oxyz", "oxyz", "oxyz-no-match"],
  [RIGHT_TRIANGLE, "3d", "3d", "3d-miss"],
  // The first attempt tells why
  ["Hôm nay trời đẹp.", "2d", "2d", "no-match"],
  ["Trong không gian Oxyz", "auto", "oxyz", "oxyz-no-match"],
  // A part of a solid is no plane figure
  ["Cho hình nón đỉnh S, đáy là đường tròn (O). Gọi X là điểm lạ của nón.", "auto", "3d", "3d-miss"],
  ["Quay tam giác ABC quanh cạnh AB. Gọi X là điểm lạ của khối đó.", "auto", "3d", "3d-miss"],
])("refuses %j asked as %s", (problem, asked, mode, reason) => {
  const result = generateFromProblem(problem, { mode: asked });
  expect(result).toMatchObject({ ok: false, mode, reason });
  // Testing `ok` first lets the type checker reach `message`, which must not be empty.
  expect(!result.ok && result.message).toBeTruthy();
});

it("draws a plane figure, whole or in part", () => {
  const view = { ok: true, mode: "2d", mode3: false, th: -0.45, ph: 0.32 };
  expect(generateFromProblem(RIGHT_TRIANGLE)).toMatchObject({ ...view, provider: "deterministic-2d" });
  expect(
    generateFromProblem(`${RIGHT_TRIANGLE} Dựng đường cong của tam giác lạ.`, { mode: "oxy" }),
  ).toMatchObject({
    ...view,
    provider: "deterministic-2d-partial",
    partial: { message: expect.stringContaining("«Dựng đường cong của tam giác lạ»") },
  });
});

/** Distances as the figure has them, by pairs of points. */
function measure(problem: string): (pair: string) => number {
  const result = generateFromProblem(problem, { mode: "2d" });
  // A partial figure counts as not drawn, so ratios are measured on whole ones only.
  if (!result.ok || result.partial) throw new Error(`not drawn: ${problem}`);
  const { errs, pts } = compileFigureCode(result.code);
  expect(errs).toEqual([]);
  // A pair is two one-letter point names, such as "AB"; a point that the figure lacks makes this
  // throw.
  return (pair) => {
    const [[x1, y1], [x2, y2]] = [pts.get(pair[0]!)!, pts.get(pair[1]!)!];
    return Math.hypot(x2 - x1, y2 - y1);
  };
}

// Ratios don't depend on the scale of the drawing: 800 / 600 = 1.3333, and the hypotenuse gives
// 1000 / 600 = 1.6667. In the rhombus, side 5 and AC = 6 make BD = 8, hence 1.6.
it.each([
  // Each line: pairs of points and the ratio of their distances
  ["Cho tam giác ABC vuông tại A, AB = 600 m, AC = 800 m", "AC AB 1.3333, BC AB 1.6667"],
  ["Cho tam giac ABC vuong tai A, AB = 3, AC = 4", "AC AB 1.3333, BC AB 1.6667"],
  ["Cho tam giác ABC. Biết cạnh AB = 5cm, AC = 7cm, cạnh BC = 8cm. Tính diện tích.", "AC AB 1.4, BC AB 1.6"],
  ["Cho hai hình vuông ABCD và BEFC", "BE AB 1, EF BE 1, BF BE 1.4142"],
  ["Cho hình vuông ABCD và đường tròn (O; 3cm)", "AC AB 1.4142"],
  ["Cho hình thang cân ABCD (AB // CD) có góc D = 60°", "AD BC 1, AC BD 1"],
  ["Cho hình thoi ABCD cạnh 5 cm, AC = 6 cm", "AC AB 1.2, BD AB 1.6"],
  ["Cho tứ giác ABCD nội tiếp đường tròn (O)", "OA OB 1, OC OD 1, OA OC 1"],
  ["Cho tam giác ABC vuông tại A nội tiếp đường tròn (O)", "OA OB 1, OB OC 1, BC OB 2"],
  [
    "Cho tam giác ABC. Vẽ ra phía ngoài tam giác các hình vuông ABDE, ACFG",
    "AE AB 1, BE AB 1.4142, CG AC 1.4142",
  ],
])("%s", (problem, ratios) => {
  const distance = measure(problem);
  for (const line of ratios.split(", ")) {
    const [one = "", two = "", ratio] = line.split(" ");
    // Two digits allow a difference below 0.005; `line` names the failing pair.
    expect(distance(one) / distance(two), line).toBeCloseTo(Number(ratio), 2);
  }
});
