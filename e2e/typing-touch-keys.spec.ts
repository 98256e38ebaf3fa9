/*
 * Drives text boxes, table cells, touch gestures, shortcuts, menus and bars as a user would, and
 * judges them by the stored notebook or by what the page shows. Most checks go through objects and
 * texts, which list what is stored from the bottom up, so the order in an expectation matters.
 * Input goes three ways: hands for taps and drags, the keyboard for shortcuts, and a devtools
 * session for input methods and the stylus. The key tables are walked row by row, and rows may
 * build on the state that earlier ones left.
 */
import { expect, type Page, test } from "@playwright/test";
import { fingersOn, handOn, POINTERS, type Spot } from "./hands";
import { drawByMouse, onPage, openNotebook, type Place, stored, stylus } from "./notebook";

const tool = (page: Page) => page.evaluate(() => window.TavBoard?.tool());

/** What a test reads of a saved notebook. */
interface SavedObject {
  type: string;
  text?: string;
  font?: string;
  color?: string;
  lineWidth?: number;
  locked?: boolean;
  cells?: string[][];
  points?: Place[];
}

/**
 * A notebook in which nothing has been written may have no stored text yet; it then counts as
 * empty.
 */
const objects = async (page: Page) => (await stored<{ objects: SavedObject[] } | null>(page))?.objects ?? [];
/**
 * Objects without a text give undefined, so a stray stroke would show up in these lists as well.
 */
const texts = async (page: Page) => (await objects(page)).map(({ text }) => text);
const box = (page: Page) => page.locator("#floatingTextInput");

async function rightClick(page: Page, spot: Spot) {
  const { x, y } = await onPage(page, ...spot);
  await page.mouse.click(x, y, { button: "right" });
}

for (const pointer of POINTERS) {
  test(`by ${pointer}: a text is typed, restyled, edited again and undone`, async ({ page }) => {
    await openNotebook(page);
    const hand = await handOn(page, pointer);
    const devtools = await page.context().newCDPSession(page);
    await page.keyboard.press("t");
    await hand.tap([200, 200]);
    await expect(box(page)).toBeFocused();
    // Telex: the input method rewrites the word until it is finished.
    for (const text of ["t", "ti", "tie", "tiê", "tiếng"]) {
      await devtools.send("Input.imeSetComposition", {
        text,
        selectionStart: text.length,
        selectionEnd: text.length,
      });
    }
    // The finished word arrives with its accents as separate code points, while the page must hold
    // the composed spelling that `written` has.
    await devtools.send("Input.insertText", { text: "tiếng Việt".normalize("NFD") });
    await page.locator("#textFontSelect").selectOption("patrick");
    await page.locator('#colorPalette [data-color="#dc2626"]').click();
    // The font list and the palette take the focus for a moment; without its return, the next keys
    // would miss the box.
    await expect(box(page)).toBeFocused();
    await page.keyboard.press("Control+Enter");
    await expect(box(page)).toBeHidden();
    const written = { type: "text", text: "tiếng Việt", font: "patrick", color: "#dc2626" };
    expect(await objects(page)).toMatchObject([written]);

    await page.keyboard.press("v");
    await hand.doubleTap([215, 212]);
    await expect(box(page)).toHaveValue("tiếng Việt");
    await expect(box(page)).toBeFocused();
    // The timer saves while the text is off the page: it must not be missing.
    const savedByTimer = () =>
      page.evaluate(async () => (await window.TavBoard?.db.get(`nb:${window.TavBoard.current()}`)) ?? "");
    // The wait gives the timer a chance to save with the box open. It costs almost two seconds, so
    // one kind of pointer has to do.
    if (pointer === "mouse") await page.waitForTimeout(1800);
    // Reads the database directly, so that what is checked is the state the timer left and not one
    // written for the reading.
    expect(await savedByTimer()).toContain("tiếng Việt");
    // Nothing was changed in the box, so leaving it must give back the text as it was.
    await page.keyboard.press("Escape");
    expect(await texts(page)).toEqual(["tiếng Việt"]);

    await hand.doubleTap([215, 212]);
    await box(page).fill("toán");
    await page.keyboard.press("Control+Enter");
    expect(await objects(page)).toMatchObject([{ ...written, text: "toán" }]);
    await page.keyboard.press("Control+z");
    await page.keyboard.press("Control+z");
    expect(await objects(page)).toMatchObject([written]);
  });
}

test("an open text box takes the keys, and a press beside it saves the text", async ({ page }) => {
  await openNotebook(page);
  const hand = await handOn(page);
  await page.keyboard.press("v");
  await hand.doubleTap([200, 200]);
  // With the focus on a button, letters could pass for shortcuts: "e" alone would choose the
  // eraser. They have to go into the box instead, and the tool stays as it is.
  await page.locator("#btnTextBold").focus();
  await page.keyboard.type("eab");
  await expect(box(page)).toBeFocused();
  expect(await tool(page)).toBe("select");
  await hand.tap([500, 500]);
  await expect(box(page)).toBeHidden();
  expect(await texts(page)).toEqual(["eab"]);
  await hand.doubleTap([300, 400]);
  // A text of nothing but blanks is dropped when the box closes, so no invisible object is left
  // behind.
  await page.keyboard.type("   ");
  await hand.tap([500, 500]);
  expect(await texts(page)).toEqual(["eab"]);
});

test("a text left with Escape comes back, and the tap that closes a menu leaves no dot", async ({ page }) => {
  await openNotebook(page);
  const hand = await handOn(page);
  await page.keyboard.press("t");
  await hand.tap([200, 200]);
  await page.keyboard.type("Bài 1");
  await page.keyboard.press("Escape");
  expect(await texts(page)).toEqual([]);
  // Escape discards the text but leaves it in the history: the first undo brings it back and the
  // second removes it again.
  await page.keyboard.press("Control+z");
  expect(await texts(page)).toEqual(["Bài 1"]);
  await page.keyboard.press("Control+z");
  expect(await texts(page)).toEqual([]);
  await page.keyboard.press("Control+y");
  await page.keyboard.press("v");
  await hand.doubleTap([215, 212]);
  await page.keyboard.press("End");
  await page.keyboard.type(" và lời giải");
  await page.keyboard.press("Escape");
  expect(await texts(page)).toEqual(["Bài 1"]);
  // The same holds for an edit. Escape restores "Bài 1", one undo gives the longer version, and
  // another returns to the short one.
  await page.keyboard.press("Control+z");
  expect(await texts(page)).toEqual(["Bài 1 và lời giải"]);
  await page.keyboard.press("Control+z");
  expect(await texts(page)).toEqual(["Bài 1"]);

  await page.keyboard.press("1");
  await page.locator("#btnOpenCalc").click();
  // With a pen in hand this tap only closes the menu. The same tap again, with no menu open,
  // writes the dot and makes two objects.
  await hand.tap([500, 400]);
  await expect(page.getByText("Máy tính thường")).toBeHidden();
  expect(await objects(page)).toHaveLength(1);
  await hand.tap([500, 400]);
  expect(await objects(page)).toHaveLength(2);
});

test("a calculator's result lands on the page beside the text that is being typed", async ({ page }) => {
  await openNotebook(page);
  const hand = await handOn(page);
  await page.keyboard.press("t");
  await hand.tap([200, 200]);
  await page.keyboard.type("Bài 1");
  await page.locator("#btnOpenCalc").click();
  await page.getByText("Máy tính thường").click();
  for (const key of ["7", "+", "6", "="]) {
    // The name must match exactly, since "7" or "=" could also be part of another button's name.
    await page.locator("#basicCalc").getByRole("button", { name: key, exact: true }).click();
  }
  await page.getByText("↘ Vào vở").click();
  // The open text is saved first and therefore lies below the result, whose line begins with 7 and
  // ends with 7 + 6 = 13.
  expect(await texts(page)).toEqual(["Bài 1", expect.stringMatching(/^7.*13$/)]);
  expect(await tool(page)).toBe("select");
  // The result is a step of its own, so undo takes it away and leaves the typed text.
  await page.locator("#btnUndo").click();
  expect(await texts(page)).toEqual(["Bài 1"]);
});

test("cells of a table are filled one after the other", async ({ page }) => {
  await openNotebook(page);
  const hand = await handOn(page);
  await page.locator("#btnOpenTable").click();
  await page.locator('[data-preset="t22"]').click();
  const height = (await page.locator("#boardCanvas").boundingBox())?.height ?? 0;
  // The table lies at 38 % of the view; the page begins 24 below its top.
  await hand.doubleTap([450 - 60, 0.38 * height - 24 - 23]);
  // Tab saves a cell and opens the next, going on from the end of a row to the start of the one
  // below.
  for (const text of ["a", "b", " c"]) {
    await page.keyboard.type(text);
    await page.keyboard.press("Tab");
  }
  await page.keyboard.type("d");
  // Line breaks below a value raise it, as those above lower it.
  await page.keyboard.press("Shift+Enter");
  await page.keyboard.press("Enter");
  await expect(box(page)).toBeHidden();
  // The blank before "c" and the line break after "d" are kept: cells are not trimmed.
  expect((await objects(page))[0]?.cells).toEqual([
    ["a", "b"],
    [" c", "d\n"],
  ]);
  // Each cell is a step of its own, so undo empties the last one and leaves " c" beside it.
  await page.keyboard.press("Control+z");
  expect((await objects(page))[0]?.cells?.[1]).toEqual([" c", ""]);
});

test.describe("on a touch screen", () => {
  test.use({ hasTouch: true });

  test("two fingers undo, three redo, and a pinch edits nothing, whatever the tool", async ({ page }) => {
    // Six tools with three gestures each take a while; this triples the time limit.
    test.slow();
    await openNotebook(page);
    const hand = await fingersOn(page);
    await drawByMouse(page, await onPage(page, 200, 300), await onPage(page, 500, 300));
    // The first finger lands right on the stroke at height 300, so that a tool which acted on a
    // touch would erase, select or move something.
    const [a, b, c] = [
      await onPage(page, 300, 300),
      await onPage(page, 420, 310),
      await onPage(page, 350, 380),
    ];
    for (const key of ["v", "e", "p", "t", "b", "l"]) {
      await page.keyboard.press(key);
      // The stroke is the only step in the history, so undo empties the page and the three fingers
      // that follow bring it back. Each round thus ends as it began.
      await hand.land([a, b]);
      await hand.lift();
      expect(await objects(page), `undone with the tool of key ${key}`).toHaveLength(0);
      await hand.land([a, b, c]);
      await hand.lift();
      expect(await objects(page), `redone with the tool of key ${key}`).toHaveLength(1);

      await hand.land([a, b]);
      // Each step takes the fingers 10 further out on either side, so their distance grows from
      // 120 to 220.
      for (let k = 1; k <= 5; k++) {
        await hand.move([
          { x: a.x - 10 * k, y: a.y },
          { x: b.x + 10 * k, y: b.y },
        ]);
      }
      await hand.lift();
      await expect(page.locator("#btnZoomReset")).not.toHaveText("100%");
      expect(await objects(page), `after a pinch with the tool of key ${key}`).toHaveLength(1);
      // The places of the fingers were measured before any zoom and would miss the stroke in the
      // next round.
      await page.keyboard.press("Control+0");
    }

    // Fingers that the system takes away have not tapped.
    await hand.land([a, b]);
    await hand.cancel();
    expect(await objects(page)).toHaveLength(1);

    // A page that is busy hears late of a tap, and takes it all the same.
    await hand.land([a, b]);
    // A tap must not be dismissed for its length alone: the page may see the lift long after the
    // landing.
    await page.waitForTimeout(400);
    await hand.lift();
    expect(await objects(page)).toHaveLength(0);
  });

  test("a palm beside the stylus leaves no mark, and then fingers only move the page", async ({ page }) => {
    await openNotebook(page);
    const devtools = await page.context().newCDPSession(page);
    const [pen, hand] = [stylus(devtools), await fingersOn(page)];
    const [from, to, palm] = [
      await onPage(page, 200, 300),
      await onPage(page, 500, 300),
      await onPage(page, 450, 450),
    ];
    // The position of the scroll bar's thumb tells how far the page has moved: zero at the top,
    // more further down.
    const thumbTop = () =>
      page.locator("#vScrollThumb").evaluate(({ style }) => Number.parseInt(style.top, 10));
    const swipe = async () => {
      await hand.land([palm]);
      // Six steps of 30 push the page up by 180, enough to show in the thumb.
      for (let k = 1; k <= 6; k++) await hand.move([{ x: palm.x, y: palm.y - 30 * k }]);
      await hand.lift();
    };
    await pen.down(from);
    // The palm lands while the stylus is down and leaves after it. In between it moves 40
    // sideways, which must neither scroll nor write.
    await hand.land([palm]);
    await pen.glide(from, to);
    await hand.move([{ x: palm.x + 40, y: palm.y }]);
    await pen.up(to);
    await hand.lift();
    await expect(page.locator("#toastMsg")).toHaveText(/^Chỉ viết bằng bút/);
    expect(await thumbTop()).toBe(0);
    // The hand lifts a little later than the stylus.
    await page.waitForTimeout(450);
    await swipe();
    await expect.poll(thumbTop).toBeGreaterThan(0);
    const written = await objects(page);
    // Still one object: neither the palm nor the swipe has written with the pen that is chosen.
    expect(written).toHaveLength(1);
    // A palm that broke the stroke off would leave only its first few points.
    expect(written[0]?.points?.length).toBeGreaterThan(8);

    // The box for a text opens under the stylus, and the palm lifts first.
    await page.keyboard.press("t");
    await pen.down(from);
    await hand.land([palm]);
    // With the palm gone before the stylus, the board must not go on taking later touches for a
    // palm. The swipe at the end shows that it scrolls again.
    await hand.lift();
    await pen.up(from);
    await page.keyboard.press("Escape");
    await page.keyboard.press("1");
    await page.waitForTimeout(450);
    // The page has been moved before, so the second swipe is measured from here and not from zero.
    const scrolled = await thumbTop();
    await swipe();
    await expect.poll(thumbTop).toBeGreaterThan(scrolled);
  });
});

/**
 * Each character of a name is a key by itself, so "1b" means that both 1 and b choose the same
 * tool. A name of digits alone would be moved to the front by the language, ahead of the written
 * order.
 */
const TOOL_KEYS: Record<string, string> = {
  "1b": "pen_smooth",
  "2n": "pen_fountain",
  "3c": "pen_chalk",
  "4g": "pen_highlighter",
  "6k": "line_tool",
  "7e": "eraser",
  "8v": "select",
  "9o": "lasso",
  "0t": "text_note",
  l: "laser",
  h: "pan",
  p: "point_builder",
  s: "sshape",
  a: "angle_builder",
};

/** A stroke 3 wide and its selected copy, 2.5 wide: what lies on the page after each key, from the bottom up. */
const EDIT_KEYS: [key: string, widths: number[]][] = [
  ["Control+[", [2.5, 3]],
  ["Control+]", [3, 2.5]],
  ["Control+Shift+[", [2.5, 3]],
  ["Control+Shift+]", [3, 2.5]],
  ["Control+c", [3, 2.5]],
  ["Backspace", [3]],
  ["Control+v", [3, 2.5]],
  ["Delete", [3]],
  ["Control+z", [3, 2.5]],
  ["Control+y", [3]],
  ["Control+z", [3, 2.5]],
  ["Control+Shift+z", [3]],
];

test("keys choose tools and sizes and edit what is selected", async ({ page }) => {
  await openNotebook(page);
  for (const [keys, name] of Object.entries(TOOL_KEYS)) {
    for (const key of keys) {
      await page.keyboard.press(key);
      expect(await tool(page), key).toBe(name);
    }
  }
  await page.keyboard.press("b");
  // One step makes the pen half a unit broader, up to the 3 that is checked below.
  await page.keyboard.press("]");
  await drawByMouse(page, await onPage(page, 200, 200), await onPage(page, 400, 200));
  await page.keyboard.press("Control+a");
  const [drawn] = await objects(page);
  expect(drawn?.lineWidth).toBe(3);
  // An arrow moves by 1 and with Shift by 10, so the first point has to shift by 1 across and 10
  // down.
  await page.keyboard.press("ArrowRight");
  await page.keyboard.press("Shift+ArrowDown");
  const [moved] = await objects(page);
  expect((moved?.points?.[0]?.x ?? 0) - (drawn?.points?.[0]?.x ?? 0)).toBeCloseTo(1);
  expect((moved?.points?.[0]?.y ?? 0) - (drawn?.points?.[0]?.y ?? 0)).toBeCloseTo(10);
  await page.keyboard.press("Control+d");
  // After duplicating, the copy alone is selected. Only it gets narrower, from 3 to 2.5, and by
  // their widths the two can be told apart.
  await page.keyboard.press("[");
  const widths = async () => (await objects(page)).map(({ lineWidth }) => lineWidth);
  for (const [key, after] of EDIT_KEYS) {
    // Each row starts from what the row before left on the page and in the history, so the rows
    // cannot be reordered or run alone.
    await page.keyboard.press(key);
    await expect.poll(widths, key).toEqual(after);
  }
  await page.keyboard.press("Control+a");
  await page.keyboard.press("Control+Shift+l");
  expect(await objects(page)).toMatchObject([{ locked: true }]);
  // Undo lifts the lock, so that the stroke is selected and could be deleted when the keys below
  // are pressed.
  await page.keyboard.press("Control+z");
  await page.keyboard.press("Control+a");

  // Letters typed into a field are nobody's shortcuts.
  await page.keyboard.press("u");
  await expect(page.locator("#tblRows")).toBeFocused();
  // This would remove the selected stroke, and "e" would choose the eraser, if the field let them
  // through. The last two checks show that neither happened.
  await page.keyboard.press("Delete");
  await page.keyboard.press("e");
  await page.keyboard.press("Escape");
  await expect(page.locator("#popoverTable")).toBeHidden();
  expect(await tool(page)).toBe("select");
  expect(await objects(page)).toHaveLength(1);
});

/** What shows after each key, until Escape. */
const OPENING_KEYS: Record<string, string> = {
  "5 m": "#popoverPen",
  "Shift+2 Shift+3 f Shift+x x": "#figureStudioModal",
  w: "#problemFigureModal",
  y: "#graphModal",
  "Shift+s": "#popoverSticker",
  q: "#calcChooser",
};

/** What the page shows after each key, in this order. */
const VIEW_KEYS: [key: string, shown: string][] = [
  ["Control+=", '#btnZoomReset:text-is("115%")'],
  ["Control+0", '#btnZoomReset:text-is("100%")'],
  ["Control+-", '#btnZoomReset:text-is("87%")'],
  ["Shift+d", "body.theme-dark"],
  ["Alt+Shift+d", "body:not(.theme-dark)"],
  ["r", "#btnToggleRuler.toggle-on"],
  ["d", "#btnToggleProtractor.toggle-on"],
  ["Shift+n", '#pageIndicator:has-text("/ 4")'],
  ["Control+Shift+c", '#toastMsg:text-is("Chưa có nội dung để sao chép PNG")'],
];

test("keys open dialogs and change the view", async ({ page }) => {
  await openNotebook(page);
  // Early: the browser takes a moment until it reports file choosers, and a key is faster.
  const chooser = page.waitForEvent("filechooser");
  for (const [keys, opened] of Object.entries(OPENING_KEYS)) {
    // The keys of one entry are separated by blanks, since a name such as Shift+2 is longer than
    // one character.
    for (const key of keys.split(" ")) {
      await page.keyboard.press(key);
      await expect(page.locator(opened), key).toBeVisible();
      await page.keyboard.press("Escape");
      // A dialog that was still open would take the next key, so its closing is awaited before
      // going on.
      await expect(page.locator(opened), key).toBeHidden();
    }
  }
  for (const [key, shown] of VIEW_KEYS) {
    await page.keyboard.press(key);
    // The rows build on each other: zoom goes from 100 to 115 % and back, then to 100 / 1.15,
    // about 87 %. The dark theme is on before it can be switched off, and one page is added to the
    // three of a new notebook.
    await expect(page.locator(shown), key).toBeAttached();
  }
  // This key opens the file chooser, which has been awaited since the start of the test.
  await page.keyboard.press("i");
  await chooser;
});

test("the menu of the secondary click fits what is under it", async ({ page }) => {
  await openNotebook(page);
  const menu = page.locator("#canvasCtxMenu");
  const choose = (name: string) => menu.getByRole("menuitem", { name }).click();
  await drawByMouse(page, await onPage(page, 200, 200), await onPage(page, 400, 200));
  await drawByMouse(page, await onPage(page, 250, 300), await onPage(page, 450, 300));

  await rightClick(page, [300, 200]);
  await choose("Khoá vị trí");
  // The empty object matches anything; it only says that a second one exists. The lock must have
  // hit the stroke under the pointer, which was drawn first.
  expect(await objects(page)).toMatchObject([{ locked: true }, {}]);
  await rightClick(page, [300, 200]);
  // While an object is locked, its menu offers no removal.
  await expect(menu.getByRole("menuitem", { name: "Xoá" })).toHaveCount(0);
  await choose("Mở khoá đối tượng");

  await rightClick(page, [600, 600]);
  await choose("Chọn tất cả trang này");
  await rightClick(page, [300, 300]);
  await choose("Căn trái");
  const starts = (await objects(page)).map(({ points }) => Math.min(...(points ?? []).map(({ x }) => x)));
  // Before, the strokes began at 200 and 250. Their leftmost points are compared, as these are
  // what is aligned.
  expect(starts[1]).toBeCloseTo(starts[0] ?? 0);
  await rightClick(page, [300, 300]);
  await choose("Sao chép");
  await rightClick(page, [600, 600]);
  await choose("Dán tại đây");
  expect(await objects(page)).toHaveLength(4);

  // A finger asks for it by being held still, also while it could write.
  await page.keyboard.press("1");
  const spot = await onPage(page, 600, 700);
  await page.mouse.move(spot.x, spot.y);
  await page.mouse.down();
  // The browser reports a long press while the finger is still down, so the event is sent between
  // press and release. The release must neither close the menu nor leave a dot.
  await page.locator("#boardCanvas").dispatchEvent("contextmenu", { clientX: spot.x, clientY: spot.y });
  await page.mouse.up();
  await expect(menu).toBeVisible();
  expect(await objects(page)).toHaveLength(4);
});

test("the shape bar dresses the selected shape and the next one", async ({ page }) => {
  await openNotebook(page);
  const hand = await handOn(page);
  await page.keyboard.press("s");
  const bar = page.locator("#shapeBar");
  await bar.getByTitle("Tam giác", { exact: true }).click();
  await drawByMouse(page, await onPage(page, 200, 200), await onPage(page, 350, 300));
  await page.keyboard.press("v");
  await expect(bar).toBeHidden();
  // The middle of the triangle's base. The shape is not filled yet, so the tap goes to its outline
  // and not inside it.
  await hand.tap([275, 300]);
  await bar.getByTitle("Nét đậm").click();
  await bar.getByTitle("Màu sắc").click();
  await page.locator("#colorPanel").getByTitle("#5fa0f4").click();
  await page.locator("#colorPanel").getByRole("switch").click();
  const opacity = page.locator("#colorPanel").getByRole("slider");
  const { x = 0, y = 0, width = 0 } = (await opacity.boundingBox()) ?? {};
  // The drag begins at 0.3, where the slider stands, and ends at 0.8. The intermediate values must
  // not become steps of their own.
  await drawByMouse(page, { x: x + 0.3 * width, y: y + 6 }, { x: x + 0.8 * width, y: y + 6 });
  expect((await objects(page))[0]).toMatchObject({ alpha: expect.closeTo(0.8, 1) });
  await page.locator("#btnUndo").click();
  // One undo takes back the whole drag, and the colour and the filling chosen before it remain.
  expect((await objects(page))[0]).toMatchObject({ color: "#5fa0f4", fill: true, alpha: 0.3 });
  await expect(page.locator("#colorPanel")).toBeHidden();
  await page.keyboard.press("s");
  await drawByMouse(page, await onPage(page, 500, 200), await onPage(page, 650, 300));
  // The second triangle was drawn without touching the bar, so it can have this look only from the
  // first.
  const look = { type: "sshape", kind: "triangle", color: "#5fa0f4", fill: true, lineWidth: 5.5 };
  expect(await objects(page)).toMatchObject([look, look]);
});

test("a pen is kept for later, and focus mode writes and reads without the bars", async ({ page }) => {
  await openNotebook(page);
  const write = async (y: number) =>
    drawByMouse(page, await onPage(page, 200, y), await onPage(page, 400, y));
  await page.keyboard.press("Alt+f");
  await expect(page.locator(".topbar")).toBeHidden();
  const bar = page.locator("#focusBar");
  await bar.getByTitle("Bút nhanh 3").click();
  await write(200);
  await bar.getByText("📖 Chỉ đọc").click();
  // In reading mode this leaves nothing, so of three attempts two strokes remain.
  await write(300);
  await expect(bar).toContainText("Trang 1 / 3");
  await bar.getByText("✍ Viết lại").click();
  await write(400);
  const red = { type: "stroke", color: "#dc2626", lineWidth: 3 };
  expect(await objects(page)).toMatchObject([red, red]);
  await page.keyboard.press("Escape");
  await expect(page.locator(".topbar")).toBeVisible();

  // The row of pens shows as soon as a stylus has touched the board.
  const devtools = await page.context().newCDPSession(page);
  const place = await onPage(page, 600, 600);
  // This touch also leaves a dot, which is the third object in the check below.
  await stylus(devtools).down(place);
  await stylus(devtools).up(place);
  const slot = page.locator("#quickPenBar button").first();
  await slot.hover();
  await page.mouse.down();
  // The mouse button is still held down: holding a slot stores the present pen in it, while a
  // short click would choose the pen already there.
  await expect(slot).toHaveAttribute("title", /^Bút bi mượt \(3px\)/);
  await page.mouse.up();
  await page.keyboard.press("Control+a");
  await page.locator("#quickPenBar").getByTitle("Bút xanh").click();
  // Choosing a pen must not recolour what is selected, so both strokes stay red.
  expect(await objects(page)).toMatchObject([red, red, {}]);
  await slot.click();
  expect(await tool(page)).toBe("pen_smooth");

  // What is selected in focus mode finds a whole bar afterwards.
  await page.setViewportSize({ width: 960, height: 900 });
  // Enters focus mode, selects everything and leaves again, so the bar with its buttons for a
  // selection first appears at this narrow width.
  for (const keys of ["Alt+f", "Control+a", "Alt+f"]) await page.keyboard.press(keys);
  await expect(page.locator("#btnMultiDel")).toBeVisible();
  const cutOff = () => page.locator("#bottomBar").evaluate((bar) => bar.scrollWidth - bar.clientWidth);
  await expect.poll(cutOff).toBe(0);
  await page.reload();
  // The pen kept in the slot has to outlast the reload.
  await expect(slot).toHaveAttribute("title", /^Bút bi mượt \(3px\)/);
});
