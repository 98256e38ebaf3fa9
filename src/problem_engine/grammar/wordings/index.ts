/** Many ways of saying one thing, in the one way that the grammar knows. */
import type { Repair } from "../../text/repair";
import { ALONG_AXES } from "./axes";
import { ROUND_THINGS } from "./circles";
import { CORNERS_NAMED } from "./corners";
import { IMAGES } from "./images";
import { NEAREST } from "./nearest";
import { ON_SIDES } from "./sides";
import { SMALL_WORDS } from "./small-words";

/** For every kind of figure, though most of them were first heard of points in coordinates */
export const USUAL_WORDINGS: readonly Repair[] = [
  ...CORNERS_NAMED,
  ...SMALL_WORDS,
  ...ROUND_THINGS,
  ...ALONG_AXES,
  ...IMAGES,
  // "Điểm của đường tròn gần A nhất là M": which point that is comes first.
  ...ON_SIDES,
  ...NEAREST,
];
