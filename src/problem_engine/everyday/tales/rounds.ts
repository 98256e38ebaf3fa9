/** The circles of a tale as geometry: their centres and chords, their highest points, and those at equal distances. */
import { type Relations, turnOf } from "./relations";
import { real, type Thing } from "./scene";

/**
 * Keyed by how many points share the circle; tellParts reports a loss for a count without an
 * entry.
 */
const EVEN = new Map([
  [3, "tam giác đều"],
  [4, "hình vuông"],
  [5, "ngũ giác đều"],
  [6, "lục giác đều"],
]);

/** "cắt thành 8 miếng bằng nhau", "sáu chỗ cách đều nhau" */
function tellParts(story: Relations, round: Thing): readonly string[] {
  // Spots that were merged into one count once, and they keep the order in which onRounds has
  // them.
  const spots = [...new Set(story.onRounds.map(real))];
  const [one, two] = spots;
  // Two points make no figure, so the angle at the centre is told instead: with 8 parts, turnOf
  // gets 360 / 8 = 45.
  if (story.parts > 0 && one && two && spots.length === 2)
    return [`góc ${story.names([one, round.top, two])} = ${turnOf(360 / story.parts)}`];
  if (!story.isEven) return [];
  const figure = EVEN.get(spots.length);
  story.lose("so many points at equal distances", !figure);
  return [`Cho ${figure} ${story.names(spots)}`];
}

export function tellRounds(story: Relations): readonly string[] {
  const used = story.scene.things.filter(({ kind }) => kind === "round");
  // Comes before the lines below use the centres, so that one without a name can still have O
  // while that letter is free.
  for (const { top } of used) story.scene.nameOf(top, "O");
  const told = used.map(
    ({ top, radius }) =>
      `Cho đường tròn tâm ${story.name(top)}${radius === undefined ? "" : ` bán kính ${story.sizeOf(radius)}`}`,
  );
  if (used[0]) told.push(...tellParts(story, used[0]));
  for (const { round, ends } of story.scene.chords)
    told.push(
      `${ends.map(story.name).join(" và ")} thuộc đường tròn (${story.name(round.top)}). Nối ${story.names(ends)}`,
    );
  for (const round of used) {
    const chord = story.scene.chords.find((one) => one.round === round);
    const { summit, nadir } = round;
    // A summit is told only as the middle of a chord's smaller arc; a nadir without a chord can
    // still be told as a point on the circle.
    story.lose("the top of something round without a chord", !!summit && !chord);
    for (const spot of [summit, nadir])
      if (spot && chord)
        told.push(`${story.name(spot)} là điểm chính giữa của cung nhỏ ${story.names(chord.ends)}`);
    if (nadir && !chord) told.push(`${story.name(nadir)} thuộc đường tròn (${story.name(round.top)})`);
  }
  return told;
}
