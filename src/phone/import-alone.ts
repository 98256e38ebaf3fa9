/**
 * The way of a notebook file into the app when the home screen is not there to take it: the
 * notebook is stored beside the others, the page loads anew, and the library opens it.
 */
import { MAX_PAGES } from "../board/core/pages";
import { showToast } from "../board/core/toast";
import { boardKey } from "../board/saving/board-texts";
import { storage } from "../board/saving/db";
import { DEFAULT_PAPER } from "../board/saving/saved-board";
import { TavBoard } from "../board/saving/saving";
import { isRecord, type JsonRecord, parseRecord } from "../common/json";
import { clamp } from "../common/number";
import {
  isPictureText,
  MAX_NAME,
  MAX_SUBJECT,
  type NotebookEntry,
  newId,
  readEntry,
} from "../library/library";
import { findEntry, thumbKey } from "../library/library-store";
import { NO_NAME, textIn } from "../library/notebook-files";
import { libraryReady, openNotebook } from "../library/notebooks";
import { StoredList } from "../library/stored-list";

/** Names the notebook to open after the reload, in the store that lives as long as the app. */
const PENDING = "zvAutoOpenNb";

/**
 * The nested board wins over the file itself, and either counts only if its `objects` is an array.
 * A file marked as a notebook with no board at all becomes one empty page, but one whose board
 * lacks that array gives null: `{format: "kelvo"}` passes, `{format: "kelvo", board: {}}` does
 * not.
 */
function findBoard(file: JsonRecord): JsonRecord | null {
  const { board, kind, format } = file;
  for (const record of [board, file]) if (isRecord(record) && Array.isArray(record.objects)) return record;
  const isNotebook = kind === "kelvo-notebook" || format === "kelvo" || format === "kelvo-backup";
  return isNotebook && !board ? { paperTemplate: DEFAULT_PAPER, pageCount: 1, objects: [] } : null;
}

/**
 * Rejects before anything is stored when the text is no record or holds no board. On success it
 * ends by reloading the page, so callers should leave nothing to be done after it.
 */
export async function importWithoutLibrary(text: string, fileName = ""): Promise<void> {
  const file = parseRecord(text);
  if (!file) throw new Error("File .kelvo không đúng định dạng JSON hợp lệ");
  const board = findBoard(file);
  if (!board) throw new Error("File .kelvo không chứa dữ liệu trang vở Kelvo");
  const details = [file.notebook, file.meta].find(isRecord) ?? {};
  // Without a name inside, the file's own name serves, less its ending: "Algebra.kelvo" becomes
  // "Algebra".
  const title = typeof details.name === "string" && details.name ? details.name : fileName;
  const name = textIn(title.replace(/\.kelvo$/i, ""), MAX_NAME) || NO_NAME;
  const paper = textIn(board.paperTemplate, MAX_NAME) || textIn(details.paper, MAX_NAME) || DEFAULT_PAPER;
  const id = newId();

  // The reload below drops what the page holds in memory, so the open board is written first. A
  // failure there does not stop the import.
  await TavBoard.flush().catch(() => undefined);
  const index = new StoredList<NotebookEntry>("nb:index", readEntry);
  await index.load();
  // Comes before the first write, so that a refusal here leaves no board behind without an entry.
  index.assertWritable();
  // A page count that is unreadable or 0 becomes 3, -2 becomes 1, and "12.7" is read as 12 before
  // the upper limit applies.
  const saved = {
    v: 1,
    autosave: true,
    paperTemplate: paper,
    pageCount: clamp(Number.parseInt(String(board.pageCount), 10) || 3, 1, MAX_PAGES),
    bookmarks: Array.isArray(board.bookmarks) ? board.bookmarks : [],
    pageRot: isRecord(board.pageRot) ? board.pageRot : {},
    objects: board.objects,
  };
  // Stored ahead of the index, which thus never names a notebook whose board failed to be written.
  await storage.db.set(boardKey(id), JSON.stringify(saved));
  if (typeof file.thumb === "string" && isPictureText(file.thumb))
    await storage.db.set(thumbKey(id), file.thumb);
  const now = Date.now();
  index.items.push({
    id,
    name,
    subject: textIn(details.subject, MAX_SUBJECT),
    cover: textIn(details.cover, MAX_NAME) || "zv",
    paper,
    created: now,
    updated: now,
    doc: Boolean(details.doc),
  });
  await index.save();
  // Set only once the index is saved, since the reloaded page looks the id up there.
  sessionStorage.setItem(PENDING, JSON.stringify({ id, name }));
  location.reload();
}

/** Opens the notebook that came in just before the page was loaded anew. */
export async function tryAutoOpenImportedNotebook(): Promise<void> {
  const pending = parseRecord(sessionStorage.getItem(PENDING));
  // Removed before the waiting and opening, so a notebook that fails to open is not tried again at
  // each reload.
  sessionStorage.removeItem(PENDING);
  await libraryReady;
  const entry = typeof pending?.id === "string" ? findEntry(pending.id) : undefined;
  if (!entry) return;
  await openNotebook(entry.id);
  showToast(`Đã mở vở "${entry.name}" từ file .kelvo!`);
}
