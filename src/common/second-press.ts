/**
 * The second press of a double click, when the first has put something else under the pointer:
 * on a page of the notebook it would leave a dot.
 */
import { swallowRelease } from "./presses";

/** From press to press. */
const DOUBLE_CLICK_MS = 500;
const SLACK_PX = 24;

let last = { x: Number.NaN, y: Number.NaN, at: 0 };
/** What the last press was for has gone from its place since. */
let hasGone = false;

/** To be called when what was pressed has gone from its place. */
export const expectSecondPress = (): void => void (hasGone = true);

export function watchSecondPress(): void {
  const onPress = (event: PointerEvent): void => {
    const { clientX: x, clientY: y, timeStamp: at } = event;
    const isSecond =
      hasGone && at - last.at < DOUBLE_CLICK_MS && Math.hypot(x - last.x, y - last.y) < SLACK_PX;
    if (!isSecond) {
      // What follows belongs to this press: a double tap on the page.
      last = { x, y, at };
      hasGone = false;
      return;
    }
    event.preventDefault();
    event.stopImmediatePropagation();
    swallowRelease();
  };
  window.addEventListener("pointerdown", onPress, { capture: true });
}
