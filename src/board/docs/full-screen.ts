/** The whole page on the whole screen. */
import { byId } from "../../common/el";
import { invokeDesktopCommand } from "../../platform/shell";
import { NATIVE } from "../core/setting";

/** The desktop shell has its own way, which may fail; without a shell it always does. */
export const toggleFullScreen = (): Promise<unknown> =>
  invokeDesktopCommand("toggle_fullscreen").catch(() =>
    document.fullscreenElement ? document.exitFullscreen() : document.documentElement.requestFullscreen(),
  );

/** The apps offer it elsewhere, and phones have no use for it. */
export function startFullScreenButton(): void {
  const button = byId("btnFullscreen");
  button.hidden = NATIVE || !document.fullscreenEnabled;
  button.addEventListener("click", () => void toggleFullScreen().catch(() => undefined));
}
