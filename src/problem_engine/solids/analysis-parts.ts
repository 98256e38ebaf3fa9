/**
 * Small pieces of the strict solid analysis: feet of apexes as weighted sums of base vertices, and the parts of a
 * statement that a finding rests on.
 */
import { stripQuestionClauses } from "../front/clauses/questions";
import { normalizeProblemText3d } from "../front/space";
import type { RuleContext } from "../rules/rule";
import type { BaseVariant } from "../space_model/solid-types";
import { splitPointLabels } from "../text/labels";
import { phrase } from "../text/phrase";

export { sameLabelSet } from "../text/labels";

/** A shape is named, but its kind or its special vertex cannot be read. */
export const UNKNOWN_VARIANT = "unknown";
/** An isosceles base whose apex is not known yet. */
export const UNCLEAR_ISOSCELES_APEX = "can-chua-ro";

export const CENTERED_BASE_VARIANTS: ReadonlySet<BaseVariant> = new Set([
  "square",
  "rectangle",
  "rhombus",
  "rhombus-60",
  "parallelogram",
]);

/** The foot of an apex as a weighted sum of base vertices; the weights add up to 1. */
export type ApexWeights = Readonly<Record<string, number>>;
type KnownWeights = ApexWeights | typeof UNKNOWN_VARIANT;

/** The maps that stand for a centroid. */
export const CENTROID_WEIGHT_MAPS = new WeakSet<ApexWeights>();

export function centerWeightsForBase(labels: readonly string[], variant: BaseVariant): KnownWeights {
  const isRegularTriangle = labels.length === 3 && variant === "equilateral-triangle";
  if (!isRegularTriangle && !CENTERED_BASE_VARIANTS.has(variant)) return UNKNOWN_VARIANT;
  return Object.fromEntries(labels.map((label) => [label, 1 / labels.length]));
}

export function averageApexWeights(...maps: readonly KnownWeights[]): KnownWeights {
  const sums = new Map<string, number>();
  for (const weights of maps) {
    if (weights === UNKNOWN_VARIANT) return UNKNOWN_VARIANT;
    for (const [label, weight] of Object.entries(weights)) {
      sums.set(label, (sums.get(label) ?? 0) + weight / maps.length);
    }
  }
  return Object.fromEntries(sums);
}

/** "AB'" gives A and B'; what is missing is "". */
export function firstTwoLabels(text: string): [string, string] {
  const [a = "", b = ""] = splitPointLabels(text);
  return [a, b];
}

const FACT_LEAD = phrase`^~(?:[Bb]iết(?: rằng)?|[Gg]iả sử|[Vv]ới|[Cc]ó) `;
/** "Biết rằng SA = a" gives "SA = a". */
export const stripFactLead = (text: string): string => text.replace(FACT_LEAD, "").trim();

export const uniqueClauseIds = (
  ...lists: readonly (readonly { readonly clauseId: number }[])[]
): number[] => [...new Set(lists.flat().map(({ clauseId }) => clauseId))];

/** Ranges were found in the normal text of a clause without its questions, and are cut from it again. */
export function spansByClauseFromRanges(
  { clauses }: RuleContext,
  ranges: ReadonlyMap<number, readonly (readonly [start: number, end: number])[]>,
): Record<number, string[]> {
  const spansByClause: Record<number, string[]> = {};
  for (const [id, found] of ranges) {
    const clause = clauses.find((one) => one.id === id);
    if (!clause) continue;
    const text = normalizeProblemText3d(stripQuestionClauses(clause.text));
    const spans = new Set(found.map(([start, end]) => text.slice(start, end).trim()).filter(Boolean));
    if (spans.size > 0) spansByClause[id] = [...spans];
  }
  return spansByClause;
}
