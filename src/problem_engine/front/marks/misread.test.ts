/*
 * Holds the repairs of misread text to both of their duties: to mend what was read wrongly and to
 * leave correct text as it is. The examples stored with the repairs serve as cases, next to longer
 * strings in which several rows must work together. Correct statements that resemble misreadings
 * guard the conditions in the patterns, so a pattern loosened too far shows up there. The last
 * case feeds the whole chain long repetitive input.
 */
import { expect, it } from "vitest";
import { behindNonsense } from "../../../testing/nonsense";
import { stripAccents } from "../../text/accents";
import { capitalized } from "../../text/first-letter";
import { exampleOf } from "../../text/repair";
import { mendWords } from "../spelling/mend";
import { MISREAD, repairOcrSymbols } from "./misread";

// An example goes through the full list of rows, not its own row alone, so a new row that alters
// another row's result fails here too.
it.each(MISREAD.map(exampleOf))("reads $before as $after", ({ before, after }) => {
  expect(repairOcrSymbols(before)).toBe(after);
});

// Some strings need the rows in their order: "$A" must become "SA" before the "1" after it can be
// read as ⊥.
it.each([
  [undefined, ""],
  ["Cho hình chóp 5.4BCD, $A 1 (4BCD)", "Cho hình chóp S.ABCD, SA ⊥ (ABCD)"],
  ["ZABC = 60o, góc SCA = 600", "∠ABC = 60°, góc SCA = 60°"],
  ["HINH CHOP, tam   giac DEU", "Hình chóp, tam giác DEU"],
  ["góc A = 60°, B = 450, noi tiep (0)", "góc A = 60°, ∠B = 45°, nội tiếp (O)"],
  ["Tính AH, biết SA + đáy, kẻ HE + AB, HF + AC.", "Tính AH, biết SA ⊥ đáy, kẻ HE ⊥ AB, HF ⊥ AC."],
  ["góc 4BC = 60°, 4B = 48, chóp 4.BCD", "góc ABC = 60°, AB = 48, chóp A.BCD"],
  ["trong tam G", "trọng tâm G"],
  ["Cho tam giác ABC", "Cho tam giác ABC"],
])("repairs %j", (read, meant) => {
  expect(repairOcrSymbols(read)).toBe(meant);
});

it.each(
  (
    "hình chóp, lăng trụ, tứ diện, mặt phẳng, mặt cầu, vuông góc, trung điểm, trực tâm, trọng tâm, hình chiếu, thiết diện, " +
    "giao tuyến, giao điểm, hình nón, hình trụ, hình vuông, hình chữ nhật, hình bình hành, hình thang, lập phương, hình hộp, " +
    "tam giác, tứ giác, đường cao, đường kính, đường tròn, bán kính, cạnh bên, cạnh đáy, mặt đáy, nội tiếp, ngoại tiếp, " +
    "tiếp tuyến, cát tuyến, không gian, tọa độ, phương trình, khoảng cách, thể tích, diện tích, bất kì, cắt nhau, bốn điểm"
  ).split(", "),
)("finds the accents of %s, whatever was read", (words) => {
  expect(mendWords(`${stripAccents(words)} G`)).toBe(`${words} G`);
  // The second check starts from capitals in which ể, ế and ệ have lost their tone but kept the
  // circumflex: "tứ diện" goes in as "TỨ DIÊN" and must come out as "Tứ diện".
  expect(mendWords(words.replace(/[ểếệ]/g, "ê").toUpperCase())).toBe(capitalized(words));
});

it.each([
  "Trong tam giác ABC lấy M sao cho BC = 4BM, 3MA = 4MB, OM = 4R và AB² = 4HM.HN.",
  "Trong không gian, cho 4MA + 3MB = 0; V1 = 8V2; tỉ số V1/V2 và $4BC$.",
  "Điểm A4, B8 của đa giác A1A2A3A4A5A6A7A8, số 48.",
  "Đường tròn đi qua 4 điểm A, B, C, D. Từ 4 đỉnh kẻ các đường cao.",
  "Cho hình chóp S.ABCD đều và tứ diện ABCD đều, mặt phẳng ABCD vuông góc với (SAB).",
  "Các cạnh của ABCD đều bằng a.",
  "(SC; (ABCD)) = 60° và d(AB; (SCD)) = a.",
  "M là trung điểm AB; đáy ABCD là hình vuông; (SAB) vuông góc với đáy.",
  "Biết AB + AC bằng 10 và MA + MB nhỏ nhất, có MA + MB ≥ AB.",
  "Cho góc B = 60°, AB = 300 và SABC = 600 cm², góc BAC = 6000.",
  "Cho tam giác XYZ có góc ZXY = 60°.",
  "Cho đường tròn (O; 4R), M thuộc AB với AM = 1/4AB và BP = 1,4BC, đa giác A1A2...A24.",
  "M thuộc AB; (SAB), (SAC) cùng vuông góc với đáy; AB ⊥ CD; (ABC) ⊥ (BCD).",
  "Hình thang ABCD. ABCD cân. Mặt phẳng (AABB).",
  "ABCD vuông tại A và D, x1 + x2 = 3.",
  "Diện tích tam giác ABC = 600, góc A tù, BC bằng 300.",
  "BC = 4.BM, AN = 3/4.AC, 48AB = 5.CD, 5AB = 24AC, MF1 = 4MF2, AB.AC = 4R.AH, 4AM² = BC².",
  "Cho AB = 4.M là trung điểm.",
  "A'B'/AB = 2, AM²/BC = 1, (AB + AC) /BC = 2, d( AB; (SCD) ) = a, f(0) = 1.",
  "Tam giác ABC có góc A = 60°, b = 300. Nhìn dưới góc 30° từ điểm cách chân tháp 600 mét.",
  "Tính AB + BC và AB + AC.",
  "LẬP PHƯƠNG, VECTƠ AB LỚN HƠN",
  "AB = a33",
])("leaves correct text alone: %s", (text) => {
  // Case is ignored because text in capitals may come back in another case; letters, signs and
  // blanks must stay as they are.
  expect(repairOcrSymbols(text).toLowerCase()).toBe(text.toLowerCase());
});

// There is no expectation: the test passes once the call returns, so it guards against patterns
// whose backtracking grows out of hand.
it("comes to an end on long nonsense", () => {
  const pieces = "A|A |A,|$|$A|'|góc |4|AB + |AB; |= |đáy 1 |a1|(A|tam |4R |= V2 |ABCD cân ".split("|");
  const statement = MISREAD.map((repair) => exampleOf(repair).before).join(". ");
  repairOcrSymbols(behindNonsense(statement, ...pieces));
});
