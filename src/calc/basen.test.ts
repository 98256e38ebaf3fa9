/*
 * Runs each keyed line through baseEval and then baseShow, so that one case covers both the
 * computed value and its text in the given base, with Ans at 0.
 */
import { expect, it } from "vitest";
import { type BaseName, baseEval, baseShow } from "./basen";

const run = (line: string, base: BaseName) => baseShow(baseEval(line.split(" "), base, 0), base);
const ONES = "11111111 11111111 11111111 11111111";

// The HEX product is 2^62 - 2^32 + 1, of which 32 bits keep just the 1.
it.each<[BaseName, string, string]>([
  ["HEX", "7 F F F F F F F + 1", "80000000"],
  ["HEX", "7 F F F F F F F × 7 F F F F F F F", "00000001"],
  ["HEX", "1 2 3 4 5 6 7 8 9", "23456789"],
  ["HEX", "d 2 5 5", "000000FF"],
  ["HEX", "F F F F F F F F ÷ 2", "00000000"],
  ["DEC", "- 7 ÷ 2", "-3"],
  ["DEC", "h 1 0 + 1", "17"],
  ["DEC", "5 xnor 3", "-7"],
  ["DEC", "1 or 2 and 4 + 2", "3"],
  ["BIN", "Not( 0 )", ONES],
  ["BIN", "Neg( 1", ONES],
  ["OCT", "1 7 + 1", "00000000020"],
])("%s: %s = %s", (base, line, shown) => {
  expect(run(line, base)).toBe(shown);
});

it.each<[BaseName, string, string]>([
  ["DEC", "2 1 4 7 4 8 3 6 4 7 + 1", "Math"],
  ["DEC", "5 ÷ 0", "Math"],
  ["DEC", "A", "Syntax"],
  ["OCT", "8", "Syntax"],
  ["BIN", "1 0 2", "Syntax"],
  ["DEC", "1 + )", "Syntax"],
])("%s: %s is a %s error", (base, line, code) => {
  // A string passed to toThrow has only to occur in the message.
  expect(() => run(line, base)).toThrow(code);
});
