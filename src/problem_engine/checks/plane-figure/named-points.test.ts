/*
 * Checks statements against a figure with nothing drawn, so each name that the check reads as a
 * point or line comes back as missing.
 */
import { expect, it } from "vitest";
import { checkNamedPoints2d } from "./named-points";

const EMPTY = { version: 1 as const, points: [], shapes: [] };

it.each([
  ["Kẻ đường cao AH", "A H"],
  ["Gọi điểm M' là trung điểm của AB", "M' A B"],
  ["Cho (O; R), SABC = 5. A. 3 cm", "O"],
  ["Cho (O; 2R), AB = R√3 = 2R, chu vi P, diện tích là S, S = 5", "O A B"],
  ["Lấy P trên cung BC và điểm Q, cắt nhau tại S, tâm T, PR cắt QV", "P B C Q S T R V"],
  ["Vẽ tia Ox", ""],
  ["Vẽ tiếp tuyến xy sao cho góc BAx = 30°", "xy Ax"],
])("%s", (text, names) => {
  // Order counts: points as the text first names them, each once, then lines and rays; an empty
  // list joins to "".
  expect(checkNamedPoints2d(text, EMPTY).join(" ")).toBe(names);
});
