/*
 * Tests how the app works with a phone shell, played here by an object that is put on the window
 * before the app starts. Traffic goes both ways: requests to the shell are noted as short texts,
 * and tell fires the handlers that the app has registered. Reading the notes empties them, so each
 * check sees what happened since the one before. The last test has a smaller shell of its own,
 * which hands over a notebook file.
 */
import { expect, type Page, test } from "@playwright/test";

/** What the phone was asked to do, in order. */
const calls = (page: Page) => page.evaluate(() => (Reflect.get(window, "calls") as string[]).splice(0));

/** Runs the app in a made-up phone shell that notes down what it is asked for. */
async function openPhone(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const calls: string[] = [];
    // Holds one handler for each event name; a later one for the same event replaces it.
    const handlers: Record<string, (payload: never) => void> = {};
    // Notes the name, followed by the values of the argument if there is one: "bars light" for a
    // call of setStyle with the value light, plain "on" for keepOn without an argument.
    const note =
      (name: string) =>
      async (value: object = {}): Promise<void> =>
        void calls.push([name, ...Object.values(value)].join(" "));
    Object.assign(window, { calls, handlers });
    window.KelvoPhone = {
      isNativePlatform: () => true,
      getPlatform: () => "ios",
      services: {
        KelvoNative: {
          getCapabilities: async () => ({ pencil: true }),
          addListener: (event, handler) => void Object.assign(handlers, { [event]: handler }),
        },
        haptics: { impact: note("tap") },
        screen: { keepOn: note("on"), allowSleep: note("sleep") },
        statusBar: { setStyle: note("bars") },
        life: { onActiveChange: (handler) => void Object.assign(handlers, { active: handler }) },
      },
    };
  });
  await page.goto("/");
  await page.locator('#wHome [data-act="new"]').first().click();
  await page.getByRole("button", { name: "Tạo vở" }).click();
  await expect(page.locator("#wHome")).toBeHidden();
}

/**
 * An event without a handler passes silently, so a test has to look for the effect.
 */
const tell = (page: Page, event: string, payload: object) =>
  page.evaluate(
    ([event, payload]) =>
      (Reflect.get(window, "handlers") as Record<string, (payload: object) => void>)[event]?.(payload),
    [event, payload] as const,
  );

const tool = (page: Page) => page.evaluate(() => window.TavBoard?.tool());

test("a squeeze of the stylus changes the tool and goes back to the one before", async ({ page }) => {
  await openPhone(page);
  const squeeze = (preferredAction?: string, phase?: string) =>
    tell(page, "pencilInteraction", { preferredAction, phase });
  const toast = page.locator("#toastMsg");

  // Before another tool has been chosen, the way back leads to the eraser.
  await squeeze("switchPrevious");
  expect(await tool(page)).toBe("eraser");
  await page.locator('.pen-dock [data-tool="pen_fountain"]').click();
  // The beginning of a squeeze must change nothing. Its end does, and so does a squeeze that tells
  // no phase.
  await squeeze(undefined, "began");
  expect(await tool(page)).toBe("pen_fountain");
  await squeeze();
  await expect(toast).toHaveText("Đã chuyển sang Tẩy");
  await squeeze("switchEraser", "ended");
  await expect(toast).toHaveText("Đã chuyển sang Bút viết");
  expect(await tool(page)).toBe("pen_fountain");

  // Two choices in a row: from select, the way back is line_tool and neither pen nor eraser.
  await page.locator('.pen-dock [data-tool="line_tool"]').click();
  await page.locator('.pen-dock [data-tool="select"]').click();
  await squeeze("switchPrevious");
  await expect(toast).toHaveText("Đã quay lại công cụ trước");
  expect(await tool(page)).toBe("line_tool");

  const swatches = page.locator("#colorPalette [data-color]");
  // After the last colour comes the first, so the choice goes round.
  await swatches.last().click();
  await squeeze("showColorPalette");
  await expect(swatches.first()).toHaveClass(/active/);

  // Behind a dialog, and for whoever takes the gesture over, nothing happens.
  await page.evaluate(() => {
    // Cancelling the event takes the gesture over. The listener serves once, so the second squeeze
    // reaches the app, which then shows the home screen.
    window.addEventListener("zv:native-pencil", (event) => event.preventDefault(), { once: true });
  });
  await squeeze();
  await page.locator("#btnBackWeb").click();
  await expect(page.locator("#wHome")).toBeVisible();
  await squeeze();
  expect(await tool(page)).toBe("line_tool");
});

test("the screen stays on over an open notebook, and the bars follow the theme", async ({ page }) => {
  await openPhone(page);
  const started = await calls(page);
  // The bars may be set any number of times at the start and are left out. The screen may sleep at
  // home and is kept on once the notebook is open.
  expect(started.filter((call) => call !== "bars light")).toEqual(["sleep", "on"]);
  await tell(page, "active", { isActive: false });
  await tell(page, "active", { isActive: true });
  // In the background the screen is let go; on the return the bars are set again too.
  expect(await calls(page)).toEqual(["sleep", "bars light", "on"]);
  await page.evaluate(() => window.TavTheme?.toggle());
  await page.locator("#btnBackWeb").click();
  await expect(page.locator("#wHome")).toBeVisible();
  const shown = await calls(page);
  expect(shown).toContain("bars dark");
  expect(shown.at(-1)).toBe("sleep");

  const bridge = await page.evaluate(() => {
    const { TavNativeBridge: bridge } = window;
    // An unknown mode is refused, and the answer is the mode in force. With "always" the screen is
    // kept on even at home, and it is asked for once.
    const modes = [bridge?.setKeepAwakeMode("always"), bridge?.setKeepAwakeMode("sometimes")];
    return { modes, stored: localStorage.zvKeepAwake, capabilities: bridge?.getCapabilities() };
  });
  expect(bridge).toEqual({ modes: ["always", "always"], stored: "always", capabilities: { pencil: true } });
  expect(await calls(page)).toEqual(["on"]);
});

test("a notebook file finds its way in when the home screen is missing", async ({ page }) => {
  await page.addInitScript(() => {
    // The script runs again on each load. A mark in storage singles out the first, which gets the
    // file but no home screen.
    const isFirst = !localStorage.getItem("seen");
    localStorage.setItem("seen", "1");
    // The empty setter swallows the assignment; without one, strict code would throw there.
    if (isFirst) Object.defineProperty(window, "TavHome", { get: () => undefined, set: () => undefined });
    // The notebook is called after this name without its ending, not after a.kelvo.
    const text = JSON.stringify({ kind: "kelvo-notebook", meta: { name: "Được gửi.kelvo" }, board: null });
    // A data address needs no server, and the encoding carries the accented letters.
    const file = { id: "1", name: "a.kelvo", path: `data:,${encodeURIComponent(text)}` };
    window.KelvoPhone = {
      isNativePlatform: () => true,
      services: {
        KelvoNative: { consumePendingFiles: async () => ({ files: isFirst ? [file] : [] }) },
        files: { toUrl: (path) => path },
      },
    };
  });
  await page.goto("/");
  await expect(page.locator("#toastMsg")).toHaveText('Đã mở vở "Được gửi" từ file .kelvo!');
  await expect(page).toHaveTitle("Được gửi - Kelvo");
});
