/** What is told of all that a plane figure has swept at once: "thể tích của khối tròn xoay", "mặt cầu ngoại tiếp khối tròn xoay". */
import { distance } from "../../common/vec3";
import { ballAround, hasTip, rimsOf } from "../story/bodies";
import { on } from "../story/relations";
import type { Lookup, Thing } from "../story/things";
import { END, say } from "../text/say";
import type { FigureNames } from "./figure-names";
import type { Measure } from "./measures";

const SWEPT =
  "(?:khối|hình|vật thể|vật) tròn xoay(?: (?:đó|này|ấy|trên|nói trên|tạo thành|thu được|sinh ra))*";
const ALL = say`(?:của )?${SWEPT}${END}`;
const VOLUME = say`thể tích (?:của )?${SWEPT}${END}`;

/** Surfaces that bound it from outside count, those of its hollows are taken away. */
export function readSweptSize({ story, cursor }: FigureNames): Measure | null {
  const { swept } = story;
  if (swept.length === 0 || !cursor.take(VOLUME)) return null;
  const roomAt = (at: Lookup) =>
    swept.reduce((sum, [body, sign]) => {
      const { low, high, radius, top } = at(body);
      return sum + sign * distance(low, high) * (radius ** 2 + radius * top + top ** 2);
    }, 0);
  return {
    things: swept.map(([body]) => body),
    at: (at) => (Math.PI / 3) * Math.abs(roomAt(at)),
    isLength: true,
    dimension: 3,
  };
}

/** Through all its edges and tips */
export function ballAroundSwept({ story, cursor }: FigureNames): Thing<"sphere"> | null {
  const [first, ...others] = story.swept.map(([body]) => body);
  if (!first || !cursor.take(ALL)) return null;
  const ball = story.add(ballAround(first));
  for (const body of others) {
    const [low, high] = rimsOf(body);
    story.require(on(low, ball));
    story.require(on(hasTip(body) ? story.centre(high) : high, ball));
  }
  return ball;
}
