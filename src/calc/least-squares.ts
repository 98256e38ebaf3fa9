/**
 * Finds the parameters for which all residuals are as near to 0 as possible, by the method of
 * Levenberg and Marquardt: steps that are bold while they help and careful while they don't.
 */

interface LeastSquaresOptions {
  readonly steps: number;
  /** How strongly the parameters are drawn back to where they started. */
  readonly pull?: number;
  /** As `slopesAt`, by who knows which residuals change with which parameter. */
  readonly slopesOf?: (x: readonly number[]) => readonly (readonly number[])[];
}

/** So far parameters are moved to see what changes. */
export const NUDGE = 1e-6;
const SOLVED = 1e-9;
/** What a residual without a value counts as. */
const LOST = 1e6;

const isLost = (residuals: readonly number[]): boolean => residuals.length === 1 && residuals[0] === LOST;

const sumOfSquares = (values: readonly number[]): number =>
  values.reduce((sum, value) => sum + value * value, 0);

export function minimizeSquares(
  residualsAt: (x: readonly number[]) => readonly number[],
  start: readonly number[],
  { steps, pull = 0, slopesOf }: LeastSquaresOptions,
): number[] {
  const evaluate = (x: readonly number[]): readonly number[] => {
    const found = residualsAt(x);
    if (!found.every(Number.isFinite)) return [LOST];
    return pull > 0 ? [...found, ...x.map((value, i) => Math.sqrt(pull) * (value - start[i]!))] : found;
  };
  const slopesFrom = (x: readonly number[], residuals: readonly number[]) =>
    slopesOf && !isLost(residuals) ? slopesOf(x) : slopesAt(x, residuals.length, evaluate);
  let x = [...start];
  let residuals = evaluate(x);
  let size = sumOfSquares(residuals);
  let caution = 0.001;
  // They take longest, and who has arrived needs none.
  let slopes: ReturnType<typeof slopesFrom> | undefined;
  for (let step = 0; step < steps; step += 1) {
    if (pull === 0 && residuals.every((value) => Math.abs(value) < SOLVED)) break;
    slopes ??= slopesFrom(x, residuals);
    const move = solveStep(slopes, residuals, caution);
    if (!move) {
      caution *= 8;
      if (caution > 1e8) break;
      continue;
    }
    if (Math.hypot(...move) < 1e-10) break;
    const moved = x.map((value, i) => value + move[i]!);
    const next = evaluate(moved);
    const nextSize = sumOfSquares(next);
    if (nextSize < size) {
      x = moved;
      residuals = next;
      size = nextSize;
      caution = Math.max(1e-8, 0.3 * caution);
      slopes = undefined;
    } else caution = Math.min(1e9, 5 * caution);
  }
  return x;
}

/** For each parameter, how every residual changes with it. */
export function slopesAt(
  x: readonly number[],
  count: number,
  evaluate: (x: readonly number[]) => readonly number[],
): number[][] {
  const nudged = (k: number, by: number) => evaluate(x.map((value, i) => (i === k ? value + by : value)));
  return x.map((_, k) => {
    const [up, down] = [nudged(k, NUDGE), nudged(k, -NUDGE)];
    const isUsable = up.length === count && down.length === count;
    return up.map((value, i) => (isUsable ? (value - down[i]!) / (2 * NUDGE) : 0));
  });
}

function solveStep(
  slopes: readonly (readonly number[])[],
  residuals: readonly number[],
  caution: number,
): number[] | null {
  // The other half is the same.
  const matrix = slopes.map((row, i) => slopes.slice(0, i + 1).map((other) => dot(row, other)));
  for (const [i, row] of matrix.entries()) row[i]! += caution * Math.max(1, row[i]!);
  const move = solveSymmetric(
    matrix,
    slopes.map((row) => -dot(row, residuals)),
  );
  return move?.every(Number.isFinite) ? move : null;
}

/**
 * By the root of the matrix (Cholesky), which takes its place: of both only the lower half is told. Null where it has none, for rounding:
 * squares and a little more on the diagonal always have one.
 */
function solveSymmetric(matrix: readonly number[][], right: readonly number[]): number[] | null {
  for (const [i, row] of matrix.entries())
    for (let j = 0; j <= i; j += 1) {
      const other = matrix[j]!;
      let rest = row[j]!;
      for (let k = 0; k < j; k += 1) rest -= row[k]! * other[k]!;
      if (i === j && !(rest > 0)) return null;
      row[j] = i === j ? Math.sqrt(rest) : rest / other[j]!;
    }
  const x = [...right];
  for (const [i, row] of matrix.entries()) {
    for (let k = 0; k < i; k += 1) x[i]! -= row[k]! * x[k]!;
    x[i]! /= row[i]!;
  }
  for (let i = x.length - 1; i >= 0; i -= 1) {
    x[i]! /= matrix[i]![i]!;
    for (let k = 0; k < i; k += 1) x[k]! -= matrix[i]![k]! * x[i]!;
  }
  return x;
}

/** Plain loops here: most of the time of a long search is spent in them. */
function dot(a: readonly number[], b: readonly number[]): number {
  const count = Math.min(a.length, b.length);
  let sum = 0;
  for (let i = 0; i < count; i += 1) sum += a[i]! * b[i]!;
  return sum;
}
