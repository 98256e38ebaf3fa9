/** Writing: the pens and the line tool. What they draw joins the notebook at the release. */
import { toDegrees, toRadians } from "../../common/number";
import { readSwitch, writeSwitch } from "../../common/storage";
import { distance, sub, type Vec2 } from "../../common/vec2";
import { nextId, requestOverlayRender } from "../core/changes";
import type { GestureOf } from "../core/gesture";
import type { StrokeObject, StrokePoint } from "../core/model";
import { boxHolds } from "../core/object-geometry";
import { clampToRect, dispH, dispTop, fromDisplayOf, MAX_PAGES, toDisplay } from "../core/pages";
import { session, state } from "../core/state";
import { showToast } from "../core/toast";
import { uprightOn } from "../core/upright";
import { clampScroll } from "../core/view";
import { putOnPage } from "../input/edit";
import { defineGesture, definePaperTool, openGesture, type PressOnPaper } from "../input/interaction";
import { coalesced, displayOf, isStylus, predictedOf, sampleOf } from "../input/samples";
import {
  appendStrokePoint,
  firstPoint,
  LINE_PRESSURE,
  minimumStep,
  predictedTail,
  type StrokeGuide,
  straighten,
} from "../input/stroke-capture";

/** Nibs whose look allows no dashes. */
const SOLID_NIBS: ReadonlySet<string> = new Set(["pen_highlighter", "pen_fountain", "pen_calligraphy"]);

let guide: StrokeGuide | undefined;

/** The ruler joins here. It lies on the screen, so its points are display points. */
export function setStrokeGuide(ruler: StrokeGuide): void {
  guide = ruler;
}

function newPenStroke(points: StrokePoint[], stylus: boolean, page: number): StrokeObject {
  const nib = state.tool;
  const trot = uprightOn(page);
  return {
    id: nextId(),
    type: "stroke",
    nib,
    color: state.color,
    lineWidth: state.lineWidth,
    dashStyle: SOLID_NIBS.has(nib) ? "solid" : state.dashStyle,
    ...(stylus && state.stylusDynamics && { penInput: true }),
    ...(nib === "pen_highlighter" && { alpha: state.highlighterAlpha }),
    ...(trot && { trot }),
    points,
  };
}

definePaperTool("pen", ({ event, world, display, page }: PressOnPaper) => {
  const edge = guide?.grip(display, state.lineWidth * 0.5 + 1.5) ?? null;
  const onEdge = edge && guide ? fromDisplayOf(page.i, guide.along(edge, display)) : null;
  // Beside the page the ruler leads nobody.
  const rulerSnap = onEdge && boxHolds(page, onEdge) ? edge : null;
  if (!rulerSnap) guide?.release();
  const at = (rulerSnap && onEdge) ?? world;
  session.predicted = [];
  session.draft = newPenStroke(
    [firstPoint(sampleOf(event), at, state.stylusDynamics)],
    isStylus(event),
    page.i,
  );
  openGesture(event, { mode: "draw-pen", rulerSnap, page });
  requestOverlayRender();
});

function capturePenMove({ rulerSnap, page }: GestureOf<"draw-pen">, event: PointerEvent, world: Vec2): void {
  const { draft } = session;
  if (draft?.type !== "stroke") return;
  const { points } = draft;
  session.predicted = [];
  if (rulerSnap && guide) {
    straighten(points, fromDisplayOf(page.i, guide.along(rulerSnap, displayOf(event))), page);
  } else if (event.shiftKey) {
    straighten(points, world, page);
  } else {
    const settings = { zoom: state.zoom, dynamics: state.stylusDynamics, page };
    const step = minimumStep(isStylus(event), state.zoom);
    for (const sample of coalesced(event)) appendStrokePoint(points, sampleOf(sample), step, settings);
    if (isStylus(event)) session.predicted = predictedTail(points, predictedOf(event), settings);
  }
  requestOverlayRender();
}

defineGesture("draw-pen", {
  move: capturePenMove,
  release(_, event) {
    guide?.release();
    const { draft } = session;
    if (draft?.type !== "stroke") return false;
    putOnPage(draft);
    const hasNewPage = appendPageBelow(draft.points);
    if (event?.pointerType === "touch") explainScrolling(draft.points[0], displayOf(event));
    return hasNewPage || draft;
  },
  abandon: () => guide?.release(),
});

/** Writing near the end of the last page adds a page; the stroke's undo step takes it away again. */
function appendPageBelow(points: readonly StrokePoint[]): boolean {
  const last = state.pageCount - 1;
  const bottom = dispTop(last) + dispH(last);
  const lowest = points.reduce((y, point) => Math.max(y, toDisplay(point).y), Number.NEGATIVE_INFINITY);
  if (lowest < bottom - 95 || lowest > bottom + 20 || state.pageCount >= MAX_PAGES) return false;
  state.pageCount++;
  clampScroll();
  showToast(`Đã tự động nối thêm Trang ${state.pageCount} bên dưới!`);
  return true;
}

/** A way so high, in screen pixels, and so many times as high as wide is a swipe. */
const SWIPE_PX = 140;
const SWIPE_SLOPE = 3;
const EXPLAINED = "zvScrollHint";

/**
 * Who swipes over a written page by one finger wanted to read on, and is told once how. The finger may have left the
 * page, where the stroke ends.
 */
function explainScrolling(from: Vec2 | undefined, to: Vec2): void {
  if (!from || state.objects.length < 2 || readSwitch(EXPLAINED, false)) return;
  const { x, y } = sub(to, toDisplay(from));
  if (Math.abs(y) * state.zoom < SWIPE_PX || Math.abs(y) < SWIPE_SLOPE * Math.abs(x)) return;
  writeSwitch(EXPLAINED, true);
  showToast("✌️ Một ngón tay để viết, hai ngón để kéo trang");
}

const linePoint = ({ x, y }: Vec2): StrokePoint => ({ x, y, p: LINE_PRESSURE });

definePaperTool("line_tool", ({ event, world, page }) => {
  const arrow = state.lineArrow;
  session.draft = {
    id: nextId(),
    type: "stroke",
    nib: "pen_smooth",
    color: state.color,
    lineWidth: state.lineWidth,
    dashStyle: state.dashStyle,
    ...(arrow !== "none" && { arrow }),
    points: [linePoint(world), linePoint(world)],
  };
  openGesture(event, { mode: "draw-line", page });
  requestOverlayRender();
});

/** Degrees of a line after it was drawn to a round angle: every 15 with Shift, else 45 when near. */
function snapLineAngle(degrees: number, shift: boolean): number {
  if (shift) return Math.round(degrees / 15) * 15;
  const round = Math.round(degrees / 45) * 45;
  return Math.abs(degrees - round) < 3 ? round : degrees;
}

function endOfLine(from: Vec2, to: Vec2, shift: boolean): Vec2 {
  const drawn = toDegrees(Math.atan2(to.y - from.y, to.x - from.x));
  const degrees = snapLineAngle(drawn, shift);
  if (degrees === drawn) return to;
  const angle = toRadians(degrees);
  const reach = distance(from, to);
  return { x: from.x + reach * Math.cos(angle), y: from.y + reach * Math.sin(angle) };
}

/** Shorter lines were not meant. */
const MIN_LINE = 4;

defineGesture("draw-line", {
  move({ page }, event, world) {
    const { draft } = session;
    const from = draft?.type === "stroke" && draft.points[0];
    if (!from) return;
    draft.points[1] = linePoint(clampToRect(page, endOfLine(from, world, event.shiftKey)));
    requestOverlayRender();
  },
  release() {
    const { draft } = session;
    if (draft?.type !== "stroke") return false;
    const [from, to] = draft.points;
    if (!from || !to || distance(from, to) < MIN_LINE) return false;
    putOnPage(draft);
    return draft;
  },
});
