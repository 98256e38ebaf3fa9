/*
 * Applies each row of CYLINDER_WORDS to its own example and expects the promised result, so a new
 * row is tested as soon as it is added.
 */
import { expect, it } from "vitest";
import { exampleOf } from "../../text/repair";
import { CYLINDER_WORDS } from "./cylinder-words";

it.each(CYLINDER_WORDS.map((row) => ({ ...exampleOf(row), row })))(
  "says $before",
  ({ before, after, row }) => {
    // A phrase that was taken out can leave two spaces behind, so runs of spaces count as one.
    expect(row.apply(before).replace(/ +/g, " ").trim()).toBe(after.trim());
  },
);
