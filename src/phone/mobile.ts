/** The phone layout as others reach it over the page. */
import { byId } from "../common/el";
import { isPhoneShell } from "../platform/phone";
import { isDesktopShell } from "../platform/shell";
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

/** In a browser the logo leads back to the page of this site that led here. */
function pointLogoBack(): void {
  const { referrer } = document;
  const isEmbedded = new URLSearchParams(location.search).get("embed") === "1";
  if (isEmbedded || !URL.canParse(referrer) || new URL(referrer).origin !== location.origin) return;
  byId<HTMLAnchorElement>("btnBackWeb").href = referrer;
}

/** To be called before the board starts, which fits its first view to the layout. */
export function startMobile(): void {
  startDeviceLayout(() => {
    buildDock();
    // When the board is there, whose state it shows.
    queueMicrotask(syncDock);
  });
  pointLogoBack();
}
