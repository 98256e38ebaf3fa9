/*
 * Tests plots from the outside: the curve by the calls that drawing makes on a recording surface,
 * and the tie between axes and plots by dragging them. No drawing is compared as an image; the
 * recorded text is turned back into points.
 */
import { expect, test } from "vitest";
import { recorder } from "../../common/testing";
import type { Axes, LabElement, Plot } from "../model";
import { createElement, handles, mover } from "../registry";
import { drawScene } from "../scene";

const plot = (more: Partial<Plot>): Plot => ({
  id: "p",
  type: "plot",
  o: { x: 0, y: 0 },
  sx: 10,
  sy: 10,
  ...more,
});

/** The pieces of the curve as it is drawn. */
function pieces(element: Plot, scene: LabElement[] = []): [x: number, y: number][][] {
  const { surface, calls } = recorder();
  drawScene(surface, [...scene, element], [element]);
  // Drops what comes before the first path and that path itself, which is no piece of the curve.
  // Each later `beginPath` counts as one piece, so further paths in the drawing of a plot would
  // change the counts below.
  const paths = calls.join("\n").split("beginPath").slice(2);
  // Only `lineTo` is read, so the point where a piece starts is missing from its list.
  return paths.map((path) =>
    Array.from(path.matchAll(/lineTo (\S+) (\S+)/g), ([, x, y]) => [Number(x), Number(y)] as const).map(
      ([x, y]) => [x, y],
    ),
  );
}

test("a plot goes through the points of its function, in as many pieces as it has", () => {
  const [curve] = pieces(plot({ expr: "x^2", xa: 0, xb: 3 }));
  expect(curve!.at(-1)).toEqual([30, -90]);
  // With 10 units to 1 on both axes and y growing downwards, x² becomes y = -x²/10 on the surface;
  // x = 3 lands at (30, -90).
  expect(Math.max(...curve!.map(([x, y]) => Math.abs(y + x ** 2 / 10)))).toBeLessThan(0.05);
  expect(pieces(plot({ expr: "1/x", xa: -1.3, xb: 2 }))).toHaveLength(2);
  // A formula that can't be read draws no curve and doesn't throw.
  expect(pieces(plot({ expr: "2*(x", xa: 0, xb: 2 }))).toEqual([]);
});

test("axes take along what is plotted on them", () => {
  const axes = createElement("axes2", { x: 0, y: 0 }, [], "a") as Axes;
  const own = createElement("plot", { x: 0, y: 0 }, [axes], "b") as Plot;
  const other = plot({ o: { x: 50, y: 50 } });
  const scene = [axes, own, other];
  expect(own.o).toEqual(axes.o);
  mover(axes, scene)({ x: 20, y: 0 });
  // Brings the axes back to the origin by their handle. The plot ends there as well only if the
  // drag and the handle treat it alike.
  handles(axes, scene)[0]!.set({ x: 0, y: 0 }, { x: 0, y: 0 });
  expect([own.o, other.o]).toEqual([
    { x: 0, y: 0 },
    { x: 50, y: 50 },
  ]);
  // Moved by itself, the plot leaves the axes behind and no longer shares their origin.
  mover(own, scene)({ x: 10, y: 0 });
  expect(axes.o).toEqual({ x: 0, y: 0 });
  // Not what they only pass.
  const drag = mover(axes, scene);
  // The first step puts the axes exactly on the origin of `other`. The second must not pick it up,
  // so what goes along has to be settled when the drag begins.
  for (let step = 0; step < 2; step++) drag({ x: 50, y: 50 });
  expect([own.o.x, other.o.x]).toEqual([10, 50]);
});
