/** Which open things are sought together: those that conditions join, the fewest first. */
import type { Choice, Condition } from "../story/relations";
import type { Aim, Told } from "../story/telling";
import { canBeSought, openParts, type Thing } from "../story/things";

export interface Group {
  readonly open: readonly Thing[];
  readonly conditions: readonly Condition[];
  readonly choices: readonly Choice[];
  readonly aim?: Aim;
}

const MOST_TOGETHER = 12;
/** One problem tells a dozen. Those of a whole page have no common figure, and the search for it would take many seconds. */
const MOST_CONDITIONS = 30;

type Open = readonly Thing[];

/** Each thing with its own conditions, then those of one condition, then all that hangs together. */
export function groupsOf({ conditions, choices, aims }: Told, isFound: (thing: Thing) => boolean): Group[] {
  if (conditions.length > MOST_CONDITIONS) return [];
  const withOpen = <Item extends { readonly things: readonly Thing[] }>(items: readonly Item[]) =>
    items.map((item) => ({ item, open: [...openParts(item.things)].filter((thing) => !isFound(thing)) }));
  const [ruled, chosen] = [withOpen(conditions).filter(({ open }) => open.length > 0), withOpen(choices)];
  const sets = ruled.map(({ open }) => open);
  const groups: Group[] = [];
  const add = (open: Open, aim?: Aim) => {
    const isKnown = groups.some(
      (group) => group.open.length === open.length && group.open.every((thing) => open.includes(thing)),
    );
    if (open.length === 0 || open.length > MOST_TOGETHER || isKnown || !open.every(canBeSought)) return;
    const isWithin = (each: { readonly open: Open }) => each.open.every((thing) => open.includes(thing));
    groups.push({
      open,
      conditions: ruled.filter(isWithin).map(({ item }) => item),
      choices: chosen.filter(isWithin).map(({ item }) => item),
      ...(aim && { aim }),
    });
  };
  for (const { item, open } of withOpen(aims)) if (open.length > 0) add(widen(open, sets), item);
  for (const thing of new Set(sets.flat())) add([thing]);
  for (const open of sets) add(open);
  const left = new Set(sets.flat());
  for (const start of left) for (const thing of widen([start], sets, add)) left.delete(thing);
  return groups.sort((a, b) => a.open.length - b.open.length);
}

/** All that hangs together with these things through sets that share some; `visit` sees it grow ring by ring. */
function widen(open: Open, sets: readonly Open[], visit?: (open: Open) => void): Open {
  const joined = new Set(open);
  for (let before = 0; before < joined.size; ) {
    before = joined.size;
    for (const set of sets.filter((each) => each.some((thing) => joined.has(thing))))
      for (const thing of set) joined.add(thing);
    visit?.([...joined]);
  }
  return [...joined];
}
