/** Points that a vector equation, a ratio or a length fixes: "vectơ AM = 2vectơ MB", "trên AB lấy M sao cho AM = 2MB". */

import { type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { areFacts, readCondition } from "../plane_phrases/conditions";
import { readLengthConditions, segmentsOf } from "../plane_phrases/length-equations";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { readSources, readTakenPoints, type TakenPoint } from "../plane_phrases/taken-points";
import {
  findVectorEquations,
  mentionsVector,
  normalizeVectorWord,
  solveForPoint,
  type Weights,
} from "../plane_phrases/vector-equations";
import { IN_ORDER, SUCH_THAT } from "../plane_phrases/words";
import { eachClause, type PlaneRule, type RuleContext, type RuleMatch } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITALS_START, NAME_END, PRIMED, sortedLetters, splitPointList } from "../text/labels";
import { all, cap, listOf, named, opt, phrase } from "../text/phrase";
import { slideOnLine } from "./place-on-line";
import { type FixedPoints, fixOnSides } from "./side-positions";

// ---------------------------------------------------------------------------------------------------------------
// Lengths on sides

const CONDITION = phrase`${SUCH_THAT}`;

/** The clause, after those of its sentence that only take points: "trên AB lấy M, trên AC lấy N sao cho …" */
function withTakenBefore(clause: Clause, { clauses, problem }: RuleContext): Clause[] {
  const earlier = clauses.find(({ id }) => id === clause.id - 1);
  if (!earlier || CONDITION.test(earlier.text)) return [clause];
  const between = problem.slice(placeOf(earlier, problem) + earlier.text.length, placeOf(clause, problem));
  return between.trim() === "," ? [...withTakenBefore(earlier, { clauses, problem }), clause] : [clause];
}

const EQUATION = phrase`=|[A-Z] bằng [A-Z\d]`;

/** The points of each clause with its equations, and those of all other clauses with what is told of them later. */
function* fixAll(context: RuleContext): Generator<{ ids: number[]; fixed: FixedPoints | undefined }> {
  const { clauses, problem } = context;
  const open: TakenPoint[] = [];
  for (const clause of clauses) {
    if (!EQUATION.test(clause.text)) {
      open.push(...readTakenPoints(clause.text));
    } else if (!mentionsVector(clause.text)) {
      const statement = withTakenBefore(clause, context);
      const text = statement.map((part) => part.text).join(", ");
      yield {
        ids: statement.map(({ id }) => id),
        fixed: fixOnSides(
          readTakenPoints(text).filter(({ name }) => !readSources(text).includes(name)),
          text,
          problem,
        ),
      };
    }
  }
}

const ANYWHERE_BEYOND = 2.5;
/** A part of the side. */
const BEYOND_AT_FIRST = 0.6;

/**
 * The letters of the points that any clause has a condition for. Where it takes points itself, these meet it: in "Lấy M trên
 * tia đối … . Lấy N trên tia đối … sao cho BM = CN" M stands anywhere.
 */
const collectMeasured = (context: RuleContext): string =>
  context.clauses
    .map((clause) => {
      const statement = withTakenBefore(clause, context).map(({ text }) => text);
      const { equations, unread } = readLengthConditions(clause.text);
      const told = [...equations.map(segmentsOf), ...unread].join(" ");
      const own = readTakenPoints(statement.join(", ")).filter(({ name }) => isNamedBefore(told, name));
      return own.map(({ name }) => name).join(" ") || told;
    })
    .join(" ");

function* placeBeyond(text: string, problem: string, measured: string): Generator<Intent2d[]> {
  const beyond = readTakenPoints(text).filter(({ on }) => on === "beyond");
  const condition = readCondition(text);
  for (const { name, host } of beyond) {
    const [from = "", through = ""] = host;
    const distance = { kind: "literal", value: ANYWHERE_BEYOND } as const;
    if (!isNamedBefore(measured, name))
      yield [
        makeAddPointIntent(name, { kind: "pointAtDistance", from, through, distance }),
        makeConnectIntent(through, name),
      ];
    else if (condition && areFacts(condition) && !fixOnSides(beyond, text, problem))
      yield [...slideOnLine(name, [from, through], 1 + BEYOND_AT_FIRST), makeConnectIntent(through, name)];
  }
}

export const oppositeRayPoint: PlaneRule = {
  example: "Cho tam giác ABC. Trên tia đối của tia BC lấy điểm D",
  patterns: [phrase`${cap("kéo")}~dài|tia đối|ngoài|không thuộc|giữa|[<>]`],
  match(context) {
    const measured = collectMeasured(context);
    return eachClause<Intent2d>(({ text }) => placeBeyond(text, context.problem, measured))(context);
  },
};

// ---------------------------------------------------------------------------------------------------------------
// Vectors

const POINTS = named("names", listOf(`${PRIMED()}${NAME_END}`, 1));
/** "Gọi M là điểm thỏa mãn …", "Lấy các điểm D, E sao cho …" */
const INTRODUCED = [
  phrase`(?:${["điểm", "gọi", "lấy", "vẽ", "xác định", "cho"].map(cap).join("|")}) ${opt("các|hai|ba")}${opt("điểm")}${POINTS}`,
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
  const isAhead = taken?.host.charAt(0) === A ? atB > 0 : atA > 0;
  const isInside = atA > 0 && atB > 0;
  if (taken && !(isOnSide && (taken.on === "ray" ? isAhead : taken.on === "beyond" || isInside))) return [];
  return placeAtShare(name, A, B, atB);
}

function vectorDefinedPoints(clause: Clause, clauses: readonly Clause[]): Intent2d[] {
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

const divideSides = (context: RuleContext): RuleMatch<Intent2d>[] =>
  [...fixAll(context)].flatMap(({ ids, fixed }) =>
    fixed && fixed.by !== "direction" ? [{ clauseIds: ids, intents: fixed.steps }] : [],
  );
const followVectors = eachClause<Intent2d>(function* (clause, { clauses }) {
  const steps = mentionsVector(clause.text) ? vectorDefinedPoints(clause, clauses) : [];
  if (steps.length > 0) yield steps;
});

export const pointRatio: PlaneRule = {
  example: "Cho tam giác ABC. Gọi M là điểm thỏa mãn vectơ MA + 2vectơ MB = vectơ 0",
  patterns: [EQUATION],
  match: (context) => [...followVectors(context), ...divideSides(context)],
};
