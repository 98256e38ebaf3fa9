/**
 * A point between two parallels and the angles that lead to it: "Cho AB // CD, góc BAE = 40°, góc DCE = 35°". Both parallels run to
 * the right, one above the point and one below it.
 */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { DIRECTION } from "../plane_phrases/words";
import { eachClause } from "../rules/rule";
import { perProblem } from "../text/clause";
import { isMentioned, NAME_END } from "../text/labels";
import { first, named, opt, phrase } from "../text/phrase";
import { readSizedAngles } from "./rays";

const SIDE = `(?:[A-Z][t-z]|[A-Z]{2})${NAME_END}`;
const NOUN = opt("(?:hai |các )?(?:tia|đường~thẳng|đoạn(?: thẳng)?)");
/** "Ax // By", "hai tia Ax và By song song", "hai đường thẳng song song AB và DE" */
const PARALLELS = phrase`${NOUN}(?:song~song )?${named("one", SIDE)}(?:~(?://|∥)~|~(?:,|và|song~song với)~)${NOUN}${named("two", SIDE)}`;
const SAYS_PARALLEL = phrase`song~song|//|∥`;
/** Figures with lines of their own, and three parallels */
const FIGURE = phrase`(?://|∥)~[A-Z][A-Za-z]~(?://|∥)|tam~giác|tứ~giác|[Hh]ình (?:vuông|chữ nhật|bình hành|thoi|thang)|đường~tròn|${DIRECTION} với [A-Z]{2}`;

interface Arm {
  /** Where the way to the point leaves the parallel. */
  readonly from: string;
  /** The far end of the parallel, or the letter of its ray. */
  readonly end: string;
  /** Radians, towards that end. */
  readonly angle: number;
}

const findBend = perProblem((problem): { clause: string; point: string; arms: [Arm, Arm] } | undefined => {
  const found = FIGURE.test(problem) ? undefined : first(PARALLELS, problem);
  if (!found || !SAYS_PARALLEL.test(problem.slice(found.at, found.end + 30))) return undefined;
  const { one, two, text: clause } = found;
  const angles = readSizedAngles(problem);
  const armOf = (line: string) => {
    const isOn = (point: string): boolean => line.includes(point);
    const angle = angles.find(({ vertex, ends }) => isOn(vertex) && ends.some(isOn));
    const end = angle?.ends.find(isOn);
    const point = angle?.ends.find((name) => !isOn(name));
    return angle && end && point ? { from: angle.vertex, end, point, angle: angle.size } : undefined;
  };
  const [upper, lower] = [armOf(one), armOf(two)];
  if (!upper || upper.point !== lower?.point || !/[A-Z]/.test(upper.point)) return undefined;
  return { clause, point: upper.point, arms: [upper, lower] };
});

const HEIGHT = 2;
const REACH = 5;

/** A parallel from its start to the right. The point lies at the origin; `side` is 1 for the upper parallel. */
function drawArm({ from, end, angle }: Arm, side: 1 | -1): Intent2d[] {
  const [x, y] = [-HEIGHT / Math.tan(angle), side * HEIGHT];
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

export const drawBend = eachClause<Intent2d>(function* ({ text }, { problem }) {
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
