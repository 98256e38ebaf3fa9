/**
 * Reads what a teacher types as an equation: `2x - y + 3 = 0`, `(x-1)²/9 + y²/4 = 1`,
 * `x = 1 + t; y = 2 - t`, `tâm I(1; -2), R = 3`. An equation is a polynomial of at most
 * the second degree in x, y, z and t. What cannot be read throws an `EquationFault`
 * with a message for the user.
 */
import { dot, length, type Point3, scale } from "./vector";

export class EquationFault extends Error {}

function fail(message: string): never {
  throw new EquationFault(message);
}

/** Coefficients by monomial: "" for the constant, "x", "xy", "yy", ... with sorted letters. */
type EntryPolynomial = ReadonlyMap<string, number>;

/** Smaller coefficients count as absent. */
const TINY = 1e-12;
/** Radii and squares of lengths must be larger. */
const SMALL = 1e-9;

const constant = (value: number): EntryPolynomial => new Map([["", value]]);
const coefficient = (p: EntryPolynomial, key: string): number => p.get(key) ?? 0;
const has = (p: EntryPolynomial, ...keys: string[]): boolean =>
  keys.some((key) => Math.abs(coefficient(p, key)) > TINY);
const presentKeys = (p: EntryPolynomial): string[] => [...p.keys()].filter((key) => has(p, key));
const pConst = (p: EntryPolynomial): boolean => presentKeys(p).every((key) => key === "");

function pAdd(a: EntryPolynomial, b: EntryPolynomial, factor = 1): EntryPolynomial {
  const sum = new Map(a);
  for (const [key, value] of b) sum.set(key, coefficient(sum, key) + factor * value);
  return sum;
}

function pMul(a: EntryPolynomial, b: EntryPolynomial): EntryPolynomial {
  const product = new Map<string, number>();
  for (const [left, m] of a) {
    for (const [right, n] of b) {
      const key = [...left, ...right].sort().join("");
      if (key.length > 2) fail("Bậc quá cao");
      product.set(key, coefficient(product, key) + m * n);
    }
  }
  return product;
}

function power(base: EntryPolynomial, exponent: number): EntryPolynomial {
  if ([...base.keys()].every((key) => key === "")) return constant(coefficient(base, "") ** exponent);
  let result = constant(1);
  for (let i = 0; i < exponent; i++) result = pMul(result, base);
  return result;
}

/** "(C): x² + y² = 9", "d: y = 2x", but not "x : 2" */
const NAME_BEFORE = /^\s*(?:\(\s*\p{L}[\p{L}\d'′]*\s*\)|(?![xyzt]\s*:)\p{L}[\p{L}\d'′]*)\s*:/iu;

/** One way to write each sign, no blanks, decimal points, small letters. */
const normEq = (text: string): string =>
  text
    .normalize("NFC")
    .replaceAll("²", "^2")
    .replace(/[−–—]/g, "-")
    .replace(/[×·]/g, "*")
    .replace(NAME_BEFORE, "")
    .replaceAll(":", "/")
    .replace(/\s+/g, "")
    .replace(/(?<=\d),(?=\d)/g, ".")
    .toLowerCase();

/** Reads a normalised text. Signs between factors may be missing: 2x, 2(x+1), xy. */
function parsePoly(text: string): EntryPolynomial {
  const reader = new Reader(text);
  const result = reader.sum();
  reader.expectEnd();
  return result;
}

class Reader {
  private at = 0;

  constructor(private readonly text: string) {}

  sum(): EntryPolynomial {
    let sum = this.product();
    for (;;) {
      if (this.take("+")) sum = pAdd(sum, this.product());
      else if (this.take("-")) sum = pAdd(sum, this.product(), -1);
      else return sum;
    }
  }

  expectEnd(): void {
    if (this.at < this.text.length) this.refuse();
  }

  private product(): EntryPolynomial {
    let product = this.factor();
    for (;;) {
      if (this.take("*")) product = pMul(product, this.factor());
      else if (this.take("/")) product = pMul(product, constant(1 / this.divisor()));
      else if (/[\d.xyzt(√]/.test(this.next)) product = pMul(product, this.factor());
      else return product;
    }
  }

  private divisor(): number {
    const divisor = this.factor();
    const value = coefficient(divisor, "");
    return pConst(divisor) && value !== 0 ? value : fail("Chỉ chia cho số");
  }

  /** A power binds tighter than a sign: -x^2 is minus the square. */
  private factor(): EntryPolynomial {
    if (this.take("-")) return pMul(constant(-1), this.factor());
    if (this.take("+")) return this.factor();
    const base = this.base();
    if (!this.take("^")) return base;
    const exponent = this.match(/\d+/y) ?? fail("Sau ^ cần số mũ");
    return power(base, Number(exponent));
  }

  private base(): EntryPolynomial {
    if (this.take("(")) {
      const inner = this.sum();
      return this.take(")") ? inner : fail("Thiếu dấu )");
    }
    if (this.take("√")) {
      const radicand = this.base();
      if (!pConst(radicand)) fail("√ chỉ dùng với số");
      return constant(Math.sqrt(coefficient(radicand, "")));
    }
    const number = this.match(/\d+\.?\d*|\.\d+/y);
    if (number !== null) return constant(Number(number));
    const letter = this.match(/[xyzt]/y);
    return letter === null ? this.refuse() : new Map([[letter, 1]]);
  }

  private get next(): string {
    return this.text[this.at] ?? "";
  }

  private take(sign: string): boolean {
    if (this.next !== sign) return false;
    this.at++;
    return true;
  }

  private match(pattern: RegExp): string | null {
    pattern.lastIndex = this.at;
    const found = pattern.exec(this.text)?.[0] ?? null;
    this.at += found?.length ?? 0;
    return found;
  }

  private refuse(): never {
    return fail(this.next === "" ? "Phương trình chưa đủ" : `Không hiểu "${this.next}"`);
  }
}

/** The left side minus the right side; a text without "=" equals 0. */
function eqPoly(text: string): EntryPolynomial {
  const [left = "", right = "0", ...more] = normEq(text).split("=");
  if (more.length > 0) fail("Thừa dấu =");
  return finite(pAdd(parsePoly(left), parsePoly(right), -1));
}

/** A root of a negative number or a number without end makes no equation. */
function finite(p: EntryPolynomial): EntryPolynomial {
  return [...p.values()].every(Number.isFinite) ? p : fail("Phương trình chưa đúng");
}

function numStr(text: string): number {
  const value = finite(parsePoly(normEq(text)));
  return pConst(value) ? coefficient(value, "") : fail("Cần số");
}

const FIELD_NUMBER = /^([+-]?(?:\d+(?:\.\d*)?|\.\d+))(?:\/(\d+))?$/;

/** The number in a coordinate field, such as 2,5 or -1/2; null when it holds none. */
export function numOf(text: string): number | null {
  const [, top, bottom = "1"] = FIELD_NUMBER.exec(text.trim().replace(",", ".")) ?? [];
  const value = Number(top) / Number(bottom);
  return Number.isFinite(value) ? value : null;
}

// Lines, by a point and a direction

interface EntryLine {
  p: Point3;
  u: Point3;
}

type Letter = "x" | "y" | "z";
const PIECE = /^\s*([xyz])\s*=(.*)$/is;

/** Reads `x = 1 + t; y = 2 - t`: for each letter its constant and its t coefficient. */
function readParametric(text: string, letters: readonly Letter[]): Map<string, [at: number, slope: number]> {
  const found = new Map<string, [number, number]>();
  for (const piece of text.split(/[;\n\r{}]|,(?=\s*[xyz]\s*=)/i)) {
    const [, letter, side] = PIECE.exec(piece) ?? [];
    if (letter === undefined || side === undefined) continue;
    if (!letters.some((known) => known === letter.toLowerCase())) continue;
    const value = finite(parsePoly(normEq(side)));
    if (presentKeys(value).some((key) => key !== "" && key !== "t")) fail("Vế phải chỉ chứa t");
    found.set(letter.toLowerCase(), [coefficient(value, ""), coefficient(value, "t")]);
  }
  return found;
}

const givesEach = (text: string, letters: readonly Letter[]): boolean =>
  letters.every((letter) => new RegExp(`${letter}\\s*=`).test(text));

export function parseLine2D(text: string): EntryLine {
  const source = text.normalize("NFC");
  if (givesEach(source, ["x", "y"])) {
    const sides = readParametric(source, ["x", "y"]);
    const [x, y] = [sides.get("x"), sides.get("y")];
    if (x && y) return { p: [x[0], y[0], 0], u: direction([x[1], y[1], 0]) };
  }
  const p = eqPoly(source);
  if (presentKeys(p).some((key) => key.length > 1 || key === "z" || key === "t"))
    fail("Đường thẳng phải là bậc nhất theo x, y");
  const [a, b, c] = [coefficient(p, "x"), coefficient(p, "y"), coefficient(p, "")];
  const size = a * a + b * b;
  if (size < TINY) fail("Thiếu ẩn x hoặc y");
  return { p: scale([a, b, 0], -c / size), u: [-b, a, 0] };
}

const direction = (u: Point3): Point3 => (length(u) < TINY ? fail("Vectơ chỉ phương bằng 0") : u);

export function parseLine(text: string): EntryLine {
  const source = text.normalize("NFC");
  const isParametric = /t/i.test(source) && givesEach(source, ["x", "y", "z"]);
  const sides = isParametric ? readParametric(source, ["x", "y", "z"]) : readCanonical(source);
  const [x, y, z] = [sides.get("x"), sides.get("y"), sides.get("z")];
  if (x && y && z) return { p: [x[0], y[0], z[0]], u: direction([x[1], y[1], z[1]]) };
  return fail(isParametric ? "Cần đủ x = ..., y = ..., z = ..." : "Cần đủ 3 ẩn x, y, z");
}

/** Reads `(x-1)/2 = (y+1)/1 = z/(-2)`. */
function readCanonical(text: string): Map<string, [at: number, slope: number]> {
  const sides = normEq(text).split("=");
  if (sides.length !== 3) fail("Dạng chính tắc cần 3 vế: (x-x0)/a = (y-y0)/b = (z-z0)/c");
  return new Map(
    sides.map((side) => {
      const p = finite(parsePoly(side));
      const [letter = "", ...others] = presentKeys(p).filter((key) => key !== "");
      if (others.length > 0 || !/^[xyz]$/.test(letter)) fail("Mỗi vế chỉ chứa một ẩn x, y hoặc z");
      const slope = coefficient(p, letter);
      return [letter, [-coefficient(p, "") / slope + 0, 1 / slope]];
    }),
  );
}

// Circles and spheres, by centre and radius

interface EntryCircle {
  c: Point3;
  r: number;
  /** The name that the text gives to the centre. */
  name: string | null;
}

/** A group in parentheses, then `R = 3` or `bán kính 3` before any other "=". */
const CENTRE_AND_RADIUS =
  /\(([^()]*)\)[^=]*?(?:(?<![\p{L}\d_])r|(?<![\p{L}\d_])bán\s+kính)\s*=?\s*([\d.,/√]+)/iu;
const CENTRE_NAMES = [/tâm\s+([A-Z][A-Za-z0-9']*)\s*\(/u, /(?<![\p{L}\d_])([A-Z][A-Za-z0-9']*)\s*\(/u];

function readCentreAndRadius(text: string, dimensions: 2 | 3): EntryCircle | null {
  const source = text.normalize("NFC");
  const [, group, radius] = CENTRE_AND_RADIUS.exec(source) ?? [];
  const isExpanded = (dimensions === 2 ? /[xy]\s*\^|²/i : /[xyz]\s*\^|²/i).test(source);
  if (group === undefined || radius === undefined || isExpanded) return null;
  const parts = group.split(group.includes(";") ? ";" : ",");
  if (parts.length !== dimensions) {
    fail(`Tâm cần ${dimensions} toạ độ, VD: ${dimensions === 2 ? "I(1; -2)" : "I(1; 2; 3)"}`);
  }
  const [x = 0, y = 0, z = 0] = parts.map(numStr);
  const r = numStr(radius.replace(/,$/, ""));
  if (!(r > SMALL)) fail("Bán kính phải dương");
  const name = CENTRE_NAMES.map((pattern) => pattern.exec(source)?.[1]).find(Boolean) ?? null;
  return { c: [x, y, z], r, name };
}

/** From k(x² + y² + z²) + ax + by + cz + d = 0. */
function readExpanded(p: EntryPolynomial, shape: string): EntryCircle {
  const k = coefficient(p, "xx");
  const c = scale([coefficient(p, "x"), coefficient(p, "y"), coefficient(p, "z")], -1 / (2 * k));
  const square = dot(c, c) - coefficient(p, "") / k;
  if (!(square > SMALL)) fail(`Không phải ${shape} (R² ≤ 0)`);
  return { c, r: Math.sqrt(square), name: null };
}

/** Whether the squares of these letters all have one coefficient, and not 0. */
function hasEqualSquares(p: EntryPolynomial, ...squares: string[]): boolean {
  const k = coefficient(p, "xx");
  return k !== 0 && squares.every((key) => Math.abs(coefficient(p, key) - k) <= 1e-9);
}

/** What a curve of the plane must not hold. */
const BEYOND_CURVE = ["xy", "xz", "yz", "zz", "z", "t", "tt", "tx", "ty", "tz"];

export function parseCircle2D(text: string): EntryCircle {
  const given = readCentreAndRadius(text, 2);
  if (given) return given;
  const p = eqPoly(text);
  if (!hasEqualSquares(p, "yy")) fail("Hệ số x² và y² phải bằng nhau");
  if (has(p, ...BEYOND_CURVE)) fail("Không có tích xy hay ẩn z");
  return readExpanded(p, "đường tròn");
}

export function parseSphere(text: string): EntryCircle {
  const given = readCentreAndRadius(text, 3);
  if (given) return given;
  const p = eqPoly(text);
  if (!hasEqualSquares(p, "yy", "zz")) fail("Hệ số x², y², z² phải bằng nhau");
  if (has(p, "xy", "xz", "yz", "t", "tt", "tx", "ty", "tz")) fail("Không có tích xy, yz, zx");
  return readExpanded(p, "mặt cầu");
}

// Other curves, and planes

interface EntryEllipse {
  c: Point3;
  /** Semi-axes along x and y; either can be the longer one. */
  a: number;
  b: number;
}

export function parseEllipse2D(text: string): EntryEllipse {
  const p = eqPoly(text);
  if (has(p, ...BEYOND_CURVE)) fail("Elip chỉ chứa x, y (không có xy)");
  const [kx, ky] = [coefficient(p, "xx"), coefficient(p, "yy")];
  if (!has(p, "xx") || !has(p, "yy") || !(kx * ky > 0)) fail("Hệ số x², y² phải cùng dấu và khác 0");
  const x = -coefficient(p, "x") / (2 * kx);
  const y = -coefficient(p, "y") / (2 * ky);
  const size = kx * x * x + ky * y * y - coefficient(p, "");
  if (!(size * Math.sign(kx) > SMALL)) fail("Phương trình không xác định hình Elip");
  return { c: [x + 0, y + 0, 0], a: Math.sqrt(size / kx), b: Math.sqrt(size / ky) };
}

interface EntryParabola {
  /** "doc": y - yV = a (x - xV)². "ngang": x - xV = a (y - yV)². */
  orient: "doc" | "ngang";
  v: Point3;
  a: number;
}

export function parseParabola2D(text: string): EntryParabola {
  const p = eqPoly(text);
  if (has(p, ...BEYOND_CURVE)) fail("Parabol chỉ chứa x, y");
  if (has(p, "xx") === has(p, "yy")) fail("Parabol có dạng y = ax² + bx + c hoặc y² = 2px");
  const isUpright = has(p, "xx");
  const [along, across] = isUpright ? (["x", "y"] as const) : (["y", "x"] as const);
  if (!has(p, across)) {
    fail(isUpright ? "Cần chứa ẩn y (VD: y = x² - 2x)" : "Cần chứa ẩn x (VD: y² = 4x)");
  }
  const [a = 0, b = 0, c = 0] = [along + along, along, ""].map(
    (key) => -coefficient(p, key) / coefficient(p, across),
  );
  const at = -b / (2 * a) + 0;
  const depth = a * at * at + b * at + c + 0;
  return { orient: isUpright ? "doc" : "ngang", v: isUpright ? [at, depth, 0] : [depth, at, 0], a };
}

/** The plane n · (x, y, z) + d = 0. */
interface EntryPlane {
  n: Point3;
  d: number;
}

export function parsePlane(text: string): EntryPlane {
  const p = eqPoly(text);
  if (presentKeys(p).some((key) => key.length > 1 || key === "t"))
    fail("Mặt phẳng phải là bậc nhất theo x, y, z");
  const n: Point3 = [coefficient(p, "x"), coefficient(p, "y"), coefficient(p, "z")];
  if (length(n) < TINY) fail("Thiếu x, y, z");
  return { n, d: coefficient(p, "") };
}
