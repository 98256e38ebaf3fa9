/**
 * How conditions change with the numbers of open things. Most conditions speak of a few things: only they are asked again when a
 * number of one of these is moved.
 */
import { NUDGE } from "../../../calc/least-squares";
import type { Value } from "../things/places";
import type { Lookup, Thing } from "../things/things";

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

interface OpenNumbers<Own extends Slot> {
  readonly slots: readonly Own[];
  readonly placeOf: (slot: Own, x: Numbers) => Value;
  readonly valuesAt: (x: Numbers) => ReadonlyMap<Thing, Value>;
  readonly lookupFor: (values: ReadonlyMap<Thing, Value>) => Lookup;
}

/** For each number, how every miss changes with it: what `slopesAt` finds by asking for all. */
export function slopesBy<Own extends Slot>(
  { slots, placeOf, valuesAt, lookupFor }: OpenNumbers<Own>,
  parts: readonly Part[],
) {
  const touching = slots.map(({ thing }) => parts.flatMap(({ touched }, i) => (touched.has(thing) ? i : [])));
  return (x: Numbers): number[][] => {
    const values = valuesAt(x);
    const at = lookupFor(values);
    const starts = [0];
    for (const { misses } of parts) starts.push(starts.at(-1)! + misses(at, x).length);
    const missesNear = (slot: Own, own: Numbers, k: number, by: number) => {
      const moved = x.with(k, x[k]! + by);
      const near = lookupFor(new Map(values).set(slot.thing, placeOf(slot, moved)));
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
