/**
 * The solids of books, with corners in round places. Of each kind the first counts to which nothing that is told objects: a search that
 * begins there has little left to do, and what the statement leaves open looks as everybody draws it.
 */

import { lerp, scale, type Vec3, vec3 } from "../../common/vec3";
import { centroid3D, faceCircumcenter } from "../space_model/geometry";
import { lookupIn } from "../story/places";
import type { Story } from "../story/story";
import { type Lookup, openParts, type Point } from "../story/things";

type Places = readonly Vec3[];
const level = (...places: readonly (readonly [number, number])[]): Places =>
  places.map(([x, y]) => vec3(x, y, 0));

/** In sizes of the figure; the more special ones come later. */
const TRIANGLES: readonly Places[] = [
  level([0, 0.8], [0.5, 0], [1.2, 0.8]),
  // Right at each corner
  level([0, 0.8], [0, 0], [1, 0.8]),
  level([0, 0.8], [0, 0], [1, 0]),
  level([1, 0.8], [0, 0], [1, 0]),
  // Two sides alike, at each corner
  level([0, 0.8], [0.6, 0], [1, 0.8]),
  level([0, 0.9], [0.5, 0], [1, 0.9]),
  level([0, 0.8], [0.4, 0], [1, 0.8]),
  level([0, 1], [0, 0], [1, 1]),
  level([0, 1], [0, 0], [1, 0]),
  level([1, 1], [0, 0], [1, 0]),
  level([0, Math.sqrt(0.75)], [0.5, 0], [1, Math.sqrt(0.75)]),
];
const QUADRILATERALS: readonly Places[] = [
  // Across from each other its sides meet nearby.
  level([0, 0], [1.2, 0], [0.9, 0.7], [0.1, 1.1]),
  // With one pair of parallel sides, and with right angles beside them
  level([0, 0], [1.4, 0], [1, 0.8], [0.3, 0.8]),
  level([0, 0], [0.8, 0], [0.9, 0.7], [0.2, 1.4]),
  level([0, 0], [1.4, 0], [0.7, 0.8], [0, 0.8]),
  level([0, 0], [0.8, 0], [0.8, 0.7], [0, 1.4]),
  level([0, 0], [1.4, 0], [1.1, 0.8], [0.3, 0.8]),
  // The same with the other one of the two sides longer
  level([0.3, 0], [1, 0], [1.4, 0.8], [0, 0.8]),
  level([0.1, 0.3], [0.8, 0], [1, 1.4], [0.2, 1]),
  level([0, 0], [0.7, 0], [1.4, 0.8], [0, 0.8]),
  level([0, 0], [0.8, 0], [0.8, 1.4], [0, 0.7]),
  level([0.3, 0], [1.1, 0], [1.4, 0.8], [0, 0.8]),
  // Half a regular hexagon
  level([0, 0], [0.7 * Math.sqrt(0.75), 0.35], [0.7 * Math.sqrt(0.75), 1.05], [0, 1.4]),
  // Parallelograms
  level([0, 0], [1.2, 0], [1.4, 1], [0.2, 1]),
  level([0, 0], [1.4, 0], [1.4, 1], [0, 1]),
  level([0, 0], [1, 0], [1.6, 0.8], [0.6, 0.8]),
  // With the wide angle first
  level([0.6, 0], [1.6, 0], [1, 0.8], [0, 0.8]),
  level([0, 0], [1, 0], [1, 1], [0, 1]),
];
const ring = (count: number): Places =>
  Array.from({ length: count }, (_, i) => {
    const turn = (2 * Math.PI * i) / count;
    return vec3(0.5 + 0.5 * Math.cos(turn), 0.5 + 0.5 * Math.sin(turn), 0);
  });
const basesOf = (count: number): readonly Places[] =>
  count === 3 ? TRIANGLES : count === 4 ? QUADRILATERALS : [ring(count)];

const HEIGHT = 1.2;
/** Over no special place, on the way from a corner through the middle, over a side, a corner, the middle of a side or of all */
function tipsOver(base: Places): readonly Vec3[] {
  const middle = centroid3D(base);
  const sides = base.map((corner, i) => centroid3D([corner, base[(i + 1) % base.length]!]));
  const ways = base.map((corner) => lerp(corner, middle, 1.2));
  const beside = base.map((corner, i) => lerp(corner, base[(i + 1) % base.length]!, 0.4));
  const usual = vec3(Math.round(10 * middle.x + 1) / 10, Math.round(10 * middle.y - 0.6) / 10, 0);
  return [usual, ...ways, ...beside, ...base, ...sides, middle, faceCircumcenter(base)].map(({ x, y }) =>
    vec3(x, y, HEIGHT),
  );
}
/** Of a prism that leans, of an upright one and a cube, and of a pyramid without its tip */
const TOPS: readonly ((corner: Vec3, middle: Vec3) => Vec3)[] = [
  ({ x, y }) => vec3(x + 0.2, y + 0.1, HEIGHT),
  ({ x, y }) => vec3(x, y, HEIGHT),
  ({ x, y }) => vec3(x, y, 1),
  ({ x, y }) => vec3(0.3 + 0.5 * x, 0.2 + 0.5 * y, 0.8),
  (corner, middle) => vec3((corner.x + middle.x) / 2, (corner.y + middle.y) / 2, 0.8),
];

const MET = 1e-6;

/** Corners of solids or of the first face, by what is told of them alone; `size` is that of the figure. */
export function usualCorners(
  story: Story,
  { corners, base, isSolid }: Story["shapes"][number],
  size: number,
): ReadonlyMap<Point, Vec3> {
  const isEven = corners.length % 2 === 0;
  // With an odd number of corners a solid has one tip.
  const half =
    corners.length > 5
      ? corners.slice(isEven ? 0 : 1, isEven ? corners.length / 2 : undefined)
      : corners.slice(-3);
  const low = base ?? (isSolid ? half : corners);
  const above = corners.filter((corner) => !low.includes(corner));
  const told = [
    ...story.conditions.map(({ things, misses }) => ({
      things,
      holds: (at: Lookup) => misses(at).every((miss) => Math.abs(miss) < MET * size),
    })),
    ...story.choices,
  ].map(({ things, holds }) => ({ holds, open: [...openParts(things)] }));
  /** The first that misses least of what is told of these points. */
  const fittest = (known: readonly Point[], all: readonly Places[]): Places => {
    const own = told.filter(
      ({ open }) => open.length > 0 && open.every((one) => known.includes(one as Point)),
    );
    const missed = all.map((places) => {
      const at = lookupIn(new Map(known.map((point, i) => [point, scale(places[i]!, size)])));
      return own.filter(({ holds }) => !holds(at)).length;
    });
    return all[missed.indexOf(Math.min(...missed))]!;
  };
  const [bases, all] = [basesOf(low.length), [...low, ...above]];
  // A box is told by all its corners; a tip finds its place over any base.
  const solid =
    above.length < 3
      ? fittest(
          all,
          [fittest(low, bases)].flatMap((places) =>
            tipsOver(places).map((tip) => [...places, ...[tip, scale(tip, -1)].slice(0, above.length)]),
          ),
        )
      : fittest(
          all,
          bases.flatMap((places) =>
            TOPS.map((top) => [...places, ...places.map((corner) => top(corner, centroid3D(places)))]),
          ),
        );
  return new Map(all.flatMap((corner, i) => (solid[i] ? [[corner, solid[i]] as const] : [])));
}
