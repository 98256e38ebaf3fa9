/** The maker's web site. Its address is given to the build; without one nothing offers it. */
import { phoneService } from "../platform/phone";
import { invokeDesktopCommand, isDesktopShell } from "../platform/shell";

const ADDRESS: unknown = import.meta.env.VITE_MAKER_SITE;

export const SITE: URL | null = typeof ADDRESS === "string" && ADDRESS ? new URL(ADDRESS) : null;

export function openSite(): void {
  if (!SITE) return;
  const url = SITE.href;
  const browser = phoneService("browser");
  if (browser?.open) void browser.open({ url });
  else if (isDesktopShell()) invokeDesktopCommand("open_external", { url }).catch(() => undefined);
  else window.open(url, "_blank", "noopener");
}
