/**
 * The one open pointer gesture: how it begins, moves and ends. What a gesture does is
 * told by two tables that every tool joins from its own file: what a press with a tool
 * starts, and what each mode does at a move and at the release.
 */
import { Signal } from "../../common/signal";
import type { Vec2 } from "../../common/vec2";
import { requestOverlayRender, requestRender } from "../core/changes";
import type { GestureMode, GestureOf, PageRect, PointerInteraction } from "../core/gesture";
import { settleGesture } from "../core/history";
import { isPen } from "../core/ink/pens";
import type { BoardObject } from "../core/model";
import { session } from "../core/state";

/** A press on the board that reached its tool. */
export interface Press {
  event: PointerEvent;
  world: Vec2;
  /** Where it is shown; the same as `world` while no page is turned. */
  display: Vec2;
}

export interface PressOnPaper extends Press {
  page: PageRect;
}

interface GestureHandlers<M extends GestureMode> {
  move?(gesture: GestureOf<M>, event: PointerEvent, world: Vec2): void;
  /**
   * Commits the gesture; returns whether the content changed, or the one object it put on top.
   * There is no event when something else has ended it.
   */
  release?(gesture: GestureOf<M>, event?: PointerEvent): boolean | BoardObject;
  /** Takes back what the gesture did to the view when it is dropped without a commit. */
  abandon?(gesture: GestureOf<M>): void;
}

type AnyHandlers = { [M in GestureMode]?: GestureHandlers<M> };
const modes: AnyHandlers = {};

export function defineGesture<M extends GestureMode>(mode: M, handlers: AnyHandlers[M]): void {
  modes[mode] = handlers;
}

/** The handlers of a gesture's own mode. The table guarantees the match, which the type checker can't follow. */
const handlersOf = (gesture: PointerInteraction) =>
  modes[gesture.mode] as GestureHandlers<GestureMode> | undefined;

type ToolRow =
  { onPaper: true; press(press: PressOnPaper): void } | { onPaper: false; press(press: Press): void };

const tools = new Map<string, ToolRow>();

/** A tool that acts wherever it is pressed. */
export function defineTool(name: string, press: (press: Press) => void): void {
  tools.set(name, { onPaper: false, press });
}

/** A tool that leaves something on the page: a press beside the paper does nothing. */
export function definePaperTool(name: string, press: (press: PressOnPaper) => void): void {
  tools.set(name, { onPaper: true, press });
}

/** Every pen shares one row. */
export const toolRow = (tool: string): ToolRow | undefined => tools.get(isPen(tool) ? "pen" : tool);

/** Sent after a gesture was committed, with whether the content changed. */
export const gestureEnded = new Signal<[changed: boolean]>();

/** Sent after a gesture was dropped: whoever showed its draft must take it away. */
export const gestureAbandoned = new Signal();

export function openGesture(event: PointerEvent, gesture: PointerInteraction): void {
  session.interaction = Object.assign(gesture, { pointerId: event.pointerId });
}

/** Whether the open gesture belongs to this pointer. A call without an event speaks for all. */
export const ownsGesture = (event?: PointerEvent): boolean =>
  session.interaction !== null &&
  (!event ||
    session.interaction.pointerId === undefined ||
    session.interaction.pointerId === event.pointerId);

export function moveGesture(event: PointerEvent, world: Vec2): void {
  const gesture = session.interaction;
  if (gesture) handlersOf(gesture)?.move?.(gesture, event, world);
}

/** Ends the open gesture and commits what it made. */
export function finishPointerInteraction(event?: PointerEvent): void {
  const gesture = session.interaction;
  if (!gesture || !ownsGesture(event)) return;
  session.predicted = [];
  const result = handlersOf(gesture)?.release?.(gesture, event) ?? false;
  session.interaction = null;
  session.draft = null;
  gestureEnded.send(result !== false);
  if (result) requestRender(result === true ? "dropped" : { onTop: result });
  else requestOverlayRender();
}

/** Drops the open gesture with its draft, as if it had not begun. */
export function abandonInteraction(): void {
  const gesture = session.interaction;
  if (!gesture) return;
  handlersOf(gesture)?.abandon?.(gesture);
  session.interaction = null;
  session.draft = null;
  session.predicted = [];
  gestureAbandoned.send();
  requestOverlayRender();
}

settleGesture.connect(() => finishPointerInteraction());
