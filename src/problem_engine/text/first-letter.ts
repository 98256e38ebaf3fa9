/** A phrase that becomes the beginning of a sentence, or stops being it. */
export const capitalized = (text: string): string =>
  LINE.test(text) ? text : text.charAt(0).toLocaleUpperCase("vi") + text.slice(1);
export const uncapitalized = (text: string): string => text.charAt(0).toLocaleLowerCase("vi") + text.slice(1);

/** "d1 và d2 cắt nhau": a name stays as it is. */
const LINE = /^[a-z]['′\d]?(?!\p{L})/u;
