/**
 * Notebooks from files join the library. They all get new ids, so that nothing that is
 * there can be written over, and each enters the index when its board is stored.
 */
import { isPaper } from "../board/core/paper/papers";
import { boardKey } from "../board/saving/board-texts";
import { storage } from "../board/saving/db";
import { DEFAULT_PAPER } from "../board/saving/saved-board";
import { isRecord, type JsonRecord } from "../common/json";
import { folderCover, notebookCover } from "./covers";
import { MAX_FOLDER_NAME, MAX_NAME, MAX_NOTE, MAX_SUBJECT, type NotebookEntry, newId } from "./library";
import {
  assertLibraryWritable,
  findFolder,
  library,
  libraryChanged,
  saveFolders,
  saveIndex,
  setThumb,
} from "./library-store";
import { type FiledNotebook, NO_NAME, readNotebookFile, textIn } from "./notebook-files";

const timeIn = (value: unknown, now: number): number =>
  typeof value === "number" && value > 0 ? value : now;

const isPaperName = (value: unknown): value is string => typeof value === "string" && isPaper(value);

function entryOf({ meta, board }: FiledNotebook, now: number): NotebookEntry {
  const papers = [isRecord(board) && board.paperTemplate, meta.paper];
  return {
    id: newId(),
    name: textIn(meta.name, MAX_NAME) || NO_NAME,
    subject: textIn(meta.subject, MAX_SUBJECT),
    cover: notebookCover(textIn(meta.cover, MAX_NAME)),
    paper: papers.find(isPaperName) ?? DEFAULT_PAPER,
    created: timeIn(meta.created, now),
    updated: now,
    fav: meta.fav === true,
    doc: meta.doc === true,
  };
}

async function store(id: string, text: string): Promise<void> {
  try {
    await storage.db.set(boardKey(id), text);
  } catch {
    throw new Error("không lưu được vở, có thể vở quá lớn hoặc máy đã hết chỗ");
  }
}

async function saveLists(): Promise<void> {
  await saveFolders();
  await saveIndex();
}

const folderKey = (name: string): string => name.toLowerCase();

/** One run for all files of an import, so that the folders made for one are found by the next. */
export function createImportSession() {
  assertLibraryWritable();
  const now = Date.now();
  const here = findFolder(library.openFolder)?.id;
  const folders = new Map(library.folders.map(({ id, name }) => [folderKey(name.trim()), id]));
  const ids: string[] = [];

  /** The folder that a backup names; it is made when the library has none of that name. */
  function folderFor(record: JsonRecord): string | undefined {
    const name = textIn(record.name, MAX_FOLDER_NAME);
    if (!name) return here;
    const known = folders.get(folderKey(name));
    if (known) return known;
    const id = `f${newId()}`;
    const note = textIn(record.note, MAX_NOTE);
    const cover = folderCover(textIn(record.cover, MAX_NAME));
    library.folders.push({ id, name, note, cover, created: timeIn(record.created, now) });
    folders.set(folderKey(name), id);
    return id;
  }

  async function add(notebook: FiledNotebook, folder: string | undefined): Promise<void> {
    const entry = entryOf(notebook, now);
    if (folder) entry.folder = folder;
    const { board, thumb } = notebook;
    if (isRecord(board)) await store(entry.id, JSON.stringify(board));
    // A cover can be taken again.
    if (typeof thumb === "string") await setThumb(entry.id, thumb).catch(() => undefined);
    library.index.push(entry);
    ids.push(entry.id);
    // A long import may be broken off: without its entry a notebook would have no name and no folder.
    await saveLists().catch(() => undefined);
  }

  return {
    /** Of all notebooks added so far, also when the rest failed. */
    ids,

    /** Adds the notebooks of a parsed file and returns their ids; rejects when one can't be stored. */
    async importData(file: unknown, fallbackName: string): Promise<string[]> {
      const before = ids.length;
      const { folders: records, notebooks } = readNotebookFile(file, fallbackName);
      // All folders of a backup come back, also those without a notebook.
      if (notebooks.length) records?.forEach(folderFor);
      for (const notebook of notebooks)
        await add(notebook, records ? folderFor({ name: notebook.meta.folderName }) : here);
      return ids.slice(before);
    },

    /** Shows what was added; rejects when its entries can't be written. */
    async finish(): Promise<void> {
      if (!ids.length) return;
      libraryChanged.send();
      await saveLists();
    },
  };
}
