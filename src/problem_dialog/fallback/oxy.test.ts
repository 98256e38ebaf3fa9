/*
 * Feeds Vietnamese and algebraic problem text to the plane fallback, comparing the figure it draws
 * and expecting refusal where nothing can be drawn.
 */
import { expect, it } from "vitest";
import { solveOxy2D } from "./oxy";
import { drawingOf, expectDrawing } from "./testing";

it("draws true coordinates on numbered axes", () => {
  // Centre signs flip, and the right side 9 gives radius 3.
  expectDrawing(solveOxy2D("(x-1)^2 + (y+2)^2 = 9 và d: 2x + 3y = 60"), "I 1 -2, tron I 3 xanh, truc2d 6");
});

it("draws no line from the middle of another equation or from an answer choice", () => {
  const text =
    "Đường thẳng nào tiếp xúc với (C): x² + y² - 2x + 4y - 4 = 0? A. x - y = 0. B. x + y = 1. C. x = 1. D. y = 3x.";
  expect(drawingOf(solveOxy2D(text)).lines.filter((line) => line.startsWith("duong"))).toEqual([]);
});

// The last equation has squared radius 1 + 4 - 10 = -5.
it.each(["Trong mặt phẳng Oxy, cho O(0; 0).", "Vẽ đồ thị hàm số y = x³ - 3x.", "x² + y² - 2x + 4y + 10 = 0"])(
  "refuses %s",
  (text) => {
    expect(solveOxy2D(text).ok).toBe(false);
  },
);
