/*
 * Checks that imported notebooks get new ids, land in folders matched by name and outlast an
 * import that breaks off, and that passwords are hashed with a salt and compared alike in both
 * Unicode forms. The database is a map in memory whose write allowance lets a test run out of
 * space at a chosen notebook. Both are reset and the library is loaded again before each test.
 */
import { beforeEach, expect, test } from "vitest";
import { storage } from "../board/saving/db";
import { createImportSession } from "./import-session";
import { library, loadLibrary } from "./library-store";
import { hashPw, isPassword, makeLock } from "./password";

const texts = new Map<string, string>();
let room = 0;

storage.db = {
  get: async (key) => texts.get(key) ?? null,
  keys: async () => [],
  async set(key, text) {
    // The value is tested before it is lowered: with room 2, two boards are stored and the third
    // meets 0 and throws. The two lists are exempt and use up no room.
    if (key !== "nb:index" && key !== "nb:folders" && room-- <= 0) throw new Error("full");
    texts.set(key, text);
  },
};

const board = { paperTemplate: "oxy", objects: [] };
const item = (name: string, folderName = "") => ({
  meta: { name, folderName, cover: "?", created: 7 },
  board,
});

beforeEach(async () => {
  room = 100;
  texts.clear();
  texts.set("nb:index", JSON.stringify([{ id: "old", name: "Cũ", paper: "dots", created: 1, updated: 1 }]));
  texts.set("nb:folders", JSON.stringify([{ id: "f1", name: "Lớp 12", note: "", cover: "zv", created: 1 }]));
  await loadLibrary();
});

test("notebooks join the library under new ids, in folders found by their names", async () => {
  const folders = [
    { name: " lớp 12 ", note: "x" },
    { name: "Trống", cover: "mint" },
  ];
  // The second name differs from the stored folder only in case, the third item has a blank name
  // and no folder.
  const notebooks = [item("A", "LỚP 12"), item("B", "Mới"), item(" ")];
  const session = createImportSession();
  const ids = await session.importData({ kind: "kelvo-backup", folders, notebooks }, "tệp");
  await session.importData({ kind: "kelvo-backup", folders, notebooks }, "tệp");
  await session.finish();
  expect(library.folders.map(({ name, cover }) => [name, cover])).toEqual([
    ["Lớp 12", "zv"],
    ["Trống", "mint"],
    ["Mới", "zv"],
  ]);
  const [old, a, b, c] = JSON.parse(texts.get("nb:index") ?? "");
  expect(old.name).toBe("Cũ");
  expect(a).toMatchObject({ id: ids[0], name: "A", folder: "f1", cover: "none", paper: "oxy", created: 7 });
  expect(b.folder).toBe(library.folders[2]?.id);
  expect(c).toMatchObject({ name: "Vở nhập" });
  expect(c).not.toHaveProperty("folder");
  // One notebook was there and three came with each of the two imports: 1 + 3 + 3 = 7. The folders
  // did not double.
  expect(new Set(library.index.map(({ id }) => id)).size).toBe(7);
  expect(texts.get(`nb:${ids[2]}`)).toBe(JSON.stringify(board));
});

test("what was stored before the import broke off stays, with its name", async () => {
  // Enough for A and B, so C is refused. finish is never called: the names are there because the
  // index is written after each notebook.
  room = 2;
  const session = createImportSession();
  const notebooks = [item("A"), item("B"), item("C")];
  await expect(session.importData({ kind: "kelvo-backup", notebooks }, "")).rejects.toThrow("không lưu được");
  expect(JSON.parse(texts.get("nb:index") ?? "").map(({ name }: { name: string }) => name)).toEqual([
    "Cũ",
    "A",
    "B",
  ]);
});

test("a lock keeps a salted digest of its own", async () => {
  // A fixed digest pins the way of hashing; if it changed, locks already stored would no longer
  // open.
  expect(await hashPw("bí mật", "00ff")).toBe(
    "6a2ebdfa51346da27f95b2bad1afff58b3f5c76545e0ab71c6f408d0912d1b47",
  );
  const [one, two] = [await makeLock("1234"), await makeLock("1234")];
  expect(one.salt).toMatch(/^[\da-f]{24}$/);
  expect(one.salt).not.toBe(two.salt);
  expect(one.hash).toBe(await hashPw("1234", one.salt));
});

test("a password is the same on every Vietnamese keyboard, also for locks of older versions", async () => {
  // The same word in composed and decomposed letters: it looks alike but consists of different
  // code points.
  const [letters, signs] = ["mật khẩu".normalize("NFC"), "mật khẩu".normalize("NFD")];
  const salt = "00ff";
  const older = { salt, hash: await hashPw(signs, salt) };
  for (const lock of [await makeLock(letters), await makeLock(signs), older])
    for (const typed of [letters, signs]) expect(await isPassword(typed, lock)).toBe(true);
  // Only the form of the accents is forgiven; leaving them out makes another password.
  expect(await isPassword("mat khau", older)).toBe(false);
});
