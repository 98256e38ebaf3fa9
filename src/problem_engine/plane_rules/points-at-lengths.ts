/** Points that a vector equation, a ratio or a length fixes: "vectơ AM = 2vectơ MB", "trên AB lấy M sao cho AM = 2MB". */
import { type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { type Clause, eachClause, type PlaneRule, type RuleContext } from "../rules/rule";
import { CAPITALS_START, NAME_END, PRIMED, sortedLetters, splitPointList } from "../text/labels";
import { all, cap, listOf, named, opt, phrase } from "../text/phrase";
import { placeOf } from "./named-before";
import { type FixedPoints, fixOnSides } from "./side-positions";
import { readTakenPoints, type TakenPoint } from "./taken-points";
import { readSideLength } from "./triangle-facts";
import {
  findVectorEquations,
  mentionsVector,
  normalizeVectorWord,
  solveForPoint,
  type Weights,
} from "./vector-equations";
import { IN_ORDER } from "./words";

// ---------------------------------------------------------------------------------------------------------------
// Lengths on sides

const CONDITION = phrase`sao~cho|th[oỏ][aảả]~mãn`;

/** The clause, and before it the clauses of the same sentence that only take points: "trên AB lấy M, trên AC lấy N sao cho …" */
function withTakenBefore(clause: Clause, { clauses, problem }: RuleContext): string {
  const earlier = clauses.find(({ id }) => id === clause.id - 1);
  if (!earlier || CONDITION.test(earlier.text)) return clause.text;
  const between = problem.slice(placeOf(earlier, problem) + earlier.text.length, placeOf(clause, problem));
  return between.trim() === ","
    ? `${withTakenBefore(earlier, { clauses, problem })}, ${clause.text}`
    : clause.text;
}

interface FixedOnSides extends FixedPoints {
  readonly points: readonly TakenPoint[];
}

function readFixedPoints(clause: Clause, context: RuleContext): FixedOnSides | undefined {
  if (!clause.text.includes("=") || mentionsVector(clause.text)) return undefined;
  const text = withTakenBefore(clause, context);
  const points = readTakenPoints(text);
  const fixed = fixOnSides(points, text, (side) => readSideLength(context.problem, side));
  return fixed && { ...fixed, points };
}

/** Two points of one side, each at a length that another segment has. */
const isPairOnSide = ({ by, points: [one, two, third] }: FixedOnSides): boolean =>
  by === "length" && !!one && !!two && !third && sortedLetters(one.host) === sortedLetters(two.host);

export const pointOnSideAtLength: PlaneRule = {
  id: "pointOnSideAtLength",
  example: "Cho tam giác ABC. Trên các cạnh AB, AC lấy các điểm M, N sao cho AM = AN",
  patterns: [CONDITION],
  match: eachClause(function* (clause, context) {
    const fixed = readFixedPoints(clause, context);
    if (fixed?.by === "length" && !isPairOnSide(fixed)) yield fixed.steps;
  }),
};

export const twoPointsOneSide: PlaneRule = {
  id: "twoPointsOneSide",
  example: "Cho tam giác ABC. Trên cạnh BC lấy hai điểm D, E sao cho BD = BA, CE = CA",
  patterns: [CONDITION],
  match: eachClause(function* (clause, context) {
    const fixed = readFixedPoints(clause, context);
    const [from = "", to = ""] = fixed?.points[0]?.host ?? "";
    if (fixed && isPairOnSide(fixed)) yield [...fixed.steps, makeConnectIntent(from, to)];
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// Vectors

const POINTS = named("names", listOf(`${PRIMED()}${NAME_END}`, 1));
/** "Gọi M là điểm thỏa mãn …", "Lấy các điểm D, E sao cho …" */
const INTRODUCED = [
  phrase`(?:${["điểm", "gọi", "lấy", "dựng", "xác định", "cho"].map(cap).join("|")}) ${opt("các|hai|ba")}${opt("điểm")}${POINTS}`,
  phrase`${CAPITALS_START}${POINTS} ${opt(IN_ORDER)}là ${opt("một|các|hai|ba|những")}điểm`,
];

/** The new points that an equation of the clause may fix: its own, or those of the vector clause that it goes on from. */
function findNewPoints(clause: Clause, clauses: readonly Clause[]): string[] {
  const own = INTRODUCED.flatMap((form) => all(form, clause.text)).flatMap(({ names }) =>
    splitPointList(names),
  );
  const earlier = own.length > 0 ? undefined : clauses.findLast(({ id }) => id < clause.id);
  return earlier && mentionsVector(earlier.text) ? findNewPoints(earlier, clauses) : own;
}

/** P = A + share · (B − A), with the part of the line that leads to it. */
function placeAtShare(P: string, A: string, B: string, share: number): Intent2d[] {
  const length = { kind: "segmentLength", p1: A, p2: B } as const;
  if (share > 0) {
    const distance = { ...length, scale: share };
    const step = makeAddPointIntent(P, {
      kind: "pointAtDistance",
      from: A,
      through: B,
      distance,
      origin: "from",
    });
    return share > 1 ? [step, makeConnectIntent(B, P)] : [step];
  }
  const distance = { ...length, scale: -share };
  return [
    makeAddPointIntent(P, { kind: "pointAtDistance", from: B, through: A, distance }),
    makeConnectIntent(A, P),
  ];
}

/** Nothing when the weights don't give a point, or put it off the side on which it is taken. */
function placeByWeights(name: string, weights: Weights, taken: TakenPoint | undefined): Intent2d[] {
  const [[A, atA] = ["", 0], [B, atB] = ["", 0], third] = weights;
  if (!A || !B || (third && taken)) return [];
  if (third)
    return [
      makeAddPointIntent(name, {
        kind: "affine",
        points: [...weights.keys()],
        weights: [...weights.values()],
      }),
    ];
  const isOnSide = sortedLetters(taken?.host ?? "") === sortedLetters(A + B);
  const beyond = taken?.onRay && taken.host.charAt(0) === A ? atB > 0 : atA > 0;
  if (taken && !(isOnSide && (taken.onRay ? beyond : atA > 0 && atB > 0))) return [];
  return placeAtShare(name, A, B, atB);
}

function pointsByVectors(clause: Clause, clauses: readonly Clause[]): Intent2d[] {
  const text = normalizeVectorWord(clause.text);
  const taken = readTakenPoints(text);
  const open = new Set([...findNewPoints(clause, clauses), ...taken.map(({ name }) => name)]);
  const steps: Intent2d[] = [];
  for (const equation of findVectorEquations(text)) {
    const [name, another] = [...equation.keys()].filter((point) => open.has(point));
    if (!name || another) continue;
    const weights = solveForPoint(equation, name);
    const placed = weights
      ? placeByWeights(
          name,
          weights,
          taken.find((point) => point.name === name),
        )
      : [];
    if (placed.length === 0) return [];
    steps.push(...placed);
    open.delete(name);
  }
  return steps;
}

export const pointRatio: PlaneRule = {
  id: "pointRatio",
  example: "Cho tam giác ABC. Gọi M là điểm thỏa mãn vectơ MA + 2vectơ MB = vectơ 0",
  patterns: [CONDITION, phrase`xác định bởi|[Vv][eé]c~-?~t[ơo]`],
  match: eachClause(function* (clause, context) {
    const fixed = readFixedPoints(clause, context);
    const steps = mentionsVector(clause.text) ? pointsByVectors(clause, context.clauses) : [];
    if (fixed?.by === "ratio") yield fixed.steps;
    if (steps.length > 0) yield steps;
  }),
};
