/** Notebooks leave the library as files: one of them, or all that are not locked. */
import { showToast } from "../board/core/toast";
import { readBoard } from "../board/saving/board-texts";
import { TavBoard, tryFlush } from "../board/saving/saving";
import { downloadFile } from "../common/download";
import { messageOf } from "../common/errors";
import { isPhoneShell } from "../platform/phone";
import { desktopBridge } from "../platform/shell";
import { homeToast } from "./home-layer";
import type { NotebookEntry } from "./library";
import { findEntry, library } from "./library-store";
import { unlock } from "./locks";
import {
  backupFile,
  backupFileName,
  type LibraryBackupFile,
  type NotebookContent,
  type NotebookExportFile,
  notebookFile,
  safeFileName,
  sharedFileName,
  sharedNotebookFile,
} from "./notebook-files";
import { shareTextFile } from "./sharing";

/** Laid out for people to read with an indent, as long as one text can hold that. */
function toText(record: object, indent = 0): string {
  try {
    return JSON.stringify(record, null, indent);
  } catch (error) {
    if (!(error instanceof RangeError)) throw error;
    if (indent) return toText(record);
    throw new Error("quá lớn cho một tệp, hãy xuất riêng từng vở");
  }
}

/** Gives the file to the user in the way of the shell; false when it was not saved. */
async function downloadKelvoFile(
  name: string,
  record: NotebookExportFile | LibraryBackupFile,
): Promise<boolean> {
  const desktop = desktopBridge();
  if (desktop?.saveKelvoFile) return (await desktop.saveKelvoFile(name, toText(record, 2))) !== false;
  if (isPhoneShell()) return shareTextFile(name, toText(record, 2), name, "Lưu hoặc chia sẻ tệp .kelvo");
  downloadFile(new Blob([toText(record)], { type: "application/json;charset=utf-8" }), name);
  return true;
}

interface StoredContent extends NotebookContent {
  /** False when the board is stored but can't be read. */
  isRead: boolean;
}

async function readContent({ id }: Pick<NotebookEntry, "id">): Promise<StoredContent> {
  const { board, isWhole } = await readBoard(id);
  return { board, thumb: library.thumbs.get(id) ?? null, isRead: isWhole || board !== null };
}

const UNREADABLE = "không đọc được bài viết trong vở";

/** Writes the file of one notebook; whether the user has it. */
export async function exportNotebook(id: string): Promise<boolean> {
  const entry = findEntry(id);
  if (!entry || !(await unlock(entry, "Xuất bản sao lưu"))) return false;
  try {
    if (TavBoard.current() === id) await tryFlush();
    const content = await readContent(entry);
    if (!content.isRead) throw new Error(UNREADABLE);
    if (!(await downloadKelvoFile(`${safeFileName(entry.name)}.kelvo`, notebookFile(entry, content))))
      return false;
    homeToast(`Đã xuất bản sao lưu "${entry.name}.kelvo"`);
    return true;
  } catch (error) {
    homeToast(`Không xuất được tệp .kelvo: ${messageOf(error)}`);
    return false;
  }
}

/** Writes the backup of the library; the number of notebooks in it. */
export async function exportAllBackup(): Promise<number> {
  try {
    await tryFlush();
    const unlocked = library.index.filter((entry) => !entry.lock);
    const notebooks: [NotebookEntry, NotebookContent][] = [];
    const unread: string[] = [];
    for (const entry of unlocked) {
      const content = await readContent(entry);
      notebooks.push([entry, content]);
      if (!content.isRead) unread.push(`"${entry.name}"`);
    }
    if (!(await downloadKelvoFile(backupFileName(), backupFile(notebooks, library.folders)))) return 0;
    const locked = library.index.length - unlocked.length;
    const done = locked
      ? `Đã sao lưu ${unlocked.length} vở (bỏ qua ${locked} vở khoá)`
      : `Đã sao lưu ${unlocked.length} quyển vở (.kelvo)`;
    homeToast(unread.length ? `${done}, không đọc được bài viết của ${unread.join(", ")}` : done);
    return unlocked.length;
  } catch (error) {
    homeToast(`Không xuất được bản sao lưu .kelvo: ${messageOf(error)}`);
    return 0;
  }
}

/**
 * Gives the notebook that lies on the board to the user: through the share sheet (false when
 * that was closed) or as a download.
 */
export async function exportCurrentNotebookKelvo(): Promise<boolean | { uri: string } | null> {
  await tryFlush();
  const id = TavBoard.current();
  if (id === null) {
    showToast("Hãy mở một quyển vở để xuất file .kelvo");
    return null;
  }
  const entry = findEntry(id) ?? { id, name: "Kelvo" };
  const { board, isRead } = await readContent(entry);
  if (!isRead) throw new Error(UNREADABLE);
  const { paper, pages } = TavBoard.meta();
  const empty = { v: 1, autosave: true, paperTemplate: paper, pageCount: pages, objects: [] };
  const name = sharedFileName(entry.name);
  const text = JSON.stringify(sharedNotebookFile(entry, board ?? empty));
  if (isPhoneShell())
    return shareTextFile(name, text, entry.name || "Kelvo Notebook", "Lưu hoặc chia sẻ vở .kelvo");
  return { uri: downloadFile(new Blob([text], { type: "application/vnd.plova.kelvo+json" }), name) };
}
