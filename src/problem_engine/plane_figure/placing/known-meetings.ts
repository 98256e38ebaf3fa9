/**
 * "The circle about P through B meets AC in E": where AC goes through a point of that circle, nobody may have said so. The
 * first meeting point would be that one, and E is the other.
 */

import { distance } from "../../../common/vec2";
import type { ConstructionSpec, EntityOf, PointEntity } from "../../plane_model/entities";
import { isHelperPointName } from "../../plane_model/figure-names";
import { Resolver2d } from "../../plane_model/resolver";

const SAME_PLACE = 1e-6;

/** The point that stands already where the line first meets the circle. */
function findKnownMeeting(
  { name, circle, other }: EntityOf<"secondIntersection">,
  { points }: ConstructionSpec,
  resolver: Resolver2d,
): string | undefined {
  const [round, from, place] = [resolver.circle(circle), resolver.point(other), resolver.point(name)];
  if (!round || !from || !place || resolver.isOnCircle(from, round)) return undefined;
  // A point that only helps to draw may stand on one of the statement's own.
  if (isHelperPointName(name)) return undefined;
  // Of two names for the first meeting the earlier one keeps it.
  const own = points.findIndex((point) => point.name === name);
  const isOwn = (point: PointEntity, i: number): boolean =>
    i >= own && point.kind === "secondIntersection" && point.other === other;
  return points.find((point, i) => {
    const there = isOwn(point, i) || isHelperPointName(point.name) ? null : resolver.point(point.name);
    return there !== null && distance(there, place) <= SAME_PLACE;
  })?.name;
}

export function avoidKnownMeetings(spec: ConstructionSpec): ConstructionSpec {
  const resolver = new Resolver2d(spec);
  const points = [...spec.points];
  for (const [i, point] of spec.points.entries()) {
    if (point.kind !== "secondIntersection") continue;
    const other = findKnownMeeting(point, spec, resolver);
    if (!other) continue;
    points[i] = { ...point, other };
    // A point that is built on this one can't stand for the first meeting.
    if (!new Resolver2d({ ...spec, points }).point(point.name)) points[i] = point;
  }
  return { ...spec, points };
}
