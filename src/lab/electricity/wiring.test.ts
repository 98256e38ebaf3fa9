/*
 * Checks the wiring rules through the same `createElement`, `mover` and `handles` that the
 * registry offers, and `junctions` directly. Scenes are plain arrays that the helpers fill, and
 * the elements in them are changed in place. Many coordinates lie just inside or just outside a
 * reach set in `wiring.ts`, so a change of those constants shows up here.
 */
import { expect, test } from "vitest";
import type { LabElement, Point } from "../model";
import { createElement, handles, mover } from "../registry";
import { junctions } from "./wiring";

const wire = (x1: number, y1: number, x2: number, y2: number): LabElement => ({
  id: `${[x1, y1, x2, y2]}`,
  type: "wire",
  a: { x: x1, y: y1 },
  b: { x: x2, y: y2 },
});

/**
 * Makes the symbol against the wires already in `scene`, and only then adds it. The check narrows
 * the result to a component, so that tests can read `p`, `ang` and `onWire`.
 */
const battery = (at: Point, scene: LabElement[] = []) => {
  const made = createElement("c:battery", at, scene, "E");
  if (!made || typeof made === "string" || made.type !== "comp") throw new Error("no battery");
  scene.push(made);
  return made;
};

test("a symbol settles on a wire near it, slides along it and leaves it", () => {
  // The symbol is put 21 from the wire, just within the reach of 22.
  expect(battery({ x: 30, y: 21 }, [wire(-100, 0, 100, 0)])).toMatchObject({
    p: { x: 30, y: 0 },
    ang: 0,
    onWire: true,
  });
  // Plus is on the left and on top, whichever way the wire was drawn.
  expect(battery({ x: 0, y: 0 }, [wire(100, 0, -100, 0)]).ang).toBeCloseTo(0);
  expect(battery({ x: 0, y: 0 }, [wire(0, 100, 0, -100)]).ang).toBeCloseTo(90);

  const scene = [wire(0, -100, 0, 100)];
  const symbol = battery({ x: 10, y: 0 }, scene);
  const drag = mover(symbol, scene);
  // Steps, not places. They add up from the wire at x = 0 without the snapping: 10, then 22, then
  // 21. At 22 the symbol is off the wire, and at 21 it is back on.
  const way = [
    [10, 50],
    [12, 0],
    [-1, 0],
  ].map(([x, y]) => {
    drag({ x: x!, y: y! });
    // Copies the place, since the next step moves the same symbol on.
    return { ...symbol.p, onWire: symbol.onWire };
  });
  expect(way).toEqual([
    { x: 0, y: 50, onWire: true },
    { x: 22, y: 50, onWire: false },
    { x: 0, y: 50, onWire: true },
  ]);
});

// Each row has a name, where the pointer is and where the end must come to rest. At [205, 40]
// levelling would lead to (200, 0), about 40 from the pointer and so beyond the reach of 14; the
// end stays at (200, 40). At [-195, 8] the level line meets the slanted wire at (-200, 0), only
// about 9 away, and that point is taken.
test.each([
  ["the end of another", [190, 95], [200, 100]],
  ["a point", [-92, 92], [-100, 100]],
  ["a terminal", [10, 205], [6, 200]],
  ["the middle of a wire", [205, 40], [200, 40]],
  ["the grid", [-52, 154], [-50, 150]],
  ["level, when it nearly is", [98, 12], [100, 0]],
  ["no nearer to level at 20 degrees", [100, 37], [100, 40]],
  // Not off the wire that it has reached.
  ["a wire that runs level too", [100, -27], [100, -30]],
  ["straight to a slanted wire", [-195, 8], [-200, 0]],
])("a wire ends on %s", (_, [x, y], [endX, endY]) => {
  const own = wire(0, 0, 30, 30);
  const scene: LabElement[] = [
    own,
    wire(200, 100, 200, -20),
    { id: "A", type: "dot", p: { x: -100, y: 100 } },
    wire(60, -30, 140, -30),
    wire(-180, 20, -220, -20),
  ];
  battery({ x: 0, y: 200 }, scene);
  const at = { x: x!, y: y! };
  handles(own, scene)[1]!.set(at, at);
  // Moving one end leaves the other where it was.
  expect(own).toMatchObject({ a: { x: 0, y: 0 } });
  const end = handles(own, scene)[1]!.get();
  // A meeting point is calculated with fractions, so it is compared in whole units.
  expect([Math.round(end.x), Math.round(end.y)]).toEqual([endX, endY]);
});

test("dots stand where wires branch", () => {
  const corner = [wire(0, 0, 100, 0), wire(0, 0, 0, 100)];
  // Each wire that ends at a place counts 1 and each that runs through counts 2, and a dot takes
  // 3. A corner has only 2.
  expect(junctions(corner)).toEqual([]);
  expect(junctions([...corner, wire(0, 0, -50, 0)])).toEqual([{ x: 0, y: 0 }]);
  // The end lies 1 off the level wire, within the tolerance of 1.5: 2 for that wire and 1 for its
  // own make 3. The dot goes to the end itself, not onto the level wire.
  expect(junctions([wire(0, 0, 100, 0), wire(50, 1, 50, 100)])).toEqual([{ x: 50, y: 1 }]);
  // They only cross.
  expect(junctions([wire(0, 0, 100, 0), wire(50, -50, 50, 50)])).toEqual([]);
  // The point is 2 away from the branch, and any within 3 takes the place of the automatic dot.
  const named: LabElement = { id: "A", type: "dot", p: { x: 50, y: 2 } };
  expect(junctions([wire(0, 0, 100, 0), wire(50, 0, 50, 100), named])).toEqual([]);
});
