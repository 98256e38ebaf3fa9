/** Words that tables of wordings for solids share. */
import { END, LABEL, listOf } from "../text/say";

export const [NAMES, SIDES] = [listOf(`${LABEL}${END}`), listOf(`${LABEL}${LABEL}${END}`)];

export const SIZED_LINE = `${LABEL}${LABEL}${END}(?: ?= ?[^.;,=A-Z]{1,9}?)?`;
