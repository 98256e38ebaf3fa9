/** Offers a statement to the plane rules, in the order of the catalogue. */

import type { Intent2d } from "../plane_model/intents";
import { containsAnyToken } from "../rules/prefilter";
import type { RuleContext, RuleMatch } from "../rules/rule";
import { RULES_2D_BY_PRIORITY } from "./plane";

interface PlaneMatch extends RuleMatch<Intent2d> {
  readonly ruleId: string;
}

/** What every rule finds. Rules neither stop nor replace each other: the construction model merges their steps. */
export function runRules2d(context: RuleContext): PlaneMatch[] {
  const { problem } = context;
  const lowered = problem.toLowerCase();
  return RULES_2D_BY_PRIORITY.flatMap(({ rule, prefilter }) => {
    if (prefilter && !containsAnyToken(prefilter.ignoreCase ? lowered : problem, prefilter.tokens)) return [];
    if (!rule.patterns.some((pattern) => pattern.test(problem))) return [];
    return rule.match(context).map((match) => ({ ruleId: rule.id, ...match }));
  });
}
