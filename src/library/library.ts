/**
 * The rules of the notebook library: what an entry is, which notebooks a search, a
 * section or a folder shows, and in which order. Everything here only computes.
 */
import { plainLetters } from "../common/plain-letters";

/** A notebook's password, which itself is stored nowhere. Both texts are hexadecimal digits. */
export interface NotebookLock {
  salt: string;
  /** SHA-256 of the salt, "|" and the password. */
  hash: string;
}

/** One notebook. Fields that this version does not know are kept as they are. */
export interface NotebookEntry {
  id: string;
  name: string;
  /** Subject or note shown on the cover. */
  subject?: string;
  cover?: string;
  /** The paper it was made with. */
  paper: string;
  /** Times in milliseconds since the epoch. */
  created: number;
  updated: number;
  fav?: boolean;
  folder?: string;
  /** Made from document files. */
  doc?: boolean;
  lock?: NotebookLock;
}

export interface NotebookFolder {
  id: string;
  name: string;
  note: string;
  cover: string;
  created: number;
}

export type Section = "all" | "fav";
export type ViewKind = "grid" | "list";
type SortKey = "updated" | "created" | "name";

export interface HomePrefs {
  sec: Section;
  view: ViewKind;
  sort: SortKey;
}

export const DEFAULT_PREFS: HomePrefs = { sec: "all", view: "grid", sort: "updated" };

export const SORTS: readonly (readonly [key: SortKey, label: string])[] = [
  ["updated", "Ngày sửa gần nhất"],
  ["created", "Ngày tạo"],
  ["name", "Tên (A - Z)"],
];

export const MAX_NAME = 60;
export const MAX_SUBJECT = 40;
export const MAX_FOLDER_NAME = 40;
export const MAX_NOTE = 160;
const COPY_MARK = " (bản sao)";

const isRecordWithId = (value: unknown): value is { id: string } =>
  typeof value === "object" && value !== null && "id" in value && typeof value.id === "string";

const textOr = (value: unknown, fallback: string): string => (typeof value === "string" ? value : fallback);
const timeOr = (value: unknown): number => (typeof value === "number" && value > 0 ? value : 0);

/** An entry as it was stored, with what every notebook needs filled in. */
export function readEntry(value: unknown): NotebookEntry | null {
  if (!isRecordWithId(value)) return null;
  const entry: { id: string } & Partial<NotebookEntry> = value;
  return {
    ...entry,
    name: textOr(entry.name, "Vở mới"),
    paper: textOr(entry.paper, "ruled_margin"),
    created: timeOr(entry.created),
    updated: timeOr(entry.updated),
  };
}

export function readFolder(value: unknown): NotebookFolder | null {
  if (!isRecordWithId(value)) return null;
  const folder: { id: string } & Partial<NotebookFolder> = value;
  return {
    ...folder,
    name: textOr(folder.name, "Thư mục"),
    note: textOr(folder.note, ""),
    cover: textOr(folder.cover, ""),
    created: timeOr(folder.created),
  };
}

let lastIdTime = 0;

/**
 * The time and up to four random characters, in base 36. Many notebooks can come in at the
 * same moment, so no two ids of a run have the same time.
 */
export function newId(now = Date.now()): string {
  lastIdTime = Math.max(now, lastIdTime + 1);
  return lastIdTime.toString(36) + Math.random().toString(36).slice(2, 6);
}

/** When a notebook got its id; 0 when that doesn't tell. */
export function timeOfId(id: string): number {
  const time = Number.parseInt(id.slice(0, 8), 36);
  return id.length >= 8 && time <= Date.now() ? time : 0;
}

/** A text as it is searched: without accents and capitals, so that "dia ly" finds "Địa lý". */
const foldText = (text: string): string => plainLetters(text).toLowerCase();

/** The folder an entry lies in; one whose folder is gone lies at the top level. */
export const folderOf = (entry: NotebookEntry, folders: readonly NotebookFolder[]): NotebookFolder | null =>
  folders.find((folder) => folder.id === entry.folder) ?? null;

const vietnamese = new Intl.Collator("vi", { numeric: true });

const ORDER: Record<SortKey, (a: NotebookEntry, b: NotebookEntry) => number> = {
  name: (a, b) => vietnamese.compare(a.name, b.name),
  updated: (a, b) => b.updated - a.updated,
  created: (a, b) => b.created - a.created,
};

export interface LibraryView extends Pick<HomePrefs, "sec" | "sort"> {
  search: string;
  openFolder: string | null;
}

/** The notebooks on show. A search and the favourites reach into every folder. */
export function shownNotebooks(
  index: readonly NotebookEntry[],
  folders: readonly NotebookFolder[],
  { sec, sort, search, openFolder }: LibraryView,
): NotebookEntry[] {
  const wanted = foldText(search.trim());
  const isShown = (entry: NotebookEntry): boolean => {
    if (sec === "fav" && !entry.fav) return false;
    if (wanted) return foldText(`${entry.name} ${entry.subject ?? ""}`).includes(wanted);
    return sec === "fav" || (folderOf(entry, folders)?.id ?? null) === openFolder;
  };
  return index.filter(isShown).sort(ORDER[sort]);
}

export const copyName = (name: string): string => (name + COPY_MARK).slice(0, MAX_NAME);

/** "Hôm nay 09:05", or "05/03/2025" for any other day. */
export function fmtDate(time: number, now = new Date()): string {
  const date = new Date(time);
  if (date.toDateString() !== now.toDateString())
    return date.toLocaleDateString("vi-VN", { day: "2-digit", month: "2-digit", year: "numeric" });
  return `Hôm nay ${date.toLocaleTimeString("vi-VN", { hour: "2-digit", minute: "2-digit" })}`;
}

/** A picture that may stand on a cover: image data inside the text itself. */
export const isPictureText = (text: string | undefined): text is string =>
  text !== undefined &&
  /^data:image\/(?:png|jpe?g|webp);base64,/i.test(text.trimStart().slice(0, 40)) &&
  /^[A-Za-z0-9+/=\s]*$/.test(text.slice(text.indexOf(",") + 1));
