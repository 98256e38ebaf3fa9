/**
 * Following a pointer: over what is drawn on or dragged for good, or for one drag that a press has begun. Both see
 * to it that a finger's next tap counts: the browser would take a quick drag for a fling, and the tap would only end that.
 */

interface PointerHandlers {
  press(event: PointerEvent): void;
  /** Also without a press, when a mouse or a stylus hovers. */
  move(event: PointerEvent): void;
  /** Also when the system has taken the pointer away. It may come twice for one press. */
  release(event: PointerEvent): void;
}

export function onDrag(target: HTMLElement, { press, move, release }: PointerHandlers): void {
  target.addEventListener("pointerdown", press);
  target.addEventListener("pointermove", move);
  for (const end of ["pointerup", "pointercancel", "lostpointercapture"] as const)
    target.addEventListener(end, release);
  preventFlings(target);
}

/** Hands on the moves of the pressed pointer until it is released or cancelled, or the window loses the focus. */
export function followPointer(down: PointerEvent, onMove: (move: PointerEvent) => void): void {
  const ending = new AbortController();
  const { signal } = ending;
  const end = (event: PointerEvent): void => {
    if (event.pointerId === down.pointerId) ending.abort();
  };
  const move = (event: PointerEvent): void => {
    if (event.pointerId === down.pointerId) onMove(event);
  };
  window.addEventListener("pointermove", move, { signal });
  window.addEventListener("pointerup", end, { signal });
  window.addEventListener("pointercancel", end, { signal });
  window.addEventListener("blur", () => ending.abort(), { signal });
  preventFlings(window, signal);
}

function preventFlings(target: HTMLElement | Window, signal?: AbortSignal): void {
  target.addEventListener("touchmove", (event) => event.preventDefault(), { passive: false, signal });
}
