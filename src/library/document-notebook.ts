/** PDF files and pictures become a notebook of their own. */
import { showToast } from "../board/core/toast";
import { importDocuments } from "../board/documents/document-import";
import { askPdfImportOptions } from "../board/documents/import-options";
import { DEFAULT_PAPER } from "../board/saving/saved-board";
import { TavBoard } from "../board/saving/saving";
import { isDocument, isPdf } from "../common/files";
import { createQueue } from "../common/queue";
import { MAX_NAME, type NotebookEntry, newId } from "./library";
import { addEntry, findFolder, library } from "./library-store";
import { libraryReady, openNotebook, snapSoon } from "./notebooks";

const COVER_MS = 800;

/**
 * What comes in from outside and opens a notebook by itself. A document whose notebook
 * leaves the board before all pages are there would lose the rest.
 */
export const openInTurn = createQueue();

export async function importAsNotebook(files: Iterable<File>): Promise<void> {
  const documents = [...files].filter(isDocument);
  await libraryReady;
  if (documents.length) await openInTurn(() => makeNotebook(documents));
}

async function makeNotebook(documents: readonly File[]): Promise<void> {
  const choice = documents.some(isPdf) ? await askPdfImportOptions(documents, { fresh: true }) : undefined;
  if (choice === null) return;
  const layout = choice?.layout ?? "full";
  const paper =
    choice && choice.paper !== "keep" ? choice.paper : layout === "full" ? "blank" : DEFAULT_PAPER;
  const now = Date.now();
  const name = documents[0]?.name.replace(/\.[^.]*$/, "").slice(0, MAX_NAME);
  const entry: NotebookEntry = {
    id: newId(now),
    name: name || "Tài liệu",
    subject: documents.length > 1 ? `${documents.length} tệp` : "",
    cover: "none",
    paper,
    created: now,
    updated: now,
    doc: true,
  };
  const folder = findFolder(library.openFolder)?.id;
  if (folder) entry.folder = folder;
  addEntry(entry);
  await openNotebook(entry.id, { paper });
  if (TavBoard.current() !== entry.id) {
    // Another notebook was chosen meanwhile; the pages are not for it.
    showToast("Đã dừng nhập tài liệu");
    return;
  }
  await importDocuments(documents, { ...choice, fresh: true, layout, paper });
  snapSoon(entry.id, COVER_MS);
}
