/**
 * What a rule says of a clause without meeting its condition.
 *
 * "Lấy điểm M trên cạnh AB sao cho CM vuông góc với AB": a rule that puts M anywhere on AB, and one that joins A and B,
 * have read true words, but only a rule that fixes something has understood the clause. Without one, M stays out of the figure:
 * a missing point is honest, one in the wrong place is not.
 */
import type { Clause, RuleMatch } from "../rules/rule";
import { phrase } from "../text/phrase";
import type { Intent2d } from "./intents";

/** "sao cho", but not "sao cho M khác A" */
const SETS_CONDITION = phrase`(?:sao~cho|th[oỏ][aảả]~mãn)(?! (?:điểm )?[A-Z]['′]? (?:khác|không trùng))|⊥|∥|//|vuông~góc|song~song`;

const isWeakPoint = (intent: Intent2d): boolean =>
  intent.op === "add-point" && intent.constraint.kind === "onSegment" && intent.constraint.t === undefined;
const isLoose = (intent: Intent2d): boolean => {
  switch (intent.op) {
    case "mark-shape":
      return true;
    case "draw-shape":
      return intent.variant === "any" && !intent.explicitCoords;
    case "connect":
      return !intent.style.endsWith("Bisector");
    default:
      return isWeakPoint(intent);
  }
};

/** The matches as far as they hold: none of them explains a condition that it doesn't meet. */
export function dropLooseReadings<Match extends RuleMatch<Intent2d>>(
  matches: readonly Match[],
  clauses: readonly Clause[],
): Match[] {
  const conditions = new Set(clauses.flatMap(({ id, text }) => (SETS_CONDITION.test(text) ? id : [])));
  const firm = ({ intents }: Match): boolean => intents.length === 0 || !intents.every(isLoose);
  const understood = new Set(matches.filter(firm).flatMap(({ clauseIds }) => clauseIds));
  const isOpen = (id: number): boolean => conditions.has(id) && !understood.has(id);
  return matches.map((match) =>
    match.clauseIds.some(isOpen)
      ? {
          ...match,
          clauseIds: match.clauseIds.filter((id) => !isOpen(id)),
          intents: match.intents.filter((intent) => !isWeakPoint(intent)),
        }
      : match,
  );
}
