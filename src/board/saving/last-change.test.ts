import { beforeEach, expect, test, vi } from "vitest";
import type { PointObject } from "../core/model";
import { state } from "../core/state";
import { boardText, contentOf } from "./board-content";
import { eraseBoard, openRecord, writeBoard } from "./board-texts";
import { isWorkAtRisk, joinLastChanges, keepLastChanges, renewLastChanges } from "./last-change";
import { emptyDatabase, faults, texts } from "./testing";

const settings = new Map<string, string>();
vi.stubGlobal("localStorage", {
  getItem: (key: string) => settings.get(key) ?? null,
  setItem: (key: string, text: string) => void settings.set(key, text),
});

const points = [..."abcd"].map((id): PointObject => ({ id, type: "point", x: 1, y: 2, color: "#111827" }));
const board = (ids: string) =>
  contentOf(
    state,
    points.filter(({ id }) => ids.includes(id)),
  );

/** The database has the first board, and the window closes while the others are being written. */
async function closeWhileWriting(first: string, ...others: string[]): Promise<void> {
  openRecord("n", { board: null, objects: [], isWhole: true, isAsStored: true });
  await writeBoard("n", board(first));
  faults.broken = true;
  for (const ids of others) await writeBoard("n", board(ids)).catch(() => undefined);
  keepLastChanges();
  faults.broken = false;
}

beforeEach(async () => {
  emptyDatabase();
  await eraseBoard("n");
  settings.clear();
  emptyDatabase();
});

test.each([
  ["the last write had ended", "abc"],
  ["another one was under way and came through", "bc"],
  ["even the last state came through", "abcd"],
])("a closed window's last stroke is there again when %s", async (_, stored) => {
  await closeWhileWriting("abc", "bc", "abcd");
  texts.set("nb:n", boardText(board(stored)));
  await joinLastChanges();
  expect(texts.get("nb:n")).toBe(boardText(board("abcd")));
  expect([...settings.values()]).toEqual([""]);
});

test.each([
  ["deleted", ""],
  ["replaced", boardText(board("b"))],
])("a notebook that was %s meanwhile stays as it is", async (_, stored) => {
  await closeWhileWriting("ab", "abc");
  texts.set("nb:n", stored);
  await joinLastChanges();
  expect(texts.get("nb:n")).toBe(stored);
});

test("what is kept is never older than what is stored", async () => {
  await closeWhileWriting("a", "ab");
  await writeBoard("n", board("abc"));
  renewLastChanges();
  expect([...settings.values()]).toEqual([""]);
  expect(isWorkAtRisk()).toBe(false);
});
