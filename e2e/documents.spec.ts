/*
 * Drives the notebook in a browser to check how PDF files and pictures get into it: by the top
 * bar's button, by a drop, by a direct call, or from the pane beside the board. Helpers make the
 * files, hand them over, and read back the stored board, whose pages and objects the tests
 * compare. An import runs on while the test continues, so the tests go by the toast: its progress
 * text marks the time to interfere, its closing text the time to read the board.
 */
import { expect, type Page, test } from "@playwright/test";
import type { ImageObject, StrokeObject } from "../src/board/core/model";
import type { ImportOptions } from "../src/board/documents/document-import";
import { drawByMouse, onPage, openNotebook, reopenNotebook, seed, stored } from "./notebook";

/**
 * The keys of pageRot count pages from zero, so key 2 turns the third page, while toasts and layOf
 * count from one.
 */
interface SavedBoard {
  pageCount: number;
  pageRot: Record<string, number>;
  objects: (ImageObject | StrokeObject)[];
}

interface Upload {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

/**
 * From the top of one page to the top of the next, in board units: 1260 for the page and 26 for
 * the gap. The first page starts at y = 24.
 */
const PAGE_STEP = 1286;

/** A worksheet with a Vietnamese text and a picture on every A4 page. */
async function worksheet(page: Page, pages: number): Promise<Upload> {
  // A second page in the same context does the printing, so the notebook under test stays open.
  // break-after gives each paragraph a sheet of its own, so 60 copies make 60 pages.
  const maker = await page.context().newPage();
  const sheet = `<p style="break-after: page">Câu hỏi: tìm cực trị của hàm số y = x³ − 3x.
    <svg width="400" height="300"><path d="M9 290h380L200 9z" fill="#bcd" stroke="#123"/></svg></p>`;
  await maker.setContent(sheet.repeat(pages));
  const buffer = await maker.pdf({ format: "A4" });
  await maker.close();
  return { name: "Đề ôn tập.pdf", mimeType: "application/pdf", buffer };
}

/** Picks files with the button in the top bar. */
async function pick(page: Page, ...files: Upload[]): Promise<void> {
  // The wait starts before the click; started after it, it could miss a chooser that had already
  // opened.
  const chooser = page.waitForEvent("filechooser");
  await page.locator("#btnImportDoc").click();
  await (await chooser).setFiles(files);
}

/** Drops files on an element. */
async function drop(page: Page, target: string, ...files: Upload[]): Promise<void> {
  // A Buffer can't be handed to the page, so the bytes travel as base64, and atob gives one
  // character for each byte. The DataTransfer has to live in the browser, hence the handle.
  const contents = files.map(({ name, mimeType, buffer }) => [name, mimeType, buffer.toString("base64")]);
  const dataTransfer = await page.evaluateHandle((list) => {
    const data = new DataTransfer();
    for (const [name = "", type = "", text = ""] of list) {
      const bytes = Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
      data.items.add(new File([bytes], name, { type }));
    }
    return data;
  }, contents);
  // No dragenter or dragover comes first, so the target has to take the files from this event
  // alone.
  await page.dispatchEvent(target, "drop", { dataTransfer });
}

const toast = (page: Page) => page.locator("#toastMsg");

/** Each object's kind and page. */
const layOf = ({ objects }: SavedBoard): string[] =>
  objects.map((object) => {
    // A picture counts by its top edge, a stroke by its first point. Taking off 11 puts the border
    // between pages in the middle of the gap: page 1 ends at 1284, page 2 starts at 1310, and from
    // y = 1297 on, where (1297 - 11) / 1286 is 1, it is page 2.
    const y = object.type === "image" ? object.y1 : (object.points[0]?.y ?? 0);
    return `${object.type} ${Math.floor((y - 11) / PAGE_STEP) + 1}`;
  });

test("a long document is imported, written on, undone and found again", async ({ page }) => {
  test.slow();
  await openNotebook(page);
  await pick(page, await worksheet(page, 60));
  await expect(page.locator("#pdfiSub")).toHaveText("Đề ôn tập.pdf — Chọn cách bố trí chỗ viết lời giải");
  await page.keyboard.press("Enter");
  await expect(toast(page)).toContainText(/Đang nhập trang \d+ \/ 60\.\.\./);
  await expect(toast(page)).toHaveText("Đã nhập 60 trang PDF (chừa lề phải viết bài)!", { timeout: 60_000 });
  await drawByMouse(page, await onPage(page, 600, 200), await onPage(page, 800, 220));

  const { pageCount, objects } = await stored<SavedBoard>(page);
  // Sixty pictures and the stroke make 61 objects, and one blank page behind the last sheet makes
  // 61 pages as well.
  expect([pageCount, objects.length, objects.at(-1)?.type]).toEqual([61, 61, "stroke"]);
  expect(objects[1]).toMatchObject({ doc: true, docLayout: "margin_right", locked: true, x1: 18, x2: 493 });

  // The first undo takes back the stroke, the second the whole import with its pages. The single
  // redo brings back the import but not the stroke, hence the slice of 60 at the end.
  await page.keyboard.press("Control+z");
  await page.keyboard.press("Control+z");
  expect(await stored<SavedBoard>(page)).toMatchObject({ pageCount: 3, objects: [] });
  await page.keyboard.press("Control+y");
  // Who leaves before so much is written is asked; nobody answers here.
  expect(await stored<SavedBoard>(page)).toMatchObject({ pageCount: 61 });
  await reopenNotebook(page);
  await expect(page.locator("#pageIndicator")).toHaveText("Trang 1 / 61");
  expect((await stored<SavedBoard>(page)).objects).toEqual(objects.slice(0, 60));
});

test("one goes on writing while a document comes in, and can stop it", async ({ page }) => {
  test.slow();
  await openNotebook(page);
  const document = await worksheet(page, 30);
  await drop(page, "#boardCanvas", document);
  await page.getByText("Xen kẽ trang trống").click();
  await page.getByRole("button", { name: "Nhập tài liệu", exact: true }).click();
  await expect(toast(page)).toContainText("Đang nhập trang");
  // The stroke lands on page 1 while sheets are still coming in, and the import has to take it
  // into account. With its place settled at the start, the first sheet would lie on page 1, under
  // the stroke.
  await drawByMouse(page, await onPage(page, 200, 200), await onPage(page, 500, 220));
  await expect(toast(page)).toHaveText("Đã nhập 30 trang PDF kèm trang trống xen kẽ!", { timeout: 60_000 });

  // Behind the page that was written on, each followed by a blank one.
  const board = await stored<SavedBoard>(page);
  expect(board.pageCount).toBe(61);
  // Sheet i goes to page 2i + 2: the first to page 2, the last, with i = 29, to page 60, and the
  // blank one behind it is page 61. The pictures come before the stroke in the list, yet one undo
  // removes them and leaves the stroke, so the import is the later step.
  expect(layOf(board)).toEqual([...Array.from({ length: 30 }, (_, i) => `image ${2 * i + 2}`), "stroke 1"]);
  await page.keyboard.press("Control+z");
  const written = await stored<SavedBoard>(page);
  expect([written.pageCount, ...layOf(written)]).toEqual([3, "stroke 1"]);

  await pick(page, document);
  await page.keyboard.press("Enter");
  await toast(page).getByRole("button", { name: "Huỷ" }).click();
  await expect(toast(page)).toHaveText("Đã dừng nhập tài liệu");
  expect(await stored<SavedBoard>(page)).toEqual(written);

  // What is meant for one notebook doesn't land in another.
  await pick(page, document);
  await page.keyboard.press("Enter");
  await expect(toast(page)).toContainText("Đang nhập trang");
  await page.evaluate(() => window.TavBoard?.open("another"));
  await expect(toast(page)).toHaveText("Đã dừng nhập tài liệu");
});

/** The smallest file with a password: the reader refuses it before it looks for pages. */
const LOCKED = `%PDF-1.4
1 0 obj <</Type/Catalog/Pages 2 0 R>> endobj
2 0 obj <</Type/Pages/Kids[]/Count 0>> endobj
3 0 obj <</Filter/Standard/V 1/R 2/P -4/O<${"41".repeat(32)}>/U<${"42".repeat(32)}>>> endobj
trailer <</Root 1 0 R/Encrypt 3 0 R/ID[<${"43".repeat(16)}><${"43".repeat(16)}>]>>
`;

test("a file that can't be read is named for what it is, and changes nothing", async ({ page }) => {
  await openNotebook(page);
  const before = await stored<SavedBoard>(page);
  // The order of the cases matters. The first and the last look alike, but by the last one the
  // rounds between have loaded the reader, so this time its worker is what can't be had. The
  // reason given has to be the same.
  for (const [content, reason, isServed] of [
    // Nobody serves the reader, nor its worker once the reader is there.
    [LOCKED, "không nạp được bộ đọc PDF", false],
    [LOCKED, "tệp có mật khẩu", true],
    ["%PDF-1.4 cut off", "tệp bị hỏng", true],
    [LOCKED, "không nạp được bộ đọc PDF", false],
  ] as const) {
    await page.context().setOffline(!isServed);
    // When dropped, the file has an empty type, so its name and content have to tell that it is a
    // PDF.
    const file = { name: "de.pdf", mimeType: "", buffer: Buffer.from(content) };
    await pick(page, file);
    await page.getByText("Ô ly Toán").click();
    await page.keyboard.press("Enter");
    await expect(toast(page)).toContainText(`Không mở được tài liệu: ${reason}`);
    await page.evaluate(() => window.TavSplitPdf?.toggle(true));
    await drop(page, "#splitPane", file);
    await expect(page.locator("#splitPane")).toContainText(`Không mở được file này (${reason}`);
    await expect(page.getByRole("button", { name: "Vào vở" })).toBeDisabled();
    await page.evaluate(() => window.TavSplitPdf?.toggle(false));
  }
  expect(await stored<SavedBoard>(page)).toEqual(before);
});

const picture = async (page: Page, name: string, width: number, height: number): Promise<Upload> => {
  const text = await page.evaluate(
    ([w, h]) => Object.assign(document.createElement("canvas"), { width: w, height: h }).toDataURL(),
    [width, height],
  );
  return { name, mimeType: "image/png", buffer: Buffer.from(text.split(",")[1] ?? "", "base64") };
};

/** Draws a frame over a part of a sheet in the split pane, given in fractions of the sheet. */
async function snip(page: Page, sheet: number, from: [number, number], to: [number, number]): Promise<void> {
  // The sheet is measured anew at each call, because it moves when the pane scrolls. Mouse
  // positions count from the corner of the viewport, so the corner of the box is added: 0.5 of a
  // box that starts at 100 and is 400 wide gives 300.
  const box = await page.locator(".sp-sheet").nth(sheet).boundingBox();
  if (!box) throw new Error("no sheet");
  const at = ([x, y]: [number, number]) => ({ x: box.x + x * box.width, y: box.y + y * box.height });
  await drawByMouse(page, at(from), at(to));
}

/** The left edge and the width of each picture. */
const boxes = async (page: Page): Promise<number[][]> =>
  ((await stored<SavedBoard | null>(page))?.objects ?? []).map((object) =>
    object.type === "image" ? [object.x1, object.x2 - object.x1].map(Math.round) : [],
  );

test("a document stands beside the notebook, and questions are cut out of it", async ({ page }) => {
  await openNotebook(page);
  await pick(page, await worksheet(page, 4));
  await page.getByText("Mở PDF bên cạnh (Split + Cắt câu)").click();
  await page.keyboard.press("Enter");
  await expect(page.locator(".sp-sheet canvas").first()).toBeVisible();
  await expect(page.locator(".sp-foot").nth(3)).toContainText("Trang 4 / 4");

  await page.getByRole("button", { name: "Cắt câu" }).click();
  // Half the width of the sheet becomes 410 units. By that measure the tenth cut out below would
  // be 82 wide, but it is brought up to 240, and the frame of one hundredth between the two adds
  // no picture.
  await snip(page, 0, [0, 0.01], [0.5, 0.11]);
  await expect.poll(() => boxes(page)).toEqual([[40, 410]]);
  await snip(page, 0, [0.2, 0.2], [0.21, 0.3]);
  await snip(page, 0, [0.1, 0.2], [0.2, 0.3]);
  // Too narrow a frame was none, and a small one is shown larger.
  await expect
    .poll(() => boxes(page))
    .toEqual([
      [40, 410],
      [40, 240],
    ]);
  const [first, second] = (await stored<SavedBoard>(page)).objects as ImageObject[];
  expect(second?.y1).toBeCloseTo((first?.y2 ?? 0) + 24);
  // This way of cutting goes on from frame to frame until Escape ends it; the button on a single
  // page ends by itself after one cut.
  await page.keyboard.press("Escape");
  await expect(page.locator(".sp-snip-bar")).toBeHidden();

  // For a single cut of one page.
  const sheet = page.locator(".sp-page").nth(1);
  await sheet.getByRole("button", { name: "Cắt vùng" }).click();
  // How far the middle of an element lies from the middle of its parent: the sums of top and
  // bottom differ by twice that distance, hence the half. NaN is not less than any number, so a
  // missing box can't pass for a centred one.
  const offCentre = (element: Element): number => {
    const [own, list] = [element, element.parentElement ?? element].map((one) => one.getBoundingClientRect());
    return own && list ? Math.abs(own.top + own.bottom - list.top - list.bottom) / 2 : Number.NaN;
  };
  // The button scrolls the page to the middle of the list. snip measures the sheet before it
  // drags, so the scrolling has to be over first, or the frame would land somewhere else.
  await expect.poll(() => sheet.evaluate(offCentre)).toBeLessThan(1.5);
  await snip(page, 1, [0, 0.3], [1, 0.5]);
  await expect.poll(() => boxes(page)).toHaveLength(3);
  await expect(page.locator(".sp-snip-bar")).toBeHidden();
  await page.getByTitle("Chèn cả trang này vào vở").nth(1).click();
  await expect.poll(async () => (await boxes(page))[3]?.[1]).toBe(520);

  await page.getByRole("button", { name: "Vào vở" }).click();
  await page.getByText("Kín trang (như cũ)").click();
  await page.keyboard.press("Enter");
  await expect(toast(page)).toHaveText(/Đã nhập 4 trang tài liệu \(từ trang \d\), viết đè lên luôn nhé!/);
  await expect(page.locator("#splitPane")).toBeHidden();
});

test("the pane shows pictures, keeps its width, and gives the board back its room", async ({ page }) => {
  await openNotebook(page);
  await page.locator("#btnSplitPdf").click();
  const pane = page.locator("#splitPane");
  const widthOf = async () => (await pane.boundingBox())?.width;
  expect(await widthOf()).toBe(605);
  await expect(page.locator("#btnZoomReset")).not.toHaveText("100%");
  const text = { name: "a.txt", mimeType: "text/plain", buffer: Buffer.from("a") };
  await drop(page, "#splitPane", text);
  await expect(pane).toContainText("Viết bên cạnh tài liệu");
  await drop(
    page,
    "#splitPane",
    await picture(page, "Một.png", 400, 300),
    text,
    await picture(page, "Hai.png", 200, 400),
  );
  await expect(page.locator(".sp-sheet img")).toHaveCount(2);
  await expect(page.locator(".sp-name")).toHaveText("Một.png");

  // Moving the edge 50 pixels to the left leaves 605 - 50 = 555. That width has to outlast both
  // closing the pane and opening the notebook again.
  await drawByMouse(page, { x: 669, y: 500 }, { x: 619, y: 500 });
  expect(await widthOf()).toBe(555);
  await page.getByTitle("Đóng khung tài liệu").click();
  await expect(page.locator("#btnZoomReset")).toHaveText("100%");
  await reopenNotebook(page);
  await page.locator("#btnSplitPdf").click();
  expect(await widthOf()).toBe(555);

  // Beside two panels a tablet would show a strip of the page.
  await page.setViewportSize({ width: 1024, height: 768 });
  await page.locator("#btnPages").click();
  await expect(pane).toBeHidden();
  await page.locator("#btnSplitPdf").click();
  await expect(page.locator("#pagePanel")).toBeHidden();
});

/** What the notebook holds before an import, and what it says of it. */
const ROOM: readonly {
  name: string;
  pages: number;
  written: number;
  options: ImportOptions;
  /**
   * The number of pages afterwards, the pages of the first and the last picture, and the toast.
   * With 2 of 5 pages written, three pictures fill pages 3 to 5 and a sixth page is added; with
   * 498 of 500 written, there is room for two.
   */
  result: [pages: number, first: number, last: number, toast: string];
}[] = [
  {
    ...{
      name: "a notebook of its own",
      pages: 3,
      written: 0,
      options: { fresh: true, layout: "interleave" },
    },
    result: [6, 1, 5, "Đã nhập 3 trang PDF kèm trang trống xen kẽ!"],
  },
  {
    ...{ name: "blank pages at the end", pages: 5, written: 2, options: { layout: "margin_right" } },
    result: [6, 3, 5, "Đã nhập 3 trang PDF (chừa lề phải viết bài)!"],
  },
  {
    ...{ name: "a notebook that is nearly full", pages: 500, written: 498, options: { layout: "full" } },
    result: [500, 499, 500, "Mỗi vở có nhiều nhất 500 trang, đã nhập 2 trang đầu"],
  },
];

for (const { name, pages, written, options, result } of ROOM)
  test(`three pages find their place in ${name}`, async ({ page }) => {
    await openNotebook(page);
    const top = 24 + (written - 1) * PAGE_STEP;
    const text = { id: "a", type: "point", x: 400, y: top + 600, color: "#111827" };
    // The turned page is the first free one, as the keys count from zero: with 2 pages written,
    // key 2 is page 3, where the first picture goes. The import has to set it upright, so pageRot
    // ends up empty.
    if (written) await seed(page, { pageCount: pages, pageRot: { [written]: 90 }, objects: [text] });
    const { mimeType, buffer } = await picture(page, "", 300, 420);
    await page.evaluate(
      async ([type, content, given]) => {
        const bytes = Uint8Array.from(atob(content), (letter) => letter.charCodeAt(0));
        const files = ["1", "2", "3"].map((name) => new File([bytes], name, { type }));
        await window.TavImportDocs?.(files, given);
      },
      [mimeType, buffer.toString("base64"), options] as const,
    );
    const board = await stored<SavedBoard>(page);
    // The seeded point has x and y but no list of points, so layOf would fail on it; that is why
    // the pictures are picked out first.
    const sheets = layOf({ ...board, objects: board.objects.filter(({ type }) => type === "image") });
    const [count, first, last, message] = result;
    expect([board.pageCount, sheets[0], sheets.at(-1)]).toEqual([count, `image ${first}`, `image ${last}`]);
    expect(board.pageRot).toEqual({});
    await expect(toast(page)).toHaveText(message);
  });

test("pictures dropped together become pages without a question, up to one that can't be read", async ({
  page,
}) => {
  await openNotebook(page);
  const broken = { name: "3.png", mimeType: "image/png", buffer: Buffer.from("no picture") };
  const sheets = [await picture(page, "1.png", 300, 420), await picture(page, "2.png", 900, 450)];
  // The broken file comes last, so both good pictures are in before it ends the import, and they
  // stay.
  await drop(page, "#boardCanvas", ...sheets, broken);
  await expect(toast(page)).toHaveText(
    "Không mở được tài liệu: không đọc được ảnh 3.png (đã nhập 2 trang trước đó)",
  );
  const { pageCount, objects } = await stored<SavedBoard>(page);
  expect(pageCount).toBe(3);
  // 300 by 420 has the shape of a page and fills it with 900 by 1260. The second picture is as
  // wide as a page and 450 high, so it is centred (1260 - 450) / 2 = 405 below the top of page 2.
  expect(objects).toMatchObject([
    { x1: 0, y1: 24, x2: 900, y2: 1284, docLayout: "full" },
    { x1: 0, y1: 24 + PAGE_STEP + 405, x2: 900 },
  ]);
  expect(objects[0]).not.toHaveProperty("locked");

  // Reading mode comes while one chooses: what was asked for comes all the same.
  const chooser = page.waitForEvent("filechooser");
  await page.locator("#btnImportDoc").click();
  await page.evaluate(() => window.TavTabletUX?.setReadingMode(true));
  await (await chooser).setFiles(sheets);
  await expect(toast(page)).toHaveText("Đã nhập 2 trang tài liệu (từ trang 3), viết đè lên luôn nhé!");
  expect((await stored<SavedBoard>(page)).objects).toHaveLength(4);
});
