/** The points that a statement speaks of. */
import { all, named, phrase, rewrite } from "../../text/phrase";
import { say } from "../../text/say";

// "bán kính R", "diện tích S", "S = 6", "(R = 5)"
const NO_POINT = say`bán kính [Rr](?!\p{L})|diện tích S(?!\p{L})|(?<![\p{L}\d])[RSVP] ?=`;
/** "(C)" is a circle, and its centre is hidden. */
const RUN = phrase`(?<![\p{L}\d])(?!(?<=\(~)[A-Z]~\))${named("run", "[A-Z]{1,6}")}(?![\p{L}\d])`;

export const pointsIn = (prose: string): string[] => [
  ...new Set(
    all(
      RUN,
      rewrite(prose, NO_POINT, () => " "),
    ).flatMap(({ run }) => [...run]),
  ),
];
