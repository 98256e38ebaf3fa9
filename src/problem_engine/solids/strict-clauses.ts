/**
 * The clauses of a statement for the strict analyser. It takes facts out of them and remembers their words, so that in the
 * end it can tell whether a fact of a known kind was left unread.
 */
import { stripQuestionClauses } from "../front/clauses/questions";
import { normalizeProblemText3d } from "../front/space";
import type { RuleContext } from "../rules/rule";
import { before, cap, opt, phrase } from "../text/phrase";

interface Told {
  readonly text: string;
}
type Range = readonly [start: number, end: number];

/** What is drawn is no fact about the solid. */
const DRAWS = phrase`(?:${["kẻ", "hạ", "vẽ", "dựng"].map(cap).join("|")}) ${opt("đường(?: (?:thẳng|cao))?|đoạn")}$`;

export class StrictClauses {
  readonly ranges = new Map<number, Range[]>();
  private readonly texts: readonly { readonly id: number; readonly text: string }[];

  constructor({ clauses }: RuleContext) {
    this.texts = clauses
      .map(({ id, text }) => ({ id, text: normalizeProblemText3d(stripQuestionClauses(text)) }))
      .filter(({ text }) => text.trim() !== "");
  }

  /** What `make` gives for the facts that `find` sees; only these count as read. */
  read<Fact extends Told, Result extends object>(
    find: (text: string) => readonly Fact[],
    make: (fact: Fact) => Result | null,
  ): (Result & { readonly clauseId: number })[] {
    return this.texts.flatMap(({ id, text }) =>
      find(text).flatMap((fact) => {
        const result = make(fact);
        if (!result) return [];
        this.ranges.set(id, [...(this.ranges.get(id) ?? []), rangeOf(text, fact)]);
        return [{ ...result, clauseId: id }];
      }),
    );
  }

  /** Whether such a fact stands apart from all that was read. */
  hasUnread(find: (text: string) => readonly Told[]): boolean {
    return this.texts.some(({ id, text }) =>
      find(text).some((fact) => {
        const [start, end] = rangeOf(text, fact);
        const isRead = (this.ranges.get(id) ?? []).some(([from, to]) => start < to && from < end);
        return !isRead && !DRAWS.test(before(text, start, 20));
      }),
    );
  }
}

function rangeOf(text: string, fact: Told): Range {
  const start = Math.max(0, text.indexOf(fact.text));
  return [start, start + fact.text.length];
}
