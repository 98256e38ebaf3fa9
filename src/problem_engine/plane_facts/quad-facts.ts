/**
 * What a statement says about the sides, diagonals and angles of a quadrilateral.
 *
 * Lengths only matter in relation to each other. Sides whose ratio is known, directly or over others, form a group;
 * a stated length relates its side to the unit, and so to every other stated length.
 */

import { angleSize, lengthRatio, parallel, perpendicular, type Relation } from "../plane_model/relax";
import {
  PARALLEL,
  PERPENDICULAR,
  PERPENDICULAR_TOGETHER,
  readStatedAngles,
} from "../plane_phrases/angle-facts";
import { isPart, readLengthConditions } from "../plane_phrases/length-equations";
import { perProblem } from "../text/clause";
import { CAPITALS_END, CAPITALS_START, QUADRUPLE, sortedPairKey } from "../text/labels";
import { LENGTH, parseLength } from "../text/lengths";
import { about, all, first, named, opt, phrase } from "../text/phrase";
import { type Angles, readTriangleLengths } from "./triangle-facts";

export type Quad = readonly [string, string, string, string];

/** length(side) = ratio × length(of); UNIT stands for a length of 1. */
interface LengthRelation {
  readonly side: string;
  readonly ratio: number;
  readonly of: string;
}
const UNIT = "#";

// ---------------------------------------------------------------------------------------------------------------
// Relations

const sideKey = ([a = "", b = ""]: string): string => sortedPairKey(a, b);

/** "AC = 2AB = 8 cm" */
const readEquations = perProblem((problem): LengthRelation[] =>
  problem
    .split(/[.;](?!\d)/u)
    .flatMap((clause) => readLengthConditions(clause).equations)
    .flatMap(({ left, right, isOpen }) => {
      const [ratio, of] = isPart(right) ? [right.times, sideKey(right.segment)] : [right.value, UNIT];
      return isOpen ? [] : { side: sideKey(left.segment), ratio: ratio / left.times, of };
    }),
);

/** "hình thoi ABCD cạnh 5 cm" */
const RHOMBUS_SIDE = about`thoi $1(?: có)? cạnh (?:(?:bằng|là) )?${LENGTH}`;

/** Every relation between two of the sides and diagonals, or of one of them to a length. */
export function readQuadLengthRelations(problem: string, labels: Quad): LengthRelation[] {
  const isOwn = (side: string) => side === UNIT || [...side].every((letter) => labels.includes(letter));
  const lengths = [...readTriangleLengths(problem, labels)];
  const side = first(RHOMBUS_SIDE(labels.join("")), problem);
  const length = side && parseLength(side);
  if (length) lengths.push([sortedPairKey(labels[0], labels[1]), length.value]);
  return [
    ...readEquations(problem).filter(({ side, of }) => isOwn(side) && isOwn(of)),
    ...lengths.map(([side, ratio]) => ({ side, ratio, of: UNIT })),
  ];
}

// ---------------------------------------------------------------------------------------------------------------
// Groups of related lengths

const AGREES = 1e-6;

export class RelatedLengths {
  private constructor(private readonly groups: readonly ReadonlyMap<string, number>[]) {}

  /** Nothing when the relations contradict each other. */
  static from(relations: readonly LengthRelation[]): RelatedLengths | undefined {
    const stated = new Map(relations.map((relation) => [Object.values(relation).join(), relation]));
    const links = [...stated.values()].flatMap(({ side, ratio, of }) => [
      { from: of, to: side, times: ratio },
      { from: side, to: of, times: 1 / ratio },
    ]);
    const groups: Map<string, number>[] = [];
    for (const { from } of links) {
      if (groups.some((group) => group.has(from))) continue;
      const group = new Map([[from, 1]]);
      // A map hands out the entries that are added while it is walked.
      for (const [side, length] of group) {
        for (const link of links.filter((candidate) => candidate.from === side)) {
          const expected = length * link.times;
          const known = group.get(link.to) ?? expected;
          if (Math.abs(known - expected) > AGREES * Math.max(1, expected)) return undefined;
          group.set(link.to, known);
        }
      }
      groups.push(group);
    }
    return new RelatedLengths(groups);
  }

  get isEmpty(): boolean {
    return this.groups.length === 0;
  }

  /** The length of `a` in units of `b`, when the two are related. */
  ratio(a: string, b: string): number | undefined {
    const group = this.groups.find((candidate) => candidate.has(a) && candidate.has(b));
    return group && group.get(a)! / group.get(b)!;
  }

  /** One relation for every side but the first of a group. */
  get relations(): Relation[] {
    return this.groups.flatMap((group) => {
      const [first, ...others] = [...group].filter(([side]) => side !== UNIT);
      return first ? others.map(([side, length]) => lengthRatio(side, first[0], length / first[1])) : [];
    });
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Parallel and perpendicular sides and diagonals

/** "hình thang ABCD có hai đường chéo vuông góc với nhau", "… bằng nhau" */
const DIAGONALS = phrase`${CAPITALS_START}${QUADRUPLE("name")}${CAPITALS_END}[^.;]{0,40}? ${opt("hai")}đường~chéo (?:vuông~góc(?! với (?!nhau))|${named("equal", "bằng nhau")})`;

export function readDirections(problem: string, labels: Quad): Relation[] {
  const isOwn = ({ a, b }: { a: string; b: string }) =>
    sortedPairKey(a[0]!, a[1]!) !== sortedPairKey(b[0]!, b[1]!) &&
    [a, b].every(([p, q]) => p !== q && labels.includes(p!) && labels.includes(q!));
  return [
    ...all(PARALLEL, problem)
      .filter(isOwn)
      .map(({ a, b }) => parallel(a, b)),
    ...[...all(PERPENDICULAR, problem), ...all(PERPENDICULAR_TOGETHER, problem)]
      .filter(isOwn)
      .map(({ a, b }) => perpendicular(a, b)),
    ...all(DIAGONALS, problem)
      .filter(({ name }) => name === labels.join(""))
      .map(({ equal }) => {
        const [one, two] = [labels[0] + labels[2], labels[1] + labels[3]];
        return equal ? lengthRatio(one, two, 1) : perpendicular(one, two);
      }),
  ];
}

// ---------------------------------------------------------------------------------------------------------------
// Angles

/** "vuông tại A và D" */
const RIGHT_AT_TWO = phrase`vuông tại ${named("A", "[A-Z]")}~(?:và|,)~${named("D", "[A-Z]")}(?![A-Z])`;

/** The corner that an angle's name means, when it is an angle of this quadrilateral. */
function cornerOf(name: string, labels: Quad): string | undefined {
  if (name.length === 1) return labels.find((label) => label === name);
  const [x = "", y = "", z = ""] = name;
  const i = labels.indexOf(y);
  const neighbours = [labels[(i + 1) % 4], labels[(i + 3) % 4]];
  return i >= 0 && x !== z && neighbours.includes(x) && neighbours.includes(z) ? y : undefined;
}

/** "góc ABD = 30°": between a side and a diagonal */
export const readInnerAngles = (problem: string, labels: Quad): Relation[] =>
  readStatedAngles(problem).flatMap(({ name, size }) => {
    const isInner = name.length === 3 && new Set(name).size === 3 && !cornerOf(name, labels);
    return isInner && [...name].every((label) => labels.includes(label)) ? [angleSize(name, size)] : [];
  });

/** Degrees by corner; nothing when a corner is given two sizes. */
export function readQuadAngles(problem: string, labels: Quad): Angles | undefined {
  const stated = readStatedAngles(problem).map(({ name, size }) => ({
    corner: cornerOf(name, labels),
    size,
  }));
  for (const { A, D } of all(RIGHT_AT_TWO, problem)) {
    const corners = [A, D].map((name) => cornerOf(name, labels));
    if (!corners.includes(undefined)) stated.push(...corners.map((corner) => ({ corner, size: 90 })));
  }
  const result = new Map<string, number>();
  for (const { corner, size } of stated) {
    if (!corner) continue;
    if (Math.abs((result.get(corner) ?? size) - size) > AGREES) return undefined;
    result.set(corner, size);
  }
  return result;
}
