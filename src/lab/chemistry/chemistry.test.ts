/*
 * Checks the chemistry templates, the snapping and sizing of glassware, and how bonds attach to
 * atoms and rings. Scenes come from a template or are written out by hand, are changed through
 * `mover` and `handles`, and are then read back, since both change the elements in place. Drawings
 * are compared as the text of the calls that `recorder` has kept. Many expected numbers rest on
 * the sizes, clamp height and grip in glassware.ts and have to change with them.
 */
import { expect, test } from "vitest";
import { recorder } from "../../common/testing";
import { distance } from "../../common/vec2";
import { elementsOf, type Glassware, type LabElement, type Point, type Scene } from "../model";
import { handles, mover } from "../registry";
import { drawScene, instantiateTemplate } from "../scene";
import { levelOf, sizeOf } from "./glassware";
import { hoa_ct, hoa_tn } from "./modules";
import { electronsOf } from "./shells";

/**
 * Looks the key up in both modules, the first match winning. A key that neither has is not caught
 * here, because the `!` only quiets the type checker.
 */
const template = (key: string): Scene =>
  instantiateTemplate([...hoa_tn.tpls, ...hoa_ct.tpls].find(([name]) => name === key)!);

/** Atoms on one side of an equation: "2H2 + O2" has 4 H and 2 O. */
function atomsIn(side: string): Map<string, number> {
  const atoms = new Map<string, number>();
  for (const term of side.split("+")) {
    // Splits "2H2" into the factor "2" and the formula "H2"; an empty factor or count stands for 1
    // below. Only plain digits are understood, not small ones such as ₂.
    const [, times, formula] = /^\s*(\d*)(\w+)/.exec(term)!;
    for (const [, symbol, count] of formula!.matchAll(/([A-Z][a-z]?)(\d*)/g))
      atoms.set(symbol!, (atoms.get(symbol!) ?? 0) + Number(times || 1) * Number(count || 1));
  }
  return atoms;
}

test("the equations are balanced, and atoms have as many electrons as protons", () => {
  const sides = elementsOf(template("pthh"), "text").map(({ text }) => atomsIn(text));
  // Two equations, each as a left side followed by its right side, so the order of the texts in
  // the template matters.
  expect(sides).toHaveLength(4);
  expect(sides[0]).toEqual(sides[1]);
  expect(sides[2]).toEqual(sides[3]);
  for (const model of elementsOf(template("nguyentu"), "atommodel"))
    expect(electronsOf(model).reduce((sum, count) => sum + count)).toBe(Number.parseInt(model.z!, 10));
  // A shell that is not a number counts as 0, so that the sum does not become NaN.
  expect(electronsOf({ id: "", type: "atommodel", p: { x: 0, y: 0 }, shells: "2, 8, x" })).toEqual([2, 8, 0]);
});

/**
 * The id is the kind, so a scene can hold only one item of each kind without a clash of ids.
 */
const ware = (kind: string, p: Point, more: Partial<Glassware> = {}): Glassware => ({
  id: kind,
  type: "lab",
  kind,
  p,
  ...more,
});

// The clamp's jaw is at (30, -160). An upright tube is held at 0.72 of its 120, so its base comes
// to -73.6. Upside down, p is the upper end and the grip lies 0.28 of the height below it, which
// gives -193.6. The beaker is caught 20 to the side of the flame but not 40.
test.each<[string, Glassware, Point]>([
  ["hangs in a clamp", ware("tube", { x: 50, y: -40 }), { x: 30, y: -160 + 0.72 * 120 }],
  [
    "hangs there upside down",
    ware("tube", { x: 50, y: -200 }, { flip: true }),
    { x: 30, y: -160 - 0.28 * 120 },
  ],
  ["stands on a flame", ware("beaker", { x: 320, y: -80 }), { x: 300, y: -102 }],
  ["is free elsewhere", ware("beaker", { x: 340, y: -80 }), { x: 340, y: -80 }],
  ["carries the others", ware("basin", { x: 320, y: -80 }), { x: 320, y: -80 }],
])("glassware %s", (_, item, place) => {
  const at = item.p;
  const scene = [ware("stand", { x: 0, y: 0 }), ware("burner", { x: 300, y: 0 }), item];
  // Starts far from stand and burner, so that nothing is caught before the move. `at` still holds
  // the old point, because p is replaced and not changed.
  item.p = { x: 600, y: 600 };
  const move = mover(item, scene);
  move({ x: at.x - 600, y: at.y - 600 });
  expect(item.p.x).toBeCloseTo(place.x);
  expect(item.p.y).toBeCloseTo(place.y);
  // And comes off again.
  move({ x: 600 - at.x, y: 600 - at.y });
  // Holds only if the mover adds steps to the unsnapped place; from the snapped one, the jump to
  // the clamp would remain as an offset.
  expect(item.p).toEqual({ x: 600, y: 600 });
});

test("glassware becomes as high as it is pulled, however many steps that takes", () => {
  const beaker = ware("beaker", { x: 0, y: 0 }, { s: 2 });
  const [, size] = handles(beaker, [beaker]);
  const start = size!.get();
  // Each pull is measured from the start, not from the last step: 2 × 1.2 is 2.4, whereas
  // multiplying all the steps would give about 4.1. The repeated 1.2 shows that a handle held
  // still changes nothing.
  for (const part of [1.1, 1.3, 1.2, 1.2]) {
    const to = { x: start.x, y: part * start.y };
    size!.set(to, to);
  }
  expect(beaker.s).toBeCloseTo(2.4);
  expect(size!.get().y).toBeCloseTo(1.2 * start.y);
});

test("gas is collected over water: the mouth under the surface, the gas on top", () => {
  const scene = template("thukhi");
  const [basin, tube] = [
    elementsOf(scene, "lab").find(({ kind }) => kind === "basin")!,
    elementsOf(scene, "lab").find(({ flip }) => flip)!,
  ];
  // The tube is turned over, so its mouth lies below p by its height. As y grows downwards, a
  // greater y than the water's surface means under water.
  const mouth = tube.p.y + sizeOf(tube).h;
  expect(mouth).toBeGreaterThan(basin.p.y - 70 * levelOf(basin));
  const outlet = elementsOf(scene, "pipe")[0]!.pts.at(-1)!;
  expect([outlet.x, outlet.y < mouth && outlet.y > tube.p.y]).toEqual([tube.p.x, true]);

  // Drawn with its base at 0 and its mouth at -120, so the water begins there.
  const { surface, calls } = recorder();
  drawScene(surface, [{ ...tube, liquid: 0.25 }]);
  // A quarter of 120 is 30, so the water reaches from the mouth at -120 to -90. The numbers are
  // those before the shift and scaling of the item.
  expect(calls).toContain("fillRect -130 -90 260 -30");
});

test("the ends of a bond go to an atom or the corner of a ring, and leave its letters free", () => {
  const scene: LabElement[] = [
    { id: "a", type: "atom", p: { x: 0, y: 0 }, sym: "H3C" },
    { id: "b", type: "atom", p: { x: 100, y: 0 }, sym: "CH3" },
    { id: "r", type: "benzene", p: { x: 0, y: 200 }, r: 60 },
    { id: "-", type: "bond", a: { x: 50, y: 50 }, b: { x: 60, y: 60 } },
  ];
  const [bond] = elementsOf(scene, "bond");
  const [a, b] = handles(bond!, scene);
  a!.set({ x: 20, y: 10 }, { x: 18, y: 12 });
  b!.set({ x: 120, y: -10 }, { x: 118, y: -12 });
  expect(bond).toMatchObject({ a: { x: 0, y: 0 }, b: { x: 100, y: 0 } });

  // Letters are 8 wide here: each C stands on its place, with half of it towards the other.
  const { surface, calls } = recorder();
  // The ring is left out, so that the only lineTo calls are the bond's.
  drawScene(surface, scene.slice(0, 2).concat(bond!));
  // Half a C is 4 wide and another 4 stay free, so the line runs from 8 to 92 instead of from 0 to
  // 100.
  expect(calls.filter((call) => call.startsWith("lineTo"))).toEqual(["lineTo 8 0", "lineTo 92 0"]);
  const written = calls
    .filter((call) => call.startsWith("fillText"))
    .map((call) => call.split(" ").slice(1, 3));
  expect(written).toEqual([
    ["H", "-20"],
    ["3", "-12"],
    ["C", "-4"],
    ["CH", "96"],
    ["3", "112"],
  ]);

  // The ring's top corner is at 200 - 60 = 140. From 10 away the end jumps to it; from 40 away, as
  // tried next, it stays where it was put.
  b!.set({ x: 0, y: 130 }, { x: 2, y: 131 });
  expect(distance(bond!.b, { x: 0, y: 140 })).toBeCloseTo(0);
  b!.set({ x: 0, y: 100 }, { x: 2, y: 101 });
  expect(bond!.b).toEqual({ x: 0, y: 100 });
});
