/**
 * The one key listener of the board. A key goes down a list of steps, and the first step
 * that claims it ends its way: dialogs, the text box, text fields and menus come before the
 * board. The keys themselves are in `shortcuts.ts`.
 */
import { findId } from "../../common/el";
import { isComposing } from "../../common/keys";
import { isDesktopShell } from "../../platform/shell";
import { requestOverlayRender } from "../core/changes";
import { settleGesture } from "../core/history";
import { goPage } from "../core/page-flip";
import { AUDIENCE } from "../core/setting";
import { mayEdit, session, state } from "../core/state";
import { isHoriz } from "../core/view";
import { stopTouchInertia } from "../input/coasting";
import { updateCanvasCursor } from "../input/cursor";
import { setFocusMode } from "../input/modes";
import {
  closeAllPopovers,
  hasOpenPopover,
  isInPopover,
  isInsideCalc,
  isOpen,
  isShown,
  isTypingElement,
} from "../input/popovers";
import { above } from "../input/upper-commands";
import { deleteSelectedObject } from "../selection/arrange";
import { applyCrop, endCrop } from "../selection/crop";
import { getSelectedIds } from "../selection/selected";
import { nudgeSelection, selectObjects } from "../selection/selection";
import { focusTextBox, openText, textBox } from "../text/text-box";
import { commitFloatingTextIfOpen, escapeText } from "../text/text-editor";
import { closeCtxMenu } from "./context-menu";
import { forgetContacts } from "./fingers";
import { findShortcut, type Modifier } from "./shortcuts";

/** Whether the key ends here. */
type Step = (event: KeyboardEvent) => boolean;

/**
 * Shift is no modifier here, since it is part of ordinary typing.
 */
const hasModifier = ({ ctrlKey, metaKey, altKey }: KeyboardEvent): boolean => ctrlKey || metaKey || altKey;
const isCommand = ({ ctrlKey, metaKey }: KeyboardEvent): boolean => ctrlKey || metaKey;
const isEscape = ({ key }: KeyboardEvent): boolean => key === "Escape";
/**
 * The second test catches layouts on which Shift with that key writes another character.
 */
const isQuestion = ({ key, code, shiftKey }: KeyboardEvent): boolean =>
  key === "?" || (shiftKey && code === "Slash");

/** Runs what a key means instead of what the browser would do with it. */
function take(event: KeyboardEvent, run?: () => void): true {
  event.preventDefault();
  run?.();
  return true;
}

// Dialogs

interface Dialog {
  /**
   * Undefined comes from a layer above that isn't there, and counts as closed.
   */
  isOpen(): boolean | undefined;
  /** The keys that close it; without them it reads its own. */
  closes?: (event: KeyboardEvent) => boolean;
  close?(): void;
}

/** From the front to the back. While one is open, no key goes further. */
const DIALOGS: readonly Dialog[] = [
  {
    isOpen: () => isShown("leaveConfirmModal"),
    closes: isEscape,
    // The arrow reads `above` only when the key is pressed, so the command may be set after this
    // table was built.
    close: () => above.closeLeaveConfirmModal?.(),
  },
  { isOpen: () => findId("wConfirm")?.classList.contains("show") },
  {
    isOpen: () => isShown("shortcutsModal"),
    closes: (event) => isEscape(event) || isQuestion(event),
    close: () => above.toggleShortcutsModal?.(false),
  },
  {
    isOpen: () => above.problems?.isOpen(),
    closes: isEscape,
    close: () => above.problems?.close(),
  },
  { isOpen: () => isOpen("opticsModal") },
  {
    isOpen: () => above.studio?.isOpen(),
    closes: isEscape,
    close: () => above.studio?.closeStudio(),
  },
  {
    isOpen: () => isOpen("graphModal"),
    closes: isEscape,
    close: () => findId("graphModal")?.classList.remove("open"),
  },
];

/**
 * An open dialog claims the key whether or not it closes on it. The browser's default is prevented
 * only for a closing key, so typing in the dialog's fields still works. As `find` stops at the
 * first open entry, one Escape closes just the front dialog.
 */
function forDialog(event: KeyboardEvent): boolean {
  const dialog = DIALOGS.find(({ isOpen }) => isOpen());
  if (dialog?.closes?.(event)) take(event, dialog.close);
  return dialog !== undefined;
}

// What is typed

/** The text box is open, but a button of a bar may have the focus. */
function forTextBox(event: KeyboardEvent): boolean {
  if (!openText()) return false;
  const { activeElement } = document;
  // The box has the focus and gets the key untouched.
  if (activeElement === textBox()) return true;
  if (isEscape(event)) return take(event, escapeText);
  if (event.key === "Enter" && isCommand(event)) return take(event, commitFloatingTextIfOpen);
  // With the focus left on a button of a bar, Space or Enter would press that button instead of
  // going to the text.
  const pressesButton = event.key === " " || event.key === "Enter";
  if (pressesButton && activeElement?.tagName === "BUTTON") event.preventDefault();
  // The focus moves while the key is still going down, so a typed letter lands in the box.
  // Combinations such as Ctrl+C leave the focus where it is.
  if (!hasModifier(event) && !isTypingElement(activeElement)) focusTextBox();
  return true;
}

/**
 * A focused field claims its keys without preventing their default, so no shortcut runs while
 * someone types. The calculator claims them too, even when the focus is on something other than a
 * field.
 */
function forTextField(event: KeyboardEvent): boolean {
  const { activeElement } = document;
  if (!isTypingElement(activeElement)) return isInsideCalc(activeElement);
  if (isEscape(event) && isInPopover(activeElement)) take(event, closeAllPopovers);
  return true;
}

// The window

function forWindow(event: KeyboardEvent): boolean {
  const { key, code } = event;
  // The letter is matched by what the key writes or by where it lies, so on a Cyrillic layout a
  // key that writes "ы" with the code `KeyS` still counts as "s".
  const isLetter = (letter: string) =>
    isCommand(event) && (key.toLowerCase() === letter || code === `Key${letter.toUpperCase()}`);
  if (isLetter("s")) return take(event, above.exportNotebookPdf);
  // Only a true answer from `confirmReload` holds the reload back. Otherwise the key goes on to
  // the later steps.
  if ((key === "F5" || isLetter("r")) && above.confirmReload?.()) return take(event);
  return false;
}

const ARROWS: ReadonlyMap<string, readonly [dx: number, dy: number]> = new Map([
  ["ArrowLeft", [-1, 0]],
  ["ArrowRight", [1, 0]],
  ["ArrowUp", [0, -1]],
  ["ArrowDown", [0, 1]],
]);

/**
 * While the context menu is shown, Space and the arrows are swallowed, so they neither nudge the
 * selection nor turn a page. Other keys pass on to the board. The colour panel claims plain keys
 * but lets combinations with Ctrl, Meta or Alt through.
 */
function forMenus(event: KeyboardEvent): boolean {
  if (isShown("canvasCtxMenu")) {
    if (isEscape(event)) return take(event, closeCtxMenu);
    if (event.key === " " || ARROWS.has(event.key)) return take(event);
  }
  if (isOpen("colorPanel")) {
    if (isEscape(event)) return take(event, () => findId("colorPanel")?.classList.remove("open"));
    return !hasModifier(event);
  }
  return false;
}

// The board

function runShortcut(event: KeyboardEvent, modifier: Modifier): true {
  const shortcut = findShortcut(event, modifier);
  // An unknown key ends here as well, with its browser default intact. Without the right to edit,
  // only shortcuts marked `reads` run.
  if (!shortcut || (!mayEdit() && !shortcut.reads)) return true;
  // A letter that opens a dialog would be typed into its first field.
  if (!shortcut.keepsDefault) event.preventDefault();
  shortcut.run();
  return true;
}

/**
 * Claims each combination with Ctrl, Meta or Alt, so the steps below see none of them: Ctrl with
 * an arrow doesn't nudge. Ctrl and Alt together are looked up as "ctrl".
 */
function forModifiers(event: KeyboardEvent): boolean {
  if (isCommand(event)) return runShortcut(event, "ctrl");
  return event.altKey && runShortcut(event, "alt");
}

function forHand(event: KeyboardEvent): boolean {
  if (event.key !== " ") return false;
  // A held key repeats. The cursor is updated only once, but each repeat is still taken so that
  // the browser doesn't scroll.
  if (!session.isSpaceDown) {
    session.isSpaceDown = true;
    updateCanvasCursor();
  }
  return take(event);
}

/**
 * Has to run before `forEscape`, which would drop the selection while the crop stayed open.
 */
function forCrop(event: KeyboardEvent): boolean {
  if (!state.crop || (event.key !== "Enter" && !isEscape(event))) return false;
  return take(event, event.key === "Enter" ? applyCrop : endCrop);
}

/**
 * The loose comparison covers both a missing active element (undefined) and one outside the pane
 * (null).
 */
const isInSplitPane = (): boolean => document.activeElement?.closest("#splitPane") != null;

const PAGE_KEYS: ReadonlyMap<string, number> = new Map([
  ["ArrowRight", 1],
  ["PageDown", 1],
  ["ArrowLeft", -1],
  ["PageUp", -1],
]);

/**
 * Arrows move a selection first. They turn pages only in the horizontal view, when nothing is
 * selected or editing isn't allowed. PageUp and PageDown turn pages even with a selection.
 */
function forMoves(event: KeyboardEvent): boolean {
  if (isInSplitPane()) return false;
  const arrow = ARROWS.get(event.key);
  if (arrow && mayEdit() && getSelectedIds().length) {
    // Shift with ArrowLeft gives -1 * 10 and 0 * 10, a nudge of 10 to the left.
    const by = event.shiftKey ? 10 : 1;
    return take(event, () => nudgeSelection(arrow[0] * by, arrow[1] * by));
  }
  const pages = isHoriz() ? PAGE_KEYS.get(event.key) : undefined;
  return pages !== undefined && take(event, () => goPage(state.curPage + pages));
}

function forHelp(event: KeyboardEvent): boolean {
  if (!isQuestion(event)) return false;
  return take(event, () => {
    closeAllPopovers();
    above.toggleShortcutsModal?.(true);
  });
}

/** Escape leaves one thing at a time, from the front to the back. */
function forEscape(event: KeyboardEvent): boolean {
  if (!isEscape(event)) return false;
  if (hasOpenPopover()) return take(event, closeAllPopovers);
  if (state.focusMode) return take(event, () => setFocusMode(false));
  // The last stage, reached with no popover open and focus mode off: a half-built angle and the
  // selection go together.
  state.angleBuildSteps = [];
  selectObjects([]);
  requestOverlayRender();
  return true;
}

function forDelete(event: KeyboardEvent): boolean {
  if (!mayEdit() || (event.key !== "Delete" && event.key !== "Backspace")) return false;
  // With nothing selected the key still ends here, and the plain shortcuts don't see it.
  return getSelectedIds().length === 0 || take(event, deleteSelectedObject);
}

/**
 * The order is the priority. Composing comes first, so that an input method keeps its keys, and
 * F11 stands before the dialogs so that it works over them. The last step claims whatever is left.
 */
const STEPS: readonly Step[] = [
  isComposing,
  (event) => event.key === "F11" && isDesktopShell() && take(event, above.toggleFullscreen),
  () => document.body.classList.contains("wh-on"),
  forDialog,
  forTextBox,
  forTextField,
  forWindow,
  forMenus,
  forModifiers,
  forHand,
  forCrop,
  forMoves,
  forHelp,
  forEscape,
  forDelete,
  (event) => runShortcut(event, event.shiftKey ? "shift" : "none"),
];

function onGlobalKeyDown(event: KeyboardEvent): void {
  STEPS.some((step) => step(event));
}

/** When the window was left, releases went elsewhere: nothing counts as held any more. */
function resetTransientState(): void {
  // The release of Space in another window is never heard here, and the board would go on treating
  // it as held.
  session.isSpaceDown = false;
  session.predicted = [];
  stopTouchInertia();
  forgetContacts();
  settleGesture.send();
  updateCanvasCursor();
}

/**
 * The release of Space has a listener of its own, outside the steps, so it is noticed even if a
 * dialog or text box has opened since the press.
 */
export function startKeyboard(): void {
  // The audience window mirrors the board; its keys are nobody's.
  if (AUDIENCE) return;
  window.addEventListener("keydown", onGlobalKeyDown);
  window.addEventListener("keyup", (event) => {
    if (event.key !== " ") return;
    session.isSpaceDown = false;
    updateCanvasCursor();
  });
  window.addEventListener("blur", resetTransientState);
  document.addEventListener("visibilitychange", () => {
    if (document.hidden) resetTransientState();
  });
}
