/** A finger or pen held on a card opens its menu. */
const HOLD_MS = 500;
const SLACK_PX = 10;

const CARDS = "[data-id], [data-fid]";
const OWN_BUTTONS = '.wh-more, .wh-star, [data-act="new"]';

export function watchLongPress(shelf: HTMLElement): void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let start = { x: 0, y: 0 };
  let held = false;
  const stop = (): void => clearTimeout(timer);

  shelf.addEventListener("pointerdown", ({ target, pointerType, clientX, clientY }) => {
    stop();
    // Clears a hold whose lift brought no click, so that it can't swallow the click of this press.
    held = false;
    if (pointerType === "mouse" || !(target instanceof Element) || target.closest(OWN_BUTTONS)) return;
    const more = target.closest(CARDS)?.querySelector<HTMLElement>(".wh-more");
    if (!more) return;
    start = { x: clientX, y: clientY };
    timer = setTimeout(() => {
      more.click();
      // Set only after the click above: that click runs at once through the capturing listener
      // below, which would swallow it if this were already true.
      held = true;
    }, HOLD_MS);
  });
  shelf.addEventListener("pointermove", ({ clientX, clientY }) => {
    // The distance is measured straight from where the press began: 6 px across and 8 down make
    // exactly 10, which still counts as holding.
    if (Math.hypot(clientX - start.x, clientY - start.y) > SLACK_PX) stop();
  });
  for (const end of ["pointerup", "pointercancel"] as const) shelf.addEventListener(end, stop);
  // Lifting the finger would open what it held.
  shelf.addEventListener(
    "click",
    (event) => {
      if (!held) return;
      held = false;
      event.preventDefault();
      event.stopPropagation();
    },
    true,
  );
  shelf.addEventListener("contextmenu", (event) => {
    if (held) event.preventDefault();
  });
}
