/*
 * Drags elements about as a user would and checks where they, and what belongs to them, end up.
 * Scenes are put together by hand or built from the templates of the module "co", then changed
 * through `mover`, which shifts an element by a step, and `handles`, which set one point. Thrown
 * paths are checked directly against the formulas of motion. Since y grows downwards, a force of
 * 90° points down and one of -90° points up. Several tests pick elements by their order or label
 * in a template, so changes there can break them.
 */
import { expect, test } from "vitest";
import { toDegrees } from "../../common/number";
import { add, cross, distance, length, sub, type Vec2 } from "../../common/vec2";
import type { Block, ElementOf, Force, LabElement, Trajectory } from "../model";
import { elementsOf } from "../model";
import { createElement, handles, MODS, mover } from "../registry";
import { instantiateTemplate } from "../scene";
import { trajPts } from "./throw";

const template = (mod: string, key: string): LabElement[] =>
  instantiateTemplate(MODS.get(mod)!.tpls.find(([name]) => name === key)!);

/**
 * Keeps only direction and length, as tip minus tail. Forces with the same label overwrite each
 * other, and those without one share the empty key.
 */
const forces = (scene: LabElement[]): Map<string, Vec2> =>
  new Map(elementsOf(scene, "force").map(({ label, p, q }: Force) => [label ?? "", sub(q, p)]));

test("a block rests on what is near it, turned along it", () => {
  const slope: LabElement = {
    id: "s",
    type: "incline",
    pts: [
      { x: 0, y: 0 },
      { x: 200, y: 0 },
      { x: 200, y: -200 },
    ],
  };
  const floor: LabElement = { id: "f", type: "ground", a: { x: 300, y: 0 }, b: { x: 500, y: 0 } };
  const bar: LabElement = { id: "l", type: "lever", a: { x: 600, y: 0 }, b: { x: 800, y: 0 } };
  const block = createElement("block", { x: 0, y: 300 }, [], "m") as Block;
  const scene = [slope, floor, bar, block];
  // The step is the way from the present place to (x, y), so each call aims the middle of the
  // block there, wherever the last call left it.
  const put = (x: number, y: number): number[] => {
    mover(block, scene)(sub({ x, y }, block.p));
    return [block.p.x, block.p.y, block.ang ?? 0].map((value) => Math.round(10 * value) / 10);
  };
  // The new block is 56 high, so its middle rests 28 off a surface. On a slope of 45° that is 28 /
  // √2, about 19.8, both to the left and upwards.
  const off = 28 / Math.SQRT2;
  // Above the slope, on the floor, below it, on a lever's bar, and free.
  expect(put(70, -130)).toEqual([100 - off, -100 - off, -45].map((value) => Math.round(10 * value) / 10));
  expect(put(400, -50)).toEqual([400, -28, 0]);
  expect(put(400, 20)).toEqual([400, 28, 0]);
  // Half the block and half the bar: 28 + 3.5 = 31.5.
  expect(put(700, -20)).toEqual([700, -31.5, 0]);
  // A distance of 54 is exactly 28 + 26, the limit, and no longer catches. The block stays where
  // it was put and keeps its angle of 0.
  expect(put(400, -54)).toEqual([400, -54, 0]);

  const turn = handles(block, scene)[0]!;
  const angles = [
    sub(block.p, { x: 0, y: 50 }),
    add(block.p, { x: 50, y: 0 }),
    add(block.p, { x: 0, y: 50 }),
  ];
  // The handle sits above the block, so up is 0, right 90 and down 180. Left comes out as 270 and
  // is brought back to -90.
  expect(
    [...angles, sub(block.p, { x: 50, y: 0 })].map((to) => {
      turn.set(to, to);
      return block.ang;
    }),
  ).toEqual([0, 90, 180, -90]);
});

test("a block goes with the slope, floor or lever that it stands on", () => {
  const scene = template("co", "nghieng");
  const [slope] = elementsOf(scene, "incline") as [ElementOf<"incline">];
  const [block] = elementsOf(scene, "block") as [Block];
  const top = handles(slope, scene)[2]!;
  // The corner passes an almost flat slope, only 1 up at y = 119, before it goes to -320. The
  // block has to stay on through all of it.
  for (const y of [-300, -20, 119, -320]) top.set({ x: 200, y }, { x: 200, y });
  // 440 along and 440 up.
  expect(block.ang).toBe(-45);
  // The cross product with the unit vector up the slope is the distance from it: 26, half the
  // block's height of 52. The template starts it at 27, and following the slope sets it right.
  expect(cross(sub(block.p, slope.pts[0]!), { x: Math.SQRT1_2, y: -Math.SQRT1_2 })).toBeCloseTo(26);
  // Weight, reaction and friction.
  expect(
    elementsOf(scene, "force").map(({ p, q }) => [p, Math.atan2(q.y - p.y, q.x - p.x) / Math.PI]),
  ).toEqual([0.5, -0.75, -0.25].map((way) => [expect.objectContaining(block.p), expect.closeTo(way)]));

  const before = block.p;
  mover(slope, scene)({ x: 20, y: -40 });
  expect(sub(block.p, before)).toEqual({ x: expect.closeTo(20), y: expect.closeTo(-40) });
  // One that hangs in the air stays there.
  mover(block, scene)({ x: 0, y: -200 });
  const free = block.p;
  mover(slope, scene)({ x: 20, y: 0 });
  expect(block.p).toEqual(free);
});

test("the tail of a force goes to the middle of a body", () => {
  const scene = [
    createElement("block", { x: 0, y: 0 }, [], "m") as Block,
    createElement("force", { x: 200, y: 0 }, [], "F") as Force,
  ];
  const tail = handles(scene[1]!, scene)[0]!;
  const tails = [25, 26].map((x) => {
    tail.set({ x, y: 0 }, { x, y: 0 });
    return tail.get().x;
  });
  expect(tails).toEqual([0, 26]);
});

test.each([
  // Velocity (upwards), how far below the start it lands, and the time until then with g = v/4.
  [{ x: 90, y: 100 }, 0, (v: number) => (2 * 100) / (v / 4)],
  [{ x: 90, y: 0 }, 270, (v: number) => Math.sqrt((2 * 270) / (v / 4))],
  [{ x: 30, y: -40 }, 60, (v: number) => (-40 + Math.sqrt(40 ** 2 + 2 * (v / 4) * 60)) / (v / 4)],
])("thrown with %j it lands %i lower", (velocity, drop, time) => {
  const o = { x: 10, y: 20 };
  const thrown: Trajectory = { id: "t", type: "traj", o, v: { x: o.x + velocity.x, y: o.y - velocity.y } };
  // Without a drop no floor is passed, so the first row also covers the default, landing at the
  // height of the start.
  const { points, top } = trajPts(drop ? { ...thrown, floor: o.y + drop } : thrown);
  const speed = length(velocity);
  expect(points.at(-1)!.x - o.x).toBeCloseTo(velocity.x * time(speed));
  expect(points.at(-1)!.y - o.y).toBeCloseTo(drop);
  if (velocity.y > 0) expect(o.y - top!.y).toBeCloseTo(velocity.y ** 2 / (2 * (speed / 4)));
  else expect(top).toBeNull();
});

// A row gives a title, the template, the kind of element to pull, the steps, and the labels of all
// that should have moved. In the second row m₁ goes 360 to the right from -150, past m₂ at 120,
// which must neither move nor lose its force.
test.each<[string, string, "block" | "incline", [number, number][], string]>([
  ["a body pulled far in one step", "ngang", "block", [[-120, 0]], "m P N F Fms"],
  ["a body that is pulled over another in many drags", "vacham", "block", Array(12).fill([30, 0]), "m₁ v₁"],
  [
    "a body that has been pushed against another",
    "vacham",
    "block",
    [
      [-5, 0],
      [210, 0],
    ],
    "m₁ v₁",
  ],
  // A new slope lies over the body: it is set on the floor, then pushed aside.
  [
    "a slope with a body behind it",
    "ngang",
    "incline",
    [
      [0, -40],
      [250, 0],
    ],
    "",
  ],
])("drags take along what belongs to it: %s", (_, key, type, way, names) => {
  const scene = template("co", key);
  const things = scene.filter((element) => element.type === "block" || element.type === "force");
  const before = things.map(({ p }) => p.x);
  if (type === "incline") scene.push(createElement(type, { x: 0, y: 0 }, [], "new") as LabElement);
  const pulled = scene.find((element) => element.type === type)!;
  // A new mover for each step makes each one a drag of its own, so what belongs to the body is
  // worked out again every time.
  for (const [x, y] of way) mover(pulled, scene)({ x, y });
  const gone = things.filter(({ p }, i) => Math.abs(p.x - before[i]!) > 1);
  // Labels come in scene order, so the expected text follows the order of the template.
  expect(gone.map(({ label }) => label).join(" ")).toBe(names);
});

test("forces turn with their block, also past a wall and by hand; its weight stays upright", () => {
  const scene = template("co", "ngang");
  const [block] = elementsOf(scene, "block") as [Block];
  // Its upright side is on the left, at x = 100.
  scene.push(createElement("incline", { x: 300, y: -40 }, [], "new") as LabElement);
  const ways = () =>
    Array.from(forces(scene).values(), ({ x, y }) => Math.round(toDegrees(Math.atan2(y, x))));
  const drag = mover(block, scene);
  // One drag of 300 right and 120 up takes the block past the upright side and onto the slope of
  // 29.9°. The weight stays at 90 while the other three turn by 30.
  for (let step = 0; step < 15; step++) drag({ x: 20, y: -8 });
  expect([block.ang, ways()]).toEqual([29.9, [90, -60, 30, -150]]);
  // Lifted off in the same drag, it is as it was.
  drag({ x: 0, y: -200 });
  expect(ways()).toEqual([90, -90, 0, 180]);
  drag({ x: 0, y: 200 });
  const turn = handles(block, scene)[0]!;
  const to = add(block.p, { x: 50, y: 0 });
  turn.set(to, to);
  expect(ways()).toEqual([90, 0, 90, -90]);
  // The third force starts on the right side, 45 from the middle. After a quarter turn that side
  // is below.
  const side = sub(elementsOf(scene, "force")[2]!.p, block.p);
  expect([side.x, side.y]).toEqual([expect.closeTo(0), expect.closeTo(45)]);

  // Under the ceiling its rope points down, but is no weight.
  const pulley = template("co", "rongroc");
  const [lifted] = elementsOf(pulley, "block") as [Block];
  // Moved up by 260, the middle lies at -190, so the upper side touches the ceiling at -220. The
  // block then counts as upside down and its rope turns to point down. On the way back it has to
  // turn up again, to the -80 of the template, and not be kept upright as a weight.
  for (const y of [-260, 260]) mover(lifted, pulley)({ x: 0, y });
  expect(forces(pulley).get("T")!.y).toBe(-80);
});

test("the finished scenes are in balance where they show rest", () => {
  const sum = (all: Map<string, Vec2>, ...names: string[]): number =>
    length(names.map((name) => all.get(name)!).reduce(add));
  // Only the upright pair is summed: F with 115 and Fms with 85 do not cancel.
  expect(sum(forces(template("co", "ngang")), "P", "N")).toBeCloseTo(0);
  expect(sum(forces(template("co", "nghieng")), "P", "N", "Fms")).toBeCloseTo(0);
  expect(sum(forces(template("co", "loxo")), "P", "Fđh")).toBeCloseTo(0);

  const scene = template("co", "donbay");
  const [lever] = elementsOf(scene, "lever") as [ElementOf<"lever">];
  const fulcrum = { x: lever.a.x + lever.f! * distance(lever.a, lever.b), y: 0 };
  // Arm cross force gives a signed torque, so the two sides cancel: 166 * 110 on the left against
  // 254 * 71.9 on the right.
  const torque = elementsOf(scene, "force").map(({ p, q }) => cross(sub(p, fulcrum), sub(q, p)));
  expect(torque[0]! + torque[1]!).toBeCloseTo(0);
});
