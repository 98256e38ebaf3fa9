/** The basic circles of a statement: by centre and radius, through a point, and about or in a triangle. */
import { type Intent2d, makeAddPointIntent, makeCircleAbout } from "../plane_model/intents";
import { isCircleOfCirclePair } from "../plane_phrases/circle-pairs";
import { OF_NO_LINE, theCircle } from "../plane_phrases/circle-text";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { drawTriangleCircle, scanTriangleCircles } from "../plane_phrases/triangle-circles";
import { CIRCLE_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule, type RuleContext } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, NAME_END, splitPointList } from "../text/labels";
import { all, cap, first, listOf, named, phrase } from "../text/phrase";

const makeFree = (name: string): Intent2d => makeAddPointIntent(name, { kind: "free" });

// ---------------------------------------------------------------------------------------------------------------
// Centre and radius

/** "đường tròn tâm O đi qua A" */
const THROUGH_POINT = phrase`${OF_NO_LINE}${theCircle("O")} đi qua (?:điểm |tâm )?${CAPITAL("A")}${NAME_END}`;
const THROUGH_TWO = phrase`đi qua (?:hai điểm )?[A-Z]~(?:và|,)~[A-Z]`;
/** "Cho đường tròn (O) và hai điểm A, B": where nothing more is told of them, they stand beside it. */
const WITH_POINTS = phrase`^${cap("cho")} ${theCircle("O")}~(?:,|và)~(?:(?:một|hai|ba) )?điểm ${named("points", listOf("[A-Z]", 1))}$`;
function* circlesOfClause({ text }: Clause, { problem }: RuleContext): Generator<Intent2d[]> {
  if (!THROUGH_TWO.test(text)) {
    for (const { O, A, at } of all(THROUGH_POINT, text)) {
      if (isCircleOfCirclePair(problem, O)) {
        yield [];
        continue;
      }
      const isNew = !isNamedBefore(problem.slice(0, problem.indexOf(text) + at), A);
      yield [...(isNew ? [makeFree(A)] : []), makeCircleAbout(O, A)];
    }
  }
  const points = splitPointList(first(WITH_POINTS, text)?.points ?? "");
  if (points.length > 0) yield points.map(makeFree);
}

export const circleRadius: PlaneRule = {
  example: "Cho đường tròn tâm O đi qua A",
  patterns: [phrase`${CIRCLE_WORD}`],
  match: eachClause(circlesOfClause),
};

// ---------------------------------------------------------------------------------------------------------------
// Circles about and in triangles

/** Each circle is drawn once; what tells it again is explained by it. */
export const circleTriangle: PlaneRule = {
  example: "Cho tam giác ABC nội tiếp đường tròn (O)",
  patterns: [phrase`(?:nội|ngoại)~tiếp`],
  match({ problem, clauses }) {
    const drawn = new Set<string>();
    const names = new Set<string>();
    return clauses.flatMap((clause) =>
      scanTriangleCircles(clause.text).map((told) => {
        const circle = drawTriangleCircle(told, problem.slice(0, placeOf(clause, problem) + told.at), names);
        const key = `${told.spec}:${told.triangle}`;
        const intents = drawn.has(key) ? [] : [circle];
        drawn.add(key);
        names.add(circle.name);
        return { clauseIds: [clause.id], intents };
      }),
    );
  },
};
