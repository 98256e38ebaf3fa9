/**
 * Where nothing saves the board by itself, or saving fails, leaving the page would lose it. So
 * every way out asks first, and offers the notebook as a PDF file. In a frame it is the page
 * around it that leaves.
 */
import warning from "lucide-static/icons/triangle-alert.svg?raw";
import { byId, el } from "../../common/el";
import { icon } from "../../common/icon";
import { onPressOutside } from "../../common/presses";
import { AUDIENCE } from "../core/setting";
import { settleText, state } from "../core/state";
import { exportNotebookPdf } from "../documents/pdf-export";
import { above, offerCommands } from "../input/upper-commands";
import { isWorkAtRisk } from "../saving/last-change";
import { cloudSave, flushBoardNow } from "../saving/saving";
import { openText, textBox } from "../text/text-box";
import { isKeptByHost } from "./host-saving";
import { isFramed, tellParent } from "./parent-frame";
import "./leave.css";

type LeaveAction = { kind: "exit_url"; url?: string | null } | { kind: "history_back" } | { kind: "reload" };

/** A leave was confirmed: from then on nothing asks again. */
let bypassUnloadGuard = false;

/** The board is saved by itself, here or by a host page. */
const isSaved = (): boolean => cloudSave.enabled || isKeptByHost();

/** Whether something would be lost if the page went away now. */
export function hasLectureContent(): boolean {
  if (AUDIENCE) return false;
  if (isSaved()) return isWorkAtRisk();
  const isTyping = openText() !== null && textBox().value.trim() !== "";
  return state.objects.length > 0 || isTyping || above.studio?.isOpen() === true;
}

const mustAsk = (): boolean => !bypassUnloadGuard && hasLectureContent();

// The dialog

const AUTOSAVE_NOTE =
  "Bài viết đang được lưu vào tài khoản của bạn. Chờ vài giây để lưu xong rồi hãy rời trang, hoặc lưu thêm bản PDF.";

const lossNote = (leaving: string): string =>
  `Bạn chưa đăng nhập nên Vera veza không tự lưu. Nếu ${leaving} mà chưa lưu PDF, ` +
  "toàn bộ bài giảng đã ghi sẽ bị mất. Đăng nhập để bài được tự lưu vào tài khoản.";

const RELOAD_TEXTS = {
  title: "Lưu lại bài giảng trước khi tải lại trang?",
  save: "⬇ Lưu lại PDF & Tải lại",
  discard: "Chấp nhận mất & Tải lại",
  note: lossNote("tải lại trang"),
};
const EXIT_TEXTS = {
  title: "Lưu lại bài giảng trước khi thoát?",
  save: "⬇ Lưu lại PDF & Thoát",
  discard: "Chấp nhận mất & Thoát",
  note: lossNote("thoát ra"),
};

/** What the open dialog asks about. */
let pending: LeaveAction | null = null;

const button = (id: string, look: string, onclick: () => void, text = ""): HTMLButtonElement =>
  el("button", { id, class: `btn ${look}`, onclick }, text);

const title = el("h2", { id: "leaveModalTitle" });
const note = el("p", { id: "leaveModalDesc" });
const save = button("btnLeaveSavePdf", "btn-primary", () => void saveAndLeave());
const stay = button("btnLeaveStay", "", closeLeaveConfirmModal, "Ở lại viết tiếp");
const discard = button("btnLeaveDiscard", "btn-discard", () => leave(pending));
const modal = el(
  "div",
  {
    id: "leaveConfirmModal",
    class: "scrim",
    hidden: true,
    attrs: {
      role: "alertdialog",
      "aria-modal": "true",
      "aria-labelledby": title.id,
      "aria-describedby": note.id,
    },
  },
  el("div", { class: "card leave-card" }, icon(warning, "icon leave-sign"), title, note, save, stay, discard),
);

export function openLeaveConfirmModal(action: LeaveAction): void {
  settleText.send();
  pending = action;
  const texts = action.kind === "reload" ? RELOAD_TEXTS : EXIT_TEXTS;
  title.textContent = texts.title;
  note.textContent = isSaved() ? AUTOSAVE_NOTE : texts.note;
  save.textContent = texts.save;
  save.disabled = false;
  discard.textContent = texts.discard;
  modal.hidden = false;
  stay.focus({ preventScroll: true });
}

function closeLeaveConfirmModal(): void {
  modal.hidden = true;
  pending = null;
}

/** A download that has just begun would end with the page. */
const DOWNLOAD_MS = 500;

/** Leaves only with the file in the user's hands, and not when they have chosen to stay meanwhile. */
async function saveAndLeave(): Promise<void> {
  const action = pending;
  save.disabled = true;
  const isSaved = await exportNotebookPdf();
  save.disabled = false;
  if (!isSaved) return;
  setTimeout(() => {
    if (pending === action) leave(action);
  }, DOWNLOAD_MS);
}

function leave(action: LeaveAction | null): void {
  closeLeaveConfirmModal();
  executeConfirmedLeave(action);
}

// Leaving

function executeConfirmedLeave(action: LeaveAction | null): void {
  if (!action) return;
  bypassUnloadGuard = true;
  if (isFramed()) tellParent(requestTo(action));
  else if (action.kind === "reload") location.reload();
  else if (action.kind === "history_back") history.back();
  else location.href = action.url || "/";
}

/** Asks the page around the frame to leave. */
function requestTo(action: LeaveAction): { type: string; url?: string } {
  switch (action.kind) {
    case "reload":
      return { type: "ZORI_DA_CONFIRM_RELOAD" };
    case "history_back":
      return { type: "ZORI_DA_CONFIRM_HISTORY_BACK" };
    case "exit_url":
      return { type: "ZORI_DA_ALLOW_NAVIGATE", url: action.url || "/" };
  }
}

async function followBackLink(event: Event): Promise<void> {
  event.preventDefault();
  settleText.send();
  const action: LeaveAction = { kind: "exit_url", url: byId("btnBackWeb").getAttribute("href") };
  if (hasLectureContent()) {
    openLeaveConfirmModal(action);
    return;
  }
  await flushBoardNow().catch(() => {
    // Staying would not save it either.
  });
  executeConfirmedLeave(action);
}

function confirmReload(): boolean {
  if (!mustAsk()) return false;
  openLeaveConfirmModal({ kind: "reload" });
  return true;
}

export function startLeaveConfirmation(): void {
  document.body.append(modal);
  onPressOutside(modal, closeLeaveConfirmModal);
  offerCommands({ closeLeaveConfirmModal, confirmReload });
  byId("btnBackWeb").addEventListener("click", (event) => void followBackLink(event));
  window.addEventListener("beforeunload", (event) => {
    if (!mustAsk()) return;
    event.preventDefault();
    event.returnValue = "Bài giảng đã ghi sẽ bị mất nếu bạn chưa lưu PDF.";
  });
}
