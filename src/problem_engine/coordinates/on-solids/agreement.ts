/** Holds a finished figure against the whole statement: whether all that is told can be true where its points stand. */
import { scale } from "../../../common/vec3";
import type { WordReader } from "../../space_figure/left-over";
import { END, say } from "../../text/say";
import { same } from "../space/relations";
import { Thing } from "../space/things";
import { tellsRound } from "./round-words";
import { holdsNear } from "./whole-figure";
import { readWhole } from "./whole-story";

const CORNERED = say`(?:chóp|lăng trụ|hộp|lập phương|tứ diện)${END}`;

export const agreesWith: WordReader["agrees"] = (clauses, places, unit) => {
  const lost: string[] = [];
  const whole = readWhole(clauses, lost);
  // What the reader doesn't know of round solids the rules pass over, too. Those of other solids they know better.
  if (!whole)
    return tellsRound(clauses) && lost.some((clause) => !CORNERED.test(clause)) ? "size unread" : undefined;
  const { story, points } = whole;
  const length = story.new("number");
  for (const point of points) {
    const place = places.get(point.name);
    if (!place) continue;
    const drawn = Thing.from("point", [length], (at) => scale(place, at(length)));
    if (point.isOpen) story.follow(point, drawn);
    else story.require(same(point, drawn));
  }
  length.data = unit;
  const isTrue = holdsNear(story, points, unit);
  if (isTrue) return points.every(({ name }) => places.has(name)) || "point missing";
  // How long the statement calls what is drawn as 1 may have been misread.
  length.data = null;
  story.guess(length, 1);
  const isTrueInSomeSize = holdsNear(story, points, whole.size);
  return isTrueInSomeSize === false ? isTrue : isTrueInSomeSize;
};
