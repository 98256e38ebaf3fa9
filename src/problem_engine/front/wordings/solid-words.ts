/** Words that the tables of wordings for solids share. */
import { NAME_END, POINT } from "../../text/labels";

export const PAIR = `${POINT()}${POINT()}`;

export const FACE = `(?:${POINT()}){3,6}${NAME_END}`;
