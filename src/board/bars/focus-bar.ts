/** The only bar in focus mode: quick pens and history while writing, the page number while reading. */
import redoDrawing from "lucide-static/icons/redo-2.svg?raw";
import undoDrawing from "lucide-static/icons/undo-2.svg?raw";
import { byId, el } from "../../common/el";
import { iconButton } from "../../common/icon";
import { redo, undo } from "../core/history";
import { state } from "../core/state";
import { visiblePageChanged } from "../core/view-ui";
import { setFocusMode, setReadingMode } from "../input/modes";
import { quickPenControls, syncQuickBars } from "./quick-pens";

/**
 * The name goes into data-fact, which tells the pills apart without relying on their visible text.
 */
const pill = (text: string, onclick: () => void, name: string): HTMLElement =>
  el("button", { class: "seg-btn", dataset: { fact: name }, onclick }, text);

/**
 * Builds both groups once and leaves them in the page; the pills only switch the modes and never
 * touch the bar's own elements. To be called once, since each call would append another bar.
 */
export function startFocusBar(): void {
  const pageText = el("span", { class: "bar-label" });
  document.body.append(
    el(
      "div",
      { id: "focusBar", attrs: { role: "toolbar", "aria-label": "Chế độ Tập trung" } },
      el(
        "div",
        { class: "fb-writing" },
        ...quickPenControls(false),
        iconButton("Hoàn tác", undoDrawing, undo),
        iconButton("Làm lại", redoDrawing, redo),
        pill("📖 Chỉ đọc", () => setReadingMode(true), "read"),
      ),
      el(
        "div",
        { class: "fb-reading" },
        pageText,
        pill("✍ Viết lại", () => setReadingMode(false), "write"),
      ),
      pill("✕ Thoát", () => setFocusMode(false), "exit"),
    ),
  );
  // Pages count from 0, so page 0 of 12 reads "Trang 1 / 12". The text stays empty until the first
  // signal.
  visiblePageChanged.connect((page) => {
    pageText.textContent = `Trang ${page + 1} / ${state.pageCount}`;
  });
  const button = byId("btnFocusMode");
  button.hidden = false;
  // The mode is read at the press, so the button also works after focus mode was left through the
  // bar.
  button.addEventListener("click", () => setFocusMode(!state.focusMode));
  syncQuickBars();
}
