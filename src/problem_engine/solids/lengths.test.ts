/*
 * Pins down how formulas become numbers and how Vietnamese phrases become lengths and ratios of
 * edges. The tables go from single formulas to whole sentences, with the unit letter counting as 1
 * throughout. Null, an empty object or an empty list means that the text tells nothing usable, and
 * those rows matter as much as the others. The last case only checks that long input comes to an
 * end.
 */
import { expect, it } from "vitest";
import { behindNonsense } from "../../testing/nonsense";
import { extractEdgeLengths } from "./edge-lengths";
import { evalLengthExpr, evalLengthExprInVar, NO_LETTER } from "./length-formulas";

// In "(a√3)/2" the letter becomes x and the sum is done at x = 1, which gives 0.866. "a²" fails as
// an area, "2a - 1" as a difference outside brackets.
it.each([
  ["a√3/2", 0.866025],
  ["2a", 2],
  ["(a√3)/2", 0.866025],
  ["3 cm", 3],
  ["√(3)/2 cm", 0.866025],
  ["2,5", 2.5],
  ["2a + a", 3],
  ["a²", null],
  ["2a - 1", null],
  ["AB", null],
  ["60°", null],
  ["05", null],
  ["0", null],
  ["3/0", null],
  ["√√2", null],
  ["aa", null],
])("reads the length %s", (text, value) => {
  expect(evalLengthExpr(text)).toEqual(value === null ? null : expect.closeTo(value, 5));
});

// Powers are allowed here. In "2m" the m is a metre and falls away, while "2b" fails because b is
// neither the given letter nor a.
it.each([
  ["a²√3/4", "a", 0.433013],
  ["(a√3)²/4", "a", 0.75],
  ["√(a² + 1)", "a", Math.SQRT2],
  ["∛2", "a", 1.259921],
  ["x√2", "x", Math.SQRT2],
  ["2R", "R", 2],
  ["2m", "a", 2],
  ["2b", "a", null],
  ["a 2", "a", null],
  ["ab", "a", null],
  ["3", NO_LETTER, 3],
  ["3a", NO_LETTER, null],
])("reads %s with the letter %s", (text, letter, value) => {
  expect(evalLengthExprInVar(text, letter)).toEqual(value === null ? null : expect.closeTo(value, 5));
});

// Only edges between the labels A to D count, so SA gives nothing. In "BC√3 = AD = 3" BC is 3 /
// √3.
it.each([
  ["AB = BC = a√2, góc", { AB: Math.SQRT2, BC: Math.SQRT2 }],
  ["AB = a, CD = 2a", { AB: 1, CD: 2 }],
  ["AB = 2BC = 2a và SA", { AB: 2, BC: 1 }],
  ["AB = 2,5 cm, BC = 4 cm.", { AB: 2.5, BC: 4 }],
  ["BC√3 = AD = 3", { BC: 1.73205, AD: 3 }],
  ["AB² = 3a², AC² + CD² = 4a², BC = a", { AB: Math.sqrt(3), BC: 1 }],
  ["AB = 2a + 1", {}],
  ["SA = a√3", {}],
  ["góc BAC = 60°", {}],
  ["khoảng cách giữa AB và CD bằng 3, BC = 2", { BC: 2 }],
  ["AD vuông góc với đáy và AB = 2a", { AB: 2 }],
  ["AB tạo với đáy góc 60° và AB = 2a", { AB: 2 }],
  ["AB dài 5 cm, các cạnh BC, CD có độ dài lần lượt là 3 cm và 4 cm", { AB: 5, BC: 3, CD: 4 }],
  ["AB, BC, CD đôi một vuông góc, độ dài lần lượt là a, 2a, 3a", { AB: 1, BC: 2, CD: 3 }],
  ["AB và BC bằng nhau và cùng bằng 2a", { AB: 2, BC: 2 }],
  ["trung điểm của AB, BC bằng 3", { BC: 3 }],
])("finds the lengths of edges in: %s", (text, lengths) => {
  const { lens } = extractEdgeLengths(text, ["A", "B", "C", "D"]);
  const near = Object.entries(lengths).map(([edge, length]) => [edge, expect.closeTo(length, 4)]);
  // An edge that is found but not listed fails the row too.
  expect(Object.fromEntries(lens)).toEqual(Object.fromEntries(near));
});

// A chain of three yields two ratios, each between neighbours. `e1` is `ratio` times `e2`.
it("finds ratios where no length is told", () => {
  expect(extractEdgeLengths("SA = SB = SC", ["S", "A", "B", "C"]).ratios).toEqual([
    { e1: "AS", e2: "BS", ratio: 1 },
    { e1: "BS", e2: "CS", ratio: 1 },
  ]);
  expect(extractEdgeLengths("AD bằng 2AB", ["A", "B", "D"]).ratios).toEqual([
    { e1: "AD", e2: "AB", ratio: 2 },
  ]);
});

// Each number is the first edge over the second, so shares of 2, 3, 4 give 2/3 and 3/4.
it.each([
  ["SA/SB = SB/SC = 1/3", [1 / 3, 1 / 3]],
  ["SA : SB = 2 : 3", [2 / 3]],
  ["SA bằng một nửa SB", [0.5]],
  ["SA gấp 3 lần SB", [3]],
  ["độ dài SA gấp rưỡi độ dài cạnh SB", [1.5]],
  ["SA, SB, SC tỉ lệ với 2, 3, 4", [2 / 3, 3 / 4]],
  ["SA, SB cùng bằng ba phần tư SC", [0.75, 0.75]],
  ["M, N thuộc AB, SA và SB bằng một nửa SC", [0.5]],
  ["SA = SB/√3", [Math.sqrt(1 / 3)]],
  ["SA/SB = k", []],
  ["Tính tỉ số SA/SB", []],
])("compares edges in: %s", (text, ratios) => {
  const found = extractEdgeLengths(text, ["S", "A", "B", "C"]).ratios.map(({ ratio }) => ratio);
  // Without a precision `closeTo` compares to two decimals, so differences below 0.005 pass.
  expect(found).toEqual(ratios.map((ratio) => expect.closeTo(ratio)));
});

it("comes to an end on long nonsense", () => {
  // The 200-character limit rejects this before anything is compiled.
  expect(evalLengthExpr("(".repeat(5000))).toBeNull();
  extractEdgeLengths(behindNonsense("AB = 2a√3 = CD, BC gấp 3 lần CD", "AB = ", "a ", "2√3·"), ["A", "B"]);
});
