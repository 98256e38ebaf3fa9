/** What the journeys on a notebook share: opening one, finding places on it, and a hand. */
import { type CDPSession, expect, type Page } from "@playwright/test";

/** Every pen, by the name that its strokes carry. */
export const NIBS = [
  "pen_smooth",
  "pen_fineliner",
  "pen_fountain",
  "pen_calligraphy",
  "pen_brush",
  "pen_pencil",
  "pen_crayon",
  "pen_marker",
  "pen_chalk",
  "pen_highlighter",
];

/** Opens the app with a new notebook on the board. */
export async function openNotebook(page: Page): Promise<void> {
  await page.addInitScript(() => {
    window.KelvoDesktop ??= { invoke: () => Promise.resolve(null) };
  });
  await page.goto("/");
  await page.locator("#wHome").getByRole("button", { name: "Vở mới" }).first().click();
  await page.getByRole("button", { name: "Tạo vở" }).click();
  await expect(page.locator("#wHome")).toBeHidden();
}

/** Opens the first notebook of the library after a reload. */
export async function reopenNotebook(page: Page): Promise<void> {
  await page.reload();
  await page.locator('#wHome .wh-card[data-id] [data-act="open"]').first().click();
  await expect(page.locator("#wHome")).toBeHidden();
}

/** The open notebook as it is stored. */
export function stored<Board>(page: Page): Promise<Board> {
  return page.evaluate(async () => {
    const board = window.TavBoard;
    await board?.flush();
    return JSON.parse((await board?.db.get(`nb:${board.current()}`)) ?? "null");
  });
}

/** Lays another board into the open notebook, as if it had been stored before. */
export const seed = (page: Page, board: object): Promise<void> =>
  page.evaluate(async (text) => {
    const { TavBoard } = window;
    const id = TavBoard?.current() ?? null;
    await TavBoard?.open(null);
    await TavBoard?.db.set(`nb:${id}`, text);
    await TavBoard?.open(id);
  }, JSON.stringify(board));

export interface Place {
  x: number;
  y: number;
}

/** A place of the first page as the window shows it, in page units from its corner. */
export async function onPage(page: Page, x: number, y: number): Promise<Place> {
  const box = await page.locator("#boardCanvas").boundingBox();
  if (!box) throw new Error("no board");
  return { x: box.x + (box.width - 900) / 2 + x, y: box.y + 24 + y };
}

export async function drawByMouse(page: Page, from: Place, to: Place): Promise<void> {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(to.x, to.y, { steps: 12 });
  await page.mouse.up();
}

/** A stylus, moved through DevTools. */
export function stylus(devtools: CDPSession) {
  const send = (type: "mousePressed" | "mouseMoved" | "mouseReleased", at: Place, force: number) =>
    devtools.send("Input.dispatchMouseEvent", {
      type,
      ...at,
      force,
      button: "left",
      buttons: type === "mouseReleased" ? 0 : 1,
      clickCount: 1,
      pointerType: "pen",
    });
  return {
    down: (at: Place) => send("mousePressed", at, 0.2),
    /** Presses harder and harder on the way. */
    async glide(from: Place, to: Place) {
      for (let k = 1; k <= 12; k++) {
        const at = { x: from.x + ((to.x - from.x) * k) / 12, y: from.y + ((to.y - from.y) * k) / 12 };
        await send("mouseMoved", at, 0.2 + 0.06 * k);
      }
    },
    up: (at: Place) => send("mouseReleased", at, 0),
  };
}
