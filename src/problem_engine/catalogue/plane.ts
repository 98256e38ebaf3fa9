/**
 * Every plane rule with its priority. The rules run from the highest priority down, rules of equal priority in the
 * order of this table; whose steps come first decides which definition of a point holds.
 *
 * Phrases that are told in many ways are read by the rule of their widest form: `catalogue.test.ts` names it for those
 * that one would look for elsewhere.
 */
import * as chords from "../plane_circle_rules/chords";
import * as circles from "../plane_circle_rules/circles";
import * as circlesByPoints from "../plane_circle_rules/circles-by-points";
import * as commonTangents from "../plane_circle_rules/common-tangents";
import * as concentricCircles from "../plane_circle_rules/concentric-circles";
import * as diameters from "../plane_circle_rules/diameters";
import * as directedChords from "../plane_circle_rules/directed-chords";
import * as drawnDiameters from "../plane_circle_rules/drawn-diameters";
import * as excircles from "../plane_circle_rules/excircles";
import * as givenCircles from "../plane_circle_rules/given-circles";
import * as meets from "../plane_circle_rules/meets";
import * as outsidePoints from "../plane_circle_rules/outside-points";
import * as secants from "../plane_circle_rules/secants";
import * as takenOnCircle from "../plane_circle_rules/taken-on-circle";
import * as tangentCircles from "../plane_circle_rules/tangent-circles";
import * as tangentPoints from "../plane_circle_rules/tangent-points";
import * as tangents from "../plane_circle_rules/tangents";
import * as threeCircles from "../plane_circle_rules/three-circles";
import * as touchPoints from "../plane_circle_rules/touch-points";
import * as twoCircles from "../plane_circle_rules/two-circles";
import * as centres from "../plane_rules/centres";
import * as cevians from "../plane_rules/cevians";
import * as collinearPoints from "../plane_rules/collinear-points";
import * as connect from "../plane_rules/connect";
import * as firstLessons from "../plane_rules/first-lessons";
import * as freeLines from "../plane_rules/free-lines";
import * as givenPoints from "../plane_rules/given-points";
import * as hexagon from "../plane_rules/hexagon";
import * as images from "../plane_rules/images";
import * as intersections from "../plane_rules/intersections";
import * as letteredLines from "../plane_rules/lettered-lines";
import * as midpoint from "../plane_rules/midpoint";
import * as onTheGround from "../plane_rules/on-the-ground";
import * as parallelSegments from "../plane_rules/parallel-segments";
import * as parallels from "../plane_rules/parallels";
import * as perpFeet from "../plane_rules/perp-feet";
import * as pointsAtLengths from "../plane_rules/points-at-lengths";
import * as pointsByAngles from "../plane_rules/points-by-angles";
import * as pointsOnLines from "../plane_rules/points-on-lines";
import * as quad from "../plane_rules/quad";
import * as quadCorners from "../plane_rules/quad-corners";
import * as sideFigures from "../plane_rules/side-figures";
import * as specialLines from "../plane_rules/special-lines";
import * as triangle from "../plane_rules/triangle";
import { byPriority, type PlaneRule } from "../rules/rule";

/** The rules in the order in which they run. */
export const RULES_2D_BY_PRIORITY = byPriority<PlaneRule>([
  ["named-line", freeLines.namedLine, 63],
  ["collinear-points", collinearPoints.collinearPoints, 95],
  ["two-circles-tangent", twoCircles.twoCirclesTangent, 74],
  ["three-circles", threeCircles.threeCircles, 76],
  ["common-tangent", commonTangents.commonTangent, 73],
  ["gocXOy", firstLessons.gocXOy, 77],
  ["triangle", triangle.triangle, 100],
  ["hexagon", hexagon.hexagon, 100],
  ["quad", quad.quad, 100],
  ["connect", connect.connect, 40],
  ["midpoint", midpoint.midpoint, 50],
  ["cevian", cevians.cevian, 60],
  ["centers", centres.centers, 70],
  ["perpFoot", perpFeet.perpFoot, 65],
  ["circleTriangle", circles.circleTriangle, 74],
  ["externalPoint", outsidePoints.externalPoint, 68],
  ["excenter", excircles.excenter, 76],
  ["parallelPerp", parallels.parallelPerp, 58],
  ["twoThroughLinesMeet", parallels.twoThroughLinesMeet, 58],
  ["eulerLine", specialLines.eulerLine, 68],
  ["radicalAxis", specialLines.radicalAxis, 66],
  ["simson", specialLines.simson, 64],
  ["intersection", intersections.intersection, 45],
  ["chord", chords.chord, 71],
  ["incircleTangency", touchPoints.incircleTangency, 71],
  ["circle-diameter", diameters.circleDiameter, 67],
  ["on-circle-point", takenOnCircle.onCirclePoint, 64],
  ["tangent-at", tangents.tangentAt, 63],
  ["on-segment-point", pointsOnLines.onSegmentPoint, 62],
  ["parallelsThroughCut", parallelSegments.parallelsThroughCut, 66],
  ["pointRatio", pointsAtLengths.pointRatio, 65],
  ["givenPoints", givenPoints.givenPoints, 99],
  ["onTheGround", onTheGround.onTheGround, 99],
  ["quadCenter", quadCorners.quadCenter, 97],
  ["centersDistrib", centres.centersDistrib, 91],
  ["arbitraryPoint", givenPoints.arbitraryPoint, 5],
  ["figuresOnSides", sideFigures.figuresOnSides, 99],
  ["diagonalsMeetNamed", quadCorners.diagonalsMeetNamed, 46],
  ["circlesMeet", meets.circlesMeet, 47],
  ["describedCircles", circlesByPoints.describedCircles, 76],
  ["directedChords", directedChords.directedChords, 70],
  ["polygon-inscribed-circle", circlesByPoints.polygonInscribedCircle, 66],
  ["diameterEndpoint", drawnDiameters.diameterEndpoint, 56],
  ["circleThroughTwoCutsSides", circlesByPoints.circleThroughTwoCutsSides, 58],
  ["tangentCircleAtPoint", tangentCircles.tangentCircleAtPoint, 60],
  ["tangentsFromPoints", tangentPoints.tangentsFromPoints, 50],
  ["secant", secants.secant, 58],
  ["oppositeRayPoint", pointsAtLengths.oppositeRayPoint, 56],
  ["unnamedCirclesOnDiameters", diameters.unnamedCirclesOnDiameters, 67],
  ["givenNamedCircle", givenCircles.givenNamedCircle, 74],
  ["two-circles-meet", twoCircles.twoCirclesMeet, 74],
  ["radius", givenCircles.radius, 60],
  ["perp-named-line", letteredLines.perpNamedLine, 60],
  ["basicLinesAngles", firstLessons.basicLinesAngles, 82],
  ["concentricTangents", concentricCircles.concentricTangents, 72],
  ["pointAngleOnLine", pointsByAngles.pointAngleOnLine, 65],
  ["rotation2d", images.rotation2d, 64],
]);
