/**
 * Tells where the corners of a trapezoid start: which of its sides are its bases, and which of these is the longer.
 * The long base lies on the x axis and is 5 long. Its stated sizes are put right afterwards.
 */

import { parseSideInequalities } from "../plane_facts/triangle-facts";
import type { Coords } from "../plane_model/intents";
import { PARALLEL, readStatedAngles } from "../plane_phrases/angle-facts";
import { PAIR, sortedPairKey } from "../text/labels";
import { all, named, phrase } from "../text/phrase";

export type Quad = readonly [string, string, string, string];

const LONG = 5;
const HEIGHT = 3;

const keyOf = ([a = "", b = ""]: string): string => sortedPairKey(a, b);

/** "hai đáy là AB và CD" */
const BOTH_BASES = phrase`đáy (?:là )?${PAIR("a")}~(?:,|và)~${PAIR("b")}(?![A-Z])`;
/** "đáy lớn AB", "đáy AD" */
const ONE_BASE = phrase`đáy (?:${named("size", "lớn|nhỏ|bé")} )?(?:là )?${PAIR("side")}(?![A-Z])`;

interface Bases {
  /** The parallel sides, as far as the statement tells them. */
  readonly pair?: readonly [string, string];
  readonly long?: string;
}

/** Collects what names the bases; contradictions give nothing. */
function readBases(problem: string, labels: Quad, rightAngles: readonly string[]): Bases | undefined {
  const sides = labels.map((label, i) => sortedPairKey(label, labels[(i + 1) % 4]!));
  const opposite = (side: string): string | undefined => sides[(sides.indexOf(side) + 2) % 4];
  const areOpposite = (a: string, b: string) => sides.includes(a) && sides.includes(b) && opposite(a) === b;
  const pairs = new Set<string>();
  const longs = new Set<string>();
  const addPair = (a: string, b: string) => pairs.add([a, b].sort().join(" "));
  const addLong = (side: string) => {
    longs.add(side);
    addPair(side, opposite(side)!);
  };

  for (const { a, b } of [...all(PARALLEL, problem), ...all(BOTH_BASES, problem)]) {
    if (areOpposite(keyOf(a), keyOf(b))) addPair(keyOf(a), keyOf(b));
  }
  for (const { size, side } of all(ONE_BASE, problem)) {
    const key = keyOf(side);
    if (!sides.includes(key)) continue;
    if (size) addLong(size === "lớn" ? key : opposite(key)!);
    else addPair(key, opposite(key)!);
  }
  for (const [shorter, longer] of parseSideInequalities(problem, labels)) {
    if (areOpposite(shorter, longer)) addLong(longer);
  }

  // Two right angles share a leg; the sides next to it are the bases.
  if (rightAngles.length === 2) {
    const leg = sides.indexOf(sortedPairKey(rightAngles[0]!, rightAngles[1]!));
    if (leg < 0) return undefined;
    addPair(sides[(leg + 1) % 4]!, sides[(leg + 3) % 4]!);
  }
  if (pairs.size > 1 || longs.size > 1) return undefined;
  const [pair] = [...pairs].map((joined) => joined.split(" ") as [string, string]);
  return { pair, long: [...longs][0] };
}

/** The sides that are not parallel: the second and the fourth, unless the statement tells other bases. */
export function findLegs(problem: string, labels: Quad): readonly [string, string] {
  const [a, b, c, d] = labels;
  const base = readBases(problem, labels, [])?.pair?.[0];
  return base === sortedPairKey(b, c) || base === sortedPairKey(a, d) ? [a + b, c + d] : [a + d, b + c];
}

/** The labels around the trapezoid from either end of the long base, the first label on the left if it can be. */
function orient(labels: Quad, long: string, rightAngles: readonly string[]): Quad | undefined {
  const orders = labels.flatMap((_, i): Quad[] => {
    const at = (step: number) => labels[(i + step + 4) % 4]!;
    return [
      [at(0), at(1), at(2), at(3)],
      [at(1), at(0), at(3), at(2)],
    ];
  });
  const fitting = orders.filter(
    ([a, b, , d]) =>
      sortedPairKey(a, b) === long && rightAngles.every((corner) => corner === a || corner === d),
  );
  return fitting.find(([a, , , d]) => labels[0] === a || labels[0] === d) ?? fitting[0];
}

/** "vuông tại A và D" */
const RIGHT_AT_TWO = phrase`vuông tại ${named("A", "[A-Z]")}~(?:và|,)~${named("D", "[A-Z]")}(?![A-Z])`;

function readRightCorners(problem: string, labels: Quad): string[] {
  const told = new Set([
    ...readStatedAngles(problem).flatMap(({ name, size }) => (size === 90 ? name : [])),
    ...all(RIGHT_AT_TWO, problem).flatMap(({ A, D }) => [A, D]),
  ]);
  return labels.filter((label, i) => {
    const [one = "", other = ""] = [labels.at(i - 1), labels[(i + 1) % 4]];
    return [label, one + label + other, other + label + one].some((name) => told.has(name));
  });
}

export function layoutTrapezoid(
  problem: string,
  stated: string,
  labels: Quad,
): { variant: string; coords: Coords } | undefined {
  const rightAngles = readRightCorners(problem, labels);
  const variant = stated === "general" && rightAngles.length > 0 ? "right" : stated;
  if (rightAngles.length > 2 || (variant === "isoceles" && rightAngles.length > 0)) return undefined;
  const bases = readBases(problem, labels, rightAngles);
  const long = bases?.long ?? bases?.pair?.[0];
  const corners = long && orient(labels, long, rightAngles);
  if (!corners) return undefined;

  const [a, b, c, d] = corners;
  const top = variant === "general" ? 2.5 : 3;
  const left = ({ right: 0, isoceles: 0.5 }[variant] ?? 0.4) * (LONG - top);
  return {
    variant,
    coords: { [a]: [0, 0], [b]: [LONG, 0], [c]: [left + top, HEIGHT], [d]: [left, HEIGHT] },
  };
}
