/** The space rules, one line for each file. Their order means nothing: `catalogue-space.ts` holds it. */

export { circumsphere } from "../round_rules/circumspheres";
export { cone } from "../round_rules/cone";
export { cylinder } from "../round_rules/cylinder";
export { insphereOfPyramid } from "../round_rules/inspheres";
export { inscribedRoundSolid } from "../round_rules/inscribed-solids";
export { revolutionOfPlane } from "../round_rules/revolution";
export { sphereSection } from "../round_rules/sphere";
export { roundSolidSphere } from "../round_rules/sphere-and-solid";
export { insphereCube } from "../round_rules/sphere-in-cube";
export { angle3dExtra, angleLinePlane } from "../space_rules/angles";
export { duKienSoDo } from "../space_rules/data-clauses";
export { pointDerived3d } from "../space_rules/derived-points";
export { intersectionLine } from "../space_rules/intersection-lines";
export { skewDistance3d } from "../space_rules/line-distances";
export { lineIntersection3d } from "../space_rules/line-intersections";
export { linePlanePoint } from "../space_rules/line-plane-points";
export { planeNamed } from "../space_rules/named-planes";
export { centroid3d, midpoint3d } from "../space_rules/named-points";
export { perpLineToPlane } from "../space_rules/perpendiculars";
export { pointList3d } from "../space_rules/point-lists";
export { pointOnEdge } from "../space_rules/points-on-edges";
export { projectionFoot } from "../space_rules/projections";
export { crossSection, crossSectionParallel, perpPlaneToLine } from "../space_rules/sections";
export { solid } from "../space_rules/solid";
export { solidFacts3d } from "../space_rules/solid-facts";
export { orthogonalRays3d } from "../space_rules/trihedral-rays";
export { compoundPolygons } from "../space_rules/two-polygons";
