/**
 * Places a solid or a face first and then one thing after the other, each by what is told of it and of those that stand already. Free points
 * come to lie inside of their edges. What depends on each other both ways is left to the search for everything at once.
 */
import { minimizeSquares } from "../../../calc/least-squares";
import { distance, type Vec3 } from "../../../common/vec3";
import { along, centroid3D } from "../../space_model/geometry";
import type { Choice, Condition } from "../things/relations";
import type { Story } from "../things/story";
import { isKind, type Lookup, type openForm, openParts, type Thing } from "../things/things";

/** Where the numbers of an open thing stand in the row of all. */
interface Slot {
  readonly thing: Thing;
  readonly form: ReturnType<typeof openForm>;
  readonly from: number;
  readonly to: number;
  readonly units: readonly number[];
}

/** How far along its edge a free point stands: no two on the same place of theirs. */
const SHARES = [0.45, 0.62, 0.36, 0.7, 0.54, 0.28];
const EXACT = 1e-6;
const TRIES = 4;

/** What is told of them, with the open things on which it depends. */
const withParts = <Told extends Condition | Choice>(all: readonly Told[]) =>
  all.map((told) => ({ told, parts: openParts(told.things) }));

/** So many numbers a condition settles: a point on a line misses it in three, but can still go along it. */
const settles = ({ dimension, holder }: Condition, count: number): number =>
  count === 3 && (dimension === 0 || isKind(holder, "line")) ? 2 : count;

export class InTurn {
  private readonly conditions: readonly { readonly told: Condition; readonly parts: Set<Thing> }[];
  private readonly choices: readonly { readonly told: Choice; readonly parts: Set<Thing> }[];
  private readonly core: ReadonlySet<Thing>;

  constructor(
    { conditions, choices, shapes }: Story,
    private readonly slots: readonly Slot[],
    private readonly lookup: (x: readonly number[]) => Lookup,
    private readonly size: number,
  ) {
    this.conditions = withParts(conditions);
    this.choices = withParts(choices);
    const first = shapes.find(({ isSolid }) => isSolid) ?? shapes[0];
    this.core = openParts(first?.corners ?? []);
  }

  get hasCore(): boolean {
    return this.core.size > 0;
  }

  /** The row of numbers from which the search for all begins. */
  begin(startAt: (seed: number) => readonly number[], seed: number): number[] {
    let x: number[] = [];
    for (let i = 0; i < TRIES; i += 1) {
      x = this.solve([...startAt(TRIES * seed + i)], this.core, this.core);
      if (this.isRight(x, this.core, this.core)) break;
    }
    const placed = new Set(this.core);
    for (let count = 0; placed.size < this.slots.length; count += 1) {
      const next = this.next(x, placed);
      placed.add(next.thing);
      const own = new Set([next.thing]);
      let found = x;
      for (let i = 0; i < TRIES; i += 1) {
        found = this.solve(this.from(x, next, placed, count + seed + i), own, placed);
        if (this.isRight(found, own, placed)) break;
      }
      x = found;
    }
    return x;
  }

  /** What is told of `own` and depends on nothing that isn't `placed`. */
  private about<Told>(
    all: readonly { readonly told: Told; readonly parts: Set<Thing> }[],
    own: ReadonlySet<Thing>,
    placed: ReadonlySet<Thing>,
  ): Told[] {
    return all
      .filter(({ parts }) => [...parts].every((part) => placed.has(part)))
      .filter(({ parts }) => [...parts].some((part) => own.has(part)))
      .map(({ told }) => told);
  }

  /** That of which least is open; of several the one that the statement tells first. */
  private next(x: readonly number[], placed: ReadonlySet<Thing>): Slot {
    const at = this.lookup(x);
    const freedoms = this.slots
      .filter(({ thing }) => !placed.has(thing))
      .map((slot) => {
        const own = new Set([slot.thing]);
        const told = this.about(this.conditions, own, new Set([...placed, slot.thing]));
        const settled = told.reduce((sum, each) => sum + settles(each, each.misses(at).length), 0);
        const fixed = slot.form.misses?.(x.slice(slot.from, slot.to)).length ?? 0;
        return { slot, free: Math.max(0, slot.form.size - fixed - settled) };
      });
    return freedoms.reduce((least, each) => (each.free < least.free ? each : least)).slot;
  }

  /** A point begins between those that hold it. */
  private from(x: readonly number[], slot: Slot, placed: ReadonlySet<Thing>, count: number): number[] {
    const begin = [...x];
    if (!isKind(slot.thing, "point")) return begin;
    const at = this.lookup(x);
    const isPlaced = (thing: Thing): thing is Thing<"point"> =>
      isKind(thing, "point") &&
      thing !== slot.thing &&
      [...openParts([thing])].every((part) => placed.has(part));
    const holders = this.about(this.conditions, new Set([slot.thing]), placed).flatMap(({ holder }) =>
      holder ? [(holder.formula?.parts ?? []).filter(isPlaced).map(at)] : [],
    );
    const ends = holders.find(({ length }) => length === 2) ?? holders.find(({ length }) => length > 2);
    const [a, b, ...more] = ends ?? [];
    if (!a || !b) return begin;
    const share = SHARES[count % SHARES.length]!;
    const towards = (from: Vec3, to: Vec3, part: number) =>
      along(from, way(from, to), part * distance(from, to));
    const corners = [a, b, ...more];
    // Two middles of faces would lie on a line along an edge.
    const place: Vec3 =
      more.length > 0
        ? towards(centroid3D(corners), corners[count % corners.length]!, share / 2)
        : towards(a, b, share);
    [place.x, place.y, place.z].forEach((value, i) => {
      begin[slot.from + i] = value / slot.units[i]!;
    });
    return begin;
  }

  private solve(x: readonly number[], own: ReadonlySet<Thing>, placed: ReadonlySet<Thing>): number[] {
    const slots = this.slots.filter(({ thing }) => own.has(thing));
    const told = this.about(this.conditions, own, placed);
    const whole = (part: readonly number[]): number[] => {
      const all = [...x];
      let done = 0;
      for (const { from, to } of slots) for (let i = from; i < to; i += 1) all[i] = part[done++]!;
      return all;
    };
    const misses = (part: readonly number[]): number[] => {
      const all = whole(part);
      const at = this.lookup(all);
      return [
        ...told.flatMap((each) => each.misses(at).map((miss) => miss / this.size ** (each.dimension ?? 1))),
        ...slots.flatMap(({ form, from, to }) => form.misses?.(all.slice(from, to)) ?? []),
      ];
    };
    const start = slots.flatMap(({ from, to }) => x.slice(from, to));
    return misses(start).length === 0 ? [...x] : whole(minimizeSquares(misses, start, { steps: 40 }));
  }

  private isRight(x: readonly number[], own: ReadonlySet<Thing>, placed: ReadonlySet<Thing>): boolean {
    const at = this.lookup(x);
    return (
      this.about(this.choices, own, placed).every(({ holds }) => holds(at)) &&
      this.about(this.conditions, own, placed).every((each) =>
        each.misses(at).every((miss) => Math.abs(miss) < EXACT * this.size ** (each.dimension ?? 1)),
      )
    );
  }
}

const way = (a: Vec3, b: Vec3): Vec3 => {
  const gap = distance(a, b) || 1;
  return { x: (b.x - a.x) / gap, y: (b.y - a.y) / gap, z: (b.z - a.z) / gap };
};
