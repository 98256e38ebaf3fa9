/**
 * Readers of the solids that no labelled header tells, and of what stands beside one. They are still to come: until
 * then none of them finds anything, and the rule for solids goes its usual way.
 */
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";

type Labels = readonly string[];

/** Three rays from one point. */
export const parseTrihedralRays = (_problem: string): Labels | null => null;
/** Polygons in several planes. */
export const isCompoundPolygonsProblem = (_problem: string): boolean => false;
/** Regular polyhedra and solids that are only described. */
export const matchSpecialSolids = (_context: SpaceContext): SpaceMatch[] | null => null;
/** Two pyramids on one base. */
export const matchDoublePyramid = (_context: SpaceContext): SpaceMatch[] | null => null;
/** Diagonals and centres of a prism that the statement names. */
export const prismDecorations = (_context: SpaceContext, _base: Labels, _top: Labels): SpaceMatch | null =>
  null;
