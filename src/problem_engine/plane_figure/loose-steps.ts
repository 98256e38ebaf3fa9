/**
 * What a rule says of a clause without meeting its condition.
 *
 * "Lấy điểm M trên cạnh AB sao cho CM vuông góc với AB": a rule that puts M anywhere on AB, and one that joins A and B,
 * have read true words, but only a rule that fixes M has understood the clause. Without one, M stays out of the figure:
 * a missing point is honest, one in the wrong place is not.
 */

import { spellOutFacts } from "../plane_facts/worded-facts";
import { definedNames, type Intent2d, listRefs } from "../plane_model/intents";
import { readDirections } from "../plane_phrases/angle-facts";
import { areFacts, CONDITION, readCondition } from "../plane_phrases/conditions";
import { isNamedBefore } from "../plane_phrases/named-before";
import type { RuleMatch } from "../rules/rule";
import type { Clause } from "../text/clause";
import { all, phrase } from "../text/phrase";

const RELATION = phrase`⊥|∥|//|vuông~góc|song~song`;

const isWeakPoint = (intent: Intent2d): boolean =>
  intent.op === "add-point" && intent.constraint.kind === "onSegment" && intent.constraint.t === undefined;
const isFreeShape = (intent: Intent2d): boolean =>
  intent.op === "draw-shape" && intent.variant === "any" && !intent.explicitCoords;
const isLoose = (intent: Intent2d): boolean => {
  switch (intent.op) {
    case "mark-shape":
      return true;
    case "draw-shape":
      return isFreeShape(intent);
    case "connect":
      return !intent.style.endsWith("Bisector");
    default:
      return isWeakPoint(intent);
  }
};

const speaksOf = (intent: Intent2d, point: string): boolean =>
  [...definedNames(intent), ...listRefs(intent).map(({ name }) => name)].some((name) => name.includes(point));

/** Whether the step places a point of the condition, by means of the given one or as that one itself. */
const meets = (intent: Intent2d, point: string, conditions: string): boolean =>
  speaksOf(intent, point) && definedNames(intent).some((name) => isNamedBefore(conditions, name));

interface Unmet {
  readonly clauseId: number;
  /** The points that stay out; none when nothing at all was fixed. */
  readonly points: readonly string[];
}

/** `own` are the matches that explain the clause. */
function findUnmet(clause: Clause, own: readonly RuleMatch<Intent2d>[]): Unmet[] {
  if (!CONDITION.test(clause.text) && !RELATION.test(clause.text)) return [];
  const condition = readCondition(clause.text);
  // The points will be moved until the facts hold.
  if (condition && areFacts(condition)) return [];
  // A match without steps explains the clause by what is there already.
  if (own.some(({ intents }) => intents.length === 0)) return [];
  const steps = own.flatMap(({ intents }) => intents);
  // "tứ giác ABCD có AB song song và bằng CD", "có AC ⊥ BD": its corners are moved, too.
  const told = spellOutFacts(clause.text).filter((fact) => RELATION.test(fact));
  const directed = readDirections(clause.text);
  const known = Math.max(told.length, directed.length);
  if (steps.some(isFreeShape) && known >= Math.max(1, all(RELATION, clause.text).length)) return [];
  const firm = steps.filter((step) => !isLoose(step));
  const directions = directed.map(({ line, to }) => `${line} ${to}`);
  const conditions = [condition, ...directions].join(" ");
  const points = steps
    .filter(isWeakPoint)
    .flatMap(definedNames)
    .filter(
      (point) =>
        firm.length === 0 ||
        (isNamedBefore(conditions, point) && !firm.some((step) => meets(step, point, conditions))),
    );
  return firm.length === 0 || points.length > 0 ? [{ clauseId: clause.id, points }] : [];
}

/** The matches as far as they hold: none of them explains a condition that it doesn't meet. */
export function dropLooseReadings<Match extends RuleMatch<Intent2d>>(
  matches: readonly Match[],
  clauses: readonly Clause[],
): Match[] {
  const byClause = new Map<number, Match[]>();
  for (const match of matches)
    for (const id of match.clauseIds) byClause.set(id, [...(byClause.get(id) ?? []), match]);
  const unmet = clauses.flatMap((clause) => findUnmet(clause, byClause.get(clause.id) ?? []));
  return matches.map((match) => {
    const own = unmet.filter(({ clauseId }) => match.clauseIds.includes(clauseId));
    const stayOut = own.flatMap(({ points }) => points);
    return own.length === 0
      ? match
      : {
          ...match,
          clauseIds: match.clauseIds.filter((id) => !own.some(({ clauseId }) => clauseId === id)),
          intents: match.intents.filter(
            (intent) => !(isWeakPoint(intent) && definedNames(intent).some((name) => stayOut.includes(name))),
          ),
        };
  });
}
