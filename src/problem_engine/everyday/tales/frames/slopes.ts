/** How things slope, and what slides along a wall. */

import { type Ends, type Relations, turnOf } from "../relations";
import { areSame, real } from "../scene";
import { type Frame, frame } from "../scheme";
import { each, howOf, ref, thingOf } from "./reading";
/**
 * Turns phrases about slanting, parallel, upright and sliding things into slopes, facts and new
 * positions in the shared story. Slopes are kept as angles to the ground, so an angle to the
 * vertical is converted first. When two lines meet in a common end, the angle is stated as a fact
 * about three points instead. Things that slide keep their old ends and gain a second set in
 * moved, which several phrases may fill one end at a time.
 */
export const tellSlopes = (story: Relations): readonly Frame[] => [
  // How they slope
  ...frame(
    "lines|post:x ~ make|slant with plumb|post|wall:g turn:t; lines|post:x ~ slant|make turn:t with plumb|post|wall:g",
    ({ x, g, t }) => {
      // "dây OB tạo với phương thẳng đứng OA góc 20°"
      const upright = g!.sign === "plumb" ? g!.refs[0]?.pair : undefined;
      // With a named vertical such as OA, the angle lies between two lines through one point and
      // becomes a fact, not a slope.
      if (upright) {
        const ends = story.endsOf(ref(x));
        const corner = ends.find((end) => upright.some((own) => areSame(own, end)));
        // Runs before the check for a common end, so an empty object stands in when there is none.
        const [one, other] = [ends, upright].map((pair) => pair.find((end) => !areSame(end, corner ?? {}))!);
        if (!corner) return undefined;
        const isHanging = /con lắc|xích đu/u.test(story.text);
        // For OB and OA at 20° the angle named is BOA. For a pendulum or swing the fact adds that
        // OB = OA, since the rope keeps its length, and that O is above A.
        story.facts.push(
          () =>
            `${isHanging ? `${story.name(corner)}${story.name(one!)} = ${story.name(corner)}${story.name(other!)}. ` : ""}${story.names(upright)} thẳng đứng.${isHanging ? ` ${story.name(corner)} nằm phía trên ${story.name(other!)}.` : ""} góc ${story.names([one!, corner, other!])} = ${turnOf(t!.values[0]!)}`,
        );
        return "x";
      }
      each(x, (own) => {
        if (own.thing?.kind === "post") own.thing.isLeaning = true;
        // An angle of 4° to the vertical is a slope of 86° to the ground.
        story.slope(story.endsOf(own), 90 - t!.values[0]!);
      });
      return "x";
    },
  ),
  ...frame(
    "post:x ~ make|slant with? level ~ turn?:t; post:x ~ slant turn:t with? level; post:x ~ slant turn:t",
    ({ x, t }) => {
      // The post leans even if no angle is told; the slope is added just when there is one.
      thingOf(x)!.isLeaning = true;
      if (t) story.slope(story.endsOf(ref(x)), t.values[0]);
      return "x";
    },
  ),
  // "Tháp nghiêng có thân dài 56 m và tạo với phương thẳng đứng góc 4°"
  ...frame("post:x slant ~ long|make:n", ({ x }) => {
    thingOf(x)!.isLeaning = true;
    return "x n";
  }),
  ...frame("lines:x ~ make with? turn:t", ({ x, t }) => {
    const [one, two] = x!.refs.map((own) => story.endsOf(own));
    // The angle needs an end that both lines share. AB and AC share A, which gives angle BAC.
    const corner = one && two && one.find((end) => two.some((other) => areSame(end, other)));
    if (!corner) return undefined;
    const [a, b] = [one, two].map((ends) => ends.find((end) => !areSame(end, corner))!);
    story.facts.push(
      () => `góc ${story.name(a!)}${story.name(corner)}${story.name(b!)} = ${turnOf(t!.values[0]!)}`,
    );
    return "x";
  }),
  ...frame("lines:x ~ flat", ({ x }) => {
    story.lose("a line runs away", /ra xa/u.test(story.sentence));
    // A line with no named end yields an empty string, since there would be nothing to call it by.
    each(x, (own) =>
      story.facts.push(() =>
        story.endsOf(own).some((end) => real(end).name) ? `${story.knownName(own)} nằm ngang` : "",
      ),
    );
    return "x";
  }),
  ...frame("lines:x ~ parallel|square:s at? name?:n", ({ x, s, n }) => {
    const [one, ...more] = x!.refs;
    if (more.length === 0) return undefined;
    if (n)
      story.facts.push(
        () =>
          `Hai đoạn thẳng ${x!.refs.map(story.knownName).join(" và ")} cắt nhau tại ${story.knownName(ref(n))}`,
      );
    // Three or more perpendicular lines are stated as pairwise perpendicular. Otherwise the rest
    // are compared with the first: for a, b, c parallel, b with a and c with a.
    if (s!.sign === "square" && more.length > 1)
      story.facts.push(() => `${x!.refs.map(story.knownName).join(", ")} đôi một vuông góc`);
    else
      for (const other of more)
        story.facts.push(() => `${story.knownName(other)} ${howOf(s)} với ${story.knownName(one!)}`);
    return "x";
  }),
  ...frame("level ~ in? round? ~ be pair:n", ({ n }) => {
    const round = story.scene.things.findLast(({ kind }) => kind === "round");
    if (!round) return undefined;
    story.scene.chords.push({ round, ends: ref(n).pair! });
    return "n";
  }),
  ...frame("line:x ~ plumb", ({ x }) => {
    story.rise(ref(x).thing?.pair ? { pair: ref(x).thing!.pair! } : ref(x));
    return "x";
  }),
  ...frame("pair:x ~ common; way? ~ be? common pair:x", ({ x }) => {
    // A common tangent needs two circles; the first two in the scene are taken.
    const [one, other] = story.scene.things.filter(({ kind }) => kind === "round");
    if (!one || !other) return undefined;
    story.facts.push(
      () =>
        `${story.knownName(ref(x))} là tiếp tuyến chung ngoài của hai đường tròn (${story.name(one.top)}) và (${story.name(other.top)})`,
    );
    return "x";
  }),
  ...frame("way:w ~ at|to pair:n; post:w ~ slant ~ at|to pair:n", ({ w, n }) => {
    const way = thingOf(w)!;
    // The old pair is kept in its own variable because way.pair is replaced below, while the fact
    // still has to name it.
    const was = way.pair;
    if (!was) return undefined;
    const now = ref(n).pair!;
    const root = was.find((end) => now.some((other) => areSame(end, other)));
    const isRooted = way.kind === "post" && !!root;
    // A post that shares an end with the new pair is fixed there: its foot and a low spot are set
    // at that end, and its old pair stays.
    if (isRooted) {
      story.scene.merge(way.foot, root);
      story.lows.push(root);
    }
    // The way keeps its length in the new place: AB moved to CD gives "CD = AB". If a way is told
    // again with the same two ends, no fact is needed.
    if (isRooted || !now.every((end) => was.includes(end)))
      story.facts.push(() => `Nối ${story.names(now)}. ${story.names(now)} = ${story.names(was)}`);
    if (isRooted) return "n";
    way.pair = now;
    return "w";
  }),
  ...frame(
    "lines|person|air:x ~ make with level:g turn:t; lines:x ~ make turn:t with level:g; " +
      "lines:x ~ slant turn:t with pair:g; lines:x ~ with? slant turn:t with? level?:g; " +
      "lines:x ~ slant with level|pair:g turn:t",
    ({ x, g, t }) => {
      each(x, (own, i) => {
        const degrees = t!.values[Math.min(i, t!.values.length - 1)];
        if (own.thing?.kind !== "air") {
          story.slopeWith(own, g, degrees);
          return;
        }
        // Something in the air slopes along its path, not its body, so two fresh spots stand for
        // the flight.
        const way: Ends = [{}, {}];
        story.flight.push(way);
        story.slope(way, degrees, true);
      });
      return "x";
    },
  ),
  ...frame("person|air ~ make slant? turn:t", ({ t }) => {
    if (!story.scene.things.some(({ kind }) => kind === "air")) return undefined;
    const way: Ends = [{}, {}];
    story.flight.push(way);
    story.slope(way, t!.values[0], true);
    return "";
  }),
  ...frame("lines|air:x ~ make? slant with level; lines:x ~ of air", ({ x }) => (x ? "x" : undefined)),
  // What slides along a wall
  ...frame("points:x ~ slide ~ from? name? ~ to name:y; points:x ~ slide name:y", ({ x, y }) => {
    const { spot, thing } = ref(x);
    if (thing?.kind !== "way" || !spot) return undefined;
    const end = areSame(spot, thing.top) ? "top" : "foot";
    // The spread keeps the other end if an earlier phrase has already moved it.
    thing.moved = { ...thing.moved, [end]: story.place(ref(y)) };
    return "y";
  }),
  ...frame("way:w ~ slide ~ to? pair:n", ({ w, n }) => {
    const { moved, top: was } = thingOf(w)!;
    const [one, two] = ref(n).pair!;
    // Decides which letter is the top. An end moved earlier settles it; otherwise the order of the
    // old pair does. If the top of AB is B, then CD gets top D and foot C.
    const isTurned =
      (moved?.top ? moved.top === two : moved?.foot === one) || (thingOf(w)!.pair?.[1] === was && !moved);
    thingOf(w)!.moved = isTurned ? { top: two, foot: one } : { top: one, foot: two };
    return "w";
  }),
  ...frame("points:x ~ slide ~ to|far|near? wall|level? ~ onward? ~ length:l", ({ x, l }) => {
    const { spot, thing } = ref(x);
    if (thing?.kind !== "way" || !spot) return undefined;
    // The new place has no name yet, so an empty spot is made and the length slid is measured from
    // the old end to it.
    const [end, now] = [areSame(spot, thing.top) ? "top" : "foot", {}];
    thing.moved = { ...thing.moved, [end]: now };
    story.measure([spot, now], l);
    return "x";
  }),
];
