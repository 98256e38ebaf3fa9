/**
 * What touches the board: the one list of pointers that are down, in the order in which they
 * came. The window tells when one lifts, for what its press has opened may lie under it by
 * then, and the board would hear nothing.
 */
import { byId } from "../../common/el";
import { Signal } from "../../common/signal";
import { distance, type Vec2 } from "../../common/vec2";
import { type HistoryMark, markHistory } from "../core/history";
import { settleText } from "../core/state";
import { timeOf } from "./samples";

/** Places are window pixels, times those of the events. */
export interface Contact {
  pointerType: string;
  start: Vec2;
  startT: number;
  at: Vec2;
  /** The farthest that it has been from its start. */
  reach: number;
  /** One of several fingers that move the view together; no tool sees it. */
  isShared: boolean;
  /** The history when it came down. */
  before: HistoryMark;
}

export const contacts = new Map<number, Contact>();

/**
 * A pointer has lifted, or was taken away, and is still to be heard by whom it concerns. Some never
 * touched the board. Its listeners may come in any order: none of them ends the open gesture.
 */
export const lifted = new Signal<[event: PointerEvent, contact?: Contact]>();

export const fingers = (): Contact[] =>
  [...contacts.values()].filter(({ pointerType }) => pointerType === "touch");

const placeOf = ({ clientX: x, clientY: y }: PointerEvent): Vec2 => ({ x, y });

function join(event: PointerEvent): void {
  // The press itself settles the text too, but after this. A second finger moves the page under it.
  if (!fingers().length) settleText.send();
  const place = placeOf(event);
  contacts.set(event.pointerId, {
    pointerType: event.pointerType,
    start: place,
    startT: timeOf(event),
    at: place,
    reach: 0,
    isShared: false,
    before: markHistory(),
  });
}

function follow(event: PointerEvent): void {
  const contact = contacts.get(event.pointerId);
  if (!contact) return;
  contact.at = placeOf(event);
  contact.reach = Math.max(contact.reach, distance(contact.start, contact.at));
}

function leave(event: PointerEvent): void {
  follow(event);
  const contact = contacts.get(event.pointerId);
  contacts.delete(event.pointerId);
  lifted.send(event, contact);
}

/** To be called after the palm guard is wired: what it swallows touches nothing. */
export function startContacts(): void {
  const canvas = byId("boardCanvas");
  canvas.addEventListener("pointerdown", join, true);
  canvas.addEventListener("pointermove", follow, true);
  for (const end of ["pointerup", "pointercancel"] as const) window.addEventListener(end, leave, true);
}
