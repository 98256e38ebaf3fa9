/**
 * How much work searches may do for one statement. It is read in several ways, each of which may search anew; counted in steps
 * and not in time, so that a statement gives the same figure on every machine.
 */
export class Budget {
  private left = Number.POSITIVE_INFINITY;

  constructor(readonly most: number) {
    budgets.push(this);
  }

  spend(steps: number): void {
    this.left -= steps;
  }

  has(steps: number): boolean {
    return this.left >= steps;
  }

  allow(steps: number): void {
    this.left = steps;
  }
}
const budgets: Budget[] = [];

let isBounded = false;

/** Lets all searches in `read` share their budgets. Elsewhere they know no bounds but their own. */
export function withinBudgets<Result>(read: () => Result): Result {
  if (isBounded) return read();
  isBounded = true;
  for (const budget of budgets) budget.allow(budget.most);
  try {
    return read();
  } finally {
    isBounded = false;
    for (const budget of budgets) budget.allow(Number.POSITIVE_INFINITY);
  }
}
