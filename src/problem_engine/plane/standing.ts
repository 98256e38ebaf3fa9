/** How a figure with corners stands on paper: level on its base, with the rest above. */
import { add, cross, distance, dot, scale, sub, type Vec2 } from "../../common/vec2";
import { unit } from "../plane_model/geometry";

type Side = readonly [Vec2, Vec2];

/** In sizes of the figure */
const NEAR = 1e-4;
const lengthOf = ([from, to]: Side): number => distance(from, to);
const areParallel = (sides: readonly Side[]): boolean => {
  const [u, v] = sides.map(([from, to]) => unit(sub(to, from)));
  return Math.abs(cross(u!, v!)) < NEAR;
};

/**
 * A quadrilateral stands on its first or third side, whichever is longer, all others on the side across from their first corner, which is on top.
 */
export function baseOf(corners: readonly Vec2[]): Side {
  const across = corners.length >> 1;
  if (corners.length !== 4) return [corners[across]!, corners[across + 1]!];
  const [a, b, c, d] = corners;
  const lengthwise: readonly Side[] = [
    [a!, b!],
    [d!, c!],
  ];
  const crosswise: readonly Side[] = [
    [b!, c!],
    [a!, d!],
  ];
  // "Hình thang PQRS (QR // PS)" stands on QR or PS.
  const sides = !areParallel(lengthwise) && areParallel(crosswise) ? crosswise : lengthwise;
  return sides.reduce((one, other) => (lengthOf(other) > 1.01 * lengthOf(one) ? other : one));
}

/** A kite hangs by the corner between its shorter sides; the line across is level. */
export function hangKite(
  corners: readonly Vec2[],
): { readonly top: Vec2; readonly across: Side } | undefined {
  const [a, b, c, d, more] = corners;
  if (!a || !b || !c || !d || more) return undefined;
  const hangs = (top: Vec2, left: Vec2, foot: Vec2, right: Vec2): boolean => {
    const [near, far] = [lengthOf([top, left]), lengthOf([foot, left])];
    const areEqual = (one: number, end: Vec2) => Math.abs(one - lengthOf([end, right])) < NEAR * far;
    return near < 0.98 * far && areEqual(near, top) && areEqual(far, foot);
  };
  const ways = [corners, [b, c, d, a], [c, d, a, b], [d, a, b, c]] as readonly (readonly Vec2[])[];
  const found = ways.find(([top, left, foot, right]) => hangs(top!, left!, foot!, right!));
  return found && { top: found[0]!, across: [found[1]!, found[3]!] };
}

/** Turned so that it stands, its lowest corner as high as `floor`, as far to the left as before */
export function standOn(floor: number, corners: readonly Vec2[]): readonly Vec2[] {
  const [from, to] = baseOf(corners);
  const middle = scale(corners.reduce(add), 1 / corners.length);
  const along = unit(sub(to, from));
  const way = cross(along, sub(middle, from)) < 0 ? scale(along, -1) : along;
  const turned = corners.map((corner) => ({ x: dot(corner, way), y: cross(way, corner) }));
  const least = (places: readonly Vec2[], axis: "x" | "y") => Math.min(...places.map((place) => place[axis]));
  const shift = { x: least(corners, "x") - least(turned, "x"), y: floor - least(turned, "y") };
  return turned.map((corner) => add(corner, shift));
}
