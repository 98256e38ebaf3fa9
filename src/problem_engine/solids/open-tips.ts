/** "Hai khối nón có chung đáy là đường tròn ngoại tiếp hình vuông ABCD": nobody says where their tips are, as the solid has them. */

import { endsOf, nameAt } from "../grammar/round-bodies";
import { rimsOf, sortOf } from "../story/bodies";
import type { Story } from "../story/story";
import { isKind, isPoint, type Point, sourceOf } from "../story/things";

export function tipCones(story: Story): void {
  const cones = story.bodies.filter(
    (body) => sortOf(body) === "cone" && !nameAt(story, endsOf(story, body)[1]),
  );
  const rims = cones.map((cone) => rimsOf(cone)[0]);
  // Around the base of a solid, or within it
  const rounds = story.conditions.flatMap(({ things }) =>
    things.some((one) => rims.some((rim) => rim === one))
      ? things.filter((one) => isKind(one, "circle"))
      : [],
  );
  for (const { corners, base, isSolid } of story.shapes) {
    const isOnBase = (round: (typeof rounds)[number]) => {
      const held = (sourceOf(round).formula?.parts ?? []).filter(isPoint).filter((one) => one.name);
      return held.length > 2 && held.every((one) => base?.includes(one as Point));
    };
    const tips = corners.filter((corner) => !base?.includes(corner));
    if (!isSolid || !rounds.some(isOnBase) || tips.length > 2 || tips.length < cones.length) continue;
    for (const [i, cone] of cones.entries()) story.equate(tips[i]!, endsOf(story, cone)[1]);
    return;
  }
}
