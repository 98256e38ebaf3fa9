/**
 * How conditions change with the numbers of open things. Most conditions speak of a few things: only they are asked again when a
 * number of one of these is moved.
 */
import { NUDGE } from "../../calc/least-squares";
import type { Found, Value } from "../story/places";
import type { Condition } from "../story/relations";
import { type Lookup, openForm, openParts, type Thing } from "../story/things";
import { spend } from "../text/budget";

type Numbers = readonly number[];

/** A part of what must become 0, and the open things with which it changes. */
export interface Part {
  readonly touched: ReadonlySet<Thing>;
  readonly misses: (at: Lookup, x: Numbers) => Numbers;
}

/** Where the numbers of a thing stand among all. */
interface Slot {
  readonly thing: Thing;
  readonly from: number;
  readonly to: number;
}

/** The open things as one row of numbers. */
export function slotsOf(open: readonly Thing[]): Slot[] {
  let to = 0;
  return open.map((thing) => {
    const from = to;
    to += openForm(thing).size;
    return { thing, from, to };
  });
}

/** `read` gives the value of one by its own. */
export function numbersOf(open: readonly Thing[], read: (thing: Thing, own: Numbers) => Value) {
  const slots = slotsOf(open);
  const count = slots.at(-1)?.to ?? 0;
  const placeOf = ({ thing, from, to }: Slot, x: Numbers): Value => read(thing, x.slice(from, to));
  const valuesAt = (x: Numbers): Found => new Map(slots.map((slot) => [slot.thing, placeOf(slot, x)]));
  return { count, slots, placeOf, valuesAt };
}
type OpenNumbers = ReturnType<typeof numbersOf>;

/** The conditions, and that every open thing is written in the one way that is used; lengths are in units of `size`. */
export function partsOf(
  slots: readonly Slot[],
  conditions: readonly Condition[],
  size: number,
): readonly Part[] {
  const known = new Set(slots.map(({ thing }) => thing));
  return [
    ...conditions.map(({ things, misses, dimension = 1 }) => ({
      touched: openParts(things, (thing) => thing.isOpen || known.has(thing)),
      misses: (at: Lookup) => misses(at).map((miss) => miss / size ** dimension),
    })),
    ...slots.flatMap(({ thing, from, to }) => {
      const { misses } = openForm(thing);
      return misses
        ? { touched: new Set([thing]), misses: (_: Lookup, x: Numbers) => misses(x.slice(from, to)) }
        : [];
    }),
  ];
}

/** For each number, how every miss changes with it: what `slopesAt` finds by asking for all. */
export function slopesBy(
  { slots, placeOf, valuesAt }: OpenNumbers,
  lookupFor: (values: Found) => Lookup,
  parts: readonly Part[],
) {
  const touching = slots.map(({ thing }) => parts.flatMap(({ touched }, i) => (touched.has(thing) ? i : [])));
  return (x: Numbers): number[][] => {
    const values = valuesAt(x);
    const at = lookupFor(values);
    const starts = [0];
    for (const { misses } of parts) starts.push(starts.at(-1)! + misses(at, x).length);
    const missesNear = (slot: Slot, own: Numbers, k: number, by: number) => {
      const moved = x.with(k, x[k]! + by);
      const near = lookupFor(new Map(values).set(slot.thing, placeOf(slot, moved)));
      spend(own.length);
      return own.map((part) => parts[part]!.misses(near, moved));
    };
    return slots.flatMap((slot, i) =>
      Array.from({ length: slot.to - slot.from }, (_, place) => {
        const own = touching[i]!;
        const k = slot.from + place;
        const [up, down] = [missesNear(slot, own, k, NUDGE), missesNear(slot, own, k, -NUDGE)];
        const row = new Array<number>(starts.at(-1)!).fill(0);
        if (![...up, ...down].every((misses) => misses.every(Number.isFinite))) return row;
        for (const [which, part] of own.entries())
          for (const [j, value] of up[which]!.entries())
            row[starts[part]! + j] = (value - down[which]![j]!) / (2 * NUDGE);
        return row;
      }),
    );
  };
}
