/**
 * Saving on this device. The open notebook is written by itself: a timer looks at the board when
 * something changed and no gesture runs, and has it written when it differs from what was saved
 * last. Leaving the page, the notebook or the app writes at once.
 */
import type { JsonRecord } from "../../common/json";
import { Signal } from "../../common/signal";
import { settleGesture } from "../core/history";
import { pause } from "../core/ink-first";
import type { BoardObject } from "../core/model";
import { AUDIENCE, NATIVE } from "../core/setting";
import { contentChanged, session, settleText, state } from "../core/state";
import { showToast } from "../core/toast";
import { takeWritingTool } from "../input/tools";
import { openText } from "../text/text-box";
import { waitForLibrary } from "./already-open";
import { type BoardContent, boardOf, contentNow, isSameContent } from "./board-content";
import {
  closeRecord,
  finishWriting,
  isUnread,
  openRecord,
  readBoard,
  rewriteFailed,
  unsavedNotebooks,
  writeBoard,
} from "./board-texts";
import { storage, type TextStore } from "./db";
import { startKeeper } from "./keeper-orders";
import { joinLastChange, joinLastChanges, keepLastChanges, renewLastChanges } from "./last-change";
import { setSaveStatus } from "./save-badge";
import { DEFAULT_PAPER, emptyBoard, layBoard, showNewBoard } from "./saved-board";
import { renderThumb } from "./thumb";

const AUTOSAVE_MS = 1500;
/** A save that is due looks so often whether the pen is lifted: who writes on and on is saved as well. */
const PEN_UP_MS = 100;
/** A database that does not answer keeps nobody from leaving. */
const LEAVE_MS = 4000;
/** The last strokes are worth more time than leaving: a notebook opened before them would go without. */
const START_MS = 15_000;

export const cloudSave = {
  enabled: false,
  /** Something changed since the last attempt. */
  dirty: false,
  /** A write of the timer is running. */
  saving: false,
};

/** Null while no notebook is open: then nothing is written. Only a board without a library is "default". */
let currentNb: string | null = NATIVE && !AUDIENCE ? null : "default";

/** A write of the timer has ended. */
export const saveEnded = new Signal();

contentChanged.connect(() => {
  if (cloudSave.enabled) cloudSave.dirty = true;
});

/** The open notebook as it was opened or saved last; null when it is to be saved in any case. */
let saved: BoardContent | null = null;

/** The open notebook when it has changed since. */
function unsavedContent(): BoardContent | null {
  if (currentNb === null) return null;
  const now = contentNow();
  return saved && isSameContent(now, saved) ? null : now;
}

/** Writes it and tells the library. What can't be written is kept, and the timer tries it again. */
async function save(id: string, content: BoardContent): Promise<void> {
  saved = content;
  const writing = writeBoard(id, content);
  renewLastChanges();
  try {
    await writing;
  } finally {
    renewLastChanges();
  }
  if (typeof window !== "undefined") window.TavHome?.touch(id);
}

let afterStroke: ReturnType<typeof setTimeout> | undefined;

/** Something changed while a write was running, and the timer has kept it apart. */
let isSlow = false;

/** One step of the timer. */
export async function pushBoard(): Promise<void> {
  clearTimeout(afterStroke);
  // Typing in the text box changes nothing on the board yet.
  const isDirty = cloudSave.dirty || openText() !== null || unsavedNotebooks().length > 0;
  if (!cloudSave.enabled || !isDirty) return;
  if (session.interaction) {
    afterStroke = setTimeout(pushBoard, PEN_UP_MS);
    return;
  }
  if (cloudSave.saving) {
    const content = unsavedContent();
    if (currentNb === null || !content) return;
    // A long notebook is written for seconds, and the window may crash meanwhile.
    keepLastChanges({ id: currentNb, content });
    // Also a board that is as it was saved gets a new mark: what is kept here must not come back then.
    saved = null;
    isSlow = true;
    return;
  }
  await saveChanges();
}

async function saveChanges(): Promise<void> {
  cloudSave.dirty = false;
  const id = currentNb;
  const content = unsavedContent();
  const wasSlow = isSlow;
  isSlow = false;
  cloudSave.saving = true;
  try {
    const rewriting = rewriteFailed();
    if (id !== null && content) {
      setSaveStatus("saving");
      const writing = save(id, content);
      if (wasSlow) keepLastChanges();
      await Promise.all([writing, rewriting]);
    }
    await rewriting;
    setSaveStatus("local");
  } catch {
    cloudSave.dirty = true;
    setSaveStatus("error");
  }
  cloudSave.saving = false;
  renewLastChanges();
  saveEnded.send();
  // What was kept apart is written without delay.
  if (isSlow) void pushBoard();
}

/** Writes what is unsaved, and keeps it in this very turn: there may be no other. */
export function flushBoardOnHide(): void {
  settleText.send();
  if (!cloudSave.enabled) return;
  const id = currentNb;
  const content = unsavedContent();
  if (id !== null && content) save(id, content).catch(() => undefined);
  keepLastChanges();
}

/** Done when the open notebook is written; rejects when that fails. */
async function flush(): Promise<void> {
  if (currentNb === null) return;
  settleText.send();
  const content = unsavedContent();
  await (content ? save(currentNb, content) : finishWriting(currentNb));
}

/** A database that does not answer holds nobody up for good. */
const inTime = (work: Promise<void>, patience = LEAVE_MS): Promise<void> =>
  Promise.race([work.catch(() => undefined), pause(patience)]);

/** Writes the open notebook before something else comes in front of it, as far as that is possible. */
export const tryFlush = (): Promise<void> => inTime(flush());

/** Saves before the page is left on purpose. */
export async function flushBoardNow(): Promise<void> {
  if (!cloudSave.enabled) return;
  flushBoardOnHide();
  await tryFlush();
}

/** Counts the openings, so that one that was overtaken can tell. */
let openings = 0;

/**
 * Puts another notebook, or none, onto the board. The stored text is read first; then,
 * in one turn, the old notebook is written under its own key and the new one takes its
 * place, so that neither can get the other's content. Rejects when the database fails; the
 * old notebook stays open then.
 */
async function open(id: string | null, fresh?: { paper?: string }): Promise<void> {
  const opening = ++openings;
  // An open notebook is truer on the board than in the database.
  const isOpen = id !== null && id === currentNb && !isUnread(id);
  const stored = id === null || isOpen ? null : await joinLastChange(id).then(() => readBoard(id));
  if (opening !== openings) return;
  // On an empty board the user would begin anew, and miss everything later.
  if (stored?.hasFailed && !fresh) throw new Error("Chưa đọc được vở này. Hãy thử lại.");

  const old = currentNb;
  const hadChanges = leaveNotebook();
  if (id !== null && id === old && (hadChanges || !stored)) {
    if (saved) layNotebook(boardOf(saved));
    return;
  }
  if (old !== null) closeRecord(old);
  currentNb = id;
  if (id !== null && stored) {
    openRecord(id, stored);
    if (!stored.isWhole) showToast("Không đọc được hết vở này. Bản đã lưu được giữ lại trên máy.");
  }
  layNotebook({ ...stored?.board, objects: stored?.objects ?? [] }, fresh?.paper);
  if (fresh && !stored?.board) {
    // Its paper was chosen: it is kept before anything is written on it.
    saved = null;
    cloudSave.dirty = true;
  }
  // Whoever puts another text under the key of the closed notebook comes after its last write.
  if (id === null && old !== null) await inTime(finishWriting(old));
}

/** Puts a notebook onto the board, whose objects were read already. */
function layNotebook(board: JsonRecord & { objects: BoardObject[] }, paper = DEFAULT_PAPER): void {
  emptyBoard(board.paperTemplate ?? paper);
  layBoard(board, board.objects);
  showNewBoard();
  if (currentNb !== null) takeWritingTool();
  saved = contentNow();
}

/** Ends what is going on and starts writing the open notebook; whether it had anything unsaved. */
function leaveNotebook(): boolean {
  settleGesture.send();
  settleText.send();
  const content = unsavedContent();
  if (currentNb === null || !content) return false;
  save(currentNb, content).catch(() => undefined);
  return true;
}

/** The board without a library: the one notebook "default". */
async function openOnlyBoard(): Promise<void> {
  const id = "default";
  const stored = await readBoard(id);
  currentNb = id;
  // What was written meanwhile stays on the board; the stored text is not lost to it.
  const isFree = state.objects.length === 0;
  openRecord(id, { ...stored, isWhole: stored.isWhole && (isFree || !stored.board) });
  if (!isFree) {
    cloudSave.dirty = true;
    return;
  }
  layNotebook({ ...stored.board, objects: stored.objects });
  if (stored.objects.length) showToast("Đã mở lại bài viết lưu trên máy!");
}

async function initLocalBoard(): Promise<void> {
  startKeeper();
  await waitForLibrary();
  await inTime(joinLastChanges(), START_MS);
  if (window.TavHome) await window.TavHome.init().catch((error) => console.error(error));
  else await openOnlyBoard();
  cloudSave.enabled = true;
  setSaveStatus("local");
  setInterval(pushBoard, AUTOSAVE_MS);
  saveEnded.send();
}

/** Starts saving where the board is an app; called last when the board starts. */
export async function initCloudBoard(): Promise<void> {
  onLeaving(flushBoardOnHide);
  window.addEventListener("beforeunload", () => {
    if (cloudSave.enabled) flushBoardOnHide();
  });
  if (NATIVE && !AUDIENCE) await initLocalBoard();
}

/** The page may not come back: an open gesture ends, so that a half-drawn stroke is kept, and `save` has this one turn. */
export function onLeaving(save: () => void): void {
  const leave = (): void => {
    settleGesture.send();
    save();
  };
  window.addEventListener("pagehide", leave);
  document.addEventListener("visibilitychange", () => {
    if (document.visibilityState === "hidden") leave();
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
