/*
 * Selects, moves, scales, copies and locks what lies on the board, then compares the stored
 * objects or the canvas pixels with numbers worked out beforehand. Gestures take positions on the
 * page while stored objects keep positions in the world, so PAGE_TOP is added or subtracted
 * wherever a number crosses from one to the other. Objects are picked by index, with new ones at
 * the end. Several tests close with undo, which also shows how many steps the gestures before it
 * have cost.
 */
import { expect, type Page, test } from "@playwright/test";
import type { BoardObject } from "../src/board/core/model";
import { handOn, POINTERS, type Spot } from "./hands";
import { drawByMouse, onPage, openNotebook, seed, stored } from "./notebook";

const objects = async (page: Page) => (await stored<{ objects: BoardObject[] }>(page)).objects;

const tool = (page: Page, name: string) => page.locator(`[data-tool="${name}"]`);

/** The world's origin lies this far above the first page. */
const PAGE_TOP = 24;

for (const pointer of POINTERS) {
  test(`by ${pointer}: a point on a triangle's corner follows it, and keeps its letter beside it`, async ({
    page,
  }) => {
    await openNotebook(page);
    const hand = await handOn(page, pointer);
    // The shapes have keys and cards, but no button of their own.
    await page.locator('[data-shape="triangle"]').dispatchEvent("click");
    await hand.drag([200, 200], [400, 400]);
    const [drawn] = await objects(page);
    if (drawn?.type !== "shape" || drawn.category !== "2d") throw new Error("no triangle");
    const [a] = drawn.vertices;
    if (!a) throw new Error("no corner");

    await page.keyboard.press("p");
    // The tap misses the corner by 7 across and 5 down on purpose: the undo below finds the point
    // at exactly a.x and a.y, so it must have snapped.
    await hand.tap([a.x + 7, a.y - PAGE_TOP + 5]);
    await tool(page, "select").click();
    // The way leads 120 down and up again, and only its ends count: 550 - 300 moves the corner by
    // 250 across and by nothing down.
    await hand.drag([300, 380], [350, 500], [550, 380]);
    const [, m] = await objects(page);
    // The letter's offset is kept relative to the point, so it stays the same however far the
    // triangle carries both.
    expect(m).toMatchObject({ type: "point", label: "M", ldx: 10, ldy: -11 });
    expect(m?.type === "point" && [Math.round(m.x), Math.round(m.y)]).toEqual([
      Math.round(a.x + 250),
      Math.round(a.y),
    ]);

    // One undo must bring back the triangle and the point together; a step for each would leave
    // one of them displaced.
    await page.locator("#btnUndo").click();
    const [back, follower] = await objects(page);
    expect(back).toEqual(drawn);
    expect(follower).toMatchObject({ x: a.x, y: a.y });
  });

  test(`by ${pointer}: ink in a lasso is scaled down and up in one drag, copied to another page and removed`, async ({
    page,
  }) => {
    await openNotebook(page);
    const hand = await handOn(page, pointer);
    for (const y of [200, 230, 260]) await hand.drag([200, y], [400, y + 10]);
    await tool(page, "lasso").click();
    // The loop stops 5 short of its start. The strokes lie within 200 to 400 across and 200 to 270
    // down, well inside it.
    await hand.drag([180, 180], [420, 180], [420, 290], [180, 290], [180, 185]);
    await expect(page.locator("#barToolTag")).toHaveText("Đã chọn 3 mục");

    // The longest bar gives up its names before it is cut off or lies over the page label.
    for (const width of [1366, 960]) {
      await page.setViewportSize({ width, height: 900 });
      // The smaller of two reserves: the gap between the bar and what follows on its right, and
      // the width its content leaves over. Either turns negative when the bar overlaps or is cut
      // off, so a result of zero or more means that both are in order.
      const room = () =>
        page.locator("#bottomBar").evaluate((bar) => {
          const { top, right } = bar.getBoundingClientRect();
          const label = bar.nextElementSibling?.getBoundingClientRect() ?? new DOMRect();
          // The label limits the bar only if it reaches down to the bar's row; otherwise the bar
          // may run to the edge of the window. An empty DOMRect stands in for no label and gives
          // the edge too.
          const end = label.bottom > top ? label.left : innerWidth;
          return Math.min(end - right, bar.clientWidth - bar.scrollWidth);
        });
      await expect.poll(room, `at ${width}`).toBeGreaterThanOrEqual(0);
    }
    await page.setViewportSize({ width: 1440, height: 900 });

    const ink = await objects(page);
    const points = ink.flatMap((object) => (object.type === "stroke" ? object.points : []));
    // The frame stands 8 pixels around the strokes' bounds, and these 6.5 around their points; a
    // hand grabs its corner a little beside the middle.
    const corner: Spot = [
      Math.max(...points.map(({ x }) => x)) + 20,
      Math.max(...points.map(({ y }) => y)) + 17 - PAGE_TOP,
    ];
    // The pointer ends where it began, so the scale must come back to 1. Sizes that were rounded
    // or held at a minimum on the way, and then scaled again from there, would differ in the sixth
    // decimal.
    await hand.drag(corner, [220, 215], corner);
    const scaled = await objects(page);
    scaled.forEach((object, i) => {
      const before = ink[i];
      if (object.type !== "stroke" || before?.type !== "stroke") throw new Error("no stroke");
      expect(object.lineWidth).toBeCloseTo(before.lineWidth ?? 0, 6);
      object.points.forEach(({ x, y }, k) => {
        expect(x).toBeCloseTo(before.points[k]?.x ?? 0, 6);
        expect(y).toBeCloseTo(before.points[k]?.y ?? 0, 6);
      });
    });

    await page.keyboard.press("Control+c");
    const free = await onPage(page, 450, 300);
    // The wheel turns the board under the pointer, so the pointer has to be there first. It then
    // stays put while page 2 moves beneath it, and the paste goes to that spot.
    await page.mouse.move(free.x, free.y);
    await page.mouse.wheel(0, 1286);
    await expect(page.locator("#pageIndicator")).toHaveText(/^Trang 2/);
    await page.mouse.click(free.x, free.y, { button: "right" });
    await page.getByRole("menuitem", { name: "Dán tại đây" }).click();
    await expect(page.locator("#toastMsg")).toHaveText("Đã dán 3 mục");
    // The three originals keep their places in front, so what follows them is the copies.
    const pasted = (await objects(page)).slice(3);
    expect(pasted).toHaveLength(3);
    for (const copy of pasted) expect(copy.type === "stroke" && copy.points[0]?.y).toBeGreaterThan(1310);
    // Pasting leaves the copies selected, so the button removes these and the count falls from 6
    // to the 3 originals.
    await page.locator("#btnMultiDel").click();
    expect(await objects(page)).toHaveLength(3);
  });
}

test("arrow keys move much ink, and leave none behind", async ({ page }) => {
  await openNotebook(page);
  const line = (x: number, y: number) => ({ x, y, p: 0.5 });
  const points = [line(200, 200 + PAGE_TOP), line(400, 200 + PAGE_TOP)];
  const ink = Array.from({ length: 310 }, (_, i) => ({
    ...{ id: `s${i}`, type: "stroke", nib: "pen_smooth", color: "#111827", lineWidth: 4, points },
  }));
  await seed(page, { paperTemplate: "blank", pageCount: 1, objects: ink });
  // Tells for three heights at x = 300 whether the canvas is dark there: 200 is where the ink
  // begins, 230 where three steps of 10 take it, and 210 lies between, where a step could leave a
  // trace.
  const inked = async () => {
    const places = [200, 210, 230].map((y) => onPage(page, 300, y));
    const box = await page.locator("#boardCanvas").boundingBox();
    return page.evaluate(
      async ([places, left, top]) => {
        // Changes may be drawn in the next frame; the timer set inside it fires after that frame's
        // callbacks, so the pixels are read when they are done.
        await new Promise((done) => requestAnimationFrame(() => setTimeout(done)));
        const ctx = document.querySelector<HTMLCanvasElement>("#boardCanvas")?.getContext("2d");
        // One canvas pixel is taken for one CSS pixel. Red is enough to tell them apart: the ink
        // #111827 has 17 and white paper 255, and a missing canvas counts as paper.
        return places.map(({ x, y }) => (ctx?.getImageData(x - left, y - top, 1, 1).data[0] ?? 255) < 90);
      },
      [await Promise.all(places), box?.x ?? 0, box?.y ?? 0] as const,
    );
  };
  await page.keyboard.press("Control+a");
  for (let i = 0; i < 3; i++) await page.keyboard.press("Shift+ArrowDown");
  expect(await inked()).toEqual([false, false, true]);
  await page.keyboard.press("Escape");
  // Escape drops the selection, and the ink must look the same without it as it did while
  // selected.
  expect(await inked()).toEqual([false, false, true]);
  // On a slow machine each key is a step of its own.
  for (let i = 0; i < 3; i++) await page.locator("#btnUndo").click();
  // If the three keys were joined into one step, the further undos must change nothing, so the ink
  // is back at 200 either way.
  expect(await inked()).toEqual([true, false, false]);

  // On a page turned by 90 degrees, ink must still show where the pointer went, and undo must
  // clear it from the same place.
  await seed(page, { paperTemplate: "blank", pageCount: 1, pageRot: { 0: 90 }, objects: [] });
  await page.keyboard.press("b");
  await drawByMouse(page, await onPage(page, 200, 200), await onPage(page, 400, 200));
  expect(await inked()).toEqual([true, false, false]);
  await page.locator("#btnUndo").click();
  expect(await inked()).toEqual([false, false, false]);

  const src = await page.evaluate(() => {
    const canvas = document.createElement("canvas");
    // A new canvas measures 300 by 150, so this fills it with black and every sampled pixel of the
    // photo is dark.
    canvas.getContext("2d")?.fillRect(0, 0, 300, 150);
    return canvas.toDataURL();
  });
  const photo = { id: "photo", type: "image", src, x1: 200, y1: 200, x2: 400, y2: 300 };
  await seed(page, { paperTemplate: "blank", pageCount: 1, objects: [photo] });
  // The picture is decoded in its own time, so this polls where the ink above could be read at
  // once.
  await expect.poll(inked).toEqual([true, true, true]);
});

test("a graph is moved by the stylus, pulled larger, put back and opened again", async ({ page }) => {
  await openNotebook(page);
  const hand = await handOn(page, "pen");
  await page.getByTitle(/Đồ Thị Hàm Số/).click();
  await page.getByLabel("Biểu thức hàm số").fill("x^2 - 3");
  await page.locator("#btnApplyGraph").click();
  const box = async () => {
    const [graph] = await objects(page);
    if (graph?.type !== "graph") throw new Error("no graph");
    // Page positions in whole pixels, so that fractions from placing the graph do not disturb the
    // sums below.
    return [graph.x1, graph.y1 - PAGE_TOP, graph.x2, graph.y2 - PAGE_TOP].map(Math.round);
  };
  const [left = 0, top = 0, right = 0, bottom = 0] = await box();
  const [x, y] = [(left + right) / 2, (top + bottom) / 2];
  await hand.drag([x, y], [x + 60, y + 40]);
  expect(await box()).toEqual([left + 60, top + 40, right + 60, bottom + 40]);

  // The handle stands 10 pixels outside the graph's corner.
  await hand.drag([right + 70, bottom + 50], [right + 120, bottom + 90]);
  expect(await box()).toEqual([left + 60, top + 40, right + 120, bottom + 90]);
  // The move and the resize are one step each, so two undos restore the first box.
  await page.locator("#btnUndo").click();
  await page.locator("#btnUndo").click();
  expect(await box()).toEqual([left, top, right, bottom]);
  await hand.doubleTap([x, y]);
  await expect(page.getByLabel("Biểu thức hàm số")).toHaveValue("x^2 - 3");
});

test("a double tap of a pen picks up a picture and leaves no dots, but not while reading", async ({
  page,
}) => {
  await openNotebook(page);
  const hand = await handOn(page, "pen");
  const src = await page.evaluate(() => document.createElement("canvas").toDataURL());
  const picture = { id: "picture", type: "image", src, x1: 200, y1: 200, x2: 700, y2: 600 };
  const text = { id: "text", type: "text", text: "abc", x: 200, y: 100 + PAGE_TOP, color: "#111827" };
  await seed(page, { pageCount: 1, objects: [picture, text] });
  await page.evaluate(() => window.TavTabletUX?.setReadingMode(true));
  // This falls on the text, which a double tap would otherwise open; reading mode has to ignore
  // it.
  await hand.doubleTap([210, 110]);
  await page.evaluate(() => window.TavTabletUX?.setReadingMode(false));
  // The dots of the broadest nib, and a decimal point that was written before them.
  await page.keyboard.press("g");
  await page.keyboard.press("Control+=");
  await hand.tap([300, 300]);
  // The single dot lies 150 across and 100 up from here. It must stay, while the dots of these two
  // taps are taken back.
  await hand.doubleTap([450, 400]);
  await expect(page.locator("#toastMsg")).toHaveText(/^Đã chọn ảnh/);
  // The lengths are compared too, so one leftover dot would fail here.
  expect(await objects(page)).toMatchObject([picture, text, { type: "stroke" }]);
  // The double tap may leave no step of its own in the history: this single undo has to reach the
  // dot written before it.
  await page.keyboard.press("Control+z");
  expect(await objects(page)).toMatchObject([picture, text]);
});

test("a locked object lies still until its lock is pressed", async ({ page }) => {
  await openNotebook(page);
  const hand = await handOn(page);
  await tool(page, "sshape").click();
  await hand.drag([200, 200], [400, 300]);
  await tool(page, "select").click();
  // The middle of the upper side, where the shape can be grabbed by its outline.
  const edge: Spot = [300, 200];
  await hand.tap(edge);
  await page.locator("#btnLockObj").click();
  const [locked] = await objects(page);
  await hand.drag(edge, [300, 400]);
  expect(await objects(page)).toEqual([locked]);

  // The lock sits at the upper right corner, and the tap falls 3 inside it.
  await hand.tap([400 - 3, 200 + 3]);
  await hand.drag(edge, [300, 400]);
  const [moved] = await objects(page);
  // Unlocking removes the property instead of setting it to false.
  expect(moved).not.toHaveProperty("locked");
  expect(moved?.type === "sshape" && moved.y1).toBeCloseTo(400 + PAGE_TOP, 0);
});

test("a pen runs along the ruler, which can be turned and moved", async ({ page }) => {
  await openNotebook(page);
  const hand = await handOn(page);
  await page.keyboard.press("r");
  const height = (await page.locator("#boardCanvas").boundingBox())?.height ?? 0;
  // The ruler's middle lies at 45 % of the canvas height and at 450 across; the pen positions
  // count from there.
  const middle = 0.45 * height - PAGE_TOP;
  await hand.drag([250, middle - 50], [400, middle - 70], [600, middle - 45]);
  // Its badge turns it to 30 degrees; then its body is dragged down, and the pen follows the new edge.
  await hand.tap([450, middle]);
  // Turns a place given in the ruler's own directions by 30 degrees about its middle, then lowers
  // it by the given amount. So turned(100, 0) lies about 86.6 to the right of the middle and 50
  // below it.
  const turned = (x: number, y: number, down = 0): Spot => {
    const [cos, sin] = [Math.cos(Math.PI / 6), Math.sin(Math.PI / 6)];
    return [450 + x * cos - y * sin, middle + down + x * sin + y * cos];
  };
  await hand.drag(turned(100, 0), turned(100, 0, 60));
  await hand.drag(turned(-150, -45, 60), turned(0, -60, 60), turned(150, -40, 60));
  const lines = (await objects(page)).map((object) => (object.type === "stroke" ? object.points : []));
  const slopes = lines.map(([from, to]) => {
    if (!from || !to) throw new Error("no line");
    return Math.round((Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI);
  });
  // However unsteady the hand, a line along the ruler keeps just its two ends. The second slope is
  // +30 because y grows downwards.
  expect(lines.map(({ length }) => length)).toEqual([2, 2]);
  expect(slopes).toEqual([0, 30]);
});

test("the lines of a table can be dragged, and rows be added", async ({ page }) => {
  await openNotebook(page);
  const hand = await handOn(page);
  await page.locator("#btnOpenTable").click();
  await page.locator('.tbl-preset[data-preset="t22"]').click();
  const [table] = await objects(page);
  if (table?.type !== "table") throw new Error("no table");
  const middle = (table.y1 + table.y2) / 2 - PAGE_TOP;
  // The line between the columns is at 450; 20 above the middle keeps clear of the line between
  // the rows.
  await hand.drag([450, middle - 20], [510, middle - 20]);
  await page.locator(".tbl-act", { hasText: "＋ Dòng" }).click();
  const [changed] = await objects(page);
  // The table is 240 wide, so 60 is a quarter of it: 0.5 + 0.25 = 0.75 for the first column. The
  // new row adds 46 at the bottom.
  expect(changed).toMatchObject({ rows: 3, cols: 2, colF: [0.75, 0.25], y2: table.y2 + 46 });
  await page.locator("#btnUndo").click();
  await page.locator("#btnUndo").click();
  expect(await objects(page)).toEqual([table]);
});
