/**
 * The look of simple shapes. There is one: a change goes to the next new shape and, when
 * one is selected, to that shape as well.
 */
import { isRecord } from "../../common/json";
import { clamp } from "../../common/number";
import { readJson, writeJson } from "../../common/storage";
import type { SimpleShapeObject } from "../core/model";
import { type SimpleShapeStyle, selectionChanged, state } from "../core/state";
import { selectedObject } from "../selection/selected";
import { editObjects } from "../selection/style-edits";

/**
 * These two stand in for fields that a shape object lacks; the style for new shapes has its own
 * values in state.sshape.
 */
const DEFAULT_ALPHA = 0.3;
const DEFAULT_WIDTH = 2.5;
const MAX_RECENT = 16;

const isText = (value: unknown): value is string => typeof value === "string";
/**
 * Number.isFinite converts nothing, so a string such as "3" is refused along with NaN and the
 * infinities.
 */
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

export function selectedShape(): SimpleShapeObject | null {
  const object = selectedObject();
  return object?.type === "sshape" ? object : null;
}

/** The look that the bar shows. */
export function shapeStyle(): SimpleShapeStyle {
  const shape = selectedShape();
  // This is the live settings object and not a copy, so changes should go through applyShapeStyle,
  // which also stores them and tells the bar.
  if (!shape) return state.sshape;
  const { kind, color, fill = false, alpha = DEFAULT_ALPHA, lineWidth: width = DEFAULT_WIDTH } = shape;
  return { kind, color, fill, alpha, width };
}

export function applyShapeStyle(patch: Partial<SimpleShapeStyle>): void {
  Object.assign(state.sshape, patch);
  writeJson("zvSShape", state.sshape);
  // The style says width where a shape object says lineWidth, so it is taken out and renamed. A
  // patch of { width: 3 } gives the shape lineWidth 3 and no width field; without a width,
  // Object.assign skips the false and the shape keeps its own.
  const { width, ...look } = patch;
  const shape = selectedShape();
  editObjects(shape ? [shape] : [], (object) =>
    Object.assign(object, look, width !== undefined && { lineWidth: width }),
  );
  // Sent with or without a selected shape, because the bar redraws itself on this signal.
  selectionChanged.send();
}

// Colours used before, the last one first.

const isList = (value: unknown): value is unknown[] => Array.isArray(value);
let recent: readonly string[] = [];

export const recentColors = (): readonly string[] => recent;

export function readRecentColors(): void {
  // Filtering comes before cutting, so broken entries don't use up any of the 16 places.
  recent = readJson("zvRecentColors", isList, []).filter(isHexColor).slice(0, MAX_RECENT);
}

export function pushRecent(color: string): void {
  // A colour that is already in the list moves to the front: pushing b onto a, b, c gives b, a, c.
  // When the list is full, the oldest one drops out.
  recent = [color, ...recent.filter((other) => other !== color)].slice(0, MAX_RECENT);
  writeJson("zvRecentColors", recent);
}
