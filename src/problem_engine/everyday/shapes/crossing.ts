/** Shapes of a story whose outlines cross have been laid wrongly, unless they are told to: a bed lies in its garden, or beside it. */
import { cross, distance, lerp, sub, type Vec2 } from "../../../common/vec2";
import type { Shape } from "./story";

interface Outline {
  readonly shape: Shape;
  readonly edge: readonly Vec2[];
}

/** What these reach, lead through or change lies over others. */
const MAY_CROSS = /^(?:tied|changed|across|ring|rim|part|reach|wave|spiral|grid|tile|bent)$/;
/** Of these no point of the outline tells by itself whether it is inside. */
const HOLLOW = /^(?:ngôi sao|cung tròn|parabol|quạt)/u;
/** Nearer to an outline than this, in shares of the smaller shape, something touches it. */
const TOUCHES = 0.03;
/** How many places on each side are looked at */
const PLACES = 8;

/** How deep a place lies within an outline, less than 0 outside */
export const depthIn = (edge: readonly Vec2[], place: Vec2): number =>
  Math.min(
    ...edge.flatMap((corner, i) => {
      const side = sub(edge[(i + 1) % edge.length]!, corner);
      const long = Math.hypot(side.x, side.y);
      return long > 1e-9 ? cross(side, sub(place, corner)) / long : [];
    }),
  );

const widthOf = (edge: readonly Vec2[]): number => Math.max(...edge.map((one) => distance(one, edge[0]!)));

function areCrossing({ edge: one }: Outline, { edge: other }: Outline): boolean {
  const speck = TOUCHES * Math.min(widthOf(one), widthOf(other));
  const depths = one.flatMap((corner, i) =>
    Array.from({ length: PLACES }, (_, k) =>
      depthIn(other, lerp(corner, one[(i + 1) % one.length]!, k / PLACES)),
    ),
  );
  return Math.max(...depths) > speck && Math.min(...depths) < -speck;
}

export function doCross(outlines: readonly Outline[]): boolean {
  // What drives through a gate reaches up into its arch.
  const hasTop = outlines.some(({ shape }) => shape.place === "top");
  const solid = outlines.filter(
    ({ shape }) =>
      !MAY_CROSS.test(shape.place) &&
      !HOLLOW.test(shape.name) &&
      !shape.isReach &&
      !shape.apart &&
      !shape.cell &&
      !shape.isHollow &&
      !(hasTop && shape.place === "floor"),
  );
  return solid.some((one, i) =>
    solid.slice(i + 1).some((other) => areCrossing(one, other) && areCrossing(other, one)),
  );
}
