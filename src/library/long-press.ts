/** A finger or pen held on a card opens its menu. */
import { swallowRelease } from "../common/presses";

const HOLD_MS = 500;
const SLACK_PX = 10;

const CARDS = "[data-id], [data-fid]";
const OWN_BUTTONS = '.wh-more, .wh-star, [data-act="new"]';

/**
 * The listeners sit on the shelf, so cards added later are covered too. They share one timer, and
 * a new press cancels the hold before it.
 */
export function watchLongPress(shelf: HTMLElement): void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let start = { x: 0, y: 0 };
  // Clearing an undefined or finished timer does nothing, so this may run at any moment.
  const stop = (): void => clearTimeout(timer);

  shelf.addEventListener("pointerdown", ({ target, pointerType, clientX, clientY }) => {
    stop();
    if (pointerType === "mouse" || !(target instanceof Element) || target.closest(OWN_BUTTONS)) return;
    const more = target.closest(CARDS)?.querySelector<HTMLElement>(".wh-more");
    if (!more) return;
    start = { x: clientX, y: clientY };
    timer = setTimeout(() => {
      more.click();
      // It must not press what lies under the finger now.
      swallowRelease();
    }, HOLD_MS);
  });
  shelf.addEventListener("pointermove", ({ clientX, clientY }) => {
    // Distance is taken from where the press began: 8 px across and 7 down is about 10.6, which
    // ends the hold.
    if (Math.hypot(clientX - start.x, clientY - start.y) > SLACK_PX) stop();
  });
  for (const end of ["pointerup", "pointercancel"] as const) shelf.addEventListener(end, stop);
}
