/** Whether a figure could look otherwise though all that was told of it holds: then something that was told has been passed over. */

import { pairsOf } from "../grammar/words";
import { listLoose } from "../solids/unsettled";
import type { Whole } from "../solids/whole-story";
import { isKind, type Lookup, pointsIn, sourceOf } from "../story/things";

export function isLoose(whole: Pick<Whole, "story" | "points" | "size">, at: Lookup): boolean {
  const { story, points } = whole;
  // Two things in the sun may stand anywhere, but what is told of one must settle it.
  const told = story.conditions.flatMap(({ things, dimension }) => {
    const held = things.map((one) => (isKind(one, "point") ? [one] : pointsIn(one)));
    return dimension === 0 && held.every((own) => own.length > 1) ? held : [held.flat()];
  });
  const pairs = pairsOf(points).filter((pair) =>
    told.some((held) => pair.every((point) => held.includes(point))),
  );
  const isAlone = points.some(
    (point) => !sourceOf(point).formula?.how && !pairs.some((pair) => pair.includes(point)),
  );
  return isAlone ? points.length > 2 : pairs.length > 1 && listLoose(pairs, whole, at, true).length > 0;
}
