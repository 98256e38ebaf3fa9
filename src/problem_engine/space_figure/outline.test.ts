/*
 * Runs Vietnamese statements through the generator in 3d mode and checks from where the figure is
 * seen. The angles th and ph come with the result, while points and dashes come from compiling its
 * code, so tests on these compile first.
 */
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
  // The letters go in a fixed order: the far end of the slanting line, its end on the base circle,
  // the centre of that circle.
  const [top, rim, centre] = [...names].map((name) => pts.get(name)!);
  const side = sub(top!, rim!);
  const along = cross([0, 0, 1], sub(rim!, centre!));
  // The cross product of the side and the tangent of the base circle is the surface normal along
  // that side. On the outline it is square to the view, so the dot product is near 0; 0.03 allows
  // about 1.7 degrees.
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

it("leaves a pyramid as it stood when feet are added to it", () => {
  const pyramid = "Cho hình chóp S.ABC có SA vuông góc với đáy, đáy ABC là tam giác vuông tại B.";
  const [bare, full] = [pyramid, `${pyramid} Kẻ AH vuông góc với SB tại H, AK vuông góc với SC tại K.`].map(
    (text) => {
      const result = generateFromProblem(text, { mode: "3d" });
      return result.ok && "th" in result ? result.th! : Number.NaN;
    },
  );
  // A failed drawing gives NaN, which fails this comparison. The sine of half the difference
  // ignores full turns: angles 2π apart count as equal. The bound 0.3 allows a turn of about 35
  // degrees.
  expect(Math.abs(Math.sin((bare! - full!) / 2))).toBeLessThan(0.3);
});

it("dashes the edges that a cylinder around them hides, and no edge that is its outline", () => {
  const result = generateFromProblem(
    "Cho lăng trụ tam giác đều ABC.A'B'C'. Một hình trụ có hai đáy là hai đường tròn ngoại tiếp hai tam giác ABC và A'B'C'.",
    { mode: "3d" },
  );
  const { segs } = compileFigureCode(result.ok ? result.code : "");
  // Matches the ends in the order in which the segment is written: a segment from B to A would not
  // count as "AB".
  const isDashed = (name: string) => segs.some(({ a, b, st }) => a + b === name && st.dash);
  expect(["AB", "AC", "BC"].filter(isDashed)).toEqual(["AB", "AC", "BC"]);
  // The side edges lie on the cylinder's surface, so just the one at the back is dashed.
  expect(["AA'", "BB'", "CC'"].filter(isDashed)).toHaveLength(1);
});
