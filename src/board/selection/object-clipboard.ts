/**
 * The board's own clipboard. Objects stay in this window's memory and outlive a change of
 * the notebook; the system's clipboard only gets a mark, so that a paste event can tell
 * that the last thing copied was ours.
 */
import type { Vec2 } from "../../common/vec2";
import { cornersOf } from "../core/handles";
import { getViewSize } from "../core/layout-metrics";
import type { BoardObject, ObjectBounds } from "../core/model";
import { boxAround, boxCenter, unionBounds } from "../core/object-geometry";
import { turnObjects } from "../core/object-transforms";
import { keepOnPaper, pageIdxAtY, rotOf, toDisplay } from "../core/pages";
import { PAGE_W } from "../core/paper/page-size";
import { decodePictures } from "../core/pictures";
import { cloneData } from "../core/snapshot-copies";
import { boardReplaced, mayEdit, state } from "../core/state";
import { showToast } from "../core/toast";
import { viewYToWorld } from "../core/view";
import { editBoard } from "../input/edit";
import { setActiveTool } from "../input/tools";
import { getSelectedObjects } from "./selected";
import { addCopies, cloneObjectsWithRemap } from "./selection";

interface ObjectClipboard {
  /** Number of the copy, from 1. */
  seq: number;
  items: BoardObject[];
  bounds: ObjectBounds | null;
  /** Of the page from which they were copied, in degrees. */
  turn: number;
  /** Pastes beside the source so far: each lands further away. */
  pasteCount: number;
}

export const objectClipboard = {
  /** Null until the first copy. */
  held: null as ObjectClipboard | null,
  /** When the last copy was made, on the clock of `performance.now`. */
  lastCopyAt: Number.NEGATIVE_INFINITY,
};

/** Only a picture that can be drawn can be turned when it is pasted, and those of the notebook before are freed. */
boardReplaced.connect(() => void decodePictures(objectClipboard.held?.items ?? []));

export const CLIP_MARK = "KELVO_CLIP:";

/** What the system's clipboard says about the objects held here. */
export const clipboardText = (): string => `${CLIP_MARK}${objectClipboard.held?.seq ?? 0}`;

const turnUnder = (box: ObjectBounds | null): number => (box ? rotOf(pageIdxAtY(boxCenter(box).y)) : 0);

/** Whether something was selected to be copied. */
export function copySelectedObjects(): boolean {
  const objects = getSelectedObjects();
  if (!objects.length) return false;
  const bounds = unionBounds(objects);
  objectClipboard.held = {
    seq: (objectClipboard.held?.seq ?? 0) + 1,
    items: objects.map(cloneData),
    bounds,
    turn: turnUnder(bounds),
    pasteCount: 0,
  };
  objectClipboard.lastCopyAt = performance.now();
  void markSystemClipboard();
  showToast(objects.length > 1 ? `Đã sao chép ${objects.length} mục` : "Đã sao chép đối tượng");
  return true;
}

/** A refused mark costs nothing: the objects are held here. */
async function markSystemClipboard(): Promise<void> {
  try {
    await navigator.clipboard.writeText(clipboardText());
  } catch {
    // The page's copy event may still carry it.
  }
}

const PASTE_STEP = 24;

/** By height alone, and as it is shown: turned pages move everything below them. */
function isInView(bounds: ObjectBounds): boolean {
  const { y, h } = boxAround(cornersOf(bounds).map(toDisplay));
  return y + h >= state.scrollY && y <= state.scrollY + getViewSize().h / state.zoom;
}

/** From the source to where the copies land: on the target, beside the source, or into view. */
function pasteShift(clip: ObjectClipboard, target?: Vec2): Vec2 {
  const { bounds } = clip;
  if (!bounds) return { x: PASTE_STEP, y: PASTE_STEP };
  if (!target && isInView(bounds)) {
    clip.pasteCount++;
    return { x: PASTE_STEP * clip.pasteCount, y: PASTE_STEP * clip.pasteCount };
  }
  const to = target ?? { x: PAGE_W / 2, y: viewYToWorld(0.42) };
  const from = boxCenter(bounds);
  return { x: to.x - from.x, y: to.y - from.y };
}

/** Whether there was something to paste. */
export function pasteInternalObjects(target?: Vec2): boolean {
  const clip = objectClipboard.held;
  if (!clip?.items.length || !mayEdit()) return false;
  editBoard(() => {
    const { x, y } = pasteShift(clip, target);
    const copies = cloneObjectsWithRemap(clip.items, x, y);
    turnObjects(copies, clip.turn - turnUnder(unionBounds(copies)));
    copies.forEach(keepOnPaper);
    if (state.tool !== "select" && state.tool !== "lasso") setActiveTool("select");
    addCopies(copies);
  });
  const { length } = clip.items;
  showToast(length > 1 ? `Đã dán ${length} mục` : "Đã dán đối tượng");
  return true;
}
