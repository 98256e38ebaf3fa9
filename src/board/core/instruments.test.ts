/*
 * Checks snapping, hit testing and projection of the ruler and the protractor with points whose
 * results can be worked out by hand. One ruler centred at 450, 360 and one protractor at the
 * origin serve the tests. Projecting a stroke writes its measure into the ruler it is given.
 */
import { expect, test } from "vitest";
import {
  createProtractorState,
  createRulerState,
  detectRulerEdgeSnap,
  hitTestProtractor,
  hitTestRuler,
  nextQuickAngle,
  projectPointAlongRuler,
  rayAngleTo,
  snapAngleRad,
} from "./instruments";

const rad = (degrees: number): number => (degrees * Math.PI) / 180;
const deg = (radians: number): number => Math.round((radians * 1800) / Math.PI) / 10;

const ruler = { ...createRulerState(450, 360), visible: true };
/**
 * The origin is set after the call because the creator takes 0 for a missing coordinate and would
 * give 620 and 430.
 */
const protractor = { ...createProtractorState(0, 0), x: 0, y: 0, visible: true };

test.each([
  [44, 45],
  [-179.5, -180],
  [43, 43],
  [361, 360],
])("turned to %d degrees an instrument stands at %d", (from, to) => {
  // 361 degrees snaps to 0, which equals 360 only modulo 360; adding 0 turns a remainder of -0
  // into the 0 that toBe demands.
  expect(((deg(snapAngleRad(rad(from))) - to) % 360) + 0).toBe(0);
  expect(snapAngleRad(rad(from), true)).toBe(rad(from));
});

test("the badge offers the usual angles in turn", () => {
  const next = (degrees: number): number => deg(nextQuickAngle(rad(degrees)));
  // An angle must lie more than 2 degrees ahead to be next, so 89 passes over 90 and wraps to 0.
  expect([0, 30, 45, 60, 90, 89, 120, 180].map(next)).toEqual([30, 45, 60, 90, 0, 0, 0, 30]);
});

test("a stroke that begins near an edge runs along it, and is measured", () => {
  // In the ruler's frame the point has y -54, 20 from the top edge at -34 and within the reach of
  // 26; the stroke radius of 2 puts the line at -36.
  const edge = detectRulerEdgeSnap(ruler, { x: 300, y: 306 }, 2);
  expect(edge).toMatchObject({ side: "top", edgeY: -36, startLocalX: -150 });
  if (!edge) return;
  expect(projectPointAlongRuler(ruler, edge, { x: 420, y: 100 })).toEqual({ x: 420, y: 324 });
  expect(ruler.activeSnapMeasure).toMatchObject({ startX: -150, endX: -30 });
  expect(projectPointAlongRuler(ruler, edge, { x: 2000, y: 0 }).x).toBe(450 + 320 + 24);
  // After a quarter turn local y runs to the left, so the edge at -36 stands at x 450 + 36 = 486.
  const standing = { ...ruler, angle: Math.PI / 2 };
  const side = detectRulerEdgeSnap(standing, { x: 480, y: 360 }, 2);
  expect(side && projectPointAlongRuler(standing, side, { x: 900, y: 400 }).x).toBeCloseTo(486);
});

test.each([
  ["beyond its end", { x: 450 + 320 + 21, y: 326 }],
  ["too far from its edge", { x: 450, y: 299 }],
])("a stroke %s is free", (_where, point) => {
  expect(detectRulerEdgeSnap(ruler, point)).toBeNull();
});

test("each part of an instrument answers where it is, and a hidden one nowhere", () => {
  const parts = [158, 450, 742, 600, 130].map((x) => hitTestRuler(ruler, { x, y: 360 }));
  expect(parts).toEqual(["rotate-left", "center-badge", "rotate-right", "body", "body"]);
  const tip = { x: 224 * Math.cos(Math.PI / 3), y: -224 * Math.sin(Math.PI / 3) };
  const places = [tip, { x: 186, y: 6 }, { x: -100, y: -50 }, { x: 0, y: 30 }];
  expect(places.map((at) => hitTestProtractor(protractor, at))).toEqual([
    "measure-ray",
    "rotate",
    "body",
    null,
  ]);
  expect(hitTestRuler({ ...ruler, visible: false }, { x: 450, y: 360 })).toBeNull();
  expect(hitTestProtractor({ ...protractor, visible: false }, tip)).toBeNull();
});

test("the measuring ray never goes below the base line", () => {
  // The left end of the base line gives 180, but just below it the angle is negative and is
  // clamped to 0.
  const angles = [
    { x: 0, y: -10 },
    { x: -10, y: 0 },
    { x: -10, y: 5 },
    { x: 10, y: 5 },
  ].map((at) => deg(rayAngleTo(protractor, at)));
  expect(angles).toEqual([90, 180, 0, 0]);
});
