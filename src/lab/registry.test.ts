/** Walks through everything that the lab knows, so that a new kind, module or template is tested by being there. */

import { describe, expect, test, vi } from "vitest";
import { recorder } from "../common/testing";
import type { LabKindHandlers } from "./kind";
import type { LabElement, Point, Scene } from "./model";
import { createElement, handles, hitEl, KINDS, kindOf, MODS, mover } from "./registry";
import { copyOf, drawScene, instantiateTemplate } from "./scene";
import { readElements } from "./stored";

const MIDDLE = { x: 40, y: 20 };
/**
 * Stands in each scene that `create` makes, since a kind may look at the scene and refuse. It is
 * copied there, so changes in one test don't reach the next.
 */
const LENS: LabElement = { id: "L", type: "lens", x: 0, y: 0, h: 110, f: 100 };

const kinds = Object.entries(KINDS) as unknown as [string, LabKindHandlers<LabElement>][];
/**
 * One pair for each palette key, so a kind with several keys is tested once for each of them.
 */
const creations = kinds.flatMap(([type, kind]) =>
  Object.keys(kind.create).map((key) => [key, type] as const),
);

function create(key: string): { element: LabElement; scene: Scene } {
  const scene: LabElement[] = [{ ...LENS }];
  const element = createElement(key, MIDDLE, scene, "new");
  // Null means that no kind has the key, a string is the reason for a refusal; both fail the test
  // with the key in the message.
  if (!element || typeof element === "string") throw new Error(`${key}: ${element}`);
  scene.push(element);
  return { element, scene };
}

/** Draws on a surface that refuses places that are no numbers. */
function draw(element: LabElement, scene: Scene): string {
  const { surface, calls } = recorder();
  // Goes straight to the kind, because `drawScene` reports a failing element to the console and
  // carries on, which would hide the error here.
  kindOf(element)?.draw(surface, element, scene);
  return calls.join("\n");
}

test("palette keys are told apart", () => {
  const keys = creations.map(([key]) => key);
  // `createElement` takes the first kind that has the key, so a second one with the same key could
  // never be made.
  expect(keys).toEqual([...new Set(keys)]);
});

describe.each(creations)("%s", (key, type) => {
  test("is made, drawn and read again from a picture", () => {
    const { element, scene } = create(key);
    expect(element).toMatchObject({ type, id: "new" });
    draw(element, scene);
    // A field that gets lost or altered on reading shows up as a difference here.
    expect(readElements({ els: copyOf([element]) })).toEqual(copyOf([element]));
  });

  test("can be taken somewhere, moved and changed by its handles", () => {
    const { element, scene } = create(key);
    const before = JSON.stringify(element);
    const places: Point[] = handles(element, scene).map(({ get }) => get());
    if (places.length) {
      // Places from -480 to 480 in steps of 8, for kinds that can't be hit at their own handles.
      // One hit anywhere is enough.
      const grid = Array.from({ length: 121 * 121 }, (_, i) => ({
        x: (i % 121) * 8 - 480,
        y: Math.floor(i / 121) * 8 - 480,
      }));
      expect([...places, ...grid].some((at) => hitEl(element, at, scene))).toBe(true);
    }
    mover(element, scene)({ x: 20, y: 200 });
    if (places.length) expect(JSON.stringify(element)).not.toBe(before);
    const keys = handles(element, scene).map((handle) => handle.key);
    expect(keys).toEqual([...new Set(keys)]);
    // The handles work on one element in turn, each from what the one before left. Both calls of
    // `set` belong to one drag, which begins with the first.
    for (const handle of handles(element, scene)) {
      const { x, y } = handle.get();
      handle.set({ x: x + 30, y: y - 20 }, { x: x + 31, y: y - 19 });
      draw(element, scene);
      // The other end of everything: a size of nothing.
      handle.set(MIDDLE, MIDDLE);
      draw(element, scene);
    }
  });

  test("keeps what the panel shows, and whatever is typed can be read again", () => {
    const { element, scene } = create(key);
    for (const field of kindOf(element)!.fields) {
      if (field.form === "note") field.text(element, scene);
      else if (field.form === "button") field.press(element, scene);
      else if (field.form === "number") {
        field.set(element, 3, scene);
        // The value may have been limited on the way in. What is shown must then survive being
        // typed again.
        const shown = field.get(element, scene);
        field.set(element, shown, scene);
        expect(field.get(element, scene)).toBeCloseTo(shown);
        // Far too large, far too small and zero: whatever the field makes of them must be
        // something that `readElements` takes unchanged.
        for (const typed of [1e9, -1e9, 0]) {
          field.set(element, typed, scene);
          expect(readElements({ els: [element] })).toEqual(copyOf([element]));
        }
      } else if (field.form === "tick") {
        for (const on of [true, false]) {
          field.set(element, on, scene);
          expect(field.get(element, scene)).toBe(on);
        }
      } else {
        // The one string serves as a colour and as a text.
        const options = field.form === "choice" ? field.options.map(([value]) => value) : ["#123456"];
        for (const value of options) {
          field.set(element, value, scene);
          expect(field.get(element, scene)).toBe(value);
        }
        if (field.form === "text") field.set(element, "", scene);
      }
      // Drawn with the last value tried, such as 0 or an empty text, and on top of what the
      // earlier fields left.
      draw(element, scene);
    }
  });
});

describe.each([...MODS])("%s", (_, module) => {
  test("offers what there is", () => {
    for (const [key] of module.add) expect(() => create(key)).not.toThrow();
    const keys = module.tpls.map(([key]) => key);
    expect(keys).toEqual([...new Set(keys)]);
  });

  test.each(module.tpls.map((template) => [template[1], template] as const))("%s", (_name, template) => {
    const scene = instantiateTemplate(template);
    for (const element of scene) {
      // Has to come before drawing, since `draw` passes over an element of unknown type without a
      // word.
      expect(kindOf(element), element.type).toBeDefined();
      draw(element, scene);
    }
    expect(readElements({ els: scene })).toEqual(copyOf(scene));
  });
});

test("an element that can't be drawn neither takes the others with it nor upsets their order", () => {
  const { surface, texts } = recorder();
  // No kind has this type, so it is skipped silently, unlike the glass without points, whose
  // drawing fails.
  const newer = { id: "y", type: "newer" } as unknown as LabElement;
  const report = vi.spyOn(console, "error").mockReturnValue();
  const broken = { id: "x", type: "glass", n: 1.5 } as unknown as LabElement;
  const point: LabElement = { id: "p", type: "point", p: MIDDLE, label: "S" };
  drawScene(surface, [broken, { id: "t", type: "text", p: MIDDLE, text: "M" }, newer, point]);
  // The point comes after the text in the scene but is drawn before it: the order goes by type,
  // and the two bad elements don't disturb it.
  expect(texts.map(({ text }) => text)).toEqual(["S", "M"]);
  expect(report).toHaveBeenCalledOnce();
});
