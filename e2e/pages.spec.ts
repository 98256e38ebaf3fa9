/*
 * Checks pages and what lies on them: the page panel's commands, the clipboard, snips of
 * documents, and pictures on a turned page. A step is done in the window, and the stored notebook
 * is then read back and compared, often with exact places in board units. Pages are stacked in one
 * tall coordinate space, so an object's page follows from its height. Commands and stored data
 * count pages from 0, the page indicator from 1. Several tests undo, repeat and reload to show
 * that the same state returns.
 */
import { expect, type Page, test } from "@playwright/test";
import type { BoardObject, ImageObject } from "../src/board/core/model";
import { drawByMouse, onPage, openNotebook, reopenNotebook, seed, stored } from "./notebook";

interface SavedBoard {
  pageCount: number;
  bookmarks: number[];
  pageRot: Record<string, number>;
  objects: BoardObject[];
}

/**
 * The way from a place on one page to the same place on the next, in board units: a height of 200
 * becomes 1486.
 */
const PAGE_STEP = 1286;

/**
 * A stroke is placed by its first point, so one that runs over the edge belongs to the page where
 * it began. An object with neither points nor y1 counts as 0.
 */
const heightOf = (object: BoardObject): number =>
  object.type === "stroke" ? (object.points[0]?.y ?? 0) : "y1" in object ? object.y1 : 0;

/** What is stored of the pages, with the page of each object. */
async function pagesOf(page: Page) {
  const { pageCount, bookmarks, pageRot, objects } = await stored<SavedBoard>(page);
  // Rounds down to the page: a height of 200 + 2 · 1286 = 2772 gives 2761 / 1286 = 2.1, so page 2.
  // The sort compares as text, which is right for page numbers below 10.
  const written = objects.map((object) => Math.floor((heightOf(object) - 11) / PAGE_STEP)).sort();
  return { pageCount, bookmarks, pageRot, written };
}

const pictures = async (page: Page): Promise<ImageObject[]> =>
  (await stored<SavedBoard>(page)).objects.filter((object) => object.type === "image");

const sizeOf = ({ x1, y1, x2, y2 }: ImageObject): number[] => [x2 - x1, y2 - y1].map(Math.round);

/**
 * Measures the picture data itself, while sizeOf gives the room that it takes on the page.
 */
const pixelsOf = (page: Page, image?: ImageObject): Promise<number[]> =>
  page.evaluate(async (src) => {
    const picture = Object.assign(new Image(), { src });
    await picture.decode();
    return [picture.naturalWidth, picture.naturalHeight];
  }, image?.src ?? "");

/** Chooses a command from the menu of a page's card. */
async function choose(page: Page, card: number, ...items: string[]): Promise<void> {
  await page.locator(`.pp-card[data-pg="${card}"] .pp-chev`).click();
  // Clicked in turn, so several names lead from the menu into a submenu.
  for (const name of items) await page.getByRole("menuitem", { name }).click();
}

test("pages are added, copied, turned, marked and deleted in the panel", async ({ page }) => {
  await openNotebook(page);
  await drawByMouse(page, await onPage(page, 200, 200), await onPage(page, 400, 220));
  await page.locator("#btnPages").click();
  await choose(page, 0, "Thêm vào Yêu thích");
  await choose(page, 0, "Xoay trang này", "Xoay phải 90°");
  await choose(page, 0, "Nhân đôi trang");
  // A new notebook has 3 pages; the copy makes 4, and the view goes to it.
  await expect(page.locator("#pageIndicator")).toHaveText("Trang 2 / 4");
  await choose(page, 0, "Sao chép trang");
  await choose(page, 3, "Dán trang vào sau");
  await choose(page, 0, "Chèn trang trống sau");
  // The page and both copies carry the stroke and the turn; the bookmark stays with the first. The
  // copies were pages 1 and 4 until the blank page came in at 1 and moved them to 2 and 5.
  const full = { pageCount: 6, bookmarks: [0], pageRot: { 0: 90, 2: 90, 5: 90 }, written: [0, 2, 5] };
  expect(await pagesOf(page)).toEqual(full);

  await choose(page, 0, "Xoá trang");
  await page.locator("#wConfirm").getByRole("button", { name: "Xoá trang" }).click();
  // Page 0 takes its stroke, turn and bookmark along, and the others move up by one: 2 to 1 and 5
  // to 4.
  expect(await pagesOf(page)).toEqual({
    pageCount: 5,
    bookmarks: [],
    pageRot: { 1: 90, 4: 90 },
    written: [1, 4],
  });
  await page.locator("#undoToast").getByRole("button").click();
  expect(await pagesOf(page)).toEqual(full);
  // The button in the toast and the keys share one history, so the deletion that the button took
  // back can be repeated here.
  await page.keyboard.press("Control+y");
  expect(await pagesOf(page)).toMatchObject({ pageCount: 5 });
  await page.keyboard.press("Control+z");
  expect(await pagesOf(page)).toEqual(full);

  await reopenNotebook(page);
  expect(await pagesOf(page)).toEqual(full);
  // The panel was open; it shows the favourites, and a card leads to its page.
  await expect(page.locator(".pp-card")).toHaveCount(6);
  await page.locator('.pp-card[data-pg="5"]').click();
  await expect(page.locator("#pageIndicator")).toHaveText("Trang 6 / 6");
  await expect(page.locator('.pp-card[data-pg="5"]')).toHaveClass(/cur/);
  await page.getByTitle("Trang yêu thích").click();
  await expect(page.getByRole("tab", { selected: true })).toHaveAccessibleName("Trang yêu thích");
  await expect(page.locator(".pp-card")).toHaveCount(1);
  const picture = page.locator(".pp-card img");
  await expect(picture).toHaveAttribute("src", /^data:image\/jpeg/);
  const before = (await picture.getAttribute("src")) ?? "";
  // Leads back to the first page, where onPage counts its places. The small picture in the panel
  // has to change with the new stroke.
  await page.locator(".pp-card").click();
  await drawByMouse(page, await onPage(page, 200, 300), await onPage(page, 400, 320));
  await expect(picture).not.toHaveAttribute("src", before);
});

test("a doubled page keeps its locks, and what hangs together there hangs together", async ({ page }) => {
  await openNotebook(page);
  const color = "#111827";
  // Three cases for the copy: a locked shape, a point with offsets of its own, and a segment that
  // hangs on that point by its id.
  const objects: BoardObject[] = [
    { id: "sheet", type: "sshape", kind: "rect", x1: 0, y1: 24, x2: 900, y2: 1200, color, locked: true },
    { id: "a", type: "point", x: 200, y: 200, label: "A", color, ldx: 10, ldy: -11 },
    {
      ...{ id: "ab", type: "dyn_segment", x1: 200, y1: 200, x2: 500, y2: 300, color },
      anchor1: { kind: "point_obj", objId: "a" },
    },
  ];
  await seed(page, { pageCount: 1, objects });
  await page.locator("#btnPages").click();
  await choose(page, 0, "Nhân đôi trang");
  // The copies are stored behind the three seeded objects, in the same order.
  const [sheet, a, ab] = (await stored<SavedBoard>(page)).objects.slice(3);
  expect(sheet).toMatchObject({ y1: 24 + PAGE_STEP, locked: true });
  // The height grows by a page, while ldx and ldy must stay as they are.
  expect(a).toMatchObject({ y: 200 + PAGE_STEP, ldx: 10, ldy: -11 });
  // The anchor has to name the copied point; with the old id, the segment would hang on a point of
  // the other page.
  expect(ab).toMatchObject({ y1: 200 + PAGE_STEP, y2: 300 + PAGE_STEP, anchor1: { objId: a?.id } });
});

/** Puts a picture into the system's clipboard. */
const copyPicture = (page: Page, width: number, height: number): Promise<void> =>
  page.evaluate(
    async ([w, h]) => {
      const canvas = Object.assign(document.createElement("canvas"), { width: w, height: h });
      const picture = await new Promise<Blob | null>((done) => canvas.toBlob(done));
      if (picture) await navigator.clipboard.write([new ClipboardItem({ "image/png": picture })]);
    },
    [width, height] as const,
  );

test("pictures, own objects and text are pasted, each in its way", async ({ page, context }) => {
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  await openNotebook(page);
  await copyPicture(page, 2000, 1000);
  await page.keyboard.press("Control+v");
  await expect(page.locator("#toastMsg")).toHaveText("Đã chèn ảnh tài liệu vào trang vở!");
  const [picture] = await pictures(page);
  if (!picture) throw new Error("no picture");
  // The width of 2000 is brought down to 760 and the height in proportion: 1000 · 760 / 2000 =
  // 380.
  expect([picture.x1, ...sizeOf(picture)]).toEqual([105, 760, 380]);

  await page.locator("#pageIndicator").click();
  // The word is not what is copied next.
  await page.locator("#pagePanel b").dblclick();
  await page.keyboard.press("Control+c");
  // Copied on page 0 and pasted after going to page 2, the picture has to land on the page in
  // view.
  await page.locator('.pp-card[data-pg="2"]').click();
  await page.keyboard.press("Control+v");
  await expect(page.locator("#toastMsg")).toHaveText("Đã dán đối tượng");
  expect((await pagesOf(page)).written).toEqual([0, 2]);

  // Text is not the board's, but for the box in which one types.
  await page.evaluate(() => navigator.clipboard.writeText("Bài 1"));
  // Must add nothing: the list below holds the text once, from the box.
  await page.keyboard.press("Control+v");
  await page.keyboard.press("t");
  const spot = await onPage(page, 200, 500);
  await page.mouse.click(spot.x, spot.y);
  await page.keyboard.press("Control+v");
  await page.keyboard.press("Control+Enter");
  const { objects } = await stored<SavedBoard>(page);
  expect(objects.map((object) => (object.type === "text" ? object.text : object.type))).toEqual([
    "image",
    "image",
    "Bài 1",
  ]);

  await page.mouse.click(spot.x + 9, spot.y + 9, { button: "right" });
  await page.getByRole("menuitem", { name: "Sao chép" }).first().click();
  await expect(page.locator("#toastMsg")).toHaveText("Đã sao chép đối tượng");
  // The browser's own clipboard is written a moment later.
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).not.toBe("Bài 1");
  // Needs the wait above. With the plain text still in the clipboard, there would be nothing here
  // that the board takes.
  await page.keyboard.press("Control+v");
  await expect(page.locator("#toastMsg")).toHaveText("Đã dán đối tượng");
});

test("snips of a document are stacked, and go on to a new page", async ({ page }) => {
  await openNotebook(page);
  await seed(page, { pageCount: 1, objects: [{ id: "a", type: "point", x: 850, y: 60, color: "#111827" }] });
  const snipThrice = () =>
    page.evaluate(async () => {
      const snip = Object.assign(document.createElement("canvas"), { width: 500, height: 375 }).toDataURL();
      // One after the other, since the place of a snip depends on the one before.
      for (let i = 0; i < 3; i++) await window.TavInsertImage?.(snip, { width: 500, fromPdfSnip: true });
    });
  await snipThrice();
  // Each snip is 375 high, so the second starts 375 + 24 = 399 below the first. The third starts
  // at 24 + 1286 + 28 = 1338, on the second page.
  const tops = (await pictures(page)).map(({ y1 }) => Math.round(y1));
  // 24 units apart; the third finds no room on the only page.
  expect(tops.slice(1)).toEqual([(tops[0] ?? 0) + 399, 24 + PAGE_STEP + 28]);
  expect((await pagesOf(page)).pageCount).toBe(2);
  // The view goes along, also where it shows one page at a time.
  await page.evaluate(() => window.TavPages?.setScrollDir("horizontal"));
  await snipThrice();
  await expect(page.locator("#pageIndicator")).toHaveText("Trang 3 / 3");
});

test("a picture is chosen, stands upright on a turned page and is cropped", async ({ page }) => {
  await openNotebook(page);
  await page.locator("#btnPages").click();
  await choose(page, 0, "Xoay trang này", "Xoay phải 90°");
  // Waited for from before the click, or the chooser could open unnoticed.
  const chooser = page.waitForEvent("filechooser");
  await page.locator("#btnImportImg").click();
  const buffer = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement("canvas"), { width: 600, height: 300 });
    // Drops the head of the data address and keeps the base64 part.
    return canvas.toDataURL("image/jpeg").split(",")[1] ?? "";
  });
  const file = { name: "a.jpg", mimeType: "image/jpeg", buffer: Buffer.from(buffer, "base64") };
  await (await chooser).setFiles(file);
  await expect(page.locator("#toastMsg")).toHaveText("Đã chèn ảnh tài liệu vào trang vở!");
  const [whole] = await pictures(page);
  if (!whole) throw new Error("no picture");
  // On a page turned by 90° the 600 × 300 picture is stored as 300 × 600, so that it is seen
  // upright.
  expect(sizeOf(whole)).toEqual([300, 600]);

  // The page is shown at 900 / 1260 of its size, turned: the stored left edge is the upper one.
  await page.getByRole("button", { name: "Cắt ảnh" }).click();
  const scale = 900 / 1260;
  // The turned page is 900 · 900 / 1260, about 643, high in the window. Half of that is its
  // middle, where the stored x is 450.
  const middle = await onPage(page, 450, (scale * 900) / 2);
  // The stored x runs downwards here, so the edge lies above the middle when x1 is less than 450.
  const top = middle.y + scale * (whole.x1 - 450);
  // A way of 150 stored units is about 107 in the window, and takes the stored width from 300 to
  // 150.
  await drawByMouse(page, { x: middle.x, y: top }, { x: middle.x, y: top + scale * 150 });
  await page.keyboard.press("Enter");
  const [cut] = await pictures(page);
  expect(cut && sizeOf(cut)).toEqual([150, 600]);
  // The pixels are cut as well, not just covered.
  expect(await pixelsOf(page, cut)).toEqual([150, 600]);

  await page.keyboard.press("Control+z");
  expect(await pictures(page)).toEqual([whole]);
  // Repeats the crop, which then has to outlast a reload.
  await page.keyboard.press("Control+y");
  await reopenNotebook(page);
  expect(await pictures(page)).toEqual([cut]);

  // On an upright page it is seen as before.
  await page.keyboard.press("Control+a");
  await page.keyboard.press("Control+c");
  // Counted from 0, so this is the second page, which was not turned.
  await page.evaluate(() => window.TavPages?.goPage(1));
  await page.keyboard.press("Control+v");
  const [, copy] = await pictures(page);
  // Width and height change places again, on the page and in the pixels.
  expect(copy && sizeOf(copy)).toEqual([600, 150]);
  expect(await pixelsOf(page, copy)).toEqual([600, 150]);
});
