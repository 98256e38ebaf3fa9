/** Starts the board, once the page is there and every tool has joined its tables. */
import { byId } from "../common/el";
import { startFrames } from "./core/frame";
import { objectsRestored, redo, undo } from "./core/history";
import { getViewSize } from "./core/layout-metrics";
import { paperThumb } from "./core/paper-sheets";
import { PAGE_W, PAPER_LIST } from "./core/papers";
import { markRootElement, readBrandAtLoad, TavBrand } from "./core/setting";
import { syncLinkedGeometry } from "./core/shapes/anchors";
import { state } from "./core/state";
import { setZoomLevel } from "./core/view";
import { resizeCanvas, startViewControls } from "./core/view-ui";
import { startAudienceButton } from "./docs/audience";
import { initAudience } from "./docs/audience-window";
import { startClipboardEvents } from "./docs/clipboard-events";
import { startDocumentImport } from "./docs/document-import";
import { startFullScreenButton } from "./docs/full-screen";
import { startHostPage } from "./docs/host-page";
import { startLeaveConfirmation } from "./docs/leave";
import { startPageOps } from "./docs/page-ops";
import { startPagePanel } from "./docs/page-panel";
import { startPaperPicker } from "./docs/paper-picker";
import { startPdfExport } from "./docs/pdf-export";
import { initCloudBoard } from "./docs/saving";
import { startScreenMenu } from "./docs/screen-menu";
import { startShortcutsSheet } from "./docs/shortcuts-sheet";
import { startSlideShow } from "./docs/slide-show";
import { startSplitPane } from "./docs/split-pane";
import { arrangeSidebar } from "./editing/app-sidebar";
import { fillIcons } from "./editing/bar-icons";
import { startBottomBar, syncBottomBar } from "./editing/bottom-bar";
import { startContextMenu } from "./editing/context-menu";
import { updateCanvasCursor } from "./editing/cursor";
import { startCursorGrid } from "./editing/cursor-grid";
import { startDoubleTap } from "./editing/double-tap";
import { startFingers } from "./editing/fingers";
import { startFocusBar } from "./editing/focus-bar";
import { watchForeignOverlays } from "./editing/foreign-overlays";
import { startInstrumentSwitches } from "./editing/instrument-switches";
import { startKeyboard } from "./editing/keyboard";
import { startLineKinds } from "./editing/line-kinds";
import { startPalmGuard } from "./editing/palm-guard";
import { startPenGrid } from "./editing/pen-grid";
import { startPointer } from "./editing/pointer";
import { startQuickPens } from "./editing/quick-pens";
import { startShapeBar } from "./editing/shape-bar";
import { startStickers } from "./editing/stickers";
import { startTextEditor } from "./editing/text-editor";
import { startTextStyle } from "./editing/text-style";
import { startTips } from "./editing/tips";
import { startPointPopover, startToolPopovers } from "./editing/tool-popovers";
import { startTools } from "./editing/tools";
import { startTouchOptions } from "./editing/touch-options";
import { startWritingSound } from "./editing/writing-sound";

declare global {
  interface Window {
    TavPapers?: typeof TavPapers;
  }
}

/** The papers on offer with their pictures, for the notebook dialogs. */
export const TavPapers = { list: PAPER_LIST, thumb: paperThumb };

/** Narrower views start with the page fitted to them. */
const FIT_BELOW = 0.85 * PAGE_W;

function startHistoryButtons(): void {
  byId("btnUndo").addEventListener("click", undo);
  byId("btnRedo").addEventListener("click", redo);
  objectsRestored.connect(() => syncLinkedGeometry(state.objects));
}

function showBrand(): void {
  byId("brandName").textContent = TavBrand.get();
  window.addEventListener("zv:brand-change", ({ detail }) => {
    byId("brandName").textContent = detail.brandName;
  });
}

/** A button that was clicked gives the focus back: the next Space or Enter is for the board. */
function releaseFocusAfterClicks(): void {
  document.addEventListener("click", ({ detail, target }) => {
    const bars = ".topbar, .left-sidebar, .bottom-bar, .zoom-pill, #shapeBar, #pagePanel, #splitPane";
    const button = target instanceof Element ? target.closest("button") : null;
    if (detail > 0 && button?.closest(bars)) button.blur();
  });
}

export function startBoard(): void {
  markRootElement(document.documentElement);
  readBrandAtLoad();
  showBrand();
  fillIcons();
  startFrames(byId<HTMLCanvasElement>("boardCanvas"));
  startViewControls();
  startPalmGuard();
  startFingers();
  startDoubleTap();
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
  const { w } = getViewSize();
  if (w < FIT_BELOW) setZoomLevel((w - 10) / PAGE_W);
  void initCloudBoard();
  initAudience();
  startHostPage();
}
