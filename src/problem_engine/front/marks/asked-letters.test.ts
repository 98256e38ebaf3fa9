/*
 * Checks that askForFormulas turns a size given as a formula in wanted letters into a plain
 * question for that size, and hands a statement back unchanged when its letters tell of the
 * figure.
 */
import { expect, it } from "vitest";
import { askForFormulas } from "./asked-letters";

const GIVEN = "Cho hình chóp S.ABC có đáy là tam giác đều cạnh a, SA ⊥ (ABC), SA = 3.";
const ASKED = `${GIVEN} Tính khoảng cách từ A đến (SBC).`;

// In the last row one wanted letter is enough: k is asked for, while the a of ka³ is the edge told
// in GIVEN and stays there.
it.each([
  "Biết khoảng cách từ A đến (SBC) bằng m√n/p với m, n, p là các số nguyên dương và m/p tối giản. Tính m + n + p.",
  "Khoảng cách từ A đến (SBC) là m√n/p, trong đó m, n, p ∈ ℕ*. Giá trị của T = m + n + p bằng bao nhiêu?",
  "Khoảng cách từ A đến (SBC) được viết dưới dạng m√n (m, n nguyên dương, n < 10). Giá trị m + n là",
  "Biết khoảng cách từ A đến (SBC) bằng ka³. Tìm k.",
])("takes a size in letters that are wanted for a question: %s", (asked) => {
  expect(askForFormulas(`${GIVEN} ${asked}`)).toBe(ASKED);
});

it("separates it from what is told beside it", () => {
  expect(askForFormulas("Biết SB = 5 và thể tích khối chóp S.ABC bằng k√3. Tìm k.")).toBe(
    "Biết SB = 5. Tính thể tích khối chóp S.ABC.",
  );
});

// A letter is told when it still stands elsewhere, like m in A(1; m), or when it alone names a
// length, as in AB = x. The word "ba" consists of wanted letters, but more words follow it.
it.each([
  "Biết AB = a, AC = 2a và thể tích khối chóp S.ABC bằng 8. Tính a.",
  "Đặt SA = x. Tìm x.",
  "Biết AB = x, BC = x + 1. Tính x.",
  "Biết SB bằng ba lần AB. Tính a + b.",
  "Cho A(1; m), biết khoảng cách từ A đến d bằng m + 1. Tìm m.",
])("keeps what tells of the figure: %s", (told) => {
  expect(askForFormulas(told)).toBe(told);
});
