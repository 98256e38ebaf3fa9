/** Who is called how, and what lies right above or below something. */

import { arrive } from "../journeys";
import type { Relations } from "../relations";
import { areSame, type Spot } from "../scene";
import { type Frame, frame } from "../scheme";
import { each, ref, thingOf } from "./reading";
/**
 * Ties names to the spots and things of the story, and sets points right above or below others.
 * Most of the work is merging: a name has a spot of its own, which becomes one with the top, foot
 * or place that the phrase speaks of. For verticals, story.rise gives a high end and a foot, in
 * that order, and the foot is merged with the point below. Readers check their conditions before
 * they merge, and give undefined when the phrase does not fit.
 */
export const tellNames = (story: Relations): readonly Frame[] => [
  // Who is called how
  ...frame("names:n be things:t", ({ n, t }) => (story.identify(t!, n!) ? "t" : undefined)),
  // "hai cột AB và CD, chân cột là B và D"
  ...frame("point:t ~ be names:n", ({ n, t }) => {
    const { spot, thing } = ref(t);
    // For "chân cột là B và D" the posts AB and CD are found again by their letters, since t
    // itself leads to just one thing.
    const owners = n!.refs.map((own) =>
      story.scene.things.find(
        ({ pair, kind }) => kind === thing?.kind && own.spot && pair?.includes(own.spot),
      ),
    );
    if (n!.refs.length < 2 || !spot || !thing || !owners.every((one) => one)) return undefined;
    // B becomes the foot of AB and D the foot of CD; had the phrase spoken of the tops, the tops
    // would be merged.
    for (const [i, owner] of owners.entries())
      story.scene.merge(areSame(spot, thing.foot) ? owner!.foot : owner!.top, n!.refs[i]!.spot!);
    return "n";
  }),
  ...frame("things:t ~ be names:n", ({ n, t }) => (story.identify(t!, n!) ? "t" : undefined)),
  ...frame("person|mover|air|rider:t ~ at|to name:n", ({ n, t }) => {
    // Whoever has a place already, or is told of after the start, travels to the name; otherwise
    // the name is simply where they stand.
    if (thingOf(t)!.isPlaced || story.start) arrive(story, t, n!, {});
    else story.scene.move(thingOf(t)!, ref(n).spot!);
    return "t";
  }),
  // "một thanh chống CD đỡ cột tại C"
  ...frame("way:w ~ post:p at name:n", ({ w, p, n }) => {
    // C must be an end of the prop CD and no end of the post, or there is nothing new to tie
    // together.
    if (!thingOf(w)!.pair?.includes(ref(n).spot!) || thingOf(p)!.pair?.includes(ref(n).spot!))
      return undefined;
    // The foot below C is the foot of the post, which puts C on the post's vertical.
    story.scene.merge(story.rise({ spot: ref(n).spot! })[1], thingOf(p)!.foot);
    return "n";
  }),
  ...frame("things:t ~ at names:n", ({ n, t }) =>
    !/^(?:round|bank)$/.test(thingOf(t)?.kind ?? "") && story.identify(t!, n!) ? "t" : undefined,
  ),
  ...frame("post|person:p ~ shadow:s", ({ p, s }) => {
    const shadow = thingOf(s)!;
    if (shadow.owner) return undefined;
    shadow.owner = thingOf(p)!;
    return "s";
  }),
  // "E là giao điểm của đường nằm ngang qua C với BD"
  ...frame("name:n ~ be? geometry of? level in point:c ~ with|and line:y", ({ n, c, y }) => {
    const eye = story.place(ref(c));
    story.levelled.push(eye);
    story.facts.push(() => {
      // For E on BD, level with C, this gives "E thuộc đoạn BD. Nối CE. CE nằm ngang".
      const [end, from] = [ref(n).spot!, eye].map(story.name);
      return `${end} thuộc đoạn ${story.knownName(ref(y))}. Nối ${from}${end}. ${from}${end} nằm ngang`;
    });
    return "n";
  }),
  // Points right above others
  ...frame(
    "names:n be? project of|from? points:p ~ on|to level|bank|way|pair:l; project names:n of|from? points:p ~ on|to level|bank|way|pair:l; project of|from? points:p ~ on|to level|bank|way|pair:l ~ be names:n",
    ({ n, p, l }) => {
      // Names and points go together by position, so their numbers must agree.
      if (n!.refs.length !== p!.refs.length) return undefined;
      const line = thingOf(l);
      const pair = ref(l)?.pair;
      if (pair) {
        const [own, name] = [story.place(ref(p)), ref(n).spot!];
        const isUp = (spot: Spot) => !!story.columnOf(spot);
        if (n!.refs.length > 1 || !isUp(own)) return undefined;
        // On a wall, or on the ground
        if (pair.some(isUp)) story.levelled.push(own);
        // An upright line is met by going level from the point; on a line along the ground, the
        // name is the foot right below it.
        if (pair.some(isUp))
          story.facts.push(
            () =>
              `${story.name(name)} thuộc đoạn ${story.names(pair)}. ${story.name(own)}${story.name(name)} nằm ngang`,
          );
        else story.scene.merge(story.rise({ spot: own })[1], name);
        return "n";
      }
      each(p, (own, i) => {
        const [high, foot] = [story.place(own), story.place(n!.refs[i]!)];
        story.feet.push([high, foot]);
        if (line) {
          line.on.push(foot);
          story.facts.push(
            () => `${story.name(high)}${story.name(foot)} vuông góc với ${story.knownName(ref(l))}`,
          );
        } else story.scene.merge(story.rise({ spot: high })[1], foot);
      });
      return "n";
    },
  ),
  ...frame("points:x ~ at|on? below|above:s of? point:y", ({ x, s, y }) => {
    // "bóng đèn S ngay phía trên O": a lamp is where it shines.
    const [one, two] = [x, y].map((item) => {
      const { spot, thing } = ref(item);
      return !spot && thing?.head === "đèn" ? story.rise({ thing })[0] : story.place(ref(item));
    }) as [Spot, Spot];
    // "S ngay phía trên O" makes S high and O its foot; "below" swaps the two.
    const [high, foot] = s!.sign === "below" ? [two, one] : [one, two];
    story.scene.merge(story.rise({ spot: high })[1], foot);
    return "x";
  }),
];
