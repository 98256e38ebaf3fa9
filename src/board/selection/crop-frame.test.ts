/*
 * Checks where a crop frame is grabbed and how far it can be dragged, using drags that overshoot
 * so that the limits decide the result.
 */
import { expect, test } from "vitest";
import { cropHit, dragFrame, holdInside } from "./crop-frame";

const PICTURE = { x: 100, y: 100, w: 300, h: 200 };

test("a crop's frame is grabbed at its edges, a little outside them too, and inside", () => {
  const at = (x: number, y: number) => cropHit(PICTURE, { x, y }, 12);
  expect([at(91, 200), at(392, 91), at(250, 311), at(109, 295)]).toEqual(["w", "ne", "s", "sw"]);
  expect([at(250, 200), at(250, 80), at(420, 200)]).toEqual(["move", null, null]);
  // Of two edges that are both near, the upper and the left one.
  expect(cropHit({ x: 0, y: 0, w: 10, h: 10 }, { x: 5, y: 5 }, 12)).toBe("nw");
});

test("the frame stays inside the picture and 20 units wide", () => {
  const from = { x: 250, y: 200 };
  const frame = { x: 150, y: 120, w: 100, h: 100 };
  expect(dragFrame(frame, PICTURE, "w", from, { x: 900, y: 0 })).toEqual({ ...frame, x: 230, w: 20 });
  // The right edge stops at the picture's, 400, so the width is 400 - 150 = 250; the bottom stops
  // 20 below the top, at 140.
  expect(dragFrame(frame, PICTURE, "se", from, { x: 900, y: 0 })).toEqual({ ...frame, w: 250, h: 20 });
  expect(dragFrame(frame, PICTURE, "move", from, { x: 900, y: 0 })).toEqual({ ...frame, x: 300, y: 100 });
  const small = { x: 0, y: 0, w: 8, h: 8 };
  // The left edge would go to 8 - 20 = -12, but the picture's edge at 0 wins.
  expect(dragFrame(small, small, "w", from, { x: 4, y: 4 })).toEqual(small);
  expect(holdInside(frame, { ...PICTURE, x: 200, w: 60 })).toEqual({ ...frame, x: 200, w: 60 });
});
