/**
 * The only bar while the board is shown to a class: in projector mode with the pens at the top,
 * in a slide show with the pages at the bottom, where it fades while nobody needs it.
 */
import { el, setPressed } from "../../common/el";
import { undo } from "../core/history";
import { goPage } from "../core/page-flip";
import { settingsChanged, state } from "../core/state";
import { getCurrentVisiblePageIndex } from "../core/view";
import { visiblePageChanged } from "../core/view-ui";
import { setActiveTool } from "../input/tools";
import { applyColor } from "../selection/style-edits";
import "./projector-bar.css";

/**
 * One toolbar element serves both modes. Showing it builds the mode's buttons afresh, and those
 * that can be in use enter a list on the way, which is gone through at each change of the settings
 * or the visible page to mark them. The bar's class name carries the state: the mode while it is
 * shown, with `sleep` added once it has been left alone, and empty while it is hidden. What
 * leaving means is up to the caller, whose function the exit button runs.
 */
type BarMode = "proj" | "show";

/** A button that is marked while what it chooses is in use. */
interface Choice {
  button: HTMLElement;
  isOn(): boolean;
}

const COLORS = [
  ["#111827", "Đen"],
  ["#dc2626", "Đỏ"],
  ["#1d4ed8", "Xanh"],
  ["#15803d", "Xanh lá"],
] as const;

const bar = el("div", { id: "projBar", attrs: { role: "toolbar", "aria-label": "Trình chiếu" } });
const pageText = el("span", { class: "bar-value" });
let choices: Choice[] = [];

/** A sign alone is named by its title. */
const button = (text: string, title: string, onclick: () => void): HTMLElement =>
  el("button", { class: "seg-btn", title, ariaLabel: /\p{L}/u.test(text) ? null : title, onclick }, text);

/**
 * Hands the element back, so that a button can be enlisted right where the bar's children are
 * listed.
 */
function choice(element: HTMLElement, isOn: () => boolean): HTMLElement {
  choices.push({ button: element, isOn });
  return element;
}

const toolButton = (text: string, title: string, tool: string): HTMLElement =>
  choice(
    button(text, title, () => setActiveTool(tool)),
    () => state.tool === tool,
  );

const colorButton = (color: string, title: string): HTMLElement => {
  const swatch = el("button", {
    class: color === "#111827" ? "color-swatch main-ink" : "color-swatch",
    title,
    onclick: () => applyColor(color),
  });
  if (!swatch.classList.contains("main-ink")) swatch.style.setProperty("--swatch", color);
  // Only the state's side is put in lower case, so COLORS must be written that way: `#DC2626` in
  // the state marks the swatch `#dc2626`.
  return choice(swatch, () => state.color.toLowerCase() === color);
};

const separator = (): HTMLElement => el("span", { class: "dock-sep" });

/**
 * Not limited here: a step back from the first page asks goPage for index -1.
 */
const flip = (pages: number): void => goPage(getCurrentVisiblePageIndex() + pages);

const fill: Record<BarMode, (leave: () => void) => HTMLElement[]> = {
  proj: (leave) => [
    toolButton("✏️", "Bút", "pen_smooth"),
    toolButton("🖍️", "Bút dạ quang", "pen_highlighter"),
    toolButton("🧽", "Tẩy", "eraser"),
    toolButton("🔴", "Bút laser", "laser"),
    toolButton("👆", "Chọn / kéo", "select"),
    ...COLORS.map(([color, name]) => colorButton(color, name)),
    button("↶", "Hoàn tác", undo),
    button("✕ Thoát", "Hiện lại thanh công cụ (Esc)", leave),
  ],
  show: (leave) => [
    button("◀", "Trang trước (←)", () => flip(-1)),
    pageText,
    button("▶", "Trang sau (→)", () => flip(1)),
    separator(),
    toolButton("🔴 Laser", "Bút laser", "laser"),
    toolButton("✏️ Bút", "Viết lên trang", "pen_smooth"),
    button("✕ Thoát", "Thoát trình chiếu (Esc)", leave),
  ],
};

function update(): void {
  if (!bar.className) return;
  for (const { button, isOn } of choices) setPressed(button, isOn());
  pageText.textContent = `${getCurrentVisiblePageIndex() + 1} / ${state.pageCount}`;
}

export function showBar(mode: BarMode, leave: () => void): void {
  // Emptied before the filling, which adds to it; otherwise the buttons of the last showing would
  // pile up in the list.
  choices = [];
  bar.replaceChildren(...fill[mode](leave));
  // Must come before update, which does nothing while the class is empty. It also drops a `sleep`
  // left from before.
  bar.className = mode;
  update();
}

export function hideBar(): void {
  // A timer left running would add `sleep` to the empty class, and update would take the hidden
  // bar for a shown one.
  clearTimeout(falling);
  bar.className = "";
}

const AWAKE_MS = 2600;
let falling: ReturnType<typeof setTimeout> | undefined;

/** Shows the bar until nothing has moved for a while. */
export function wakeBar(): void {
  bar.classList.remove("sleep");
  clearTimeout(falling);
  falling = setTimeout(() => bar.classList.add("sleep"), AWAKE_MS);
}

export function startProjectorBar(): void {
  document.body.append(bar);
  settingsChanged.connect(update);
  visiblePageChanged.connect(update);
}
