/**
 * The look of simple shapes. There is one: a change goes to the next new shape and, when
 * one is selected, to that shape as well.
 */
import { isRecord } from "../../common/json";
import { clamp } from "../../common/number";
import { readJson, writeJson } from "../../common/storage";
import { invalidateObjectCaches, requestRender } from "../core/changes";
import { pushUndoSnapshot } from "../core/history";
import type { SimpleShapeObject } from "../core/model";
import { type SimpleShapeStyle, selectionChanged, state } from "../core/state";
import { selectedObject } from "../selection/selected";

const DEFAULT_ALPHA = 0.3;
const DEFAULT_WIDTH = 2.5;
const MAX_RECENT = 16;

const isText = (value: unknown): value is string => typeof value === "string";
const isNumber = (value: unknown): value is number => Number.isFinite(value);
const isHexColor = (value: unknown): value is string => isText(value) && /^#[0-9a-f]{6}$/i.test(value);

/** What was stored, field by field over the defaults. */
export function readShapeStyle(): SimpleShapeStyle {
  const defaults = state.sshape;
  const { kind, color, fill, alpha, width } = readJson("zvSShape", isRecord, {});
  return {
    kind: isText(kind) ? kind : defaults.kind,
    color: isHexColor(color) ? color : defaults.color,
    fill: typeof fill === "boolean" ? fill : defaults.fill,
    alpha: isNumber(alpha) ? clamp(alpha, 0.05, 1) : defaults.alpha,
    width: isNumber(width) && width > 0 ? width : defaults.width,
  };
}

export const saveShapeStyle = (): void => writeJson("zvSShape", state.sshape);

export function selectedShape(): SimpleShapeObject | null {
  const object = selectedObject();
  return object?.type === "sshape" ? object : null;
}

/** The look that the bar shows. */
export function shapeStyle(): SimpleShapeStyle {
  const shape = selectedShape();
  if (!shape) return state.sshape;
  const { kind, color, fill = false, alpha = DEFAULT_ALPHA, lineWidth: width = DEFAULT_WIDTH } = shape;
  return { kind, color, fill, alpha, width };
}

function dress(shape: SimpleShapeObject, { width, ...look }: Partial<SimpleShapeStyle>): void {
  Object.assign(shape, look, width !== undefined && { lineWidth: width });
  invalidateObjectCaches(shape);
  requestRender();
}

export function applyShapeStyle(patch: Partial<SimpleShapeStyle>): void {
  Object.assign(state.sshape, patch);
  saveShapeStyle();
  const shape = selectedShape();
  if (shape) {
    pushUndoSnapshot();
    dress(shape, patch);
  }
  selectionChanged.send();
}

/** Moves with the slider: no undo step, and stored only when the slider is let go. */
export function previewAlpha(alpha: number): void {
  state.sshape.alpha = alpha;
  const shape = selectedShape();
  if (shape) dress(shape, { alpha });
}

// Colours used before, the last one first.

const isList = (value: unknown): value is unknown[] => Array.isArray(value);
let recent: readonly string[] = [];

export const recentColors = (): readonly string[] => recent;

export function readRecentColors(): void {
  recent = readJson("zvRecentColors", isList, []).filter(isHexColor).slice(0, MAX_RECENT);
}

export function pushRecent(color: string): void {
  recent = [color, ...recent.filter((other) => other !== color)].slice(0, MAX_RECENT);
  writeJson("zvRecentColors", recent);
}
