import { expect, test } from "vitest";
import { add, cross, distance, length, sub, type Vec2 } from "../../common/vec2";
import type { Block, ElementOf, Force, LabElement, Trajectory } from "../model";
import { elementsOf } from "../model";
import { createElement, handles, MODS, mover } from "../registry";
import { instantiateTemplate } from "../scene";
import { trajPts } from "./throw";

const template = (mod: string, key: string): LabElement[] =>
  instantiateTemplate(MODS.get(mod)!.tpls.find(([name]) => name === key)!);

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
  const put = (x: number, y: number): number[] => {
    mover(block, scene)(sub({ x, y }, block.p));
    return [block.p.x, block.p.y, block.ang ?? 0].map((value) => Math.round(10 * value) / 10);
  };
  const off = 28 / Math.SQRT2;
  // Above the slope, on the floor, below it, on a lever's bar, and free.
  expect(put(70, -130)).toEqual([100 - off, -100 - off, -45].map((value) => Math.round(10 * value) / 10));
  expect(put(400, -50)).toEqual([400, -28, 0]);
  expect(put(400, 20)).toEqual([400, 28, 0]);
  expect(put(700, -20)).toEqual([700, -31.5, 0]);
  expect(put(400, -54)).toEqual([400, -54, 0]);

  const turn = handles(block, scene)[0]!;
  const angles = [
    sub(block.p, { x: 0, y: 50 }),
    add(block.p, { x: 50, y: 0 }),
    add(block.p, { x: 0, y: 50 }),
  ];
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
  for (const y of [-300, -20, 119, -320]) top.set({ x: 200, y }, { x: 200, y });
  // 440 along and 440 up.
  expect(block.ang).toBe(-45);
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
  const { points, top } = trajPts(drop ? { ...thrown, floor: o.y + drop } : thrown);
  const speed = length(velocity);
  expect(points.at(-1)!.x - o.x).toBeCloseTo(velocity.x * time(speed));
  expect(points.at(-1)!.y - o.y).toBeCloseTo(drop);
  if (velocity.y > 0) expect(o.y - top!.y).toBeCloseTo(velocity.y ** 2 / (2 * (speed / 4)));
  else expect(top).toBeNull();
});

test("the forces on a block go with it", () => {
  const scene = template("co", "nghieng");
  const [block] = elementsOf(scene, "block") as [Block];
  const tails = () => elementsOf(scene, "force").map(({ p }) => sub(p, block.p));
  const before = [block.p, tails(), forces(scene)] as const;
  mover(block, scene)({ x: 30, y: 10 });
  expect(block.p).not.toEqual(before[0]);
  expect(tails()).toEqual(before[1].map(({ x, y }) => ({ x: expect.closeTo(x), y: expect.closeTo(y) })));
  expect([...forces(scene).keys()]).toEqual([...before[2].keys()]);
});

test("the finished scenes are in balance where they show rest", () => {
  const sum = (all: Map<string, Vec2>, ...names: string[]): number =>
    length(names.map((name) => all.get(name)!).reduce(add));
  expect(sum(forces(template("co", "ngang")), "P", "N")).toBeCloseTo(0);
  expect(sum(forces(template("co", "nghieng")), "P", "N", "Fms")).toBeCloseTo(0);
  expect(sum(forces(template("co", "loxo")), "P", "Fđh")).toBeCloseTo(0);

  const scene = template("co", "donbay");
  const [lever] = elementsOf(scene, "lever") as [ElementOf<"lever">];
  const fulcrum = { x: lever.a.x + lever.f! * distance(lever.a, lever.b), y: 0 };
  const torque = elementsOf(scene, "force").map(({ p, q }) => cross(sub(p, fulcrum), sub(q, p)));
  expect(torque[0]! + torque[1]!).toBeCloseTo(0);
});
