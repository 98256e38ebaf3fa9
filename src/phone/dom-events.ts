/** Events on the window by which the page hears of what the native shell reports. */

/** A listener cancels a cancelable event to take the matter over. */
export function emitDomEvent(name: `zv:${string}`, detail: unknown = {}, cancelable = false): CustomEvent {
  const event = new CustomEvent(name, { detail, cancelable });
  window.dispatchEvent(event);
  return event;
}
