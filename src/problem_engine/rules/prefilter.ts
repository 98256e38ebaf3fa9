/**
 * A cheap test in front of a rule: words of which every text that the rule's patterns match holds at least one. Most
 * of the rules are passed over by a few substring searches.
 *
 * The words are read off the patterns themselves. A pattern that gives no sure word leaves its rule without a
 * prefilter, and the rule is then always tried.
 */
import { type Need, readNeed } from "../text/required-words";

const TOKEN_LIMIT = 16;
const SYMBOLS = ["⊥", "∥", "∈", "∩", "∠"];

export interface RulePrefilter {
  readonly tokens: readonly string[];
  /** The tokens are in small letters and so must be the text. */
  readonly ignoreCase: boolean;
}

export function buildRulePrefilter(patterns: readonly RegExp[]): RulePrefilter | null {
  const ignoreCase = patterns.some((pattern) => pattern.ignoreCase);
  const tokens = new Set<string>();
  for (const pattern of patterns) {
    const required = extractRequiredTokens(pattern);
    if (!required) return null;
    for (const token of required) tokens.add(ignoreCase ? token.toLowerCase() : token);
  }
  return tokens.size > 0 && tokens.size <= TOKEN_LIMIT ? { tokens: [...tokens], ignoreCase } : null;
}

export const containsAnyToken = (text: string, tokens: readonly string[]): boolean =>
  tokens.some((token) => text.includes(token));

/** Texts of which every match of the pattern contains at least one; null when that can't be told. */
export const extractRequiredTokens = ({ source, ignoreCase }: RegExp): readonly string[] | null =>
  sharpest(readNeed(source, ignoreCase));

/** The set that rules out most texts: few tokens before many, then a long one before a short one. */
function sharpest(need: Need): readonly string[] | null {
  if (typeof need === "string")
    return need.length > 1 || need === "(" || SYMBOLS.includes(need) ? [need] : null;
  if ("all" in need)
    return need.all
      .map(sharpest)
      .reduce((best, tokens) => (!tokens || (best && cost(best) <= cost(tokens)) ? best : tokens), null);
  const sets = need.any.map(sharpest);
  const union = new Set(sets.flatMap((tokens) => tokens ?? []));
  return sets.includes(null) || union.size > TOKEN_LIMIT ? null : [...union];
}

const cost = (tokens: readonly string[]): number =>
  tokens.length * 100 -
  (tokens.some((token) => SYMBOLS.includes(token)) ? 5 : Math.max(...tokens.map((token) => token.length)));
