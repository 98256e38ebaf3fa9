/*
 * Checks what the writers of notebook files put in and leave out, how file names are cleaned, and
 * which parsed values the reader accepts. The writers' results are also fed to readNotebookFile,
 * so both directions are held together. Times are passed in wherever a result depends on them.
 */
import { expect, test } from "vitest";
import type { NotebookEntry } from "./library";
import {
  backupFile,
  backupFileName,
  nameOfFile,
  notebookFile,
  readNotebookFile,
  safeFileName,
  sharedFileName,
  sharedNotebookFile,
} from "./notebook-files";

const entry: NotebookEntry = {
  id: "n1",
  name: "Hình học",
  paper: "dots",
  created: 5,
  updated: 6,
  fav: true,
  folder: "f1",
  doc: true,
  lock: { salt: "s", hash: "h" },
};
const board = { v: 1, paperTemplate: "oxy", objects: [] };
const folder = { id: "f1", name: "Lớp 12", note: "Ôn thi", cover: "", created: 3 };

test("files tell of a notebook without its id, its folder's id and its lock", () => {
  const meta = { name: "Hình học", subject: "", cover: "none", paper: "dots", fav: true };
  const times = { created: 5, updated: 6 };
  const content = { board, thumb: null };
  // Comparing the JSON texts also fixes the order of the keys, which toEqual would ignore.
  expect(JSON.stringify(notebookFile(entry, content, 9))).toBe(
    JSON.stringify({ kind: "kelvo-notebook", v: 1, exportedAt: 9, meta: { ...meta, ...times }, ...content }),
  );
  // The folder appears by name only, and its empty cover is written as "zv".
  expect(JSON.stringify(backupFile([[entry, content]], [folder], 9))).toBe(
    JSON.stringify({
      kind: "kelvo-backup",
      v: 1,
      exportedAt: 9,
      folders: [{ name: "Lớp 12", cover: "zv", note: "Ôn thi", created: 3 }],
      notebooks: [{ meta: { ...meta, folderName: "Lớp 12", ...times }, ...content }],
    }),
  );
  // This shape keeps the id and the folder's id. toEqual treats an undefined field like an absent
  // one, so this line says that the lock is gone.
  expect(sharedNotebookFile(entry, board, new Date(0))).toEqual({
    format: "kelvo-backup",
    version: 1,
    exportedAt: "1970-01-01T00:00:00.000Z",
    notebook: { ...entry, lock: undefined },
    board,
  });
});

test("file names hold nothing that a file system refuses", () => {
  expect(safeFileName(" a/b:c\n *d ")).toBe("a-b-c -d");
  // The emoji takes two UTF-16 units, so the cut at 60 leaves half of it, which is then dropped:
  // 59 letters remain.
  expect(safeFileName(`${"a".repeat(59)}😀`)).toBe("a".repeat(59));
  expect([safeFileName(" "), sharedFileName(" ")]).toEqual(["vo-kelvo", "kelvo.kelvo"]);
  // The name takes the UTC day: 01:00 at +07:00 is still 18:00 on 1 March.
  expect(backupFileName(new Date("2025-03-02T01:00:00+07:00"))).toBe("kelvo-backup-20250301.kelvo");
  // Just one ending is removed, in capitals or not, and a name with nothing left gets the default.
  expect(["Bài 1.JSON", "a.kelvo.kelvo", ".kelvo", undefined].map(nameOfFile)).toEqual([
    "Bài 1",
    "a.kelvo",
    "Vở nhập",
    "Vở nhập",
  ]);
});

// toMatchObject looks only at the fields listed in a row. The phone's file has no kind and is
// recognised by its board's objects, so its missing cover becomes "zv", while the exported
// notebook already carries "none".
test.each([
  ["an exported notebook", notebookFile(entry, { board, thumb: "t" }), { name: "Hình học", cover: "none" }],
  ["one without a name", { kind: "kelvo-notebook", meta: {}, board: null }, {}],
  ["one without a description", { kind: "kelvo-notebook", board }, { name: "tệp" }],
  ["the phone's file", sharedNotebookFile(entry, board), { name: "Hình học", cover: "zv" }],
  ["a board with a description", { board, meta: { subject: "Toán" } }, { name: "tệp", subject: "Toán" }],
  ["a bare board", board, { name: "tệp" }],
])("%s is read", (_, file, meta) => {
  const { folders, notebooks } = readNotebookFile(file, "tệp");
  expect(folders).toBeNull();
  expect(notebooks).toHaveLength(1);
  expect(notebooks[0]?.meta).toMatchObject(meta);
});

test("a backup is read as far as it makes sense, and other records are none", () => {
  // The 1, the null and the "x" are no records and drop out, while the notebook without a
  // description stays with an empty meta.
  const backup = { kind: "kelvo-backup", folders: [folder, 1], notebooks: [null, { board }, "x"] };
  expect(readNotebookFile(backup, "tệp")).toEqual({
    folders: [folder],
    notebooks: [{ meta: {}, board, thumb: undefined }],
  });
  // The last three come close: a board without an objects list, a kind with neither meta nor
  // board, and objects that are no array.
  for (const file of [null, [], "x", {}, { board: {} }, { kind: "kelvo-notebook" }, { objects: 1 }])
    expect(readNotebookFile(file, "tệp").notebooks).toEqual([]);
});
