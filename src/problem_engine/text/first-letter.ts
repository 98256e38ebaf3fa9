/** A phrase that becomes the beginning of a sentence, or stops being it. */
export const capitalized = (text: string): string => text.charAt(0).toLocaleUpperCase("vi") + text.slice(1);
export const uncapitalized = (text: string): string => text.charAt(0).toLocaleLowerCase("vi") + text.slice(1);
