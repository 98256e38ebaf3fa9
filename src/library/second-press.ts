/**
 * The second press of a double click on a cover, or on "Tạo vở". The notebook may be open by
 * then, and the press would leave a dot on it.
 */
import { swallowRelease } from "../common/presses";
import { isHomeShown } from "./home-layer";

/** So soon after the library has gone, a press at the same place is still meant for it. */
const MEANT_MS = 500;
const SLACK_PX = 24;

let last = { x: Number.NaN, y: Number.NaN };
let goneAt = Number.NEGATIVE_INFINITY;

/** To be called when a notebook has taken the library's place. */
export const expectSecondPress = (): void => void (goneAt = performance.now());

export function watchSecondPress(): void {
  const onPress = (event: PointerEvent): void => {
    const { clientX: x, clientY: y } = event;
    if (isHomeShown()) last = { x, y };
    else if (performance.now() - goneAt < MEANT_MS && Math.hypot(x - last.x, y - last.y) < SLACK_PX) {
      event.preventDefault();
      event.stopImmediatePropagation();
      swallowRelease();
    }
  };
  window.addEventListener("pointerdown", onPress, { capture: true });
}
