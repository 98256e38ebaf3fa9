/*
 * Checks how pointer samples turn into stroke points, without a canvas or real events. Most cases
 * go through `stroke`, which appends one sample to a fixed first point; the others call the
 * capture functions directly. Expected numbers follow from the distance, the 10 ms between the two
 * points and the page's edges.
 */
import { expect, test } from "vitest";
import type { StrokePoint } from "../core/model";
import {
  appendStrokePoint,
  type CaptureSettings,
  firstPoint,
  minimumStep,
  type PointerSample,
  predictedTail,
  straighten,
} from "./stroke-capture";

const page = { x: 0, y: 24, w: 900, h: 1260 };

const sample = (x: number, y: number, fields: Partial<PointerSample> = {}): PointerSample => ({
  x,
  y,
  stylus: false,
  pressure: 0,
  tiltX: 0,
  tiltY: 0,
  time: 10,
  ...fields,
});
const pen = (x: number, y: number, pressure = 0.5): PointerSample => sample(x, y, { stylus: true, pressure });

/** The stroke after one more sample, from a first point at (100, 100). */
function stroke(next: PointerSample, settings: Partial<CaptureSettings> = {}): StrokePoint[] {
  // Time 0 here against 10 in `sample` makes the elapsed time 10 ms, on which the speed cases
  // rest.
  const points: StrokePoint[] = [{ x: 100, y: 100, p: 0.55, t: 0 }];
  const all = { zoom: 1, dynamics: true, page, ...settings };
  appendStrokePoint(points, next, minimumStep(next.stylus, all.zoom), all);
  return points;
}

// A mouse needs 1.1 units at zoom 1. At zoom 2 a stylus needs 0.375, so 0.4 passes and is followed
// by 0.78, to 100.312; beyond 6 screen pixels the share is 0.92.
test.each([
  ["a mouse sample nearer than a step", sample(101, 100), 1, undefined],
  ["the next one", sample(101.2, 100), 1, 101.2],
  ["a stylus close to the page", pen(100.4, 100), 2, 100.312],
  ["a slow stylus, smoothed", pen(105, 100), 1, 103.9],
  ["a fast stylus, smoothed less", pen(110, 100), 1, 109.2],
])("keeps samples by their distance on the screen: %s", (_, next, zoom, x) => {
  const point = stroke(next, { zoom })[1];
  if (x === undefined) expect(point).toBeUndefined();
  else expect(point?.x).toBeCloseTo(x, 6);
});

test("ink stays on the page where the stroke began", () => {
  // The lower edge is 24 + 1260 = 1284.
  expect(stroke(sample(100, 2000))[1]).toMatchObject({ x: 100, y: 1284 });
});

test("without a measured pressure a fast stroke is thin", () => {
  // 10 units in 10 ms is speed 1: 0.85 - 0.17 = 0.68. Speed 4 would give 0.17 and is raised to
  // 0.24.
  expect(stroke(sample(110, 100))[1]?.p).toBeCloseTo(0.68);
  expect(stroke(sample(140, 100))[1]?.p).toBe(0.24);
});

test("pressure of a stylus is smoothed and never vanishes", () => {
  const first = firstPoint(pen(0, 50, 0.05), { x: 0, y: 50 }, true);
  expect(first.p).toBe(0.12);
  const points = [first];
  appendStrokePoint(points, pen(20, 50, 1), 0.75, { zoom: 1, dynamics: true, page });
  // 0.35 * 0.12 + 0.65 * 1 = 0.692.
  expect(points[1]?.p).toBeCloseTo(0.692);
  // Without dynamics the device's own pressure stands.
  expect(stroke(pen(120, 100, 0.3), { dynamics: false })[1]?.p).toBe(0.3);
});

test("a tilted stylus leaves its tilt, an upright one none", () => {
  const at = { x: 1, y: 30 };
  // A tilt of about 7 of 70 degrees is 0.1, under the least that is kept; 40 gives 0.57.
  expect(firstPoint({ ...pen(1, 30), tiltX: 5, tiltY: 5 }, at, true)).not.toHaveProperty("tl");
  expect(firstPoint({ ...pen(1, 30), tiltX: 40 }, at, true)).toMatchObject({ tl: 0.57, ta: 0 });
  expect(firstPoint({ ...pen(1, 30), tiltX: 40 }, at, false)).not.toHaveProperty("tl");
});

// In the second row x may go only half of its way, to 0, so y also stops halfway, at 130, and the
// direction holds.
test.each([
  ["to the pointer", { x: 300, y: 90 }, [300, 90]],
  ["in its direction, up to the edge of the page", { x: -100, y: 160 }, [0, 130]],
])("a straightened stroke runs from its first point %s", (_, pointer, end) => {
  const points = stroke(sample(150, 150));
  straighten(points, pointer, page);
  expect(points.map(({ x, y, p }) => [x, y, p])).toEqual([
    [100, 100, 0.55],
    [...end, 0.6],
  ]);
});

test("only near predictions are shown", () => {
  const expected = [
    { x: 110, y: 100 },
    { x: 170, y: 100 },
    { x: 111, y: 100 },
  ];
  // Only the first two predictions are considered: the second is 70 units away, over the limit of
  // 40, and the near third is never looked at.
  expect(predictedTail([{ x: 100, y: 100, p: 1 }], expected, { zoom: 1, dynamics: true, page })).toEqual([
    { x: 110, y: 100 },
  ]);
});
