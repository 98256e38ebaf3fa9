/*
 * Follows a geometry problem from its text or picture to a figure in the notebook. Text is typed
 * and drawn with Enter; a picture is pasted and read, either by the real OCR or by a function the
 * test puts in window.__bvOcrProvider, and the text found lands in the same prompt. The head of
 * the preview tells the kind of figure and its number of points, and after inserting the test
 * looks into the saved notebook. Slow or missing files are played with routes, which must be set
 * before the app asks for the file.
 */
import { expect, type Page, test } from "@playwright/test";
import type { BoardObject, FigureObject } from "../src/board/core/model";
import { onPage, openNotebook, seed, stored } from "./notebook";

const PYRAMID = "Cho hình chóp S.ABCD có đáy ABCD là hình vuông, SA vuông góc với mặt phẳng đáy.";

/** Opens the problem dialog over a new notebook. */
async function openDialog(page: Page): Promise<void> {
  await openNotebook(page);
  await page.locator("#btnSideProblemFig").click();
}

const prompt = (page: Page) => page.locator("#pfPromptInput");
const insert = (page: Page) => page.getByRole("button", { name: "✓ Đưa hình vào vở" });

/**
 * Filling replaces the whole text, so a test can draw several problems one after another in the
 * same dialog.
 */
async function draw(page: Page, problem: string): Promise<void> {
  await prompt(page).fill(problem);
  await prompt(page).press("Enter");
}

/** Pastes a picture of printed text, `size` pixels high. */
const pasteText = (page: Page, lines: string[], size = 24): Promise<void> =>
  page.evaluate(
    async ([lines, size]) => {
      const canvas = document.createElement("canvas");
      canvas.width = 1000;
      // Each line takes twice its letter size, below a margin of 60 px. Three lines of 24 px give
      // 60 + 2 * 24 * 3 = 204 px, with baselines at 60, 108 and 156.
      canvas.height = 60 + 2 * size * lines.length;
      const surface = canvas.getContext("2d")!;
      surface.fillStyle = "#fff";
      surface.fillRect(0, 0, canvas.width, canvas.height);
      surface.fillStyle = "#000";
      surface.font = `${size}px "Inter Variable", sans-serif`;
      // A canvas does not wait for a web font and would draw with the fallback. The text is passed
      // along because a font may be split by characters, and the Vietnamese letters may be in a
      // part of their own.
      await document.fonts.load(surface.font, lines.join(""));
      lines.forEach((line, i) => {
        surface.fillText(line, 30, 60 + 2 * size * i);
      });
      const blob = await new Promise<Blob | null>((done) => canvas.toBlob(done));
      const clipboardData = new DataTransfer();
      clipboardData.items.add(new File([blob!], "de.png", { type: "image/png" }));
      // The event carries its own data, so the system clipboard and its permissions are not
      // involved. It bubbles from the focused element to reach a listener further up.
      const options = { clipboardData, bubbles: true, cancelable: true };
      document.activeElement?.dispatchEvent(new ClipboardEvent("paste", options));
    },
    [lines, size] as const,
  );

test("typed problems are drawn, turned and inserted", async ({ page }) => {
  await openDialog(page);
  const head = page.locator("#pfPreviewHead");
  // The four points are A, B, C and the foot H; the pyramid below has five with S.
  await draw(page, "Cho tam giác ABC vuông tại A, đường cao AH.");
  await expect(head).toHaveText("Xem trước: Hình phẳng 2D (4 điểm)");
  await draw(page, "Trong không gian Oxyz, cho tam giác ABC với A(1; 2; 3), B(-1; 0; 2), C(2; -1; 1).");
  await expect(head).toHaveText(/Hệ trục Oxyz/);
  await draw(page, PYRAMID);
  await expect(head).toHaveText("Xem trước: Hình không gian 3D (5 điểm)");

  const canvas = page.locator("#pfPreviewCanvas");
  const { x, y, width, height } = (await canvas.boundingBox())!;
  // Hovering puts the mouse in the centre of the canvas, so the move that follows turns the figure
  // by exactly 100 px to the right.
  await canvas.hover();
  await page.mouse.down();
  await page.mouse.move(x + width / 2 + 100, y + height / 2, { steps: 5 });
  await page.mouse.up();

  await insert(page).click();
  await expect(page.locator("#problemFigureModal")).toBeHidden();
  const { objects } = await stored<{ objects: [FigureObject] }>(page);
  const [figure] = objects;
  expect(figure).toMatchObject({ mode3: true, code: expect.stringContaining("S = ") });
  // For others the engine comes to the page when they look for it.
  await page.waitForFunction(() => window.TavProblemFigureEngine && window.UniversalFigureEnhancer);
  // The engine is asked for the same problem again to get the angle before the drag; only the
  // difference to the stored figure is checked.
  const drawn = await page.evaluate(
    (problem) => window.TavProblemFigureEngine?.generateFromProblem(problem),
    PYRAMID,
  );
  // 100 px at 0.012 radians each
  expect((figure.th ?? 0) - (drawn?.ok ? drawn.th : 0)).toBeCloseTo(1.2);

  await page.getByRole("button", { name: "Như sách" }).click();
  // The button sets a fixed angle, however far the figure was turned before.
  expect((await stored<{ objects: [FigureObject] }>(page)).objects[0].th).toBe(-0.45);
  await page.locator("#btnEditFigureStudio").click();
  await expect(page.locator("#figCodeInput")).toHaveValue(figure.code);
  await page.locator("#btnCloseFigureStudio").click();
  await page.locator("#btnSideProblemFig").click();
  await expect(prompt(page)).toHaveValue("");
});

test("the text can be changed while it is drawn, and the drawing stopped", async ({ page }) => {
  // Replaced at once by the resolver of the promise, since the function given to a Promise runs
  // immediately. Calling load() later lets the held worker script through.
  let load = () => {};
  const isWanted = new Promise<void>((resolve) => {
    load = resolve;
  });
  await page.route("**/engine.worker-*.js", async (route) => {
    await isWanted;
    await route.continue();
  });
  await openDialog(page);
  const head = page.locator("#pfPreviewHead");
  const status = page.locator("#pfStatusText");
  await draw(page, "Cho tam giác ABC.");
  await expect(status).toHaveText("Đang nạp bộ dựng hình…");
  // Stopped while the worker script is still held back, so the dialog must be free for a new
  // problem before loading has ended.
  await page.getByRole("button", { name: "Dừng" }).click();
  await expect(status).toBeHidden();
  await draw(page, "Cho hình vuông ABCD.");
  await prompt(page).press("End");
  // Typed at the end of the text and not filled in, while the second drawing still waits for the
  // script.
  await prompt(page).pressSequentially(" Gọi O là tâm của hình vuông.");
  load();
  // Four points: the drawing belongs to the text as it was when Enter was pressed. O becomes the
  // fifth point only after Enter is pressed again.
  await expect(head).toHaveText("Xem trước: Hình phẳng 2D (4 điểm)");
  await prompt(page).press("Enter");
  await expect(head).toHaveText("Xem trước: Hình phẳng 2D (5 điểm)");
  await expect(status).toBeHidden();
});

test("problems are drawn where no worker can be loaded", async ({ page }) => {
  // Without the worker script the figure has to be made in another way, with the same result as in
  // the first test.
  await page.route("**/engine.worker-*.js", (route) => route.fulfill({ status: 404 }));
  await openDialog(page);
  await draw(page, PYRAMID);
  await expect(page.locator("#pfPreviewHead")).toHaveText("Xem trước: Hình không gian 3D (5 điểm)");
  await expect(insert(page)).toBeEnabled();
});

test("the studio asks for a figure of its own kind", async ({ page }) => {
  await openNotebook(page);
  await page.locator("#btnSideFig3D").click();
  await page.getByRole("button", { name: "✨ Từ đề bài" }).click();
  await expect(page.locator("#pfModebar")).toBeHidden();
  // A plane triangle does not fit the 3D studio, which has fixed the kind, so an error must come
  // instead of a figure.
  await draw(page, "Cho tam giác ABC vuông tại A.");
  await expect(page.locator("#pfErrorMsg")).toContainText("đang khóa chế độ Hình không gian 3D");
  await draw(page, "Cho lăng trụ đứng ABC.A'B'C'.");
  await page.getByRole("button", { name: "✓ Áp dụng vào Studio" }).click();
  await expect(page.locator("#problemFigureModal")).toBeHidden();
  // With the m flag ^ matches at the beginning of a line, so the point C' may be defined anywhere
  // in the code. Only the prism has such a point.
  await expect(page.locator("#figCodeInput")).toHaveValue(/^C' = /m);

  await page.locator("#btnCloseFigureStudio").click();
  await page.locator("#btnSideOxy").click();
  await page.getByRole("button", { name: "✨ Từ đề bài" }).click();
  await draw(page, "Cho tam giác ABC với A(1; 4), B(3; -1), C(20; 2).");
  await page.getByRole("button", { name: "✓ Áp dụng vào Studio" }).click();
  // The line for C must keep its x of 20, and a line "truc2d 8" must follow it, directly or after
  // other lines.
  await expect(page.locator("#figCodeInput")).toHaveValue(/^C = \(20, 2\)\n(.*\n)*truc2d 8$/m);
});

test("a picture of a printed problem is read without any other server", async ({ page, baseURL }) => {
  test.slow();
  const foreign: string[] = [];
  // Requests over http to another origin are noted and cut off, while data and blob addresses
  // pass. The route comes before the dialog opens, so requests made while it loads are caught as
  // well.
  await page.route(
    (url) => url.protocol.startsWith("http") && url.origin !== new URL(baseURL!).origin,
    (route) => {
      foreign.push(route.request().url());
      return route.abort();
    },
  );
  await openDialog(page);
  await pasteText(page, [
    "Câu 5. Cho hình chóp S.ABCD có đáy ABCD là hình vuông,",
    "SA vuông góc với mặt phẳng đáy.",
    "A. 3     B. 4     C. 5     D. 6",
  ]);
  await expect(page.locator("#pfPreviewHead")).toHaveText("Xem trước: Hình không gian 3D (5 điểm)", {
    timeout: 30_000,
  });
  // The number of the question and the answers are dropped and the two printed lines are joined,
  // so that exactly the bare problem is left.
  await expect(prompt(page)).toHaveValue(PYRAMID);
  await expect(page.locator("#pfFilterInfo")).toHaveText("✓ Đã tự bỏ qua: phương án A–D.");
  expect(foreign).toEqual([]);
});

test("a reading can be stopped, and a part of the picture read and inserted instead", async ({ page }) => {
  await openDialog(page);
  await page.evaluate(() => {
    // This reading never ends by itself: the promise is settled only by the abort, with the reason
    // of the signal. The test therefore cannot pass because the reading was finished early.
    window.__bvOcrProvider = (_request, signal) =>
      new Promise((_resolve, reject) => {
        signal?.addEventListener("abort", () => reject(signal.reason));
      });
  });
  await pasteText(page, ["Cho tam giác ABC"]);
  await expect(page.locator("#pfStatusText")).toHaveText("Đang nhận diện đề bài từ ảnh…");
  await page.getByRole("button", { name: "Dừng" }).click();
  await expect(page.locator("#pfBtnGenerate")).toBeVisible();
  // Stopping is the user's wish and not a failure, so the button to draw returns without an error.
  await expect(page.locator("#pfErrorBox")).toBeHidden();

  // A text that was read badly is only drawn when the user says so.
  await page.evaluate(() => {
    window.__bvOcrProvider = async () => ({ text: "Cho tam giác ABC vuông tại A.", confidence: 50 });
  });
  await pasteText(page, ["Cho tam giác ABC"]);
  await expect(page.locator("#pfOcrWarn")).toContainText("chỉ đọc được một phần");
  await expect(page.locator("#pfBtnGenerate")).toBeEnabled();

  await page.evaluate(() => {
    // The width of the picture is put into the text, so the prompt tells which part of the image
    // was handed over.
    window.__bvOcrProvider = async ({ imageDataUrl }) => {
      const picture = new Image();
      picture.src = imageDataUrl;
      await picture.decode();
      return { text: `Cho tam giác ABC có AB = ${picture.naturalWidth}` };
    };
  });
  await page.getByRole("button", { name: "✂ Cắt vùng đề" }).click();
  const { x, y, width } = (await page.locator("#pfCropCanvas").boundingBox())!;
  await page.mouse.move(x + width / 4, y + 10);
  await page.mouse.down();
  // The drag goes from one quarter of the width to three quarters. The pasted picture is 1000 px
  // wide, so the part must have 500 px, measured in the picture and not on the screen.
  await page.mouse.move(x + (3 * width) / 4, y + 50);
  await page.mouse.up();
  await page.getByRole("button", { name: "✓ Đọc vùng chọn" }).click();
  await expect(prompt(page)).toHaveValue("Cho tam giác ABC có AB = 500");
  await insert(page).click();
  const objects = async () => (await stored<{ objects: BoardObject[] }>(page)).objects;
  // The picture goes into the notebook along with the figure, and before it in the order of
  // objects.
  await expect.poll(async () => (await objects()).map(({ type }) => type)).toEqual(["image", "figure"]);

  // The picture is on the page now: it can be read again, and its figure comes without another copy
  const picture = (await objects()).find((object) => object.type === "image");
  const place = await onPage(page, picture!.x1 + 20, picture!.y1 - 24 + 10);
  await page.mouse.click(place.x, place.y);
  await page.getByRole("button", { name: "✨ Vẽ hình từ ảnh này" }).click();
  await expect(page.locator("#pfPreviewCard")).toBeVisible();
  // The picture is already on the page, so there is no offer to include it, and inserting adds a
  // third object and not a fourth.
  await expect(page.locator("#pfIncludeImgWrap")).toBeHidden();
  await insert(page).click();
  expect((await objects()).map(({ type }) => type)).toEqual(["image", "figure", "figure"]);

  // But one that is pasted then is another.
  await page.mouse.click(place.x, place.y);
  await page.getByRole("button", { name: "✨ Vẽ hình từ ảnh này" }).click();
  await expect(page.locator("#pfPreviewCard")).toBeVisible();
  // The dialog was opened from the picture on the page, but the pasted one is not in the notebook
  // yet, so the offer to include it must come back.
  await pasteText(page, ["Cho tam giác ABC"]);
  await expect(page.locator("#pfIncludeImgWrap")).toBeVisible();
});

test("on a turned page a picture is read as it is seen, and its figure stands upright", async ({ page }) => {
  await openNotebook(page);
  await seed(page, { pageCount: 1, pageRot: { 0: 90 }, objects: [] });
  await page.evaluate(async () => {
    window.__bvOcrProvider = async ({ imageDataUrl }) => {
      const picture = new Image();
      picture.src = imageDataUrl;
      await picture.decode();
      return { text: `Cho tam giác ABC có AB = ${picture.naturalWidth}` };
    };
    const canvas = Object.assign(document.createElement("canvas"), { width: 300, height: 200 });
    await window.TavInsertImage?.(canvas.toDataURL());
  });
  await page.getByRole("button", { name: "✨ Vẽ hình từ ảnh này" }).click();
  // The picture is 300 by 200. Read with the quarter turn of the page its sides would be swapped
  // and the text would say 200.
  await expect(prompt(page)).toHaveValue("Cho tam giác ABC có AB = 300");
  await insert(page).click();
  const { objects } = await stored<{ objects: BoardObject[] }>(page);
  // The page is turned by 90 degrees and the figure by 270, together a full turn, so it stands
  // upright for the reader.
  expect(objects[1]).toMatchObject({ type: "figure", trot: 270 });
});

test("a missing model is told, not waited for", async ({ page }) => {
  test.slow();
  await page.route("**/ocr/vie.traineddata.gz", (route) => route.fulfill({ status: 404 }));
  await openDialog(page);
  await pasteText(page, ["Cho tam giác ABC"]);
  await expect(page.locator("#pfErrorMsg")).toContainText("chưa tải được bộ đọc chữ OCR", {
    timeout: 20_000,
  });
  // Now the program of the reader is missing as well as its language model; the second attempt
  // must end with the same message.
  await page.context().route("**/ocr/tesseract-core*", (route) => route.fulfill({ status: 404 }));
  await pasteText(page, ["Cho tam giác ABC"]);
  await expect(page.locator("#pfErrorMsg")).toBeVisible({ timeout: 20_000 });
  await expect(page.locator("#pfErrorMsg")).toContainText("chưa tải được bộ đọc chữ OCR");
  // A failed reading must not block the dialog: typed text is still drawn after both errors.
  await draw(page, "Cho tam giác ABC.");
  await expect(page.locator("#pfPreviewCard")).toBeVisible();
});
