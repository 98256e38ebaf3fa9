/**
 * Colour, dashes, width, arrows and opacity. One rule for all: a change goes to the
 * objects of a multi-selection, else to the selected object, else to the tool.
 */
import { Signal } from "../../common/signal";
import { writeText } from "../../common/storage";
import { invalidateObjectCaches, requestRender } from "../core/changes";
import { pushUndoSnapshot } from "../core/history";
import { widthBucket } from "../core/ink/pens";
import type {
  BoardObject,
  DashStyle,
  DynSegmentObject,
  LineArrow,
  ShapeObject,
  SimpleShapeObject,
  StrokeObject,
} from "../core/model";
import { selectionChanged, settingsChanged, state } from "../core/state";
import { multiObjects, selectedObject } from "./selected";

type InkedObject = Exclude<BoardObject, { type: "image" | "graph" | "figure" }>;
type OutlinedObject = StrokeObject | ShapeObject | DynSegmentObject | SimpleShapeObject;

/** Pictures, graphs and figures bring their own colours. */
export const hasInk = (object: BoardObject): object is InkedObject =>
  object.type !== "image" && object.type !== "graph" && object.type !== "figure";

export const hasOutline = (object: BoardObject): object is OutlinedObject =>
  ["stroke", "shape", "dyn_segment", "sshape"].includes(object.type);

/** A pen stroke of two points is a line: it can have arrow heads. */
export const isLine = ({ points, nib }: StrokeObject): boolean =>
  points.length === 2 && nib !== "pen_highlighter";

/** Changes objects in place, in one undo step unless the step was taken already. */
function edit<T extends BoardObject>(
  objects: readonly T[],
  change: (object: T) => void,
  undoable = true,
): void {
  if (!objects.length) return;
  if (undoable) pushUndoSnapshot();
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

/** `undoable` is false for the later steps of one long change, such as a drag in the colour picker. */
export function applyColor(color: string, undoable = true): void {
  const objects = targets(hasInk);
  if (objects) {
    edit(objects, (object) => Object.assign(object, { color }), undoable);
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
  edit(targets(hasOutline) ?? [], (object) => Object.assign(object, { dashStyle }));
  settingsChanged.send();
}

/** `undoable` is false for the later steps of one drag of the slider. */
export function applyWidth(lineWidth: number, undoable = true): void {
  state.lineWidth = lineWidth;
  const objects = targets(hasOutline);
  if (objects) {
    edit(objects, (object) => Object.assign(object, { lineWidth }), undoable);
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
    edit([line], (object) => {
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
    edit([stroke], (object) => Object.assign(object, { alpha }));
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
