/*
 * Checks what a class gets to see: the separate audience window of the desktop shell, the slide
 * show and the projector mode. In the first group present opens both windows, the test acts in the
 * main one, and the result is read from pixels, object counts or classes in the other. seesInk
 * translates places between the two, as their boards differ in size. Changes reach the audience
 * with a delay, so they are polled for; where something must not arrive, the test waits a fixed
 * time before it looks.
 */
import { expect, type Page, test } from "@playwright/test";
import { desktopPage } from "../desktop/page-script.mjs";
import { drawByMouse, onPage, openNotebook, type Place, seed } from "./notebook";

declare global {
  interface Window {
    /** Of messages that the audience window got. */
    kinds: Set<string>;
  }
}

/** Opens a notebook in the desktop shell, and with F5 the window for the class. */
async function present(page: Page): Promise<Page> {
  // The script is added to the context and not to the page, because the audience window needs it
  // as well and opens later.
  await page.context().addInitScript(desktopPage, "");
  await openNotebook(page);
  // The wait begins before the key is pressed; the event could otherwise pass before anybody
  // listens.
  const opening = page.context().waitForEvent("page");
  await page.keyboard.press("F5");
  const audience = await opening;
  await audience.setViewportSize({ width: 1280, height: 720 });
  await expect(page.locator("#audBar")).toContainText("Đang chiếu cho học sinh");
  return audience;
}

/**
 * The centre is the fixed point between the windows: places are measured from it before they are
 * scaled. Without a board there is nothing to measure, so it throws.
 */
const middleOf = async (page: Page) => {
  const box = await page.locator("#boardCanvas").boundingBox();
  if (!box) throw new Error("no board");
  const { x, y, width, height } = box;
  return { x: x + width / 2, y: y + height / 2, width, height };
};

/** Whether the audience has ink where the main window has this place. */
async function seesInk(audience: Page, page: Page, place: Place): Promise<boolean> {
  const [from, to] = [await middleOf(page), await middleOf(audience)];
  // The smaller ratio keeps the whole picture inside the audience. From a board of 1200 by 800 to
  // one of 1280 by 720 it is min(1.07, 0.9) = 0.9, so a place 100 px right of the centre is looked
  // for 90 px right of it.
  const scale = Math.min(to.width / from.width, to.height / from.height);
  const at = [to.x + (place.x - from.x) * scale, to.y + (place.y - from.y) * scale] as const;
  return audience.evaluate(([x, y]) => {
    const ctx = document.querySelector<HTMLCanvasElement>("#boardCanvas")?.getContext("2d");
    // Looks at 7 by 7 pixels around the place, to forgive small shifts. Window coordinates are
    // used as canvas pixels here, which needs a canvas in the corner of the window and a pixel
    // ratio of 1.
    const pixels = ctx?.getImageData(x - 3, y - 3, 7, 7).data ?? [];
    // Four values make one pixel and the first is red, so only the red part is compared. Dark ink
    // such as #111827 has 17 there and white paper 255; a bright red pen would not count as ink.
    return pixels.some((value, i) => i % 4 === 0 && value < 90);
  }, at);
}

const button = (page: Page, name: string) => page.locator("#audBar").getByRole("button", { name });

test("the class sees what is written as it is written, and all of it after a reload", async ({ page }) => {
  const audience = await present(page);
  // The place on the page is translated to the window again for each look, so a shift of the view
  // in between does no harm.
  const sees = async (x: number, y: number) => seesInk(audience, page, await onPage(page, x, y));
  await expect(audience.locator(".topbar")).toBeHidden();
  const from = await onPage(page, 200, 200);
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(from.x + 200, from.y, { steps: 8 });
  await expect.poll(() => sees(300, 200)).toBe(true);
  // The mouse is still down: the audience shows the stroke, yet it is not an object of its
  // notebook until the button is released.
  expect(await audience.evaluate(() => window.TavBoard?.meta().count)).toBe(0);
  // Who comes in the middle of a stroke sees it from its beginning.
  await audience.reload();
  await page.mouse.move(from.x + 300, from.y, { steps: 8 });
  // This place lies close to the beginning, which was written before the reload. Ink here means
  // that the earlier part was sent again and not only the new points.
  await expect.poll(() => sees(210, 200)).toBe(true);
  // A straight line turns about its beginning.
  await page.keyboard.down("Shift");
  // With Shift held the mouse ends below and to the right of the start, so the line runs
  // diagonally through (300, 300). The level line from before must then be gone at (300, 200).
  await page.mouse.move(from.x, from.y + 200);
  await page.mouse.move(from.x + 200, from.y + 200);
  await expect.poll(() => sees(300, 300)).toBe(true);
  expect(await sees(300, 200)).toBe(false);
  await page.mouse.up();
  await page.keyboard.up("Shift");
  await expect.poll(() => audience.evaluate(() => window.TavBoard?.meta().count)).toBe(1);
  await audience.reload();
  await expect.poll(() => sees(300, 300)).toBe(true);

  await page.locator("#btnUndo").click();
  await expect.poll(() => sees(300, 300)).toBe(false);
  await page.locator("#btnOpenCalc").click();
  await page.locator("#calcChooser").getByText("Máy tính thường").click();
  await page.keyboard.type("12+3");
  await expect(audience.locator("#audCalcs")).toContainText("12+3");
  await expect(audience.locator("#audCalcs .bc-head")).toBeHidden();
});

test("a held picture shows nothing of what is prepared, and a dark one nothing at all", async ({ page }) => {
  const audience = await present(page);
  const sees = async () => seesInk(audience, page, await onPage(page, 300, 200));
  const root = audience.locator("html");
  // From here on the audience has to keep the empty page while the main window goes on writing.
  await button(page, "Giữ hình").click();
  await drawByMouse(page, await onPage(page, 200, 200), await onPage(page, 400, 200));
  // Not even to a window that comes now.
  await audience.reload();
  // Going dark and light again must not end the hold, so the stroke has to stay unseen after both
  // clicks.
  await button(page, "Màn đen").click();
  await expect(root).toHaveClass(/audience-black/);
  await button(page, "Màn đen").click();
  await expect(root).not.toHaveClass(/audience-black/);
  // There is no event to wait for when nothing should happen, so a stroke that leaks out gets 300
  // ms to show up.
  await page.waitForTimeout(300);
  expect(await sees()).toBe(false);
  await button(page, "Chiếu tiếp").click();
  await expect.poll(sees).toBe(true);
  const closing = audience.waitForEvent("close");
  // The presentation is stopped while the picture is dark, so that the next start shows whether
  // the darkness was carried over.
  await button(page, "Màn đen").click();
  await button(page, "Dừng chiếu").click();
  await closing;
  await expect(page.locator("#audBar")).toBeHidden();
  await expect(page.locator("#btnShowMenu")).not.toHaveClass(/active/);
  // The next lesson begins in the light.
  await page.keyboard.press("F5");
  await expect(page.locator("#audBar")).toContainText("Đang chiếu cho học sinh");
});

test("of a large notebook only the changes reach the class", async ({ page }) => {
  const audience = await present(page);
  // Sixty strokes of 100 points with long decimals make a notebook that would be costly to send
  // whole for one change.
  const points = Array.from({ length: 100 }, (_, i) => ({ x: 100 + i, y: 900.123456789, p: 0.5 }));
  const objects = Array.from({ length: 60 }, (_, i) => ({
    id: `s${i}`,
    type: "stroke",
    color: "#111827",
    points,
  }));
  await seed(page, { pageCount: 3, objects });
  const count = () => audience.evaluate(() => window.TavBoard?.meta().count);
  await expect.poll(count).toBe(60);
  await audience.evaluate(() => {
    // Listening starts after the seeded notebook has arrived, so its transfer is not in the set.
    // The set keeps each kind of message once, however often it comes.
    window.kinds = new Set();
    window.KelvoDesktop?.listen?.("zv-audience", (message) => window.kinds.add((message as { t: string }).t));
  });
  const [from, to] = [await onPage(page, 200, 200), await onPage(page, 400, 200)];
  await drawByMouse(page, from, to);
  await expect.poll(count).toBe(61);
  await expect.poll(() => seesInk(audience, page, { x: from.x + 100, y: from.y })).toBe(true);
  await page.keyboard.press("Control+z");
  await expect.poll(count).toBe(60);
  await page.keyboard.press("Control+y");
  await expect.poll(count).toBe(61);
  // Drawing, undoing and redoing may send only these two kinds; a message of another kind, such as
  // one for a full copy, would make the list longer.
  expect(await audience.evaluate(() => [...window.kinds].toSorted())).toEqual(["change", "view"]);
});

test("a slide show turns the pages by key and leaves the board as it was", async ({ page }) => {
  await page.context().addInitScript(desktopPage, "");
  await openNotebook(page);
  // The keys of pageRot count from 0, so it is the second page that lies on its side. This is why
  // its zoom goes above 120 while the upright third page stays below 80.
  await seed(page, { pageCount: 3, objects: [{ type: "text", x: 1, y: 1, text: "1" }], pageRot: { 1: 90 } });
  await page.locator('[data-tool="pen_chalk"]').click();
  await page.locator("#btnPages").click();
  // Kept, together with the open page panel and the chalk pen, to compare with the state after the
  // show. Only the page number may have changed by then.
  const zoom = await page.locator("#btnZoomReset").textContent();
  // Turns a label such as "42%" into 42. An empty label gives NaN, which passes neither
  // comparison, so the poll goes on.
  const zoomNow = async () => Number.parseInt((await page.locator("#btnZoomReset").textContent()) ?? "", 10);
  const bar = page.locator("#projBar");
  const isFull = () => page.evaluate(() => document.fullscreenElement !== null);
  const start = async () => {
    await page.locator("#btnScreenMenu").click();
    await page.getByRole("button", { name: "Trình chiếu", exact: true }).click();
  };
  await start();
  const tool = () => page.evaluate(() => window.TavBoard?.tool());
  await expect(bar).toContainText("1 / 3");
  await expect(page.locator(".topbar")).toBeHidden();
  await expect(page.locator("#pagePanel")).toBeHidden();
  expect(await tool()).toBe("laser");
  await page.keyboard.press("Space");
  await expect(bar).toContainText("2 / 3");
  // Each page fills the screen, also one that lies on its side.
  await expect.poll(zoomNow).toBeGreaterThan(120);
  await page.keyboard.press("ArrowRight");
  await expect(bar).toContainText("3 / 3");
  await expect.poll(zoomNow).toBeLessThan(80);
  await page.keyboard.press("PageUp");
  await expect(bar).toContainText("2 / 3");
  // It gives way while nobody moves.
  await expect(bar).toHaveClass(/sleep/);
  await page.mouse.move(700, 400);
  await expect(bar).not.toHaveClass(/sleep/);
  await page.keyboard.press("Escape");
  await expect(bar).toBeHidden();
  await expect(page.locator("#pagePanel")).toBeVisible();
  await expect(page.locator("#pageIndicator")).toHaveText("Trang 2 / 3");
  await expect(page.locator("#btnZoomReset")).toHaveText(zoom ?? "");
  expect(await tool()).toBe("pen_chalk");
  // In the full screen the browser keeps Escape for itself.
  await start();
  await expect(bar).toBeVisible();
  expect(await isFull()).toBe(true);
  // Does what the browser does itself on Escape: the app gets no key, only the news that the full
  // screen has ended, and must close the show on that.
  await page.evaluate(() => document.exitFullscreen());
  await expect(bar).toBeHidden();
  // Gives the app time to ask for the full screen again, which it must not do after the user left
  // it.
  await page.waitForTimeout(200);
  expect(await isFull()).toBe(false);
});

test("projector mode leaves one small bar over the page", async ({ page }) => {
  await openNotebook(page);
  await page.locator("#btnScreenMenu").click();
  await page.getByRole("button", { name: "Máy chiếu" }).click();
  const bar = page.getByRole("toolbar", { name: "Trình chiếu" });
  await expect(page.locator(".topbar")).toBeHidden();
  expect((await page.locator("#boardCanvas").boundingBox())?.width).toBe(1440);
  await bar.getByRole("button", { name: "Đỏ" }).click();
  await expect(bar.getByRole("button", { name: "Đỏ" })).toHaveAttribute("aria-pressed", "true");
  // These are plain window coordinates, not places on the page; only the number of strokes matters
  // here.
  await drawByMouse(page, { x: 600, y: 300 }, { x: 700, y: 320 });
  expect(await page.evaluate(() => window.TavBoard?.meta().count)).toBe(1);
  await bar.getByRole("button", { name: "Hoàn tác" }).click();
  expect(await page.evaluate(() => window.TavBoard?.meta().count)).toBe(0);
  await page.keyboard.press("Escape");
  await expect(bar).toBeHidden();
  await expect(page.locator(".topbar")).toBeVisible();
});

test("a teacher who closes the window for the class is not told that the class still sees the page", async ({
  page,
}) => {
  const audience = await present(page);
  await expect(audience.locator(".topbar")).toBeHidden();
  // The main window has seen it by then.
  await page.waitForTimeout(1500);
  await audience.close();
  // The wait is longer than usual because the main window may notice the loss of the other one
  // only after a while.
  await expect(page.locator("#audBar")).toBeHidden({ timeout: 9000 });
  await expect(page.getByText("Cửa sổ màn chiếu đã đóng")).toBeVisible();
});
