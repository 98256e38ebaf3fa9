/** A stable order; what hangs in a cycle comes last, as it stood. */
export function orderByDependency<T>(items: readonly T[], needs: (item: T) => readonly T[]): T[] {
  const placed = new Set<T>();
  let waiting = items.map((item) => ({ item, needs: needs(item) }));
  for (let before = -1; before !== placed.size; ) {
    before = placed.size;
    waiting = waiting.filter(({ item, needs }) => {
      if (needs.some((need) => !placed.has(need))) return true;
      placed.add(item);
      return false;
    });
  }
  return [...placed, ...waiting.map(({ item }) => item)];
}
