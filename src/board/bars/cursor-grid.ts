/** The popover in which the mouse gets its pen. */
import arrow from "lucide-static/icons/mouse-pointer-2.svg?raw";
import { byId, el } from "../../common/el";
import { icon } from "../../common/icon";
import { showToast } from "../core/toast";
import { defineCursor, updateCanvasCursor } from "../input/cursor";
import { type PenCursor, TavCursors } from "../input/cursors";
import { placeBelow, popoverHead, togglePopover } from "../input/popovers";
import "./cursor-grid.css";

/**
 * One element for the life of the page; only its cards are replaced, so the popover around it
 * never has to be rebuilt.
 */
const grid = el("div", { id: "cursorGrid", class: "card-grid" });

function chooseCursor({ id, name }: PenCursor): void {
  // The choice is stored first, because the cards drawn next ask TavCursors.get() which of them is
  // current.
  TavCursors.set(id);
  renderCursorGrid();
  updateCanvasCursor();
  showToast(`Đã đổi con trỏ: ${name}`);
}

function cursorCard(cursor: PenCursor): HTMLElement {
  const isCurrent = cursor.id === TavCursors.get();
  const picture = TavCursors.preview(cursor.id);
  return el(
    "button",
    {
      class: isCurrent ? "shape-card active" : "shape-card",
      attrs: { "aria-pressed": String(isCurrent) },
      // The press redraws the whole grid, so this card is itself replaced by a new one with the
      // right mark.
      onclick: () => chooseCursor(cursor),
    },
    picture ? el("img", { src: picture, alt: "" }) : icon(arrow, "system-cursor"),
    cursor.name,
  );
}

function renderCursorGrid(): void {
  grid.replaceChildren(...TavCursors.LIST.map(cursorCard));
}

export function startCursorGrid(): void {
  defineCursor("pen", TavCursors.css);
  const popover = el("div", { id: "popoverCursor", class: "popover" }, popoverHead("Con trỏ chuột"), grid);
  document.body.append(popover);
  const button = byId("btnCursorPick");
  button.hidden = false;
  button.addEventListener("click", () => {
    // The cards are drawn through the callback at the toggle, not at start. Placing comes after it
    // and only when the toggle reports true, since half the popover's width can be measured only
    // while it is displayed.
    if (togglePopover("popoverCursor", renderCursorGrid))
      placeBelow(popover, button, popover.offsetWidth / 2);
  });
}
