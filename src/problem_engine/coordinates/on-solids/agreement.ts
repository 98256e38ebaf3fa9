/** Holds a finished figure against the whole statement: whether all that is told can be true where its points stand. */
import { scale, sub } from "../../../common/vec3";
import type { WordReader } from "../../space_figure/left-over";
import { parts } from "../space/relations";
import { holdsNear } from "./whole-figure";
import { readWhole } from "./whole-story";

/** Half of a figure's width. */
const REACH = 2;

export const agreesWith: WordReader["agrees"] = (clauses, places, unit) => {
  // Where no size is told, the rules choose clearer figures.
  if (!clauses.some((clause) => /\d/.test(clause))) return undefined;
  const whole = readWhole(clauses);
  // Others look at solids with corners.
  if (!whole?.isRound) return undefined;
  const { story, points } = whole;
  const length = story.new("number");
  story.guess(length, 1 / REACH);
  for (const point of points) {
    const place = places.get(point.name);
    if (!place) continue;
    story.guess(point, scale(place, 1 / REACH));
    story.require({
      things: [point, length],
      misses: (at) => parts(sub(at(point), scale(place, at(length)))),
    });
  }
  // How long the statement calls a line may have been misread.
  return holdsNear(story, points, REACH * unit) || holdsNear(story, points, whole.size);
};
