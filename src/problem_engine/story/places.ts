/** The values of things: those that are found, and those that follow from them. */
import type { Vec3 } from "../../common/vec3";
import type { Kind, Lookup, Thing, Values } from "./things";

export type Value = Values[Kind];
export type Found = ReadonlyMap<Thing, Value>;

export const NOWHERE: Vec3 = { x: Number.NaN, y: Number.NaN, z: Number.NaN };
const LOST: { readonly [K in Kind]: Values[K] } = {
  point: NOWHERE,
  vector: NOWHERE,
  number: Number.NaN,
  line: { at: NOWHERE, along: NOWHERE },
  plane: { normal: NOWHERE, offset: Number.NaN },
  sphere: { centre: NOWHERE, radius: Number.NaN },
  circle: { centre: NOWHERE, radius: Number.NaN, normal: NOWHERE },
  conic: { xx: Number.NaN, yy: Number.NaN, x: Number.NaN, y: Number.NaN, one: Number.NaN },
  body: { low: NOWHERE, high: NOWHERE, radius: Number.NaN, top: Number.NaN },
};

/** What has no value yet is made of numbers that are not finite. `before` knows all that doesn't depend on what is found. */
export function lookupIn(found: Found, before?: { at: Lookup; holds(thing: Thing): boolean }): Lookup {
  const built = new Map<Thing, Value>();
  const at = <K extends Kind>(thing: Thing<K>): Values[K] => {
    const known = found.get(thing) ?? thing.data ?? built.get(thing);
    if (known !== undefined && known !== null) return known as Values[K];
    const value = before?.holds(thing) ? before.at(thing) : (thing.formula?.build(at) ?? LOST[thing.kind]);
    built.set(thing, value);
    return value;
  };
  return at;
}

export const numbersIn = (value: Value | Record<string, never>): number[] =>
  typeof value === "number"
    ? [value]
    : Object.values(value).flatMap((part: Vec3 | number) => numbersIn(part));

export const isKnown = (thing: Thing, at: Lookup): boolean =>
  numbersIn(at(thing)).every(Number.isFinite) && exists(thing, at);

function exists({ data, formula }: Thing, at: Lookup): boolean {
  if (data !== null || !formula) return true;
  return (formula.exists?.(at) ?? true) && formula.parts.every((part) => exists(part, at));
}

/** A plane with the opposite normal, or a line told backwards, is the same. */
export function areSame(kind: Kind, one: Value, other: Value, size: number): boolean {
  const [p, q] = [numbersIn(one), numbersIn(other)];
  const isNear = (turn: (i: number) => number) =>
    p.every((x, i) => Math.abs(x - turn(i) * q[i]!) < 1e-4 * size);
  const isTurned = kind === "plane" ? isNear(() => -1) : kind === "line" && isNear((i) => (i < 3 ? 1 : -1));
  return isTurned || isNear(() => 1);
}
