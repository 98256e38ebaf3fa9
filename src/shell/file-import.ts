/**
 * Notebook files come into the library. Everything in them gets new ids, so that nothing
 * that is there can be written over; a notebook joins the index when its board is stored.
 */

import { isPaper } from "../board/core/papers";
import { boardKey, storage } from "../board/docs/board-texts";
import { DEFAULT_PAPER, isRecord, type JsonRecord, parseRecord } from "../board/docs/saved-board";
import { messageOf } from "../common/errors";
import { folderCover, notebookCover } from "./covers";
import { openInTurn } from "./document-notebook";
import { homeToast } from "./home-layer";
import { MAX_FOLDER_NAME, MAX_NAME, MAX_NOTE, MAX_SUBJECT, type NotebookEntry, newId } from "./library";
import {
  assertLibraryWritable,
  findEntry,
  findFolder,
  library,
  libraryChanged,
  saveFolders,
  saveIndex,
  setThumb,
} from "./library-store";
import { type FiledNotebook, NO_NAME, nameOfFile, readNotebookFile, textIn } from "./notebook-files";
import { libraryReady, openNotebook, showHome, snapSoon } from "./notebooks";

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
    throw new Error("không lưu được vở, máy có thể đã hết chỗ");
  }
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

    /** Writes down what was added. */
    async finish(): Promise<void> {
      if (!ids.length) return;
      libraryChanged.send();
      await saveFolders();
      await saveIndex();
    },
  };
}

export interface ImportedText {
  count: number;
  ids: string[];
  /** Of the notebook, when it is a single one. */
  name: string;
}

const COVER_MS = 180;

/** Imports the text of one file, or its parsed record; rejects with a message for the user. */
export async function importKelvoText(
  data: unknown,
  fileName?: string,
  { openAfter = false }: { openAfter?: boolean } = {},
): Promise<ImportedText> {
  await libraryReady;
  const file = typeof data === "string" ? parseRecord(data) : data;
  if (!isRecord(file)) throw new Error("File .kelvo trống hoặc sai định dạng");
  const session = createImportSession();
  const { ids } = session;
  await session.importData(file, nameOfFile(fileName)).finally(session.finish);
  const [id] = ids;
  if (id === undefined) throw new Error("File .kelvo không chứa dữ liệu trang vở hợp lệ");
  const entry = ids.length === 1 ? findEntry(id) : undefined;
  if (openAfter && entry) {
    await openInTurn(() => openNotebook(id, { paper: entry.paper }));
    if (!library.thumbs.has(id)) snapSoon(id, COVER_MS);
  } else if (openAfter) await showHome();
  return { count: ids.length, ids, name: entry?.name ?? "" };
}

/** A file that is no JSON text holds nothing. */
const readRecord = (file: File): Promise<unknown> => file.text().then(parseRecord, () => null);

/** Imports files that were picked or dropped; the number of notebooks added. */
export async function importKelvoFiles(files: Iterable<File>): Promise<number> {
  await libraryReady;
  const session = createImportSession();
  const { ids } = session;
  let unread = 0;
  try {
    for (const file of files) {
      const added = await session.importData(await readRecord(file), nameOfFile(file.name));
      if (!added.length) unread++;
    }
  } catch (error) {
    await session.finish();
    homeToast(`Mới nhập được ${ids.length} quyển vở: ${messageOf(error)}`);
    return ids.length;
  }
  await session.finish();
  const done = `Đã nhập ${ids.length} quyển vở vào thư viện`;
  if (!ids.length) homeToast("Không đọc được nội dung tệp .kelvo hợp lệ");
  else homeToast(unread ? `${done}, bỏ qua ${unread} tệp không đọc được` : done);
  return ids.length;
}
