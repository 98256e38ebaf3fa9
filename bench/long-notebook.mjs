// A term's notebook: what saving, opening, undo and a large selection cost in it.
import { heapOf, mb, median, ms, nextFrame, report, watchTasks } from "./measure.mjs";

/** Every save, and the cover that is due five seconds after the first, lie in this time. */
const IDLE_MS = 7500;

/**
 * Other work on the machine can only add time, so the lowest run is the nearest to the true cost.
 * An empty list would give Infinity.
 */
const best = (numbers) => Math.min(...numbers);

/**
 * Strictly one after another, since the steps share one page, one mouse and one keyboard. The step
 * gets its index, with which callers shift the place.
 */
async function repeat(times, step) {
  const results = [];
  for (let i = 0; i < times; i++) results.push(await step(i));
  return results;
}

/**
 * One stroke of 30 moves from x 400 to 640, swaying up to 20 around y. Callers put rows 60 apart,
 * so y 200 covers 180 to 220 and the next starts at 240: they don't touch.
 */
async function write(page, y) {
  await page.mouse.move(400, y);
  await page.mouse.down();
  for (let i = 1; i <= 30; i++) await page.mouse.move(400 + 8 * i, y + 20 * Math.sin(i / 4));
  await page.mouse.up();
}

export async function workOnLongNotebook(page) {
  const size = await page.evaluate(() => window.bench.writeLong(5000, 60));
  console.log(`\na notebook of 60 pages and 5,000 strokes, ${mb(size)}`);
  // Saves the new notebook first, so that this large save doesn't fall into the watch after the
  // first stroke.
  await page.evaluate(() => window.TavBoard.flush());

  const penUps = await repeat(3, async (i) => {
    await write(page, 200 + 60 * i);
    return watchTasks(page, () => page.waitForTimeout(IDLE_MS));
  });
  report("the longest task from pen up until idle", ms(best(penUps.map(({ longest }) => longest))), "12 ms");

  // Each run gives two figures: the page's own clock from the reading until the drawing, and the
  // traced work, which also holds the closing before it and 1.5 seconds after it.
  const openings = [];
  const busy = await repeat(3, () =>
    watchTasks(page, async () => {
      openings.push(await page.evaluate(() => window.bench.open()));
      await page.waitForTimeout(1500);
    }),
  );
  report("opening it until it is drawn", ms(best(openings)), "200 ms");
  report("the main thread's work for that until idle", ms(best(busy.map(({ total }) => total))), "300 ms");
  report("the heap with it", mb(await heapOf(page)), "30 MB");
}

/** The same strokes, all of them in sight. */
export async function workOnPackedPage(page) {
  console.log("\n5,000 strokes on one page");
  await page.evaluate(() => window.bench.writeLong(5000, 1));
  // writeLong has emptied the undo stack, so these three strokes are the steps that the three
  // undos take back and the three redos restore.
  for (let i = 0; i < 3; i++) await write(page, 200 + 60 * i);
  const undos = await repeat(3, () =>
    watchTasks(page, async () => {
      await page.keyboard.press("Control+z");
      await nextFrame(page);
    }),
  );
  report("undo, with its frame", ms(best(undos.map(({ total }) => total))), "30 ms");
  const redos = await repeat(3, () =>
    watchTasks(page, async () => {
      await page.keyboard.press("Control+Shift+z");
      await nextFrame(page);
    }),
  );
  report("redo, with its frame", ms(best(redos.map(({ total }) => total))), "30 ms");

  await page.locator('[data-tool="select"]').click();
  await page.evaluate(() => window.bench.selectAll());
  // The press starts the drag of the whole selection; the moves then go from (604, 404) to (700,
  // 476). Press and release stay outside the watched frames.
  await page.mouse.move(600, 400);
  await page.mouse.down();
  const frames = await repeat(25, (i) =>
    watchTasks(page, async () => {
      await page.mouse.move(604 + 4 * i, 404 + 3 * i);
      await nextFrame(page);
    }),
  );
  await page.mouse.up();
  // Frames of one drag differ, so the median stands for the usual one and the maximum is told
  // beside it.
  report("a frame while all of it is dragged", ms(median(frames.map(({ total }) => total))), "16 ms");
  report("the longest of these frames", ms(Math.max(...frames.map(({ total }) => total))), "-");
  // Works on the selection that the drag has left in place.
  const keys = await repeat(5, () =>
    watchTasks(page, async () => {
      await page.keyboard.press("ArrowRight");
      await nextFrame(page);
    }),
  );
  report("an arrow key on all of it", ms(best(keys.map(({ total }) => total))), "50 ms");
}
