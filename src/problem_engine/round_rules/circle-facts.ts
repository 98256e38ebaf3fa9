/** Points that a statement puts on the circles of cones and cylinders, held against the finished figure. */
import { distance, dot, lerp, sub, type Vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { groupsOnCircles, type OnCircles } from "./circle-points";
import { isNear, type RoundScene } from "./round-scene";

interface Circle {
  readonly centre: Vec3;
  readonly radius: number;
  readonly normal: Vec3;
}

/**
 * Both ends of a solid share the direction of its axis as normal. An end of radius 0 is a tip and
 * gives no circle, so radii 3 and 0 leave one circle, while 3 and 2 leave two.
 */
const circlesOf = ({ turned }: RoundScene): Circle[] =>
  turned.flatMap(({ ends: [from, to], radii: [low, high] }) => {
    const normal = unit(sub(to, from));
    return [
      { centre: from, radius: low, normal },
      { centre: to, radius: high, normal },
    ].filter(({ radius }) => radius > 0);
  });

/**
 * The distance alone would accept a whole sphere around the centre. With radius 5, a point 4 from
 * the axis and 3 above the plane is also 5 away, but its dot product of 3 rules it out.
 */
const isOn = (place: Vec3, { centre, radius, normal }: Circle): boolean =>
  isNear(distance(place, centre), radius) && isNear(dot(sub(place, centre), normal), 0);

/**
 * Labels without places count as holding, since there is nothing to measure.
 */
function holds({ bond, labels, between = [] }: OnCircles, figure: RoundScene, circles: readonly Circle[]) {
  const places = figure.places(labels);
  if (!places) return true;
  if (bond === "diameter") {
    const [from, to] = places;
    return !from || !to || circles.some(({ centre }) => isNear(distance(lerp(from, to, 0.5), centre), 0));
  }
  // Only a "middle" group gets these two, so for other bonds the comparison of distances below is
  // skipped.
  const [one, other] = (bond === "middle" && figure.places(between)) || [];
  // "Bán kính OA" names its centre.
  const isCentre = (place: Vec3) => circles.some(({ centre }) => isNear(distance(place, centre), 0));
  return places.every(
    (place) =>
      (circles.some((circle) => isOn(place, circle)) || (bond === "apart" && isCentre(place))) &&
      (!one || !other || isNear(distance(place, one), distance(place, other))),
  );
}

/** Only where nothing else has circles that could be meant. */
export function findPointOffCircle(told: string, figure: RoundScene): string | undefined {
  const { turned, balls, circles: sections, isPlaneTurned } = figure;
  if (turned.length === 0 || balls.length + sections.length > 0 || isPlaneTurned) return undefined;
  const circles = circlesOf(figure);
  // Gives the words of the first group that fails, or undefined when all hold.
  return groupsOnCircles(told).find((group) => !holds(group, figure, circles))?.text;
}
