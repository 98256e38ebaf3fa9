/**
 * The popovers from which tools take a setting: the ways to lasso, tables, dynamic shapes
 * and point names.
 */
import { byId, findId } from "../../common/el";
import { readText, writeText } from "../../common/storage";
import { requestRender } from "../core/changes";
import { dropSnapshot, pushUndoSnapshot } from "../core/history";
import type { TableObject } from "../core/model";
import { CATALOG, shapeCategory } from "../core/shapes/catalogue";
import { settingsChanged, settleText, state } from "../core/state";
import { showToast } from "../core/toast";
import { closeAllPopovers, openBelow, placeBeside, togglePopover } from "../input/popovers";
import { setActiveTool, toolChosen } from "../input/tools";
import { selectedObject } from "../selection/selected";

/**
 * Sets the class on the buttons that pass the test and takes it off the others in the same pass,
 * so no caller has to clear the earlier choice.
 */
function markChoice(selector: string, chosen: (button: HTMLElement) => boolean, name = "active"): void {
  for (const button of document.querySelectorAll<HTMLElement>(selector)) {
    button.classList.toggle(name, chosen(button));
  }
}

/**
 * Listeners go to the elements that match at the time of the call. A button added to the page
 * later gets none, so the markup has to be there first.
 */
function onPress(selector: string, press: (button: HTMLElement) => void): void {
  for (const button of document.querySelectorAll<HTMLElement>(selector)) {
    button.addEventListener("click", () => press(button));
  }
}

// Lasso

function syncLassoUI(): void {
  markChoice("[data-lasso]", ({ dataset }) => dataset.lasso === state.lassoMode);
  markChoice("[data-lasso-bar]", ({ dataset }) => dataset.lassoBar === state.lassoMode);
  findId("btnLasso")?.classList.toggle("lasso-rect", state.lassoMode === "rect");
}

/**
 * Anything but "rect", a missing attribute included, becomes "free", so only these two values are
 * ever stored. The state is set first because the marks, the listeners and the toast all read it.
 */
function setLassoMode(mode: string | undefined): void {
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
  // This listener runs before the tool button's own, so `state.tool` is still the tool from before
  // the press. Coming from a pen it isn't "lasso" yet, and the first press opens nothing.
  const opens = state.tool === "lasso" && !popover.classList.contains("open");
  if (!opens) return;
  syncLassoUI();
  // After the press on the tool has closed all popovers.
  setTimeout(() => openBelow(popover, byId("btnLasso"), 140));
}

// Tables

/** What makes tables; their buttons show once it is there. */
interface TableMaker {
  insertPreset(name: string): void;
  insert(rows: number, columns: number): void;
  /** Adds or removes rows and columns at the end; false when the table would get too small or large. */
  resize(table: TableObject, rows: number, columns: number): boolean;
}

/**
 * Unhides the table buttons and wires them to the maker. Each call adds its listeners again, so a
 * second call would insert two tables at one press.
 */
export function offerTables(maker: TableMaker): void {
  const button = byId("btnOpenTable");
  button.hidden = false;
  button.addEventListener("click", () => {
    settleText.send();
    // Placing and focusing follow only when the toggle reports that the popover is open now.
    if (!togglePopover("popoverTable")) return;
    placeBeside(byId("popoverTable"), button);
    const rows = byId<HTMLInputElement>("tblRows");
    rows.focus({ preventScroll: true });
    rows.select();
  });
  onPress(".tbl-preset", ({ dataset }) => {
    closeAllPopovers();
    maker.insertPreset(dataset.preset ?? "");
  });
  // An empty field, text that is no number and 0 all give 3; "4.7" gives 4.
  const count = (id: string) => Number.parseInt(byId<HTMLInputElement>(id).value, 10) || 3;
  byId("btnInsertTable").addEventListener("click", () => {
    const [rows, columns] = [count("tblRows"), count("tblCols")];
    closeAllPopovers();
    maker.insert(rows, columns);
  });
  for (const button of document.querySelectorAll<HTMLElement>(".tbl-act")) button.hidden = false;
  onPress(".tbl-act", ({ dataset }) => {
    settleText.send();
    const table = selectedObject();
    // With nothing selected, or something other than a table, the press ends before a snapshot is
    // taken.
    if (table?.type !== "table") return;
    // The snapshot has to be taken before the maker touches the table. When `resize` refuses, it
    // is dropped again; otherwise undo would have a step that changes nothing.
    const snapshot = pushUndoSnapshot();
    if (maker.resize(table, Number(dataset.rows), Number(dataset.cols))) requestRender();
    else dropSnapshot(snapshot);
  });
}

// Dynamic shapes and point names

function startShapes(): void {
  byId("btnOpenShapes2D").addEventListener("click", () => togglePopover("popover2D"));
  byId("btnOpenShapes3D").addEventListener("click", () => togglePopover("popover3D"));
  onPress("[data-shape]", (card) => {
    const subtype = card.dataset.shape ?? "";
    // The selector covers the cards of both popovers, so choosing a 3D shape also takes the mark
    // off a 2D one.
    markChoice("[data-shape]", (other) => other === card, "selected");
    // Must be set before the tool is chosen: the `toolChosen` listener below reads it to decide
    // which of the two buttons lights up.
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
    // For any tool but "shape" the category is null, which equals neither "2d" nor "3d", so both
    // buttons lose their mark.
    const category = tool === "shape" ? shapeCategory(state.currentShapeSubtype) : null;
    byId("btnOpenShapes2D").classList.toggle("active", category === "2d");
    byId("btnOpenShapes3D").classList.toggle("active", category === "3d");
  });
}

/**
 * A current name that has no chip leaves all chips unmarked.
 */
export const syncPointChipSelection = (): void =>
  markChoice("#pointChipList [data-pt]", ({ dataset }) => dataset.pt === state.currentPointName);

/** To be called after the tool buttons are wired, whose press closes all popovers. */
export function startPointPopover(): void {
  onPress("#pointChipList [data-pt]", ({ dataset }) => {
    state.currentPointName = dataset.pt ?? "";
    syncPointChipSelection();
  });
  // Adds the class instead of toggling it: the tool button's listener has just closed all
  // popovers, so a toggle would have nothing to close, and a second press leaves the popover open.
  byId("btnPointBuilder").addEventListener("click", () => byId("popoverPointLabel").classList.add("open"));
  syncPointChipSelection();
}

/** To be called before the tool buttons are wired: the lasso's own press comes first. */
export function startToolPopovers(): void {
  // The stored text is checked like a pressed mode: nothing stored, or an unknown word, gives
  // "free". It is set directly, without the toast and the signal of `setLassoMode`.
  state.lassoMode = readText("zvLassoMode") === "rect" ? "rect" : "free";
  byId("btnLasso").addEventListener("click", pressLasso);
  onPress("[data-lasso]", ({ dataset }) => {
    setLassoMode(dataset.lasso);
    byId("popoverLasso").classList.remove("open");
  });
  onPress("[data-lasso-bar]", ({ dataset }) => setLassoMode(dataset.lassoBar));
  // `data-close` holds the id of the popover to close; an id without an element is passed over.
  onPress(".popover-close", ({ dataset }) => findId(dataset.close ?? "")?.classList.remove("open"));
  startShapes();
  syncLassoUI();
}
