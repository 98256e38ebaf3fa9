/**
 * Matrices, vectors and linear systems, all of real numbers.
 *
 * Elimination decides again and again whether an entry is 0. A fixed limit
 * fails for large and for small matrices alike, so a `Tableau` keeps beside each
 * entry the largest number that went into it: what is left of a difference far
 * below that size is rounding residue, and becomes 0 on the spot.
 */
import { addReal, type CalcArray, fail, isMat, isVec } from "./number";

const RESIDUE = 1e-14;

class Tableau {
  readonly rows: number[][];
  private readonly sizes: number[][];

  constructor(rows: readonly (readonly number[])[]) {
    this.rows = rows.map((row) => [...row]);
    this.sizes = rows.map((row) => row.map(Math.abs));
  }

  at(row: number, column: number): number {
    return this.rows[row]?.[column] ?? 0;
  }

  /** The row from `from` down with the largest entry in the column, or -1 when all are 0. */
  pivotRow(column: number, from: number): number {
    let best = -1;
    for (let row = from; row < this.rows.length; row++) {
      const size = Math.abs(this.at(row, column));
      if (size > 0 && (best < 0 || size > Math.abs(this.at(best, column)))) best = row;
    }
    return best;
  }

  swap(a: number, b: number): void {
    for (const table of [this.rows, this.sizes]) [table[a], table[b]] = [table[b]!, table[a]!];
  }

  /** Divides a row by its entry in the column. */
  normalise(row: number, column: number): void {
    const pivot = this.at(row, column);
    this.rows[row] = this.rows[row]!.map((entry) => entry / pivot);
    this.sizes[row] = this.sizes[row]!.map((size) => size / Math.abs(pivot));
  }

  /** Takes the multiple of `source` off `target` that clears its entry in the column. */
  clear(target: number, source: number, column: number): void {
    const pivot = this.at(source, column);
    const factor = this.at(target, column) / pivot;
    if (factor === 0) return;
    const [row, sizes] = [this.rows[target]!, this.sizes[target]!];
    const [sourceRow, sourceSizes] = [this.rows[source]!, this.sizes[source]!];
    // A pivot that is itself a small difference makes the factor uncertain by this much.
    const drift = (sizes[column]! + Math.abs(factor) * sourceSizes[column]!) / Math.abs(pivot);
    for (let j = 0; j < row.length; j++) {
      const size = Math.max(sizes[j]!, Math.abs(factor) * sourceSizes[j]!, drift * Math.abs(sourceRow[j]!));
      const rest = row[j]! - factor * sourceRow[j]!;
      row[j] = j === column || Math.abs(rest) < RESIDUE * size ? 0 : rest;
      sizes[j] = size;
    }
  }

  clearBelow(source: number, column: number): void {
    for (let row = source + 1; row < this.rows.length; row++) this.clear(row, source, column);
  }

  clearOthers(source: number, column: number): void {
    for (let row = 0; row < this.rows.length; row++) if (row !== source) this.clear(row, source, column);
  }
}

export function arrMap(v: CalcArray, f: (x: number) => number): CalcArray {
  return isMat(v) ? { mat: v.mat.map((row) => row.map(f)) } : { vec: v.vec.map(f) };
}

export const copyArr = (v: CalcArray): CalcArray => arrMap(v, (x) => x);

export function arrZip(a: CalcArray, b: CalcArray, f: (x: number, y: number) => number): CalcArray {
  const zip = (p: number[], q: number[]) => p.map((x, i) => f(x, q[i] ?? 0));
  if (isMat(a) && isMat(b) && a.mat.length === b.mat.length && a.mat[0]?.length === b.mat[0]?.length) {
    return { mat: a.mat.map((row, i) => zip(row, b.mat[i] ?? [])) };
  }
  if (isVec(a) && isVec(b) && a.vec.length === b.vec.length) return { vec: zip(a.vec, b.vec) };
  return fail("Dim");
}

export const dotProduct = (a: number[], b: number[]): number =>
  a.length === b.length ? a.reduce((sum, x, i) => addReal(sum, x * (b[i] ?? 0)), 0) : fail("Dim");

export function matMul(a: number[][], b: number[][]): number[][] {
  if (a[0]?.length !== b.length) return fail("Dim");
  return a.map((row) =>
    (b[0] ?? []).map((_, j) => row.reduce((sum, x, t) => addReal(sum, x * (b[t]?.[j] ?? 0)), 0)),
  );
}

export const identity = (n: number): number[][] =>
  Array.from({ length: n }, (_, i) => Array.from({ length: n }, (_, j) => (i === j ? 1 : 0)));

const isSquare = (a: number[][]): boolean => a[0]?.length === a.length;

export function matDet(a: number[][]): number {
  if (!isSquare(a)) return fail("Dim");
  const t = new Tableau(a);
  let product = 1;
  for (let column = 0; column < a.length; column++) {
    const pivot = t.pivotRow(column, column);
    if (pivot < 0) return 0;
    if (pivot !== column) {
      t.swap(pivot, column);
      product = -product;
    }
    product *= t.at(column, column);
    t.clearBelow(column, column);
  }
  // Whole entries have a whole determinant.
  return a.flat().every(Number.isInteger) ? Math.round(product) : product;
}

export function matInv(a: number[][]): number[][] {
  if (!isSquare(a)) return fail("Dim");
  const unit = identity(a.length);
  const t = new Tableau(a.map((row, i) => [...row, ...unit[i]!]));
  for (let column = 0; column < a.length; column++) {
    const pivot = t.pivotRow(column, column);
    if (pivot < 0) return fail("Math");
    t.swap(pivot, column);
    t.normalise(column, column);
    t.clearOthers(column, column);
  }
  return t.rows.map((row) => row.slice(a.length));
}

/** Row echelon form with leading ones; `reduced` also clears above them. */
export function rowEchelon(a: number[][], reduced: boolean): number[][] {
  const t = new Tableau(a);
  let row = 0;
  for (let column = 0; column < (a[0]?.length ?? 0) && row < a.length; column++) {
    const pivot = t.rows.findIndex((entries, i) => i >= row && entries[column] !== 0);
    if (pivot < 0) continue;
    t.swap(pivot, row);
    t.normalise(row, column);
    if (reduced) t.clearOthers(row, column);
    else t.clearBelow(row, column);
    row++;
  }
  return t.rows;
}

export function rankOf(rows: number[][]): number {
  const t = new Tableau(rows);
  let rank = 0;
  for (let column = 0; column < (rows[0]?.length ?? 0) && rank < rows.length; column++) {
    const pivot = t.pivotRow(column, rank);
    if (pivot < 0) continue;
    t.swap(pivot, rank);
    t.clearBelow(rank, column);
    rank++;
  }
  return rank;
}

type LinearSolution = { x: number[] } | { singular: true; A: number[][] };

/** n equations in n unknowns; `A` holds the rows as they were when no pivot was left. */
export function solveLinear(M: number[][], rhs: number[]): LinearSolution {
  const t = new Tableau(M.map((row, i) => [...row, rhs[i] ?? 0]));
  for (let column = 0; column < M.length; column++) {
    const pivot = t.pivotRow(column, column);
    if (pivot < 0) return { singular: true, A: t.rows };
    t.swap(pivot, column);
    t.clearOthers(column, column);
  }
  return { x: M.map((_, i) => t.at(i, M.length) / t.at(i, i) + 0) };
}

export const vlen = (v: number[]): number => Math.hypot(...v);

/** Cross product; plane vectors lie in the xy-plane. */
export function vcross(a: number[], b: number[]): number[] {
  const [a1 = 0, a2 = 0, a3 = 0] = a;
  const [b1 = 0, b2 = 0, b3 = 0] = b;
  return [addReal(a2 * b3, -a3 * b2), addReal(a3 * b1, -a1 * b3), addReal(a1 * b2, -a2 * b1)];
}
