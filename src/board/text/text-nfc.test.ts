/*
 * Checks how decomposed Vietnamese text is composed while the caret keeps its place between the
 * same letters. The helper builds the input from a string with a caret mark, and null stands for
 * nothing to change.
 */
import { expect, test } from "vitest";
import { composeAll, composeFinishedWords } from "./text-nfc";

/** "|" is the caret. */
const typed = (text: string) => {
  const value = text.normalize("NFD").replace("|", "");
  const at = text.normalize("NFD").indexOf("|");
  return { value, start: at, end: at };
};

test("text is composed around the caret, and the word at the caret is left to the input method", () => {
  const all = composeAll(typed("giải phương| trình"));
  // The caret moves from 14 to 11, as three combining marks before it merge into their letters.
  expect(all).toEqual({ value: "giải phương trình", start: 11, end: 11 });
  expect(composeAll({ value: "giải", start: 0, end: 4 })).toBeNull();

  const word = "trình".normalize("NFD");
  const before = composeFinishedWords(typed("giải phương trình| bậc hai"));
  expect(before?.value).toBe(`giải phương ${word}${" bậc hai".normalize("NFD")}`);
  expect(before?.value.slice(0, before.start)).toBe(`giải phương ${word}`);
  // The first word, and a selection, wait.
  expect(composeFinishedWords(typed("giải|"))).toBeNull();
  expect(composeFinishedWords({ ...typed("giải phương|"), start: 0 })).toBeNull();
});
