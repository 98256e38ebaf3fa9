/**
 * The menu of the secondary click. What it offers for a spot is data (`menuEntries`); the
 * rest of the file puts it on the page. Commands on whole pages come from the layers above.
 */
import alignCenterV from "lucide-static/icons/align-center-horizontal.svg?raw";
import alignCenterH from "lucide-static/icons/align-center-vertical.svg?raw";
import alignBottom from "lucide-static/icons/align-end-horizontal.svg?raw";
import alignRight from "lucide-static/icons/align-end-vertical.svg?raw";
import alignTop from "lucide-static/icons/align-start-horizontal.svg?raw";
import alignLeft from "lucide-static/icons/align-start-vertical.svg?raw";
import { byId, el } from "../../common/el";
import { icon } from "../../common/icon";
import { fitInto } from "../../common/number";
import { onPressElsewhere } from "../../common/presses";
import type { Vec2 } from "../../common/vec2";
import { settleGesture } from "../core/history";
import { type BoardObject, isDocPage } from "../core/model";
import { findTopObjectAt } from "../core/object-geometry";
import { pageRectAt } from "../core/pages";
import { mayEdit, session, settleText, state } from "../core/state";
import { getCurrentVisiblePageIndex, screenToWorld } from "../core/view";
import { reflowDocObjects } from "../documents/doc-pages";
import { abandonInteraction } from "../input/interaction";
import { barrel } from "../input/pointer";
import { closeAllPopovers, setPopover } from "../input/popovers";
import { timeOf } from "../input/samples";
import { setActiveTool } from "../input/tools";
import { above } from "../input/upper-commands";
import {
  type AlignKind,
  alignMultiSelection,
  deleteSelectedObject,
  duplicateSelectedObject,
  reorderSelection,
  toggleLockSelection,
  unlockAllObjects,
} from "../selection/arrange";
import { copySelectionAsPng } from "../selection/copy-png";
import { copySelectedObjects, objectClipboard, pasteInternalObjects } from "../selection/object-clipboard";
import { getSelectedIds } from "../selection/selected";
import { objectsReachingPage, selectAllOnCurrentPage, selectObjects } from "../selection/selection";
import { openFloatingTextEditor } from "../text/text-editor";
import "./context-menu.css";

/**
 * Builds and shows the board's context menu. onContextMenu decides whether a menu is wanted and
 * settles the running gesture, then openCanvasContextMenu selects what lies under the pointer,
 * asks menuEntries for the entries and draws them into one reused element. The selection has to be
 * made first, because most object commands take no argument and act on what is selected. A press
 * on an entry closes the menu before its command runs.
 */
interface MenuItem {
  label: string;
  keys?: string;
  danger?: boolean;
  run(): void;
}

type MenuEntry = MenuItem | "separator" | "align";

const item = (label: string, run: () => void, keys?: string): MenuItem => ({ label, run, keys });

function docPageEntries(object: BoardObject): MenuEntry[] {
  if (!isDocPage(object)) return [];
  // Taken when the menu is built, so the count in the label and the pages that the command changes
  // agree.
  const all = state.objects.filter(isDocPage);
  return [
    "separator",
    item("◧ Thu gọn PDF sang trái (chừa lề phải)", () => reflowDocObjects([object], "margin_right", 0.55)),
    item("⬒ Thu gọn PDF lên trên (chừa nửa dưới)", () => reflowDocObjects([object], "margin_bottom", 0.48)),
    item("⬜ Phóng PDF kín trang", () => reflowDocObjects([object], "full")),
    ...(all.length > 1
      ? [
          item(`◧ Thu gọn tất cả ${all.length} trang PDF sang trái`, () =>
            reflowDocObjects(all, "margin_right", 0.55),
          ),
        ]
      : []),
  ];
}

const lockedCount = (): number => state.objects.filter(({ locked }) => locked).length;

/**
 * The object is handed to the unlock command directly, because selectUnder doesn't select anything
 * when a locked object is on top. The entry for all appears only from two locked objects on.
 */
function lockedEntries(object: BoardObject): MenuEntry[] {
  const count = lockedCount();
  return [
    item("Mở khoá đối tượng", () => toggleLockSelection(object)),
    ...(count > 1 ? [item(`Mở khoá tất cả (${count})`, unlockAllObjects)] : []),
    ...docPageEntries(object),
  ];
}

/**
 * The parameter serves only the document entries; the other commands work on the selection.
 * Aligning is offered only when more than one object is selected.
 */
const objectEntries = (object: BoardObject): MenuEntry[] => [
  item("Sao chép", copySelectedObjects, "Ctrl+C"),
  item("Nhân bản", duplicateSelectedObject, "Ctrl+D"),
  item("Chép ảnh PNG", () => void copySelectionAsPng(), "Ctrl+Shift+C"),
  ...(getSelectedIds().length > 1 ? (["separator", "align"] as const) : []),
  "separator",
  item("Đưa lên trên cùng", () => reorderSelection("front"), "Ctrl+Shift+]"),
  item("Đưa lên một lớp", () => reorderSelection("forward"), "Ctrl+]"),
  item("Đưa xuống một lớp", () => reorderSelection("backward"), "Ctrl+["),
  item("Đưa xuống dưới cùng", () => reorderSelection("back"), "Ctrl+Shift+["),
  "separator",
  item("Khoá vị trí", () => toggleLockSelection(), "Ctrl+Shift+L"),
  { ...item("Xoá", deleteSelectedObject, "Del"), danger: true },
  ...docPageEntries(object),
];

/**
 * For a spot without an object. Pasting needs something held by the object clipboard, text needs a
 * page under the pointer, and unlocking needs at least one locked object anywhere in the notebook.
 */
function paperEntries(screen: Vec2, world: Vec2): MenuEntry[] {
  const type = () => {
    // What was selected would take the style of the new text.
    selectObjects([]);
    openFloatingTextEditor(screen, world);
  };
  // The visible page is looked up when the entry is pressed, not when the menu opens.
  const copyPage = () => void copySelectionAsPng(objectsReachingPage(getCurrentVisiblePageIndex()));
  return [
    ...(objectClipboard.held?.items.length
      ? [item("Dán tại đây", () => pasteInternalObjects(world), "Ctrl+V")]
      : []),
    item("Chọn tất cả trang này", selectAllOnCurrentPage, "Ctrl+A"),
    ...(pageRectAt(world) ? [item("Chèn chữ tại đây", type)] : []),
    item("Chép trang thành PNG", copyPage, "Ctrl+Shift+C"),
    ...(lockedCount() ? (["separator", item("Mở khoá tất cả", unlockAllObjects)] as const) : []),
  ];
}

/** What the menu offers at a spot, from top to bottom. */
function menuEntries(screen: Vec2, world: Vec2): MenuEntry[] {
  const object = findTopObjectAt(world);
  // This lookup can return a locked object, which the one above leaves out.
  const top = findTopObjectAt(world, true);
  const page = pageRectAt(world)?.i;
  // Held in a constant, so that the entry below calls the very command that was checked. It is
  // undefined until the layer above has offered it.
  const { insertPageAfter } = above;
  // A locked object on top wins over an unlocked one beneath it, so the menu concerns what is seen
  // at the spot.
  const own = top?.locked ? lockedEntries(top) : object ? objectEntries(object) : paperEntries(screen, world);
  // Compared with undefined because the first page has index 0. That index is shown as page 1 in
  // the label.
  if (page === undefined || !insertPageAfter) return own;
  return [
    ...own,
    "separator",
    item(`＋ Chèn trang trống sau trang ${page + 1}`, () => insertPageAfter(page)),
  ];
}

/** The commands act on the selection, so what is under the pointer joins it first. */
function selectUnder(world: Vec2): void {
  const object = findTopObjectAt(world);
  // A right click on a member of a multi-selection keeps the whole selection, so that copying or
  // aligning still applies to all of it. Under a locked object nothing is selected.
  if (!object || findTopObjectAt(world, true)?.locked || getSelectedIds().includes(object.id)) return;
  // The lasso can hold a selection too, so it stays; any other tool gives way to the selecting
  // one.
  if (state.tool !== "select" && state.tool !== "lasso") setActiveTool("select");
  selectObjects([object.id]);
}

function openCanvasContextMenu(clientX: number, clientY: number, world: Vec2): void {
  if (!mayEdit()) return;
  closeAllPopovers();
  // Text that is being edited is settled before the selection changes and the spot is examined.
  settleText.send();
  selectUnder(world);
  const menu = byId("canvasCtxMenu");
  // Comes after selectUnder, since the entries depend on how many objects are selected.
  menu.replaceChildren(...menuEntries({ x: clientX, y: clientY }, world).map(drawEntry));
  // Shown before it is measured: a hidden element has an offset size of 0, and the menu would then
  // be placed as if it needed no room.
  menu.hidden = false;
  menu.style.left = `${fitInto(window.innerWidth, menu.offsetWidth, clientX)}px`;
  menu.style.top = `${fitInto(window.innerHeight, menu.offsetHeight, clientY)}px`;
}

export function closeCtxMenu(): void {
  const menu = byId("canvasCtxMenu");
  // Wheel and resize events call this often, mostly with no menu open, so it leaves early.
  if (menu.hidden) return;
  menu.hidden = true;
  menu.replaceChildren();
}

const ALIGN: readonly { kind: AlignKind; title: string; drawing: string }[] = [
  { kind: "left", title: "Căn trái", drawing: alignLeft },
  { kind: "centerH", title: "Căn giữa ngang", drawing: alignCenterH },
  { kind: "right", title: "Căn phải", drawing: alignRight },
  { kind: "top", title: "Căn trên", drawing: alignTop },
  { kind: "centerV", title: "Căn giữa dọc", drawing: alignCenterV },
  { kind: "bottom", title: "Căn dưới", drawing: alignBottom },
];

/**
 * Wraps a command for a button. The click goes no further than the menu, and the menu is gone
 * before the command runs, so a command that opens something of its own doesn't compete with it.
 */
const press = (run: () => void) => (event: Event) => {
  event.stopPropagation();
  closeCtxMenu();
  run();
};

function drawEntry(entry: MenuEntry): HTMLElement {
  if (entry === "separator") return el("div", { class: "ctx-sep", attrs: { role: "separator" } });
  if (entry === "align") {
    // The whole row is a single entry in the menu's data but becomes six buttons, each closing the
    // menu like an ordinary item.
    const buttons = ALIGN.map(({ kind, title, drawing }) =>
      el(
        "button",
        {
          class: "icon-btn",
          title,
          dataset: { align: kind },
          attrs: { role: "menuitem", "aria-label": title },
          onclick: press(() => alignMultiSelection(kind)),
        },
        icon(drawing),
      ),
    );
    return el("div", { class: "ctx-align-row" }, ...buttons);
  }
  const { label, keys, danger, run } = entry;
  return el(
    "button",
    {
      class: danger ? "menu-item ctx-item danger" : "menu-item ctx-item",
      attrs: { role: "menuitem" },
      onclick: press(run),
    },
    el("span", {}, label),
    keys && el("kbd", {}, keys),
  );
}

/** A menu right after the stylus' barrel button was pressed isn't meant. */
const BARREL_MS = 450;

function onContextMenu(event: PointerEvent | MouseEvent): void {
  // Comes before the checks, so the browser's own menu stays away even when this one isn't opened.
  event.preventDefault();
  // Some browsers send a plain MouseEvent here, which has no pointerType.
  const isPen = "pointerType" in event && event.pointerType === "pen";
  // With the barrel pressed at 1000, a menu event at 1300 is ignored (300 is under 450) and one at
  // 1500 passes this check. A pen never opens the menu, and neither does a click while the problem
  // dialog is open.
  if (isPen || timeOf(event) - barrel.pressedAt < BARREL_MS || above.problems?.isOpen()) return;
  // A draft stroke with a single point is only the dot of the press and is dropped. Anything
  // further along is settled, so that it is kept when the menu opens.
  const { draft } = session;
  // A finger that is held still asks for the menu: it leaves no dot.
  if (draft?.type === "stroke" && draft.points.length === 1) abandonInteraction();
  else settleGesture.send();
  const { clientX, clientY } = event;
  openCanvasContextMenu(clientX, clientY, screenToWorld(clientX, clientY));
}

export function startContextMenu(): void {
  const menu = el("div", {
    id: "canvasCtxMenu",
    class: "menu ctx-menu",
    hidden: true,
    attrs: { role: "menu" },
  });
  document.body.append(menu);
  // Registers the menu with the popovers, which learn here how to tell that it is open and how to
  // close it.
  setPopover("canvasCtxMenu", { isOpen: () => !menu.hidden, close: closeCtxMenu });
  const canvas = byId("boardCanvas");
  canvas.addEventListener("contextmenu", onContextMenu);
  // The menu is placed in window coordinates and would stay behind while the page moves beneath
  // it. The listener is passive because it doesn't cancel the scrolling.
  canvas.addEventListener("wheel", closeCtxMenu, { passive: true });
  window.addEventListener("resize", closeCtxMenu);
  onPressElsewhere("#canvasCtxMenu", closeCtxMenu);
}
