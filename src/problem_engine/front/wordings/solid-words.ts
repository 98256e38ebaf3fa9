/** Words that the tables of wordings for solids share. */
import { NAME_END, POINT } from "../../text/labels";
import { phrase } from "../../text/phrase";

export const PAIR = `${POINT()}${POINT()}`;

export const FACE = `(?:${POINT()}){3,6}${NAME_END}`;

/** "S.ABCD", "ABC.A'B'C'" */
export const DOTTED_NAME = phrase`(?<![\p{L}'.])(?:${POINT()}){1,6}\.${FACE}`;
