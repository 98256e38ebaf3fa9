/**
 * The equations of a statement in coordinates, and what is left of the text without them.
 *
 * A formula is a run of numbers, signs and single letters. It may hold several equations: "x = 1 + 2t; y = 3 - t".
 */
import { cutAnswerTail } from "../front/answer-tails";
import { repairGeoTextPlus } from "../front/plain-signs";
import { cleanOxyzLatex } from "../space_figure/oxyz-reader";
import { all, before, first, named, phrase, rewrite } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { LABEL, START } from "../text/say";
import { type Polynomial, plus, readPolynomial } from "./polynomial";

const PLAIN_FORMULAS: readonly Repair[] = [
  // As recognition reads a photo
  repair(
    "(x - 12 + (y - 12 = 4 → (x - 1)^2 + (y - 1)^2 = 4",
    phrase`\(~${named("letter", "[xyz]")}~${named("sign", "[-+]")}~${named("number", "\\d+")}2(?=~[-+=])`,
    ({ letter, sign, number }) => `(${letter} ${sign} ${number})^2`,
  ),
  repair(
    "x2 + y2 = 4, (x - 1)2 → x^2 + y^2 = 4, (x - 1)^2",
    phrase`(?<=(?<!\p{L})[xyz]|\([xyz][^()]{1,9}\))2(?=~[-+=/])`,
    "^2",
  ),
  repair("tâm 1(1; -2) → tâm I(1; -2)", phrase`(?<=(?:tâm|điểm) )1(?=~\()`, "I"),
  repair("z = t (t ∈ R) → z = t", phrase`~,?~\(?~(?:với )?t'?~∈~[Rℝ]~\)?`, ""),
  repair("d₁ → d1", phrase`[₀-₉]`, ({ text }) => text.normalize("NFKC")),
  repair("y = f(x) = x → y = x", phrase`(?<!\p{L})(?:y~=~)?[fg]\(x\)(?=~=)`, "y"),
  repair("2.x → 2x", phrase`(?<=\d)(?:\.|~·~)(?=[xyz](?!\p{L}))`, ""),
];

/** The statement with plain signs for its LaTeX and without answer choices, which hold equations of their own. */
export const coordinateStatement = (text: string): string =>
  applyRepairs(cutAnswerTail(cleanOxyzLatex(repairGeoTextPlus(text))), PLAIN_FORMULAS);

export interface Equation {
  /** What stands before it: "d1", "(P)", "AB", or nothing. */
  readonly label: string;
  /** The text calls it a line: "đường thẳng x = 2". */
  readonly isLine: boolean;
  /** Its sides; a canonical equation of a line in space has three. Nothing for a side that is no sum. */
  readonly sides: readonly (Polynomial | undefined)[];
  /** The formula that it stands in. */
  readonly formula: number;
}

/** Letters of the coordinates and of a parameter; a factor may stand before x: "mx". */
const LETTER = "(?<!\\p{L})(?:[kmn]?[xyz]|[tskmnu])'?(?!\\p{L})";
const SYMBOL = `(?:[-\\d+*/^=(),;{}√]|[.](?=\\d)|${LETTER}|\\s)`;
const FORMULA = phrase`${named("lead", "(?: có)?(?: phương trình(?: (?:chính tắc|tham số|tổng quát|đường thẳng|đường tròn|là)){0,3})?~:?")}${named("formula", `${SYMBOL}{3,200}`)}`;
/** A formula that goes on from letters which are no label was cut out of a longer one: "ax" of "ax + y = 0". */
const CUT = /(?<!\p{L})[a-z]{1,2}\s*$/u;
/** "hoành độ x = 3" tells of a point. */
const COORDINATE = /độ(?: bằng| là)?\s*$/u;

const EQUATION_LABEL = phrase`(?<![\p{L}\d'])\(?${named("label", "[dΔ∆δ]\\d?'?|[a-z]\\d?'?|(?:[A-Z]['\\d]?){1,2}|[α-ω]")}\)?~$`;

/** "(1; 2)" of "A(1; 2)" or "A = (1; 2)" */
const COORDINATES = phrase`(?<=${START}${LABEL})~=?~\([-+\d.,;/\s√]{1,40}[;,][-+\d.,;/\s√]{1,40}\)`;
const withoutCoordinates = (text: string): string => rewrite(text, COORDINATES, () => "");

const LINE_WORD = /đường thẳng\s*$/iu;

// "y = 2x + 3 (d1)", "hàm số y = 2x + 3 có đồ thị là đường thẳng (d)"
const LABEL_BEHIND = phrase`^~(?:có đồ thị (?:là )?(?:đường thẳng |parabol )?)?\(${named("label", "[dΔ∆]\\d?'?|[A-Z]")}\)|^~có đồ thị (?:là )?(?:đường thẳng |parabol )?${named("label", "[dΔ∆]\\d?'?")}(?![\p{L}\d'])`;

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

export function readEquations(statement: string): Equation[] {
  const text = withoutCoordinates(statement);
  return formulasIn(text).flatMap(({ at, end, formula }, index) => {
    const lead = before(text, at);
    const behind = end - (/[\s(]*$/.exec(formula)?.[0].length ?? 0);
    const told = first(EQUATION_LABEL, lead) ?? first(LABEL_BEHIND, text.slice(behind, behind + 60));
    const label = told?.label.replace("∆", "Δ") ?? "";
    return equationsIn(formula, index, LINE_WORD.test(lead), label);
  });
}

const equationsIn = (formula: string, index: number, isLine: boolean, label: string): Equation[] =>
  formula.split(/[;{}]|,(?!\d)/).flatMap((equation, i) => {
    const sides = balanced(equation).split("=");
    return sides.length > 1
      ? [{ label: i === 0 ? label : "", isLine, sides: sides.map(readPolynomial), formula: index }]
      : [];
  });

export interface LocatedFormula {
  /** Without the signs around it that belong to the sentence. */
  readonly at: number;
  readonly end: number;
  readonly equations: readonly Equation[];
}

/** The formulas of a text that holds no coordinates of points, without the names that the sentence gives them. */
export const locateFormulas = (text: string): LocatedFormula[] =>
  formulasIn(text).map(({ at, lead, formula }, index) => {
    const core = balanced(formula.replace(/^[\s,;)]+|[\s.,;(]+$/g, ""));
    const start = at + lead.length + formula.indexOf(core);
    return {
      at: start,
      end: start + core.length,
      equations: equationsIn(formula, index, LINE_WORD.test(before(text, at)), ""),
    };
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

/** One coordinate of a line with a parameter: start + step·t. */
export interface Parameters {
  readonly start: number;
  readonly step: number;
}

/** "x = 1 + 2t; y = 3 - t" from this equation on; nothing when one of the coordinates is missing. */
export function parametersFrom(
  equations: readonly Equation[],
  from: number,
  letters: string,
): Parameters[] | undefined {
  const sides = [...letters].flatMap((letter, i) => {
    const { formula, sides: [left, right, ...more] = [] } = equations[from + i] ?? {};
    const isCoordinate = left?.size === 1 && left.get(letter) === 1 && more.length === 0;
    const isKnown = right && [...right.keys()].every((key) => key === "" || key === "t");
    if (formula !== equations[from]?.formula || !isCoordinate || !isKnown) return [];
    return [{ start: right.get("") ?? 0, step: right.get("t") ?? 0 }];
  });
  return sides.length === letters.length ? sides : undefined;
}

/** "d: x + y = 1 cắt (C): x^2 + y^2 = 4 tại A(1; 2)" → "d cắt (C) tại A", so that a phrase runs through. */
export function proseOf(text: string): string {
  const told = withoutCoordinates(text);
  const formulas = formulasIn(told);
  return formulas.reduceRight((prose, { at, end, formula }) => {
    const [opening = ""] = /^[\s)]*/.exec(formula) ?? [];
    const [closing = ""] = /[\s.,;(]*$/.exec(formula) ?? [];
    return prose.slice(0, at) + opening.trim() + closing + prose.slice(end);
  }, told);
}
