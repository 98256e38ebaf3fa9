/**
 * What a space rule makes of a statement, as short lines for the tables of the rules' tests:
 *
 *     spaceStepsOf(midpoint3d, "Gọi M là trung điểm của SC") → ["M midpoint p1=S p2=C"]
 */
import { splitClauses3d } from "../problem_engine/front/clauses/space";
import { normalizeProblemText3d } from "../problem_engine/front/space";
import type { SpaceMatch, SpaceRule } from "../problem_engine/rules/space-rule";
import type { Intent3d } from "../problem_engine/space_model/intents3d";

/**
 * Each call hands the rule fresh empty sets for earlier operations and points, so the steps depend
 * on the statement alone and not on an earlier call.
 */
function matchSpaceRule(rule: SpaceRule, statement: string): SpaceMatch[] {
  const problem = normalizeProblemText3d(statement);
  // A statement that fits none of the patterns gives an empty list without match being called, so
  // an empty result can come from either place.
  if (!rule.patterns.some((pattern) => pattern.test(problem))) return [];
  const clauses = splitClauses3d(problem).filter(({ hasGeometry }) => hasGeometry);
  return rule.match({
    problem,
    clauses,
    priorRoundOps: new Set(),
    emittedPoints: new Set(),
  });
}

export const spaceStepsOf = (rule: SpaceRule, statement: string): string[] =>
  matchSpaceRule(rule, statement).flatMap(({ intents }) => intents.map(shortSpaceStep));

export function shortSpaceStep(intent: Intent3d): string {
  switch (intent.op) {
    case "solid": {
      const { op: _, flavor, baseLabels, apex, topLabels, ...fields } = intent;
      // Apex S over A, B, C, D gives "S.ABCD"; base A, B, C with top A', B', C' gives
      // "ABC.A'B'C'".
      const name = `${apex ? `${apex}.` : ""}${baseLabels.join("")}${topLabels ? `.${topLabels.join("")}` : ""}`;
      return [flavor, name, ...fieldsOf(fields)].join(" ");
    }
    case "add-point-3d": {
      const { kind, ...fields } = intent.constraint;
      // Only an explicit false is marked; a point whose visible is undefined prints as a shown
      // one.
      const hidden = intent.visible === false ? ["hidden"] : [];
      return [intent.name, kind, ...fieldsOf(fields), ...hidden].join(" ");
    }
    case "connect":
      return `segment ${intent.from}-${intent.to}`;
    default: {
      const { op, ...fields } = intent;
      return [op, ...fieldsOf(fields)].join(" ");
    }
  }
}

/**
 * Fields print in the order they were set on the object, so reordering them in a rule changes the
 * expected lines. Null, false and 0 still print.
 */
const fieldsOf = (fields: object): string[] =>
  Object.entries(fields)
    .filter(([, value]) => value !== undefined)
    .map(([field, value]) => `${field}=${shortValue(value)}`);

function shortValue(value: unknown): string {
  // Arrays are objects too, so they must be caught first, or they would print their indices as
  // fields. Nesting is lost: [["A", "B"], "C"] gives "A,B,C".
  if (Array.isArray(value)) return value.map(shortValue).join(",");
  return value instanceof Object ? `{${fieldsOf(value).join(" ")}}` : String(value);
}
