/** What one can do with a notebook or a folder: the entries of their menus. */
import { askConfirm, askText } from "../board/bars/dialogs";
import { type MenuEntry, openActionMenu } from "./action-menu";
import { exportNotebook } from "./file-export";
import { folderDialog } from "./folder-dialog";
import { attempt } from "./home-layer";
import { folderOf, MAX_NAME, type NotebookEntry, type NotebookFolder } from "./library";
import {
  changeEntry,
  deleteFolder,
  deleteNotebook,
  duplicateNotebook,
  findEntry,
  findFolder,
  library,
} from "./library-store";
import { changePassword, lockNotebook, removeLock, unlock } from "./locks";
import { showDialog } from "./notebook-dialog";

/**
 * Flips the flag as it stands at the moment of the call; an entry that has no fav yet counts as
 * unstarred and becomes true.
 */
export const toggleFavourite = (entry: NotebookEntry): Promise<void> =>
  changeEntry(entry, { fav: !entry.fav });

async function rename(entry: NotebookEntry): Promise<void> {
  // A missing answer comes through ?. as undefined and an empty one is falsy, so both leave the
  // old name in place. A longer one is cut to MAX_NAME before it is stored.
  const name = (await askText("Tên mới của vở", entry.name, "Đổi tên"))?.slice(0, MAX_NAME);
  if (name) await changeEntry(entry, { name });
}

async function remove(entry: NotebookEntry): Promise<void> {
  const isSure = await askConfirm(
    `Xoá vở "${entry.name}"?`,
    "Toàn bộ bài viết trong vở sẽ mất hẳn, không lấy lại được.",
    "Xoá vở",
  );
  // The dialog leaves time for the notebook to disappear, so it is looked up again. Without this,
  // deleteNotebook would get -1 from indexOf and its splice would take the last notebook out of
  // the index.
  if (isSure && findEntry(entry.id)) await deleteNotebook(entry);
}

async function removeFolder(folder: NotebookFolder): Promise<void> {
  const isSure = await askConfirm(
    `Xoá thư mục "${folder.name}"?`,
    "Các quyển vở trong thư mục được giữ lại và chuyển ra ngoài.",
    "Xoá thư mục",
  );
  // Looked up again for the same reason as in remove: deleteFolder splices at indexOf too, and for
  // a folder already gone that would drop the last one.
  if (isSure && findFolder(folder.id)) await deleteFolder(folder);
}

async function moveToNewFolder(entry: NotebookEntry): Promise<void> {
  const folder = await folderDialog();
  // The notebook moves only when the dialog gives back a folder; otherwise it stays where it is.
  if (folder) await changeEntry(entry, { folder: folder.id });
}

/** The places a notebook can go; "✓" stands before the one it is in. */
function placeEntries(entry: NotebookEntry): MenuEntry[] {
  // Undefined when folderOf gives no folder. That equals the id of the first place below, so the
  // top level gets the tick.
  const here = folderOf(entry, library.folders)?.id;
  const place = (id: string | undefined, label: string): MenuEntry => ({
    key: `to:${id ?? ""}`,
    sign: id === here ? "✓" : "",
    label,
    // For the top level the id is undefined; changeEntry assigns it over the old folder id, which
    // takes the notebook out of its folder.
    run: () => attempt(changeEntry(entry, { folder: id })),
  });
  return [
    place(undefined, "📚 Tài liệu (ngoài cùng)"),
    ...library.folders.map(({ id, name }) => place(id, `📁 ${name}`)),
    { key: "new", sign: "", label: "＋ Thư mục mới...", run: () => attempt(moveToNewFolder(entry)) },
  ];
}

/** What changes a locked notebook asks for its password first. */
const guarded = (entry: NotebookEntry, action: () => Promise<void> | void) => (): void =>
  attempt(unlock(entry, "Xác nhận").then((isOpen) => (isOpen ? action() : undefined)));

/**
 * Decided when the menu is built: an entry without a lock can only be given one, an entry with a
 * lock can lose it or change its password.
 */
function lockEntries(entry: NotebookEntry): MenuEntry[] {
  if (!entry.lock)
    return [
      { key: "lock", sign: "🔒", label: "Khoá bằng mật khẩu", run: () => attempt(lockNotebook(entry)) },
    ];
  return [
    { key: "unlock", sign: "🔓", label: "Bỏ khoá mật khẩu", run: () => attempt(removeLock(entry)) },
    { key: "repass", sign: "🔑", label: "Đổi mật khẩu", run: () => attempt(changePassword(entry)) },
  ];
}

function notebookEntries(entry: NotebookEntry, anchor: HTMLElement): MenuEntry[] {
  return [
    {
      key: "fav",
      sign: entry.fav ? "☆" : "⭐",
      label: entry.fav ? "Bỏ khỏi Yêu thích" : "Thêm vào Yêu thích",
      run: () => attempt(toggleFavourite(entry)),
    },
    {
      key: "cover",
      sign: "🎨",
      label: "Đổi bìa, tên vở",
      run: guarded(entry, () => showDialog(entry)),
    },
    { key: "rename", sign: "✏️", label: "Đổi tên", run: guarded(entry, () => rename(entry)) },
    {
      key: "export",
      sign: "💾",
      label: "Xuất bản sao lưu (.kelvo)",
      run: () => attempt(exportNotebook(entry.id)),
    },
    ...lockEntries(entry),
    {
      key: "move",
      sign: "📁",
      label: "Chuyển vào thư mục",
      stays: true,
      // The places are put together on this click, so the list has the folders as they are now. It
      // opens at the same anchor as the menu it came from.
      run: () => openActionMenu(placeEntries(entry), anchor, "Chuyển vào thư mục"),
    },
    { key: "dup", sign: "📑", label: "Nhân bản", run: guarded(entry, () => duplicateNotebook(entry)) },
    { key: "del", sign: "🗑️", label: "Xoá vở", danger: true, run: guarded(entry, () => remove(entry)) },
  ];
}

/**
 * An id that is not in the library opens nothing; onGrid passes "" when the click has no notebook
 * around it.
 */
export function openNotebookMenu(id: string, anchor: HTMLElement): void {
  const entry = findEntry(id);
  if (entry) openActionMenu(notebookEntries(entry, anchor), anchor, entry.name);
}

export function openFolderMenu(id: string, anchor: HTMLElement): void {
  const folder = findFolder(id);
  if (!folder) return;
  const entries: MenuEntry[] = [
    { key: "edit", sign: "🎨", label: "Đổi bìa, tên, ghi chú", run: () => void folderDialog(folder) },
    {
      key: "delete",
      sign: "🗑️",
      label: "Xoá thư mục (giữ các vở)",
      danger: true,
      // The notebooks survive: deleteFolder takes the folder's id off each of them before the
      // folder itself goes.
      run: () => attempt(removeFolder(folder)),
    },
  ];
  openActionMenu(entries, anchor, folder.name);
}
