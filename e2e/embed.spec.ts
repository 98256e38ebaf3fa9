/*
 * Plays the part of a web page that has the board in an iframe, and checks the messages that pass
 * between the two. openHost serves such a page from the board's own origin, and its script keeps
 * what the board sends in window.heard. tell posts a message into the frame; ask adds an id and
 * polls heard until the answer with that id is there. As heard grows during a test, counts in it
 * cover the time since the page was opened.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, type FrameLocator, type Page, test } from "@playwright/test";
import { drawByMouse } from "./notebook";

type Message = { type: string } & Record<string, unknown>;

declare global {
  interface Window {
    /** What the board has sent to the page around it. */
    heard: Message[];
  }
}

/**
 * The listener stands before the frame, so the board's first message is caught too. The frame is
 * as large as the viewport that openHost sets and has no margin around it, so a mouse position on
 * the page is the same position in the board.
 */
const HOST = `<!doctype html><title>Host</title><style>body { margin: 0 }</style>
<script>heard = []; addEventListener("message", ({ data }) => heard.push(data))</script>
<iframe src="BOARD" width="1264" height="848" frameborder="0"></iframe>`;

const stroke = (id: string, y: number) => ({
  id,
  type: "stroke",
  color: "#111827",
  lineWidth: 2.5,
  points: [
    { x: 100, y },
    { x: 400, y },
  ],
});

/**
 * Stroke b lies on the fourth page, as (4000 - 24) / 1286 is a little over 3. The check of
 * BV_SCROLL_TO relies on that.
 */
const LESSON = { paperTemplate: "dots", pageCount: 4, objects: [stroke("a", 200), stroke("b", 4000)] };

const boardIn = (page: Page): FrameLocator => page.frameLocator("iframe");

/**
 * The full address matters where a server of another origin hands out this page: a relative one
 * would ask that server for the board.
 */
const hostPage = (baseURL = ""): string => HOST.replace("BOARD", `${baseURL}/?embed=1`);

/** Opens a page of the board's own origin that has the board in a frame. */
async function openHost(page: Page, baseURL?: string): Promise<void> {
  await page.setViewportSize({ width: 1264, height: 848 });
  await page.route("/host.html", (route) =>
    route.fulfill({ contentType: "text/html", body: hostPage(baseURL) }),
  );
  await page.goto("/host.html");
  await expect(boardIn(page).locator(".topbar")).toBeVisible();
}

const tell = (page: Page, message: Message, target = "*"): Promise<void> =>
  page.evaluate(([message, target]) => window.frames[0]?.postMessage(message, target), [
    message,
    target,
  ] as const);

const heard = (page: Page, type: string): Promise<Message[]> =>
  page.evaluate((type) => window.heard.filter((message) => message.type === type), type);

/**
 * Shared by the tests of one worker, so ids don't repeat there. The first is 0, and a message with
 * that id has to be answered like the others.
 */
let requests = 0;

/** Sends a message with an id and waits for its answer. */
async function ask(page: Page, message: Message): Promise<unknown> {
  const requestId = requests++;
  await tell(page, { ...message, requestId });
  const answer = async () => (await heard(page, "BV_RESULT")).find((one) => one.requestId === requestId);
  await expect.poll(answer).toBeTruthy();
  // toEqual treats undefined as absent, so a test compares just what is left: ok, result and
  // error.
  return { ...(await answer()), type: undefined, requestId: undefined };
}

const result = (result: unknown) => ({ ok: true, result });

/**
 * Needs a change that was sent before. With none, the text to parse is "undefined" and this
 * throws, so a test flushes the board first.
 */
const lastChange = async (page: Page) => JSON.parse(String((await heard(page, "BV_CHANGE")).at(-1)?.board));

test("a host page opens a lesson, gets what is written, and adds to it", async ({ page, baseURL }) => {
  await openHost(page, baseURL);
  const board = boardIn(page);
  await expect.poll(() => heard(page, "BV_READY")).toEqual([{ type: "BV_READY", v: 1 }]);
  // What was written before goes with the old board.
  await drawByMouse(page, { x: 600, y: 300 }, { x: 700, y: 320 });
  await expect.poll(() => heard(page, "ZORI_DA_CONTENT_STATE")).toMatchObject([{ hasContent: true }]);
  expect(await ask(page, { type: "BV_LOAD", board: JSON.stringify(LESSON) })).toEqual(result(true));
  await expect(board.locator("#btnPaperPick")).toHaveText("Giấy chấm bi");
  expect((await heard(page, "ZORI_DA_CONTENT_STATE")).at(-1)).toMatchObject({ hasContent: false });

  await drawByMouse(page, { x: 600, y: 300 }, { x: 700, y: 320 });
  expect(await ask(page, { type: "BV_FLUSH" })).toEqual(result(true));
  // The change can be read without polling, because the board sends it before it answers the
  // flush.
  const { objects, ...pages } = await lastChange(page);
  expect(pages).toMatchObject({ paperTemplate: "dots", pageCount: 4 });
  expect(objects).toMatchObject([{ id: "a" }, { id: "b" }, { type: "stroke" }]);
  expect(await page.evaluate(() => window.frames[0]?.__bvEmbedSnapshot?.())).toBe(
    (await heard(page, "BV_CHANGE")).at(-1)?.board,
  );

  // By itself within a second.
  await board.locator("#btnUndo").click();
  await expect.poll(async () => (await lastChange(page)).objects.length).toBe(2);
  // Also a text that is still being typed.
  await board.locator('[data-tool="text_note"]').click();
  await page.mouse.click(600, 400);
  await page.keyboard.type("Bài 1");
  await expect.poll(async () => (await lastChange(page)).objects.at(-1).text).toBe("Bài 1");

  expect(await ask(page, { type: "BV_SCROLL_TO", id: "b" })).toEqual(result(true));
  await expect(board.locator("#pageIndicator")).toHaveText("Trang 4 / 4");
  expect(await ask(page, { type: "BV_SCROLL_TO", id: "none" })).toEqual(result(false));

  // The tool without a key makes no button, or the locator below would find two and fail. The
  // label is shown as plain text, and the short name is cut to six characters: "Câu hỏi" becomes
  // "Câu hỏ".
  await tell(page, {
    type: "BV_SET_TOOLS",
    tools: [{ key: "quiz", label: "Câu <b>hỏi</b>", short: "Câu hỏi" }, {}],
  });
  const tool = board.locator(".host-btn");
  await expect(tool).toHaveAttribute("title", "Câu <b>hỏi</b>");
  await expect(tool).toHaveText("Câu hỏ");
  await tool.click();
  await expect.poll(() => heard(page, "BV_TOOL")).toEqual([{ type: "BV_TOOL", key: "quiz" }]);
  // A phone has no side bar.
  await page.locator("iframe").evaluate((frame: HTMLIFrameElement) => {
    frame.width = "390";
  });
  await board.getByRole("button", { name: "Thêm", exact: true }).click();
  await board.locator("#mSheet").getByRole("button", { name: "Câu <b>hỏi</b>" }).click();
  await expect.poll(() => heard(page, "BV_TOOL")).toHaveLength(2);
  await ask(page, { type: "BV_SET_TOOLS", tools: [] });
  await expect(tool).toHaveCount(0);
});

/** A picture of one colour as a data URL. */
const picture = (page: Page, width: number, height: number): Promise<string> =>
  page.evaluate(
    ([width, height]) => Object.assign(document.createElement("canvas"), { width, height }).toDataURL(),
    [width, height] as const,
  );

test("a host page puts pictures onto the board and gets a picture of it", async ({ page, baseURL }) => {
  await openHost(page, baseURL);
  await ask(page, { type: "BV_LOAD", board: null });
  expect(await ask(page, { type: "BV_EXPORT_PNG" })).toEqual(result(null));

  const src = await picture(page, 10, 30);
  // The last two are left out, one for its remote address, the other for its width of zero. Two
  // calls with this list therefore add four pictures.
  const images = [
    { src, width: 1000, height: 3000 },
    { src, width: 1000, height: 1000 },
    { src: "https://example.com/a.png", width: 10, height: 10 },
    { src, width: 0, height: 10 },
  ];
  const inView = (await ask(page, { type: "BV_INSERT_IMAGES", images })) as { result: string[] };
  await ask(page, { type: "BV_INSERT_IMAGES", images, asPages: true });
  await ask(page, { type: "BV_FLUSH" });
  const { objects, pageCount } = await lastChange(page);
  expect(objects.slice(0, 2).map(({ id }: { id: string }) => id)).toEqual(inView.result);
  const boxes = objects.map(({ x1, y1, x2, y2 }: Record<string, number>) =>
    [x1, y1, (x2 ?? 0) - (x1 ?? 0), (y2 ?? 0) - (y1 ?? 0)].map((side) => Math.round(side ?? 0)),
  );
  const step = 1286;
  // A page is 900 by 1260. The first picture is centred at (900 - 357) / 2, rounded to 272, and
  // ends at 1095; 16 + 720 more would pass the end of the page at 1284, so the second goes to page
  // 2. As pages, both are fitted in and centred: 420 by 1260 at x = 240, and 900 by 900 at (1260 -
  // 900) / 2 = 180 below the top.
  expect(boxes).toEqual([
    [272, 24, 357, 1071],
    // The page has no room left for the second one.
    [90, 24 + step + 16, 720, 720],
    [240, 24 + 2 * step, 420, 1260],
    [0, 24 + 3 * step + 180, 900, 900],
  ]);
  expect(pageCount).toBe(4);

  const size = await page.evaluate(
    async (url) => {
      const picture = new Image();
      picture.src = url;
      await picture.decode();
      return [picture.naturalWidth, picture.naturalHeight];
    },
    ((await ask(page, { type: "BV_EXPORT_PNG", padding: 0, scale: 8 })) as { result: string }).result,
  );
  // The pictures span more than 4900 units from top to bottom, and eight times that would be far
  // more than 4096: the scale asked for is brought down to keep the height there.
  expect(size[1]).toBe(4096);
});

test("a board that may only be read takes nothing in and tells nothing", async ({ page, baseURL }) => {
  await openHost(page, baseURL);
  const board = boardIn(page);
  await ask(page, { type: "BV_LOAD", board: LESSON, readOnly: true });
  for (const hidden of [".left-sidebar", ".pen-dock", ".bottom-bar", "#btnUndo", "#btnPaperPick"])
    await expect(board.locator(hidden)).toBeHidden();
  expect((await board.locator("#boardCanvas").boundingBox())?.x).toBe(0);
  const images = [{ src: await picture(page, 10, 10), width: 10, height: 10 }];
  // Being read-only is not reported as an error: the answer is ok, with an empty list of ids.
  expect(await ask(page, { type: "BV_INSERT_IMAGES", images })).toEqual(result([]));
  await ask(page, { type: "BV_OPEN", what: "problem-figure", problem: "Cho tam giác ABC" });
  await expect(board.locator("#problemFigureModal")).toBeHidden();
  await page.mouse.click(600, 300);
  await page.keyboard.press("b");
  await drawByMouse(page, { x: 600, y: 300 }, { x: 700, y: 320 });
  // Without the flush, an empty list could merely mean that a change was still waiting to be sent.
  await ask(page, { type: "BV_FLUSH" });
  expect(await heard(page, "BV_CHANGE")).toEqual([]);
  expect(await page.evaluate(() => window.frames[0]?.__bvEmbedSnapshot?.())).toBeNull();
  expect(await page.evaluate(() => window.frames[0]?.TavBoard?.meta())).toMatchObject({ count: 2 });

  // The flag holds for the load it came with; a load without it brings the tools back.
  await ask(page, { type: "BV_LOAD", board: LESSON });
  await expect(board.locator(".left-sidebar")).toBeVisible();
});

test("the next lesson is not mixed up with the one before", async ({ page, baseURL }) => {
  await openHost(page, baseURL);
  await ask(page, { type: "BV_LOAD", board: LESSON });
  // The button stays down, so the load arrives in the middle of a stroke. What was begun in the
  // old lesson must not end up on the board that follows.
  await page.mouse.move(600, 300);
  await page.mouse.down();
  await page.mouse.move(700, 320, { steps: 4 });
  const fault = await ask(page, { type: "BV_LOAD", board: '{"objects": [' });
  expect(fault).toEqual({ ok: false, result: null, error: "Không đọc được nội dung vở này" });
  await page.mouse.up();
  // Text that can't be read leaves a blank board, not the old lesson, though the paper stays. The
  // flush below has to send nothing, or the host would receive this blank board as if it had been
  // written.
  expect(await page.evaluate(() => window.frames[0]?.TavBoard?.meta())).toEqual({
    paper: "dots",
    pages: 3,
    count: 0,
  });
  await ask(page, { type: "BV_FLUSH" });
  expect(await heard(page, "BV_CHANGE")).toEqual([]);
});

test("a host page sets names and reads the pictures of problems", async ({ page, baseURL }) => {
  await openHost(page, baseURL);
  const board = boardIn(page);
  await ask(page, { type: "BV_LOAD", board: LESSON });
  const ocr = { useHostProvider: true };
  await ask(page, { type: "BV_CONFIG", brandName: "Lớp <b>9A</b>", pdfPrefix: "Toán 9/A: ", ocr });
  // The title loses the angle brackets but keeps the slash. In the file name the slash gives way
  // as well: "9/A: " comes out as "9-A--" before the year.
  expect(await page.evaluate(() => window.frames[0]?.document.title)).toMatch(/^Lớp b9A\/b — /);
  const download = page.waitForEvent("download");
  const saving = ask(page, { type: "BV_EXPORT_PDF" });
  expect((await download).suggestedFilename()).toMatch(/^Toán 9-A--\d{4}-/);
  expect(await saving).toEqual(result(true));

  await ask(page, { type: "BV_OPEN", what: "problem-figure", problem: "Cho tam giác ABC" });
  const problem = board.locator("#problemFigureModal textarea");
  await expect(problem).toHaveValue("Cho tam giác ABC");
  const read = async () => {
    const imageDataUrl = await picture(page, 300, 100);
    await page.evaluate(
      (imageDataUrl) => window.frames[0]?.TavProblemFigureUI?.open({ imageDataUrl }),
      imageDataUrl,
    );
  };
  await read();
  await expect.poll(() => heard(page, "BV_OCR_REQUEST")).toHaveLength(1);
  const [request] = await heard(page, "BV_OCR_REQUEST");
  expect(request).toMatchObject({
    requestId: expect.stringMatching(/^bv-ocr-\d+-1$/),
    imageDataUrl: expect.stringMatching(/^data:image\//),
    mode: "auto",
  });
  const text = "Cho hình vuông ABCD cạnh 4.";
  // An answer whose id was not given out comes first and has to be passed over; the one with the
  // real id fills the field.
  await tell(page, { type: "BV_OCR_RESULT", requestId: "bv-ocr-1-1", text: "Sai" });
  await tell(page, { type: "BV_OCR_RESULT", requestId: request?.requestId, text });
  await expect(problem).toHaveValue(text);
  // One that was given up is not waited for any more.
  await read();
  await expect.poll(() => heard(page, "BV_OCR_REQUEST")).toHaveLength(2);
  // Closing the dialog gives up the open request, so its answer no longer reaches the field,
  // although the id is a real one.
  await board.locator("#pfBtnClose").click();
  const late = (await heard(page, "BV_OCR_REQUEST"))[1];
  await tell(page, { type: "BV_OCR_RESULT", requestId: late?.requestId, text: "Muộn" });
  await expect(problem).not.toHaveValue("Muộn");
});

test("nobody but the page around it, of its own origin, can tell the board anything", async ({
  page,
  baseURL,
}) => {
  const load = { type: "BV_LOAD", board: LESSON, requestId: 1 };
  // Playwright looks into the frame directly, which also works when the page around it is of
  // another origin and its own scripts couldn't.
  const count = () => page.frames()[1]?.evaluate(() => window.TavBoard?.meta().count);
  await openHost(page, baseURL);
  // Another frame of the same page.
  await page.evaluate((load) => {
    // The script runs in a sibling of the board's frame, so the sender is not the page around the
    // board, although the message is a proper one.
    const script = `parent.frames[0].postMessage(${JSON.stringify(load)}, "*")`;
    document.body.append(
      Object.assign(document.createElement("iframe"), { srcdoc: `<script>${script}</script>` }),
    );
  }, load);
  // Nothing should happen, so there is no event to wait for. A lesson that was taken in would show
  // as a count of 2.
  await page.waitForTimeout(300);
  expect(await count()).toBe(0);

  // A page of another origin that puts the board into a frame.
  const server = createServer((_, response) => response.end(hostPage(baseURL)));
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
  await expect(boardIn(page).locator(".topbar")).toBeVisible();
  await tell(page, load);
  await tell(page, { type: "ZORI_DA_OPEN_LEAVE_MODAL" });
  await page.waitForTimeout(300);
  expect(await count()).toBe(0);
  await expect(boardIn(page).locator("#leaveConfirmModal")).toBeHidden();
  // The board doesn't speak to such a page either: not even BV_READY arrives.
  expect(await page.evaluate(() => window.heard)).toEqual([]);
  server.close();
});
