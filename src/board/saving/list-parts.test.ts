/*
 * Takes lists apart against one old list of six letters, puts them together again and counts the
 * parts.
 */
import { expect, test } from "vitest";
import { joinParts, partsOf } from "./list-parts";

const OLD = [..."abcdef"];

// The first run counts even when it is empty: "Xabcdef" makes three parts, an empty run, X, and a
// to f.
test.each([
  ["the same", "abcdef", 1],
  ["one more at the end", "abcdefX", 2],
  ["one replaced", "abXdef", 3],
  ["some gone", "abf", 2],
  ["one put in front", "Xabcdef", 3],
  ["one brought to the top", "acdefb", 3],
  ["nothing left", "", 1],
  ["all new", "XYZ", 4],
])("a list is told by an older one: %s", (_, list, count) => {
  const parts = partsOf([...list], OLD);
  expect(joinParts(parts, OLD).join("")).toBe(list);
  expect(parts).toHaveLength(count);
});
