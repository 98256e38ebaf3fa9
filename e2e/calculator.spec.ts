/*
 * Works the calculators as a user does, by mouse, keyboard and finger, and checks both the display
 * and the text that lands in the notebook. The scientific one is run through a table of modes,
 * each with its keys and expected text. The key ids in that table are the data-key attributes of
 * the buttons, so renaming a key breaks the table too.
 */
import { expect, type Page, test } from "@playwright/test";
import { openNotebook, stored } from "./notebook";

const panel = (page: Page) => page.locator("#calcPanel");
const display = (page: Page) => panel(page).getByRole("status");
const insert = (page: Page) => panel(page).getByRole("button", { name: "Vào vở" });
const toast = (page: Page) => page.locator("#toastMsg");

/** In the apps the side bar's button first asks which calculator it shall be. */
async function choose(page: Page, name: string): Promise<void> {
  await page.locator("#btnOpenCalc").click();
  await page.locator("#calcChooser").getByRole("button", { name }).click();
}

/** Finds all keys once; the answer clicks keys written by their ids, a number standing for its digits. */
async function mouseOnKeys(page: Page): Promise<(keys: string) => Promise<void>> {
  // Measuring once spares a lookup for each of the many clicks, but the centres hold only while
  // the panel neither moves nor changes its layout.
  const centres = await panel(page)
    .locator("[data-key]")
    .evaluateAll((keys) =>
      keys.map((key) => {
        const { x, y, width, height } = key.getBoundingClientRect();
        return [key.dataset.key, { x: x + width / 2, y: y + height / 2 }] as const;
      }),
    );
  const places = new Map(centres);
  return async (keys) => {
    // "12 add" becomes the clicks 1, 2 and add; words that aren't all digits stay whole as ids.
    for (const id of keys.split(" ").flatMap((word) => (/^\d+$/.test(word) ? [...word] : [word]))) {
      // An id that has no key gives undefined here, so a misspelt one fails at once instead of
      // being skipped.
      const { x, y } = places.get(id)!;
      await page.mouse.click(x, y);
    }
  };
}

/**
 * Reads the saved notebook, not the screen. Objects without a text stay in the list as undefined,
 * so a stray drawing would show up in a comparison.
 */
async function writtenTexts(page: Page): Promise<(string | undefined)[]> {
  const board = await stored<{ objects: { text?: string }[] }>(page);
  return board.objects.map(({ text }) => text);
}

/** The mode's key in the menu, its mark on the display, the keys to a result, and the text on the page. */
const MODES: [mode: string, mark: string, keys: string, text: string][] = [
  ["1", "D", "1 frac 2 right add sqrt 8 right eq", "(1)/(2)+√(8) = (1 + 4√2)/2"],
  ["2", "CMPLX", "3 add 4 eng sq eq", "3+4i² = -1"],
  ["3", "DEC", "pow sin 7 add 1 eq", "D7+1 = 000000D8"],
  ["4", "MAT", "1 2 2 1 eq 2 eq 3 eq 4 eq ac optn 3 inv eq", "MatA⁻¹ = [[-2, 1], [3/2, -1/2]]"],
  ["5", "VCT", "1 1 3 eq 4 eq ac shift lp optn 3 eq", "Abs(VctA) = 5"],
  [
    "6",
    "STAT",
    "1 5 eq ac eq",
    "x̄ = 5\nΣx = 5\nΣx² = 25\nσ²x = 0\nσx = 0\nn = 1\nmin(x) = 5\nQ₁ = 5\nMed = 5\nQ₃ = 5\nmax(x) = 5",
  ],
  ["7", "DIST", "2 eq eq eq eq", "P = 0.6826894921"],
  ["8", "TABLE", "xvar sq eq eq 3 eq eq", "x | f(x)\n1 | 1\n2 | 4\n3 | 9"],
  ["9", "EQN", "1 1 1 eq 1 eq 3 eq 1 eq neg 1 eq 1 eq eq", "x = 2\ny = 1"],
  ["neg", "INEQ", "1 2 1 eq 0 eq neg 2 eq eq", "-√2 < x < √2"],
  ["deg", "RATIO", "1 2 eq 3 eq 5 eq", "X = 10/3"],
  ["inv", "SHEET", "3 eq alpha calc alpha neg 1 mul 2 eq", "A1 = 3\nA2 = 6"],
];

test("every mode leads from the menu to a result on the page", async ({ page }) => {
  // Triples the time limit of the test.
  test.slow(); // some two hundred keys
  await openNotebook(page);
  await choose(page, "Máy tính khoa học");
  // Taken before the first key, to be compared after the last mode.
  const place = await panel(page).boundingBox();
  const press = await mouseOnKeys(page);
  for (const [mode, mark, keys] of MODES) {
    await test.step(mark, async () => {
      await press(`menu ${mode}`);
      await expect(display(page)).toContainText(mark);
      await press(keys);
      await insert(page).click();
    });
  }
  // Every mode inserts one text and the notebook keeps their order, so this also catches a result
  // that is missing or written twice.
  expect(await writtenTexts(page)).toEqual(MODES.map(([, , , text]) => text));
  // Whatever the display shows, the keys stay where the fingers know them.
  expect(await panel(page).boundingBox()).toEqual(place);
});

test("the keyboard types, corrects and inserts, and the notebook hears none of it", async ({ page }) => {
  await page.goto("/");
  await page.keyboard.press("q");
  // Asked again after the typing: the same letters and digits must not have switched the board's
  // tool.
  const tool = () => page.evaluate(() => window.TavBoard?.tool());
  const before = await tool();
  await page.keyboard.type("2*(3+4)5");
  // Takes back the stray 5, which leaves 2*(3+4) = 14.
  await page.keyboard.press("Backspace");
  await page.keyboard.press("Enter");
  await expect(display(page)).toContainText("14");
  expect(await tool()).toBe(before);
  // Three steps lead from the display to the insert button; a new control that takes focus between
  // them changes this count.
  await page.keyboard.press("Tab");
  await page.keyboard.press("Tab");
  await page.keyboard.press("Tab");
  await expect(insert(page)).toBeFocused();
  await page.keyboard.press("Enter");
  await expect(toast(page)).toContainText("Đã chèn kết quả máy tính vào vở");
  expect(await page.evaluate(() => window.TavBoard?.meta().count)).toBe(1);

  // Keys that the keyboard lacks are reached with Tab.
  await panel(page).locator('[data-key="on"]').focus();
  await page.keyboard.press("Shift+Tab");
  await page.keyboard.press("Enter");
  // 8 is the menu key of the table mode, as in MODES. With x*x as the function, 16 is the value at
  // x = 4.
  await page.keyboard.type("8x*x====");
  await expect(display(page)).toContainText("16");
});

test.describe("on a phone", () => {
  test.use({ viewport: { width: 375, height: 667 }, hasTouch: true, isMobile: true });

  test("all keys are in sight and answer to the finger", async ({ page }) => {
    await page.goto("/");
    await page.evaluate(() => window.TavCalc?.open());
    // A ratio of 1 asks for the whole panel inside 375 × 667, with nothing cut off.
    await expect(panel(page)).toBeInViewport({ ratio: 1 });
    // 7 over 3 first comes out as a fraction; sd turns it into the decimal that is expected below.
    for (const id of ["7", "frac", "3", "eq", "sd"]) await panel(page).locator(`[data-key="${id}"]`).tap();
    await expect(display(page)).toContainText("2.333333333");
    await insert(page).tap();
    await expect(toast(page)).toContainText("Đã chèn kết quả máy tính vào vở");
  });
});

test("the apps offer a basic calculator beside the scientific one", async ({ page }) => {
  await openNotebook(page);
  await page.locator("#btnOpenCalc").click();
  const chooser = page.locator("#calcChooser");
  await expect(chooser).toBeVisible();
  // A click beside the chooser closes it without a choice.
  await page.mouse.click(700, 500);
  await expect(chooser).toBeHidden();

  await choose(page, "Máy tính thường");
  const basic = page.locator("#basicCalc");
  // The exact name matters, since a button's name otherwise matches on any part of it.
  for (const key of ["2", ",", "5", "="]) await basic.getByRole("button", { name: key, exact: true }).click();
  // Typing goes on from the 2,5 that was clicked, so mouse and keyboard feed one calculation:
  // 2,5+1 = 7/2.
  await page.keyboard.type("+1");
  await page.keyboard.press("Enter");
  await basic.getByRole("button", { name: "Vào vở" }).click();
  expect((await writtenTexts(page)).at(-1)).toBe("2,5+1 = 7/2");

  await page.locator("#btnOpenCalc").click();
  // Opening the chooser again puts the basic calculator away before the other is picked.
  await expect(basic).toBeHidden();
  await choose(page, "Máy tính khoa học");
  await expect(page.locator("#btnOpenCalc")).toHaveClass(/active/);
  const closer = panel(page).getByRole("button", { name: "Đóng máy tính" });
  // Moved to the lower edge, it comes back into a window that has become smaller.
  await panel(page).getByText("Kéo để di chuyển").hover();
  await page.mouse.down();
  await page.mouse.move(1400, 880, { steps: 3 });
  await page.mouse.up();
  // The drop point at 1400, 880 now lies outside the window, so the panel has to move for its
  // close button to be reached.
  await page.setViewportSize({ width: 900, height: 600 });
  await expect(closer).toBeInViewport({ ratio: 1 });
  await closer.click();
  await expect(page.locator("#btnOpenCalc")).not.toHaveClass(/active/);
});
