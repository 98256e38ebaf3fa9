import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { cross, dot, sub, unit } from "../../figure/vector";
import { getViewDirection, isSegmentVisible } from "../../figure/view";
import { generateFromProblem } from "../generate";

it.each([
  ["Cho hình nón đỉnh S, tâm đáy O, chiều cao SO = 4 cm, bán kính đáy OA = 3 cm.", "SAO"],
  ["Cho hình nón đỉnh S có tâm đáy là O, chiều cao SO = 4 và đường sinh SA = 5.", "SAO"],
  ["Cho hình trụ có hai đáy là hình tròn tâm O và O', bán kính OA = 3, đường sinh AB = 5.", "BAO"],
  ["Cho hình nón cụt có hai đáy tâm O và I, OA = 6, IB = 3, đường sinh AB = 5.", "BAO"],
])("turns a round solid until the line on its side is its outline: %s", (statement, names) => {
  const result = generateFromProblem(statement, { mode: "3d" });
  if (!result.ok || !("th" in result)) throw new Error("not drawn in space");
  const { pts } = compileFigureCode(result.code);
  const [top, rim, centre] = [...names].map((name) => pts.get(name)!);
  const side = sub(top!, rim!);
  const along = cross([0, 0, 1], sub(rim!, centre!));
  expect(Math.abs(dot(unit(cross(side, along)), getViewDirection(result.th!, result.ph!)))).toBeLessThan(
    0.03,
  );
});

it.each([
  ["Cho hình chóp S.ABC có đáy là tam giác vuông tại B, SA vuông góc với đáy.", "SA SB SC AB BC", "AC"],
  ["Cho tứ diện OABC có OA, OB, OC đôi một vuông góc.", "OA OB OC AB BC", "AC"],
  // Its foot has a name that a point can have
  ["Cho tứ diện đều ABCD. Tính khoảng cách từ A đến mặt phẳng (BCD).", "AB AC AD", "AH"],
])("sees a triangular pyramid from the side that hides one edge: %s", (statement, seen, hidden) => {
  const result = generateFromProblem(statement, { mode: "3d" });
  if (!result.ok || !("th" in result)) throw new Error("not drawn in space");
  const figure = compileFigureCode(result.code);
  const isSeen = (edge: string): boolean => {
    const [from, to] = [...edge].map((name) => figure.pts.get(name)!);
    return isSegmentVisible(figure, true, result.th!, result.ph!, from!, to!);
  };
  expect(seen.split(" ").filter(isSeen).join(" ")).toBe(seen);
  expect(isSeen(hidden)).toBe(false);
});
