import { expect, it } from "vitest";
import { compileFigureCode } from "../figure/compile";
import { generateFromProblem } from "./generate";

/** What a teacher quickly types, the points of its figure, and the lines that stand there with their letters. */
it.each([
  ["a // b, c cắt a tại A, cắt b tại B", "A B", "a b c"],
  ["a, b, c đồng quy tại O", "O", "a b c"],
  ["a // b // c", "", "a b c"],
  ["cho dt a // dt b, c cat a tai m, cat b tai n", "M N", "a b c"],
  ["(O;R), hai đường kính AB và CD vuông góc, M thuộc cung nhỏ BC", "O A B C D M", ""],
  ["Cho góc nhọn xAy, B thuộc Ax, C thuộc Ay, BD ⊥ Ay, CE ⊥ Ax", "A B C D E", ""],
  ["M nằm ngoài (O), vẽ 2 tiếp tuyến MA, MB (A, B là tiếp điểm), MO cắt AB tại H", "O M A B H", ""],
  ["hình tròn tâm O, đường kính AB, C trên hình tròn", "O A B C", ""],
])("draws %j whole", (statement, points, lines) => {
  const result = generateFromProblem(statement);
  if (!result.ok) throw new Error(result.message);
  expect(result.partial).toBeUndefined();
  const { pts, tags, is3d } = compileFigureCode(result.code);
  expect(is3d).toBe(false);
  expect([...pts.keys()]).toEqual(expect.arrayContaining(points.split(" ").filter(Boolean)));
  expect(tags.map(({ text }) => text).sort()).toEqual(lines.split(" ").filter(Boolean));
});

it("tells which line of a statement its figure lacks", () => {
  const result = generateFromProblem("d // BC, d cắt AB tại M, cắt AC tại N", { mode: "2d" });
  expect(result).toMatchObject({ partial: { message: expect.stringContaining("• d ") } });
});
