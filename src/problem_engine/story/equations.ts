/**
 * The equations of a statement in coordinates.
 *
 * A formula is a run of numbers, signs and single letters. It may hold several equations: "x = 1 + 2t; y = 3 - t".
 */
import { convertLatexToText } from "../front/marks/latex";
import { repairGeoTextPlus, withPlainSigns } from "../front/marks/plain-signs";
import { all, before, named, phrase } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { type Polynomial, plus, readPolynomial } from "./polynomial";

const LETTERS = "[a-z]'?(?:~(?:,|và)~[a-z]'?){0,3}";
const PARAMETERS = "(?:∈~[Rℝ]|là (?:các )?tham số(?: thực)?)";

const VALUE = "-?~\\d{1,5}(?:[./]\\d{1,5})?";
export const PLAIN_FORMULAS: readonly Repair[] = [
  repair(
    "x_A = -2, y_A = 0 → A(-2; 0)",
    phrase`
      (?<!\p{L})x_?${named("name", "[A-Z]\\d?")}~=~${named("x", VALUE)}~(?:[,;]|và)~y_?\k<name>~=~${named("y", VALUE)}
        (?:~(?:[,;]|và)~z_?\k<name>~=~${named("z", VALUE)})?
    `,
    ({ name, x, y, z }) => `${name}(${x}; ${y}${z && `; ${z}`})`,
  ),
  repair("x² → x^2", phrase`~(?:²|\^~2)`, "^2"),
  repair("x³ → x^3", phrase`³`, "^3"),
  repair(
    "a) d cắt Ox tại A. b) Với m = 1. 2) Vẽ d → d cắt Ox tại A. Với m = 1. Vẽ d",
    phrase`(?<=^~|[.;:?!\n]~)(?<!\([^()]{1,20})(?:[a-h]|\d|i{1,3}|iv)\) `,
  ),
  repair(
    "elip (E) có phương trình chính tắc x^2/a^2 + y^2/b^2 = 1 (a > b > 0) đi qua M → elip (E) đi qua M",
    phrase`
      (?:~(?:có )?(?:phương trình )?(?:chính tắc )?(?:dạng )?:?)~x\^2/a\^2~[-+]~y\^2/b\^2~=~1
        (?:~,?~(?:với~)?\(?~(?:với~)?a~>~(?:b~>~)?0(?:~,~b~>~0)?~\)?)?
    `,
  ),
  repair(
    "z = t (t ∈ R), y = mx + 3 (m, n là các tham số) → z = t, y = mx + 3",
    phrase`~(?:\(~(?:với )?${LETTERS}~${PARAMETERS}~\)|,?~(?:với |trong đó )?${LETTERS}~${PARAMETERS}(?=~(?:[.;,]|$)))`,
  ),
  repair(
    "y = 2x (x, y tính bằng mét, x ≥ 0) → y = 2x",
    phrase`~\(~(?:với |trong đó )?[xyzt](?:~(?:,|và)~[xyzt]){0,2}~(?:[≥≤<>∈]|(?:được )?(?:tính|đo|là|theo)(?!\p{L}))[^()]{0,60}\)`,
  ),
  repair(
    "A(xA; yA) → A",
    phrase`(?<=[A-Z]['\d]?~)\(~x_?[A-Z]['\d]?~[;,]~y_?[A-Z]['\d]?(?:~[;,]~z_?[A-Z]['\d]?)?~\)`,
  ),
  // As recognition reads a photo
  repair(
    "(x - 12 + (y - 12 = 4 → (x - 1)^2 + (y - 1)^2 = 4",
    phrase`\(~${named("letter", "[xyz]")}~${named("sign", "[-+]")}~${named("number", "\\d+")}2(?=~[-+=])`,
    ({ letter, sign, number }) => `(${letter} ${sign} ${number})^2`,
  ),
  repair(
    "x2 + y2 = 4, (x - 1)2 = y, y = 2x2 → x^2 + y^2 = 4, (x - 1)^2 = y, y = 2x^2",
    phrase`(?<=(?<!\p{L})[xyz]|\([xyz][^()]{1,9}\))(?<![xyz]1(?!\d)[^]{0,80})2(?=~[-+=/]|(?<=y~=~[-\da/]{0,5}x2)(?!\d))`,
    "^2",
  ),
  repair("tâm 1(1; -2) → tâm I(1; -2)", phrase`(?<=(?:tâm|điểm) )1(?=~\()`, "I"),
  repair(
    "y = ±2x → y = 2x, y = -2x",
    phrase`y~=~±~${named("rest", "[^;.,±]{1,20}?x")}(?!\p{L})`,
    ({ rest }) => `y = ${rest}, y = -${rest}`,
  ),
  repair("y = ax (a ≠ 0) → y = ax", phrase`~,?~\(?~(?:với )?[a-z]~(?:≠|khác)~-?\d+(?!\d)~\)?`),
  repair("y = f(x) = x → y = x", phrase`(?<!\p{L})(?:y~=~)?[fg]\(x\)(?=~=)`, "y"),
  repair("y = 2 - t và z = 3 → y = 2 - t, z = 3", phrase`(?<==[^=.;:]{0,20}[^=.;:)]) và(?= [yz]~=)`, ","),
  repair(
    "½x → (1/2)x",
    phrase`${named("share", "[½¼¾⅓⅔]")}`,
    ({ share }) => `(${share.normalize("NFKC").replace("⁄", "/")})`,
  ),
  repair("2.x → 2x", phrase`(?<=\d)(?:\.|~·~)(?=[xyz](?!\p{L}))`),
];

const withPlainFormulas = (text: string): string =>
  applyRepairs(convertLatexToText(text.normalize("NFC")).trim(), PLAIN_FORMULAS);

/** The statement with plain signs for its LaTeX. */
export const coordinateStatement = (text: string): string => withPlainFormulas(repairGeoTextPlus(text));

/** The same for a sentence that every reader has the words of already. */
export const coordinateSentence = (text: string): string => withPlainFormulas(withPlainSigns(text));

export interface Equation {
  /** A canonical equation of a line in space has three. Nothing for a side that is no sum. */
  readonly sides: readonly (Polynomial | undefined)[];
}

/** Letters of the coordinates and of a parameter; a factor may stand before x: "mx". */
const LETTER = "(?<!\\p{L})(?:[abckmnp]?[xyz](?!\\d)|[tskmnuv]|(?<=[-+]\\s?)[abc])'?(?!\\p{L})";
const SYMBOL = `(?:[-\\d+*/^=(),;{}√]|[.](?=\\d)|${LETTER}|\\s)`;
const FORMULA = phrase`
  ${named("lead", "(?: có)?(?: phương trình(?: (?:chính tắc|tham số|tổng quát|đường thẳng|đường tròn|là)){0,3})?~:?")}
    (?<!\p{L}\d?)${named("formula", `${SYMBOL}{3,200}`)}
`;
/** A formula that goes on from letters which are no label was cut out of a longer one: "ax" of "ax + y = 0". */
const CUT = /(?<!\p{L})[a-z]{1,2}\s*$/u;
/** "hoành độ x = 3" tells of a point. */
const COORDINATE = /độ(?: bằng| là)?\s*$/u;

interface Formula {
  readonly at: number;
  readonly end: number;
  readonly lead: string;
  readonly formula: string;
}

const formulasIn = (text: string): Formula[] =>
  all(FORMULA, text).filter(
    ({ at, lead, formula }) =>
      /[xyz]/.test(formula) &&
      formula.includes("=") &&
      !COORDINATE.test(before(text, at)) &&
      !(/^\s*[-+*/^]/.test(formula) && !lead.trim() && CUT.test(before(text, at))),
  );

/** Also where rows stood: "x = 1 + t y = 2 - t z = 3". */
const BETWEEN_EQUATIONS = /[;{}]|,(?!\d)|(?<==[^=]{0,40}[^\s=+*/(-])\s+(?=[xyz]\s*=)/;

const equationsIn = (formula: string): Equation[] =>
  formula.split(BETWEEN_EQUATIONS).flatMap((equation) => {
    const sides = balanced(equation).split("=");
    return sides.length > 1 ? [{ sides: sides.map(readPolynomial) }] : [];
  });

interface LocatedFormula {
  /** Without the signs around it that belong to the sentence. */
  readonly at: number;
  readonly end: number;
  readonly equations: readonly Equation[];
}

/** "x² + y² = 4, x_A > 0": the x no longer belongs to the equation. */
const TAIL = /[,;](?!\d)[^=,;]*$/;

/** The formulas of a text that holds no coordinates of points, without the names that the sentence gives them. */
export const locateFormulas = (text: string): LocatedFormula[] =>
  formulasIn(text).map(({ at, lead, formula }) => {
    const core = balanced(formula.replace(TAIL, "").replace(/^[\s,;)]+|[\s.,;(]+$/g, ""));
    const start = at + lead.length + formula.indexOf(core);
    return { at: start, end: start + core.length, equations: equationsIn(formula) };
  });

/** Without the brackets at its ends that belong to the sentence around it. */
function balanced(equation: string): string {
  const text = equation.trim();
  const surplus = (text.match(/\(/g)?.length ?? 0) - (text.match(/\)/g)?.length ?? 0);
  if (surplus > 0 && text.endsWith("(")) return balanced(text.slice(0, -1));
  if (surplus > 0 && text.startsWith("(")) return balanced(text.slice(1));
  if (surplus < 0 && text.startsWith(")")) return balanced(text.slice(1));
  return surplus < 0 && text.endsWith(")") ? balanced(text.slice(0, -1)) : text;
}

/** Left side minus right side. */
export function differenceOf({ sides: [left, right, ...more] }: Equation): Polynomial | undefined {
  return left && right && more.length === 0 ? plus(left, right, -1) : undefined;
}

/** What "x = 1 + 2t; y = 3 - t" tells of each coordinate; nothing when one of them is missing. */
export function coordinatesFrom(equations: readonly Equation[], letters: string): Polynomial[] | undefined {
  const told = [...letters].flatMap((letter, i) => {
    const [left, right, ...more] = equations[i]?.sides ?? [];
    const isCoordinate = left?.size === 1 && left.get(letter) === 1 && more.length === 0;
    return isCoordinate && right ? [right] : [];
  });
  return told.length === letters.length ? told : undefined;
}
