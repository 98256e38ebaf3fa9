/*
 * Drives the app as a touch phone would show it and checks the dock, the sheets, the home screen
 * and the back button. openOnPhone puts a fake phone shell on the window before the app's own
 * scripts run; the shell notes what the app reports in `told` and keeps the app's back handler, so
 * goBack can call it as a real button would. Drags go to the browser as raw touch events through a
 * DevTools session, because a Playwright tap has no movement. Results are read from the DOM, from
 * `told` or from the saved notebook.
 */
import { type CDPSession, devices, expect, type Page, test } from "@playwright/test";
import { type Place, stored } from "./notebook";

/**
 * The browser type is taken out of the device, so the project's own browser stays in use; touch,
 * user agent and pixel ratio still come from the device.
 */
const { defaultBrowserType, ...phone } = devices["Pixel 7"];
// The sizes come after the spread and so win over those of the device. Later checks count on 390
// by 844, as in 390 times the pixel ratio, or 844 - 344 = 500 above the keyboard.
test.use({ ...phone, viewport: { width: 390, height: 844 }, screen: { width: 390, height: 844 } });

interface SavedObject {
  type: string;
  nib?: string;
  color?: string;
  sticker?: boolean;
}

/**
 * A notebook that was not saved yet counts as an empty list, so a comparison fails with a readable
 * difference instead of a TypeError.
 */
const objects = async (page: Page) => (await stored<{ objects: SavedObject[] } | null>(page))?.objects ?? [];

/** What the app told the phone shell, and a finger on its back button. */
interface ShellOnPage {
  told: unknown[];
  back?: (detail: Record<string, unknown>) => void;
}

/**
 * Leaves the page in a new, open notebook with the home screen hidden. The shell must be there
 * before goto, since an init script only runs in documents that load after it was added.
 */
async function openOnPhone(page: Page): Promise<void> {
  await page.addInitScript(() => {
    // Object.assign returns the window itself, so `told` and the later `back` become properties of
    // the window. That is where the helpers below find them from a separate evaluate call.
    const shell: ShellOnPage = Object.assign(window, { told: [] });
    window.KelvoPhone = {
      isNativePlatform: () => true,
      getPlatform: () => "android",
      services: {
        life: {
          onBack(handler) {
            // A later registration replaces the earlier one; one handler at most is kept.
            shell.back = handler;
          },
          async handleBack({ enabled }) {
            // The flags and the word "minimized" go into one list in order of arrival, so the last
            // entry tells what the app asked for most recently.
            shell.told.push(enabled);
          },
          async minimize() {
            shell.told.push("minimized");
          },
        },
      },
    };
  });
  await page.goto("/");
  await page.getByLabel("Vở mới", { exact: true }).tap();
  await page.getByRole("button", { name: "Tạo vở" }).tap();
  await expect(page.locator("#wHome")).toBeHidden();
}

/**
 * Gives a copy of the list as it is at this moment; whoever waits for a later entry must ask
 * again, as the polls do.
 */
const told = (page: Page) => page.evaluate(() => (window as unknown as ShellOnPage).told);
/**
 * If the app has not registered a handler, nothing happens and no error comes from here. The
 * expectation after the call is then the one that fails.
 */
const goBack = (page: Page) => page.evaluate(() => (window as unknown as ShellOnPage).back?.({}));
const dock = (page: Page, name: string) => page.locator("#mDock").getByRole("button", { name });

/** One finger that goes down, along the places, and up. */
async function swipe(devtools: CDPSession, ...places: Place[]): Promise<void> {
  // The protocol wants at least one point for a start or a move and none for the end, hence the
  // empty list when the finger goes up.
  const send = (type: "touchStart" | "touchMove" | "touchEnd", touchPoints: Place[]) =>
    devtools.send("Input.dispatchTouchEvent", { type, touchPoints });
  const [first, ...rest] = places;
  if (first) await send("touchStart", [first]);
  for (const place of rest) await send("touchMove", [place]);
  await send("touchEnd", []);
}

/**
 * Sixteen places 16 px apart: x runs from 60 to 60 + 16 * 15 = 300, and y stays within 20 px of
 * the given height, so wave(160) and wave(240) do not touch.
 */
const wave = (y: number): Place[] =>
  Array.from({ length: 16 }, (_, i) => ({ x: 60 + 16 * i, y: y + 20 * Math.sin(i / 2) }));

test("a finger writes with the pens of the dock, and puts things into the notebook", async ({ page }) => {
  await openOnPhone(page);
  const devtools = await page.context().newCDPSession(page);
  const bar = page.locator("#bottomBar");
  // Drawn before a pen is chosen. The eraser goes along the same wave later, which is why this
  // stroke is not in the list at the end.
  await swipe(devtools, ...wave(160));

  await dock(page, "Bút").tap();
  await page.getByRole("button", { name: "Bút cầu vồng" }).tap();
  await dock(page, "Màu").tap();
  await bar.locator('[data-color="#dc2626"]').tap();
  // The second tap on the same button closes the bar, so it is out of the way before the finger
  // writes again.
  await dock(page, "Màu").tap();
  await expect(bar).toBeHidden();
  await swipe(devtools, ...wave(240));

  // From the second page up to the first one.
  await swipe(devtools, { x: 200, y: 700 }, { x: 200, y: 640 }, { x: 200, y: 400 });
  await expect(page.locator("#toastMsg")).toContainText("hai ngón để kéo trang");
  // One finger writes even across two pages, so undo has to take that stroke away. If the swipe
  // had left none, undo would remove the red wave and the last check would fail.
  await page.locator("#btnUndo").tap();

  // The eraser gives the same pen back.
  await dock(page, "Tẩy").tap();
  await swipe(devtools, ...wave(160));
  await dock(page, "Bút").tap();
  await expect(dock(page, "Bút")).toHaveAttribute("aria-pressed", "true");
  expect(await page.evaluate(() => window.TavBoard?.tool())).toBe("pen_rainbow");

  await dock(page, "Chèn").tap();
  await page.locator("#mSheet").getByRole("button", { name: "Nhãn dán" }).tap();
  await page.locator("#popoverSticker").getByRole("tab", { name: "Đánh dấu" }).tap();
  await page.locator(".sticker").first().tap();
  await expect(page.locator("#popoverSticker")).toBeHidden();
  await expect(bar.getByRole("button", { name: "Cắt ảnh" })).toBeVisible();
  // For arrays toMatchObject compares the length too, so neither the erased wave nor the undone
  // swipe may be left. The remaining stroke must have kept both the nib and the colour chosen in
  // the dock.
  expect(await objects(page)).toMatchObject([
    { type: "stroke", nib: "pen_rainbow", color: "#dc2626" },
    { type: "image", sticker: true },
  ]);
});

test("a sheet goes down with a long enough swipe, and the back button leaves step by step", async ({
  page,
}) => {
  await openOnPhone(page);
  const devtools = await page.context().newCDPSession(page);
  const sheet = page.locator("#mSheet");
  await dock(page, "Chèn").tap();
  /** From one of the items, which must not take it for a tap. */
  const pullDown = async (way: number): Promise<void> => {
    const item = await sheet.getByRole("button", { name: "Máy tính" }).boundingBox();
    // The finger starts 20 px inside the item, and the item is measured anew for each pull because
    // the sheet may have moved.
    const at = (y: number): Place => ({ x: (item?.x ?? 0) + 20, y: (item?.y ?? 0) + 20 + y });
    await swipe(devtools, at(0), at(way / 2), at(way));
    // Without the pause toBeVisible could pass at once on a sheet that is just about to close.
    await page.waitForTimeout(250);
  };
  // The two pulls lie on both sides of the limit: 60 px leaves the sheet open, 61 px closes it.
  await pullDown(60);
  await expect(sheet).toBeVisible();
  await pullDown(61);
  await expect(sheet).toBeHidden();

  await page.locator("#mMore").tap();
  await sheet.getByRole("button", { name: "Tập trung / Đọc" }).tap();
  await expect(page.locator("#focusBar")).toBeVisible();
  await expect(page.locator("#mDock")).toBeHidden();
  await goBack(page);
  await expect(page.locator("#focusBar")).toBeHidden();
  await page.locator("#mMore").tap();
  await sheet.getByRole("button", { name: "Màn hình" }).tap();
  await page.getByRole("button", { name: "Trình chiếu", exact: true }).tap();
  await expect(page.locator("#projBar")).toBeVisible();
  await goBack(page);
  await expect(page.locator("#projBar")).toBeHidden();
  await page.locator("#btnPages").tap();
  await page.locator("#btnPaperPick").tap();
  // The paper choice was opened from the page panel, so the first step back closes only the choice
  // and the second one the panel.
  await goBack(page);
  await expect(page.locator("#popoverPaper")).toBeHidden();
  await expect(page.locator("#pagePanel")).toBeVisible();
  await goBack(page);
  await expect(page.locator("#pagePanel")).toBeHidden();

  // With the notebook still open there is a step left to go back, so the app's last word to the
  // shell is true. On the home screen it becomes false, and one more step back asks the shell to
  // minimize.
  expect((await told(page)).at(-1)).toBe(true);
  await goBack(page);
  await expect(page.locator("#wHome")).toBeVisible();
  await expect.poll(async () => (await told(page)).at(-1)).toBe(false);
  await goBack(page);
  expect((await told(page)).at(-1)).toBe("minimized");
});

test("the studio keeps its canvas when a tool was chosen, and takes a tap right after a drag", async ({
  page,
}) => {
  await openOnPhone(page);
  const devtools = await page.context().newCDPSession(page);
  await dock(page, "Chèn").tap();
  await page.locator("#mSheet").getByRole("button", { name: "Hình 2D" }).tap();
  await page.getByRole("button", { name: "Công cụ dựng hình" }).tap();
  await page.getByRole("button", { name: "Trung điểm" }).tap();
  await expect(page.getByRole("button", { name: "Trung điểm" })).toBeHidden();
  const canvas = await page.locator("#figStudioCanvas").boundingBox();
  expect(canvas?.height).toBeGreaterThan(400);

  await page.getByRole("button", { name: "Xoay & Kéo đỉnh" }).tap();
  const at = (way: number): Place => ({ x: 40 + way, y: (canvas?.y ?? 0) + 40 });
  await swipe(devtools, ...Array.from({ length: 8 }, (_, n) => at(30 * n)));
  await page.getByRole("button", { name: "Đưa Hình Vào Trang Vở" }).tap();
  await expect(page.locator("#figureStudioModal")).toBeHidden();
});

test("after a double tap on a cover the back button leaves the folder", async ({ page }) => {
  await openOnPhone(page);
  // Leaves the notebook that openOnPhone made; the folder is then created on the home screen, and
  // the second notebook inside that folder.
  await goBack(page);
  await page.locator("#whFolder").tap();
  await page.getByLabel("Tên thư mục").fill("Lớp 12");
  await page.keyboard.press("Enter");
  await page.locator("[data-fid] .wh-open").tap();
  await page.getByLabel("Vở mới", { exact: true }).tap();
  await page.getByRole("button", { name: "Tạo vở" }).tap();
  await expect(page.locator("#wHome")).toBeHidden();
  await goBack(page);
  await expect(page.locator("#wHome")).toBeVisible();
  const cover = await page.locator("[data-id] .wh-open").first().boundingBox();
  const at = [(cover?.x ?? 0) + 40, (cover?.y ?? 0) + 40] as const;
  // Taps go to fixed coordinates because the second one must land where the cover was, after the
  // home screen has gone. A locator would wait for the hidden cover instead.
  await page.touchscreen.tap(...at);
  await expect(page.locator("#wHome")).toBeHidden();
  await page.touchscreen.tap(...at);
  // One step must lead to the folder "Lớp 12" and the next to the top level. A second tap that
  // counted as another opening would cost an extra step.
  await goBack(page);
  await expect(page.locator("#wHome h1")).toContainText("Lớp 12");
  await goBack(page);
  await expect(page.locator("#wHome h1")).toHaveText("Tài liệu");
});

test("the keyboard covers no field of a sheet", async ({ page }) => {
  await openOnPhone(page);
  const setKeyboard = (height: number) =>
    page.evaluate((height) => {
      // Plays the part of the on-screen keyboard, which the emulation does not show. The getter
      // hides the real height and is configurable, so the next call can replace it; the resize
      // event has to be sent by hand since nothing was really resized.
      Object.defineProperty(visualViewport, "height", {
        configurable: true,
        get: () => innerHeight - height,
      });
      visualViewport?.dispatchEvent(new Event("resize"));
    }, height);
  for (const [item, sheet] of [
    ["Bảng", "#popoverTable"],
    ["Nhãn dán", "#popoverSticker"],
  ] as const) {
    await setKeyboard(0);
    await dock(page, "Chèn").tap();
    await page.locator("#mSheet").getByRole("button", { name: item }).tap();
    await expect(page.locator(sheet)).toBeVisible();
    await setKeyboard(344);
    const bottom = () => page.locator(sheet).evaluate((box) => box.getBoundingClientRect().bottom);
    // With 344 px taken by the keyboard, 844 - 344 = 500 px are left, and the lower edge of the
    // sheet may not be below that. It is polled to give the sheet time to move.
    await expect.poll(bottom).toBeLessThanOrEqual(500);
    await goBack(page);
  }
});

test("the page is whole after the phone was turned upright, and sharp on a finer screen", async ({
  page,
}) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await openOnPhone(page);
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(page.locator("#btnZoomReset")).toHaveText("42%");

  const devtools = await page.context().newCDPSession(page);
  // The page keeps its CSS size while only the pixel ratio changes, so the canvas must get 390,
  // 780 and then 585 pixels of width. The last ratio covers a screen with a fractional scale.
  for (const deviceScaleFactor of [1, 2, 1.5]) {
    const size = { width: 390, height: 844, mobile: true };
    await devtools.send("Emulation.setDeviceMetricsOverride", { ...size, deviceScaleFactor });
    await page.touchscreen.tap(200, 400);
    await expect(page.locator("#boardCanvas")).toHaveAttribute("width", String(390 * deviceScaleFactor));
  }
});

test("on a touch screen of any width every tool is in sight", async ({ page }) => {
  await page.goto("/");
  // A long name takes as much room in the bar as it can get, which is when buttons would be pushed
  // out.
  await page.locator("#brandName").evaluate((name) => {
    name.textContent = "Chuyên đề ôn thi: thể tích khối đa diện và khối tròn xoay";
  });
  // 760 and 761 are the two sides of the change from the phone layout to the tablet layout.
  for (const [width, layout] of [
    [360, "is-phone"],
    [760, "is-phone"],
    [761, "is-tablet"],
    [1024, "is-tablet"],
    [1366, "is-tablet"],
  ] as const) {
    await page.setViewportSize({ width, height: 768 });
    await expect(page.locator("body")).toHaveClass(new RegExp(layout));
    const tools = page.locator(":is(.topbar, #mDock, .left-sidebar) button:visible");
    const cut = await tools.evaluateAll((buttons) =>
      buttons.filter((button) => {
        const { left, right, bottom } = button.getBoundingClientRect();
        const row = button.parentElement?.getBoundingClientRect();
        // A button is cut off when it sticks out of the window or of its own row, since a row may
        // hide what overflows. The half pixel on the right allows for fractional widths.
        const isBeside =
          left < Math.max(0, row?.left ?? 0) || right > Math.min(innerWidth, row?.right ?? 0) + 0.5;
        return isBeside || bottom > innerHeight;
      }),
    );
    expect(cut, `at ${width}`).toHaveLength(0);
    const sides = await page.locator(".bottom-strip button:visible").evaluateAll((buttons) =>
      buttons.flatMap((button) => {
        const { width, height } = button.getBoundingClientRect();
        return [width, height];
      }),
    );
    // Widths and heights are in one list, so the smallest side of the visible buttons decides: 44
    // px in both directions is the least a finger gets.
    expect(Math.min(...sides), `at ${width}`).toBeGreaterThanOrEqual(44);
  }
});

test("on a phone that lies on its side the calculators show all their keys", async ({ page }) => {
  await page.setViewportSize({ width: 780, height: 360 });
  await openOnPhone(page);
  for (const [name, equals] of [
    ["Máy tính thường", '#basicCalc [aria-label="="]'],
    ["Máy tính khoa học", '#calcPanel [data-key="eq"]'],
  ] as const) {
    await dock(page, "Chèn").tap();
    await page.locator("#mSheet").getByRole("button", { name: "Máy tính" }).tap();
    await page.locator("#calcChooser").getByText(name, { exact: true }).tap();
    // A ratio of 1 asks for the whole key, not just a visible corner of it.
    await expect(page.locator(equals)).toBeInViewport({ ratio: 1 });
    await goBack(page);
  }
});

test("in a browser the logo leads back to the page that led here", async ({ page, baseURL }) => {
  const logo = page.locator("#btnBackWeb");
  await page.goto("/", { referer: `${baseURL}/lessons` });
  await expect(logo).toHaveAttribute("href", `${baseURL}/lessons`);
  // A page of another origin is not taken as the way back, so the link falls back to the root.
  await page.goto("/", { referer: "http://127.0.0.1:9/elsewhere" });
  await expect(logo).toHaveAttribute("href", "/");
});

test("the box for a text that begins at the edge of the page is seen whole", async ({ page }) => {
  await openOnPhone(page);
  // Sooner, a tap where "Tạo vở" was counts as the second of a double tap.
  await page.waitForTimeout(600);
  await page.locator("#mDock").getByText("Chữ", { exact: true }).tap();
  // At x = 330 only 60 px are left up to the right edge at 390, so a wider box has to move left to
  // be seen whole.
  await page.touchscreen.tap(330, 400);
  const input = page.locator("#floatingTextInput");
  await expect(input).toBeVisible();
  const box = await input.boundingBox();
  expect(box && box.x + box.width).toBeLessThanOrEqual(390);
});
