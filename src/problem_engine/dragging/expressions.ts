/** Expressions of the figure language with their values in several figures at once: this one, and pairs of others nearby. */
import { FN, type Value } from "../../figure/point-functions";
import { along, distance, dot, type Point3, sub } from "../../figure/vector";
import { formatFigureNumber } from "../plane_model/figure-names";

export interface Expression {
  readonly text: string;
  /** Here, a little ahead and back, and again ahead and back along another way */
  values: readonly Value[];
  /** Of a point that slides: the directions, square to each other, in which it may as well stand elsewhere */
  readonly slack?: readonly Point3[];
  /** Of a place over a point: a hand leads it up and down. */
  readonly isRaised?: boolean;
}
type Argument = Expression | number;

/** In units of the figure, which is about 5 wide: what lies nearer is the same, and where code has rounded its numbers. */
const [HERE, ROUNDED] = [1e-4, 3e-4];
const NUMBERS = /\d\.\d/u;
/** A step moves things some thousand times as far. */
const ALONG = 2e-7;

const NOWHERE: Point3 = [Number.NaN, Number.NaN, Number.NaN];
export function placeOf({ values }: Expression, i = 0): Point3 {
  const value = values[i]!;
  return typeof value === "number" ? NOWHERE : value;
}
/** Whether a point lies on the ground. */
export const isLevel = (point: Expression): boolean => Math.abs(placeOf(point)[2]) < HERE;
export const numberOf = ({ values }: Expression, i = 0): number => Number(values[i]);

const gapOf = (one: Value, other: Value): number =>
  typeof one === "number" || typeof other === "number"
    ? Math.abs(Number(one) - Number(other))
    : distance(one, other);
const changeOf = (from: Value, to: Value): Value =>
  typeof from === "number" || typeof to === "number" ? Number(to) - Number(from) : sub(to, from);

/** How far apart two places are here, since code rounds its numbers */
export const offBy = ({ values: [one] }: Expression, { values: [other] }: Expression): number =>
  gapOf(one!, other!);

/** Whether two values are the same here and change in the same way. */
export function goAlong(
  one: (i: number) => Value,
  other: (i: number) => Value,
  count: number,
  slack: readonly Point3[] = [],
  room = HERE,
): boolean {
  if (!(gapOf(one(0), other(0)) < room)) return false;
  for (let i = 1; i < count; i += 2) {
    const off = changeOf(changeOf(one(i), one(i + 1)), changeOf(other(i), other(i + 1)));
    const rest =
      typeof off === "number" ? off : slack.reduce((left, way) => along(left, way, -dot(left, way)), off);
    if (!(gapOf(rest, typeof rest === "number" ? 0 : [0, 0, 0]) < ALONG)) return false;
  }
  return true;
}
export const areSame = ({ text, values: own }: Expression, { values, slack }: Expression): boolean =>
  goAlong(
    (i) => own[i]!,
    (i) => values[i]!,
    own.length,
    slack,
    NUMBERS.test(text) ? ROUNDED : HERE,
  );

const textOf = (arg: Argument): string => (typeof arg === "number" ? formatFigureNumber(arg) : arg.text);

function valueAt(word: string, args: readonly Argument[], i: number): Value | undefined {
  try {
    return FN.get(word)!(args.map((arg) => (typeof arg === "number" ? arg : arg.values[i]!)));
  } catch {
    return undefined;
  }
}

/** Nothing where one of the figures has no such thing, or where it isn't the one that is wanted. */
export function call(word: string, told: readonly Argument[], wanted?: Expression): Expression | undefined {
  // As the code has them
  const args = told.map((arg) => (typeof arg === "number" ? Number(formatFigureNumber(arg)) : arg));
  const here = valueAt(word, args, 0);
  if (here === undefined || (wanted && !(gapOf(here, wanted.values[0]!) < ROUNDED))) return undefined;
  const count = args.find((arg) => typeof arg !== "number")?.values.length ?? 1;
  const values = [here];
  for (let i = 1; i < count; i += 1) {
    const value = valueAt(word, args, i);
    if (value === undefined) return undefined;
    values.push(value);
  }
  const made = { text: `${word}(${args.map(textOf).join(", ")})`, values };
  return !wanted || areSame(made, wanted) ? made : undefined;
}
