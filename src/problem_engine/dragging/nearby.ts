/**
 * Figures nearby: how a figure can move while all that was told of it holds. What is true of them all follows from what was told; what is
 * true of one alone is chance.
 */
import { numbersOf, partsOf, slopesBy } from "../solving/slopes";
import { type Row, Span, shareOf, without } from "../solving/span";
import { rimsOf } from "../story/bodies";
import { lookupIn } from "../story/places";
import type { Condition } from "../story/relations";
import type { Story } from "../story/story";
import {
  canBeSought,
  isKind,
  isRound,
  type Lookup,
  openParts,
  type Point,
  readOpen,
  sourceOf,
  type Thing,
  writeOpen,
} from "../story/things";
import { spend } from "../text/budget";
import { holdByHand } from "./hand";
import { sharedBySlants, slantsOf } from "./slants";

/** The figure a step further on a way that it can go, and a step back; every other way is made of these. */
export type Step = readonly [ahead: Lookup, back: Lookup];

interface Placed {
  readonly story: Story;
  readonly points: readonly Point[];
  readonly size: number;
  /** Numbers that are known and may change all the same */
  readonly loose?: readonly Thing[];
  /** By these corners a hand takes the figure. */
  readonly hand: readonly Thing[];
  /** Corners that a hand leads though more is told of them than code can say */
  readonly led: ReadonlySet<Thing>;
  /** What no hand changes: corners on the ground stay there. */
  readonly ground: readonly Condition[];
}

/** In sizes of the figure */
export const STEP = 1e-4;
/** Of a length, for a figure that grows by as much as it is */
const FIXED = 1e-3;
/** So many numbers of rows are compared in one step of the budget. */
const ROWS_IN_STEP = 80;

/** "AB = 5 cm", "góc A bằng 50°", "MA = 2MB" */
const isSize = ({ things, isShape, isSquare, holder, touched }: Condition): boolean =>
  !isShape &&
  isSquare === undefined &&
  !holder &&
  !touched &&
  things.every((one) => isKind(one, "point", "vector", "number"));

export function findNearby(
  { story, points, size, hand, loose = [], ground, led }: Placed,
  at: Lookup,
): readonly Step[] {
  const { conditions, shapes, things, isFlat } = story;
  const rounds = [...things, ...story.bodies.flatMap(rimsOf)];
  const radii = rounds.flatMap((one) => (isRound(one) ? sourceOf(story.radius(one)) : []));
  // The tip of a cone stays one.
  const known = new Set([...radii, ...loose].filter((one) => one.data !== null && at(one) !== 0));
  const isSought = (thing: Thing) => thing.isOpen || known.has(thing);
  const all = [...points, ...radii, ...loose, ...conditions.flatMap((told) => told.things)];
  const open = [...openParts(all, isSought)].filter(canBeSought);
  const numbers = numbersOf(open, (thing, own) => readOpen(thing, own, size));
  const x = open.flatMap((thing) => writeOpen(thing, at(thing), size));

  const slants = slantsOf(open, at, size, isFlat);
  const slopesFor = (told: readonly Condition[]): Row[] => {
    const slopes = slopesBy(numbers, lookupIn, partsOf(numbers.slots, told, size))(x);
    return (slopes[0] ?? []).map((_, i) => slopes.map((column) => column[i]!));
  };
  // Told lengths don't grow with the figure.
  const rowsOf = (told: readonly Condition[]): Row[] =>
    slopesFor(told).filter((row) => Math.abs(shareOf(row, slants[0]!)) < FIXED);
  const corners = (shapes[0]?.corners ?? []).map(sourceOf);
  const isOfCorners = (told: Condition) =>
    !told.things.some(isRound) &&
    [...openParts(told.things, isSought)].every((one) => corners.includes(one as Point));
  const others = conditions.filter((told) => !isSize(told));
  const kinds = rowsOf(others.filter(isOfCorners));
  const numbersFor = (things: Iterable<Thing>) =>
    [...things].flatMap((corner) => {
      const slot = numbers.slots.find(({ thing }) => thing === corner);
      return slot ? [Array.from({ length: slot.to - slot.from }, (_, i) => slot.from + i)] : [];
    });
  const sizes = conditions.filter(isSize);
  spend((conditions.length * x.length ** 2) / ROWS_IN_STEP);
  const held = holdByHand(
    numbersFor(hand.filter((corner) => !led.has(corner))),
    numbersFor(led),
    {
      ground: ground.length > 0 ? slopesFor(ground) : [],
      ties: rowsOf(others.filter((told) => !isOfCorners(told))),
      kinds: [...sharedBySlants(kinds, slants), ...kinds],
      sizes: [...equalSizes(sizes, slopesFor, slants[0]!), ...rowsOf(sizes)],
    },
    x.length,
  );

  return new Span(held).across(x.length).map((way): Step => {
    const moved = (by: number) => lookupIn(numbers.valuesAt(x.map((value, i) => value + by * way[i]!)));
    return [moved(STEP), moved(-STEP)];
  });
}

/** "SA = SB = SC = 5": how long they are may change, but they stay equal. */
function equalSizes(
  sizes: readonly Condition[],
  slopesFor: (told: readonly Condition[]) => readonly Row[],
  growth: Row,
): readonly Row[] {
  const told = sizes.flatMap((size) => {
    const [row, more] = slopesFor([size]);
    const grows = row && !more ? shareOf(row, growth) : 0;
    return grows > FIXED ? [{ row: row!, grows, things: openParts(size.things) }] : [];
  });
  return told.flatMap((one, i) => {
    const other = told
      .slice(i + 1)
      .find(
        ({ grows, things }) =>
          Math.abs(grows / one.grows - 1) < FIXED && [...things].some((thing) => one.things.has(thing)),
      );
    return other ? [without(one.row, other.row, 1)] : [];
  });
}
