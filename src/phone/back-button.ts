/**
 * Android's back button walks back through the app one step at a time: it closes what is
 * open from the front to the back, then goes from the notebook to the library, then out of a
 * folder. At the library's top it belongs to the system, which is told so in time.
 */

import { settleText } from "../board/core/state";
import { setFocusMode } from "../board/input/modes";
import { closeAllPopovers } from "../board/input/popovers";
import { above } from "../board/input/upper-commands";
import { togglePagePanel } from "../board/pages/page-panel";
import { leaveScreen } from "../board/presenting/slide-show";
import { endCrop } from "../board/selection/crop";
import { openText } from "../board/text/text-box";
import { closeActionMenu } from "../library/action-menu";
import { isHomeShown } from "../library/home-layer";
import { showHome } from "../library/notebooks";
import { haptic } from "../platform/haptics";
import { phonePlatform, phoneService } from "../platform/phone";
import { emitDomEvent } from "./dom-events";
import { closeStyleBar } from "./phone-dock";

type Closer = () => void;

interface Overlay {
  /** Matches its element while it is open. */
  open: string;
  /** The button in it that closes it. */
  press?: string;
  /** For those that no button closes. */
  close?: Closer;
}

/** What stands over everything, from the front to the back. */
const DIALOGS: readonly Overlay[] = [
  { open: ".wh-pass", press: "[data-x]" },
  { open: "#wConfirm.show", press: ".wc-cancel" },
  { open: "#leaveConfirmModal:not([hidden])", press: "#btnLeaveStay" },
  { open: "#pdfImportModal:not([hidden])", press: "#pdfiCancel" },
  { open: "#pfCropOverlay:not([hidden])", press: "#pfBtnCropCancel, #pfBtnCropClose" },
  { open: "#shortcutsModal:not([hidden])", press: "#btnCloseShortcuts" },
  { open: "#wHome .wh-dlg", press: '[data-x="cancel"]' },
  { open: "#problemFigureModal.open", press: "#pfBtnClose" },
  { open: "#figureStudioModal.open", press: "#btnCloseFigureStudio" },
  { open: "#opticsModal.open", close: () => above.lab?.close() },
  { open: "#graphModal.open", press: "#btnCloseGraphModal" },
  { open: "#wHome.show #waPanel", press: "[data-x]" },
  { open: "#wHome .wh-menu:not([hidden])", close: closeActionMenu },
  { open: "#wHome .wh-vmenu:not([hidden])" },
];

/** What belongs to the notebook. Behind the library it stays as it is. */
const ON_BOARD: readonly Overlay[] = [
  { open: "#calcPanel.open", press: ".calc-close" },
  { open: "#basicCalc.open", press: ".bc-close" },
  { open: "#mSheet.open" },
  { open: ".m-style-open", close: closeStyleBar },
  { open: "#canvasCtxMenu:not([hidden])" },
  { open: ".pp-menu:not([hidden])" },
  { open: ".popover.open, .color-panel.open, .menu.open", close: closeAllPopovers },
  { open: "#cropBar.show", close: endCrop },
  { open: ".projector-mode #projBar", press: "button:last-child" },
  { open: ".projector-mode", close: leaveScreen },
  { open: ".focus-mode", close: () => setFocusMode(false) },
  { open: ".pages-open", close: () => togglePagePanel(false) },
  { open: ".split-on #splitPane", press: '[data-a="close"]' },
];

/** For an overlay that has neither. */
function dismiss(element: Element): void {
  if (element.matches(".open, .show")) element.classList.remove("open", "show");
  else element.setAttribute("hidden", "");
}

/** How to close what is open in front of everything else; null when nothing is. */
function getOpenOverlayAction(): Closer | null {
  if (openText()) return () => settleText.send();
  for (const { open, press, close } of isHomeShown() ? DIALOGS : [...DIALOGS, ...ON_BOARD]) {
    const element = document.querySelector(open);
    if (!element) continue;
    const button = press ? element.querySelector<HTMLElement>(press) : null;
    return button ? () => button.click() : (close ?? (() => dismiss(element)));
  }
  return null;
}

/** Shown while a folder of the library is open. */
const folderUp = (): HTMLElement | null => document.querySelector("#wHome .wh-up");

async function handleAndroidBack(detail: unknown): Promise<void> {
  if (emitDomEvent("zv:native-back", detail, true).defaultPrevented) return;
  const close = getOpenOverlayAction();
  const up = folderUp();
  if (close) {
    close();
    void haptic("selection");
  } else if (!isHomeShown()) {
    await showHome();
    void haptic("light");
  } else if (up) {
    up.click();
    void haptic("selection");
  } else {
    phoneService("life")
      ?.minimize?.()
      .catch(() => undefined);
  }
}

/** What the shell was told last: whether the app takes the button. */
let backHandlerEnabled: boolean | undefined;

const shouldInterceptBack = (): boolean =>
  getOpenOverlayAction() !== null || !isHomeShown() || folderUp() !== null;

function tellShell(): void {
  const enabled = shouldInterceptBack();
  if (enabled === backHandlerEnabled) return;
  backHandlerEnabled = enabled;
  phoneService("life")
    ?.handleBack?.({ enabled })
    .catch(() => undefined);
}

let telling: ReturnType<typeof setTimeout> | undefined;

/** One change of the page is many notices. */
function syncAndroidBackHandlerState(): void {
  clearTimeout(telling);
  telling = setTimeout(tellShell, 60);
}

export function startBackButton(): void {
  if (phonePlatform() !== "android") return;
  phoneService("life")?.onBack?.((detail) => void handleAndroidBack(detail));
  new MutationObserver(syncAndroidBackHandlerState).observe(document.body, {
    subtree: true,
    childList: true,
    attributeFilter: ["class", "hidden"],
  });
  // The text box opens without either.
  for (const event of ["focusin", "focusout"]) document.addEventListener(event, syncAndroidBackHandlerState);
  syncAndroidBackHandlerState();
}
