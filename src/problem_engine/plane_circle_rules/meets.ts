/**
 * Where circles meet lines and one another: "AH cắt (O) tại điểm thứ hai D", "(O) cắt AB, AC lần lượt tại E, F",
 * "K là giao điểm thứ hai của (O) và đường tròn ngoại tiếp tam giác AEF".
 *
 * A line through a point of the circle has one more point on it, and that is what a new name stands for. Only where no
 * such point is known, the meeting points are counted along the line.
 */
import { comesFirst } from "../plane_facts/side-order";
import { type AddPointIntent, type Intent2d, makeAddPointIntent } from "../plane_model/intents";
import { centresOf, TOUCHING_CIRCLES } from "../plane_phrases/circle-pairs";
import { centreOf, isHalfCircleProblem } from "../plane_phrases/circle-text";
import { pointsOnCircle } from "../plane_phrases/described-circles";
import { pointsInName, pointsKnownOn } from "../plane_phrases/line-names";
import { readNamesAround } from "../plane_phrases/named-around";
import { isNamedBefore } from "../plane_phrases/named-before";
import { FIGURES, isCircle, readCuts, readFigures } from "../plane_phrases/read-cuts";
import { findCutters } from "../plane_phrases/read-cutters";
import { pointsOtherThan } from "../plane_phrases/taken-points";
import { eachClause, type PlaneRule } from "../rules/rule";
import { perProblem } from "../text/clause";
import { NAME_END, PRIMED } from "../text/labels";
import { all, cap, listOf, named, next, opt, phrase } from "../text/phrase";
import { nameFigures } from "./named-figures";

/** Two figures, at least one of them a circle "(O)", and the points that are named where they meet. */
interface Meeting {
  readonly figures: readonly [string, string];
  readonly points: readonly string[];
  /** It lies on the opposite ray: of the line "CB" beyond B. */
  readonly isBeyond?: boolean;
}

// ---------------------------------------------------------------------------------------------------------------
// Who meets whom

const COUNT = opt("các|hai|ba|2");
/** "(O) và (O') cắt nhau tại điểm thứ hai D" */
const EACH_OTHER = phrase`~,?~(?:cắt|giao) nhau tại ${opt("(?:các |hai )?(?:giao~)?điểm")}${opt("thứ (?:hai|2)")}${opt("là")}${named("points", listOf(`${PRIMED()}${NAME_END}`, 1))}`;

const splitNames = (list: string): string[] => list.match(/[A-Z](?:'|\d)?/g) ?? [];

function* readVerbs(text: string, problem: string): Generator<Meeting> {
  for (const { subjects, at } of findCutters(text, problem)) {
    const together = next(EACH_OTHER, text, at);
    const [one, two] = subjects.slice(-2);
    if (together) {
      if (one && two)
        yield {
          figures: [one, two],
          // "cắt nhau tại A và B, O và O' nằm khác phía …": nothing meets more than twice.
          points: splitNames(together.points).slice(0, 2),
        };
      continue;
    }
    const { cuts, circles } = readCuts(subjects, text, at, problem);
    for (const { subject, circle, points } of circles) yield { figures: [subject, `(${circle})`], points };
    for (const { subject, line, on } of cuts.filter((cut, i) => cut.line !== cuts[i - 1]?.line))
      if (isCircle(subject)) {
        const points = cuts.filter((cut) => cut.line === line).map(({ point }) => point);
        yield { figures: [line, subject], points, isBeyond: on === "beyond" };
      }
  }
}

const OTHER_THAN = `(?:khác ${opt("điểm")}[A-Z] )?`;
/** "giao điểm thứ hai của AH và (O)", "giao điểm của BH, CH với (O)" */
const MEETING = phrase`${cap("giao")}(?:~điểm)? ${opt("thứ (?:hai|2)")}${OTHER_THAN}${opt("của")}${COUNT}${named("figures", `${FIGURES}(?:~với~${COUNT}${FIGURES})?`)}(?:~\([^()]{0,60}\))?`;

function* readNouns(text: string, problem: string): Generator<Meeting> {
  for (const { at, end, figures: written } of all(MEETING, text)) {
    const figures = readFigures(written.replaceAll("với", "và"), problem);
    const [circles, lines] = [figures.filter(isCircle), figures.filter((figure) => !isCircle(figure))];
    const around = readNamesAround(text, at, end);
    const names = around.isList ? around.names : around.names.slice(-1);
    const [one, two] = circles;
    if (one && two && lines.length === 0) yield { figures: [one, two], points: names };
    if (!one || lines.length === 0) continue;
    const count = Math.max(circles.length, lines.length);
    if (count === 1) yield { figures: [lines[0]!, one], points: names.slice(0, 2) };
    else if (names.length === count)
      for (const [i, point] of names.entries())
        yield { figures: [lines[i] ?? lines[0]!, circles[i] ?? one], points: [point] };
  }
}

// ---------------------------------------------------------------------------------------------------------------
// The points

/** The meeting point that the new one is not; of "khác A, B, C" the one on its own line. */
function excludedFrom(point: string, ends: readonly string[], problem: string): string | undefined {
  const others = pointsOtherThan(point, problem);
  return others.find((other) => ends.includes(other)) ?? others[0];
}

const touchesBetween = perProblem((problem) => all(TOUCHING_CIRCLES, problem));
/** Points of the line that its name doesn't tell: the centres of touching circles have the touch point between them. */
const otherPointsOn = (line: string, problem: string): string[] =>
  touchesBetween(problem).flatMap((pair) =>
    centresOf(pair).every((centre) => pointsInName(line).includes(centre)) ? pair.T : [],
  );

/** Where a line meets a circle. */
export function placeOnLine(
  line: string,
  circle: string,
  { points, isBeyond }: Pick<Meeting, "points" | "isBeyond">,
  problem: string,
): AddPointIntent[] {
  const ends = pointsKnownOn(line, problem);
  const known = pointsOnCircle(circle, problem);
  const [P, Q] = points.filter((point) => !ends.includes(point));
  if (!P) return [];
  const away = (point: string, other: string): AddPointIntent =>
    makeAddPointIntent(point, { kind: "secondIntersection", line, circle, other });
  // Of a line by two points the first meeting point is the next one from the first of them.
  const start = /^[A-Z]/.test(line) ? ends[0] : undefined;
  const along = (point: string, branch: 0 | 1): AddPointIntent =>
    makeAddPointIntent(point, { kind: "intersection", of: [line, circle], branch });
  if (Q) {
    // "OO' cắt (O) tại A và B": from the centre B is the next one towards O', and A lies behind.
    const isReversed =
      start === centreOf(circle) ||
      ends.some((end) => comesFirst(problem, Q, P, end)) ||
      (start &&
        ends[1] &&
        (comesFirst(problem, start, P, ends[1]) || comesFirst(problem, ends[1], Q, start)));
    const [near, far] = isReversed ? [Q, P] : [P, Q];
    return start ? [away(near, start), away(far, near)] : [along(near, 0), along(far, 1)];
  }
  const onBoth = [...ends, ...otherPointsOn(line, problem)].filter((end) => known.has(end));
  const given = excludedFrom(P, ends, problem) ?? points.find((point) => point !== P);
  if (!given && onBoth.length > 1) return [];
  const other = given ?? onBoth[0];
  if (other) return [away(P, other)];
  // The perpendicular to the diameter of a half circle goes up to it.
  if (!start) return [along(P, isHalfCircleProblem(problem) ? 1 : 0)];
  return isBeyond ? [away(`${P}_o`, start), away(P, `${P}_o`)] : [away(P, start)];
}

/** Where two circles meet again, or in two new points. */
function placeOnCircles(
  c1: string,
  c2: string,
  { points }: Meeting,
  problem: string,
  earlier: string,
): AddPointIntent[] {
  const [one, two] = [pointsOnCircle(c1, problem), pointsOnCircle(c2, problem)];
  const common = [...one].filter((point) => two.has(point));
  // "(A; R) cắt (O) tại B và C" puts B and C on both by these very words.
  const areNew = points.every((point) => common.includes(point) && !isNamedBefore(earlier, point));
  const [P, Q] = points.filter(
    (point) => points.length === 1 || areNew || !common.includes(point) || !isNamedBefore(earlier, point),
  );
  if (!P) return [];
  if (Q)
    return [P, Q].map((point, i) =>
      makeAddPointIntent(point, { kind: "circleIntersection", c1, c2, which: i === 0 ? 0 : 1 }),
    );
  const exclude = excludedFrom(P, common, problem) ?? common.find((point) => point !== P);
  return exclude ? [makeAddPointIntent(P, { kind: "circleSecondIntersection", c1, c2, exclude })] : [];
}

const nameOf = (figure: string): string => (isCircle(figure) ? figure.slice(1, -1) : figure);

/** The steps of each meeting that a clause tells. */
function readMeetings(clause: string, problem: string): Intent2d[][] {
  const { text, drawn } = nameFigures(clause, problem);
  const told = [...readVerbs(text, problem), ...readNouns(text, problem)];
  return told.flatMap((meeting) => {
    const [one, two] = meeting.figures;
    if (!isCircle(two) || one === two) return [];
    const points = isCircle(one)
      ? placeOnCircles(nameOf(one), nameOf(two), meeting, problem, problem.slice(0, problem.indexOf(clause)))
      : placeOnLine(nameOf(one), nameOf(two), meeting, problem);
    const figures = [one, two].flatMap((figure) => drawn.get(nameOf(figure)) ?? []);
    return points.length > 0 ? [[...figures, ...points]] : [];
  });
}

export const circlesMeet: PlaneRule = {
  example: "Cho tam giác ABC nội tiếp (O), đường cao AH. Tia AH cắt (O) tại điểm thứ hai D",
  patterns: [phrase`cắt|[Gg]iao`],
  match: eachClause(({ text }, { problem }) => readMeetings(text, problem)),
};
