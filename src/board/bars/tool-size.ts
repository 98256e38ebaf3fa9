/** The keys [ and ]: one size smaller or larger of whatever is in the hand. */
import { clamp } from "../../common/number";
import { isPen, widthBucket } from "../core/ink/pens";
import { hasOutline } from "../core/kinds";
import { settingsChanged, state } from "../core/state";
import { lineWidthOf } from "../core/style";
import { showToast } from "../core/toast";
import { multiObjects, selectedObject } from "../selection/selected";
import { editObjects, setEraserSize, setLaser } from "../selection/style-edits";
import { selectedText, stepTextSize } from "./text-style";

/**
 * Serves as a step in an index and as a factor for widths, so it has to stay -1 or 1.
 */
type Direction = -1 | 1;

/**
 * Both lists must ascend: a step up is a step to the next index.
 */
const ERASER_SIZES = [6, 14, 28, 50];
const LASER_SIZES = [0.7, 1, 1.5];
const MIN_WIDTH = 1;
const MAX_WIDTH = 14;

/**
 * Stops at both ends instead of going round: the largest size stepped up stays the largest.
 */
const neighbour = (sizes: readonly number[], from: number, direction: Direction): number =>
  sizes[clamp(from + direction, 0, sizes.length - 1)] ?? from;

/** From the first size at least as large; a size beyond all counts as the second. */
export function nextEraserSize(size: number, direction: Direction): number {
  // A size of 10 counts as 14, so up gives 28 and down gives 6. A size of 60 is beyond all and
  // counts as 14 too, with the same two results.
  const at = ERASER_SIZES.findIndex((preset) => preset >= size);
  return neighbour(ERASER_SIZES, at < 0 ? 1 : at, direction);
}

export function nextLaserSize(size: number, direction: Direction): number {
  // Starts from the nearest preset, the smaller one at a tie: 1.2 is nearest to 1, so up gives 1.5
  // and down 0.7.
  const away = LASER_SIZES.map((preset) => Math.abs(preset - size));
  return neighbour(LASER_SIZES, away.indexOf(Math.min(...away)), direction);
}

/** Halves below 6, wholes from there on. A width that scaling took out of the range doesn't jump back. */
export function nextWidth(width: number, direction: Direction): number {
  const step = width >= 6 ? 1 : 0.5;
  // Rounding to halves brings odd widths back onto the grid: 3.3 up is 3.8 and becomes 4.
  const next = Math.round((width + direction * step) * 2) / 2;
  // The width itself widens the range: 20 stays 20 on the way up and goes to 19 on the way down,
  // not to 14.
  return clamp(next, Math.min(MIN_WIDTH, width), Math.max(MAX_WIDTH, width));
}

function stepToolWidth(direction: Direction): void {
  const width = nextWidth(state.lineWidth, direction);
  if (width === state.lineWidth) return;
  state.lineWidth = width;
  // Also remembered under the bucket of the tool, apart from the widths of other buckets.
  state.toolWidths[widthBucket(state.tool)] = width;
  settingsChanged.send();
}

/** One object steps from its own width; several take the tool's. */
function stepObjects(direction: Direction): void {
  const group = state.tool === "lasso" ? multiObjects() : [selectedObject()];
  const objects = group.filter((object) => object !== null).filter(hasOutline);
  const [first] = objects;
  if (!first) return;
  // With the lasso at 3, objects of widths 2 and 8 both become 3.5.
  const before = state.tool === "lasso" ? state.lineWidth : lineWidthOf(first);
  const width = nextWidth(before, direction);
  if (width === before) return;
  // The next press starts from the tool's width again; if it didn't follow, every press would give
  // the same result.
  if (state.tool === "lasso") state.lineWidth = width;
  editObjects(objects, (object) => Object.assign(object, { lineWidth: width }));
  settingsChanged.send();
}

export function stepActiveToolSize(direction: Direction): void {
  const { tool } = state;
  if (tool === "eraser") {
    setEraserSize(nextEraserSize(state.eraserSize, direction));
    showToast(`Cỡ tẩy: ${state.eraserSize}px`);
  } else if (tool === "text_note" || (tool === "select" && selectedText())) {
    // Tested before the objects below, so that a selected text changes its letters and not an
    // outline.
    stepTextSize(2 * direction);
  } else if (tool === "laser") {
    setLaser({ size: nextLaserSize(state.laserSize, direction) });
  } else if (tool === "select" || tool === "lasso") {
    stepObjects(direction);
  } else if (isPen(tool) || ["line_tool", "shape", "segment_builder"].includes(tool)) {
    stepToolWidth(direction);
  }
}
