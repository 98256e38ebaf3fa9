/** The basic circles of a statement: by centre and radius, through a point, and about or in a triangle. */
import { type Intent2d, makeAddPointIntent, makeCircleAbout } from "../plane_model/intents";
import { isCircleOfCirclePair } from "../plane_phrases/circle-pairs";
import { theCircle } from "../plane_phrases/circle-text";
import { isNamedBefore } from "../plane_phrases/named-before";
import {
  drawTriangleCircle,
  scanTriangleCircles,
  type TriangleCircle,
} from "../plane_phrases/triangle-circles";
import { CIRCLE_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule, type RuleContext, type RuleMatch } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, NAME_END, normalizePrimeMarks, splitPointList } from "../text/labels";
import { all, cap, first, listOf, named, phrase } from "../text/phrase";

const makeFree = (name: string): Intent2d => makeAddPointIntent(name, { kind: "free" });

// ---------------------------------------------------------------------------------------------------------------
// Centre and radius

/** "đường tròn tâm O đi qua A" */
const THROUGH_POINT = phrase`${theCircle("O")} đi qua (?:điểm |tâm )?${CAPITAL("A")}${NAME_END}`;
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
      yield [...(isNew ? [makeFree(A)] : []), makeCircleAbout(normalizePrimeMarks(O), A)];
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

/** Collects the circles of a problem, each of them once. */
class TriangleCircles {
  readonly matches: RuleMatch<Intent2d>[] = [];
  private readonly drawn = new Set<string>();
  private readonly names = new Set<string>();

  constructor(private readonly context: RuleContext) {}

  private draw(
    clauseIds: readonly number[],
    { spec, triangle, centre }: Pick<TriangleCircle, "spec" | "triangle" | "centre">,
    before: string,
  ): void {
    const key = `${spec}:${triangle}`;
    const circle = drawTriangleCircle({ spec, triangle, centre }, before, this.names);
    const intents = this.drawn.has(key) ? [] : [circle];
    this.drawn.add(key);
    this.names.add(circle.name);
    this.matches.push({ clauseIds, intents });
  }

  private textBefore(clause: Clause, at: number): string {
    return this.context.problem.slice(0, Math.max(0, this.context.problem.indexOf(clause.text)) + at);
  }

  readNamed(clause: Clause): void {
    for (const circle of scanTriangleCircles(clause.text)) {
      this.draw([clause.id], circle, this.textBefore(clause, circle.at));
    }
  }

  /** Circles whose words are spread over several clauses. */
  readAcrossClauses(): void {
    const { problem, clauses } = this.context;
    for (const circle of scanTriangleCircles(problem)) {
      if (this.drawn.has(`${circle.spec}:${circle.triangle}`)) continue;
      const inside = clauses.filter(({ text }) => circle.text.includes(text)).map(({ id }) => id);
      this.draw(inside, circle, problem.slice(0, circle.at));
    }
  }
}

export const circleTriangle: PlaneRule = {
  example: "Cho tam giác ABC nội tiếp đường tròn (O)",
  patterns: [phrase`(?:nội|ngoại)~tiếp`],
  match(context) {
    const circles = new TriangleCircles(context);
    for (const clause of context.clauses) circles.readNamed(clause);
    circles.readAcrossClauses();
    return circles.matches;
  },
};
