/** Lengths of everyday things, and the part of a statement that tells them. */

/** "3,5 cm", and no area or speed */
export const SIZE = "\\d+(?:[.,]\\d+)?~(?:km|m|dm|cm|mm|mét)(?![\\p{L}/²])";

const CHOICES = /\s(?:A\.(?=.{1,80}\sB\..{1,80}\sC\..{1,80}\sD\.)|a\)(?=.*\sb\)))\s/su;
/** Without the answers to choose from */
export function storyOf(text: string): string {
  const cut = text.search(CHOICES);
  return cut < 0 ? text : text.slice(0, cut);
}

export const countNumbers = (text: string): number => text.match(/\d+(?:,\d+)?/gu)?.length ?? 0;
