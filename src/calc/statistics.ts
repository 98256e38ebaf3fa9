/**
 * One-variable statistics and the seven regressions, as labelled numbers in the
 * order of the display.
 *
 * Sums of squares are taken around the mean: raw sums of years or prices leave
 * no digits for their spread. What cancels down to rounding errors is 0,
 * measured against the terms themselves, so data of any size work alike.
 */
import { clamp } from "../common/number";
import { solveLinear } from "./array";
import { addReal, fail } from "./number";

export type StatKind = "1var" | "lin" | "quad" | "log" | "exp" | "abx" | "pow" | "inv";
export type StatRow = readonly [number, number];
type StatLine = readonly [label: string, value: number];

/** The longest list that is written out by its frequencies for the quartiles. */
const MAX_EXPANDED = 5000;

function total(values: readonly number[]): number {
  let sum = 0;
  let size = 0;
  for (const value of values) {
    sum += value;
    size += Math.abs(value);
  }
  return Math.abs(sum) < 1e-14 * size ? 0 : sum;
}

/** Mean, and the differences from it, of values that count `weights` times. */
function centre(values: readonly number[], weights: readonly number[]): { mean: number; offsets: number[] } {
  const n = total(weights);
  const average = (xs: readonly number[]) => total(xs.map((x, i) => x * weights[i]!)) / n;
  const rough = average(values);
  const mean = rough + average(values.map((x) => x - rough));
  const offsets = values.map((x) => addReal(x, -mean));
  return { mean, offsets };
}

export function statistics(kind: StatKind, rows: readonly StatRow[], useFreq: boolean): StatLine[] {
  if (rows.length === 0) return fail("Data ERROR");
  const xs = rows.map(([x]) => x);
  const second = rows.map(([, y]) => y);
  if (kind === "1var")
    return oneVariable(
      xs,
      xs.map((_, i) => (useFreq ? second[i]! : 1)),
    );
  return regression(kind, xs, second);
}

function oneVariable(xs: readonly number[], counts: readonly number[]): StatLine[] {
  const n = total(counts);
  if (counts.some((f) => f < 0) || n <= 0) return fail("Math");
  const { mean, offsets } = centre(xs, counts);
  const variance = total(offsets.map((u, i) => counts[i]! * u * u)) / n;
  const lines: StatLine[] = [
    ["x̄ =", mean],
    ["Σx =", total(xs.map((x, i) => x * counts[i]!))],
    ["Σx² =", total(xs.map((x, i) => x * x * counts[i]!))],
    ["σ²x =", variance],
    ["σx =", Math.sqrt(variance)],
  ];
  if (n > 1) {
    const sample = (variance * n) / (n - 1);
    lines.push(["s²x =", sample], ["sx =", Math.sqrt(sample)]);
  }
  lines.push(["n =", n]);
  if (counts.every(Number.isInteger) && n <= MAX_EXPANDED) {
    const sorted = xs.flatMap((x, i) => Array<number>(counts[i]!).fill(x)).sort((a, b) => a - b);
    const { q1, med, q3 } = quartiles(sorted);
    lines.push(
      ["min(x) =", sorted[0]!],
      ["Q₁ =", q1],
      ["Med =", med],
      ["Q₃ =", q3],
      ["max(x) =", sorted.at(-1)!],
    );
  }
  return lines;
}

/** The median of an odd list belongs to neither half. */
function quartiles(sorted: readonly number[]): { q1: number; med: number; q3: number } {
  const median = (list: readonly number[]) =>
    (list[Math.floor((list.length - 1) / 2)]! + list[Math.floor(list.length / 2)]!) / 2;
  const med = median(sorted);
  if (sorted.length === 1) return { q1: med, med, q3: med };
  return {
    q1: median(sorted.slice(0, Math.floor(sorted.length / 2))),
    med,
    q3: median(sorted.slice(Math.ceil(sorted.length / 2))),
  };
}

interface Line {
  /** Functions that turn the data into a straight line Y = A + B·X; logarithms need positive values. */
  x?: "log" | "inverse";
  y?: "log";
  /** Both coefficients are powers of e. */
  bIsPower?: boolean;
}

const LINES: Record<Exclude<StatKind, "1var" | "quad">, Line> = {
  lin: {},
  log: { x: "log" },
  exp: { y: "log" },
  abx: { y: "log", bIsPower: true },
  pow: { x: "log", y: "log" },
  inv: { x: "inverse" },
};

function regression(kind: Exclude<StatKind, "1var">, xs: number[], ys: number[]): StatLine[] {
  const fitted = kind === "quad" ? parabola(xs, ys) : straightLine(LINES[kind], xs, ys);
  const once = xs.map(() => 1);
  const [x, y] = [centre(xs, once), centre(ys, once)];
  const deviation = (offsets: number[]) => Math.sqrt(total(offsets.map((u) => u * u)) / xs.length);
  return [
    ["x̄ =", x.mean],
    ["ȳ =", y.mean],
    ["σx =", deviation(x.offsets)],
    ["σy =", deviation(y.offsets)],
    ...fitted,
    ["n =", xs.length],
    ["Σx =", total(xs)],
    ["Σy =", total(ys)],
    ["Σxy =", total(xs.map((v, i) => v * ys[i]!))],
    ["Σx² =", total(xs.map((v) => v * v))],
  ];
}

function transformed(values: number[], how: Line["x"]): number[] {
  if (how === "log") return values.map((v) => (v > 0 ? Math.log(v) : fail("Math")));
  return how === "inverse" ? values.map((v) => (v !== 0 ? 1 / v : fail("Math"))) : values;
}

function straightLine(line: Line, xs: number[], ys: number[]): StatLine[] {
  const once = xs.map(() => 1);
  const x = centre(transformed(xs, line.x), once);
  const y = centre(transformed(ys, line.y), once);
  const products = (p: number[], q: number[]) => total(p.map((u, i) => u * q[i]!));
  const [sxx, syy] = [products(x.offsets, x.offsets), products(y.offsets, y.offsets)];
  const sxy = products(x.offsets, y.offsets);
  if (sxx === 0) return fail("Data ERROR");
  const slope = sxy / sxx;
  const start = total([y.mean, -slope * x.mean]);
  const lines: StatLine[] = [
    ["a =", line.y ? Math.exp(start) : start],
    ["b =", line.bIsPower ? Math.exp(slope) : slope],
  ];
  if (syy !== 0) lines.push(["r =", clamp(sxy / Math.sqrt(sxx) / Math.sqrt(syy), -1, 1)]);
  return lines;
}

/** y = a + bx + cx², fitted around the mean of x and then expanded. */
function parabola(xs: number[], ys: number[]): StatLine[] {
  if (new Set(xs).size < 3) return fail("Data ERROR");
  const { mean, offsets } = centre(
    xs,
    xs.map(() => 1),
  );
  const power = (k: number) => total(offsets.map((u) => u ** k));
  const moment = (k: number) => total(offsets.map((u, i) => u ** k * ys[i]!));
  const solution = solveLinear(
    [
      [power(0), power(1), power(2)],
      [power(1), power(2), power(3)],
      [power(2), power(3), power(4)],
    ],
    [moment(0), moment(1), moment(2)],
  );
  if (!("x" in solution)) return fail("Data ERROR");
  const [a = 0, b = 0, c = 0] = solution.x;
  return [
    ["a =", total([a, -b * mean, c * mean * mean])],
    ["b =", total([b, -2 * c * mean])],
    ["c =", c],
  ];
}
