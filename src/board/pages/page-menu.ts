/** The menu on a card of the page panel: what can be done with that page. */
import bookmark from "lucide-static/icons/bookmark.svg?raw";
import clipboardPaste from "lucide-static/icons/clipboard-paste.svg?raw";
import copy from "lucide-static/icons/copy.svg?raw";
import copyPlus from "lucide-static/icons/copy-plus.svg?raw";
import eraser from "lucide-static/icons/eraser.svg?raw";
import filePlus from "lucide-static/icons/file-plus.svg?raw";
import panelLeft from "lucide-static/icons/panel-left.svg?raw";
import panelTop from "lucide-static/icons/panel-top.svg?raw";
import rotate from "lucide-static/icons/rotate-cw.svg?raw";
import trash from "lucide-static/icons/trash-2.svg?raw";
import { el } from "../../common/el";
import { icon } from "../../common/icon";
import { fitInto } from "../../common/number";
import { onPressElsewhere } from "../../common/presses";
import { isDocPage } from "../core/model";
import { copyPage, objectsOnPage, pageClip, toggleBookmark } from "../core/page-edits";
import { mayEdit, state } from "../core/state";
import { reflowDocObjects } from "../documents/doc-pages";
import { closeAllPopovers } from "../input/popovers";
import { clearPage, deletePage, duplicatePage, insertPageAfter, pastePage, rotatePage } from "./page-ops";

/**
 * `run` gets the zero-based page index, which is one less than the number on the card.
 */
interface Item {
  id: string;
  label: string;
  drawing?: string;
  danger?: boolean;
  run(page: number): void;
}

/** Items that a press on this one shows and hides. */
interface Group {
  id: string;
  label: string;
  drawing: string;
  items: readonly Item[];
}

/**
 * `drawEntry` tells the kinds apart by the string and by the presence of `run`, so a group must
 * never get a `run` of its own.
 */
type Entry = Item | Group | "separator";

/**
 * Turns add to the one the page already has: a page at 270° turned right by 90° reaches 360°,
 * which `rotatePage` stores as upright.
 */
const TURNS: Group = {
  id: "rot",
  label: "Xoay trang này",
  drawing: rotate,
  items: [
    { id: "r90", label: "↻ Xoay phải 90°", run: (page) => rotatePage(page, 90) },
    { id: "r-90", label: "↺ Xoay trái 90°", run: (page) => rotatePage(page, -90) },
    { id: "r180", label: "⟲ Xoay 180°", run: (page) => rotatePage(page, 180) },
  ],
};

/**
 * `pastePage` reads the clip again when chosen, so it pastes what is held then, not what was held
 * when the menu was drawn.
 */
const PASTE: Item = { id: "paste", label: "Dán trang vào sau", drawing: clipboardPaste, run: pastePage };

/** For the pages of an imported document. */
function documentEntries(page: number): Entry[] {
  // The sheets are gathered while the menu is built, and both commands work on that list. Without
  // sheets the separator is left out too.
  const sheets = objectsOnPage(page).filter(isDocPage);
  if (!sheets.length) return [];
  return [
    "separator",
    {
      id: "doc_right",
      label: "Thu gọn PDF chừa lề phải",
      drawing: panelLeft,
      run: () => reflowDocObjects(sheets, "margin_right", 0.55),
    },
    {
      id: "doc_bottom",
      label: "Thu gọn PDF lên nửa trên",
      drawing: panelTop,
      run: () => reflowDocObjects(sheets, "margin_bottom", 0.48),
    },
  ];
}

function entriesFor(page: number): Entry[] {
  const mark: Item = {
    id: "bm",
    label: state.bookmarks.includes(page) ? "Bỏ khỏi Yêu thích" : "Thêm vào Yêu thích",
    drawing: bookmark,
    run: toggleBookmark,
  };
  // Bookmarking is the one entry left when the notebook may not be edited.
  if (!mayEdit()) return [mark];
  return [
    mark,
    { id: "copy", label: "Sao chép trang", drawing: copy, run: copyPage },
    ...(pageClip.held ? [PASTE] : []),
    TURNS,
    "separator",
    { id: "add", label: "Chèn trang trống sau", drawing: filePlus, run: insertPageAfter },
    { id: "dup", label: "Nhân đôi trang", drawing: copyPlus, run: duplicatePage },
    ...documentEntries(page),
    "separator",
    { id: "clear", label: "Xoá nội dung trang", drawing: eraser, danger: true, run: clearPage },
    { id: "del", label: "Xoá trang", drawing: trash, danger: true, run: deletePage },
  ];
}

/**
 * One element serves all cards. It is positioned against its parent, the panel, so it must be
 * placed there before it is opened.
 */
export const pageMenu = el("div", { class: "menu pp-menu", hidden: true, attrs: { role: "menu" } });

/**
 * Keeps its value after closing, so it tells which page is open only together with
 * `pageMenu.hidden`.
 */
let openFor = -1;

export function closePageMenu(): void {
  pageMenu.hidden = true;
}

const button = ({ id, label, drawing, danger }: Omit<Item, "run">, onclick: () => void): HTMLButtonElement =>
  el(
    "button",
    {
      class: danger ? "menu-item danger" : "menu-item",
      dataset: { pm: id },
      attrs: { role: "menuitem" },
      onclick,
    },
    drawing && icon(drawing),
    label,
  );

/**
 * A group calls this again for its items; as those are plain items, the nesting ends after one
 * level.
 */
function drawEntry(entry: Entry, page: number): Node[] {
  if (entry === "separator") return [el("div", { class: "ctx-sep", attrs: { role: "separator" } })];
  if ("run" in entry) {
    const choose = (): void => {
      // The menu is gone before the command starts, so it does not stay open while a command such
      // as `deletePage` waits for an answer.
      closePageMenu();
      entry.run(page);
    };
    return [button(entry, choose)];
  }
  const items = el(
    "div",
    { class: "pp-sub", hidden: true },
    ...entry.items.flatMap((item) => drawEntry(item, page)),
  );
  const opener = button(entry, () => {
    items.hidden = !items.hidden;
    opener.setAttribute("aria-expanded", String(!items.hidden));
    // Unfolding makes the menu taller, so its lower end may now reach out of the panel.
    keepInside();
  });
  opener.setAttribute("aria-expanded", "false");
  opener.append(el("span", { class: "pp-more-sign" }, "›"));
  return [opener, items];
}

/** Moves the menu up as far as it would reach out of the panel. */
function keepInside(wish = pageMenu.offsetTop): void {
  // The default wish is the present top, so a call without an argument starts from where the menu
  // already is.
  const room = pageMenu.parentElement?.clientHeight ?? 0;
  pageMenu.style.top = `${fitInto(room, pageMenu.offsetHeight, wish)}px`;
}

/** Opens the menu below a card's button; a second press on the button closes it. */
export function togglePageMenu(page: number, below: HTMLElement): void {
  // Read before the popovers are closed, since closing hides the menu and a second press would
  // then look like a first one.
  const wasOpen = !pageMenu.hidden && openFor === page;
  closeAllPopovers();
  if (wasOpen) return;
  openFor = page;
  // Built afresh at each opening, so the bookmark label, the paste entry and the document entries
  // fit the present state.
  pageMenu.replaceChildren(...entriesFor(page).flatMap((entry) => drawEntry(entry, page)));
  // Must come before the measuring below: an element that is not displayed has a width and height
  // of 0.
  pageMenu.hidden = false;
  const panel = pageMenu.parentElement?.getBoundingClientRect();
  const { right, bottom } = below.getBoundingClientRect();
  if (!panel) return;
  const { offsetWidth: width } = pageMenu;
  // Lines up the right edges of menu and button, in panel coordinates. With the panel at 100, the
  // button ending at 380 and a menu 200 wide, the wish is 380 - 100 - 200 = 80.
  pageMenu.style.left = `${fitInto(panel.width, width, right - panel.left - width)}px`;
  keepInside(bottom - panel.top + 4);
}

/**
 * The chevrons are excepted because a press on one would otherwise close the menu first, and the
 * click that follows would open it again.
 */
export const watchPageMenu = (): void => onPressElsewhere(".pp-menu, .pp-chev", closePageMenu);
