/** Parts of a circle: what lies on one side of a chord. Half a circle is one, too. */
import { add, cross, dot, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { type Arc, type Lookup, type Point, Thing } from "./things";

type Circle = Thing<"circle">;

const UP = vec3(0, 0, 1);
/** Across a circle, upwards */
export const upFrom = (circle: Circle, at: Lookup): Vec3 => {
  const { normal } = at(circle);
  return normal.z < 0 ? scale(normal, -1) : normal;
};

/** How far to the left of the way from the first to the second, seen from above. */
export const leftOf = ([a, b]: readonly Point[], place: Vec3, at: Lookup, up = UP): number =>
  a && b ? dot(cross(unit(sub(at(b), at(a))), sub(place, at(a))), up) : 1;

/** `others` tell on which side of the chord it is. */
export function arcOf(circle: Circle, arc: Arc, others: readonly Thing[] = []): Circle {
  const part = Thing.from("circle", [wholeOf(circle), ...arc.ends, ...others], (at) => at(circle), "same");
  part.arc = arc;
  return part;
}

/** The circle to which an arc belongs. */
export const wholeOf = (circle: Circle): Circle =>
  circle.formula && circle.formula.how === "same" && circle.formula.parts.length > 1
    ? (circle.formula.parts[0] as Circle)
    : circle;

/** How far inside it, at right angles to its chord; below 0 on the rest of the circle. */
export const roomOnArc = ({ ends, side }: Arc, place: Vec3, at: Lookup, up?: Vec3): number =>
  Math.sign(side(at)) * leftOf(ends, place, at, up);

/** Of length 1, from the centre to the middle of the arc. */
function outward({ ends: [a, b], side }: Arc, at: Lookup, up: Vec3): Vec3 {
  const way = a && b ? unit(sub(at(b), at(a))) : vec3(1, 0, 0);
  return scale(cross(up, way), Math.sign(side(at)));
}

export const middleOfArc = (circle: Circle, arc: Arc): Point =>
  Thing.from("point", [circle, ...arc.ends], (at) => {
    const { centre, radius } = at(circle);
    return add(centre, scale(outward(arc, at, upFrom(circle, at)), radius));
  });

/** In radians, from end to end */
export function turnOfArc(circle: Circle, arc: Arc, at: Lookup): number {
  const { centre, radius } = at(circle);
  const cosine = dot(sub(at(arc.ends[0]!), centre), outward(arc, at, upFrom(circle, at))) / radius;
  return 2 * Math.acos(Math.max(-1, Math.min(1, cosine)));
}

/** In sizes of the circle: chords that run so near to the centre are diameters. */
const NEAR = 1e-3;

/** The smaller one or the greater; on a diameter both are half a circle, of which no more than one may be there. */
export function arcBetween(circle: Circle, ends: readonly Point[], isGreater = false): Circle {
  const half = wholeOf(circle).arc;
  const side = (at: Lookup): number => {
    const { centre, radius } = at(circle);
    const up = upFrom(circle, at);
    const height = leftOf(ends, centre, at, up);
    if (Math.abs(height) > NEAR * radius) return isGreater ? height : -height;
    return half ? leftOf(ends, at(middleOfArc(circle, half)), at, up) : 1;
  };
  return arcOf(circle, { ends, side, isGreater });
}
