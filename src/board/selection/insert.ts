/** What a tool has made for the page lands there selected, and is seen. */
import type { BoardObject } from "../core/model";
import { getObjectBounds } from "../core/object-geometry";
import { state } from "../core/state";
import { scrollToBox } from "../core/view";
import { setActiveTool } from "../input/tools";
import { selectObjects } from "./selection";

/** The caller has taken the undo step. */
export function addSelected(object: BoardObject): void {
  state.objects.push(object);
  setActiveTool("select");
  selectObjects([object.id]);
}

/** It may have found room only outside of the view. */
export function insertSelected(object: BoardObject): void {
  addSelected(object);
  const bounds = getObjectBounds(object);
  if (!bounds) return;
  const { x, y, w, h } = bounds;
  scrollToBox({ x1: x, y1: y, x2: x + w, y2: y + h });
}
