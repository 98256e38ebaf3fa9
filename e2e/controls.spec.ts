/*
 * Checks the controls around the notebook: the paper picker, the sheet of keys, the focus inside a
 * dialog and the tips under the mouse. Each test opens its own page and compares what a control
 * shows with what the board or the stored notebook holds.
 */
import { expect, type Page, test } from "@playwright/test";
import { openNotebook, stored } from "./notebook";

const paperButton = (page: Page) => page.locator("#btnPaperPick");

test("the notebook changes its paper, and the button says which it is", async ({ page }) => {
  await openNotebook(page);
  const papers = page.locator("#popoverPaper");
  await paperButton(page).click();
  await papers.getByRole("button", { name: "Bảng xanh", exact: true }).click();
  await expect(paperButton(page)).toHaveText("Bảng xanh");
  // Choosing a paper leaves the popover open; this second click on its button is what closes it.
  await paperButton(page).click();
  await expect(papers).toBeHidden();
  // The notebook stores the paper's id, not the label on the button.
  expect(await stored(page)).toMatchObject({ paperTemplate: "chalk_green" });

  await page.evaluate(() => window.TavBoard?.open("another", { paper: "dots" }));
  await expect(paperButton(page)).toHaveText("Giấy chấm bi");
  // A paper that isn't on offer any more has no name to show.
  await page.evaluate(() => window.TavBoard?.open("old", { paper: "oxy" }));
  await expect(paperButton(page)).toHaveText("Giấy chấm bi");
});

test("the sheet of keys opens and closes by key and by mouse, and keeps keys from the board", async ({
  page,
}) => {
  await openNotebook(page);
  const sheet = page.getByRole("dialog", { name: "Phím tắt" });
  await page.keyboard.press("?");
  // Counts the entries of the sheet, so adding or removing a shortcut there changes this number.
  await expect(sheet.getByRole("term")).toHaveCount(49);
  // Pressed while the sheet is open, this key must not reach the board; the tool is still the pen
  // afterwards.
  await page.keyboard.press("e");
  await page.keyboard.press("?");
  await expect(sheet).toBeHidden();
  expect(await page.evaluate(() => window.TavBoard?.tool())).toBe("pen_smooth");
  await page.locator("#btnShortcuts").click();
  // A click inside the sheet leaves it open, while the one at 10, 10 falls beside it and closes
  // it.
  await sheet.getByRole("heading", { name: "Công cụ viết" }).click();
  await expect(sheet).toBeVisible();
  await page.mouse.click(10, 10);
  await expect(sheet).toBeHidden();
});

test("the keyboard stays in the dialog in front", async ({ page }) => {
  await openNotebook(page);
  const lab = page.locator("#opticsModal");
  await page.locator("#btnOptics").click();
  await page.getByRole("button", { name: "Quang học" }).click();
  await lab.getByRole("button", { name: "Trang trắng" }).click();
  await lab.getByRole("button", { name: "TK hội tụ" }).click();
  const insert = lab.getByRole("button", { name: "Đưa vào vở" });
  const remove = lab.getByRole("button", { name: "Xoá" });
  // The remove button is the last stop in the dialog and "Mẫu" the first, so Tab and Shift+Tab
  // must wrap between them instead of leaving for the page behind.
  await remove.focus();
  await page.keyboard.press("Tab");
  await expect(lab.getByRole("button", { name: "Mẫu" })).toBeFocused();
  await page.keyboard.press("Shift+Tab");
  await expect(remove).toBeFocused();
  // What had the focus goes, and Escape still finds the dialog.
  await remove.click();
  await page.keyboard.press("Escape");
  await expect(insert).toBeHidden();
});

test("only in the apps a control shows a short name and its key under the mouse", async ({ page }) => {
  const redo = page.locator("#btnRedo");
  const tip = page.locator("#wTip");
  await page.goto("/");
  await redo.hover();
  await expect(redo).toHaveAttribute("title", /Ctrl\+Y/);
  await expect(tip).toHaveCount(0);

  await openNotebook(page);
  await redo.hover();
  await expect(tip).toHaveClass("show");
  // The name and the key are separate parts of the tip, and their texts are joined here without a
  // space.
  await expect(tip).toHaveText("Làm lạiCtrl+Y / Ctrl+Shift+Z");
  // With the title left in place the browser would show its own tip as well. The name must then
  // reach screen readers in another way, which the next check covers.
  await expect(redo).not.toHaveAttribute("title");
  await expect(redo).toHaveAccessibleName(/Làm lại/);
  await page.mouse.down();
  await expect(tip).not.toHaveClass("show");
  await page.mouse.up();

  await page.locator("#btnCursorPick").hover();
  await expect(tip).toHaveText("Con trỏ");
  const { x = 0, width = 0 } = (await tip.boundingBox()) ?? {};
  // The tip must end at least 6 pixels before the right edge of a window 1440 wide.
  expect(x + width).toBeLessThanOrEqual(1440 - 6);
});
