/*
 * Checks problems about angles of elevation and depression by the slopes in the finished drawing.
 * A statement is turned into figure code, the code is compiled into named points, and the slope of
 * each listed way is compared with the expected degrees. Upright things must come out at 90 and
 * the ground at 0, whatever the scale. A last case makes sure that a scene which doesn't fit into
 * one upright plane isn't passed off as a whole figure.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../../figure/compile";
import { generateFromProblem } from "../../generate";

/** The slope of the way from one point to another, in degrees */
const slopesIn = (problem: string, ways: string) => {
  const result = generateFromProblem(problem, { mode: "2d" });
  expect(result).toMatchObject({ ok: true });
  // A result can be ok and still hold just a part of the figure, so being ok isn't enough here.
  expect(result).not.toHaveProperty("partial");
  const { pts } = compileFigureCode(result.ok ? result.code : "");
  // Destructuring a string takes its first two characters, so a way joins two points with
  // one-letter names: "CD" runs from C to D.
  return ways.split(" ").map(([from = "", to = ""]) => {
    const [[x, y], [endX, endY]] = [pts.get(from)!, pts.get(to)!];
    // The run is taken without its sign, so a drawing and its mirror image give the same slope:
    // from (0, 0) to (-2, 2) it is 45, not 135. The rise keeps its sign, so the order of the
    // letters matters and a way must be listed from its lower end to count as positive. An angle
    // of depression is therefore read upwards from the thing seen.
    return Math.round((Math.atan2(endY - y, Math.abs(endX - x)) * 180) / Math.PI);
  });
};

it.each([
  [
    "Hai người đứng tại A và B cùng phía với tòa tháp CD, cách nhau 20 m, nhìn đỉnh D dưới các góc nâng 30° và 60°.",
    "CD AD BD AB BC",
    [90, 30, 60, 0, 0],
  ],
  [
    "Hai người ở hai phía của tháp CD, tại A và B, nhìn đỉnh D dưới các góc nâng lần lượt là 45° và 45°.",
    "CD AD BD",
    [90, 45, 45],
  ],
  [
    "Người ta dùng giác kế đo góc nâng từ A lên đỉnh cây C bằng 45°, chân cây B cách A 20 m.",
    "BC AC AB",
    [90, 45, 0],
  ],
  ["Từ đỉnh M của ngọn hải đăng MN cao 38 m nhìn thấy thuyền P với góc hạ 45°.", "NM PM", [90, 45]],
  ["Dùng giác kế đo được góc nâng lên ngọn một cái cây là 45°.", "BA CA", [90, 45]],
  ["Một người đứng cách một tòa tháp 20 m nhìn đỉnh tháp với góc nâng 45°.", "BA CA", [90, 45]],
  // From above the ground
  [
    "Từ nóc nhà cao 50 m nhìn thấy chân và đỉnh một cột ăng-ten với góc hạ và góc nâng lần lượt là 62° và 34°.",
    "DC BC CA BA",
    [90, 62, 34, 90],
  ],
  [
    "Đứng cách tòa nhà 25 m nhìn nóc dưới góc nâng 36°. Tính chiều cao, biết mắt cách mặt đất 1,6 m.",
    "BA CA",
    [90, 36],
  ],
  [
    "Từ vị trí A cao 7 m nhìn thấy đỉnh B và chân C của cột ăng-ten dưới góc 50° và 40°.",
    "CB AB CA",
    [90, 50, 40],
  ],
])("stands upright: %s", (problem, ways, slopes) => {
  expect(slopesIn(problem, ways)).toEqual(slopes);
});

// A, B and the foot D make a triangle on the ground while the tower rises from D, so a side view
// would need the three ground points on one line, where the right angle at A is lost.
it.each([
  // Beside the line through the foot
  "Trên mặt đất lấy A, B sao cho tam giác ABD vuông tại A, chân D của tháp CD. Từ A và B nhìn đỉnh C dưới góc nâng 60° và 45°.",
])("draws no more than it knows: %s", (problem) => {
  const result = generateFromProblem(problem, { mode: "2d" });
  expect(result.ok && !result.partial).toBe(false);
});
