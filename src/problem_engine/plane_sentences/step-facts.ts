/** What a step says of its point, as relations: so a figure that other rules built can be held against it. */
import type { Intent2d } from "../plane_model/intents";
import { angleSize, type Fact, lengthRatio, parallel, perpendicular, sizeless } from "../plane_model/relax";
import { endsOf } from "../plane_model/spots";

/** "A-B" and "AB" by their points, "d" by two places on it */
const pointsOf = (line: string): readonly [string, string] => {
  const [one, two] = line.split("-");
  return one && two ? [one, two] : endsOf(line);
};

/**
 * Being on a line is told by direction: from the line's first point to `point` must run parallel
 * to the line. An end of the line gets no fact, as it lies there already and the first end would
 * give no direction.
 */
function liesOn(point: string, line: string): Fact[] {
  const ends = pointsOf(line);
  return ends.includes(point) ? [] : [sizeless(`${point} ∈ ${line}`, parallel([ends[0], point], ends))];
}

/**
 * Equal distances alone leave the whole perpendicular bisector open, so callers add `liesOn` to
 * pin the midpoint.
 */
const halves = (point: string, [a, b]: readonly [string, string]): Fact =>
  sizeless(`${a}${point} = ${point}${b}`, lengthRatio([a, point], [point, b], 1));

export function factsOfStep(step: Intent2d): Fact[] {
  if (step.op !== "add-point") return [];
  const { name, constraint } = step;
  switch (constraint.kind) {
    case "midpoint":
      return [...liesOn(name, constraint.of), halves(name, pointsOf(constraint.of))];
    case "intersection":
      return constraint.of.flatMap((line) => liesOn(name, line));
    case "onSegment":
      return liesOn(name, constraint.of);
    case "perpFoot": {
      const { from, onLine } = constraint;
      return [
        ...liesOn(name, onLine),
        sizeless(`${from}${name} ⊥ ${onLine}`, perpendicular([from, name], pointsOf(onLine))),
      ];
    }
    // The centre `through` halves the join of point and image: for A mirrored in M to D, AM = MD
    // and M ∈ AD.
    case "reflectPoint":
      return [
        halves(constraint.through, [constraint.of, name]),
        ...liesOn(constraint.through, constraint.of + name),
      ];
    // Once the join is perpendicular to the axis, equal distance from a single point of the axis
    // makes the axis halve it.
    case "reflectLine": {
      const axis = pointsOf(constraint.through);
      return [
        sizeless(
          `${constraint.of}${name} ⊥ ${constraint.through}`,
          perpendicular([constraint.of, name], axis),
        ),
        sizeless(
          `${axis[0]}${constraint.of} = ${axis[0]}${name}`,
          lengthRatio([axis[0], constraint.of], [axis[0], name], 1),
        ),
      ];
    }
    case "angleBisectorFoot": {
      const [a, b] = pointsOf(constraint.onLine);
      // For D on BC seen from A, these are the angles BAD and CAD; their difference is zero when
      // AD halves the angle.
      const [left, right] = [a, b].map((end) => angleSize(end + constraint.from + name, 0));
      return [
        ...liesOn(name, constraint.onLine),
        sizeless(`∠${a}${constraint.from}${name}`, (at) => left!(at) - right!(at)),
      ];
    }
    // Empty means that nothing is told here to hold a figure against.
    default:
      return [];
  }
}
