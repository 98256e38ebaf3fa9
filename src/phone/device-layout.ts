/**
 * Which layout the window has: the marks on the body by which the style sheets make a phone,
 * a tablet or a desktop of it, and how much of it an on-screen keyboard leaves free.
 */
import { giveRoom } from "../board/bars/board-room";
import { repositionFloatingInput } from "../board/text/text-box";
import { isPhoneShell } from "../platform/phone";
import { isApp } from "../platform/shell";

const narrow = matchMedia("(max-width: 760px)");
const coarse = matchMedia("(pointer: coarse)");

/** The shorter side of the screen of a phone, which may lie on its side. */
const PHONE_SIDE = 600;

const isPhone = (): boolean =>
  narrow.matches || (isPhoneShell() && Math.min(screen.width, screen.height) < PHONE_SIDE);

/** Tablets that pretend to be a desktop among them. */
function isTabletBrowser(): boolean {
  const { userAgent, maxTouchPoints } = navigator;
  if (/Macintosh/.test(userAgent)) return maxTouchPoints > 1;
  return /iPad/.test(userAgent) || (/Android/.test(userAgent) && !/Mobile/.test(userAgent));
}

function markLayout(): void {
  const phone = isPhone();
  const { classList } = document.body;
  classList.toggle("is-phone", phone);
  classList.toggle("is-tablet", !phone && (isPhoneShell() || coarse.matches || isTabletBrowser()));
  classList.toggle("is-native", isApp());
}

/** Lower than any keyboard: the bar of a hardware keyboard, a browser's own bars. */
const NO_KEYBOARD = 100;

/** The dialogs in which a field could be hidden by the keyboard. */
const WITH_FIELDS = "#graphModal, #problemFigureModal, .popover, #wHome";

const hasKeyboard = (): boolean => document.body.classList.contains("kb-open");

export function syncVisualViewport(): void {
  const { innerHeight } = window;
  const { height, offsetTop: top } = window.visualViewport ?? { height: innerHeight, offsetTop: 0 };
  const keyboard = Math.max(0, Math.round(innerHeight - height - top));
  const { style } = document.documentElement;
  style.setProperty("--vv-height", `${Math.round(height)}px`);
  style.setProperty("--vv-top", `${Math.round(top)}px`);
  style.setProperty("--vv-kb", `${keyboard}px`);
  document.body.classList.toggle("kb-open", keyboard > NO_KEYBOARD);
  repositionFloatingInput();
}

/** Not while the user moves the view: that would pull it back. */
function showField(): void {
  syncVisualViewport();
  const field = document.activeElement;
  if (hasKeyboard() && field?.closest(WITH_FIELDS))
    field.scrollIntoView({ block: "center", behavior: "smooth" });
}

/** `onPhone` is called each time the window is found to be a phone's. */
export function startDeviceLayout(onPhone: () => void): void {
  const decide = (): void => {
    markLayout();
    if (document.body.classList.contains("is-phone")) onPhone();
    giveRoom();
  };
  window.addEventListener("resize", syncVisualViewport);
  window.visualViewport?.addEventListener("scroll", syncVisualViewport);
  window.visualViewport?.addEventListener("resize", showField);
  for (const event of ["focusin", "focusout"])
    document.addEventListener(event, () => setTimeout(showField, 60));
  narrow.addEventListener("change", decide);
  coarse.addEventListener("change", decide);
  decide();
}
