/** What several frames do with the items that they find. */

import { arrive } from "../journeys";
import type { Item } from "../phrases";
import type { Relations } from "../relations";
import { areSame, type Ref, real } from "../scene";
import type { Frame } from "../scheme";

/**
 * Small helpers that the lists of frames share: some pick the first thing or reference out of an
 * item, others are whole readers for heights, lengths and gaps. The readers take the story first
 * and return the function that a frame calls with its items. ref, each, sideOf and howOf need an
 * item that is there, while thingOf bears a missing one, so optional items must be checked before
 * the former are used.
 */
export const ref = (item: Item | undefined) => item!.refs[0]!;
export const thingOf = (item: Item | undefined) => item?.refs[0]?.thing;
export const each = (item: Item | undefined, read: (ref: Ref, i: number) => void) => {
  for (const [i, own] of item!.refs.entries()) read(own, i);
};
/** As many ropes as there are goals lead from one place, each to its own; else none of them is drawn. */
export function spread(story: Relations, ropes: Item, from: Ref, goals: Item): boolean {
  if (ropes.refs.length !== goals.refs.length) return false;
  // Both checks come before the first merge, so a refusal leaves the scene untouched.
  if (!ropes.refs.every(({ thing }) => thing && story.isOpen(thing))) return false;
  each(ropes, ({ thing }, i) => {
    story.scene.merge(thing!.top, story.sightOf(from));
    story.scene.merge(thing!.foot, story.place(goals.refs[i]!));
    story.drawn.push(thing!);
  });
  return true;
}
/**
 * Reads a height for each x. With neither a told length nor a pair of names, it just measures;
 * otherwise it ties the names to the ends, remembers the high one in lastHigh, and keeps things
 * with a tip in wholes instead of measuring them.
 */
export const readHeight =
  (story: Relations): Frame["read"] =>
  ({ x, n, l }) => {
    each(x, (own, i) => {
      // What is asked is seen, too; whoever stands somewhere has a height without a line of its own.
      if (l?.sign !== "length" && !n) {
        if (own.thing && own.spot && own.thing.kind === "way") story.measure(story.rise(own), l);
        if (own.thing && !own.spot)
          story.measure(
            /^(?:way|air|post)$/.test(own.thing.kind) ? story.rise(own) : [own.thing.top, own.thing.foot],
            l,
          );
        return;
      }
      // A flying thing known at A whose height is now told as BH has moved on: A is not in the
      // pair, so it arrives at B before its ends are taken.
      const now =
        n &&
        own.thing?.kind === "air" &&
        !own.spot &&
        real(own.thing.top).name &&
        !ref(n).pair!.some((end) => areSame(end, own.thing!.top));
      if (now) arrive(story, { ...x!, refs: [own] }, { ...n, refs: [{ spot: ref(n).pair![0] }] }, {});
      const ends = story.rise(own);
      if (n) story.identifyEnds(ends, ref(n));
      story.lastHigh = ends[0];
      if (own.thing?.tip && !own.spot)
        story.wholes.push({ thing: own.thing, ...(l?.sign === "length" && { size: l.values[0]! }) });
      else story.measure(ends, l, i);
    });
    return "x";
  };
export const readLength =
  (story: Relations): Frame["read"] =>
  ({ x, l }) => {
    // The index goes along with the length, since one phrase can tell several lines and several
    // values.
    each(x, (own, i) => story.measure(story.endsOf(own), l, i));
    return "x";
  };
export const readGap =
  (story: Relations): Frame["read"] =>
  ({ x, y, l }) => {
    story.facts.push(
      () =>
        `khoảng cách từ ${story.knownName({ spot: story.place(ref(x)) })} đến ${story.knownName(ref(y))} là ${story.sizeOf(l!.values[0]!)}`,
    );
    return "y";
  };

/**
 * Whatever is not "sameside" counts as the other side, so the item must be one of these two.
 */
export const sideOf = (item: Item | undefined): string => (item!.sign === "sameside" ? "cùng" : "khác");
export const howOf = (item: Item | undefined): string =>
  item!.sign === "square" ? "vuông góc" : "song song";
