/*
 * Checks how the library loads, repairs and changes its stored lists, against a database in memory
 * whose reads and writes can be made to fail. Most tests lay raw texts under the database's keys,
 * call loadLibrary, and compare the library in memory with what is stored afterwards. The library
 * is shared by the whole module, so it is emptied together with the database before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { emptyDatabase, faults, texts } from "../board/saving/testing";
import {
  deleteFolder,
  deleteNotebook,
  duplicateNotebook,
  library,
  loadLibrary,
  saveIndex,
} from "./library-store";

const stored = (key: string): unknown => JSON.parse(texts.get(key) ?? "null");
const notebook = { id: "n1", name: "Hình học", paper: "dots", created: 5, updated: 6, lock: { salt: "s" } };

beforeEach(() => {
  emptyDatabase();
  library.thumbs.clear();
  library.index.length = 0;
  library.folders.length = 0;
});

test("the single board of older versions becomes the first notebook, once", async () => {
  texts.set("board", JSON.stringify({ paperTemplate: "oxy", objects: [{}] }));
  await loadLibrary();
  expect(stored("nb:index")).toMatchObject([{ id: "default", name: "Vở đầu tiên", paper: "oxy" }]);
  // An empty list still counts as a list, so the old board, whose text is still stored, is not
  // adopted a second time.
  texts.set("nb:index", "[]");
  await loadLibrary();
  expect(library.index).toEqual([]);
});

test("an index that cannot be read is neither replaced nor changed", async () => {
  texts.set("nb:index", JSON.stringify([notebook]));
  faults.unreadable.add("nb:index");
  await loadLibrary();
  expect(library.isLocked).toBe(true);
  await expect(saveIndex()).rejects.toThrow("Không đọc được thư viện");
  expect(stored("nb:index")).toEqual([notebook]);
  // The lock lasts only until a later load can read the index.
  faults.unreadable.clear();
  await loadLibrary();
  expect(library.index).toEqual([notebook]);
});

test("an index that makes no sense is kept beside before the first write", async () => {
  texts.set("nb:index", '[{"id":');
  await loadLibrary();
  // Loading alone leaves the broken text where it is; only the save below moves it to
  // nb:index:old.
  expect(texts.get("nb:index")).toBe('[{"id":');
  await saveIndex();
  expect(texts.get("nb:index:old")).toBe('[{"id":');
  expect(stored("nb:index")).toEqual([]);
});

test("notebooks outlive their list: what is left of it is used, the others are found by their texts", async () => {
  // Cutting 20 characters breaks off inside the second record, so n1 is read from the list and n2
  // has to be found by its text.
  texts.set("nb:index", JSON.stringify([notebook, { ...notebook, id: "n2" }]).slice(0, -20));
  for (const key of ["board", "nb:n1", "nb:n1:old", "nb:n2"]) texts.set(key, "board");
  texts.set("nb:deleted", "").set("nb:folders", "[]");
  await loadLibrary();
  expect(library.isDamaged).toBe(true);
  // The number is the length of the index plus one: after n1, the old board takes 2 and n2 takes
  // 3. The empty text and the key with a second colon give no notebook.
  expect(library.index).toMatchObject([notebook, { id: "default" }, { id: "n2", name: "Vở tìm lại 3" }]);
});

test("a notebook whose entry could not be written is there all the same", async () => {
  // This index is readable, so the text under "board" is not taken for a lost notebook, unlike in
  // the test above.
  texts.set("nb:index", "[]").set("nb:n1", "board").set("board", "an empty board");
  await loadLibrary();
  expect(library.index).toMatchObject([{ id: "n1", name: "Vở tìm lại 1" }]);
  // The failed write is tried again on a timer. With fake timers it runs at once, and the index
  // gets stored without another call of saveIndex.
  vi.useFakeTimers();
  faults.broken = true;
  await expect(saveIndex()).rejects.toThrow("broken");
  faults.broken = false;
  await vi.runAllTimersAsync();
  expect(stored("nb:index")).toMatchObject([{ id: "n1" }]);
  vi.useRealTimers();
});

test("copies carry everything, deleted notebooks leave empty texts", async () => {
  texts.set("nb:index", JSON.stringify([{ ...notebook, folder: "f1" }]));
  texts.set("nb:folders", JSON.stringify([{ id: "f1", name: "A", note: "", cover: "zv", created: 1 }]));
  texts.set("nb:n1", "board").set("nbthumb:n1", "data:image/png;base64,AA");
  await loadLibrary();
  const [first] = library.index;
  if (!first) throw new Error("no notebook");
  await duplicateNotebook(first);
  const copy = library.index[1];
  expect(copy).toMatchObject({
    name: "Hình học (bản sao)",
    paper: "dots",
    lock: { salt: "s" },
    folder: "f1",
  });
  expect(texts.get(`nb:${copy?.id}`)).toBe("board");
  expect(texts.get(`nbthumb:${copy?.id}`)).toBe("data:image/png;base64,AA");

  await deleteNotebook(first);
  // The texts stay as empty strings, which is how findNotebooks tells a deleted notebook from a
  // lost one.
  expect([texts.get("nb:n1"), texts.get("nbthumb:n1")]).toEqual(["", ""]);
  const [folder] = library.folders;
  if (folder) await deleteFolder(folder);
  expect(stored("nb:folders")).toEqual([]);
  expect(stored("nb:index")).toMatchObject([{ id: copy?.id }]);
  // The key itself must be gone, not merely set to undefined.
  expect(library.index[0]).not.toHaveProperty("folder");
});
