/**
 * The second press of a double click, when the first has put something else under the pointer:
 * on a page of the notebook it would leave a dot.
 */
import { swallowRelease } from "./presses";

/** So soon after the change, a press at the same place is still meant for what was there. */
const MEANT_MS = 500;
const SLACK_PX = 24;

let last = { x: Number.NaN, y: Number.NaN };
let changedAt = Number.NEGATIVE_INFINITY;

/** To be called when what was pressed has gone from its place. */
export const expectSecondPress = (): void => void (changedAt = performance.now());

export function watchSecondPress(): void {
  const onPress = (event: PointerEvent): void => {
    const { clientX: x, clientY: y } = event;
    const isSecond =
      performance.now() - changedAt < MEANT_MS && Math.hypot(x - last.x, y - last.y) < SLACK_PX;
    last = { x, y };
    if (!isSecond) {
      // What follows belongs to this press: a double tap on the page.
      changedAt = Number.NEGATIVE_INFINITY;
      return;
    }
    event.preventDefault();
    event.stopImmediatePropagation();
    swallowRelease();
  };
  window.addEventListener("pointerdown", onPress, { capture: true });
}
