/**
 * Everything that pops up over the board, in one registry: one call closes it all, and
 * one tells whether anything is open. Each owner joins with its own test and its own way
 * to close; the order is the order of this list.
 */
import { el, findId } from "../../common/el";
import { closeButton } from "../../common/icon";
import { fitInto } from "../../common/number";

const ORDER = [
  "canvasCtxMenu",
  "popoverPen",
  "popoverLasso",
  "popoverSticker",
  "popoverPaper",
  "colorPanel",
  "linePop",
  "calcChooser",
  "phys-choose",
  "fsMenu",
  "waPanel",
  "popoverTouchOpts",
  "mSheet",
  "pp-menu",
  "popoverCursor",
  "popoverTable",
  "popover2D",
  "popover3D",
  "popoverPointLabel",
] as const;

type PopoverName = (typeof ORDER)[number];

interface Popover {
  isOpen(): boolean;
  close(): void;
}

/** Most popovers and dialogs are open while they carry the class "open". */
export const isOpen = (id: string): boolean => findId(id)?.classList.contains("open") === true;

/** The others are hidden when they are not. */
export const isShown = (id: string): boolean => findId(id)?.hidden === false;

const byClass = (id: string): Popover => ({
  isOpen: () => isOpen(id),
  close: () => findId(id)?.classList.remove("open"),
});

const hidden = (find: () => Iterable<HTMLElement>): Popover => ({
  isOpen: () => [...find()].some((element) => !element.hidden),
  close: () => {
    for (const element of find()) element.hidden = true;
  },
});

const allOfClass = (name: string) => document.querySelectorAll<HTMLElement>(`.${name}`);

/** Those that are not opened by the class of an element with their name. */
const popovers = new Map<PopoverName, Popover>([
  [
    "canvasCtxMenu",
    hidden(() => {
      const menu = findId("canvasCtxMenu");
      return menu ? [menu] : [];
    }),
  ],
  [
    "phys-choose",
    {
      isOpen: () => [...allOfClass("phys-choose")].some((element) => element.classList.contains("open")),
      close: () => {
        for (const element of allOfClass("phys-choose")) element.classList.remove("open");
      },
    },
  ],
  ["waPanel", { isOpen: () => findId("waPanel") !== null, close: () => findId("waPanel")?.remove() }],
  ["pp-menu", hidden(() => allOfClass("pp-menu"))],
]);

for (const name of ORDER) if (!popovers.has(name)) popovers.set(name, byClass(name));

/** For an owner whose popover needs more than that to close. */
export function setPopover(name: PopoverName, popover: Popover): void {
  popovers.set(name, popover);
}

/** Popovers whose fields would keep the focus after they are gone. */
const WITH_FIELDS = "#popoverTable, #popoverSticker, #colorPanel";

export const isInPopover = (field: Element | null): boolean => field?.closest(WITH_FIELDS) != null;

export function closeAllPopovers(): void {
  const { activeElement } = document;
  if (activeElement instanceof HTMLElement && isTypingElement(activeElement) && isInPopover(activeElement))
    activeElement.blur();
  for (const name of ORDER) popovers.get(name)?.close();
}

export const hasOpenPopover = (): boolean => ORDER.some((name) => popovers.get(name)?.isOpen());

/** A press on the popover's button: opens it when it was closed and closes all others. */
export function togglePopover(id: PopoverName, fill?: () => void): boolean {
  const wasOpen = popovers.get(id)?.isOpen() === true;
  closeAllPopovers();
  if (wasOpen) return false;
  fill?.();
  findId(id)?.classList.add("open");
  return true;
}

/** The heading of a popover that is built in code. */
export const popoverHead = (title: string): HTMLElement =>
  el("div", { class: "popover-head" }, el("h2", {}, title), closeButton({ onclick: closeAllPopovers }));

/** Opens a popover below a button. */
export function openBelow(popover: HTMLElement, button: HTMLElement, shift: number): void {
  popover.classList.add("open");
  placeBelow(popover, button, shift);
}

/**
 * Puts an open popover below a button, `shift` pixels left of its middle; above it when
 * there is no room below. It never leaves the window.
 */
export function placeBelow(popover: HTMLElement, button: HTMLElement, shift: number): void {
  const { left, width, top, bottom } = button.getBoundingClientRect();
  const { offsetWidth, offsetHeight } = popover;
  const isBelow = bottom + 8 + offsetHeight <= window.innerHeight || top < window.innerHeight / 2;
  popover.style.left = `${fitInto(window.innerWidth, offsetWidth, left + width / 2 - shift)}px`;
  popover.style.top = isBelow ? `${bottom + 8}px` : "auto";
  popover.style.bottom = isBelow ? "auto" : `${window.innerHeight - top + 8}px`;
}

/** Under the top bar. */
const BELOW_BAR = 56;

/** Puts an open popover to the right of a button of the side bar, its upper edge `lift` pixels above the button's. */
export function placeBeside(popover: HTMLElement, button: HTMLElement, lift = 0): void {
  const { right, top } = button.getBoundingClientRect();
  popover.style.left = `${right + 10}px`;
  popover.style.top = `${fitInto(window.innerHeight, popover.offsetHeight, top - lift, BELOW_BAR)}px`;
}

/** Typing there must not reach the board's keys. */
export function isTypingElement(element: Element | null | undefined): boolean {
  if (!element) return false;
  return /^(INPUT|TEXTAREA|SELECT)$/.test(element.tagName) || (element as HTMLElement).isContentEditable;
}

export const isInsideCalc = (element: Element | null | undefined): boolean =>
  element?.closest("#calcPanel, #basicCalc") != null;

/** A dialog asks here whether it covers the board. */
type CoverTest = () => boolean;
const covers: CoverTest[] = [
  () => document.body.classList.contains("wh-on"),
  () => ["leaveConfirmModal", "shortcutsModal", "pdfImportModal"].some(isShown),
  () => findId("wConfirm")?.classList.contains("show") === true,
  () => ["graphModal", "opticsModal"].some(isOpen),
];

/** For dialogs that know themselves whether they are open. */
export const addCoverTest = (test: CoverTest): number => covers.push(test);

export const isAnyModalOrHomeOpen = (): boolean => covers.some((covering) => covering());
