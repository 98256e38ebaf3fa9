/**
 * How much work searches may do for one statement. It is read in several ways, each of which may search anew; counted in steps
 * and not in time, so that a statement gives the same figure on every machine.
 */

const budgets: Budget[] = [];

export class Budget {
  private left: number;

  constructor(private readonly most: number) {
    this.left = most;
    budgets.push(this);
  }

  spend(steps: number): void {
    this.left -= steps;
  }

  has(steps: number): boolean {
    return this.left >= steps;
  }

  renew(): void {
    this.left = this.most;
  }
}

/** Before each statement. */
export function renewBudgets(): void {
  for (const budget of budgets) budget.renew();
}
