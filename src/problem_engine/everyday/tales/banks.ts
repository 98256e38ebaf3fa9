/** What nobody says of a river: who lands on the other bank, and what leads straight across. */
import { type Relations, turnOf } from "./relations";
import { areSame, real, type Spot } from "./scene";

/** Whom the water carries away lands on the other bank, too. */
export function drift(story: Relations): void {
  // The current alone moves nobody across: someone must already land on the far bank, and the text
  // must have water that flows, pushes or carries.
  if (story.far.length === 0 || !/nước[^.;]{0,20}(?:chảy|đẩy|cuốn|trôi)/u.test(story.text)) return;
  // Legs that begin elsewhere are left out, since only a leg from the start is taken to end across
  // the river.
  for (const { from, to } of story.legs) if (story.start && areSame(from, story.start)) story.far.push(to);
}

/**
 * Reads what the story has gathered on both banks, so landings that drift adds to story.far count
 * only if they are there before this runs. Facts are pushed as functions, which ask for names only
 * when they are run.
 */
export function linkBanks(story: Relations): void {
  const bank = story.scene.things.find(({ kind }) => kind === "bank");
  // "Đường đi của thuyền tạo với bờ sông góc 70°": that is how it crosses.
  const [course] = story.shores;
  // Named ends would already be places of their own, so only a course with two nameless ends is
  // merged with start and landing.
  if (course && story.crosser && story.landing && course.ends.every((end) => !real(end).name)) {
    story.start ??= {};
    story.scene.merge(course.ends[0], story.start);
    story.scene.merge(course.ends[1], story.landing);
    story.legs.push({ from: story.start, to: story.landing, thing: story.crosser, isSized: false });
  }
  if (story.far.length > 0 && story.start) bank?.on.push(story.start);
  for (const [out, foot] of story.offshore) {
    // A right angle at the foot needs a second place on the shore, distinct from the foot.
    const other = bank?.on.find((one) => !areSame(one, foot));
    story.lose("a shore on which nobody stands", !other);
    if (other) story.facts.push(() => `góc ${story.names([out, foot, other])} = 90°`);
    if (other) story.facts.push(() => `Nối ${story.name(other)}${story.name(foot)}`);
  }
  // How wide a river is, is seen beside whatever crosses it askew.
  const [from] = bank?.on ?? [];
  const isWide = story.width ?? (story.shores.length > 0 && /(?:chiều|bề) rộng/u.test(story.text));
  // The nameless spot stands for the opposite bank, so that the width has a segment to be measured
  // on.
  if (isWide && story.across.length === 0 && from && story.far.length > 0) story.across.push([from, {}]);
  const [way] = story.across;
  story.lose("a river is wide, and nobody crosses it", !!story.width && !way);
  const isFar = (spot: Spot) => story.far.some((one) => areSame(one, spot));
  const isNear = (spot: Spot) => !!bank?.on.some((one) => areSame(one, spot)) && !isFar(spot);
  // A crossing may be told from either side; it is turned round here if its first end is far or
  // its second near.
  const [near, far] = way && (isFar(way[0]) || isNear(way[1])) ? [way[1], way[0]] : (way ?? []);
  const sides = [
    [...(near ? [near] : []), ...(bank?.on.filter(isNear) ?? [])],
    [...(far ? [far] : []), ...story.far],
  ];
  for (const { ends, degrees } of story.shores) {
    const [corner, along] =
      sides
        .flatMap((side) =>
          ends.flatMap((end) => {
            // The angle needs a third place on the corner's own bank. With ends A and B, and A and
            // D on one bank, the corner is A and the fact is about angle BAD.
            const next = side.find((one) => !areSame(one, end) && !ends.some((own) => areSame(own, one)));
            return next && side.some((one) => areSame(one, end)) ? [[end, next] as const] : [];
          }),
        )
        .at(0) ?? [];
    const other = ends.find((end) => end !== corner);
    story.lose("an angle with a bank that nobody has walked along", !corner || !along);
    if (corner && along && other)
      story.facts.push(() => `góc ${story.names([other, corner, along])} = ${turnOf(degrees)}`);
  }
  if (!way || !near || !far) return;
  if (story.width) story.measure(way, story.width);
  // Skips an end that coincides with the corner or the other bank's point, because three distinct
  // points make an angle.
  const square = (corner: Spot, other: Spot, end: Spot) => {
    if (!areSame(corner, end) && !areSame(other, end))
      story.facts.push(() => `góc ${story.names([other, corner, end])} = 90°`);
  };
  for (const spot of story.far) square(far, near, spot);
  for (const spot of bank?.on ?? []) square(isFar(spot) ? far : near, isFar(spot) ? near : far, spot);
}
