/** Sums of lengths between points, and of vectors, as measures of a figure: "MA + 2MB", "MA^2 + MB^2". */
import type { Weights } from "../../plane_phrases/vector-equations";
import { type Polynomial, readPolynomial } from "../polynomial";
import type { Figure } from "./figure";

export type Measure = (figure: Figure) => number;

const LETTERS = "abcdefgh";

/** "MA^2 + 2MB^2": a polynomial whose letters are lengths. */
export function readMeasure(text: string): Measure | undefined {
  const sides = [...new Set(text.match(/[A-Z]{2}/g))];
  const sum = readPolynomial(text.replace(/[A-Z]{2}/g, (side) => LETTERS.charAt(sides.indexOf(side))));
  if (!sum || sides.length > LETTERS.length || ![...sum.values()].every(Number.isFinite)) return undefined;
  return (figure) =>
    evaluate(
      sum,
      sides.map((side) => figure.distance(side.charAt(0), side.charAt(1))),
    );
}

const evaluate = (sum: Polynomial, lengths: readonly number[]): number =>
  [...sum].reduce(
    (total, [letters, factor]) =>
      total + [...letters].reduce((product, letter) => product * lengths[LETTERS.indexOf(letter)]!, factor),
    0,
  );

export const SUM = "(?:[-+*·/^() ]|\\d|√|[.,](?=\\d)|(?<=[A-Z\\d])\\.(?=[A-Z]{2})|[A-Z]{2}(?![A-Z'])){1,60}";
/** Somewhere among numbers and signs stand two points. */
export const LENGTHS = `(?<![\\p{L}\\d∠^])(?<!vectơ )(?=[^\\p{L}=]{0,20}[A-Z]{2}(?!\\p{L}))`;

export const plain = (sum: string): string => sum.replace(/·|\.(?=[A-Z])/g, "*").trim();

export const sumOf = (weights: Weights, figure: Figure): [number, number] =>
  [...weights].reduce<[number, number]>(
    ([x, y], [name, weight]) => {
      const place = figure.point(name);
      return [x + weight * place.x, y + weight * place.y];
    },
    [0, 0],
  );
