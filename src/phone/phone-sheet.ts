/** A sheet that rises from the bottom edge with a grid of commands, and goes down with a swipe. */
import { settleText } from "../board/core/state";
import { closeAllPopovers } from "../board/input/popovers";
import { el } from "../common/el";

export interface SheetItem {
  sign: string;
  label: string;
  /** For a switch: whether it is on. */
  isOn?: () => boolean;
  run: () => void;
}

const title = el("h2", { id: "mSheetTitle", class: "m-sheet-title" });
const grid = el("div", { class: "m-sheet-grid" });
const card = el("div", { class: "m-sheet-card" }, el("div", { class: "m-grab" }), title, grid);
const sheet = el(
  "div",
  {
    id: "mSheet",
    onclick: ({ target }) => {
      if (target === sheet) closeSheet();
    },
    attrs: { role: "dialog", "aria-modal": "true", "aria-labelledby": title.id },
  },
  card,
);

export const closeSheet = (): void => sheet.classList.remove("open");

/** The sheet is gone before the command begins. */
const GONE_MS = 60;

function itemButton({ sign, label, isOn, run }: SheetItem): HTMLElement {
  const on = isOn?.();
  return el(
    "button",
    {
      class: on ? "m-item on" : "m-item",
      attrs: on === undefined ? {} : { "aria-pressed": String(on) },
      onclick: () => {
        closeSheet();
        setTimeout(run, GONE_MS);
      },
    },
    el("span", { class: "m-sign", attrs: { "aria-hidden": "true" } }, sign),
    label,
  );
}

export function openSheet(heading: string, items: readonly SheetItem[]): void {
  settleText.send();
  closeAllPopovers();
  liftCard();
  title.textContent = heading;
  grid.replaceChildren(...items.map(itemButton));
  sheet.classList.add("open");
  card.scrollTop = 0;
  shareTouches();
}

// The swipe

/** Until then it may be a tap, or the beginning of a scroll. */
const SLACK_PX = 8;
const CLOSING_PX = 60;

let swipe: { id: number; from: number; way: number; isOn: boolean } | null = null;

/** A finger going down takes the sheet along, unless there is something to scroll back to. */
function shareTouches(): void {
  const { scrollTop, scrollHeight, clientHeight, style } = card;
  if (scrollTop > 0) style.touchAction = "pan-y";
  else style.touchAction = scrollHeight > clientHeight ? "pan-down" : "none";
}

/** Where it belongs, and without a way there. */
const liftCard = (): unknown => Object.assign(card.style, { transform: "", transition: "" });

function beginSwipe({ pointerId: id, clientY: from, target }: PointerEvent): void {
  if (swipe?.isOn) return;
  const isHandle = target instanceof Element && target.closest(".m-grab, .m-sheet-title") !== null;
  swipe = isHandle || card.scrollTop <= 0 ? { id, from, way: 0, isOn: false } : null;
  if (isHandle) takeSwipe();
}

function takeSwipe(): void {
  if (!swipe) return;
  swipe.isOn = true;
  card.style.transition = "none";
  // The release must not press the item under it.
  card.setPointerCapture(swipe.id);
}

function moveSwipe({ pointerId, clientY }: PointerEvent): void {
  if (swipe?.id !== pointerId) return;
  swipe.way = clientY - swipe.from;
  if (!swipe.isOn && swipe.way > SLACK_PX && card.scrollTop <= 0) takeSwipe();
  if (swipe.isOn) card.style.transform = `translateY(${Math.max(0, Math.round(swipe.way))}px)`;
}

function endSwipe({ pointerId }: PointerEvent): void {
  if (swipe?.id !== pointerId) return;
  const { isOn, way } = swipe;
  swipe = null;
  if (!isOn) return;
  const closes = way > CLOSING_PX;
  card.style.transition = "transform 0.16s ease-out";
  card.style.transform = closes ? "translateY(100%)" : "";
  setTimeout(
    () => {
      if (closes) closeSheet();
      liftCard();
    },
    closes ? 140 : 170,
  );
}

export function buildSheet(): void {
  card.addEventListener("pointerdown", beginSwipe);
  card.addEventListener("pointermove", moveSwipe);
  // Otherwise the browser takes a quick swipe for a fling, and the next tap only ends that.
  card.addEventListener("touchmove", (event) => swipe?.isOn && event.preventDefault(), { passive: false });
  card.addEventListener("scroll", shareTouches);
  for (const end of ["pointerup", "pointercancel"] as const) card.addEventListener(end, endSwipe);
  document.body.append(sheet);
}
