/** What is told of positions on a way, as it is told of points on a line. */
import type { Repair } from "../../text/repair";
import { BESIDE_NAMES } from "./beside-names";
import { EXTREMES } from "./extremes";
import { SAID_AGAIN } from "./said-again";
import { SET_UP } from "./set-up";

/** In this order: a row may read what another one has written. */
export const EVERYDAY_WORDINGS: readonly Repair[] = [...SAID_AGAIN, ...SET_UP, ...EXTREMES, ...BESIDE_NAMES];
