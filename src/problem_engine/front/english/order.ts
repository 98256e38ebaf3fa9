/** All rows that put English in other words and in another order, in theirs: each counts on what those above it have put. */
import { onOneLine } from "../../text/phrase";
import { AMOUNTS } from "./rows/amounts";
import { ANGLES } from "./rows/angles";
import { ASIDES } from "./rows/asides";
import { CALLED } from "./rows/called";
import { CIRCLES } from "./rows/circles";
import { CLAIMS } from "./rows/claims";
import { DEEDS } from "./rows/deeds";
import { DIVIDED } from "./rows/divided";
import { FIGURES } from "./rows/figures";
import { AT_FIRST } from "./rows/first";
import { FOLDS } from "./rows/folds";
import { JOURNEYS } from "./rows/journeys";
import { LINES } from "./rows/lines";
import { LOCI } from "./rows/loci";
import { NAMES_TOLD } from "./rows/names";
import { ON_PAPER } from "./rows/on-paper";
import { PARALLELS } from "./rows/parallels";
import { PRONOUNS } from "./rows/pronouns";
import { ROUNDS } from "./rows/rounds";
import type { Row } from "./rows/row";
import { SEEN } from "./rows/seen";
import { SENTENCES } from "./rows/sentences";
import { SIDES } from "./rows/sides";
import { SIZES_TOLD } from "./rows/sizes";
import { TANGENTS } from "./rows/tangents";
import { IN_WORDS } from "./rows/theorems";
import { UNNAMED } from "./rows/unnamed";

const ROWS: readonly Row[] = [
  ...ON_PAPER,
  ...ASIDES,
  ...CLAIMS,
  ...PRONOUNS,
  ...ROUNDS,
  ...SENTENCES,
  ...SIDES,
  ...IN_WORDS,
  ...CALLED,
  ...AT_FIRST,
  // By what they speak of
  ...FOLDS,
  ...LOCI,
  ...SEEN,
  ...JOURNEYS,
  ...UNNAMED,
  ...FIGURES,
  ...ANGLES,
  ...PARALLELS,
  ...DIVIDED,
  ...LINES,
  ...CIRCLES,
  ...TANGENTS,
  ...SIZES_TOLD,
  // In any sentence
  ...NAMES_TOLD,
  ...AMOUNTS,
  ...DEEDS,
];

/** Long patterns stand on several lines there. */
export const ORDER: readonly Row[] = ROWS.map(([example, english, ordered]) => [
  example,
  onOneLine(english),
  ordered,
]);
