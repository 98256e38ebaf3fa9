/**
 * Colour, dashes, width, arrows and opacity. One rule for all: a change goes to the
 * objects of a multi-selection, else to the selected object, else to the tool.
 */
import { Signal } from "../../common/signal";
import { writeText } from "../../common/storage";
import { invalidateObjectCaches, requestRender } from "../core/changes";
import { pushUndoSnapshot } from "../core/history";
import { widthBucket } from "../core/ink/pens";
import { hasInk, hasOutline } from "../core/kinds";
import type { BoardObject, DashStyle, LineArrow, StrokeObject } from "../core/model";
import { selectionChanged, settingsChanged, state, type UndoSnapshot } from "../core/state";
import { multiObjects, selectedObject } from "./selected";

/** A pen stroke of two points is a line: it can have arrow heads. */
export const isLine = ({ points, nib }: StrokeObject): boolean =>
  points.length === 2 && nib !== "pen_highlighter";

/** The undo step of a drag in a field, from its first value on. */
interface FieldDrag {
  step?: UndoSnapshot;
}

/** The drag whose value is being taken. */
let fieldDrag: FieldDrag | null = null;

export const isFieldDragged = (): boolean => fieldDrag !== null;

/** A drag in a field sends many values; what they change is one undo step. */
export function onFieldDrag(field: HTMLInputElement, choose: (value: string) => void): void {
  let drag: FieldDrag = {};
  const end = () => {
    drag = {};
  };
  field.addEventListener("input", () => {
    fieldDrag = drag;
    choose(field.value);
    fieldDrag = null;
  });
  // A picker that was left with Escape has not said that it ended.
  field.addEventListener("click", end);
  field.addEventListener("change", () => {
    end();
    field.blur();
  });
}

/** Changes objects in place, in one undo step. */
export function editObjects<T extends BoardObject>(objects: readonly T[], change: (object: T) => void): void {
  if (!objects.length) return;
  if (!fieldDrag?.step || fieldDrag.step !== state.undoStack.at(-1)) {
    const step = pushUndoSnapshot();
    if (fieldDrag) fieldDrag.step = step;
  }
  for (const object of objects) {
    change(object);
    invalidateObjectCaches(object);
  }
  requestRender();
}

/** The selected objects that a change is for; null when it is for the tool. */
function targets<T extends BoardObject>(accepts: (object: BoardObject) => object is T): T[] | null {
  const several = multiObjects();
  if (several.length) return several.filter(accepts);
  const one = selectedObject();
  return one && accepts(one) ? [one] : null;
}

/** A colour was chosen for what comes next; text being typed takes it at once. */
export const toolColorChosen = new Signal<[color: string]>();

export function applyColor(color: string): void {
  const objects = targets(hasInk);
  if (objects) {
    editObjects(objects, (object) => Object.assign(object, { color }));
    selectionChanged.send();
    return;
  }
  state.color = color;
  if (state.tool === "pen_highlighter") state.highlighterColor = color;
  else state.penColor = color;
  toolColorChosen.send(color);
  settingsChanged.send();
}

/** The next stroke takes the style too. */
export function applyDash(dashStyle: DashStyle): void {
  state.dashStyle = dashStyle;
  editObjects(targets(hasOutline) ?? [], (object) => Object.assign(object, { dashStyle }));
  settingsChanged.send();
}

export function applyWidth(lineWidth: number): void {
  state.lineWidth = lineWidth;
  const objects = targets(hasOutline);
  if (objects) {
    editObjects(objects, (object) => Object.assign(object, { lineWidth }));
    return;
  }
  state.toolWidths[widthBucket(state.tool)] = lineWidth;
  settingsChanged.send();
}

/** The selected stroke when the select tool holds one. */
function heldStroke(): StrokeObject | null {
  const object = state.tool === "select" ? selectedObject() : null;
  return object?.type === "stroke" ? object : null;
}

export function applyArrow(arrow: LineArrow): void {
  const line = heldStroke();
  if (line && isLine(line)) {
    editObjects([line], (object) => {
      if (arrow === "none") delete object.arrow;
      else object.arrow = arrow;
    });
  } else {
    state.lineArrow = arrow;
    writeText("zvLineArrow", arrow);
  }
  settingsChanged.send();
}

export function applyHighlighterAlpha(alpha: number): void {
  const stroke = heldStroke();
  if (stroke?.nib === "pen_highlighter") {
    editObjects([stroke], (object) => Object.assign(object, { alpha }));
  } else {
    state.highlighterAlpha = alpha;
    writeText("zvHlAlpha", String(alpha));
  }
  settingsChanged.send();
}

export function setEraserSize(size: number): void {
  state.eraserSize = size;
  writeText("zvEraserSize", String(size));
  settingsChanged.send();
}

export function setEraserWhole(whole: boolean): void {
  state.eraserWhole = whole;
  settingsChanged.send();
}

export function setLaser(look: { color?: string; size?: number }): void {
  if (look.color) {
    state.laserColor = look.color;
    writeText("zvLaserColor", look.color);
  }
  if (look.size) {
    state.laserSize = look.size;
    writeText("zvLaserSize", String(look.size));
  }
  settingsChanged.send();
}
