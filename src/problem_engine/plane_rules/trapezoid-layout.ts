/**
 * Places the corners of a trapezoid: first which sides are its bases, and which is the longer, then how far the
 * short base is moved in and how high it stands.
 *
 * The long base lies on the x axis and is 5 long.
 */

import type { Quad, RelatedLengths } from "../plane_facts/quad-facts";
import { type Angles, parseSideInequalities } from "../plane_facts/triangle-facts";
import type { Coords } from "../plane_model/intents";
import { PARALLEL } from "../plane_phrases/angle-facts";
import { PAIR, sortedPairKey } from "../text/labels";
import { degToRad } from "../text/lengths";
import { all, first, gap, named, opt, phrase } from "../text/phrase";

const LONG = 5;
const HEIGHT = 3;

const keyOf = ([a = "", b = ""]: string): string => sortedPairKey(a, b);
const sin = (degrees: number): number => Math.sin(degToRad(degrees));
const cos = (degrees: number): number => Math.cos(degToRad(degrees));
const cot = (degrees: number): number => 1 / Math.tan(degToRad(degrees));

/** "hai đáy là AB và CD" */
const BOTH_BASES = phrase`đáy (?:là )?${PAIR("a")}~(?:,|và)~${PAIR("b")}(?![A-Z])`;
/** "đáy lớn AB", "đáy AD" */
const ONE_BASE = phrase`đáy (?:${named("size", "lớn|nhỏ|bé")} )?(?:là )?${PAIR("side")}(?![A-Z])`;

const ANGLE = "(?:(?:góc|∠)~)?";
const NAME = "[A-Z]{3}|[A-Z]";
/** "Phân giác của góc A và góc B cắt nhau tại điểm I thuộc đáy CD" */
const BISECTORS_MEET = phrase`[Pp]hân~giác (?:(?:của|hai|các|trong) )*(?:góc|∠)~${named("one", NAME)}~(?:,|và)~(?:(?:tia |đường )?phân~giác (?:của )?)?${ANGLE}${named("two", NAME)}(?![A-Z])${gap(45, ".;")}(?:cắt|giao) nhau tại [A-Z](?![A-Z'′]) (?:(?:nằm|trên|thuộc) )*${opt("đáy|cạnh(?: đáy)?|đoạn(?: thẳng)?")}${PAIR("base")}(?![A-Z])`;

interface Bases {
  /** The parallel sides, as far as the statement tells them. */
  readonly pair?: readonly [string, string];
  readonly long?: string;
  readonly hasMeetingBisectors: boolean;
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
  const meeting = first(BISECTORS_MEET, problem);
  const vertex = (name: string) => name[name.length === 3 ? 1 : 0]!;
  const between = meeting && sortedPairKey(vertex(meeting.one), vertex(meeting.two));
  const hasMeetingBisectors = !!meeting && areOpposite(between!, keyOf(meeting.base));
  if (hasMeetingBisectors) addLong(keyOf(meeting.base));

  // Two right angles share a leg; the sides next to it are the bases.
  if (rightAngles.length === 2) {
    const leg = sides.indexOf(sortedPairKey(rightAngles[0]!, rightAngles[1]!));
    if (leg < 0) return undefined;
    addPair(sides[(leg + 1) % 4]!, sides[(leg + 3) % 4]!);
  }
  if (pairs.size > 1 || longs.size > 1) return undefined;
  const [pair] = [...pairs].map((joined) => joined.split(" ") as [string, string]);
  return { pair, long: [...longs][0], hasMeetingBisectors };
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

/** The angles at the ends of the long base add up to less than 180°. */
function longByAngles(labels: Quad, variant: string, y: string, v: string, angles: Angles): string {
  const atEnds = [...y].map((corner) => {
    const i = labels.indexOf(corner);
    const across = [1, 3].map((step) => labels[(i + step) % 4]!).find((label) => !y.includes(label));
    return angles.get(corner) ?? (angles.has(across!) ? 180 - angles.get(across!)! : undefined);
  });
  const [a, b] = variant === "isoceles" ? [atEnds[0] ?? atEnds[1], atEnds[1] ?? atEnds[0]] : atEnds;
  return a !== undefined && b !== undefined && a + b > 180 ? v : y;
}

/** What is known of a trapezoid on its long base; lengths where the base is 5, angles at its ends. */
interface Section {
  readonly variant: string;
  /** The short base, and whether its length is stated. */
  readonly top: number;
  readonly isTopKnown: boolean;
  readonly left?: number;
  readonly right?: number;
  readonly leftAngle?: number;
  readonly rightAngle?: number;
}

/** How far the short base starts from the left end, how high it stands and how long it is. */
type Top = readonly [offset: number, height: number, length: number];

/** The height that fits a known offset. */
function heightAt(offset: number, { top, left = 0, right = 0, leftAngle, rightAngle }: Section): number {
  const rest = LONG - top - offset;
  if (left > Math.abs(offset)) return Math.sqrt(left ** 2 - offset ** 2);
  if (right > Math.abs(rest)) return Math.sqrt(right ** 2 - rest ** 2);
  if (leftAngle !== undefined && offset > 0) return offset / cot(leftAngle);
  if (rightAngle !== undefined && rest > 0) return rest / cot(rightAngle);
  return HEIGHT;
}

function placeIsosceles(section: Section): Top {
  const { top, isTopKnown, left, leftAngle } = section;
  const offset = (LONG - top) / 2;
  if (!isTopKnown && left && leftAngle !== undefined) {
    return [left * cos(leftAngle), left * sin(leftAngle), LONG - 2 * left * cos(leftAngle)];
  }
  return [offset, heightAt(offset, section), top];
}

function placeGeneral({ top, isTopKnown, left, right, leftAngle, rightAngle }: Section): Top | undefined {
  const rest = LONG - top;
  if (leftAngle !== undefined && rightAngle !== undefined && isTopKnown) {
    const height = rest / (cot(leftAngle) + cot(rightAngle));
    return [height * cot(leftAngle), height, top];
  }
  if (leftAngle !== undefined && left) return [left * cos(leftAngle), left * sin(leftAngle), top];
  if (rightAngle !== undefined && right)
    return [rest - right * cos(rightAngle), right * sin(rightAngle), top];
  if (left && right) {
    const offset = (left ** 2 - right ** 2 + rest ** 2) / (2 * rest);
    return left > Math.abs(offset) ? [offset, Math.sqrt(left ** 2 - offset ** 2), top] : undefined;
  }
  if (leftAngle !== undefined) return [HEIGHT * cot(leftAngle), HEIGHT, top];
  if (rightAngle !== undefined) return [rest - HEIGHT * cot(rightAngle), HEIGHT, top];
  if (left) return [left * Math.cos(Math.atan2(3, 1)), left * Math.sin(Math.atan2(3, 1)), top];
  if (right) return [rest - right * Math.cos(Math.atan2(3, 1.5)), right * Math.sin(Math.atan2(3, 1.5)), top];
  return [0.4 * rest, HEIGHT, top];
}

/** Bisectors at the ends of the short base meet on the long one when the legs together are as long as it. */
function placeMeetingBisectors({ variant, isTopKnown, ...section }: Section): Top | undefined {
  const { left, right, leftAngle, rightAngle } = section;
  if (isTopKnown || left) return undefined;
  if (variant === "isoceles") {
    const angle = leftAngle !== undefined && leftAngle < 90 ? leftAngle : 60;
    const leg = LONG / 2;
    return [leg * cos(angle), leg * sin(angle), LONG - 2 * leg * cos(angle)];
  }
  if (variant !== "general" || right || leftAngle !== undefined || rightAngle !== undefined) return undefined;
  const [shorter, longer, height] = [0.45 * LONG, 0.55 * LONG, 0.4 * LONG];
  const offset = Math.sqrt(shorter ** 2 - height ** 2);
  return [offset, height, LONG - offset - Math.sqrt(longer ** 2 - height ** 2)];
}

export function layoutTrapezoid(
  problem: string,
  stated: string,
  labels: Quad,
  lengths: RelatedLengths,
  angles: Angles,
): { variant: string; coords: Coords } | undefined {
  const rightAngles = labels.filter((label) => Math.abs((angles.get(label) ?? 0) - 90) <= 1e-6);
  const variant = stated === "general" && rightAngles.length > 0 ? "right" : stated;
  if (rightAngles.length > 2 || (variant === "isoceles" && rightAngles.length > 0)) return undefined;
  const bases = readBases(problem, labels, rightAngles);
  if (!bases || (!bases.pair && lengths.isEmpty && angles.size === 0)) return undefined;

  const [y, v] = bases.pair ?? [sortedPairKey(labels[0], labels[1]), sortedPairKey(labels[2], labels[3])];
  const ratio = lengths.ratio(v, y);
  const long =
    ratio === undefined ? (bases.long ?? longByAngles(labels, stated, y, v, angles)) : ratio > 1 ? v : y;
  if ((bases.long ?? long) !== long || Math.abs((ratio ?? 0) - 1) <= 1e-6) return undefined;
  const corners = orient(labels, long, rightAngles);
  if (!corners) return undefined;

  const [a, b, c, d] = corners;
  const leg = (p: string, q: string) => {
    const part = lengths.ratio(sortedPairKey(p, q), long);
    return part && LONG * part;
  };
  const angleAt = (corner: string, above: string) =>
    angles.get(corner) ?? (angles.has(above) ? 180 - angles.get(above)! : undefined);
  const [atA, atB] = [angleAt(a, d), angleAt(b, c)];
  const [toD, toC] = [leg(a, d), leg(b, c)];
  const isIsosceles = variant === "isoceles";
  const section: Section = {
    variant,
    top: ratio === undefined ? (variant === "general" ? 2.5 : 3) : LONG * Math.min(ratio, 1 / ratio),
    isTopKnown: ratio !== undefined,
    left: toD ?? (isIsosceles ? toC : undefined),
    right: toC,
    leftAngle: atA ?? (isIsosceles ? atB : undefined),
    rightAngle: atB ?? (isIsosceles ? atA : undefined),
  };
  const place = (): Top | undefined => {
    if (variant === "right") return [0, heightAt(0, section), section.top];
    return isIsosceles ? placeIsosceles(section) : placeGeneral(section);
  };
  const [offset, height, top] = (bases.hasMeetingBisectors ? placeMeetingBisectors(section) : undefined) ??
    place() ?? [0, 0, 0];
  if (!(height > 0 && top > 0 && Number.isFinite(offset))) return undefined;
  return {
    variant,
    coords: { [a]: [0, 0], [b]: [LONG, 0], [c]: [offset + top, height], [d]: [offset, height] },
  };
}
