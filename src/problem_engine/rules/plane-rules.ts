/** The plane rules, one line for each file. Their order means nothing: `catalogue-plane.ts` holds it. */
export { circleRadius, circleTriangle } from "../plane_circle_rules/circles";
export { parallelogramOnSides, quad, quadFromPoints } from "../plane_rules/quad";
export { congruentTriangleOpposite, figuresOnSides } from "../plane_rules/side-figures";
export { triangle } from "../plane_rules/triangle";
