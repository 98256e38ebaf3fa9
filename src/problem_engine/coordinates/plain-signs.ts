/** The signs in which statements with coordinates are written, made plain. */
import { convertLatexToText } from "../front/marks/latex";
import { either, named, phrase } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";

const ROOT = "\\d{0,4}√\\d{1,6}";
const DECIMAL = "\\d{1,6}(?:\\.\\d{1,6})?";
/** Roots are read as decimals, finer than a figure is written. */
const decimal = (value: number): string => String(Number(value.toFixed(6)));

export const OXYZ_REPAIRS: readonly Repair[] = [
  repair("{(x-1)}^{2} → (x-1)^2", phrase`[{}]`),
  repair("x² → x^2", phrase`~(?:²|\^~2)`, "^2"),
  repair(
    "= 5^2 → = 25",
    phrase`(?<==\s?)${named("root", "\\d{1,6}")}\^2`,
    ({ root }) => `${Number(root) ** 2}`,
  ),
  repair(
    "(√3)/2 → √3/2",
    phrase`(?<![\p{L}'])\(${named("root", `-?${ROOT}`)}\)(?=/)|(?<=/)\(${named("root", ROOT)}\)`,
    ({ root }) => root,
  ),
  repair(
    "(2√3; -√(2)/2; 1/√2) → (3.464102; -1.414214/2; 1/1.414214)",
    phrase`(?<![\d.])${named("times", "\\d{1,4}")}?√${either(named("of", "\\d{1,6}"), `\\(${named("of", "\\d{1,6}")}\\)`)}(?!\d|\.\d)`,
    ({ times, of }) => decimal(Number(times || 1) * Math.sqrt(Number(of))),
  ),
  repair(
    "(1 + 1.414214; 0; 2 - 0.5) → (2.414214; 0; 1.5)",
    phrase`(?<=[(;]\s?)${named("one", `-?${DECIMAL}`)}~${named("sign", "[+-]")}~${named("other", DECIMAL)}(?=\s?;|(?<=;[^;()]{1,30})\s?\))`,
    ({ one, sign, other }) => decimal(Number(one) + Number(sign + other)),
  ),
  repair("x³ → x^3", phrase`³`, "^3"),
  repair("2·x → 2x", phrase`(?<=\d)~[·*]~(?=[a-z])`),
];

/** The statement on one line, with plain signs for its LaTeX. */
export const cleanOxyzLatex = (text: string): string =>
  applyRepairs(convertLatexToText(text.normalize("NFC")), OXYZ_REPAIRS).trim();
