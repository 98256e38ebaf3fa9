/*
 * Drives the figure studio in a browser, from the toolbar to the page and back. The text in the
 * code box is the common ground: mouse and tool actions are mostly judged by the lines they leave
 * there, and placeOf compiles that same text to learn where to press next. That works while the
 * studio shows the figure fitted to its canvas. What reaches the notebook is checked through the
 * board's object count and the stored figZoom.
 */
import { expect, type Page, test } from "@playwright/test";
import { compileFigureCode } from "../src/figure/compile";
import { evalPointExpr } from "../src/figure/expression";
import { PAGE_SHARE, STUDIO_SHARE, zoomToFill } from "../src/figure/fill";
import { makeProjector } from "../src/figure/view";
import { reopenNotebook, stored } from "./notebook";

const code = (page: Page) => page.getByLabel("Ô lệnh", { exact: true });
const tip = (page: Page) => page.locator("#figStudioTip");
const tool = (page: Page, name: string) => page.getByRole("button", { name });
const openStudio = (page: Page, group: RegExp): Promise<void> => page.getByTitle(group).click();
const countObjects = (page: Page): Promise<number> =>
  page.evaluate(() => window.TavBoard?.meta().count ?? -1);

/** The page as the desktop app runs it, with a notebook on the board. */
async function openApp(page: Page): Promise<void> {
  await page.addInitScript(() => {
    window.KelvoDesktop = { invoke: () => Promise.reject(new Error("not here")) };
  });
  await page.goto("/");
  await page.getByRole("button", { name: "Vở mới" }).first().click();
  await page.getByLabel("Tên vở").fill("Hình học");
  await page.getByRole("button", { name: "Tạo vở" }).click();
}

/** Where a point of a fitted figure, or an expression of its points, is seen in the window. */
async function placeOf(page: Page, name: string): Promise<[x: number, y: number]> {
  // The text is read at the moment of the call, so a place must be asked for again after the
  // figure changes.
  const figure = compileFigureCode(await code(page).inputValue());
  const canvas = await page.locator("#figStudioCanvas").boundingBox();
  const point = evalPointExpr(name, figure.pts);
  if (!canvas || typeof point === "number") throw new Error(`${name} is not to be seen`);
  const { x, y, width: w, height: h } = canvas;
  const view = { mode3: figure.is3d };
  // The zoom is worked out for a box at the origin, while the projector gets the canvas's real
  // corner, which makes the result a window position that page.mouse can use as it is.
  const zoom = zoomToFill(figure, view, { x: 0, y: 0, w, h }, STUDIO_SHARE);
  return [...makeProjector(figure, { ...view, zoom }, { x, y, w, h }).scr(point)];
}

const TRIANGLE = "A = (0, 2)\nB = (-2, -1)\nC = (2, -1)\ndagiac A B C";

test("a figure is written, changed with the mouse, saved to the page and opened again", async ({ page }) => {
  await page.goto("/");
  await openStudio(page, /Hình phẳng 2D/);
  await tool(page, "</> Lệnh").click();
  await code(page).fill(`${TRIANGLE}\ndoan A D\nveduong A B`);
  await expect(page.locator("#figErrBox")).toHaveText(
    'Dòng 5: Chưa có điểm D\nDòng 6: Không hiểu lệnh "veduong"',
  );
  await code(page).fill(TRIANGLE);
  await expect(page.locator("#figErrBox")).toHaveText("Đang có 3 điểm trên hình.");
  // placeOf reckons with the fitted zoom, so the view has to be fitted before the first press.
  await tool(page, "Vừa khung").click();

  const [x, y] = await placeOf(page, "A");
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + 150, y, { steps: 5 });
  // A palm on the tablet takes no part in the drag.
  for (const type of ["pointerdown", "pointermove"]) {
    // Had these events counted, A would have followed them towards the corner and lost its height
    // of 2.
    await page.locator("#figStudioCanvas").dispatchEvent(type, { pointerId: 77, clientX: 9, clientY: 9 });
  }
  await page.mouse.up();
  // The drag is level, so y stays 2; the lookahead turns down an x still at 0, and the missing
  // minus sign demands a move to the right.
  await expect(code(page)).toHaveValue(/^A = \((?!0,)[\d.]+, 2\)\nB = \(-2, -1\)/);
  await tool(page, "Hoàn tác").last().click();
  await expect(code(page)).toHaveValue(TRIANGLE);

  await tool(page, "Hạ vuông góc").click();
  // An undone press picks nothing.
  await page.mouse.click(x - 150, y);
  await tool(page, "Hoàn tác").last().click();
  await page.mouse.click(...(await placeOf(page, "A")));
  const [b, c] = [await placeOf(page, "B"), await placeOf(page, "C")];
  // A quarter of the way from B to C is (-1, -1): on the side, but at neither end nor at the foot
  // (0, -1). One press there names both B and C.
  await page.mouse.click(b[0] + (c[0] - b[0]) / 4, b[1]);
  await expect(code(page)).toHaveValue(
    `${TRIANGLE.replace("dagiac", "H = hinhchieu(A, B, C)\ndagiac")}\ndoan A H xanh\nvuong A H C`,
  );
  await tool(page, "Đưa Hình Vào Trang Vở").click();
  await expect(page.locator("#toastMsg")).toContainText("Đã chèn hình vào vở!");

  // A fixed place in the window, x = 605, that must lie on the inserted figure; a change of layout
  // or window size can move the figure from under it.
  await page.mouse.dblclick(720 - 450 + 305 + 30, 396);
  await expect(tool(page, "Lưu Cập Nhật Hình")).toBeVisible();
  await code(page).fill(TRIANGLE);
  await tool(page, "Lưu Cập Nhật Hình").click();
  await expect(page.locator("#toastMsg")).toHaveText("Đã cập nhật hình vẽ trên trang vở!");
  expect(await countObjects(page)).toBe(1);
  await tool(page, "Chế độ Sửa Hình").click();
  await expect(code(page)).toHaveValue(TRIANGLE);
  // Undo does not reach back past the reopening, so this press finds nothing to take back.
  await tool(page, "Hoàn tác").last().click();
  await expect(code(page)).toHaveValue(TRIANGLE);
});

test("a figure that was looked at closely is whole on the page, and a coordinate plane as near", async ({
  page,
}) => {
  await openApp(page);
  const box = { x: 0, y: 0, w: 400, h: 360 };
  const filling = zoomToFill(compileFigureCode(TRIANGLE), { mode3: false }, box, PAGE_SHARE);
  // Each call inserts one more figure, so the last stored object is the one just made. With no
  // argument the wheel is left alone.
  const zoomAfter = async (...wheel: number[]): Promise<number> => {
    await page.evaluate((code) => window.TavFigureStudio?.openWithCode({ code, mode3: false }), TRIANGLE);
    await page.locator("#figStudioCanvas").hover();
    for (const deltaY of wheel) await page.mouse.wheel(0, deltaY);
    await tool(page, "Đưa Hình Vào Trang Vở").click();
    return (await stored<{ objects: { figZoom: number }[] }>(page)).objects.at(-1)?.figZoom ?? 0;
  };
  expect(await zoomAfter()).toBe(filling);
  expect(await zoomAfter(...Array(8).fill(-100))).toBe(filling);
  // A touchpad says in 25 events what a mouse says in one.
  const smaller = await zoomAfter(...Array(10).fill(100));
  expect(smaller).toBeLessThan(filling);
  // 9 × 100 + 25 × 4 = 1000, the same as ten notches of 100: the sum of the deltas decides, not
  // the number of events.
  expect(await zoomAfter(...Array(9).fill(100), ...Array(25).fill(4))).toBeCloseTo(smaller, 9);

  await openStudio(page, /Hệ trục toạ độ Oxy:/);
  await page.locator("#figStudioCanvas").hover();
  // Fingers on a touchpad that spread to twice their distance.
  await page.keyboard.down("Control");
  // The deltas add up to -100 · ln 2, about -69.3. With a factor of e^(-delta / 100) per event,
  // the 13 factors multiply to 2, however many events the sum is split into.
  for (let n = 0; n < 13; n++) await page.mouse.wheel(0, (-100 * Math.log(2)) / 13);
  await page.keyboard.up("Control");
  await tool(page, "Đưa Hình Vào Trang Vở").click();
  // Opening and saving without a change must not fit the plane anew, or the zoom of 2 would be
  // lost.
  await tool(page, "Chế độ Sửa Hình").click();
  await tool(page, "Lưu Cập Nhật Hình").click();
  expect((await stored<{ objects: { figZoom: number }[] }>(page)).objects.at(-1)?.figZoom).toBeCloseTo(2, 2);
});

test("a figure that was not saved is there again after the window was closed", async ({ page }) => {
  await openApp(page);
  await openStudio(page, /Hình phẳng 2D/);
  await tool(page, "</> Lệnh").click();
  await code(page).fill(TRIANGLE);
  await reopenNotebook(page);
  await openStudio(page, /Hình không gian 3D/);
  await expect(tip(page)).toContainText("chưa đưa vào vở");
  // The draft is offered even though the 3D studio was opened, and undo swaps it back in.
  await tool(page, "Hoàn tác").last().click();
  await expect(code(page)).toHaveValue(TRIANGLE);
});

test("points and equations are entered in Oxy and Oxyz", async ({ page }) => {
  await openApp(page);
  await openStudio(page, /Hệ trục toạ độ Oxy:/);
  await page.locator("#oxyX").fill("-1/2");
  await page.locator("#oxyX").press("Enter");
  await expect(tip(page)).toHaveText("✓ Đã gắn M(-0.5; 2)");
  await expect(page.locator("#oxyN")).toHaveValue("N");
  // The label can occur more than once, so hidden matches are filtered out. The locator is
  // resolved at each use, so it also serves the Oxyz form below.
  const equation = page.getByLabel("Phương trình", { exact: true }).and(page.locator(":visible"));
  await page.locator("#oxyKind").selectOption("Đường tròn");
  await equation.fill("x^2 + 2y^2 = 4");
  await equation.press("Enter");
  await expect(tip(page)).toContainText("⚠ Hệ số x² và y² phải bằng nhau. VD: ");
  await equation.fill("(x-1)² + (y+2)² = 9");
  await equation.press("Enter");
  await expect(tip(page)).toContainText("đường tròn (C) tâm I(1; -2), R = 3");
  await page.getByRole("checkbox", { name: "Ô lưới", exact: true }).uncheck();
  await expect(code(page)).toHaveValue(/^truc2d 6 khongluoi$/m);
  await tool(page, "Đưa Hình Vào Trang Vở").click();

  await openStudio(page, /Hệ trục toạ độ Oxyz/);
  await equation.fill("2x - y + 2z - 3 = 0");
  await equation.press("Enter");
  await expect(tip(page)).toContainText("✓ Đã vẽ mặt phẳng (P)");
  await tool(page, "→ Nối 2 điểm").click();
  await page.keyboard.type("A K");
  await page.keyboard.press("Enter");
  await expect(tip(page)).toHaveText("⚠ Chưa có điểm K");
  await tool(page, "Đưa Hình Vào Trang Vở").click();
  expect(await countObjects(page)).toBe(2);
});

test("every tool writes its lines, and a point is renamed, but not to the name of another", async ({
  page,
}) => {
  await openApp(page);
  const lines = async () => (await code(page).inputValue()).split("\n");
  // Runs one tool and returns the lines it added. A line equal to one already there is not
  // reported, and removed lines do not show.
  const press = async (name: string, ...places: string[]): Promise<string[]> => {
    await tool(page, name).click();
    const before = await lines();
    for (const place of places) await page.mouse.click(...(await placeOf(page, place)));
    return (await lines()).filter((line) => !before.includes(line));
  };
  await openStudio(page, /Hình không gian 3D/);
  expect(await press("Vuông góc mặt phẳng", "S", "A", "B", "C")).toContain("H = chieump(S, A, B, C)");
  expect(await press("Tô thiết diện", "S", "B", "D", "S")).toContain("to S B D xanh");
  await page.keyboard.press("Escape");

  await openStudio(page, /Hình phẳng 2D/);
  expect(await press("Chấm điểm & Nối đoạn", "mid(A, B)")).toEqual(["M = trungdiem(A, B)"]);
  await tool(page, "Công cụ dựng hình").click();
  expect(await press("Trung điểm", "A", "C")).toEqual(["N = trungdiem(A, C)"]);
  expect(await press("Giao điểm", "M", "C", "N", "B")).toContain("I = giaodiem(M, C, N, B)");
  expect(await press("Kí hiệu vuông góc", "A", "M", "C")).toEqual(["vuong A M C"]);
  expect(await press("Kí hiệu góc", "A", "B", "C")).toEqual(["goc A B C xanh"]);
  expect(await press("Tô hình", "trongtam(A, B, C) + (0, -0.8)")).toEqual(["to A B C xanh"]);
  await press("Xóa chi tiết", "I");
  await expect(code(page)).not.toHaveValue(/giaodiem/);

  await press("Xoay & Kéo đỉnh");
  await page.mouse.dblclick(...(await placeOf(page, "A")));
  const name = page.getByRole("dialog", { name: 'Đổi tên điểm "A" thành:' }).getByRole("textbox");
  await name.fill("B");
  await name.press("Enter");
  const again = page.getByRole("dialog", { name: 'Tên điểm "B" đã tồn tại trên hình!' }).getByRole("textbox");
  await again.fill("A'");
  await again.press("Enter");
  // The s flag lets the dot cross line ends, so one pattern covers the definition of A' and its
  // use in the polygon.
  await expect(code(page)).toHaveValue(/^A' = .*dagiac A' B C\n/s);
});
