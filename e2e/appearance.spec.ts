/*
 * Follows one visit to the library's appearance panel: a wallpaper and an accent are chosen and
 * must survive a reload, then a photo takes the wallpaper's place, then a ready-made wallpaper
 * replaces the photo. Each step builds on the state that the one before left in the page and its
 * storage.
 */
import { expect, test } from "@playwright/test";

test("the library keeps its wallpaper and accent, and a photo is stored no larger than needed", async ({
  page,
}) => {
  await page.addInitScript(() => {
    // Installed before the page's own scripts, and again on the reload, so the page finds a
    // desktop whose commands answer null.
    window.KelvoDesktop = { invoke: () => Promise.resolve(null) };
  });
  await page.goto("/");
  const panel = page.getByRole("dialog", { name: "Hình nền và màu giao diện" });
  const opener = page.getByRole("button", { name: "Hình nền và màu giao diện" });
  const accent = () => page.evaluate(() => getComputedStyle(document.body).getPropertyValue("--accent"));
  const own = await accent();
  await opener.click();
  await panel.getByRole("button", { name: "Giấy kem" }).click();
  await panel.getByRole("button", { name: "Hồng" }).click();
  await page.reload();
  await expect(page.locator("#wHome")).toHaveCSS("background-color", "rgb(246, 239, 221)");
  expect(await accent()).toBe("#db2777");
  expect(await page.evaluate(() => window.TavDeskColor)).toEqual({ light: "#e7dcc2", dark: "#1f1c16" });

  // Draws the photo in the browser, which saves a fixture file; the data URL's prefix is cut off
  // to leave bare base64.
  const photo = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement("canvas"), { width: 2400, height: 1200 });
    return canvas.toDataURL("image/png").slice("data:image/png;base64,".length);
  });
  await opener.click();
  const [picker] = await Promise.all([
    page.waitForEvent("filechooser"),
    panel.getByRole("button", { name: "Ảnh của bạn" }).click(),
  ]);
  await picker.setFiles({ name: "photo.png", mimeType: "image/png", buffer: Buffer.from(photo, "base64") });
  await expect(panel.getByRole("button", { name: "Ảnh của bạn" })).toHaveAttribute("aria-pressed", "true");
  const size = await page.evaluate(async () => {
    const image = Object.assign(new Image(), { src: localStorage.getItem("zvWallImg") ?? "" });
    // The natural size is only known once the image is decoded.
    await image.decode();
    return [image.naturalWidth, image.naturalHeight];
  });
  // 2400 × 1200 shrinks by 0.75 on both sides, so the proportions stay.
  expect(size).toEqual([1800, 900]);
  expect(await page.evaluate(() => window.TavDeskColor)).toBeNull();

  await panel.getByRole("button", { name: "Xanh rêu" }).click();
  expect(await accent()).toBe(own);
  await opener.click();
  await expect(panel).toBeHidden();
});
