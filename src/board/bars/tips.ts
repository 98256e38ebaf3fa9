/**
 * In the apps the controls of the bars have tooltips of our own: a short name and the key,
 * both read from the control's title. A title moves into the control's `data-tip` when the
 * mouse first comes over it, so that the system doesn't show it too.
 */
import { el } from "../../common/el";
import { NATIVE } from "../core/setting";
import { tipText } from "./tip-text";
import "./tips.css";

const DELAY_MS = 350;
/** From the edges of the window, in pixels. */
const MARGIN = 6;
const BARS = ".topbar, .left-sidebar, .bottom-bar, .zoom-pill, #pagePanel";

const tip = el("div", { id: "wTip", attrs: { role: "tooltip" } });
/** The control under the mouse. */
let owner: HTMLElement | null = null;
let showing: ReturnType<typeof setTimeout> | undefined;

function hideTip(): void {
  clearTimeout(showing);
  tip.classList.remove("show");
  owner = null;
}

function showTip(control: HTMLElement): void {
  if (!control.dataset.tip || !control.isConnected) return;
  const { name, key } = tipText(control.dataset.tip, control.id, control.dataset.tool);
  tip.replaceChildren(name, ...(key ? [el("kbd", {}, key)] : []));
  placeTip(control);
  tip.classList.add("show");
}

/** Beside the bar that holds the control, and never beyond the window. */
function placeTip(control: HTMLElement): void {
  const { left, right, top, bottom } = control.getBoundingClientRect();
  const { offsetWidth: w, offsetHeight: h } = tip;
  const middle = (left + right - w) / 2;
  const [x, y] = control.closest(".left-sidebar")
    ? [right + 10, (top + bottom - h) / 2]
    : [middle, control.closest(".bottom-bar, .zoom-pill") ? top - h - 8 : bottom + 8];
  const inside = (at: number, room: number) => `${Math.max(MARGIN, Math.min(at, room - MARGIN))}px`;
  tip.style.left = inside(x, window.innerWidth - w);
  tip.style.top = inside(y, window.innerHeight - h);
}

/** An icon has no other name than its title, so it stays as the control's label. */
function takeTitle(control: HTMLElement): void {
  const title = control.getAttribute("title");
  if (title === null) return;
  control.dataset.tip = title;
  control.removeAttribute("title");
  if (!control.textContent?.trim()) control.setAttribute("aria-label", title);
}

function onPointerOver({ target, pointerType }: PointerEvent): void {
  if (pointerType && pointerType !== "mouse") return;
  const found = target instanceof Element ? target.closest<HTMLElement>("[title], [data-tip]") : null;
  const control = found?.closest(BARS) ? found : null;
  if (control && control === owner) return;
  hideTip();
  if (!control) return;
  takeTitle(control);
  owner = control;
  showing = setTimeout(showTip, DELAY_MS, control);
}

export function startTips(): void {
  if (!NATIVE) return;
  document.body.append(tip);
  document.addEventListener("pointerover", onPointerOver);
  document.addEventListener("pointerdown", hideTip, true);
  window.addEventListener("blur", hideTip);
}
