/**
 * The problem dialog as the rest of the page sees it: `window.TavProblemFigureUI`. A problem is typed, pasted or
 * photographed; the figure goes to the page, or to the studio that asked for it.
 */
import { offerCommands } from "../board/input/upper-commands";
import { consumeKey, isComposing } from "../common/keys";
import type { ProblemFigurePayload, ProblemRequest } from "../figure/hand-over";
import { TavFigureStudio } from "../figure/studio/studio";
import { bindCropCanvas, closeCropOverlay, openCropOverlay } from "./crop";
import { startEngine } from "./engine-orders";
import { buildPayload, cancelInflight, runGenerate } from "./generation";
import { bindIntake, handleSelectedFile, readSelectedPart } from "./intake";
import { configureOcr, OFFLINE_OCR, scheduleIdleWorkerCleanup } from "./ocr-worker";
import { bindPreview, endPreviewDrag } from "./preview";
import { runOcrFromSource } from "./reading";
import {
  buildView,
  canGenerate,
  clearFeedback,
  dropResult,
  effectiveMode,
  isBusy,
  isFigureMode,
  isOpen,
  problemText,
  state,
  ui,
  updateActionButtons,
  updateDetectedBadge,
  updateModeButtons,
  updateThumbnailUI,
} from "./view";

type HandOver = (payload: ProblemFigurePayload) => void;

/**
 * One receiver for each way out; registering again replaces the one before.
 */
let insertCallback: HandOver | undefined;
let openStudioCallback: HandOver | undefined;

function init(): void {
  // `ui` is empty until `buildView` has run, so a second call binds no listener twice. The view
  // comes first because the binding functions below read its elements.
  if (ui) return;
  buildView();
  updateModeButtons();
  updateActionButtons();
  bindButtons();
  bindPrompt();
  bindPreview();
  bindIntake();
  bindCropCanvas();
  // Whoever comes near its button is about to open the dialog.
  document.getElementById("btnSideProblemFig")?.addEventListener("pointerenter", () => {
    startEngine();
    scheduleIdleWorkerCleanup();
  });
  // Serves Escape while the focus is outside the prompt, whose own handler stops its keys from
  // getting this far. During composition, Escape belongs to the input method.
  window.addEventListener("keydown", (event) => {
    if (!isOpen() || event.key !== "Escape" || isComposing(event)) return;
    consumeKey(event);
    close();
  });
}

function open(options: ProblemRequest = {}): void {
  init();
  // Old work ends before the state is rewritten, so that a late answer cannot land in the newly
  // opened dialog.
  cancelInflight();
  closeCropOverlay();
  const { mode, lockMode, problem, imageDataUrl, imageFile } = options;
  // Must be read before `sourceImageObj` is overwritten two lines below.
  const hadSource = state.sourceImageObj !== null;
  state.targetStudio = options.targetStudio === true;
  state.sourceImageObj = options.sourceImageObj ?? null;
  // A lock counts only together with a valid mode; otherwise the choice stays free and starts at
  // "auto".
  state.lockedMode = lockMode && isFigureMode(mode) ? mode : null;
  state.selectedMode = isFigureMode(mode) ? mode : "auto";
  if (typeof problem === "string") ui.prompt.value = problem;
  const bringsPicture = Boolean(imageDataUrl || imageFile);
  // Starts anew on request, after a figure was handed over, or when the last opening had a source
  // image and this one brings no picture. In other cases the text left from last time stays,
  // unless `problem` replaces it.
  if (options.reset || state.completedSinceOpen || (hadSource && !bringsPicture)) {
    startAfresh(problem ?? "", bringsPicture);
  }
  updateModeButtons();
  updateThumbnailUI();
  updateActionButtons();
  ui.modal.classList.add("open");
  startEngine();

  // Only one source is followed: a data URL goes before a file, and a file before the text. So
  // `autoRun` has no effect when a picture comes along.
  if (imageDataUrl) {
    state.imageDataUrl = imageDataUrl;
    updateThumbnailUI();
    void runOcrFromSource(imageDataUrl);
  } else if (imageFile) {
    handleSelectedFile(imageFile);
  } else if (options.autoRun && problemText()) {
    void runGenerate(false);
  } else {
    focusPrompt();
    // Focused once more in the next frame, after the class "open" has been applied, unless the
    // dialog was closed in between.
    requestAnimationFrame(() => {
      if (isOpen()) focusPrompt();
    });
  }
}

const focusPrompt = (): void => ui.prompt.focus({ preventScroll: true });

/**
 * Leaves `sourceImageObj` to the callers: `open` has already set it for this opening, and `reset`
 * clears it itself.
 */
function startAfresh(problem: string, keepsPicture: boolean): void {
  state.completedSinceOpen = false;
  ui.prompt.value = problem;
  if (!keepsPicture) state.imageDataUrl = null;
  clearFeedback();
  dropResult();
}

/**
 * May be called from outside before `init`, when there is no view to close.
 */
function close(): void {
  if (!ui) return;
  cancelInflight();
  closeCropOverlay();
  endPreviewDrag();
  // Hidden, it would still take the keys until the next frame.
  ui.prompt.blur();
  ui.modal.classList.remove("open");
  scheduleIdleWorkerCleanup();
}

/**
 * Empties text, picture and result, but keeps the mode, its lock and the target that `open` has
 * set.
 */
function reset(): void {
  cancelInflight();
  state.sourceImageObj = null;
  startAfresh("", false);
  updateThumbnailUI();
  void updateDetectedBadge();
  ui.prompt.focus();
}

function bindButtons(): void {
  const on = (element: HTMLElement, act: () => void): void => element.addEventListener("click", act);
  for (const element of [ui.close, ui.cancel]) on(element, close);
  on(ui.reset, reset);
  on(ui.stop, () => {
    cancelInflight();
    void updateDetectedBadge();
  });
  on(ui.generate, () => void runGenerate(false));
  on(ui.insert, insertFigure);
  on(ui.editStudio, openCurrentInStudio);
  on(ui.errorStudio, openCurrentInStudio);
  on(ui.cropButton, () => void openCropOverlay());
  for (const element of [ui.cropClose, ui.cropCancel]) on(element, closeCropOverlay);
  on(ui.cropApply, () => void readSelectedPart());
  on(ui.clearImage, () => {
    if (isBusy()) return;
    state.imageDataUrl = null;
    state.sourceImageObj = null;
    updateThumbnailUI();
  });
  for (const button of ui.modeButtons) on(button, () => chooseMode(button.dataset.pfmode));
  // One listener for the whole row: a press between the chips finds no `data-problem` and does
  // nothing.
  ui.chips.addEventListener("click", ({ target }) => {
    const problem = target instanceof HTMLElement ? target.dataset.problem : undefined;
    if (!problem || isBusy()) return;
    ui.prompt.value = problem;
    updateThumbnailUI();
    void runGenerate(false);
  });
  // Only a press on the backdrop itself has the modal as its target. With "click", selecting text
  // from inside the dialog and letting go outside could close it too.
  ui.modal.addEventListener("pointerdown", ({ target }) => {
    if (target === ui.modal) close();
  });
}

/**
 * The text has not changed, so the redrawing keeps the notes from reading a picture. A value that
 * is no figure mode means "auto".
 */
function chooseMode(mode: string | undefined): void {
  if (isBusy() || state.lockedMode) return;
  state.selectedMode = isFigureMode(mode) ? mode : "auto";
  updateModeButtons();
  if (problemText()) void runGenerate(true);
}

function bindPrompt(): void {
  ui.prompt.addEventListener("input", () => {
    void updateDetectedBadge();
    updateThumbnailUI();
    updateActionButtons();
  });
  ui.prompt.addEventListener("keydown", (event) => {
    if (isComposing(event)) return;
    // Keeps typing away from key handlers further up, the one in `init` among them, which is why
    // Escape is handled here again.
    event.stopPropagation();
    if (event.key === "Escape") {
      event.preventDefault();
      close();
    } else if (event.key === "Enter" && !event.shiftKey) {
      // Enter never adds a line, even when nothing can be generated; Shift+Enter does.
      event.preventDefault();
      if (canGenerate()) void runGenerate(false);
    }
  });
}

// Handing over

function insertFigure(): void {
  const payload = buildPayload(state.targetStudio);
  if (!payload) return;
  // Makes the next `open` start afresh.
  state.completedSinceOpen = true;
  (state.targetStudio ? openStudioCallback : insertCallback)?.(payload);
  close();
}

/** With the figure that is there; without one the studio starts on a new figure of the likely kind. */
function openCurrentInStudio(): void {
  const payload = buildPayload(true);
  if (payload && openStudioCallback) {
    state.completedSinceOpen = true;
    openStudioCallback(payload);
    close();
    return;
  }
  // Read before closing. A chosen mode wins, then the detected one, then "2d": "auto" with nothing
  // detected opens a plane figure.
  const mode = effectiveMode();
  const group = mode === "auto" ? (state.detectedMode ?? "2d") : mode;
  close();
  // A dialog that was opened for a studio only closes; no second figure is begun.
  if (!state.targetStudio) TavFigureStudio.openNew(group);
}

export const TavProblemFigureUI = {
  init,
  open,
  close,
  isOpen,
  configureOcr,
  onInsertFigure: (callback: HandOver): void => void (insertCallback = callback),
  onOpenInStudio: (callback: HandOver): void => void (openStudioCallback = callback),
};
offerCommands({ problems: TavProblemFigureUI });

declare global {
  interface Window {
    TavProblemFigureUI?: typeof TavProblemFigureUI;
    /** Places of the recognition files. A host that keeps them elsewhere sets the record before the page starts. */
    __ZV_OFFLINE_OCR?: unknown;
  }
}

// Reads the host's record before the next line fills in the default, which it does only where the
// host has set none.
configureOcr(window.__ZV_OFFLINE_OCR);
window.__ZV_OFFLINE_OCR ??= OFFLINE_OCR;
