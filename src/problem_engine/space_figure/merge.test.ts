/*
 * Checks which segments merging adds on its own: one under a midpoint is drawn unless something
 * already shows it, and a named line is taken once.
 */
import { expect, it } from "vitest";
import { makeAddPoint3dIntent, makeLineIntent, makeSolidIntent } from "../space_model/intents3d";
import { mergeIntents3d } from "./merge";

/**
 * The apex stands over corner A, not over a centre of the base, so merging adds no height: O in
 * the diagonal case brings AC alone, without SO.
 */
const pyramid = makeSolidIntent({
  flavor: "pyramid",
  baseLabels: ["A", "B", "C", "D"],
  apex: "S",
  refine: { apexFoot: "A" },
});
const middle = (name: string, p1: string, p2: string, visible?: boolean) =>
  makeAddPoint3dIntent(name, { kind: "midpoint", p1, p2 }, visible);

it.each([
  ["an edge", [middle("M", "S", "C")], []],
  ["a diagonal", [middle("O", "A", "C")], ["AC"]],
  ["a part of a diagonal", [middle("O", "A", "C"), middle("I", "A", "O")], ["AC"]],
  [
    "a segment between other points",
    [middle("M", "S", "A"), middle("N", "B", "C"), middle("I", "M", "N")],
    ["MN"],
  ],
  ["a segment to a hidden point", [middle("H", "A", "C", false), middle("I", "S", "H")], []],
])("draws the segment of a midpoint: %s", (_, points, drawn) => {
  const steps = mergeIntents3d([{ intents: [pyramid, ...points] }]);
  expect(steps.flatMap((step) => (step.op === "connect" ? [step.from + step.to] : []))).toEqual(drawn);
});

it("draws a named line once", () => {
  // The two steps differ in p2, so comparing whole steps would keep both; the shared name d is
  // what drops the second.
  const line = (p2: string) => makeLineIntent({ name: "d", kind: "line", p1: "A", p2 });
  expect(mergeIntents3d([{ intents: [line("B")] }, { intents: [line("C")] }])).toEqual([line("B")]);
});
