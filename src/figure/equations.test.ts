/*
 * Runs tables of typed equations through the readers and compares each outcome with the one
 * expected. Helper `read` turns both endings into a plain value, either the rounded result or the
 * message of the error thrown, so accepted and refused inputs can share one table and one
 * `toEqual`. The last test calls `numOf` directly, because that function answers null instead of
 * throwing.
 */
import { expect, test } from "vitest";
import {
  numOf,
  parseCircle2D,
  parseEllipse2D,
  parseLine,
  parseLine2D,
  parseParabola2D,
  parsePlane,
  parseSphere,
} from "./equations";

/** Runs a reader; a refusal gives its message. Rounds away what floating point adds. */
function read(reader: (text: string) => object, text: string): unknown {
  try {
    // Keeps four decimals, so 0.4000000001 compares equal to 0.4. NaN and infinite values come out
    // of JSON as null and cannot pass for a number.
    const round = (_: string, value: unknown) =>
      typeof value === "number" ? Math.round(value * 1e4) / 1e4 + 0 : value;
    return JSON.parse(JSON.stringify(reader(text), round));
  } catch (fault) {
    // The message of any error is returned, not just that of an `EquationFault`, so an unexpected
    // crash shows up as a mismatch with its text.
    return (fault as Error).message;
  }
}

// The point is the foot of the perpendicular from the origin: `y = 2x - 1` becomes -2x + y + 1 =
// 0, so p = (-2, 1) · (-1/5) = (0.4, -0.2) and u = (-1, -2). `x = 1 + 2t` gives no y, is therefore
// read as one equation, and is refused for its t.
test.each([
  ["y = 2x - 1", { p: [0.4, -0.2, 0], u: [-1, -2, 0] }],
  ["x = 1 + t; y = 2 - t", { p: [1, 2, 0], u: [1, -1, 0] }],
  ["x = 1 + t, y = 2 - t", { p: [1, 2, 0], u: [1, -1, 0] }],
  ["{x = 3t; y = -1 + t}", { p: [0, -1, 0], u: [3, 1, 0] }],
  ["X = 2", { p: [2, 0, 0], u: [0, 1, 0] }],
  ["(d1): x = 2", { p: [2, 0, 0], u: [0, 1, 0] }],
  ["1,5x + 2,5y = 0", { p: [0, 0, 0], u: [-2.5, 1.5, 0] }],
  ["x − 1/2(y+1) = 0", { p: [0.4, -0.2, 0], u: [0.5, 1, 0] }],
  ["x = 1; y = 2", "Vectơ chỉ phương bằng 0"],
  ["x = 1 + 2t", "Đường thẳng phải là bậc nhất theo x, y"],
  ["x^3 = 1", "Bậc quá cao"],
  ["2^x = 1", "Sau ^ cần số mũ"],
  ["x = 1 = 2", "Thừa dấu ="],
  ["√x = 1", "√ chỉ dùng với số"],
  ["√(-4)x = y", "Phương trình chưa đúng"],
  ["(x+1", "Thiếu dấu )"],
  ["x/0 = y", "Chỉ chia cho số"],
  ["x ÷ 2 = y", 'Không hiểu "÷"'],
  ["x + = y", "Phương trình chưa đủ"],
  ["2^999999999999 x = y", "Phương trình chưa đúng"],
  ["3 = 0", "Thiếu ẩn x hoặc y"],
])("line %s", (text, expected) => {
  expect(read(parseLine2D, text)).toEqual(expected);
});

/**
 * Shared by the rows that write this circle in different ways; rows that name the centre override
 * just `name`.
 */
const CIRCLE = { c: [1, -2, 0], r: 3, name: null };

// In the third row all terms are doubled: k = 2, the centre is (-4, 8) · (-1/4) = (1, -2), and the
// squared radius is 5 + 8/2 = 9. With a semicolon between coordinates, a comma is a decimal sign,
// as in `A(1,5; 2)`.
test.each([
  ["(x-1)^2 + (y+2)^2 = 9", CIRCLE],
  ["x² + y² - 2x + 4y - 4 = 0", CIRCLE],
  ["2x^2 + 2y^2 - 4x + 8y - 8 = 0", CIRCLE],
  ["tâm I(1;-2), R = 3", { ...CIRCLE, name: "I" }],
  ["I(1; -2) bán kính 3", { ...CIRCLE, name: "I" }],
  ["tâm A(1,5; 2), R = 2,5", { c: [1.5, 2, 0], r: 2.5, name: "A" }],
  ["K (2, 3) r 4", { c: [2, 3, 0], r: 4, name: "K" }],
  ["(C): tâm I(1; -2), R = 3", "Tâm cần 2 toạ độ, VD: I(1; -2)"],
  ["I(1; 2), R = 0", "Bán kính phải dương"],
  ["x^2 + 2y^2 = 4", "Hệ số x² và y² phải bằng nhau"],
  ["x^2 + y^2 + xy = 4", "Không có tích xy hay ẩn z"],
  ["x^2 + y^2 + 1 = 0", "Không phải đường tròn (R² ≤ 0)"],
])("circle %s", (text, expected) => {
  expect(read(parseCircle2D, text)).toEqual(expected);
});

// The reader is a column here because the result shapes differ. `x = 1; y = 2; z = 3` has no t, so
// it is taken for the canonical form and refused for having four sides.
test.each([
  [parseEllipse2D, "x^2/16 + y^2/9 = 1", { c: [0, 0, 0], a: 4, b: 3 }],
  [parseEllipse2D, "-x^2 - 4y^2 = -4", { c: [0, 0, 0], a: 2, b: 1 }],
  [parseEllipse2D, "(x-1)^2/9 + y^2/4 = 1", { c: [1, 0, 0], a: 3, b: 2 }],
  [parseEllipse2D, "x^2 - y^2 = 1", "Hệ số x², y² phải cùng dấu và khác 0"],
  [parseEllipse2D, "x^2 + y^2 = -1", "Phương trình không xác định hình Elip"],
  [parseParabola2D, "y = x^2 - 2x - 1", { orient: "doc", v: [1, -2, 0], a: 1 }],
  [parseParabola2D, "y^2 = 4x", { orient: "ngang", v: [0, 0, 0], a: 0.25 }],
  [parseParabola2D, "x = y^2 + 1", { orient: "ngang", v: [1, 0, 0], a: 1 }],
  [parseParabola2D, "x^2 = 4", "Cần chứa ẩn y (VD: y = x² - 2x)"],
  [parseParabola2D, "x^2 + y^2 = 1", "Parabol có dạng y = ax² + bx + c hoặc y² = 2px"],
  [parsePlane, "2x - y + 2z = 3", { n: [2, -1, 2], d: -3 }],
  [parsePlane, "3 = 0", "Thiếu x, y, z"],
  [parsePlane, "x^2 + y = 1", "Mặt phẳng phải là bậc nhất theo x, y, z"],
  [parseLine, "x=1+t, y=2-t, z=3t", { p: [1, 2, 0], u: [1, -1, 3] }],
  [parseLine, "(x-1)/2 = (y+1)/1 = z/(-2)", { p: [1, -1, 0], u: [2, 1, -2] }],
  [parseLine, "x/2 = y = z", { p: [0, 0, 0], u: [2, 1, 1] }],
  [parseLine, "x = 1 + t; y = 2t; z = t^2", "Vế phải chỉ chứa t"],
  [parseLine, "x = 1; y = 2; z = 3", "Dạng chính tắc cần 3 vế: (x-x0)/a = (y-y0)/b = (z-z0)/c"],
  [parseLine, "x = 1 + t; y = 2", 'Không hiểu ";"'],
  [parseLine, "(x-1)/0 = y = z", "Chỉ chia cho số"],
  [parseLine, "(x-1)/2 = (x+1) = z", "Cần đủ 3 ẩn x, y, z"],
  [parseLine, "xy = y = z", "Mỗi vế chỉ chứa một ẩn x, y hoặc z"],
  [parseSphere, "x^2+y^2+z^2-2x+4y-6z+5=0", { c: [1, -2, 3], r: 3, name: null }],
  [parseSphere, "tâm I(1;-2;3), R = 3", { c: [1, -2, 3], r: 3, name: "I" }],
  [parseSphere, "tâm I(1;2), R = 3", "Tâm cần 3 toạ độ, VD: I(1; 2; 3)"],
  [parseSphere, "x^2+y^2+2z^2=1", "Hệ số x², y², z² phải bằng nhau"],
  [parseSphere, "x^2+y^2+z^2=0", "Không phải mặt cầu (R² ≤ 0)"],
])("%o: %s", (reader, text, expected) => {
  expect(read(reader, text)).toEqual(expected);
});

test("coordinate fields hold numbers and fractions", () => {
  // Only the first comma becomes a point, so `2,5,1` fails the pattern, while `1/0` matches it but
  // is not finite.
  const fields = ["2,5", "-1/2", ".5", "1/0", "1/2/3", "2,5,1", "abc", ""];
  expect(fields.map(numOf)).toEqual([2.5, -0.5, 0.5, null, null, null, null, null]);
});
