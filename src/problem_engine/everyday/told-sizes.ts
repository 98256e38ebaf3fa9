/** Lengths of everyday things in one unit, and the sentences in which they are told. */
import { MILLIMETRES, parseDecimal } from "../text/lengths";
import { sayDecimal } from "../text/proportions";

/** Questions without a number tell nothing; "Tính thể tích của lều, biết lều dài 5 m" does. */
const ASKS = /^(?:Hỏi|Tính|Tìm|Hãy|So sánh)|\?|bao nhiêu/u;
export const sentencesTelling = (text: string): readonly string[] =>
  text.split(/(?<=[.?!])\s+/u).filter((sentence) => /\d/u.test(sentence) || !ASKS.test(sentence));

export const countNumbers = (text: string): number => text.match(/\d+(?:,\d+)?/gu)?.length ?? 0;

/** "3,5" and "cm" are 0.035; without a unit the number stays as it is. */
export const inMetres = (number: string, unit: string): number =>
  (parseDecimal(number) * (MILLIMETRES.get(unit) ?? 1000)) / 1000;

export const sayMetres = (size: number): string => `${sayDecimal(size)} m`;
