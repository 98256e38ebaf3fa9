/**
 * Notebook files, JSON texts ending in ".kelvo": what stands in them, and how each shape
 * that was ever written is read. A file says nothing of ids and locks, and names folders by
 * their names only, so that it can be taken into any library. Everything here only computes.
 */
import { isRecord, type JsonRecord } from "../common/json";
import { folderOf, type NotebookEntry, type NotebookFolder } from "./library";

/** What is stored of a notebook beside its entry. */
export interface NotebookContent {
  /** Its saved board; null when nothing was ever written. */
  board: JsonRecord | null;
  /** Its cover picture as a data URL. */
  thumb: string | null;
}

// Writing

const describe = (entry: NotebookEntry, now: number) => ({
  name: entry.name,
  subject: entry.subject ?? "",
  cover: entry.cover ?? "none",
  paper: entry.paper,
  fav: Boolean(entry.fav),
  created: entry.created || now,
  updated: entry.updated || now,
});

export const notebookFile = (entry: NotebookEntry, { board, thumb }: NotebookContent, now = Date.now()) => ({
  kind: "kelvo-notebook",
  v: 1,
  exportedAt: now,
  meta: describe(entry, now),
  board,
  thumb,
});

export type NotebookExportFile = ReturnType<typeof notebookFile>;

export function backupFile(
  notebooks: readonly (readonly [entry: NotebookEntry, content: NotebookContent])[],
  folders: readonly NotebookFolder[],
  now = Date.now(),
) {
  return {
    kind: "kelvo-backup",
    v: 1,
    exportedAt: now,
    folders: folders.map(({ name, cover, note, created }) => ({
      name,
      cover: cover || "zv",
      note,
      created: created || now,
    })),
    notebooks: notebooks.map(([entry, { board, thumb }]) => {
      const { created, updated, ...texts } = describe(entry, now);
      const folderName = folderOf(entry, folders)?.name ?? "";
      return { meta: { ...texts, folderName, created, updated }, board, thumb };
    }),
  };
}

export type LibraryBackupFile = ReturnType<typeof backupFile>;

/** The file of the open notebook, as the phone's bridge writes it. */
export function sharedNotebookFile(
  { lock, ...notebook }: Pick<NotebookEntry, "id" | "name"> & Partial<NotebookEntry>,
  board: JsonRecord,
  now = new Date(),
) {
  return { format: "kelvo-backup", version: 1, exportedAt: now.toISOString(), notebook, board };
}

/** A name without the characters that file systems refuse. */
export const cleanFileName = (name: string): string => name.replace(/[\\/:*?"<>|]/g, "-");

const MAX_FILE_NAME = 60;

/** A sign that is cut in half at the end is no text, and goes. */
const cutFileName = (name: string): string =>
  name
    .trim()
    .slice(0, MAX_FILE_NAME)
    .replace(/\p{Surrogate}/gu, "");

export const safeFileName = (name: string): string =>
  cutFileName(cleanFileName(name).replace(/\s+/g, " ")) || "vo-kelvo";

export const sharedFileName = (name: string): string =>
  `${cutFileName(cleanFileName(name)) || "kelvo"}.kelvo`;

export const backupFileName = (now = new Date()): string =>
  `kelvo-backup-${now.toISOString().slice(0, 10).replaceAll("-", "")}.kelvo`;

// Reading

/** A notebook as a file tells of it; nothing of it is checked yet. */
export interface FiledNotebook {
  meta: JsonRecord;
  board: unknown;
  thumb?: unknown;
}

interface FiledLibrary {
  /** The folders of a backup; null for a single notebook, which goes where the user is. */
  folders: JsonRecord[] | null;
  notebooks: FiledNotebook[];
}

export const NO_NAME = "Vở nhập";

/** The name of a notebook whose file knows none. */
export const nameOfFile = (fileName = ""): string =>
  fileName.replace(/\.(?:kelvo|json)$/i, "").trim() || NO_NAME;

const recordsIn = (list: unknown): JsonRecord[] => (Array.isArray(list) ? list.filter(isRecord) : []);

const single = (notebook: FiledNotebook): FiledLibrary => ({ folders: null, notebooks: [notebook] });

/** The notebooks in a parsed file; none when it is something else. */
export function readNotebookFile(file: unknown, fallbackName: string): FiledLibrary {
  if (!isRecord(file)) return { folders: null, notebooks: [] };
  const { kind, notebooks, notebook, meta, board, thumb } = file;
  if (kind === "kelvo-backup" && Array.isArray(notebooks)) {
    const items = recordsIn(notebooks).map((item) => ({
      meta: isRecord(item.meta) ? item.meta : {},
      board: item.board,
      thumb: item.thumb,
    }));
    return { folders: recordsIn(file.folders), notebooks: items };
  }
  if (kind === "kelvo-notebook" && (meta || board))
    return single({ meta: isRecord(meta) ? meta : { name: fallbackName }, board, thumb });
  if (isRecord(board) && Array.isArray(board.objects)) {
    const details = [notebook, meta].find(isRecord) ?? {};
    const { name, cover } = details;
    return single({ meta: { ...details, name: name || fallbackName, cover: cover || "zv" }, board, thumb });
  }
  if (Array.isArray(file.objects)) return single({ meta: { name: fallbackName }, board: file });
  return { folders: null, notebooks: [] };
}

/** A text from a file, as long as the library takes it. */
export const textIn = (value: unknown, max: number): string =>
  typeof value === "string" ? value.trim().slice(0, max) : "";
