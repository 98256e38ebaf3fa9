/**
 * Editing with the pointer: what a press, a move and a release do in each tool. Places are
 * px from the top left corner of the canvas. A press in a construction tool picks a point,
 * which is written into the code at once when it is new, so that the next pick can name it.
 */
import { askText } from "../../board/bars/dialogs";
import { pinchFactor, wheelSteps } from "../../board/core/view-ui";
import { onDrag } from "../../common/drags";
import { clamp } from "../../common/number";
import { kitToggleLine, removeLines, removePoint } from "../code-text";
import {
  dropPerpendicular,
  dropToPlane,
  fillRegion,
  interFirstLine,
  intersectPicks,
  joinSnaps,
  markAngle,
  materializeSnapPoint,
  newLines,
} from "../constructions";
import { dragFreeVertexSmart, updateFreePointInSource } from "../drag";
import { drawTangents, KitMaker, type KitTool, kitMode } from "../kit";
import { findFillRegion, findVisualStudioSnap, hitTestDeletableLine, pickPointOnScreen } from "../pick";
import type { CompiledFigure, ScreenPoint, StudioSnap } from "../types";
import { isUsablePointName } from "../words";
import { COLOR_HEX, type StudioDrag, type StudioState } from "./session";

/** A press that stays within this many px of its start is a click. */
const CLICK_REACH = 9;
/** Radians for each px of a drag beside the figure. */
const TURN = 0.01;
/**
 * Both limits stay short of a quarter turn, about 1.571 radians, so a drag cannot tip the view
 * over the top or the bottom.
 */
const LOWEST_PITCH = -1.5;
const HIGHEST_PITCH = 1.56;
/** Of the wheel. */
const ZOOM_STEP = 1.09;
/** How long the message of a perpendicular stays. */
const PERPENDICULAR_TIP_MS = 2600;

/**
 * What one press hands to its tool. The figure is the one compiled at the moment of the press;
 * once pickPoint has written a new point, session.compiled may be newer.
 */
interface Press {
  session: StudioState;
  figure: CompiledFigure;
  place: ScreenPoint;
  pointerId: number;
}

export function bindPointer(session: StudioState): void {
  const { canvas } = session.elements;
  onDrag(canvas, {
    press: (event) => onStudioPointerDown(session, event),
    move: (event) => onStudioPointerMove(session, event),
    release({ pointerId }) {
      // Only the pointer that began the drag can finish it; lifting a second finger changes
      // nothing.
      if (session.activeDrag?.pointerId === pointerId) finishDrag(session);
    },
  });
  // Takes away the mark under the pointer. The drag is left alone, because it ends by its release.
  canvas.addEventListener("pointerleave", () => {
    session.hoverSnap = null;
    session.stage.drawStudio();
  });
  // The release may never arrive once the window has lost the focus. The drag is dropped without
  // building, so a segment half drawn leaves nothing in the code.
  window.addEventListener("blur", () => {
    if (session.activeDrag) endDrag(session);
  });
  canvas.addEventListener("dblclick", (event) => void onStudioDoubleClick(session, placeOf(session, event)));
  // Registered as not passive, because preventDefault, which keeps the page from scrolling or
  // zooming, has no effect in a passive listener.
  canvas.addEventListener(
    "wheel",
    (event) => {
      event.preventDefault();
      // A pinch brings its own factor; otherwise the wheel steps count. The exponent is negative,
      // so one step makes the figure smaller by 1 / 1.09, about 0.917, and minus one step enlarges
      // it by 1.09.
      session.stage.zoomBy(pinchFactor(event) ?? ZOOM_STEP ** -wheelSteps(event));
    },
    { passive: false },
  );
}

/**
 * The rectangle is read afresh each time, because the canvas moves in the window when bars or the
 * drawer open.
 */
function placeOf({ elements }: StudioState, { clientX, clientY }: MouseEvent): ScreenPoint {
  const { left, top } = elements.canvas.getBoundingClientRect();
  return [clientX - left, clientY - top];
}

const snapAt = ({ session: { stage }, figure, place }: Omit<Press, "pointerId">): StudioSnap =>
  findVisualStudioSnap(figure, stage.view, stage.box, ...place);

/**
 * Like snapAt, but looks for edges only and may find none, so callers have to test the result.
 */
const edgeAt = ({ session: { stage }, figure, place }: Omit<Press, "pointerId">) =>
  findVisualStudioSnap(figure, stage.view, stage.box, ...place, { edgeOnly: true });

// Press

function onStudioPointerDown(session: StudioState, event: PointerEvent): void {
  const { pointerId } = event;
  // The button is checked for the mouse only; touch and pen pass on.
  if (event.pointerType === "mouse" && event.button !== 0) return;
  // One drag at a time: a second finger must not replace the state of the first.
  if (session.activeDrag) return;
  // Has to come before compiled is read, so that the press works on the code as typed and not on
  // an older figure.
  session.settleTyping();
  const { compiled: figure } = session;
  if (!figure) return;
  session.stage.stopTurning();
  try {
    // With the capture, moves and the release reach the canvas even when the pointer has left it.
    session.elements.canvas.setPointerCapture(pointerId);
  } catch {
    // The pointer is already gone; its release arrives all the same.
  }
  const press: Press = { session, figure, place: placeOf(session, event), pointerId };
  // Kit tools are asked first; the rest go through PRESSES, where an unknown mode does nothing.
  const tool = kitMode(session.toolMode);
  if (tool) kitClick(press, tool);
  else PRESSES.get(session.toolMode)?.(press);
  session.stage.drawStudio();
}

/**
 * The handlers stand further down. They can be named here because function declarations are
 * hoisted; as arrow functions in constants they would fail while the module loads.
 */
const PRESSES: ReadonlyMap<string, (press: Press) => void> = new Map([
  ["move", pressMove],
  ["draw", pressDraw],
  ["perp", pressPerpendicular],
  ["plane", pressPlane],
  ["inter", pressIntersection],
  ["rmark", (press) => pressAngle(press, "rmark")],
  ["amark", (press) => pressAngle(press, "amark")],
  ["fill", pressFill],
  ["erase", pressErase],
]);

function pressMove({ session, figure, place: [x, y], pointerId }: Press): void {
  const pt = pickPointOnScreen(figure, session.stage.view, session.stage.box, x, y, true);
  // The state is kept once, before the first move, and only when a point was caught. Turning or
  // panning the view does not change the code and needs no undo step.
  if (pt !== null) session.pushStudioHistory();
  session.activeDrag = { mode: "move", pointerId, x, y, pt };
  session.activeGuides = [];
  session.elements.canvas.style.cursor = "grabbing";
}

function pressDraw(press: Press): void {
  const [startX, startY] = press.place;
  const start = snapAt(press);
  const { session, pointerId } = press;
  // Nothing is written yet. Whether this becomes a point or a segment is decided on release, by
  // the dragged flag.
  session.activeDrag = {
    mode: "draw-seg",
    pointerId,
    startX,
    startY,
    startSnap: start,
    endSnap: start,
    dragged: false,
  };
}

/** The point under the press; a new one is written into the code first. */
function pickPoint(press: Press, preferred: readonly string[]): string {
  const { session, figure } = press;
  const point = materializeSnapPoint(figure, snapAt(press), session.stage.view.mode3, preferred);
  // Built at once, so session.compiled can know the name before the caller goes on, while
  // press.figure is still the older figure.
  session.build({ definitions: newLines(point) });
  return point.name;
}

function pressPerpendicular(press: Press): void {
  const { session, figure } = press;
  const [origin] = session.picks;
  // Step one stores the point to start from; the press after it comes here with that pick and
  // looks for an edge.
  if (origin === undefined) {
    session.picks = [pickPoint(press, ["M", "N", "P", "E"])];
    session.updateHelperBanner();
    return;
  }
  const edge = edgeAt(press);
  const construction = edge && dropPerpendicular(figure, origin, [edge.a, edge.b], session.colorWord);
  // No edge nearby, or no construction possible: the first pick is kept, so the user can simply
  // press again.
  if (!construction) {
    session.say(`⊥ Bước 2: bấm gần một CẠNH để hạ đường vuông góc từ ${origin} xuống cạnh đó`);
    return;
  }
  session.clearPicks();
  session.build(construction);
  // The message of the build would vanish at once if the banner were refreshed here directly.
  setTimeout(() => session.updateHelperBanner(), PERPENDICULAR_TIP_MS);
}

function pressPlane(press: Press): void {
  const { session } = press;
  if (session.stage.view.mode3) {
    const isFirst = session.picks.length === 0;
    const snap = snapAt(press);
    // The starting point and the three points of the plane must differ, so an existing point
    // picked before is ignored.
    if (snap.kind === "existing_point" && session.picks.includes(snap.name)) return;
    session.picks.push(pickPoint(press, isFirst ? ["M", "N", "P", "E"] : ["M", "N", "P", "Q"]));
    const [origin, a, b, c] = session.picks;
    // The first pick is the starting point, the next three span the plane; fewer than four fall
    // through to the banner for the next step.
    if (origin && a && b && c) {
      session.clearPicks();
      // Uses the session's figure, because the fourth point may have been written only a moment
      // ago and is then missing from press.figure.
      session.build(dropToPlane(session.compiled ?? press.figure, [origin, a, b, c], session.colorWord));
      return;
    }
  }
  session.updateHelperBanner();
}

function pressIntersection(press: Press): void {
  const { session, figure } = press;
  const snap = snapAt(press);
  const last = session.interItems.at(-1);
  if (snap.kind === "existing_point") {
    // A second press on the same point in a row, as in a double click, does not count.
    if (last && "pt" in last && last.pt === snap.name) return;
    session.interItems.push({ pt: snap.name });
  } else if (snap.kind === "edge_point") {
    // An edge is taken as the first item, or as the second line directly after a first one. Once a
    // point of a plane follows the line, rest is no longer empty and edges are ignored.
    const isWanted = session.interItems.length === 0 || interFirstLine(session.interItems)?.rest.length === 0;
    if (!isWanted) return;
    session.interItems.push({ line: [snap.a, snap.b] });
  } else return;
  tryResolveIntersection(session, figure);
}

function tryResolveIntersection(session: StudioState, figure: CompiledFigure): void {
  const result = intersectPicks(figure, session.interItems, session.stage.view.mode3, session.colorWord);
  if (!result) {
    session.updateHelperBanner();
    return;
  }
  // A waiting result is built as well, but its picks are kept because further presses belong to
  // it; a finished one clears them.
  if (!result.waiting) session.clearPicks();
  session.build(result);
}

function pressAngle(press: Press, tool: "rmark" | "amark"): void {
  const { session } = press;
  const name = pickPoint(press, ["M", "N", "P", "E", "K"]);
  // Only a direct repeat is ignored. A, B, A would go on to markAngle, which may return null; then
  // the banner is refreshed and nothing is built.
  if (session.picks.at(-1) !== name) session.picks.push(name);
  const [a, b, c] = session.picks;
  const isComplete = a !== undefined && b !== undefined && c !== undefined;
  if (isComplete) session.clearPicks();
  const mark = isComplete ? markAngle(tool, [a, b, c], session.colorWord) : null;
  if (mark) session.build(mark);
  else session.updateHelperBanner();
}

function pressFill(press: Press): void {
  const { session, figure, place } = press;
  const { picks, stage } = session;
  const { view, box } = stage;
  const isFirst = picks.length === 0;
  // The short way of filling: one press inside a region of a flat figure. It is left out when a
  // point was hit or a polygon is begun, since the press then means a corner.
  if (session.isApp && !view.mode3 && isFirst && snapAt(press).kind !== "existing_point") {
    const region = findFillRegion(figure, view, box, ...place);
    if (region) {
      session.build(fillRegion(figure, region, session.colorWord));
      return;
    }
  }
  const name = pickPoint(press, ["M", "N", "P", "Q"]);
  // Pressing the first corner again closes the polygon, from three corners on. Before that the
  // repeat is ignored by the test below.
  if (picks.length >= 3 && name === picks[0]) {
    session.finishFillPolygon();
    return;
  }
  if (!picks.includes(name)) picks.push(name);
  session.updateHelperBanner();
}

function pressErase({ session, figure, place }: Press): void {
  const hit = hitTestDeletableLine(figure, session.stage.view, session.stage.box, ...place);
  if (!hit) return;
  const { code } = session;
  // A hit with a point name removes that point; without one, only the line of code behind the hit
  // goes.
  session.edit(hit.pointName === undefined ? removeLines(code, hit.line) : removePoint(code, hit.pointName));
}

// The construction kit

function kitClick(press: Press, tool: KitTool): void {
  const { session, figure } = press;
  const snap = snapAt(press);
  const [first] = session.picks;
  // The second step of the tangents. It needs the circle itself, so any other place gives a
  // message and keeps the first pick for another try.
  if (tool.picks === "tan" && first !== undefined) {
    if (snap.kind !== "circle_point") {
      session.say("⚠ Hãy nhấp đúng lên đường tròn");
      return;
    }
    session.clearPicks();
    session.updateHelperBanner();
    session.build(drawTangents(first, snap, makerOf(session, figure)));
    return;
  }
  // Tools with one pick act on a point that exists and never create one; a press beside the points
  // does nothing.
  if (tool.picks === 1) {
    if (snap.kind === "existing_point") togglePoint(session, tool.id, snap.name);
    return;
  }
  const name = pickPoint(press, ["M", "N", "P", "Q", "E", "F", "K"]);
  // The closing press is not stored: A, B, C and A again leaves three picks and builds the polygon
  // from them.
  const isClosed = tool.picks === "poly" && session.picks.length >= 3 && name === first;
  if (!isClosed && session.picks.at(-1) !== name) session.picks.push(name);
  // For a tool whose picks is a word, this comparison is never true, so a polygon ends only by
  // closing.
  if (isClosed || session.picks.length === tool.picks) {
    const { picks } = session;
    session.clearPicks();
    // The picks are taken before clearPicks drops them, and the maker gets the newer figure, which
    // can contain the point just written. The banner is refreshed before the build so that it
    // cannot cover a message from it.
    const maker = makerOf(session, session.compiled ?? figure);
    session.updateHelperBanner();
    if (tool.build) session.build(tool.build(picks, maker));
  } else session.updateHelperBanner();
}

const makerOf = (session: StudioState, figure: CompiledFigure): KitMaker =>
  new KitMaker(figure, session.colorWord, session.kitNames);

function togglePoint(session: StudioState, tool: string, name: string): void {
  const isHiding = tool === "hide";
  // For a point A the line is "an A" with the hide tool and "khongten A" with any other
  // single-pick tool, so a third such tool would need its own case here.
  session.edit(kitToggleLine(session.code, `${isHiding ? "an" : "khongten"} ${name}`));
  session.say(isHiding ? `✓ Đã ẩn điểm ${name} (Hoàn tác để hiện lại)` : `✓ Đã đổi hiện / ẩn tên ${name}`);
}

// Move

function onStudioPointerMove(session: StudioState, event: PointerEvent): void {
  const { compiled: figure, activeDrag: drag, toolMode } = session;
  // During a drag the moves of other pointers are ignored, or the figure would jump between two
  // fingers.
  if (!figure || (drag && drag.pointerId !== event.pointerId)) return;
  const place = placeOf(session, event);
  const look = { session, figure, place };
  // From the second step of the perpendicular only an edge is useful, so only edges are marked
  // under the pointer.
  const wantsEdge = toolMode === "perp" && session.picks.length > 0;
  session.hoverSnap = session.snaps ? (wantsEdge ? edgeAt(look) : snapAt(look)) : null;
  if (!drag) {
    session.elements.canvas.style.cursor = cursorAt(look);
    if (session.snaps) session.stage.drawStudio();
  } else if (drag.mode === "draw-seg") stretchSegment(session, drag, place);
  else {
    if (drag.pt !== null) dragPoint(session, figure, drag.pt, place, event.shiftKey);
    else moveView(session, place[0] - drag.x, place[1] - drag.y);
    // The place is stored after each move, so moveView gets the distance since the last event and
    // not since the press.
    [drag.x, drag.y] = place;
  }
}

function cursorAt({ session, figure, place }: Omit<Press, "pointerId">): string {
  const { toolMode, stage } = session;
  const { view, box } = stage;
  if (toolMode === "move") return pickPointOnScreen(figure, view, box, ...place, true) ? "move" : "grab";
  if (toolMode === "erase") return hitTestDeletableLine(figure, view, box, ...place) ? "pointer" : "default";
  return "crosshair";
}

function dragPoint(
  session: StudioState,
  figure: CompiledFigure,
  name: string,
  place: ScreenPoint,
  shiftHeld: boolean,
): void {
  const moved = dragFreeVertexSmart(figure, session.stage.view, session.stage.box, name, ...place, shiftHeld);
  if (!moved) return;
  session.activeGuides = moved.guides;
  // Runs at each move. The undo step was already made in pressMove, so the whole drag goes back in
  // one.
  session.rewrite(updateFreePointInSource(session.code, figure, name, moved.coord));
}

function moveView({ stage }: StudioState, dx: number, dy: number): void {
  const { view } = stage;
  if (view.mode3) {
    // A drag of 100 px to the side turns the figure by 1 radian. The pitch is clamped: from 1.5, a
    // move of 20 px down would give 1.7 and stops at 1.56.
    view.th += TURN * dx;
    view.ph = clamp(view.ph + TURN * dy, LOWEST_PITCH, HIGHEST_PITCH);
  } else view.pan = [view.pan[0] + dx, view.pan[1] + dy];
  stage.drawStudio();
}

function stretchSegment(
  session: StudioState,
  drag: Extract<StudioDrag, { mode: "draw-seg" }>,
  [x, y]: ScreenPoint,
): void {
  // Stays true once set, so a drag that returns to its start is still a drag. A distance of
  // exactly 9 px counts as a click.
  drag.dragged ||= Math.hypot(x - drag.startX, y - drag.startY) > CLICK_REACH;
  // Without a new snap the last one is kept, and the draft line below ends there, not at the
  // pointer.
  if (session.hoverSnap) drag.endSnap = session.hoverSnap;
  if (drag.dragged) {
    const { startSnap: start, endSnap: end } = drag;
    session.draftLine = {
      x1: start.scrX,
      y1: start.scrY,
      x2: end.scrX,
      y2: end.scrY,
      color: COLOR_HEX[session.activeColorToken],
    };
  }
  session.stage.drawStudio();
}

// Release

function finishDrag(session: StudioState): void {
  // Read before endDrag, which sets activeDrag to null. A move drag stops at the next test,
  // because its changes are already in the code.
  const { activeDrag: drag, compiled: figure, stage, colorWord } = session;
  endDrag(session);
  if (drag?.mode !== "draw-seg" || !figure) return;
  session.build(
    drag.dragged
      ? joinSnaps(figure, drag.startSnap, drag.endSnap, stage.view.mode3, colorWord)
      : { definitions: newLines(materializeSnapPoint(figure, drag.startSnap, stage.view.mode3)) },
  );
}

/** Drops the drag; a moved point keeps the place that it has reached. */
function endDrag(session: StudioState): void {
  session.activeDrag = null;
  session.draftLine = null;
  session.activeGuides = [];
  session.stage.drawStudio();
}

// Double click

async function onStudioDoubleClick(session: StudioState, place: ScreenPoint): Promise<void> {
  const { compiled: figure, stage } = session;
  if (!figure) return;
  // A double click closes the polygon being filled; with fewer than three corners it falls through
  // to renaming.
  if (session.toolMode === "fill" && session.picks.length >= 3) {
    session.finishFillPolygon();
    return;
  }
  const name = pickPointOnScreen(figure, stage.view, stage.box, ...place, false);
  if (name !== null) await askNewName(session, name, `Đổi tên điểm "${name}" thành:`, name);
}

/** Asks until the point has a free name or the user gives up. */
async function askNewName(
  session: StudioState,
  name: string,
  question: string,
  proposal: string,
): Promise<void> {
  const answer = await askText(question, proposal);
  if (!answer || answer === name) return;
  // A name that cannot be used ends the dialog with a message; only a name already taken is asked
  // for again.
  if (!isUsablePointName(answer)) session.say("⚠ Tên chỉ gồm chữ / số, VD: d, d1, C, E, P");
  else if (!session.renamePointEverywhere(name, answer)) {
    // Calls itself with the old name, which is still the one to replace, and offers the refused
    // answer for editing.
    await askNewName(session, name, `Tên điểm "${answer}" đã tồn tại trên hình!`, answer);
  }
}
