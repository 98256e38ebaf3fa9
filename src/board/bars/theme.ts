/** The light or dark look of the whole interface, kept on this device. */
import moon from "lucide-static/icons/moon.svg?raw";
import sun from "lucide-static/icons/sun.svg?raw";
import { el, findId } from "../../common/el";
import { icon } from "../../common/icon";
import { readText, writeText } from "../../common/storage";
import { requestViewRender } from "../core/changes";

const SETTING = "zvUiTheme";
const SHORTCUT = " (Phím Alt+Shift+D)";

/**
 * The class on the body is the only record of the current look, so there is no second flag to keep
 * in step.
 */
const isDark = (): boolean => document.body.classList.contains("theme-dark");

function applyUiTheme(dark: boolean): void {
  document.body.classList.toggle("theme-dark", dark);
  const button = findId("btnTheme");
  if (button) {
    // Title, icon and label name the look that a press leads to, not the one in use.
    button.title = (dark ? "Chuyển sang giao diện sáng" : "Chuyển sang giao diện tối") + SHORTCUT;
    button.replaceChildren(
      icon(dark ? sun : moon),
      el("span", { class: "mini-tag" }, dark ? "Nền sáng" : "Nền tối"),
    );
  }
  requestViewRender();
}

export const TavTheme = {
  toggle(): boolean {
    applyUiTheme(!isDark());
    // The look has already been changed by now, so isDark() gives the new value, and that is what
    // gets stored.
    writeText(SETTING, isDark() ? "dark" : "light");
    return isDark();
  },
  isDark,
};

declare global {
  interface Window {
    TavTheme?: typeof TavTheme;
  }
}

/** Before anything is shown, so that a dark interface does not flash. */
export function startTheme(): void {
  // Anything but "dark", also when nothing was stored, gives the light look. Applying it fills the
  // button too, which is shown only afterwards.
  applyUiTheme(readText(SETTING) === "dark");
  const button = findId("btnTheme");
  button?.addEventListener("click", () => TavTheme.toggle());
  if (button) button.hidden = false;
  window.TavTheme = TavTheme;
}
