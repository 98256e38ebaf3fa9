/*
 * Renders graphs onto a recording surface and compares the texts, dots and strokes that arrive
 * there, mostly at exact canvas positions. Each graph test goes through draw, which sorts the
 * recorded strokes into curves and straight lines. Integral values are checked apart from the
 * drawing, by formatting what the cached computation returns. Path2D has to be stubbed before the
 * first graph is rendered.
 */
import { describe, expect, test, vi } from "vitest";
import { type Recorder, recorder } from "../common/testing";
import { compileFunction } from "./function";
import { fmtVal, getIntegralDataCached } from "./graph-integral";
import { renderGraph } from "./graph-render";
import type { DrawableGraph, GraphFunction } from "./graph-types";

class TestPath {
  points: [number, number][] = [];
  lineTo(x: number, y: number): void {
    this.points.push([x, y]);
  }
}
vi.stubGlobal("Path2D", TestPath);

/**
 * The width is what tells curves from other strokes: fn gives it to its functions, and draw picks
 * them out by it.
 */
const CURVE_WIDTH = 2.5;

interface Drawing extends Pick<Recorder, "texts" | "dots"> {
  curves: [number, number][][];
  /** Straight lines of their own, as the axes, the asymptotes and the projections are. */
  lines: { dash: number[]; from: [number, number]; to: [number, number] }[];
}

/**
 * Missing ranges become -5 to 5, so in this default frame the origin lies at (190, 185).
 */
function draw(graph: Partial<DrawableGraph>): Drawing {
  const { surface, texts, dots, strokes } = recorder();
  renderGraph(surface, { x1: 0, y1: 0, x2: 380, y2: 370, ...graph }, false);
  // The grid is a single stroke of many points, so it is not taken for a line.
  const isLine = ({ points }: { points: unknown[] }) => points.length === 2;
  return {
    texts,
    dots,
    curves: strokes.flatMap(({ points, width }) => (width === CURVE_WIDTH ? [points] : [])),
    lines: strokes.filter(isLine).map(({ dash, points }) => ({ dash, from: points[0]!, to: points[1]! })),
  };
}

const fn = (expr: string): GraphFunction => ({
  expr,
  color: "#0284c7",
  dashStyle: "solid",
  lineWidth: CURVE_WIDTH,
});
const textsOf = (graph: Partial<DrawableGraph>): string[] => draw(graph).texts.map(({ text }) => text);

describe("a graph", () => {
  test("numbers its axes", () => {
    const numbers = ["-4", "-3", "-2", "-1", "1", "2", "3", "4"];
    expect(textsOf({})).toEqual([...numbers, ...numbers, "x", "y", "O"]);
    expect(textsOf({ xMin: 2, xMax: 8 })).not.toContain("O");
    const small = textsOf({ xMin: 0, xMax: 0.04, yMin: -400, yMax: 400 });
    expect(small.slice(0, 7)).toEqual(["0.005", "0.01", "0.015", "0.02", "0.025", "0.03", "0.035"]);
    // Near 1e17 neighbouring doubles lie 16 apart, so adding a step of 2 often gives the same
    // value again.
    expect(textsOf({ xMin: 1e17, xMax: 1e17 + 16 }).length).toBeLessThan(500);
  });

  test("completes missing and reversed ranges, and small frames", () => {
    // The lower bound 3 stays and the upper becomes 5, which makes the step 0.2; the tick at 3
    // lies on the frame's edge and is skipped.
    expect(textsOf({ xMin: 3, xMax: 1 }).slice(0, 4)).toEqual(["3.2", "3.4", "3.6", "3.8"]);
    const { curves } = draw({ x2: 100, y2: 60, functions: [fn("x")] });
    // Both sides grow to 140, so y = x ends in the top right corner.
    expect(curves[0]?.at(-1)).toEqual([140, 0]);
  });

  test("puts curve, extrema and projections where the function says", () => {
    const { curves, dots, lines } = draw({ functions: [fn("x^3 - 3x + 1")] });
    expect(curves).toHaveLength(1);
    // The maximum (-1; 3) and the minimum (1; -1), 38 and 37 to the unit.
    expect(dots).toEqual([
      { x: 152, y: 74 },
      { x: 228, y: 222 },
    ]);
    expect(lines.filter(({ dash }) => dash[0] === 4).map(({ to }) => to)).toEqual([
      [152, 185],
      [190, 74],
      [228, 185],
      [190, 222],
    ]);
  });

  test("keeps the origin on both axes when the ranges begin at 0", () => {
    // The range 0 to 5 is extended below 0 until the axes stand 22 from the left and 18 from the
    // bottom.
    const { dots } = draw({ xMin: 0, yMin: 0, customPoints: [{ label: "", x: 0, y: 0 }] });
    expect([dots[0]!.x, dots[0]!.y].map(Math.round)).toEqual([22, 370 - 18]);
  });

  test("draws asymptotes, but none on an axis", () => {
    // Adding 0 turns -0 into 0, which toEqual tells apart.
    const asymptotes = (expr: string): number[][] =>
      draw({ functions: [fn(expr)] })
        .lines.filter(({ dash }) => dash[0] === 6)
        .map(({ from, to }) => [...from, ...to].map((v) => Math.round(v) + 0));
    expect(asymptotes("(x^2 - x + 1)/(x - 1)")).toEqual([
      [228, 0, 228, 370],
      [0, 370, 380, 0],
    ]);
    // The asymptote x = 0 falls on Oy and is left out; y = 1 lies at 185 - 37 = 148.
    expect(asymptotes("1/x + 1")).toEqual([[0, 148, 380, 148]]);
    expect(asymptotes("exp(-x)")).toEqual([]);
  });

  test("names its functions and points; a broken expression draws nothing", () => {
    const texts = textsOf({
      functions: [fn("x^2"), fn("f(x) = x^2"), fn("h(x) = x"), fn("x +")],
      customPoints: [
        { label: "A", x: 1.25, y: -2 },
        { label: "", x: 1 / 3, y: 2 },
        { label: "B", x: 1, y: Number.NaN },
      ],
    });
    // The first 19 texts are 16 tick numbers and the letters x, y and O.
    expect(texts.slice(19)).toEqual(["A(1.25; -2)", "(0.33; 2)", "y = x^2", "f(x) = x^2", "y = h(x) = x"]);
  });
});

describe("an integral", () => {
  const value = (mode: "area" | "solid", a: number, b: number, f: string, g?: string): string => {
    const second = g ? compileFunction(g) : null;
    // The y range from -5 to 5 limits the samples for drawing, not the value.
    const samples = getIntegralDataCached(
      compileFunction(f),
      second,
      a,
      b,
      -5,
      5,
      mode,
      g ? "g" : "ox",
      true,
    );
    return fmtVal(samples.value ?? 0);
  };

  // Worked out by hand.
  test.each([
    ["area", 0, 2, "x^2", undefined, "2,667"],
    ["solid", 0, 2, "x^2", undefined, "20,106"],
    ["area", 0, Math.PI, "sin(x)", undefined, "2"],
    ["area", 0, 3, "x^2 - 3x + 2", undefined, "1,833"],
    ["area", -1, 2, "x^2 - 2", "x", "4,5"],
    ["solid", 0, 1, "sqrt(x)", "x", "0,524"],
    ["area", -2, 2, "sqrt(4 - x^2)", undefined, "6,283"],
    ["area", -1, 1, "sqrt(x)", undefined, "?"],
    ["area", 0, 2, "tan(x)", undefined, "?"],
    ["area", 0, 3, "1/(x - 1.234)", undefined, "?"],
  ] as const)("%s from %d to %d of %s and %s is %s", (mode, a, b, f, g, expected) => {
    // Parts below Ox count as positive: 1,833 is 5/6 + 1/6 + 5/6, where a signed sum would give
    // 1,5.
    expect(value(mode, a, b, f, g)).toBe(expected);
  });

  test("writes its bounds in place of the tick numbers, and its value on request", () => {
    const integral = { mode: "area", a: 2, b: 0.5, with: "g", showValue: true } as const;
    const texts = textsOf({ functions: [fn("x^2")], integral, showLegend: false });
    expect(texts.slice(-3)).toEqual(["0,5", "2", "S ≈ 2,625"]);
    // One "2" is the bound and the other the number on Oy; the one on Ox gives way to the bound.
    expect(texts.filter((text) => text === "2")).toHaveLength(2);
    const broken = { functions: [fn("x^2"), fn("x +")], integral, showLegend: false };
    // A second function that does not compile cancels the whole integral instead of falling back
    // to Ox.
    expect(textsOf(broken).some((text) => text.startsWith("S"))).toBe(false);
    expect(textsOf({ ...broken, integral: { ...integral, with: "ox", a: 1, b: 1 } })).not.toContain("S ≈ 0");
  });
});
