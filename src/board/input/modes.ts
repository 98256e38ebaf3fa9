/**
 * Two modes for lessons on a tablet. In reading mode the board only scrolls and zooms; in
 * focus mode it fills the window. Both begin off and are never stored.
 */
import { byId, setPressed } from "../../common/el";
import { session, settingsChanged, settleText, state } from "../core/state";
import { showToast } from "../core/toast";
import { resizeCanvas } from "../core/view-ui";
import { closeAllPopovers } from "./popovers";
import { setActiveTool } from "./tools";
import { above } from "./upper-commands";

/** The tool to come back to. */
let writingTool = "pen_smooth";
/**
 * Whether the page panel was open when focus mode began, so that leaving it can open the panel
 * again.
 */
let hadPagePanel = false;

function rememberTool(): void {
  // Reading mode itself switches to "pan". Storing that would leave no writing tool to come back
  // to.
  if (state.tool !== "pan") writingTool = state.tool;
}

export function setReadingMode(on: unknown, quiet = false): void {
  const isOn = Boolean(on);
  if (isOn) rememberTool();
  state.readingMode = isOn;
  document.body.classList.toggle("reading-mode", isOn);
  if (isOn) {
    setActiveTool("pan");
    // A board embedded for reading only skips this branch and keeps "pan", even when reading mode
    // is switched off.
    if (!quiet) showToast("📖 Chế độ Chỉ đọc: cuộn & phóng to mượt, không sợ chạm vẽ nhầm");
  } else if (!session.embedReadOnly) {
    setActiveTool(writingTool);
    if (!quiet) showToast("✍ Quay lại viết bài");
  }
  settingsChanged.send();
}

export function leaveReadingMode(): void {
  if (state.readingMode) setReadingMode(false, true);
}

interface FocusOptions {
  reading?: boolean;
  quiet?: boolean;
}

export function setFocusMode(on: unknown, { reading = false, quiet = false }: FocusOptions = {}): void {
  const isOn = Boolean(on);
  // A repeated call does nothing, with one exception: a board already in focus can still be asked
  // to go on to reading mode.
  if (isOn === state.focusMode && !(reading && !state.readingMode)) return;
  if (isOn) enterFocus(reading);
  else leaveFocus();
  setPressed(byId("btnFocusMode"), isOn);
  settingsChanged.send();
  resizeCanvas();
  if (isOn && !quiet)
    showToast(state.readingMode ? "📖 Chế độ Chỉ đọc" : "🧘 Chế độ Tập trung (bấm Thoát hoặc Esc)");
}

function enterFocus(reading: boolean): void {
  closeAllPopovers();
  settleText.send();
  // On such a second entry the panel is already closed, and looking again would forget that it had
  // been open.
  if (!state.focusMode) hadPagePanel = document.body.classList.contains("pages-open");
  if (hadPagePanel) above.togglePagePanel?.(false);
  // Must come before `setReadingMode`, which with `false` activates the remembered tool: an eraser
  // in use would otherwise give way to an older tool.
  rememberTool();
  showFocus(true);
  setReadingMode(reading || session.embedReadOnly, true);
}

function leaveFocus(): void {
  showFocus(false);
  // Does nothing when focus mode ran without reading mode, so the current tool stays.
  leaveReadingMode();
  if (hadPagePanel) above.togglePagePanel?.(true);
  hadPagePanel = false;
}

function showFocus(on: boolean): void {
  state.focusMode = on;
  document.body.classList.toggle("focus-mode", on);
}
