/*
 * Takes a graph through its dialog: typed wrongly and refused, put right, inserted, reopened,
 * changed, and closed without saving. The object count on the board tells a new graph from a
 * changed one, and the fields seen on reopening tell what was stored.
 */
import { expect, type Page, test } from "@playwright/test";

const apply = (page: Page): Promise<void> => page.locator("#btnApplyGraph").click();
const countObjects = (page: Page): Promise<number> =>
  page.evaluate(() => window.TavBoard?.meta().count ?? -1);

test("a typed function becomes a graph that is reopened and changed", async ({ page }) => {
  await page.goto("/");
  await page.getByTitle(/Đồ Thị Hàm Số/).click();
  const expression = page.getByLabel("Biểu thức hàm số");
  await expression.fill("x^2 +");
  await apply(page);
  await expect(page.locator("#toastMsg")).toHaveText("Kiểm tra lại cú pháp hàm tô đỏ!");
  expect(await countObjects(page)).toBe(0);

  await expression.fill("x^2 - 3");
  // An emptied bound falls back to 5, as the reopened dialog shows.
  await page.getByLabel("x max").fill("");
  await page.getByLabel("Điểm gióng tọa độ").fill("M(2, 1)");
  await apply(page);
  await expect(page.locator("#graphModal")).toBeHidden();
  expect(await countObjects(page)).toBe(1);

  const edit = page.getByRole("button", { name: "✎ Hàm số" });
  await edit.click();
  await expect(expression).toHaveValue("x^2 - 3");
  await expect(page.getByLabel("x max")).toHaveValue("5");
  // This -2 does not last: with the solid of revolution the range is made even about the axis, and
  // comes back as -5.
  await page.getByLabel("y min").fill("-2");
  await page.getByRole("button", { name: "Xoay quanh Ox" }).click();
  await apply(page);

  await edit.click();
  // A solid shows as much below the axis as above it.
  await expect(page.getByLabel("y min")).toHaveValue("-5");
  const marked = page.getByLabel("Điểm gióng tọa độ");
  await expect(marked).toHaveValue("M(2, 1)");
  expect(await countObjects(page)).toBe(1);
  await marked.fill("N(0, 0)");
  await page.locator("#btnCloseGraphModal").click();
  await edit.click();
  await expect(marked).toHaveValue("M(2, 1)");

  await page.locator("#btnCloseGraphModal").click();
  await page.getByTitle(/Đồ Thị Hàm Số/).click();
  // Opened from the toolbar and not from the graph, so applying adds a second one.
  await apply(page);
  expect(await countObjects(page)).toBe(2);
});
