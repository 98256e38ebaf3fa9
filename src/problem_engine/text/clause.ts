/** A statement's clauses, and readers that remember what they made of the whole statement. */

export interface Clause {
  /** Its place among all clauses of the statement. */
  readonly id: number;
  readonly text: string;
  /** It states something to draw: no question, proof or mere data. */
  readonly hasGeometry: boolean;
}

/** Keeps what a reader made of the last problem: a rule asks it again for every clause. */
export function perProblem<Result>(read: (problem: string) => Result): (problem: string) => Result {
  let last: { problem: string; result: Result } | undefined;
  return (problem) => {
    if (last?.problem !== problem) last = { problem, result: read(problem) };
    return last.result;
  };
}
