/** Circles that a statement only names: "Cho đường tròn (O), đường thẳng d …", and the radii drawn in them. */

import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawCircleIntent,
} from "../plane_model/intents";
import { circleNameOf } from "../plane_phrases/circle-names";
import { isCircleOfCirclePair } from "../plane_phrases/circle-pairs";
import { pointsKnownOnCircleBefore } from "../plane_phrases/circle-points";
import { CIRCLE_NAME, DEFAULT_CIRCLE_RADIUS, isInOrCircumscribedCircle } from "../plane_phrases/circle-text";
import { isDescribedCircle } from "../plane_phrases/described-circles";
import { isCircleGivenByDiameter } from "../plane_phrases/diameter-circles";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { CHANGING } from "../plane_phrases/words";
import { eachClause, type PlaneRule, type RuleMatch } from "../rules/rule";
import { CAPITALS_END, NAME_END, normalizePrimeMarks, splitPointLabels } from "../text/labels";
import { about, all, cap, first, gap, listOf, named, next, opt, phrase } from "../text/phrase";
import { tieToOthers } from "./chord-conditions";

/** "đường tròn (O)", "Cho (O)", "nằm ngoài (O)", "circle (O)"; one that an equation tells is no circle of any size. */
const GIVEN = phrase`(?:đường~tròn~(?:tâm )?|(?:[Cc]ho|ngoài|với|đến|tới|[Tt]rên|của|cắt|thuộc) |∈~|(?<=\)~(?:,|và)~))\(~${named("O", CIRCLE_NAME)}~\)(?!~(?::|có phương~trình))|đường~tròn (?:tâm )?${named("O", CIRCLE_NAME)}${NAME_END}(?!~(?:≠|khác|là))`;

/** "Cho đường tròn (O)", "Cho đường tròn (O; 4 cm)" of a circle that another sentence fixes */
const ALONE = phrase`^~[Cc]ho ${opt("nửa")}đường~tròn \(~${named("O", CIRCLE_NAME)}(?:~[;,][^()]{1,20})?~\)~$`;

const SIDES = listOf("[A-Z]{2}", 3);
/** What fixes a circle: a radius, points that it passes through, lines and circles that it touches, but not one that lies inside. */
const IS_FIXED = about((O: string) => {
  const circle = `(?:\\(~${O}~\\)|đường~tròn (?:tâm )?${O}${NAME_END})`;
  const things = `(?:[A-Z]{2}${CAPITALS_END}|${opt("nửa")}(?:đường~tròn~)?\\(|đường~(?:thẳng|kính)|cạnh|tia|dây|đoạn)`;
  return phrase`\(~${O}~[;,]|(?:tâm|đường~tròn) ${O}${NAME_END}${gap(20)}(?:bán~kính(?! ${O}[A-Z])|đường~kính)|${circle} (?:(?:${CHANGING}) ){0,2}(?:đi )?qua |${circle}(?:(?!đường~thẳng)[^.;A-Z]){0,30}tiếp~xúc ${opt("(?:ngoài|trong)(?: với)?|với")}(?!(?:đường~tròn~)?\(~${O}~\) tại)${opt("các|hai|ba|3")}${things}|${SIDES}(?: của tam~giác(?: [A-Z]{3})?)?(?: tiếp~xúc)? với ${opt("đường~tròn")}${circle}|tiếp~điểm của ${opt("đường~tròn")}${circle} với ${opt("(?:các |ba )?cạnh")}${SIDES}`;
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
    const alone = clauses.flatMap(({ id, text }) => all(ALONE, text).map(({ O }) => ({ id, O })));
    const names = new Set([...all(GIVEN, problem), ...alone].map(({ O }) => normalizePrimeMarks(O)));
    return [...names].flatMap((O): RuleMatch<Intent2d>[] => {
      if (isDefinedElsewhere(problem, O)) {
        const bare = alone.find((given) => normalizePrimeMarks(given.O) === O);
        return bare ? [{ clauseIds: [bare.id], intents: [] }] : [];
      }
      const clause = clauses.find(({ text }) =>
        all(GIVEN, text).some((given) => normalizePrimeMarks(given.O) === O),
      );
      const circle = makeDrawCircleIntent(O, "centerRadius", { center: O, radius: DEFAULT_CIRCLE_RADIUS });
      return [{ clauseIds: clause ? [clause.id] : [], intents: [circle] }];
    });
  },
};

const RADIUS = `[A-Z](?:['′]|\\d)?[A-Z]${NAME_END}`;
/** "Vẽ các bán kính OA, OB", "hai bán kính OA và OB vuông góc với nhau", "hai bán kính OB và O'C song song" */
const RADII = phrase`(?:${["vẽ", "kẻ", "dựng", "hai", "ba", "các"].map(cap).join("|")}) ${opt("hai|ba|các|2|3")}bán~kính ${named("radii", listOf(RADIUS, 1))}`;
/** "Cho đường tròn (O), bán kính OA": drawn where A is new */
const SOME_RADIUS = phrase`bán~kính ${named("radii", listOf(RADIUS, 1))}(?!~(?:vuông~góc|⊥))`;
const PERPENDICULAR = phrase`~(?:vuông~góc|⊥)`;
const PARALLEL = phrase`~(?:song~song|//|∥)`;

export const radius: PlaneRule = {
  id: "radius",
  example: "Cho đường tròn (O). Vẽ các bán kính OA, OB",
  patterns: [phrase`bán~kính [A-Z]`],
  match: eachClause(function* (clause, { problem }) {
    const place = placeOf(clause, problem);
    const isNewIn = (at: number) => (end: string) => !isNamedBefore(problem.slice(0, place + at), end);
    const several = first(RADII, clause.text);
    const found =
      several ?? all(SOME_RADIUS, clause.text).find(({ radii, at }) => isNewIn(at)(radii.slice(1)));
    if (!found) return;
    const labels = splitPointLabels(normalizePrimeMarks(found.radii));
    const radii = labels.flatMap((centre, i) => (i % 2 === 0 ? { centre, end: labels[i + 1] ?? "" } : []));
    const names = new Set(radii.flatMap(({ centre, end }) => [centre, end]));
    if (names.size < radii.length + new Set(radii.map(({ centre }) => centre)).size) return;
    const position = placeOf(clause, problem) + found.at;
    const isRight = next(PERPENDICULAR, clause.text, found.end) !== undefined;
    const isParallel = next(PARALLEL, clause.text, found.end) !== undefined;
    const placed = new Set<string>();
    yield radii.flatMap(({ centre, end }, k) => {
      const circle = circleNameOf(problem, centre);
      const points = new Set([...placed, ...pointsKnownOnCircleBefore(problem, position, circle)]);
      const isKnown = points.has(end) || isNamedBefore(problem.slice(0, position), end);
      const [from] = placed;
      placed.add(end);
      const place: Intent2d[] =
        isRight && from
          ? [makeAddPointIntent(end, { kind: "onCircle", circle, theta: Math.PI / 2, from })]
          : (tieToOthers(end, clause.text, { circle, problem, position, points }) ?? [
              makeAddPointIntent(end, { kind: "onCircle", circle, theta: 0.9 + (isParallel ? 0 : 1.1 * k) }),
            ]);
      return [...(isKnown ? [] : place), makeConnectIntent(centre, end)];
    });
  }),
};
