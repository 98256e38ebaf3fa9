/*
 * Checks that quotes in a message turn into the most similar part of one typed statement, while
 * the text around them stays.
 */
import { expect, it } from "vitest";
import { inOwnWords } from "./own-words";

const TYPED =
  "Một tam giác ABC có AB dài gấp rưỡi AC;\nE là chỗ gặp nhau của (O) và (I). $\\widehat{B} = 60^\\circ$";

// "1,5 lần" counts as three words against the single "rưỡi", yet the many like words around them
// outweigh that.
it.each([
  ["«Cho tam giác ABC có AB dài gấp 1,5 lần AC»", "«Một tam giác ABC có AB dài gấp rưỡi AC»"],
  ["• «E là chỗ cắt nhau của (O) và (I)» (xem lại)", "• «E là chỗ gặp nhau của (O) và (I)» (xem lại)"],
  // What nobody has typed, or typed as a formula
  ["«Dựng trung trực của MN»", "«Dựng trung trực của MN»"],
  ["«góc B = 60°»", "«góc B = 60°»"],
])("%s", (message, quoted) => {
  expect(inOwnWords(message, TYPED)).toBe(quoted);
});
