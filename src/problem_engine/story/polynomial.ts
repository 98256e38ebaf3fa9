/**
 * Reads the sides of equations: "(x - 1)^2/4 + 2y", "3 - t".
 *
 * A polynomial keeps the factor of each product of variables, whose letters stand in alphabetical order: the one of
 * "xx" is the factor of x². What is no polynomial of a low degree, such as 1/x, gets a factor that is not finite.
 */
export type Polynomial = ReadonlyMap<string, number>;

const TOKEN = /\d+(?:[.,]\d+)?|[a-z]'?|[-+*/^()√]/g;
const HIGHEST_DEGREE = 4;

/** Nothing when the text is no sum. */
export function readPolynomial(text: string): Polynomial | undefined {
  const compact = text.replace(/\s+/g, "");
  const tokens = compact.match(TOKEN) ?? [];
  if (compact === "" || tokens.join("") !== compact) return undefined;
  const reader = new Reader(tokens);
  const sum = reader.sum();
  return reader.isDone ? sum : undefined;
}

/** By recursive descent: a sum of products of powers. */
class Reader {
  private at = 0;
  constructor(private readonly tokens: readonly string[]) {}

  get isDone(): boolean {
    return this.at === this.tokens.length;
  }

  sum(): Polynomial {
    let total = this.product();
    while (/^[+-]$/.test(this.next)) total = plus(total, this.product());
    return total;
  }

  private get next(): string {
    return this.tokens[this.at] ?? "";
  }

  private take(token: string): boolean {
    if (this.next !== token) return false;
    this.at += 1;
    return true;
  }

  private product(): Polynomial {
    let total = this.power();
    for (;;) {
      if (this.take("/")) total = times(total, inverse(this.power()));
      else if (this.take("*") || /^[\da-z(√]/.test(this.next)) total = times(total, this.power());
      else return total;
    }
  }

  private power(): Polynomial {
    if (this.take("+")) return this.power();
    if (this.take("-")) return times(constant(-1), this.power());
    const base = this.factor();
    if (!this.take("^")) return base;
    const exponent = Number(this.next);
    this.at += 1;
    if (!(Number.isInteger(exponent) && exponent <= HIGHEST_DEGREE)) return constant(Number.NaN);
    return Array.from({ length: exponent }, () => base).reduce(times, constant(1));
  }

  private factor(): Polynomial {
    const token = this.next;
    this.at += 1;
    if (/^\d/.test(token)) return constant(Number(token.replace(",", ".")));
    if (/^[a-z]/.test(token)) return new Map([[token.charAt(0), 1]]);
    if (token === "√") return constant(Math.sqrt(constantOf(this.factor())));
    const inner = token === "(" ? this.sum() : undefined;
    return inner && this.take(")") ? inner : constant(Number.NaN);
  }
}

const constant = (value: number): Polynomial => new Map([["", value]]);

/** "-3/2", "√2": NaN when the text is no number. */
export function readNumber(text: string): number {
  const sum = readPolynomial(text);
  return sum ? constantOf(sum) : Number.NaN;
}

/** The value of a polynomial without variables. */
const constantOf = (sum: Polynomial): number => (sum.size === 1 ? (sum.get("") ?? Number.NaN) : Number.NaN);

const inverse = (divisor: Polynomial): Polynomial => constant(1 / constantOf(divisor));

export function plus(a: Polynomial, b: Polynomial, factor = 1): Polynomial {
  const sum = new Map(a);
  for (const [letters, value] of b) sum.set(letters, (sum.get(letters) ?? 0) + factor * value);
  return sum;
}

function times(a: Polynomial, b: Polynomial): Polynomial {
  const product = new Map<string, number>();
  for (const [first, p] of a) {
    for (const [second, q] of b) {
      const isLow = first.length + second.length <= HIGHEST_DEGREE;
      const letters = isLow ? [...(first + second)].sort().join("") : "";
      product.set(letters, (product.get(letters) ?? 0) + (isLow ? p * q : Number.NaN));
    }
  }
  return product;
}
