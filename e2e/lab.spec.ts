/*
 * Drives the window for lens benches and circuits with the pointer, the keys and its buttons, then
 * checks what it leaves in the notebook. The tests open a new notebook, choose a template and work
 * on a canvas whose places are counted from its middle. Results are read back from the stored
 * notebook, so the saved elements are checked as well as what the window shows. Saving may lag
 * behind a click, hence the polling after a picture is put on the page. The last test exports the
 * templates in one go instead.
 */
import { expect, type Page, test } from "@playwright/test";
import { openNotebook, seed, stored } from "./notebook";

const lab = (page: Page) => page.locator("#opticsModal");
const action = (page: Page, name: string) => lab(page).getByRole("button", { name });
const field = (page: Page, label: string) => lab(page).getByLabel(label);

/**
 * Takes the place of the DOM's own Element type within this module. The other fields differ from
 * kind to kind and stay unknown.
 */
interface Element {
  type: string;
  [field: string]: unknown;
}

interface Picture {
  x1: number;
  x2: number;
  src: string;
  optics: { mod: string; els: Element[] };
}

/**
 * Takes each stored object for a picture, so it suits a page that holds nothing else.
 */
async function pictures(page: Page): Promise<Picture[]> {
  return (await stored<{ objects: Picture[] }>(page)).objects;
}

/**
 * The name is matched as a part of the card's text and must fit one card, as Playwright refuses to
 * click when several match.
 */
async function chooseTemplate(page: Page, name: string, module = "Quang học"): Promise<void> {
  await page.locator("#btnOptics").click();
  await page.getByRole("button", { name: module }).click();
  await lab(page).locator(".lab-card", { hasText: name }).click();
}

/** A place of the window, in scene units from the middle of the canvas. */
async function onScene(page: Page, x: number, y: number): Promise<{ x: number; y: number }> {
  const box = await lab(page).locator("canvas").boundingBox();
  if (!box) throw new Error("no canvas");
  return { x: box.x + box.width / 2 + x, y: box.y + box.height / 2 + y };
}

async function press(page: Page, x: number, y: number, clickCount = 1): Promise<void> {
  const place = await onScene(page, x, y);
  await page.mouse.click(place.x, place.y, { clickCount });
}

async function drag(page: Page, from: [number, number], to: [number, number]): Promise<void> {
  // Both places are worked out before the button goes down, so nothing comes between press and
  // move.
  const [start, end] = [await onScene(page, ...from), await onScene(page, ...to)];
  await page.mouse.move(start.x, start.y);
  await page.mouse.down();
  await page.mouse.move(end.x, end.y, { steps: 5 });
  await page.mouse.up();
}

test("a lens bench is built, changed, put on the page, reopened there and taken back", async ({ page }) => {
  await openNotebook(page);
  await chooseTemplate(page, "TK hội tụ: ảnh thật");

  await test.step("objects are dragged and typed into place", async () => {
    // The tip of AB, then the lens by its centre.
    await drag(page, [-220, -70], [-220, -50]);
    // 20 units make 1 cm, so a tip 50 units high gives 2.5. With d = 220 / 20 = 11 and a focal
    // length of 5, d' = 11 · 5 / (11 - 5) = 9.17.
    await expect(field(page, "Chiều cao vật (cm)")).toHaveValue("2.5");
    await expect(lab(page).getByText("d' = 9.17 cm · ảnh thật, nhỏ hơn vật")).toBeVisible();
    // Nearer than the focal length the image turns virtual: 3 · 5 / (3 - 5) = -7.50.
    await field(page, "Khoảng cách tới thấu kính d (cm)").fill("3");
    await expect(lab(page).getByText("d' = -7.50 cm · ảnh ảo, lớn hơn vật")).toBeVisible();
    await drag(page, [0, 0], [20, 0]);
    await field(page, "Tiêu cự |f| (cm)").fill("2");
    // Escape inside a field must not close the window, or the steps below would have no scene.
    await field(page, "Tiêu cự |f| (cm)").press("Escape");
    await expect(lab(page)).toBeVisible();
  });

  await test.step("undo takes back one step after the other", async () => {
    // Two changes are to be taken back: the lens moved from 0 to 20, then its focal length set to
    // 2. The first undo returns the 5 but leaves the lens at 20, so the press aims there; the
    // second puts it back at 0.
    await page.keyboard.press("Control+z");
    await press(page, 20, -60);
    await expect(field(page, "Tiêu cự |f| (cm)")).toHaveValue("5");
    await action(page, "Hoàn tác").click();
    await press(page, 0, -60);
    await expect(field(page, "Tiêu cự |f| (cm)")).toHaveValue("5");
  });

  await action(page, "Tia sáng").click();
  await action(page, "Đưa vào vở").click();
  await expect(lab(page)).toBeHidden();
  await expect.poll(async () => (await pictures(page)).length).toBe(1);
  const [first] = await pictures(page);
  expect(first!.optics).toMatchObject({ v: 1, mod: "quang" });
  // The order matters further down, where the lens is read as the second element.
  expect(first!.optics.els.map(({ type }) => type)).toEqual(["axis", "lens", "object", "ray"]);

  await test.step("a double click on the picture goes on with its scene", async () => {
    const board = (await page.locator("#boardCanvas").boundingBox())!;
    // The page is 900 wide and centred on the board, so its left edge lies (board.width - 900) / 2
    // in; the middle of the picture is added to that.
    const middle = board.x + (board.width - 900) / 2 + (first!.x1 + first!.x2) / 2;
    await page.mouse.dblclick(middle, board.y + 0.35 * board.height);
    await expect(action(page, "Cập nhật hình trong vở")).toBeVisible();
    await press(page, 0, -60);
    await field(page, "Loại").selectOption("Phân kỳ");
    await action(page, "Cập nhật hình trong vở").click();
    // Gives undefined while no picture is stored, so a poll goes on instead of failing.
    const focal = async () => (await pictures(page))[0]?.optics.els[1]?.f;
    await expect.poll(focal).toBe(-100);
    // A changed scene must keep the width that its picture had on the page.
    expect((await pictures(page))[0]!.x2 - (await pictures(page))[0]!.x1).toBeCloseTo(first!.x2 - first!.x1);
    await page.locator("#btnUndo").click();
    await expect.poll(focal).toBe(100);
    // The picture goes from the page while it is edited.
    await page.mouse.dblclick(middle, board.y + 0.35 * board.height);
    await expect(action(page, "Cập nhật hình trong vở")).toBeVisible();
    // Empties the board under the open window. The update then finds nothing to replace and has to
    // put the picture in anew, with 100 because the undo came before.
    await seed(page, { ...(await stored<object>(page)), objects: [] });
    await action(page, "Cập nhật hình trong vở").click();
    await expect.poll(focal).toBe(100);
  });
});

test("the palette adds, the keys delete, and nothing is lost by a press", async ({ page }) => {
  await openNotebook(page);
  await chooseTemplate(page, "Trang trắng, tự vẽ");
  await action(page, "Vật AB").click();
  await expect(page.locator("#toastMsg")).toHaveText("Thêm thấu kính trước rồi mới thêm vật AB nhé");
  await action(page, "TK hội tụ").click();
  await field(page, "Tên quang tâm").fill("O₁");
  await action(page, "Vật AB").click();
  await press(page, 0, 0);
  // Its object goes with the lens.
  await page.keyboard.press("Delete");
  // One undo has to bring back lens and object together, with the name typed before.
  await page.keyboard.press("Control+z");
  await press(page, 0, -50, 2);
  await expect(field(page, "Loại")).toBeFocused();
  await expect(field(page, "Tên quang tâm")).toHaveValue("O₁");
  await action(page, "Đưa vào vở").click();
  await expect
    .poll(async () => (await pictures(page))[0]?.optics.els.map(({ type }) => type))
    .toEqual(["lens", "object"]);
});

test("a circuit is wired up with the pointer", async ({ page }) => {
  await openNotebook(page);
  await chooseTemplate(page, "Trang trắng, tự vẽ", "Điện học");
  await action(page, "Nối dây").click();
  // By a hand that is neither straight nor exact.
  await drag(page, [-200, -100], [203, -93]);
  // A wire need not start where the last one ended: (203, -93) and (196, -104) both become the
  // corner (200, -100).
  await drag(page, [196, -104], [204, 97]);
  await drag(page, [201, 104], [-205, 108]);
  await drag(page, [-204, 96], [-196, -96]);
  await drag(page, [0, -96], [4, 104]);
  // A press without a drag lays no wire: five are stored, one for each drag above.
  await press(page, 100, 50);
  await action(page, "Nguồn").click();
  // Dropped on the upright wire on the right, the source turns to 90 degrees by itself.
  await drag(page, [0, 0], [200, 20]);
  await field(page, "Tên / giá trị").fill("E");
  await action(page, "Đưa vào vở").click();
  await expect.poll(async () => (await pictures(page)).length).toBe(1);

  const { els } = (await pictures(page))[0]!.optics;
  // Keeps the elements with two ends, the wires. The list is wrapped twice because flatMap takes
  // one level away.
  const corners = els.flatMap(({ a, b }) => (a && b ? [[a, b]] : []));
  const at = (x: number, y: number) => ({ x, y });
  expect(corners).toEqual([
    [at(-200, -100), at(200, -100)],
    [at(200, -100), at(200, 100)],
    [at(200, 100), at(-200, 100)],
    [at(-200, 100), at(-200, -100)],
    [at(0, -100), at(0, 100)],
  ]);
  expect(els.at(-1)).toMatchObject({ kind: "battery", p: at(200, 20), ang: 90, onWire: true, label: "E" });
});

test("every template comes onto the page as a picture", async ({ page }) => {
  await openNotebook(page);
  await page.evaluate(() => window.TavOptics?.open());
  const blank = await page.evaluate(async () => {
    const made = window.TavOptics?._exportAll?.() ?? [];
    const faults: string[] = [];
    for (const { m, k, url, w, h } of made) {
      const picture = new Image();
      picture.src = url;
      // A picture that cannot be decoded counts as not drawn instead of throwing, so the loop
      // reaches the others and the faults name their templates.
      const isDrawn = await picture.decode().then(
        () => picture.naturalWidth > 100,
        () => false,
      );
      if (!isDrawn || w > 1400 || h > 1000) faults.push(`${m} ${k}: ${w} × ${h}`);
    }
    // An empty export would have no faults either, so fewer than 8 pictures fail too.
    return made.length > 7 ? faults : ["too few"];
  });
  expect(blank).toEqual([]);
});
