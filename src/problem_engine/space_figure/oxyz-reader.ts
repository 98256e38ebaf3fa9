/**
 * Reads a statement of coordinate space: points and vectors by their coordinates, spheres, lines and planes by their
 * equations.
 *
 * The text is searched in passes, one for each form. What a pass has read is claimed, so that "(S): x² + y² + …" is no
 * plane and a point's coordinates are no vector. An equation is read whole or not at all: a piece of it is another object.
 */
import { cutAnswerTail } from "../front/answer-tails";
import { convertLatexToText } from "../front/latex";
import {
  overlapsAnySpan,
  parseCoordinateNumber,
  parseCoordinateTriple,
  parseSquaredTerm,
  splitTopLevelSum,
} from "../plane_model/figure-text";
import { all, anyCase, cap, either, named, type Phrase, phrase } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";

export type Triple = readonly [x: number, y: number, z: number];

export type OxyzStatement =
  | { readonly kind: "point"; readonly label: string; readonly coords: Triple }
  | { readonly kind: "vector"; readonly label: string; readonly coords: Triple }
  | { readonly kind: "sphere"; readonly label: string; readonly center: Triple; readonly radius: number }
  /** `dir` is of any length. */
  | { readonly kind: "line"; readonly label: string; readonly point: Triple; readonly dir: Triple }
  /** ax + by + cz + d = 0 */
  | {
      readonly kind: "plane";
      readonly label: string;
      readonly a: number;
      readonly b: number;
      readonly c: number;
      readonly d: number;
    };

const size = (v: Triple): number => Math.hypot(...v);

// ---------------------------------------------------------------------------------------------------------------
// Signs

const ROOT = "\\d{0,4}√\\d{1,6}";
const DECIMAL = "\\d{1,6}(?:\\.\\d{1,6})?";
/** Roots are read as decimals, finer than a figure is written. */
const decimal = (value: number): string => String(Number(value.toFixed(6)));

export const OXYZ_REPAIRS: readonly Repair[] = [
  repair("A′ → A'", phrase`[′’´‘]`, "'"),
  repair("{(x-1)}^{2} → (x-1)^2", phrase`[{}]`, ""),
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
  repair("–1 → -1", phrase`–`, "-"),
  repair("2·x → 2x", phrase`(?<=\d)~[·*]~(?=[a-z])`, ""),
  repair("A  B → A B", phrase` `, " "),
  repair(
    "A có tọa độ là (1; 2; 3) → A(1; 2; 3)",
    phrase`(?<=[\p{L}\d']) có t(?:ọa|oạ) độ(?: là)?~(?=\()`,
    "",
  ),
];

/** The statement on one line, with plain signs for its LaTeX. */
export const cleanOxyzLatex = (text: string): string =>
  applyRepairs(convertLatexToText(text.normalize("NFC")), OXYZ_REPAIRS).trim();

// ---------------------------------------------------------------------------------------------------------------
// Sums

export interface LinearTerms {
  readonly x: number;
  readonly y: number;
  readonly z: number;
  readonly c: number;
}

const TERM = /^(?<factor>[+-][^xyz]*)(?<letter>[xyz])(?:\/(?<over>[\d.]+))?$/i;

/** "2x - y + 3z/2 - 1"; null when anything else is in the text. */
export function parseLinearTerms(text: string): LinearTerms | null {
  const compact = text.replace(/\s+/g, "");
  const signed = /^[+-]/.test(compact) ? compact : `+${compact}`;
  const terms = signed.match(/[+-][^+-]+/g) ?? [];
  if (compact === "" || terms.join("") !== signed) return null;
  const sum = { x: 0, y: 0, z: 0, c: 0 };
  for (const term of terms) {
    const { factor = term, letter, over = "1" } = TERM.exec(term)?.groups ?? {};
    const divisor = parseCoordinateNumber(over);
    const value = parseCoordinateNumber(letter && factor.length === 1 ? `${factor}1` : factor) / divisor;
    if (!Number.isFinite(value) || Math.abs(divisor) < 1e-12) return null;
    sum[coordinateOf(letter)] += value;
  }
  return sum;
}

const coordinateOf = (letter: string | undefined): keyof LinearTerms => {
  const small = letter?.toLowerCase();
  return small === "x" || small === "y" || small === "z" ? small : "c";
};

// ---------------------------------------------------------------------------------------------------------------
// One statement

const LABEL = "[\\p{L}][\\p{L}\\d_']*";
const LABELLED_TRIPLE = new RegExp(
  `^(?:(?<plain>${LABEL})\\s*|(?<point>\\p{Lu}[\\p{L}\\d_']*)\\s*=\\s*|(?:vec\\s+)?(?<vector>\\p{Ll}[\\p{L}\\d_']*)\\s*=\\s*)\\((?<coords>[^()]*)\\)$`,
  "u",
);
const LABEL_PREFIX = new RegExp(`^(?:\\((?<bracketed>[^)]*)\\)\\s*:?|(?<plain>${LABEL})\\s*:)\\s*`, "u");

/** Reads "A(1; 2; 3)", "vec u = (1; 0; 2)", "(S): x^2 + …", "d: x = 1 + t; …" or "(P): x + y = 1". */
export function parseOxyzStatement(statement: string): OxyzStatement | null {
  const text = statement.trim();
  const triple = LABELLED_TRIPLE.exec(text)?.groups;
  const coords = triple && parseCoordinateTriple(triple.coords ?? "");
  if (triple && coords) {
    const { plain, point, vector } = triple;
    return { kind: vector ? "vector" : "point", label: plain ?? point ?? vector ?? "", coords };
  }
  const bodies = [withoutLabel(text), { label: undefined, body: text }];
  for (const { label, body } of bodies) {
    const read = readSphere(body) ?? readCanonicalLine(body) ?? readParametricLine(body) ?? readPlane(body);
    if (read) return { ...read, label: label ?? DEFAULT_LABELS[read.kind] };
  }
  return null;
}

const DEFAULT_LABELS = { sphere: "(S)", line: "d", plane: "(P)" };

function withoutLabel(text: string): { label: string | undefined; body: string } {
  const prefix = LABEL_PREFIX.exec(text);
  const label = prefix?.groups?.bracketed ?? prefix?.groups?.plain;
  return { label, body: text.slice(prefix?.[0].length ?? 0) };
}

type Unlabelled<Kind> = Omit<Extract<OxyzStatement, { kind: Kind }>, "label">;

const COORDINATE_LETTERS = ["x", "y", "z"] as const;

function readSphere(body: string): Unlabelled<"sphere"> | null {
  const [left = "", right = "", ...more] = body
    .replace(/\s+/g, "")
    .replaceAll(",", ".")
    .toLowerCase()
    .split("=");
  if (!left.includes("^2") || more.length > 0) return null;
  const terms = splitTopLevelSum(left);
  const [x, y, z] = COORDINATE_LETTERS.map((letter) =>
    parseSquaredTerm(terms.find((term) => term.includes(letter)) ?? ""),
  );
  const square = parseCoordinateNumber(right);
  if (terms.length === 3 && x?.valid && y?.valid && z?.valid && square > 0)
    return { kind: "sphere", center: [x.center, y.center, z.center], radius: Math.sqrt(square) };
  return readExpandedSphere(left, right);
}

const SQUARE_TERM = /(?:^|[+-])[\d./]*[xyz]\^2/g;

/** "x^2 + y^2 + z^2 - 2x + 4y - 6z - 2 = 0", or any multiple of it */
function readExpandedSphere(left: string, right: string): Unlabelled<"sphere"> | null {
  const squares = parseLinearTerms((left.match(SQUARE_TERM) ?? []).join("").replaceAll("^2", ""));
  const rest = differenceOf(left.replace(SQUARE_TERM, "") || "0", right);
  if (!rest || !squares?.x || squares.y !== squares.x || squares.z !== squares.x) return null;
  const middle = (factor: number) => 0 - factor / (2 * squares.x);
  const center: Triple = [middle(rest.x), middle(rest.y), middle(rest.z)];
  const square = size(center) ** 2 - rest.c / squares.x;
  return square > 1e-8 ? { kind: "sphere", center, radius: Math.sqrt(square) } : null;
}

/** "(x-1)/2 = (y+1)/(-1) = z/3", "(1-x)/2 = y + 1 = z" */
function readCanonicalLine(body: string): Unlabelled<"line"> | null {
  const parts = body.replace(/\s+/g, "").split("=");
  if (parts.length !== 3) return null;
  const sides = COORDINATE_LETTERS.map((letter, i) => {
    const { sum = "", over = "1" } = CANONICAL_SIDE.exec(parts[i] ?? "")?.groups ?? {};
    const terms = parseLinearTerms(sum);
    const divisor = parseCoordinateNumber(over);
    const isAlone = terms && COORDINATE_LETTERS.every((other) => (terms[other] !== 0) === (other === letter));
    return isAlone && divisor ? { at: 0 - terms.c / terms[letter], slope: divisor / terms[letter] } : null;
  });
  return lineOf(sides);
}
const CANONICAL_SIDE = /^\(?(?<sum>[^()]+?)\)?(?:\/\(?(?<over>[+-]?[\d.,/]+)\)?)?$/;

/** "x = 1 + 2t; y = 2 - t; z = 3t", with any small letter for t */
function readParametricLine(body: string): Unlabelled<"line"> | null {
  const parts = body.split(";");
  const parameters = new Set(body.match(PARAMETER));
  if (parts.length !== 3 || parameters.size !== 1) return null;
  const sides = COORDINATE_LETTERS.map((letter, i) => {
    const [left = "", right = "", ...more] = (parts[i] ?? "").split("=");
    const isCoordinate = left.trim().toLowerCase() === letter && more.length === 0;
    const terms = isCoordinate ? parseLinearTerms(right.replace(PARAMETER, "x")) : null;
    return terms && { at: terms.c, slope: terms.x };
  });
  return lineOf(sides);
}
const PARAMETER = /[a-w]'?/g;

function lineOf(sides: readonly ({ at: number; slope: number } | null)[]): Unlabelled<"line"> | null {
  const [x, y, z] = sides;
  if (!x || !y || !z) return null;
  const point: Triple = [x.at, y.at, z.at];
  const dir: Triple = [x.slope, y.slope, z.slope];
  return size(dir) > 1e-9 ? { kind: "line", point, dir } : null;
}

function readPlane(body: string): Unlabelled<"plane"> | null {
  const [left = "", right = "", ...more] = body.split("=");
  const terms = more.length === 0 && differenceOf(left, right);
  if (!terms) return null;
  const { x: a, y: b, z: c, c: d } = terms;
  return size([a, b, c]) > 1e-9 ? { kind: "plane", a, b, c, d } : null;
}

/** Both sides of an equation on the left. */
function differenceOf(left: string, right: string): LinearTerms | null {
  const [one, other] = [parseLinearTerms(left), parseLinearTerms(right)];
  return one && other && { x: one.x - other.x, y: one.y - other.y, z: one.z - other.z, c: one.c - other.c };
}

// ---------------------------------------------------------------------------------------------------------------
// A whole text

const NAME_CHAR = "[\\p{L}\\d_']";
const NOT_IN_NAME = `(?<!${NAME_CHAR})`;
/** A number ends before a stop or comma that no digit follows. */
const NUMBER = "(?:[\\d/]|[.,](?=\\d)){1,20}";
const SIGNED = `[+-]?~${NUMBER}`;
const IS = "(?::|có phương trình)?";

/** No sign, number or term stands before: "mx + 2y - z = 1" holds no plane "2y - z = 1". */
const EQUATION_START = `(?<![\\p{L}_'(]|(?:[\\d+*·/^√=-]|[+-][^()]{1,12}\\)|(?<!\\p{L})(?!d\\s)[a-z][xyz]?)\\s?)`;
const EQUATION_END = `(?![\\d\\p{L}(]|[.,]\\d|~[+*·/^√=-]~[\\d(√a-z])`;

/** "(x - 1)/2", "z/(-3)", "y + 1"; in "x - 1/2" nobody knows what is divided. */
const over = (letters: string) => {
  const letter = `-?\\d{0,6}[${letters}](?!\\p{L})`;
  const bracketed = `\\(~(?:${letter}(?:~[+-]~${NUMBER})?|${SIGNED}~[+-]~${letter})~\\)`;
  return `(?:(?:${bracketed}|${letter})(?:~/~(?:\\(~${SIGNED}~\\)|${SIGNED}))?|${letter}~[+-]~\\d{1,6})`;
};

/** A right side such as "1 - 2t'": a letter that begins a word is no parameter. */
const SIDE = "(?:[\\d+/\\s-]|[.,](?=\\d)|(?<!\\p{L})[a-w]'?(?!\\p{L})){1,60}?";
const LAST_SIDE = SIDE.slice(0, -1);

const ALONE = "(?<!\\p{L})[xyz](?!\\p{L})";
const ADDEND = `(?:(?:${NUMBER}~)?(?:${ALONE}|\\(~[xyz](?:~[+-]~${NUMBER})?~\\))(?:\\^2|/${SIGNED})?|${NUMBER})`;
const SUM = `(?:[+-]~)?${ADDEND}(?:~[+-]~${ADDEND}){0,8}`;
const EQUATION = `${named("equation", `${SUM}~=~${SUM}`)}${EQUATION_END}` as const;

interface Pass {
  readonly kind: OxyzStatement["kind"];
  /** The statements that the form gives, with their places in the text. */
  read(text: string): { readonly at: number; readonly end: number; readonly statement: string }[];
}

const pass = <Names extends string>(
  kind: Pass["kind"],
  find: Phrase<Names>,
  say: (found: { readonly [Name in Names]: string }) => string | null,
): Pass => ({
  kind,
  read: (text) =>
    [...all(find, text)].flatMap((found) => {
      const statement = say(found);
      return statement ? [{ at: found.at, end: found.end, statement }] : [];
    }),
});

const lettersIn = (equation: string): number =>
  new Set([...all(COORDINATE_ALONE, equation)].map(({ text }) => text.toLowerCase())).size;
const COORDINATE_ALONE = anyCase(phrase`${ALONE}`);

const PASSES: readonly Pass[] = [
  // "vectơ chỉ phương u = (1; 2; 3)", "n(1; -2; 2)"
  pass(
    "vector",
    phrase`${either(
      `(?:${cap("vectơ")}|${cap("véc")}-tơ|vec) (?:(?:chỉ phương|pháp tuyến|đơn vị) )?${named("name", `\\p{L}${NAME_CHAR}{0,3}`)}`,
      `${NOT_IN_NAME}${named("name", "[a-z][\\d']?")}`,
    )}~=?~\(${named("coords", "[^()]{3,40}")}\)`,
    ({ name, coords }) => `vec ${name.toLowerCase()}=(${coords})`,
  ),
  // "A(1; 2; 3)", "B = (0; 1; -1)"
  pass(
    "point",
    phrase`${NOT_IN_NAME}${named("name", `\\p{Lu}${NAME_CHAR}{0,3}`)}~=?~\(${named("coords", "[^()]{3,45}")}\)`,
    ({ name, coords }) => (/[=xyz]/i.test(coords) ? null : `${name}(${coords})`),
  ),
  // "mặt cầu (S): (x-1)^2 + y^2 + (z+1)^2 = 9"
  pass("sphere", anyCase(phrase`${EQUATION_START}${EQUATION}`), ({ equation }) => equation),
  // "đường thẳng d: (x-1)/2 = (y+1)/(-1) = z/3"
  pass(
    "line",
    phrase`${EQUATION_START}${named("equation", `${over("xX")}~=~${over("yY")}~=~${over("zZ")}`)}${EQUATION_END}`,
    ({ equation }) => equation,
  ),
  // "d: x = 1 + 2t; y = 2 - t; z = 3t"
  pass(
    "line",
    phrase`${NOT_IN_NAME}[xX]~=${named("x", SIDE)}[;,]~[yY]~=${named("y", SIDE)}[;,]~[zZ]~=${named("z", LAST_SIDE)}(?![√^·]|(?<=[\d+-])[\d\p{L}])`,
    ({ x, y, z }) => `x=${x}; y=${y}; z=${z}`,
  ),
  // "(P): 2x - y + 2z - 3 = 0", "mặt phẳng α có phương trình x = 2"
  pass(
    "plane",
    anyCase(phrase`(?:\(${LABEL}\)|(?:mặt phẳng|mp) (?![xyz])\p{L}[\d']?(?=[\s:]))~${IS}~${EQUATION}`),
    ({ equation }) => equation,
  ),
  // "x + y = 1" anywhere, but not the end of "x^2 + 2x + y = 1"; "x = 2" could be a number
  pass("plane", anyCase(phrase`${EQUATION_START}${EQUATION}`), ({ equation }) =>
    lettersIn(equation) > 1 ? equation : null,
  ),
];

/** The text that was read, and what it gives, in the order of the passes. */
export interface OxyzReading {
  readonly text: string;
  readonly statements: readonly OxyzStatement[];
}

export function readOxyz(problem: string): OxyzReading {
  const text = cutAnswerTail(cleanOxyzLatex(problem));
  const claimed: [number, number][] = [];
  const statements = PASSES.flatMap(({ kind, read }) =>
    read(text).flatMap(({ at, end, statement }) => {
      const known = overlapsAnySpan(at, end, claimed) ? null : parseOxyzStatement(statement);
      if (known?.kind !== kind) return [];
      claimed.push([at, end]);
      return [known];
    }),
  );
  return { text, statements };
}
