/**
 * Finds what a statement in coordinates leaves open, for the plane and for space.
 *
 * What is open is a list of numbers: coordinates, parameters on lines, radii. Every condition is a residual, 0 where it
 * holds. Equations of the second degree have several solutions and dead ends, so the search begins at many scattered places,
 * the same ones for the same statement. What no equation says (signs, sides, different points) is asked of each solution.
 */
import { minimizeSquares, slopesAt } from "../../calc/least-squares";
import { isSpent } from "../text/budget";

export interface OpenProblem {
  readonly residualsAt: (values: readonly number[]) => readonly number[];
  /** How they change with each value, by who can tell it sooner than by asking for all. */
  readonly slopesOf?: (values: readonly number[]) => readonly (readonly number[])[];
  /** Where attempt 0, 1, … begins; `random` gives numbers from -1 to 1. */
  readonly startAt: (attempt: number, random: () => number) => readonly number[];
  readonly isMeant?: (values: readonly number[]) => boolean;
}

interface Solution {
  readonly values: readonly number[];
  /** The values that the conditions don't fix, by their index: a condition was not read, or the statement leaves them open. */
  readonly undetermined: ReadonlySet<number>;
}

const MOST_ATTEMPTS = 60;
/** Where a solution is found, the next one is not far to seek. */
const MORE_ATTEMPTS = 14;
const STEPS = 60;
/** Far below what can be seen, and above what a double root leaves. */
const HOLDS = 1e-7;
/** A double root is found twice, this far apart. */
const SAME = 1e-3;

/** All solutions that the search meets, each once, the first one soon. */
export function* findSolutions(problem: OpenProblem): Generator<Solution> {
  const { residualsAt, slopesOf, startAt, isMeant = () => true } = problem;
  const options = { steps: STEPS, ...(slopesOf && { slopesOf }) };
  const random = scatter();
  const known: (readonly number[])[] = [];
  let last = MOST_ATTEMPTS;
  for (let attempt = 0; attempt < last && !isSpent(); attempt++) {
    const values = minimizeSquares(residualsAt, startAt(attempt, random), options);
    const isSolved = residualsAt(values).every((residual) => Math.abs(residual) < HOLDS);
    if (!isSolved || known.some((other) => areSame(other, values))) continue;
    known.push(values);
    if (!isMeant(values)) continue;
    last = Math.min(MOST_ATTEMPTS, attempt + MORE_ATTEMPTS);
    yield { values, undetermined: findUndetermined(residualsAt, values) };
    if (values.length === 0) return;
  }
}

const areSame = (one: readonly number[], other: readonly number[]): boolean =>
  one.every((value, i) => Math.abs(value - other[i]!) < SAME * Math.max(1, Math.abs(value)));

/** The same numbers in every run, so that a statement always gives the same figure. */
export function scatter(state = 20_011, factor = 16_807): () => number {
  return () => {
    state = (state * factor) % 2_147_483_647;
    return (2 * state) / 2_147_483_647 - 1;
  };
}

const FLAT = 1e-6;

/**
 * The values that can move while all conditions go on holding. By elimination on the slopes: a value is fixed when its column
 * has a pivot, in whose row no value without one takes part.
 */
function findUndetermined(residualsAt: OpenProblem["residualsAt"], values: readonly number[]): Set<number> {
  const columns = slopesAt(values, residualsAt(values).length, residualsAt);
  const rows = (columns[0] ?? []).map((_, i) => scaled(columns.map((column) => column[i]!)));
  const pivots = new Map<number, readonly number[]>();
  for (const [column] of columns.entries()) {
    const largest = rows.reduce<readonly number[] | undefined>(
      (best, row) => (Math.abs(row[column]!) > Math.abs(best?.[column] ?? FLAT) ? row : best),
      undefined,
    );
    if (!largest) continue;
    const pivot = largest.map((entry) => entry / largest[column]!);
    const clear = (row: readonly number[]): number[] =>
      row.map((entry, j) => entry - row[column]! * pivot[j]!);
    rows.splice(rows.indexOf(largest as number[]), 1);
    for (const [i, row] of rows.entries()) rows[i] = clear(row);
    for (const [other, row] of pivots) pivots.set(other, clear(row));
    pivots.set(column, pivot);
  }
  const free = values.flatMap((_, column) => (pivots.has(column) ? [] : column));
  const moves = (column: number): boolean =>
    free.some((other) => Math.abs(pivots.get(column)?.[other] ?? 1) > FLAT);
  return new Set(values.flatMap((_, column) => (moves(column) ? column : [])));
}

function scaled(row: number[]): number[] {
  const size = Math.max(...row.map(Math.abs));
  return size > FLAT ? row.map((entry) => entry / size) : row.map(() => 0);
}
