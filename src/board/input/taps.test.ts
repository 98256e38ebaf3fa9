/*
 * Releases are sent through `lifted` with hand-made contacts, and `heard` on `doubleTapped` tells
 * whether two of them counted as a double tap. The tap list lives in the module under test and
 * outlasts each case, so the shared `clock` only moves forward.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { markHistory } from "../core/history";
import { session, state } from "../core/state";
import { lifted } from "./contacts";
import { doubleTapped } from "./taps";

const heard = vi.fn();
doubleTapped.connect(heard);
beforeEach(() => vi.useFakeTimers());

let clock = 0;

/** Two presses of 100 ms: how far each of them strays, and how far they lie apart. */
function tapTwice(reach: number, apart: number): boolean {
  heard.mockClear();
  // The next release comes 1100 ms after the last one, beyond the 380 ms limit, so no tap pairs
  // with one from an earlier call.
  clock += 1000;
  for (const x of [0, apart]) {
    const [at, startT] = [{ x, y: 0 }, clock];
    const contact = { pointerType: "pen", start: at, startT, at, reach, isShared: false };
    clock += 100;
    lifted.send({ timeStamp: clock } as PointerEvent, { ...contact, before: markHistory() });
    clock += 100;
  }
  // The signal is sent from a `setTimeout`, so nothing is heard before the fake timers run.
  vi.runAllTimers();
  return heard.mock.calls.length > 0;
}

test.each([
  ["two dots on one spot", "pen_smooth", 3, 3, true],
  ["the dots of a colon", "pen_smooth", 0, 10, false],
  ["the strokes of a small =", "pen_smooth", 9, 4, false],
  ["two dabs of the eraser", "eraser", 0, 10, false],
  ["two taps on an object", "select", 9, 20, true],
  ["two objects that lie apart", "select", 0, 30, false],
])("%s", (_, tool, reach, apart, isDouble) => {
  state.tool = tool;
  expect(tapTwice(reach, apart)).toBe(isDouble);
});

test("what rubs something out is no tap", () => {
  session.interaction = { mode: "erase", erasedAny: true, last: { x: 0, y: 0 } };
  expect(tapTwice(0, 0)).toBe(false);
  session.interaction = null;
  expect(tapTwice(0, 0)).toBe(true);
});
