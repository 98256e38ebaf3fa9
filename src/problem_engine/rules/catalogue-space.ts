/**
 * Every space rule with its priority. The rules run from the highest priority down, rules of equal priority in the
 * order of this table: what a rule finds is known to those after it.
 *
 * The table is complete. A rule takes its place once `space-rules.ts` names it.
 */
import { hasResidualGeometry } from "../front/geometry-words";
import type { Clause } from "./rule";
import type { SpaceMatch, SpaceRule } from "./space-rule";
import * as written from "./space-rules";

export const SPACE_PRIORITIES: readonly (readonly [id: string, priority: number])[] = [
  ["solid", 90],
  ["solidFacts3d", 89],
  ["orthogonalRays3d", 88],
  ["compoundPolygons", 88],
  ["midpoint3d", 62],
  ["pointList3d", 62],
  ["centroid3d", 61],
  ["pointOnEdge", 60],
  ["pointDerived3d", 60],
  ["lineIntersection3d", 59],
  ["intersectionLine", 58],
  ["crossSectionParallel", 58],
  ["linePlanePoint", 56],
  ["planeNamed", 55],
  ["projectionFoot", 54],
  ["perpLineToPlane", 53],
  ["skewDistance3d", 53],
  ["perpPlaneToLine", 52],
  ["angleLinePlane", 51],
  ["angle3dExtra", 51],
  ["circumsphere", 50],
  ["insphereOfPyramid", 50],
  ["revolutionOfPlane", 50],
  ["crossSection", 49],
  ["roundComposite3d", 49],
  ["cone", 49],
  ["cylinder", 48],
  ["insphereCube", 50],
  ["roundSolidSphere", 50],
  ["inscribedRoundSolid", 50],
  ["sphereSection", 45],
  ["basicSpace3d", 44],
  ["duKienSoDo", 20],
];

const RULES_BY_ID = new Map(Object.values<SpaceRule>(written).map((rule) => [rule.id, rule]));

export const RULES_3D: readonly SpaceRule[] = SPACE_PRIORITIES.flatMap(([id]) => RULES_BY_ID.get(id) ?? []);

const PRIORITY_OF = new Map(SPACE_PRIORITIES);
const priorityOf = ({ id }: SpaceRule): number => PRIORITY_OF.get(id) ?? 0;

/** The rules in the order in which they run. */
export const RULES_3D_BY_PRIORITY: readonly SpaceRule[] = [...RULES_3D].sort(
  (a, b) => priorityOf(b) - priorityOf(a),
);

/**
 * The clauses that the matches explain: those that one of them claims, and those in which the words that all of them
 * have read leave no geometry.
 */
export function collectCoveredClauseIds(
  clauses: readonly Clause[],
  matches: readonly SpaceMatch[],
): number[] {
  const claimed = new Set(matches.flatMap(({ clauseIds }) => clauseIds));
  const spansOf = ({ id }: Clause) => matches.flatMap(({ spansByClause }) => spansByClause?.[id] ?? []);
  const read = clauses.filter((clause) => {
    const spans = claimed.has(clause.id) ? [] : spansOf(clause);
    return spans.length > 0 && !hasResidualGeometry(clause.text, spans);
  });
  return [...claimed, ...read.map(({ id }) => id)];
}
