/**
 * Every plane rule with its priority. The rules run from the highest priority down, rules of equal priority in the
 * order of this table; whose steps come first decides which definition of a point holds.
 *
 * Phrases that are told in many ways are read by the rule of their widest form: `catalogue.test.ts` names it for those
 * that one would look for elsewhere.
 */
import { arcMidpoint } from "../plane_circle_rules/arc-midpoints";
import { chord } from "../plane_circle_rules/chords";
import { circleRadius, circleTriangle } from "../plane_circle_rules/circles";
import {
  circleCenterRadiusSegment,
  circleThroughTwoCutsSides,
  circumcircleNamedDistrib,
  polygonInscribedCircle,
} from "../plane_circle_rules/circles-by-points";
import { curvilinearCircle } from "../plane_circle_rules/circles-inside";
import { commonTangent } from "../plane_circle_rules/common-tangents";
import { concentricTangents } from "../plane_circle_rules/concentric-circles";
import { diameterCirclePairwise, ninePoint } from "../plane_circle_rules/derived-circles";
import {
  externalBisectorCutsLines,
  parallelCutsTangentAt,
  perpLineCutsTangent,
  tangentAtCutsLines,
} from "../plane_circle_rules/described-line-cuts";
import {
  circleDiameter,
  diameterCircleSecant,
  givenDiameterCircle,
  multiDiameterCircles,
} from "../plane_circle_rules/diameters";
import { parallelThroughCutsCircle, perpChordThroughPoint } from "../plane_circle_rules/directed-chords";
import { diameterEndpoint, perpDiameters } from "../plane_circle_rules/drawn-diameters";
import { excenter } from "../plane_circle_rules/excircles";
import { givenNamedCircle, radius } from "../plane_circle_rules/given-circles";
import { interiorPoint } from "../plane_circle_rules/inner-points";
import {
  circleCenterRadiusCutsSides,
  circumcircleCutsLine,
  circumcirclePairMeet,
  diameterCircleCutsSides,
  diameterCircleMeetsCircle,
  lineCircleIntersection,
  pairSecondIntersection,
} from "../plane_circle_rules/meets";
import {
  circleExternalPoint,
  externalPoint,
  externalPointAtRadius,
} from "../plane_circle_rules/outside-points";
import { cutCirclesDistrib, secant } from "../plane_circle_rules/secants";
import { onCirclePoint } from "../plane_circle_rules/taken-on-circle";
import {
  inExCircleTangentBC,
  tangentCircleAtPoint,
  tangentTwoSidesCircle,
} from "../plane_circle_rules/tangent-circles";
import {
  tangentFromPointAt,
  tangentNamedFromExt,
  tangentPointsFromExt,
  tangentsAtMeet,
} from "../plane_circle_rules/tangent-points";
import {
  intersectRay,
  pointOnTangentAt,
  pointOnTangentRay,
  tangentRay,
} from "../plane_circle_rules/tangent-rays";
import { tangentAt, tangentFromExt, tangentLineNamedAtPoint } from "../plane_circle_rules/tangents";
import { threeCircles } from "../plane_circle_rules/three-circles";
import { incircleTangency } from "../plane_circle_rules/touch-points";
import { twoCirclesMeet, twoCirclesTangent } from "../plane_circle_rules/two-circles";
import { bisectorCutsLines, bisectorsMeet, triangleBisectorsMeet } from "../plane_rules/bisector-meets";
import { angleBisectorAngle, angleBisectorFoot } from "../plane_rules/bisectors";
import {
  centers,
  centersDistrib,
  concurrencyCenter,
  incenterNamedTriangle,
  lineConcurrency,
} from "../plane_rules/centres";
import { cevaConcurrent, cevian, cevianList } from "../plane_rules/cevians";
import { collinearPoints } from "../plane_rules/collinear-points";
import { connect } from "../plane_rules/connect";
import { basicLinesAngles, gocXOy } from "../plane_rules/first-lessons";
import { parallelogramOnSides, quadFromPoints } from "../plane_rules/fourth-corner";
import { namedLine } from "../plane_rules/free-lines";
import { arbitraryPoint, givenPoints } from "../plane_rules/given-points";
import { hexagon } from "../plane_rules/hexagon";
import { reflection, rotation2d } from "../plane_rules/images";
import { inscribedSquare } from "../plane_rules/inscribed-square";
import { intersection } from "../plane_rules/intersections";
import { perpNamedLine } from "../plane_rules/lettered-lines";
import { lineThroughCutsTwoLines } from "../plane_rules/lines-cutting-sides";
import { midpoint, midpointCondition } from "../plane_rules/midpoint";
import { altitudesOfNamedTriangles, trapezoidAltitudes } from "../plane_rules/named-altitudes";
import { parallelSidePoints, parallelsThroughCut } from "../plane_rules/parallel-segments";
import {
  parallelPerp,
  perpAtPointCutsLine,
  perpLineTakePoint,
  twoPerpLinesMeet,
  twoThroughLinesMeet,
} from "../plane_rules/parallels";
import { perpBisector, perpBisectorsMeet } from "../plane_rules/perp-bisector";
import { barePerpFoot, perpFeetFromTwo, perpFoot } from "../plane_rules/perp-feet";
import {
  oppositeRayAtLength,
  oppositeRayPoint,
  pointAtDistance,
  pointOnSideAtLength,
  pointRatio,
  twoPointsOneSide,
} from "../plane_rules/points-at-lengths";
import { pointAngleOnLine, rightAngleViewing } from "../plane_rules/points-by-angles";
import { onSegmentPoint, pointNamedOnSegment } from "../plane_rules/points-on-lines";
import { quad } from "../plane_rules/quad";
import {
  diagonalsMeetNamed,
  parallelogramVertex,
  quadCenter,
  quadDiagonals,
} from "../plane_rules/quad-corners";
import { congruentTriangleOpposite, figuresOnSides } from "../plane_rules/side-figures";
import { eulerLine, radicalAxis, simson } from "../plane_rules/special-lines";
import { triangle } from "../plane_rules/triangle";
import { byPriority, type PlaneRule } from "../rules/rule";

/** The rules in the order in which they run. */
export const RULES_2D_BY_PRIORITY = byPriority<PlaneRule>([
  ["named-line", namedLine, 63],
  ["collinear-points", collinearPoints, 95],
  ["quad-diagonals", quadDiagonals, 99],
  ["two-circles-tangent", twoCirclesTangent, 74],
  ["three-circles", threeCircles, 76],
  ["common-tangent", commonTangent, 73],
  ["gocXOy", gocXOy, 77],
  ["circumcircleCutsLine", circumcircleCutsLine, 58],
  ["lineConcurrency", lineConcurrency, 69],
  ["parallelThroughCutsCircle", parallelThroughCutsCircle, 46],
  ["lineThroughCutsTwoLines", lineThroughCutsTwoLines, 44],
  ["rightAngleViewing", rightAngleViewing, 63],
  ["triangle", triangle, 100],
  ["congruentTriangleOpposite", congruentTriangleOpposite, 101],
  ["inscribed-square", inscribedSquare, 63],
  ["hexagon", hexagon, 100],
  ["quad", quad, 100],
  ["connect", connect, 40],
  ["midpoint", midpoint, 50],
  ["perpBisector", perpBisector, 70],
  ["perpBisectorsMeet", perpBisectorsMeet, 49],
  ["cevian", cevian, 60],
  ["cevianList", cevianList, 60],
  ["angleBisectorAngle", angleBisectorAngle, 62],
  ["centers", centers, 70],
  ["concurrencyCenter", concurrencyCenter, 66],
  ["perpFoot", perpFoot, 65],
  ["barePerpFoot", barePerpFoot, 61],
  ["perpFeetFromTwo", perpFeetFromTwo, 61],
  ["circleRadius", circleRadius, 75],
  ["circleTriangle", circleTriangle, 74],
  ["tangentFromExt", tangentFromExt, 65],
  ["externalPoint", externalPoint, 68],
  ["externalPointAtRadius", externalPointAtRadius, 67],
  ["arcMidpoint", arcMidpoint, 60],
  ["excenter", excenter, 76],
  ["parallelPerp", parallelPerp, 58],
  ["twoThroughLinesMeet", twoThroughLinesMeet, 58],
  ["reflection", reflection, 55],
  ["pointAtDistance", pointAtDistance, 55],
  ["eulerLine", eulerLine, 68],
  ["radicalAxis", radicalAxis, 66],
  ["simson", simson, 64],
  ["ninePoint", ninePoint, 63],
  ["diameter-circle-pairwise", diameterCirclePairwise, 66],
  ["angleBisectorFoot", angleBisectorFoot, 63],
  ["intersection", intersection, 45],
  ["chord", chord, 71],
  ["incircleTangency", incircleTangency, 71],
  ["diameter-circle-cuts-sides", diameterCircleCutsSides, 66],
  ["circle-diameter", circleDiameter, 67],
  ["on-circle-point", onCirclePoint, 64],
  ["tangent-at", tangentAt, 63],
  ["on-segment-point", onSegmentPoint, 62],
  ["pointNamedOnSegment", pointNamedOnSegment, 62],
  ["pointOnSideAtLength", pointOnSideAtLength, 64],
  ["twoPointsOneSide", twoPointsOneSide, 65],
  ["parallelsThroughCut", parallelsThroughCut, 66],
  ["midpointCondition", midpointCondition, 67],
  ["bisectorCutsLines", bisectorCutsLines, 61],
  ["altitudesOfNamedTriangles", altitudesOfNamedTriangles, 66],
  ["trapezoidAltitudes", trapezoidAltitudes, 64],
  ["pointRatio", pointRatio, 65],
  ["givenPoints", givenPoints, 99],
  ["quadCenter", quadCenter, 97],
  ["parallelogramVertex", parallelogramVertex, 66],
  ["centersDistrib", centersDistrib, 91],
  ["arbitraryPoint", arbitraryPoint, 5],
  ["parallelogramOnSides", parallelogramOnSides, 99],
  ["figuresOnSides", figuresOnSides, 99],
  ["diagonalsMeetNamed", diagonalsMeetNamed, 46],
  ["line-circle-intersection", lineCircleIntersection, 47],
  ["incenterNamedTriangle", incenterNamedTriangle, 70],
  ["tangent-ray", tangentRay, 63],
  ["point-on-tangent-ray", pointOnTangentRay, 55],
  ["point-on-tangent-at", pointOnTangentAt, 56],
  ["intersect-ray", intersectRay, 48],
  ["tangent-from-point-at", tangentFromPointAt, 50],
  ["perpLineTakePoint", perpLineTakePoint, 56],
  ["pairSecondIntersection", pairSecondIntersection, 46],
  ["circle-center-radius-segment", circleCenterRadiusSegment, 76],
  ["perp-diameters", perpDiameters, 70],
  ["perp-line-cuts-tangent", perpLineCutsTangent, 44],
  ["perp-chord-through-point", perpChordThroughPoint, 70],
  ["polygon-inscribed-circle", polygonInscribedCircle, 66],
  ["perpAtPointCutsLine", perpAtPointCutsLine, 50],
  ["tangentAtCutsLines", tangentAtCutsLines, 62],
  ["diameterEndpoint", diameterEndpoint, 56],
  ["circleThroughTwoCutsSides", circleThroughTwoCutsSides, 58],
  ["circle-center-radius-cuts-sides", circleCenterRadiusCutsSides, 57],
  ["circumcircleNamedDistrib", circumcircleNamedDistrib, 67],
  ["circumcirclePairMeet", circumcirclePairMeet, 59],
  ["tangentCircleAtPoint", tangentCircleAtPoint, 60],
  ["externalBisectorCutsLines", externalBisectorCutsLines, 57],
  ["tangentTwoSidesCircle", tangentTwoSidesCircle, 61],
  ["interiorPoint", interiorPoint, 30],
  ["quadFromPoints", quadFromPoints, 28],
  ["parallelCutsTangentAt", parallelCutsTangentAt, 52],
  ["inExCircleTangentBC", inExCircleTangentBC, 69],
  ["tangentPointsFromExt", tangentPointsFromExt, 50],
  ["circleExternalPoint", circleExternalPoint, 70],
  ["tangentNamedFromExt", tangentNamedFromExt, 50],
  ["secant", secant, 58],
  ["oppositeRayPoint", oppositeRayPoint, 56],
  ["oppositeRayAtLength", oppositeRayAtLength, 57],
  ["diameterCircleSecant", diameterCircleSecant, 46],
  ["tangentsAtMeet", tangentsAtMeet, 55],
  ["tangentLineNamedAtPoint", tangentLineNamedAtPoint, 64],
  ["givenDiameterCircle", givenDiameterCircle, 67],
  ["multiDiameterCircles", multiDiameterCircles, 67],
  ["cutCirclesDistrib", cutCirclesDistrib, 45],
  ["givenNamedCircle", givenNamedCircle, 74],
  ["twoPerpLinesMeet", twoPerpLinesMeet, 49],
  ["two-circles-meet", twoCirclesMeet, 74],
  ["diameterCircleMeetsCircle", diameterCircleMeetsCircle, 71],
  ["radius", radius, 60],
  ["perp-named-line", perpNamedLine, 60],
  ["parallel-side-points", parallelSidePoints, 55],
  ["bisectorsMeet", bisectorsMeet, 49],
  ["triangleBisectorsMeet", triangleBisectorsMeet, 50],
  ["cevaConcurrent", cevaConcurrent, 65],
  ["basicLinesAngles", basicLinesAngles, 82],
  ["concentricTangents", concentricTangents, 72],
  ["curvilinearCircle", curvilinearCircle, 72],
  ["pointAngleOnLine", pointAngleOnLine, 65],
  ["rotation2d", rotation2d, 64],
]);
