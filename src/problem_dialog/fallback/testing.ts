/** For the tests of the solvers: a result as the places and lines of its compiled figure. */
import { expect } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import type { FallbackResult } from "./result";

interface Drawing {
  /** "1 2" for a point of the plane; "–" for a name that has none. */
  readonly at: (name: string) => string;
  readonly lines: readonly string[];
  readonly names: readonly string[];
}

const REFUSED: Drawing = { at: () => "–", lines: [], names: [] };

/** The figure, which must compile; an empty one for a refusal. */
export function drawingOf(result: FallbackResult): Drawing {
  if (!result.ok) return REFUSED;
  const { pts, errs, order, is3d } = compileFigureCode(result.code);
  expect(errs).toEqual([]);
  const round = (value: number) => Math.round(value * 100) / 100 + 0;
  const at = (name: string) =>
    pts
      .get(name)
      ?.slice(0, is3d ? 3 : 2)
      .map(round)
      .join(" ") ?? "–";
  return { at, lines: result.code.split("\n"), names: order.filter((name) => !name.startsWith("_")) };
}

/** "A 1 2, B –, truc2d 7": the places of points, and lines of the code that must stand there. */
export function expectDrawing(result: FallbackResult, expected: string): void {
  const { at, lines } = drawingOf(result);
  const seen = expected.split(", ").map((item) => {
    const [name = ""] = item.split(" ");
    if (/^(?:[A-Z]['\d]?|_\w+)$/.test(name)) return `${name} ${at(name)}`;
    return lines.includes(item) ? item : `no ${item}`;
  });
  expect(seen.join(", ")).toBe(expected);
}
