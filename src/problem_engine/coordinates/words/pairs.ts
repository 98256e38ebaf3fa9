/** One with each, or each with its own. */
export function pairUp<A, B, Made>(
  ones: readonly A[],
  others: readonly B[],
  join: (a: A, b: B) => Made,
): Made[] | null {
  const count = Math.max(ones.length, others.length);
  // Three with one share that one, three with three go by index; three with two, or two empty
  // lists, give null.
  const fits = count > 0 && [ones, others].every(({ length }) => length === 1 || length === count);
  return fits
    ? Array.from({ length: count }, (_, i) => join(ones[i] ?? ones[0]!, others[i] ?? others[0]!))
    : null;
}
