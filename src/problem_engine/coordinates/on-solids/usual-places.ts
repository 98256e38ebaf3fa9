/** Where the corners of a solid usually stand: a search that begins there ends in a figure like those in books. */
import { scale, type Vec3, vec3 } from "../../../common/vec3";
import type { Story } from "../things/story";
import type { Thing } from "../things/things";

const TRIANGLE = [vec3(0, 0, 0), vec3(1, 0.1, 0), vec3(0.3, 0.85, 0)];
/** No two sides are parallel unless that is told. */
const UNEVEN = [vec3(0, 0, 0), vec3(1, 0, 0), vec3(0.95, 0.55, 0), vec3(0.2, 0.85, 0)];
const APEX = vec3(0.55, 0.35, 1);

function baseOf(count: number): readonly Vec3[] {
  if (count === 3) return TRIANGLE;
  if (count === 4) return UNEVEN;
  return Array.from({ length: count }, (_, i) => {
    const turn = (2 * Math.PI * i) / count;
    return vec3(0.5 + 0.5 * Math.cos(turn), 0.5 + 0.5 * Math.sin(turn), 0);
  });
}

/** In sizes of the figure; the base comes first where there is one. */
function placesOf({ corners, base, isSolid }: Story["shapes"][number]): ReadonlyMap<Thing<"point">, Vec3> {
  const level = base ?? (isSolid ? corners.slice(-3) : corners);
  const above = corners.filter((corner) => !level.includes(corner));
  const places = baseOf(level.length);
  // A tip above, and perhaps another below
  const top = above.length < 3 ? [APEX, scale(APEX, -1)] : places.map(({ x, y }) => vec3(x, y, 1));
  return new Map([
    ...level.map((corner, i) => [corner, places[i]!] as const),
    ...above.flatMap((corner, i) => (top[i] ? [[corner, top[i]] as const] : [])),
  ]);
}

export function guessCorners(story: Story): void {
  const first = story.shapes.find(({ isSolid }) => isSolid) ?? story.shapes[0];
  for (const [corner, place] of first ? placesOf(first) : []) story.guess(corner, place);
}
