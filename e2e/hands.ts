/**
 * A mouse, a stylus and fingers, moved through DevTools. Their events carry times of their
 * own, so a tap is short and two gestures are far apart however slow or fast the machine is.
 */
import type { Page } from "@playwright/test";
import { onPage, type Place } from "./notebook";

export const POINTERS = ["mouse", "pen", "touch"] as const;

/** In page units from the first page's corner. */
export type Spot = [x: number, y: number];

/** Between two gestures: longer than anything that the board takes for a double tap. */
const REST_MS = 500;
const STEPS = 6;

function clock() {
  let time = 0;
  return {
    rest: () => void (time = Math.max(Date.now(), time + REST_MS)),
    /** In seconds, a millisecond after the last event. */
    tick: () => ++time / 1000,
  };
}

/** Several fingers at once, at places of the window. */
export async function fingersOn(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  const { rest, tick } = clock();
  const send = (type: "touchStart" | "touchMove" | "touchEnd" | "touchCancel", places: readonly Place[]) =>
    devtools.send("Input.dispatchTouchEvent", {
      type,
      touchPoints: places.map((place, id) => ({ ...place, id })),
      timestamp: tick(),
    });
  return {
    /** They land one after the other, as fingers do; `again` is the second of two quick taps. */
    async land(places: readonly Place[], again = false) {
      if (!again) rest();
      for (let n = 1; n <= places.length; n++) await send("touchStart", places.slice(0, n));
    },
    move: (places: readonly Place[]) => send("touchMove", places),
    lift: () => send("touchEnd", []),
    cancel: () => send("touchCancel", []),
  };
}

interface Pointer {
  down(at: Place, again?: boolean): Promise<unknown>;
  move(at: Place): Promise<unknown>;
  up(at: Place, again?: boolean): Promise<unknown>;
}

async function finger(page: Page): Promise<Pointer> {
  const { land, move, lift } = await fingersOn(page);
  return { down: (at, again) => land([at], again), move: (at) => move([at]), up: lift };
}

async function mouseOrPen(page: Page, pointerType: "mouse" | "pen"): Promise<Pointer> {
  const devtools = await page.context().newCDPSession(page);
  const { rest, tick } = clock();
  const send = (type: "mousePressed" | "mouseMoved" | "mouseReleased", at: Place, again = false) => {
    const buttons = type === "mouseReleased" ? 0 : 1;
    const press = { button: "left", buttons, force: buttons / 2, clickCount: again ? 2 : 1 } as const;
    return devtools.send("Input.dispatchMouseEvent", {
      type,
      ...at,
      ...press,
      pointerType,
      timestamp: tick(),
    });
  };
  return {
    down(at, again) {
      if (!again) rest();
      return send("mousePressed", at, again);
    },
    move: (at) => send("mouseMoved", at),
    up: (at, again) => send("mouseReleased", at, again),
  };
}

/** One pointer at spots of the first page. */
export async function handOn(page: Page, kind: (typeof POINTERS)[number] = "mouse") {
  const { down, move, up } = await (kind === "touch" ? finger(page) : mouseOrPen(page, kind));
  async function drag(from: Spot, ...way: Spot[]): Promise<void> {
    const corner = await onPage(page, 0, 0);
    const place = (x: number, y: number): Place => ({ x: corner.x + x, y: corner.y + y });
    let [x, y] = from;
    await down(place(x, y));
    for (const [toX, toY] of way) {
      for (let k = 1; k <= STEPS; k++)
        await move(place(x + ((toX - x) * k) / STEPS, y + ((toY - y) * k) / STEPS));
      [x, y] = [toX, toY];
    }
    await up(place(x, y));
  }
  async function doubleTap(spot: Spot): Promise<void> {
    const at = await onPage(page, ...spot);
    for (const again of [false, true]) {
      await down(at, again);
      await up(at, again);
    }
    // The board answers it on a timer.
    await page.evaluate(() => new Promise((done) => setTimeout(done)));
  }
  return { drag, tap: (spot: Spot) => drag(spot), doubleTap };
}
