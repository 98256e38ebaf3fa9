/**
 * What a double tap opens: the editor that fits the object under it. On empty paper it
 * starts a text. Figures, graphs and lab pictures have their editors in the layers above.
 */

import { byId } from "../../common/el";
import type { Vec2 } from "../../common/vec2";
import { invalidateObjectCaches, requestRender } from "../core/changes";
import {
  type HistoryMark,
  markHistory,
  pushUndoSnapshot,
  restoreSnapMeta,
  stepsSince,
} from "../core/history";
import { isPen } from "../core/ink/pens";
import type { AngleMarkObject, AngleMode, BoardObject, ImageObject, PointObject } from "../core/model";
import { boxAround, findTopObjectAt, hitTestObject } from "../core/object-geometry";
import { pageRectAt } from "../core/pages";
import { boardReplaced, mayEdit, settleText, state } from "../core/state";
import { tableCellAt } from "../core/tables";
import { showToast } from "../core/toast";
import { screenToWorld } from "../core/view";
import { doubleTapped } from "../input/pointer";
import { timeOf } from "../input/samples";
import { setActiveTool } from "../input/tools";
import { above } from "../input/upper-commands";
import { selectObjects } from "../selection/selection";
import { editTextObject, openFloatingTextEditor, openTableCellEditor } from "../text/text-editor";

/** A double tap of a finger may also arrive as a double click. */
const SAME_TAP_MS = 450;
/** The time of both is that of their press: the click comes late when the tap has opened a prompt. */
let pressedAt = 0;
let lastDoubleAt = Number.NEGATIVE_INFINITY;

function onDoubleTap(clientX: number, clientY: number): void {
  if (pressedAt - lastDoubleAt < SAME_TAP_MS || !mayEdit() || state.crop) return;
  lastDoubleAt = pressedAt;
  const point = screenToWorld(clientX, clientY);
  const picture = state.objects.findLast(
    (object): object is ImageObject =>
      object.type === "image" && !object.locked && hitTestObject(object, point, 2),
  );
  if (picture && openPicture(picture)) return;
  const object = findTopObjectAt(point);
  if (object) openObject(object, point);
  else if (findTopObjectAt(point, true))
    showToast("Đối tượng đang khoá (bấm ổ khoá hoặc chuột phải để mở khoá)");
  else if (state.tool === "select" && pageRectAt(point)) {
    selectObjects([]);
    openFloatingTextEditor({ x: clientX, y: clientY }, point);
  }
}

// Pictures

const takesPictures = (tool: string): boolean =>
  isPen(tool) || tool === "line_tool" || tool === "select" || tool === "eraser";

/** False when the current tool leaves pictures alone. */
function openPicture(picture: ImageObject): boolean {
  const lab = above.lab;
  if (picture.optics && lab && state.tool === "select") {
    void lab.open(picture.optics, picture.id);
    return true;
  }
  if (!takesPictures(state.tool)) return false;
  removeTapMarks();
  setActiveTool("select");
  selectObjects([picture.id]);
  showToast("Đã chọn ảnh: kéo để di chuyển, kéo góc để co giãn, bấm ✕ hoặc phím Delete để xoá");
  return true;
}

/** The history at the last two presses: whatever came after the first is the taps' own. */
const presses: HistoryMark[] = [];

// They would keep the old notebook in memory.
boardReplaced.connect(() => {
  presses.length = 0;
});

const MAX_MARKS = 3;
const MARK_POINTS = 4;
const MARK_PX = 18;

/** Whether the object is a dot such as a tap leaves. The nib's width doesn't count. */
function isDot(object: BoardObject | undefined): boolean {
  if (object?.type !== "stroke" || object.points.length > MARK_POINTS) return false;
  const { w, h } = boxAround(object.points);
  return Math.max(w, h) < MARK_PX / state.zoom;
}

/** Takes back the dots that the pen left with the two taps, with all that came with them. */
function removeTapMarks(): void {
  const [since] = presses;
  let removed = 0;
  while (since && removed < MAX_MARKS && stepsSince(since) > 0) {
    const [mark, snapshot] = [state.objects.at(-1), state.undoStack.at(-1)];
    const wasThere = snapshot?.objects.some(({ id }) => id === mark?.id);
    if (!snapshot || wasThere || !isDot(mark)) break;
    state.objects.pop();
    state.undoStack.pop();
    restoreSnapMeta(snapshot);
    removed++;
  }
  if (removed) requestRender();
}

// Other objects

function openObject(object: BoardObject, point: Vec2): void {
  switch (object.type) {
    case "figure":
      selectObjects([object.id]);
      above.studio?.openForEdit(object);
      break;
    case "graph":
      selectObjects([object.id]);
      above.graphs?.openForEdit(object);
      break;
    case "table": {
      const cell = tableCellAt(object, point);
      if (!cell) return;
      selectObjects([object.id]);
      openTableCellEditor(object, cell.r, cell.c);
      break;
    }
    case "point":
      renamePoint(object);
      break;
    case "angle_mark":
      changeAngleMark(object);
      break;
    case "text":
      editTextObject(object);
      break;
  }
}

function renamePoint(point: PointObject): void {
  const label = window.prompt("Nhập ký hiệu mới cho điểm (VD: M, N, H, A', I, G):", point.label ?? "");
  if (label === null) return;
  pushUndoSnapshot();
  point.label = label.trim();
  invalidateObjectCaches(point);
  requestRender();
}

const ANGLE_MODES: readonly { mode: AngleMode; name: string }[] = [
  { mode: "auto_deg", name: "Cung góc + Số đo độ" },
  { mode: "arc_only", name: "Cung góc trơn" },
  { mode: "right_square", name: "Ký hiệu Góc vuông ∟" },
];

function changeAngleMark(mark: AngleMarkObject): void {
  const now = ANGLE_MODES.findIndex(({ mode }) => mode === (mark.mode ?? "auto_deg"));
  const next = ANGLE_MODES[(now + 1) % ANGLE_MODES.length];
  if (!next) return;
  pushUndoSnapshot();
  mark.mode = next.mode;
  invalidateObjectCaches(mark);
  requestRender();
  showToast(`Đã đổi sang: ${next.name}`);
}

function rememberPress(event: PointerEvent): void {
  pressedAt = timeOf(event);
  // The press settles the text too, but after this.
  settleText.send();
  presses.push(markHistory());
  if (presses.length > 2) presses.shift();
}

/** To be called after the palm guard and the fingers are wired: what they swallow is no tap. */
export function startDoubleTap(): void {
  const canvas = byId("boardCanvas");
  canvas.addEventListener("pointerdown", rememberPress, true);
  canvas.addEventListener("dblclick", ({ clientX, clientY }) => onDoubleTap(clientX, clientY));
  doubleTapped.connect(onDoubleTap);
}
