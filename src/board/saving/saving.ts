/**
 * Saving. The open notebook is written by itself: a timer serialises the board when
 * something changed and no gesture runs, and writes the text when it differs from the
 * last one. Leaving the page, the notebook or the app writes at once.
 */
import { parseRecord } from "../../common/json";
import { Signal } from "../../common/signal";
import { settleGesture } from "../core/history";
import { pause } from "../core/ink-first";
import { AUDIENCE, EMBED, NATIVE } from "../core/setting";
import { contentChanged, session, settleText, state } from "../core/state";
import { showToast } from "../core/toast";
import { openText } from "../text/text-box";
import { waitForLibrary } from "./already-open";
import {
  isUnread,
  readBoard,
  rewriteFailed,
  setUnread,
  storage,
  textsInStore,
  writeBoard,
} from "./board-texts";
import type { TextStore } from "./db";
import { dropLastChange, joinLastChange, keepLastChange } from "./last-change";
import { setSaveStatus } from "./save-badge";
import { applySavedBoard, DEFAULT_PAPER, emptyBoard, serializeBoard, showNewBoard } from "./saved-board";
import { renderThumb } from "./thumb";

const AUTOSAVE_MS = 1500;
/** A database that does not answer keeps nobody from leaving. */
const LEAVE_MS = 4000;

export const cloudSave = {
  enabled: false,
  /** Saves go to the database of this device. */
  local: false,
  /** Saves go to the host page. */
  embed: false,
  /** Something changed since the last attempt. */
  dirty: false,
  /** A write of the timer is running. */
  saving: false,
  /** The last text written, sent or loaded. */
  lastJson: null as string | null,
};

/** Null while no notebook is open: then nothing is written. Only a board without a library is "default". */
let currentNb: string | null = NATIVE && !AUDIENCE ? null : "default";

/** Carries the board's text to the host page's frame protocol. */
export const textForHost = new Signal<[text: string]>();
/** A write of the timer has ended. */
export const saveEnded = new Signal();

contentChanged.connect(() => {
  if (cloudSave.enabled) cloudSave.dirty = true;
});

/** The write of the open notebook that is under way. */
let writing: Promise<void> | null = null;

/**
 * Writes the open notebook. Its text counts as saved while the write is under way;
 * when that fails, the board is dirty again.
 */
async function save(id: string, text: string): Promise<void> {
  cloudSave.lastJson = text;
  const write = writeBoard(id, text);
  writing = write;
  try {
    await write;
    if (cloudSave.lastJson === text) dropLastChange();
  } catch (error) {
    cloudSave.dirty = true;
    if (cloudSave.lastJson === text) cloudSave.lastJson = null;
    throw error;
  } finally {
    if (writing === write) writing = null;
  }
}

/** The board's text when it is not saved yet. */
function unsavedText(): string | null {
  const text = serializeBoard();
  return text === cloudSave.lastJson ? null : text;
}

function sendToHost(text: string): void {
  cloudSave.lastJson = text;
  textForHost.send(text);
}

function tellLibrary(id: string): void {
  if (typeof window !== "undefined") window.TavHome?.touch(id);
}

/** One step of the timer. */
export async function pushBoard(): Promise<void> {
  const isDirty = cloudSave.dirty || openText() !== null;
  if (!cloudSave.enabled || cloudSave.saving || !isDirty || session.interaction) return;
  cloudSave.dirty = false;
  const text = unsavedText();
  if (text !== null && cloudSave.embed) sendToHost(text);
  if (cloudSave.local) await saveLocally(text);
}

async function saveLocally(text: string | null): Promise<void> {
  const id = currentNb;
  cloudSave.saving = true;
  try {
    const rewritten = rewriteFailed(id);
    if (id !== null && text !== null) {
      setSaveStatus("saving");
      await save(id, text);
      tellLibrary(id);
    }
    await rewritten;
    setSaveStatus("local");
  } catch {
    cloudSave.dirty = true;
    setSaveStatus("error");
  }
  cloudSave.saving = false;
  saveEnded.send();
}

/** Writes or sends what is unsaved in this very turn: there may be no other. */
export function flushBoardOnHide(): void {
  settleText.send();
  if (!cloudSave.enabled) return;
  const text = unsavedText();
  if (text === null) return;
  if (cloudSave.embed) sendToHost(text);
  const id = currentNb;
  if (!cloudSave.local || id === null) return;
  keepLastChange(id, textsInStore(id), text);
  save(id, text).then(
    () => tellLibrary(id),
    () => {
      // The board is dirty again, and the timer tries anew.
    },
  );
}

/** Done when the open notebook is written; rejects when that fails. */
async function flush(): Promise<void> {
  if (currentNb === null) return;
  settleText.send();
  const text = unsavedText();
  await (text === null ? writing : save(currentNb, text));
}

/** Saves before the page is left on purpose. */
export async function flushBoardNow(): Promise<void> {
  if (!cloudSave.enabled) return;
  flushBoardOnHide();
  await Promise.race([writing?.catch(() => undefined), pause(LEAVE_MS)]);
}

/**
 * Writes the open notebook before something else comes in front of it. What can't be written
 * is kept and tried again, so that holds nobody up.
 */
export const tryFlush = (): Promise<void> => Promise.race([flush().catch(() => undefined), pause(LEAVE_MS)]);

/** Counts the openings, so that one that was overtaken can tell. */
let openings = 0;

/**
 * Puts another notebook, or none, onto the board. The stored text is read first; then,
 * in one turn, the old notebook is written under its own key and the new one takes its
 * place, so that neither can get the other's content.
 */
async function open(id: string | null, fresh?: { paper?: string }): Promise<void> {
  const opening = ++openings;
  // An open notebook is truer on the board than in the database.
  const isOpen = id !== null && id === currentNb && !isUnread(id);
  const stored = id === null || isOpen ? null : await readBoard(id);
  if (opening !== openings) return;

  const unsaved = leaveNotebook();
  const stays = isOpen || (unsaved && id === currentNb);
  const board = stays ? parseRecord(serializeBoard()) : (stored?.board ?? null);
  currentNb = id;
  emptyBoard(board?.paperTemplate ?? fresh?.paper ?? DEFAULT_PAPER);
  if (!applySavedBoard(board)) showNewBoard();
  cloudSave.lastJson = serializeBoard();
  if (id === null || stays || !stored) return;
  if (fresh && !board) {
    // Its paper was chosen: it is kept before anything is written on it.
    cloudSave.lastJson = null;
    cloudSave.dirty = true;
  }
  setUnread(id, !stored.isWhole);
  if (!stored.isWhole) showToast("Không đọc được hết vở này. Bản đã lưu được giữ lại trên máy.");
}

/** Ends what is going on and starts writing the open notebook; whether it had anything unsaved. */
function leaveNotebook(): boolean {
  settleGesture.send();
  settleText.send();
  const text = currentNb === null ? null : unsavedText();
  if (currentNb === null || text === null) return false;
  save(currentNb, text).catch(() => {
    // The text is kept, and the timer writes it again.
  });
  return true;
}

/** The board without a library: the one notebook "default". */
async function openOnlyBoard(): Promise<void> {
  const id = "default";
  const { board, isWhole } = await readBoard(id);
  const isShown = applySavedBoard(board);
  if (isShown) showToast("Đã mở lại bài viết lưu trên máy!");
  // What was written meanwhile stays on the board; the stored text is not lost to it.
  setUnread(id, !isWhole || (!isShown && board !== null));
  currentNb = id;
}

async function initLocalBoard(): Promise<void> {
  await waitForLibrary();
  await Promise.race([joinLastChange(), pause(LEAVE_MS)]);
  if (window.TavHome) await window.TavHome.init().catch((error) => console.error(error));
  else await openOnlyBoard();
  cloudSave.lastJson = serializeBoard();
  cloudSave.enabled = true;
  cloudSave.local = true;
  setSaveStatus("local");
  setInterval(pushBoard, AUTOSAVE_MS);
  saveEnded.send();
}

/** Starts saving as the run setting wants it; called last when the board starts. */
export async function initCloudBoard(): Promise<void> {
  watchPageLife();
  if (AUDIENCE) return;
  if (NATIVE) await initLocalBoard();
  else if (!EMBED) setSaveStatus("local");
}

/** Going away ends an open gesture first, so that a half-drawn stroke is kept. */
function watchPageLife(): void {
  document.addEventListener("visibilitychange", () => {
    if (document.visibilityState !== "hidden") return;
    settleGesture.send();
    flushBoardOnHide();
  });
  window.addEventListener("pagehide", flushBoardOnHide);
  window.addEventListener("beforeunload", () => {
    if (cloudSave.local) flushBoardOnHide();
  });
}

export const TavBoard = {
  get db(): TextStore {
    return storage.db;
  },
  current: () => currentNb,
  thumb: renderThumb,
  flush,
  open,
  meta: () => ({ paper: state.paperTemplate, pages: state.pageCount, count: state.objects.length }),
  tool: () => state.tool,
};

declare global {
  interface Window {
    TavBoard?: typeof TavBoard;
  }
}
