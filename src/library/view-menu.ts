/** The menu under the view button: covers or rows, and in which order. */
import grid from "lucide-static/icons/layout-grid.svg?raw";
import list from "lucide-static/icons/list.svg?raw";
import { el } from "../common/el";
import { icon } from "../common/icon";
import { onPressElsewhere } from "../common/presses";
import { placeMenu } from "./action-menu";
import { homeLayer } from "./home-layer";
import { type HomePrefs, SORTS, type ViewKind } from "./library";
import { library, libraryChanged, setPrefs } from "./library-store";

const VIEWS: readonly (readonly [kind: ViewKind, label: string, drawing: string])[] = [
  ["grid", "Lưới", grid],
  ["list", "Danh sách", list],
];

/**
 * A kind that isn't in the table gets the grid's drawing.
 */
export const viewIcon = (kind: ViewKind): SVGSVGElement =>
  icon(VIEWS.find(([id]) => id === kind)?.[2] ?? grid);

/**
 * One element for the whole run: toggleViewMenu fills it anew at each opening, so the ticks follow
 * the current settings.
 */
const menu = el("div", { class: "menu wh-vmenu", hidden: true, attrs: { role: "menu" } });

const item = (label: string, isOn: boolean, change: Partial<HomePrefs>, sign?: SVGSVGElement): HTMLElement =>
  el(
    "button",
    {
      class: "menu-item",
      attrs: { role: "menuitemradio", "aria-checked": String(isOn) },
      // The setting is changed before the signal, so that whoever redraws on it reads the new
      // value.
      onclick: () => {
        setPrefs(change);
        menu.hidden = true;
        libraryChanged.send();
      },
    },
    el("span", { class: "wh-check", attrs: { "aria-hidden": "true" } }, isOn ? "✓" : ""),
    sign,
    label,
  );

/**
 * Built at each opening, so the list of orders starts folded every time.
 */
function sortItems(): HTMLElement[] {
  const { sort } = library.prefs;
  const sorts = el(
    "div",
    { class: "wh-sorts", hidden: true },
    ...SORTS.map(([key, label]) => item(label, key === sort, { sort: key })),
  );
  // True from when the mouse unfolds the list by pointing until the next click. That click finds
  // the list open but leaves it so, and clears the mark; a second click folds it. Touch and
  // keyboard never set it, so their clicks simply toggle.
  let pointed = false;
  const opener = el(
    "button",
    {
      class: "menu-item wh-sort-opener",
      attrs: { "aria-expanded": "false" },
      onclick: () => {
        // The click of the mouse that has just opened the list by pointing at it.
        unfold(Boolean(sorts.hidden) || pointed);
        pointed = false;
      },
      onpointerenter: (event) => {
        if (event.pointerType !== "mouse" || !sorts.hidden) return;
        pointed = true;
        unfold(true);
      },
    },
    el("span", { class: "wh-check" }),
    "Sắp xếp theo",
    el("span", { class: "wh-more-sign", attrs: { "aria-hidden": "true" } }, "›"),
  );
  const unfold = (open: boolean): void => {
    sorts.hidden = !open;
    opener.setAttribute("aria-expanded", String(open));
  };
  return [opener, sorts];
}

export function toggleViewMenu(button: HTMLElement): void {
  if (!menu.hidden) {
    menu.hidden = true;
    return;
  }
  const { view } = library.prefs;
  menu.replaceChildren(
    ...VIEWS.map(([kind, label, drawing]) => item(label, kind === view, { view: kind }, icon(drawing))),
    el("hr"),
    ...sortItems(),
  );
  // Shown before it is placed, because a hidden menu has no size to measure.
  menu.hidden = false;
  placeMenu(menu, button.getBoundingClientRect(), 6);
}

export function buildViewMenu(button: HTMLElement): void {
  homeLayer.append(menu);
  // The button counts as part of the menu. Otherwise a press on it would close the menu, and its
  // click would find it hidden and open it again.
  onPressElsewhere(".wh-vmenu, #whView", () => {
    menu.hidden = true;
  });
  // Heard only while the focus is inside the menu. Hiding the focused item would lose the focus,
  // so the button takes it.
  menu.addEventListener("keydown", (event) => {
    if (event.key !== "Escape") return;
    menu.hidden = true;
    button.focus();
  });
}
