/**
 * The eraser: a circle of constant size on screen. It cuts strokes, so that only the ink
 * under it goes, or takes them whole; of the other objects it takes the topmost one at
 * each step. Pictures, figures, graphs, tables and locked objects stay.
 */
import { clamp } from "../../common/number";
import type { Vec2 } from "../../common/vec2";
import { nextId, requestRender } from "./changes";
import { pushUndoSnapshot } from "./history";
import { isRubbedOut } from "./kinds";
import type { BoardObject, StrokeObject, StrokePoint } from "./model";
import { boxHolds, getObjectBounds, hitsWriting, hitTestObject } from "./object-geometry";
import { selectionChanged, session, state } from "./state";
import { lineWidthOf } from "./style";

/** One step of an erase gesture, at a world point. */
export function eraseAtPoint(point: Vec2): void {
  const radius = state.eraserSize / state.zoom;
  const cut = new Map<BoardObject, BoardObject[]>();
  for (const object of state.objects) {
    if (object.locked || object.type !== "stroke") continue;
    const pieces = state.eraserWhole ? eraseWhole(object, point, radius) : cutStroke(object, point, radius);
    if (pieces) cut.set(object, pieces);
  }
  const other = state.objects.findLast(
    (object) =>
      !object.locked && isRubbedOut(object) && touches(object, point, Math.min(radius, 10 / state.zoom)),
  );
  if (other) cut.set(other, []);
  if (cut.size === 0) return;
  markErased();
  state.objects = state.objects.flatMap((object) => cut.get(object) ?? [object]);
  deselect(cut);
  selectionChanged.send();
  requestRender();
}

/** Beside a short line of a paragraph there is nothing to rub out. */
const touches = (object: BoardObject, point: Vec2, reach: number): boolean =>
  object.type === "text" ? hitsWriting(object, point, reach) : hitTestObject(object, point, reach);

/** What the gesture has touched is no longer selected. */
function deselect(erased: ReadonlyMap<BoardObject, unknown>): void {
  const ids = new Set([...erased.keys()].map((object) => object.id));
  if (state.selectedId && ids.has(state.selectedId)) state.selectedId = null;
  if (!state.multi?.ids.some((id) => ids.has(id))) return;
  const rest = state.multi.ids.filter((id) => !ids.has(id));
  state.multi = rest.length > 0 ? { ids: rest, box: null } : null;
}

/** The whole gesture is one undo step, which begins with its first real erase. */
function markErased(): void {
  const gesture = session.interaction;
  if (gesture?.mode === "erase") {
    if (gesture.erasedAny) return;
    gesture.erasedAny = true;
  }
  pushUndoSnapshot();
}

/** What is left of a stroke; null when the eraser doesn't touch it. */
function eraseWhole(stroke: StrokeObject, point: Vec2, radius: number): BoardObject[] | null {
  return hitTestObject(stroke, point, radius) ? [] : null;
}

function cutStroke(stroke: StrokeObject, point: Vec2, radius: number): BoardObject[] | null {
  // Highlighter ink is far wider than its line.
  const reach = radius + lineWidthOf(stroke) * (stroke.nib === "pen_highlighter" ? 2.5 : 0.5);
  const bounds = getObjectBounds(stroke);
  if (!bounds || !boxHolds(bounds, point, reach)) return null;
  const points = densifyStroke(stroke.points, Math.max(1, 0.35 * radius));
  const runs: StrokePoint[][] = [];
  let run: StrokePoint[] = [];
  let touched = false;
  for (const at of points) {
    if (Math.hypot(at.x - point.x, at.y - point.y) > reach) {
      if (run.length === 0) runs.push(run);
      run.push(at);
    } else {
      touched = true;
      run = [];
    }
  }
  if (!touched) return null;
  // The piece towards the start stays the same object for those who refer to it.
  return runs
    .map((piece, i): StrokeObject => ({ ...stroke, id: i === 0 ? stroke.id : nextId(), points: piece }))
    .filter((piece) => piece.points.length > 1);
}

/** The stroke with points at most `step` apart, so that it can be cut anywhere. */
function densifyStroke(points: readonly StrokePoint[], step: number): StrokePoint[] {
  const [first] = points;
  if (!first) return [];
  const dense = [{ ...first }];
  let from = first;
  for (const to of points.slice(1)) {
    const count = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / step);
    const p0 = from.p ?? 0.6;
    const p1 = to.p ?? 0.6;
    for (let i = 1; i <= count; i++) {
      const f = i / count;
      const at: StrokePoint = {
        x: from.x + (to.x - from.x) * f,
        y: from.y + (to.y - from.y) * f,
        p: p0 + (p1 - p0) * f,
      };
      if (to.t !== undefined) at.t = to.t;
      dense.push(at);
    }
    from = to;
  }
  return dense;
}

/** A ring as wide as the eraser, visible on any paper. */
export function eraserCursor(): string {
  const d = clamp(Math.round(2 * state.eraserSize), 8, 120);
  const size = d + 4;
  const center = d / 2 + 2;
  const circle = (r: number, look: string): string =>
    `<circle cx="${center}" cy="${center}" r="${r}" ${look}/>`;
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}">` +
    circle(d / 2, 'fill="#fff" fill-opacity="0.35" stroke="#111827" stroke-width="1.4"') +
    circle(Math.max(1, d / 2 - 1.6), 'fill="none" stroke="#fff" stroke-width="1"') +
    "</svg>";
  return `url("data:image/svg+xml,${encodeURIComponent(svg)}") ${center} ${center}, crosshair`;
}
