/** The options for stylus and fingers, and the two buttons of the top bar that belong to them. */
import { byId, el, setPressed } from "../../common/el";
import { fitInto } from "../../common/number";
import { settingsChanged, state } from "../core/state";
import { popoverHead, togglePopover } from "../input/popovers";
import { type InputSwitch, SWITCHES, setSwitch } from "../input/preferences";
import "./touch-options.css";

declare global {
  interface Window {
    __zvSyncTouchOpts?: typeof syncTouchOptsUI;
  }
}

const names = Object.keys(SWITCHES) as InputSwitch[];

/**
 * Built once when the module loads, in the order of `SWITCHES`, and kept by name so that
 * `syncTouchOptsUI` can find each row again.
 */
const rows = new Map<InputSwitch, HTMLElement>(
  names.map((name) => [
    name,
    el(
      "button",
      {
        class: "to-row",
        attrs: { role: "switch" },
        // Reads the state at the time of the press. The row doesn't mark itself; `syncTouchOptsUI`
        // does that when `settingsChanged` is sent.
        onclick: () => setSwitch(name, !state[name]),
      },
      el("span", {}, SWITCHES[name].title, el("small", {}, SWITCHES[name].note)),
      el("span", { class: "switch" }),
    ),
  ]),
);

const popover = el(
  "div",
  { id: "popoverTouchOpts", class: "popover" },
  popoverHead("Bút cảm ứng & Cử chỉ"),
  el("div", {}, ...rows.values()),
  el(
    "p",
    { class: "popover-hint" },
    "Mẹo: Nhấn giữ 0.5 giây vào một ô trên thanh bút nhanh để lưu màu, kiểu bút và độ dày hiện tại.",
  ),
);

function syncTouchOptsUI(): void {
  for (const [name, row] of rows) row.setAttribute("aria-checked", String(state[name]));
  setPressed(byId("btnPenOnly"), state.penOnly);
  // Lit when at least one of these two is on; other switches don't count.
  byId("btnTouchOpts").classList.toggle("active", state.penOnly || state.touchGestures);
}

/** Its right edge stands under the button's. */
function place(button: HTMLElement): void {
  const { right, bottom } = button.getBoundingClientRect();
  // An element that isn't displayed has a width of 0, so this has to run after the popover was
  // opened.
  const { offsetWidth: width } = popover;
  // With the button's right edge at 900 and a width of 300 the wish is 600, which `fitInto` then
  // fits to the window.
  popover.style.left = `${fitInto(window.innerWidth, width, right - width)}px`;
  popover.style.top = `${bottom + 8}px`;
}

/** The style sheet shows the buttons on tablets and wherever a stylus was seen. */
export function startTouchOptions(): void {
  // Comes first, because the popover is toggled by its id, which has to be in the page.
  document.body.append(popover);
  const [penOnly, options] = [byId("btnPenOnly"), byId("btnTouchOpts")];
  penOnly.hidden = false;
  options.hidden = false;
  penOnly.addEventListener("click", () => setSwitch("penOnly", !state.penOnly));
  options.addEventListener("click", () => {
    if (togglePopover("popoverTouchOpts")) place(options);
  });
  settingsChanged.connect(syncTouchOptsUI);
  window.__zvSyncTouchOpts = syncTouchOptsUI;
  // The signal tells only of later changes, so the first marks are set here.
  syncTouchOptsUI();
}
