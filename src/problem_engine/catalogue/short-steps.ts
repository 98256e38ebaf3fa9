/**
 * What a plane rule makes of a statement, as short lines for the tables of the rules' tests:
 *
 *     stepsOf(midpoint, "Gọi M là trung điểm của BC") → ["M midpoint of=BC"]
 */
import { splitClauses2d } from "../front/clauses/plane";
import { normalizeProblemText2d } from "../front/plane";
import type { Coords, Intent2d } from "../plane_model/intents";
import type { PlaneRule } from "../rules/rule";

/**
 * Follows the same path as a real run: the text is normalized first, and a rule whose patterns all
 * fail gives an empty list without being asked to match. Clauses without geometry are dropped
 * before the rule sees them.
 */
export function stepsOf(rule: PlaneRule, statement: string): string[] {
  const problem = normalizeProblemText2d(statement);
  if (!rule.patterns.some((pattern) => pattern.test(problem))) return [];
  const clauses = splitClauses2d(problem).filter(({ hasGeometry }) => hasGeometry);
  return rule.match({ problem, clauses }).flatMap(({ intents }) => intents.map(shortStep));
}

export function shortStep(intent: Intent2d): string {
  switch (intent.op) {
    case "draw-shape":
      return [intent.shape, intent.labels.join(""), intent.variant, ...places(intent.explicitCoords)].join(
        " ",
      );
    case "add-point": {
      // The kind is taken out to stand bare before the rest, which follow as `field=value`; a
      // field added to a constraint therefore shows up in the tables by itself.
      const { kind, ...fields } = intent.constraint;
      return [intent.name, kind, ...fieldsOf(fields)].join(" ");
    }
    case "connect":
      return `${intent.style} ${intent.from}-${intent.to}`;
    case "draw-circle": {
      const { op: _, name, spec, ...fields } = intent;
      return [`circle ${name}`, spec, ...fieldsOf(fields)].join(" ");
    }
    case "draw-line": {
      const { op: _, name, kind, ...fields } = intent;
      return [`line ${name}`, kind, ...fieldsOf(fields)].join(" ");
    }
    case "mark-shape":
      return `mark ${intent.labels.join("")}`;
  }
}

/**
 * Adding 0 turns negative zero into zero: -0.001 becomes "-0.00", then -0, then 0.
 */
const round = (value: number): number => Number(value.toFixed(2)) + 0;

/**
 * Sorted by label, so the line doesn't depend on the order in which the coordinates were set.
 */
const places = (coords: Coords | undefined): string[] =>
  Object.entries(coords ?? {})
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([label, place]) => `${label}(${place.map(round).join(", ")})`);

const fieldsOf = (fields: object): string[] =>
  Object.entries(fields).map(([field, value]) => `${field}=${shortValue(value)}`);

/**
 * Arrays are tested before objects because they are objects too. Nested arrays lose their
 * brackets: [[1, 2], [3]] gives "1,2,3".
 */
function shortValue(value: unknown): string {
  if (typeof value === "number") return String(round(value));
  if (Array.isArray(value)) return value.map(shortValue).join(",");
  return value instanceof Object ? `{${fieldsOf(value).join(" ")}}` : String(value);
}
