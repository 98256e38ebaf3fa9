/**
 * Books say one thing about a circle in many ways. These rows put the rarer ways into the words that the rules read; they run
 * last, when every circle stands in brackets.
 */
import { ASKED } from "./circles/asked";
import { CHORDS } from "./circles/chords";
import { CUTS } from "./circles/cuts";
import { NAMES } from "./circles/names";
import { PAIRS } from "./circles/pairs";
import { PLAIN } from "./circles/plain-words";
import { ARCS, POINTS } from "./circles/points";
import { PROVED_CENTRES } from "./circles/proved-centres";
import { TANGENTS } from "./circles/tangents";
import { UNNAMED } from "./circles/unnamed";

export const CIRCLE_WORDINGS = [
  ...PROVED_CENTRES,
  ...PLAIN,
  ...NAMES,
  ...PAIRS,
  ...ASKED,
  ...POINTS,
  ...UNNAMED,
  ...ARCS,
  ...CHORDS,
  ...CUTS,
  ...TANGENTS,
];
