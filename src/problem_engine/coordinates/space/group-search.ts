/**
 * Finds the values of a group of open things. The search works with numbers about 1, whatever the size of the figure: places are
 * told from its middle and in its size.
 */
import { dot, length, scale, sub, type Vec3 } from "../../../common/vec3";
import { along, centroid3D } from "../../space_model/geometry";
import { findExtremes } from "../extremes";
import { findSolutions, type OpenProblem } from "../solve";
import type { Group } from "./groups";
import { areSame, type Found, lookupIn, type Value } from "./places";
import { isKind, type Lookup, openForm, openParts, type Thing, type Values } from "./things";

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
  solve(group: Group, found: Found): Found[] {
    const { open, conditions, choices, aim } = group;
    const forms = open.map(openForm);
    const starts = [0];
    for (const form of forms) starts.push(starts.at(-1)! + form.size);
    const numbersOf = (x: Numbers, i: number) => x.slice(starts[i], starts[i + 1]);
    const valuesAt = (x: Numbers): Found =>
      new Map(open.map((thing, i) => [thing, this.enlarged(thing, forms[i]!.read(numbersOf(x, i)))]));
    const before = { at: lookupIn(found), holds: isApartFrom(open) };
    const lookupAt = (x: Numbers): Lookup => lookupIn(valuesAt(x), before);
    const problem: OpenProblem = {
      residualsAt: (x) => {
        const at = lookupAt(x);
        const own = forms.flatMap((form, i) => form.misses?.(numbersOf(x, i)) ?? []);
        const told = conditions.flatMap(({ misses, dimension = 1 }) =>
          misses(at).map((miss) => miss / this.size ** dimension),
        );
        return [...own, ...told];
      },
      startAt: (attempt, random) =>
        starts.at(-1) === 1
          ? [farther(attempt)]
          : Array.from({ length: starts.at(-1)! }, () => 1.5 * random()),
      isMeant: (x) => {
        const at = lookupAt(x);
        return choices.every(({ holds }) => holds(at));
      },
    };
    const solutions = aim
      ? findExtremes(problem, (x) => (aim.isLeast ? 1 : -1) * aim.sizeOf(lookupAt(x)))
      : findFixed(problem, starts.at(-1)!);
    const values = solutions.toSorted(inOrder).map(valuesAt);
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

/** Wherever a search began, M₁ comes before M₂. */
function inOrder(one: Numbers, other: Numbers): number {
  const i = one.findIndex((value, k) => Math.abs(value - other[k]!) > 1e-4);
  return i < 0 ? 0 : one[i]! - other[i]!;
}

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
function isApartFrom(open: readonly Thing[]): (thing: Thing) => boolean {
  const known = new Map<Thing, boolean>();
  return (thing) => {
    const before = known.get(thing);
    if (before !== undefined) return before;
    const isApart = ![...openParts([thing])].some((part) => open.includes(part));
    known.set(thing, isApart);
    return isApart;
  };
}
