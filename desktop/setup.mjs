// What `npm start` and `npm test` do first: install what a fresh clone lacks.
// Runs before anything is installed, so it may only use Node.js itself.
import { spawnSync } from "node:child_process";
import { existsSync, readFileSync, statSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { findBrowser } from "./browsers.mjs";
import { isKelvoAt } from "./instance.mjs";
import { readSettings } from "./settings.mjs";

const root = dirname(dirname(fileURLToPath(import.meta.url)));

function run(command, args) {
  const result = spawnSync(command, args, {
    cwd: root,
    stdio: "inherit",
    shell: process.platform === "win32",
  });
  if (result.status !== 0) process.exit(result.status ?? 1);
}

/** The packages are installed and no older than the lock file. */
function packagesAreFresh() {
  const installed = join(root, "node_modules/.package-lock.json");
  return (
    existsSync(installed) && statSync(installed).mtimeMs >= statSync(join(root, "package-lock.json")).mtimeMs
  );
}

function installPackages() {
  if (!packagesAreFresh()) run("npm", ["ci", "--no-audit", "--no-fund"]);
}

/** A browser for the journeys: Debian's package, elsewhere Playwright's own. */
function installBrowser() {
  if (findBrowser()) return;
  const debian = existsSync("/etc/debian_version") && process.getuid?.() === 0;
  if (debian) {
    spawnSync("apt-get", ["update", "-qq"], { stdio: "inherit" });
    spawnSync("apt-get", ["install", "-y", "-qq", "chromium", "fonts-liberation", "fonts-noto-color-emoji"], {
      stdio: "inherit",
      env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
    });
    if (findBrowser()) return;
  }
  const own = spawnSync("npx", ["playwright", "install", "chromium"], { cwd: root, stdio: "inherit" });
  if (own.status !== 0) {
    console.error(
      "No Chromium was found or could be installed. Install Chromium or Chrome and run npm test again.",
    );
    process.exit(1);
  }
}

const task = process.argv[2];
installPackages();
if (task === "test") {
  installBrowser();
  const { scripts } = JSON.parse(readFileSync(join(root, "package.json"), "utf8"));
  for (const step of ["check", "unit", "build", "e2e"]) {
    console.log(`\n> ${step}: ${scripts[step]}`);
    run("npm", ["run", "--silent", step]);
  }
} else {
  // A window that is open still loads parts of the build that it was started with.
  const { address } = readSettings();
  if (!(await isKelvoAt(address))) run("npm", ["run", "--silent", "build"]);
  await import("./launch.mjs");
}
