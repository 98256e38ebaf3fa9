/** A phrase that becomes the beginning of a sentence, or stops being it. */
export const capitalized = (text: string): string =>
  LINE.test(text) ? text : text.charAt(0).toLocaleUpperCase("vi") + text.slice(1);
export const uncapitalized = (text: string): string =>
  POINTS.test(text) ? text : text.charAt(0).toLocaleLowerCase("vi") + text.slice(1);

/** "d1 và d2 cắt nhau", "AB và CD": names stay as they are. */
const LINE = /^[a-z]['′\d]?(?!\p{L})/u;
const POINTS = /^[A-Z]['′\d]?(?:[A-Z]|(?!\p{L}))/u;
