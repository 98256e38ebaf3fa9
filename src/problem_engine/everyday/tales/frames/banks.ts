/** Rivers and shores. */

import type { Relations } from "../relations";
import { areSame, real } from "../scene";
import { type Frame, frame } from "../scheme";
import { each, readLength, ref, thingOf } from "./reading";
/**
 * Turns phrases about rivers and shores into entries on the shared story: pairs of spots across
 * the water, spots on the far side, angles with the shore and lengths. Several readers build on
 * what earlier phrases left there, above all on story.start and story.landing, the two ends of a
 * crossing, which are made as nameless spots when first needed. A reader answers with the label of
 * an item in its pattern, or with undefined to decline.
 */
export const tellBanks = (story: Relations): readonly Frame[] => [
  // Rivers
  ...frame("two:x ~ at|on? banks", ({ x }) => {
    // The order of telling decides: with A and B told as standing on two banks, A is near and B is
    // far.
    const [near, far] = x!.refs.map(story.place);
    story.across.push([near!, far!]);
    story.far.push(far!);
    return "x";
  }),
  // "góc giữa bờ biển và hướng nhìn tới tàu C là 55°"
  ...frame("at|from point:x ~ person?:w ~ among bank ~ aim to|of? point:y ~ be? turn:t", ({ x, w, y, t }) => {
    if (w) story.scene.move(thingOf(w)!, story.place(ref(x)));
    story.shores.push({ ends: [story.place(ref(x)), story.place(ref(y))], degrees: t!.values[0]! });
    return "x";
  }),
  ...frame("point:x ~ far bank:y ~ be? length:l", ({ x, y, l }) => {
    // One foot object goes to the bank, the length and the offshore list, so all three speak of
    // the same spot even while it has no name.
    const [from, foot] = [story.place(ref(x)), story.shore ?? {}];
    thingOf(y)!.on.push(foot);
    story.measure([from, foot], l);
    story.offshore.push([from, foot]);
    return "x";
  }),
  // "Nam đứng tại A, đối diện với cây T ở bờ bên kia": the tree is there.
  ...frame(
    "point:x ~ opposite with? point:y ~ on|at farbank; point:x ~ opposite with? point:y",
    ({ x, y }) => {
      story.across.push([story.place(ref(y)), story.place(ref(x))]);
      return "x";
    },
  ),
  ...frame("person|mover:x ~ slant? perhaps? length:l ~ to farbank", ({ l }) => {
    const from = (story.start ??= {});
    // The landing enters the far list at the moment it is made, so a second phrase about the
    // crossing does not enter it again.
    if (!story.landing) story.far.push((story.landing = {}));
    story.measure([from, story.landing], l);
    return "x";
  }),
  ...frame("person|mover:x ~ to farbank; person|mover:x ~ in bank", ({ x }) => {
    // With a landing already there, the crosser is left as it was.
    if (!story.landing) {
      story.far.push((story.landing = {}));
      story.crosser = thingOf(x)!;
    }
    return "x";
  }),
  // "một cây cầu bắc qua sông"
  ...frame("way:w ~ in bank:b", ({ w, b }) => {
    const [near, far] = story.endsOf(ref(w));
    thingOf(b)!.on.push(near);
    story.far.push(far);
    return "w";
  }),
  // "bơi theo đường AC"
  ...frame("person|mover ~ way|pair:w", ({ w }) => {
    const ends = ref(w).pair ?? thingOf(w)?.pair;
    if (!story.landing || real(story.landing).name || !ends) return undefined;
    // With the start at A, "đường AC" puts the landing at C; with the start at C, at A. Without a
    // start it is the second end.
    story.scene.merge(
      story.landing,
      ends.find((end) => story.start && !areSame(end, story.start)) ?? ends[1],
    );
    return "w";
  }),
  ...frame(
    "point:x ~ on|at|to|in farbank; farbank ~ at point:x; on farbank ~ point:x; farbank ~ point:x",
    ({ x }) => {
      const there = story.place(ref(x));
      // Somebody told to be on the far side has landed, so a nameless landing becomes that spot; a
      // mere point over there does not settle where the crossing ends.
      if (story.landing && !real(story.landing).name && /^(?:person|mover)$/.test(thingOf(x)?.kind ?? ""))
        story.scene.merge(story.landing, there);
      story.far.push(there);
      return "x";
    },
  ),
  ...frame("bank:b ~ wide be? length:l; wide of? bank:b ~ be? length:l", ({ l }) => {
    story.width = l;
    return "b";
  }),
  ...frame("bank:b ~ wide be? pair:n; wide pair:n of? bank:b", ({ n }) => {
    story.across.push(ref(n).pair!);
    story.measure(ref(n).pair!, undefined);
    return "b";
  }),
  ...frame("line:x ~ square with bank:b at? name?:n", ({ x, b, n }) => {
    if (!ref(x).pair) return undefined;
    story.across.push(ref(x).pair!);
    if (n) thingOf(b)!.on.push(story.place(ref(n)));
    return "x";
  }),
  ...frame("line:x ~ make with bank:b turn:t", ({ x, t }) => {
    if (thingOf(x)?.kind === "bank") return undefined;
    const ends = story.endsOf(ref(x));
    story.shores.push({ ends, degrees: t!.values[0]! });
    return "x";
  }),
  ...frame("bank square with line:x", ({ x }) => {
    story.across.push(story.endsOf(ref(x)));
    return "x";
  }),
  ...frame("bank:b ~ bank; bank:b parallel with? bank?; bank:b ~ parallel", () => "b"),
  ...frame("any:x make shadow:s", () => "s"),
  ...frame("names:x ~ on|at things:y", ({ x, y }) =>
    y!.refs.every(({ spot, thing }) => spot && thing && !real(spot).name) && story.identify(y!, x!)
      ? "x"
      : undefined,
  ),
  ...frame("lines:x ~ in point:c", ({ x, c }) => {
    // A fact is a function: names are looked up when it is called, so they may come from a later
    // sentence.
    each(x, (own) => story.facts.push(() => `${story.knownName(ref(c))} thuộc đoạn ${story.knownName(own)}`));
    return "x";
  }),
  ...frame("lines:x ~ wide be? length:l", (found) =>
    thingOf(found.x)?.kind === "bank" ? undefined : readLength(story)(found),
  ),
];
