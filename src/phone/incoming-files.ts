/**
 * Files that the operating system hands to the phone app: opened from the files app or
 * shared by another app. They are taken one after another, each in the way that the screen
 * asks for: a document becomes pages of the open notebook, or a notebook when the library
 * is in front.
 */
import { showToast } from "../board/core/toast";
import { importDocuments } from "../board/documents/document-import";
import { dataUrlToBytes } from "../board/documents/pdf-file";
import { messageOf } from "../common/errors";
import { createQueue } from "../common/queue";
import { importAsNotebook } from "../library/document-notebook";
import { importKelvoText } from "../library/file-import";
import { isHomeShown } from "../library/home-layer";
import { libraryReady } from "../library/notebooks";
import { haptic } from "../platform/haptics";
import { type IncomingFileMeta, phoneService } from "../platform/phone";
import { emitDomEvent } from "./dom-events";
import { importWithoutLibrary } from "./import-alone";

const UNREADABLE = "Không đọc được nội dung file từ hệ thống";

const inTurn = createQueue();

/** The ids of the files that are not done yet: a shell may hand one over twice, as news and as kept. */
const underWay = new Set<string>();

/**
 * Takes a file after those that came before it. What lies in front now decides where a
 * document goes: the files before it may open notebooks of their own.
 */
export async function enqueueFileProcessing(meta: IncomingFileMeta): Promise<void> {
  const id = meta?.id;
  if (!id || underWay.has(id)) return;
  underWay.add(id);
  const atHome = isHomeShown();
  await inTurn(() => processIncomingFile({ ...meta, id }, atHome));
  underWay.delete(id);
}

/** Takes the files that the shell has kept for the app. */
export async function drainPendingIncomingFiles(): Promise<void> {
  const answer = await phoneService("KelvoNative")
    ?.consumePendingFiles?.()
    .catch(() => undefined);
  if (Array.isArray(answer?.files)) for (const meta of answer.files) void enqueueFileProcessing(meta);
}

async function fetchBytes(url: string): Promise<Blob | null> {
  try {
    const answer = await fetch(url);
    return answer.ok ? await answer.blob() : null;
  } catch {
    return null;
  }
}

/** The content, from where the page can fetch it, else through the shell. */
async function readIncomingBytes({ path, uri }: IncomingFileMeta): Promise<Blob> {
  const files = phoneService("files");
  const fetched = path && files?.toUrl ? await fetchBytes(files.toUrl(path)) : null;
  if (fetched) return fetched;
  const place = uri || path;
  const read = place && files?.read ? await files.read({ path: place }) : null;
  if (!read?.data) throw new Error(UNREADABLE);
  return new Blob([dataUrlToBytes(read.data)]);
}

const READY_MS = 15_000;

/** Done when notebooks can come in; after the limit the file is tried all the same. */
async function waitForBoardReady(): Promise<void> {
  const limit = new Promise<void>((resolve) => setTimeout(resolve, READY_MS));
  if (window.TavHome) await Promise.race([libraryReady, limit]);
}

async function processIncomingFile(meta: IncomingFileMeta & { id: string }, atHome: boolean): Promise<void> {
  try {
    await waitForBoardReady();
    const type = meta.mimeType || "application/octet-stream";
    const file = new File([await readIncomingBytes(meta)], meta.name || "document", { type });
    // A listener of the page may take the file over.
    if (!emitDomEvent("zv:native-file-open", { file, meta }, true).defaultPrevented)
      await take(file, meta, atHome);
  } catch (error) {
    console.error("[TavNativeBridge] Lỗi nhập file:", error);
    showToast(`Không mở được file: ${messageOf(error).slice(0, 100)}`);
    void haptic("error");
  }
  await phoneService("KelvoNative")
    ?.cleanupIncomingFile?.({ id: meta.id })
    .catch(() => undefined);
}

async function take(file: File, { kind, name }: IncomingFileMeta, atHome: boolean): Promise<void> {
  if (kind === "kelvo" || /\.kelvo$/i.test(file.name)) await takeNotebook(await file.text(), name);
  // A notebook that was left meanwhile may be deleted or locked by now.
  else if (atHome || isHomeShown()) await importAsNotebook([file]);
  else await importDocuments([file]);
  void haptic("success");
}

async function takeNotebook(text: string, fileName?: string): Promise<void> {
  if (!window.TavHome) return importWithoutLibrary(text, fileName);
  const { count, name } = await importKelvoText(text, fileName, { openAfter: true });
  showToast(count > 1 ? `Đã nhập ${count} quyển vở` : `Đã mở vở "${name}"`);
}
