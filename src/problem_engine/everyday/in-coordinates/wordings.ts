/** Stories with coordinates, in the words of geometry: each file tells what its rows are for. */
import type { Repair } from "../../text/repair";
import { BESIDE_NAMES } from "./beside-names";
import { EXTREMES } from "./extremes";
import { SAID_AGAIN } from "./said-again";
import { SET_UP } from "./set-up";

/** In this order: a row may read what another one has written. */
export const EVERYDAY_WORDINGS: readonly Repair[] = [...SAID_AGAIN, ...SET_UP, ...EXTREMES, ...BESIDE_NAMES];
