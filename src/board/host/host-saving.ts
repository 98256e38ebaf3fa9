/**
 * Saving inside a host page, which keeps the notebook: it is told the board's text when that has
 * changed, and nothing before it has loaded one.
 */
import { penRests } from "../core/ink-first";
import { contentChanged, session, settleText } from "../core/state";
import { serializeBoard } from "../saving/board-content";
import { onLeaving } from "../saving/saving";
import { openText } from "../text/text-box";
import { embedPost } from "./parent-frame";

const AUTOSAVE_MS = 1000;

/** The board's text as the host has it; null until it has loaded a notebook. */
let known: string | null = null;
/** Something changed since the host was told last. */
let isDirty = false;

export const isKeptByHost = (): boolean => known !== null;

/** The host has put this board here. */
export function noteLoaded(): void {
  known = serializeBoard();
  isDirty = false;
}

function tellHost(): void {
  if (known === null) return;
  const board = serializeBoard();
  isDirty = false;
  if (board === known) return;
  known = board;
  embedPost({ type: "BV_CHANGE", board });
}

/** Tells at once what has changed; during a gesture the timer does it later. */
export function flushToHost(): void {
  settleText.send();
  if (!session.interaction) tellHost();
}

async function tellInTime(): Promise<void> {
  await penRests();
  // Typing in the text box changes nothing on the board yet.
  if (isDirty || openText() !== null) tellHost();
}

export function startHostSaving(): void {
  contentChanged.connect(() => {
    isDirty = true;
  });
  onLeaving(flushToHost);
  setInterval(tellInTime, AUTOSAVE_MS);
}
