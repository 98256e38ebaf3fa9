/**
 * The library of this device: which notebooks and folders there are, and the pictures
 * of their covers. All of it is read once at start and kept in memory; the notebooks'
 * own texts belong to the board's saving.
 */
import { pause } from "../board/core/ink-first";
import { boardKey, eraseBoard, readBoardText } from "../board/saving/board-texts";
import { readStored, storage } from "../board/saving/db";
import { DEFAULT_PAPER } from "../board/saving/saved-board";
import { TavBoard } from "../board/saving/saving";
import { renewThumb } from "../board/saving/thumb";
import { isRecord, parseRecord } from "../common/json";
import { Signal } from "../common/signal";
import { readJson, writeJson } from "../common/storage";
import {
  copyName,
  DEFAULT_PREFS,
  type HomePrefs,
  isPictureText,
  type NotebookEntry,
  type NotebookFolder,
  newId,
  readEntry,
  readFolder,
  SORTS,
  timeOfId,
} from "./library";
import { StoredList } from "./stored-list";

const PREFS = "whPrefs";
const index = new StoredList<NotebookEntry>("nb:index", readEntry);
const folders = new StoredList<NotebookFolder>("nb:folders", readFolder);

function readPrefs(): HomePrefs {
  const stored: Partial<HomePrefs> = readJson(PREFS, isRecord, {});
  return {
    sec: stored.sec === "fav" ? "fav" : DEFAULT_PREFS.sec,
    view: stored.view === "list" ? "list" : DEFAULT_PREFS.view,
    sort: SORTS.find(([key]) => key === stored.sort)?.[0] ?? DEFAULT_PREFS.sort,
  };
}

export const library = {
  get index(): NotebookEntry[] {
    return index.items;
  },
  get folders(): NotebookFolder[] {
    return folders.items;
  },
  /** The stored index could not be read; nothing may be changed in this run. */
  get isLocked(): boolean {
    return index.isLocked;
  },
  /** The stored index made no sense; what is shown was put together from what is left. */
  get isDamaged(): boolean {
    return index.isDamaged;
  },
  /** Cover pictures as data URLs, by notebook. */
  thumbs: new Map<string, string>(),
  prefs: readPrefs(),
  /** The folder that is open on the home screen. */
  openFolder: null as string | null,
  search: "",
};

/** The library, or what of it is shown, has changed. */
export const libraryChanged = new Signal();

export const findEntry = (id: string): NotebookEntry | undefined =>
  library.index.find((entry) => entry.id === id);
export const findFolder = (id: string | null): NotebookFolder | undefined =>
  library.folders.find((folder) => folder.id === id);

export const saveIndex = (): Promise<void> => index.save();
export const saveFolders = (): Promise<void> => folders.save();

/** Throws while the stored library is unread: what is added then would take its place. */
export function assertLibraryWritable(): void {
  index.assertWritable();
  folders.assertWritable();
}

export function setPrefs(change: Partial<HomePrefs>): void {
  Object.assign(library.prefs, change);
  writeJson(PREFS, library.prefs);
}

export const thumbKey = (id: string): string => `nbthumb:${id}`;

/** A database that is silent for so long may never answer. */
const SILENCE_MS = 10_000;

/**
 * Reads everything. Done at last when the database is silent: the library is locked then, and
 * comes when the answer does.
 */
export async function loadLibrary(): Promise<void> {
  index.isLocked = true;
  const reading = readLibrary();
  const isInTime = reading.then(() => true);
  if (!(await Promise.race([isInTime, pause(SILENCE_MS)]))) void reading.then(() => libraryChanged.send());
}

/** The very first time, the single board of older versions becomes a notebook. */
async function readLibrary(): Promise<void> {
  if (!(await index.load())) await adoptOldBoard();
  await findNotebooks();
  await folders.load();
  await Promise.all(library.index.map(({ id }) => loadThumb(id)));
}

async function adoptOldBoard(): Promise<void> {
  let text: string | null;
  try {
    text = await readStored(boardKey("default"));
  } catch {
    // Unread is not absent: the next start tries again.
    index.isLocked = true;
    return;
  }
  const board = parseRecord(text);
  if (Array.isArray(board?.objects) && board.objects.length > 0) {
    const paper = typeof board.paperTemplate === "string" ? board.paperTemplate : DEFAULT_PAPER;
    const now = Date.now();
    library.index.push({ id: "default", name: "Vở đầu tiên", paper, created: now, updated: now });
  }
  await saveIndex().catch(() => {
    // The next change writes it.
  });
}

const NOTEBOOK_KEY = /^nb:(?!index$|folders$)([^:]+)$/;

/** The id behind a notebook's key. A single board of older versions that was not adopted is no notebook. */
const idOfKey = (key: string): string | undefined =>
  index.isDamaged && key === boardKey("default") ? "default" : NOTEBOOK_KEY.exec(key)?.[1];

/** Gives an entry to each notebook that is stored and not in the index: that could not be written, or was damaged. */
async function findNotebooks(): Promise<void> {
  if (index.isLocked) return;
  const keys = await storage.db.keys().catch(() => []);
  const unlisted = keys.flatMap((key) => {
    const id = idOfKey(key);
    return id && !findEntry(id) ? { key, id } : [];
  });
  const texts = await Promise.all(unlisted.map(({ key }) => readStored(key).catch(() => null)));
  for (const [i, { id }] of unlisted.entries()) {
    // A deleted notebook's text is empty.
    if (!texts[i]) continue;
    const number = library.index.length + 1;
    const entry = readEntry({
      id,
      name: `Vở tìm lại ${number}`,
      created: timeOfId(id),
      updated: timeOfId(id),
    });
    if (entry) library.index.push(entry);
  }
}

async function loadThumb(id: string): Promise<void> {
  try {
    const picture = await storage.db.get(thumbKey(id));
    if (picture) library.thumbs.set(id, picture);
  } catch {
    // The cover shows its blank tile.
  }
}

/** Takes the picture of the notebook that lies on the board; a cover never stops anything. */
export async function snapThumb(id: string): Promise<void> {
  try {
    const picture = TavBoard.thumb();
    library.thumbs.set(id, picture);
    await storage.db.set(thumbKey(id), picture);
  } catch {
    // The older picture stays.
  }
}

/** The same while the user writes on it. */
export async function renewThumbOf(id: string): Promise<void> {
  const picture = await renewThumb();
  if (picture && findEntry(id)) await setThumb(id, picture);
}

export async function setThumb(id: string, picture: string): Promise<void> {
  if (!isPictureText(picture)) return;
  library.thumbs.set(id, picture);
  await storage.db.set(thumbKey(id), picture);
}

export async function changeEntry(entry: NotebookEntry, change: Partial<NotebookEntry>): Promise<void> {
  index.assertWritable();
  Object.assign(entry, change);
  libraryChanged.send();
  await saveIndex();
}

/** Adds a notebook, which is there at once. A failed write is tried again, and nobody waits for a slow one. */
export function addEntry(entry: NotebookEntry): void {
  index.assertWritable();
  library.index.push(entry);
  libraryChanged.send();
  saveIndex().catch(() => undefined);
}

/** Copies a notebook with everything that is stored of it. */
export async function duplicateNotebook(source: NotebookEntry): Promise<void> {
  const id = newId();
  const now = Date.now();
  if (TavBoard.current() === source.id) await TavBoard.flush();
  const text = await readBoardText(source.id);
  if (text) await storage.db.set(boardKey(id), text);
  await setThumb(id, library.thumbs.get(source.id) ?? "");
  addEntry({ ...source, id, name: copyName(source.name), created: now, updated: now });
}

/** Deletes a notebook for good: its texts become empty. */
export async function deleteNotebook(entry: NotebookEntry): Promise<void> {
  if (TavBoard.current() === entry.id) await TavBoard.open(null);
  await eraseBoard(entry.id);
  await storage.db.set(thumbKey(entry.id), "");
  library.thumbs.delete(entry.id);
  library.index.splice(library.index.indexOf(entry), 1);
  await saveIndex();
  libraryChanged.send();
}

/** Deletes a folder; its notebooks go to the top level. */
export async function deleteFolder(folder: NotebookFolder): Promise<void> {
  for (const entry of library.index) if (entry.folder === folder.id) delete entry.folder;
  library.folders.splice(library.folders.indexOf(folder), 1);
  await saveFolders();
  await saveIndex();
  libraryChanged.send();
}
