/**
 * The popovers from which tools take a setting: the ways to lasso, kinds of lines, tables,
 * dynamic shapes and point names. And the switches of ruler and protractor.
 */

import arrowBoth from "lucide-static/icons/move-diagonal.svg?raw";
import arrowRight from "lucide-static/icons/move-up-right.svg?raw";
import slash from "lucide-static/icons/slash.svg?raw";
import { byId, el, findId } from "../../common/el";
import { icon } from "../../common/icon";
import { readText, writeText } from "../../common/storage";
import { requestOverlayRender } from "../core/changes";
import { getViewSize } from "../core/layout-metrics";
import type { LineArrow } from "../core/model";
import { PAGE_W } from "../core/papers";
import { NATIVE } from "../core/setting";
import { CATALOG, shapeCategory } from "../core/shapes/catalogue";
import { settingsChanged, settleText, state } from "../core/state";
import { showToast } from "../core/toast";
import { closeAllPopovers, placeBelow, togglePopover } from "./popovers";
import { applyArrow } from "./style-edits";
import { setActiveTool, toolChosen } from "./tools";

/**
 * Wires the popovers in which a tool gets its settings, and the buttons of ruler and protractor.
 * Presses write the choice into the shared state, and the sync functions read it back to mark the
 * matching buttons, which are found by their data attributes. The order of start calls matters:
 * startToolPopovers runs before the tool buttons are wired and startPointPopover after them.
 * Tables stay out until offerTables receives something that can insert them.
 */
function markChoice(selector: string, chosen: (button: HTMLElement) => boolean, name = "active"): void {
  for (const button of document.querySelectorAll<HTMLElement>(selector)) {
    button.classList.toggle(name, chosen(button));
  }
}

function onPress(selector: string, press: (button: HTMLElement) => void): void {
  for (const button of document.querySelectorAll<HTMLElement>(selector)) {
    button.addEventListener("click", () => press(button));
  }
}

// Lasso

export function syncLassoUI(): void {
  // The popover and the bar have separate buttons for the same mode, so both sets are marked.
  markChoice("[data-lasso]", ({ dataset }) => dataset.lasso === state.lassoMode);
  markChoice("[data-lasso-bar]", ({ dataset }) => dataset.lassoBar === state.lassoMode);
  findId("btnLasso")?.classList.toggle("lasso-rect", state.lassoMode === "rect");
}

export function setLassoMode(mode: string | undefined): void {
  // Anything but "rect", a missing attribute included, means the free loop.
  state.lassoMode = mode === "rect" ? "rect" : "free";
  writeText("zvLassoMode", state.lassoMode);
  syncLassoUI();
  settingsChanged.send();
  showToast(
    state.lassoMode === "rect"
      ? "Kéo một khung chữ nhật quanh phần cần chọn"
      : "Khoanh một vòng quanh phần cần chọn",
  );
}

/** The first press on the button chooses the lasso, the second offers its modes, the third closes them. */
function pressLasso(): void {
  const popover = byId("popoverLasso");
  // Reads the tool as it was before this press, since this listener runs ahead of the tool
  // button's own. On the first press another tool is still active, so nothing opens.
  const opens = state.tool === "lasso" && !popover.classList.contains("open");
  if (!opens) return;
  syncLassoUI();
  // After the press on the tool has closed all popovers.
  setTimeout(() => openBelow(popover, byId("btnLasso"), 140));
}

function openBelow(popover: HTMLElement, button: HTMLElement, shift: number): void {
  // Opened first, so that placeBelow meets a popover that is already showing.
  popover.classList.add("open");
  placeBelow(popover, button, shift);
}

// Kinds of lines, in the apps

const LINES: readonly [arrow: LineArrow, label: string, drawing: string][] = [
  ["none", "Đường thẳng", slash],
  ["end", "Mũi tên", arrowRight],
  ["both", "Hai đầu mũi tên", arrowBoth],
];

function startLineKinds(): void {
  const button = document.querySelector<HTMLElement>('.pen-dock [data-tool="line_tool"]');
  // Outside the apps, or without the button in the dock, the line tool keeps its plain button.
  if (!button || !NATIVE) return;
  const popover = el("div", { class: "popover line-pop", id: "linePop" });
  document.body.append(popover);
  button.title = "Kẻ đường thẳng / mũi tên: bấm lần nữa để chọn kiểu, giữ Shift bắt góc 15° (Phím 6 / K)";
  const showKind = () => {
    // An arrow kind that isn't in the list falls back to the plain line's drawing.
    const [, , drawing] = LINES.find(([arrow]) => arrow === state.lineArrow) ?? LINES[0]!;
    button.replaceChildren(icon(drawing));
  };
  const choose = (arrow: LineArrow) => {
    popover.classList.remove("open");
    setActiveTool("line_tool");
    applyArrow(arrow);
  };
  // The entries are made anew at each press, so the mark follows the kind that is set at that
  // moment.
  button.addEventListener("click", () => {
    popover.replaceChildren(
      ...LINES.map(([arrow, label, drawing]) =>
        el(
          "button",
          {
            type: "button",
            class: arrow === state.lineArrow ? "menu-item on" : "menu-item",
            dataset: { l: arrow },
            onclick: () => choose(arrow),
          },
          icon(drawing),
          label,
        ),
      ),
    );
    // Waits until the click has been handled, because the press on a tool button closes all
    // popovers and would take this one along.
    setTimeout(() => openBelow(popover, button, 110));
  });
  const closeOutside = ({ target }: Event) => {
    // A press on the button itself is left to its click listener, and one inside the popover to
    // the entries.
    if (target instanceof Node && !popover.contains(target) && !button.contains(target))
      popover.classList.remove("open");
  };
  // In the capture phase, so it hears the press even if the element underneath stops the event
  // from bubbling.
  document.addEventListener("pointerdown", closeOutside, true);
  // The button's drawing follows changes of the setting made elsewhere too; the call after this
  // sets it for the start.
  settingsChanged.connect(showKind);
  showKind();
}

// Tables

/** What puts tables on the page; the popover's button shows once it is there. */
export interface TableInserter {
  preset(name: string): void;
  size(rows: number, columns: number): void;
}

export function offerTables(inserter: TableInserter): void {
  const button = byId("btnOpenTable");
  button.hidden = false;
  button.addEventListener("click", () => {
    // Text that is being edited is settled before the popover takes the focus.
    settleText.send();
    // Goes on only when the press opened the popover; after closing it there is no field to focus.
    if (!togglePopover("popoverTable")) return;
    const rows = byId<HTMLInputElement>("tblRows");
    rows.focus({ preventScroll: true });
    rows.select();
  });
  onPress(".tbl-preset", ({ dataset }) => {
    closeAllPopovers();
    inserter.preset(dataset.preset ?? "");
  });
  // An empty or unreadable field and a 0 all count as 3, while "5" gives 5.
  const count = (id: string) => Number.parseInt(byId<HTMLInputElement>(id).value, 10) || 3;
  byId("btnInsertTable").addEventListener("click", () => {
    // Both fields are read before the popovers close and the inserter takes over.
    const [rows, columns] = [count("tblRows"), count("tblCols")];
    closeAllPopovers();
    inserter.size(rows, columns);
  });
}

// Dynamic shapes and point names

function startShapes(): void {
  byId("btnOpenShapes2D").addEventListener("click", () => togglePopover("popover2D"));
  byId("btnOpenShapes3D").addEventListener("click", () => togglePopover("popover3D"));
  onPress("[data-shape]", (card) => {
    const subtype = card.dataset.shape ?? "";
    // Marks the pressed card and clears the mark on the others, in the 2D and the 3D popover
    // alike.
    markChoice("[data-shape]", (other) => other === card, "selected");
    // Set before the tool is chosen, because the toolChosen listener below reads it to find the
    // category.
    state.currentShapeSubtype = subtype;
    setActiveTool("shape");
    closeAllPopovers();
    showToast(`Đã chọn ${CATALOG[subtype]?.name ?? ""} — Kéo chuột trên trang vở để vẽ!`);
  });
  const [labels2D, labels3D] = [byId<HTMLInputElement>("chk2DLabels"), byId<HTMLInputElement>("chk3DLabels")];
  labels2D.addEventListener("change", () => {
    state.auto2DLabels = labels2D.checked;
  });
  labels3D.addEventListener("change", () => {
    state.auto3DLabels = labels3D.checked;
  });
  toolChosen.connect((tool) => {
    // Another tool gives null, which takes the mark off both buttons; a shape marks at most one.
    const category = tool === "shape" ? shapeCategory(state.currentShapeSubtype) : null;
    byId("btnOpenShapes2D").classList.toggle("active", category === "2d");
    byId("btnOpenShapes3D").classList.toggle("active", category === "3d");
  });
}

export const syncPointChipSelection = (): void =>
  markChoice("#pointChipList [data-pt]", ({ dataset }) => dataset.pt === state.currentPointName);

function startPointNames(): void {
  onPress("#pointChipList [data-pt]", ({ dataset }) => {
    // Only the name is kept here; the tool stays as it is.
    state.currentPointName = dataset.pt ?? "";
    syncPointChipSelection();
  });
  // Adds the class without toggling, so a further press leaves the popover open. Its closing
  // button removes the class.
  byId("btnPointBuilder").addEventListener("click", () => byId("popoverPointLabel").classList.add("open"));
  syncPointChipSelection();
}

// Ruler and protractor

interface Instrument {
  name: "ruler" | "protractor";
  button: string;
  /** How far down the view it appears. */
  height: number;
  toast: string;
}

const RULER: Instrument = {
  name: "ruler",
  button: "btnToggleRuler",
  height: 0.45,
  toast: "Đã bật Thước kẻ: Kéo bút sát mép thước để kẻ thẳng & đo cm!",
};
const PROTRACTOR: Instrument = {
  name: "protractor",
  button: "btnToggleProtractor",
  height: 0.52,
  toast: "Đã bật Thước đo độ: Kéo chấm cam để đo góc!",
};

/**
 * Changes the instrument's object in state in place. It is put in position each time it is shown,
 * so one that was left far up the notebook reappears in view.
 */
function toggleInstrument({ name, button, height, toast }: Instrument): void {
  const instrument = state[name];
  instrument.visible = !instrument.visible;
  if (instrument.visible) {
    instrument.x = PAGE_W / 2;
    // The share of the view is in screen pixels, and dividing by the zoom turns it into page
    // units. With scrollY 300, a view 800 high and zoom 2, the ruler lands at 300 + 360 / 2 = 480.
    instrument.y = state.scrollY + (height * getViewSize().h) / state.zoom;
    showToast(toast);
  }
  findId(button)?.classList.toggle("toggle-on", instrument.visible);
  // Needed for hiding as well, or the instrument would stay drawn.
  requestOverlayRender();
}

export const toggleRuler = (): void => toggleInstrument(RULER);
export const toggleProtractor = (): void => toggleInstrument(PROTRACTOR);

/** To be called before the tool buttons are wired: the lasso's own press comes first. */
export function startToolPopovers(): void {
  // Restored directly and not through setLassoMode, which would show a toast at every start.
  // Anything stored other than "rect" gives the free loop.
  state.lassoMode = readText("zvLassoMode") === "rect" ? "rect" : "free";
  byId("btnLasso").addEventListener("click", pressLasso);
  onPress("[data-lasso]", ({ dataset }) => {
    setLassoMode(dataset.lasso);
    byId("popoverLasso").classList.remove("open");
  });
  onPress("[data-lasso-bar]", ({ dataset }) => setLassoMode(dataset.lassoBar));
  // Each closing button names the id of its popover in data-close; an id that isn't on the page is
  // passed over.
  onPress(".popover-close", ({ dataset }) => findId(dataset.close ?? "")?.classList.remove("open"));
  startLineKinds();
  startShapes();
  byId("btnToggleRuler").addEventListener("click", toggleRuler);
  byId("btnToggleProtractor").addEventListener("click", toggleProtractor);
  syncLassoUI();
}

/** To be called after the tool buttons are wired, whose press closes all popovers. */
export function startPointPopover(): void {
  startPointNames();
}
