/**
 * The board's tools on a phone: a dock under the thumb, a sheet with what can be put into the
 * notebook, and one with the rest. They hold no commands of their own, but press the buttons
 * that the board has.
 */
import ellipsis from "lucide-static/icons/ellipsis.svg?raw";
import eraser from "lucide-static/icons/eraser.svg?raw";
import pointer from "lucide-static/icons/mouse-pointer-2.svg?raw";
import pen from "lucide-static/icons/pen-line.svg?raw";
import plus from "lucide-static/icons/square-plus.svg?raw";
import letter from "lucide-static/icons/type.svg?raw";
import { isPen } from "../board/core/ink/pens";
import { selectionChanged, settingsChanged, state } from "../board/core/state";
import { resolveInkColor } from "../board/core/style";
import { setFocusMode } from "../board/input/modes";
import { closeAllPopovers } from "../board/input/popovers";
import { setSwitch } from "../board/input/preferences";
import { setActiveTool, toolChosen } from "../board/input/tools";
import { byId, el, findId, setPressed } from "../common/el";
import { icon, iconButton } from "../common/icon";
import { clamp } from "../common/number";
import { buildSheet, openSheet, type SheetItem } from "./phone-sheet";
import "./phone.css";

const choosing = (tool: string) => ({
  isOn: () => state.tool === tool,
  run: () => document.querySelector<HTMLElement>(`[data-tool="${tool}"]`)?.click(),
});

/** Presses a button of the board. One whose feature isn't there is left out of the sheet. */
const pressing = (sign: string, label: string, id: string): SheetItem & { id: string } => ({
  sign,
  label,
  id,
  run: () => findId(id)?.click(),
});

const INSERT = [
  pressing("🔺", "Hình 2D", "btnSideFig2D"),
  pressing("🧊", "Hình 3D", "btnSideFig3D"),
  pressing("📍", "Toạ độ Oxy", "btnSideOxy"),
  pressing("🧭", "Toạ độ Oxyz", "btnSideOxyz"),
  pressing("✨", "Đề → Hình", "btnSideProblemFig"),
  pressing("📈", "Đồ thị", "btnOpenGraphModal"),
  pressing("▦", "Bảng", "btnOpenTable"),
  pressing("🧮", "Máy tính", "btnOpenCalc"),
  pressing("🖼️", "Ảnh đề bài", "btnImportImg"),
  pressing("📑", "PDF bên cạnh", "btnSplitPdf"),
  pressing("😊", "Nhãn dán", "btnStickers"),
  pressing("⚛️", "Vật lý", "btnOptics"),
  pressing("📏", "Thước kẻ", "btnToggleRuler"),
  pressing("📐", "Thước đo độ", "btnToggleProtractor"),
];

const MORE: readonly SheetItem[] = [
  pressing("🗂️", "Quản lý trang", "btnPages"),
  pressing("📄", "Loại trang giấy", "btnPaperPick"),
  pressing("➕", "Thêm trang", "btnAddPage"),
  { sign: "🔷", label: "Vẽ hình", ...choosing("sshape") },
  { sign: "🔴", label: "Bút laser", ...choosing("laser") },
  { sign: "✋", label: "Kéo trang", ...choosing("pan") },
  pressing("⬇️", "Lưu PDF", "btnExportPdf"),
  pressing("🗑️", "Làm mới trang", "btnClearAll"),
  { ...pressing("✍️", "Chỉ viết bằng bút", "btnPenOnly"), isOn: () => state.penOnly },
  {
    sign: "✌️",
    label: "Cử chỉ 2/3 ngón",
    isOn: () => state.touchGestures,
    run: () => setSwitch("touchGestures", !state.touchGestures),
  },
  {
    sign: "🧘",
    label: "Tập trung / Đọc",
    isOn: () => state.focusMode,
    run: () => setFocusMode(!state.focusMode),
  },
  { sign: "➰", label: "Chọn vùng (Lasso)", ...choosing("lasso") },
  pressing("🌓", "Giao diện sáng / tối", "btnTheme"),
];

/** Only the apps have it. */
const SCREEN = pressing("📺", "Màn hình", "btnScreenMenu");

const openInsert = (): void =>
  openSheet(
    "Chèn vào vở",
    INSERT.filter(({ id }) => findId(id)?.hidden === false),
  );

/** What a host page has put into the side bar, which a phone doesn't show. */
const hostItems = (): SheetItem[] =>
  [...document.querySelectorAll<HTMLElement>(".host-btn")].map((button) => ({
    sign: "📖",
    label: button.title,
    run: () => button.click(),
  }));

const openMore = (): void =>
  openSheet("Thêm", [...MORE, ...(findId(SCREEN.id) ? [SCREEN] : []), ...hostItems()]);

let lastPen = "pen_smooth";

toolChosen.connect((tool) => {
  if (isPen(tool)) lastPen = tool;
});

/** Back to the pen, and with the pen in the hand to the other pens. */
function pressPen(): void {
  if (isPen(state.tool)) {
    byId("btnPenExtra").click();
    return;
  }
  closeAllPopovers();
  setActiveTool(lastPen);
}

// The bar with colour and width

const STYLE_OPEN = "m-style-open";

const isStyleOpen = (): boolean => document.body.classList.contains(STYLE_OPEN);

function showStyleBar(on: boolean): void {
  document.body.classList.toggle(STYLE_OPEN, on);
  syncDock();
}

export const closeStyleBar = (): void => showStyleBar(false);

// The dock

const SEGMENT =
  '<svg viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="2" stroke-linecap="round">' +
  '<circle cx="5" cy="19" r="2" /><circle cx="19" cy="5" r="2" /><path d="M6.5 17.5l11-11" /></svg>';

const dot = el("span", { class: "m-dot" });

interface DockRow {
  role: string;
  label: string;
  drawing: SVGSVGElement | HTMLElement;
  /** Missing where a press only opens something. */
  isOn?: () => boolean;
  run: () => void;
}

const ROWS: readonly DockRow[] = [
  { role: "pen", label: "Bút", drawing: icon(pen), isOn: () => isPen(state.tool), run: pressPen },
  { role: "eraser", label: "Tẩy", drawing: icon(eraser), ...choosing("eraser") },
  { role: "line", label: "Kẻ", drawing: icon(SEGMENT), ...choosing("line_tool") },
  { role: "style", label: "Màu", drawing: dot, isOn: isStyleOpen, run: closeAllPopovers },
  { role: "select", label: "Chọn", drawing: icon(pointer), ...choosing("select") },
  { role: "text", label: "Chữ", drawing: icon(letter), ...choosing("text_note") },
  { role: "insert", label: "Chèn", drawing: icon(plus), run: openInsert },
];

const buttons = new Map(
  ROWS.map(({ role, label, drawing, run }) => [
    role,
    el(
      "button",
      {
        class: "m-btn",
        dataset: { m: role },
        onclick: () => {
          // Only its own button opens the bar, and every button closes it.
          showStyleBar(role === "style" && !isStyleOpen());
          run();
        },
      },
      el("span", { class: "m-icon" }, drawing),
      label,
    ),
  ]),
);

/** The dot has the colour that the bar shows, and grows with the width of the line. */
function showInk(): void {
  const swatch = document.querySelector<HTMLElement>("#colorPalette .active");
  const color = swatch?.dataset.color ?? byId<HTMLInputElement>("customColorPicker").value;
  const width = Number(byId<HTMLInputElement>("strokeWidthSlider").value);
  const size = `${clamp(Math.round(14 + (width - 1) * 0.9), 14, 26)}px`;
  Object.assign(dot.style, { backgroundColor: resolveInkColor(color), width: size, height: size });
}

let dock: HTMLElement | undefined;

export function syncDock(): void {
  if (!dock) return;
  for (const { role, isOn } of ROWS) if (isOn) setPressed(buttons.get(role), isOn());
  // Some tools have nothing to set.
  buttons.get("style")?.toggleAttribute("disabled", byId("bottomBar").classList.contains("bar-hidden"));
  showInk();
}

/** After the bar, whose values it shows. */
const syncDockLater = (): void => queueMicrotask(syncDock);

/** Built when the window is first a phone's; the style sheet shows it only while it is one. */
export function buildDock(): void {
  if (dock) return;
  dock = el("nav", { id: "mDock", attrs: { "aria-label": "Công cụ" } }, ...buttons.values());
  document.body.append(dock);
  buildSheet();
  const more = iconButton("Thêm", ellipsis, openMore);
  more.id = "mMore";
  document.querySelector(".topbar-right")?.append(more);
  // An open text box keeps the focus, and with it its keyboard.
  for (const press of ["pointerdown", "mousedown"] as const) {
    buttons.get("style")?.addEventListener(press, (event) => event.preventDefault());
  }
  settingsChanged.connect(syncDockLater);
  selectionChanged.connect(syncDockLater);
}
