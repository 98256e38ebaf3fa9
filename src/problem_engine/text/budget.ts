/**
 * How much work all searches and readings of one statement may do together. It is counted in steps and never in time, so that a statement
 * gives the same figure on every machine. A step is a condition that is measured: a little more than a thousandth of a millisecond.
 */

/** Twice what any known statement takes that can be drawn. */
const MOST = 850_000;

/** Elsewhere than in `withinBudget` a search knows no bounds but its own. */
let left = Number.POSITIVE_INFINITY;

/** Whoever measures or reads tells how much it was. */
export function spend(steps: number): void {
  left -= steps;
}

/** Whoever goes on searching or reading asks first. */
export const isSpent = (): boolean => left <= 0;

export function withinBudget<Result>(read: () => Result): Result {
  if (left < Number.POSITIVE_INFINITY) return read();
  left = MOST;
  try {
    return read();
  } finally {
    left = Number.POSITIVE_INFINITY;
  }
}

/** Whoever tries first leaves half of the budget to those who come after. */
export function withinHalf<Result>(read: () => Result): Result {
  const kept = Number.isFinite(left) ? left / 2 : 0;
  left -= kept;
  try {
    return read();
  } finally {
    left += kept;
  }
}
