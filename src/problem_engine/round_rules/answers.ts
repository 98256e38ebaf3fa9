/** Which clauses the rules for round solids answer for. */
import { stripQuestionClauses } from "../front/clauses/questions";
import { splitClauses3d } from "../front/clauses/space";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import type { Clause } from "../text/clause";
import { normalizePrimeMarks, splitPointLabels } from "../text/labels";
import { anyCase, first } from "../text/phrase";
import type { RoundFigure } from "./figure";

export const labelsIn = (text: string): string[] => splitPointLabels(text).map(normalizePrimeMarks);

/** The statement with its own commas, and without what it only asks: a phrase may reach over the end of a clause. */
export function withoutQuestions(problem: string): string {
  const told = stripQuestionClauses(problem);
  return splitClauses3d(problem)
    .filter(({ text, hasGeometry }) => !hasGeometry && !told.includes(text))
    .reduce((left, { text }) => left.replace(text, " "), problem);
}

/**
 * A match that answers for whole clauses. Points that such a clause names and nobody draws, and measures that the
 * figure lacks, are found when the finished figure is held against the statement.
 */
export function matchOfClauses(
  { clauses }: Pick<SpaceContext, "clauses">,
  isRead: (text: string, clause: Clause) => boolean,
  intents: SpaceMatch["intents"],
): SpaceMatch {
  const read = clauses.filter((clause) => isRead(clause.text, clause));
  return {
    clauseIds: read.map(({ id }) => id),
    spansByClause: Object.fromEntries(read.map(({ id, text }) => [id, [text.trim()]])),
    intents,
    isLaidOut: true,
  };
}

/** Planes, lines and curves on a cone or cylinder, which stay out of the figure unless their own words were read. */
const DRAWS_MORE = anyCase`(?:mặt~phẳng|mp)[^.;]{0,40}? tiếp~xúc|tiếp~(?:diện|tuyến)|đường thẳng \(?[a-zΔ]\)?(?!\p{L})|elip|parabol|hypebol`;

/** A clause may end within the words that were read. */
const piecesOf = (words: readonly string[]): string[] =>
  [...words, ...words.flatMap((told) => told.split(/[,;] /))].filter((piece) => piece.length > 5);

/** The parts of the words that stand in a clause. */
export const readIn = (clause: string, words: readonly string[]): string[] =>
  piecesOf(words).filter((piece) => clause.includes(piece));

/** Whether the words that were read answer for a clause, or its being about the solid does. */
export function answersFor(clause: string, words: readonly string[], isAboutSolid: boolean): boolean {
  const read = readIn(clause, words);
  const more = first(DRAWS_MORE, clause)?.text;
  return more ? read.some((word) => word.includes(more)) : isAboutSolid || read.length > 0;
}

/** There is no figure that cannot have all that is told of it. */
export function matchOfFigure(
  context: SpaceContext,
  figure: RoundFigure,
  words: readonly string[],
  isRead: (text: string) => boolean,
): SpaceMatch[] {
  if (!figure.isTrue) return [];
  return [matchOfClauses(context, isRead, figure.steps()), ...fulfilledWords(context, words)];
}

/** Words that the figure fulfils by the way it is laid out, as a match of their own. */
export function fulfilledWords(
  { clauses }: Pick<SpaceContext, "clauses">,
  words: readonly string[],
): SpaceMatch[] {
  const spans = clauses.flatMap(({ id, text }) => {
    const found = readIn(text, words);
    return found.length > 0 ? [[id, found] as const] : [];
  });
  return spans.length > 0 ? [{ clauseIds: [], spansByClause: Object.fromEntries(spans), intents: [] }] : [];
}
