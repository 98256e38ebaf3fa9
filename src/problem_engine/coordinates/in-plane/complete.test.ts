/*
 * Runs completeInPlane on one small triangle, first with a parallel that may slide, then with a
 * line named in an earlier sentence. A point counts as placed when a line of the returned figure
 * code starts with its name and an equals sign.
 */
import { expect, it } from "vitest";
import { completeInPlane } from "./complete";

const GIVEN = "Cho tam giác ABC. Một đường thẳng song song với AC cắt AB tại F và cắt BC tại G.";
/**
 * BC lies on the x-axis, so the places that the tests expect can be worked out by hand.
 */
const TRIANGLE = "A = (1, 3)\nB = (0, 0)\nC = (4, 0)\ndagiac A B C";

it("places points on a line that the statement leaves free, unless what is to be proved shows a misreading", () => {
  expect(completeInPlane(`${GIVEN} Chứng minh FG // AC.`, TRIANGLE)).toMatch(/^F = /m);
  // Nothing fixes how far along AB the parallel lies, so F is open. When a figure with such
  // freedom contradicts what is to be proved, completeInPlane gives up the figure rather than
  // return a chance one.
  expect(completeInPlane(`${GIVEN} Chứng minh F là trung điểm của AB.`, TRIANGLE)).toBeUndefined();
});

it("puts no point on an earlier line when the sentence between them wasn't understood", () => {
  // The third argument marks the figure as whole, so a given sentence that isn't read doesn't end
  // the run at once. The text passed in brings its own trailing space.
  const complete = (between: string) =>
    completeInPlane(
      `Cho tam giác ABC. Kẻ đường thẳng BC. ${between}Trên đó lấy điểm M sao cho MA = MB.`,
      TRIANGLE,
      true,
    );
  // M = (x, 0) on BC with MA = MB gives (x - 1)² + 9 = x², so x = 5. That is beyond C = (4, 0), so
  // BC has to be taken as a line and not as the segment.
  expect(complete("")).toMatch(/^M = \(5, 0\)/m);
  // "Trên đó" points back to what was drawn last. With an unread sentence in between, that may no
  // longer be BC, so M has to stay unplaced.
  expect(complete("Vẽ đường tròn lượn sóng. ")).not.toMatch(/^M = /m);
});
