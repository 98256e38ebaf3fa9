/** What somebody sees, and who moves how fast. */

import type { Ends, Relations } from "../relations";
import { areSame, real } from "../scene";
import { type Frame, frame } from "../scheme";
import { each, ref, sideOf, thingOf } from "./reading";
/**
 * Turns phrases about looking, angles of sight, speeds, crossings and times into entries in the
 * shared story. A glance becomes a pair of spots ordered from low to high, which is given a slope
 * and also kept in eyes, highs and glances. The viewer and the highest spots are remembered, so a
 * later phrase that gives just a place and an angle can be completed from them. The order of
 * phrases in the text therefore matters.
 */
export const tellSeeing = (story: Relations): readonly Frame[] => [
  // What somebody sees
  ...frame(
    "point:x ~ see to|at? point:y ~ with? turn:t with bank; point:x ~ see to|at? point:y ~ make with bank turn:t",
    ({ x, y, t }) => {
      story.shores.push({ ends: [story.place(ref(x)), story.place(ref(y))], degrees: t!.values[0]! });
      return "x";
    },
  ),
  ...frame(
    "from|at|in? points:x ~ person?:w ~ see points:y and? points?:z ~ with? rise|sink?:d and? rise|sink?:e ~ be? turn:t with? level?:g; points:v and see? points:y ~ with? rise|sink:d ~ be? turn:t; person:w ~ rise|sink:d ~ from? points?:x to? points:y ~ be? turn:t; rise|sink:d from? points:x to points:y be? turn:t; from|at|in? points:x ~ person?:w ~ see points:y ~ rise|sink:d ~ to points ~ be? turn:t; see points:y ~ with? rise|sink:d ~ be? turn:t; from|at? points:x ~ rise|sink:d of points:y ~ be? turn:t; rise|sink:d of points:y ~ from|at points:x ~ be? turn:t",
    ({ x: told, w, v, y, z, d, e, t, g }) => {
      // Whoever looks is the place told, else the person, else the viewer of an earlier glance.
      const x = told ?? w ?? story.viewer;
      // Wordings with v name neither x nor w, so v must be the very object remembered as the
      // viewer.
      if (!x || (v && v !== x)) return undefined;
      const seer = thingOf(w) ?? thingOf(x);
      // A person told to be at a bare spot is moved there before any line of sight is drawn. The
      // first such person also becomes the walker, unless there is one.
      if (seer?.kind === "person" && ref(x).spot && !ref(x).thing) {
        story.scene.move(seer, ref(x).spot!);
        story.walker ??= seer;
      }
      const line = g?.refs[0]?.pair;
      const here = line && story.sight(ref(x));
      // If a level line is given, the eye is mapped to that line's other end.
      if (here)
        story.levelEnds.set(
          real(here),
          line.find((end) => !areSame(end, here)),
        );
      const goals = [...y!.refs, ...(z?.refs ?? [])];
      // The shorter list repeats its last entry. One seer with goals B and C and angles 30 and 45
      // gives B at 30, then C at 45.
      for (let i = 0; i < Math.max(x.refs.length, goals.length); i += 1) {
        const from = x.refs[Math.min(i, x.refs.length - 1)]!;
        const to = goals[Math.min(i, goals.length - 1)]!;
        // Who looks down to the foot of a tower has eyes above the ground.
        const steep = (i > 0 && e) || d;
        // Looking at the foot of a post or wall counts as looking down when no rise or sink is
        // told. It does not count if another thing has its top at that foot, since the post then
        // stands on something high.
        const isFoot =
          !steep &&
          /^(?:post|wall)$/.test(to.thing?.kind ?? "") &&
          areSame(to.spot ?? {}, to.thing!.foot) &&
          !story.scene.things.some((one) => one !== to.thing && areSame(one.top, to.thing!.foot));
        if (isFoot && from.thing?.kind === "person" && !from.spot) from.thing.isTall = true;
        const [eye, seen] = [story.sight(from), story.sight(to)];
        // The lower spot comes first: the thing seen when looking down, otherwise the eye.
        const ends: Ends = steep?.sign === "sink" || isFoot ? [seen, eye] : [eye, seen];
        const isPair =
          !d &&
          goals.length === 2 &&
          t!.values.length === 2 &&
          goals.every(({ spot, thing }) => spot && !thing);
        // With two bare spots, two angles and no word for rising or sinking, only the one under
        // the larger angle is high. For 30 and 45, the second is pushed and the first is not.
        if (!isPair || t!.values[i]! > t!.values[1 - i]!) story.highs.push(ends[1]);
        story.eyes.push(ends[0]);
        story.viewer = x;
        story.slope(ends, t!.values[Math.min(i, t!.values.length - 1)], !!steep || isFoot);
        story.glances.push(ends);
      }
      return v ? "v" : told ? "x" : "y";
    },
  ),
  ...frame(
    "rise|sink:d at point:x ~ be? turn:t; at point:x ~ be? turn:t; point:x ~ rise|sink:d ~ be? turn:t",
    ({ x, d, t }) => {
      const goal = story.highs.at(-1) ?? story.scene.things.find(({ kind }) => kind === "air")?.top;
      // Without a word for rising or sinking, a bare angle at a place is read as a sight only
      // after somebody has looked.
      if (!goal || (!d && !story.viewer)) return undefined;
      const eye = story.sight(ref(x));
      story.viewer = x!;
      story.eyes.push(eye);
      story.highs.push(goal);
      story.slope([eye, goal], t!.values[0], true);
      return "x";
    },
  ),
  ...frame("halves", () => {
    const [side] = story.onSides;
    if (!side || !/tam giác/u.test(story.text)) return undefined;
    // The ends are read through a function, so they are those the side has when asked.
    story.scene.middles.push({ spot: side.spot, ends: () => side.ends });
    return "";
  }),
  ...frame("person|mover|air:x ~ with? speed:v", ({ x, v }) => {
    each(x, ({ thing }) => {
      thing!.speed = v!.values[0]!;
    });
    return "x";
  }),
  ...frame("way:x be way:y", ({ x, y }) => {
    // An idle y is passed over without renaming x.
    if (story.isIdle(y!)) return "x";
    // "một lối đi thẳng là dây cung AB"
    const { pair } = thingOf(y)!;
    if (!pair || !story.isOpen(thingOf(x)!)) return undefined;
    story.scene.call(thingOf(x)!, pair);
    return "x";
  }),
  ...frame(
    "lines:x ~ join|meet|cross with? line:y ~ at geometry? name:n; lines:x ~ cross|meet|join at geometry? name:n",
    ({ x, y, n }) => {
      const told = [...x!.refs, ...(y?.refs ?? [])];
      // "Người ta nối AD và BC, hai dây cắt nhau tại E"
      const lines =
        story.joined.length === 2 && told.every(({ thing }) => thing && story.isOpen(thing))
          ? story.joined
          : told;
      // The lines are the told ones, or the two joined earlier when all those told are still open.
      // A crossing needs exactly two.
      if (lines.length !== 2) return undefined;
      story.facts.push(
        () =>
          `Hai đoạn thẳng ${lines.map(story.knownName).join(" và ")} cắt nhau tại ${story.knownName(ref(n))}`,
      );
      return "x";
    },
  ),
  ...frame("points:x ~ sameside|bothsides:s of|with? line:y", ({ x, s, y }) => {
    if (x!.refs.length !== 2) return undefined;
    // Gives an empty string if an end of the line still has no name when the fact is called.
    story.facts.push(() =>
      story.endsOf(ref(y)).every((end) => real(end).name)
        ? `${x!.refs.map(story.knownName).join(" và ")} nằm ${sideOf(s)} phía đối với ${story.knownName(ref(y))}`
        : "",
    );
    return "x";
  }),
  // "Bạn An nhìn lên đỉnh tháp. Tính góc nâng": that angle is seen.
  ...frame("person:x ~ see to? post:y", ({ x, y }) => {
    // Accepts "bao nhiêu" up to sixty characters after the angle, without crossing a full stop or
    // question mark.
    if (
      !/(?:[Tt]ính|[Tt]ìm) góc (?:nâng|hạ|nhìn)|góc (?:nâng|hạ|nhìn) [^.?]{0,60}bao nhiêu/u.test(story.text)
    )
      return undefined;
    const ends: Ends = [story.sight(ref(x)), story.sight(ref(y))];
    story.facts.push(() => `Nối ${story.names(ends)}`);
    story.glances.push(ends);
    return "x";
  }),
  // "hai điểm A và B ở cùng một phía": of what they look at, or of who sees them
  ...frame("two:x ~ sameside|bothsides:s", ({ x, s }) => {
    story.asides.push({ spots: x!.refs.map(story.place), side: sideOf(s) });
    return "x";
  }),
  ...frame("time:t", ({ t }) => {
    story.duration = t!.values[0]!;
    return "";
  }),
  // "Trên sân trường, …"
  ...frame("on level stop", () => ""),
  // "cách mặt đất TK": whoever it is
  ...frame("far level:n", ({ n }) => {
    const pair = n!.refs[0]?.pair;
    if (!pair) return undefined;
    story.rise({ pair });
    return "";
  }),
  ...frame("clock:t", ({ t }) => {
    // Clock times pile up in a list, while a duration replaces the one before.
    story.times.push(t!.values[0]!);
    return "";
  }),
];
