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

const folder = join(dirname(dirname(fileURLToPath(import.meta.url))), "dist");

function stop(message) {
  console.error(message);
  process.exit(1);
}

/** Done when the browser has ended and no window of the app is open any more. */
async function untilClosed(settings, openPages) {
  await openWindow(settings);
  await delay(GRACE_MS / 5);
  if (openPages.most === 0) await delay(GRACE_MS);
  if (openPages.most === 0) return false;
  // Between two pages of a reload none is open.
  for (let closed = 0; closed < 2; closed = openPages.now > 0 ? 0 : closed + 1) await delay(GRACE_MS / 5);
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
    await delay(GRACE_MS / 5);
    process.exit(0);
  }

  console.log(`Kelvo runs at ${address}/`);
  if (browser && (await untilClosed(settings, openPages))) process.exit(0);
  console.log(
    process.env.KELVO_BROWSER === "none"
      ? "Press Ctrl+C to end."
      : `No window could be opened. Open ${address}/ in Chrome, Edge or Chromium; Ctrl+C ends Kelvo.`,
  );
}

await launch();
