/** The kinds of objects in the plane. They become known to the store of scenes after those of space. */
import { registerSceneKind } from "../plane_model/scene";
import type { SceneKindRecord } from "../plane_model/scene-kind";
import "../space_figure/kinds";
import { arcKind, circleKind, sectorKind } from "./circles";
import {
  extremumKind,
  functionKind,
  parameterKind,
  pointOnCurveKind,
  rootKind,
  slopeKind,
  tangentKind,
} from "./graphs";
import { lineKind, rayKind, segmentKind, vectorKind } from "./lines";
import { angleKind, distanceKind, intersectionKind } from "./marks";
import { pointKind } from "./point";
import { polygonKind } from "./polygons";

/**
 * A kind added here also needs a row in the tables of kinds.test.ts, which compares the types of
 * both.
 */
export const PLANE_KINDS: readonly SceneKindRecord[] = [
  pointKind,
  segmentKind,
  lineKind,
  rayKind,
  vectorKind,
  circleKind,
  arcKind,
  sectorKind,
  polygonKind,
  intersectionKind,
  angleKind,
  distanceKind,
  functionKind,
  parameterKind,
  pointOnCurveKind,
  tangentKind,
  extremumKind,
  rootKind,
  slopeKind,
];

// Runs when the module is first imported, after its imports have run, which is what puts the kinds
// of space first. forEach also passes an index and the array, which registerSceneKind must not
// mistake for options.
PLANE_KINDS.forEach(registerSceneKind);
