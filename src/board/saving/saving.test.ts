/*
 * Drives opening, writing and leaving notebooks through TavBoard, pushBoard and flushBoardOnHide,
 * and compares the board with the stored texts. The tests call pushBoard themselves in place of
 * the interval. The open notebook and cloudSave outlive a test, so each one starts by closing what
 * the last left open.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { pushUndoSnapshot } from "../core/history";
import { pause } from "../core/ink-first";
import { setLayoutMetrics } from "../core/layout-metrics";
import { session, state } from "../core/state";
import { storage } from "./db";
import { cloudSave, flushBoardOnHide, pushBoard, TavBoard } from "./saving";
import { emptyDatabase, faults, texts } from "./testing";

const boardWith = (...ids: string[]): string =>
  JSON.stringify({ objects: ids.map((id) => ({ id, type: "point", x: 1, y: 40, color: "#111" })) });
/**
 * A missing key and an empty text both count as a board without objects.
 */
const idsIn = (key: string): string[] =>
  JSON.parse(texts.get(key) || '{"objects":[]}').objects.map((object: { id: string }) => object.id);
const idsOnBoard = (): string[] => state.objects.map(({ id }) => id);

function write(id: string): void {
  pushUndoSnapshot();
  state.objects.push({ id, type: "point", x: 5, y: 60, color: "#111" });
  cloudSave.dirty = true;
}

beforeEach(async () => {
  setLayoutMetrics({ w: 900, h: 700 });
  emptyDatabase();
  // Closing may still write what the test before left on the board, so the database is emptied
  // once more afterwards.
  await TavBoard.open(null);
  emptyDatabase();
  texts.set("nb:a", boardWith("a1")).set("nb:b", boardWith("b1"));
  Object.assign(cloudSave, { enabled: true, dirty: false, saving: false });
});

test("two notebooks opened one after the other keep their own content", async () => {
  faults.readTime = 5;
  await TavBoard.open("a");
  write("a2");
  const first = TavBoard.open("b");
  write("a3");
  // A save in the middle of the opening still belongs to the old notebook.
  const saving = pushBoard();
  write("a4");
  // The first opening of "b" is overtaken and gives up after its read. Opening "a" needs no read,
  // as it is still on the board, and lays it there again. Only the last call puts "b" in its
  // place.
  await Promise.all([first, saving, TavBoard.open("a"), TavBoard.open("b")]);
  expect(TavBoard.current()).toBe("b");
  expect(idsOnBoard()).toEqual(["b1"]);
  await TavBoard.open(null);
  expect(idsIn("nb:a")).toEqual(["a1", "a2", "a3", "a4"]);
  expect(idsIn("nb:b")).toEqual(["b1"]);
});

test("who chooses a small notebook while a large one is read stays in the small one", async () => {
  const read = vi.spyOn(storage.db, "get").mockImplementation(async (key) => {
    // The read of "a" ends last, finds that a later opening was counted, and returns without
    // touching the board.
    await pause(key === "nb:a" ? 20 : 0);
    return texts.get(key) ?? null;
  });
  await Promise.all([TavBoard.open("a"), TavBoard.open("b")]);
  read.mockRestore();
  expect([TavBoard.current(), ...idsOnBoard()]).toEqual(["b", "b1"]);
});

test("opening the open notebook again loses nothing of it", async () => {
  await TavBoard.open("a");
  write("a2");
  await TavBoard.open("a");
  expect(idsOnBoard()).toEqual(["a1", "a2"]);
  // The notebook is laid on the board anew even though it was not read, and that clears the undo
  // steps.
  expect(state.undoStack).toEqual([]);
  await TavBoard.flush();
  expect(idsIn("nb:a")).toEqual(["a1", "a2"]);
});

test("a new notebook keeps its paper before anything is written on it", async () => {
  await TavBoard.open("new", { paper: "kraft" });
  // Leaving writes "new" though it is empty, because a fresh notebook has no saved content to be
  // equal to. Otherwise the next opening, which names no paper, would show the default one.
  await TavBoard.open("a");
  await TavBoard.open("new");
  expect(state.paperTemplate).toBe("kraft");
});

test("what is written while a write runs comes after it", async () => {
  await TavBoard.open("a");
  write("a2");
  const running = pushBoard();
  write("a3");
  // Unlike pushBoard, this does not wait for the running write: it hands over the newer content at
  // once.
  flushBoardOnHide();
  await Promise.all([running, TavBoard.flush()]);
  expect(idsIn("nb:a")).toEqual(["a1", "a2", "a3"]);
});

test("a slow write is followed by another only when something changed meanwhile", async () => {
  await TavBoard.open("a");
  write("a2");
  const store = vi.spyOn(storage.db, "set");
  const running = pushBoard();
  // As an open text box does.
  cloudSave.dirty = true;
  // A write is running, but the board equals what was given to it, so this call returns without
  // asking for another round.
  await pushBoard();
  await running;
  await TavBoard.flush();
  const writes = store.mock.calls.filter(([key]) => key === "nb:a");
  store.mockRestore();
  expect(writes).toHaveLength(1);
});

test("a failed write is tried again, also for a notebook that was left meanwhile", async () => {
  await TavBoard.open("a");
  write("a2");
  faults.broken = true;
  await pushBoard();
  expect(cloudSave.dirty).toBe(true);
  // The failed content already counts as saved, so flush has nothing new to write and waits for
  // finishWriting, which passes the failure on.
  await expect(TavBoard.flush()).rejects.toThrow("broken");
  await TavBoard.open(null);
  faults.broken = false;
  await TavBoard.open("a");
  expect(idsOnBoard()).toEqual(["a1", "a2"]);
  await TavBoard.open("b");
  // The open "b" has nothing to write; "a" gets through by rewriteFailed, which runs whichever
  // notebook is open.
  await pushBoard();
  expect(idsIn("nb:a")).toEqual(["a1", "a2"]);
});

test("nothing of a closed notebook is written over what was stored after it", async () => {
  await TavBoard.open("a");
  write("a2");
  // Closing waits for the last write of "a", so that write can't land on top of the text that is
  // set next.
  await Promise.all([TavBoard.open(null), pushBoard()]);
  await TavBoard.db.set("nb:a", boardWith("restored"));
  await pushBoard();
  expect(idsIn("nb:a")).toEqual(["restored"]);
});

test.each([
  ["a text that is no board", "{ broken"],
  ["an object that cannot be drawn", JSON.stringify({ objects: [{ id: "x", type: "image" }] })],
])("%s is kept beside before it is written over", async (_, stored) => {
  texts.set("nb:a", stored);
  await TavBoard.open("a");
  // Opening alone copies nothing; the old text is put aside only when a write is about to replace
  // it.
  expect(texts.get("nb:a:old")).toBeUndefined();
  write("new");
  await pushBoard();
  expect(texts.get("nb:a:old")).toBe(stored);
  expect(idsIn("nb:a")).toEqual(["new"]);
});

test("what is sound in a spoilt text is shown", async () => {
  // The first replacement breaks the quotes inside a2, so the text as a whole is no longer JSON,
  // while a1 and a3 stay sound. The second touches only the first brace, that of the board itself.
  const spoilt = boardWith("a1", "a2", "a3")
    .replace('"a2","type"', '"a2","t')
    .replace("{", '{"paperTemplate":"oxy",');
  texts.set("nb:a", spoilt);
  await TavBoard.open("a");
  expect([state.paperTemplate, ...idsOnBoard()]).toEqual(["oxy", "a1", "a3"]);
  write("a4");
  await pushBoard();
  expect([texts.get("nb:a:old"), ...idsIn("nb:a")]).toEqual([spoilt, "a1", "a3", "a4"]);
});

test("a notebook that the database does not give is not opened", async () => {
  await TavBoard.open("b");
  faults.broken = true;
  // The error comes before the old notebook is left, so "b" is still open and unchanged.
  await expect(TavBoard.open("a")).rejects.toThrow("Chưa đọc được vở này");
  expect([TavBoard.current(), ...idsOnBoard()]).toEqual(["b", "b1"]);
});

test("a save that is due waits for the end of the stroke, and no longer", async () => {
  await TavBoard.open("a");
  write("a2");
  session.interaction = { mode: "erase", erasedAny: false, last: { x: 0, y: 0 } };
  await pushBoard();
  // During a gesture pushBoard only sets a short timer and returns. That timer does the write
  // below, without another call from here.
  expect(idsIn("nb:a")).toEqual(["a1"]);
  session.interaction = null;
  await vi.waitFor(() => expect(idsIn("nb:a")).toEqual(["a1", "a2"]));
});

test("an unchanged board and a board without a notebook are never written", async () => {
  const set = vi.spyOn(storage.db, "set");
  await TavBoard.open("a");
  // The dirty flag only makes pushBoard look; whether it writes depends on comparing the board
  // with what was saved.
  cloudSave.dirty = true;
  await pushBoard();
  await TavBoard.open(null);
  write("lost on purpose");
  await pushBoard();
  flushBoardOnHide();
  await TavBoard.flush();
  expect(set).not.toHaveBeenCalled();
  set.mockRestore();
});
