/**
 * For tests: what people paste by mistake, thousands of times over, in front of what they meant. Whoever reads
 * statements must come to an end on it.
 *
 * Nobody looks at the clock, since a busy machine may take its time. A reader that needs more than quadratic time runs
 * into the time limit of the test runner; the others take a small part of it.
 */
const PIECES = ["vuông ", "A, ", "khi đó ", "(", " ", "\n", "5", "AB"];
const TIMES = 3000;

/** For tests: the statement brings the words without which most phrases are not even tried. */
export const behindNonsense = (statement: string, ...pieces: readonly string[]): string =>
  [...PIECES, ...pieces].map((piece) => piece.repeat(TIMES)).join("") + statement;
