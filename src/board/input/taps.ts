/**
 * What is a tap, and what are two. The strokes of a letter can be as short and as quick, so with
 * a tool that writes, erases or points only two dots on one spot count.
 */
import { Signal } from "../../common/signal";
import { distance, type Vec2 } from "../../common/vec2";
import type { HistoryMark } from "../core/history";
import { boardReplaced, session, state } from "../core/state";
import { type Contact, lifted } from "./contacts";
import { timeOf } from "./samples";

/** From the press to the release, and from the first release to the second. */
const TAP_MS = 300;
const DOUBLE_TAP_MS = 380;

/** In screen pixels: how far a tap may stray, and how far two may lie apart. */
const LOOSE = { stray: 10, apart: 28 };
const DOTS = { stray: 5, apart: 5 };

/** With these nothing that was meant is as short as a tap. */
const LOOSE_TOOLS = /^(select|lasso|pan|text_note)$/;

/** Whether the pointer that lifts now was only pressed shortly, without a way. */
const isTap = ({ startT, reach }: Contact, event: PointerEvent): boolean =>
  timeOf(event) - startT <= TAP_MS && reach <= LOOSE.stray;

/** The release that has ended a tap last. */
let lastRelease: PointerEvent | null = null;

/** Whether a pointer that lifts now was only a tap. */
export const endsTap = (release: PointerEvent): boolean => release === lastRelease;

/** Two taps or clicks, after both were committed; with the history as it was before them. */
export const doubleTapped = new Signal<[at: Vec2, before: HistoryMark]>();

interface Tap {
  at: Vec2;
  t: number;
  tool: string;
  isMouse: boolean;
  before: HistoryMark;
}

/** The last one or two in a row. */
let taps: Tap[] = [];

// They would keep the old notebook in memory.
boardReplaced.connect(() => {
  taps = [];
});

const hasErased = (): boolean => session.interaction?.mode === "erase" && session.interaction.erasedAny;

lifted.connect((event, contact) => {
  if (!contact) return;
  noteTap(event, contact);
  lastRelease = isTap(contact, event) ? event : null;
});

function noteTap(event: PointerEvent, contact: Contact): void {
  const { at, before, reach, isShared, pointerType } = contact;
  const { tool } = state;
  const isMouse = pointerType === "mouse";
  const limits = LOOSE_TOOLS.test(tool) ? LOOSE : DOTS;
  if (isShared || hasErased() || reach > limits.stray || !(isMouse || isTap(contact, event))) {
    taps = [];
    return;
  }
  const last = taps.at(-1);
  const tap = { at, t: timeOf(event), tool, isMouse, before };
  taps = last ? [last, tap] : [tap];
  // The browser knows how fast its owner clicks.
  if (isMouse || !last || last.isMouse || last.tool !== tool) return;
  if (tap.t - last.t >= DOUBLE_TAP_MS || distance(tap.at, last.at) >= limits.apart) return;
  taps = [];
  setTimeout(() => doubleTapped.send(at, last.before));
}

/** Fingers and a stylus make such events as well, by rules that know no tools. */
export function onDoubleClick({ clientX: x, clientY: y }: MouseEvent): void {
  const [first, second] = taps;
  if (first?.isMouse && second?.isMouse) doubleTapped.send({ x, y }, first.before);
}
