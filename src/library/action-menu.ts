/**
 * The menu of actions on a notebook or folder: a small box beside its button, on phones
 * a sheet from the bottom edge.
 */
import { el } from "../common/el";
import { fitInto } from "../common/number";
import { onPressElsewhere } from "../common/presses";
import { homeLayer, isPhone } from "./home-layer";
import "./action-menu.css";

export interface MenuEntry {
  key: string;
  /** A pictogram, or the mark of the current choice. */
  sign?: string;
  label: string;
  danger?: boolean;
  /** The menu stays open: the action replaces its content. */
  stays?: boolean;
  run: () => void;
}

const menu = el("div", { class: "menu wh-menu", hidden: true, attrs: { role: "menu" } });
const backdrop = el("div", { id: "whMenuBackdrop", hidden: true, onclick: () => closeActionMenu() });
let opener: HTMLElement | undefined;

export function buildActionMenu(): void {
  homeLayer.append(backdrop, menu);
  // The backdrop closes it by its click, which must not reach what lies behind.
  onPressElsewhere(".wh-menu, .wh-more, #whMenuBackdrop", closeActionMenu);
  menu.addEventListener("keydown", (event) => {
    if (event.key === "Escape") closeActionMenu();
    else if (event.key === "ArrowDown" || event.key === "ArrowUp") {
      event.preventDefault();
      moveFocus(event.key === "ArrowDown" ? 1 : -1);
    }
  });
}

function moveFocus(step: number): void {
  const items = [...menu.querySelectorAll("button")];
  const at = items.indexOf(document.activeElement as HTMLButtonElement);
  items.at((at + step) % items.length)?.focus();
}

export function closeActionMenu(): void {
  if (menu.hidden) return;
  if (menu.contains(document.activeElement)) opener?.focus({ preventScroll: true });
  menu.hidden = true;
  backdrop.hidden = true;
  menu.classList.remove("as-sheet");
  menu.removeAttribute("style");
}

const menuItem = ({ key, sign, label, danger, stays, run }: MenuEntry): HTMLElement =>
  el(
    "button",
    {
      class: danger ? "menu-item danger" : "menu-item",
      dataset: { k: key },
      attrs: { role: "menuitem" },
      onclick: () => {
        if (!stays) closeActionMenu();
        run();
      },
    },
    sign === undefined ? null : el("span", { class: "wh-sign" }, sign),
    sign ? ` ${label}` : label,
  );

/** Shows the entries beside the anchor, or in its place when the menu is open already. */
export function openActionMenu(entries: readonly MenuEntry[], anchor: HTMLElement, title = ""): void {
  const sheet = isPhone();
  const cancel: MenuEntry = { key: "close", label: "Huỷ", run: () => undefined };
  menu.replaceChildren(
    ...(title ? [el("div", { class: "wh-menu-title" }, title)] : []),
    ...[...entries, ...(sheet ? [cancel] : [])].map(menuItem),
  );
  opener = anchor;
  menu.hidden = false;
  backdrop.hidden = !sheet;
  menu.classList.toggle("as-sheet", sheet);
  if (sheet) menu.removeAttribute("style");
  else placeMenu(menu, anchor.getBoundingClientRect());
  menu.querySelector("button")?.focus({ preventScroll: true });
}

/** Under the anchor, its right edge at the anchor's, wholly inside the window. */
export function placeMenu(box: HTMLElement, anchor: DOMRect, gap = 4): void {
  const { offsetWidth: width, offsetHeight: height } = box;
  box.style.left = `${fitInto(innerWidth, width, anchor.right - width)}px`;
  box.style.top = `${fitInto(innerHeight, height, anchor.bottom + gap)}px`;
}
