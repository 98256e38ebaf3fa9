/*
 * Drives BasicMachine by key presses and compares both screen lines, the look of the result and
 * the line to be inserted, each read after the last key.
 */
import { expect, test } from "vitest";
import { BasicMachine } from "./basic-machine";

/** Presses keys, written with blanks between them, and tells what the screen shows. */
function after(keys: string): { expression: string; result: string; look: string; inserted: string } {
  const machine = new BasicMachine();
  for (const key of keys.split(" ")) machine.press(key);
  const { look, text, fraction } = machine.result;
  const result = fraction ? `${fraction.n}/${fraction.d}` : text;
  return { expression: machine.expressionLine, result, look, inserted: machine.insertText() };
}

// After = an operator goes on from Ans, while a digit starts afresh. An unfinished expression
// keeps the last result, as the 14 after ⌫ has removed a whole Ans. Once = is pressed, the
// inserted line uses the Ans from before it: (-2)² = 4.
test.each([
  ["1 ÷ 3 =", "1÷3 =", "1/3", "1÷3 = 1/3"],
  ["1 ÷ 3 = ⇄", "1÷3 =", "0,333333333333", "1÷3 = 0,333333333333"],
  ["1 ÷ 3 = ⇄ ⇄", "1÷3 =", "1/3", "1÷3 = 1/3"],
  ["1 , 5 × 2 =", "1,5×2 =", "3", "1,5×2 = 3"],
  ["0 , 1 + 0 , 2 − 0 , 3 =", "0,1+0,2−0,3 =", "0", "0,1+0,2−0,3 = 0"],
  ["7 = +", "Ans+", "7", "7+"],
  ["7 = 2", "2", "2", "2 = 2"],
  ["4 = x²", "Ans²", "16", "4² = 16"],
  ["2 , 5 = + 1 =", "Ans+1 =", "7/2", "2,5+1 = 7/2"],
  ["0 , 5 = Ans + 1", "Ans+1", "3/2", "0,5+1 = 3/2"],
  ["0 , 5 = 2 Ans =", "2Ans =", "1", "2(0,5) = 1"],
  ["1 − 3 = x² =", "Ans² =", "4", "(-2)² = 4"],
  ["7 = + Ans ⌫", "Ans+", "14", "7+"],
  ["3 a/b 4", "3÷4", "3/4", "3÷4 = 3/4"],
  ["5 ÷ 0 =", "5÷0", "Không chia được cho 0", "5÷0"],
  ["5 ÷ 0 = ⌫ 2", "5÷2", "5/2", "5÷2 = 5/2"],
  ["9 C", " ", "0", ""],
])("%s", (keys, expression, result, inserted) => {
  expect(after(keys)).toMatchObject({ expression, result, inserted });
});

test("the look tells a result from a preview and an error", () => {
  // The last case ends in Ans+, which cannot be evaluated, so the 2 stays but as a preview.
  expect(["1 + 1", "1 + 1 =", "1 + =", "1 + 1 = +"].map((keys) => after(keys).look)).toEqual([
    "preview",
    "result",
    "error",
    "preview",
  ]);
});
