/** A list told by what it shares with an older one, for those who have the older one. */

/** Neighbours in the old list, or something that it lacks. */
export type ListPart<Item> = { from: number; to: number } | { item: Item };

/** Items are compared by identity; none stands twice in a list. */
export function partsOf<Item>(list: readonly Item[], old: readonly Item[]): ListPart<Item>[] {
  let shared = 0;
  while (shared < old.length && list[shared] === old[shared]) shared++;
  let run: { from: number; to: number } | null = { from: 0, to: shared };
  const parts: ListPart<Item>[] = [run];
  const rest = list.slice(shared);
  // Mostly something was only added.
  if (shared === old.length) return parts.concat(rest.map((item) => ({ item })));
  const places = new Map(old.map((each, at) => [each, at]));
  for (const item of rest) {
    if (run && run.to < old.length && old[run.to] === item) {
      run.to++;
      continue;
    }
    const at = places.get(item);
    run = at === undefined ? null : { from: at, to: at + 1 };
    parts.push(run ?? { item });
  }
  return parts;
}

export const joinParts = <Item>(parts: readonly ListPart<Item>[], old: readonly Item[]): Item[] =>
  parts.flatMap((part) => ("item" in part ? [part.item] : old.slice(part.from, part.to)));
