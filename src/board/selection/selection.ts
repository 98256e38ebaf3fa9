/**
 * Selecting, and the edits that a selection knows whatever its objects are: copy, move,
 * scale, nudge. What is selected is told in `selected.ts`.
 */
import type { Vec2 } from "../../common/vec2";
import { invalidateObjectCaches, nextId, requestOverlayRender } from "../core/changes";
import { pushUndoSnapshot } from "../core/history";
import { renderNudged } from "../core/lifted";
import type { BoardObject, ShapeAnchor } from "../core/model";
import { boxCenter, getObjectBounds, unionBounds } from "../core/object-geometry";
import { carryObjects, changePoints, fitObject, translateObjects } from "../core/object-transforms";
import { coverLines, keepLinesOnPaper } from "../core/page-edits";
import { getPageTopY, keepOnPaper } from "../core/pages";
import { PAGE_H } from "../core/paper/page-size";
import { cloneData, sameData } from "../core/snapshot-copies";
import { boardReplaced, mayEdit, selectionChanged, state, type UndoSnapshot } from "../core/state";
import { lineWidthOf } from "../core/style";
import { showToast } from "../core/toast";
import { getCurrentVisiblePageIndex } from "../core/view";
import { editBoard } from "../input/edit";
import { setActiveTool } from "../input/tools";
import { wayOn } from "./area";
import { getSelectedObjects, multiObjects } from "./selected";

/** No id selects nothing, one an object, more a group. Unknown and locked objects don't count. */
export function setSelectionIds(ids: readonly string[]): void {
  const free = new Set(state.objects.filter(({ locked }) => !locked).map(({ id }) => id));
  const chosen = [...new Set(ids)].filter((id) => free.has(id));
  state.selectedId = chosen.length === 1 ? (chosen[0] ?? null) : null;
  state.multi = chosen.length > 1 ? { ids: chosen, box: null } : null;
  refreshMulti();
}

/** Drops members that are gone or locked, and measures the group again. */
export function refreshMulti(): void {
  if (!state.multi) return;
  const members = multiObjects();
  const box = unionBounds(members);
  state.multi = box ? { ids: members.map(({ id }) => id), box } : null;
}

// Before the bars are told: they count the members.
selectionChanged.connect(refreshMulti);

/** Selects these objects, tells the bars and shows the frame. */
export function selectObjects(ids: readonly string[]): void {
  setSelectionIds(ids);
  selectionChanged.send();
  requestOverlayRender();
}

/** Selects these as a group with the group's own handles, even when it is only one. */
export function selectGroup(objects: readonly BoardObject[]): void {
  state.selectedId = null;
  state.multi = objects.length ? { ids: objects.map(({ id }) => id), box: null } : null;
  selectionChanged.send();
  requestOverlayRender();
}

export const clearMulti = (): void => selectGroup([]);

/** Applies a rule to every anchor of the object; one that was never set stays so. */
function mapAnchors(object: BoardObject, map: (anchor: ShapeAnchor) => ShapeAnchor | null): void {
  if (object.type === "dyn_segment") {
    if (object.anchor1) object.anchor1 = map(object.anchor1);
    if (object.anchor2) object.anchor2 = map(object.anchor2);
    return;
  }
  const held = object.type === "angle_mark" ? [object.p1, object.v, object.p2] : [object];
  for (const point of held) if ("anchor" in point && point.anchor) point.anchor = map(point.anchor);
}

/**
 * Copies of objects, shifted, with ids of their own and unlocked; the caller puts them on
 * the board. What hangs together among them hangs together in the copy; what hung on
 * anything else is free and stays where it is.
 */
export function cloneObjectsWithRemap(objects: readonly BoardObject[], dx = 0, dy = 0): BoardObject[] {
  const newIds = new Map(objects.map(({ id }) => [id, nextId()]));
  const copies = objects.map((object) => {
    const { locked, ...copy } = cloneData(object);
    copy.id = newIds.get(object.id) ?? nextId();
    mapAnchors(copy, (anchor) => {
      const objId = newIds.get(anchor.objId);
      return objId ? { ...anchor, objId } : null;
    });
    return copy;
  });
  // The copies are not on the board yet, so their anchors hold nothing: everything moves.
  if (dx || dy) translateObjects(copies, dx, dy);
  return copies;
}

/** Puts copies on top of everything and selects them. */
export function addCopies(copies: readonly BoardObject[]): void {
  state.objects.push(...copies);
  coverLines(copies);
  selectObjects(copies.map(({ id }) => id));
}

/** Smallest size of a text and width of a stroke that scaling leaves. */
const MIN_FONT = 8;
const MIN_STROKE = 0.5;

/** Scales one object about a fixed point; what hangs on other geometry follows that. */
export function scaleObjectAbout(object: BoardObject, ax: number, ay: number, k: number): void {
  const scaled = (point: Vec2): Vec2 => ({ x: ax + (point.x - ax) * k, y: ay + (point.y - ay) * k });
  changePoints(object, (point) => Object.assign(point, scaled(point)));
  if (object.type === "stroke") {
    object.lineWidth = Math.max(MIN_STROKE, lineWidthOf(object) * Math.sqrt(k));
  } else if (object.type === "text") {
    object.fontSize = Math.max(MIN_FONT, (object.fontSize || 20) * k);
  } else {
    const bounds = getObjectBounds(object);
    if (bounds) fitObject(object, bounds, { ...scaled(bounds), w: bounds.w * k, h: bounds.h * k });
  }
  invalidateObjectCaches(object);
}

export function duplicateMulti(): void {
  const members = multiObjects();
  if (!members.length) return;
  editBoard(() => {
    const copies = cloneObjectsWithRemap(members, 24, 24);
    state.objects.push(...copies);
    selectGroup(copies);
  });
  showToast("Đã nhân bản vùng chọn");
}

/** Takes objects off the board; nothing is selected then. */
export function removeObjects(objects: readonly BoardObject[]): void {
  if (!objects.length) return;
  editBoard(() => {
    const gone = new Set(objects);
    state.objects = state.objects.filter((object) => !gone.has(object));
    selectObjects([]);
  });
}

export const deleteMulti = (): void => removeObjects(multiObjects());

/** Presses of an arrow key that follow each other this fast are one undo step. */
const NUDGE_PAUSE_MS = 500;
const lastNudge = { at: Number.NEGATIVE_INFINITY, undoStep: undefined as UndoSnapshot | undefined };

boardReplaced.connect(() => {
  lastNudge.undoStep = undefined;
});

/** Pushes a picture or text back onto the paper; whether that moved it. */
function pushBack(object: BoardObject): boolean {
  const before = getObjectBounds(object);
  keepOnPaper(object);
  keepLinesOnPaper(object);
  return !sameData(before, getObjectBounds(object));
}

/** So far to the right and down, as it is seen. */
export function nudgeSelection(right: number, down: number): void {
  const objects = getSelectedObjects();
  if (!objects.length || !mayEdit()) return;
  const now = performance.now();
  // After an undo or another change the next press is a step of its own, however fast it comes.
  const goesOn = now - lastNudge.at <= NUDGE_PAUSE_MS && state.undoStack.at(-1) === lastNudge.undoStep;
  if (!goesOn) lastNudge.undoStep = pushUndoSnapshot();
  lastNudge.at = now;
  const box = unionBounds(objects);
  const way = wayOn(box, { x: right, y: down });
  if (box) carryObjects(objects, boxCenter(box), way);
  const pushedBack = objects.filter(pushBack);
  refreshMulti();
  renderNudged(objects, pushedBack.length ? null : way);
}

/** The objects that reach into the height of a page, those on the desk beside it included. */
export function objectsReachingPage(page: number): BoardObject[] {
  const top = getPageTopY(page);
  return state.objects.filter((object) => {
    const bounds = getObjectBounds(object);
    return bounds !== null && bounds.y + bounds.h >= top && bounds.y <= top + PAGE_H;
  });
}

export function selectAllOnCurrentPage(): void {
  const page = getCurrentVisiblePageIndex();
  const objects = objectsReachingPage(page).filter(({ locked }) => !locked);
  if (state.tool !== "select" && state.tool !== "lasso") setActiveTool("select");
  selectObjects(objects.map(({ id }) => id));
  showToast(
    objects.length
      ? `Đã chọn ${objects.length} đối tượng trên trang ${page + 1}`
      : `Trang ${page + 1} chưa có đối tượng nào`,
  );
}
