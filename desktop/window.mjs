// Opens the app in a browser window of its own, always with the same profile: the
// notebooks live in it.
import { spawn } from "node:child_process";
import { mkdirSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";

/** Starts the browser; done when that process has ended by itself, or could not start. */
export function openWindow({ browser, browserRecord, profile, address }) {
  for (const folder of [profile, dirname(browserRecord)]) mkdirSync(folder, { recursive: true });
  try {
    writeFileSync(browserRecord, browser);
  } catch {
    // A full disk keeps nobody from the notebooks.
  }
  const options = ["--no-first-run", "--no-default-browser-check", "--window-size=1440,900"];
  // Its offer would lie over the top bar, and a translated one would be garbled.
  options.push("--disable-features=Translate");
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
