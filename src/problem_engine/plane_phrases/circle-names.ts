/** Under which name the circle is drawn that a statement speaks of, also when it doesn't repeat that name. */

import { perProblem } from "../text/clause";
import { CAPITAL, CAPITALS_END, NAME_END, PAIR } from "../text/labels";
import { about, cap, first, named, phrase } from "../text/phrase";
import { circlesNamedThrough, pointsKnownOnCircleBefore } from "./circle-points";
import { bracketed, CIRCLE_NAME, centreOf } from "./circle-text";
import { centreOfDiameter, isCircleGivenByDiameter, readDiameters } from "./diameter-circles";
import { CIRCLE_WORD } from "./words";

const MAIN_CIRCLE = [
  phrase`ường~tròn (?:tâm )?${bracketed("O")}|ường~tròn tâm ${named("O", CIRCLE_NAME)}${NAME_END}`,
  phrase`${bracketed("O")}`,
  phrase`ường~tròn ${named("O", CIRCLE_NAME)}${NAME_END}(?!~(?:≠|khác|thuộc|nằm|là|trên|và|[,)]))`,
];
const ON_DIAMETER = phrase`${CIRCLE_WORD} đường~kính ${PAIR("ends")}${CAPITALS_END}`;
/** It stays the statement's own circle, whatever circle comes later. */
const GIVEN_ON_DIAMETER = phrase`^${cap("cho")} (?:nửa )?${CIRCLE_WORD} đường~kính ${PAIR("ends")}${CAPITALS_END}`;
const CENTRE_WITH_DIAMETER = phrase`(?<![\p{L}\d(])${CAPITAL("O")} đường~kính`;
const CIRCUMCIRCLE = phrase`ường~tròn ngoại~tiếp tam~giác [A-Z]{3}${CAPITALS_END}|tam~giác [^.;]{0,40}nội~tiếp (?:trong )?(?:một )?đường~tròn`;

/** A circle that a diameter gives has its centre for a point of the figure, so it is called "O_c". */
export const circleNameOf = (problem: string, O: string): string =>
  isCircleGivenByDiameter(problem, O) ? `${O}_c` : O;

const O_IS_ELSEWHERE = phrase`(?:tại|ở|điểm) (?:điểm )?O${NAME_END}|(?<!\p{L})O là (?!tâm)`;

/** The centre of a circle about a quadrilateral that tells no name: "O", unless O is another point. */
export const centreWithoutName = (corners: string, problem: string): string =>
  O_IS_ELSEWHERE.test(problem) ? `w${corners}_o` : "O";

/** The circle that tangents are drawn to. */
export function tangentCircleName(problem: string): string | undefined {
  const [named, inBrackets, alone] = MAIN_CIRCLE.map((form) => first(form, problem));
  const isFirst = inBrackets && inBrackets.at < (named?.at ?? problem.length);
  const found = (isFirst ? inBrackets : named) ?? alone;
  return found && circleNameOf(problem, found.O);
}

/** The circle that points are taken on. */
export const onCircleNameFor = perProblem((problem): string | undefined => {
  const given = first(GIVEN_ON_DIAMETER, problem);
  const main = given ? undefined : tangentCircleName(problem);
  if (main) return main;
  const diameter = given ?? first(ON_DIAMETER, problem);
  if (diameter) {
    const centre = centreOfDiameter(problem, diameter.ends);
    return centre ? `${centre}_c` : `k${diameter.ends}`;
  }
  const [other] = readDiameters(problem);
  if (other) return `${other.centre}_c`;
  const centre = first(CENTRE_WITH_DIAMETER, problem);
  if (centre) return `${centre.O}_c`;
  return CIRCUMCIRCLE.test(problem) ? "O" : undefined;
});

const ITS_TANGENT = about`iếp~tuyến[^.;]{0,60}?(?<![A-Z])$1${NAME_END}`;

/** The circle that a tangent at the point touches: the one named with it, else the problem's own or one through it. */
export function tangentCircleAt(point: string, { O }: { O: string }, problem: string): string | undefined {
  if (O) return circleNameOf(problem, O);
  const main = onCircleNameFor(problem);
  const through = circlesNamedThrough(problem, point);
  // "tiếp tuyến tại C" itself tells nothing of which circle C is on.
  const place = first(ITS_TANGENT(point), problem)?.at ?? problem.length;
  const isOnMain = main && pointsKnownOnCircleBefore(problem, place, centreOf(main)).has(point);
  return through.length === 0 || isOnMain ? main : circleNameOf(problem, through[0]!);
}
