/**
 * Values as facts state them: "2a√3", "12 cm²", "r = 3", "60°". A value runs to the end of its fact, so it takes
 * whatever a formula may hold; a list with commas is one value too.
 */
import { named, next, phrase, WORD_END, WORD_START } from "../../text/phrase";
/** "60°", "45 độ", "2π/3" */
export const ANGLE_VALUE_PATTERN =
  "(?:\\d{1,3}(?:[.,]\\d{1,9})?~(?:[°◦]|độ|o(?![\\p{L}\\d]))|[1-57]?~π~/~(?:12|[2346])(?![\\p{L}\\d]))";

const EQUALS = phrase`~(?:${named("sign", "=|(?:bằng|gấp)(?!\\p{L})|là (?=\\d)")}|(?=\d[\d.,]*~[cd]?m(?!\p{L})))`;

/** Where other words have come between an edge and its length the edge is named once more: "SA ⊥ (ABC)" + ", SA" + " = 2a". */
export function againBeforeLength(edge: string, text: string, end: number): string {
  const found = next(EQUALS, text, end);
  return found ? `, ${edge}${found.sign ? "" : " ="}` : "";
}

/** "Chiều cao gấp đôi AB", but no "lần lượt" */
const SIZE_WORD = phrase`
  =
  |${WORD_START}(?:bằng|gấp|dài|lần(?! lượt)|nửa|phần|là(?= \d[\d,]*~(?:°|độ|[cd]m(?!\p{L}))))${WORD_END}
`;
/** Whether a clause may tell how large something is, though no word in it names a thing of geometry. */
export const tellsSize = (clause: string): boolean => SIZE_WORD.test(clause);
