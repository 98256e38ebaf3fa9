/**
 * Which of the told things still hold while a hand leads some corners. What was told of these corners alone ("tam giác vuông ABC") gives way:
 * a corner goes where the hand leads it. What lies on circles and lines doesn't.
 */
import { cut, type Row, Span, shareOf, without } from "../solving/span";

/** Each as rows that tell how it changes with the open numbers */
interface ToldRows {
  /** What no hand changes: corners on the ground stay there. */
  readonly ground: readonly Row[];
  /** That points lie on circles and lines, that lines touch or run square to others */
  readonly ties: readonly Row[];
  /** What makes a figure one of its kind, of its corners alone; what slanted copies have as well comes first. */
  readonly kinds: readonly Row[];
  /** Told lengths and angles, which may change */
  readonly sizes: readonly Row[];
}

type Axes = readonly (readonly number[])[];

/** All that holds while a hand leads the corners, each told by the places of its numbers, and others that it `must` lead; of many numbers there are `count`. */
export function holdByHand(corners: Axes, must: Axes, told: ToldRows, count: number): readonly Row[] {
  const { ground, ties, kinds, sizes } = told;
  const ways = new Span([...ground, ...ties, ...kinds]).across(count);
  const known = new Span();
  // Where two corners of a square stand, the others follow.
  let hand = corners.filter(
    (corner) => corner.filter((i) => known.add(ways.map((way) => way[i]!))).length > 0,
  );
  for (;;) {
    const led = new Span(ground);
    const fixed = led.rows.length;
    for (const axis of [...must, ...hand].flat())
      led.add(Array.from({ length: count }, (_, i) => Number(i === axis)));
    const ofOthers = (row: Row): Row =>
      led.rows.slice(fixed).reduce((rest, way) => without(rest, way, shareOf(rest, way)), row);
    const ofKind = cut([...ground, ...kinds], ofOthers).kept;
    const { kept, left } = cut([...ofKind, ...ties], ofOthers);
    // A tie would have to break.
    if (left.length > 0 && hand.length > 0) hand = hand.slice(0, -1);
    else return cut([...kept, ...sizes], ofOthers).kept;
  }
}
