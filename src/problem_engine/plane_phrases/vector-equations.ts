/**
 * Vector equations: "vectơ MA + 2vectơ MB = vectơ 0".
 *
 * The vector XY is Y − X, so each side of an equation is a sum of weighted points, and the whole equation says that such
 * a sum is zero. The weights then add up to 0, and any one point is a weighted mean of the others.
 */
import { POINT } from "../text/labels";
import { NUMBER, parseDecimal } from "../text/lengths";
import { all, type Found, named, next, type Phrase, phrase } from "../text/phrase";

/** Weights by point, in the order in which the points are named. */
export type Weights = ReadonlyMap<string, number>;

/** Below this a weight is the rounding of 0. */
const ZERO = 1e-12;

// ---------------------------------------------------------------------------------------------------------------
// Reading

const NEXT_FACTOR = "(?=~[.·×*]?~(?:vectơ|\\())";
const FACTOR = phrase`~(?:${named("value", NUMBER)}(?:~/~${named("over", NUMBER)})?|${named("letter", "[a-z](?![\\p{L}\\d])")}${NEXT_FACTOR})~[.·×*]?`;
/** What a coefficient that only has a letter is drawn as. */
const LETTER_VALUE = 0.65;
const VECTOR = phrase`~vectơ~${POINT("from")}${POINT("to")}(?![A-Z\d])`;
const ZERO_VECTOR = phrase`~vectơ~0(?!\d)`;
const SIGN = phrase`~${named("sign", "[-+]")}`;
const OPEN = phrase`~\(`;
const CLOSE = phrase`~\)`;
const EQUALS = phrase`~=`;

function addWeights(sum: Map<string, number>, more: Weights, factor: number): void {
  for (const [point, weight] of more) sum.set(point, (sum.get(point) ?? 0) + factor * weight);
}

/** Brackets within brackets: no equation goes deeper, and a pasted row of "(" should not either. */
const DEEPEST = 8;

/** Reads one equation from a place in the text on; each method gives undefined where the text is something else. */
class EquationReader {
  private depth = 0;

  constructor(
    private readonly text: string,
    private at: number,
  ) {}

  private take<Names extends string>(pattern: Phrase<Names>): Found<Names> | undefined {
    const found = next(pattern, this.text, this.at);
    if (found) this.at = found.end;
    return found;
  }

  equation(): { weights: Weights; end: number } | undefined {
    const left = this.sum();
    const right = left && this.take(EQUALS) && this.sum();
    if (!left || !right) return undefined;
    const difference = new Map(left);
    addWeights(difference, right, -1);
    return {
      weights: new Map([...difference].filter(([, weight]) => Math.abs(weight) > ZERO)),
      end: this.at,
    };
  }

  private sum(): Weights | undefined {
    const total = new Map<string, number>();
    let sign = this.take(SIGN)?.sign;
    do {
      const term = this.term();
      if (!term) return undefined;
      addWeights(total, term, sign === "-" ? -1 : 1);
      sign = this.take(SIGN)?.sign;
    } while (sign);
    return total;
  }

  private term(): Weights | undefined {
    const factor = this.take(FACTOR);
    const size = factor ? sizeOf(factor) : 1;
    const vector = this.take(VECTOR);
    if (vector) {
      const { from, to } = vector;
      return from === to ? new Map() : new Map([[to, size]]).set(from, -size);
    }
    if (this.take(ZERO_VECTOR)) return new Map();
    if (this.depth < DEEPEST && this.take(OPEN)) {
      this.depth += 1;
      const inside = this.sum();
      this.depth -= 1;
      return (
        inside && this.take(CLOSE) && new Map([...inside].map(([point, weight]) => [point, size * weight]))
      );
    }
    // "= 0" stands for the zero vector.
    return factor && size === 0 ? new Map() : undefined;
  }
}

const sizeOf = ({ value, over, letter }: { value: string; over: string; letter: string }): number =>
  letter ? LETTER_VALUE : parseDecimal(value) / (over ? parseDecimal(over) : 1);

/** Where an equation may begin: "thỏa mãn: -2(vectơ MA …" */
const START = phrase`(?<![^\s,:;(])(?=[-+]?~(?:(?:\d[\d.,/]*|[a-z])~[.·×*]?~)?(?:vectơ|\())`;

interface VectorEquation {
  readonly weights: Weights;
  readonly text: string;
}

/** The equations of a text that names vectors in the normal spelling. */
export function vectorEquations(text: string): VectorEquation[] {
  const equations: VectorEquation[] = [];
  if (!text.includes("vectơ")) return equations;
  let done = 0;
  for (const { at } of all(START, text)) {
    const found = at >= done ? new EquationReader(text, at).equation() : undefined;
    if (!found || found.weights.size === 0) continue;
    equations.push({ weights: found.weights, text: text.slice(at, found.end) });
    done = found.end;
  }
  return equations;
}

/** The point as a weighted mean of the others: the weights add up to 1. */
export function solveForPoint(equation: Weights, point: string): Weights | undefined {
  const own = equation.get(point);
  if (!own) return undefined;
  return new Map(
    [...equation].flatMap(([name, weight]) => (name === point ? [] : [[name, -weight / own] as const])),
  );
}
