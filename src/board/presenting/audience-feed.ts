/**
 * What the audience window is told while there is one: the board when it has changed, and the
 * view with the stroke under the pen in every frame that moves. Nothing here may be felt by
 * the pen, so a large board is told once, and then only what changes in it.
 */
import type { WindowChannel } from "../../platform/window-channel";
import { getViewSize } from "../core/layout-metrics";
import type { BoardObject, StrokePoint } from "../core/model";
import { sameData } from "../core/snapshot-copies";
import { contentChanged, session, state, viewChanged } from "../core/state";
import { gestureAbandoned, gestureEnded } from "../input/interaction";
import { type BoardContent, boardText, contentOf, isSameContent } from "../saving/board-content";
import { partsOf } from "../saving/list-parts";
import { audCalcSnapshot } from "./audience-calcs";
import {
  type AudienceMessage,
  type AudienceView,
  type MessageOf,
  openAudienceChannel,
  type StrokeIncrement,
} from "./audience-messages";

/** Writing and reading a longer text would hold up the next stroke. */
const LIGHT_TEXT = 200_000;

const BOARD_MS = 120;
/** While a gesture runs. */
const BOARD_BUSY_MS = 700;
const CALC_MS = 200;

const NO_STROKE = { id: "", count: 0, end: undefined as StrokePoint | undefined };

const NOTHING_TOLD = {
  channel: null as WindowChannel<AudienceMessage> | null,
  /** The board as the audience has it. */
  told: null as BoardContent | null,
  textLength: 0,
  /** The stroke under the pen, as far as it was told. */
  stroke: NO_STROKE,
  /** The audience sees something that is not on the board. */
  showsDraft: false,
  calcs: null as MessageOf<"calc"> | null,
  black: false,
  /** While the picture is held, the view that the audience has. */
  heldView: null as AudienceView | null,
};

/** Without an audience it holds nothing, or a large notebook would stay in memory after its lesson. */
const feed = { ...NOTHING_TOLD, messages: 0 };

let viewFrame = 0;
let boardTimer: ReturnType<typeof setTimeout> | undefined;
let calcTimer: ReturnType<typeof setInterval> | undefined;

export const audienceOn = (): boolean => feed.channel !== null;
export const isHeld = (): boolean => feed.heldView !== null;
export const isBlack = (): boolean => feed.black;

export function openFeed(): void {
  feed.channel = openAudienceChannel(({ t }) => {
    if (t === "hello") answerGreeting();
  });
  calcTimer = setInterval(tellCalcs, CALC_MS);
}

export function closeFeed(): void {
  cancelAnimationFrame(viewFrame);
  viewFrame = 0;
  clearTimeout(boardTimer);
  boardTimer = undefined;
  clearInterval(calcTimer);
  feed.channel?.send({ t: "close" });
  feed.channel?.close();
  Object.assign(feed, NOTHING_TOLD);
}

/** A window that has just come knows nothing. A held picture is all that it gets to see. */
function answerGreeting(): void {
  if (!isHeld()) feed.told = contentOf(state, shownObjects());
  tellWhole();
  tellView();
  if (feed.calcs) feed.channel?.send(feed.calcs);
}

/** Holds the picture that the audience has, or lets it follow the board again. */
export function holdPicture(on: boolean): void {
  if (on) {
    audSendBoard();
    feed.heldView = { ...audView(), dinc: null, draft: null, laser: [] };
  } else {
    feed.heldView = null;
    audSendBoard(true);
  }
  tellView();
}

export function blackOut(on: boolean): void {
  feed.black = on;
  tellView();
}

// The board

/** A text that is being edited again stays as it was until it is done. */
const shownObjects = (): readonly BoardObject[] =>
  session.pendingTextRestore ? [...state.objects, session.pendingTextRestore] : state.objects;

/** Tells the board when it has changed, with `force` in any case. A held picture stays. */
function audSendBoard(force = false): void {
  clearTimeout(boardTimer);
  boardTimer = undefined;
  if (!feed.channel || isHeld()) return;
  const before = feed.told;
  const now = contentOf(state, shownObjects());
  if (before && !force && isSameContent(now, before)) return;
  feed.told = now;
  if (before && feed.textLength > LIGHT_TEXT) {
    const objects = partsOf(now.objects, before.objects);
    tellBoard({ t: "change", n: ++feed.messages, old: before.objects.length, pages: now.pages, objects });
  } else {
    tellWhole();
  }
}

function tellWhole(): void {
  if (!feed.told) return;
  const json = boardText(feed.told);
  feed.textLength = json.length;
  tellBoard({ t: "board", n: ++feed.messages, json });
}

function tellBoard(message: AudienceMessage): void {
  feed.channel?.send(message);
  // With it the audience drops what was drawn over the old board.
  feed.showsDraft = false;
  feed.stroke = NO_STROKE;
}

// The view

/** What was added to the stroke under the pen since it was asked for last. */
function strokeIncrement(): StrokeIncrement | null {
  const { draft, interaction } = session;
  if (interaction?.mode !== "draw-pen" || draft?.type !== "stroke") return null;
  const { id, points } = draft;
  const told = feed.stroke.id === id ? feed.stroke : NO_STROKE;
  let from = Math.min(told.count, points.length);
  // A straight line has another end at every move.
  if (points[from - 1] !== told.end) from--;
  feed.stroke = { id, count: points.length, end: points.at(-1) };
  return { id, from, pts: points.slice(from), meta: from === 0 ? { ...draft, points: [] } : null };
}

const isDrawnOut = (): boolean => /^draw-(line|sshape)$/.test(session.interaction?.mode ?? "");

function audView(): AudienceView {
  const { w, h } = getViewSize();
  const { zoom, scrollY, panXOffset, curPage, slideX, scrollDir } = state;
  const now = performance.now();
  return {
    w,
    h,
    zoom,
    scrollY,
    panXOffset,
    curPage,
    slideX,
    scrollDir,
    dinc: strokeIncrement(),
    draft: isDrawnOut() ? session.draft : null,
    laser: state.laserTrails.map((trail) => ({
      ...trail,
      points: trail.points.map(({ x, y, time }) => ({ x, y, age: now - time })),
    })),
    black: feed.black,
  };
}

function tellView(): void {
  const view = feed.heldView ? { ...feed.heldView, black: feed.black } : audView();
  feed.showsDraft ||= view.dinc !== null || view.draft !== null;
  feed.channel?.send({ t: "view", ...view });
}

/** Called at every change, of the view only or also of the content. */
function audienceTick(viewOnly: boolean): void {
  if (!feed.channel || isHeld()) return;
  viewFrame ||= requestAnimationFrame(() => {
    viewFrame = 0;
    if (!isHeld()) tellView();
  });
  // A timer that runs is left alone: a long drag would put it off to its end.
  if (!viewOnly) boardTimer ??= setTimeout(audSendBoard, session.interaction ? BOARD_BUSY_MS : BOARD_MS);
}

contentChanged.connect(() => audienceTick(false));
viewChanged.connect(() => audienceTick(true));

gestureEnded.connect((changed) => {
  if (!feed.channel) return;
  setTimeout(() => {
    // A line that was too short to stay is still on the audience's screen.
    if (changed || feed.showsDraft) audSendBoard(!changed);
    if (!isHeld()) tellView();
  });
});

gestureAbandoned.connect(() => {
  if (feed.showsDraft) audSendBoard(true);
});

// The calculators

function tellCalcs(): void {
  if (isHeld()) return;
  const calcs = {
    t: "calc",
    items: audCalcSnapshot(),
    vw: window.innerWidth,
    vh: window.innerHeight,
  } as const;
  if (feed.calcs && sameData(calcs, feed.calcs)) return;
  feed.calcs = calcs;
  feed.channel?.send(calcs);
}
