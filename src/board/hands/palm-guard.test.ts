/*
 * Feeds bare event objects straight to `palmGuard` and looks at whether it stops them. The events
 * carry no time, so the faked `performance` clock decides how long ago the stylus was there. The
 * guard keeps its memory of the stylus between tests, while contacts and pen-only mode are reset.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { state } from "../core/state";
import { type Contact, contacts, lifted } from "../input/contacts";
import { palmGuard } from "./palm-guard";

beforeEach(() => vi.useFakeTimers({ toFake: ["performance"], now: 10_000 }));
afterEach(() => {
  vi.useRealTimers();
  contacts.clear();
  state.penOnly = false;
});

/**
 * True when the guard stopped the event. With `buttons` at 0, a pen move counts as hovering.
 */
const sent = (pointerType: string, type: string, contact: { width?: number; height?: number } = {}) => {
  const stopImmediatePropagation = vi.fn();
  palmGuard({ pointerType, type, buttons: 0, pointerId: 7, ...contact, stopImmediatePropagation } as never);
  return stopImmediatePropagation.mock.calls.length > 0;
};
const isBlocked = (width?: number, height?: number) => sent("touch", "pointerdown", { width, height });

test("a contact as large as a palm is none of a finger", () => {
  expect(isBlocked(50, 50)).toBe(true);
  // 40 by 60 is just the area limit of 2400, though one side is under 48; 40 by 50 makes 2000.
  expect(isBlocked(40, 60)).toBe(true);
  expect(isBlocked(40, 50)).toBe(false);
  expect(isBlocked()).toBe(false);
});

test("while only the stylus writes, touches around its own are the hand that holds it", () => {
  lifted.send({} as PointerEvent, { pointerType: "pen" } as Contact);
  expect(isBlocked()).toBe(false);
  state.penOnly = true;
  vi.advanceTimersByTime(300);
  expect(isBlocked()).toBe(true);
  // 400 ms after the lift, past the limit of 380.
  vi.advanceTimersByTime(100);
  expect(isBlocked()).toBe(false);

  sent("pen", "pointermove");
  vi.advanceTimersByTime(100);
  expect(isBlocked()).toBe(true);
  // A finger that is down already is moving the page, and a second one may zoom it.
  contacts.set(1, { pointerType: "touch" } as Contact);
  expect(isBlocked()).toBe(false);
  contacts.clear();
  // 200 ms after the hover, past its limit of 180.
  vi.advanceTimersByTime(100);
  expect(isBlocked()).toBe(false);
});
