import { expect, test } from "vitest";
import { quang } from "../optics/module";
import { readElements } from "../scene";
import { LabSession } from "./session";

const types = ({ scene }: LabSession): string => scene.map(({ type }) => type).join(" ");

test("what is done to a scene can be taken back step by step", () => {
  const session = new LabSession();
  session.load([], "no such module", null);
  expect(session.module).toBe(quang);
  session.start(quang.tpls[0]!);
  session.select(session.scene[1]!);
  session.duplicate();
  expect(session.scene[3]).toMatchObject({ type: "lens", x: 20, y: 20 });
  expect(session.scene[3]!.id).not.toBe("L1");

  // The object stands before the first lens and goes with it.
  session.select(session.scene[1]!);
  session.remove();
  expect(types(session)).toBe("axis lens");
  // A press takes a step that may come to nothing.
  session.snap();
  session.snap();
  const steps = Array.from({ length: 4 }, () => {
    session.undo();
    return types(session);
  });
  expect(steps).toEqual(["axis lens object lens", "axis lens object", "", ""]);
});

test("a stored scene keeps what can be drawn, and what a newer version has put there", () => {
  const p = { x: 0, y: 0 };
  const good = [
    { id: "a", type: "text", p, text: "M", more: 1 },
    { id: "b", type: "newer", at: 5 },
  ];
  const bad = [
    null,
    { type: "lens", x: 0, y: 0, h: 50 },
    { type: "mirror", a: p, b: { x: 1e12, y: 0 } },
    { type: "glass", pts: [], n: 1.5 },
  ];
  expect(readElements({ v: 1, mod: "quang", els: [...bad, ...good] })).toEqual(good);
  expect(readElements({ els: [good[0], good[0]] })[1]!.id).not.toBe("a");
  expect(readElements("nothing")).toEqual([]);

  // As components were stored at first.
  const [wire, battery] = readElements({
    els: [{ id: "c", type: "comp", kind: "battery", a: { x: 100, y: 0 }, b: p, label: "E" }],
  });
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
