/*
 * Checks which capitals are still read as points after the other letters are blanked, and that the
 * blanking finishes on long repetitive text.
 */
import { expect, it } from "vitest";
import { behindNonsense } from "../../../testing/nonsense";
import { listPointLabels } from "../../text/labels";
import { stripNonPointLetters } from "./data-facts";

// S is absent from the first result because a lone S before a full stop is blanked; in "SA" a
// letter follows it, so it stays.
it.each([
  ["Câu 2: Cho hình chóp S.ABCD có V = a³", "A B C D"],
  ["Sxq = 2πa²", ""],
  ["2πR", ""],
  ["(P) ⊥ (Q)", ""],
  ["M + m = 10", ""],
  ["Gọi M, N là trung điểm", "N"],
  ["SA = a", "S A"],
])("the points of %s", (text, labels) => {
  expect(listPointLabels(stripNonPointLetters(text)).join(" ")).toBe(labels);
});

it("comes to an end on long nonsense", () => {
  const text = behindNonsense("cạnh SA và SB bằng a", "cạnh và ", "SA và ", "góc giữa ", "hai cạnh đáy ");
  // Nothing is asserted: returning in time is the test.
  stripNonPointLetters(text);
});
