/**
 * A double tap or squeeze of the stylus changes the tool, the colour or the pen, as its
 * owner has set it up on the phone or tablet.
 */

import { isPen } from "../board/core/ink/pens";
import { state } from "../board/core/state";
import { showToast } from "../board/core/toast";
import { closeAllPopovers } from "../board/input/popovers";
import { leavesSomething, setActiveTool, toolChosen } from "../board/input/tools";
import { openText } from "../board/text/text-box";
import { isHomeShown } from "../library/home-layer";
import { haptic } from "../platform/haptics";
import type { PencilInteraction } from "../platform/phone";
import { emitDomEvent } from "./dom-events";

let lastPenTool = "pen_smooth";
/** The last drawing tool that was left for another one. */
let prevTool = "pen_smooth";

export function followTools(): void {
  toolChosen.connect((tool, before) => {
    if (tool !== before && leavesSomething(before)) prevTool = before;
    if (isPen(tool)) lastPenTool = tool;
  });
}

/** Where something else than the board takes input. */
const DIALOGS = `#wConfirm.show, .wh-pass, #graphModal.open, #opticsModal.open, #figureStudioModal.open,
  #problemFigureModal.open`;

const isBoardBusy = (): boolean =>
  isHomeShown() || openText() !== null || document.querySelector(DIALOGS) !== null;

const press = (selector: string): boolean => {
  const button = document.querySelector<HTMLElement>(selector);
  button?.click();
  return button !== null;
};

/** On a phone the colours are in the dock; a shape has a panel of its own; else the next swatch. */
function showColors(): void {
  if (document.body.classList.contains("is-phone")) press('#mDock [data-m="style"]');
  else if (state.tool !== "sshape" || !press("#shapeBar .sb-color")) takeNextColor();
  void haptic("selection");
}

function takeNextColor(): void {
  const swatches = [...document.querySelectorAll<HTMLElement>("#colorPalette [data-color]")];
  const at = swatches.findIndex((swatch) => swatch.classList.contains("active"));
  swatches[(at + 1) % swatches.length]?.click();
}

function activateTool(tool: string, toast: string): void {
  closeAllPopovers();
  setActiveTool(tool);
  // While one only reads, the tool stays the hand.
  if (state.tool !== tool) return;
  void haptic("light");
  showToast(toast);
}

const takeEraser = (): void => activateTool("eraser", "Đã chuyển sang Tẩy");

export function onPencilInteraction(gesture: PencilInteraction | undefined): void {
  if (emitDomEvent("zv:native-pencil", gesture, true).defaultPrevented || !gesture) return;
  if ((gesture.phase && gesture.phase !== "ended") || isBoardBusy()) return;
  switch (gesture.preferredAction) {
    case "ignore":
      break;
    case "showColorPalette":
      showColors();
      break;
    case "showInkAttributes":
    case "showContextualPalette":
      press("#btnPenExtra");
      void haptic("light");
      break;
    case "switchPrevious":
      if (state.tool === prevTool) takeEraser();
      else activateTool(prevTool, "Đã quay lại công cụ trước");
      break;
    default:
      if (state.tool === "eraser") activateTool(lastPenTool, "Đã chuyển sang Bút viết");
      else takeEraser();
  }
}
