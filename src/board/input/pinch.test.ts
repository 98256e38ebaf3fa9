/*
 * Checks the pinch arithmetic on plain numbers: one finger pair starts a pinch, a second moves it,
 * and the resulting view or dead-zone answer is compared.
 */
import { beforeEach, expect, test } from "vitest";
import { setLayoutMetrics } from "../core/layout-metrics";
import { fingerPair, leavesDeadZone, pinchedView, startPinch } from "./pinch";

const VIEW = 1200;

beforeEach(() => setLayoutMetrics({ w: VIEW, h: 800 }));

const pair = (x: number, y: number, apart: number) =>
  fingerPair({ x: x - apart / 2, y }, { x: x + apart / 2, y });

test("the place between the fingers stays between them", () => {
  const zoom = 1.5;
  const panX = (VIEW - 900 * zoom) / 2;
  // The held point becomes (450, 400): (600 + 75) / 1.5 and (300 + 300) / 1.5.
  const pinch = startPinch(pair(600, 300, 100), zoom, { panX, panY: -200 * zoom });
  const view = pinchedView(pinch, pair(650, 340, 160), VIEW);
  expect(view.zoom).toBeCloseTo(2.4);
  expect((pinch.held.y - view.scrollY) * view.zoom).toBeCloseTo(340);
  const shownX = (VIEW - 900 * view.zoom) / 2 + view.panXOffset + pinch.held.x * view.zoom;
  expect(shownX).toBeCloseTo(650);
});

test("fingers zoom up to 3.5, and a page that fits the view stays in its middle", () => {
  const pinch = startPinch(pair(600, 300, 100), 1.5, { panX: 0, panY: 0 });
  expect(pinchedView(pinch, pair(600, 300, 300), VIEW).zoom).toBe(3.5);
  // Half the distance gives 1.5 * 0.5 = 0.75, so the page is narrower than the view and the
  // sideways move is dropped.
  expect(pinchedView(pinch, pair(700, 300, 50), VIEW)).toMatchObject({ zoom: 0.75, panXOffset: 0 });
});

test("fingers that hardly move leave the view alone", () => {
  const pinch = startPinch(pair(600, 300, 100), 1, { panX: 0, panY: 0 });
  // The middle moves about 4.2 pixels and the distance by 5, both under 6; exactly 6 already
  // counts.
  expect(leavesDeadZone(pinch, pair(603, 303, 105))).toBe(false);
  expect(leavesDeadZone(pinch, pair(600, 300, 106))).toBe(true);
  expect(leavesDeadZone(pinch, pair(606, 300, 100))).toBe(true);
});
