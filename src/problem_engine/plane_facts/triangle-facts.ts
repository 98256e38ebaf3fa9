import { PERPENDICULAR, PERPENDICULAR_TOGETHER, readStatedAngles } from "../plane_phrases/angle-facts";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { AT, IN_ORDER, namedTriangle, QUAD, QUADRILATERAL, TRIANGLE } from "../plane_phrases/words";
import { perProblem } from "../text/clause";
import {
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  NAME_END,
  PAIR,
  sortedPairKey,
  splitPairList,
} from "../text/labels";
import { LENGTH, LENGTH_UNIT, type Length, NUMBER, parseDecimal, parseLength } from "../text/lengths";
import { all, cap, first, listOf, named, opt, phrase, WORD_END, WORD_START } from "../text/phrase";

/** Lengths by side ("AB", letters sorted), all in one unit. */
export type SideLengths = ReadonlyMap<string, number>;

/** Degrees by vertex. */
export type Angles = ReadonlyMap<string, number>;

// ---------------------------------------------------------------------------------------------------------------
// Lengths

export interface SideFact {
  readonly side: string;
  readonly length: Length;
}

/** "AB = AC = 5 cm", "AB = 2AC = 6 cm", but no part of "AB + AC = 7" or "AB = 3·AC" */
const EQUAL_LENGTHS = phrase`(?<![A-Z\d]|[\s∠][a-z]'?|[-+−·*:/]\s?)${named("sides", `(?:(?:${NUMBER}(?:/\\d+)?~)?[A-Z]{2}~=~)+`)}${LENGTH}(?!,\d|~(?:[-+−·*:]~[A-Z\d(]|/|[A-Z]{2}(?!\p{L})))`;
const LISTED = `${NUMBER}(?:~${LENGTH_UNIT})?`;
const VALUES = `${named("values", `${LISTED}(?:(?:, |~;~| và )${LISTED})+`)}(?![\\d,]\\d)` as const;
/** "AB, BC, CA lần lượt là 3, 4, 5", "… bằng 3 cm, 4 cm và 5 cm" */
const LISTED_LENGTHS = phrase`${CAPITALS_START}${named("sides", listOf("[A-Z]{2}"))}${CAPITALS_END} ${IN_ORDER} (?:là|bằng|(?:có độ )?dài(?: là| bằng)?) ${VALUES}`;
/** "tam giác ABC có độ dài ba cạnh là 3, 4, 5": in the order of its name */
const THREE_LENGTHS = phrase`${namedTriangle("name")} có ${opt("độ dài")}(?:ba|các) cạnh ${opt("lần~lượt")}(?:là|bằng) ${VALUES}`;
const TIMES_SIDE = phrase`(?:${named("times", NUMBER)}(?:/${named("over", "\\d+")})?~)?${PAIR("side")}`;
/** "a = 5": the side opposite A */
const LETTER_LENGTH = phrase`(?<![\p{L}\d])${named("letter", "[abc]")}~=~${LENGTH}`;
const SIDE_OF_LETTER = new Map([
  ["a", "BC"],
  ["b", "AC"],
  ["c", "AB"],
]);

const equalLengths = perProblem((problem): SideFact[] =>
  all(EQUAL_LENGTHS, problem).flatMap((found) => {
    const length = parseLength(found);
    return all(TIMES_SIDE, found.sides).flatMap(({ times, over, side }) => {
      const factor = (times ? parseDecimal(times) : 1) / (over ? parseDecimal(over) : 1);
      return length ? { side, length: { ...length, value: length.value / factor } } : [];
    });
  }),
);

export const sidesOf = (name: string): string[] =>
  [...name].map((corner, i) => corner + name.charAt((i + 1) % name.length));

const listedLengths = perProblem((problem): SideFact[] =>
  [
    ...all(LISTED_LENGTHS, problem).map(({ sides, values }) => ({ names: splitPairList(sides), values })),
    ...all(THREE_LENGTHS, problem).map(({ name, values }) => ({ names: sidesOf(name), values })),
  ].flatMap(({ names, values }) => {
    const numbers = (values.match(/\d+(?:[.,]\d+)?/g) ?? []).map(parseDecimal);
    const isComplete = names.length === numbers.length && numbers.every((value) => value > 0);
    return isComplete ? names.map((side, i) => ({ side, length: { value: numbers[i]!, unit: "" } })) : [];
  }),
);

/** "tam giác đều ABC có cạnh 6 cm", "hình vuông ABCD cạnh a", "hình thoi ABCD có góc A = 60°, cạnh bằng 4 cm" */
const REGULAR = phrase`(?:(?:${TRIANGLE} đều|[Hh]ình (?:vuông|thoi)|[Ll]ục giác đều) ${named("name", "[A-Z]{3,6}")}${CAPITALS_END}|${TRIANGLE} ${named("name", "[A-Z]{3}")} đều)(?:(?!giác|hình|đáy|bên)[^.;]){0,40}?~,?~(?:(?:có )?(?:độ dài )?(?:mỗi )?cạnh )(?:bằng )?${LENGTH}`;

const sidesOfRegularFigures = (problem: string): SideFact[] =>
  all(REGULAR, problem).flatMap(({ name, ...found }) => {
    const length = parseLength(found);
    return length ? sidesOf(name).map((side) => ({ side, length })) : [];
  });

/** AB is as long as its parts: "D thuộc cạnh AB, AD = 2 cm, DB = 3 cm" */
function sumOfParts(problem: string, stated: readonly SideFact[]): SideFact[] {
  const lengthOf = (side: string) => stated.find((fact) => keyOf(fact.side) === keyOf(side))?.length;
  return readTakenPoints(problem).flatMap(({ name, host, on }) => {
    const [one, two] = [...host].map((end) => lengthOf(end + name));
    const areParts = (on === "side" || on === "line") && /^[A-Z]{2}$/.test(host) && !lengthOf(host);
    return areParts && one && two && one.unit === two.unit
      ? [{ side: host, length: { value: one.value + two.value, unit: one.unit } }]
      : [];
  });
}

/** All lengths that the problem tells, side by side. */
export const readStatedLengths = perProblem((problem): SideFact[] => {
  const stated = [...equalLengths(problem), ...listedLengths(problem), ...sidesOfRegularFigures(problem)];
  return [...stated, ...sumOfParts(problem, stated)];
});

const letterLengths = (problem: string): SideFact[] =>
  all(LETTER_LENGTH, problem).flatMap((found) => {
    const length = parseLength(found);
    const side = SIDE_OF_LETTER.get(found.letter);
    return length && side ? [{ side, length }] : [];
  });

const isSideOf = (labels: readonly string[], [a, b]: string): boolean =>
  a !== b && labels.includes(a ?? "") && labels.includes(b ?? "");
const keyOf = ([a = "", b = ""]: string): string => sortedPairKey(a, b);

/** The stated lengths between the labels. Two units in one statement can't be drawn together and give nothing. */
export function readTriangleLengths(problem: string, labels: readonly string[]): SideLengths {
  const facts = [...readStatedLengths(problem)];
  if (labels.length === 3 && [...labels].sort().join("") === "ABC") facts.push(...letterLengths(problem));
  const own = facts.filter(({ side }) => isSideOf(labels, side));

  const unit = own[0]?.length.unit;
  if (own.some(({ length }) => length.unit !== unit)) return new Map();
  // A later length of the same side is that of another case.
  return new Map(own.toReversed().map(({ side, length }) => [keyOf(side), length.value]));
}

// ---------------------------------------------------------------------------------------------------------------
// Angles

const LARGER_POLYGON = phrase`(?:${QUADRILATERAL}|${QUAD}|${cap("lục")} giác|ngũ giác) ${named("name", "[A-Z]{4,6}")}${CAPITALS_END}`;

/** A lone letter may mean the angle of a larger polygon; three letters say which one is meant. */
export function readTriangleAngles(problem: string, labels: readonly string[]): Angles {
  const elsewhere = new Set(all(LARGER_POLYGON, problem).flatMap(({ name }) => [...name]));
  const stated = readStatedAngles(problem).flatMap(({ name, size }): Corner[] => {
    const [x = "", y = x, z = ""] = name;
    const isOwn = name.length === 1 ? !elsewhere.has(x) : isSideOf(labels, x + z) && x !== y && y !== z;
    return isOwn ? [[y, size]] : [];
  });
  for (const { a, b } of [...all(PERPENDICULAR, problem), ...all(PERPENDICULAR_TOGETHER, problem)]) {
    const shared = [...a].filter((letter) => b.includes(letter));
    if (isSideOf(labels, a) && isSideOf(labels, b) && shared.length === 1) stated.push([shared[0]!, 90]);
  }
  return agreedAngles(stated.filter(([vertex]) => labels.includes(vertex)));
}

type Corner = [vertex: string, size: number];

/** A vertex with two different sizes is left out. */
function agreedAngles(stated: readonly Corner[]): Angles {
  const angles = new Map<string, number>();
  const disputed = new Set<string>();
  for (const [vertex, size] of stated) {
    if (!(size > 0 && size < 180)) continue;
    if (Math.abs((angles.get(vertex) ?? size) - size) > 1e-9) disputed.add(vertex);
    angles.set(vertex, size);
  }
  for (const vertex of disputed) angles.delete(vertex);
  return angles;
}

const OBTUSE = 115;
/** "góc BAC là góc tù" */
const ANGLE_WORD = phrase`${WORD_START}góc ${named("angle", "[A-Z]{1,3}")}${NAME_END} (?:là góc )?${named("kind", "tù|vuông")}(?!\p{L}| góc)`;
/** "tam giác ABC tù tại A" */
const OBTUSE_AT = phrase`${TRIANGLE} (?:[A-Z]{3} )?tù ${AT}${CAPITAL("vertex")}${WORD_END}`;

export function readObtuseOrRightAngles(problem: string, labels: readonly string[]): Angles {
  const angles = new Map<string, number>();
  const add = (vertex: string | undefined, size: number) => {
    if (vertex && labels.includes(vertex) && !angles.has(vertex)) angles.set(vertex, size);
  };
  for (const { angle, kind } of all(ANGLE_WORD, problem)) {
    const [x = "", y, z = ""] = angle;
    const vertex = angle.length === 1 ? x : isSideOf(labels, x + z) ? y : undefined;
    add(vertex, kind === "vuông" ? 90 : OBTUSE);
  }
  for (const { vertex } of all(OBTUSE_AT, problem)) add(vertex, OBTUSE);
  return angles;
}

// ---------------------------------------------------------------------------------------------------------------
// Relations between sides

/** "AB = 2AC", "AB = 3AC/2" */
const SIDE_RATIO = phrase`(?<![A-Z\d])${PAIR("side")}~=~${named("times", "(?:\\d+~[.·]?~)?")}${PAIR("other")}(?:~/~${named("over", "\\d+")})?${NAME_END}(?!~[-+*])`;

/** "AB : AC = 3 : 4", "AB/AC = 3/4" */
const SIDE_PROPORTION = phrase`(?<![A-Z\d])${PAIR("side")}~[:/]~${PAIR("other")}~=~${named("times", NUMBER)}~[:/]~${named("over", NUMBER)}(?!,?\d)`;

/** "AB : AC : BC = 3 : 4 : 5" */
const THREE_SIDES = phrase`${CAPITALS_START}${PAIR("a")}~:~${PAIR("b")}~:~${PAIR("c")}~=~${named("x", NUMBER)}~:~${named("y", NUMBER)}~:~${named("z", NUMBER)}`;

/** The stated proportion of two sides or all three, as lengths in a unit of its own. */
export function readSideRatio(problem: string, labels: readonly string[]): SideLengths {
  const three = first(THREE_SIDES, problem);
  if (three && [three.a, three.b, three.c].every((side) => isSideOf(labels, side))) {
    const { a, b, c, x, y, z } = three;
    return new Map(
      [[a, x] as const, [b, y] as const, [c, z] as const].map(([side, part]) => [
        keyOf(side),
        parseDecimal(part),
      ]),
    );
  }
  const relations = [...all(SIDE_RATIO, problem), ...all(SIDE_PROPORTION, problem)];
  const ratios = relations.flatMap(({ side, times, other, over }) => {
    const ratio = (Number.parseFloat(times.replace(",", ".")) || 1) / (parseDecimal(over) || 1);
    const counts = isSideOf(labels, side) && isSideOf(labels, other) && ratio !== 1;
    return counts ? [{ side: keyOf(side), other: keyOf(other), ratio }] : [];
  });
  const [only] = ratios;
  if (!only || ratios.length > 1 || only.side === only.other) return new Map();
  return new Map([
    [only.side, only.ratio],
    [only.other, 1],
  ]);
}

/** "AB = AC" */
const EQUAL_SIDES = phrase`(?<![A-Z\d])${PAIR("side")}~=~${PAIR("other")}${NAME_END}(?!~[-+*/·.:]~[A-Z\d])`;

/** The place among the labels of the vertex that two equal sides share, or -1. */
export function findEqualSidesApex(labels: readonly string[], text: string): number {
  for (const { side, other } of all(EQUAL_SIDES, text)) {
    if (!isSideOf(labels, side) || !isSideOf(labels, other)) continue;
    const shared = [...side].filter((letter) => other.includes(letter));
    if (shared.length === 1) return labels.indexOf(shared[0]!);
  }
  return -1;
}

/** "AB < AC", and both orders of "AB < BC < CA" */
const SIDE_ORDER = phrase`${CAPITALS_START}${PAIR("side")}(?=~${named("sign", "[<>]")}~${PAIR("other")}${NAME_END})`;

/** Each time the shorter side and the longer one. */
export const parseSideInequalities = (
  text: string,
  labels: readonly string[],
): (readonly [shorter: string, longer: string])[] =>
  all(SIDE_ORDER, text).flatMap(({ side, sign, other }) => {
    const [a, b] = [keyOf(side), keyOf(other)];
    if (!isSideOf(labels, side) || !isSideOf(labels, other) || a === b) return [];
    return [sign === "<" ? [a, b] : [b, a]];
  });

/** Lengths in the stated order, clearly different. */
export function lengthsInOrder(text: string, labels: readonly string[]): SideLengths {
  const orders = parseSideInequalities(text, labels);
  const ranks = new Map(orders.flat().map((side) => [side, 0]));
  const rankOf = (side: string) => ranks.get(side) ?? 0;
  for (const _ of labels) {
    for (const [shorter, longer] of orders) ranks.set(longer, Math.max(rankOf(longer), rankOf(shorter) + 1));
  }
  if (!orders.every(([shorter, longer]) => rankOf(shorter) < rankOf(longer))) return new Map();
  const sides = [...ranks.keys()].sort((a, b) => rankOf(a) - rankOf(b));
  return new Map(sides.map((side, i) => [side, 4 + 1.2 * i]));
}
