/** The whole page on the whole screen. */
import { byId } from "../../common/el";
import { Signal } from "../../common/signal";
import { invokeDesktopCommand } from "../../platform/shell";
import { NATIVE } from "../core/setting";
import { offerCommands } from "../input/upper-commands";

/** The window of a shell can fill the screen without the page's knowing: then the last command tells. */
let isFull = false;

/** The page has left the full screen, by its own doing or the browser's. */
export const fullscreenLeft = new Signal();

/** A shell that fails leaves it to the page, which may refuse. */
export async function setFullscreen(on: boolean): Promise<void> {
  if (on === isFull) return;
  try {
    isFull = Boolean(await invokeDesktopCommand("toggle_fullscreen"));
  } catch {
    const page = document.documentElement;
    await (on ? page.requestFullscreen() : document.exitFullscreen()).catch(() => {
      // The event below tells how it is.
    });
  }
}

export const toggleFullscreen = (): void => void setFullscreen(!isFull);

/** The apps offer it elsewhere, and phones have no use for it. */
export function startFullScreenButton(): void {
  offerCommands({ toggleFullscreen });
  document.addEventListener("fullscreenchange", () => {
    isFull = document.fullscreenElement !== null;
    if (!isFull) fullscreenLeft.send();
  });
  const button = byId("btnFullscreen");
  button.hidden = NATIVE || !document.fullscreenEnabled;
  button.addEventListener("click", toggleFullscreen);
}
