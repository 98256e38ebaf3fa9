/** The plane rules, one line for each file. Their order means nothing: `plane.ts` holds it. */

export { arcMidpoint } from "../plane_circle_rules/arc-midpoints";
export { chord } from "../plane_circle_rules/chords";
export { circleRadius, circleTriangle } from "../plane_circle_rules/circles";
export {
  circleCenterRadiusSegment,
  circleThroughTwoCutsSides,
  circumcircleNamedDistrib,
  polygonInscribedCircle,
} from "../plane_circle_rules/circles-by-points";
export { curvilinearCircle } from "../plane_circle_rules/circles-inside";
export { commonTangent } from "../plane_circle_rules/common-tangents";
export { concentricTangents } from "../plane_circle_rules/concentric-circles";
export { diameterCirclePairwise, ninePoint } from "../plane_circle_rules/derived-circles";
export {
  externalBisectorCutsLines,
  parallelCutsTangentAt,
  perpLineCutsTangent,
  tangentAtCutsLines,
} from "../plane_circle_rules/described-line-cuts";
export {
  circleDiameter,
  diameterCircleSecant,
  givenDiameterCircle,
  multiDiameterCircles,
} from "../plane_circle_rules/diameters";
export { parallelThroughCutsCircle, perpChordThroughPoint } from "../plane_circle_rules/directed-chords";
export { diameterEndpoint, perpDiameters } from "../plane_circle_rules/drawn-diameters";
export { excenter } from "../plane_circle_rules/excircles";
export { givenNamedCircle, radius } from "../plane_circle_rules/given-circles";
export { interiorPoint } from "../plane_circle_rules/inner-points";
export {
  circleCenterRadiusCutsSides,
  circumcircleCutsLine,
  circumcirclePairMeet,
  diameterCircleCutsSides,
  diameterCircleMeetsCircle,
  lineCircleIntersection,
  pairSecondIntersection,
} from "../plane_circle_rules/meets";
export {
  circleExternalPoint,
  externalPoint,
  externalPointAtRadius,
} from "../plane_circle_rules/outside-points";
export { cutCirclesDistrib, secant } from "../plane_circle_rules/secants";
export { onCirclePoint } from "../plane_circle_rules/taken-on-circle";
export {
  inExCircleTangentBC,
  tangentCircleAtPoint,
  tangentTwoSidesCircle,
} from "../plane_circle_rules/tangent-circles";
export {
  tangentFromPointAt,
  tangentNamedFromExt,
  tangentPointsFromExt,
  tangentsAtMeet,
} from "../plane_circle_rules/tangent-points";
export {
  intersectRay,
  pointOnTangentAt,
  pointOnTangentRay,
  tangentRay,
} from "../plane_circle_rules/tangent-rays";
export { tangentAt, tangentFromExt, tangentLineNamedAtPoint } from "../plane_circle_rules/tangents";
export { threeCircles } from "../plane_circle_rules/three-circles";
export { incircleTangency } from "../plane_circle_rules/touch-points";
export { twoCirclesMeet, twoCirclesTangent } from "../plane_circle_rules/two-circles";
export { bisectorCutsLines, bisectorsMeet, triangleBisectorsMeet } from "../plane_rules/bisector-meets";
export { angleBisectorAngle, angleBisectorFoot } from "../plane_rules/bisectors";
export {
  centers,
  centersDistrib,
  concurrencyCenter,
  incenterNamedTriangle,
  lineConcurrency,
} from "../plane_rules/centres";
export { cevaConcurrent, cevian, cevianList } from "../plane_rules/cevians";
export { collinearPoints } from "../plane_rules/collinear-points";
export { connect } from "../plane_rules/connect";
export { basicLinesAngles, gocXOy } from "../plane_rules/first-lessons";
export { parallelogramOnSides, quadFromPoints } from "../plane_rules/fourth-corner";
export { namedLine } from "../plane_rules/free-lines";
export { arbitraryPoint, givenPoints } from "../plane_rules/given-points";
export { hexagon } from "../plane_rules/hexagon";
export { reflection, rotation2d } from "../plane_rules/images";
export { inscribedSquare } from "../plane_rules/inscribed-square";
export { intersection } from "../plane_rules/intersections";
export { perpNamedLine } from "../plane_rules/lettered-lines";
export { lineThroughCutsTwoLines } from "../plane_rules/lines-cutting-sides";
export { midpoint, midpointCondition } from "../plane_rules/midpoint";
export { altitudesOfNamedTriangles, trapezoidAltitudes } from "../plane_rules/named-altitudes";
export { parallelSidePoints, parallelsThroughCut } from "../plane_rules/parallel-segments";
export {
  parallelPerp,
  perpAtPointCutsLine,
  perpLineTakePoint,
  twoPerpLinesMeet,
  twoThroughLinesMeet,
} from "../plane_rules/parallels";
export { perpBisector, perpBisectorsMeet } from "../plane_rules/perp-bisector";
export { barePerpFoot, perpFeetFromTwo, perpFoot } from "../plane_rules/perp-feet";
export {
  oppositeRayAtLength,
  oppositeRayPoint,
  pointAtDistance,
  pointOnSideAtLength,
  pointRatio,
  twoPointsOneSide,
} from "../plane_rules/points-at-lengths";
export { pointAngleOnLine, rightAngleViewing } from "../plane_rules/points-by-angles";
export { onSegmentPoint, pointNamedOnSegment } from "../plane_rules/points-on-lines";
export { quad } from "../plane_rules/quad";
export {
  diagonalsMeetNamed,
  parallelogramVertex,
  quadCenter,
  quadDiagonals,
} from "../plane_rules/quad-corners";
export { congruentTriangleOpposite, figuresOnSides } from "../plane_rules/side-figures";
export { eulerLine, radicalAxis, simson } from "../plane_rules/special-lines";
export { triangle } from "../plane_rules/triangle";
