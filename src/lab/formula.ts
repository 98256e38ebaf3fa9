/** Chemical formulas as they are typed and as they are written: H2SO4 and H₂SO₄, SO4^2- and SO₄²⁻. */
const SUPS = new Map(Array.from("0123456789+-", (sign, i) => [sign, "⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻"[i]!]));
const SUBS = "₀₁₂₃₄₅₆₇₈₉";

export const chemify = (formula: string): string =>
  formula
    .replace(/\^(\d*[+-])/g, (_, charge: string) => Array.from(charge, (sign) => SUPS.get(sign)).join(""))
    .replace(/(?<=[A-Za-z)\]])\d+/g, (digits) => Array.from(digits, (digit) => SUBS[Number(digit)]).join(""));
