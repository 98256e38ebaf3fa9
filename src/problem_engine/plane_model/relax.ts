/**
 * What points of a figure have to do with one another.
 *
 * A relation is a number that is 0 when it holds: the cosine of a right angle, the logarithm of a ratio of lengths.
 */

import { degToRad } from "../text/lengths";
import type { Coord } from "./geometry";

export type Relation = (at: (label: string) => Coord) => number;

/** A relation that a statement tells. */
export interface Fact {
  /** In signs and the names of its points, for the log. */
  readonly text: string;
  /** 0 where the fact holds, no number where a point of it has no place. */
  readonly off: Relation;
  readonly tolerance: number;
  /** It tells only which of two sizes is the larger. */
  readonly isOrder?: boolean;
  /** It tells no length and no angle: only what lies on what, or the form of a figure. */
  readonly isSizeless?: boolean;
}

/** How far off a fact may be that is no rounded number. */
export const EXACT = 1.5e-3;

export const exactly = (text: string, off: Relation): Fact => ({ text, off, tolerance: EXACT });

/** A fact about what lies on what, or about a form: it tells no length and no angle. */
export const sizeless = (text: string, off: Relation): Fact => ({ ...exactly(text, off), isSizeless: true });

/** "AB", or one by one where a label may be longer than a letter. */
type Labels = string | readonly string[];

const vector = ([x1, y1]: Coord, [x2, y2]: Coord): Coord => [x2 - x1, y2 - y1];
const size = ([x, y]: Coord): number => Math.hypot(x, y);
const dot = ([x1, y1]: Coord, [x2, y2]: Coord): number => x1 * x2 + y1 * y2;
const cross = ([x1, y1]: Coord, [x2, y2]: Coord): number => x1 * y2 - y1 * x2;

const along =
  ([a = "", b = ""]: Labels) =>
  (at: (label: string) => Coord): Coord =>
    vector(at(a), at(b));

export const parallel =
  (one: Labels, two: Labels): Relation =>
  (at) => {
    const [u, v] = [along(one)(at), along(two)(at)];
    return cross(u, v) / (size(u) * size(v));
  };

/** Two lines, not one that has two names */
export const apart =
  (one: Labels, two: Labels): Relation =>
  (at) => {
    const off = parallel(one, two)(at);
    const isOne = Math.max(Math.abs(off), Math.abs(parallel([two[0]!, one[0]!], two)(at))) < 1e-6;
    return isOne ? 1 : off;
  };

export const perpendicular =
  (one: Labels, two: Labels): Relation =>
  (at) => {
    const [u, v] = [along(one)(at), along(two)(at)];
    return dot(u, v) / (size(u) * size(v));
  };

/** length(one) = ratio × length(two) */
export const lengthRatio =
  (one: Labels, two: Labels, ratio: number): Relation =>
  (at) =>
    Math.log(size(along(one)(at)) / size(along(two)(at)) / ratio);

/** No relation, but what relations compare: how long a segment is, and how far a point is from a line. */
export const sizeOf =
  (segment: Labels): Relation =>
  (at) =>
    size(along(segment)(at));
export const distanceFrom =
  (point: string, line: Labels): Relation =>
  (at) => {
    const way = along(line)(at);
    return Math.abs(cross(way, vector(at(line[0]!), at(point)))) / size(way);
  };

/** The angle of three labels, its vertex in the middle. */
export const angleSize =
  ([a = "", vertex = "", b = ""]: string, degrees: number): Relation =>
  (at) => {
    const [u, v] = [vector(at(vertex), at(a)), vector(at(vertex), at(b))];
    return Math.abs(Math.atan2(cross(u, v), dot(u, v))) - degToRad(degrees);
  };

/** The sharp angle between two lines. */
export const lineAngle =
  (one: Labels, two: Labels, degrees: number): Relation =>
  (at) => {
    const [u, v] = [along(one)(at), along(two)(at)];
    return (
      Math.atan2(Math.abs(cross(u, v)), Math.abs(dot(u, v))) - degToRad(Math.min(degrees, 180 - degrees))
    );
  };
