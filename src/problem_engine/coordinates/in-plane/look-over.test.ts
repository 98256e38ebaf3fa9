/*
 * Checks lookOver on small figure codes. A point that stands wrongly is moved, a figure that
 * contradicts its statement is refused, and a point named only by a question is added. A false
 * claim alone leaves the code as it was.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../../figure/compile";
import { lookOver } from "./look-over";

const TRIANGLE = "A = (1, 3)\nB = (0, 0)\nC = (4, 0)\ndagiac A B C";
const HALF_CIRCLE = "A = (-2, 0)\nB = (2, 0)\nO = trungdiem(A, B)\ncung O B A\nC = (1.2, 1.6)";

/** The named point in the figure that is left after the look. */
function placeOf(name: string, statement: string, code: string): string | undefined {
  // Stays undefined both when the figure is refused and when it lacks the point.
  const seen = lookOver(statement, code);
  const place = seen && compileFigureCode(seen).pts.get(name);
  return place && [place[0], place[1]].map((value) => value.toFixed(2)).join(" ");
}

// With AB = √10 and AC = √18 the bisector divides BC = 4 at 4·√10 : (√10 + √18) ≈ 1.71 from B.
it.each([
  ["a midpoint", "M", "2.00 0.00", "Gọi M là trung điểm của BC.", "M = (1, 0)"],
  ["a foot", "H", "1.00 0.00", "Kẻ đường cao AH.", "H = (2, 0)"],
  ["the foot of a bisector", "D", "1.71 0.00", "Tia phân giác của góc BAC cắt BC tại D.", "D = (3, 0)"],
  [
    "a point beyond a side",
    "E",
    "6.00 0.00",
    "Trên tia đối của tia CB lấy điểm E sao cho CE = 2.",
    "E = (2, 0)",
  ],
])("places anew %s that stands wrongly", (_, name, place, sentence, wrong) => {
  // BC = 4 is true in the triangle, so the added sentence is the first that fails and only its new
  // point is doubted.
  const statement = `Cho tam giác ABC có BC = 4. ${sentence}`;
  expect(placeOf(name, statement, `${TRIANGLE}\n${wrong}`)).toBe(place);
});

// The false sentence is also the first one, so all its points are doubted and no line of the code
// is left to build on.
it.each([
  ["Cho tam giác ABC vuông tại A.", TRIANGLE],
  ["Cho tam giác ABC có AB > AC.", "A = (1, 3)\nB = (0, 0)\nC = (9, 0)\ndagiac A B C"],
  ["Cho đường tròn (O) đường kính AB.", "A = (-2, 0)\nB = (2, 0)\nO = (1, 0)\ntron O A"],
])("refuses a figure in which a sentence is false: %s", (statement, code) => {
  expect(lookOver(statement, code)).toBeUndefined();
});

it("adds points that only a question names", () => {
  const statement =
    "Cho nửa đường tròn (O) đường kính AB, C thuộc nửa đường tròn. Chứng minh đường tròn (I) đường kính OB đi qua trung điểm của BC.";
  expect(placeOf("I", statement, HALF_CIRCLE)).toBe("1.00 0.00");
});

it("counts what is to be proved only where something given wasn't understood", () => {
  const claim = "Chứng minh AB = AC.";
  expect(lookOver(`Cho tam giác ABC. ${claim}`, TRIANGLE)).toBe(TRIANGLE);
  expect(lookOver(`Cho tam giác ABC xinh xắn có AB khéo léo. ${claim}`, TRIANGLE)).toBeUndefined();
});
