/** What leads somewhere, and trees that broke. */

import type { Relations } from "../relations";
import { areSame, real } from "../scene";
import { type Frame, frame } from "../scheme";
import { each, howOf, ref, spread, thingOf } from "./reading";
/**
 * The readers returned here share one story, so a merge made by one is there for those that run
 * later. Each answers with the letter of a slot in its pattern once it has changed the story, or
 * with undefined to decline the phrase. Where a reader tests its input itself, it does so before
 * it merges; keep that order, or a declined phrase would leave half its changes behind.
 */
export const tellWays = (story: Relations): readonly Frame[] => [
  // What leads somewhere
  ...frame("way|light:w ~ join? ~ from|between? two:x; join two:x ~ be? way:w", ({ w, x }) => {
    // A way with a pair has named ends of its own, as in AB, so the phrase is accepted and nothing
    // is merged.
    const way = thingOf(w)!;
    if (way.pair) return "w";
    // "một sợi dây căng giữa hai cột cao 7 m và 10 m"
    if (
      /^dây/u.test(way.head) &&
      x!.refs.every(({ thing, spot }) => !spot && thing?.kind === "post" && thing.isTall)
    ) {
      // Between posts of 7 m and 10 m the rope hangs from top to top, so even its foot is merged
      // with the top of a post and not with the ground.
      story.scene.merge(way.foot, thingOf(x)!.top);
      story.scene.merge(way.top, x!.refs[1]!.thing!.top);
      story.drawn.push(way);
      return "w";
    }
    // Order matters: the first place named becomes the foot and the second the top.
    story.scene.merge(way.foot, story.place(x!.refs[0]!));
    story.scene.merge(way.top, story.place(x!.refs[1]!));
    story.drawn.push(way);
    return "w";
  }),
  ...frame(
    "way|light:w ~ join? ~ from? point:x ~ to|with|and point:y; join from? point:x to|with point:y ~ be way:w; from point:x ~ person? ~ way:w ~ to point:y",
    ({ w, x, y }) => {
      const way = thingOf(w)!;
      const ends = [story.sightOf(ref(x)), story.sightOf(ref(y))] as const;
      if (way.pair) return "w";
      // A foot that has a name is already tied to a point, and merging it with y could make one
      // spot of two points.
      if (real(way.foot).name) return undefined;
      // "From x to y" puts x at the top and y at the foot, the reverse of the frame above.
      story.scene.merge(way.top, ends[0]);
      story.scene.merge(way.foot, ends[1]);
      story.drawn.push(way);
      return "w";
    },
  ),
  ...frame("lines:w ~ join? ~ from point:x ~ to points:y", ({ w, x, y }) => {
    return spread(story, w!, ref(x), y!) ? "w" : undefined;
  }),
  ...frame("join point:x ~ to|on|at point:y", ({ x, y }) => {
    const { spot, thing } = ref(x);
    if (!spot || thing?.kind !== "way" || real(spot).name) return undefined;
    story.scene.merge(spot, story.sightOf(ref(y)));
    story.drawn.push(thing);
    return "x";
  }),
  ...frame("join lines:x", ({ x }) => {
    // The fact below prints the names of a pair, so one item without a pair declines the whole
    // list before any of it is added.
    if (!x!.refs.every(({ pair }) => pair)) return undefined;
    story.joined.push(...x!.refs);
    // Facts are stored as functions: names are looked up when the text is written, so points named
    // or merged by a later sentence still come out right.
    each(x, ({ pair }) => story.facts.push(() => `Nối ${story.names(pair!)}`));
    return "x";
  }),
  // "đặt thang lên cành cây"
  ...frame("way:w ~ to|on point:y", ({ w, y }) => {
    const [way, { spot, thing }] = [thingOf(w)!, ref(y)];
    if (
      !spot ||
      thing?.kind !== "post" ||
      areSame(spot, thing.foot) ||
      way.head !== "thang" ||
      !story.isOpen(way)
    )
      return undefined;
    // Only a ladder that is still open gets here, and only for a spot on a post other than its
    // foot. The top goes to that spot and the foot joins the low ones.
    story.scene.merge(way.top, spot);
    story.lows.push(way.foot);
    return "w";
  }),
  // "Cột chống AB đỡ mái hiên BC": they meet on top.
  ...frame("post:x ~ way:y", ({ x, y }) => {
    const [post, way] = [thingOf(x)!, thingOf(y)!];
    // For AB and BC the filter keeps B alone, which becomes the top of the post. No shared end,
    // two of them, or a missing pair gives no single meeting point, so the phrase is declined.
    const shared = post.pair?.filter((end) => way.pair?.some((own) => areSame(own, end)));
    if (shared?.length !== 1) return undefined;
    story.scene.merge(post.top, shared[0]!);
    story.scene.settle();
    return "x";
  }),
  // "lối đi lên thềm"
  ...frame("way:w ~ to post:p", ({ w, p }) => {
    // The lookarounds make "lên" a whole word; \b would not do, as it counts only ASCII letters
    // and sees a boundary beside an accented one.
    if (!/(?<!\p{L})lên(?!\p{L})/u.test(story.sentence) || !story.isOpen(thingOf(w)!)) return undefined;
    story.scene.merge(thingOf(w)!.top, story.rise(ref(p))[0]);
    return "p";
  }),
  // "kê từ mặt đất lên sàn xe cao 1,1 m"
  ...frame("way:w ~ lean|join? ~ from? level? ~ to level ~ high length:l", ({ w, l }) => {
    const way = thingOf(w)!;
    if (!story.isOpen(way)) return undefined;
    story.lows.push(way.foot);
    // The 1,1 m is measured on the rise of the way's top, straight up, and not along the sloping
    // way, whose own length stays open.
    story.measure(story.rise({ spot: way.top }), l);
    return "w";
  }),
  ...frame("way:w ~ join? from level to point|wall:y", ({ w, y }) => {
    const way = thingOf(w)!;
    story.lows.push(way.foot);
    // A point brings its own spot; a wall has none, so the top of its rise is used.
    story.scene.merge(way.top, ref(y).spot ?? story.rise(ref(y))[0]);
    story.drawn.push(way);
    return "w";
  }),
  ...frame("way:w ~ from point:x ~ to round|wall", ({ w, x }) => {
    // Only the near end is fixed, since the round or wall has no letter in the pattern.
    story.scene.merge(thingOf(w)!.foot, story.place(ref(x)));
    return "w";
  }),
  ...frame(
    "way:w ~ from point:x ~ to line:z ~ square with line:y at? name:n; way:w ~ from point:x ~ square with line:y at? name:n; from point:x ~ way:w ~ square with line:y at? name:n",
    ({ w, x, y, n }) => {
      const way = thingOf(w)!;
      story.scene.merge(way.foot, story.place(ref(x)));
      story.scene.merge(way.top, ref(n).spot!);
      story.facts.push(
        () =>
          `${story.knownName(ref(x))}${story.knownName(ref(n))} vuông góc với ${story.knownName(ref(y))} tại ${story.knownName(ref(n))}`,
      );
      return "w";
    },
  ),
  ...frame("from point:x ~ way? ~ square with line:y ~ name:n", ({ x, y, n }) => {
    story.facts.push(
      () => `${story.knownName(ref(x))}${story.knownName(ref(n))} vuông góc với ${story.knownName(ref(y))}`,
    );
    return "n";
  }),
  ...frame("lines|posts:x ~ square with level:l at? name?:n", ({ x, n }) => {
    each(x, (own) => {
      // The rise is asked for even without a name, and its second spot, the foot, is merged only
      // when n is given.
      const [, foot] = story.rise(own);
      if (n) story.scene.merge(foot, story.place(ref(n)));
    });
    return "x";
  }),
  ...frame("lines|post:x ~ square|parallel:s with lines|post:y at? name?:n", ({ x, s, y, n }) => {
    each(x, (own) =>
      story.facts.push(
        () =>
          `${story.knownName(own)} ${howOf(s)} với ${story.knownName(ref(y))}${n ? ` tại ${story.knownName(ref(n))}` : ""}`,
      ),
    );
    return "x";
  }),
  ...frame("lines|post|wall|things:x ~ upright", ({ x }) => {
    each(x, (own) => {
      if (!own.spot && !/^(?:way|wall)$/.test(thingOf(x)?.kind ?? "")) story.rise(own);
    });
    return "x";
  }),
  // A tree that broke: what stands, and what lies
  ...frame("post:x ~ broken ~ at name:k; post:x ~ broken", ({ x, k }) => {
    const post = thingOf(x)!;
    // An earlier tip is kept, so merges made on it are not lost. Having a tip also marks the post
    // as broken for the frames below. If its old top has a name, k becomes the crack; otherwise k
    // is the top of what still stands.
    post.tip ??= {};
    // Of a tree AB its old top is seen, too.
    if (k && (post.pair ?? real(post.top).name)) post.crack = ref(k).spot!;
    else if (k) story.scene.merge(post.top, ref(k).spot!);
    return k ? "k" : "x";
  }),
  // "đoạn gãy BC"
  ...frame("broken ~ pair:n", ({ n }) => {
    // This needs an earlier sentence to have broken a post, and takes the first one found.
    const post = story.scene.things.find(({ tip }) => tip);
    if (!post) return undefined;
    const ends = ref(n).pair!;
    // In BC the end already known as the tip wins, whatever the order; failing that, C is the tip.
    // The other end, B, becomes the top of the standing part.
    const tip = ends.find((end) => areSame(end, post.tip!)) ?? ends[1];
    story.scene.merge(post.tip!, tip);
    story.scene.merge(post.top, ends.find((end) => end !== tip)!);
    return "n";
  }),
  ...frame("point:x ~ make with level ~ turn:t", ({ x, t }) => {
    const { spot, thing } = ref(x);
    // Only the fallen tip makes this angle with the ground: the slope runs from it up to where the
    // post broke.
    if (!spot || !thing?.tip || !areSame(spot, thing.tip)) return undefined;
    story.slope([spot, thing.top], t!.values[0]);
    return "x";
  }),
  // "sao cho đầu thang đạt tới độ cao đó"
  ...frame("point:x ~ at|to high", ({ x }) => {
    // "That height" needs one told before, and without đó, ấy or này the words could mean some
    // other height.
    if (!story.lastHigh || !/độ cao (?:đó|ấy|này)/u.test(story.sentence)) return undefined;
    story.scene.merge(story.place(ref(x)), story.lastHigh);
    return "x";
  }),
];
