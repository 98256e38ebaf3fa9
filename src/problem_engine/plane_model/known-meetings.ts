/**
 * "The circle about P through B meets AC in E": where AC goes through a point of that circle, nobody may have said so. The
 * first meeting point would be that one, and E is the other.
 */
import { distance } from "../../common/vec2";
import type { ConstructionSpec, PointEntity } from "./entities";
import { Resolver2d } from "./resolver";

const SAME_PLACE = 1e-6;

export function avoidKnownMeetings(spec: ConstructionSpec): ConstructionSpec {
  const resolver = new Resolver2d(spec);
  return spec.points.reduce((current, point): ConstructionSpec => {
    if (point.kind !== "secondIntersection") return current;
    const [circle, other, place] = [
      resolver.circle(point.circle),
      resolver.point(point.other),
      resolver.point(point.name),
    ];
    if (!circle || !other || !place || resolver.isOnCircle(other, circle)) return current;
    const twin = spec.points.find(({ name }) => {
      const there = name === point.name ? null : resolver.point(name);
      return there !== null && distance(there, place) <= SAME_PLACE;
    });
    if (!twin) return current;
    const moved: PointEntity = { ...point, other: twin.name };
    const next = { ...current, points: current.points.map((known) => (known === point ? moved : known)) };
    // A point that is built on this one can't stand for the first meeting.
    return new Resolver2d(next).point(point.name) ? next : current;
  }, spec);
}
