/**
 * The figure studio as the rest of the page sees it: `window.TavFigureStudio`. There is one
 * dialog, built on first use; each way of opening it starts on another figure.
 */
import { offerCommands } from "../../board/input/upper-commands";
import type { EditableFigure, FigureSavePayload, StudioCodeRequest } from "../hand-over";
import { TEMPLATES } from "../templates";
import { buildDialog, type StudioDialog } from "./dialog";
import type { StudioState } from "./session";
import { AXES_VIEW, BOOK_VIEW } from "./stage";

const NEW_FIGURE = "✓ Đưa Hình Vào Trang Vở";
const SAVED_FIGURE = "✓ Lưu Cập Nhật Hình";

let dialog: StudioDialog | undefined;

function initStudioDOM(): void {
  bind();
}

function bind(): StudioDialog {
  // Built at most once, so each entry point works on the same session; a later call returns the
  // dialog that is already there.
  dialog ??= buildDialog();
  return dialog;
}

/** Starts on the first template of a group, or on the first of all. */
function openNew(group?: string): void {
  const { session, markTemplate, saveButton } = bind();
  // A missing or unknown group matches no row and falls back to the first template. The angles
  // below therefore follow the group of the template found, not the one asked for.
  const template = TEMPLATES.find((row) => row.group === group) ?? TEMPLATES[0]!;
  const [th, ph] = template.group === "oxyz" ? AXES_VIEW : BOOK_VIEW;
  session.load(template.code, null);
  // The compiler tells whether it is a figure of space.
  setView(session, { mode3: false, th, ph });
  markTemplate(template.id);
  saveButton.textContent = NEW_FIGURE;
  // Opened before the compile, whose fit measures the canvas: a closed dialog has no size to
  // measure.
  session.open();
  session.setToolMode("move");
  session.compileAndRun(true, true);
  // Last, because compiling in auto mode writes the tool's tip into the same place.
  session.tellUnsaved();
}

function openForEdit(figure: EditableFigure): void {
  const { session, markTemplate, saveButton } = bind();
  // A figure with no zoom, or with 0, is shown at 1.
  const zoom = figure.figZoom || 1;
  session.load(figure.code ?? "", figure.id);
  setView(session, {
    mode3: figure.mode3 !== false,
    th: figure.th ?? BOOK_VIEW[0],
    ph: figure.ph ?? BOOK_VIEW[1],
  });
  markTemplate(null);
  saveButton.textContent = SAVED_FIGURE;
  showLoaded(session);
  // Has to follow the fit in `showLoaded`, which sets a zoom of its own and resets `shownZoom`.
  session.stage.showAsOnPage(zoom);
  session.tellUnsaved();
}

/**
 * Checked at run time too. An empty text passes; a null request or one without a text does not.
 */
const hasCode = (request: StudioCodeRequest | null | undefined): request is StudioCodeRequest =>
  typeof request?.code === "string";

function openWithCode(request: StudioCodeRequest): void {
  const { session, markTemplate, saveButton } = bind();
  if (!hasCode(request)) return;
  const targetId = request.targetId ?? null;
  session.load(request.code, targetId);
  setRequestedView(session, request);
  markTemplate(null);
  saveButton.textContent = targetId === null ? NEW_FIGURE : SAVED_FIGURE;
  showLoaded(session, request.notice);
}

/** Goes on with other code in the open studio: one step that can be undone. */
function applyGeneratedCode(request: StudioCodeRequest): void {
  const { session, markTemplate } = bind();
  if (!hasCode(request)) return;
  // Before the edit, which compiles without auto mode and so draws with whatever `mode3` is set
  // here.
  setRequestedView(session, request);
  markTemplate(null);
  // Drops picks that name points of the text about to be replaced.
  session.setToolMode("move");
  session.edit(request.code);
  session.syncStudioModeUI(request.notice);
  session.stage.fitStudioView();
}

function showLoaded(session: StudioState, notice?: string | null): void {
  session.open();
  session.setToolMode("move");
  // Not in auto mode: `mode3` stays as the caller set it, even where the compiler would choose
  // otherwise.
  session.compileAndRun(false, false);
  session.syncStudioModeUI(notice);
  session.stage.fitStudioView();
}

function setView(session: StudioState, view: { mode3: boolean; th: number; ph: number }): void {
  // Changes the stage's own view object and draws nothing; centre and base scale stay old until
  // the next fit.
  Object.assign(session.stage.view, view, { zoom: 1, pan: [0, 0] });
}

function setRequestedView(session: StudioState, { mode3, th, ph }: StudioCodeRequest): void {
  // An angle of 0 is kept; undefined, NaN and infinities give the usual one.
  const finite = (angle: number | undefined, usual: number): number =>
    angle !== undefined && Number.isFinite(angle) ? angle : usual;
  setView(session, {
    mode3: mode3 !== false,
    th: finite(th, BOOK_VIEW[0]),
    ph: finite(ph, BOOK_VIEW[1]),
  });
}

const closeStudio = (): void => dialog?.session.closeStudio();
/**
 * Asking does not build the dialog: before first use the answer is false.
 */
const isOpen = (): boolean => dialog?.session.isOpen() === true;

function onSaveFigure(callback: (payload: FigureSavePayload) => void): void {
  // One slot for all figures: a later callback replaces the earlier one.
  bind().session.saveCallback = callback;
}

export const TavFigureStudio = {
  initStudioDOM,
  openNew,
  openForEdit,
  openWithCode,
  applyGeneratedCode,
  closeStudio,
  isOpen,
  onSaveFigure,
};
offerCommands({ studio: TavFigureStudio });

declare global {
  interface Window {
    TavFigureStudio?: typeof TavFigureStudio;
  }
}
