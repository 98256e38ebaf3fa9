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
import { selectionChanged, settingsChanged, state } from "../board/core/state";
import { resolveInkColor } from "../board/core/style";
import { setFocusMode } from "../board/editing/modes";
import { isPen } from "../board/editing/pens";
import { closeAllPopovers } from "../board/editing/popovers";
import { setSwitch } from "../board/editing/preferences";
import { setActiveTool, toolChosen } from "../board/editing/tools";
import { byId, el, findId } from "../common/el";
import { icon, iconButton } from "../common/icon";
import { clamp } from "../common/number";
import { buildSheet, openSheet, type SheetItem } from "./phone-sheet";
import "./phone.css";

const toolButton = (tool: string): HTMLElement | null => document.querySelector(`[data-tool="${tool}"]`);

/** Presses a button of the board. One whose feature isn't there is left out of the sheet. */
const pressing = (sign: string, label: string, id: string): SheetItem & { id: string } => ({
  sign,
  label,
  id,
  run: () => findId(id)?.click(),
});

const choosing = (sign: string, label: string, tool: string): SheetItem => ({
  sign,
  label,
  isOn: () => state.tool === tool,
  run: () => toolButton(tool)?.click(),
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
  choosing("🔷", "Vẽ hình", "sshape"),
  choosing("🔴", "Bút laser", "laser"),
  choosing("✋", "Kéo trang", "pan"),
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
  choosing("➰", "Chọn vùng (Lasso)", "lasso"),
  pressing("🌓", "Giao diện sáng / tối", "btnTheme"),
];

const openInsert = (): void =>
  openSheet(
    "Chèn vào vở",
    INSERT.filter(({ id }) => findId(id)?.hidden === false),
  );

const openMore = (): void => openSheet("Thêm", MORE);

let lastPen = "pen_smooth";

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

function showStyleBar(on: boolean): void {
  document.body.classList.toggle(STYLE_OPEN, on);
  syncDock();
}

export const closeStyleBar = (): void => showStyleBar(false);

function toggleStyleBar(): void {
  closeAllPopovers();
  showStyleBar(!document.body.classList.contains(STYLE_OPEN));
}

// The dock

interface DockRow {
  role: string;
  label: string;
  drawing: SVGSVGElement | HTMLElement;
  /** The tool that it chooses, or what else it does. */
  press: string | (() => void);
}

const SEGMENT =
  '<svg viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="2" stroke-linecap="round">' +
  '<circle cx="5" cy="19" r="2" /><circle cx="19" cy="5" r="2" /><path d="M6.5 17.5l11-11" /></svg>';

const dot = el("span", { class: "m-dot" });

const ROWS: readonly DockRow[] = [
  { role: "pen", label: "Bút", drawing: icon(pen), press: pressPen },
  { role: "eraser", label: "Tẩy", drawing: icon(eraser), press: "eraser" },
  { role: "line", label: "Kẻ", drawing: icon(SEGMENT), press: "line_tool" },
  { role: "style", label: "Màu", drawing: dot, press: toggleStyleBar },
  { role: "select", label: "Chọn", drawing: icon(pointer), press: "select" },
  { role: "text", label: "Chữ", drawing: icon(letter), press: "text_note" },
  { role: "insert", label: "Chèn", drawing: icon(plus), press: openInsert },
];

const buttons = ROWS.map(({ role, label, drawing, press }) =>
  el(
    "button",
    {
      type: "button",
      class: "m-btn",
      dataset: { m: role },
      onclick: () => {
        if (press !== toggleStyleBar) closeStyleBar();
        if (typeof press === "string") toolButton(press)?.click();
        else press();
      },
    },
    el("span", { class: "m-icon" }, drawing),
    label,
  ),
);

/** Some tools have nothing to set. */
const styleButton = buttons[ROWS.findIndex(({ press }) => press === toggleStyleBar)];

/** Whether the row is on; undefined for one that only opens something. */
function isActive({ press }: DockRow): boolean | undefined {
  if (press === openInsert) return undefined;
  if (press === toggleStyleBar) return document.body.classList.contains(STYLE_OPEN);
  return press === pressPen ? isPen(state.tool) : press === state.tool;
}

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
  ROWS.forEach((row, i) => {
    const on = isActive(row);
    if (on === undefined) return;
    buttons[i]?.classList.toggle("active", on);
    buttons[i]?.setAttribute("aria-pressed", String(on));
  });
  if (styleButton) styleButton.disabled = byId("bottomBar").classList.contains("bar-hidden");
  showInk();
}

/** After the bar, whose values it shows. */
const syncDockLater = (): void => queueMicrotask(syncDock);

/** Built when the window is first a phone's; the style sheet shows it only while it is one. */
export function buildDock(): void {
  if (dock) return;
  dock = el("nav", { id: "mDock", attrs: { "aria-label": "Công cụ" } }, ...buttons);
  document.body.append(dock);
  buildSheet();
  const more = iconButton("Thêm", ellipsis, openMore);
  more.id = "mMore";
  document.querySelector(".topbar-right")?.append(more);
  // An open text box keeps the focus, and with it its keyboard.
  for (const press of ["pointerdown", "mousedown"] as const) {
    styleButton?.addEventListener(press, (event) => event.preventDefault());
  }
  toolChosen.connect((tool) => {
    if (isPen(tool)) lastPen = tool;
  });
  settingsChanged.connect(syncDockLater);
  selectionChanged.connect(syncDockLater);
}
