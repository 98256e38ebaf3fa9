/** Where angle bisectors meet one another and other lines: "Phân giác của góc B và góc C cắt nhau tại I". */
import { type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { BISECTORS, drawBisector, readBisectedAngles } from "../plane_phrases/described-bisectors";
import { placeOf } from "../plane_phrases/named-before";
import { readCuts } from "../plane_phrases/read-cuts";
import { angleAt, findTriangleOfVertices } from "../plane_phrases/which-figure";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, NAME_END, sortedLetters } from "../text/labels";
import { all, cap, gap, named, opt, phrase } from "../text/phrase";

/** The corner that an angle is named by or for: B of "ABC" and of "B". */
const vertexOf = (angle: string): string => angle.charAt(angle.length === 3 ? 1 : 0);
const lineName = (angle: string): string => `bis${angle}`;

// ---------------------------------------------------------------------------------------------------------------
// Two bisectors

const BISECTOR = `${cap("phân")}~giác `;
const ANGLE = "(?:[A-Z]{3}|[A-Z])";
/** "phân giác của góc ABC và góc ACB cắt nhau tại I", "phân giác ngoài tại B và C cắt nhau tại K" */
const MEET = phrase`${named("list", BISECTORS)}${gap(70, ".;")}(?:cắt|giao) nhau tại ${CAPITAL("P")}${NAME_END}`;

interface Meeting {
  readonly isOutside: boolean;
  readonly one: string;
  readonly two: string;
  readonly P: string;
  readonly at: number;
}

/** An inner and an outer bisector meet as any two lines do. */
const readMeetings = ({ text }: Clause): Meeting[] =>
  all(MEET, text).flatMap(({ list, P, at }) => {
    const [one, two] = readBisectedAngles(list);
    if (!one || !two || one.isOutside !== two.isOutside) return [];
    return { isOutside: one.isOutside, one: one.name, two: two.name, P, at };
  });

/** The triangle at two of whose corners the bisectors start. */
function findTriangle({ one, two, at }: Meeting, clause: Clause, problem: string): string[] | undefined {
  const corners = [vertexOf(one), vertexOf(two)];
  const triangle = findTriangleOfVertices(problem, corners, placeOf(clause, problem) + at);
  const isWhole = [one, two].every((angle) => [...angle].every((letter) => triangle?.includes(letter)));
  return isWhole && corners[0] !== corners[1] ? triangle : undefined;
}

/** Inside a triangle they meet in the incentre, outside in the excentre across from the third corner. */
export const triangleBisectorsMeet: PlaneRule = {
  example: "Cho tam giác ABC. Phân giác ngoài tại B và C cắt nhau tại K",
  patterns: [MEET],
  match: eachClause(function* (clause, { problem }) {
    for (const meeting of readMeetings(clause)) {
      const of = findTriangle(meeting, clause, problem);
      const { P, isOutside } = meeting;
      const [X, Y] = [vertexOf(meeting.one), vertexOf(meeting.two)];
      const opposite = of?.find((corner) => corner !== X && corner !== Y);
      if (!of || !opposite || of.includes(P)) continue;
      yield [
        makeAddPointIntent(P, isOutside ? { kind: "excenter", of, opposite } : { kind: "incenter", of }),
        makeConnectIntent(X, P),
        makeConnectIntent(Y, P),
      ];
    }
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// What one bisector cuts

/** "Tia phân giác của góc A", "phân giác góc ABC" */
const ONE = phrase`${BISECTOR}${opt("trong")}${opt("của")}(?:góc |∠~)?${named("angle", ANGLE)}${NAME_END}`;

const LIST = phrase`${BISECTORS}`;

export const bisectorCutsLines: PlaneRule = {
  example: "Cho tam giác ABC. Tia phân giác của góc A cắt BC tại D",
  patterns: [phrase`${BISECTOR}`],
  match: eachClause(function* ({ text }, { problem }) {
    const steps: Intent2d[] = [];
    // In a list each bisector has a cut of its own.
    const lists = all(LIST, text).filter((list) => readBisectedAngles(list.text).length > 1);
    for (const found of all(ONE, text)) {
      if (lists.some(({ at, end }) => at <= found.at && found.at < end)) continue;
      const angle = found.angle.length === 3 ? found.angle : angleAt(found.angle, problem);
      const [p1 = "", vertex = "", p2 = ""] = angle ?? "";
      if (!angle || new Set(angle).size < 3) continue;
      for (const { line, point } of readCuts([lineName(angle)], text, found.end, problem).cuts) {
        // A line through the vertex is met there and nowhere else.
        if (line.includes(vertex) || (line + vertex).includes(point)) return;
        if (sortedLetters(line) === sortedLetters(p1 + p2))
          steps.push(makeAddPointIntent(point, { kind: "angleBisectorFoot", from: vertex, onLine: line }));
        else
          steps.push(
            ...drawBisector(angle),
            makeAddPointIntent(point, { kind: "intersection", of: [lineName(angle), line] }),
          );
      }
    }
    if (steps.length > 0) yield steps;
  }),
};
