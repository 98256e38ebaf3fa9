/*
 * Checks the two tests that tell a line which cuts from one which is cut.
 */
import { expect, it } from "vitest";
import { followsCutPhrase, isSecantSubjectPhrase } from "./cut-phrases";

// In "(O; AB) cắt" the bracket closes after AB, so the circle does the cutting; in the last two
// cases no cut follows AB.
it.each([
  ["Đường tròn (O; AB) cắt CD tại E", "AB", true],
  ["AB và một đường thẳng qua C cắt (O) tại D, E", "AB", true],
  ["AB, AC cắt (O) tại D, E", "AC", false],
  ["CD cắt AB tại E", "AB", false],
  ["Kẻ dây AB", "AB", false],
])("isSecantSubjectPhrase: %s, %s", (text, line, isOther) => {
  expect(isSecantSubjectPhrase(text, line)).toBe(isOther);
});

it.each([
  ["d cắt cạnh AB", true],
  ["đường trung trực của AB", true],
  ["M nằm giữa hai tia AB", true],
  ["Kẻ đoạn thẳng AB", false],
  ["AB", false],
])("followsCutPhrase: %s", (text, isObject) => {
  expect(followsCutPhrase(text, text.indexOf("AB"))).toBe(isObject);
});
