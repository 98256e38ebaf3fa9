import { phrase } from "../text/phrase";
import { lengthInRadii, lengthOf } from "./radii";

type Pair = readonly [number, number];

/** Of a part of a chord whose half is `half`: how far its inner end lies from the middle, towards the chord's second end. */
const offset = (half: number, [toFirst, toSecond]: readonly (number | undefined)[]): number | undefined =>
  toFirst !== undefined ? toFirst - half : toSecond !== undefined ? half - toSecond : undefined;

/** The first chord lies level at the height u, the second upright at the place l; they meet in (l, u). */
export function perpendicularChordAngles(
  problem: string,
  one: string,
  two: string,
  meeting = "",
): readonly [Pair, Pair] {
  const [length1, length2] = [one, two].map((chord) => lengthOf(chord, problem));
  const isSized = !!length1 && !!length2;
  const [c, h] = isSized ? [length1 / 2, length2 / 2] : [1, 1];
  const partsOf = (chord: string) =>
    [...chord].map((end) => (isSized && meeting ? lengthOf(meeting + end, problem) : undefined));
  // The upright chord runs downwards.
  const down = offset(h, partsOf(two));
  const u = down === undefined ? undefined : -down;
  const l = u === undefined ? offset(c, partsOf(one)) : undefined;
  const radius =
    u !== undefined
      ? Math.hypot(c, u)
      : l !== undefined
        ? Math.hypot(h, l)
        : (Math.max(c, h) + Math.hypot(c, h)) / 2;
  const height = u ?? Math.sqrt(Math.max(radius ** 2 - c ** 2, 0));
  const place = l ?? Math.sqrt(Math.max(radius ** 2 - h ** 2, 0));
  const isInside = Math.abs(place) < c && Math.abs(height) < h;
  const fits = Math.abs(Math.hypot(h, place) - radius) <= 1e-9 * radius;
  if (!isInside || !fits) return perpendicularChordAngles("", one, two);
  return [
    [Math.atan2(height, -c), Math.atan2(height, c)],
    [Math.atan2(h, place), Math.atan2(-h, place)],
  ];
}

/** In radii: of chords that nothing is said of, and of the longer one where the radius isn't told. */
const USUAL = [1.7, 1.2] as const;

/** "hai dây song song AB và CD nằm cùng phía đối với O", "tâm O không nằm giữa hai dây" */
const BESIDE_CENTRE = phrase`(?:cùng|về một) (?:một )?phía (?:(?:của|đối với|so với|với) )?(?:tâm(?!\p{L})|(?:điểm )?[A-Z](?![\p{L}\d]))|(?:tâm|O) (?:không (?:nằm )?(?:ở )?giữa|nằm ngoài [^.;]{0,30}giữa) (?:hai|2) dây`;

/** Both chords lie level, the first above the centre and the second below it, or above it as well. */
export function parallelChordAngles(
  problem: string,
  one: string,
  two: string,
  circle = "",
): readonly [Pair, Pair] {
  const chords = [one, two];
  const lengths = chords.map((chord) => lengthOf(chord, problem));
  const longest = Math.max(...lengths.map((length) => length ?? 0));
  const halves = chords.map((chord, i) => {
    const length = lengths[i];
    const inRadii =
      lengthInRadii(chord, circle, problem) ?? (length ? (USUAL[0] * length) / longest : USUAL[i]!);
    return Math.asin(Math.min(1, inRadii / 2));
  });
  const [above = 0, below = 0] = halves;
  const up = Math.PI / 2;
  return [
    [up + above, up - above],
    BESIDE_CENTRE.test(problem) ? [up + below, up - below] : [-up - below, below - up],
  ];
}

/** Their lines meet on the right of the circle, beyond their second ends. */
export const CONVERGING_CHORD_ANGLES: readonly [Pair, Pair] = [
  [2.4, 0.25],
  [-2.15, -0.45],
];
