/*
 * Checks that ink and text survive a save that fails or is still due. The first test puts
 * diskOfOwn into both the window and the text-keeper worker, switches it by broadcast, and follows
 * one notebook from a refused save through a held reload to a complete reopening. The second reads
 * the database while the text box is still open.
 */
import { expect, type Page, test } from "@playwright/test";
import { drawByMouse, onPage, openNotebook, reopenNotebook } from "./notebook";

const count = (page: Page) => page.evaluate(() => window.TavBoard?.meta().count);

/** Runs in the window and in its worker: no text gets into the database while the disk is full. */
function diskOfOwn(): void {
  let isFull = false;
  // A channel does not hear itself, so fillDisk posts from a new one and thereby reaches the
  // listener in its own window as well as the worker's.
  new BroadcastChannel("disk").onmessage = ({ data }) => {
    isFull = data;
  };
  const { put } = IDBObjectStore.prototype;
  IDBObjectStore.prototype.put = function (...given) {
    const request = put.apply(this, given);
    // The put is made first and the abort then rolls its transaction back, so the failure arrives
    // late and not as an exception from put.
    if (isFull) this.transaction.abort();
    return request;
  };
}

const fillDisk = (page: Page, isFull: boolean) =>
  page.evaluate((full) => new BroadcastChannel("disk").postMessage(full), isFull);

test("without room on the disk nothing is lost, and the user is told", async ({ page }) => {
  const asked: string[] = [];
  page.on("dialog", async (dialog) => {
    asked.push(dialog.type());
    await dialog.dismiss();
  });
  await page.addInitScript(diskOfOwn);
  await page.route("**/text-keeper*", async (route) => {
    const response = await route.fetch();
    // Init scripts do not run in workers, so the same function is put ahead of the worker's own
    // source.
    await route.fulfill({ response, body: `(${diskOfOwn})();${await response.text()}` });
  });
  await openNotebook(page);
  await drawByMouse(page, await onPage(page, 100, 100), await onPage(page, 300, 140));
  await page.evaluate(() => window.TavBoard?.flush());
  await fillDisk(page, true);
  await drawByMouse(page, await onPage(page, 100, 200), await onPage(page, 300, 240));
  await expect(page.locator("#saveStatus")).toHaveText("⚠ Chưa lưu được, đang thử lại");

  // The library opens all the same: there one can make room.
  await page.locator("#btnBackWeb").click();
  const notice = page.locator(".wh-notices");
  await expect(notice).toContainText('Chưa lưu được vở "Vở 1"');
  // The timer lets evaluate return before the reload raises its dialog; dismissing that dialog
  // keeps the page and its unsaved stroke.
  await page.evaluate(() => setTimeout(() => location.reload()));
  await expect.poll(() => asked).toEqual(["beforeunload"]);

  await fillDisk(page, false);
  await expect(notice).toBeHidden();
  await reopenNotebook(page);
  expect(await count(page)).toBe(2);
});

test("a text is saved while it is being typed", async ({ page }) => {
  await openNotebook(page);
  await page.keyboard.press("t");
  const { x, y } = await onPage(page, 200, 200);
  await page.mouse.click(x, y);
  await page.keyboard.type("Lời giải dài");
  const stored = () => page.evaluate(async () => window.TavBoard?.db.get(`nb:${window.TavBoard.current()}`));
  await expect.poll(stored).toContain("Lời giải dài");
  await page.keyboard.type(" hơn");
  await expect.poll(stored).toContain("Lời giải dài hơn");
  await expect(page.locator("#floatingTextInput")).toBeFocused();
});
