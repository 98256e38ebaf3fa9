/** Directions among many numbers, told by rows of them, and whether a row leads anywhere new. */
export type Row = readonly number[];

const NOISE = 1e-8;
/** Of a row: what is less is none. */
const TINY = 1e-3;

const times = (row: Row, factor: number): Row => row.map((entry) => entry * factor);
export const without = (row: Row, other: Row, share: number): Row =>
  share === 0 ? row : row.map((entry, i) => entry - share * other[i]!);
/** As a loop: nothing here is asked more often. */
export function shareOf(row: Row, other: Row): number {
  let sum = 0;
  for (let i = 0; i < row.length; i += 1) sum += row[i]! * other[i]!;
  return sum;
}
const lengthOf = (row: Row): number => Math.sqrt(shareOf(row, row));

const itself = (row: Row): Row => row;

/** All directions in which some rows lead, alone or together. */
export class Span {
  /** Each of length 1, and at a right angle to the others */
  readonly rows: Row[] = [];

  constructor(rows: Iterable<Row> = []) {
    for (const row of rows) this.add(row);
  }

  /** False for a row that leads nowhere new */
  add(row: Row): boolean {
    const { kept } = cut([row], itself, this.rows);
    this.rows.push(...kept);
    return kept.length > 0;
  }

  /** How many of the rows lead somewhere new, one after the other */
  countNew(rows: Iterable<Row>): number {
    const both = new Span();
    both.rows.push(...this.rows);
    return [...rows].filter((row) => both.add(row)).length;
  }

  /** The ways among `count` numbers that are square to all of these. */
  across(count: number): readonly Row[] {
    const both = new Span();
    both.rows.push(...this.rows);
    for (let axis = 0; axis < count; axis += 1)
      both.add(Array.from({ length: count }, (_, i) => Number(i === axis)));
    return both.rows.slice(this.rows.length);
  }
}

/**
 * Goes through rows by what one `sees` of them: those that show something new are `kept`, and of the others so much of the kept ones is taken
 * away that nothing of them is seen; what is `left` then lies beyond that view.
 */
export function cut(rows: readonly Row[], sees: (row: Row) => Row, before: readonly Row[] = []) {
  const known = before.map((row) => ({ row, seen: sees(row) }));
  const [kept, left]: [Row[], Row[]] = [[], []];
  for (const told of rows) {
    const size = lengthOf(told);
    if (!(size > NOISE && size < Number.POSITIVE_INFINITY)) continue;
    let row = times(told, 1 / size);
    let seen = sees(row);
    // Once more, since the first time leaves some of it.
    for (const other of [...known, ...known]) {
      const share = shareOf(seen, other.seen);
      row = without(row, other.row, share);
      seen = sees === itself ? row : without(seen, other.seen, share);
    }
    const rest = lengthOf(seen);
    if (rest > TINY) {
      known.push({ row: times(row, 1 / rest), seen: times(seen, 1 / rest) });
      kept.push(known.at(-1)!.row);
    } else if (lengthOf(row) > TINY) left.push(row);
  }
  return { kept, left };
}
