/** From the problem's text to the figure in the preview, and to the record that is handed over. */

import { compileFigureCode } from "../figure/compile";
import type { ProblemFigurePayload } from "../figure/hand-over";
import type { GenerationResult } from "./attempts";
import { askEngine, restartEngine } from "./engine-orders";
import { terminateActiveWorker } from "./ocr-worker";
import { renderPreview } from "./preview";
import { DRAWING_BROKE, EMPTY_PROMPT, MODE_LABEL, NOT_COMPILED, NOT_DRAWN, oneOfMany } from "./texts";
import {
  beginOperation,
  bringIntoSight,
  clearNotes,
  dropResult,
  effectiveMode,
  isBusy,
  type Operation,
  problemText,
  setBusy,
  showError,
  showNote,
  state,
  ui,
  updateActionButtons,
  updateDetectedBadge,
  updateThumbnailUI,
} from "./view";

/** Begins an operation in the place of whatever runs. */
export function takeOver(): Operation {
  // The phase read below is still that of the running work, so callers set their own phase only
  // after this call.
  terminateActiveWorker();
  // Nothing but drawing can keep the engine busy for long, and to load it anew takes a moment too.
  if (state.busyPhase === "generating") restartEngine();
  return beginOperation();
}

/**
 * The operation begun here is used by nobody. It only ends the one before, whose code finds
 * `current` false after its await and returns without touching the busy state.
 */
export function cancelInflight(): void {
  takeOver();
  setBusy("idle");
}

/** `keepNotes`: what the reading of a picture had to say stays. */
export async function runGenerate(keepNotes: boolean): Promise<void> {
  // An empty prompt is turned away before `takeOver`, so it does not stop work that is already
  // running.
  const input = problemText();
  if (!input) {
    showError(EMPTY_PROMPT, false);
    updateActionButtons();
    return;
  }
  const operation = takeOver();
  if (!keepNotes) clearNotes();
  ui.errorBox.hidden = true;
  showNote(ui.partialBox, "");
  state.problemAtWork = input;
  setBusy("loading", "Đang nạp bộ dựng hình…");
  try {
    void updateDetectedBadge();
    // Asked beside the drawing, not awaited: the answer only changes the label from loading to
    // analysing, and with it the phase by which `takeOver` decides on a restart. The empty second
    // handler keeps a failure here from being reported apart from that of "draw".
    void askEngine("isThere").then(
      // Where there is no worker, the figure may come first.
      () => operation.current && isBusy() && setBusy("generating", "Đang phân tích đề bài…"),
      () => {},
    );
    const result = await askEngine("draw", input, effectiveMode(), state.lockedMode);
    // Another run or a cancel may have come during the await. The busy state then belongs to that
    // one, so a late answer leaves without reaching `setBusy("idle")`.
    if (!operation.current) return;
    if (result.taken) showNote(ui.filterInfo, oneOfMany(result.taken));
    if (result.ok) applySuccessResult(result);
    else refuse(result.message || NOT_DRAWN);
  } catch (failure) {
    if (!operation.current) return;
    refuse((failure instanceof Error && failure.message) || DRAWING_BROKE);
  }
  setBusy("idle");
}

function refuse(message: string): void {
  dropResult();
  showError(message, true);
}

/**
 * Compiles before it changes any state, so code with errors goes to `refuse` and is never stored
 * as the active result.
 */
function applySuccessResult(result: GenerationResult & { ok: true }): void {
  const { mode, code, mode3, partial = null } = result;
  const compiled = compileFigureCode(code);
  if (compiled.errs.length > 0) {
    refuse(NOT_COMPILED);
    return;
  }
  // Usual angles for an answer that brings none: without `th`, a "3d" figure gets -0.45 and an
  // "oxyz" one -2. `finiteOr` replaces undefined, NaN and infinities, but keeps an angle of 0.
  const [yaw, pitch] = mode === "oxyz" ? [-2, 0.35] : [-0.45, 0.32];
  const th = finiteOr(result.th, yaw);
  const ph = finiteOr(result.ph, pitch);
  state.previewView = { mode3, th, ph };
  state.activeResult = { mode, code, mode3, partial, compiled };
  ui.errorBox.hidden = true;
  showNote(ui.partialBox, partial?.message ?? "");
  // Hidden points are not counted: five names in `order` with one of them hidden read "(4 điểm)".
  const shown = compiled.order.filter((name) => !compiled.hidden.has(name));
  ui.previewHead.textContent = `Xem trước: ${MODE_LABEL[mode]} (${shown.length} điểm)`;
  ui.previewTip.textContent = previewTip(mode3);
  ui.previewCard.hidden = false;
  ui.emptyHint.hidden = true;
  updateThumbnailUI();
  updateActionButtons();
  requestAnimationFrame(renderPreview);
  bringIntoSight(ui.previewCard);
}

const finiteOr = (value: number | undefined, usual: number): number =>
  value !== undefined && Number.isFinite(value) ? value : usual;

function previewTip(mode3: boolean): string {
  if (mode3) {
    const next = state.targetStudio ? "áp dụng vào Studio" : "chèn";
    return `Kéo chuột trên hình để xoay thử góc nhìn 3D trước khi ${next}`;
  }
  return state.targetStudio
    ? 'Hình phẳng động — bấm "Áp dụng vào Studio" để kéo đỉnh, thêm chi tiết'
    : "Hình phẳng động — đưa vào vở xong vẫn nhấp đúp sửa được trong Studio";
}

/** The figure as it is turned now. */
export function buildPayload(forStudio: boolean): (ProblemFigurePayload & { mode: string }) | undefined {
  const { activeResult, previewView, imageDataUrl, sourceImageObj } = state;
  if (!activeResult) return undefined;
  const { mode, code, mode3, partial } = activeResult;
  // The angles come from `previewView`, not from the engine's answer. `includeImage` holds only
  // for a figure that goes to the page, with a picture present, its box ticked and no source image
  // object.
  return {
    mode,
    code,
    mode3,
    th: previewView.th,
    ph: previewView.ph,
    partial,
    targetStudio: forStudio,
    includeImage: !forStudio && imageDataUrl !== null && ui.includeImage.checked && !sourceImageObj,
    imageDataUrl,
    sourceImageObj,
  };
}
