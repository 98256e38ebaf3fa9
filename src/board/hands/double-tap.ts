/**
 * What a double tap opens: the editor that fits the object under it. On empty paper it
 * starts a text. Figures, graphs and lab pictures have their editors in the layers above.
 */

import type { Vec2 } from "../../common/vec2";
import { invalidateObjectCaches, requestRender } from "../core/changes";
import { type HistoryMark, pushUndoSnapshot, revertTo } from "../core/history";
import { isPen } from "../core/ink/pens";
import type { AngleMarkObject, AngleMode, BoardObject, ImageObject, PointObject } from "../core/model";
import { findTopObjectAt, hitTestObject } from "../core/object-geometry";
import { pageRectAt } from "../core/pages";
import { mayEdit, state } from "../core/state";
import { tableCellAt } from "../core/tables";
import { showToast } from "../core/toast";
import { screenToWorld } from "../core/view";
import { doubleTapped } from "../input/taps";
import { setActiveTool } from "../input/tools";
import { above } from "../input/upper-commands";
import { selectObjects } from "../selection/selection";
import { editTextObject, openFloatingTextEditor, openTableCellEditor } from "../text/text-editor";

// Pictures are tried before the topmost object, so an unlocked picture wins even when something
// else lies over it. Locked pictures are skipped here, and the tap falls through to the general
// search below.
doubleTapped.connect((screen, before) => {
  if (!mayEdit() || state.crop) return;
  const point = screenToWorld(screen.x, screen.y);
  // The search runs from the end of the list, so of two overlapping pictures the later one in
  // `state.objects` is taken.
  const picture = state.objects.findLast(
    (object): object is ImageObject =>
      object.type === "image" && !object.locked && hitTestObject(object, point, 2),
  );
  // When the picture is refused, the tap goes on to the topmost object. If that is the picture
  // itself, `openObject` has no case for it and nothing happens.
  if (picture && openPicture(picture, before)) return;
  const object = findTopObjectAt(point);
  if (object) openObject(object, point);
  else if (findTopObjectAt(point, true))
    showToast("Đối tượng đang khoá (bấm ổ khoá hoặc chuột phải để mở khoá)");
  else if (state.tool === "select" && pageRectAt(point)) {
    selectObjects([]);
    openFloatingTextEditor(screen, point);
  }
});

// Pictures

const takesPictures = (tool: string): boolean =>
  isPen(tool) || tool === "line_tool" || tool === "select" || tool === "eraser";

/** False when the current tool leaves pictures alone. */
function openPicture(picture: ImageObject, before: HistoryMark): boolean {
  const lab = above.lab;
  // With another tool, or without a lab, such a picture is treated like a plain one further down.
  // The result of `open` isn't awaited, so the tap counts as answered at once.
  if (picture.optics && lab && state.tool === "select") {
    void lab.open(picture.optics, picture.id);
    return true;
  }
  // Refusing comes before any change, so the caller can still hand the tap to another object.
  if (!takesPictures(state.tool)) return false;
  // The dots that the pen has left with the taps.
  if (state.tool !== "select") revertTo(before);
  // The switch comes after both checks above, since they need the tool that the taps were made
  // with.
  setActiveTool("select");
  selectObjects([picture.id]);
  showToast("Đã chọn ảnh: kéo để di chuyển, kéo góc để co giãn, bấm ✕ hoặc phím Delete để xoá");
  return true;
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
      // A tap that meets no cell leaves the selection as it was.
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
  // Cancelling gives null and leaves no undo step. An empty answer is accepted and stores an empty
  // label.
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

/**
 * Steps through the list and wraps around: from `right_square`, (2 + 1) % 3 is 0, which is
 * `auto_deg`. A mark without a mode counts as `auto_deg` and so becomes `arc_only`. A mode that
 * isn't in the list has index -1 and gets the first entry.
 */
function changeAngleMark(mark: AngleMarkObject): void {
  const now = ANGLE_MODES.findIndex(({ mode }) => mode === (mark.mode ?? "auto_deg"));
  const next = ANGLE_MODES[(now + 1) % ANGLE_MODES.length];
  if (!next) return;
  // The snapshot has to precede the change, or undo would bring back the new mode.
  pushUndoSnapshot();
  mark.mode = next.mode;
  invalidateObjectCaches(mark);
  requestRender();
  showToast(`Đã đổi sang: ${next.name}`);
}
