/*
 * Plays a window that closes in the middle of its writes, and the next window that completes the
 * notebook. One board of "n" is stored, later ones fail, and keepLastChanges leaves the rest among
 * the settings. The next window is a fresh copy of the modules that shares only the database and
 * the settings, so whatever it restores came through one of these two.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { setLayoutMetrics } from "../core/layout-metrics";
import type { PointObject } from "../core/model";
import { state } from "../core/state";
import { boardText, contentOf } from "./board-content";
import { eraseBoard, openRecord, writeBoard } from "./board-texts";
import { storage } from "./db";
import { isWorkAtRisk, keepLastChanges, renewLastChanges } from "./last-change";
import { cloudSave, pushBoard, TavBoard } from "./saving";
import { emptyDatabase, faults, texts } from "./testing";

const settings = new Map<string, string>();
vi.stubGlobal("localStorage", {
  getItem: (key: string) => settings.get(key) ?? null,
  setItem: (key: string, text: string) => void settings.set(key, text),
});

/**
 * Each board is built from these same four objects, and keepLastChanges asks of each object
 * whether it is sure to be stored.
 */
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

/** The next window, which knows only what is stored. */
async function nextWindow() {
  // Without the reset the import would give the module already loaded, with its lists in memory,
  // and nothing would have to come from the settings.
  vi.resetModules();
  (await import("./db")).storage.db = storage.db;
  return import("./last-change");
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
  // Puts one of the three states under the key, as if that write had come through. With "bc"
  // stored, "a" must have been kept whole: its id alone would find nothing in the stored text, and
  // join would drop it.
  texts.set("nb:n", boardText(board(stored)));
  await (await nextWindow()).joinLastChanges();
  expect(texts.get("nb:n")).toBe(boardText(board("abcd")));
  expect([...settings.values()]).toEqual([""]);
});

// In both cases the mark of the stored text is no longer among those of the kept change, so join
// gives the change up before it writes.
test.each([
  ["deleted", () => eraseBoard("n"), ""],
  ["written again", () => writeBoard("n", board("b")), boardText(board("b"))],
])("a notebook that was %s meanwhile stays as it is", async (_, change, stored) => {
  await closeWhileWriting("ab", "abc");
  await change();
  // The settings on the disk still tell of the change.
  await (await nextWindow()).joinLastChanges();
  expect(texts.get("nb:n")).toBe(stored);
});

test("a change waits until its notebook can be read", async () => {
  await closeWhileWriting("ab", "abc");
  faults.unreadable.add("nb:n");
  const { joinLastChanges, joinLastChange, keepLastChanges } = await nextWindow();
  // This resolves although the read fails, because the failures are only collected; the change
  // stays in the waiting list.
  await joinLastChanges();
  await expect(joinLastChange("n")).rejects.toThrow("Chưa đọc được");
  // The waiting change is written to the settings again, so it also outlives this window if the
  // notebook stays unreadable.
  keepLastChanges();
  faults.unreadable.clear();
  await joinLastChange("n");
  expect(texts.get("nb:n")).toBe(boardText(board("abc")));
  expect([...settings.values()]).toEqual([""]);
});

test("what is kept is never older than what is stored", async () => {
  await closeWhileWriting("a", "ab");
  await writeBoard("n", board("abc"));
  renewLastChanges();
  expect([...settings.values()]).toEqual([""]);
  expect(isWorkAtRisk()).toBe(false);
});

test("a crash while a long notebook is being written costs nothing that came meanwhile", async () => {
  setLayoutMetrics({ w: 900, h: 700 });
  texts.set("nb:n", boardText(board("a")));
  await TavBoard.open("n");
  cloudSave.enabled = true;
  // The write never ends, so cloudSave.saving stays true after the first round. The second
  // pushBoard therefore takes the branch that keeps a, b and c among the settings, though nobody
  // calls keepLastChanges here.
  const slowDisk = vi.spyOn(storage.db, "set").mockReturnValue(new Promise(() => undefined));
  for (const point of points.slice(1, 3)) {
    state.objects.push(point);
    cloudSave.dirty = true;
    void pushBoard();
  }
  // The write must have reached the stalled call before the real one is put back, or it would be
  // stored after all.
  await vi.waitFor(() => expect(slowDisk).toHaveBeenCalled());
  slowDisk.mockRestore();
  await (await nextWindow()).joinLastChanges();
  expect(texts.get("nb:n")).toBe(boardText(board("abc")));
});
