/**
 * What a rule for solids is. A statement comes as clauses; a rule knows one kind of thing that clauses say, and gives the construction
 * steps for it. One sentence may be read by several rules; what none of them has read is found in the finished figure
 * (`coordinates/on-solids/unread.ts`).
 *
 *     // "G là trọng tâm của tam giác SBC"
 *     const CENTROID = phrase`${POINT("G")} là trọng tâm (?:của )?(?:tam giác )?${named("triangle", TRIPLE)}`;
 *
 *     export const centroid3d: SpaceRule = {
 *       example: "Cho tứ diện ABCD. Gọi G là trọng tâm của tam giác BCD",
 *       patterns: [CENTROID],
 *       match: eachSpaceClause(function* ({ text }) {
 *         for (const { G, triangle, text: span } of all(CENTROID, text)) {
 *           const vertices = splitPointLabels(triangle);
 *           if (!vertices.includes(G)) yield { span, steps: [makeAddPoint3dIntent(G, { kind: "centroid", vertices })] };
 *         }
 *       }),
 *     };
 *
 * To write one:
 * 1. Put each form of the phrase into a constant, in the notation of `text/phrase.ts`, with a sample sentence above it. `patterns` open
 *    the gate: the rule runs when one of them stands anywhere in the statement. `yield` for each phrase that was understood its words
 *    and its steps. Read only the context: no state from one call to the next, no other rule's file.
 * 2. Other rules may place the same point: the merge keeps the stronger definition. Define every helper that a step
 *    refers to; steps may stand in any order.
 * 3. What a sentence says of lines, planes and points on its way is read already: `lines-and-planes.ts` has the pieces for
 *    their names and tells which they mean, `point-phrases.ts` reads "trung điểm M của SA", `cuts.ts` "cắt SB, SC lần lượt
 *    tại E, F". `namedPlaneRegistry` knows the planes (P), (α), and a `Sketch` shows how the figure will look.
 * 4. Add the rule to `catalogue/space.ts`, with an id and a priority. Test it with one table: a statement and its steps.
 */
import type { Intent3d } from "../space_model/intents3d";
import type { Clause } from "../text/clause";

/** What a rule sees. It grows while the rules run: each sees what those before it have found. */
export interface SpaceContext {
  /** The whole statement in its normal form, without what is only asked or to be proved. */
  readonly problem: string;
  /** The clauses that state geometry, in their order. */
  readonly clauses: readonly Clause[];
  /** "cone", "cylinder", "sphere" and "frustum" once there is one: round solids stand aside for each other. */
  readonly priorRoundOps: ReadonlySet<string>;
  /** The points that are shown already. */
  readonly emittedPoints: ReadonlySet<string>;
  /** The statement before it was said in the words for solids. */
  readonly typed?: string;
  /** The code of a plane figure; nothing when not all of its statement is understood. */
  readonly drawPlane?: (statement: string) => string | undefined;
  /** The first step of the rule "solid"; null when it has none, absent before it has run. */
  readonly solidIntent?: Intent3d | null;
}

export interface SpaceMatch {
  /** The clauses that this explains; may be none. */
  readonly clauseIds: readonly number[];
  readonly intents: readonly Intent3d[];
  /** The points are places of one layout. Another rule may define them too, but not elsewhere. */
  readonly isLaidOut?: boolean;
}

export interface SpaceRule {
  /** A statement that it reads. The tests of the catalogue try every rule on its own. */
  readonly example: string;
  readonly patterns: readonly RegExp[];
  match(context: SpaceContext): SpaceMatch[];
}

/** A phrase that a rule understands: its words as they stand in the clause, and the steps that they give. */
export interface Reading {
  readonly span: string;
  readonly steps: readonly Intent3d[];
}

/** A `match` that reads clause by clause. */
export const eachSpaceClause =
  (read: (clause: Clause, context: SpaceContext) => Iterable<Reading>) =>
  (context: SpaceContext): SpaceMatch[] =>
    context.clauses.flatMap((clause) => {
      const phrases = [...read(clause, context)];
      return phrases.length > 0
        ? [{ clauseIds: [clause.id], intents: phrases.flatMap(({ steps }) => steps) }]
        : [];
    });
