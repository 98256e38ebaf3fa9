/** Every size that was told can be measured in the figure, or it belongs to something that nobody has understood. */
import { distance, lerp, type Vec3, vec3 } from "../../../common/vec3";
import type { Body } from "./read";
import { type Mark, type Piece, reachOf, type Solid } from "./solids";

import type { Measure } from "./words";

const pairs = <T>(all: readonly T[]): readonly (readonly [T, T])[] =>
  all.flatMap((one, i) => all.slice(i + 1).map((other) => [one, other] as const));

/** Of a solid by itself: its edges and diagonals, and the heights of its faces */
function lengthsOf(solid: Solid): readonly number[] {
  if (solid.form === "ball") return [solid.radius, 2 * solid.radius];
  if (solid.form === "round") {
    const { low, high, height } = solid;
    return [low, high, 2 * low, 2 * high, height, Math.hypot(low - high, height), 2 * Math.PI * low];
  }
  if (solid.form === "vault")
    return [solid.radius, 2 * solid.radius, solid.walls, solid.length, solid.height];
  const { corners } = solid;
  const middles = pairs(corners).map(([one, other]) => lerp(one, other, 0.5));
  return [
    ...pairs(corners).map(([one, other]) => distance(one, other)),
    ...corners.flatMap((corner) => middles.map((middle) => distance(corner, middle))),
  ];
}

const reachesOf = (piece: Piece | Mark): readonly number[] => {
  if ("ring" in piece) return [piece.ring];
  if (!("solid" in piece)) return [];
  const { solid } = piece;
  if (solid.form === "round") return [solid.low, solid.high];
  return solid.form === "flat" ? [] : [solid.radius];
};

/** The ends of all pieces, between which things stand apart */
function endsOf(piece: Piece | Mark): readonly Vec3[] {
  if ("line" in piece) return piece.line;
  if ("ring" in piece) return [piece.at];
  if ("face" in piece) return piece.face;
  if ("spot" in piece) return [piece.spot];
  const { solid, at, isTurned } = piece;
  const up = (z: number) => at.z + (isTurned ? solid.height - z : z);
  if (solid.form === "flat") return solid.corners.map(({ x, y, z }) => vec3(at.x + x, at.y + y, up(z)));
  if (solid.form === "vault") return [0, solid.walls, solid.height].map((z) => vec3(at.x, at.y, up(z)));
  if (piece.lies) return [at, vec3(at.x + solid.height, at.y, at.z), vec3(at.x, at.y, 0)];
  if (solid.form === "ball" && !solid.isHalf)
    return [0, 1, 2].map((i) => vec3(at.x, at.y, up(i * solid.radius)));
  return [0, solid.height].map((z) => vec3(at.x, at.y, up(z)));
}

/** Water that rises by so much */
const UNSEEN: readonly Measure[] = ["rise", "turn"];
const UPRIGHT: readonly Measure[] = ["height", "level", "gap", "span"];
const ROUND: readonly Measure[] = ["radius", "diameter", "girth", "ring"];

/** In millimetres, as they were told */
export function lostSizes(told: readonly Body[], pieces: readonly (Piece | Mark)[]): readonly number[] {
  const ends = pieces.flatMap(endsOf);
  const apart = (numbers: readonly number[]) =>
    pairs([...new Set(numbers)]).map(([one, other]) => Math.abs(one - other));
  const solids = pieces.flatMap((piece) => ("solid" in piece ? [piece.solid] : []));
  const radii = pieces.flatMap(reachesOf);
  // A tent lies, and its height may be that of the prism.
  const upright = [
    ...apart(ends.map(({ z }) => z)),
    ...solids.flatMap((solid) => (solid.form === "flat" ? lengthsOf(solid) : [])),
    ...pieces.flatMap((piece) => ("solid" in piece && piece.lies ? piece.solid.height : [])),
  ];
  /** Steps that are so much shorter than the last one: told of all their width, or of half of it */
  const steps = apart(solids.flatMap((solid) => reachOf(solid))).flatMap((step) => [step, 2 * step]);
  const all = [
    ...upright,
    ...solids.flatMap(lengthsOf),
    ...pieces.flatMap((piece) => ("line" in piece ? distance(...piece.line) : [])),
    ...apart(radii),
    ...apart(ends.map(({ x }) => x)),
    ...apart(ends.map(({ y }) => y)),
  ];
  const speck = 0.005 * Math.max(...all);
  const isSeen = (measure: Measure, size: number) =>
    size < speck ||
    (measure === "shrink"
      ? [...steps, ...all]
      : UPRIGHT.includes(measure)
        ? upright
        : ROUND.includes(measure)
          ? radii
          : all
    ).some((length) => Math.abs(length - size) < 0.01 * size);
  const share = (measure: Measure) =>
    measure === "girth" ? 1 / (2 * Math.PI) : measure === "diameter" ? 1 / 2 : 1;
  return told.flatMap(({ sizes }) =>
    [...sizes]
      .filter(([measure]) => !UNSEEN.includes(measure))
      .flatMap(([measure, values]) =>
        values.map(({ value }) => value).filter((value) => !isSeen(measure, value * share(measure))),
      ),
  );
}
