/** Which parts of a line lie behind polyhedra, for the view that the figure opens with. */
import { dot, sub, type Vec3 } from "../../common/vec3";
import type { DrawPolyhedron } from "../space_model/drawing-model";

const PIECES = 40;
/** In sizes of the figure: so thick a solid must be where it hides something. */
const THICK = 0.003;
/** A shorter part of a line is no more than a speck. */
const SHORTEST = 0.08;

/** How far a way leads through a solid */
function wayThrough({ faces }: DrawPolyhedron, from: Vec3, way: Vec3): number {
  let [enters, leaves] = [0, Number.POSITIVE_INFINITY];
  for (const { center, normal } of faces) {
    const [height, slope] = [dot(sub(from, center), normal), dot(way, normal)];
    if (Math.abs(slope) < 1e-9) {
      if (height > -1e-6) return 0;
    } else if (slope > 0) leaves = Math.min(leaves, -height / slope);
    else enters = Math.max(enters, -height / slope);
  }
  return leaves - enters;
}

/** Tells of places whether one of the solids stands before them. */
export const isBehind =
  (solids: readonly DrawPolyhedron[], toViewer: Vec3, figureSize: number) =>
  (place: Vec3): boolean =>
    solids.some((solid) => wayThrough(solid, place, toViewer) > THICK * figureSize);

/** Between a share where a line is hidden and one where it isn't */
function turnBetween(hidden: number, seen: number, isHidden: (share: number) => boolean): number {
  let [inner, outer] = [hidden, seen];
  for (let i = 0; i < 6; i += 1) {
    const middle = (inner + outer) / 2;
    if (isHidden(middle)) inner = middle;
    else outer = middle;
  }
  return inner;
}

/** From where to where a line is hidden, as shares of its length */
export function hiddenParts(
  isHidden: (share: number) => boolean,
): readonly (readonly [from: number, to: number])[] {
  const parts: [number, number][] = [];
  for (let i = 0; i < PIECES; i += 1) {
    const share = (i + 0.5) / PIECES;
    if (!isHidden(share)) continue;
    const last = parts.at(-1);
    if (last && last[1] > share - 1.5 / PIECES) last[1] = share;
    else parts.push([share, share]);
  }
  return parts
    .map(([first, last]): [number, number] => [
      turnBetween(first, Math.max(0, first - 1 / PIECES), isHidden),
      turnBetween(last, Math.min(1, last + 1 / PIECES), isHidden),
    ])
    .map(([from, to]) => [from < SHORTEST ? 0 : from, to > 1 - SHORTEST ? 1 : to] as const)
    .filter(([from, to]) => to - from > SHORTEST);
}
