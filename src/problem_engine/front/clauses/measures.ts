/** How statements write angles, and a length that goes on with what stands before it. */
import { next, phrase } from "../../text/phrase";

/** "60°", "45 độ", "2π/3" */
export const ANGLE_VALUE_PATTERN =
  "(?:\\d{1,3}(?:[.,]\\d{1,9})?~(?:[°◦]|độ|o(?![\\p{L}\\d]))|[1-57]?~π~/~(?:12|[2346])(?![\\p{L}\\d]))";

const EQUALS = phrase`~(?:=|bằng(?!\p{L})|là (?=\d))`;

/** Where other words have come between an edge and its length the edge is named once more: "SA ⊥ (ABC)" + ", SA" + " = 2a". */
export const againBeforeLength = (edge: string, text: string, end: number): string =>
  next(EQUALS, text, end) ? `, ${edge}` : "";
