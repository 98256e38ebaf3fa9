/**
 * In which of four settings the board runs, decided once at load: as a page in a browser, in an
 * app's native shell, in a frame of a host page, or as the window for the class.
 */
import { isApp } from "../../platform/shell";

interface RunSetting {
  /** Mirrors the main window; wins over every other setting. */
  audience: boolean;
  /** Inside a native shell. */
  app: boolean;
  /** A frame of a host page. */
  embed: boolean;
}

interface Surroundings {
  query: string;
  fragment: string;
  inFrame: boolean;
  inApp: boolean;
  audienceFlag: boolean;
}

export function decideSetting(at: Surroundings): RunSetting {
  const audience = at.audienceFlag || /[?&#]audience\b/.test(at.query + at.fragment);
  const embed = !audience && !at.inApp && at.inFrame && /[?&]embed=1\b/.test(at.query);
  return { audience, app: at.inApp, embed };
}

declare global {
  interface Window {
    __ZV_AUDIENCE?: boolean;
  }
}

const setting =
  typeof window === "undefined"
    ? decideSetting({ query: "", fragment: "", inFrame: false, inApp: false, audienceFlag: false })
    : decideSetting({
        query: location.search,
        fragment: location.hash,
        inFrame: window.parent !== window,
        inApp: isApp(),
        audienceFlag: Boolean(window.__ZV_AUDIENCE),
      });

export const AUDIENCE = setting.audience;
export const NATIVE = setting.app;
export const EMBED = setting.embed;

export function markRootElement(root: HTMLElement): void {
  root.classList.toggle("audience", AUDIENCE);
  root.classList.toggle("embed", EMBED);
}
