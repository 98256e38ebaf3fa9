/** Circles that a statement only names: "Cho đường tròn (O), đường thẳng d …", and the radii drawn in them. */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawCircleIntent,
} from "../plane_model/intents";
import { isNamedBefore, placeOf } from "../plane_rules/named-before";
import { eachClause, type PlaneRule, type RuleMatch } from "../rules/rule";
import { CAPITALS_END, NAME_END, normalizePrimeMarks, PAIR, splitPairList } from "../text/labels";
import { about, all, cap, first, gap, listOf, named, next, opt, phrase } from "../text/phrase";
import { tieToOthers } from "./chord-conditions";
import { circleNameOf } from "./circle-names";
import { isCircleOfCirclePair } from "./circle-pairs";
import { pointsKnownOnCircleBefore } from "./circle-points";
import { CIRCLE_NAME, DEFAULT_CIRCLE_RADIUS, isInOrCircumscribedCircle } from "./circle-text";
import { isCircleGivenByDiameter } from "./diameter-circles";
import { isDescribedCircle } from "./told-circles";

/** "đường tròn (O)", "Cho (O)", "nằm ngoài (O)", "circle (O)" */
const GIVEN = phrase`(?:đường~tròn~(?:tâm )?|(?:cho|ngoài|với|trên|của|cắt|thuộc) |∈~|(?<=\)~(?:,|và)~)|[Cc]ircle )\(~${named("O", CIRCLE_NAME)}~\)|đường~tròn (?:tâm )?${named("O", CIRCLE_NAME)}${NAME_END}(?!~(?:≠|khác|là))`;

/** What fixes a circle: a radius, points that it passes through, lines and circles that it touches. */
const IS_FIXED = about((O: string) => {
  const circle = `(?:\\(~${O}~\\)|đường~tròn (?:tâm )?${O}${NAME_END})`;
  const things = `(?:[A-Z]{2}${CAPITALS_END}|${opt("nửa")}(?:đường~tròn~)?\\(|đường~thẳng|cạnh|tia)`;
  return phrase`\(~${O}~[;,]|(?:tâm|đường~tròn) ${O}${NAME_END}${gap(20)}(?:bán|đường)~kính|${circle} ${opt("luôn")}(?:đi )?qua |${circle}[^.;A-Z]{0,30}tiếp~xúc ${opt("(?:ngoài|trong)(?: với)?|với")}${opt("các|hai|ba|3")}${things}`;
});

const isDefinedElsewhere = (problem: string, O: string): boolean =>
  IS_FIXED(O).test(problem) ||
  isCircleGivenByDiameter(problem, O) ||
  isInOrCircumscribedCircle(problem, O) ||
  isCircleOfCirclePair(problem, O) ||
  isDescribedCircle(problem, O);

export const givenNamedCircle: PlaneRule = {
  id: "givenNamedCircle",
  example: "Cho đường tròn (O), đường thẳng d cắt (O) tại A và B",
  patterns: [phrase`\(~[A-Z]`, phrase`đường~tròn`],
  match({ problem, clauses }) {
    const names = new Set(all(GIVEN, problem).map(({ O }) => normalizePrimeMarks(O)));
    return [...names].flatMap((O): RuleMatch<Intent2d>[] => {
      if (isDefinedElsewhere(problem, O)) return [];
      const clause = clauses.find(({ text }) =>
        all(GIVEN, text).some((given) => normalizePrimeMarks(given.O) === O),
      );
      const circle = makeDrawCircleIntent(O, "centerRadius", { center: O, radius: DEFAULT_CIRCLE_RADIUS });
      return [{ clauseIds: clause ? [clause.id] : [], intents: [circle] }];
    });
  },
};

/** "Vẽ các bán kính OA, OB", "hai bán kính OA và OB vuông góc với nhau" */
const RADII = phrase`(?:${["vẽ", "kẻ", "dựng", "hai", "ba", "các"].map(cap).join("|")}) ${opt("hai|ba|các|2|3")}bán~kính ${named("radii", listOf(`${PAIR()}${CAPITALS_END}`, 1))}`;
const PERPENDICULAR = phrase`~(?:vuông~góc|⊥)`;

export const radius: PlaneRule = {
  id: "radius",
  example: "Cho đường tròn (O). Vẽ các bán kính OA, OB",
  patterns: [phrase`bán~kính [A-Z]{2}`],
  match: eachClause(function* (clause, { problem }) {
    const found = first(RADII, clause.text);
    const radii = splitPairList(found?.radii ?? "");
    const centre = radii[0]?.charAt(0) ?? "";
    const ends = radii.map((pair) => pair.charAt(1));
    const fits =
      radii.every((pair) => pair.startsWith(centre)) && new Set([centre, ...ends]).size > radii.length;
    if (!found || !fits) return;
    const position = placeOf(clause, problem) + found.at;
    const circle = circleNameOf(problem, centre);
    const points = pointsKnownOnCircleBefore(problem, position, circle);
    const isRight = next(PERPENDICULAR, clause.text, found.end) !== undefined;
    const steps = ends.flatMap((end, k) => {
      const isKnown = points.has(end) || isNamedBefore(problem.slice(0, position), end);
      const [from] = points;
      const tied =
        isRight && from
          ? [makeAddPointIntent(end, { kind: "onCircle", circle, theta: Math.PI / 2, from })]
          : tieToOthers(end, clause.text, { circle, problem, position, points });
      const free = [makeAddPointIntent(end, { kind: "onCircle", circle, theta: 0.9 + 1.1 * k })];
      points.add(end);
      return [...(isKnown ? [] : (tied ?? free)), makeConnectIntent(centre, end)];
    });
    yield steps;
  }),
};
