/**
 * The buttons of the bottom bar that act on what is selected, as far as their commands are
 * the board's own. Studio, graphs, pictures and the lab bring theirs with `wireSelected`.
 */
import copyDrawing from "lucide-static/icons/copy.svg?raw";
import { byId } from "../../common/el";
import { icon } from "../../common/icon";
import type { BoardObject, ShapeObject } from "../core/model";
import { selectionChanged, settleText } from "../core/state";
import {
  deleteSelectedObject,
  duplicateSelectedObject,
  resetSelectedShapePose,
  toggleLockSelection,
} from "./arrange";
import { copySelectionAsPng } from "./copy-png";
import { selectedObject } from "./selected";
import { clearMulti, deleteMulti, duplicateMulti } from "./selection";
import { editObjects } from "./style-edits";

/** Shows a button and runs its command at a press, after an open text box has settled. */
export function wireCommand(id: string, command: () => void): void {
  const button = byId(id);
  button.hidden = false;
  button.addEventListener("click", () => {
    settleText.send();
    command();
  });
}

/** A command for the selected object; presses with another one selected do nothing. */
export function wireSelected<T extends BoardObject>(
  id: string,
  accepts: (object: BoardObject) => object is T,
  command: (object: T) => void,
): void {
  wireCommand(id, () => {
    const object = selectedObject();
    if (object && accepts(object)) command(object);
  });
}

const isShape = (object: BoardObject): object is ShapeObject => object.type === "shape";

function changeShape(change: (shape: ShapeObject) => void): (shape: ShapeObject) => void {
  return (shape) => {
    editObjects([shape], change);
    selectionChanged.send();
  };
}

wireSelected(
  "btnToggleAngles",
  isShape,
  changeShape((shape) => {
    shape.showAngles = !shape.showAngles;
    shape.showAllDegrees = shape.showAngles;
  }),
);
wireSelected(
  "btnToggleObjLabels",
  isShape,
  changeShape((shape) => {
    shape.showLabels = shape.showLabels === false;
  }),
);
wireCommand("btnResetShapePose", resetSelectedShapePose);
wireCommand("btnLockObj", () => toggleLockSelection());
wireCommand("btnDuplicateObj", duplicateSelectedObject);
wireCommand("btnDeleteObj", deleteSelectedObject);
wireCommand("btnMultiLock", () => toggleLockSelection());
wireCommand("btnMultiPng", () => void copySelectionAsPng());
wireCommand("btnMultiDup", duplicateMulti);
wireCommand("btnMultiDel", deleteMulti);
wireCommand("btnMultiClear", clearMulti);

/** Many systems have no font for the sign of a copy, so it is drawn. */
for (const id of ["btnDuplicateObj", "btnMultiDup"]) {
  const button = byId(id);
  button.replaceChildren(icon(copyDrawing), button.textContent?.replace("⧉", "").trim() ?? "");
}
