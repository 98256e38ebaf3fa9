/**
 * The places of points along one side, from 0 at its first end to 1 at the second, from equations between lengths on it.
 *
 * A length is the difference of two places, and which of them is greater depends on the order of the points. So each order
 * is tried, that of the names first, until the solution keeps it.
 */
import { rowEchelon } from "../../calc/array";
import { isPart, type LengthEquation, type Part } from "../plane_phrases/length-equations";
import type { Length } from "../text/lengths";

/** For a point that the equations leave free. */
const FREE_PLACES = [0.3, 0.7, 0.45, 0.6, 0.2];
const APART = 1e-9;

const MOST_TRIES = 125;

interface Side {
  readonly host: string;
  /** As stated, for equations with plain lengths. */
  readonly length?: Length;
  /** Points may stand beyond the second end. */
  readonly isRay: boolean;
}

type Places = ReadonlyMap<string, number>;

/** The same for one order of all points, the ends of the side included. */
export function shareInOrder(
  side: Pick<Side, "host" | "length">,
  names: readonly string[],
  equations: readonly LengthEquation[],
  order: readonly string[],
  mayChoose: boolean,
): Places | undefined {
  const [start = "", end = ""] = side.host;
  const rows = equations.map((equation) => rowOf(equation, side, names, order));
  let tries = 0;
  for (const solution of solutions(rows, names.length, mayChoose)) {
    if (++tries > MOST_TRIES) return undefined;
    const places = new Map([[start, 0], [end, 1], ...names.map((name, i) => [name, solution[i]!] as const)]);
    const keepsOrder = order.slice(1).every((name, i) => places.get(name)! > places.get(order[i]!)! + APART);
    if (keepsOrder) return places;
  }
  return undefined;
}

/** Orders that put the names as they come stand first. */
export function permutations(names: readonly string[]): string[][] {
  if (names.length === 0) return [[]];
  return names.flatMap((name, i) =>
    permutations(names.filter((_, j) => j !== i)).map((others) => [name, ...others]),
  );
}

/** left − right = 0 as the factors of the places and, last, the value of their sum. */
function rowOf(
  { left, right }: LengthEquation,
  { host, length }: Pick<Side, "host" | "length">,
  names: readonly string[],
  order: readonly string[],
): number[] {
  const row = Array<number>(names.length + 1).fill(0);
  const add = (label: string, factor: number): void => {
    const column = names.indexOf(label);
    if (column >= 0) row[column]! += factor;
    else if (label === host.charAt(1)) row[names.length]! -= factor;
  };
  const addPart = ({ segment, times }: Part, sign: number): void => {
    const [near = "", far = ""] = [...segment].sort((a, b) => order.indexOf(a) - order.indexOf(b));
    add(far, sign * times);
    add(near, -sign * times);
  };
  addPart(left, 1);
  if (isPart(right)) addPart(right, -1);
  else row[names.length]! += right.value / (length?.value ?? Number.NaN);
  return row;
}

/** The solutions of a linear system; what it leaves free takes one place after another. */
function* solutions(rows: number[][], count: number, mayChoose: boolean): Generator<number[]> {
  const reduced = rowEchelon(rows, true);
  const leads = reduced.map((row) => row.findIndex((factor) => factor !== 0));
  if (leads.includes(count)) return;
  const open = Array.from({ length: count }, (_, i) => i).find((column) => !leads.includes(column));
  if (open === undefined) yield Array.from({ length: count }, (_, i) => reduced[leads.indexOf(i)]![count]!);
  else if (mayChoose)
    for (const place of FREE_PLACES) {
      const choice = Array.from({ length: count + 1 }, (_, i) => (i === open ? 1 : i === count ? place : 0));
      yield* solutions([...rows, choice], count, mayChoose);
    }
}
