/** The apps' menu with all the ways to fill a screen. */
import maximize from "lucide-static/icons/maximize.svg?raw";
import { el, findId } from "../../common/el";
import { onPressElsewhere } from "../../common/presses";
import { sideButton } from "../bars/app-sidebar";
import { AUDIENCE, NATIVE } from "../core/setting";
import { closeAllPopovers, placeBeside, togglePopover } from "../input/popovers";
import { toggleAudience } from "./audience";
import { toggleFullscreen } from "./full-screen";
import { setProjector, startShow } from "./slide-show";

/**
 * Builds the menu once, at loading, and puts it on the page only in the apps and not in the
 * audience window. An entry closes the open popovers before it runs its action, so that nothing
 * the action opens is closed with them; the key beside it is only a label here. The button opens
 * the menu next to itself.
 */
const item = (text: string, run: () => void, key?: string): HTMLElement =>
  el(
    "button",
    {
      class: "menu-item ctx-item",
      onclick: () => {
        closeAllPopovers();
        run();
      },
    },
    el("span", {}, text),
    key && el("kbd", {}, key),
  );

const menu = el(
  "div",
  { id: "fsMenu", class: "menu ctx-menu", attrs: { "aria-label": "Toàn màn hình và trình chiếu" } },
  item("Toàn màn hình", toggleFullscreen, "F11"),
  item("Máy chiếu: hiện app, ẩn thanh công cụ", () => setProjector(true)),
  item("Trình chiếu", () => void startShow()),
  el("div", { class: "ctx-sep" }),
  item("📺 Màn chiếu cho học sinh (2 màn hình)", toggleAudience, "F5"),
);

const button = sideButton(
  {
    id: "btnScreenMenu",
    title: "Toàn màn hình, máy chiếu, trình chiếu",
    onclick: openBeside,
  },
  maximize,
  "Màn hình",
);

function openBeside(): void {
  if (togglePopover("fsMenu")) placeBeside(menu, button);
}

export function startScreenMenu(): void {
  if (!NATIVE || AUDIENCE) return;
  // The audience button must be in place by now: without it this one is left out silently, though
  // the menu is still added.
  findId("btnShowMenu")?.after(button);
  document.body.append(menu);
  // The button counts as inside, or a press on it would close the menu and its click would open it
  // again.
  onPressElsewhere("#fsMenu, #btnScreenMenu", () => menu.classList.remove("open"));
}
