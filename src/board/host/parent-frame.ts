/** The page around this one, when the board runs in a frame. Only a page of the same origin hears it. */
import { EMBED } from "../core/setting";
import { session } from "../core/state";

export const isFramed = (): boolean => window.parent !== window;

interface FrameMessage {
  type: string;
  [field: string]: unknown;
}

export function tellParent(message: FrameMessage): void {
  if (isFramed()) window.parent.postMessage(message, location.origin);
}

/** A message to the host page. A board that may only be read has no changes to tell. */
export function embedPost(message: FrameMessage): void {
  if (EMBED && !(message.type === "BV_CHANGE" && session.embedReadOnly)) tellParent(message);
}
