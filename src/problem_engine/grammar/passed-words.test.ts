/*
 * Checks that each phrase, tried right behind the words before «, takes exactly what its example
 * has in quotes.
 */
import { expect, it } from "vitest";
import { Cursor } from "./cursor";
import { SMALL_WORDS, SOLID_WORDS } from "./passed-words";

it.each([...SMALL_WORDS, ...SOLID_WORDS])("passes the words in quotes: %s", (example, words) => {
  const [before = "", passed = "", behind = ""] = example.split(/[«»]/u);
  const cursor = new Cursor(before + passed + behind);
  cursor.move(before.length);
  expect(cursor.take(words)?.text).toBe(passed);
});
