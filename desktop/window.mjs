// Opens the app in a browser window of its own, always with the same profile: the
// notebooks live in it.
import { spawn } from "node:child_process";
import { mkdirSync } from "node:fs";

/** Starts the browser; done when that process has ended by itself, or could not start. */
export function openWindow({ browser, profile, address }) {
  mkdirSync(profile, { recursive: true });
  const options = ["--no-first-run", "--no-default-browser-check", "--window-size=1440,900"];
  const child = spawn(browser, [`--app=${address}/`, `--user-data-dir=${profile}`, ...options], {
    // In a group of its own: stopping the launcher must not cut off the last save.
    detached: true,
    stdio: "ignore",
  });
  return new Promise((resolve) => {
    child.once("exit", resolve);
    child.once("error", resolve);
  });
}
