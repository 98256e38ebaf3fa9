/**
 * Typing on the page: a text or a table cell is opened in the floating box and comes back
 * to the board when the box is committed. A text that is edited again leaves the page
 * meanwhile; `session.pendingTextRestore` keeps it for a change of mind and for saving.
 */

import { consumeKey, isComposing } from "../../common/keys";
import type { Vec2 } from "../../common/vec2";
import { nextId, requestRender } from "../core/changes";
import { normVN } from "../core/fonts";
import { freeBox } from "../core/free-place";
import { dropSnapshot, pushUndoSnapshot } from "../core/history";
import type { BoardObject, TableObject, TextObject } from "../core/model";
import { getObjectBounds } from "../core/object-geometry";
import { keepLinesOnPaper } from "../core/page-edits";
import { pageIdxAtY } from "../core/pages";
import { cloneData, sameData } from "../core/snapshot-copies";
import { selectionChanged, session, settleText, state, type UndoSnapshot } from "../core/state";
import { tableGeometry } from "../core/tables";
import { showToast } from "../core/toast";
import { fromUpright, uprightOn } from "../core/upright";
import { viewToWorld, worldToScreen } from "../core/view";
import { contacts, lifted } from "../input/contacts";
import { editBoard } from "../input/edit";
import { definePaperTool } from "../input/interaction";
import { insertSelected } from "../selection/insert";
import {
  hideTextBox,
  openText,
  repositionFloatingInput,
  showTextBox,
  styleInUse,
  type TableCell,
  type TextStyle,
  textBox,
} from "./text-box";
import { keepComposed } from "./text-nfc";

declare global {
  interface Window {
    TavInsertText?: typeof insertCalcText;
    __zvCommitFloatingText?: typeof commitFloatingTextIfOpen;
    __zvPositionFloatingInput?: typeof repositionFloatingInput;
  }
}

interface TextSource {
  /** A style of its own; without one the text settings apply. */
  style?: TextStyle;
  cell?: TableCell;
}

export function openFloatingTextEditor(screen: Vec2, pos: Vec2, text = "", source: TextSource = {}): void {
  showTextBox({ pos, anchor: screen, style: source.style ?? null, cell: source.cell ?? null }, text);
}

definePaperTool("text_note", ({ event, world }) => {
  // The press would take the focus from the box again.
  event.preventDefault();
  if (event.target instanceof Element && event.target.hasPointerCapture(event.pointerId))
    event.target.releasePointerCapture(event.pointerId);
  openFloatingTextEditor({ x: event.clientX, y: event.clientY }, world);
  letPressesThrough(event.pointerId);
});

/** Until the finger lifts, it may be the first of two: the second must reach the board under the box. */
function letPressesThrough(pointerId: number): void {
  const { style } = textBox();
  style.pointerEvents = "none";
  const disconnect = lifted.connect(() => {
    if (contacts.has(pointerId)) return;
    style.pointerEvents = "";
    disconnect();
  });
}

/** The undo step that was taken when the text left the page. */
let beforeEditing: UndoSnapshot | null = null;

/** Takes a text off the page and opens it in the box. */
export function editTextObject(object: TextObject): void {
  beforeEditing = pushUndoSnapshot();
  session.pendingTextRestore = cloneData(object);
  state.objects = state.objects.filter((other) => other !== object);
  state.selectedId = null;
  state.multi = null;
  selectionChanged.send();
  requestRender();
  const { x, y, text, font, bold, italic, fontSize, color, trot } = object;
  const style = { font, bold, italic, fontSize, color, trot };
  openFloatingTextEditor(worldToScreen(x, y), { x, y }, text, { style });
}

/** What was saved of the open text last. */
const lastTyped = new WeakMap<object, BoardObject>();

/**
 * The text or table as it would be if the box closed now, so that a long text is not lost
 * when the app is ended. It stays the same object until something else is typed.
 */
export function typedObject(): BoardObject | null {
  const typed = openText();
  if (!typed) return null;
  const last = lastTyped.get(typed);
  const text = normVN(textBox().value);
  const object = typed.cell
    ? tableWith(typed.cell, text)
    : text.trim()
      ? { ...newText(text.trim(), typed.pos, typed.style), ...(last && { id: last.id }) }
      : session.pendingTextRestore;
  if (last && sameData(object, last)) return last;
  if (object) lastTyped.set(typed, object);
  return object;
}

/** Saves what was typed and closes the box. */
export function commitFloatingTextIfOpen(): void {
  const typed = openText();
  if (!typed) return;
  const { value } = textBox();
  const wasOnPage = session.pendingTextRestore !== null;
  session.pendingTextRestore = null;
  if (typed.cell) {
    writeCell(typed.cell, normVN(value));
  } else {
    const text = normVN(value).trim();
    if (text) {
      pushUndoSnapshot();
      const object = newText(text, typed.pos, typed.style);
      state.objects.push(object);
      keepLinesOnPaper(object);
    }
    if (text || wasOnPage) requestRender();
  }
  hideTextBox();
}

/** Closes the box without saving; a text that was edited again returns to the page. */
export function cancelFloatingTextIfOpen(): void {
  if (!openText()) return;
  const old = session.pendingTextRestore;
  session.pendingTextRestore = null;
  if (old) {
    state.objects.push(old);
    dropSnapshot(beforeEditing);
    requestRender();
  }
  hideTextBox();
}

/** Closes the box without saving. Undo brings back what was typed, as if it had been saved and removed. */
export function escapeText(): void {
  const typed = openText();
  const text = normVN(textBox().value).trim();
  if (typed && text && !typed.cell && text !== session.pendingTextRestore?.text) {
    if (!session.pendingTextRestore) pushUndoSnapshot();
    state.objects.push(newText(text, typed.pos, typed.style));
    pushUndoSnapshot();
    state.objects.pop();
  }
  cancelFloatingTextIfOpen();
}

function newText(text: string, { x, y }: Vec2, style: TextStyle | null): TextObject {
  const trot = style?.trot || uprightOn(pageIdxAtY(y));
  const { font, bold, italic } = styleInUse();
  return {
    id: nextId(),
    type: "text",
    x,
    y,
    text,
    color: style?.color || state.color,
    fontSize: style?.fontSize || state.textSize,
    ...(trot && { trot }),
    font,
    bold,
    italic,
  };
}

/** Puts a ready text, such as a calculator's line, into view on the page. */
export function insertCalcText(text: string): void {
  const object: TextObject = {
    id: nextId(),
    type: "text",
    ...viewToWorld(120, 0.3),
    text: normVN(text),
    color: state.color,
    fontSize: 20,
  };
  object.trot = uprightOn(pageIdxAtY(object.y));
  const isInserted = editBoard(() => {
    // One result below the other.
    const { x, y, w, h } = getObjectBounds(object)!;
    const free = freeBox({ x1: x, y1: y, x2: x + w, y2: y + h });
    Object.assign(object, { x: object.x + free.x1 - x, y: object.y + free.y1 - y });
    insertSelected(object);
  });
  if (isInserted) showToast("Đã chèn kết quả máy tính vào vở! Kéo để đặt đúng chỗ.");
}

// Table cells

const tableWithId = (id: string): TableObject | undefined =>
  state.objects.find((object): object is TableObject => object.type === "table" && object.id === id);

export function openTableCellEditor(table: TableObject, r: number, c: number): void {
  const { xs, ys } = tableGeometry(table);
  const { x, y } = fromUpright(table, { x: xs[c] ?? table.x1, y: ys[r] ?? table.y1 });
  openFloatingTextEditor(worldToScreen(x, y), { x, y }, table.cells[r]?.[c], {
    cell: { id: table.id, r, c },
  });
  textBox().select();
}

/** A copy of a table in which a cell holds this text. */
function tableWith({ id, r, c }: TableCell, text: string): TableObject | null {
  const table = tableWithId(id);
  if (!table) return null;
  const cells = table.cells.map((row, i) => (i === r ? Object.assign([...row], { [c]: text }) : row));
  return { ...table, cells };
}

function writeCell({ id, r, c }: TableCell, text: string): void {
  const row = tableWithId(id)?.cells[r];
  if (!row || (row[c] ?? "") === text) return;
  pushUndoSnapshot();
  row[c] = text;
  requestRender();
}

/** Goes on to a cell in reading order; beyond the last or the first one the box only closes. */
function commitAndStep({ id, r, c }: TableCell, step: 1 | -1): void {
  commitFloatingTextIfOpen();
  const table = tableWithId(id);
  if (!table) return;
  const next = r * table.cols + c + step;
  if (next < 0 || next >= table.rows * table.cols) return;
  openTableCellEditor(table, Math.floor(next / table.cols), next % table.cols);
}

function onTextKey(event: KeyboardEvent): void {
  const typed = openText();
  if (!typed || isComposing(event)) return;
  const { key, shiftKey } = event;
  const isCommit = key === "Enter" && (event.ctrlKey || event.metaKey);
  if (key === "Escape") {
    consumeKey(event);
    escapeText();
  } else if (typed.cell && (key === "Tab" || (key === "Enter" && (isCommit || !shiftKey)))) {
    consumeKey(event);
    commitAndStep(typed.cell, key === "Tab" && shiftKey ? -1 : 1);
  } else if (isCommit) {
    consumeKey(event);
    commitFloatingTextIfOpen();
  }
}

export function startTextEditor(): void {
  const box = textBox();
  keepComposed(box);
  box.addEventListener("keydown", onTextKey);
  box.addEventListener("input", repositionFloatingInput);
  settleText.connect(commitFloatingTextIfOpen);
  for (const area of [window, window.visualViewport]) {
    area?.addEventListener("resize", repositionFloatingInput);
  }
  window.__zvCommitFloatingText = commitFloatingTextIfOpen;
  window.__zvPositionFloatingInput = repositionFloatingInput;
}
