import { defineConfig } from "@playwright/test";
import { findBrowser } from "./desktop/browsers.mjs";

const port = Number(process.env.KELVO_TEST_PORT ?? 4830);
const browser = findBrowser();

/** This list takes the place of Playwright's own. */
const FEATURES_OFF = [
  // Each new window would load two hidden pages for its address bar and start a spare process.
  "WebUIOmniboxPopup,WebUIOmniboxAimPopup,SpareRendererForSitePerProcess",
  // What a steered browser needs off.
  "PaintHolding,DestroyProfileOnBrowserClose,SuppressFullscreenFromUnfocusedView",
  "AvoidUnnecessaryBeforeUnloadCheckSync",
  // Services that call home.
  "AimEnabled,MediaRouter,NetworkTimeServiceQuerying,OptimizationHints,PreconnectToSearch",
];

export default defineConfig({
  testDir: "e2e",
  fullyParallel: true,
  workers: 4,
  retries: process.env.CI ? 1 : 0,
  reporter: "list",
  use: {
    baseURL: `http://127.0.0.1:${port}`,
    viewport: { width: 1440, height: 900 },
    launchOptions: { executablePath: browser, args: [`--disable-features=${FEATURES_OFF}`] },
    // Recording makes a journey half as long again; `--trace on` records one that fails.
    trace: "on-first-retry",
  },
  webServer: {
    command: `npx vite preview --host 127.0.0.1 --port ${port} --strictPort --bypass-lock`,
    url: `http://127.0.0.1:${port}`,
    reuseExistingServer: !process.env.CI,
  },
});
