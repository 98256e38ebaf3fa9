// Where the launcher keeps and finds things. Every setting is an environment variable.
import { existsSync, readFileSync } from "node:fs";
import { homedir } from "node:os";
import { basename, join } from "node:path";
import { findBrowser } from "./browsers.mjs";

const DEFAULT_PORT = 4817;

/** The folder of this user's application data. */
function userDataFolder(env, home) {
  if (process.platform === "win32") return join(env.LOCALAPPDATA ?? join(home, "AppData/Local"), "Kelvo");
  if (process.platform === "darwin") return join(home, "Library/Application Support/Kelvo");
  return join(env.XDG_DATA_HOME || join(home, ".local/share"), "kelvo");
}

/** The download folder; Linux desktops name it in the user's language. */
function downloadFolder(env, home) {
  const names = join(env.XDG_CONFIG_HOME || join(home, ".config"), "user-dirs.dirs");
  const text = existsSync(names) ? readFileSync(names, "utf8") : "";
  const named = /^XDG_DOWNLOAD_DIR="(.+)"/m.exec(text)?.[1];
  return named ? named.replace("$HOME", home) : join(home, "Downloads");
}

/** A browser from a snap may only write below its own folder. */
function profileFolder(browser, dataFolder, home) {
  const isSnap =
    browser?.startsWith("/snap/") ||
    (basename(browser ?? "").startsWith("chromium") && existsSync("/snap/bin/chromium"));
  return isSnap ? join(home, "snap/chromium/common/kelvo") : join(dataFolder, "browser");
}

/**
 * The browser that was used last, as long as it is installed. The notebooks lie in its profile, and a browser that
 * comes first by now may be older and not able to read them.
 */
function chooseBrowser(env, record) {
  if (env.KELVO_BROWSER) return findBrowser();
  const last = existsSync(record) ? readFileSync(record, "utf8") : "";
  return existsSync(last) ? last : findBrowser();
}

export function readSettings(env = process.env, home = homedir()) {
  const port = Number(env.KELVO_PORT || DEFAULT_PORT);
  if (!Number.isInteger(port) || port < 1 || port > 65535)
    throw new Error(`KELVO_PORT must be a port number, not "${env.KELVO_PORT}".`);
  const dataFolder = env.KELVO_DATA || userDataFolder(env, home);
  const browserRecord = join(dataFolder, "browser-path");
  const browser = env.KELVO_BROWSER === "none" ? undefined : chooseBrowser(env, browserRecord);
  return {
    port,
    address: `http://127.0.0.1:${port}`,
    browser,
    browserRecord,
    profile: env.KELVO_DATA ? join(dataFolder, "browser") : profileFolder(browser, dataFolder, home),
    saves: env.KELVO_SAVES || downloadFolder(env, home),
  };
}
