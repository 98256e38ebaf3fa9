/** What the rules for round solids share in asking and answering. */
import { stripQuestionClauses } from "../front/clauses/questions";
import { splitClauses3d } from "../front/clauses/space";
import type { SpaceMatch } from "../rules/space-rule";
import type { RoundFigure } from "./figure";

/** The statement with its own commas, and without what it only asks: a phrase may reach over the end of a clause. */
export function withoutQuestions(problem: string): string {
  const told = stripQuestionClauses(problem);
  return splitClauses3d(problem)
    .filter(({ text, hasGeometry }) => !hasGeometry && !told.includes(text))
    .reduce((left, { text }) => left.replace(text, " "), problem);
}

/** Steps whose places belong together. */
export const laidOut = (intents: SpaceMatch["intents"]): SpaceMatch => ({
  clauseIds: [],
  intents,
  isLaidOut: true,
});

/** There is no figure that cannot have all that is told of it. */
export const matchOfFigure = (figure: RoundFigure): SpaceMatch[] =>
  figure.isTrue ? [laidOut(figure.steps())] : [];
