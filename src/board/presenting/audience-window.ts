/**
 * The audience window: it shows the part of the notebook that the main window shows, as large
 * as it fits, with the stroke under the pen, the laser and the calculators. It only listens.
 */
import { parseRecord } from "../../common/json";
import { requestOverlayRender, requestViewRender } from "../core/changes";
import { getViewSize } from "../core/layout-metrics";
import type { BoardObject, StrokeObject } from "../core/model";
import { AUDIENCE } from "../core/setting";
import { session, state } from "../core/state";
import { joinParts } from "../saving/list-parts";
import { layBoard, readObjects } from "../saving/saved-board";
import { showCalcs } from "./audience-calcs";
import { holdAudienceLock } from "./audience-life";
import {
  type AudienceMessage,
  type AudienceView,
  type MessageOf,
  openAudienceChannel,
  type StrokeIncrement,
} from "./audience-messages";
import "./audience.css";

const GREETING_MS = 1500;

/** The main window's view, once it has told it. */
let mainView: AudienceView | null = null;
/** The number of the last message about the board. */
let heard = 0;

export function initAudience(): void {
  if (!AUDIENCE) return;
  holdAudienceLock();
  const greet = (): void => channel.send({ t: "hello" });
  const channel = openAudienceChannel((message) => {
    if (!take(message)) greet();
  });
  greet();
  const greeting = setInterval(() => {
    if (mainView) clearInterval(greeting);
    else greet();
  }, GREETING_MS);
  // After the board has taken its new size.
  window.addEventListener("resize", followView);
}

/** False when the whole board is needed. */
function take(message: AudienceMessage): boolean {
  switch (message.t) {
    case "board":
      takeBoard(message);
      return true;
    case "change":
      return takeChange(message);
    case "view":
      takeView(message);
      return true;
    case "calc":
      showCalcs(message);
      return true;
    case "close":
      window.close();
      return true;
    default:
      return true;
  }
}

function takeBoard({ n, json }: MessageOf<"board">): void {
  heard = n;
  const board = parseRecord(json);
  if (!board) return;
  session.draft = null;
  layBoard(board, readObjects(Array.isArray(board.objects) ? board.objects : []));
  requestViewRender();
  followView();
}

function takeChange({ n, old, pages, objects: parts }: MessageOf<"change">): boolean {
  const before = state.objects;
  if (n !== heard + 1 || old !== before.length) return false;
  heard = n;
  session.draft = null;
  layBoard(pages, joinParts(parts, before));
  const onTop = addedOnTop(before);
  requestViewRender(onTop && { onTop });
  followView();
  return true;
}

/** The one object that was put on top of the old ones, when nothing else has changed. */
function addedOnTop(old: readonly BoardObject[]): BoardObject | undefined {
  const { objects } = state;
  const isOneMore = objects.length === old.length + 1 && old.every((object, i) => object === objects[i]);
  return isOneMore ? objects.at(-1) : undefined;
}

function takeView(view: AudienceView): void {
  mainView = view;
  // Without either, what was drawn last stays until the board comes that holds it.
  if (view.dinc) growStroke(view.dinc);
  else if (view.draft) session.draft = view.draft;
  const now = performance.now();
  state.laserTrails = view.laser.map((trail) => ({
    ...trail,
    points: trail.points.map(({ x, y, age }) => ({ x, y, time: now - age })),
  }));
  document.documentElement.classList.toggle("audience-black", view.black);
  followView();
}

/** A stroke of which only the end is known. */
const PLAIN = { type: "stroke", nib: "pen_smooth", color: "#111827", lineWidth: 2.5 } as const;

function growStroke({ id, from, pts, meta }: StrokeIncrement): void {
  const { draft } = session;
  const isKnown = draft?.type === "stroke" && draft.id === id;
  const stroke: StrokeObject = isKnown ? draft : (meta ?? { ...PLAIN, id, points: [] });
  stroke.points.splice(from, stroke.points.length, ...pts);
  session.draft = stroke;
}

/** Shows what the main window shows, with the same line in the middle. */
function followView(): void {
  if (!mainView) return;
  const { w, h, zoom, scrollY, panXOffset, curPage, slideX, scrollDir } = mainView;
  const size = getViewSize();
  const scale = Math.min(size.w / w, size.h / h);
  const middle = scrollY + h / (2 * zoom);
  Object.assign(state, {
    scrollDir,
    curPage,
    slideX: scale * slideX,
    panXOffset: scale * panXOffset,
    zoom: scale * zoom,
    scrollY: middle - size.h / (2 * scale * zoom),
  });
  requestOverlayRender();
}
