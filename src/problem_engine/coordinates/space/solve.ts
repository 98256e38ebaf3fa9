/** From a statement in coordinate space to all its things with their values. */
import type { Vec3 } from "../../../common/vec3";
import { readData } from "./data";
import { readStory } from "./reader";
import { placeOf } from "./relations";
import { isKnown, lookupIn, Search, type Solved } from "./search";
import type { Story } from "./story";

export interface SolvedStory extends Solved {
  readonly story: Story;
}

export function solveSpace(statement: string): SolvedStory {
  const story = readStory(readData(statement));
  const at = lookupIn(new Map());
  const places: Vec3[] = story.things
    .filter((thing) => thing.kind !== "vector" && thing.kind !== "number" && isKnown(thing, at))
    .map((thing) => placeOf(thing, at));
  return { story, ...new Search(story, places).run() };
}
