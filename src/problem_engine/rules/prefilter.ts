/**
 * A cheap test in front of a rule: words of which every text that the rule's patterns match holds at least one. Most
 * of the rules are passed over by a few substring searches.
 *
 * The words are read off the patterns themselves, by a walk over their source. A pattern that gives no sure word
 * leaves its rule without a prefilter, and the rule is then always tried.
 */
export interface RulePrefilter {
  readonly tokens: readonly string[];
  /** The tokens are in small letters and so must be the text. */
  readonly ignoreCase: boolean;
}

const TOKEN_LIMIT = 16;
const SYMBOLS = new Set(["⊥", "∥", "∈", "∩", "∠"]);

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
export function extractRequiredTokens(pattern: RegExp): readonly string[] | null {
  if (pattern.flags.includes("v")) return null;
  const reader = new SourceReader(pattern.source, pattern.ignoreCase);
  const tokens = reader.alternation();
  return reader.failed ? null : tokens;
}

type Tokens = readonly string[] | null;
type Quantifier = "none" | "optional" | "required";

class SourceReader {
  failed = false;
  private at = 0;

  constructor(
    private readonly source: string,
    private readonly ignoreCase: boolean,
  ) {}

  /** Up to the end, or to the ")" that closes the group: what any alternative holds. */
  alternation(): Tokens {
    const union = new Set<string>();
    let known = true;
    do {
      const tokens = this.sequence();
      for (const token of tokens ?? []) union.add(token);
      known &&= tokens !== null;
    } while (this.take("|"));
    return known && !this.failed && union.size <= TOKEN_LIMIT ? [...union] : null;
  }

  private sequence(): Tokens {
    const candidates: string[][] = [];
    let run = "";
    const flush = () => {
      if (run.length >= 2) candidates.push([run]);
      run = "";
    };
    while (this.at < this.source.length && !this.failed) {
      const char = String.fromCodePoint(this.source.codePointAt(this.at) ?? 0);
      if (char === "|" || char === ")") break;
      this.at += char.length;
      if (char === "(") {
        flush();
        const tokens = this.group();
        if (tokens) candidates.push([...tokens]);
      } else if (char === "[") {
        flush();
        this.skipClass();
        this.quantifier();
      } else if (char === "\\") {
        const literal = this.source[this.at];
        if (literal !== "/" && literal !== "(") {
          flush();
          this.skipEscape();
          this.quantifier();
          continue;
        }
        this.at += 1;
        const quantifier = this.quantifier();
        if (literal === "/" && quantifier === "none") run += "/";
        else flush();
        if (literal === "(" && quantifier !== "optional") candidates.push(["("]);
      } else {
        const quantifier = this.quantifier();
        if (quantifier === "none" && this.isLetter(char)) {
          run += this.ignoreCase ? char.toLowerCase() : char;
          continue;
        }
        flush();
        if (SYMBOLS.has(char) && quantifier !== "optional") candidates.push([char]);
      }
    }
    flush();
    return cheapest(candidates);
  }

  /** After "(": the tokens of the group, unless it may be missing or only looks around. */
  private group(): Tokens {
    let looksAround = false;
    if (this.take("?")) {
      if (this.take("<=") || this.take("<!") || this.take("=") || this.take("!")) looksAround = true;
      else if (this.take("<")) {
        const end = this.source.indexOf(">", this.at);
        if (end < 0) this.failed = true;
        this.at = end + 1;
      } else if (!this.take(":")) this.failed = true;
    }
    if (this.failed) return null;
    const tokens = this.alternation();
    this.take(")");
    return this.quantifier() === "optional" || looksAround ? null : tokens;
  }

  private quantifier(): Quantifier {
    const match = /[?*+]\??|\{(\d+)(?:,\d*)?\}\??/y;
    match.lastIndex = this.at;
    const found = match.exec(this.source);
    if (!found) return "none";
    this.at += found[0].length;
    const optional = found[1] === undefined ? !found[0].startsWith("+") : Number(found[1]) === 0;
    return optional ? "optional" : "required";
  }

  private skipClass(): void {
    while (this.at < this.source.length && !this.take("]")) {
      if (this.take("\\")) this.skipEscape();
      else this.at += 1;
    }
  }

  /** After a backslash. */
  private skipEscape(): void {
    const body = /[pPu]\{[^}]*\}|k<[^>]*>|u[\da-f]{4}|x[\da-f]{2}|./iuy;
    body.lastIndex = this.at;
    this.at += body.exec(this.source)?.[0].length ?? 0;
  }

  private take(text: string): boolean {
    if (!this.source.startsWith(text, this.at)) return false;
    this.at += text.length;
    return true;
  }

  /** Without the i flag only small letters are sure to stand as they are written here and in the text. */
  private isLetter(char: string): boolean {
    return this.ignoreCase ? /\p{Script=Latin}/u.test(char) : /\p{Ll}/u.test(char);
  }
}

/** The set that rules out most texts: few tokens before many, then a long one before a short one. */
function cheapest(candidates: readonly string[][]): Tokens {
  const cost = (tokens: string[]) =>
    tokens.length * 100 -
    (tokens.some((token) => SYMBOLS.has(token)) ? 5 : Math.max(...tokens.map((token) => token.length)));
  return candidates.reduce<string[] | null>(
    (best, tokens) => (best && cost(best) <= cost(tokens) ? best : tokens),
    null,
  );
}
