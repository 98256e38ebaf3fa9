/**
 * What a recognition rule for space is. It is written as one for the plane (see `rule.ts`), with one thing more: it
 * tells which words of a clause it has read. A clause counts as explained when the rules together leave no geometry
 * in it, so one sentence may be read by several of them.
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
 * 1. `yield` for each phrase that was understood its words and its steps; without steps it only explains the words.
 *    A span must stand in the clause letter by letter.
 * 2. A rule that reads across clauses collects its spans in `Claims`.
 * 3. Other rules may place the same point: the merge keeps the stronger definition. Define every helper that a step
 *    refers to; steps may stand in any order.
 * 4. What a sentence says of lines, planes and points on its way is read already: `lines-and-planes.ts` has the pieces for
 *    their names and tells which they mean, `point-phrases.ts` reads "trung điểm M của SA", `cuts.ts` "cắt SB, SC lần lượt
 *    tại E, F". `namedPlaneRegistry` knows the planes (P), (α), and a `Sketch` shows how the figure will look.
 * 5. Add the rule to `catalogue/space.ts`, with an id and a priority.
 */
import type { Intent3d } from "../space_model/intents3d";
import type { Rule, RuleContext, RuleMatch } from "./rule";

/** What a rule sees. It grows while the rules run: each sees what those before it have found. */
export interface SpaceContext extends RuleContext {
  /** "cone", "cylinder", "sphere" and "frustum" once there is one: round solids stand aside for each other. */
  readonly priorRoundOps: ReadonlySet<string>;
  /** The points that are shown already, as `normalizeLabel` writes them. */
  readonly emittedPoints: ReadonlySet<string>;
  /** The statement before it was said in the words for solids. */
  readonly typed?: string;
  /** The code of a plane figure; nothing when not all of its statement is understood. */
  readonly drawPlane?: (statement: string) => string | undefined;
  /** The first step of the rule "solid"; null when it has none, absent before it has run. */
  readonly solidIntent?: Intent3d | null;
}

export type SpaceRule = Rule<Intent3d, SpaceContext>;
export type SpaceMatch = RuleMatch<Intent3d>;
