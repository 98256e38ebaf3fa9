/*
 * Checks how stored ink colours become drawn ones and how recorded points become stroke geometry.
 * The colour cases depend on the paper in the shared state, which is set again before each test.
 * The geometry cases look at traced corners, the smoothed curve and the average tilt.
 */
import { beforeEach, expect, test } from "vitest";
import { followCurve, getStrokeAvgTilt, type PathSink, traceFountainNibQuads } from "./ink/stroke-paths";
import type { StrokePoint } from "./model";
import { state } from "./state";
import { hexToRgb, resolveInkColor } from "./style";

beforeEach(() => {
  state.paperTemplate = "ruled_margin";
});

test.each([
  ["#ffffff", "#111827", "#f8fafc"],
  ["#0F172A", "#111827", "#f8fafc"],
  ["", "#111827", "#f8fafc"],
  ["#1d4ed8", "#1d4ed8", "#60a5fa"],
  ["#1f2937", "#1f2937", "#f8fafc"],
  ["#dc2626", "#dc2626", "#f87171"],
  ["#ea580c", "#ea580c", "#ea580c"],
])("ink %s is drawn %s on light and %s on dark paper", (stored, onLight, onDark) => {
  expect(resolveInkColor(stored)).toBe(onLight);
  state.paperTemplate = "chalk_green";
  expect(resolveInkColor(stored)).toBe(onDark);
});

test("translucent colours are built from six digits only", () => {
  expect(hexToRgb("#FF1E56")).toBe("255, 30, 86");
  expect(hexToRgb("red")).toBe("255, 38, 84");
});

/**
 * Points 15 degrees apart on a radius of 50; the 25th falls back on the first.
 */
const circle: StrokePoint[] = Array.from({ length: 25 }, (_, i) => ({
  x: 50 * Math.cos((i * Math.PI) / 12),
  y: 50 * Math.sin((i * Math.PI) / 12),
  p: 0.5,
}));

test("all steps of a broad nib wind the same way, so its outline has no holes", () => {
  const areas: number[] = [];
  let corners: [number, number][] = [];
  const finish = (): void => {
    if (corners.length === 0) return;
    expect(corners).toHaveLength(4);
    // The shoelace sum is twice the signed area, and its sign tells which way the quad winds.
    areas.push(
      corners.reduce((sum, [x, y], i) => {
        const [nx, ny] = corners[(i + 1) % corners.length] ?? [0, 0];
        return sum + x * ny - nx * y;
      }, 0),
    );
  };
  const sink: PathSink = {
    moveTo: (x, y) => {
      finish();
      corners = [[x, y]];
    },
    lineTo: (x, y) => corners.push([x, y]),
    quadraticCurveTo: () => {},
  };
  traceFountainNibQuads(sink, circle, true, 2.5);
  // A quad is checked when the next moveTo arrives, so the last one needs this call.
  finish();
  // 24 steps of 13 units, each cut into pieces of at most 3.2.
  expect(areas).toHaveLength(24 * 5);
  expect(new Set(areas.map(Math.sign)).size).toBe(1);
});

test("the followed curve keeps its ends and has no visible corners", () => {
  const curve = followCurve(circle);
  expect(curve[0]).toBe(circle[0]);
  expect(curve.at(-1)).toBe(circle.at(-1));
  for (let i = 2; i < curve.length - 2; i++) {
    const [a, b, c] = curve.slice(i - 1, i + 2);
    if (!a || !b || !c) continue;
    // The difference of two angles can be off by a full turn, which the sine cancels; 0.09 is
    // about 5 degrees.
    const turn = Math.atan2(c.y - b.y, c.x - b.x) - Math.atan2(b.y - a.y, b.x - a.x);
    expect(Math.abs(Math.sin(turn))).toBeLessThan(0.09);
  }
});

test("an upright stylus does not tilt the stroke", () => {
  // The 0.1 is left out as upright: 0.5 and 0.7 average 0.6, where all three would give 0.43.
  // Without penInput the result is 0.
  const points = [0.1, 0.5, 0.7].map((tl, x) => ({ x, y: 0, p: 0.5, tl }));
  const stroke = { id: "s", type: "stroke", color: "", points } as const;
  expect(getStrokeAvgTilt({ ...stroke, points, penInput: true })).toBeCloseTo(0.6);
  expect(getStrokeAvgTilt({ ...stroke, points })).toBe(0);
});
