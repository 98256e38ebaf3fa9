/** Offers a statement to the plane rules, in the order of the catalogue. */

import type { RuleContext } from "../rules/rule";
import { RULES_2D_BY_PRIORITY } from "./plane";

/** What every rule finds. Rules neither stop nor replace each other: the construction model merges their steps. */
export const runRules2d = (context: RuleContext) =>
  RULES_2D_BY_PRIORITY.filter(({ patterns }) =>
    patterns.some((pattern) => pattern.test(context.problem)),
  ).flatMap((rule) => rule.match(context).map((match) => ({ ruleId: rule.id, ...match })));
