/*
 * Checks which facts of a statement count as plain data and which must stay with the rules that
 * build the figure. Each form is first held against its own example, then two tables ask whether
 * some form of the round list takes a fact. The round list contains the general list, so both are
 * covered there; the last test turns to the general list alone.
 */
import { expect, it } from "vitest";
import { DATA_STATEMENTS, ROUND_DATA_STATEMENTS } from "./data-statements";

// Calls each form on its own example directly, so a broken form can't hide behind another one that
// happens to match the same text.
it.each(ROUND_DATA_STATEMENTS.map((form) => [form.example, form] as const))("%s", (example, form) => {
  expect(form.test(example)).toBe(true);
});

const isData = (fact: string): boolean => ROUND_DATA_STATEMENTS.some((form) => form.test(fact));

// "V1 = 3V2" has no plain number on the right: the first form reads 3 as a factor and V2 as a
// symbol, so relations between unknowns are data too.
it.each([
  "cạnh bên SA bằng a√2",
  "V = a³√3/3",
  "V_S.ABC = 2V_S.ABD",
  "SM·SN = 12",
  "V1/V2 = 1/3",
  "V1 = 3V2",
  "AB² + AC² = 2a",
  "các cạnh bên của hình chóp S.ABCD đều bằng a",
  "chiều cao bằng 2 lần cạnh đáy",
  "SA gấp đôi AB",
  "cạnh AB và CD cùng bằng nhau",
  "cạnh đáy và chiều cao lần lượt bằng a và 2a",
  "SA = SB = SC = a",
  "SM/SA = 1/3",
  "tất cả các cạnh bằng a",
  "ba kích thước lần lượt là 2, 3 và 4",
  "hình chóp S.ABCD có thể tích bằng 12 (cm³)",
  "thể tích của khối chóp S.ABCD bằng 3a³",
  "tỉ số thể tích V1/V2 = 1/3",
  "diện tích tam giác ABC bằng 6",
  "cạnh bên SC tạo với đáy một góc 60°",
  "góc giữa SC và (ABCD) bằng 60°",
  "((SAB), (ABC)) = 60°",
  "góc (SA, BC) = 60°",
  "góc giữa hai đường thẳng SA và BC bằng 60°",
  "các mặt bên tạo với đáy góc 45°",
  "góc giữa mặt bên và đáy bằng 45°",
  "cạnh bên tạo với đáy góc 45°",
  "góc giữa cạnh bên và mặt đáy bằng 45°",
  "góc SAB = 60°",
  "khoảng cách từ A đến (SBC) bằng a√3/2",
  "khoảng cách giữa A và (SBC) bằng a",
  "khoảng cách từ đường thẳng AB đến (SCD) bằng a",
  "khoảng cách giữa hai mặt phẳng (ABC) và (A'B'C') bằng a",
  "d(A, (SBC)) = a",
  "d(AB, SC) = a",
  "(SBC) tạo với đáy góc 60°",
  "hai mặt phẳng (SAB) và (SCD) tạo với nhau một góc 60°",
  "góc giữa hai mặt phẳng (SBC) và (ABC) bằng 60°",
  "số đo góc nhị diện [S, BC, A] bằng 60°",
  "AB và CD chéo nhau",
  "hai cạnh đối AB và CD chéo nhau",
  "bán kính đáy r = a",
  "đường sinh và chiều cao lần lượt là 2a và a",
  "Sxq = 12π",
  "h/R = 2",
  "cos α = 1/3",
  "SO = OA = 3",
  "góc ở đỉnh của hình nón bằng 60°",
  "đường sinh tạo với đáy một góc 60°",
  "mặt phẳng (P) tạo với đáy góc 60°",
  "khoảng cách từ O đến mặt phẳng (P) bằng 3",
  "khoảng cách giữa hai đáy của hình trụ bằng 7",
  "khoảng cách từ tâm đáy đến đường sinh bằng 2",
  "khoảng cách từ tâm của đường tròn đáy đến thiết diện bằng 2",
  "h = 2r",
  "chiều cao gấp đôi bán kính đáy",
  "r² + h² = 25",
  "Sxq = 2Sđáy",
  "dây cung AB có độ dài bằng 3",
  "đường thẳng AB tạo với trục một góc 30°",
  "diện tích tam giác SAB bằng 12",
  "góc ASB = 60°",
])("knows as data: %s", (fact) => {
  expect(isData(fact)).toBe(true);
});

// Near misses matter here. "CD tạo với nhau" has one line where "nhau" needs two, "lấy B sao cho"
// stands before the anchored start, and "cạnh 2a" lacks the "bằng" that the section form asks for.
it.each([
  "SA ⊥ (ABC)",
  "góc giữa SC và đáy = (P)",
  "M là trung điểm của SA",
  "SA vuông góc với đáy",
  "(SBD) là I",
  "các góc phẳng ở đỉnh S đều bằng 60°",
  "CD tạo với nhau một góc 60°",
  "lấy B sao cho AB tạo với trục góc 30°",
  "thiết diện qua trục là tam giác đều cạnh 2a",
  "gọi M là trung điểm của SA",
])("leaves to the rules that draw: %s", (fact) => {
  expect(isData(fact)).toBe(false);
});

it("comes to an end on facts that go on and on", () => {
  const pieces = ["a ", "2, ", "SA = ", "a và ", "x", "(", "cạnh ", "góc SA "];
  for (const form of ROUND_DATA_STATEMENTS) {
    for (const piece of pieces) {
      // With 3000 repeats the text passes the 300 character limit and is turned down before
      // matching. With 40, "cạnh " adds only 200, so the pattern really runs, and the "!" spoils
      // the ending to force backtracking.
      for (const count of [3000, 40]) form.test(`${form.example} ${piece.repeat(count)}!`);
    }
  }
});

it("knows sections by their shape only in round solids", () => {
  // `isData` won't do here: it looks through the round list, whose section form takes this very
  // fact.
  expect(DATA_STATEMENTS.some((form) => form.test("thiết diện là hình chữ nhật ABCD"))).toBe(false);
});
