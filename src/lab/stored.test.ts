/*
 * Feeds `readElements` hand-made stored scenes and checks what comes back. The first test covers
 * whole elements: dropped, kept, given a new id, or split from the early wired form of a
 * component. The second covers single fields, and the limit on how many elements are read.
 */
import { expect, test } from "vitest";
import { readElements } from "./stored";

test("a stored scene keeps what can be drawn, and what a newer version has put there", () => {
  const p = { x: 0, y: 0 };
  const good = [
    { id: "a", type: "text", p, text: "M", more: 1 },
    { id: "b", type: "newer", at: 5 },
  ];
  // Each fails for its own reason: null is no record, an empty `pts` is no path, a `pts` that is
  // one point is no array, and `[p]` has no x or y. The mirror's b is a proper point, but too far
  // away.
  const bad = [
    null,
    { type: "lens", x: 0, y: 0, h: 50 },
    { type: "mirror", a: p, b: { x: 1e12, y: 0 } },
    { type: "glass", pts: [], n: 1.5 },
    { type: "glass", pts: p, n: 1.5 },
    { type: "dot", p: [p] },
  ];
  // The "newer" element has no kind, so `mend` accepts it before looking at any field.
  expect(readElements({ v: 1, mod: "quang", els: [...bad, ...good] })).toEqual(good);
  // The same object stands in the list twice. The first keeps "a"; the second finds that id taken
  // and gets a fresh one.
  expect(readElements({ els: [good[0], good[0]] })[1]!.id).not.toBe("a");
  expect(readElements("nothing")).toEqual([]);

  // As components were stored at first.
  const [wire, battery] = readElements({
    els: [{ id: "c", type: "comp", kind: "battery", a: { x: 100, y: 0 }, b: p, label: "E" }],
  });
  // The wire's id is random, so only its other fields are compared.
  expect(wire).toMatchObject({ type: "wire", a: { x: 100, y: 0 }, b: p });
  expect(battery).toEqual({
    id: "c",
    type: "comp",
    kind: "battery",
    p: { x: 50, y: 0 },
    ang: 180,
    label: "E",
  });
});

test("a field that holds the wrong thing counts as missing", () => {
  const p = { x: 0, y: 0 };
  const kept = [
    { id: "a", type: "text", p },
    { id: "b", type: "lab", p, kind: "tube" },
    { id: "c", type: "punnett", p, c: 62 },
    // Here these names stand for a point, and for a height that has a sign.
    { id: "d", type: "pulley", c: p },
    { id: "e", type: "object", x: 5, h: -60 },
  ];
  // Paired with `kept` by index. Each wrong field has to vanish without taking its element along.
  const wrong = [
    { text: null, size: "19" },
    { lcolor: 5, s: 1e300, label: {} },
    { rows: ["A"], cols: "A,".repeat(1e4) },
    { r: -5 },
    { lensId: 7 },
  ];
  expect(readElements({ els: kept.map((element, i) => ({ ...element, ...wrong[i] })) })).toEqual(kept);
  expect(readElements({ els: Array(5000).fill(kept[0]) })).toHaveLength(1000);
});
