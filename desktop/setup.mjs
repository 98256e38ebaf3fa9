// What `npm start` and `npm test` do first: install what a fresh clone lacks.
// Runs before anything is installed, so it may only use Node.js itself.
import { spawnSync } from "node:child_process";
import { existsSync, readFileSync, renameSync, rmSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { findBrowser } from "./browsers.mjs";
import { isKelvoAt } from "./instance.mjs";
import { readSettings } from "./settings.mjs";

const root = dirname(dirname(fileURLToPath(import.meta.url)));

/** Whether the command succeeded. */
function succeeds(command, args) {
  const result = spawnSync(command, args, {
    cwd: root,
    stdio: "inherit",
    shell: process.platform === "win32",
  });
  return result.status === 0;
}

function packagesIn(lockFile) {
  try {
    return JSON.parse(readFileSync(join(root, lockFile), "utf8")).packages;
  } catch {
    return {};
  }
}

/** Everything that the lock file names is installed as it says; parts for other systems never are. */
function packagesAreInstalled() {
  const installed = packagesIn("node_modules/.package-lock.json");
  const isThere = (path, { integrity, optional }) =>
    path in installed ? installed[path].integrity === integrity && existsSync(join(root, path)) : optional;
  return Object.entries(packagesIn("package-lock.json")).every(
    ([path, entry]) => path === "" || isThere(path, entry),
  );
}

/** Unlike `npm ci` this leaves the packages alone when the new ones can't be had. */
const installPackages = () => packagesAreInstalled() || succeeds("npm", ["install", "--no-save"]);

/** The new build takes the place of the old one only when it is complete. */
function buildApp() {
  const [app, next] = [join(root, "dist"), join(root, "dist.next")];
  const options = ["--outDir", "dist.next", "--emptyOutDir", "--logLevel", "warn"];
  if (!succeeds("npm", ["run", "--silent", "build", "--", ...options])) return false;
  rmSync(app, { recursive: true, force: true, maxRetries: 5 });
  renameSync(next, app);
  return true;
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

async function start() {
  // A window that is open still loads parts of the build that it was started with.
  const isOpen = await isKelvoAt(readSettings().address);
  if (!isOpen && !(installPackages() && buildApp())) {
    if (!existsSync(join(root, "dist/index.html"))) process.exit(1);
    console.error(
      "\nKelvo could not be brought up to date. The version that was built before opens instead.\n",
    );
  }
  await import("./launch.mjs");
}

function test() {
  if (!installPackages()) process.exit(1);
  installBrowser();
  const { scripts } = JSON.parse(readFileSync(join(root, "package.json"), "utf8"));
  for (const step of ["check", "unit", "build", "e2e"]) {
    console.log(`\n> ${step}: ${scripts[step]}`);
    if (!succeeds("npm", ["run", "--silent", step])) process.exit(1);
  }
}

if (process.argv[2] === "test") test();
else await start();
