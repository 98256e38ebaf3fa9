/**
 * The stored texts of the notebooks. What the user has written is never overwritten
 * unread: before the first write over a text that could not be read, that text is
 * copied to a key beside it. A text that could not be written is kept and written again.
 */
import { type JsonRecord, parseRecord } from "../../common/json";
import { localDB, type TextStore } from "./db";
import { readObjects } from "./saved-board";

/** The store in use; tests put a map here. */
export const storage: { db: TextStore } = { db: localDB };

/** The first notebook keeps the key of the single board that there once was. */
export const boardKey = (id: string): string => (id === "default" ? "board" : `nb:${id}`);

const oldKey = (key: string): string => `${key}:old`;

/** Reads a text, and once more when that fails: a connection may have died in the background. */
export const readStored = (key: string): Promise<string | null> =>
  storage.db.get(key).catch(() => storage.db.get(key));

/** Copies the text under a key to the key beside it; an empty text needs no copy. */
export async function keepOldText(key: string): Promise<void> {
  const text = await storage.db.get(key);
  if (text) await storage.db.set(oldKey(key), text);
}

/** Notebooks whose stored text must be copied before it is written over. */
const unread = new Set<string>();
/** Texts whose write failed or is under way, by notebook. */
const unwritten = new Map<string, string>();
/** Notebooks whose last write failed. One that is under way is not repeated: it would overtake later ones. */
const failed = new Set<string>();
/** Notebooks whose newest text is not in the database although it was tried. */
const unsaved = new Set<string>();

export const unsavedNotebooks = (): string[] => [...unsaved];

/** The text that was read or written last. */
let inStore = { id: "", text: "" };

/** The texts of which the database holds one; none when it may not be built upon. */
export function textsInStore(id: string): string[] {
  if (inStore.id !== id || unread.has(id)) return [];
  const next = unwritten.get(id);
  return next === undefined ? [inStore.text] : [inStore.text, next];
}

export const isUnread = (id: string): boolean => unread.has(id);

export function setUnread(id: string, isUnread: boolean): void {
  if (isUnread) unread.add(id);
  else unread.delete(id);
}

interface StoredBoard {
  /** Null when there is none or it makes no sense. */
  board: JsonRecord | null;
  /** All that was saved can be shown again. */
  isWhole: boolean;
}

/** A deleted notebook's text is empty, and that is all there is to show. */
function readText(text: string): StoredBoard {
  const board = parseRecord(text);
  const objects = Array.isArray(board?.objects) ? board.objects : null;
  return { board, isWhole: !text || (objects !== null && readObjects(objects).length === objects.length) };
}

/** The saved board of a notebook. */
export async function readBoard(id: string): Promise<StoredBoard> {
  try {
    const left = unwritten.get(id);
    if (left !== undefined) return readText(left);
    const text = (await readStored(boardKey(id))) ?? "";
    inStore = { id, text };
    return readText(text);
  } catch {
    return { board: null, isWhole: false };
  }
}

async function writeAfterCopy(id: string, text: string): Promise<void> {
  await keepOldText(boardKey(id));
  unread.delete(id);
  await storage.db.set(boardKey(id), text);
}

/** Starts the write in this turn, so that it gets through even when the page is going away. */
export async function writeBoard(id: string, text: string): Promise<void> {
  unwritten.set(id, text);
  failed.delete(id);
  try {
    await (unread.has(id) ? writeAfterCopy(id, text) : storage.db.set(boardKey(id), text));
  } catch (error) {
    failed.add(id);
    unsaved.add(id);
    throw error;
  }
  inStore = { id, text };
  if (unwritten.get(id) !== text) return;
  unwritten.delete(id);
  unsaved.delete(id);
}

/** Writes again what could not be written for notebooks other than this one. */
export async function rewriteFailed(openId: string | null): Promise<void> {
  const left = [...unwritten].filter(([id]) => id !== openId && failed.has(id));
  await Promise.all(left.map(([id, text]) => writeBoard(id, text)));
}

/** Deletes what is stored of a notebook: its keys hold the empty text from now on. */
export async function eraseBoard(id: string): Promise<void> {
  unread.delete(id);
  unwritten.delete(id);
  unsaved.delete(id);
  const key = boardKey(id);
  await storage.db.set(key, "");
  if (await readStored(oldKey(key))) await storage.db.set(oldKey(key), "");
}
