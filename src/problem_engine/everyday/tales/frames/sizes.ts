/** How large things are, and how far from one another. */

import type { Relations } from "../relations";
import { areSame } from "../scene";
import { type Frame, frame } from "../scheme";
import { each, readGap, readHeight, readLength, ref, thingOf } from "./reading";
/**
 * Turns phrases about heights, lengths and distances into measures and facts of the shared story.
 * Most handlers find the two spots a size lies between and pass them to measure, or to nameGap or
 * identifyEnds when the size is given by letters instead of a number. Distances to a bank, way or
 * line are perpendicular, so these handlers also state the right angle or record its foot. Facts
 * are functions, which read names when they are called.
 */
export const tellSizes = (story: Relations): readonly Frame[] => [
  // How large they are
  ...frame(
    "any:x ~ at|with? high pair:n be? length|asked?:l; any:x ~ at|with? high be? length|asked:l; " +
      "high pair:n of any:x be? length|asked?:l; high of any:x ~ with? level? be pair:n; " +
      "high of any:x be? length|asked?:l; high of? things:x be? length|asked?:l",
    readHeight(story),
  ),
  ...frame("distance pair:n ~ between? ~ be length:l", ({ n, l }) => {
    story.measure(ref(n).pair!, l);
    return "n";
  }),
  ...frame("distance pair:n; long pair:n", ({ n }) => {
    // No length is told, so the pair is handed over without one; the high pair below is treated
    // alike after its rise.
    story.measure(ref(n).pair!, undefined);
    return "";
  }),
  ...frame("high pair:n", ({ n }) => {
    story.measure(story.rise(ref(n)), undefined);
    return "";
  }),
  ...frame(
    "lines:x ~ long ~ be? length|asked:l; long of? line:x be? length|asked?:l; lines:x be? length:l",
    readLength(story),
  ),
  ...frame(
    "points:x ~ far|higher level:g ~ be? pair:n; points:x ~ far|higher level:g ~ be? length|asked:l; points:x ~ far|higher level:g",
    ({ x, g, n, l }) => {
      // Letters may follow the distance or come with the level itself. They win over a length, and
      // with neither the handler declines.
      const names = n ?? (g!.refs.length > 0 ? g : undefined);
      if (!names && !l) return undefined;
      each(x, (own, i) => {
        const ends = story.rise(own);
        if (names) story.identifyEnds(ends, ref(names));
        else story.measure(ends, l, i);
      });
      return "x";
    },
  ),
  ...frame("in round|bank", () => ""),
  ...frame("line:y ~ far point:x ~ be? length:l; point:x ~ far pair|way:y ~ be? length:l", readGap(story)),
  ...frame("points:x ~ far pair:y ~ be? pair:n", ({ y, n }) => {
    story.facts.push(() => `${story.knownName(ref(n))} vuông góc với ${story.knownName(ref(y))}`);
    return "x";
  }),
  ...frame(
    "points:x ~ far bank|way:y ~ be? pair|lines:n; distance from points:x ~ to bank|way:y ~ be? pair|lines:n",
    ({ x, y, n }) => {
      // Points and lines are matched by position, so their counts must agree.
      if (x!.refs.length !== n!.refs.length) return undefined;
      each(n, ({ pair }, i) => {
        // The foot is the end that is not the point itself: for A and the line AC it is C. A line
        // without such an end is skipped and the others go on.
        const foot = pair?.find((end) => !areSame(end, story.place(x!.refs[i]!)));
        if (!foot || !pair) return;
        story.feet.push([story.place(x!.refs[i]!), foot]);
        // The foot is added to the bank or way once, even if it was already known to lie there.
        if (!thingOf(y)!.on.some((one) => areSame(one, foot))) thingOf(y)!.on.push(foot);
        story.facts.push(() => `${story.names(pair)} vuông góc với ${story.knownName(ref(y))}`);
      });
      return "x";
    },
  ),
  ...frame(
    "point:x ~ far points:y ~ be? length:l; points:x ~ far point:y ~ be? pair:n; points:x ~ far point:y ~ be? length|asked:l",
    ({ x, y, n, l }) => {
      // One point against several takes the lengths in order, each with its own index. The case of
      // several points against one follows below.
      if (y!.refs.length > 1) {
        each(y, (own, i) => story.measure([story.place(ref(x)), story.place(own)], l, i));
        return "x";
      }
      each(x, (own, i) => {
        // "Chim đậu cách mặt đất 9 m và cách cột điện 12 m": not as far from its foot
        const column = story.columnOf(story.place(own));
        // Applies when the point belongs to a column and the other thing is a post with no
        // particular spot. The 12 m of the example is then measured from the foot of the bird's
        // column, so its 9 m of height does not enter the distance.
        const isLevel = column && thingOf(y)?.kind === "post" && !ref(y).spot;
        const ends = [isLevel ? column.foot : story.place(own), story.place(ref(y))] as const;
        if (n) story.nameGap(ends, ref(n));
        else story.measure(ends, l, i);
      });
      return "x";
    },
  ),
  ...frame(
    "point:x and point:y ~ apart be? length|asked:l; two:x ~ apart be? length|asked:l; distance between? two:x ~ be? length|asked?:l",
    ({ x, y, l }) => {
      // The two points come either as x and y or together in x.
      const [one, two] = [...x!.refs, ...(y?.refs ?? [])];
      story.measure([story.place(one!), story.place(two!)], l);
      return "x";
    },
  ),
  ...frame(
    "distance pair?:n from|between? point:x ~ to|with point:y ~ be? length|asked?:l; from point:x to point:y ~ long|be be? length:l",
    ({ x, y, n, l }) => {
      const ends = [story.place(ref(x)), story.place(ref(y))] as const;
      // Here a name and a length can both be told, as in "AB = 5 m", so one does not exclude the
      // other.
      if (n) story.nameGap(ends, ref(n));
      story.measure(ends, l);
      return "y";
    },
  ),
  ...frame("point:x ~ long? be? length:l", ({ x, l }) => {
    // Takes the latest leg leading to this point that has no size yet, so a leg already sized is
    // not measured again.
    const leg = story.legs.findLast(({ to, isSized }) => !isSized && areSame(to, story.place(ref(x))));
    if (!leg) return undefined;
    story.measure([leg.from, leg.to], l);
    return "x";
  }),
  // "làm một con đường ngắn nhất nối M với quốc lộ AB"
  ...frame("way:w ~ shortest ~ join? ~ from? point:x ~ to|with pair|way:y", ({ w, x, y }) => {
    const way = thingOf(w)!;
    if (!story.isOpen(way)) return undefined;
    const [from, line] = [story.place(ref(x)), ref(y)];
    // The foot of the way is tied to the starting point, which leaves its top as the point on the
    // road. From M to AB with top H, the fact says that H is on AB and MH is perpendicular to AB.
    story.scene.merge(way.foot, from);
    story.facts.push(() => {
      const [own, road, at] = [story.name(from), story.knownName(line), story.name(way.top)];
      return `${at} thuộc đường thẳng ${road}. ${own}${at} vuông góc với ${road}`;
    });
    return "w";
  }),
  // The shortest way to a line
  ...frame(
    "to line:y ~ way? ~ shortest pair:x; way? ~ shortest pair:x ~ to line:y; pair:x ~ shortest ~ to line:y",
    ({ x, y }) => {
      story.facts.push(() => `${story.knownName(ref(x))} vuông góc với ${story.knownName(ref(y))}`);
      return "x";
    },
  ),
  ...frame("shortest pair:x", ({ x }) => {
    // No line is named, so the first bank with at least two points on it serves, as two points are
    // needed to fix a line.
    const bank = story.scene.things.find(({ kind, on }) => kind === "bank" && on.length > 1);
    if (!bank) return undefined;
    story.facts.push(() => `${story.knownName(ref(x))} vuông góc với ${story.knownName({ thing: bank })}`);
    // Just the second letter goes on the bank: for MH that is H, and M stays off it.
    bank.on.push(...ref(x).pair!.slice(1));
    return "x";
  }),
];
