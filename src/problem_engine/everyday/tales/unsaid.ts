/** What nobody says, since everybody sees it: where a ladder leans, on which side somebody stands. */
import { type Relations, SLOPES, turnOf } from "./relations";
import { areSame, real, type Spot, type Thing } from "./scene";

/**
 * Only a question about height counts, such as "cao bao nhiêu" or "Tính chiều cao"; a told "cao 5
 * m" does not match. The lookarounds on \p{L} serve as word edges because \b knows no accented
 * letters.
 */
const ASKS_HEIGHT =
  /(?<!\p{L})cao (?:thêm |được |lên )*(?:bao nhiêu|mấy)(?!\p{L})|[Tt]ính (?:chiều|độ) cao(?!\p{L})/u;

/** From eyes above the ground a level line leads to what they look up to: there the angle is seen. */
export function tellEyeLevels(story: Relations): readonly string[] {
  /** An aerial on a house stands on its column. */
  const lowest = (post: Thing): Thing => {
    // Goes down from column to column until nothing else stands beneath. The test against post
    // itself ends the recursion when columnOf gives back the thing it was asked about.
    const under = story.columnOf(post.foot);
    return under && under !== post ? lowest(under) : post;
  };
  // Eyes are keyed by their real spot and towers are kept in a set, so an eye that looks at both
  // the top and the foot of one tower gets a single level line.
  const levels = new Map<Spot, Set<Thing>>();
  for (const [low, high] of story.glances) {
    const [own, other] = [low, high].map(story.columnOf);
    // Both ends need a column: an eye on the ground has none below it, and there the ground itself
    // is the level line.
    if (own && other) levels.set(real(low), (levels.get(real(low)) ?? new Set()).add(lowest(other)));
  }
  for (const eye of story.levelled) levels.delete(real(eye));
  return [...levels].flatMap(([eye, posts]) =>
    [...posts].map(({ top, foot }) => {
      // The end of the level line may have a spot already. If not, a fresh empty spot goes to
      // story.name.
      const at = story.name(story.levelEnds.get(eye) ?? {});
      // With eye A, tower BC and level end E this gives "E thuộc đoạn BC. Nối AE. AE nằm ngang".
      return `${at} thuộc đoạn ${story.name(top)}${story.name(foot)}. Nối ${story.name(eye)}${at}. ${story.name(eye)}${at} nằm ngang`;
    }),
  );
}

/**
 * Finds the point a mover has reached on a slope from the lengths in the text alone. It acts only
 * where there is a single slope and something that moves, since with two slopes nobody could say
 * which one the point is on.
 */
function climb(story: Relations): void {
  const slopes = story.scene.things.filter(
    ({ kind, head, pair }) => kind === "way" && pair && (SLOPES.test(head) || head === "thanh"),
  );
  const [slope, more] = slopes;
  if (!slope || more || !story.scene.things.some(({ kind }) => kind === "mover")) return;
  // These names are read at once, unlike those in the facts, because they are compared with the
  // letters of the text just below.
  const ends = slope.pair!.map(story.name);
  const told = story.text.matchAll(/(?<![A-Z])([A-Z])([A-Z]) = \d/gu);
  for (const [, one = "", other = ""] of told) {
    // On a slope AB, "AM = 2" leaves M alone and so puts M on it. "AB = 5" leaves no letter and
    // "MH = 3" leaves two, and neither tells of a point on the slope.
    const spots = [one, other].filter((name) => !ends.includes(name));
    const spot = spots.length === 1 ? story.scene.spotOf(spots[0]!) : undefined;
    // A letter at the top or foot of something tall belongs to that thing, as H does when "AH = 3"
    // gives a height, so it is not put on the slope.
    if (!spot || story.tall.some(({ top, foot }) => areSame(top, spot) || areSame(foot, spot))) continue;
    story.climbed.push(spot);
    story.facts.push(() => `${story.name(spot)} thuộc đoạn ${ends.join("")}`);
  }
}

/**
 * Fills the gaps of a story by merging spots and by adding to lows, climbed, glances and facts.
 * Facts are pushed as functions, so names are looked up when these are called and not here, where
 * a later merge may still make two spots one. Keep the order of the steps: shadows, for instance,
 * must have their owners before the light and the pair of shadows are looked at.
 */
export function link(story: Relations): void {
  climb(story);
  // "Chân thang cách chân tường 1 m": nobody needs to say that it leans there.
  const ladder = story.scene.things.find(({ head }) => head === "thang");
  const wall = story.scene.things.find(({ kind }) => kind === "wall");
  if (ladder && wall && !story.leaning.has(ladder)) story.lean({ thing: ladder }, wall);
  for (const spot of story.creases)
    for (const ends of story.folds)
      if (!ends.some((end) => areSame(end, spot)))
        story.facts.push(() => `${ends.map((end) => story.name(spot) + story.name(end)).join(" = ")}`);
  // A bearing is measured from the way ahead. If a leg starts at the spot, the angle is taken to
  // that leg's end as it is. If a leg only arrives there, the angle is taken back to its start:
  // 30° off the way from A to B becomes 150° between the goal, B and A.
  for (const { at, goal, degrees } of story.bearings) {
    const on = story.legs.find(({ from }) => areSame(from, at));
    const before = story.legs.find(({ to }) => areSame(to, at));
    story.lose("a bearing from where nobody goes", !on && !before);
    if (on) story.facts.push(() => `góc ${story.names([goal, at, on.to])} = ${turnOf(degrees)}`);
    else if (before)
      story.facts.push(() => `góc ${story.names([goal, at, before.from])} = ${turnOf(180 - degrees)}`);
  }
  // The road is the last leg walked or, without legs, the last way with at least two different
  // spots on it. Spots are compared by real, since two merged ones give no direction.
  if (story.nearest) {
    const { from, to } = story.nearest;
    const leg = story.legs.at(-1);
    const road = story.scene.things.findLast(
      ({ kind, on }) => kind === "way" && new Set(on.map(real)).size > 1,
    );
    const ends = leg ? [leg.from, leg.to] : road?.on.slice(0, 2);
    story.lose("the nearest point of no road", !ends);
    if (ends)
      story.facts.push(
        () =>
          `${story.name(from)}${story.name(to)} vuông góc với ${story.names(ends)}. ${story.name(to)} thuộc đường thẳng ${story.names(ends)}`,
      );
  }
  if (story.inscribed) {
    const round = story.inscribed;
    const figure = /(?:tam giác(?: đều)?|hình (?:vuông|thoi)|lục giác đều) [A-Z]{3,6}/u.exec(story.text)?.[0];
    story.lose("a circle within no figure", !figure);
    story.facts.push(() => `Đường tròn (${story.name(round.top)}) nội tiếp ${figure}`);
  }
  for (const { moved, top, foot } of story.scene.things) {
    if (!moved) continue;
    const wall = story.tall.find((one) => areSame(one.top, top));
    // Between a wall and the ground no end moves alone.
    if (wall) {
      // A top that slides down a wall moves the foot too, so whichever end the story left out gets
      // a fresh spot. This must come before ends is built, or the old end would be taken for the
      // new one.
      moved.top ??= {};
      moved.foot ??= {};
    }
    const ends = [moved.top ?? top, moved.foot ?? foot] as const;
    if (moved.foot) story.lows.push(moved.foot);
    // The new top stands over a foot of its own at first; merging that with the foot of the wall
    // keeps the top on the same wall.
    if (moved.top && wall) story.scene.merge(story.rise({ spot: moved.top })[1], wall.foot);
    const { foot: end } = moved;
    // Its foot goes away from the wall.
    if (end && wall && !/lại gần|vào gần|đẩy vào|kéo vào/u.test(story.text))
      story.facts.push(() => `${story.name(foot)} nằm giữa ${story.name(wall.foot)} và ${story.name(end)}`);
    // The thing keeps its length as it moves: a ladder AB that comes to rest at CD gives "CD =
    // AB".
    story.facts.push(
      () => `Nối ${story.names(ends)}. ${story.names(ends)} = ${story.name(top)}${story.name(foot)}`,
    );
  }
  for (const { tip, top, foot, crack } of story.scene.things)
    if (tip) {
      story.lows.push(tip);
      // A broken tree falls from the crack to the tip. Without a crack, top itself is the place
      // where the fallen part begins.
      const fallen = () => `${story.name(crack ?? top)}${story.name(tip)}`;
      story.facts.push(() => `Nối ${fallen()}`);
      if (crack)
        story.facts.push(
          () =>
            `${story.name(crack)} thuộc đoạn ${story.name(foot)}${story.name(top)}. ${fallen()} = ${story.name(crack)}${story.name(top)}`,
        );
    }
  // The height before the break is the standing part and the fallen part together: with top A,
  // foot B, tip C and 8 told, AB + AC = 8.
  for (const { thing, size } of story.wholes)
    if (size !== undefined)
      story.facts.push(
        () =>
          `${story.name(thing.top)}${story.name(thing.foot)} + ${story.name(thing.top)}${story.name(thing.tip!)} = ${story.sizeOf(size)}`,
      );
  for (const way of story.drawn) story.facts.push(() => `Nối ${story.name(way.foot)}${story.name(way.top)}`);
  for (const { spot, ends } of story.scene.middles)
    story.facts.push(() => `${story.name(spot)} là trung điểm của ${story.names(ends())}`);
  const wheel = story.scene.things.find(({ kind }) => kind === "round");
  if (wheel) for (const spot of story.scene.rides) story.onRound(spot, wheel);
  for (const { nadir, top } of story.scene.things) {
    // Top and nadir each get a foot on the ground, and merging the two puts them on one upright
    // line. With chords in the scene this is left out.
    if (!nadir || story.scene.chords.length > 0) continue;
    // Right below the middle
    const [[, foot], [, under]] = [story.rise({ spot: top }), story.rise({ spot: nadir })];
    story.scene.merge(foot, under);
    story.facts.push(() => `${story.name(nadir)} thuộc đoạn ${story.name(top)}${story.name(foot)}`);
  }
  for (const { on } of story.scene.things) {
    // The first two different spots fix the line and each further one is put on it: A, B, A, C
    // tells only that C is on AB. With fewer than three different spots there is nothing to tell.
    const [one, two, ...more] = [...new Set(on.map(real))];
    if (one && two)
      for (const spot of more)
        story.facts.push(() => `${story.name(spot)} thuộc đường thẳng ${story.name(one)}${story.name(two)}`);
  }
  story.scene.settle();
  // "lấy điểm M trên dây", where the rope has both its ends
  for (const { kind, pair, on, top, foot } of story.space ? story.scene.things : []) {
    const ends = pair ?? [top, foot];
    // A point on a rope is told only in space, and only if it is the sole one there, both ends
    // have names and it is neither of them.
    if (kind === "way" && on.length === 1 && ends.every((end) => real(end).name && !areSame(end, on[0]!))) {
      story.climbed.push(on[0]!);
      story.facts.push(() => `${story.name(on[0]!)} thuộc đoạn ${story.names(ends)}`);
    }
  }
  for (const ends of story.reaches) {
    // If one end has something standing beneath it and the other has not, the other is on the
    // ground. With two such ends or none, nothing follows.
    const low = ends.filter((end) => !story.columnOf(end));
    if (low.length === 1) story.lows.push(low[0]!);
  }
  const shadows = story.scene.things.filter(({ kind }) => kind === "shadow");
  for (const shadow of shadows) {
    // A shadow without an owner goes to the last post or person of the scene. Its foot then joins
    // the owner's foot, and its top is the far end, which lies on the ground.
    shadow.owner ??= story.scene.things.findLast(({ kind }) => /^(?:post|person)$/.test(kind));
    if (!shadow.owner) continue;
    shadow.owner.isTall = true;
    story.scene.merge(shadow.foot, shadow.owner.foot);
    story.lows.push(shadow.top);
  }
  story.scene.settle();
  // The ray that ends a shadow is seen, too.
  for (const { owner, top } of shadows)
    if (owner) story.facts.push(() => `Nối ${story.name(owner.top)}${story.name(top)}`);
  linkKite(story);
  // "Hỏi người đó đã lên cao bao nhiêu mét?": how high a slope leads is seen.
  const slopes = story.scene.things.filter(
    ({ kind, pair, top, foot }) =>
      kind === "way" && (pair || real(top).name || story.sloping.has(top) || story.sloping.has(foot)),
  );
  // The height is raised only where it is asked for, a single slope is there and nothing tall
  // stands yet; otherwise it would be unclear which height is meant.
  if (
    ASKS_HEIGHT.test(story.text) &&
    slopes.length === 1 &&
    story.sloping.size > 0 &&
    story.tall.length === 0
  )
    story.rise({ thing: slopes[0]! });
  // Where nobody tells of a way, a plane comes down from where it is.
  const flyer = story.tall.find(({ kind }) => kind === "air");
  for (const [low, high] of story.legs.some(({ thing }) => thing?.kind === "air") ? [] : story.flight) {
    // Only nameless ends are joined to the plane, as a named one is a point the story tells of
    // itself.
    if (!flyer || real(high).name || real(low).name) continue;
    story.scene.merge(high, flyer.top);
    story.lows.push(low);
  }
  const [one, two] = shadows;
  const light = story.scene.things.find(({ kind }) => kind === "light");
  // A light with no ends of its own runs along the ray of the first shadow, from the owner's top
  // to the shadow's end.
  if (light && one?.owner && !light.pair) {
    story.scene.merge(light.top, one.owner.top);
    story.scene.merge(light.foot, one.top);
  }
  const mirror = story.scene.things.find(({ head }) => head === "gương");
  const eye = story.tall.find(({ kind }) => kind === "person");
  const seen = story.tall.find(({ kind }) => kind === "post");
  if (mirror && eye && seen)
    story.facts.push(() => {
      // With the mirror at M, a person AB and a post CD, this says that M is between B and D and
      // that angle AMB equals angle CMD, as light leaves a mirror at the angle at which it came.
      const [at, ...ends] = [mirror.foot, eye.top, eye.foot, seen.top, seen.foot].map(story.name);
      return `${at} nằm giữa ${ends[1]} và ${ends[3]}. góc ${ends[0]}${at}${ends[1]} = góc ${ends[2]}${at}${ends[3]}`;
    });
  const lamp = story.scene.things.find(
    ({ kind, head, sort }) => kind === "post" && (head === "đèn" || sort === "đèn"),
  );
  // Two shadows that end in one spot have their rays on one line: tops A and B with the end S give
  // "AS" and "BS", and the set leaves A, S, B. Shadows with different ends have parallel rays, as
  // under the sun.
  if (one?.owner && two?.owner) {
    story.facts.push(() => {
      const names = [one, two].map((shadow) => story.names([shadow.owner!.top, shadow.top]));
      return areSame(one.top, two.top)
        ? `${[...new Set(names.join(""))].join(", ")} thẳng hàng`
        : names.join(" // ");
    });
  } else if (one?.owner && lamp && lamp !== one.owner && !light) {
    lamp.isTall = true;
    story.facts.push(() => `${[one.top, one.owner!.top, lamp.top].map(story.name).join(", ")} thẳng hàng`);
  }
}

/** "Diều bay cao 40 m, dây diều dài 60 m": the string leads from the ground to the kite. */
function linkKite(story: Relations): void {
  const kite = story.scene.things.find(({ kind, head }) => kind === "air" && head === "diều");
  const [string, more] = kite
    ? story.scene.things.filter((one) => one.kind === "way" && story.isOpen(one))
    : [];
  // Only a single open way can be the string; with two, nobody knows which one holds the kite.
  if (!kite || !string || more || !/dây/u.test(string.head)) return;
  story.scene.merge(string.top, kite.top);
  // "tay người cầm dây cách mặt đất 1,5 m"
  const holder = story.tall.find(({ kind }) => kind === "person");
  if (holder) {
    story.scene.merge(string.foot, holder.top);
    // From a hand above the ground the string counts as a glance, so tellEyeLevels can draw the
    // level line at which its angle is measured.
    story.glances.push([string.foot, string.top]);
  } else story.lows.push(string.foot);
}

/**
 * Tells what is upright and what lies on the ground. It adds to story.lows first and reads them at
 * the end, and it needs the facts told so far so as not to repeat or contradict them.
 */
export function tellGround(story: Relations, facts: readonly string[]): readonly string[] {
  const { tall } = story;
  if (tall.length === 0) return [];
  for (const { kind, head, pair, top, foot } of story.scene.things) {
    if (kind !== "way" || !pair || !SLOPES.test(head)) continue;
    // If just one end of a slope is the top of something tall, the other end is on the ground.
    const up = pair.filter((end) => tall.some((one) => areSame(one.top, end)));
    if (up.length === 1) story.lows.push(areSame(up[0]!, top) ? foot : top);
  }
  for (const eye of story.eyes) if (!tall.some(({ top }) => areSame(top, eye))) story.lows.push(eye);
  // A foot that is also the top of another thing, like that of an aerial on a house, is not put on
  // the ground.
  const told = tall.flatMap(({ top, foot }) => [
    ...(tall.some((other) => areSame(other.top, foot)) ? [] : [`${story.name(foot)} thuộc mặt đất`]),
    `${story.name(top)}${story.name(foot)} thẳng đứng`,
    `${story.name(top)} nằm phía trên ${story.name(foot)}`,
  ]);
  // The middle of two points on the ground needs no more telling.
  const isMiddle = (name: string) => facts.some((fact) => fact.startsWith(`${name} là trung điểm`));
  const feet = story.scene.things.flatMap(({ kind, foot, isTall }) =>
    /^(?:person|mover|spot)$/.test(kind) || (kind === "post" && !isTall) ? foot : [],
  );
  const size = (one: Spot, two: Spot) =>
    new RegExp(`(?:${story.name(one)}${story.name(two)}|${story.name(two)}${story.name(one)}) = `);
  // A wall whose length no fact gives is drawn a quarter higher than what leans on it: if the
  // ladder reaches 4 m, the wall is 5 m. Otherwise both tops would have no told distance between
  // them.
  for (const wall of tall)
    for (const { top, foot } of tall)
      if (
        wall.kind === "wall" &&
        !areSame(top, wall.top) &&
        areSame(foot, wall.foot) &&
        !facts.some((fact) => size(wall.top, wall.foot).test(fact))
      )
        told.push(`${story.name(wall.top)}${story.name(foot)} = 1,25${story.name(top)}${story.name(foot)}`);
  // Spots merged into another one are left out here, as the one they were merged into speaks for
  // them.
  const low = [...story.scene.named.filter((spot) => !spot.same), ...feet].filter(story.isLow);
  return [
    ...told,
    ...[...story.lows, ...low]
      .filter((spot) => real(spot).name && story.isLow(spot) && !isMiddle(story.name(spot)))
      .map((spot) => `${story.name(spot)} thuộc mặt đất`),
  ];
}

/** Who looks at a tower stands on one side of it, unless something else is told. */
export function tellSides(story: Relations, facts: readonly string[]): readonly string[] {
  // Sides are taken from what is in the air, if there is any, and else from the first tall thing
  // that is no person.
  const middle =
    story.tall.find(({ kind }) => kind === "air") ?? story.tall.find(({ kind }) => kind !== "person");
  // These are pushed into story.sides itself, so a second call would tell them twice.
  for (const { spots, side } of story.asides) {
    story.lose("two sides of nobody knows what", !middle);
    if (middle) story.sides.push({ spots, side, at: middle.foot });
  }
  const known = story.sides.flatMap(({ spots, side, at }) => {
    const post = story.tall.find(({ top, foot }) => areSame(foot, at) || areSame(top, at));
    return post
      ? `${spots.map(story.name).join(" và ")} nằm ${side} phía đối với ${story.name(post.top)}${story.name(post.foot)}`
      : [];
  });
  // What the story tells of sides wins; everything below is a guess for stories that say nothing.
  if (known.length > 0) return known;
  const posts = story.tall.filter(({ kind }) => kind !== "person");
  const [post, another] = posts;
  const low = [...new Set(story.scene.named.map(real))].filter(
    (spot) => story.isLow(spot) && !story.tall.some(({ foot }) => areSame(foot, spot)),
  );
  // The guess needs exactly one post and two low spots away from its foot. Words such as "nằm
  // giữa" or "trung điểm" already settle the order of the points.
  if (!post || another || low.length !== 2 || /nằm giữa|trung điểm|ở giữa/u.test(story.text)) return [];
  // "góc TPQ = 30°, góc TQP = 50°" tell it themselves.
  const isTriangle = facts.some(
    (fact) => /góc/u.test(fact) && low.every((spot) => fact.includes(story.name(spot))),
  );
  if (isTriangle) return [];
  // Ropes hold a post from both sides, who looks at it stands on one.
  const areRopes = low.every((spot) =>
    story.scene.things.some(
      ({ kind, top, foot }) => kind === "way" && areSame(foot, spot) && areSame(top, post.top),
    ),
  );
  const side = areRopes || /(?:hai|khác) (?:phía|bên)/u.test(story.text) ? "khác" : "cùng";
  return [
    `${low.map(story.name).join(" và ")} nằm ${side} phía đối với ${story.name(post.top)}${story.name(post.foot)}`,
  ];
}
