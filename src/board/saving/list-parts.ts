/** A list told by what it shares with an older one, for those who have the older one. */

/** Neighbours in the old list, or something that it lacks. */
export type ListPart<Item> = { from: number; to: number } | { item: Item };

/** Items are compared by identity. */
export function partsOf<Item>(list: readonly Item[], old: readonly Item[]): ListPart<Item>[] {
  let run: { from: number; to: number } | null = { from: 0, to: 0 };
  const parts: ListPart<Item>[] = [run];
  // Only needed once the lists differ.
  let places: Map<Item, number> | undefined;
  for (const item of list) {
    if (run && run.to < old.length && old[run.to] === item) {
      run.to++;
      continue;
    }
    places ??= new Map(old.map((each, at) => [each, at]));
    const at = places.get(item);
    run = at === undefined ? null : { from: at, to: at + 1 };
    parts.push(run ?? { item });
  }
  return parts;
}

export const joinParts = <Item>(parts: readonly ListPart<Item>[], old: readonly Item[]): Item[] =>
  parts.flatMap((part) => ("item" in part ? [part.item] : old.slice(part.from, part.to)));
