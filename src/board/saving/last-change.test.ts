import { beforeEach, expect, test, vi } from "vitest";
import { joinLastChange, keepLastChange } from "./last-change";
import { emptyDatabase, texts } from "./testing";

const settings = new Map<string, string>();
vi.stubGlobal("localStorage", {
  getItem: (key: string) => settings.get(key) ?? null,
  setItem: (key: string, text: string) => void settings.set(key, text),
});

const board = (...strokes: string[]): string =>
  JSON.stringify({ picture: "x".repeat(1_000_000), objects: strokes, end: true });

beforeEach(() => {
  emptyDatabase();
  settings.clear();
});

test.each([
  ["the last write had ended", board("a")],
  ["another one was under way and came through", board("a", "b")],
  ["even the whole text came through", board("a", "b", "c")],
])("a closed window's last stroke is there again when %s", async (_, stored) => {
  keepLastChange("n", [board("a"), board("a", "b")], board("a", "b", "c"));
  texts.set("nb:n", stored);
  await joinLastChange();
  expect(texts.get("nb:n") === board("a", "b", "c")).toBe(true);
  // It is used once.
  texts.set("nb:n", stored);
  await joinLastChange();
  expect(texts.get("nb:n") === stored).toBe(true);
});

test("a notebook that was deleted or replaced meanwhile stays as it is", async () => {
  for (const stored of ["", board("something else")]) {
    keepLastChange("n", [board("a")], board("a", "b"));
    texts.set("nb:n", stored);
    await joinLastChange();
    expect(texts.get("nb:n") === stored).toBe(true);
  }
});
