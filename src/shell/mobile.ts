/** The phone layout as others reach it over the page. */
import { isDesktopShell, isPhoneShell } from "../platform/shell";
import { startDeviceLayout, syncVisualViewport } from "./device-layout";
import { buildDock, syncDock } from "./phone-dock";
import { closeSheet } from "./phone-sheet";
import "./tablet.css";

export const TavMobile = {
  isNative: isPhoneShell(),
  isDesktopApp: isDesktopShell(),
  sync: syncDock,
  syncVisualViewport,
  closeSheet,
};

declare global {
  interface Window {
    TavMobile?: typeof TavMobile;
  }
}

/** To be called before the board starts, which fits its first view to the layout. */
export const startMobile = (): void =>
  startDeviceLayout(() => {
    buildDock();
    syncDock();
  });
