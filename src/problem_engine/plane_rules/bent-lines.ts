/**
 * A point between two parallels and the angles that lead to it: "Cho Ax // By, góc xAC = 40°, góc CBy = 35°", "Cho AB // DE, góc
 * ABC = 130°, góc CDE = 150°".
 *
 * Both parallels run to the right, one above the point and one below it. Two of the three angles give the third.
 */
import {
  type Coord,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { DIRECTION } from "../plane_phrases/words";
import { eachClause } from "../rules/rule";
import { perProblem } from "../text/clause";
import { isMentioned, NAME_END } from "../text/labels";
import { degToRad } from "../text/lengths";
import { first, named, opt, phrase } from "../text/phrase";
import { readSizedAngles } from "./rays";

const SIDE = `(?:[A-Z][t-z]|[A-Z]{2})${NAME_END}`;
const NOUN = opt("(?:hai |các )?(?:tia|đường~thẳng|đoạn(?: thẳng)?)");
/** "Ax // By", "hai tia Ax và By song song", "hai đường thẳng song song AB và DE" */
const PARALLELS = phrase`${NOUN}(?:song~song )?${named("one", SIDE)}(?:~(?://|∥)~|~(?:,|và|song~song với)~)${NOUN}${named("two", SIDE)}`;
const SAYS_PARALLEL = phrase`song~song|//|∥`;
/** Figures with lines of their own, and three parallels */
const FIGURE = phrase`(?://|∥)~[A-Z][A-Za-z]~(?://|∥)|tam~giác|tứ~giác|[Hh]ình (?:vuông|chữ nhật|bình hành|thoi|thang)|đường~tròn|${DIRECTION} với [A-Z]{2}`;

/** "góc xAB": the way from A leads to the start of the other parallel. */
interface Crossing {
  readonly clause: string;
  /** Each with its far end. */
  readonly starts: readonly [readonly [string, string], readonly [string, string]];
  /** Radians, at the upper one. */
  readonly angle: number;
}

interface Arm {
  /** Where the way to the point leaves the parallel. */
  readonly from: string;
  /** The far end of the parallel, or the letter of its ray. */
  readonly end: string;
  /** Radians, towards that end. */
  readonly angle: number;
}
const USUAL_ANGLE = degToRad(40);

const findBend = perProblem((problem): { clause: string; point: string; arms: [Arm, Arm] } | undefined => {
  const found = FIGURE.test(problem) ? undefined : first(PARALLELS, problem);
  if (!found || !SAYS_PARALLEL.test(problem.slice(found.at, found.end + 30))) return undefined;
  const { one, two, text: clause } = found;
  const angles = readSizedAngles(problem);
  const isOn = (line: string, point: string): boolean => line.includes(point);
  const armOf = (line: string) => {
    const angle = angles.find(
      ({ vertex, ends }) => isOn(line, vertex) && ends.some((end) => isOn(line, end)),
    );
    const end = angle?.ends.find((name) => isOn(line, name));
    const point = angle?.ends.find((name) => !isOn(line, name));
    return angle && end && point ? { from: angle.vertex, end, point, angle: angle.size } : undefined;
  };
  const [upper, lower] = [armOf(one), armOf(two)];
  const point = upper?.point ?? lower?.point;
  if (
    !point ||
    !/[A-Z]/.test(point) ||
    (upper && lower && upper.point !== lower.point) ||
    isOn(one + two, point)
  )
    return undefined;
  const between = angles.find(
    ({ vertex, ends }) => vertex === point && ends.every((end) => isOn(one + two, end)),
  );
  const complete = (line: string, other: Arm): Arm => {
    const from = between?.ends.find((end) => isOn(line, end)) ?? line.charAt(0);
    const rest = between ? between.size - other.angle : USUAL_ANGLE;
    return {
      from,
      end: line.replace(from, ""),
      angle: rest > 0 ? rest : 2 * Math.PI - between!.size - other.angle,
    };
  };
  if (upper && lower) return { clause, point, arms: [upper, lower] };
  if (upper) return { clause, point, arms: [upper, complete(two, upper)] };
  return lower && { clause, point, arms: [complete(one, lower), lower] };
});

/** Where no point stands between them, the way leads from one parallel straight to the other. */
const findCrossing = perProblem((problem): Crossing | undefined => {
  const found = FIGURE.test(problem) || findBend(problem) ? undefined : first(PARALLELS, problem);
  if (!found || !SAYS_PARALLEL.test(problem.slice(found.at, found.end + 30))) return undefined;
  const { one, two, text: clause } = found;
  const isOf = (line: string, point = ""): boolean => line.includes(point);
  for (const { vertex, ends, size } of readSizedAngles(problem)) {
    const end = ends.find((name) => isOf(one + two, name) && /^[a-z]/.test(name));
    const other = ends.find((name) => name !== end);
    const [upper, lower] = isOf(one, vertex) ? [one, two] : [two, one];
    if (!end || !other || !isOf(upper, end) || !isOf(upper, vertex) || lower.charAt(0) !== other) continue;
    return {
      clause,
      starts: [
        [vertex, end],
        [other, lower.slice(1)],
      ],
      angle: size,
    };
  }
  return undefined;
});

const HEIGHT = 2;
const REACH = 5;

/** A parallel from its start to the right. */
function drawRun([from, end]: readonly [string, string], [x, y]: Coord): Intent2d[] {
  const isRay = /^[a-z]/.test(end);
  const tip = isRay ? `${from}${end}_d` : end;
  return [
    makeAddPointIntent(from, { kind: "free", at: [x, y] }),
    makeAddPointIntent(tip, { kind: "free", at: [x + REACH, y] }),
    isRay
      ? makeDrawLineIntent(from + end, "lineThrough", { points: [from, tip] })
      : makeConnectIntent(from, tip),
  ];
}

/** The point lies at the origin; `side` is 1 for the upper parallel. */
const drawArm = ({ from, end, angle }: Arm, side: 1 | -1): Intent2d[] =>
  drawRun([from, end], [-HEIGHT / Math.tan(angle), side * HEIGHT]);

/** The lower one begins where the way from the upper one arrives. */
function drawCrossing({ starts: [upper, lower], angle }: Crossing): Intent2d[] {
  const shift = HEIGHT / Math.tan(angle);
  return [
    ...drawRun(upper, [-shift, HEIGHT]),
    ...drawRun(lower, [shift, -HEIGHT]),
    makeConnectIntent(upper[0], lower[0]),
  ];
}

export const drawBend = eachClause<Intent2d>(function* ({ text }, { problem }) {
  const crossing = findCrossing(problem);
  if (crossing && text.includes(crossing.clause)) yield drawCrossing(crossing);
  const bend = findBend(problem);
  if (!bend) return;
  const { clause, point, arms } = bend;
  if (text.includes(clause)) yield [...drawArm(arms[0], 1), ...drawArm(arms[1], -1)];
  if (isMentioned(text, point))
    yield [
      makeAddPointIntent(point, { kind: "free", at: [0, 0] }),
      ...arms.map(({ from }) => makeConnectIntent(from, point)),
    ];
});
