/** From a statement in coordinates to all its things with their values. */
import type { Vec3 } from "../../../common/vec3";
import { readData } from "./data";
import type { Told } from "./groups";
import { isKnown, lookupIn } from "./places";
import { readStory } from "./reader";
import { placeOf } from "./relations";
import { Search, type Solved } from "./search";
import type { Story } from "./story";

/**
 * Reads the statement into a story, gathers the places already known, and searches for values of
 * the rest. Claims join the search first and are dropped if they contradict it. If the scale is
 * still open after that, it is fixed and the search runs again.
 */
export interface SolvedStory extends Solved {
  readonly story: Story;
}

/**
 * Spreading a class instance would miss getters on its prototype, so the fields are picked by
 * name. Callers add `conditions` themselves.
 */
const withoutMethods = (story: Story): Omit<Told, "conditions"> => {
  const { things, choices, wishes, aims, asked, isDoubtful } = story;
  return { things, choices, wishes, aims, asked, isDoubtful };
};

/** How long "a" is drawn. */
const UNIT = 2;

export function solveCoordinates(statement: string, isFlat = false): SolvedStory {
  const story = readStory(readData(statement, isFlat), isFlat);
  const at = lookupIn(new Map());
  const places: Vec3[] = story.things
    .filter((thing) => thing.kind !== "vector" && thing.kind !== "number" && isKnown(thing, at))
    .map((thing) => placeOf(thing, at));
  const search = (told: Told) => new Search(told, places).run();
  // Reads the story afresh on each call, so the second run sees the scale set below.
  const solve = () => {
    // A claim may be false, and then no figure has room for it.
    const whole = search({
      ...withoutMethods(story),
      conditions: [...story.conditions, ...story.claims],
      choices: [...story.choices, ...story.claimedChoices],
    });
    const hasClaims = story.claims.length + story.claimedChoices.length > 0;
    // With no claims, a second search would get the same input, so the contradiction is returned
    // as it is.
    return whole.isContradictory && hasClaims ? search(story) : whole;
  };
  const solved = solve();
  const { scale } = story;
  if (!scale?.isOpen || isKnown(scale, solved.at)) return { story, ...solved };
  scale.data = UNIT;
  return { story, ...solve() };
}
