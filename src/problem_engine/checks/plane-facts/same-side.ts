import type { Coord } from "../../plane_model/geometry";
import type { Fact, Relation } from "../../plane_model/relax";
import { endsOf } from "../../plane_model/spots";
import type { Sides } from "../plane-phrases/half-planes";

/** How far to the left of the border a place lies, in lengths of the border. */
const heightOver =
  (border: string, point: string): Relation =>
  (at) => {
    const [[x, y], [endX, endY], [px, py]] = [...endsOf(border), point].map(at) as [Coord, Coord, Coord];
    return ((endX - x) * (py - y) - (endY - y) * (px - x)) / ((endX - x) ** 2 + (endY - y) ** 2);
  };

/** Nearer to the border a point seems to lie on it; one that is brought over goes on to where its side is clear. */
const CLEAR = 0.01;
const BESIDE = 0.15;

export const standsBeside = ({ one, other, border, isApart }: Sides): Fact => {
  const [first, second] = [heightOver(border, one), heightOver(border, other)];
  const off: Relation = (at) => {
    const [left, right] = [first(at), isApart ? -second(at) : second(at)];
    return Math.max(0, BESIDE - Math.max(Math.min(left, right), -Math.max(left, right)));
  };
  return { text: `${one}, ${other} / ${border}`, off, tolerance: BESIDE - CLEAR };
};
