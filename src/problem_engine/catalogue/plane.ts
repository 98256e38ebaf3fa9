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
import type { PlaneRule } from "../rules/rule";

const RULES_2D: readonly (readonly [rule: PlaneRule, priority: number])[] = [
  [namedLine, 63],
  [collinearPoints, 95],
  [quadDiagonals, 99],
  [twoCirclesTangent, 74],
  [threeCircles, 76],
  [commonTangent, 73],
  [gocXOy, 77],
  [circumcircleCutsLine, 58],
  [lineConcurrency, 69],
  [parallelThroughCutsCircle, 46],
  [lineThroughCutsTwoLines, 44],
  [rightAngleViewing, 63],
  [triangle, 100],
  [congruentTriangleOpposite, 101],
  [inscribedSquare, 63],
  [hexagon, 100],
  [quad, 100],
  [connect, 40],
  [midpoint, 50],
  [perpBisector, 70],
  [perpBisectorsMeet, 49],
  [cevian, 60],
  [cevianList, 60],
  [angleBisectorAngle, 62],
  [centers, 70],
  [concurrencyCenter, 66],
  [perpFoot, 65],
  [barePerpFoot, 61],
  [perpFeetFromTwo, 61],
  [circleRadius, 75],
  [circleTriangle, 74],
  [tangentFromExt, 65],
  [externalPoint, 68],
  [externalPointAtRadius, 67],
  [arcMidpoint, 60],
  [excenter, 76],
  [parallelPerp, 58],
  [twoThroughLinesMeet, 58],
  [reflection, 55],
  [pointAtDistance, 55],
  [eulerLine, 68],
  [radicalAxis, 66],
  [simson, 64],
  [ninePoint, 63],
  [diameterCirclePairwise, 66],
  [angleBisectorFoot, 63],
  [intersection, 45],
  [chord, 71],
  [incircleTangency, 71],
  [diameterCircleCutsSides, 66],
  [circleDiameter, 67],
  [onCirclePoint, 64],
  [tangentAt, 63],
  [onSegmentPoint, 62],
  [pointNamedOnSegment, 62],
  [pointOnSideAtLength, 64],
  [twoPointsOneSide, 65],
  [parallelsThroughCut, 66],
  [midpointCondition, 67],
  [bisectorCutsLines, 61],
  [altitudesOfNamedTriangles, 66],
  [trapezoidAltitudes, 64],
  [pointRatio, 65],
  [givenPoints, 99],
  [quadCenter, 97],
  [parallelogramVertex, 66],
  [centersDistrib, 91],
  [arbitraryPoint, 5],
  [parallelogramOnSides, 99],
  [figuresOnSides, 99],
  [diagonalsMeetNamed, 46],
  [lineCircleIntersection, 47],
  [incenterNamedTriangle, 70],
  [tangentRay, 63],
  [pointOnTangentRay, 55],
  [pointOnTangentAt, 56],
  [intersectRay, 48],
  [tangentFromPointAt, 50],
  [perpLineTakePoint, 56],
  [pairSecondIntersection, 46],
  [circleCenterRadiusSegment, 76],
  [perpDiameters, 70],
  [perpLineCutsTangent, 44],
  [perpChordThroughPoint, 70],
  [polygonInscribedCircle, 66],
  [perpAtPointCutsLine, 50],
  [tangentAtCutsLines, 62],
  [diameterEndpoint, 56],
  [circleThroughTwoCutsSides, 58],
  [circleCenterRadiusCutsSides, 57],
  [circumcircleNamedDistrib, 67],
  [circumcirclePairMeet, 59],
  [tangentCircleAtPoint, 60],
  [externalBisectorCutsLines, 57],
  [tangentTwoSidesCircle, 61],
  [interiorPoint, 30],
  [quadFromPoints, 28],
  [parallelCutsTangentAt, 52],
  [inExCircleTangentBC, 69],
  [tangentPointsFromExt, 50],
  [circleExternalPoint, 70],
  [tangentNamedFromExt, 50],
  [secant, 58],
  [oppositeRayPoint, 56],
  [oppositeRayAtLength, 57],
  [diameterCircleSecant, 46],
  [tangentsAtMeet, 55],
  [tangentLineNamedAtPoint, 64],
  [givenDiameterCircle, 67],
  [multiDiameterCircles, 67],
  [cutCirclesDistrib, 45],
  [givenNamedCircle, 74],
  [twoPerpLinesMeet, 49],
  [twoCirclesMeet, 74],
  [diameterCircleMeetsCircle, 71],
  [radius, 60],
  [perpNamedLine, 60],
  [parallelSidePoints, 55],
  [bisectorsMeet, 49],
  [triangleBisectorsMeet, 50],
  [cevaConcurrent, 65],
  [basicLinesAngles, 82],
  [concentricTangents, 72],
  [curvilinearCircle, 72],
  [pointAngleOnLine, 65],
  [rotation2d, 64],
];

/** The rules in the order in which they run. */
export const RULES_2D_BY_PRIORITY: readonly PlaneRule[] = RULES_2D.toSorted(([, a], [, b]) => b - a).map(
  ([rule]) => rule,
);
