/**
 * What a recognition rule is, for the plane and for space.
 *
 * A statement comes as clauses ("Cho tam giác ABC vuông tại A"). A rule knows one kind of thing that clauses say.
 * It gives the construction steps for it, and with them the clauses that are thereby explained: a figure counts as
 * complete when every clause that states geometry is explained by some rule.
 *
 *     // "Lấy điểm D sao cho C là trung điểm của BD"
 *     const TAKEN = phrase`${cap("lấy")} ${opt("điểm")}${CAPITAL("D")} sao cho ${CAPITAL("C")} là ${MIDPOINT_OF}${PAIR("side")}`;
 *
 *     export const midpointCondition: PlaneRule = {
 *       example: "Cho tam giác ABC. Lấy điểm D sao cho C là trung điểm của BD",
 *       patterns: [TAKEN],
 *       match: eachClause(function* ({ text }) {
 *         for (const { D, C, side } of all(TAKEN, text)) {
 *           const from = otherEnd(side, D);
 *           if (!from) continue;
 *           yield [makeAddPointIntent(D, { kind: "reflectPoint", of: from, through: C }), makeConnectIntent(from, D)];
 *         }
 *       }),
 *     };
 *
 * To write one:
 * 1. Put each form of the phrase into a named constant, in the notation of `text/phrase.ts`, with a sample sentence
 *    above it. Words that other rules read too stand in `words.ts` of the folder.
 * 2. Read the forms from top to bottom in `match`. `yield` the steps of each phrase that was understood; `yield []`
 *    explains the clause without a step; `continue` when a guard fails; `return` when the clause is done with.
 * 3. Read only the context: no state from one call to the next, no other rule's file, no coordinates but those that
 *    the statement gives or that the shape needs. `perProblem` keeps a costly reading of the whole problem. Define
 *    every point that a step refers to, unless the statement names it elsewhere.
 * 4. `patterns` open the gate: the rule runs when one of them stands anywhere in the problem. Use the forms
 *    themselves, or the few words that all of them hold.
 * 5. Add the rule to its catalogue, `catalogue/plane.ts` or `catalogue/space.ts`, with an id and a priority.
 * 6. Test it with one table: a statement and its steps, as `stepsOf` of `short-steps.ts` gives them.
 *    A guard that keeps a wrong figure away gets a statement in the last table of `catalogue.test.ts`.
 */
import type { Intent2d } from "../plane_model/intents";
import type { Clause } from "../text/clause";

export interface RuleContext {
  /** The whole statement in its normal form, without what is only asked or to be proved. */
  readonly problem: string;
  /** The clauses that state geometry, in their order. */
  readonly clauses: readonly Clause[];
}

export interface RuleMatch<Step> {
  /** The clauses that this explains; may be none. */
  readonly clauseIds: readonly number[];
  readonly intents: readonly Step[];
  /** Space only: the points are places of one layout. Another rule may define them too, but not elsewhere. */
  readonly isLaidOut?: boolean;
}

export interface Rule<Step, Context extends RuleContext = RuleContext> {
  /** A statement that it reads. The tests of the catalogue try every rule on its own. */
  readonly example: string;
  readonly patterns: readonly RegExp[];
  match(context: Context): RuleMatch<Step>[];
}

export type PlaneRule = Rule<Intent2d>;

/** The rules of a catalogue under their ids, from the highest priority down. */
export const byPriority = <Each extends object>(
  rows: readonly (readonly [id: string, rule: Each, priority: number])[],
) => rows.toSorted(([, , a], [, , b]) => b - a).map(([id, rule]) => ({ id, ...rule }));

/** A `match` that reads clause by clause; `read` yields the steps of each phrase that it understands. */
export function eachClause<Step, Context extends RuleContext = RuleContext>(
  read: (clause: Clause, context: Context) => Iterable<readonly Step[]>,
): (context: Context) => RuleMatch<Step>[] {
  return (context) =>
    context.clauses.flatMap((clause) => {
      const phrases = [...read(clause, context)];
      return phrases.length > 0 ? [{ clauseIds: [clause.id], intents: phrases.flat() }] : [];
    });
}

/** How far the geometry of a statement is explained. */
export interface Coverage {
  readonly complete: boolean;
  readonly coveredClauseIds: readonly number[];
  readonly uncovered: readonly Clause[];
  /** Explained clauses out of those that state geometry, 0 to 1. */
  readonly ratio: number;
}

export function computeCoverage(clauses: readonly Clause[], explainedIds: Iterable<number>): Coverage {
  const explained = new Set(explainedIds);
  const geometry = clauses.filter((clause) => clause.hasGeometry);
  const covered = geometry.filter((clause) => explained.has(clause.id));
  return {
    complete: geometry.length > 0 && covered.length === geometry.length,
    coveredClauseIds: covered.map((clause) => clause.id),
    uncovered: geometry.filter((clause) => !explained.has(clause.id)),
    ratio: geometry.length > 0 ? covered.length / geometry.length : 0,
  };
}
