import { phrase } from "../text/phrase";

type Pair = readonly [number, number];
type TwoChords = readonly [Pair, Pair];

/** The first chord lies level above the centre, the second upright on the right of it. */
export const PERPENDICULAR_CHORD_ANGLES: TwoChords = [
  [2.55, 0.59],
  [0.98, -0.98],
];

/** "hai dây song song AB và CD nằm cùng phía đối với O", "tâm O không nằm giữa hai dây" */
const BESIDE_CENTRE = phrase`(?:cùng|về một) (?:một )?phía (?:(?:của|đối với|so với|với) )?(?:tâm(?!\p{L})|(?:điểm )?[A-Z](?![\p{L}\d]))|(?:tâm|O) (?:không (?:nằm )?(?:ở )?giữa|nằm ngoài [^.;]{0,30}giữa) (?:hai|2) dây`;

/** Both chords lie level, the first above the centre and the second below it, or above it as well. */
export const parallelChordAngles = (problem: string): TwoChords => [
  [2.58, 0.56],
  BESIDE_CENTRE.test(problem) ? [2.21, 0.93] : [-2.21, -0.93],
];

/** Their lines meet on the right of the circle, beyond their second ends. */
export const CONVERGING_CHORD_ANGLES: TwoChords = [
  [2.4, 0.25],
  [-2.15, -0.45],
];
