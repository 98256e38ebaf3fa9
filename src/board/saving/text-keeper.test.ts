/*
 * Runs writeTexts against the database in memory, checking that ranges of older texts and new
 * items join into one stored text, and that a wrong base is refused.
 */
import { beforeEach, expect, test } from "vitest";
import { emptyDatabase, texts } from "./testing";
import { type BoardWrite, writeTexts } from "./text-keeper";

const write = (n: number, old: BoardWrite["old"], objects: BoardWrite["objects"], keepStored = false) =>
  writeTexts({
    n,
    key: "nb:a",
    around: { start: '{"objects":[', end: "]}", mark: "m" },
    old,
    objects,
    keepStored,
  });

// This empties the database only; the keeper still holds the texts of the last accepted write
// under the key.
beforeEach(emptyDatabase);

test("a write is told by the one before, the first by what is stored", async () => {
  texts.set("nb:a", '{"objects": [{"id": 1}, {"id": 2}]}');
  expect(await write(1, { stored: 2 }, [{ from: 0, to: 2 }, { item: "3" }])).toBe(true);
  // Items 1 and 2 of write 1's three texts are taken, so id 1 drops out; write 1's whole text is
  // copied aside first.
  expect(await write(2, { write: 1 }, [{ from: 1, to: 3 }], true)).toBe(true);
  expect(texts.get("nb:a")).toBe('{"objects":[{"id":2},3]}');
  expect(texts.get("nb:a:old")).toBe('{"objects":[{"id":1},{"id":2},3]}');
});

test.each([
  ["another write", { write: 7 }],
  ["another text", { stored: 1 }],
  ["a text that is gone", { stored: 2 }],
])("what is told by %s is refused, and nothing is written", async (what, old) => {
  const stored = what === "a text that is gone" ? "" : '{"objects":[1,2]}';
  texts.set("nb:a", stored);
  expect(await write(3, old, [{ from: 0, to: 1 }])).toBe(false);
  expect(texts.get("nb:a")).toBe(stored);
});
