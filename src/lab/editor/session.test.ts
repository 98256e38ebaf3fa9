/*
 * Drives LabSession directly, without panel or canvas, and compares the scenes that come out of
 * its history. One test walks back through undo, one follows a scene left behind from session to
 * session, and one checks what a duplicate leaves untouched. The scenes come from the first
 * template of a module, so the tests lean on the order of its elements.
 */
import { expect, test, vi } from "vitest";
import { nhiet } from "../heat/module";
import { elementsOf } from "../model";
import { quang } from "../optics/module";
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
  // Both snapshots equal the scene as it is, so the first undo skips them and lands before the
  // removal. The third reaches the empty scene from before start, and the fourth finds no history
  // left.
  session.snap();
  const steps = Array.from({ length: 4 }, () => {
    session.undo();
    return types(session);
  });
  expect(steps).toEqual(["axis lens object lens", "axis lens object", "", ""]);
});

test("a scene that was closed without a picture can be taken back, also in the next window", () => {
  const settings = new Map<string, string>();
  vi.stubGlobal("localStorage", {
    getItem: (key: string) => settings.get(key) ?? null,
    setItem: (key: string, text: string) => void settings.set(key, text),
  });
  const session = new LabSession();
  session.load([], "quang", null);
  session.start(quang.tpls[0]!);
  session.drop();
  session.snap();
  // load replaces the history by what was left for this purpose, here nothing, so the undo below
  // has no effect.
  session.load([], "nhiet", null);
  session.undo();
  expect(types(session)).toBe("");
  session.drop();
  // Looked at and closed again, it stays within reach.
  for (let opening = 0; opening < 2; opening++) {
    session.load([], "quang", null);
    // The scene is empty here, but drop also looks through the history, where load put the saved
    // one, and stores it again.
    session.drop();
  }
  // A picture that is edited meanwhile has a scene of its own.
  session.load([], "quang", "picture");
  expect(session.tipMsg).toBe("");
  // This clears what is stored for "picture"; the scene under "quang" survives for the next
  // session.
  session.keep();
  const next = new LabSession();
  next.load([], "quang", null);
  expect(next.tipMsg).toContain("Hoàn tác");
  next.undo();
  expect(types(next)).toBe("axis lens object");
  next.keep();
  next.load([], "quang", null);
  expect(next.tipMsg).toBe("");
});

test("a copy of axes leaves the plots on the first ones", () => {
  const session = new LabSession();
  session.start(nhiet.tpls[0]!);
  session.select(session.scene[0]!);
  // duplicate hands mover a copy of the scene, so the plots in the real one keep their origin.
  session.duplicate();
  const [first, copy] = elementsOf(session.scene, "axes2");
  expect(copy!.o).not.toEqual(first!.o);
  expect(elementsOf(session.scene, "plot").map(({ o }) => o)).toEqual([first!.o, first!.o]);
});
