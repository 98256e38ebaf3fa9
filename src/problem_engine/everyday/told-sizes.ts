/** Lengths of everyday things in one unit, and the part of a statement that tells them. */
import { MILLIMETRES, parseDecimal } from "../text/lengths";
import { sayDecimal } from "../text/proportions";

/** "3,5 cm", and no area or speed */
export const SIZE = "\\d+(?:[.,]\\d+)?~(?:km|m|dm|cm|mm|mét)(?![\\p{L}/²])";

const CHOICES = /\s(?:A\.(?=.{1,80}\sB\..{1,80}\sC\..{1,80}\sD\.)|a\)(?=.*\sb\)))\s/su;
/** Without the answers to choose from */
export function storyOf(text: string): string {
  const cut = text.search(CHOICES);
  return cut < 0 ? text : text.slice(0, cut);
}

/** Questions without a number tell nothing; "Tính thể tích của lều, biết lều dài 5 m" does. */
const ASKS = /^(?:Hỏi|Tính|Tìm|Hãy|So sánh)|\?|bao nhiêu/u;
export const sentencesTelling = (text: string): readonly string[] =>
  text.split(/(?<=[.?!])\s+/u).filter((sentence) => /\d/u.test(sentence) || !ASKS.test(sentence));

export const countNumbers = (text: string): number => text.match(/\d+(?:,\d+)?/gu)?.length ?? 0;

/** "3,5" and "cm" are 0.035; without a unit the number stays as it is. */
export const inMetres = (number: string, unit: string): number =>
  (parseDecimal(number) * (MILLIMETRES.get(unit) ?? 1000)) / 1000;

export const sayMetres = (size: number): string => `${sayDecimal(size)} m`;
