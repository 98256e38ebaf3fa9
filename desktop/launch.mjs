// Runs Kelvo as an app: serves the built page, opens its window and ends when that is closed.
import { existsSync } from "node:fs";
import { dirname, join } from "node:path";
import { setTimeout as delay } from "node:timers/promises";
import { fileURLToPath } from "node:url";
import { isKelvoAt } from "./instance.mjs";
import { startServer } from "./server.mjs";
import { readSettings } from "./settings.mjs";
import { openWindow } from "./window.mjs";

/** Time for a reload, or for a browser that hands the address to its running process. */
const GRACE_MS = 5000;
const POLL_MS = 1000;

const folder = join(dirname(dirname(fileURLToPath(import.meta.url))), "dist");

function stop(message) {
  console.error(message);
  process.exit(1);
}

/** Done when no window has been open for a while: between the two pages of a reload none is. */
async function untilNoPage(openPages) {
  while (openPages.most === 0 || openPages.now > 0) {
    await delay(POLL_MS);
    if (openPages.now === 0) await delay(GRACE_MS);
  }
}

/** Done when the user has closed the window; false when none ever opened. */
async function untilClosed(settings, openPages) {
  const ended = openWindow(settings);
  // On a Mac the browser stays without a window.
  await (process.platform === "darwin" ? Promise.race([ended, untilNoPage(openPages)]) : ended);
  if (openPages.most === 0) await delay(GRACE_MS);
  if (openPages.most === 0) return false;
  // A browser that was running already may have taken the window over.
  if (openPages.now > 0) await untilNoPage(openPages);
  return true;
}

async function launch() {
  const settings = readSettings();
  const { address, browser, port } = settings;
  if (!existsSync(join(folder, "index.html"))) stop("Kelvo is not built yet. Start it with: npm start");

  const openPages = { now: 0, most: 0 };
  const onPages = (count) => {
    openPages.now = count;
    openPages.most = Math.max(openPages.most, count);
  };
  try {
    await startServer({ ...settings, folder, onPages });
  } catch (error) {
    if (error.code !== "EADDRINUSE") throw error;
    if (!(await isKelvoAt(address)))
      stop(
        `Port ${port} is taken by another program. Close that program and start Kelvo again: ` +
          "the notebooks belong to this address, so Kelvo takes no other.",
      );
    console.log(`Kelvo is open already at ${address}/`);
    if (browser) void openWindow(settings);
    await delay(POLL_MS);
    process.exit(0);
  }

  console.log(`Kelvo runs at ${address}/ and saves PDF files and backups in ${settings.saves}`);
  if (browser && (await untilClosed(settings, openPages))) process.exit(0);
  console.log(
    process.env.KELVO_BROWSER === "none"
      ? "Press Ctrl+C to end."
      : `No window could be opened. Open ${address}/ in Chrome, Edge or Chromium; Ctrl+C ends Kelvo.`,
  );
}

await launch();
