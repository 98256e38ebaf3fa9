/**
 * Finds the values of what a statement leaves open.
 *
 * The smallest groups of open things that conditions fix come first, so that nearly always a single point or plane is
 * sought, and the next one can build on it. A thing gets a value only when the conditions fix all its numbers: anything
 * else would be a guess.
 */
import { length, sub, type Vec3 } from "../../../common/vec3";
import { findSolutions } from "../solve";
import { findExtremes } from "./extremes";
import type { Choice, Condition } from "./relations";
import { type Kind, type Lookup, openForm, openParts, type Thing, type Values } from "./things";

type Value = Values[Kind];
export type Found = ReadonlyMap<Thing, Value>;

/** What is to be least or greatest. */
export interface Aim {
  readonly things: readonly Thing[];
  readonly isLeast: boolean;
  /** Smooth also where it is 0. */
  sizeOf(at: Lookup): number;
}

export interface Told {
  /** All that the statement names or describes. */
  readonly things: readonly Thing[];
  readonly conditions: readonly Condition[];
  readonly choices: readonly Choice[];
  readonly aims: readonly Aim[];
}

export interface Solved {
  readonly at: Lookup;
  /** What else named things may be. */
  readonly others: ReadonlyMap<Thing, readonly Value[]>;
  /** A condition that no figure meets. */
  readonly isContradictory: boolean;
}

const NOWHERE: Vec3 = { x: Number.NaN, y: Number.NaN, z: Number.NaN };
const LOST: { readonly [K in Kind]: Values[K] } = {
  point: NOWHERE,
  vector: NOWHERE,
  number: Number.NaN,
  line: { at: NOWHERE, along: NOWHERE },
  plane: { normal: NOWHERE, offset: Number.NaN },
  sphere: { centre: NOWHERE, radius: Number.NaN },
  circle: { centre: NOWHERE, radius: Number.NaN, normal: NOWHERE },
};

export function lookupIn(found: Found): Lookup {
  const built = new Map<Thing, Value>();
  const at = <K extends Kind>(thing: Thing<K>): Values[K] => {
    const known = thing.data ?? found.get(thing) ?? built.get(thing);
    if (known !== undefined && known !== null) return known as Values[K];
    const value = thing.formula?.build(at) ?? LOST[thing.kind];
    built.set(thing, value);
    return value;
  };
  return at;
}

const numbersIn = (value: Value): number[] =>
  typeof value === "number"
    ? [value]
    : Object.values(value).flatMap((part: Vec3 | number) => numbersIn(part));
export const isKnown = (thing: Thing, at: Lookup): boolean => numbersIn(at(thing)).every(Number.isFinite);

// ---------------------------------------------------------------------------------------------------------------

/** Open things that are sought together, and what must hold of them. */
interface Group {
  readonly open: readonly Thing[];
  readonly conditions: readonly Condition[];
  readonly choices: readonly Choice[];
  readonly aim?: Aim;
}

const MOST_TOGETHER = 12;
/** What is drawn also without a name. */
const OF_THEMSELVES: readonly Kind[] = ["line", "plane", "sphere"];
/** Solutions that leave something open, before the search is given up. */
const MOST_LOOSE = 3;
/** Of a condition between things that are all known. */
const HOLDS = 1e-4;

export class Search {
  private readonly size: number;
  private readonly middle: Vec3;

  constructor(
    private readonly told: Told,
    places: readonly Vec3[],
  ) {
    const sum = places.reduce((a, p) => ({ x: a.x + p.x, y: a.y + p.y, z: a.z + p.z }), { x: 0, y: 0, z: 0 });
    const count = Math.max(1, places.length);
    this.middle = { x: sum.x / count, y: sum.y / count, z: sum.z / count };
    this.size = Math.max(2, ...places.map((p) => length(sub(p, this.middle))));
  }

  run(): Solved {
    const { things, conditions } = this.told;
    const best = this.settle(new Map());
    const at = lookupIn(best.found);
    return {
      at,
      others: best.others,
      isContradictory: best.broken > 0 && things.length > 0 && conditions.length > 0,
    };
  }

  /** Goes on until nothing more can be found; where several values fit, the one that all later conditions like best. */
  private settle(found: Found): { found: Found; others: Solved["others"]; broken: number } {
    let known = found;
    for (;;) {
      const next = this.nextGroup(known);
      if (!next) return { found: known, others: new Map(), broken: this.countBroken(known) };
      const [first, ...more] = next.solutions;
      if (more.length === 0) {
        known = new Map([...known, ...first!]);
        continue;
      }
      const before = known;
      const branches = next.solutions.map((solution) => this.settle(new Map([...before, ...solution])));
      const least = Math.min(...branches.map(({ broken }) => broken));
      const fitting = branches.filter(({ broken }) => broken === least);
      return { ...fitting[0]!, others: this.othersIn(fitting.map((branch) => branch.found)) };
    }
  }

  /** What differs in the other solutions. "d cắt (S) tại A, B" gives no more when A and B change places. */
  private othersIn([first, ...more]: readonly Found[]): Solved["others"] {
    const at = lookupIn(first!);
    const named = this.told.things.filter(
      (thing) => (thing.name || OF_THEMSELVES.includes(thing.kind)) && isKnown(thing, at),
    );
    const others = new Map<Thing, readonly Value[]>();
    for (const thing of named) {
      const known = named.flatMap((other) => (other.kind === thing.kind ? [at(other)] : []));
      const fresh: Value[] = [];
      for (const found of more) {
        const value = lookupIn(found)(thing);
        if (![...known, ...fresh].some((one) => areSame(thing.kind, one, value, this.size)))
          fresh.push(value);
      }
      if (fresh.length > 0) others.set(thing, fresh);
    }
    return others;
  }

  private countBroken(found: Found): number {
    const at = lookupIn(found);
    const isSettled = (things: readonly Thing[]) => things.every((thing) => isKnown(thing, at));
    const { conditions, choices } = this.told;
    const broken = conditions.filter(
      ({ things, misses, dimension = 1 }) =>
        isSettled(things) && !misses(at).every((miss) => Math.abs(miss) < HOLDS * this.size ** dimension),
    );
    return broken.length + choices.filter(({ things, holds }) => isSettled(things) && !holds(at)).length;
  }

  private nextGroup(found: Found): { solutions: Map<Thing, Value>[] } | undefined {
    let several: { solutions: Map<Thing, Value>[] } | undefined;
    for (const group of this.groups(found)) {
      const solutions = this.solve(group, found);
      if (solutions.length === 1) return { solutions };
      if (solutions.length > 1) several ??= { solutions };
    }
    return several;
  }

  /** The smallest first: each thing with its own conditions, then those that conditions join. */
  private groups(found: Found): Group[] {
    const openOf = ({ things }: { things: readonly Thing[] }) =>
      [...openParts(things)].filter((thing) => !found.has(thing));
    const conditions = this.told.conditions.map((condition) => ({ condition, open: openOf(condition) }));
    const choices = this.told.choices.map((choice) => ({ choice, open: openOf(choice) }));
    const aims = this.told.aims.map((aim) => ({ aim, open: openOf(aim) }));
    const groups = new Map<string, Group>();
    const numbers = new Map<Thing, number>();
    const add = (open: readonly Thing[], aim?: Aim) => {
      const within = (things: readonly Thing[]) => things.every((thing) => open.includes(thing));
      const own = conditions.filter((each) => each.open.length > 0 && within(each.open));
      for (const thing of open) if (!numbers.has(thing)) numbers.set(thing, numbers.size);
      const key = open
        .map((thing) => numbers.get(thing)!)
        .sort((a, b) => a - b)
        .join();
      if (open.length === 0 || open.length > MOST_TOGETHER || groups.has(key)) return;
      groups.set(key, {
        open,
        conditions: own.map(({ condition }) => condition),
        choices: choices.filter((each) => within(each.open)).map(({ choice }) => choice),
        ...(aim && { aim }),
      });
    };
    const sets = conditions.map(({ open }) => open).filter((open) => open.length > 0);
    /** All that hangs together with these through conditions, ring by ring. */
    const widen = (open: readonly Thing[], visit?: (open: readonly Thing[]) => void): Set<Thing> => {
      const joined = new Set(open);
      for (let before = 0; before < joined.size; ) {
        before = joined.size;
        for (const set of sets.filter((each) => each.some((thing) => joined.has(thing))))
          for (const thing of set) joined.add(thing);
        visit?.([...joined]);
      }
      return joined;
    };
    for (const { aim, open } of aims) if (open.length > 0) add([...widen(open)], aim);
    for (const thing of new Set(sets.flat())) add([thing]);
    for (const open of sets) add(open);
    const left = new Set(sets.flat());
    for (const start of left) for (const thing of widen([start], add)) left.delete(thing);
    return [...groups.values()].sort((a, b) => a.open.length - b.open.length);
  }

  // -- One group

  private solve(group: Group, found: Found): Map<Thing, Value>[] {
    const { open, conditions, choices, aim } = group;
    const forms = open.map(({ kind }) => openForm(kind));
    const starts = [0];
    for (const { size } of forms) starts.push(starts.at(-1)! + size);
    const slice = (x: readonly number[], i: number) => x.slice(starts[i], starts[i + 1]);
    const valuesAt = (x: readonly number[]): Map<Thing, Value> =>
      new Map(open.map((thing, i) => [thing, this.scaled(thing.kind, forms[i]!.read(slice(x, i)))]));
    const lookupAt = (x: readonly number[]) => lookupIn(new Map([...found, ...valuesAt(x)]));
    const residualsAt = (x: readonly number[]): number[] => {
      const at = lookupAt(x);
      return [
        ...forms.flatMap((form, i) => form.misses?.(slice(x, i)) ?? []),
        ...conditions.flatMap(({ misses, dimension = 1 }) =>
          misses(at).map((miss) => miss / this.size ** dimension),
        ),
      ];
    };
    const count = starts.at(-1)!;
    const startAt = (_: number, random: () => number) => Array.from({ length: count }, () => 1.5 * random());
    const isMeant = (x: readonly number[]) => {
      const at = lookupAt(x);
      return choices.every(({ holds }) => holds(at));
    };
    if (aim) {
      const sizeAt = (x: readonly number[]) => (aim.isLeast ? 1 : -1) * aim.sizeOf(lookupAt(x));
      return findExtremes({ residualsAt, startAt, isMeant }, sizeAt)
        .map(valuesAt)
        .filter((solution, i, all) => !all.slice(0, i).some((other) => this.areAlike(other, solution)));
    }
    if (residualsAt(startAt(0, Math.random)).length < count) return [];
    const solutions: Map<Thing, Value>[] = [];
    let loose = 0;
    for (const { values, undetermined } of findSolutions({ residualsAt, startAt, isMeant })) {
      // Beside true solutions there may be a family without sense: planes that cut all axes in the origin.
      if (undetermined.size > 0) {
        loose += 1;
        if (loose > MOST_LOOSE) return [];
        continue;
      }
      const solution = valuesAt(values);
      if (!solutions.some((other) => this.areAlike(other, solution))) solutions.push(solution);
    }
    return this.withoutCrowds(solutions, found);
  }

  private areAlike(one: Found, other: Found): boolean {
    return [...one].every(([thing, value]) => areSame(thing.kind, value, other.get(thing)!, this.size));
  }

  /** Where points can stand apart, they don't fall together. */
  private withoutCrowds(solutions: Map<Thing, Value>[], found: Found): Map<Thing, Value>[] {
    if (solutions.length < 2) return solutions;
    const named = this.told.things.filter(({ kind, name }) => kind === "point" && name && name !== "O");
    const crowds = solutions.map((solution) => {
      const at = lookupIn(new Map([...found, ...solution]));
      const places = named.filter((thing) => isKnown(thing, at)).map((thing) => at(thing as Thing<"point">));
      return places.filter((p, i) => places.slice(0, i).some((q) => length(sub(p, q)) < 1e-4 * this.size))
        .length;
    });
    const least = Math.min(...crowds);
    return solutions.filter((_, i) => crowds[i] === least);
  }

  /** The search works with numbers about 1, whatever the size of the figure. */
  private scaled(kind: Kind, value: Value): Value {
    const place = ({ x, y, z }: Vec3): Vec3 => ({
      x: this.middle.x + this.size * x,
      y: this.middle.y + this.size * y,
      z: this.middle.z + this.size * z,
    });
    if (kind === "point") return place(value as Vec3);
    if (kind === "number") return this.size * (value as number);
    if (kind === "line") {
      const { at, along } = value as Values["line"];
      return { at: place(at), along };
    }
    if (kind === "plane") {
      const { normal, offset } = value as Values["plane"];
      const { x, y, z } = this.middle;
      return { normal, offset: this.size * offset + normal.x * x + normal.y * y + normal.z * z };
    }
    return value;
  }
}

/** A plane with the opposite normal, or a line told backwards, is the same. */
function areSame(kind: Kind, one: Value, other: Value, size: number): boolean {
  const [p, q] = [numbersIn(one), numbersIn(other)];
  const isNear = (turn: (i: number) => number) =>
    p.every((x, i) => Math.abs(x - turn(i) * q[i]!) < 1e-4 * size);
  const isTurned = kind === "plane" ? isNear(() => -1) : kind === "line" && isNear((i) => (i < 3 ? 1 : -1));
  return isTurned || isNear(() => 1);
}
