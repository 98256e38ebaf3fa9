/** Offers a statement to the plane rules, in the order of the catalogue. */

import type { Intent2d } from "../plane_model/intents";
import type { RuleContext, RuleMatch } from "../rules/rule";
import { sifted } from "../text/sieve";
import { RULES_2D_BY_PRIORITY } from "./plane";

interface PlaneMatch extends RuleMatch<Intent2d> {
  readonly ruleId: string;
}

/** A rule is tried when one of its patterns is found. */
const triesIn = sifted(
  RULES_2D_BY_PRIORITY.flatMap(({ rule }) => rule.patterns.map((pattern) => ({ rule, pattern }))),
  ({ pattern }) => pattern,
);

/** What every rule finds. Rules neither stop nor replace each other: the construction model merges their steps. */
export function runRules2d(context: RuleContext): PlaneMatch[] {
  const { problem } = context;
  const tried = new Set<string>();
  return triesIn(problem).flatMap(({ rule, pattern }) => {
    if (tried.has(rule.id) || !pattern.test(problem)) return [];
    tried.add(rule.id);
    return rule.match(context).map((match) => ({ ruleId: rule.id, ...match }));
  });
}
