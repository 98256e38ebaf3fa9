/*
 * Checks the library on the home screen and its dialogs, above all what survives closing,
 * reloading and hasty presses. Pages opened from one browser context share their storage, so a
 * second page finds the notebooks of the first. Most journeys create a notebook, go home and open
 * it again, and count the board's objects to tell whether a stroke was kept, lost or made by
 * accident. A stroke comes in two parts: beginStroke leaves the button down, and the test decides
 * when, or whether, to release it.
 */
import { type BrowserContext, expect, type Page, test } from "@playwright/test";

/** The page as the desktop app runs it. */
async function openApp(context: BrowserContext): Promise<Page> {
  const page = await context.newPage();
  // Runs before the page's own scripts, again after a reload. Each call to the desktop is refused,
  // so the app has to manage without its answers.
  await page.addInitScript(() => {
    window.KelvoDesktop = { invoke: () => Promise.reject(new Error("not here")) };
  });
  await page.goto("/");
  await expect(page.locator("#wHome.show h1")).not.toBeEmpty();
  return page;
}

async function createNotebook(page: Page, name: string): Promise<void> {
  await page.getByRole("button", { name: "Vở mới" }).first().click();
  await page.getByLabel("Tên vở").fill(name);
  await page.getByRole("button", { name: "Tạo vở" }).click();
  await expect(page.locator("#wHome")).toBeHidden();
}

async function beginStroke(page: Page, x: number, y: number): Promise<void> {
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + 60, y + 40, { steps: 6 });
}

const openNotebook = async (page: Page, name: string): Promise<void> => {
  await page.locator(".wh-card", { hasText: name }).getByRole("button").first().click();
  await expect(page).toHaveTitle(`${name} - Kelvo`);
};

async function goHome(page: Page): Promise<void> {
  await page.locator("#btnBackWeb").click();
  await expect(page.locator("#wHome.show")).toBeVisible();
}
/**
 * A missing board gives -1, to tell it from an empty notebook, which gives 0.
 */
const countObjects = (page: Page): Promise<number> =>
  page.evaluate(() => window.TavBoard?.meta().count ?? -1);

test("a window closed in the middle of a word loses no stroke", async ({ context }) => {
  const page = await openApp(context);
  await createNotebook(page, "Đại số");
  await beginStroke(page, 500, 300);
  await page.mouse.up();
  await beginStroke(page, 620, 300);
  // The second stroke is still held down here. The option lets the page's beforeunload handlers
  // run, as when a user closes the window, and the count of 2 below means that the unfinished
  // stroke was kept too.
  await page.close({ runBeforeUnload: true });

  const again = await openApp(context);
  await openNotebook(again, "Đại số");
  expect(await countObjects(again)).toBe(2);
});

test("two notebooks opened one right after the other keep their own content", async ({ context }) => {
  const page = await openApp(context);
  await createNotebook(page, "Một nét");
  await beginStroke(page, 500, 300);
  await page.mouse.up();
  await goHome(page);
  await createNotebook(page, "Trống");
  await goHome(page);
  await page.evaluate(() => {
    // The clicks are fired in one loop inside the page, two for each cover, so no notebook can
    // finish opening before the next is asked for.
    const covers = [...document.querySelectorAll<HTMLElement>(".wh-card[data-id] .wh-open")];
    for (const cover of [...covers, ...covers]) cover.click();
  });
  await expect(page.locator("#wHome")).toBeHidden();
  // Sooner, a press where the last one was counts as the second of a double click.
  await page.waitForTimeout(600);
  await goHome(page);
  // After the reload the counts come from storage, so content saved under the wrong notebook would
  // show in them.
  await page.reload();
  for (const [name, count] of [
    ["Một nét", 1],
    ["Trống", 0],
  ] as const) {
    await openNotebook(page, name);
    expect(await countObjects(page)).toBe(count);
    await goHome(page);
  }
  // What was written last comes first.
  await openNotebook(page, "Một nét");
  // The loop above opened the empty notebook last, so it takes this stroke to bring the other one
  // to the front.
  await beginStroke(page, 500, 400);
  await page.mouse.up();
  await goHome(page);
  await expect(page.locator(".wh-card[data-id]").first()).toContainText("Một nét");
});

test("a double click on a cover writes nothing, and a form gives the focus back", async ({ context }) => {
  const page = await openApp(context);
  await createNotebook(page, "Lý");
  await goHome(page);
  const more = page.locator(".wh-card[data-id]").getByTitle("Tuỳ chọn");
  // Opened by key, so that the focus has a button to return to when Escape closes the form.
  await more.press("Enter");
  await page.getByRole("menuitem", { name: "Đổi bìa" }).press("Enter");
  await page.keyboard.press("Escape");
  await expect(more).toBeFocused();

  const cover = await page.locator(".wh-card[data-id] .wh-open").boundingBox();
  const place = { x: (cover?.x ?? 0) + 60, y: (cover?.y ?? 0) + 70 };
  // The first click opens the notebook; the second falls on the board that has taken the cover's
  // place and must leave no mark there.
  await page.mouse.dblclick(place.x, place.y, { delay: 30 });
  await expect(page.locator("#wHome")).toBeHidden();
  await page.waitForTimeout(600);
  expect(await countObjects(page)).toBe(0);
  // After the pause the same spot takes a stroke as usual.
  await beginStroke(page, place.x, place.y);
  await page.mouse.up();
  expect(await countObjects(page)).toBe(1);
});

test("a new notebook can be written on at once, also where the last press was", async ({ context }) => {
  const page = await openApp(context);
  const box = await page.getByRole("button", { name: "Vở mới" }).first().boundingBox();
  const place = { x: (box?.x ?? 0) + 60, y: (box?.y ?? 0) + 70 };
  await page.mouse.click(place.x, place.y);
  // As long as it takes to type a name.
  await page.waitForTimeout(600);
  // Enter accepts the form without a typed name. Unlike in the test above, there is no pause once
  // the notebook is open: the press on this spot lies 600 ms back and must not swallow the stroke.
  await page.keyboard.press("Enter");
  await expect(page.locator("#wHome")).toBeHidden();
  await beginStroke(page, place.x, place.y);
  await page.mouse.up();
  expect(await countObjects(page)).toBe(1);
});

test("notebooks are sorted into folders, found, renamed and deleted, also after a reload", async ({
  context,
}) => {
  const page = await openApp(context);
  await createNotebook(page, "Toán 12");
  await goHome(page);
  await createNotebook(page, "Văn");
  await goHome(page);

  // Looked up afresh at each use, so it follows the cards through renames and reloads. The text
  // matches in part and in either case, so "Văn" would find "Ngữ văn" as well.
  const card = (name: string) => page.locator(".wh-card", { hasText: name });
  const choose = async (name: string, entry: string) => {
    await card(name).getByTitle("Tuỳ chọn").click();
    await page.getByRole("menuitem", { name: entry }).click();
  };
  await choose("Toán 12", "Chuyển vào thư mục");
  await page.getByRole("menuitem", { name: "Thư mục mới" }).click();
  await page.getByLabel("Tên thư mục").fill("Lớp 12");
  await page.getByRole("button", { name: "Tạo thư mục" }).click();
  // Once in the folder, the notebook no longer shows on the top level.
  await expect(card("Toán 12")).toBeHidden();

  await choose("Văn", "Đổi tên");
  await page.locator("#wConfirm input").fill("Ngữ văn");
  await page.keyboard.press("Enter");
  await expect(card("Ngữ văn")).toBeVisible();

  await page.reload();
  // Of the two notebooks one lies in the folder and one outside, so the count is 1.
  await expect(page.locator(".wh-count")).toHaveText("1 quyển");
  // Typed without accents and from outside the folder, the search still has to find the notebook
  // within.
  await page.getByPlaceholder("Tìm vở, môn học...").fill("toan");
  await expect(card("Toán 12")).toBeVisible();
  await expect(card("Ngữ văn")).toBeHidden();
  await page.getByRole("button", { name: "Xoá tìm kiếm" }).click();

  await choose("Ngữ văn", "Xoá vở");
  // Escape must leave the notebook alone; Enter on the same question deletes it.
  await page.keyboard.press("Escape");
  await expect(card("Ngữ văn")).toBeVisible();
  await choose("Ngữ văn", "Xoá vở");
  await page.keyboard.press("Enter");
  await expect(card("Ngữ văn")).toHaveCount(0);
});

test("a second window waits until the first one is closed", async ({ context }) => {
  const page = await openApp(context);
  await createNotebook(page, "Vở chung");
  // Set up by hand, because openApp waits for the heading of the home screen, while this window is
  // expected to show an alert first.
  const second = await context.newPage();
  await second.addInitScript(() => {
    window.KelvoDesktop = { invoke: () => Promise.reject(new Error("not here")) };
  });
  await second.goto("/");
  await expect(second.getByRole("alert")).toContainText("Kelvo đang mở ở cửa sổ khác");
  // Closing the first window is enough: the second goes on without a reload and lists the notebook
  // made in the other.
  await page.close();
  await expect(second.getByRole("alert")).toBeHidden();
  await expect(second.locator(".wh-card", { hasText: "Vở chung" })).toBeVisible();
});

test("a finger held on a cover opens its menu and not the notebook", async ({ browser }) => {
  const context = await browser.newContext({ hasTouch: true, viewport: { width: 390, height: 844 } });
  const page = await openApp(context);
  await createNotebook(page, "Hoá");
  await goHome(page);
  const box = await page.locator(".wh-card[data-id] .wh-open").boundingBox();
  // Playwright's touchscreen can tap but not hold, so the finger goes down and up through
  // DevTools.
  const client = await context.newCDPSession(page);
  const touchPoints = [{ x: (box?.x ?? 0) + 30, y: (box?.y ?? 0) + 60 }];
  await client.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints });
  await expect(page.getByRole("menuitem", { name: "Huỷ" })).toBeVisible();
  // An empty list means that no finger is left. Lifting it must not count as a tap that opens the
  // notebook.
  await client.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  await expect(page.locator("#wHome")).toBeVisible();
  await page.getByRole("menuitem", { name: "Huỷ" }).click();
  await expect(page.getByRole("menu")).toBeHidden();
  await context.close();
});

test("a new question answers the waiting one with no, and so does Enter on the cancel button", async ({
  page,
}) => {
  await page.goto("/");
  // Not awaited yet, as the promise settles after both questions are answered, which takes the key
  // press below. The arrival of the prompt answers the confirm with false, and the name comes back
  // trimmed.
  const both = page.evaluate(() =>
    Promise.all([window.TavDialog?.confirm("Xoá vở?"), window.TavDialog?.prompt("Tên mới", " Vở 1 ")]),
  );
  await page.getByRole("textbox", { name: "Tên mới" }).press("Enter");
  expect(await both).toEqual([false, "Vở 1"]);

  const one = page.evaluate(() => window.TavDialog?.confirm("Xoá vở?"));
  await page.getByRole("button", { name: "Huỷ" }).press("Enter");
  expect(await one).toBe(false);
});
