/*
 * Checks that a wiper's story, taken through the whole generator, yields both arcs bounding the
 * swept pane.
 */
import { expect, it } from "vitest";
import { generateFromProblem } from "../../../generate";

it("draws the arcs of what sweeps over a pane", () => {
  const wiper =
    "Thanh gạt nước OM dài 55 cm quay quanh điểm O, lưỡi gạt NM dài 40 cm với N thuộc OM. Khi thanh gạt quay đến vị trí OP thì góc MOP = 100° và N đến vị trí Q trên OP. Tính diện tích phần kính được quét.";
  const drawn = generateFromProblem(wiper, { mode: "2d" });
  // A failed generation leaves an empty list, so the comparison below fails instead of throwing.
  const arcs = drawn.ok ? drawn.code.split("\n").filter((line) => line.startsWith("cung ")) : [];
  expect(arcs).toEqual(["cung O M P", "cung O N Q"]);
  expect(drawn).not.toHaveProperty("partial");
});
