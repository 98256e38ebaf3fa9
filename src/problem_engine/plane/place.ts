/**
 * Places a plane figure step by step, as one draws it on paper: what the conditions settle comes first, and what they leave open
 * stands where it keeps clear of everything else.
 */
import { distance } from "../../common/vec3";
import { clearnessOf, placeWhole } from "../solids/whole-figure";
import { isKnown, lookupIn } from "../story/places";
import type { Story } from "../story/story";
import { type Lookup, type Point, sourceOf } from "../story/things";
import { isSpent } from "../text/budget";
import { Attempt, type Whole } from "./attempt";
import { Plan, type Side } from "./plan";
import { hangKite } from "./standing";
import { wishesFor } from "./usual";
import { isAlmostRight, isLopsided, stuntOf, WORTH_ACUTE } from "./usual-corners";

/** So many figures are tried. */
const ATTEMPTS = 8;
const EXACT = 1e-6;
/** In sizes of the figure: no nearer may two points be. */
const [APART, SAME] = [0.012, 1e-6];
/** After so many it may as well be an unusual one. */
const PATIENCE = 3;
/** A figure that is as clear as that is taken at once: the more points, the nearer they may be. */
const enoughFor = (count: number): number => Math.min(0.15, 0.7 / count);
/** So often a figure is made clearer by moving a point. */
const MOST_SHIFTS = 4;

/** `size` is about how long its lines are. Two names stand for one place only where nothing else fits: a midpoint that is a foot, too. */
export function placeInPlane(
  story: Story,
  points: readonly Point[],
  size: number,
  drawn: readonly Side[] = [],
): Lookup | null {
  const plan = new Plan(story, points, size, drawn);
  // No step asks for what nothing open can change.
  const fixed = plan.conditions.filter(({ touched }) => touched.size === 0);
  if (fixed.some(({ misses }) => misses(lookupIn(new Map())).some((miss) => Math.abs(miss) > EXACT)))
    return null;
  return (
    placeBy(plan, points, false) ??
    placeWhole(story, points, size, wishesFor(story)) ??
    placeBy(plan, points, true)
  );
}

/** A figure in which nothing looks told that isn't makes up for as much. */
const WORTH_PLAIN = 1.7;
/** So much it is worth that no two points stand close together. */
const WORTH_ROOM = 2.2;
/** So much a name is worth that finds room. */
const WORTH_NAME = 0.7;
function placeBy(plan: Plan, points: readonly Point[], mayMeet: boolean): Lookup | null {
  const { story } = plan;
  const countUnusual = (at: Lookup) => plan.wishes.filter(({ holds }) => !holds(at)).length;
  /** Undefined where it isn't as told */
  const judge = (found: Whole | null) => {
    const at = found?.at;
    if (!at || !points.every((point) => isKnown(point, at)) || !story.choices.every(({ holds }) => holds(at)))
      return undefined;
    // Nobody gives another name to what stands there freely.
    const countMet = (named: readonly Point[]) => {
      const places = named.map(at);
      return places.flatMap((one, i) =>
        places.slice(i + 1).filter((other) => distance(one, other) < SAME * plan.size),
      ).length;
    };
    if (countMet(points.filter((point) => sourceOf(point).isOpen)) > 0) return undefined;
    const clearness = clearnessOf(points, story, at, () => mayMeet);
    // One that meets another by chance meets it in few figures.
    const met = mayMeet ? countMet(points) : 0;
    const unusual = countUnusual(at) + plan.countMisses(at) + met;
    const corners = story.shapes[0]?.corners.map(at);
    const isSkew = isAlmostRight(corners) && !hangKite(corners ?? []);
    const oddness = Math.max(Number(isSkew || isLopsided(corners)), stuntOf(corners));
    const enough = enoughFor(points.length);
    const lack = Math.max(0, 1 - clearness / enough);
    const trouble = unusual + WORTH_ACUTE * oddness + WORTH_ROOM * lack + WORTH_NAME * plan.crampedNames(at);
    const isEnough = clearness > enough && oddness === 0;
    return { ...found, trouble, rank: clearness - trouble, isClear: clearness > APART, isEnough };
  };
  type Judged = NonNullable<ReturnType<typeof judge>> & { readonly attempt: Attempt };
  const tried: Judged[] = [];
  /** What all figures show that were tried, and still show when they are moved a little, follows from what was told; the rest only looks so. */
  let told: ReadonlySet<string> | undefined;
  const listTold = (special: readonly string[], attempt: Attempt): ReadonlySet<string> => {
    const known = told;
    if (known) return new Set(special.filter((one) => known.has(one)));
    const moved = special.length > 0 && plan.hasOneShape ? attempt.budged(attempt.x) : null;
    const kept = moved && plan.listSpecial(moved.at);
    return new Set(kept ? special.filter((one) => kept.includes(one)) : special);
  };
  const looksTold = ({ at }: Judged) => plan.listSpecial(at).some((one) => !told?.has(one));
  const worthOf = (one: Judged) => one.rank - WORTH_PLAIN * Number(looksTold(one));
  const findBest = (some: readonly Judged[]) =>
    some.reduce<Judged | undefined>(
      (best, one) => (best && worthOf(best) >= worthOf(one) ? best : one),
      undefined,
    );
  for (let count = 0; count < ATTEMPTS; count += 1) {
    const attempt = new Attempt(plan, count, mayMeet);
    const at = attempt.run();
    const judged = judge(at && { x: attempt.x, at });
    if (!judged) continue;
    const special = plan.listSpecial(judged.at);
    told = listTold(special, attempt);
    if (judged.isClear) tried.push({ ...judged, attempt });
    const isPlain = special.length === told.size;
    if (judged.isEnough && ((judged.trouble === 0 && isPlain) || count > PATIENCE)) break;
  }
  /** Where names have no room, lines run side by side or sides look equal, a point gives way. */
  const calmed = (from: Judged): Judged => {
    const { attempt } = from;
    let best = from;
    for (let i = 0; i < MOST_SHIFTS && !isSpent(); i += 1) {
      const before: Judged = best;
      const isOdd = looksTold(before);
      for (const found of before.trouble > 0 || isOdd ? attempt.shifted(before.x) : []) {
        const judged = judge(found);
        if (!judged?.isClear || looksTold({ ...judged, attempt })) continue;
        const isCalmer = judged.trouble < before.trouble || (isOdd && judged.trouble === before.trouble);
        if (isCalmer && (judged.rank > best.rank || (isOdd && best === before)))
          best = { ...judged, attempt };
      }
      if (best === before) break;
    }
    return best;
  };
  let best = findBest(tried);
  if (!best) return null;
  const { attempt } = best;
  const isUnusual = countUnusual(best.at) > 0;
  const again = isUnusual ? judge(attempt.runAgain()) : undefined;
  if (again?.isClear && again.rank > best.rank) best = { ...again, attempt };
  best = calmed(best);
  // "AD cắt BC tại O": one with O between B and C, of which two sides only looked equal
  const usual =
    isUnusual && countUnusual(best.at) > 0 ? tried.find(({ at }) => countUnusual(at) === 0) : undefined;
  const other = usual && calmed(usual);
  if (other && worthOf(other) > worthOf(best)) best = other;
  const fan = plan.findFan(best.at);
  const even = fan && judge(best.attempt.evened(best.x, ...fan));
  return even && even.trouble <= best.trouble ? even.at : best.at;
}
