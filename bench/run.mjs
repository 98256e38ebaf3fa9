// Measures the board and the problem engine in headless Chromium: npm run bench
// The app is built with one more module, `board.ts`, into a folder of its own.
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { chromium } from "@playwright/test";
import { build, preview } from "vite";
import { findBrowser } from "../desktop/browsers.mjs";
import { searchLibrary } from "./library.mjs";
import { workOnLongNotebook, workOnPackedPage } from "./long-notebook.mjs";
import { heapOf, mb, median, ms, nextFrame, report, taskClock } from "./measure.mjs";

const root = dirname(dirname(fileURLToPath(import.meta.url)));
const outDir = mkdtempSync(join(tmpdir(), "kelvo-bench-"));

/** Puts the module on the page before the bundler reads it. */
const withBench = {
  name: "bench",
  transformIndexHtml: {
    order: "pre",
    handler: () => [{ tag: "script", attrs: { type: "module", src: "/bench/board.ts" }, injectTo: "body" }],
  },
};

/** The median of five runs of a step that times itself in the page. */
async function timeStep(page, step) {
  const times = [];
  for (let i = 0; i < 5; i++) times.push(await page.evaluate((name) => window.bench[name](), step));
  return median(times);
}

/** The app with a new notebook on the board. */
async function openBoard(browser, url) {
  const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
  await page.addInitScript(() => {
    window.KelvoDesktop = { invoke: () => Promise.resolve(null) };
  });
  await page.goto(url);
  await page.locator("#wHome").getByRole("button", { name: "Vở mới" }).first().click();
  await page.getByRole("button", { name: "Tạo vở" }).click();
  await page.locator("#wHome").waitFor({ state: "hidden" });
  return page;
}

/** Main-thread time of each frame while the mouse is dragged along the places, and of the release. */
async function timeDrag(page, spent, own, places) {
  const [[x, y], ...way] = places;
  await page.mouse.move(x, y);
  await page.mouse.down();
  await nextFrame(page);
  await spent();
  const frames = [];
  for (const place of way) {
    await page.mouse.move(...place);
    await nextFrame(page);
    frames.push((await spent()) - own);
  }
  await page.mouse.up();
  await nextFrame(page);
  return { frames, end: (await spent()) - own };
}

/** A window for the class. It shares the main thread with the page that opens it. */
async function openAudience(page) {
  const opening = page.context().waitForEvent("page");
  await page.evaluate(() => {
    window.open("?audience=1", "zv-audience", "popup,width=1280,height=720");
    return window.TavAudience.start();
  });
  const audience = await opening;
  await audience.waitForFunction(() => window.TavBoard?.meta().count > 0);
  return audience;
}

async function workOnFullPage(page) {
  await page.evaluate(() => window.bench.writeFullPage(5000));
  await nextFrame(page);
  const spent = await taskClock(page);
  // Waiting for a frame costs something itself.
  await spent();
  const idle = [];
  for (let i = 0; i < 30; i++) {
    await nextFrame(page);
    idle.push(await spent());
  }
  const own = median(idle);
  const rows = [200, 280, 360, 440, 520];
  const timeRows = async (way) => {
    const drags = [];
    for (const y of rows) drags.push(await timeDrag(page, spent, own, way(y)));
    return drags;
  };
  const steps = Array.from({ length: 61 }, (_, i) => i);

  const timeWriting = async (where, shift) => {
    const rows = await timeRows((y) => steps.map((i) => [400 + 8 * i, y + shift + 20 * Math.sin(i / 4)]));
    report(`a frame while writing ${where}`, ms(median(rows.flatMap(({ frames }) => frames))), "3 ms");
    report("from pen up until idle", ms(median(rows.map(({ end }) => end))), "15 ms");
  };
  const audience = await openAudience(page);
  await timeWriting("there in front of an audience", 40);
  await audience.close();
  await page.evaluate(() => window.TavAudience.stop());
  await timeWriting("on a page of 5,000 strokes", 0);

  // Each drag takes the stroke that was written in its row.
  await page.locator('[data-tool="select"]').click();
  const dragging = await timeRows((y) => steps.map((i) => [400 + 3 * i, y + i]));
  report(
    "a frame while a stroke is dragged there",
    ms(median(dragging.flatMap(({ frames }) => frames))),
    "3 ms",
  );
  report("the first of these frames", ms(median(dragging.map(({ frames }) => frames[0]))), "30 ms");
  report("undo there, with its frame", ms(await timeStep(page, "undo")), "-");
  report("the main thread's part of a save there", ms(await timeStep(page, "saveStep")), "-");
}

async function keepHistory(page) {
  const size = await page.evaluate(() => window.bench.importPages(60, 1000));
  console.log(`\na notebook of 60 imported pages and 1,000 strokes, ${mb(size)}`);
  await page.evaluate(() => window.bench.snapshots(1));
  // The text of the notebook before this one must not go while the heap is measured.
  await page.evaluate(() => window.TavBoard.flush());
  const before = await heapOf(page);
  const times = await page.evaluate(() => window.bench.snapshots(50));
  report("an undo snapshot", ms(median(times)), "5 ms");
  report("memory of 50 snapshots", mb((await heapOf(page)) - before), "a few MB");
  report("saving it", ms(await timeStep(page, "save")), "-");
  report("opening it", ms(await timeStep(page, "open")), "300 ms");
}

const PROBLEMS = [
  {
    kind: "plane",
    problem: "Cho tam giác nhọn ABC nội tiếp (O). Các đường cao AD, BE, CF cắt nhau tại H. EF cắt BC tại K.",
    aim: "60 ms",
  },
  {
    kind: "solid",
    problem:
      "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA ⊥ (ABCD), SC tạo với đáy góc 60°. Gọi H là hình chiếu của A lên SB.",
    aim: "120 ms",
  },
];

async function drawProblems(page) {
  console.log("\nfrom the text of a problem to its figure");
  await page.locator("#btnSideProblemFig").click();
  // Nobody has typed a problem sooner.
  await page.waitForTimeout(2000);
  for (const { kind, problem, aim } of PROBLEMS) {
    // The engine keeps what it made of a text, so each run gets one of its own.
    const texts = [..."MNPQUV"].map((name) => `${problem} Gọi ${name} là trung điểm của AB.`);
    const times = [];
    for (const text of texts) times.push(await page.evaluate((text) => window.bench.drawProblem(text), text));
    const [first, ...later] = times;
    report(`the first ${kind} problem`, ms(first), aim);
    report("each further one", ms(median(later)), "-");
  }
}

/** `npm run bench -- long,packed` measures only these. */
const PARTS = {
  full: workOnFullPage,
  long: workOnLongNotebook,
  packed: workOnPackedPage,
  imported: keepHistory,
  problems: drawProblems,
  library: searchLibrary,
};

let server;
let browser;
try {
  await build({ root, logLevel: "error", build: { outDir, emptyOutDir: true }, plugins: [withBench] });
  server = await preview({
    root,
    logLevel: "error",
    build: { outDir },
    preview: { host: "127.0.0.1", port: 0 },
  });
  browser = await chromium.launch({
    executablePath: findBrowser() ?? undefined,
    args: ["--js-flags=--expose-gc", "--enable-precise-memory-info"],
  });
  const page = await openBoard(browser, server.resolvedUrls.local[0]);
  const only = process.argv[2];
  for (const [name, measure] of Object.entries(PARTS))
    if (!only || only.split(",").includes(name)) await measure(page);
} finally {
  await browser?.close();
  await server?.close();
  rmSync(outDir, { recursive: true, force: true });
}
