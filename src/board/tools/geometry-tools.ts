/**
 * The tools that put geometry on the page: points, segments, angle marks, school shapes
 * and plain outlines. The first three stick to what is there already; what they stick to
 * is remembered, and they follow it.
 */

import { distance, type Vec2 } from "../../common/vec2";
import { syncPointChipSelection } from "../bars/tool-popovers";
import { nextId, requestOverlayRender, requestRender } from "../core/changes";
import type { ShapeObject } from "../core/model";
import { newShape } from "../core/object-transforms";
import { clampToRect, pageIdxAtY, storedWay } from "../core/pages";
import { findMagneticSnap } from "../core/shapes/anchors";
import { shapeCategory } from "../core/shapes/catalogue";
import { normalBox } from "../core/simple-shapes";
import { session, state } from "../core/state";
import { showToast } from "../core/toast";
import { uprightOn } from "../core/upright";
import { putOnPage } from "../input/edit";
import { defineGesture, definePaperTool, openGesture } from "../input/interaction";
import { pointerMoved } from "../input/pointer";
import { setActiveTool } from "../input/tools";
import { selectObjects } from "../selection/selection";

/** Screen pixels within which a place attracts the pointer; a click with the angle tool reaches further. */
const SNAP = 18;
const ANGLE_SNAP = 20;

/**
 * Reach is given in screen pixels and divided by the zoom to get page units, so it feels the same
 * at any magnification: 18 px at zoom 2 reach 9 units.
 */
const snapAt = (point: Vec2, reach = SNAP) => findMagneticSnap(state.objects, point, reach / state.zoom);

const SNAPPING = new Set(["point_builder", "segment_builder", "angle_builder"]);

// Keeps the snap mark shown on the overlay in step with the pointer. With a tool outside the set
// the snap is null, so a mark left over from a snapping tool goes at the next move.
pointerMoved.connect((_event, world) => {
  const snap = SNAPPING.has(state.tool) ? snapAt(world) : null;
  const shown = state.hoverSnap;
  // Two nulls also compare equal here, as both sides become undefined, so moving over empty paper
  // asks for no repaint.
  if (snap?.x === shown?.x && snap?.y === shown?.y && snap?.hint === shown?.hint) return;
  state.hoverSnap = snap;
  requestOverlayRender();
});

// Points

/** Names that follow each other; the last of a row repeats. */
const NAME_ROWS = ["MNPQ", "HKIJ", "ABCDEF"];

/**
 * "M" gives "N"; "Q" ends its row, the index runs past it and "Q" stays. The length is checked
 * first because includes would also find a longer piece such as "NP", or the empty text. A name
 * outside the rows comes back unchanged.
 */
function advancePointName(current: string): string {
  const row = NAME_ROWS.find((names) => current.length === 1 && names.includes(current));
  return row?.[row.indexOf(current) + 1] ?? current;
}

definePaperTool("point_builder", ({ world }) => {
  const snap = snapAt(world);
  const { x, y } = snap ?? world;
  // The label's offset from the point goes through storedWay for the page at this height before it
  // is kept as ldx and ldy.
  const label = storedWay(pageIdxAtY(y), { x: 10, y: -11 });
  putOnPage({
    id: nextId(),
    type: "point",
    x,
    y,
    label: state.currentPointName,
    color: state.color,
    fontSize: 19,
    ldx: label.x,
    ldy: label.y,
    anchor: snap?.anchor ?? null,
  });
  // Advanced only after the point has taken the current name; the chips are synced last so that
  // they show the next one.
  state.currentPointName = advancePointName(state.currentPointName);
  syncPointChipSelection();
  requestRender();
});

// Segments

definePaperTool("segment_builder", ({ event, world }) => {
  const snap = snapAt(world);
  const { x, y } = snap ?? world;
  // Both ends start at the press. The draft lives in the session and joins the page only at the
  // release, so until then it is drawn on the overlay alone.
  session.draft = {
    id: nextId(),
    type: "dyn_segment",
    x1: x,
    y1: y,
    x2: x,
    y2: y,
    anchor1: snap?.anchor ?? null,
    anchor2: null,
    color: state.color,
    lineWidth: state.lineWidth,
    dashStyle: state.dashStyle,
  };
  openGesture(event, { mode: "draw-dyn-segment" });
  requestOverlayRender();
});

/** Shorter segments and smaller outlines were not meant, in page units. */
const MIN_DRAWN = 6;

defineGesture("draw-dyn-segment", {
  move(_gesture, _event, world) {
    const { draft } = session;
    if (draft?.type !== "dyn_segment") return;
    const snap = snapAt(world);
    const { x, y } = snap ?? world;
    // The anchor is written at each move, also as null. Otherwise an end that has left its snap
    // would stay tied to the place it left.
    Object.assign(draft, { x2: x, y2: y, anchor2: snap?.anchor ?? null });
    requestOverlayRender();
  },
  release() {
    const { draft } = session;
    if (draft?.type !== "dyn_segment") return false;
    // Measured between the snapped ends, so a drag that snaps back onto its own start is dropped,
    // however far the pointer went in between.
    if (Math.hypot(draft.x2 - draft.x1, draft.y2 - draft.y1) < MIN_DRAWN) return false;
    putOnPage(draft);
    return draft;
  },
});

// Angle marks

const ANGLE_HINTS = [
  "Bước 2/3: Bấm vào ĐỈNH GÓC cần đánh dấu",
  "Bước 3/3: Bấm vào điểm trên cạnh còn lại (Giữ Shift để ép ký hiệu Vuông góc ∟)",
];

// Collects three clicks in the order side, vertex, other side. The steps are kept in the state
// between presses, since no gesture is opened here.
definePaperTool("angle_builder", ({ event, world }) => {
  const snap = snapAt(world, ANGLE_SNAP);
  const { x, y } = snap ?? world;
  state.angleBuildSteps.push({ x, y, anchor: snap?.anchor ?? null });
  const [p1, v, p2] = state.angleBuildSteps;
  // Missing steps destructure to undefined. After the first click the length is 1 and hint 0 asks
  // for the vertex; after the second, hint 1 asks for the other side.
  if (!p1 || !v || !p2) {
    showToast(ANGLE_HINTS[state.angleBuildSteps.length - 1] ?? "");
    requestOverlayRender();
    return;
  }
  // Shift counts only at the third click, the one that completes the mark.
  const mode = event.shiftKey ? "right_square" : "auto_deg";
  putOnPage({ id: nextId(), type: "angle_mark", p1, v, p2, color: state.color, mode });
  // Emptied so that the next click begins a new angle.
  state.angleBuildSteps = [];
  showToast("Đã tạo góc! (Nhấp đúp vào góc để đổi giữa Số đo° / Cung trơn / Vuông góc ∟)");
  requestRender();
});

// School shapes

/** The pointer pushed out until the drag is as wide as it is high. */
function squareFrom(start: Vec2, to: Vec2): Vec2 {
  const dx = to.x - start.x;
  const dy = to.y - start.y;
  // The longer way wins and each axis keeps its own direction: from (0, 0) to (30, -50) the side
  // is 50 and the result (50, -50). A way of zero counts as positive.
  const side = Math.max(Math.abs(dx), Math.abs(dy));
  return { x: start.x + (dx < 0 ? -side : side), y: start.y + (dy < 0 ? -side : side) };
}

/**
 * Builds the shape afresh from the current settings. The press, the moves and the tap share it and
 * pass the same id, so the draft stays one object although it is replaced each time.
 */
function shapeBetween(id: string, from: Vec2, to: Vec2): ShapeObject {
  const subtype = state.currentShapeSubtype;
  const showLabels = shapeCategory(subtype) === "3d" ? state.auto3DLabels : state.auto2DLabels;
  const { color, lineWidth, dashStyle } = state;
  const look = { color, lineWidth, dashStyle, showLabels };
  return newShape(id, subtype, from, to, look);
}

definePaperTool("shape", ({ event, world }) => {
  const { x, y } = world;
  // The first draft gets a box of 2 by 2 units, so it has some size before the pointer moves.
  session.draft = shapeBetween(nextId(), world, { x: x + 2, y: y + 2 });
  openGesture(event, { mode: "draw-shape", startX: x, startY: y, lastX: x, lastY: y });
  requestOverlayRender();
});

/** A shorter drag was a tap: it leaves a shape of this size around it. */
const MIN_SHAPE_DRAG = 12;
const TAPPED_SHAPE = { w: 240, h: 220 };

defineGesture("draw-shape", {
  move(gesture, event, world) {
    const start = { x: gesture.startX, y: gesture.startY };
    const to = event.shiftKey ? squareFrom(start, world) : world;
    // The squared corner is remembered, not the raw pointer, so the release judges the drag that
    // was really drawn.
    Object.assign(gesture, { lastX: to.x, lastY: to.y });
    if (session.draft) session.draft = shapeBetween(session.draft.id, start, to);
    requestOverlayRender();
  },
  release({ startX, startY, lastX, lastY }) {
    let { draft } = session;
    if (!draft) return false;
    const start = { x: startX, y: startY };
    if (distance(start, { x: lastX, y: lastY }) < MIN_SHAPE_DRAG) {
      // A tap at (300, 300) gives a box from (180, 190) to (420, 410), with the tap in its middle.
      const [dx, dy] = [TAPPED_SHAPE.w / 2, TAPPED_SHAPE.h / 2];
      draft = shapeBetween(draft.id, { x: startX - dx, y: startY - dy }, { x: startX + dx, y: startY + dy });
    }
    // The shape must be on the page before it is selected, because the selection is made by id.
    putOnPage(draft);
    setActiveTool("select");
    selectObjects([draft.id]);
    showToast("Mẹo: Kéo các chấm xanh để chỉnh đỉnh, kéo ↻ hoặc nút cam 3D↻ để xoay hình!");
    return draft;
  },
});

// Plain outlines

definePaperTool("sshape", ({ event, world, page }) => {
  const { x, y } = world;
  const { kind, color, width: lineWidth, fill, alpha } = state.sshape;
  const box = { x1: x, y1: y, x2: x, y2: y };
  const look = { color, lineWidth, fill, alpha, dashStyle: state.dashStyle };
  // The turn is taken from the page under the press and stays for the whole drag.
  session.draft = { id: nextId(), type: "sshape", kind, ...box, ...look, trot: uprightOn(page.i) };
  openGesture(event, { mode: "draw-sshape", page, sx: x, sy: y });
  requestOverlayRender();
});

defineGesture("draw-sshape", {
  move({ page, sx, sy }, event, world) {
    let to = clampToRect(page, world);
    // Squaring may push the corner off the page again, hence the second clamp. At the edge the
    // page wins over the equal sides.
    if (event.shiftKey) to = clampToRect(page, squareFrom({ x: sx, y: sy }, to));
    // Without a draft the values land in a throwaway object and nothing happens.
    Object.assign(session.draft ?? {}, { x2: to.x, y2: to.y });
    requestOverlayRender();
  },
  release() {
    const { draft } = session;
    if (draft?.type !== "sshape") return false;
    const { x, y, w, h } = normalBox(draft);
    // One short side is enough to drop the outline, so a long but flat drag leaves nothing but the
    // hint.
    if (w < MIN_DRAWN || h < MIN_DRAWN) {
      showToast("Giữ và kéo trên trang để vẽ hình (giữ Shift để ra hình vuông / tròn đều)");
      return false;
    }
    // While dragging, the second corner may lie left of or above the first. The finished outline
    // is stored with x1, y1 as its upper left corner.
    Object.assign(draft, { x1: x, y1: y, x2: x + w, y2: y + h });
    putOnPage(draft);
    return draft;
  },
});
