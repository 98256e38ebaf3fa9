/**
 * Round solids put together: a roof on a tower, ice on its cone, the round ends of a tank. Two neighbours have one circle between them, and
 * lie on its two sides.
 */
import { dot, sub } from "../../common/vec3";
import { along, unit } from "../space_model/geometry";
import { acrossRim, hasTip, rimsOf, sortOf } from "./bodies";
import type { Story } from "./story";
import { areOne, type Lookup, openParts, type Point, sourceOf, Thing } from "./things";

type Body = Thing<"body">;
type Rim = Thing<"circle">;

/** A tank, a pill */
export function capEnds(story: Story, tube: Body, domes: readonly Body[], areApart = true): void {
  const isAt = (dome: Body, rim: Rim) => areOne(story.centre(rimsOf(dome)[0]), story.centre(rim));
  const rims = rimsOf(tube);
  const isTurned = isAt(domes[0]!, rims[1]) || isAt(domes[1]!, rims[0]);
  for (const [i, dome] of domes.entries())
    shareRim(story, rims[isTurned ? 1 - i : i]!, rimsOf(dome)[0], areApart);
}

/** One circle of two solids, or two circles about one centre, on both sides of which they lie where `areApart`. */
export function shareRim(story: Story, rim: Rim, round: Rim, areApart: boolean, areAsWide = true): void {
  const [middle, far, other] = [story.centre(rim), acrossRim(rim), acrossRim(round)];
  const isShared = areOne(story.centre(round), middle) && areOne(story.radius(round), story.radius(rim));
  story.equate(story.centre(round), middle);
  // Half a ball is as high as wide.
  const isDome = story.bodies.some((body) => sortOf(body) === "dome" && rimsOf(body)[0] === round);
  if (isDome && areAsWide && sourceOf(other).isOpen) {
    const [radius, sign] = [story.radius(rim), areApart ? -1 : 1];
    const top = (at: Lookup) => along(at(middle), unit(sub(at(far), at(middle))), sign * at(radius));
    story.equate(other, Thing.from("point", [middle, far, radius], top));
    return;
  }
  const end = [other, far].map(sourceOf).find((one) => one.isOpen);
  const still = end === sourceOf(other) ? far : other;
  if (end && !openParts([still, middle]).has(end)) {
    if (areAsWide) story.equate(story.radius(round), story.radius(rim));
    // A roof is lower than its tower.
    const [one, last] = [rim, round].map((each) =>
      story.bodies.some((body) => hasTip(body) && rimsOf(body).includes(each)),
    );
    const usual = one === last ? 1 : one === (end === sourceOf(other)) ? 1.5 : 0.7;
    leadOn(
      story,
      middle,
      still,
      end as Point,
      areApart ? story.share(usual, 1e-2, Infinity) : eitherWay(story),
    );
    return;
  }
  if (areAsWide && !isShared) story.equate(round, rim);
  // A cone whose tip lies on the other base stands within.
  if (!areApart || areOne(far, other)) return;
  // "Hình nón đặt trên hình nón cụt, đáy hình nón là đáy nhỏ của hình nón cụt": at first it might have stood within.
  for (const { formula } of [other, far].map(sourceOf))
    if (formula?.how === "led") story.guess(formula.parts[2]!, 1);
  story.choose({
    things: [middle, far, other],
    holds: (at) => dot(sub(at(far), at(middle)), sub(at(other), at(middle))) < 0,
  });
}

/** The axis goes on from its middle, so many times as far as on its other side; below 0 one solid stands in the other. */
export function leadOn(
  story: Story,
  middle: Point,
  still: Point,
  end: Point,
  share: Thing<"number">,
  how = "led",
): void {
  const place = (at: Lookup) => along(at(middle), sub(at(middle), at(still)), at(share));
  story.equate(end, Thing.from("point", [middle, still, share], place, how));
}

/** "Hình nón có đáy (O), đỉnh S nằm trên tia đối của tia OO'": a search must find its way to both sides. */
function eitherWay(story: Story): Thing<"number"> {
  const share = story.new("number");
  share.isShare = true;
  story.guess(share, -0.8);
  return share;
}
