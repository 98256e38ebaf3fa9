/** A finished scene, and whether what is told of it holds. */
import { distance } from "../../../common/vec3";
import { isKnown, lookupIn } from "../space/places";
import type { Condition } from "../space/relations";
import type { Thing } from "../space/things";
import { openStory } from "./scene-story";

const TOLERANCE = 1e-3;

export function openScene(told: Parameters<typeof openStory>[0]) {
  const { story, circles, places } = openStory(told);
  const size = Math.max(...places.flatMap((one) => places.map((other) => distance(one, other))));
  const at = lookupIn(new Map());
  return {
    story,
    circles,
    at,
    /** All that it speaks of stands already. */
    isPlaced: ({ things }: { readonly things: readonly Thing[] }): boolean =>
      things.every((thing) => isKnown(thing, at)),
    holds({ misses, dimension = 1 }: Condition): boolean {
      // Squares miss by more than what is squared.
      const most = (dimension > 1 ? 5 : 1) * TOLERANCE * size ** dimension;
      return misses(at).every((miss) => Math.abs(miss) <= most);
    },
  };
}
