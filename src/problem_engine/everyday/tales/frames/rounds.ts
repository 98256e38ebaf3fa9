/** What is round, paper that is folded, lighthouses that are passed. */

import type { Ends, Relations } from "../relations";
import { areSame, real } from "../scene";
import { type Frame, frame } from "../scheme";
import { each, readLength, ref, thingOf } from "./reading";
/**
 * Turns phrases about circles, folded paper and lighthouse bearings into changes to the shared
 * story. Handlers merge spots or add to lists such as folds, creases and bearings, then return
 * letters of their pattern, or undefined when something they need is absent. Facts are pushed as
 * functions, so the names in them are looked up when the fact is called, not when the phrase is
 * matched. Order matters twice: a phrase that names no circle takes the latest one in the scene,
 * and a bearing without a goal takes the goal stored by an earlier bearing.
 */
export const tellRoundThings = (story: Relations): readonly Frame[] => [
  // What is round
  ...frame("round:r ~ largest", ({ r }) => {
    story.inscribed = thingOf(r)!;
    return "r";
  }),
  ...frame("round:r ~ tangent|touch with? lines:x", ({ r, x }) => {
    // Touching one or two lines does not make a circle inscribed, so at least three are needed.
    if (x!.refs.length < 3) return undefined;
    story.inscribed = thingOf(r)!;
    return "r";
  }),
  ...frame("lines:x ~ be? diameter", ({ x }) => {
    const round = story.scene.things.findLast(({ kind }) => kind === "round");
    if (!round) return undefined;
    each(x, (own) =>
      story.facts.push(
        () => `${story.knownName(own)} là đường kính của đường tròn (${story.name(round.top)})`,
      ),
    );
    return "x";
  }),
  ...frame("spot|post:x ~ in? round:r", ({ x, r }) => {
    const { top } = thingOf(r)!;
    // A centre that already has a name is not merged with another spot.
    if (real(top).name) return undefined;
    story.scene.merge(top, story.place(ref(x)));
    return "r";
  }),
  ...frame(
    "line|way:x ~ to|from|meet|in round:r ~ at name:n; to|from|meet round:r ~ at name:n",
    ({ x, r, n }) => {
      story.onRound(ref(n).spot!, thingOf(r)!);
      // The second wording has no x; the latest way in the scene then receives the point, and n is
      // returned instead.
      const way = thingOf(x) ?? story.scene.things.findLast(({ kind }) => kind === "way");
      way?.on.push(ref(n).spot!);
      return x ? "x" : "n";
    },
  ),
  // Paper that is folded
  ...frame("point:x ~ falls with? ~ point:y", ({ x, y }) => {
    // Looks for "gấp" as a whole word anywhere in the text, with no letter on either side. Without
    // it this handler declines, and the same pattern has a second reading below, for shadows.
    if (!/(?<!\p{L})[Gg]ấp(?!\p{L})/u.test(story.text)) return undefined;
    story.folds.push([story.place(ref(x)), story.place(ref(y))]);
    return "y";
  }),
  // "đầu bóng của người trùng với đầu bóng cây"
  ...frame("point:x ~ falls with? ~ point:y", ({ x, y }) => {
    if (thingOf(x)?.kind !== "shadow" || !(thingOf(y)?.kind === "shadow" || ref(y).spot?.name))
      return undefined;
    story.scene.merge(story.place(ref(x)), story.place(ref(y)));
    return "y";
  }),
  // "gấp tấm bìa theo đường thẳng AM sao cho B trùng với C"
  ...frame("geometry ~ pair:x ~ point:b falls with? ~ point:c", ({ x, b, c }) => {
    if (!/(?<!\p{L})[Gg]ấp(?!\p{L})/u.test(story.text)) return undefined;
    const ends: Ends = [story.place(ref(b)), story.place(ref(c))];
    story.folds.push(ends);
    story.creases.push(...ref(x).pair!);
    // It ends where a side does.
    const end = ref(x).pair![1];
    // For crease AM with B falling on C, the end is M and the fact reads "M thuộc đoạn BC".
    story.facts.push(() => `${story.name(end)} thuộc đoạn ${story.names(ends)}`);
    return "x";
  }),
  ...frame(
    "lines:x and lines:y ~ falls|hide with? ~ at name:n; lines:x ~ falls|hide with? ~ at name:n",
    ({ x, y, n }) => {
      const shadows = [...x!.refs, ...(y?.refs ?? [])].map(({ thing }) => thing);
      // Checked for the whole list before the first merge, so a list with anything but shadows
      // leaves the scene untouched.
      if (!shadows.every((one) => one?.kind === "shadow")) return undefined;
      for (const shadow of shadows) story.scene.merge(shadow!.top, ref(n).spot!);
      return "x";
    },
  ),
  ...frame("crease ~ be? pair:x", ({ x }) => {
    story.creases.push(...ref(x).pair!);
    return "x";
  }),
  ...frame("crease:c ~ meet line:y at name:n; crease:c ~ and? meet line:y at name:n", ({ y, n }) => {
    // Only the meeting point is known here, so the crease grows by one spot, not by a pair.
    story.creases.push(ref(n).spot!);
    story.facts.push(
      () => `${story.knownName(ref(n))} thuộc ${ref(y).line ? "" : "đoạn "}${story.knownName(ref(y))}`,
    );
    return "c";
  }),
  // A lighthouse that is passed
  ...frame(
    "at|from name:p ~ aim to|of? point:l ~ make with course turn:t; at name:p ~ be turn:t",
    ({ p, l, t }) => {
      // The second wording names no goal and relies on the aim kept from an earlier bearing; with
      // neither, nothing is recorded.
      const goal = l ? story.place(ref(l)) : story.aim;
      if (!goal) return undefined;
      story.aim = goal;
      story.bearings.push({ at: story.place(ref(p)), goal, degrees: t!.values[0]! });
      return "p";
    },
  ),
  ...frame("rounds:r ~ points:c", ({ c }) =>
    c!.refs.every(({ thing, spot }) => thing?.kind === "round" && spot && areSame(spot, thing.top))
      ? "r"
      : undefined,
  ),
  ...frame(
    "rounds:r ~ radius|diameter:d be? length:l; radius|diameter:d of? rounds:r be? length:l",
    ({ r, d, l }) => {
      each(r, ({ thing }, i) => {
        // When there are fewer lengths than circles, the last length is repeated. Diameters 6 and
        // 4 give radii 3 and 2; a single diameter 6 gives both circles 3.
        thing!.radius = l!.values[Math.min(i, l!.values.length - 1)]! / (d!.sign === "radius" ? 1 : 2);
      });
      return "r";
    },
  ),
  ...frame("points:x ~ on|at round:r; round:r ~ touch|tangent with? name:x", ({ x, r }) => {
    each(x, (own) => story.onRound(story.place(own), thingOf(r)!));
    return "x";
  }),
  ...frame("round:r ~ tangent|touch|on with? level ~ at? name?:n", ({ r, n }) => {
    const { top } = thingOf(r)!;
    // The second spot of the rise from the centre is the point on the ground. Putting it on the
    // circle is what makes the circle touch the ground.
    const [, foot] = story.rise({ spot: top });
    if (n) story.scene.merge(foot, ref(n).spot!);
    story.onRound(foot, thingOf(r)!);
    return "r";
  }),
  ...frame(
    "line:x ~ tangent|touch with? round:r ~ at name:n; round:r ~ tangent|touch with? line:x ~ at name:n",
    ({ x, r, n }) => {
      const way = thingOf(x);
      // A way with no named ends gets its top at the point of touch. One that has a pair, or a
      // named top, keeps its own ends.
      if (way && !way.pair && !real(way.top).name) story.scene.merge(way.top, ref(n).spot!);
      story.facts.push(
        () =>
          `${story.knownName(ref(x))} tiếp xúc với đường tròn (${story.name(thingOf(r)!.top)}) tại ${story.knownName(ref(n))}`,
      );
      return "x";
    },
  ),
  ...frame("lines:x ~ length:l", readLength(story)),
  // "Tháp nghiêng có chiều dài thân tháp 56 m"
  ...frame("post:x ~ long of? post:y ~ be? length:l", (found) =>
    thingOf(found.x) === thingOf(found.y) ? readLength(story)(found) : undefined,
  ),
  ...frame("post:x ~ long ~ be? length:l", readLength(story)),
];
