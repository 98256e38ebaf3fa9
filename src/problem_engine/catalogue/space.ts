/**
 * Every space rule with its priority. The rules run from the highest priority down, rules of equal priority in the
 * order of this table: what a rule finds is known to those after it.
 */
import { circumsphere } from "../round_rules/circumspheres";
import { cone } from "../round_rules/cone";
import { cylinder } from "../round_rules/cylinder";
import { inscribedRoundSolid } from "../round_rules/inscribed-solids";
import { roundComposite3d } from "../round_rules/objects";
import { revolutionOfPlane } from "../round_rules/revolution";
import { sphereSection } from "../round_rules/sphere";
import { roundSolidSphere } from "../round_rules/sphere-and-solid";
import { insphereCube } from "../round_rules/sphere-in-cube";
import type { SpaceRule } from "../rules/space-rule";
import { angleLinePlane } from "../space_rules/angles";
import { pointDerived3d } from "../space_rules/inner-points";
import { intersectionLine } from "../space_rules/intersection-lines";
import { skewDistance3d } from "../space_rules/line-distances";
import { lineIntersection3d } from "../space_rules/line-intersections";
import { linePlanePoint } from "../space_rules/line-plane-points";
import { centroid3d, midpoint3d, pointList3d } from "../space_rules/middles";
import { perpLineToPlane } from "../space_rules/perpendiculars";
import { pointOnEdge } from "../space_rules/points-on-edges";
import { projectionFoot } from "../space_rules/projections";
import { crossSection, crossSectionParallel, perpPlaneToLine } from "../space_rules/sections";
import { solid } from "../space_rules/solid";
import { orthogonalRays3d } from "../space_rules/trihedral-rays";
import { compoundPolygons } from "../space_rules/two-polygons";

/** The rules in the order in which they run. */
const RULES: readonly (readonly [id: string, rule: SpaceRule, priority: number])[] = [
  ["solid", solid, 90],
  ["orthogonalRays3d", orthogonalRays3d, 88],
  ["compoundPolygons", compoundPolygons, 88],
  ["midpoint3d", midpoint3d, 62],
  ["pointList3d", pointList3d, 62],
  ["centroid3d", centroid3d, 61],
  ["pointOnEdge", pointOnEdge, 60],
  ["pointDerived3d", pointDerived3d, 60],
  ["lineIntersection3d", lineIntersection3d, 59],
  ["intersectionLine", intersectionLine, 58],
  ["crossSectionParallel", crossSectionParallel, 58],
  ["linePlanePoint", linePlanePoint, 56],
  ["projectionFoot", projectionFoot, 54],
  ["perpLineToPlane", perpLineToPlane, 53],
  ["skewDistance3d", skewDistance3d, 53],
  ["perpPlaneToLine", perpPlaneToLine, 52],
  ["angleLinePlane", angleLinePlane, 51],
  ["circumsphere", circumsphere, 50],
  ["revolutionOfPlane", revolutionOfPlane, 50],
  ["crossSection", crossSection, 49],
  ["roundComposite3d", roundComposite3d, 49],
  ["cone", cone, 49],
  ["cylinder", cylinder, 48],
  ["insphereCube", insphereCube, 50],
  ["roundSolidSphere", roundSolidSphere, 50],
  ["inscribedRoundSolid", inscribedRoundSolid, 50],
  ["sphereSection", sphereSection, 45],
];

/** Each under its id, from the highest priority down. */
export const RULES_3D_BY_PRIORITY = RULES.toSorted(([, , a], [, , b]) => b - a).map(([id, rule]) => ({
  id,
  ...rule,
}));
