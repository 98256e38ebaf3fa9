/** Ways by the compass where nothing is drawn north up: what they make with one another on the ground. */
import { areSame, type Spot } from "../../scene";
import type { Atlas } from "../atlas";

interface Way {
  readonly from: Spot;
  readonly to: Spot;
  readonly heading: number;
}

/** Less than half a turn */
const between = (one: number, other: number): number => {
  const turn = Math.abs(one - other) % 360;
  return Math.min(turn, 360 - turn);
};

export function tellHeadings(atlas: Atlas): void {
  const { heights, rays } = atlas;
  const ways: readonly Way[] = rays.flatMap(({ base, end, heading, who }) => {
    if (heading === undefined) return [];
    // Whoever flies north stays as high as he was.
    const isFlown = heights.isFlown(base, end) || (!!who && heights.isUpper(base));
    if (isFlown) heights.lieLevel([base, end]);
    const [from, to] = isFlown ? [base, end] : [base, end].map(heights.footOf);
    return [{ from: from!, to: to!, heading }];
  });
  for (const [i, one] of ways.entries()) for (const other of ways.slice(i + 1)) tellTurn(atlas, one, other);
}

function tellTurn(atlas: Atlas, one: Way, other: Way): void {
  const turn = between(one.heading, other.heading);
  const { from, to } = one;
  if (areSame(from, other.from)) atlas.angle(to, from, other.to, turn);
  else if (areSame(to, other.from)) atlas.angle(from, to, other.to, 180 - turn);
  else if (areSame(from, other.to)) atlas.angle(to, from, other.from, 180 - turn);
  else if (areSame(to, other.to)) atlas.angle(from, to, other.from, turn);
  else if (turn % 90 !== 0) atlas.scene.lose("ways to nobody knows which side");
  else
    atlas.tells(
      () =>
        `${atlas.names([from, to])} ${turn === 90 ? "vuông góc" : "song song"} với ${atlas.names([other.from, other.to])}`,
    );
}
