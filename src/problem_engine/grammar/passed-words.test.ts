import { expect, it } from "vitest";
import { Cursor } from "./cursor";
import {
  COMPARISONS,
  JOINS,
  JOINTS,
  PLACES,
  PLACING,
  RELATION,
  RELATIONS,
  SMALL_WORDS,
  SOLID_WORDS,
  WEIGHTY,
} from "./passed-words";

it.each([
  ...SMALL_WORDS,
  ...SOLID_WORDS,
  ...JOINTS.map(([example]) => [example, JOINS] as const),
  ...RELATIONS.map(([example]) => [example, RELATION] as const),
  ...PLACES.map(([example]) => [example, PLACING] as const),
  ...COMPARISONS.map(([example]) => [example, WEIGHTY] as const),
])("knows the words in quotes: %s", (example, words) => {
  const [before = "", known = "", behind = ""] = example.split(/[«»]/u);
  const cursor = new Cursor(before + known + behind);
  cursor.move(before.length);
  expect(cursor.take(words)?.text).toBe(known);
});
