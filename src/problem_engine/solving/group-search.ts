/**
 * Finds the values of a group of open things. The search works with numbers about 1, whatever the size of the figure: places are
 * told from its middle and in its size.
 */
import { dot, length, scale, sub, type Vec3 } from "../../common/vec3";
import { along, centroid3D } from "../space_model/geometry";
import { areSame, type Found, lookupIn, type Value } from "../story/places";
import { isKind, type Lookup, openForm, openParts, type Thing, type Values } from "../story/things";
import { spend } from "../text/budget";
import { findExtremes } from "./extremes";
import type { Group } from "./groups";
import { numbersOf, partsOf, slopesBy } from "./slopes";
import { findSolutions, type OpenProblem } from "./solve";

type Numbers = readonly number[];

/** Solutions that leave something open, before the search is given up. */
const MOST_LOOSE = 3;

export class GroupSearch {
  readonly size: number;
  private readonly middle: Vec3;

  /** `places` are the points that are known from the start. */
  constructor(places: readonly Vec3[]) {
    this.middle = centroid3D(places);
    this.size = Math.max(2, ...places.map((place) => length(sub(place, this.middle))));
  }

  /** All solutions that leave nothing open, each once. */
  solve({ open, conditions, choices, aim }: Group, found: Found): Found[] {
    const numbers = numbersOf(open, (thing, own) => this.enlarged(thing, openForm(thing).read(own)));
    const { count, slots, valuesAt } = numbers;
    const before = { at: lookupIn(found), holds: isApartFrom(open) };
    const lookupFor = (values: Found): Lookup => lookupIn(values, before);
    const lookupAt = (x: Numbers): Lookup => lookupFor(valuesAt(x));
    const parts = partsOf(slots, conditions, this.size);
    const problem: OpenProblem = {
      residualsAt: (x) => {
        const at = lookupAt(x);
        spend(parts.length);
        return parts.flatMap(({ misses }) => misses(at, x));
      },
      slopesOf: slopesBy(numbers, lookupFor, parts),
      startAt: (attempt, random) =>
        count === 1
          ? [farther(attempt)]
          : Array.from({ length: count }, () => (attempt % FAR === FAR - 1 ? 8 : 1.5) * random()),
      isMeant: (x) => {
        const at = lookupAt(x);
        return choices.every(({ holds }) => holds(at));
      },
    };
    const fixed = findFixed(problem, count);
    const sizeAt = (x: Numbers) => (aim?.isLeast ? 1 : -1) * aim!.sizeOf(lookupAt(x));
    // "Đỉnh gần F nhất": one of four
    const solutions = !aim
      ? fixed
      : fixed.length > 0
        ? leastOf(fixed, sizeAt)
        : findExtremes(problem, sizeAt);
    // In the plane the upper one comes first.
    const isFlat = slots.length > 0 && slots.every(({ thing }) => thing.isFlat && isKind(thing, "point"));
    const upwards = (x: Numbers): Numbers => (isFlat ? x.map((value, i) => (i % 2 ? -value : value)) : x);
    const values = solutions.toSorted((one, other) => inOrder(upwards(one), upwards(other))).map(valuesAt);
    return values.filter((one, i) => !values.slice(0, i).some((other) => this.areAlike(one, other)));
  }

  private enlarged(thing: Thing, value: Value): Value {
    const place = (at: Vec3): Vec3 => along(this.middle, at, this.size);
    if (isKind(thing, "number")) return this.size * (value as number);
    if (isKind(thing, "point")) return place(value as Vec3);
    if (isKind(thing, "vector")) return scale(value as Vec3, this.size);
    if (isKind(thing, "line"))
      return { ...(value as Values["line"]), at: place((value as Values["line"]).at) };
    const { normal, offset } = value as Values["plane"];
    return { normal, offset: this.size * offset + dot(normal, this.middle) };
  }

  private areAlike = (one: Found, other: Found): boolean =>
    [...one].every(([thing, value]) => areSame(thing.kind, value, other.get(thing)!, this.size));
}

function leastOf(places: readonly Numbers[], sizeAt: (x: Numbers) => number): Numbers[] {
  const sizes = places.map(sizeAt);
  const least = Math.min(...sizes);
  return places.filter((_, i) => sizes[i]! - least < 1e-6 * Math.max(1, Math.abs(least)));
}

/** Wherever a search began, M₁ comes before M₂. */
function inOrder(one: Numbers, other: Numbers): number {
  const i = one.findIndex((value, k) => Math.abs(value - other[k]!) > 1e-4);
  return i < 0 ? 0 : one[i]! - other[i]!;
}

/** One attempt in so many begins far outside the figure: a flat line meets a parabola there once more. */
const FAR = 4;
/** On both sides and ever farther away: the m of "4x - 3y = m" may be larger than the whole figure. */
const farther = (attempt: number): number => 0.4 * (-1.6) ** attempt;

function findFixed(problem: OpenProblem, count: number): Numbers[] {
  const somewhere = Array.from({ length: count }, (_, i) => 0.3 + 0.1 * i);
  if (problem.residualsAt(somewhere).length < count) return [];
  const fixed: Numbers[] = [];
  let loose = 0;
  for (const { values, undetermined } of findSolutions(problem)) {
    if (undetermined.size === 0) fixed.push(values);
    // Beside true solutions there may be a family without sense: planes that cut all axes in the origin.
    else if (loose++ === MOST_LOOSE) return [];
  }
  return fixed;
}

/** What none of these things can move. */
export function isApartFrom(open: readonly Thing[]): (thing: Thing) => boolean {
  const known = new Map<Thing, boolean>();
  return (thing) => {
    const before = known.get(thing);
    if (before !== undefined) return before;
    const isApart = ![...openParts([thing])].some((part) => open.includes(part));
    known.set(thing, isApart);
    return isApart;
  };
}
