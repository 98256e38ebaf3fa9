/**
 * The problem dialog's state, and how its controls show it. Nothing here starts any work: the handlers are bound in
 * `index.ts`.
 */

import { TavBrand } from "../board/core/brand";
import { el, setPressed } from "../common/el";
import type { PictureOnPage } from "../figure/hand-over";
import type { CompiledFigure, ScreenPoint } from "../figure/types";
import { buildElements, type DialogElements } from "./elements";
import { askEngine } from "./engine-orders";
import { type DialogMode, FIGURE_MODES, type FigureMode, MODE_COPY, SAMPLE_PROBLEMS } from "./texts";

type BusyPhase = "idle" | "loading" | "ocr" | "generating";

interface ActiveFigure {
  readonly mode: FigureMode;
  readonly code: string;
  readonly mode3: boolean;
  readonly partial: { readonly message?: string } | null;
  readonly compiled: CompiledFigure;
}

/** It survives `close`, so that the dialog opens as it was left. */
export const state = {
  selectedMode: "auto" as DialogMode,
  /** Fixed by the caller; no mode is offered then. */
  lockedMode: null as FigureMode | null,
  busyPhase: "idle" as BusyPhase,
  /** The text that is being drawn, or was drawn last. */
  problemAtWork: "",
  /** The kind of figure that the text asks for, as the badge tells it. */
  detectedMode: undefined as FigureMode | undefined,
  imageDataUrl: null as string | null,
  /** The picture on the page that the problem was taken from. */
  sourceImageObj: null as PictureOnPage | null,
  /** The result goes back to the open studio. */
  targetStudio: false,
  /** A figure was handed over: the next opening starts afresh. */
  completedSinceOpen: false,
  activeResult: null as ActiveFigure | null,
  previewView: { mode3: false, th: -0.45, ph: 0.32 },
  /** Where the pointer that turns the preview was last. */
  previewDrag: null as ScreenPoint | null,
};

export let ui: DialogElements;

export function buildView(): void {
  ui = buildElements();
  document.body.append(ui.modal);
}

export const isOpen = (): boolean => ui?.modal.classList.contains("open") === true;
export const isBusy = (): boolean => state.busyPhase !== "idle";
export const problemText = (): string => ui.prompt.value.trim();
export const effectiveMode = (): DialogMode => state.lockedMode ?? state.selectedMode;

// Operations

let lastOperation = 0;

/** A generation or a reading. It may touch the dialog only as long as no newer one, or a stop, has taken over. */
export interface Operation {
  readonly current: boolean;
}

export function beginOperation(): Operation {
  const own = ++lastOperation;
  return {
    get current() {
      return own === lastOperation;
    },
  };
}

// Controls

export function setBusy(phase: BusyPhase, text = ""): void {
  state.busyPhase = phase;
  const busy = isBusy();
  ui.status.textContent = text;
  ui.status.hidden = !busy || !text;
  ui.stop.hidden = !busy;
  ui.generate.hidden = busy;
  ui.prompt.disabled = phase === "ocr";
  ui.editStudio.disabled = busy;
  ui.cropButton.disabled = busy;
  ui.modal.setAttribute("aria-busy", String(busy));
  updateActionButtons();
}

/** Also while an older text is at work: the figure of the new one takes its place. */
export const canGenerate = (): boolean =>
  problemText() !== "" && (!isBusy() || (state.busyPhase !== "ocr" && problemText() !== state.problemAtWork));

export function updateActionButtons(): void {
  const { activeResult, targetStudio } = state;
  ui.generate.textContent = activeResult ? "Vẽ lại" : "Tự vẽ";
  ui.generate.disabled = isBusy() || !problemText();
  // The next step is the one that stands out.
  ui.generate.classList.toggle("btn-primary", !activeResult);
  ui.insert.textContent = targetStudio ? "✓ Áp dụng vào Studio" : "✓ Đưa hình vào vở";
  ui.insert.disabled = isBusy() || !activeResult;
  ui.editStudio.hidden = targetStudio || !activeResult;
  ui.editStudio.textContent = activeResult?.partial ? "✎ Sửa nốt trong Studio" : "✎ Sửa trong Studio";
}

export function updateThumbnailUI(): void {
  const { imageDataUrl, sourceImageObj, activeResult } = state;
  if (imageDataUrl) ui.thumb.src = imageDataUrl;
  else ui.thumb.removeAttribute("src");
  ui.thumbWrap.hidden = !imageDataUrl;
  ui.includeWrap.hidden = !imageDataUrl || sourceImageObj !== null;
  ui.chips.hidden = Boolean(problemText() || imageDataUrl || activeResult);
}

export function updateModeButtons(): void {
  const { title, subtitle, placeholder } = MODE_COPY[state.lockedMode ?? "auto"];
  ui.title.textContent = title;
  ui.subtitle.textContent = subtitle;
  ui.prompt.placeholder = placeholder;
  ui.prompt.setAttribute("aria-label", placeholder);
  ui.modebar.hidden = state.lockedMode !== null;
  for (const button of ui.modeButtons) setPressed(button, button.dataset.pfmode === state.selectedMode);
  void updateDetectedBadge();
  renderSampleChips();
}

/** Tells which kind of figure the statement asks for, while the dialog chooses by itself. */
export async function updateDetectedBadge(): Promise<void> {
  const look = ++lastLook;
  const isAsked = effectiveMode() === "auto" && problemText() !== "";
  const mode = isAsked ? await askEngine("detectMode", problemText()).catch(() => undefined) : undefined;
  if (look !== lastLook) return;
  state.detectedMode = mode;
  ui.badge.hidden = !mode;
  if (mode) ui.badge.textContent = `Nhận dạng: ${mode === "oxyz" ? "Oxyz" : mode.toUpperCase()}`;
}

let lastLook = 0;

function renderSampleChips(): void {
  const filter = effectiveMode();
  const samples = SAMPLE_PROBLEMS.filter(({ mode, onlyWhenFiltered }) =>
    filter === "auto" ? !onlyWhenFiltered : mode === filter,
  );
  ui.chips.replaceChildren(
    el("span", {}, "Thử nhanh:"),
    ...samples.map(({ label, problem }) =>
      el("button", { class: "chip pf-chip", dataset: { problem } }, label),
    ),
  );
}

export const isFigureMode = (mode: unknown): mode is FigureMode =>
  FIGURE_MODES.some((known) => known === mode);

// Messages. They may quote the statement, so they are only ever set as text.

export function showError(message: string, withStudio: boolean): void {
  ui.errorMessage.textContent = TavBrand.format(message);
  ui.errorStudio.textContent = state.targetStudio ? "Quay lại Studio" : "Tự vẽ trong Studio";
  ui.errorStudio.hidden = !withStudio;
  ui.errorBox.hidden = false;
  bringIntoSight(ui.errorBox);
}

export function showNote(note: HTMLElement, message: string): void {
  note.textContent = TavBrand.format(message);
  note.hidden = !message;
  if (message) bringIntoSight(note);
}

/** On phones little more than the statement is in view. */
export const bringIntoSight = (element: HTMLElement): void => element.scrollIntoView({ block: "nearest" });

export function clearNotes(): void {
  for (const note of [ui.filterInfo, ui.ocrWarning]) showNote(note, "");
}

export function clearFeedback(): void {
  ui.errorBox.hidden = true;
  clearNotes();
  showNote(ui.partialBox, "");
}

export function dropResult(): void {
  state.activeResult = null;
  ui.previewCard.hidden = true;
  ui.emptyHint.hidden = false;
  updateActionButtons();
}
