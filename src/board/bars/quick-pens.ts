/**
 * Four pens to go back to with one tap, each with its colour and width. A long press puts
 * the pen in the hand into the slot.
 */
import eraser from "lucide-static/icons/eraser.svg?raw";
import { el, setPressed } from "../../common/el";
import { iconButton } from "../../common/icon";
import { clamp } from "../../common/number";
import { readJson, writeJson } from "../../common/storage";
import { isPen, penLabel, widthBucket } from "../core/ink/pens";
import { boardReplaced, session, settingsChanged, state } from "../core/state";
import { resolveInkColor } from "../core/style";
import { showToast } from "../core/toast";
import { leaveReadingMode } from "../input/modes";
import { setActiveTool, toggleStylusEraser } from "../input/tools";
import { applyColor } from "../selection/style-edits";
import "./quick-pens.css";

declare global {
  interface Window {
    __zvSyncQuickBars?: typeof syncQuickBars;
  }
}

interface QuickPenPreset {
  name: string;
  tool: string;
  color: string;
  /** Page units, 1 to 14. */
  width: number;
}

/**
 * The length of this list fixes the number of slots: reading maps over it, and a stored list of
 * another length fails isSlotList.
 */
const DEFAULT_QUICK_PRESETS: readonly QuickPenPreset[] = [
  { name: "Mực chính", tool: "pen_smooth", color: "#111827", width: 2.5 },
  { name: "Bút xanh", tool: "pen_fountain", color: "#1d4ed8", width: 2.5 },
  { name: "Đỏ nhấn", tool: "pen_smooth", color: "#dc2626", width: 3 },
  { name: "Dạ quang", tool: "pen_highlighter", color: "#eab308", width: 5 },
];

const isSlotList = (value: unknown): value is unknown[] =>
  Array.isArray(value) && value.length === DEFAULT_QUICK_PRESETS.length;

/** Stored slots, field by field over the defaults. */
export function readQuickPresets(slots: readonly unknown[]): QuickPenPreset[] {
  const text = (value: unknown, fallback: string): string =>
    typeof value === "string" && value ? value : fallback;
  return DEFAULT_QUICK_PRESETS.map((preset, i) => {
    // Object() turns null and undefined into an empty object, so a missing or broken slot can be
    // taken apart without throwing and ends up as the default.
    const { name, tool, color, width }: Partial<Record<keyof QuickPenPreset, unknown>> = Object(slots[i]);
    // Number(null) and Number("") are both 0, which would pass the finite check below and be
    // clamped to 1. NaN sends them to the default width instead. A numeric string such as "3" is
    // accepted.
    const stored = width === null || width === "" ? Number.NaN : Number(width);
    return {
      name: text(name, preset.name),
      tool: typeof tool === "string" && isPen(tool) ? tool : preset.tool,
      color: text(color, preset.color),
      width: Number.isFinite(stored) ? clamp(stored, 1, 14) : preset.width,
    };
  });
}

/**
 * Read once, when the module loads. After that this array is the truth: saveCurrentToPreset
 * replaces an entry and then writes the whole list back to storage.
 */
const presets = readQuickPresets(readJson("zvQuickPresets", isSlotList, []));

/**
 * Gives out copies, so a caller can't change a slot without saving it.
 */
export const quickPresets = (): QuickPenPreset[] => presets.map((preset) => ({ ...preset }));

/** Widths this near are the same pen. */
const SAME_WIDTH = 0.26;

/** The slot of the pen in the hand, or -1. */
export function activeQuickPresetIndex(): number {
  if (!isPen(state.tool)) return -1;
  // When two slots hold the same pen, the first one counts as active. Colours are compared without
  // regard to case, since "#1D4ED8" and "#1d4ed8" are one colour.
  return presets.findIndex(
    ({ tool, color, width }) =>
      tool === state.tool &&
      color.toLowerCase() === state.color.toLowerCase() &&
      Math.abs(width - state.lineWidth) < SAME_WIDTH,
  );
}

/**
 * Takes up the pen of a slot. The width goes both to the current line width and to the entry that
 * toolWidths keeps for this kind of tool, so the two agree. The signal comes last, so that
 * syncQuickBars sees the tool, colour and width together.
 */
export function applyQuickPreset(index: number): void {
  const preset = presets[index];
  if (!preset || session.embedReadOnly) return;
  leaveReadingMode();
  setActiveTool(preset.tool);
  applyColor(preset.color);
  state.lineWidth = preset.width;
  state.toolWidths[widthBucket(preset.tool)] = preset.width;
  settingsChanged.send();
}

/** Whether the pen in the hand was put into the slot. */
export function saveCurrentToPreset(index: number): boolean {
  const { tool, color, lineWidth: width } = state;
  if (session.embedReadOnly || !isPen(tool)) {
    showToast("Hãy chọn một kiểu bút trước khi lưu vào ô nhanh");
    return false;
  }
  // There is no such slot; saving never makes the list longer.
  if (!presets[index]) return false;
  // A pen without a label is named after its slot, counted from 1: index 0 gives "Bút nhanh 1".
  presets[index] = { name: penLabel(tool) ?? `Bút nhanh ${index + 1}`, tool, color, width };
  writeJson("zvQuickPresets", presets);
  settingsChanged.send();
  showToast(`Đã lưu bút vào ô nhanh #${index + 1}`);
  return true;
}

// On the page

interface SlotView {
  button: HTMLButtonElement;
  dot: HTMLElement;
  /** Only where pens are also put into the slots. */
  width: HTMLElement | null;
  index: number;
}

/**
 * The controls of all bars are gathered in these two lists, so one call of syncQuickBars brings
 * every bar up to date. Entries are only ever added, as the bars stay for the life of the page.
 */
const slots: SlotView[] = [];
const eraserButtons: HTMLElement[] = [];

const HOLD_MS = 500;

/** A long press saves, and the click that ends it does nothing more. */
function saveOnHold(button: HTMLButtonElement, index: number): void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isSaved = false;
  // Clearing a timer that was never set or has already run does nothing, so this may be called at
  // any time.
  const stop = () => clearTimeout(timer);
  button.addEventListener("pointerdown", (event) => {
    // Each press starts afresh, in case the last one saved but was not followed by a click that
    // reset the flag.
    isSaved = false;
    // The right button needs no timer, because its contextmenu event saves at once.
    if (event.button === 2) return;
    // A second pointer on the same button would otherwise leave the first timer running with
    // nothing to stop it.
    stop();
    timer = setTimeout(() => {
      isSaved = true;
      saveCurrentToPreset(index);
    }, HOLD_MS);
  });
  // Letting go or sliding off before HOLD_MS is over cancels the save.
  for (const end of ["pointerup", "pointercancel", "pointerleave"] as const)
    button.addEventListener(end, stop);
  button.addEventListener("click", () => {
    // The flag is set even when saveCurrentToPreset refuses, so the click after a long press
    // doesn't switch pens in that case either.
    if (!isSaved) applyQuickPreset(index);
    isSaved = false;
  });
  // A long touch can raise this event as well as the timer. If it comes first, stop() cancels the
  // timer; if the timer was first, isSaved prevents a second save.
  button.addEventListener("contextmenu", (event) => {
    event.preventDefault();
    stop();
    if (!isSaved) saveCurrentToPreset(index);
    isSaved = true;
  });
}

/** The four slots and the eraser; every bar gets its own. */
export function quickPenControls(canSave: boolean): HTMLElement[] {
  // Only the positions are used here. Dots, widths and pressed states are left blank until
  // syncQuickBars fills them in, so it has to run after a bar is built.
  const buttons = presets.map((_, index) => {
    const dot = el("span", { class: "qp-dot" });
    const width = canSave ? el("span", { class: "qp-width" }) : null;
    const title = `Bút nhanh ${index + 1}`;
    const button = el("button", { class: "icon-btn qp-slot", title }, dot, width);
    if (canSave) saveOnHold(button, index);
    else button.addEventListener("click", () => applyQuickPreset(index));
    slots.push({ button, dot, width, index });
    return button;
  });
  const rub = iconButton("Chuyển nhanh Bút ↔ Tẩy", eraser, toggleStylusEraser);
  eraserButtons.push(rub);
  return [...buttons, el("span", { class: "dock-sep" }), rub];
}

export function syncQuickBars(): void {
  document.body.classList.toggle("quick-pens-off", !state.showQuickPens);
  const active = activeQuickPresetIndex();
  for (const { button, dot, width, index } of slots) {
    const preset = presets[index];
    if (!preset) continue;
    dot.style.backgroundColor = resolveInkColor(preset.color);
    dot.classList.toggle("flat", preset.tool === "pen_highlighter");
    setPressed(button, index === active);
    // Bars that can't save have no width label and keep their plain title, as the fuller one
    // speaks of the long press.
    if (!width) continue;
    button.title = `${preset.name} (${preset.width}px) · Giữ lâu để lưu bút hiện tại`;
    width.textContent = String(preset.width);
  }
  for (const button of eraserButtons) setPressed(button, state.tool === "eraser");
}

export function startQuickPens(): void {
  const bar = el(
    "div",
    {
      id: "quickPenBar",
      class: "for-stylus not-on-phone",
      attrs: { role: "toolbar", "aria-label": "Bút nhanh" },
    },
    ...quickPenControls(true),
  );
  // Relies on quickPenControls returning the eraser as its last element.
  bar.lastElementChild?.setAttribute("id", "btnQuickEraserToggle");
  document.body.append(bar);
  settingsChanged.connect(syncQuickBars);
  // The main ink follows the paper.
  boardReplaced.connect(syncQuickBars);
  window.__zvSyncQuickBars = syncQuickBars;
  // The first run gives the new buttons their colours; without it they would stay blank until some
  // setting changed.
  syncQuickBars();
}
