/** What the phone shell does around the page: the look of the system's bars, and the screen's sleep. */
import { readChoice, writeText } from "../common/storage";
import { isHomeShown } from "../library/home-layer";
import { phoneService } from "../platform/phone";

const KEEP_AWAKE = "zvKeepAwake";
/** With "auto" the screen stays on while a notebook is open. */
const MODES = ["auto", "always", "off"] as const;
type KeepAwakeMode = (typeof MODES)[number];

let keepAwakeMode = readChoice(KEEP_AWAKE, MODES, "auto");
/** The app is in the foreground. */
let isActive = true;
/** What the shell was told last. */
let isKeptOn: boolean | undefined;

/** The signs of the bars match the theme under them. */
export function syncSystemBars(): void {
  const bars = phoneService("systemBars") ?? phoneService("statusBar");
  const style = document.body.classList.contains("theme-dark") ? "dark" : "light";
  bars?.setStyle?.({ style }).catch(() => undefined);
}

function keepScreenOn(enabled: boolean): Promise<void> | undefined {
  const screen = phoneService("screen");
  if (screen) return enabled ? screen.keepOn?.() : screen.allowSleep?.();
  return phoneService("KelvoNative")?.setKeepScreenOn?.({ enabled });
}

/** Tells the shell only what is new to it, unless forced: it may have forgotten meanwhile. */
function applyKeepAwake(force = false): void {
  const keepOn = isActive && (keepAwakeMode === "always" || (keepAwakeMode === "auto" && !isHomeShown()));
  if (keepOn === isKeptOn && !force) return;
  isKeptOn = keepOn;
  keepScreenOn(keepOn)?.catch(() => undefined);
}

export const getKeepAwakeMode = (): KeepAwakeMode => keepAwakeMode;

/** Returns the mode in force, which an unknown one does not change. */
export function setKeepAwakeMode(wanted: unknown): KeepAwakeMode {
  const known = MODES.find((one) => one === wanted);
  if (known) {
    keepAwakeMode = known;
    writeText(KEEP_AWAKE, keepAwakeMode);
    applyKeepAwake(true);
  }
  return keepAwakeMode;
}

/** The app has come to the front or gone to the background. */
export function setAppActive(active: boolean): void {
  isActive = active;
  if (active) syncSystemBars();
  applyKeepAwake(true);
}

/** The theme and the library in front are classes of the body. */
export function startPhoneScreen(): void {
  new MutationObserver(() => {
    syncSystemBars();
    applyKeepAwake();
  }).observe(document.body, { attributeFilter: ["class"] });
  syncSystemBars();
  applyKeepAwake(true);
}
