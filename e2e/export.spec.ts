/*
 * Follows a notebook out of the program: as a PDF download, through the ways of saving that the
 * desktop and the phone have, and when somebody leaves with unsaved work. To check a PDF, its page
 * pictures are cut out of the file and drawn in the browser, where findInk tells which places have
 * something on them. Two kinds of coordinates meet here: LESSON has board units, which run on over
 * the pages, while findInk counts from the corner of a single page.
 */
import { readFile } from "node:fs/promises";
import { type Download, expect, type Page, test } from "@playwright/test";
import { drawByMouse, NIBS, onPage, openNotebook } from "./notebook";

const PAGE_STEP = 1286;
/**
 * Counts pages from zero: topOf(1) is 1310, the top of page 2. boxOn needs it while LESSON is
 * being built, so it has to stand above LESSON.
 */
const topOf = (page: number) => 24 + page * PAGE_STEP;

type Box = readonly [x: number, y: number, w: number, h: number];

/** Page 1 has a stroke of every pen, page 2 a text, a figure and a picture, page 3 a picture on its side. */
const LESSON = {
  paperTemplate: "blank",
  pageCount: 6,
  pageRot: { 2: 90 },
  objects: [
    ...NIBS.map((nib, i) => ({
      type: "stroke",
      nib,
      color: nib === "pen_highlighter" ? "#eab308" : "#1d4ed8",
      lineWidth: 4,
      points: Array.from({ length: 40 }, (_, k) => ({
        x: 100 + 15 * k,
        y: topOf(0) + 100 * (i + 1),
        p: 0.5,
      })),
    })),
    { type: "text", text: "Đường thẳng ẩn", font: "patrick", fontSize: 40, x: 100, y: topOf(1) + 100 },
    {
      type: "figure",
      code: "A = (0, 0)\nB = (4, 3)\ndoan A B",
      mode3: false,
      ...boxOn(1, [100, 300, 300, 300]),
    },
    { type: "image", ...boxOn(1, [500, 300, 300, 300]) },
    { type: "image", ...boxOn(2, [100, 200, 400, 200]) },
  ],
};

function boxOn(page: number, [x, y, w, h]: Box) {
  return { x1: x, y1: topOf(page) + y, x2: x + w, y2: topOf(page) + y + h };
}

/** Puts the lesson onto the board, with a red square for each picture. */
const openLesson = (page: Page): Promise<void> =>
  page.evaluate(async (lesson) => {
    const canvas = Object.assign(document.createElement("canvas"), { width: 8, height: 8 });
    const ctx = canvas.getContext("2d");
    if (ctx) ctx.fillStyle = "#dc2626";
    ctx?.fillRect(0, 0, 8, 8);
    const src = canvas.toDataURL();
    const objects = lesson.objects.map((object) => (object.type === "image" ? { ...object, src } : object));
    // The write has to be finished before the notebook is opened, or open could come upon a lesson
    // that isn't there yet.
    await window.TavBoard?.db.set("nb:lesson", JSON.stringify({ ...lesson, objects }));
    await window.TavBoard?.open("lesson");
  }, LESSON);

/** The pictures of a PDF file, one for each page. */
function picturesIn(pdf: Buffer): string[] {
  // In latin1 one byte is one character, so a position in the text is also one in the buffer. The
  // pattern relies on the length being written right after the filter.
  const text = pdf.toString("latin1");
  return [...text.matchAll(/DCTDecode \/Length (\d+) >>\nstream\n/g)].map(({ 0: head, 1: size, index }) => {
    const start = index + head.length;
    return pdf.subarray(start, start + Number(size)).toString("base64");
  });
}

/** Which of the places, given in page units, are not blank. */
const findInk = (page: Page, jpeg: string, places: readonly Box[]): Promise<boolean[]> =>
  page.evaluate(
    async ([jpeg, places]) => {
      const picture = new Image();
      picture.src = `data:image/jpeg;base64,${jpeg}`;
      await picture.decode();
      // Whatever its size, the picture is drawn at 900 by 1260, so one pixel is one page unit.
      // White is 255 in each channel, and a single value under 215 makes ink: the red #dc2626
      // counts through its green and blue of 38, not through its red of 220.
      const canvas = Object.assign(document.createElement("canvas"), { width: 900, height: 1260 });
      const ctx = canvas.getContext("2d");
      ctx?.drawImage(picture, 0, 0, 900, 1260);
      return places.map((place) => ctx?.getImageData(...place).data.some((value) => value < 215) ?? false);
    },
    [jpeg, places] as const,
  );

const read = async (download: Download): Promise<Buffer> => readFile(await download.path());

test("a notebook becomes a PDF file with everything that is on its pages", async ({ page }) => {
  await page.goto("/");
  await openLesson(page);
  const download = page.waitForEvent("download");
  await page.keyboard.press("Control+s");
  expect((await download).suggestedFilename()).toMatch(/^Kelvo-\d{4}-\d\d-\d\d-\d{4}\.pdf$/);
  await expect(page.locator("#toastMsg")).toHaveText("Đã lưu bài giảng ra PDF (3 trang)!");
  const [pens = "", objects = "", turned = "", ...more] = picturesIn(await read(await download));
  // The notebook has six pages, but the file ends with the last one that holds something.
  expect(more).toEqual([]);

  // A strip reaches 20 above and below its line. Moved down by 50 it lies midway to the next line
  // and has to be blank.
  const row = (y: number): Box => [300, y - 20, 200, 40];
  const rows = NIBS.map((_, i) => 100 * (i + 1));
  expect(await findInk(page, pens, rows.map(row))).toEqual(NIBS.map(() => true));
  expect(
    await findInk(
      page,
      pens,
      rows.map((y) => row(y + 50)),
    ),
  ).toEqual(NIBS.map(() => false));
  // Text, figure and picture leave ink where LESSON puts them, and the space below stays white. On
  // page 3 an unturned picture would cover x 100 to 500 and y 200 to 400, so there the place at
  // 150, 250 has to be blank.
  expect(
    await findInk(page, objects, [
      [100, 100, 200, 50],
      [200, 350, 100, 200],
      [600, 400, 50, 50],
      [100, 700, 700, 400],
    ]),
  ).toEqual([true, true, true, false]);
  // The sheet lies on its side, and so does the picture on it.
  expect(
    await findInk(page, turned, [
      [680, 500, 20, 20],
      [150, 250, 20, 20],
    ]),
  ).toEqual([true, false]);
});

test("the shells save and share the file in their own ways", async ({ page }) => {
  await openNotebook(page);
  const toast = page.locator("#toastMsg");
  const answerOf = async (
    answer: "saved" | "cancelled" | "failed" | "shared" | "closed",
  ): Promise<string> => {
    await page.evaluate((answer) => {
      const file = { name: "", start: "" };
      Object.assign(window, { file });
      const keep = (name: unknown, data: unknown) =>
        Object.assign(file, { name, start: atob(String(data)).slice(0, 8) });
      if (window.KelvoDesktop)
        window.KelvoDesktop.invoke = async (_, args) => {
          keep(args?.filename, args?.dataBase64);
          if (answer === "failed") throw new Error("ổ đĩa đầy");
          return answer === "saved";
        };
      if (answer !== "shared" && answer !== "closed") return;
      // Once set, this object stays on the window, so the two answers that need it are asked for
      // last.
      window.KelvoPhone = {
        isNativePlatform: () => true,
        services: {
          files: {
            async writeToCache({ path, data }) {
              keep(path, data);
              return { uri: "file:///cache/a.pdf" };
            },
          },
          share: {
            async share({ url }) {
              // Without a url this throws, so "shared" also shows that the address from
              // writeToCache was passed on. "closed" throws too, yet the toast has to stay empty,
              // as it does for "cancelled".
              if (answer === "closed" || !url) throw new Error("Share canceled");
            },
          },
        },
      };
    }, answer);
    // Cleared first, or the text of the round before could be taken for this one's.
    await toast.evaluate((element) => {
      element.textContent = "";
    });
    await page.locator("#btnExportPdf").click();
    await expect
      .poll(() => page.evaluate(() => (window as { file?: unknown }).file))
      .toEqual({ name: expect.stringMatching(/^Kelvo-.*\.pdf$/), start: "%PDF-1.4" });
    // What it says, it says at once.
    await page.waitForTimeout(100);
    return (await toast.textContent()) ?? "";
  };
  expect(await answerOf("saved")).toBe("Đã lưu bài giảng ra PDF (1 trang)!");
  expect(await answerOf("cancelled")).toBe("");
  expect(await answerOf("failed")).toBe("Không lưu được PDF: ổ đĩa đầy");
  expect(await answerOf("shared")).toBe("Đã tạo PDF (1 trang)!");
  expect(await answerOf("closed")).toBe("");
});

test("unsaved work is not left without a question", async ({ page }) => {
  const question = page.getByRole("alertdialog");
  const goBack = () => page.locator("#btnBackWeb").click();
  /** Survives until the page is left. */
  const mark = () => page.evaluate(() => Object.assign(window, { isOld: true }));
  // The mark goes with the old document. While pages change, evaluate may throw; that counts as
  // not having left yet, and a poll asks again.
  const hasLeft = () => page.evaluate(() => !("isOld" in window)).catch(() => false);
  await page.goto("/");
  await mark();
  await goBack();
  await expect.poll(hasLeft).toBe(true);

  await drawByMouse(page, await onPage(page, 200, 200), await onPage(page, 400, 260));
  await mark();
  await page.keyboard.press("F5");
  await expect(question).toContainText("trước khi tải lại trang?");
  await page.keyboard.press("Escape");
  await expect(question).toBeHidden();
  await goBack();
  await expect(question).toContainText("trước khi thoát?");

  // Without the file in hand nobody leaves.
  await page.evaluate(() => {
    // The first call puts the real method back and returns an address without data, so one save
    // fails and the next one works.
    const { toDataURL } = HTMLCanvasElement.prototype;
    HTMLCanvasElement.prototype.toDataURL = () => {
      HTMLCanvasElement.prototype.toDataURL = toDataURL;
      return "data:,";
    };
  });
  const save = page.getByRole("button", { name: "Lưu lại PDF & Thoát" });
  await save.click();
  await expect(page.locator("#toastMsg")).toContainText("Không lưu được PDF");
  // Gives a departure that merely comes late the time to show.
  await page.waitForTimeout(700);
  expect(await hasLeft()).toBe(false);

  const download = page.waitForEvent("download");
  // The question is still open after the failure, so the same button can be pressed again.
  await save.click();
  expect(picturesIn(await read(await download))).toHaveLength(1);
  await expect.poll(hasLeft).toBe(true);
});
