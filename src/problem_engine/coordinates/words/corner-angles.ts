/** "Các góc phẳng ở đỉnh S đều bằng 60°": what is told of all angles between the edges that meet in a corner of a solid. */
import { dot, length, sub } from "../../../common/vec3";
import { END, pt, say } from "../../text/say";
import type { MeasureReader } from "./measures";
import type { NounReader } from "./nouns";
import { baseEdges, lastSolid, sideEdges } from "./solid-parts";

const ANGLES = say`(?:,|và|có)? ?(?:(?:các|ba|cả|bốn|tất cả) ){0,3}góc phẳng (?:ở|tại) (?:đỉnh )?${pt("corner")}(?: (?:đều|cùng))?`;
const RIGHT = say`(?:là góc )?vuông${END}`;
const EQUALS = say`(?:=|bằng${END})`;

export function readCornerAngles(nouns: NounReader, measures: MeasureReader): boolean {
  const { cursor, story } = nouns;
  const name = cursor.take(ANGLES)?.corner;
  const solid = name ? lastSolid(nouns) : null;
  if (!name || !solid) return false;
  const corner = story.get("point", name);
  const edges = [...baseEdges(solid), ...sideEdges(solid)].filter((edge) => edge.includes(corner));
  // Edges may be stored in either direction; this keeps the end that is not the corner.
  const ends = edges.map(([from, to]) => (from === corner ? to : from));
  const isRight = nouns.take(RIGHT);
  const told = isRight || !nouns.take(EQUALS) ? null : measures.sum();
  // Fewer than three edges make no corner of a solid, and without "vuông" a measure must have been
  // read.
  if (ends.length < 3 || (!isRight && !told)) return false;
  for (const [i, one] of ends.entries()) {
    // The last end is paired with the first, which closes the ring: three ends give three angles.
    const other = ends[(i + 1) % ends.length]!;
    // The measure may depend on other things, so these are listed along with the three points.
    story.require({
      things: [corner, one, other, ...(told?.things ?? [])],
      dimension: 0,
      misses(at) {
        const [u, v] = [sub(at(one), at(corner)), sub(at(other), at(corner))];
        // A difference of cosines, zero when the angle fits. For 60° the target is 0.5, so
        // perpendicular edges miss by -0.5; for a right angle the target is 0.
        return [dot(u, v) / (length(u) * length(v)) - (told ? Math.cos(Number(told.at(at))) : 0)];
      },
    });
  }
  return true;
}
