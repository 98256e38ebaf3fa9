/**
 * The current tool. Nothing else changes it: what a change brings along (text settled,
 * selection dropped, colour and width taken from the tool, buttons marked) happens here.
 */
import { findId, setPressed } from "../../common/el";
import { Signal } from "../../common/signal";
import { requestOverlayRender } from "../core/changes";
import { isMainPen, isPen, widthBucket } from "../core/ink/pens";
import { mayEdit, selectionChanged, settingsChanged, settleText, state } from "../core/state";
import { showToast } from "../core/toast";
import { updateCanvasCursor } from "./cursor";
import { toolRow } from "./interaction";
import { closeAllPopovers } from "./popovers";

/** Sent after each choice of a tool, also of the current one. */
export const toolChosen = new Signal<[tool: string, before: string]>();

/** The pen or line that the stylus' eraser button, and a notebook that is opened, go back to. */
let lastNonEraserTool = "pen_smooth";

const TOASTS: ReadonlyMap<string, string> = new Map([
  ["angle_builder", "Đánh dấu góc: Bấm lần lượt 3 điểm (Điểm cạnh 1 → Đỉnh góc → Điểm cạnh 2)"],
  ["segment_builder", "Nối đoạn / Thiết diện: Kéo nối giữa các Đỉnh hoặc Trung điểm trên hình!"],
]);

const LEAVES_NOTHING: ReadonlySet<string> = new Set(["eraser", "pan", "laser", "select", "lasso"]);

/** Whether the tool puts something on the page. */
export const leavesSomething = (tool: string): boolean => !LEAVES_NOTHING.has(tool);

const drawsInk = (tool: string): boolean => isPen(tool) || tool === "line_tool";
const hasWidth = (tool: string): boolean => drawsInk(tool) || tool === "shape" || tool === "segment_builder";

export function setActiveTool(toolName: string): void {
  const tool = mayEdit() ? toolName : "pan";
  if (tool !== "text_note") settleText.send();
  const before = state.tool;
  state.tool = tool;
  if (drawsInk(tool)) lastNonEraserTool = tool;
  if (tool !== "lasso" && tool !== "select") state.multi = null;
  state.crop = null;
  swapHighlighterColor(before, tool);
  if (hasWidth(tool)) state.lineWidth = state.toolWidths[widthBucket(tool)];
  updateCanvasCursor();
  state.angleBuildSteps = [];
  state.hoverSnap = null;
  markToolButtons();
  const toast = TOASTS.get(tool);
  if (toast) showToast(toast);
  if (tool !== "select") {
    state.selectedId = null;
    selectionChanged.send();
  }
  toolChosen.send(tool, before);
  settingsChanged.send();
  requestOverlayRender();
}

/** The highlighter keeps a colour of its own; the pens get theirs back after it. */
function swapHighlighterColor(before: string, tool: string): void {
  const wasHighlighter = before === "pen_highlighter";
  if (tool === "pen_highlighter") {
    if (!wasHighlighter) state.penColor = state.color;
    state.color = state.highlighterColor;
  } else if (wasHighlighter) {
    state.color = state.penColor;
  }
}

/** For a notebook that was just opened: what one writes into it stays. Who reads one after the other keeps the hand. */
export function takeWritingTool(): void {
  const isReading = state.tool === "pan" && state.objects.length > 0;
  if (!isReading && !leavesSomething(state.tool)) setActiveTool(lastNonEraserTool);
}

const toolButtons = (): NodeListOf<HTMLElement> => document.querySelectorAll("[data-tool]");

/** The phone layout and the native bridge read the current tool from these marks. */
function markToolButtons(): void {
  for (const button of toolButtons()) setPressed(button, button.dataset.tool === state.tool);
  setPressed(findId("btnPenExtra"), isPen(state.tool) && !isMainPen(state.tool));
}

/** Switches between the eraser and the last pen. */
export function toggleStylusEraser(): void {
  if (!mayEdit()) return;
  if (state.tool === "eraser") {
    setActiveTool(lastNonEraserTool);
    showToast("\u270F\uFE0F Đã quay lại Bút viết");
  } else {
    setActiveTool("eraser");
    showToast("🧽 Đã chuyển sang Tẩy (nút sườn bút)");
  }
}

declare global {
  interface Window {
    TavStylus?: typeof TavStylus;
  }
}

export const TavStylus = { toggleEraser: toggleStylusEraser };

/** Wires the tool buttons; a tool that nobody has defined has no button to show. */
export function startTools(): void {
  for (const button of toolButtons()) {
    const tool = button.dataset.tool ?? "";
    button.hidden = tool !== "pan" && !toolRow(tool);
    button.addEventListener("click", () => {
      closeAllPopovers();
      setActiveTool(tool);
    });
  }
  markToolButtons();
}
