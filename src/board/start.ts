/** Starts the board, once the page is there and every tool has joined its tables. */
import { byId } from "../common/el";
import { watchSecondPress } from "../common/second-press";
import { arrangeSidebar } from "./bars/app-sidebar";
import { fillIcons } from "./bars/bar-icons";
import { startBoardRoom } from "./bars/board-room";
import { startBottomBar, syncBottomBar } from "./bars/bottom-bar";
import { startCursorGrid } from "./bars/cursor-grid";
import { startFocusBar } from "./bars/focus-bar";
import { watchForeignOverlays } from "./bars/foreign-overlays";
import { startLineKinds } from "./bars/line-kinds";
import { startPenGrid } from "./bars/pen-grid";
import { startQuickPens } from "./bars/quick-pens";
import { startShapeBar } from "./bars/shape-bar";
import { startTextStyle } from "./bars/text-style";
import { startTips } from "./bars/tips";
import { startPointPopover, startToolPopovers } from "./bars/tool-popovers";
import { startTouchOptions } from "./bars/touch-options";
import { readBrandAtLoad, TavBrand } from "./core/brand";
import { startFrames } from "./core/frame";
import { objectsRestored, redo, undo } from "./core/history";
import { paperThumb } from "./core/paper/paper-sheets";
import { PAPER_LIST } from "./core/paper/papers";
import { markRootElement } from "./core/setting";
import { syncLinkedGeometry } from "./core/shapes/anchors";
import { state } from "./core/state";
import { resizeCanvas, startViewControls } from "./core/view-ui";
import { startClipboardEvents } from "./documents/clipboard-events";
import { startDocumentImport } from "./documents/document-import";
import { startPaperPicker } from "./documents/paper-picker";
import { startPdfExport } from "./documents/pdf-export";
import { startSplitPane } from "./documents/split-pane";
import { startContextMenu } from "./hands/context-menu";
import { startFingers } from "./hands/fingers";
import { startKeyboard } from "./hands/keyboard";
import { startPalmGuard } from "./hands/palm-guard";
import { startShortcutsSheet } from "./hands/shortcuts-sheet";
import { startHostPage } from "./host/host-page";
import { startLeaveConfirmation } from "./host/leave";
import { startContacts } from "./input/contacts";
import { updateCanvasCursor } from "./input/cursor";
import { startPointer } from "./input/pointer";
import { startTools } from "./input/tools";
import { startPageOps } from "./pages/page-ops";
import { startPagePanel } from "./pages/page-panel";
import { startAudienceButton } from "./presenting/audience";
import { initAudience } from "./presenting/audience-window";
import { startFullScreenButton } from "./presenting/full-screen";
import { startScreenMenu } from "./presenting/screen-menu";
import { startSlideShow } from "./presenting/slide-show";
import { initCloudBoard } from "./saving/saving";
import { startTextEditor } from "./text/text-editor";
import { startInstrumentSwitches } from "./tools/instrument-switches";
import { startStickers } from "./tools/stickers";
import { startWritingSound } from "./tools/writing-sound";

declare global {
  interface Window {
    TavPapers?: typeof TavPapers;
  }
}

/** The papers on offer with their pictures, for the notebook dialogs. */
export const TavPapers = { list: PAPER_LIST, thumb: paperThumb };

/**
 * Connects the two buttons to the shared undo and redo functions. The signal handler reads
 * state.objects each time it runs instead of keeping the array from startup, because the array can
 * be replaced: editTextObject, for one, assigns a filtered copy.
 */
function startHistoryButtons(): void {
  byId("btnUndo").addEventListener("click", undo);
  byId("btnRedo").addEventListener("click", redo);
  // Geometry that depends on other objects is worked out again from the restored list, so linked
  // shapes agree with what undo or redo brought back.
  objectsRestored.connect(() => syncLinkedGeometry(state.objects));
}

/**
 * Writes the name once from TavBrand and afterwards takes it from the event's detail, without
 * asking TavBrand again. Setting textContent means that a name with angle brackets shows as plain
 * characters.
 */
function showBrand(): void {
  byId("brandName").textContent = TavBrand.get();
  window.addEventListener("zv:brand-change", ({ detail }) => {
    byId("brandName").textContent = detail.brandName;
  });
}

/** A button that was clicked gives the focus back: the next Space or Enter is for the board. */
function releaseFocusAfterClicks(): void {
  // The listener sits on the document, so a button's own click handler runs first and the focus
  // goes afterwards. Buttons outside the listed bars, such as those of a dialog elsewhere in the
  // page, keep their focus.
  document.addEventListener("click", ({ detail, target }) => {
    const bars = ".topbar, .left-sidebar, .bottom-bar, .zoom-pill, #shapeBar, #pagePanel, #splitPane";
    // The click may land on an icon inside the button, so the search climbs from the target to the
    // nearest button.
    const button = target instanceof Element ? target.closest("button") : null;
    // A click made with the keyboard has a detail of 0, and a first mouse click has 1. Someone who
    // presses a button with Space or Enter therefore keeps the focus there and can go on with Tab.
    if (detail > 0 && button?.closest(bars)) button.blur();
  });
}

/**
 * Runs the start calls one after another, so an exception in one keeps those below it from
 * running. Call it once, with the page's elements present: a second call would add the brand,
 * focus and restore handlers again, since each is a new function.
 */
export function startBoard(): void {
  markRootElement(document.documentElement);
  // Comes before showBrand, which asks TavBrand for the name at once.
  readBrandAtLoad();
  showBrand();
  fillIcons();
  startFrames(byId<HTMLCanvasElement>("boardCanvas"));
  startViewControls();
  watchSecondPress();
  startPalmGuard();
  startContacts();
  startFingers();
  startPointer();
  startToolPopovers();
  startLineKinds();
  startInstrumentSwitches();
  startTools();
  startPointPopover();
  startPenGrid();
  startWritingSound();
  startCursorGrid();
  startBottomBar();
  // From here on a settleText signal commits a text that is still open in the floating box, and a
  // window resize moves that box.
  startTextEditor();
  startTextStyle();
  startShapeBar();
  startStickers();
  startTouchOptions();
  startQuickPens();
  startFocusBar();
  startContextMenu();
  startPageOps();
  startPagePanel();
  startClipboardEvents();
  startDocumentImport();
  startSplitPane();
  startSlideShow();
  startKeyboard();
  watchForeignOverlays();
  startHistoryButtons();
  startPaperPicker();
  startPdfExport();
  startLeaveConfirmation();
  startShortcutsSheet();
  startFullScreenButton();
  arrangeSidebar();
  startAudienceButton();
  startScreenMenu();
  startTips();
  releaseFocusAfterClicks();
  updateCanvasCursor();
  syncBottomBar();
  resizeCanvas();
  startBoardRoom();
  // Not awaited: the calls below go ahead while the board's loading may still be under way.
  void initCloudBoard();
  initAudience();
  startHostPage();
}
