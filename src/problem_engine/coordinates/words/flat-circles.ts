/** Which circle of a plane figure a phrase speaks of. */
import { distance, vec3 } from "../../../common/vec3";
import { END, say } from "../../text/say";
import { lookupIn } from "../things/places";
import { isKind, type Thing } from "../things/things";
import type { Point } from "./figure-names";
import type { NounReader } from "./nouns";

export type Circle = Thing<"circle">;

export const UP = vec3(0, 0, 1);
export const NEAR = 1e-4;

/** The circle on which these are known to lie (of none, the one spoken of last), or else the last one that is not known to miss them. */
export function circleOf(points: readonly Point[], { story }: NounReader): Circle | null {
  const at = lookupIn(new Map());
  const missOf = (point: Point, circle: Circle) => {
    const { centre, radius } = at(circle);
    return Math.abs(distance(at(point), centre) - radius) / radius;
  };
  const spoken = points.length === 0 && story.mentions.findLast((thing) => isKind(thing, "circle"));
  if (spoken && isKind(spoken, "circle")) return spoken;
  const told = story.conditions.map(({ things }) => things);
  const isTold = (point: Point, circle: Circle) =>
    told.some((things) => things.length === 2 && things.includes(point) && things.includes(circle));
  const circles = [...new Set([...story.things, ...story.mentions])].filter((thing): thing is Circle =>
    isKind(thing, "circle"),
  );
  const holds = (circle: Circle) =>
    points.every((point) => isTold(point, circle) || missOf(point, circle) < NEAR);
  const mayHold = (circle: Circle) => !points.some((point) => missOf(point, circle) > NEAR);
  // "cung BC" is one of (O), not of a circle told by its points alone.
  return (
    circles.findLast((circle) => circle.name !== "" && holds(circle)) ??
    circles.findLast(holds) ??
    circles.findLast(mayHold) ??
    null
  );
}

export function namedCircle(nouns: NounReader): Circle | null {
  return nouns.attempt(() => {
    nouns.take(OF);
    const one = nouns.one();
    return isKind(one, "circle") && one;
  });
}
export const OF = say`(?:của|với|đến|tới|cho|trong)${END}`;
export const AT = say`(?:tại|ở)${END}(?: (?:các |hai )?(?:điểm|đỉnh)${END})?`;
