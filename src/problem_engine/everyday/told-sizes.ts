/** Lengths of everyday things in one unit, and the sentences in which they are told. */

/** Questions without a number tell nothing; "Tính thể tích của lều, biết lều dài 5 m" does. */
const ASKS = /^(?:Hỏi|Tính|Tìm|Hãy|So sánh)|\?|bao nhiêu/u;
export const sentencesTelling = (text: string): readonly string[] =>
  text.split(/(?<=[.?!])\s+/u).filter((sentence) => /\d/u.test(sentence) || !ASKS.test(sentence));

const METRES = new Map([
  ["mm", 0.001],
  ["cm", 0.01],
  ["dm", 0.1],
]);
/** "3,5" and "cm" are 0.035; without a unit the number stays as it is. */
export const inMetres = (number: string, unit: string): number =>
  Number(number.replace(",", ".")) * (METRES.get(unit) ?? 1);

export const sayMetres = (size: number): string => `${String(Number(size.toFixed(4))).replace(".", ",")} m`;
