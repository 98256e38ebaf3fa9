/*
 * Holds the step constructors and the schema to one shape: what the first write, the second must
 * read, and malformed input must fail.
 */
import { expect, it } from "vitest";
import {
  INTENT3D_SCHEMA,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeHullIntent,
  makeLineIntent,
  parseIntent3d,
} from "./intents3d";

const accepts = (intent: unknown) => INTENT3D_SCHEMA.safeParse(intent).success;

it("leaves out what was not given", () => {
  const constraint = { kind: "midpoint", p1: "S", p2: "C" } as const;
  expect(makeAddPoint3dIntent("M", constraint)).toEqual({ op: "add-point-3d", name: "M", constraint });
  // Only undefined is dropped, so an explicit false has to survive.
  expect(makeAddPoint3dIntent("M", constraint, false)).toHaveProperty("visible", false);
  expect(makeLineIntent({ p1: "A", p2: "B" })).toEqual({ op: "line", p1: "A", p2: "B" });
  expect(parseIntent3d({ op: "connect", from: "A", to: "B" })).toEqual(makeConnect3dIntent("A", "B"));
});

// One ASCII letter and up to 27 further characters: 28 pass, 29 fail.
it.each([
  ["A′", true],
  ["A1", true],
  ["mp_ABC", true],
  ["A".repeat(28), true],
  ["A".repeat(29), false],
  ["1A", false],
  ["_x", false],
  ["Đ", false],
  ["", false],
])("takes %s for a name: %s", (name, valid) => {
  expect(accepts({ op: "connect", from: name, to: "B" })).toBe(valid);
});

it("refuses malformed steps", () => {
  const solid = makeHullIntent([..."ABCD"], 3);
  expect(accepts(solid)).toBe(true);
  // Each fault overwrites one field of a solid that passes, so that field alone causes the
  // refusal; two vertices fall short of four.
  for (const fault of [{ vertices: undefined }, { vertices: ["A", "B"] }, { base: "ABC" }])
    expect(accepts({ ...solid, ...fault })).toBe(false);
  expect(accepts({ op: "draw", from: "A", to: "B" })).toBe(false);
});
