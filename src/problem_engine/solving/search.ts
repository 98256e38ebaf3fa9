/**
 * Finds the values of what a statement leaves open.
 *
 * The smallest groups of open things that conditions fix come first, so that nearly always a single point or plane is
 * sought, and the next one can build on it. A thing gets a value only when the conditions fix all its numbers: anything
 * else would be a guess.
 */
import { length, sub, type Vec3 } from "../../common/vec3";
import { areSame, type Found, isKnown, lookupIn, type Value } from "../story/places";
import type { Told } from "../story/telling";
import type { Kind, Lookup, Point, Thing } from "../story/things";
import { isKind, isPoint, openParts, sourceOf } from "../story/things";
import { GroupSearch } from "./group-search";
import { groupsOf } from "./groups";

export interface Solved {
  readonly at: Lookup;
  /** What else named things may be. */
  readonly others: ReadonlyMap<Thing, readonly Value[]>;
  /** A condition that no figure meets. */
  readonly isContradictory: boolean;
}

interface Settled {
  readonly found: Found;
  readonly others: Solved["others"];
  /** How many conditions don't hold. */
  readonly broken: number;
}

/** What is drawn also without a name. */
const OF_THEMSELVES: readonly Kind[] = ["line", "plane", "sphere"];
/** Of a condition between things that are all known. */
const HOLDS = 1e-4;

export class Search {
  private readonly groups: GroupSearch;

  constructor(
    private readonly told: Told,
    places: readonly Vec3[],
  ) {
    this.groups = new GroupSearch(places);
  }

  run(): Solved {
    const { found, others, broken } = this.settle(new Map());
    return { at: lookupIn(found), others, isContradictory: broken > 0 };
  }

  /** Goes on until nothing more can be found; where several values fit, the one that all later conditions like best. */
  private settle(start: Found): Settled {
    let found = start;
    for (;;) {
      const [first, ...more] = this.nextValues(found);
      if (!first) return { found, others: new Map(), broken: this.countBroken(found) };
      const known = found;
      found = new Map([...known, ...first]);
      if (more.length === 0) continue;
      const branches: Settled[] = [];
      for (const ways of this.byWishes([first, ...more].map((values) => new Map([...known, ...values])))) {
        branches.push(...ways.map((way) => this.settle(way)));
        if (branches.some((branch) => branch.broken === 0 && this.isWhole(branch.found))) break;
      }
      const least = Math.min(...branches.map(({ broken }) => broken));
      const sound = branches.filter(({ broken }) => broken === least);
      // "A, B với x_A < x_B": beside the wrong A there is no B.
      const most = Math.max(...sound.map((branch) => branch.found.size));
      const whole = sound.map((branch) => branch.found).filter(({ size }) => size === most);
      const [fitting = []] = this.byWishes(whole);
      if (this.told.isDoubtful && fitting.length > 1)
        return { found: this.sureIn(fitting), others: new Map(), broken: least };
      return { found: fitting[0]!, others: this.othersIn(fitting), broken: least };
    }
  }

  /** What all of them have in common. */
  private sureIn([first, ...more]: readonly Found[]): Found {
    const isSure = ([thing, value]: readonly [Thing, Value]) =>
      more.every((found) => {
        const other = found.get(thing);
        return other !== undefined && areSame(thing.kind, value, other, this.groups.size);
      });
    return new Map([...first!].filter(isSure));
  }

  private countWishes(found: Found): number {
    const at = lookupIn(found);
    return this.told.wishes.filter(({ holds }) => holds(at)).length;
  }

  /** Those that fulfil most wishes come first: a cube on the axes need not be sought on all their sides. */
  private byWishes(ways: readonly Found[]): Found[][] {
    const counts = ways.map((way) => this.countWishes(way));
    return [...new Set(counts)]
      .sort((a, b) => b - a)
      .map((count) => ways.filter((_, i) => counts[i] === count));
  }

  private isWhole(found: Found): boolean {
    const at = lookupIn(found);
    return this.told.things.every((thing) => !isKind(thing, "point") || !thing.name || isKnown(thing, at));
  }

  /** Of the first group that has one solution, or else of the first that has several. */
  private nextValues(found: Found): Found[] {
    let several: Found[] = [];
    for (const group of groupsOf(this.told, (thing) => found.has(thing))) {
      const solutions = this.withoutCrowds(this.groups.solve(group, found), found);
      if (solutions.length === 1) return solutions;
      if (several.length === 0) several = solutions;
    }
    return several;
  }

  /** Where points can stand apart, they don't fall together. */
  private withoutCrowds(solutions: Found[], found: Found): Found[] {
    if (solutions.length < 2) return solutions;
    const named = this.told.things.filter(
      (thing): thing is Point => isKind(thing, "point") && thing.name !== "",
    );
    const crowds = solutions.map((solution) => {
      const at = lookupIn(new Map([...found, ...solution]));
      const places = named.filter((point) => isKnown(point, at)).map(at);
      const isTaken = (place: Vec3, i: number) =>
        places.slice(0, i).some((other) => length(sub(place, other)) < HOLDS * this.groups.size);
      return places.filter(isTaken).length;
    });
    const least = Math.min(...crowds);
    return solutions.filter((_, i) => crowds[i] === least);
  }

  /** What differs in the other solutions. "d cắt (S) tại A, B" gives no more when A and B change places. */
  private othersIn([first, ...all]: readonly Found[]): Solved["others"] {
    const at = lookupIn(first!);
    const more = all.filter((found) => this.hasSameLetters(first!, found));
    const shown = this.told.things.filter(
      (thing) =>
        (thing.name || OF_THEMSELVES.includes(thing.kind) || this.told.asked.includes(thing)) &&
        isKnown(thing, at),
    );
    const others = new Map<Thing, readonly Value[]>();
    for (const thing of shown) {
      const known = shown.flatMap((other) => (other.kind === thing.kind ? [at(other)] : []));
      for (const found of more) {
        const value = lookupIn(found)(thing);
        if (!known.some((one) => areSame(thing.kind, one, value, this.groups.size))) {
          known.push(value);
          others.set(thing, [...(others.get(thing) ?? []), value]);
        }
      }
    }
    return others;
  }

  /** "Tìm m để d cắt (P) tại A và B sao cho AB = 4": among several lines d nobody would know to which A and B belong. */
  private hasSameLetters(one: Found, other: Found): boolean {
    const { things } = this.told;
    const isOpen = (thing: Thing) => isPoint(thing) && thing.name !== "" && openParts([thing]).size > 0;
    if (!things.some(isOpen)) return true;
    const letters = things.flatMap((thing) =>
      isKind(thing, "line", "circle", "conic") ? (sourceOf(thing).formula?.parts ?? []) : [],
    );
    return !letters.some(
      (letter) =>
        isKind(letter, "number") &&
        letter.name !== "" &&
        one.has(letter) &&
        !areSame("number", one.get(letter)!, other.get(letter)!, this.groups.size),
    );
  }

  private countBroken(found: Found): number {
    const at = lookupIn(found);
    const isSettled = (things: readonly Thing[]) => things.every((thing) => isKnown(thing, at));
    const { conditions, choices } = this.told;
    const broken = conditions.filter(({ things, misses, dimension = 1 }) => {
      const most = HOLDS * this.groups.size ** dimension;
      return isSettled(things) && !misses(at).every((miss) => Math.abs(miss) < most);
    });
    return broken.length + choices.filter(({ things, holds }) => isSettled(things) && !holds(at)).length;
  }
}
