/*
 * Holds the repairs to the examples they carry, so a new row is tested as soon as it stands in a
 * table. Single rows are run alone on their own example, while whole statements go through
 * normalizeProblemText2d, where rows work on each other's output. The last two cases check only
 * that the patterns finish.
 */
import { describe, expect, it } from "vitest";
import { behindNonsense } from "../../testing/nonsense";
import { applyRepairs, exampleOf } from "../text/repair";
import { normalizeProblemText2d, PLANE_REPAIRS } from "./plane";
import { CIRCLE_WORDINGS } from "./wordings/circles";

const REPAIRS = [...PLANE_REPAIRS, ...CIRCLE_WORDINGS];

// The example is also the title of the test, so a failure shows which row broke.
it.each(REPAIRS.map((repair) => [repair.example, repair] as const))("%s", (_, repair) => {
  const { before, after } = exampleOf(repair);
  expect(repair.apply(before)).toBe(after);
});

describe("a whole statement", () => {
  it.each([
    ["AB; CD ⊥ EF", "AB; CD ⊥ EF"],
    [
      "Cho đường tròn tâm O. Từ A ngoài O kẻ tiếp tuyến AB với O",
      "Cho đường tròn tâm O. Từ A ngoài (O) kẻ tiếp tuyến AB với (O)",
    ],
    ["hai đường tròn O và O'", "hai đường tròn (O) và (O')"],
    ["Cho (O) và đường thẳng (d). Trên (d) lấy điểm A", "Cho (O) và đường thẳng d. Trên d lấy điểm A"],
    ["đường tròn (O; 2.5 cm)", "đường tròn (O; 2,5 cm)"],
    ["", ""],
  ])("%s", (given, normal) => {
    expect(normalizeProblemText2d(given)).toBe(normal);
  });
});

// Nothing is compared here: a pattern that backtracks without end would run into the time limit.
it("comes to an end on long nonsense", () => {
  const statement = PLANE_REPAIRS.map((repair) => exampleOf(repair).before).join(". ");
  normalizeProblemText2d(behindNonsense(statement, "đường tròn (O; ", "AB.", "$\\frac{"));
});

it("comes to an end on long nonsense about circles", () => {
  const statement = CIRCLE_WORDINGS.map((repair) => exampleOf(repair).before).join(". ");
  applyRepairs(behindNonsense(statement, "(O; R) ", "cung AB = ", "dây AB và "), CIRCLE_WORDINGS);
  // Some two hundred rows take their time on a busy machine.
}, 240_000);
