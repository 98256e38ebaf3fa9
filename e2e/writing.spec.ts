/*
 * Drives a notebook in the browser through mouse, touch and a DevTools-driven pen, then judges the
 * result by what was saved rather than by pixels. Each test opens a notebook, chooses tools by
 * their selectors, draws at points that `onPage` converts from page units, and reads the strokes
 * back with `stored`. Where a result must outlive the page, `reopen` comes before the reading.
 * Strokes are compared in the order they were drawn, so the order of the drawing calls is part of
 * what each test expects.
 */
import { expect, type Page, test } from "@playwright/test";
import { drawByMouse, NIBS, onPage, openNotebook, reopenNotebook, seed, stored, stylus } from "./notebook";

/** What a test reads of a saved notebook. */
interface SavedStroke {
  id: string;
  nib: string;
  color: string;
  penInput?: boolean;
  points: { x: number; y: number; p: number }[];
}
interface SavedBoard {
  pageCount: number;
  objects: SavedStroke[];
}

// Holds for each test here; the palm test sends touch events and needs a page that takes them.
test.use({ hasTouch: true });

/**
 * Reopens before it reads, so what comes back has survived a fresh start. Use plain `stored` where
 * undo history is still needed afterwards.
 */
async function reopen(page: Page): Promise<SavedBoard> {
  await reopenNotebook(page);
  return stored<SavedBoard>(page);
}

async function choosePen(page: Page, nib: string): Promise<void> {
  await page.locator("#btnPenExtra").click();
  await page.locator(`#penGrid [data-nib="${nib}"]`).click();
}

test("every nib writes by mouse and by pen, and is there after a reload", async ({ page }) => {
  await openNotebook(page);
  const pen = stylus(await page.context().newCDPSession(page));
  // Each nib gets a row of its own, 60 units apart: the first at y 40, the second at 100, the
  // third at 160. A stroke falls by only 10, so rows never cross.
  for (const [i, nib] of NIBS.entries()) {
    await choosePen(page, nib);
    const y = 40 + 60 * i;
    await drawByMouse(page, await onPage(page, 150, y), await onPage(page, 350, y + 10));
    // The pen starts at x 450, clear of the mouse stroke that ended at 350 in the same row.
    const [from, to] = [await onPage(page, 450, y), await onPage(page, 700, y + 10)];
    await pen.down(from);
    await pen.glide(from, to);
    await pen.up(to);
  }
  const { objects } = await reopen(page);
  // Mouse then pen for each nib, so nibs a and b must be saved as a, a, b, b.
  expect(objects.map(({ nib }) => nib)).toEqual(NIBS.flatMap((nib) => [nib, nib]));
  for (const [i, { penInput, points }] of objects.entries()) {
    // Odd places hold the pen strokes. A mouse stroke may lack the flag, which counts as false.
    expect(penInput ?? false).toBe(i % 2 === 1);
    expect(points.length).toBeGreaterThan(5);
  }
  // Place 1 is the first nib's pen stroke; its pressure has to climb by more than 0.3 between its
  // first and last point.
  const pressed = objects[1]?.points ?? [];
  expect(pressed.at(-1)?.p).toBeGreaterThan((pressed[0]?.p ?? 1) + 0.3);
});

test("a line is cut by the eraser, mended by undo and cut again by redo", async ({ page }) => {
  await openNotebook(page);
  await page.locator('[data-tool="line_tool"]').click();
  await drawByMouse(page, await onPage(page, 200, 300), await onPage(page, 600, 300));
  await page.locator('[data-tool="eraser"]').click();
  // Crosses the line at its middle, x 400, from 40 above it to 40 below.
  await drawByMouse(page, await onPage(page, 400, 260), await onPage(page, 400, 340));
  const cut = await reopen(page);
  expect(cut.objects).toHaveLength(2);
  const [left, right] = cut.objects;
  // The gap has to reach at least from 390 to 410, with the left piece saved before the right one.
  expect(left?.points.at(-1)?.x).toBeLessThan(390);
  expect(right?.points[0]?.x).toBeGreaterThan(410);

  // The notebook was reopened in between, so the eraser is chosen anew instead of being counted on
  // to be still active.
  await page.locator('[data-tool="eraser"]').click();
  // Cuts the left piece, which runs from 200 to somewhere before 390: two pieces become three.
  await drawByMouse(page, await onPage(page, 300, 260), await onPage(page, 300, 340));
  expect((await stored<SavedBoard>(page)).objects).toHaveLength(3);
  await page.locator("#btnUndo").click();
  // Undo takes back the second cut only. The full comparison also covers ids and points, not just
  // the count.
  expect((await stored<SavedBoard>(page)).objects).toEqual(cut.objects);
  await page.locator("#btnRedo").click();
  expect((await stored<SavedBoard>(page)).objects).toHaveLength(3);
});

test("writing at the end of the last page adds a page, and undo and redo walk across pages", async ({
  page,
}) => {
  await openNotebook(page);
  await drawByMouse(page, await onPage(page, 200, 100), await onPage(page, 500, 140));
  await page.mouse.wheel(0, 20_000);
  // Waits until the scroll has arrived at the last page; positions worked out earlier would land
  // elsewhere.
  await expect(page.locator("#pageIndicator")).toHaveText("Trang 3 / 3");
  // The end of the notebook stands at 85 % of the view, 90 units below the last page.
  const height = (await page.locator("#boardCanvas").boundingBox())?.height ?? 0;
  // With a canvas 800 high this gives 680 - 90 - 24 = 566, and the stroke runs at 506, near the
  // foot of the last page.
  const end = 0.85 * height - 90 - 24;
  await drawByMouse(page, await onPage(page, 200, end - 60), await onPage(page, 500, end - 60));
  await expect(page.locator("#toastMsg")).toHaveText("Đã tự động nối thêm Trang 4 bên dưới!");
  const written = await stored<SavedBoard>(page);
  // Empty patterns check the number of objects but not their contents.
  expect(written).toMatchObject({ pageCount: 4, objects: [{}, {}] });

  await page.locator("#btnUndo").click();
  // One undo removes both the second stroke and the page it added, leaving the stroke of the first
  // page.
  expect(await stored<SavedBoard>(page)).toMatchObject({ pageCount: 3, objects: [written.objects[0]] });
  await page.locator("#btnUndo").click();
  expect((await stored<SavedBoard>(page)).objects).toEqual([]);
  // Two clicks redo both strokes, after which the reopened notebook must equal the earlier one,
  // page count included.
  await page.locator("#btnRedo").click({ clickCount: 2 });
  expect(await reopen(page)).toEqual(written);
});

test("a palm on the glass doesn't disturb the pen", async ({ page }) => {
  await openNotebook(page);
  const devtools = await page.context().newCDPSession(page);
  const pen = stylus(devtools);
  const [from, middle, to] = [
    await onPage(page, 200, 200),
    await onPage(page, 350, 220),
    await onPage(page, 500, 200),
  ];
  // A broad contact to the right of and below the pen's path, with an id that stays the same
  // through the move.
  const palm = { ...(await onPage(page, 550, 380)), radiusX: 30, radiusY: 34, id: 7 };
  await pen.down(from);
  await pen.glide(from, middle);
  await devtools.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [palm] });
  await devtools.send("Input.dispatchTouchEvent", {
    type: "touchMove",
    touchPoints: [{ ...palm, x: palm.x + 20 }],
  });
  // The palm comes and goes while the pen is still down, so both have to be told apart within one
  // stroke.
  await devtools.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  await pen.glide(middle, to);
  await pen.up(to);
  const { objects } = await reopen(page);
  expect(objects).toHaveLength(1);
  // A stroke broken off by the palm would end near 350, and one resumed as new would make two
  // objects.
  expect(objects[0]?.points.at(-1)?.x).toBeGreaterThan(480);
});

test("tools keep their own colours and widths", async ({ page }) => {
  await openNotebook(page);
  await page.locator('[data-tool="pen_highlighter"]').click();
  await page.locator('#colorPalette [data-color="#15803d"]').click();
  await page.locator('[data-tool="pen_smooth"]').click();
  await page.locator("#strokeWidthSlider").fill("6");
  await page.locator('[data-tool="line_tool"]').click();
  // The 6 just set for the pen must not reach the line tool, which still shows its own 2.5.
  await expect(page.locator("#strokeWidthVal")).toHaveText("2.5");
  await page.locator('[data-tool="pen_smooth"]').click();
  await expect(page.locator("#strokeWidthVal")).toHaveText("6");
  await drawByMouse(page, await onPage(page, 200, 200), await onPage(page, 400, 200));
  await page.locator('[data-tool="pen_highlighter"]').click();
  await drawByMouse(page, await onPage(page, 200, 260), await onPage(page, 400, 260));
  const written = await reopen(page);
  // The pen drew first and keeps its dark colour although green was picked in between, for the
  // highlighter.
  expect(written.objects.map(({ color }) => color)).toEqual(["#111827", "#15803d"]);

  // What the laser draws fades: no notebook opens with it. Who reads goes on reading.
  await page.locator('[data-tool="line_tool"]').click();
  // The line tool is chosen just before the laser, so it is the tool to come back to; pan comes
  // back as itself.
  for (const [chosen, opened] of [
    ["laser", "line_tool"],
    ["pan", "pan"],
  ]) {
    await page.locator(`[data-tool="${chosen}"]`).click();
    await seed(page, written);
    expect(await page.evaluate(() => window.TavBoard?.tool())).toBe(opened);
  }
});
