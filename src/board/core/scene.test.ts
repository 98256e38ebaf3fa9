/*
 * Checks that drawObjects goes on past objects that fail, using a fake canvas in place of a real
 * one. The fake stacks the miter limit at save and takes it back at restore, so the test can see
 * whether drawing leaves a state open or altered.
 */
import { expect, test, vi } from "vitest";
import type { BoardObject, PointObject } from "./model";
import { drawObjects } from "./scene";

/** A surface that knows its saved states and counts dots. */
function surface() {
  const saved: number[] = [];
  const log = { dots: 0, open: () => saved.length };
  const own = {
    miterLimit: 10,
    save: () => void saved.push(own.miterLimit),
    restore: () => {
      own.miterLimit = saved.pop() ?? own.miterLimit;
    },
    arc: () => void log.dots++,
    measureText: () => ({ width: 8 }),
  };
  const ctx = new Proxy(own, {
    // Any canvas call that the fake does not define becomes a no-op; assignments have no trap and
    // land on own, where save reads them.
    get: (target, key) => (key in target ? Reflect.get(target, key) : () => undefined),
  });
  return { ctx: ctx as unknown as CanvasRenderingContext2D, log };
}

test("an object that can't be drawn hides no other", () => {
  const { ctx, log } = surface();
  const told = vi.spyOn(console, "error").mockImplementation(() => undefined);
  const point: PointObject = { id: "p", type: "point", x: 50, y: 50, color: "#111827" };
  const broken = [
    null,
    {
      id: "t",
      type: "text",
      get text() {
        throw new Error("broken");
      },
    },
  ];
  const everywhere = { left: -1e9, right: 1e9, top: -1e9, bottom: 1e9 };
  drawObjects(ctx, [...(broken as unknown as BoardObject[]), point], everywhere);
  expect(log.dots).toBeGreaterThan(0);
  expect(log.open()).toBe(0);
  expect(ctx.miterLimit).toBe(10);
  expect(told).toHaveBeenCalledOnce();
  told.mockRestore();
});
