/**
 * The construction sentences of plane geometry: "tia phân giác của góc BAC cắt BC tại D".
 *
 * A clause places the points that its sentence defines, once their givens have places. Several passes over all
 * clauses resolve points that are defined by each other, whatever the order of their sentences.
 */
import { diameter, lineMeetsCircle, oneTangent, pointOnArc, twoTangents } from "./circle-clauses";
import type { Clause, PlaneText } from "./clause-phrases";
import type { FigureRecord } from "./figure";
import {
  anyLineThrough,
  anyPoint,
  atDistance,
  equalOnSides,
  joinFeet,
  lineThroughTwo,
  parallelThrough,
  perpendicularAt,
  perpendicularThrough,
  trisection,
  twoParallels,
} from "./line-clauses";
import { placeMeetings, placeNamedPoints } from "./named-points";
import {
  altitude,
  altitudes,
  bisector,
  centroidMedians,
  diagonals,
  medians,
  orthocenter,
  twoBisectors,
} from "./triangle-clauses";

const PASSES = 4;

export function placeClauses(fig: FigureRecord, problem: PlaneText): void {
  for (let pass = 0; pass < PASSES; pass++) for (const apply of CLAUSES) apply(fig, problem);
}

/** In the order in which they run in each pass. */
const CLAUSES: readonly Clause[] = [
  altitudes,
  orthocenter,
  pointOnArc,
  anyPoint,
  bisector,
  twoBisectors,
  twoTangents,
  oneTangent,
  diameter,
  diagonals,
  altitude,
  perpendicularThrough,
  perpendicularAt,
  twoParallels,
  parallelThrough,
  equalOnSides,
  medians,
  (fig, { text }) => placeNamedPoints(fig, text),
  joinFeet,
  atDistance,
  trisection,
  centroidMedians,
  lineMeetsCircle,
  anyLineThrough,
  lineThroughTwo,
  (fig, { text }) => placeMeetings(fig, text, "cam"),
];
