/** Circles that a statement only names: "Cho đường tròn (O), đường thẳng d …", and the radii drawn in them. */

import { readCircleFacts } from "../plane_facts/circle-facts";
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawCircleIntent,
} from "../plane_model/intents";
import { circleNameOf } from "../plane_phrases/circle-names";
import { pointsKnownOnCircleBefore } from "../plane_phrases/circle-points";
import { CIRCLE_NAME, DEFAULT_CIRCLE_RADIUS, isInOrCircumscribedCircle } from "../plane_phrases/circle-text";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { eachClause, type PlaneRule, type RuleMatch } from "../rules/rule";
import type { Clause } from "../text/clause";
import { NAME_END, splitPointLabels } from "../text/labels";
import { LENGTH_UNIT, NUMBER, parseDecimal } from "../text/lengths";
import { about, all, cap, first, listOf, named, next, opt, phrase, WORD_END } from "../text/phrase";
import { tieToOthers } from "./chord-conditions";

/** "đường tròn (O)", "Cho (O)", "nằm ngoài (O)", "circle (O)"; one that an equation tells is no circle of any size. */
const GIVEN = phrase`(?:[Đđ]ường~tròn~(?:tâm )?|(?:[Cc]ho|ngoài|với|đến|tới|[Tt]rên|của|cắt|thuộc) |∈~|(?<=\)~(?:,|và)~))\(~${named("O", CIRCLE_NAME)}~\)(?!~(?::|có phương~trình))|\(~${named("O", CIRCLE_NAME)}~[;,]~(?:${named("radius", NUMBER)}~${LENGTH_UNIT}?|[Rr](?:['′]|\d)?)~\)|[Đđ]ường~tròn (?:tâm )?${named("O", CIRCLE_NAME)}${NAME_END}(?!~(?:≠|khác|là))`;

/** "Cho đường tròn (O)", "Cho đường tròn (O; 4 cm)" of a circle that another sentence fixes */
const ALONE = phrase`^~[Cc]ho ${opt("nửa")}đường~tròn \(~${named("O", CIRCLE_NAME)}(?:~[;,][^()]{1,20})?~\)~$`;

/** What ties a circle to the figure. Where no fact comes of it, the circle would stand anywhere. */
const TIED = about`(?<!(?:đến|của|với) (?:đường~tròn )?)\(~$1~(?:[;,][^()]*)?\)~,?~${opt("có|luôn|cũng")}(?:tiếp~xúc|(?:đi )?qua|chia|tâm|chứa)${WORD_END}`;
const isUnread = ({ text }: Clause, O: string): boolean =>
  TIED(O).test(text) && readCircleFacts(text).length === 0;

export const givenNamedCircle: PlaneRule = {
  example: "Cho đường tròn (O), đường thẳng d cắt (O) tại A và B",
  patterns: [phrase`\(~[A-Z]`, phrase`[Đđ]ường~tròn`],
  match({ problem, clauses }) {
    const alone = clauses.flatMap(({ id, text }) => all(ALONE, text).map(({ O }) => ({ id, O })));
    const given = all(GIVEN, problem);
    const names = new Set([...given, ...alone].map(({ O }) => O));
    return [...names].flatMap((O): RuleMatch<Intent2d>[] => {
      const isNamed = (told: { O: string }): boolean => told.O === O;
      const own = alone.find(isNamed)?.id;
      if (isInOrCircumscribedCircle(problem, O) || clauses.some((clause) => isUnread(clause, O)))
        return own === undefined ? [] : [{ clauseIds: [own], intents: [] }];
      const id = own ?? clauses.find(({ text }) => all(GIVEN, text).some(isNamed))?.id;
      const told = given.find((one) => isNamed(one) && one.radius)?.radius;
      const radius = told ? parseDecimal(told) : DEFAULT_CIRCLE_RADIUS;
      const circle = makeDrawCircleIntent(O, "centerRadius", { center: O, radius });
      return radius <= 0
        ? []
        : [{ clauseIds: id === undefined ? [] : [id], intents: [{ ...circle, isUsual: true }] }];
    });
  },
};

const RADIUS = `[A-Z](?:['′]|\\d)?[A-Z]${NAME_END}`;
/** "Vẽ các bán kính OA, OB", "hai bán kính OA và OB vuông góc với nhau", "hai bán kính OB và O'C song song" */
const RADII = phrase`(?:(?:${["vẽ", "hai", "ba", "các"].map(cap).join("|")}) ${opt("hai|ba|các|2|3")}bán|^Bán(?=~kính [A-Z]{2}~(?:⊥|vuông)))~kính ${named("radii", listOf(RADIUS, 1))}`;
/** "Cho đường tròn (O), bán kính OA": drawn where A is new */
const SOME_RADIUS = phrase`bán~kính ${named("radii", listOf(RADIUS, 1))}(?!~(?:vuông~góc|⊥))`;
const PERPENDICULAR = phrase`~(?:vuông~góc|⊥)`;
const PARALLEL = phrase`~(?:song~song|//|∥)`;

export const radius: PlaneRule = {
  example: "Cho đường tròn (O). Vẽ các bán kính OA, OB",
  patterns: [phrase`[Bb]án~kính [A-Z]`],
  match: eachClause(function* (clause, { problem }) {
    const place = placeOf(clause, problem);
    const isNewIn = (at: number) => (end: string) => !isNamedBefore(problem.slice(0, place + at), end);
    const several = first(RADII, clause.text);
    const found =
      several ?? all(SOME_RADIUS, clause.text).find(({ radii, at }) => isNewIn(at)(radii.slice(1)));
    if (!found) return;
    const labels = splitPointLabels(found.radii);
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
